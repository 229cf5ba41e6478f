/*
 * Draws samples of rows, avatars, segments, options, switches and search fields, importing each
 * part from its own module. Parts are controlled: a sample holds the value in state, hands it down
 * and stores what the callback brings back. Several samples feed one state to more than one part,
 * so a press in one place shows in the others. Where the choice is fixed, a press only shows a
 * toast. The lists of options stand at module level and are read at render, so some may follow the
 * component that uses them.
 */
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { showErrorAlert as showToast } from '@/core/ToastMessage';
import { Avatar, AvatarRow, Badge, NamedAvatar, OtherPeople, type Person } from '@/ui/Avatar';
import { Card } from '@/ui/Card';
import { CheckBox } from '@/ui/CheckBox';
import { Icons } from '@/ui/Icons';
import { normalize } from '@/ui/normalize';
import { OptionButtons } from '@/ui/Options';
import { PageText } from '@/ui/PageParts';
import { PhotoChoice } from '@/ui/PhotoChoice';
import { PictureOptions, PictureTiles } from '@/ui/PictureOptions';
import { RadioRows } from '@/ui/RadioRow';
import { ListRow, PersonRow } from '@/ui/Row';
import { SearchField } from '@/ui/SearchField';
import { Chips, Segments } from '@/ui/Segments';
import { SmallButton } from '@/ui/SmallButton';
import { SwipeRow } from '@/ui/SwipeRow';
import { SwitchRow } from '@/ui/SwitchRow';
import { Ground, useTheme } from '@/ui/theme';
import { useServerSearch } from '@/ui/useServerSearch';

/**
 * Returns a handler instead of showing the toast at once; a direct call in JSX would fire during
 * render. The handler ignores its arguments, so it also fits onChoose, which passes a value.
 */
const say = (text: string) => () => showToast(text);

/**
 * Goes from a person with picture and name down to an empty object, so the row has to draw people
 * it knows nothing about.
 */
const people: readonly Person[] = [
  { picture: 'welcome-1.jpg', name: 'Ines Albrecht' },
  { name: 'Ada Lindqvist' },
  { picture: 'missing.jpg', name: 'Theo Marsh' },
  {},
  { name: 'Jonas Berg' },
  { name: 'Mia Falk' },
  { name: 'Leo Roth' },
];

function Rows() {
  const [clubs, setClubs] = useState<readonly string[]>(['Driver']);
  // Adds or removes one club in a fresh array, since a change in place would keep the reference
  // and React would not render again. Newly ticked clubs go to the end.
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
  // Keeps the title of the open row instead of a flag per row. Opening another title closes this
  // one, and null means that all are closed. The titles double as keys, so they must differ.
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
  // Switches the button between a blue 'Invite' and a grey 'Invited'; nothing outside this sample
  // learns of it.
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

/**
 * Shows avatars alone, in a row and with names below. The sizes differ on purpose, and the badge
 * is sized apart from its avatar: 26 on an avatar of 80.
 */
function Avatars() {
  return (
    <Card>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: normalize(12) }}>
        <Avatar name="Ada" />
        <Avatar picture="welcome-1.jpg" size={45} isOnline />
        <Avatar size={55} isOnline={false} />
        <Avatar size={80} badge={<Badge picture={Icons.camera} size={26} />} />
      </View>
      <AvatarRow people={people} label="Players" onPress={say('The players')} />
      <View style={{ flexDirection: 'row', gap: normalize(8) }}>
        <NamedAvatar name="Ines Albrecht" picture="welcome-1.jpg" lines={2} width={60} onPress={say('Ines')} />
        <NamedAvatar name="Maximiliane" note="Heron Bend" lines={2} width={60} />
        <OtherPeople count={12} size={45} />
      </View>
    </Card>
  );
}

/**
 * The label is also the value, so the starting tab in SegmentSamples must be spelled exactly like
 * one of these.
 */
const tabs = ['Contacts', 'Invite Friends', 'My Friends', 'Friend Requests'].map((label) => ({ value: label, label }));

