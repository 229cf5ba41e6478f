import { type Ref, useState } from 'react';
import { View } from 'react-native';
import { whenConnected } from '@/core/connectionrequest';
import { USGAConnect } from '@/screens/handicap/USGAConnect';
import { useAppSelector } from '@/store/hooks';
import type { GolfRound } from '@/store/master/records';
import { isOn } from '@/store/master/roundFacts';
import { useRequest } from '@/store/requestHooks';
import { usgaActions } from '@/store/usga/slice';
import { Card, Fonts, MainButton, normalize, PageText } from '@/ui';

type HandicapPostingProps = {
  /** The golfer's own. */
  round: GolfRound;
  /** The service has taken the round, or refused it. */
  onPosted: () => void;
  ref?: Ref<View>;
};

/** The service's words on a round. */
const verdicts: ReadonlyMap<string, string> = new Map([
  ['Validated', 'SCORE POSTED TO USGA®'],
  ['UnderReview', 'USGA is reviewing your round data'],
  ['Deleted', 'USGA has rejected this round'],
  ['Posting', 'uploading round data'],
]);

const DELETION_NOTE =
  'Deleting a round from the app will not remove it from your USGA scoring record. To delete it from your index, please contact your club administrator or log in to your USGA account.';

/** How a round stands with the handicap service, and the way to post it. */
export function HandicapPosting({ round, onPosted, ref }: HandicapPostingProps) {
  const isLinked = useAppSelector(
    (state) => state.ProfileReducer.profileDetails?.data?.usga_details?.is_connected === true,
  );
  const [isLinking, setIsLinking] = useState(false);
  const posting = useRequest(usgaActions, 'syncRound', { success: onPosted, failure: onPosted, whileFocused: true });
  const { usga_sync, hdcp_error } = round;
  const verdict = verdicts.get(usga_sync?.status ?? '');
  const waits = waitsForPosting(round);
  if (!hdcp_error && !waits && !usga_sync?.status) return null;
  return (
    <View ref={ref} style={{ width: '100%' }}>
      <Card>
        {verdict !== undefined && <PageText style={bold}>{verdict.toUpperCase()}</PageText>}
        {Boolean(hdcp_error) && <PageText>{hdcp_error?.toUpperCase()}</PageText>}
        {waits &&
          (isLinked ? (
            <MainButton
              name="Post Score to USGA®"
              busy={posting.busy}
              onPress={() => whenConnected(() => posting.send(round._id))}
            />
          ) : (
            <MainButton name="CONNECT WITH USGA®" onPress={() => setIsLinking(true)} />
          ))}
        {Boolean(usga_sync?.status) && (
          <PageText style={{ fontSize: normalize(10), lineHeight: normalize(14) }}>{DELETION_NOTE}</PageText>
        )}
      </Card>
      <USGAConnect visible={isLinking} onBackPress={() => setIsLinking(false)} />
    </View>
  );
}

const bold = { fontFamily: Fonts.RobotoBold };

/** Whether a round is to go to the handicap service and hasn't yet. */
export const waitsForPosting = ({ hdcp_required, hdcp_sync }: Partial<GolfRound>) =>
  isOn(hdcp_required) && !isOn(hdcp_sync);
