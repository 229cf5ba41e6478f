/*
 * Shows a card with a title, a scrolling description and two buttons on top of a modal layer. The
 * caller owns the visibility: a tap on either button or beside the card only calls back, and the
 * box stays until visible turns false. Sizes go through normalize, while colours are fixed.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { Buttons } from '@/ui/Buttons';
import { Colors } from '@/ui/Colors';
import { Fonts } from '@/ui/Fonts';
import { ModalLayer } from '@/ui/ModalLayer';
import { normalize } from '@/ui/normalize';
import { Text } from '@/ui/Text';

type ConfirmBoxProps = {
  visible?: boolean;
  title?: string;
  description?: string;
  /**
   * The three callbacks are separate: leaving by the backdrop or the back button does not call
   * onNoPress, so a caller who wants both to mean no has to pass both.
   */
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
  const room = normalize(10);
  // Shared by both buttons. Two widths of 45% leave a tenth of the row as the gap between them,
  // and a radius of half the height rounds the ends.
  const button = {
    text: true,
    width: '45%',
    height: normalize(40),
    borderRadius: normalize(20),
    paddingHorizontal: normalize(8),
    fontFamily: Fonts.RobotoBoldItalic,
    fontSize: normalize(22),
  } as const;
  // Before scaling, the card's 200 are shared out as 50 for the header, 5 below it and 55 for the
  // buttons (5 + 40 + 10), which leaves about 90 for the description. Longer text scrolls, so the
  // buttons stay in view.
  return (
    <ModalLayer
      visible={visible}
      onClose={() => onBackPress?.(false)}
      label={title}
      backdropColor={backgroundColor}
      backdropOpacity={opacity}
    >
      <View style={[styles.card, { maxWidth: normalize(400), height: normalize(200), borderRadius: room }]}>
        <View style={[styles.header, { height: normalize(50), padding: room, marginBottom: normalize(5) }]}>
          <Text numberOfLines={1} adjustsFontSizeToFit style={[styles.title, { fontSize: normalize(18) }]}>
            {title}
          </Text>
        </View>
        <ScrollView
          showsVerticalScrollIndicator={false}
          contentContainerStyle={[styles.body, { paddingHorizontal: room }]}
        >
          <Text style={[styles.description, { fontSize: normalize(15) }]}>{description}</Text>
        </ScrollView>
        <View style={[styles.buttons, { padding: room, paddingTop: normalize(5) }]}>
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

/**
 * The card may shrink below its set height where room is short, and its hidden overflow cuts the
 * black header to the rounded corners. In body, flexGrow lets a short description sit in the
 * middle while a long one still scrolls.
 */
const styles = StyleSheet.create({
  card: {
    width: '90%',
    flexShrink: 1,
    backgroundColor: Colors.white,
    borderWidth: 1,
    borderColor: Colors.grey,
    overflow: 'hidden',
  },
  header: {
    justifyContent: 'center',
    backgroundColor: Colors.black,
    borderBottomWidth: 1,
    borderBottomColor: Colors.white,
  },
  title: { color: Colors.white, fontFamily: Fonts.RobotoMediumItalic, textAlign: 'center' },
  body: { flexGrow: 1, justifyContent: 'center' },
  description: { color: Colors.black, fontFamily: Fonts.RobotoMediumItalic, textAlign: 'center' },
  buttons: { flexDirection: 'row', justifyContent: 'space-between' },
});
