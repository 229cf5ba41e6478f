import type { ReactNode } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/store/hooks';
import { Colors } from '@/ui/Colors';
import { Icons } from '@/ui/Icons';
import { Loader } from '@/ui/Loader';
import { MyStatusBar } from '@/ui/MyStatusBar';
import { normalize } from '@/ui/normalize';
import { SafeAreaViewComp } from '@/ui/SafeAreaViewComp';
import { getClassicColor, getIcon } from '@/ui/Utils';

type AccountPageProps = {
  /** Covers the page while its request runs. */
  busy?: boolean;
  /** In place of the logo; null for neither. */
  header?: ReactNode;
  /** A layer with a list is open: taps reach it while the keyboard shows. */
  listOpen?: boolean;
  children: ReactNode;
};

/** The page of the screens around signing in: dark in every theme but "light", scrolling above the keyboard. */
export function AccountPage({ busy = false, header, listOpen = false, children }: AccountPageProps) {
  const theme = useAppSelector((state) => state.ProfileReducer.theme);
  const color = getClassicColor(theme, Colors.dark1_light);
  const size = normalize(60);
  return (
    <View style={[styles.page, { backgroundColor: color }]}>
      <MyStatusBar force isDark backgroundColor={color} />
      <SafeAreaViewComp style={styles.page}>
        {header && <View style={{ paddingHorizontal: normalize(20) }}>{header}</View>}
        <ScrollView
          keyboardShouldPersistTaps={listOpen ? 'always' : 'handled'}
          showsVerticalScrollIndicator={false}
          contentContainerStyle={[styles.content, { padding: normalize(20) }]}
        >
          {header === undefined && (
            <Image
              source={getIcon(theme, Icons.logo_black, Icons.cross)}
              resizeMode="contain"
              style={{ width: size, height: size, marginTop: normalize(8), marginBottom: normalize(10) }}
            />
          )}
          {children}
        </ScrollView>
      </SafeAreaViewComp>
      <Loader visible={busy} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { flexGrow: 1, alignItems: 'center', width: '100%', maxWidth: 560, alignSelf: 'center' },
});
