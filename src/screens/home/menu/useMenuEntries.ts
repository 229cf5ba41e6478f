/*
 * Builds the list of menu entries from flags in the profile, and the way into the campaign from
 * the number of invitations sent. Each entry carries its own action, which the menu calls later,
 * so nothing navigates while the list is built. Most actions first mark in the store that the page
 * was opened from within the app.
 */
import type { ImageSourcePropType } from 'react-native';
import { AppConfig } from '@/core/AppConfig';
import { useNavigation } from '@/core/navigation';
import { deviceOperations } from '@/device';
import type { Phrase } from '@/i18n/Localization';
import { links } from '@/native/links';
import { friendsOperations } from '@/social/friendsContext';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { profileActions } from '@/store/profile/slice';
import { Icons } from '@/ui';

/**
 * The name is a key for translation, not the text shown.
 */
type Entry = { name: Phrase; icon: ImageSourcePropType; act: () => void };

/** What the menu offers this golfer, and whether the referral campaign is on. */
export function useMenuEntries() {
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  const profile = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);
  // Until the answer is there, Number(undefined) is NaN, and NaN > 0 is false: the golfer counts
  // as having invited nobody. A count that arrives as text, such as '2', works too.
  const hasInvited = useAppSelector((state) => Number(state.PromoReducer.compaignEnrollRes?.totalInvitationSent) > 0);
  const isInCampaign = profile?.show_promo_campaign === true;

  /** Pages that belong to a first sign-in go back to the home from here. */
  const page = (open: () => void) => () => {
    // Set before the page opens, so that it finds the mark on its first render.
    dispatch(profileActions.setFromEdit(true));
    open();
  };
  // A function, so the devices are looked up at the press and not when the menu was drawn. Someone
  // whose only device has the slug 'watch' is sent to connect one.
  const hasDevice = () => deviceOperations.getUserDevices().some(({ slug }) => slug !== 'watch');
  const entries: (Entry | false)[] = [
    { name: 'account', icon: Icons.homeiconman, act: page(() => navigation.navigate('Account')) },
    { name: 'my bag', icon: Icons.d1, act: page(() => navigation.navigate('ClubDistance')) },
    profile?.show_connect_btn === true && {
      name: 'devices',
      icon: Icons.homeiconbluetooth,
      act: page(() => navigation.navigate(hasDevice() ? 'MyDevices' : 'ConnectDevice')),
    },
    profile?.show_tournament_toggle === true && {
      name: 'join leaderboard',
      icon: Icons.leaderboardjoin,
      // Not wrapped in page, so the mark in the store stays as it was.
      act: () => friendsOperations.openLeaderBoard(true),
    },
    profile?.controls?.display_warranty === 'yes' && {
      name: 'warranty',
      icon: Icons.warranty,
      act: page(() => navigation.navigate('Warranty')),
    },
    isInCampaign && {
      name: 'my rewards',
      icon: Icons.reward_logo,
      act: () => navigation.navigate(hasInvited ? 'MyRewards' : 'PlayWithTamselScreen'),
    },
    { name: 'settings', icon: Icons.homeiconsettings, act: page(() => navigation.navigate('Settings')) },
    { name: 'notifications', icon: Icons.notificationbell, act: page(() => navigation.navigate('Notifications')) },
    { name: 'questions', icon: Icons.draw_ques, act: page(() => navigation.navigate('FAQ')) },
    { name: 'shop', icon: Icons.homeiconbag, act: () => void links.open(AppConfig.SHOP_URL) },
  ];
  // A condition that fails leaves false in the array; filtering keeps the order of the rest.
  return {
    entries: entries.filter((entry) => entry !== false),
    isInCampaign,
    openCampaign: () => navigation.navigate(hasInvited ? 'CampaignTracker' : 'PlayWithTamselScreen'),
  };
}
