import { NavigationContext } from '@react-navigation/native';
import {
  createContext,
  type ReactNode,
  useCallback,
  useContext,
  useEffect,
  useLayoutEffect,
  useState,
  useSyncExternalStore,
} from 'react';
import {
  Animated,
  Easing,
  KeyboardAvoidingView,
  Modal,
  Pressable,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  type ViewStyle,
} from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { LayerAround, leaveLayer, openLayer } from '@/ui/dialogs/openLayers';
import { ToastLayer } from '@/ui/dialogs/ToastLayer';
import { Colors } from '@/ui/look/Colors';
import { nativeDriver } from '@/ui/motion/nativeDriver';

type Motion = 'slide' | 'fade';

/** How a layer comes and goes. */
export type LayerMotion = {
  animationIn?: Motion;
  animationOut?: Motion;
  /** In milliseconds. */
  animationInTiming?: number;
  animationOutTiming?: number;
  /** From 0 to 1. The backdrop comes with the content and goes at once. */
  backdropOpacity?: number;
  backdropColor?: string;
};

type ModalLayerProps = LayerMotion & {
  visible: boolean;
  children: ReactNode;
  /** Called by the back button (Escape in a browser) and by a tap beside the content; the caller then hides it. */
  onClose?: () => void;
  /** In place of `onClose`, for the back button. */
  onBack?: () => void;
  /** What a screen reader calls the layer. */
  label?: string;
  /** "left" takes the whole screen, and slides in from there. */
  position?: 'center' | 'bottom' | 'left';
  /** Keeps the content above the keyboard. */
  avoidsKeyboard?: boolean;
};

/**
 * Shows its content above every screen, over a dimmed backdrop: what all dialogs and sheets stand on. One that opens
 * while another one shows belongs among the other's children: elsewhere, an iPhone shows it only once that has closed.
 * A page's layers go when another page comes in front, and are back with their own.
 */
export function ModalLayer(props: ModalLayerProps) {
  const isInFront = useIsPageInFront();
  const visible = props.visible && isInFront;
  // Built anew at each opening, the layer lies above those opened before; it stays until its content has moved out.
  const [present, setPresent] = useState(false);
  const onGone = useCallback(() => setPresent(false), []);
  const [layer] = useState(() => ({}));
  const around = useContext(LayerAround);

  useEffect(() => {
    if (visible) return openLayer(layer, around, () => setPresent(true));
  }, [visible, layer, around]);

  return present ? (
    <LayerAround.Provider value={layer}>
      <PresentLayer {...props} visible={visible} onGone={onGone} />
    </LayerAround.Provider>
  ) : null;
}

/** What stands beside the pages, over all of them, always is. */
function useIsPageInFront(): boolean {
  const page = useContext(NavigationContext);
  const subscribe = useCallback(
    (listener: () => void) => {
      const stops = [page?.addListener('focus', listener), page?.addListener('blur', listener)];
      return () => {
        for (const stop of stops) stop?.();
      };
    },
    [page],
  );
  const isFocused = () => page?.isFocused() ?? true;
  return useSyncExternalStore(subscribe, isFocused, isFocused);
}

/** How much of its way in the content has come, from 0 to 1. */
const Progress = createContext<Animated.Value | null>(null);

function PresentLayer({
  visible,
  children,
  onClose,
  onBack = onClose,
  label,
  position = 'center',
  animationIn = 'slide',
  animationOut = 'slide',
  animationInTiming = 300,
  animationOutTiming = 300,
  backdropColor = Colors.black,
  backdropOpacity = 0.7,
  avoidsKeyboard = false,
  onGone,
}: ModalLayerProps & { onGone: () => void }) {
  const [progress] = useState(() => new Animated.Value(0));
  const { width, height } = useWindowDimensions();
  const [top, setTop] = useState(0);
  const insetTop = useContext(SafeAreaInsetsContext)?.top ?? 0;

  useEffect(() => {
    const animation = Animated.timing(progress, {
      toValue: visible ? 1 : 0,
      duration: visible ? animationInTiming : animationOutTiming,
      easing: visible ? Easing.out(Easing.cubic) : Easing.inOut(Easing.quad),
      useNativeDriver: nativeDriver,
    });
    // A phone may report the end when the layer has already been opened again.
    let current = true;
    animation.start(() => {
      if (current && !visible) onGone();
    });
    return () => {
      current = false;
      animation.stop();
    };
  }, [progress, visible, animationInTiming, animationOutTiming, onGone]);

  // Before the effects of a layer that opens in the same moment.
  useLayoutEffect(() => {
    if (!visible) return leaveLayer(onGone);
  }, [visible, onGone]);

  const close = visible ? onClose : undefined;
  const slides = (visible ? animationIn : animationOut) === 'slide';
  const between = (hidden: number, shown: number) =>
    progress.interpolate({ inputRange: [0, 1], outputRange: [hidden, shown] });
  const isWhole = position === 'left';
  const way = isWhole ? { translateX: between(-width, 0) } : { translateY: between(height - top, 0) };
  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="none"
      aria-label={label}
      onRequestClose={visible ? onBack : undefined}
    >
      <KeyboardAvoidingView
        behavior="padding"
        enabled={avoidsKeyboard}
        // What is on its way out is gone for screen readers.
        accessibilityElementsHidden={!visible}
        importantForAccessibility={visible ? 'auto' : 'no-hide-descendants'}
        style={[styles.layer, position === 'bottom' ? styles.atBottom : styles.centred]}
      >
        <Animated.View
          // In a browser the focus begins here, so that no field brings up a keyboard by itself.
          tabIndex={-1}
          onLayout={({ nativeEvent }) => setTop(nativeEvent.layout.y)}
          style={[
            styles.content,
            position === 'center' && styles.centredContent,
            isWhole && styles.wholeContent,
            // A second tap must not pick something else.
            { pointerEvents: visible ? 'box-none' : 'none' },
            { marginTop: isWhole ? 0 : insetTop, marginBottom: position === 'center' ? insetTop : 0 },
            { opacity: slides ? 1 : progress, transform: slides ? [way] : [] },
          ]}
        >
          <Progress.Provider value={progress}>{children}</Progress.Provider>
        </Animated.View>
        <Animated.View
          style={[
            StyleSheet.absoluteFill,
            styles.backdrop,
            { backgroundColor: backdropColor, opacity: visible ? between(0, backdropOpacity) : 0 },
          ]}
        >
          <Pressable role="button" aria-label="dismiss" onPress={close} style={StyleSheet.absoluteFill} />
        </Animated.View>
      </KeyboardAvoidingView>
      <ToastLayer />
    </Modal>
  );
}

/** What stands on a sheet or card that moves in empty: it appears towards the end of the way. */
export function ModalContent({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) {
  const progress = useContext(Progress);
  const opacity = progress?.interpolate({ inputRange: [0, 0.4, 0.9, 1], outputRange: [0, 0, 1, 1] });
  return <Animated.View style={[styles.shrinking, style, { opacity }]}>{children}</Animated.View>;
}

const styles = StyleSheet.create({
  layer: { flex: 1 },
  atBottom: { justifyContent: 'flex-end' },
  centred: { justifyContent: 'center' },
  content: { flexShrink: 1, outlineStyle: 'solid', outlineWidth: 0 },
  centredContent: { alignItems: 'center' },
  wholeContent: { flex: 1 },
  // Behind the content, yet after it for screen readers and for the focus.
  backdrop: { zIndex: -1 },
  shrinking: { flexShrink: 1 },
});
