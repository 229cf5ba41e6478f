import { Pressable, ScrollView, StyleSheet, View, type ViewStyle } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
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
          <Choice name={translated('no')} color={Colors.black} onPress={onNoPress} style={styles.no} />
          <Choice name={translated('yes')} color={Colors.white} onPress={onYesPress} style={styles.yes} />
        </View>
      </View>
    </ModalLayer>
  );
}

type ChoiceProps = { name: string; color: string; style: ViewStyle; onPress?: () => void };

function Choice({ name, color, style, onPress }: ChoiceProps) {
  return (
    <Pressable
      role="button"
      aria-label={name}
      onPress={onPress}
      style={({ pressed }) => [styles.button, style, pressed && styles.pressed]}
    >
      <Text numberOfLines={1} adjustsFontSizeToFit style={[styles.label, { color }]}>
        {name}
      </Text>
    </Pressable>
  );
}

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
  buttons: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: 10, paddingBottom: 10 },
  button: { width: '45%', height: 40, borderRadius: 20, justifyContent: 'center', paddingHorizontal: 8 },
  no: { backgroundColor: Colors.white, borderWidth: 1, borderColor: Colors.grey },
  yes: { backgroundColor: Colors.black },
  pressed: { opacity: 0.6 },
  label: { fontFamily: Fonts.RobotoBoldItalic, fontSize: 22, textAlign: 'center' },
});
