import { useState } from 'react';
import { useNavigation } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { ConfirmBox, Icons, PanelFoot, TextLink } from '@/ui';

/** How long the dialog takes to go away, in milliseconds. */
const DIALOG_GONE = 800;

type PaginationProps = {
  /** Whether a step follows. */
  buttonVisible: boolean;
  onNext: () => void;
  onSkip: () => void;
};

/** The ways on from a step: to the next one, and home for now. */
export function Pagination({ buttonVisible, onNext, onSkip }: PaginationProps) {
  return (
    <>
      {buttonVisible && <PanelFoot onNext={onNext} onSkip={onSkip} />}
      <SetUpLater />
    </>
  );
}

/** Leads home from the set-up of the profile, once the golfer has confirmed it. */
export function SetUpLater() {
  const navigation = useNavigation();
  const translate = useTranslate();
  const [isAsking, setIsAsking] = useState(false);

  function goHome() {
    setIsAsking(false);
    setTimeout(() => navigation.popTo('Summary'), DIALOG_GONE);
  }

  return (
    <>
      <TextLink name={translate('set up profile later')} picture={Icons.next} onPress={() => setIsAsking(true)} />
      <ConfirmBox
        visible={isAsking}
        title={translate('are you sure')}
        description={`${translate('you want to exit')}?\n\n${translate('exiting out of the profile')}`}
        needsAnswer
        onNoPress={() => setIsAsking(false)}
        onYesPress={goHome}
      />
    </>
  );
}
