/*
 * Shows a row of introductory slides that can be swiped, picked by their dots or stepped through
 * with an arrow button. One index drives the pager, the dots and the ring around the arrow, so
 * they can't disagree. Both ways out, skipping and stepping past the last slide, first store a
 * mark that the slides were seen and then go to the steps of a new round.
 */
import { useState } from 'react';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { AppConfig } from '@/core/AppConfig';
import { LocalStorageService } from '@/core/LocalStorageService';
import { useNavigation } from '@/core/navigation';
import { type Phrase, useTranslate } from '@/i18n/Localization';
import { CircularProgress } from '@/screens/round/games/CircularProgress';
import {
  Colors,
  Header,
  Icons,
  normalize,
  Page,
  PageDots,
  Pager,
  PageText,
  PageTitle,
  SmallButton,
  useTheme,
} from '@/ui';

/**
 * One page of the pager. Its phrases are translated when it is drawn, so the list itself can stand
 * outside the component.
 */
type Slide = {
  /**
   * A key of `Icons`, by which `SlideView` looks the image up.
   */
  picture: 'firstOn' | 'gifImg' | 'gifImg1' | 'gifImg2' | 'gifImg3';
  heading: readonly [first: Phrase, second: Phrase];
  /** Before the second line of the heading. */
  count?: number;
  text?: Phrase;
};

/**
 * Shown in this order, whatever the numbers in the picture names say.
 */
const slides: readonly Slide[] = [
  { picture: 'firstOn', heading: ['Get setup', 'steps'], count: 4 },
  {
    picture: 'gifImg',
    heading: ['connecting', 'device'],
    text: 'Connect your device and enjoy your game on a new level',
  },
  {
    picture: 'gifImg1',
    heading: ['approach assist', '& CLUB SUGGESTION'],
    text: 'Instantly know exact yardage and clubs to hit. Just like having a caddie',
  },
  {
    picture: 'gifImg3',
    heading: ['SHOT &', 'CLUB TRACKING'],
    text: 'Start tracking real data for distances for every club in your bag',
  },
  { picture: 'gifImg2', heading: ['SCORING', 'ROUND ANALYSIS'], text: 'Gain insights to how your game is performing' },
];
/**
 * The index of the last slide, and the divisor for the ring: with five slides it is 4, so the ring
 * stands at 0, 25, 50, 75 and 100 percent. A single slide would make it 0 and the share 0 / 0.
 */
const last = slides.length - 1;

/** Shows once, before a golfer's first round, what the app does on the course. */
export function Onboarding() {
  const navigation = useNavigation();
  const translate = useTranslate();
  const { text: color } = useTheme();
  const [current, setCurrent] = useState(0);
  // Stays 0 until the first layout, then gives each slide the measured height of the area around
  // the pager.
  const [height, setHeight] = useState(0);

  // A phone that can't keep it shows the slides again.
  const remember = () => LocalStorageService.setItem(AppConfig.ONBOARD, 'DONE').catch(() => undefined);

  // Before the last slide this just moves on by one. On it, the mark is awaited before the page
  // goes; since `remember` swallows a failed write, the golfer gets on even then. `replace` takes
  // the slides out of the history.
  async function next() {
    if (current < last) return setCurrent(current + 1);
    await remember();
    navigation.replace('GameSteps');
  }

  // Unlike `next`, this leaves the slides in the history, beneath the new page.
  async function skip() {
    await remember();
    navigation.navigate('GameSteps');
  }

  // The current dot is 2.5 times as wide as the others: 20 beside 8 where `normalize` changes
  // nothing.
  const dot = normalize(8);
  return (
    <Page
      body="fixed"
      header={
        <Header
          isBack={false}
          rightPart={current < last && <SmallButton look="grey" name={translate('skip')} onPress={skip} />}
        />
      }
      foot={
        <View style={styles.foot}>
          <PageDots
            count={slides.length}
            current={current}
            onPress={setCurrent}
            gap={8}
            dotStyle={(isCurrent) => ({
              width: isCurrent ? dot * 2.5 : dot,
              height: dot,
              borderRadius: dot / 2,
              backgroundColor: isCurrent ? color : '#ccc',
            })}
          />
          <Pressable
            role="button"
            aria-label={translate('next')}
            onPress={next}
            style={({ pressed }) => pressed && styles.pressed}
          >
            <CircularProgress percent={Math.trunc((current / last) * 100)} size={normalize(50)} />
          </Pressable>
        </View>
      }
    >
      <View onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)} style={styles.slides}>
        <Pager
          pages={slides}
          page={current}
          onPage={setCurrent}
          renderPage={(slide) => <SlideView slide={slide} height={height} />}
        />
      </View>
    </Page>
  );
}

function SlideView({ slide: { picture, heading, count, text }, height }: { slide: Slide; height: number }) {
  const translate = useTranslate();
  const [first, second] = heading;
  // A missing count is dropped before joining, so no stray space leads the line: 4 and "steps"
  // give "4 steps", while "device" stands alone.
  const secondLine = [count, translate(second)].filter(Boolean).join(' ');
  return (
    <View style={{ height, gap: normalize(12) }}>
      <View style={styles.heading}>
        <PageTitle first={translate(first)} second={secondLine} size={24} />
        {text && <PageText>{translate(text)}</PageText>}
      </View>
      <View style={[styles.frame, { borderRadius: normalize(20) }]}>
        <Image source={Icons[picture]} resizeMode="contain" style={styles.picture} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  slides: { flex: 1, width: '100%' },
  heading: { alignItems: 'center' },
  frame: { flex: 1, minHeight: 0, overflow: 'hidden', backgroundColor: Colors.black },
  picture: { width: '100%', height: '100%' },
  foot: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', width: '100%' },
  pressed: { opacity: 0.6 },
});
