/*
 * Puts a member's home together and connects its parts. The paused round decides what the head and
 * the middle of the bottom bar offer, and its `look` is shared by the refresh and by the events
 * from outside. The refs in `places` are made here, attached by `Sections`, and read when the bar
 * asks the page to scroll. Sheets and prompts are drawn beside the page, not in it.
 */
import { useIsFocused } from '@react-navigation/native';
import { type ComponentProps, createRef, useRef, useState } from 'react';
import type { View } from 'react-native';
import { useLasting } from '@/core/useLasting';
import { useIsRoundEnding } from '@/device';
import { CampaignCorner, RoomForCorner } from '@/screens/home/cards/CampaignButton';
import { Head } from '@/screens/home/header/Head';
import { BottomBar, type Places } from '@/screens/home/member/BottomBar';
import { HomePrompts } from '@/screens/home/member/HomePrompts';
import { Sections } from '@/screens/home/member/Sections';
import { useMemberEvents } from '@/screens/home/member/useMemberEvents';
import { useMemberStart } from '@/screens/home/member/useMemberStart';
import { useRefresh } from '@/screens/home/member/useRefresh';
import { useStartRound } from '@/screens/home/member/useStartRound';
import { useSideMenu } from '@/screens/home/menu/SideMenu';
import { useProfileLanguage } from '@/screens/home/profileLanguage';
import { useMemberRound } from '@/screens/home/round/useMemberRound';
import { useCampaign } from '@/screens/home/useCampaign';
import { ViewFriendProfile } from '@/social/friends/ViewFriendProfile';
import type { Friend } from '@/store/friends/records';
import { friendsActions } from '@/store/friends/slice';
import { useAppSelector } from '@/store/hooks';
import { masterActions } from '@/store/master/slice';
import { useIsRunning } from '@/store/requestHooks';
import { normalize, Page, type PageHandle } from '@/ui';

/** Where a member's ways end. */
export function MemberHome() {
  useProfileLanguage();
  useMemberStart();
  const round = useMemberRound();
  // Needs `round` from the line above, and the events below need both, so these calls keep their
  // order.
  const refresh = useRefresh(round.look);
  useMemberEvents({ refresh, lookForPausedRound: round.look, forgetPausedRound: round.forget });
  // `start` may have to ask about reports first. The question can appear only because
  // `reportPrompt` is drawn below.
  const { start, prompt: reportPrompt } = useStartRound();
  const menu = useSideMenu();

  const campaign = useCampaign();
  // Compared within the selector, so the home gets a plain boolean and isn't redrawn by other
  // changes to the profile. Without a profile it is false.
  const hasCampaign = useAppSelector(
    (state) => state.ProfileReducer.profileDetails?.data?.show_promo_campaign === true,
  );
  const isEnding = useIsRoundEnding();
  const isWaiting = useMemberWaits();
  // Closing the sheet changes only `isShown`; the id stays, so the sheet keeps its golfer while it
  // goes.
  const [friend, setFriend] = useState({ id: '', isShown: false });
  // Set by the cards; while it is true the bottom bar is taken out of the page.
  const [isTyping, setIsTyping] = useState(false);
  const page = useRef<PageHandle>(null);
  const campaignCard = useRef<View>(null);
  // Made once through the initial state. New refs at each draw would change the props of
  // `Sections` and undo its `memo`.
  const [places] = useState<Places>(() => ({
    summary: createRef(),
    score: createRef(),
    distances: createRef(),
    devices: createRef(),
  }));
  // The cards stay as they are while the rest of the home is redrawn.
  const openProfile = useLasting((id: string) => setFriend({ id, isShown: true }));
  const startWith = useLasting((partner: Friend) => void start({ persistGroup: true, gorupData: partner }));

  const { paused } = round;
  // Read only while a round is paused; otherwise the bar says `start round`.
  const pausedName = paused?.team_id ? 'Resume Game' : 'Resume Round';
  return (
    <>
      <Page
        ref={page}
        margin="cards"
        busy={isEnding || isWaiting}
        banner={<Head paused={paused} onMenu={menu.open} onStart={start} onResume={round.resume} onEnd={round.end} />}
        layer={hasCampaign && <CampaignCorner campaign={campaign} card={campaignCard} />}
        foot={
          !isTyping && (
            <BottomBar
              onOpen={(place) => page.current?.scrollTo(places[place].current, normalize(8))}
              round={paused ? pausedName : 'start round'}
              onRound={() => (paused ? round.resume() : start())}
            />
          )
        }
      >
        <Sections
          places={places}
          campaignCard={campaignCard}
          onTyping={setIsTyping}
          onOpenProfile={openProfile}
          onStartRound={startWith}
        />
        {hasCampaign && <RoomForCorner />}
      </Page>
      {round.prompts}
      {reportPrompt}
      <HomePrompts />
      <FriendSheet
        userId={friend.id}
        isVisible={friend.isShown}
        onBackdropPress={() => setFriend({ ...friend, isShown: false })}
      />
      {menu.menu}
    </>
  );
}

/** Gone while another page covers the home. A part of its own, so that the home isn't redrawn with each page that opens. */
function FriendSheet(sheet: ComponentProps<typeof ViewFriendProfile>) {
  // Asks for the focus here, so a change of it redraws this part alone. Without focus it gives
  // `false`, which draws nothing.
  return useIsFocused() && <ViewFriendProfile {...sheet} />;
}

/** Whether the golfer waits for something that a card or a sheet has asked for. */
function useMemberWaits(): boolean {
  // All four hooks run before the list is searched. Joined with `||`, the first true one would
  // skip the rest and change the number of hooks between draws, which React doesn't allow.
  const waits = [
    useIsRunning(masterActions, 'resetClub'),
    useIsRunning(masterActions, 'resetLongDist'),
    useIsRunning(friendsActions, 'actionGroup'),
    useIsRunning(friendsActions, 'friendRequest'),
  ];
  return waits.includes(true);
}
