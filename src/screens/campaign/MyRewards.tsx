/*
 * Shows a card for each milestone and lets golfers redeem the ones they have reached. Progress is
 * computed from the details in the store, while the redeemed marks live in local state, because
 * two different answers can renew them: fresh details and a redemption. A successful redemption
 * also records the milestone's place, which opens a dialog of congratulations. A separate question
 * about e-mail lies over the page.
 */
import { useEffect, useState } from 'react';
import { whenConnected } from '@/core/connectionrequest';
import { useTranslate } from '@/i18n/Localization';
import { campaignProgress, milestones } from '@/screens/campaign/milestones';
import { RewardCard } from '@/screens/campaign/RewardCard';
import { useReconnection } from '@/social/realtime';
import { useAppSelector } from '@/store/hooks';
import { profileActions } from '@/store/profile/slice';
import type { RedeemedMilestones } from '@/store/promo/records';
import { promoActions } from '@/store/promo/slice';
import { useRequest, useStatus } from '@/store/requestHooks';
import { Card, Header, Icons, MainButton, Page, SmallDialog, TextLink } from '@/ui';

/** The rewards of the campaign, which golfers redeem here once they have earned them. */
export function MyRewards() {
  const translate = useTranslate();
  const details = useAppSelector((state) => state.PromoReducer.campaignDetailsRes);
  // Starts from stored details, if there are any, so that earlier redemptions show before the new
  // answer comes.
  const [redeemed, setRedeemed] = useState<Partial<RedeemedMilestones> | null>(details);
  /** The place of the reward that has just been redeemed. */
  const [claimed, setClaimed] = useState<number | null>(null);

  const { busy: isLoading, send: loadDetails } = useRequest(promoActions, 'getCampaignDetails');
  // The handler's second argument is the request that was sent; its key is turned back into a
  // position in milestones.
  const redemption = useRequest(promoActions, 'redeemCampaignRewards', {
    success: (_, { milestone }) => setClaimed(milestones.findIndex(({ key }) => key === milestone)),
  });
  // The first milestone is redeemed by the page of invitations, and its answer may come while this one shows.
  useStatus('MyRewards', 'PromoReducer', (status, { campaignDetailsRes, redeemRes }) => {
    if (status === 'Promo/getCampaignDetailsSuccess') setRedeemed(campaignDetailsRes);
    // A redemption's answer carries the marks itself, so the card changes without loading the
    // details again.
    if (status === 'Promo/redeemCampaignRewardsSuccess') setRedeemed(redeemRes);
  });

  useEffect(() => {
    whenConnected(() => loadDetails());
  }, [loadDetails]);
  useReconnection(loadDetails, { unless: isLoading || details !== null });

  // Compare with null, not for truth: place 0 is a valid milestone.
  const claim = claimed === null ? undefined : milestones[claimed]?.claim;
  // Every card gets a redeem handler, but RewardCard draws no button at place 0, so that one is
  // never called from here.
  return (
    <>
      <Page header={<Header />} margin="cards" busy={isLoading || redemption.busy}>
        <Card isMain title={translate('my rewards')} picture={Icons.reward_logo}>
          {milestones.map(({ key }, place) => (
            <RewardCard
              key={key}
              place={place}
              progress={campaignProgress(details)}
              redeemed={redeemed}
              onRedeem={() => whenConnected(() => redemption.send({ milestone: key }))}
            />
          ))}
        </Card>
      </Page>
      <SmallDialog
        visible={claimed !== null}
        onClose={() => setClaimed(null)}
        title={translate('congratulations!').toUpperCase()}
        text={claim && translate(claim)}
      />
      <EmailQuestion />
    </>
  );
}

/** Rewards come by e-mail: asks at each visit until the golfer wants to get any. */
function EmailQuestion() {
  const translate = useTranslate();
  // A profile that isn't loaded or has no such setting counts as a no, so the question is asked.
  const wantsNews = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?.want_newsletter === true);
  // Only the first render's value counts. Later changes in the store don't move the dialog; its
  // buttons and the update's answer do.
  const [isAsking, setIsAsking] = useState(!wantsNews);
  const update = useRequest(profileActions, 'updateProfile', {
    success({ profileDetails }) {
      // The dialog closes only if the answer reports promo_notification as true; when the setting
      // is absent it stays open.
      const settings = profileDetails?.data?.customize_settings as { promo_notification?: boolean } | undefined;
      setIsAsking(settings?.promo_notification !== true);
    },
  });

  // The flag is text because form data carries strings. The dialog isn't closed here but on the
  // answer, so a failed update leaves it open for another try.
  function agree() {
    const datas = new FormData();
    datas.append('want_newsletter', 'true');
    return whenConnected(() => update.send({ datas }));
  }

  return (
    <SmallDialog
      visible={isAsking}
      onClose={() => setIsAsking(false)}
      busy={update.busy}
      title={translate('receive rewards').toUpperCase()}
      text={translate('To receive rewards from Corvane Golf, then turn receiving promotions from Corvane Golf.')}
    >
      <MainButton name={translate('yes')} onPress={agree} />
      <TextLink name={translate('No, I will not receive my rewards emails.')} onPress={() => setIsAsking(false)} />
    </SmallDialog>
  );
}
