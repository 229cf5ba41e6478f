import { type ReactNode, useContext, useEffect, useRef, useState } from 'react';
import { Animated, Keyboard, PanResponder, StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { useLasting } from '@/core/useLasting';
import { useAppSelector } from '@/store/hooks';
import { CloseButton } from '@/ui/buttons/CloseButton';
import { type LayerMotion, ModalContent, ModalLayer } from '@/ui/dialogs/ModalLayer';
import { Colors } from '@/ui/look/Colors';
import { Fonts } from '@/ui/look/Fonts';
import { normalize } from '@/ui/look/normalize';
import { Ground, useTheme } from '@/ui/look/theme';
import { getBarStyle } from '@/ui/look/themeColors';
import { nativeDriver } from '@/ui/motion/nativeDriver';
import { Text } from '@/ui/text/Text';

/** In points: the sheet follows the finger this far, and a drag longer than this closes it. */
const LONGEST_DRAG = 450;
const CLOSING_DRAG = 100;
/** A touch that moves less is a tap. */
const TAP = 10;

type SheetProps = LayerMotion & {
  visible: boolean;
  /** Called by every way of closing; the caller then hides it. */
  onClose: () => void;
  title?: string;
  /** What a screen reader calls a sheet without a title. */
  label?: string;
  /** Drawn 320 wide, or a share of the screen; for a sheet whose list scrolls. Others are as high as their content. */
  height?: number | `${number}%`;
  /** Dragging it down closes it. Not for a sheet that is turned up and down itself, as a wheel is. */
  isDraggable?: boolean;
  /** Stand below each other, evenly spaced. */
  children: ReactNode;
};

/** Slides up over the dimmed page. */
export function Sheet({ title, label = title, height, children, ...frame }: SheetProps) {
  const window = useWindowDimensions();
  const whole =
    typeof height === 'string' ? (window.height * Number.parseFloat(height)) / 100 : height && normalize(height);
  return (
    <SheetFrame {...frame} label={label} height={whole}>
      {title !== undefined && <SheetTitle title={title} />}
      <View
        style={[
          whole === undefined ? styles.shrinking : styles.filling,
          {
            gap: normalize(12),
            paddingHorizontal: normalize(10),
            paddingVertical: normalize(title === undefined ? 20 : 12),
          },
        ]}
      >
        {children}
      </View>
    </SheetFrame>
  );
}

function SheetTitle({ title }: { title: string }) {
  const { text: color } = useTheme();
  return (
    <Text
      role="heading"
      style={[
        styles.title,
        // Beside it stands the button that closes the sheet.
        { color, fontSize: normalize(16), lineHeight: normalize(20), paddingHorizontal: normalize(32) },
      ]}
    >
      {title}
    </Text>
  );
}

type SheetFrameProps = LayerMotion &
  Pick<SheetProps, 'visible' | 'onClose' | 'label' | 'isDraggable' | 'children'> & {
    /** In points. */
    height?: number;
    /** A tap on its body closes it like one beside it. */
    closesOnTap?: boolean;
  };

/** A sheet with nothing on it yet but its grab bar and the button that closes it. */
export function SheetFrame(props: SheetFrameProps) {
  return (
    <Ground name="sheet">
      <Frame {...props} />
    </Ground>
  );
}

function Frame({
  visible,
  onClose,
  label,
  height,
  isDraggable = true,
  closesOnTap = false,
  children,
  ...motion
}: SheetFrameProps) {
  const theme = useAppSelector((state) => state.ProfileReducer.theme);
  const { ground: backgroundColor } = useTheme();
  const insetBottom = useContext(SafeAreaInsetsContext)?.bottom ?? 0;
  const [offset] = useState(() => new Animated.Value(0));

  function close() {
    Keyboard.dismiss();
    onClose();
  }

  useEffect(() => {
    if (visible) moveBack(offset);
    // It leaves from where the finger let go of it.
    else offset.stopAnimation();
  }, [visible, offset]);

  // A drag outlasts redraws, so that its handlers are made once.
  /** How far the finger had come when the sheet began to follow it. */
  const start = useRef(0);
  const mayTap = useLasting(() => closesOnTap);
  const mayDrag = useLasting(() => isDraggable);
  const letGo = useLasting((dx: number, dy: number) => {
    if (!isDraggable) {
      if (Math.hypot(dx, dy) < TAP) close();
    } else if (start.current + dy > CLOSING_DRAG) {
      close();
      moveBack(offset);
    } else {
      springBack(offset);
    }
  });
  const [drag] = useState(() =>
    PanResponder.create({
      onStartShouldSetPanResponderCapture: () => {
        start.current = 0;
        return false;
      },
      onStartShouldSetPanResponder: mayTap,
      // Not at the first step down: with it a list on the sheet begins to scroll, and then keeps the finger.
      onMoveShouldSetPanResponder: (_, { dx, dy }) => {
        const isFirst = start.current < TAP;
        start.current = dy;
        return !isFirst && dy > Math.abs(dx) && mayDrag();
      },
      onPanResponderMove: (_, { dy }) => {
        if (mayDrag()) offset.setValue(Math.min(Math.max(start.current + dy, 0), LONGEST_DRAG));
      },
      onPanResponderRelease: (_, { dx, dy }) => letGo(dx, dy),
      onPanResponderTerminate: () => springBack(offset),
    }),
  );

  const corner = normalize(15);
  const grabBar = {
    width: normalize(40),
    height: normalize(3),
    backgroundColor: getBarStyle(theme, Colors.black25, Colors.bDark),
  };
  return (
    <ModalLayer
      animationInTiming={500}
      animationOutTiming={500}
      backdropOpacity={0.6}
      {...motion}
      visible={visible}
      onClose={close}
      label={label}
      position="bottom"
      avoidsKeyboard
    >
      <Animated.View
        {...drag.panHandlers}
        style={[
          styles.sheet,
          { height, backgroundColor, paddingHorizontal: normalize(10), paddingBottom: insetBottom },
          { borderTopLeftRadius: corner, borderTopRightRadius: corner, transform: [{ translateY: offset }] },
        ]}
      >
        <View style={[styles.strip, { height: normalize(20) }]}>
          {(isDraggable || closesOnTap) && <View style={[styles.grabBar, grabBar]} />}
        </View>
        <ModalContent style={height !== undefined && styles.filling}>{children}</ModalContent>
        <CloseButton onPress={close} />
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
  sheet: { width: '100%', flexShrink: 1, userSelect: 'none' },
  strip: { alignItems: 'center', justifyContent: 'center' },
  grabBar: { borderRadius: 3 },
  title: { fontFamily: Fonts.RobotoBold, textAlign: 'center' },
  shrinking: { flexShrink: 1 },
  filling: { flex: 1, minHeight: 0 },
});
