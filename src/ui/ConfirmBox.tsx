import { ScrollView, StyleSheet, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { Buttons } from '@/ui/Buttons';
import { Colors } from '@/ui/Colors';
import { Fonts } from '@/ui/Fonts';
import { ModalLayer } from '@/ui/ModalLayer';
import { Text } from '@/ui/Text';

type ConfirmBoxProps = {
  visible?: boolean;
  title?: string;
  description?: string;
  onYesPress?: () => void;
  onNoPress?: () => void;
  /** Called by a tap beside the card and by the back button. */
  onBackPress?: (confirmed: false) => void;
  /** Of the backdrop. */
  backgroundColor?: string;
  opacity?: number;
};

/** Asks yes or no, in black and white whatever the theme. */
export function ConfirmBox({
  visible = false,
  title = '',
  description = '',
  onYesPress,
  onNoPress,
  onBackPress,
  backgroundColor,
  opacity,
}: ConfirmBoxProps) {
  const translated = useTranslate();
  return (
    <ModalLayer
      visible={visible}
      onClose={() => onBackPress?.(false)}
      label={title}
      backdropColor={backgroundColor}
      backdropOpacity={opacity}
    >
      <View style={styles.card}>
        <View style={styles.header}>
          <Text numberOfLines={1} adjustsFontSizeToFit style={styles.title}>
            {title}
          </Text>
        </View>
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.body}>
          <Text style={styles.description}>{description}</Text>
        </ScrollView>
        <View style={styles.buttons}>
          <Buttons
            {...button}
            name={translated('no')}
            onPress={onNoPress}
            color={Colors.black}
            backgroundColor={Colors.white}
            borderWidth={1}
            borderColor={Colors.grey}
          />
          <Buttons
            {...button}
            name={translated('yes')}
            onPress={onYesPress}
            color={Colors.white}
            backgroundColor={Colors.black}
          />
        </View>
      </View>
    </ModalLayer>
  );
}

const button = {
  text: true,
  width: '45%',
  height: 40,
  borderRadius: 20,
  paddingHorizontal: 8,
  fontFamily: Fonts.RobotoBoldItalic,
  fontSize: 22,
} as const;

const styles = StyleSheet.create({
  card: {
    width: '90%',
    maxWidth: 400,
    height: 200,
    flexShrink: 1,
    backgroundColor: Colors.white,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: Colors.grey,
    overflow: 'hidden',
  },
  header: {
    height: 50,
    padding: 10,
    marginBottom: 5,
    justifyContent: 'center',
    backgroundColor: Colors.black,
    borderBottomWidth: 1,
    borderBottomColor: Colors.white,
  },
  title: { color: Colors.white, fontFamily: Fonts.RobotoMediumItalic, fontSize: 18, textAlign: 'center' },
  body: { flexGrow: 1, justifyContent: 'center', paddingHorizontal: 10 },
  description: { color: Colors.black, fontFamily: Fonts.RobotoMediumItalic, fontSize: 15, textAlign: 'center' },
  buttons: { flexDirection: 'row', justifyContent: 'space-between', padding: 10, paddingTop: 5 },
});
