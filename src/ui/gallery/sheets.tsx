/*
 * Puts the shared controls for choosing and setting to work with sample data: select and date
 * fields, wheels, rulers, sliders, pagers, sheets and dialogs. The record at the end maps a name
 * to a component without props, which keeps what it needs in hooks of its own. As a rule a value
 * goes down to a control and the control's callback writes it back to state, which draws the
 * sample again. Some callbacks hand the value to showToast instead, the local name of
 * showErrorAlert. The arrays of actions, ages, skills and facts stand outside the components, so
 * they aren't rebuilt on a render.
 */
import { type ReactNode, useRef, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { showErrorAlert as showToast } from '@/core/ToastMessage';
import { Card } from '@/ui/Card';
import { SelectField } from '@/ui/ChoiceSheet';
import { DateField } from '@/ui/DateTimePicker';
import { Icons } from '@/ui/Icons';
import { List } from '@/ui/List';
import { normalize } from '@/ui/normalize';
import { ButtonRow, MainButton, OtherButton, PageText } from '@/ui/PageParts';
import { Pager } from '@/ui/Pager';
import { ProgressBar } from '@/ui/ProgressBar';
import { ListRow } from '@/ui/Row';
import { Ruler } from '@/ui/Ruler';
import { Sheet } from '@/ui/Sheet';
import { DialogField, SmallDialog } from '@/ui/SmallDialog';
import { ValueSlider } from '@/ui/ValueSlider';
import { Wheel } from '@/ui/Wheel';

/**
 * Read by Choices and by the first sheet in Sheets, which names its choice by value: 9 is
 * "Activity". Changing a value here changes what that sheet has chosen.
 */
const actions = [
  { value: 0, label: 'Menu', picture: Icons.golf },
  { value: 1, label: 'GPS distances', picture: Icons.gps_tracking },
  { value: 2, label: 'Shot tracking', picture: Icons.shot_tracking },
  { value: 3, label: 'Enter score', picture: Icons.entire_score },
  { value: 4, label: 'Green compass', picture: Icons.green_compass },
  { value: 5, label: 'Hazards', picture: Icons.hazards },
  { value: 6, label: 'Summary', picture: Icons.summary },
  { value: 7, label: 'Green view', picture: Icons.green_view },
  { value: 8, label: 'Music control', picture: Icons.music_controls },
  { value: 9, label: 'Activity', picture: Icons.activity },
];

function Choices() {
  // Null stands for "nothing chosen yet"; 0 can't, because it is the value of "Menu".
  const [action, setAction] = useState<number | null>(null);
  // Belongs to the field with an empty list of choices, the counterpart to the filled one above
  // it.
  const [place, setPlace] = useState('');
  return (
    <Card title="Choose action button">
      <SelectField label="Action button" choices={actions} chosen={action} onChoose={setAction} />
      <SelectField label="Place of purchase" choices={[]} chosen={place} onChoose={setPlace} />
    </Card>
  );
}

function Dates() {
  // No date at first, unlike the tee time below, so that the two fields cover both the empty and
  // the filled start.
  const [start, setStart] = useState<Date | null>(null);
  // Months count from 0, so this is 31 March 2026 at 9:40 in the device's time zone; in the
  // field's format it reads 31-03-2026 09:40.
  const [bought, setBought] = useState<Date | null>(new Date(2026, 2, 31, 9, 40));
  // The function runs on the first render only, so both fields keep the same moment as their
  // limit: the earliest start date and the latest tee time. A plain new Date() in the body would
  // move the limits with each render.
  const [opened] = useState(() => new Date());
  return (
    <Card>
      <DateField
        label="Start date"
        placeholder="Start Date"
        format="MMM DD YYYY"
        value={start}
        min={opened}
        onChange={setStart}
      />
      <DateField
        label="Tee time"
        format="DD-MM-YYYY HH:mm"
        mode="datetime"
        value={bought}
        max={opened}
        onChange={setBought}
      />
    </Card>
  );
}

/**
 * The strings "13" to "85": the last index is 72, and 13 + 72 = 85. A wheel's start is an index
 * and not an age, so start 27 is "40" and start 5 is "18".
 */
const ages = Array.from({ length: 73 }, (_, index) => String(13 + index));
const skills = ['Beginner', 'Recreational', 'Club player', 'Competitor', 'Professional'];

/**
 * Neither wheel keeps its choice in state: start is a fixed index, and onChange gives an index
 * that is looked up in the same array that went in as items. Reordering or swapping one array
 * without the other would announce the wrong entry.
 */
function Wheels() {
  return (
    <>
      <Wheel label="Age" look="figures" items={ages} start={27} onChange={(index) => showToast(ages[index])} />
      <Wheel label="Skill level" items={skills} start={1} onChange={(index) => showToast(skills[index])} />
    </>
  );
}

function Rulers() {
  // Strokes relative to 72, not the whole score. The second ruler below has no state: its value
  // stays -2.4 in each render, and a change is only announced.
  const [score, setScore] = useState(12);
  // Follows the ruler, because setScore renders this component again: 12 gives "Average score 84",
  // and -2 would give 70.
  const told = `Average score ${72 + score}`;
  return (
    <>
      <Ruler label="Average score" shows="score" value={score} onChange={setScore} />
      <PageText>{told}</PageText>
      <Ruler label="Handicap" shows="handicap" value={-2.4} onChange={(value) => showToast(`Handicap ${value}`)} />
    </>
  );
}

function SlidersAndBars() {
  // A share from 0 to 1, whereas ProgressBar takes percent, hence the factor of 100 below: 0.4
  // becomes 40.
  const [brightness, setBrightness] = useState(0.4);
  // Both onMove and onChange write it, so the handle's width and the second bar follow either
  // callback. The handle widens by 5 for each digit: 55 at 10, 60 at 100, 65 at 1000. Divided by
  // 10, the range of 10 to 1000 becomes 1 to 100 percent for the bar.
  const [stake, setStake] = useState(10);
  return (
    <Card>
      <ValueSlider label="Brightness" value={brightness} min={0} max={1} step={0.1} onChange={setBrightness} />
      <ProgressBar label="Update" percent={brightness * 100} />
      <ValueSlider
        label="Stake"
        value={stake}
        min={10}
        max={1000}
        step={10}
        onMove={setStake}
        onChange={setStake}
        textOf={(value) => `$${value}`}
        handleWidth={45 + 5 * String(stake).length}
      />
      <ProgressBar label="Entries" percent={[35, stake / 10]} height={10} />
    </Card>
  );
}

/**
 * The first pager takes just the first two of these, the others take the whole array. In the last
 * one the index sets the height, so a fifth fact would make a page of 170.
 */
const facts = ['Fairways hit 9 of 14', 'Greens in regulation 7 of 18', 'Putts 31', 'Longest drive 264 Y'];

function Pagers() {
  // Shared by the first pager and its button: a swipe reports through onPage, a press writes 1 -
  // page, and both end up here. That sum only swaps 0 and 1, so it relies on the slice of two
  // pages. The other two pagers get no page and no onPage.
  const [page, setPage] = useState(0);
  return (
    <>
      <Card title="Turned by buttons and by hand">
        <Pager
          pages={facts.slice(0, 2)}
          page={page}
          onPage={setPage}
          hasDots
          renderPage={(fact) => <Page height={60} text={fact} />}
        />
        <MainButton name={page === 0 ? 'Next' : 'Previous'} onPress={() => setPage(1 - page)} />
      </Card>
      <Card title="Two in view">
        <Pager
          pages={facts}
          inView={2}
          canSwipe={false}
          hasArrows
          renderPage={(fact) => <Page height={80} text={fact} />}
        />
      </Card>
      <Card title="As high as its page">
        <Pager
          pages={facts}
          followsHeight
          hasDots
          renderPage={(fact, index) => <Page height={50 + 30 * index} text={fact} />}
        />
      </Card>
    </>
  );
}

/**
 * Heights come in as design units and pass through normalize here, so callers hand over plain
 * numbers: the third pager gives 50, 80, 110 and 140.
 */
function Page({ height, text }: { height: number; text: string }) {
  return (
    <View style={[styles.page, { height: normalize(height) }]}>
      <PageText>{text}</PageText>
    </View>
  );
}

function Sheets() {
  // One state for four sheets, so at most one is visible at a time; undefined means that none is.
  const [open, setOpen] = useState<'content' | 'list' | 'wheel' | 'ruler'>();
  // Serves as onClose and as the press of the buttons inside the sheets. Join, Submit and Save
  // therefore do no more than close.
  const close = () => setOpen(undefined);
  // A ref and not state: a change on the ruler is kept without rendering Sheets again while the
  // ruler is in use.
  const handicap = useRef(14);
  const sentence = 'Miles, Ines and two guests play on Saturday at 9:40.';
  return (
    <>
      <OtherButton name="Sheet with a choice" onPress={() => setOpen('content')} />
      <OtherButton name="Sheet with a list" onPress={() => setOpen('list')} />
      <OtherButton name="Sheet with a wheel" onPress={() => setOpen('wheel')} />
      <OtherButton name="Sheet with a ruler" onPress={() => setOpen('ruler')} />
      <Sheet visible={open === 'content'} onClose={close} title="Tee time at Heron Bend">
        <PageText>{sentence}</PageText>
        <SelectField label="Action button" choices={actions} chosen={9} onChoose={() => undefined} />
        <MainButton name="Join" onPress={close} />
      </Sheet>
      <Sheet visible={open === 'list'} onClose={close} title="Vote for next game" height="70%">
        <List
          rows={ages}
          keyOf={(age) => age}
          renderRow={(age, index) => <ListRow title={`Game ${age}`} hasLine={index > 0} />}
          empty=""
        />
        <MainButton name="Submit" onPress={close} />
      </Sheet>
      <Sheet visible={open === 'wheel'} onClose={close} label="How old are you?" isDraggable={false}>
        <Wheel label="Age" look="figures" items={ages} start={5} onChange={(index) => showToast(ages[index])} />
      </Sheet>
      <Sheet visible={open === 'ruler'} onClose={close} title="What's your handicap?" animationOutTiming={800}>
        <Ruler
          label="Handicap"
          shows="handicap"
          value={handicap.current}
          onChange={(value) => {
            // Keeps the value for later renders, such as the one that closing the sheet causes.
            // Without it they would hand the ruler 14 again.
            handicap.current = value;
            showToast(`Handicap ${value}`);
          }}
        />
        <MainButton name="Save" onPress={close} />
      </Sheet>
    </>
  );
}

function Dialogs() {
  // As in Sheets, one state names the open dialog, so two can't be visible together.
  const [open, setOpen] = useState<'question' | 'field' | 'picture'>();
  // Held here and not in the dialog, so what was typed outlasts closing it: close changes only
  // which dialog is open.
  const [code, setCode] = useState('');
  // Set by the press on "Join leaderboard" alone: an empty code brings the message, any other code
  // clears it. Typing leaves it as it is until the next press, and the dialog stays open either
  // way.
  const [error, setError] = useState('');
  const close = () => setOpen(undefined);
  return (
    <>
      <OtherButton name="Question" onPress={() => setOpen('question')} />
      <OtherButton name="Dialog with a field" onPress={() => setOpen('field')} />
      <OtherButton name="Dialog with a picture" onPress={() => setOpen('picture')} />
      <SmallDialog
        visible={open === 'question'}
        onClose={close}
        title="Remove device"
        text="Lumora+ leaves your list. You can pair it again at any time."
      >
        <ButtonRow>
          <OtherButton name="No" onPress={close} />
          <MainButton name="Yes" onPress={close} />
        </ButtonRow>
      </SmallDialog>
      <SmallDialog
        visible={open === 'field'}
        onClose={close}
        isClosedByTap={false}
        hasCross
        title="Leaderboard passcode"
      >
        <DialogField placeholder="Passcode" maxLength={10} value={code} onChangeText={setCode} error={error} />
        <MainButton name="Join leaderboard" onPress={() => setError(code ? '' : 'Please enter the passcode.')} />
      </SmallDialog>
      <SmallDialog
        visible={open === 'picture'}
        onClose={close}
        head={<Image source={Icons.tickCircle} resizeMode="contain" style={styles.picture} />}
        title="Score saved successfully"
        height={180}
      />
    </>
  );
}

/**
 * These measures are fixed, unlike a page's height, which goes through normalize.
 */
const styles = StyleSheet.create({
  page: { alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderColor: '#888888', borderRadius: 10 },
  picture: { width: 60, height: 60 },
});

/** What a golfer chooses and sets, on pages, sheets and dialogs. */
export const sheets: Record<string, () => ReactNode> = {
  'ChoiceSheet: SelectField': Choices,
  'DateTimePicker: DateField': Dates,
  Wheel: Wheels,
  Ruler: Rulers,
  'ValueSlider and ProgressBar': SlidersAndBars,
  Pager: Pagers,
  Sheet: Sheets,
  'SmallDialog and DialogField': Dialogs,
};
