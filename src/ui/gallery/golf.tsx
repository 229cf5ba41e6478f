/*
 * Draws samples of the golf parts of the UI kit and exports them as a map from heading to
 * component. Samples with something to choose keep the choice in local state and pass the setter
 * straight to the part, so a press comes back as a new prop on the next render. Tees, players and
 * shot figures are fixed data at module level, read when a sample renders. Presses that change no
 * state answer with a toast. The course search takes the theme as a prop, while the other samples
 * draw without props.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { showErrorAlert as showToast } from '@/core/ToastMessage';
import {
  type ApproachEnd,
  Card,
  DeviceFact,
  DeviceStatus,
  FairwayDiagram,
  type FairwaySide,
  Figure,
  FigureTile,
  GreenDiagram,
  Icons,
  ModelName,
  normalize,
  PlayersStrip,
  Scoreboard,
  ScoreMark,
  SearchCourseButton,
  ShareBlock,
  ShareLine,
  ShareWays,
  ShotDiagrams,
  TeeStrip,
  TileRow,
  UpdateBell,
} from '@/ui';
import { looks, type SampleProps, type Samples } from '@/ui/gallery/common';

function CourseSearch({ theme }: SampleProps) {
  const { color, card } = looks(theme);
  // Both buttons get these props by spread. Width and height come after the spread card style, so
  // they replace any width or height in it. The second button adds its own props after the spread,
  // so those would win over a field of the same name here.
  const search = {
    ...card,
    width: '100%' as const,
    height: normalize(42),
    placeholder: 'Search by city, zip or course name',
    placeholderTextColor: color,
    iconColor: color,
    fontSize: normalize(12),
    onFocus: () => showToast('The course search opens'),
  };
  return (
    <>
      <SearchCourseButton {...search} />
      <SearchCourseButton
        {...search}
        value="Heron Bend Golf Links"
        opacity={1}
        editCourse
        tintColorEditCourse={color}
      />
    </>
  );
}

/**
 * Colours are six hex digits without a leading #. The order matters, because Tees takes its
 * starting choice and its shorter strip by position: index 2 is White, and the first three are
 * Black, Blue and White.
 */
const tees = [
  { teeName: 'Black', teeColorValue: '000000' },
  { teeName: 'Blue', teeColorValue: '1F5FBF' },
  { teeName: 'White', teeColorValue: 'FFFFFF' },
  { teeName: 'Gold', teeColorValue: 'D9A441' },
  { teeName: 'Championship', teeColorValue: 'C0392B' },
];

function Tees() {
  // Holds the tee object itself, not its name. slice copies references, so White is the same
  // object in the long strip and the short one. Choosing Gold or Championship in the long strip
  // gives the short one a chosen tee that is not in its list.
  const [tee, setTee] = useState(tees[2]);
  return (
    <>
      <TeeStrip tees={tees} chosen={tee} onChoose={setTee} />
      <Card>
        <TeeStrip tees={tees.slice(0, 3)} chosen={tee} onChoose={setTee} mark={Icons.tick} />
        <TeeStrip loading tees={[]} onChoose={setTee} />
      </Card>
    </>
  );
}

const players = ['Miles Harrow', 'Ines Albrecht', 'Maximiliane von Hohenzollern', 'Ada', 'Tom', 'Kim', 'Joe'].map(
  (name) => ({ name }),
);

/**
 * Covers a list of two, all seven, all seven against a limit, and an empty list. With most at 5,
 * seven players are two above the limit. That third strip also gets no onAdd, which shows the
 * strip without the add handler.
 */
function Players() {
  const add = () => showToast('The friends open');
  return (
    <>
      <PlayersStrip players={players.slice(0, 2)} onAdd={add} />
      <PlayersStrip players={players} onAdd={add} />
      <PlayersStrip players={players} most={5} lines={2} size={42} />
      <PlayersStrip players={[]} onAdd={add} />
    </>
  );
}

/**
 * Fairway shares are numbers and approach shares are strings, so the diagrams meet both forms.
 * Each group adds up to 100: 21.4 + 64.3 + 14.3, and 39 + 9 + 39 + 13 + 0. The string '0' is
 * truthy in JavaScript, unlike the number 0.
 */
const shots = {
  total_fairwayLeft: 21.4,
  total_fairwayCenter: 64.3,
  total_fairwayRight: 14.3,
  approach_position_green_percentage: '39',
  approach_position_long_percentage: '9',
  approach_position_short_percentage: '39',
  approach_position_left_percentage: '13',
  approach_position_right_percentage: '0',
};

/**
 * Draws the diagrams once with figures and once with null, the case of a player without
 * statistics.
 */
function Diagrams() {
  return (
    <>
      <Card>
        <ShotDiagrams stats={shots} />
      </Card>
      <Card>
        <ShotDiagrams stats={null} />
      </Card>
    </>
  );
}

