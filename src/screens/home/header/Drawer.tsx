/*
 * Slides a row of three ways open and shut by animating its height. The parent owns whether the
 * drawer is open, while this component keeps the animated height and whether the ways are mounted.
 * A tap mounts them, starts the animation and then tells the parent; when the animation has run to
 * its end, the ways stay or go according to the new state.
 */
import { useState } from 'react';
import { Animated, Image, type ImageSourcePropType, Pressable, StyleSheet, View } from 'react-native';
import { useNavigation } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { friendsOperations } from '@/social/friendsContext';
import { Colors, Fonts, Icons, normalize, Text } from '@/ui';

/** Drawn 320 wide. */
const HEIGHT = 95;

/** The ways to courses and leaderboards, which slide out below an arrow. */
export function Drawer({ isOpen, onToggle }: { isOpen: boolean; onToggle: () => void }) {
  const translate = useTranslate();
  const navigation = useNavigation();
  // The home's head changes with what has loaded, and the golfer may have opened the drawer before.
  const [height] = useState(() => new Animated.Value(isOpen ? normalize(HEIGHT) : 0));
  /** Folded away they are gone: neither the Tab key nor a screen reader may come across them. */
  const [hasWays, setHasWays] = useState(isOpen);
  const side = normalize(14);

  // Throughout this function isOpen is still the state before the tap, so !isOpen is the one being
  // moved to.
  function toggle() {
    // They have to be mounted before the height grows, or the drawer would slide open empty. When
    // closing they are there already and stay until the end.
    setHasWays(true);
    const toValue = isOpen ? 0 : normalize(HEIGHT);
    // The native driver can't animate height, so this runs in JavaScript. If a second tap comes
    // within the 100 ms, its animation stops this one, which then reports finished as false and
    // leaves the ways to the later one. Without that check a stopped closing could unmount the
    // ways of a drawer that is opening again.
    Animated.timing(height, { toValue, duration: 100, useNativeDriver: false }).start(
      ({ finished }) => finished && setHasWays(!isOpen),
    );
    // The parent flips its state here, which turns the arrow at once while the height is still
    // moving.
    onToggle();
  }

  return (
    <View style={[styles.drawer, { marginBottom: -normalize(12) }]}>
      <Animated.View style={[styles.ways, { height }]}>
        {hasWays && (
          <>
            <Way
              name="SEARCH COURSE"
              picture={Icons.newSearch}
              onPress={() => navigation.navigate('SearchCourseScreen')}
            />
            <Way
              name="CREATE LEADERBOARD"
              picture={Icons.createLeaderboard}
              onPress={() => navigation.navigate('LeaderboardSteps')}
            />
            <Way
              name="JOIN LEADERBOARD"
              picture={Icons.createLeaderboard}
              onPress={() => friendsOperations.openLeaderBoard(true)}
            />
          </>
        )}
      </Animated.View>
      <Pressable
        role="button"
        aria-label={translate('show more')}
        aria-expanded={isOpen}
        onPress={toggle}
        hitSlop={8}
        style={({ pressed }) => [styles.tab, { height: normalize(28) }, pressed && styles.pressed]}
      >
        <Image
          source={Icons.leaderboardUpArr}
          resizeMode="contain"
          tintColor={Colors.white}
          style={[{ width: side, height: side }, !isOpen && styles.down]}
        />
      </Pressable>
    </View>
  );
}

/**
 * Both the label for screen readers and the visible text come from the one name.
 */
type WayProps = {
  /** Of two words, one below the other. */
  name: string;
  picture: ImageSourcePropType;
  onPress: () => void;
};

/**
 * Only the first space becomes a line break: "SEARCH COURSE" is drawn as two lines, while a third
 * word would stay on the second. The label for screen readers keeps the space.
 */
function Way({ name, picture, onPress }: WayProps) {
  // The disc's radius is half of this, which makes it round; the picture takes half its width.
  const disc = normalize(44);
  const side = normalize(22);
  return (
    <Pressable
      role="button"
      aria-label={name}
      onPress={onPress}
      style={({ pressed }) => [styles.way, { gap: normalize(4) }, pressed && styles.pressed]}
    >
      <View style={[styles.disc, { width: disc, height: disc, borderRadius: disc / 2 }]}>
        <Image source={picture} resizeMode="contain" tintColor={Colors.white} style={{ width: side, height: side }} />
      </View>
      <Text style={[styles.name, { fontSize: normalize(10), lineHeight: normalize(13) }]}>
        {name.replace(' ', '\n')}
      </Text>
    </Pressable>
  );
}

/**
 * The ways are cut off at the edge of the animated row, and since they stand on its bottom edge,
 * their names come into view first as it grows.
 */
const styles = StyleSheet.create({
  drawer: { width: '100%' },
  ways: { flexDirection: 'row', alignItems: 'flex-end', overflow: 'hidden' },
  way: { flex: 1, alignItems: 'center' },
  disc: { alignItems: 'center', justifyContent: 'center', backgroundColor: '#fff3' },
  name: { color: Colors.white, fontFamily: Fonts.RobotoBold, textAlign: 'center' },
  tab: { alignItems: 'center', justifyContent: 'center' },
  down: { transform: [{ rotate: '180deg' }] },
  pressed: { opacity: 0.6 },
});
