/*
 * A plain page that takes its heading from the route it is drawn in, so the same component can
 * serve any number of routes without props. It must be rendered inside a navigator, since both
 * hooks need one.
 */
import { useNavigation, useRoute } from '@react-navigation/native';
import { Pressable, StyleSheet, View } from 'react-native';
import { Colors } from '@/ui/Colors';
import { Fonts } from '@/ui/Fonts';
import { normalize } from '@/ui/normalize';
import { Text } from '@/ui/Text';

/** Names the route it stands for, until the route's screen is there. */
export function RouteStandIn() {
  const navigation = useNavigation();
  const { name } = useRoute();
  // On the first page of a stack canGoBack() is false and the button is left out, as there is
  // nothing to return to.
  return (
    <View style={styles.page}>
      <Text style={styles.name} role="heading">
        {name}
      </Text>
      {navigation.canGoBack() && (
        <Pressable role="button" aria-label="Back" onPress={() => navigation.goBack()}>
          <Text style={styles.back}>Back</Text>
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 24, backgroundColor: Colors.cDark },
  name: { color: Colors.white, fontFamily: Fonts.RobotoBold, fontSize: normalize(18) },
  back: { color: Colors.greyText, fontFamily: Fonts.RobotoRegular, fontSize: normalize(14) },
});
