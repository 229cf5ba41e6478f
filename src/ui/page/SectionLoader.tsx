import { StyleSheet, View } from 'react-native';
import { normalize } from '@/ui/look/normalize';
import { BusyAnimation } from '@/ui/page/Loader';

type SectionLoaderProps = {
  /** How far the layer is raised above its parent's bottom. */
  top?: number;
};

/** Dims a section of a screen while its data is on the way. */
export function SectionLoader({ top = normalize(40) }: SectionLoaderProps) {
  return (
    <View style={[styles.layer, { bottom: top, borderRadius: normalize(20) }]}>
      <View style={[styles.content, { marginTop: top }]}>
        <BusyAnimation />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    left: 0,
    width: '100%',
    height: '100%',
    zIndex: 99,
    backgroundColor: 'rgba(1,1,1,.7)',
  },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
