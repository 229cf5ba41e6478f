import { useState } from 'react';
import { useTranslate } from '@/i18n/Localization';
import { clubName, matchingClubs } from '@/screens/settings/clubs/bag';
import { ClubPicture } from '@/screens/settings/clubs/ClubPicture';
import { useAppSelector } from '@/store/hooks';
import type { Club } from '@/store/master/records';
import { List, ListRow, MainButton, SearchField, Sheet } from '@/ui';

type ClubChoiceProps = {
  clubs: readonly Club[];
  /** What is in the bag so far. */
  bag: readonly Club[];
  busy: boolean;
  /** Given the ids of the clubs that the bag is to hold. */
  onSave: (chosen: ReadonlySet<string>) => unknown;
};

/** Where clubs are put into the bag and taken out of it. */
export function BagSheet({ visible, onClose, ...choice }: ClubChoiceProps & { visible: boolean; onClose: () => void }) {
  const translate = useTranslate();
  return (
    <Sheet visible={visible} onClose={onClose} label={translate('your clubs')} height="80%">
      <ClubChoice {...choice} />
    </Sheet>
  );
}

/** Each opening of the sheet begins with what is in the bag. */
function ClubChoice({ clubs, bag, busy, onSave }: ClubChoiceProps) {
  const translate = useTranslate();
  const profileState = useAppSelector((state) => state.ProfileReducer);
  const [query, setQuery] = useState('');
  const [chosen, setChosen] = useState<ReadonlySet<string>>(() => new Set(bag.map(({ _id }) => _id)));

  function turn(id: string) {
    const next = new Set(chosen);
    if (!next.delete(id)) next.add(id);
    setChosen(next);
  }

  return (
    <>
      <SearchField value={query} onChangeText={setQuery} placeholder={translate('search club')} />
      <List
        rows={matchingClubs(clubs, query, profileState)}
        keyOf={({ _id }) => _id}
        renderRow={(club, index) => {
          const { _id, title, short_title } = club;
          const isChecked = chosen.has(_id);
          // A bag keeps its driver.
          const stays = isChecked && short_title.toUpperCase() === 'D';
          return (
            <ListRow
              title={clubName(title, profileState)}
              start={<ClubPicture club={club} />}
              hasLine={index > 0}
              isChecked={isChecked}
              onPress={stays ? undefined : () => turn(_id)}
            />
          );
        }}
        empty={translate('no record found')}
      />
      <MainButton name={translate('save')} busy={busy} onPress={() => onSave(chosen)} />
    </>
  );
}
