/*
 * Draws samples of whole pages and of what pages are made of: headers, titles, banners, panels,
 * cards, forms and loaders. Full pages open one at a time in a modal from a list of buttons, and
 * each receives a close function that clears the choice. The page samples reuse smaller ones, such
 * as the cards, and fake their loading with a short wait. Handlers that need no effect share one
 * empty function.
 */
import { type ReactNode, useRef, useState } from 'react';
import { Image, Modal, StyleSheet, View } from 'react-native';
import { AppConfig } from '@/core/AppConfig';
import { builtInCourse } from '@/core/defaultCourse';
import { sleep } from '@/core/sleep';
import { showErrorAlert as showToast } from '@/core/ToastMessage';
import {
  Banner,
  ButtonRow,
  Card,
  CardRow,
  CardTitle,
  Colors,
  CourseBanner,
  Empty,
  Fields,
  GolferBanner,
  Header,
  HeaderButton,
  Icons,
  List,
  Loader,
  LongTextField,
  MainButton,
  normalize,
  OtherButton,
  Page,
  type PageHandle,
  PageText,
  PageTitle,
  PanelBar,
  PanelFoot,
  SectionLoader,
  ServerPage,
  Text,
  TextField,
  TextLink,
} from '@/ui';
import { looks, Opener, type SampleProps, type Samples } from '@/ui/gallery/common';

/**
 * Fills required or visible press handlers where the sample has nothing to do on a press.
 */
const nothing = () => undefined;

/** A text that reads from the left, as in cards and rows. */
const line = (text: string) => <PageText style={styles.left}>{text}</PageText>;

/**
 * Plays the part of a server call: pages use it as onRefresh, and loadMore awaits it before it
 * shows more rows.
 */
const soon = () => sleep(1500);

/**
 * The right part is shown both as plain text and as an element, and the last header replaces the
 * left part with a menu button.
 */
function Headers() {
  const menu = <HeaderButton name="Menu" picture={Icons.menuheader} onPress={nothing} />;
  return (
    <>
      <Header onPress={nothing} rightPart="3/11" />
      <Header onPress={nothing} rightPart={<HeaderButton name="Clear All" onPress={nothing} />} />
      <Header onPress={nothing} title="Edit Scorecard" />
      <Header leftPart={menu} />
    </>
  );
}

function Titles() {
  return (
    <>
      <PageTitle first="Place your" second="bets" isLead />
      <PageTitle second="Settings" picture={Icons.newSetting} />
      <PageTitle second="Small" size={20} />
    </>
  );
}

/** As wide as the window, which the gallery leaves room beside. */
function Wide({ children }: { children: ReactNode }) {
  // The negative margin widens the content by normalize(16) on both sides. It has to match the
  // room the gallery leaves there: a larger value would run past the window, a smaller one would
  // leave a gap.
  return <View style={{ marginHorizontal: -normalize(16), gap: 12 }}>{children}</View>;
}

function Banners() {
  // One course serves all the banners. The second course is a spread copy with another name, so
  // the original object stays as it was.
  const course = builtInCourse();
  return (
    <Wide>
      <CourseBanner course={course} distance="1.24" header={<Header isBack={false} />}>
        <MainButton name="Start round" onPress={nothing} />
      </CourseBanner>
      <CourseBanner course={course} second={{ ...course, courseName: 'Alder Hollow Golf Club' }} opacity={0.3} />
      <CourseBanner isCard course={course} />
      <GolferBanner />
      <Banner picture={`${AppConfig.IMAGE_URL}welcome-1.jpg`} corner={5}>
        <PageTitle second="Welcome" />
      </Banner>
    </Wide>
  );
}

function PanelBars() {
  return (
    <>
      <PanelBar first="Playing how" second="many holes" onBack={nothing} onClose={nothing} />
      <PanelFoot onNext={nothing} />
      <PanelBar isBlack first="Let’s make this" second="interesting." onBack={nothing} onClose={nothing} />
      <PanelFoot isBlack onNext={nothing} onSkip={nothing} />
    </>
  );
}

/**
 * Used twice: as a sample of its own and as the content of CardsPage. The busy card holds an empty
 * view with a fixed height, since it has no content that would give it one.
 */
