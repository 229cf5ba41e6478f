import { useContext, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { run, type Toast, useRunValue } from '@/core/run';
import { LayerAround, useTopLayer } from '@/ui/dialogs/openLayers';
import { Colors } from '@/ui/look/Colors';
import { Fonts } from '@/ui/look/Fonts';
import { normalize } from '@/ui/look/normalize';
import { useScreenInsets } from '@/ui/page/SafeAreaViewComp';
import { Text } from '@/ui/text/Text';

const SHORT = 2000;
const LONG = 3500;

/**
 * Draws the messages at the top, between what headers hold at their ends. The screens have one and so has each layer above
 * them; only the topmost one shows any.
 */
export function ToastLayer() {
  const toasts = useRunValue('toasts');
  const { top } = useScreenInsets();
  const around = useContext(LayerAround);
  const onTop = useTopLayer() === around;
  return (
    <>
      {/* A message's time goes on while layers come and go above the screens. */}
      {around === undefined && toasts.map((toast) => <Leaving key={toast.id} {...toast} />)}
      {onTop && (
        <View style={[styles.layer, { top: top + 4, paddingHorizontal: normalize(50) }]}>
          {toasts.map(({ id, message }) => (
            <View key={id} style={styles.toast} role="alert" accessibilityLiveRegion="polite">
              <Text style={[styles.message, { fontSize: normalize(12), lineHeight: normalize(16) }]}>{message}</Text>
            </View>
          ))}
        </View>
      )}
    </>
  );
}

/** Takes a message away when its time is over. */
function Leaving({ id, long }: Toast) {
  useEffect(() => {
    const goAway = () =>
      run.set(
        'toasts',
        run.get('toasts').filter((toast) => toast.id !== id),
      );
    const timer = setTimeout(goAway, long ? LONG : SHORT);
    return () => clearTimeout(timer);
  }, [id, long]);
  return null;
}

const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    left: 0,
    right: 0,
    zIndex: 10000,
    alignItems: 'center',
    gap: 4,
    pointerEvents: 'none',
  },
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
