/*
 * Draws the controls at the top of both kinds of home header. The menu and the number of new
 * notifications come in as props, while the bell and the golfer's picture navigate on their own
 * and the picture is read straight from the store. The parent therefore decides only what the menu
 * does and what the bell counts.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { useNavigation } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { useAppSelector } from '@/store/hooks';
import { Avatar, Badge, Colors, Fonts, Header, HeaderButton, Icons, normalize, RoundButton, Text } from '@/ui';

type ControlRowProps = {
  /** How many notifications the golfer hasn't seen. */
  newNotifications: number;
  onMenu: () => void;
};

/** The top row of the home: the menu, the app's mark, the notifications and the golfer. */
export function ControlRow({ newNotifications, onMenu }: ControlRowProps) {
  const translate = useTranslate();
  return (
    <Header
      leftPart={<HeaderButton name={translate('MENU')} picture={Icons.menuheader} onPress={onMenu} />}
      rightPart={
        <View style={[styles.row, { gap: normalize(12) }]}>
          <Bell count={newNotifications} />
          <Golfer />
        </View>
      }
    />
  );
}

/**
 * The number is part of the button's name, as in "notifications: 3", so the red mark over it is
 * hidden from screen readers, which would otherwise read it twice. At 0 both the number and the
 * mark are left out.
 */
function Bell({ count }: { count: number }) {
  const translate = useTranslate();
  const navigation = useNavigation();
  // Height, least width and line height share this value: one digit sits centred in a circle, and
  // a longer number widens the mark into a pill.
  const side = normalize(15);
  const name = translate('notifications');
  return (
    <View>
      <RoundButton
        name={count > 0 ? `${name}: ${count}` : name}
        picture={Icons.notificationbell}
        size={32}
        color="#0008"
        tint={Colors.white}
        onPress={() => navigation.navigate('Notifications')}
      />
      {count > 0 && (
        <View aria-hidden style={[styles.count, { minWidth: side, height: side, borderRadius: side / 2 }]}>
          <Text style={[styles.number, { fontSize: normalize(10), lineHeight: side }]}>{count}</Text>
        </View>
      )}
    </View>
  );
}

function Golfer() {
  const translate = useTranslate();
  const navigation = useNavigation();
  // Undefined until the profile has loaded, and passed on to the avatar like that.
  const picture = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?.profile_image);
  return (
    <Pressable
      role="button"
      aria-label={translate('profile')}
      onPress={() => navigation.navigate('ProfileSummery')}
      hitSlop={4}
      style={({ pressed }) => pressed && styles.pressed}
    >
      <Avatar picture={picture} size={36} badge={<Badge picture={Icons.diamondBlue} size={14} />} />
    </Pressable>
  );
}

/**
 * The count hangs over the bell's corner by its negative offsets. It lets touches through, so that
 * a tap on the number still reaches the bell beneath.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  count: {
    position: 'absolute',
    top: -4,
    right: -6,
    alignItems: 'center',
    paddingHorizontal: 3,
    backgroundColor: Colors.red,
    pointerEvents: 'none',
  },
  number: { color: Colors.white, fontFamily: Fonts.RobotoBold, textAlign: 'center' },
  pressed: { opacity: 0.6 },
});