function SegmentSamples() {
  const [tab, setTab] = useState('Contacts');
  // One state drives all four strips. A press on 'Friend Requests' in the scrolling strip leaves
  // the strips of two, three and one segments with a shown value they don't contain, so this case
  // can be seen too.
  const segments = { label: 'Friends', shown: tab, onShow: setTab };
  return (
    <>
      <Segments {...segments} segments={tabs.slice(0, 2)} isBlue />
      <Segments {...segments} segments={tabs} scrolling />
      <Card>
        <Segments {...segments} segments={tabs.slice(0, 3)} />
        <Segments {...segments} segments={tabs.slice(0, 1)} scrolling="centred" disabled />
        <Chips labels={['3 Rounds', 'Gross', 'Net', 'Mod. Stableford Net', '12 Players']} />
      </Card>
    </>
  );
}

/**
 * The last option has no picture and asks for the wide form, so it mixes both kinds in one
 * question.
 */
const genders = [
  { value: 'male', label: 'Male', picture: Icons.genMale },
  { value: 'female', label: 'Female', picture: Icons.genFemale },
  { value: 'N/A', label: 'Rather not say', isWide: true },
];

/**
 * The first option can be chosen, while the other two are disabled and drawn at half opacity. The
 * opacity is set apart from disabled, so the two must be kept in step by hand.
 */
const holes = [
  { value: 'FRONT 9', label: 'Front 9' },
  { value: 'BACK 9', label: 'Back 9', disabled: true, opacity: 0.5 },
  { value: '', label: '18 holes', disabled: true, opacity: 0.5 },
];

const formats = ['Gross', 'Net', 'Stableford Net', 'Stableford Gross', 'Mod. Stableford Net'].map((label) => ({
  value: label,
  label,
}));

/**
 * Has to be a component of its own: the hook then runs below Ground and sees the ground set there.
 * Called in Options, which renders Ground, it would read the theme from outside.
 */
function Step({ children }: { children: ReactNode }) {
  const { ground: backgroundColor } = useTheme();
  return <View style={{ backgroundColor, padding: normalize(12) }}>{children}</View>;
}

function Options() {
  const [gender, setGender] = useState('male');
  // Several formats may be chosen, so this is a list, while the gender is a single value.
  // OptionButtons takes either as chosen.
  const [chosen, setChosen] = useState<readonly string[]>(['Gross', 'Net']);
  // From ['Gross', 'Net'], a press on 'Net' leaves ['Gross'], and a second press puts 'Net' back
  // at the end. The order is that of the presses, not that of formats.
  const toggle = (format: string) =>
    setChosen(chosen.includes(format) ? chosen.filter((other) => other !== format) : [...chosen, format]);
  // Spread into the dark step and into the card, so an answer given in one look moves in the other
  // as well.
  const question = { label: 'Gender', options: genders, chosen: gender, onChoose: setGender };
  return (
    <>
      <Ground name="darkPage">
        <Step>
          <OptionButtons {...question} look="step" />
        </Step>
      </Ground>
      <Card title="Tell us about yourself">
        <OptionButtons {...question} columns={2} />
      </Card>
      <Card title="Select holes">
        <OptionButtons label="Holes" options={holes} chosen="FRONT 9" onChoose={say('Nine holes')} />
        <OptionButtons label="Formats" options={formats} chosen={chosen} onChoose={toggle} columns="scrolling" />
        <OptionButtons look="tile" label="Theme" options={themes} chosen="dark" onChoose={say('A theme')} />
      </Card>
    </>
  );
}

const themes = [
  { value: 'dark', label: 'Dark mode', picture: Icons.dark },
  { value: 'light', label: 'Light mode', picture: Icons.light },
];

/**
 * The values are numbers here, where themes has strings. Light mode is 0, which is falsy, so a
 * chosen value must be compared and not merely tested for truth.
 */
const devices = [
  { value: 1, label: 'Dark mode', picture: Icons.darkmode },
  { value: 0, label: 'Light mode', picture: Icons.lightmode },
];

/**
 * Values count from 0 and labels from 1. The starting choice of 2 in Pictures is therefore the
 * third picture, labelled 'Face 3'.
 */
