/*
 * Draws the campaign's milestones as a list under a heading that folds it open and shut. Whether
 * the list is open is local state; each row gets only its place in milestones and looks up the
 * rest there. rewardState turns that place and the golfer's progress into a state, which decides
 * both the picture and the colour of the text. The redeemed flags are not passed to it here, so a
 * redeemed reward is drawn as completed.
 */
import { useState } from 'react';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { milestones, type Progress, rewardState } from '@/screens/campaign/milestones';
import { Colors, Fonts, Icons, normalize, Text } from '@/ui';

/** What each milestone brings; the golfer can fold it away. */
export function RewardDetails(progress: Progress) {
  const translate = useTranslate();
  const [isOpen, setIsOpen] = useState(true);
  const arrow = normalize(14);
  return (
    <View style={{ gap: normalize(12) }}>
      <Pressable
        role="button"
        aria-expanded={isOpen}
        onPress={() => setIsOpen(!isOpen)}
        style={({ pressed }) => [styles.control, { gap: normalize(8) }, pressed && styles.pressed]}
      >
        <Text style={[styles.heading, { fontSize: normalize(13) }]}>{translate('rewards details')}</Text>
        <Image
          source={Icons.promoArrow}
          resizeMode="contain"
          style={[{ width: arrow, height: arrow }, !isOpen && styles.turned]}
        />
      </Pressable>
      {isOpen && milestones.map(({ key }, place) => <Detail key={key} place={place} progress={progress} />)}
    </View>
  );
}

function Detail({ place, progress }: { place: number; progress: Progress }) {
  const translate = useTranslate();
  const milestone = milestones[place];
  // The hook above must stay ahead of this return, since hooks have to run in the same order on
  // every render.
  if (!milestone) return null;
  const state = rewardState(place, progress);
  // Half of this puts the dashed line under the picture's centre. The line is 14 high and hangs 13
  // below its row, which bridges the gap of 12 to the next one; the last row has none.
  const side = normalize(30);
  return (
    <View style={[styles.row, { gap: normalize(12) }]}>
      {place < milestones.length - 1 && (
        <View style={[styles.line, { left: side / 2, height: normalize(14), bottom: -normalize(13) }]} />
      )}
      <Image source={pictureOf(place, state)} resizeMode="contain" style={{ width: side, height: side }} />
      <Text
        style={[
          styles.text,
          { color: state === 'upcoming' ? Colors.w50 : Colors.white },
          { fontSize: normalize(12), lineHeight: normalize(16) },
        ]}
      >
        {translate(milestone.summary)}
      </Text>
    </View>
  );
}

/**
 * Places 0 and 1 are partly settled before the table: the first star is white while it is being
 * earned and blue otherwise, and the second has a picture of its own while active.
 */
function pictureOf(place: number, state: ReturnType<typeof rewardState>) {
  if (place === 0) return state === 'active' ? Icons.rewardStarWhite : Icons.rewardStarBlue;
  if (place === 1 && state === 'active') return Icons.rewardNext;
  const pictures = milestones[place]?.pictures;
  // The names cross over here: an active reward takes the picture called reached, a completed one
  // the picture called active. Place 2 thus goes from dollar1Fade to dollar1White to dollar1Blue.
  return { upcoming: pictures?.faint, active: pictures?.reached, completed: pictures?.active, redeemed: undefined }[
    state
  ];
}

const styles = StyleSheet.create({
  control: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  heading: { color: Colors.white, fontFamily: Fonts.RobotoBold },
  turned: { transform: [{ rotate: '180deg' }] },
  pressed: { opacity: 0.6 },
  row: { flexDirection: 'row', alignItems: 'center' },
  line: { position: 'absolute', borderLeftWidth: 1, borderStyle: 'dashed', borderColor: Colors.white },
  text: { flex: 1, fontFamily: Fonts.RobotoRegular },
});