function Cards() {
  return (
    <>
      <Card title="Summary" picture={Icons.tab1} isMain>
        {line('Last round 82')}
      </Card>
      <Card title="Choose your units">
        <ButtonRow>
          <OtherButton name="Yards" onPress={nothing} />
          <OtherButton name="Meters" onPress={nothing} />
        </ButtonRow>
        <CardTitle title="Low power mode" />
        {line('Off')}
      </Card>
      <Card title="Setup your biometric" picture={Icons.fingerprint} onPress={() => showToast('Opened')}>
        {line('It will help you to access your account by your biometric.')}
      </Card>
      <CardRow>
        <Card title="Home course" picture={Icons.course}>
          {line('Heron Bend Golf Links')}
        </Card>
        <Card title="Average Score" picture={Icons.handicap} onPress={nothing}>
          {line('84')}
          {line('since March')}
        </Card>
      </CardRow>
      <Card title="Score" isMain busy>
        <View style={{ height: normalize(120) }} />
      </Card>
      <Card>
        <Empty text="No round found">
          <MainButton name="Start round" onPress={nothing} />
        </Empty>
      </Card>
    </>
  );
}

/**
 * All twelve fields share one state, so typing in one fills them all. An index is good enough as a
 * key because the fields are never added, removed or moved. Next, skip and the header all close
 * the page.
 */
function FormPage({ close }: { close: () => void }) {
  const [name, setName] = useState('');
  return (
    <Page
      header={<Header onPress={close} rightPart="3/11" />}
      foot={<PanelFoot onNext={close} onSkip={close} />}
      onRefresh={soon}
    >
      <PageTitle first="A page with" second="a foot" />
      <Fields>
        {Array.from({ length: 12 }, (_, index) => (
          <TextField key={String(index)} value={name} onChangeText={setName} placeholder={`Field ${index + 1}`} />
        ))}
      </Fields>
    </Page>
  );
}

function CardsPage({ close }: { close: () => void }) {
  // The button needs two refs: the handle of the page, which can scroll, and the view to scroll
  // to. Both are read at the press, not during render, when they may still be null. The optional
  // call does nothing if the page is not mounted.
  const page = useRef<PageHandle>(null);
  const cards = useRef<View>(null);
  return (
    <Page
      ref={page}
      margin="cards"
      banner={<CourseBanner course={builtInCourse()} distance="1.24" header={<Header onPress={close} />} />}
      onRefresh={soon}
      layer={
        <View style={styles.floating}>
          <MainButton name="To the cards" onPress={() => page.current?.scrollTo(cards.current, 20)} />
        </View>
      }
    >
      <View ref={cards} style={{ gap: normalize(12) }}>
        <Cards />
      </View>
    </Page>
  );
}

function PicturePage({ close }: { close: () => void }) {
  return (
    <Page margin="none" body="fixed" foot={<MainButton name="Close" onPress={close} />}>
      <Image source={Icons.home} resizeMode="cover" style={styles.whole} />
    </Page>
  );
}

/**
 * The numbers 1 to 2000, built once. The length also serves as the limit in ListPage that tells
 * the full list from the lists shown in parts.
 */
const manyRows = Array.from({ length: 2000 }, (_, index) => index + 1);

/**
 * Stands outside the component, so the list gets the same function on each render. Every row has
 * the same height, normalize(50).
 */
const lineOf = (row: number) => (
  <View style={{ height: normalize(50), justifyContent: 'center' }}>{line(`Notification ${row}`)}</View>
);

function ListPage({ close, rows }: { close: () => void; rows: readonly number[] }) {
  const [pages, setPages] = useState(1);
  const [isLoadingMore, setLoadingMore] = useState(false);

  // The flag goes up before the wait, so the list can show that it is loading. The page count is
  // the one from the render in which the call began: two calls during one wait both write the same
  // next number and don't skip a part.
  async function loadMore() {
    setLoadingMore(true);
    await soon();
    setPages(pages + 1);
    setLoadingMore(false);
  }

  // Lists shorter than manyRows appear in parts of 20. With 60 rows the list shows 20, then 40,
  // then 60, and then onEnd becomes undefined because nothing is left to load. The 2000 rows are
  // passed whole, so that list never gets onEnd; an empty list doesn't either, as 0 is not less
  // than 0.
  const shown = rows.length < manyRows.length ? rows.slice(0, pages * 20) : rows;
  return (
    <Page body="list" margin="cards" header={<Header onPress={close} />}>
      <Card isFilling isMain title="Notifications" picture={Icons.newNotificationIcon}>
        <List
          rows={shown}
          keyOf={String}
          renderRow={lineOf}
          empty="No Notification Found"
          onRefresh={soon}
          onEnd={shown.length < rows.length ? loadMore : undefined}
          isLoadingMore={isLoadingMore}
        />
      </Card>
    </Page>
  );
}

