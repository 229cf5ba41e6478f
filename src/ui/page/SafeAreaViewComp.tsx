import { useContext } from 'react';
import { KeyboardAvoidingView, StatusBar, StyleSheet, View, type ViewProps } from 'react-native';
import { SafeAreaInsetsContext, SafeAreaView } from 'react-native-safe-area-context';
import { platform } from '@/native/platform';

const statusBarHeight = StatusBar.currentHeight ?? 0;
/** Some phones report no height, or one that can't be right. */
const androidTopInset = statusBarHeight > 15 ? statusBarHeight : 35;

/** What the system's bars and the notch cover of a screen, in points. */
export function useScreenInsets(): { top: number; bottom: number } {
  const { top, bottom } = useContext(SafeAreaInsetsContext) ?? { top: 0, bottom: 0 };
  return { top: platform.os === 'ios' ? top : androidTopInset, bottom };
}

type SafeAreaViewCompProps = ViewProps & {
  /** It stands inside another screen's container, as sheets and dialogs do. */
  ischild?: boolean;
};

/** The outer container of a screen: keeps its content clear of the system's bars, the notch and the keyboard. */
export function SafeAreaViewComp({ ischild = false, ...rest }: SafeAreaViewCompProps) {
  const container =
    platform.os === 'ios' ? <SafeAreaView {...rest} /> : <AndroidContainer ischild={ischild} {...rest} />;
  if (ischild) return container;
  return (
    <KeyboardAvoidingView behavior="padding" style={styles.aboveKeyboard}>
      {container}
    </KeyboardAvoidingView>
  );
}

function AndroidContainer({ ischild, style, ...rest }: SafeAreaViewCompProps) {
  const { top, bottom } = useScreenInsets();
  // Android draws apps behind its navigation bar too.
  const padding = ischild ? {} : { paddingTop: top, paddingBottom: bottom };
  return <View style={[padding, style]} {...rest} />;
}

const styles = StyleSheet.create({ aboveKeyboard: { flex: 1 } });
