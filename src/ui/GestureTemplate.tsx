import { type ReactNode, useContext, useEffect, useRef, useState } from 'react';
import { Animated, Image, Keyboard, PanResponder, Pressable, StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { useTranslate } from '@/i18n/Localization';
import { useAppSelector } from '@/store/hooks';
import { Colors } from '@/ui/Colors';
import { Icons } from '@/ui/Icons';
import { ModalContent, ModalLayer } from '@/ui/ModalLayer';
import { nativeDriver } from '@/ui/ModalMotion';
import { getBarStyle, getClassicColor } from '@/ui/themeColors';

/** In points: the sheet follows the finger this far, and a drag longer than this closes it. */
const LONGEST_DRAG = 450;
const CLOSING_DRAG = 100;
/** A touch that moves less is a tap. */
const TAP = 10;

type GestureTemplateProps = {
  isVisible?: boolean;
  /** What can outgrow a small screen, or the room above the keyboard, brings a list or scroll view of its own. */
  children?: ReactNode;
  /** Called by every way of closing; the caller then hides the sheet. */
  onPressCancel?: () => void;
  /** The sheet stays in its place, and a tap on its body closes it like one beside it. */
  disableGesture?: boolean;
};

/** A sheet at the bottom that is closed by dragging it down. */
export function GestureTemplate({
  isVisible = false,
  children,
  onPressCancel,
  disableGesture = false,
}: GestureTemplateProps) {
  const translated = useTranslate();
  const theme = useAppSelector((state) => state.ProfileReducer.theme);
  const insetBottom = useContext(SafeAreaInsetsContext)?.bottom ?? 0;
  const [offset] = useState(() => new Animated.Value(0));

  function cancel() {
    Keyboard.dismiss();
    onPressCancel?.();
  }

  useEffect(() => {
    if (isVisible) moveBack(offset);
    // It leaves from where the finger let go of it.
    else offset.stopAnimation();
  }, [isVisible, offset]);

  // A drag outlasts redraws, so that its handlers are made once.
  const latest = useRef({ cancel, disableGesture });
  useEffect(() => {
    latest.current = { cancel, disableGesture };
  });
  const [drag] = useState(() => {
    /** How far the finger had come when the sheet began to follow it. */
    let start = 0;
    return PanResponder.create({
      onStartShouldSetPanResponderCapture: () => {
        start = 0;
        return false;
      },
      onStartShouldSetPanResponder: () => latest.current.disableGesture,
      // Not at the first step down: with it a list on the sheet begins to scroll, and then keeps the finger.
      onMoveShouldSetPanResponder: (_, { dx, dy }) => {
        const isFirst = start < TAP;
        start = dy;
        return !isFirst && dy > Math.abs(dx) && !latest.current.disableGesture;
      },
      onPanResponderMove: (_, { dy }) => {
        if (!latest.current.disableGesture) offset.setValue(Math.min(Math.max(start + dy, 0), LONGEST_DRAG));
      },
      onPanResponderRelease: (_, { dx, dy }) => {
        if (latest.current.disableGesture) {
          if (Math.hypot(dx, dy) < TAP) latest.current.cancel();
        } else if (start + dy > CLOSING_DRAG) {
          latest.current.cancel();
          moveBack(offset);
        } else {
          springBack(offset);
        }
      },
      onPanResponderTerminate: () => springBack(offset),
    });
  });

  const control = { backgroundColor: getBarStyle(theme, Colors.black25, Colors.bDark) };
  return (
    <ModalLayer
      visible={isVisible}
      onClose={cancel}
      position="bottom"
      animationInTiming={500}
      animationOutTiming={800}
      backdropOpacity={0.6}
      avoidsKeyboard
    >
      <Animated.View
        {...drag.panHandlers}
        style={[
          styles.sheet,
          { backgroundColor: getClassicColor(theme, Colors.dark2_light, 'W'), paddingBottom: insetBottom },
          { transform: [{ translateY: offset }] },
        ]}
      >
        <View style={styles.strip}>
          <View style={[styles.grabBar, control]} />
        </View>
        <ModalContent>{children}</ModalContent>
        <Pressable
          role="button"
          aria-label={translated('close')}
          hitSlop={10}
          onPress={cancel}
          style={[styles.close, control]}
        >
          <Image
            source={Icons.xmark}
            resizeMode="contain"
            style={[styles.cross, { tintColor: getBarStyle(theme, Colors.white, Colors.bordergrey) }]}
          />
        </Pressable>
      </Animated.View>
    </ModalLayer>
  );
}

function moveBack(offset: Animated.Value): void {
  Animated.timing(offset, { toValue: 0, duration: 300, useNativeDriver: nativeDriver }).start();
}

function springBack(offset: Animated.Value): void {
  Animated.spring(offset, { toValue: 0, stiffness: 600, damping: 20, useNativeDriver: nativeDriver }).start();
}

const styles = StyleSheet.create({
  sheet: {
    width: '100%',
    flexShrink: 1,
    paddingHorizontal: 10,
    borderTopLeftRadius: 15,
    borderTopRightRadius: 15,
    userSelect: 'none',
  },
  strip: { height: 20, alignItems: 'center', justifyContent: 'center' },
  grabBar: { width: 40, height: 3, borderRadius: 2 },
  close: {
    position: 'absolute',
    top: 10,
    right: 10,
    width: 28,
    height: 28,
    borderRadius: 14,
    alignItems: 'center',
    justifyContent: 'center',
  },
  cross: { width: 10, height: 10 },
});
