/*
 * Draws samples of list rows: plain and ticked rows, rows that swipe open, and rows for people
 * with buttons. Ticks, the opened row and the invitation live in the state of their own sample and
 * flow down as props, while the callbacks of the rows write them back. Other presses go through
 * the shared helper say.
 */
import { useState } from 'react';
import { Card, Icons, ListRow, PersonRow, SmallButton, SwipeRow } from '@/ui';
import { type Samples, say } from '@/ui/gallery/common';

function Rows() {
  const [clubs, setClubs] = useState<readonly string[]>(['Driver']);
  // Builds a new array instead of changing the old one, because React skips the render when state
  // keeps the same reference. From ['Driver'], ticking '7 Iron' gives both clubs, and ticking
  // 'Driver' after that leaves ['7 Iron'].
  const tick = (club: string) =>
    setClubs(clubs.includes(club) ? clubs.filter((other) => other !== club) : [...clubs, club]);
  return (
    <Card>
      <ListRow title="Account" icon={Icons.homeiconman} isCapital onPress={say('Account')} />
      <ListRow title="Heron Bend Golf Links" note="Springfield, United States" hasLine onPress={say('Heron Bend')} />
      <ListRow
        title="How do I connect my speaker with a phone that has never seen it before?"
        arrow={Icons.next}
        hasLine
        onPress={say('Questions')}
      />
      <ListRow title="Last round" note="Alder Hollow" end="82" hasLine />
      {['Driver', '7 Iron'].map((club) => (
        <ListRow key={club} title={club} isChecked={clubs.includes(club)} onPress={() => tick(club)} />
      ))}
    </Card>
  );
}

function SwipeRows() {
  // One title or null, so two rows can't be open at once: storing the second title makes isOpen
  // false for the first. The first row starts open.
  const [opened, setOpened] = useState<string | null>('Tee time on Saturday');
  return (
    <Card>
      {['Tee time on Saturday', 'Ada has joined'].map((title) => (
        <SwipeRow
          key={title}
          name={`Delete, ${title}`}
          picture={Icons.deleteRound}
          onPress={say(title)}
          isOpen={opened === title}
          onMove={(opens) => setOpened(opens ? title : null)}
        >
          <ListRow title={title} />
        </SwipeRow>
      ))}
    </Card>
  );
}

function People() {
  // One flag drives both the text and the look of the button, so they can't disagree; a second
  // press takes the invitation back.
  const [invited, setInvited] = useState(false);
  return (
    <Card>
      <PersonRow name="Ines Albrecht" note="(217) 555-0102" picture="welcome-1.jpg" isOnline />
      <PersonRow
        name="Maximiliane von Hohenzollern-Sigmaringen"
        hasLine
        onPress={say('Her profile')}
        action={
          <SmallButton
            name={invited ? '✓  Invited' : 'Invite'}
            look={invited ? 'grey' : 'blue'}
            onPress={() => setInvited(!invited)}
          />
        }
      />
      <PersonRow
        name="Ada Lindqvist"
        hasLine
        action={
          <>
            <SmallButton name="Decline" look="framed" />
            <SmallButton name="Accept" />
          </>
        }
      />
      <PersonRow name="Theo Marsh" note="See you on the tee" isOnline={false} isFaint hasLine end="09:40" />
    </Card>
  );
}

export const lists: Samples = {
  ListRow: Rows,
  SwipeRow: SwipeRows,
  'PersonRow and SmallButton': People,
};
