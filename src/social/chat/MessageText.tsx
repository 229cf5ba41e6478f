/*
 * Cuts a text into tokens and draws each as a Text nested in one outer Text, so they flow together
 * as one paragraph. Missing text is treated as empty.
 */
import { type GestureResponderEvent, StyleSheet } from 'react-native';
import { links } from '@/native/links';
import { addressOf, separateNumberWithText } from '@/social/chat/messageTokens';
import { Colors, Fonts, normalize, Text } from '@/ui';

type MessageTextProps = {
  text: string | null | undefined;
  onLongPress?: (event: GestureResponderEvent) => void;
};

/** What somebody wrote; phone numbers, e-mail addresses and links in it can be pressed. */
export function MessageText({ text, onLongPress }: MessageTextProps) {
  return (
    <Text style={[styles.text, { fontSize: normalize(12), lineHeight: normalize(17) }]}>
      {separateNumberWithText(text ?? '').map((token, index) => {
        // Only a token with an address gets handlers. It then takes the touch itself, so it needs
        // the long press too; on plain pieces that is left to whatever surrounds the text.
        const address = addressOf(token);
        return (
          <Text
            // biome-ignore lint/suspicious/noArrayIndexKey: a text may hold the same piece twice.
            key={index}
            role={address ? 'link' : undefined}
            onPress={address ? () => links.open(address) : undefined}
            onLongPress={address ? onLongPress : undefined}
            style={token.underline && styles.found}
          >
            {token.text}
          </Text>
        );
      })}
    </Text>
  );
}

const styles = StyleSheet.create({
  text: { color: Colors.white, fontFamily: Fonts.RobotoRegular },
  found: { textDecorationLine: 'underline' },
});
