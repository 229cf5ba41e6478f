/*
 * Shows the players, the course and the tees of a group's round in a dialog and reports one answer
 * through `callback`. `useGroupRound` loads the round first, then starts the request for the holes
 * and waits for the tees, so the golfer can choose while the holes are still on their way. Only a
 * yes waits for them: `join` combines tee and holes with `teeChoice` and gives the result to
 * `answer`. A ref lets the first answer through and stops those that follow it or come after the
 * unmount.
 */
import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { getApi, jsonHeaders } from '@/api/ApiService';
import { isSuccess } from '@/api/answers';
import { showErrorAlert } from '@/core/ToastMessage';
import { fullName } from '@/core/Utils';
import { type CourseTee, courseTees } from '@/device';
import { translate } from '@/i18n/Localization';
import { type CourseHoles, courseHoles, teeChoice } from '@/social/invitations/teeChoice';
import { selectSessionToken } from '@/store/auth/selectors';
import type { TeeChoice } from '@/store/friends/records';
import { useAppStore } from '@/store/hooks';
import {
  ButtonRow,
  Icons,
  MainButton,
  normalize,
  OtherButton,
  PageText,
  PageTitle,
  PlayersStrip,
  SmallDialog,
  TeeStrip,
} from '@/ui';

type TeeUpInvitationModalProps = {
  /** The group that invites. */
  teeingUpID: string;
  /** A yes brings the tee along from which the golfer plays. */
  callback: (joins: boolean, tee?: TeeChoice) => void;
};

type GroupRound = {
  courseId: string;
  courseName?: string;
  totalHoles?: number;
  /** The place of the group's tee in the course's list. */
  teeBoxOrder?: number;
  members?: { first_name?: string; last_name?: string; profile_image?: string }[];
};

const MOST_PLAYERS = 5;

/** Asks whether to join a group's round, and from which tee. */
export function TeeUpInvitationModal({ teeingUpID, callback }: TeeUpInvitationModalProps) {
  const { round, tees, tee, chooseTee, isLoading, holes } = useGroupRound(teeingUpID);
  const players = (round?.members ?? []).map((member) => ({
    name: fullName(member),
    profile_image: member.profile_image,
  }));

  const [isJoining, setIsJoining] = useState(false);
  const isAnswered = useRef(false);
  // Nothing that still waits may join for the next golfer, nor after another question has taken its place.
  useEffect(() => {
    // Reset here and not just in `useRef`, since React may run the cleanup and then the effect
    // again on the same component; the ref would otherwise stay true and swallow the golfer's
    // answer.
    isAnswered.current = false;
    return () => {
      isAnswered.current = true;
    };
  }, []);

  /** The first answer counts: a yes may still wait for the holes when the golfer thinks better of it. */
  function answer(joins: boolean, choice?: TeeChoice) {
    if (isAnswered.current) return;
    isAnswered.current = true;
    callback(joins, choice);
  }
  async function join() {
    // There is no tee while the list is loading, after loading has failed, or when the group's
    // place isn't in the list and the golfer has tapped none.
    if (!tee) {
      showErrorAlert(translate('Please select Teebox'));
      return;
    }
    setIsJoining(true);
    // `courseHoles` turns a failed request into an empty record, so a yes still goes through then,
    // with distances but without positions or card.
    answer(true, teeChoice(tee, await holes()));
  }

  const holeCount = `${round?.totalHoles ?? 0} Holes`;
  const title = { first: 'you are invited', second: 'to teeing up' };
  return (
    <SmallDialog
      visible
      width={300}
      isClosedByTap={false}
      isClosedByBack={false}
      head={<PageTitle size={24} {...title} />}
      label={`${title.first} ${title.second}`}
    >
      <PlayersStrip players={players} most={MOST_PLAYERS} lines={2} />
      <View style={{ gap: normalize(4) }}>
        <PageText>{round?.courseName || 'No Course Name'}</PageText>
        <PageText>{holeCount}</PageText>
      </View>
      <TeeStrip tees={tees} chosen={tee} onChoose={chooseTee} loading={isLoading} mark={Icons.whitetick} />
      <ButtonRow>
        <OtherButton name="not now" onPress={() => answer(false)} />
        <MainButton name="join" onPress={join} busy={isJoining} />
      </ButtonRow>
    </SmallDialog>
  );
}

const unknownHoles: CourseHoles = { positions: [], men: undefined, women: undefined };

function useGroupRound(team: string) {
  const store = useAppStore();
  const [round, setRound] = useState<GroupRound | null>(null);
  const [tees, setTees] = useState<readonly CourseTee[]>([]);
  const [tee, chooseTee] = useState<CourseTee>();
  const [isLoading, setIsLoading] = useState(true);
  // A ref to the promise and not a state: its arrival changes nothing on the screen, and `join`
  // reads the current one at the moment of the yes.
  const holes = useRef(Promise.resolve(unknownHoles));

  useEffect(() => {
    // Each run of the effect has its own flag, so an answer for an earlier team can't overwrite
    // the round and the tees of the present one.
    let isOpen = true;
    async function load() {
      const headers = jsonHeaders(selectSessionToken(store.getState()));
      // A failed request becomes null and so takes the same way as an answer without success: a
      // toast, and no round.
      const answer = await getApi(`team/basic/details/${encodeURIComponent(team)}`, headers).catch(() => null);
      if (!isOpen) return;
      if (!isSuccess(answer?.data)) {
        showErrorAlert('Failed to load!');
        return;
      }
      const found = answer.data.data as GroupRound;
      setRound(found);
      // Not awaited, so that the holes load beside the tees and don't delay the choice.
      holes.current = courseHoles(found.courseId);
      const course = await courseTees(found.courseId);
      if (!isOpen) return;
      setTees(course?.tees ?? []);
      // A tee that is chosen already stays. Otherwise the group's place serves as an index: 2
      // picks the third tee, while a missing place becomes -1, finds nothing and leaves the choice
      // to the golfer.
      chooseTee((chosen) => chosen ?? course?.tees[found.teeBoxOrder ?? -1]);
    }
    load().finally(() => setIsLoading(false));
    return () => {
      isOpen = false;
    };
  }, [team, store]);

  /** Where its holes begin, once that is here. */
  return { round, tees, tee, chooseTee, isLoading, holes: () => holes.current };
}
