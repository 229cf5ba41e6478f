/*
 * Draws the messages of the shared `toasts` value at the bottom of the screen and takes them off
 * when their time is up. The layer draws a view per message, and the view starts a timer as it
 * mounts, which later writes the list back without that message. A message therefore leaves only
 * while some layer draws it.
 */
import { useContext, useEffect } from 'react';
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native';
import { run, type Toast, useRunValue } from '@/core/run';
import { Colors } from '@/ui/Colors';
import { Fonts } from '@/ui/Fonts';
import { normalize } from '@/ui/normalize';
import { LayerAround, useTopLayer } from '@/ui/openLayers';
import { Text } from '@/ui/Text';

const SHORT = 2000;
const LONG = 3500;

/** Draws the messages. The screens have one and so has each layer above them; only the topmost one shows any. */
export function ToastLayer() {
  const toasts = useRunValue('toasts');
  // When another layer comes to the top, the views here unmount and mount there, so a message that
  // is showing starts its time anew.
  const onTop = useTopLayer() === useContext(LayerAround);
  if (!onTop) return null;
  return (
    <KeyboardAvoidingView behavior="padding" style={styles.layer}>
      <View style={styles.toasts}>
        {toasts.map((toast) => (
          <ToastView key={toast.id} {...toast} />
        ))}
      </View>
    </KeyboardAvoidingView>
  );
}

function ToastView({ id, message, long }: Toast) {
  useEffect(() => {
    // Reads the list when the timer fires, not when it starts, so messages that came or went
    // meanwhile are kept as they are.
    const goAway = () =>
      run.set(
        'toasts',
        run.get('toasts').filter((toast) => toast.id !== id),
      );
    const timer = setTimeout(goAway, long ? LONG : SHORT);
    // Stops the timer of a view that is gone, so that two never run for the same message.
    return () => clearTimeout(timer);
  }, [id, long]);

  return (
    <View style={styles.toast} role="alert" accessibilityLiveRegion="polite">
      <Text style={[styles.message, { fontSize: normalize(12) }]}>{message}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    zIndex: 10000,
    pointerEvents: 'none',
  },
  toasts: { paddingBottom: 96, paddingHorizontal: 24, alignItems: 'center', gap: 8 },
  toast: {
    maxWidth: 480,
    paddingVertical: 10,
    paddingHorizontal: 16,
    borderRadius: 20,
    backgroundColor: Colors.darkgrey,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: Colors.grey,
  },
  message: {
    color: Colors.white,
    fontFamily: Fonts.RobotoRegular,
    textAlign: 'center',
  },
});
