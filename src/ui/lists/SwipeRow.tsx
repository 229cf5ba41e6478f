import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Image, type ImageSourcePropType, PanResponder, Pressable, StyleSheet, View } from 'react-native';
import { useLasting } from '@/core/useLasting';
import { Colors } from '@/ui/look/Colors';
import { normalize } from '@/ui/look/normalize';
import { useTheme } from '@/ui/look/theme';
import { nativeDriver } from '@/ui/motion/nativeDriver';

/** How wide the uncovered button is, drawn 320 wide. */
const WIDTH = 70;
/** In points: a touch that moves less sideways belongs to the list. */
const START = 10;

type SwipeRowProps = {
  /** The button that a drag to the left uncovers. */
  name: string;
  picture: ImageSourcePropType;
  onPress: () => void;
  /** Only one row of a list stands open: its owner says which. */
  isOpen: boolean;
  onMove: (isOpen: boolean) => void;
  children: ReactNode;
};

/** A row that is dragged to the left to delete it. Screen readers find the button behind the row. */
export function SwipeRow({ name, picture, onPress, isOpen, onMove, children }: SwipeRowProps) {
  const { ground: backgroundColor } = useTheme();
  const width = normalize(WIDTH);
  const [offset] = useState(() => new Animated.Value(0));
  const rest = isOpen ? -width : 0;
  useEffect(() => moveTo(offset, rest), [offset, rest]);

  const moveBack = useLasting(() => moveTo(offset, rest));
  const follow = useLasting((dx: number) => offset.setValue(Math.max(-width, Math.min(0, dx + rest))));
  const letGo = useLasting((dx: number) => {
    const opens = dx + rest < -width / 2;
    if (opens !== isOpen) onMove(opens);
    else moveBack();
  });
  const [drag] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponder: (_, { dx, dy }) => Math.abs(dx) > START && Math.abs(dx) > 2 * Math.abs(dy),
      onPanResponderMove: (_, { dx }) => follow(dx),
      onPanResponderRelease: (_, { dx }) => letGo(dx),
      onPanResponderTerminationRequest: () => false,
      // A phone takes the finger away without asking.
      onPanResponderTerminate: moveBack,
    }),
  );

  const side = normalize(22);
  return (
    <View style={styles.row}>
      <Pressable
        role="button"
        aria-label={name}
        onPress={onPress}
        // The Tab key reaches it behind the row too, where nobody would see what is about to be pressed.
        onFocus={() => onMove(true)}
        onBlur={() => onMove(false)}
        style={[styles.button, { width }]}
      >
        <Image source={picture} resizeMode="contain" tintColor={Colors.white} style={{ width: side, height: side }} />
      </Pressable>
      <Animated.View {...drag.panHandlers} style={{ backgroundColor, transform: [{ translateX: offset }] }}>
        {children}
      </Animated.View>
    </View>
  );
}

function moveTo(offset: Animated.Value, toValue: number): void {
  Animated.timing(offset, { toValue, duration: 200, useNativeDriver: nativeDriver }).start();
}

const styles = StyleSheet.create({
  row: { overflow: 'hidden' },
  button: {
    position: 'absolute',
    top: 1,
    bottom: 1,
    right: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.red,
  },
});
