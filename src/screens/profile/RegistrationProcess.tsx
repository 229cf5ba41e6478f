/*
 * Walks the golfer through a fixed list of question components, with one index in state as the
 * record of the place reached. The component at that index is drawn inside a page that stays the
 * same from step to step, while the header and the foot move the index. Steps get no props and
 * hand nothing back, so a question can be added or moved in the list alone.
 */
import { useRef, useState } from 'react';
import { useNavigation } from '@/core/navigation';
import { Pagination } from '@/screens/profile/Pagination';
import { HowOldAreYou } from '@/screens/profile/questions/Age';
import { BrandNames } from '@/screens/profile/questions/ClubBrands';
import { CustomizeSettings } from '@/screens/profile/questions/CustomizeSettings';
import { AboutYourself } from '@/screens/profile/questions/Gender';
import { Handed } from '@/screens/profile/questions/Hand';
import { Handicap } from '@/screens/profile/questions/Handicap';
import { HomeCourse } from '@/screens/profile/questions/HomeCourse';
import { PersonalizeExperience } from '@/screens/profile/questions/PersonalizeExperience';
import { SkillLevel } from '@/screens/profile/questions/SkillLevel';
import { WhatsaboutGoal } from '@/screens/profile/questions/YourGoal';
import { YourGoals } from '@/screens/profile/questions/YourGoals';
import { useIsSaving } from '@/store/pending/saveChoice';
import { Header, Page, type PageHandle } from '@/ui';

/**
 * The order here is the order on screen, and the length feeds the counter in the header: with
 * these 11 entries, index 0 reads 1/11.
 */
const steps = [
  AboutYourself,
  Handed,
  HowOldAreYou,
  WhatsaboutGoal,
  SkillLevel,
  Handicap,
  BrandNames,
  YourGoals,
  HomeCourse,
  PersonalizeExperience,
  CustomizeSettings,
];

/** Asks for the golfer's profile, one question after the other. Each answer is saved at once, and none is due. */
export function RegistrationProcess() {
  const navigation = useNavigation();
  const [index, setIndex] = useState(0);
  const isSaving = useIsSaving();
  // An index outside the list would give undefined, which React can't render.
  const Step = steps[index] ?? AboutYourself;
  const page = useRef<PageHandle>(null);

  function show(step: number) {
    setIndex(step);
    page.current?.scrollTo(null);
  }

  // Next and skip share this, as there is no answer to submit or drop here.
  const goOn = () => show(index + 1);
  return (
    <Page
      ref={page}
      isDark
      // The others show by themselves what was chosen.
      busy={isSaving && Step === HowOldAreYou}
      header={
        <Header
          onPress={() => (index > 0 ? show(index - 1) : navigation.goBack())}
          rightPart={`${index + 1}/${steps.length}`}
        />
      }
      foot={<Pagination buttonVisible={index < steps.length - 1} onNext={goOn} onSkip={goOn} />}
    >
      <Step />
    </Page>
  );
}
