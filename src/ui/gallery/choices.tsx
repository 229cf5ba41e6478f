/*
 * Shows the controls that pick one or more values from a list. Most samples keep the choice in
 * their own state: the control gets the current value and a setter, a press goes up through the
 * setter, and the next render hands the new value back down. Samples with a fixed choice answer a
 * press with a toast instead, so their marked option never moves. The option lists live outside
 * the components and are built once.
 */
import { type ReactNode, useState } from 'react';
import { Pressable, View } from 'react-native';
import {
  Card,
  CheckBox,
  Chips,
  Colors,
  Ground,
  getClassicColor,
  Icons,
  normalize,
  OptionButtons,
  PictureOptions,
  PictureTiles,
  RadioRows,
  Segments,
  SelectField,
  SwitchRow,
  Text,
  useTheme,
} from '@/ui';
import { Picker } from '@/ui/choices/Picker';
import { Selector } from '@/ui/choices/Selector';
import { actions, looks, type SampleProps, type Samples, say } from '@/ui/gallery/common';

const scorings = ['Stroke play', 'Match play', 'Stableford', 'Scramble', 'Best ball', 'Skins'];

function Scorings({ theme }: SampleProps) {
  // The same colour feeds the row's text and the arrow's tint, so the two change together with the
  // theme.
  const { field, color, text } = looks(theme);
  const [open, setOpen] = useState(false);
  const [scoring, setScoring] = useState('');
  // Stores the name and closes the picker in one press, which React renders as one update. A press
  // on the backdrop only closes, so the earlier scoring stays in place.
  const choose = (name: string) => {
    setScoring(name);
    setOpen(false);
  };
  return (
    <View>
      <Selector
        {...field}
        value={scoring}
        placeholder="Score Type"
        rightimage={Icons.downarrow}
        tintColor={color}
        onPress={() => setOpen(true)}
      />
      <Picker
        dataList={scorings}
        modalVisible={open}
        onBackdropPress={() => setOpen(false)}
        backgroundColor={getClassicColor(theme, Colors.dark9_light, 'W')}
        paddingLeft={0}
        renderData={({ item }) => (
          <Pressable role="button" onPress={() => choose(item)} style={{ padding: normalize(16) }}>
            <Text style={text}>{item}</Text>
          </Pressable>
        )}
      />
    </View>
  );
}

/**
 * Value and label are the same string, so the tab held in state is also the text on the segment.
 */
const tabs = ['Contacts', 'Invite Friends', 'My Friends', 'Friend Requests'].map((label) => ({ value: label, label }));

function SegmentSamples() {
  const [tab, setTab] = useState('Contacts');
  // All four rows share this state, so a press in one moves the others too. They show slices of
  // different length: after a press on "Friend Requests" only the full row has a segment for the
  // chosen value, while the rows of one, two and three segments have none that matches.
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

const genders = [
  { value: 'male', label: 'Male', picture: Icons.genMale },
  { value: 'female', label: 'Female', picture: Icons.genFemale },
  { value: 'N/A', label: 'Rather not say', isWide: true },
];

/**
 * Two of the three options are disabled and dimmed, and the choice passed with them is fixed to
 * the first.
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
 * A component of its own because of where its hook runs: here useTheme is called below Ground in
 * the tree, while a call in Options would run above it.
 */
function Step({ children }: { children: ReactNode }) {
  const { ground: backgroundColor } = useTheme();
  return <View style={{ backgroundColor, padding: normalize(12) }}>{children}</View>;
}

function Options() {
  const [gender, setGender] = useState('male');
  const [chosen, setChosen] = useState<readonly string[]>(['Gross', 'Net']);
  // Builds a new array each time, because React skips the render when it is handed the same one.
  // From Gross and Net, a press on Net leaves Gross, and a second press adds Net at the end again.
  // The order is therefore that of the presses, not that of the options, and the list may become
  // empty.
  const toggle = (format: string) =>
    setChosen(chosen.includes(format) ? chosen.filter((other) => other !== format) : [...chosen, format]);
  // One question drawn in two looks. Both read and set the same gender, so a choice in either one
  // shows in the other.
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

/**
 * Options above uses this list although it is declared later. That works because the component
 * reads it only when it renders, after the whole module has run; a read at module level above this
 * line would throw.
 */
const themes = [
  { value: 'dark', label: 'Dark mode', picture: Icons.dark },
  { value: 'light', label: 'Light mode', picture: Icons.light },
];

/**
 * These values are numbers while those of the themes are strings, so the choice is held in a state
 * of its own. The starting value 1 marks the first entry, not the second, because the match is on
 * the value and not on the position.
 */
const devices = [
  { value: 1, label: 'Dark mode', picture: Icons.darkmode },
  { value: 0, label: 'Light mode', picture: Icons.lightmode },
];

/**
 * The value counts from zero and the label from one, so the starting choice 2 is "Face 3".
 */
const faces = [Icons.watch_face_1, Icons.watch_face_2, Icons.watch_face_3, Icons.watch_face_4, Icons.watch_face_5].map(
  (picture, value) => ({ value, label: `Face ${value + 1}`, picture }),
);

/**
 * Numbered like the faces. The fixed choice of 0 and 3 marks "Drawing 1" and "Drawing 4", which
 * shows several tiles chosen at once.
 */
const drawings = [Icons.golf, Icons.hazards, Icons.weather, Icons.activity, Icons.summary].map((picture, value) => ({
  value,
  label: `Drawing ${value + 1}`,
  picture,
}));

function Pictures() {
  // Three separate states, so choosing dark in the stacked pictures leaves the colour theme in the
  // card as it was.
  const [mode, setMode] = useState('dark');
  const [device, setDevice] = useState(1);
  const [face, setFace] = useState(2);
  return (
    <>
      <PictureOptions isStacked label="Look" options={themes} chosen={mode} onChoose={setMode} />
      <Card title="Choose colour theme">
        <PictureOptions label="Colour theme" options={devices} chosen={device} onChoose={setDevice} />
        <PictureTiles isScrolling width={60} label="Face" options={faces} chosen={face} onChoose={setFace} />
        <PictureTiles isTinted label="Drawings" options={drawings} chosen={[0, 3]} onChoose={say('A drawing')} />
      </Card>
    </>
  );
}

const answers = ['Breaking 100', 'Breaking 90', 'Breaking 80'].map((label) => ({ value: label, label }));

function Settings() {
  // Has to equal one of the values in answers for a row to start out chosen.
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

function Choices() {
  // Null stands for no choice yet, because 0 is a real value here: it belongs to "Menu". A test
  // for a falsy value would mistake that action for an empty field.
  const [action, setAction] = useState<number | null>(null);
  const [place, setPlace] = useState('');
  return (
    <Card title="Choose action button">
      <SelectField label="Action button" choices={actions} chosen={action} onChoose={setAction} />
      <SelectField label="Place of purchase" choices={[]} chosen={place} onChoose={setPlace} />
    </Card>
  );
}

export const choices: Samples = {
  'Selector and Picker': Scorings,
  'Segments and Chips': SegmentSamples,
  OptionButtons: Options,
  PictureOptions: Pictures,
  'CheckBox, RadioRow and SwitchRow': Settings,
  SelectField: Choices,
};
