/*
 * Shows parts that slide, turn or are dragged, with the state that they need around them. The
 * gallery's samples take these components over by name; only Sliders reads the theme that a sample
 * gets. Pagers, rulers and value sliders report changes through callbacks that set state here, and
 * the new value goes back down on the next render. The wheels and the handicap ruler keep nothing
 * and announce the value with showToast, the local name of showErrorAlert.
 */
import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { showErrorAlert as showToast } from '@/core/ToastMessage';
import {
  Card,
  Carousel,
  Colors,
  MainButton,
  normalize,
  Pager,
  PageText,
  ProgressBar,
  Ruler,
  Slider,
  Text,
  ValueSlider,
  Wheel,
} from '@/ui';
import { ages, looks, type SampleProps, type Samples, welcomePictures } from '@/ui/gallery/common';

function Sliders({ theme }: SampleProps) {
  // One call gives the card's style, the text's style and the plain colour, so the slides and the
  // pagination marks follow the same theme. The marks use that colour at an opacity of 0.3.
  const { card, color, text } = looks(theme);
  return (
    <Slider
      paginationItemStyle={{ backgroundColor: color, opacity: 0.3 }}
      data={['Fairways hit 9 of 14', 'Greens in regulation 7 of 18', 'Putts 31']}
      pagination
      paginationShow
      renderItem={(fact) => (
        <View style={[card, styles.slide, { height: normalize(90) }]}>
          <Text style={text}>{fact}</Text>
        </View>
      )}
    />
  );
}

/**
 * The negative margin makes the strip reach 16 units past its parent's content on either side. The
 * slides go in as an array of elements, so each needs a key; the picture's uri serves, and must
 * therefore be unique among them.
 */
function Carousels() {
  return (
    <View style={{ marginHorizontal: -normalize(16), backgroundColor: Colors.black }}>
      <Carousel
        style={{ height: normalize(160) }}
        slides={welcomePictures.map((picture) => (
          <Image key={picture.uri} source={picture} resizeMode="cover" style={styles.whole} />
        ))}
      />
    </View>
  );
}

/**
 * The wheel below starts at index 1, "Recreational", and looks up its announced index in this
 * array, so the order matters.
 */
const skills = ['Beginner', 'Recreational', 'Club player', 'Competitor', 'Professional'];

function Wheels() {
  return (
    <>
      <Wheel label="Age" look="figures" items={ages} start={27} onChange={(index) => showToast(ages[index])} />
      <Wheel label="Skill level" items={skills} start={1} onChange={(index) => showToast(skills[index])} />
    </>
  );
}

function Rulers() {
  const [score, setScore] = useState(12);
  // Worked out in each render from the strokes over 72, so it can't fall behind the ruler: 12
  // gives 84.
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
  const [brightness, setBrightness] = useState(0.4);
  // Sets three things at once: the slider's value, its handle (45 + 5 × 2 = 55 wide at 10) and the
  // second bar, where 10 to 1000 becomes 1 to 100 percent.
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
      <ProgressBar label="Entries" percent={[35, stake / 10]} />
    </Card>
  );
}

const facts = ['Fairways hit 9 of 14', 'Greens in regulation 7 of 18', 'Putts 31', 'Longest drive 264 Y'];

function Pagers() {
  // Page of the first pager only, written by its swipes and its button. The step 1 - page fits
  // exactly two pages, which is why that pager gets a slice of facts.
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
 * Takes a height before normalize; applying normalize in the caller as well would scale it twice.
 */
function Page({ height, text }: { height: number; text: string }) {
  return (
    <View style={[styles.page, { height: normalize(height) }]}>
      <PageText>{text}</PageText>
    </View>
  );
}

const styles = StyleSheet.create({
  slide: { alignItems: 'center', justifyContent: 'center' },
  whole: { width: '100%', height: '100%' },
  page: { alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderColor: '#888888', borderRadius: 10 },
});

/**
 * These entries are spread into the gallery's samples, where a group that comes later replaces an
 * entry with the same key.
 */
export const sliding: Samples = {
  Slider: Sliders,
  Carousel: Carousels,
  Wheel: Wheels,
  Ruler: Rulers,
  'ValueSlider and ProgressBar': SlidersAndBars,
  Pager: Pagers,
};
