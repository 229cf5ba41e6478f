/*
 * Draws the two layers over the friends page: the menu of one friend, and the question that comes
 * before something is undone or blocked. A nullable prop controls each of them: a value shows the
 * layer and null lets it leave. Neither carries anything out: the menu hands a question to onAsk,
 * and a yes hands it on to onConfirm.
 */
import { useState } from 'react';
import { translate as translateNow, useTranslate } from '@/i18n/Localization';
import type { Person } from '@/social/friends/listedPeople';
import type { Question } from '@/social/friends/useFriendActions';
import { ConfirmBox, Icons, ListRow, Sheet } from '@/ui';

type FriendQuestionProps = {
  question: Question | null;
  onClose: () => void;
  onConfirm: (question: Question) => void;
};

/** Asks whether the golfer means it; only its two buttons close it. */
export function FriendQuestion({ question, onClose, onConfirm }: FriendQuestionProps) {
  // Its words stay while it leaves.
  const shown = useLast(question);
  if (!shown) return null;

  function confirm(asked: Question) {
    // Closing clears the question in the parent, but the one to confirm is held in asked, so it
    // survives for the next call.
    onClose();
    onConfirm(asked);
  }
  return (
    <ConfirmBox
      visible={question !== null}
      {...wordsOf(shown)}
      needsAnswer
      onNoPress={onClose}
      onYesPress={() => confirm(shown)}
    />
  );
}

function wordsOf({ about, person }: Question) {
  if (about === 'decline') {
    return { title: 'Are you sure you want to delete request?', description: 'You cannot undo this action.' };
  }
  // With "block" and Ada Lindqvist the English title reads "Are you sure you want to block Ada
  // Lindqvist?".
  const question = about === 'block' ? 'Are you sure you want to block' : 'Are you sure you want to unfriend';
  return {
    title: `${translateNow(question)} ${person.name}?`,
    description: translateNow('Your friend will not be notified'),
  };
}

type FriendMenuProps = {
  person: Person | null;
  onClose: () => void;
  onWrite: (person: Person) => void;
  onAsk: (question: Question) => void;
};

/** What can be done with a friend. */
export function FriendMenu({ person, onClose, onWrite, onAsk }: FriendMenuProps) {
  const translate = useTranslate();
  const shown = useLast(person);
  if (!shown) return null;

  const ways = [
    { name: translate('message'), picture: Icons.message_three, go: () => onWrite(shown) },
    {
      name: translate('unfriend'),
      picture: Icons.unfriend_icon,
      go: () => onAsk({ about: 'unfriend', person: shown }),
    },
    { name: translate('block'), picture: Icons.block_icon, go: () => onAsk({ about: 'block', person: shown }) },
  ];
  return (
    <Sheet visible={person !== null} title={shown.name} onClose={onClose}>
      {ways.map(({ name, picture, go }, index) => (
        <ListRow
          key={name}
          title={name}
          icon={picture}
          hasLine={index > 0}
          end={null}
          onPress={() => {
            // Closes before it acts, so the menu is already on its way out when unfriend or block
            // brings up the question.
            onClose();
            go();
          }}
        />
      ))}
    </Sheet>
  );
}

/** What was there last, for a layer that still moves out. */
function useLast<Value>(value: Value | null): Value | null {
  const [last, setLast] = useState(value);
  // Setting state while rendering makes React render again at once; the comparison keeps that from
  // looping. A null is not stored, so the value before it stays available.
  if (value !== null && value !== last) setLast(value);
  return value ?? last;
}