/**
 * The chosen value is itself the name of a prop. With side at 'left' the computed key gives
 * left={1}; after a press on the right side the next render passes right={1} and no left at all.
 * So one side and one end are marked at a time, and the values of FairwaySide and ApproachEnd must
 * stay equal to the prop names of the diagrams.
 */
function Pickers() {
  const [side, setSide] = useState<FairwaySide>('left');
  const [end, setEnd] = useState<ApproachEnd>('missLong');
  return (
    <Card>
      <FairwayDiagram heading="Drive" {...{ [side]: 1 }} onChoose={setSide} />
      <GreenDiagram heading="Approach" {...{ [end]: 1 }} onChoose={setEnd} />
    </Card>
  );
}

/**
 * The result is passed beside the score because the number alone does not settle it: 3 appears
 * both as an eagle and as a birdie. The last mark has a dash for a score and no result.
 */
function Scores() {
  return (
    <Card>
      <View style={{ flexDirection: 'row', justifyContent: 'space-between' }}>
        <ScoreMark score={1} result="ace" par={3} />
        <ScoreMark score={3} result="eagle" />
        <ScoreMark score={3} result="birdie" />
        <ScoreMark score={4} result="par" />
        <ScoreMark score={5} result="bogey" />
        <ScoreMark score={10} result="over" />
        <ScoreMark score="-" />
      </View>
      <Scoreboard stats={{ total_eagle: 2, total_birdie: 31, total_par: 204, total_bogey: 188, total_over: 1012 }} />
    </Card>
  );
}

/**
 * A badge may be text or a number. "+10" has to be text, since the number 10 would print without
 * its plus sign, while -2 carries its own sign.
 */
function Tiles() {
  return (
    <Card title="Summary">
      <Figure figure={264} unit="Y" size={28} />
      <TileRow>
        <FigureTile figure={82} caption="Last round" />
        <FigureTile figure={76} caption="Best round" />
        <FigureTile figure={264} unit="Y" caption="Longest drive" />
      </TileRow>
      <TileRow>
        <FigureTile
          figure={82}
          badge="+10"
          caption="Last round"
          note="Heron Bend Golf Links"
          picture={Icons.lastRound}
          onPress={() => showToast('The round opens')}
        />
        <FigureTile figure={76} badge={-2} caption="Best round" picture={Icons.bestRound} />
      </TileRow>
    </Card>
  );
}

/**
 * The index picks the state of each device. Index 1 is connected at '15%', with no update and an
 * empty serial number; index 2 has the battery as the plain number 4 and the serial number
 * CV24-002; index 3 is the one that is not connected. The battery list must keep one entry per
 * name.
 */
function Devices() {
  return (
    <Card>
      {['Lumora+', 'Lumora+2', 'Lumora GO', 'Dravik'].map((name, index) => (
        <View key={name} style={{ alignItems: 'center', gap: normalize(6) }}>
          <ModelName name={name} />
          <DeviceStatus connected={index < 3} battery={['80%', '15%', 4, '62%'][index]} updateAvailable={index !== 1} />
          <DeviceFact label="Serial Number:" value={index === 1 ? '' : `CV24-00${index}`} />
        </View>
      ))}
      <UpdateBell count={1} size={36} />
    </Card>
  );
}

function Sharing() {
  const share = () => showToast('The phone shares it');
  return (
    <Card>
      <ShareWays
        ways={[
          { picture: Icons.invFriend, name: 'Invite friends', onPress: share },
          { picture: Icons.shareRound, name: 'Round link', onPress: share },
        ]}
      />
      <ShareBlock qrCode={qrCode} onDownload={share} onShare={share}>
        <ShareLine label="Passcode" value="" onPress={share} />
        <ShareLine label="App Leaderboard URL" value="https://app.corvane.example/t/HB2024-9XK2" onPress={share} />
      </ShareBlock>
    </Card>
  );
}

/**
 * Five squares on a grid of 5 by 5: three with sides of 2 in the corners, and two with sides of 1
 * at (3,3) and (4,4).
 */
const squares = 'M0 0h2v2H0zM3 0h2v2H3zM0 3h2v2H0zM3 3h1v1H3zM4 4h1v1H4z';

/**
 * The SVG goes into the URI as text, so it must be percent-encoded: its quotes, spaces and angle
 * brackets would otherwise break the URI. It is built while the module loads and therefore has to
 * follow squares, whereas Sharing above reads it at render time.
 */
const qrCode = `data:image/svg+xml,${encodeURIComponent(`<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 5 5"><path d="${squares}"/></svg>`)}`;

export const golf: Samples = {
  SearchCourseButton: CourseSearch,
  TeeStrip: Tees,
  PlayersStrip: Players,
  ShotDiagrams: Diagrams,
  'FairwayDiagram and GreenDiagram to choose in': Pickers,
  'ScoreMark and Scoreboard': Scores,
  FigureTile: Tiles,
  'DeviceStatus, DeviceFact and ModelName': Devices,
  ShareBlock: Sharing,
};
