/*
 * Draws a full black page with a cross, two large titles and a message below them. It keeps no
 * state and offers no way out: whoever renders it decides when it goes. Both titles pass through
 * asTitle and an outline, while the message is shown unchanged, line breaks included.
 */
import { Image, type TextStyle, View } from 'react-native';
import type { ServerErrorTexts } from '@/core/run';
import { Colors } from '@/ui/look/Colors';
import { Fonts } from '@/ui/look/Fonts';
import { Icons } from '@/ui/look/Icons';
import { normalize } from '@/ui/look/normalize';
import { MyStatusBar } from '@/ui/page/MyStatusBar';
import { SafeAreaViewComp } from '@/ui/page/SafeAreaViewComp';
import { Text } from '@/ui/text/Text';
import { TextStroke } from '@/ui/text/TextStroke';

/** Stands in place of the whole app while the server is being worked on. */
export function ServerError({ title1, title2, message }: ServerErrorTexts) {
  // The first title is filled white, and its thin outline in the same colour only makes the
  // letters heavier.
  const solid: TextStyle = {
    fontFamily: Fonts.RobotoBoldItalic,
    fontSize: normalize(34),
    color: Colors.white,
    textAlign: 'center',
  };
  // Black letters on the black page: the white outline around them is all that shows, so this text
  // would vanish without its TextStroke. The spread has to come first, for the size and colour
  // below replace those of the solid title.
  const hollow: TextStyle = {
    ...solid,
    fontSize: normalize(30),
    lineHeight: normalize(30),
    paddingHorizontal: normalize(4),
    color: Colors.black,
  };
  return (
    <View style={{ flex: 1, backgroundColor: Colors.black }}>
      <MyStatusBar />
      <SafeAreaViewComp style={{ flex: 1, backgroundColor: Colors.black }}>
        <View style={{ alignItems: 'center', paddingHorizontal: normalize(20) }}>
          <Image source={Icons.cross} style={{ width: normalize(62), height: normalize(62) }} />
        </View>
        <View style={{ flex: 1, alignItems: 'center', padding: normalize(20) }}>
          <TextStroke stroke={0.4} color={Colors.white}>
            <Text role="heading" style={solid}>
              {asTitle(title1)}
            </Text>
          </TextStroke>
          <TextStroke stroke={1} color={Colors.white}>
            <Text role="heading" style={hollow}>
              {asTitle(title2)}
            </Text>
          </TextStroke>
          <View style={{ flex: 1, justifyContent: 'center', marginTop: normalize(10) }}>
            <Text
              style={{
                fontFamily: Fonts.RobotoLight,
                fontSize: normalize(10),
                lineHeight: normalize(14),
                letterSpacing: 1.5,
                color: Colors.white,
                textAlign: 'center',
                paddingHorizontal: normalize(10),
              }}
            >
              {message}
            </Text>
          </View>
        </View>
      </SafeAreaViewComp>
    </View>
  );
}

/** The no-break spaces leave room for the slant and the outline. */
function asTitle(text: string): string {
  // "Server" becomes a no-break space, a plain space, "SERVER" and another no-break space, so the
  // left side gets more room than the right. Ordinary spaces alone at the ends could be trimmed in
  // layout.
  return `\u00a0 ${text.toUpperCase()}\u00a0`;
}
