import { useContext } from 'react';
import { StatusBar, View, type ViewProps } from 'react-native';
import { SafeAreaInsetsContext, SafeAreaView } from 'react-native-safe-area-context';
import { platform } from '@/native/platform';

const statusBarHeight = StatusBar.currentHeight ?? 0;
/** Some phones report no height, or one that can't be right. */
const androidTopInset = statusBarHeight > 15 ? statusBarHeight : 35;

type SafeAreaViewCompProps = ViewProps & {
  /** It stands inside another screen's container, as sheets and dialogs do. */
  ischild?: boolean;
};

/** The outer container of a screen: keeps its content clear of the system's bars and the notch. */
export function SafeAreaViewComp({ ischild = false, style, ...rest }: SafeAreaViewCompProps) {
  const insets = useContext(SafeAreaInsetsContext);
  if (platform.os === 'ios') return <SafeAreaView style={style} {...rest} />;
  // Android draws apps behind its navigation bar too.
  const padding = ischild ? {} : { paddingTop: androidTopInset, paddingBottom: insets?.bottom ?? 0 };
  return <View style={[padding, style]} {...rest} />;
}
