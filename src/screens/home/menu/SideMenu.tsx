/*
 * Gives a page its side menu: a function that opens it and an element to render. Whether it is
 * open is state of the calling page, while the content reads profile, course and campaign from the
 * store and asks for fresh data when it mounts. The entries come from useMenuEntries; a press on
 * one first closes the menu and acts after a delay. The golfer's card, the banner and the problem
 * link navigate within the press itself.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { AppConfig } from '@/core/AppConfig';
import { whenConnected } from '@/core/connectionrequest';
import { useNavigation } from '@/core/navigation';
import { fullName, shorten } from '@/core/Utils';
import { useTranslate } from '@/i18n/Localization';
import { platform } from '@/native/platform';
import { useMenuEntries } from '@/screens/home/menu/useMenuEntries';
import { useSignOut } from '@/screens/home/signOut';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { useCourseBesidesHome } from '@/store/profile/currentCourse';
import { profileActions } from '@/store/profile/slice';
import { promoActions } from '@/store/promo/slice';
import {
  Avatar,
  Card,
  Colors,
  Fonts,
  Ground,
  Header,
  Icons,
  ListRow,
  MainButton,
  ModalLayer,
  normalize,
  Page,
  PageText,
  PageTitle,
  Text,
  TextLink,
} from '@/ui';

/** In milliseconds: how long the menu moves, and how long its entries wait until it has gone. */
const MOTION = 200;
/**
 * Longer than MOTION on purpose: an entry acts 500 ms after the press, about 300 ms after the 200
 * ms animation is over.
 */
const CLOSING = 500;
/** The most letters of a name that show, and how many stay of a longer one. */
const NAME = 16;
const SHORT_NAME = 13;

/** The side menu of a page; `menu` stands anywhere on it. */
export function useSideMenu(): { open: () => void; menu: ReactNode } {
  const translate = useTranslate();
  const [isOpen, setIsOpen] = useState(false);
  const close = () => setIsOpen(false);
  // Built on each render of the calling page, open or not; ModalLayer decides by `visible` what
  // shows. A page that leaves this element out gets no menu, however often it calls open.
  const menu = (
    <ModalLayer
      position="left"
      animationInTiming={MOTION}
      animationOutTiming={MOTION}
      visible={isOpen}
      onClose={close}
      label={translate('MENU')}
    >
      <SideMenu close={close} />
    </ModalLayer>
  );
  return { open: () => setIsOpen(true), menu };
}

/** The ways to everything that concerns the golfer. */
function SideMenu({ close }: { close: () => void }) {
  // The hooks below run inside the layer, so their work is tied to the menu's content and not to
  // the page that owns it.
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  const translate = useTranslate();
  const { entries, isInCampaign, openCampaign } = useMenuEntries();
  // It is given closeThen rather than close, so that it can put off a step of its own until the
  // menu has gone.
  const askToSignOut = useSignOut();

  // Flags in the profile decide which entries exist, so it is requested anew here; until the
  // answer comes, the entries follow the profile already in the store.
  useEffect(() => {
    dispatch(profileActions.profiledetailsRequest());
    // How many friends the golfer has invited to the campaign decides where its entries lead.
    whenConnected(() => dispatch(promoActions.getCampaignEnrollStatusRequest()));
  }, [dispatch]);

  /** What an entry does comes once the menu has gone. */
  function closeThen(act: () => void) {
    // Closing comes first and the act waits on a timer: a page or dialog opened at once would meet
    // a modal that is still moving out.
    close();
    setTimeout(act, CLOSING);
  }

  // Each platform has its own version constant, and everything that isn't iOS gets the Android
  // one.
  const version = platform.os === 'ios' ? AppConfig.VERSION_IOS : AppConfig.VERSION_ANDROID;
  const versionLine = `${translate('version')}: ${version}`;
  // The entries' names serve as list keys as well as titles, so no two entries may share one. Each
  // row but the first draws a line, which leaves none at the top of the card.
  return (
    <Page
      margin="cards"
      header={<Header onPress={close} />}
      foot={
        <View style={{ gap: normalize(4) }}>
          <MainButton
            name={translate('sign out')}
            backgroundColor={Colors.red}
            onPress={() => askToSignOut(closeThen)}
          />
          <TextLink
            name={translate('report a problem')}
            picture={Icons.rightarrow}
            onPress={() => {
              // No wait here: closing and navigating happen in the same press, unlike the entries
              // of the list.
              close();
              navigation.navigate('ProblemType');
            }}
          />
          <PageText style={{ fontSize: normalize(10), lineHeight: normalize(14) }}>{versionLine}</PageText>
        </View>
      }
    >
      <Golfer
        onPress={() => {
          navigation.navigate('ProfileSummery');
          close();
        }}
      />
      {isInCampaign && (
        <CampaignBanner
          onPress={() => {
            // Where this leads depends on whether the golfer has invited anybody; useMenuEntries
            // decides that.
            openCampaign();
            close();
          }}
        />
      )}
      <Card>
        <View>
          {entries.map(({ name, icon, act }, index) => (
            <ListRow
              key={name}
              title={translate(name)}
              icon={icon}
              isCapital
              lines={1}
              hasLine={index > 0}
              onPress={() => closeThen(act)}
            />
          ))}
        </View>
      </Card>
    </Page>
  );
}