/**
 * Satisfies checks the entries but keeps the exact keys, which Pages needs for the type of its
 * state. The arrow components are created once, here; made inside a render they would be new types
 * each time, and React would remount the page and lose its state.
 */
const pages = {
  'Page with a foot': FormPage,
  'Page of cards': CardsPage,
  'Page to the edges': PicturePage,
  'Page with 2000 rows': (props) => <ListPage {...props} rows={manyRows} />,
  'Page with 60 rows in three parts': (props) => <ListPage {...props} rows={manyRows.slice(0, 60)} />,
  'Page without rows': (props) => <ListPage {...props} rows={[]} />,
} satisfies Record<string, (props: { close: () => void }) => ReactNode>;

function Pages() {
  // Undefined means that no page is open. Shown needs its capital letter, as JSX takes a lowercase
  // tag for a built-in element. Closing removes the page from the modal, so it starts with fresh
  // state when it is opened again.
  const [open, setOpen] = useState<keyof typeof pages>();
  const Shown = open && pages[open];
  return (
    <>
      {(Object.keys(pages) as (keyof typeof pages)[]).map((name) => (
        <OtherButton key={name} name={name} onPress={() => setOpen(name)} />
      ))}
      <Modal visible={open !== undefined}>{Shown && <Shown close={() => setOpen(undefined)} />}</Modal>
    </>
  );
}

function PageOfParts() {
  const sentence = 'A text of the page.';
  // Shared by the short and the long field, so text typed in one appears in the other.
  const [text, setText] = useState('');
  const nothing = () => undefined;
  return (
    <>
      <PageTitle first="Update" second="Account" />
      <PageText>{sentence}</PageText>
      <Fields>
        <TextField value={text} onChangeText={setText} placeholder="First name" />
        <LongTextField value={text} onChangeText={setText} placeholder="What happened?" />
      </Fields>
      <MainButton name="Continue" onPress={nothing} />
      <ButtonRow>
        <OtherButton name="Log in" picture={Icons.fingerprint} onPress={nothing} />
        <MainButton name="Delete" backgroundColor={Colors.red} onPress={nothing} />
      </ButtonRow>
      <TextLink question="New here?" name="Create account" onPress={nothing} />
    </>
  );
}

function Busy({ theme }: SampleProps) {
  const { card, text } = looks(theme);
  const [visible, setVisible] = useState(false);
  // Nothing inside the modal can close it, so the timer does that after 3000 milliseconds.
  const show = () => {
    setVisible(true);
    setTimeout(() => setVisible(false), 3000);
  };
  return (
    <>
      <Opener theme={theme} name="SCREEN IS BUSY" onPress={show} />
      <Modal transparent visible={visible}>
        <Loader visible />
      </Modal>
      <View style={[card, { height: normalize(200), padding: normalize(16) }]}>
        <Text style={text}>Last round 82</Text>
        <SectionLoader top={0} />
      </View>
    </>
  );
}

/**
 * Has a heading, bold and italic text, a link and a list, so that the styles for these tags can be
 * checked together.
 */
const answer = `<h2>Distances</h2>
<p>They are measured to the <b>centre of the green</b>, in a <i>straight line</i>. <a href="https://www.example.com">Read more</a></p>
<ul><li>Give the phone a clear view of the sky.</li><li>Check that you are on the right hole.</li></ul>`;

const Answer = () => <ServerPage html={answer} title="Why are my distances a few yards off?" />;

const styles = StyleSheet.create({
  whole: { width: '100%', height: '100%' },
  left: { textAlign: 'left' },
  floating: { position: 'absolute', right: 12, bottom: 12, width: 160 },
});

export const page: Samples = {
  'Page and List': Pages,
  Header: Headers,
  PageTitle: Titles,
  Banner: Banners,
  'PanelBar and PanelFoot': PanelBars,
  'Card and Empty': Cards,
  'PageTitle, PageText, buttons and Fields': PageOfParts,
  'Loader and SectionLoader': Busy,
  ServerPage: Answer,
};