const faces = [Icons.watch_face_1, Icons.watch_face_2, Icons.watch_face_3, Icons.watch_face_4, Icons.watch_face_5].map(
  (picture, value) => ({ value, label: `Face ${value + 1}`, picture }),
);

/**
 * Numbered like the faces. The fixed choice [0, 3] in Pictures marks 'Drawing 1' and 'Drawing 4'.
 */
const drawings = [Icons.golf, Icons.hazards, Icons.weather, Icons.activity, Icons.summary].map((picture, value) => ({
  value,
  label: `Drawing ${value + 1}`,
  picture,
}));

/**
 * Each group has its own state, so the look, the colour theme and the face don't affect one
 * another. The drawings take a fixed list as their choice, and a press on them leaves it
 * unchanged.
 */
function Pictures() {
  const [mode, setMode] = useState('dark');
  const [device, setDevice] = useState(1);
  const [face, setFace] = useState(2);
  return (
    <>
      <PictureOptions isStacked label="Look" options={themes} chosen={mode} onChoose={setMode} />
      <Card title="Choose colour theme">
        <PictureOptions label="Colour theme" options={devices} chosen={device} onChoose={setDevice} />
        <PictureTiles
          isScrolling
          width={60}
          height={80}
          label="Face"
          options={faces}
          chosen={face}
          onChoose={setFace}
        />
        <PictureTiles isTinted label="Drawings" options={drawings} chosen={[0, 3]} onChoose={say('A drawing')} />
      </Card>
    </>
  );
}

const answers = ['Breaking 100', 'Breaking 90', 'Breaking 80'].map((label) => ({ value: label, label }));

/**
 * The box, the goal and the two switches are independent. Each setter goes in directly as the
 * callback, so the part must pass the new value and not an event. One switch starts on and the
 * other off.
 */
function Settings() {
  const [answer, setAnswer] = useState('Breaking 90');
  const [news, setNews] = useState(true);
  const [push, setPush] = useState(true);
  const [email, setEmail] = useState(false);
  return (
    <>
      <CheckBox checked={news} onChange={setNews} label="I want the latest news and offers that only members get." />
      <Card title="Your goal">
        <RadioRows label="Goal" options={answers} chosen={answer} onChoose={setAnswer} />
      </Card>
      <Card title="Notifications">
        <SwitchRow label="Push notification" isOn={push} onChange={setPush} />
        <SwitchRow
          label="Club suggestion"
          note="Show club recommendations for each distance."
          isOn={email}
          onChange={setEmail}
        />
      </Card>
    </>
  );
}

function Searches() {
  const [text, setText] = useState('heron');
  // The hook owns the text of the second field and hands over its props as field, unlike the first
  // field, whose text is held here. The least length of 4 is written again in the hint below, so
  // the two have to change together.
  const { field, isWaiting } = useServerSearch({ leastLength: 4, ask: (course) => showToast(`Asked for ${course}`) });
  return (
    <>
      <SearchField value={text} onChangeText={setText} placeholder="Search name here" />
      <SearchField {...field} placeholder="Search by course name" />
      <PageText>{isWaiting ? 'Searching...' : 'Search at least 4 characters'}</PageText>
    </>
  );
}

function Photos() {
  // The toast shows the uri of the photo that was picked, and the picture in the avatar stays as
  // it is.
  return (
    <PhotoChoice name="Add profile picture" onPhoto={({ uri }) => showToast(uri)}>
      <Avatar size={80} badge={<Badge picture={Icons.camera} size={26} />} />
    </PhotoChoice>
  );
}

/**
 * Maps a heading to a component that takes no props; a sample that requires the theme would not
 * fit this type. The values are the components themselves, not calls to them, so their hooks run
 * when they are rendered.
 */
export const rows: Record<string, () => ReactNode> = {
  'Row: ListRow': Rows,
  SwipeRow: SwipeRows,
  'Row: PersonRow and SmallButton': People,
  Avatar: Avatars,
  'Segments and Chips': SegmentSamples,
  Options,
  PictureOptions: Pictures,
  'CheckBox, RadioRow and SwitchRow': Settings,
  'SearchField and useServerSearch': Searches,
  PhotoChoice: Photos,
};