/**
 * The card at the top, which leads to the profile. It has to render before the profile is there,
 * hence the fallbacks for name, place and picture.
 */
function Golfer({ onPress }: { onPress: () => void }) {
  const profile = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);
  const course = useCourseBesidesHome();
  // An empty object stands in until the profile has loaded, so fullName needn't cope with
  // undefined.
  const whole = fullName(profile ?? {});
  // Only the visible line is shortened; the label for screen readers and the avatar get the whole
  // name.
  const name = shorten(whole, NAME, SHORT_NAME);
  // Missing parts drop out before the join, so a city without a state shows no stray comma:
  // 'Austin' and 'TX' give 'Austin, TX', 'Austin' alone gives 'Austin', and no course gives an
  // empty line.
  const place = [course?.city, course?.stateShort].filter(Boolean).join(', ');
  const arrow = normalize(12);
  // Half of this as the radius makes the badge a circle, and the icon takes 0.6 of it: at 18 the
  // radius is 9 and the icon 10.8 wide.
  const badge = normalize(18);
  return (
    <Pressable
      role="button"
      aria-label={[whole, place].filter(Boolean).join(', ')}
      onPress={onPress}
      style={({ pressed }) => [
        styles.golfer,
        { gap: normalize(12), padding: normalize(12), borderRadius: normalize(20) },
        pressed && styles.pressed,
      ]}
    >
      <View>
        <Avatar picture={profile?.profile_image} name={whole} size={55} />
        <View style={[styles.badge, { width: badge, height: badge, borderRadius: badge / 2 }]}>
          <Image source={Icons.diamondBlue} resizeMode="contain" style={{ width: badge * 0.6, height: badge * 0.6 }} />
        </View>
      </View>
      <View style={styles.rest}>
        <Text numberOfLines={1} style={[styles.name, { fontSize: normalize(16), lineHeight: normalize(20) }]}>
          {name}
        </Text>
        <Text numberOfLines={1} style={[styles.place, { fontSize: normalize(10), lineHeight: normalize(14) }]}>
          {place}
        </Text>
      </View>
      <Image
        source={Icons.rightarrow}
        resizeMode="contain"
        tintColor={Colors.white}
        style={{ width: arrow, height: arrow }}
      />
    </Pressable>
  );
}

/**
 * Later children draw over earlier ones: the picture lies at the bottom, the dark layer on it, and
 * the title and arrow on top. Moving either image below the title would cover the text.
 */
function CampaignBanner({ onPress }: { onPress: () => void }) {
  const translate = useTranslate();
  const arrow = normalize(16);
  return (
    <Ground name="picture">
      <Pressable
        role="button"
        aria-label={translate('Play w. Tamsel')}
        onPress={onPress}
        style={({ pressed }) => [
          styles.banner,
          { height: normalize(72), paddingHorizontal: normalize(16), borderRadius: normalize(20) },
          pressed && styles.pressed,
        ]}
      >
        <Image source={Icons.tamsel3} resizeMode="cover" style={styles.whole} />
        <Image source={Icons.black_layer_x} resizeMode="stretch" style={styles.whole} />
        <PageTitle second={translate('Play w. Tamsel')} size={18} />
        <Image
          source={Icons.arrowRight}
          resizeMode="contain"
          tintColor={Colors.white}
          style={{ width: arrow, height: arrow }}
        />
      </Pressable>
    </Ground>
  );
}

/**
 * What depends on normalize is set where it is used; these are the fixed parts. In `rest`,
 * minWidth 0 lets a long name shrink to the room left between avatar and arrow. In `banner`,
 * hidden overflow cuts the two images, which fill it absolutely, to the rounded corners.
 */
const styles = StyleSheet.create({
  golfer: { width: '100%', flexDirection: 'row', alignItems: 'center', backgroundColor: Colors.blue },
  badge: {
    position: 'absolute',
    right: -2,
    bottom: -2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.white,
  },
  rest: { flex: 1, minWidth: 0 },
  name: { color: Colors.white, fontFamily: Fonts.RobotoBlackItalic, textTransform: 'uppercase' },
  place: { color: Colors.white, fontFamily: Fonts.RobotoMedium, textTransform: 'uppercase' },
  banner: {
    width: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    overflow: 'hidden',
  },
  whole: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  pressed: { opacity: 0.6 },
});
