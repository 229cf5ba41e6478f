/*
 * Small components show the shared parts with made-up content, each in the states worth comparing.
 * The record at the end gives them their names and order, and whoever draws them passes the theme.
 * Most take their colours from `looks`, so that they resemble real screens, and keep what is
 * typed, chosen or opened in a state of their own. No sample depends on another one's state.
 */
import { type ReactNode, useState } from 'react';
import { Image, type ImageSourcePropType, Modal, Pressable, StyleSheet, View } from 'react-native';
import { showErrorAlert as showAlert } from '@/core/AlertMessage';
import { AppConfig } from '@/core/AppConfig';
import type { ThemeName } from '@/core/run';
import { showErrorAlert as showToast } from '@/core/ToastMessage';
import { Animation } from '@/ui/Animation';
import { Buttons } from '@/ui/Buttons';
import { Carousel } from '@/ui/Carousel';
import { Colors } from '@/ui/Colors';
import { ConfirmBox } from '@/ui/ConfirmBox';
import { DialogBox } from '@/ui/DialogBox';
import { Fields, LongTextField, TextField } from '@/ui/Fields';
import { Fonts } from '@/ui/Fonts';
import { GestureTemplate } from '@/ui/GestureTemplate';
import type { SampleProps } from '@/ui/gallery/samples';
import { Icons } from '@/ui/Icons';
import { ImageUs } from '@/ui/ImageUs';
import { Loader } from '@/ui/Loader';
import { normalize } from '@/ui/normalize';
import { ButtonRow, MainButton, OtherButton, PageText, TextLink } from '@/ui/PageParts';
import { PageTitle } from '@/ui/PageTitle';
import { PhoneNumberInput } from '@/ui/PhoneNumberInput';
import { Picker } from '@/ui/Picker';
import { SearchCourseButton } from '@/ui/SearchCourseButton';
import { SectionLoader } from '@/ui/SectionLoader';
import { Selector } from '@/ui/Selector';
import { Slider } from '@/ui/Slider';
import { Text } from '@/ui/Text';
import { TextInputWithButton } from '@/ui/TextInputWithButton';
import { TextStroke } from '@/ui/TextStroke';
import { getClassicColor, hexToRgbA } from '@/ui/themeColors';

/** The colours that most screens give their texts, cards and fields. */
function looks(theme: ThemeName) {
  // The one colour from which the text, the hints and the borders below are derived, so they
  // change together with the theme.
  const color = getClassicColor(theme, Colors.white_light);
  // `text` and `card` are styles, while `field` holds props to be spread into an input. Its hint
  // has half the strength of the text and its border less still.
  return {
    color,
    text: { color, fontFamily: Fonts.RobotoRegular, fontSize: normalize(12) },
    card: { backgroundColor: getClassicColor(theme, Colors.dark2_light, 'G3'), borderRadius: normalize(20) },
    field: {
      textColor: color,
      placeholderTextColor: hexToRgbA(color, 0.5),
      borderWidth: 1,
      borderColor: hexToRgbA(color, 0.3),
    },
  };
}

/**
 * The measures that the button samples share. The radius is half the height, which makes the ends
 * round. Colours are missing on purpose of reuse: each sample adds its own after spreading this.
 */
const button = {
  text: true,
  height: normalize(40),
  borderRadius: normalize(20),
  paddingHorizontal: normalize(16),
  fontSize: normalize(12),
  fontFamily: Fonts.RobotoBold,
  lSpacing: 1.5,
};

/** A button that opens a layer. */
function Opener({ name, onPress, theme }: SampleProps & { name: string; onPress: () => void }) {
  // Outlined in the text's colour and without a ground, so it stands back behind the filled
  // buttons of the other samples.
  const { color } = looks(theme);
  return <Buttons {...button} name={name} onPress={onPress} color={color} borderWidth={1} borderColor={color} />;
}

/**
 * Takes no theme, unlike most samples: these parts are given no colours here, apart from the red
 * button.
 */
function PageOfParts() {
  const sentence = 'A text of the page.';
  // Both fields share this text, so what is typed into one appears in the other as well.
  const [text, setText] = useState('');
  // For buttons that are here to be looked at and pressed, but lead nowhere.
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

function OutlinedTexts({ theme }: SampleProps) {
  const { color } = looks(theme);
  // The same style for both texts, so that they differ only in their words, their colour and their
  // stroke of 0 or 1.
  const title = { color, fontFamily: Fonts.RobotoBlackItalic, fontSize: normalize(28) };
  return (
    <>
      <TextStroke stroke={0} color={color}>
        <Text style={title}>START ROUND</Text>
      </TextStroke>
      <TextStroke stroke={1} color={Colors.blue}>
        <Text style={title}>ALDER HOLLOW</Text>
      </TextStroke>
    </>
  );
}

function ButtonSamples({ theme }: SampleProps) {
  const { color } = looks(theme);
  // Spread first in each button below, so that a prop written after it wins.
  const filled = { ...button, color: Colors.white, backgroundColor: Colors.blue };
  // One after the other: a plain button, an outlined one, one with a picture and stroked text, two
  // disabled ones of which the second is loading, and one whose name is longer than its room.
  return (
    <>
      <Buttons {...filled} name="START ROUND" onPress={() => showToast('Round started')} />
      <Buttons {...button} name="NOT NOW" color={color} borderWidth={1} borderColor={color} />
      <Buttons
        {...filled}
        name="ADD TO MY DEVICES"
        textStroke
        boldColor={Colors.white}
        photo
        source={Icons.bluetooth}
      />
      <Buttons {...filled} name="SAVE" disabled opacity={0.8} />
      <Buttons {...filled} name="SAVE" disabled isloading />
      <Buttons {...filled} name="A NAME THAT IS TOO LONG FOR ITS BUTTON SHRINKS UNTIL IT FITS" />
    </>
  );
}

function TextFields({ theme }: SampleProps) {
  const { field, color } = looks(theme);
  // Starts filled while the other two start empty, so that a value and the hints can be seen side
  // by side.
  const [name, setName] = useState('Miles Harrow');
  const [email, setEmail] = useState('');
  const [course, setCourse] = useState('');
  return (
    <View>
      <TextInputWithButton
        {...field}
        value={name}
        onChangeText={setName}
        placeholder="First Name"
        autoCapitalize="words"
      />
      <TextInputWithButton
        {...field}
        value={email}
        onChangeText={setEmail}
        placeholder="Email"
        keyboardType="email-address"
      />
      <TextInputWithButton
        {...field}
        value={course}
        onChangeText={setCourse}
        placeholder="Search by city, zip or course name"
        isleftIconVisible
        leftimage={Icons.newSearch}
        tintColor={color}
      />
    </View>
  );
}

function PhoneField({ theme }: SampleProps) {
  const { field, color } = looks(theme);
  // Already formatted, because the field shows its value as it is and formats only what is typed
  // afterwards.
  const [number, setNumber] = useState('(217) 555-0102');
  // Kept apart from the number, as the field reports the two through separate callbacks. Both have
  // to be stored, or a pasted number would lose its code.
  const [countryCode, setCountryCode] = useState('+1');
  return (
    <PhoneNumberInput
      {...field}
      innerColor={color}
      placeholder="Phone"
      value={number}
      onChangeText={setNumber}
      countryCode={countryCode}
      onCountryCodeChange={setCountryCode}
    />
  );
}

/**
 * Outside the component, so the picker gets the same list at each drawing.
 */
const scorings = ['Stroke play', 'Match play', 'Stableford', 'Scramble', 'Best ball', 'Skins'];

/**
 * The selector only shows the choice and opens the picker; the state here connects the two. An
 * empty choice leaves the selector with its placeholder.
 */
function Choices({ theme }: SampleProps) {
  const { field, color, text } = looks(theme);
  const [open, setOpen] = useState(false);
  const [scoring, setScoring] = useState('');
  // Choosing also closes the picker, while a press on the backdrop closes it and leaves the choice
  // as it was.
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

function CourseSearch({ theme }: SampleProps) {
  const { color, card } = looks(theme);
  // Shared by the empty and the filled button. `as const` keeps the width's type at exactly
  // '100%'; in an object it would otherwise widen to any string, which a style's width doesn't
  // accept.
  const search = {
    ...card,
    width: '100%' as const,
    height: normalize(42),
    placeholder: 'Search by city, zip or course name',
    placeholderTextColor: color,
    iconColor: color,
    fontSize: normalize(12),
    // Stands in for the search screen, which the gallery doesn't open.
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

function Dialogs({ theme }: SampleProps) {
  // One name instead of a flag for each dialog, so two can't be open at once. Undefined means that
  // all are closed.
  const [open, setOpen] = useState<'stacked' | 'beside' | 'confirm' | 'sheet'>();
  const { text } = looks(theme);
  // Every answer ends here, since no dialog has anything to carry out. The bare `close` on the
  // first `DialogBox` is a prop with the value true and not this function.
  const close = () => setOpen(undefined);
  // The first two dialogs share all of this and differ in `type` and `close`, which makes their
  // layouts easy to compare.
  const dialog = {
    title: 'Finish round?',
    description: 'You have played 14 of 18 holes. The round is saved as it is.',
    button1Text: 'FINISH ROUND',
    button2Text: 'PLAY ON',
    button1Press: close,
    button2Press: close,
    onNoPress: close,
  };
  return (
    <>
      <Opener theme={theme} name="DIALOG, BUTTONS STACKED" onPress={() => setOpen('stacked')} />
      <Opener theme={theme} name="DIALOG, BUTTONS SIDE BY SIDE" onPress={() => setOpen('beside')} />
      <Opener theme={theme} name="CONFIRMATION" onPress={() => setOpen('confirm')} />
      <Opener theme={theme} name="SHEET" onPress={() => setOpen('sheet')} />
      <DialogBox {...dialog} visible={open === 'stacked'} close />
      <DialogBox {...dialog} visible={open === 'beside'} type="h" />
      <ConfirmBox
        visible={open === 'confirm'}
        title="Remove device"
        description="Lumora+ leaves your list. You can pair it again at any time."
        onYesPress={close}
        onNoPress={close}
        onBackPress={close}
      />
      <GestureTemplate isVisible={open === 'sheet'} onPressCancel={close}>
        <View style={{ padding: normalize(24), gap: normalize(12) }}>
          <Text style={[text, { fontSize: normalize(18) }]}>Tee time at Heron Bend</Text>
          <Text style={text}>Miles, Ines and two guests play on Saturday at 9:40.</Text>
          <Opener theme={theme} name="JOIN" onPress={() => showToast('You play on Saturday')} />
        </View>
      </GestureTemplate>
    </>
  );
}

/**
 * The file name is appended as it is, so `IMAGE_URL` has to end with its own slash. Built once,
 * the sources stay the same objects at each drawing.
 */
const welcomePictures = ['welcome-1.jpg', 'welcome-2.jpg', 'welcome-3.jpg'].map((file) => ({
  uri: AppConfig.IMAGE_URL + file,
}));

/**
 * The facts differ in length, but each slide has the same fixed height and centres its text.
 */
function Sliders({ theme }: SampleProps) {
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
 * The negative margin takes back the padding of 16 that the gallery's page puts around its
 * samples, so the pictures reach both edges. It has to change together with that padding.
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
 * Three cases beside each other: a picture from the server, an address that is meant to have none,
 * and no source at all. The last two are there to show what appears in place of a picture.
 */
function RemotePictures() {
  const size = normalize(64);
  // The same for all three, so only the source differs. A radius of half the size makes a circle.
  const picture = {
    defaultSource: Icons.no_user as number,
    resizeMode: 'cover' as const,
    style: { width: size, height: size, borderRadius: size / 2 },
  };
  return (
    <View style={styles.row}>
      <ImageUs {...picture} source={welcomePictures[0]} />
      <ImageUs {...picture} source={{ uri: `${AppConfig.IMAGE_URL}missing.jpg` }} />
      <ImageUs {...picture} />
    </View>
  );
}

function Busy({ theme }: SampleProps) {
  const { card, text } = looks(theme);
  const [visible, setVisible] = useState(false);
  // Nothing in the busy layer can be pressed to close it, so the timer has to: it hides the layer
  // after three seconds.
  const show = () => {
    setVisible(true);
    setTimeout(() => setVisible(false), 3000);
  };
  // The first loader lies in a modal over the whole screen. The second is placed inside a card,
  // whose fixed height gives it an area to cover.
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
 * Both functions are called `showErrorAlert` in their own modules. The import renames them, so
 * that the two kinds of message can be told apart here.
 */
function Messages({ theme }: SampleProps) {
  return (
    <>
      <Opener theme={theme} name="TOAST" onPress={() => showToast('Please connect with internet!')} />
      <Opener theme={theme} name="ALERT" onPress={() => showAlert('The handicap service takes its time.')} />
    </>
  );
}

/** A name below what it names, in a grid. */
function Named({ name, theme, children }: SampleProps & { name: string; children: ReactNode }) {
  // A long name is cut to one line, which keeps the cells of a row equally high.
  return (
    <View style={styles.named}>
      {children}
      <Text numberOfLines={1} style={[styles.caption, { color: looks(theme).color }]}>
        {name}
      </Text>
    </View>
  );
}

function FontSamples({ theme }: SampleProps) {
  // Goes through all of `Fonts`, so a font added there appears without a change here. Its family
  // comes after the text style, which would otherwise set the regular one.
  return Object.entries(Fonts).map(([name, fontFamily]) => (
    <Text key={name} style={[looks(theme).text, { fontFamily }]}>
      {name} 0123456789
    </Text>
  ));
}

/**
 * Also follows its source by itself. The swatches have a grey border, so that a colour equal to
 * the page's ground, or a transparent one, still shows its place.
 */
function ColorSamples({ theme }: SampleProps) {
  return (
    <View style={styles.grid}>
      {Object.entries(Colors).map(([name, color]) => (
        <Named key={name} name={name} theme={theme}>
          <View style={[styles.swatch, { backgroundColor: color }]} />
        </Named>
      ))}
    </View>
  );
}

/**
 * Draws each entry of `Icons` by its kind. An object with `layers` is an animation and plays in a
 * loop; anything else goes to `Image`, including an object without them. The `typeof` check has to
 * come first, because `in` throws on a number, which is what a bundled picture is on phones.
 */
function Pictures({ theme }: SampleProps) {
  return (
    <View style={styles.grid}>
      {Object.entries(Icons).map(([name, picture]) => (
        <Named key={name} name={name} theme={theme}>
          {typeof picture === 'object' && 'layers' in picture ? (
            <Animation source={picture} loop style={styles.picture} />
          ) : (
            <Image source={picture as ImageSourcePropType} resizeMode="contain" style={styles.picture} />
          )}
        </Named>
      ))}
    </View>
  );
}

/**
 * A grid cell is 80 wide, and swatches and pictures are 72, which leaves 4 on either side of them.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 16 },
  slide: { alignItems: 'center', justifyContent: 'center' },
  whole: { width: '100%', height: '100%' },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  named: { width: 80, alignItems: 'center', gap: 4 },
  caption: { fontSize: 9, fontFamily: Fonts.RobotoRegular },
  swatch: { width: 72, height: 32, borderRadius: 6, borderWidth: 1, borderColor: Colors.grey },
  // Between black and white, so that pictures for dark and for light pages both show.
  picture: { width: 72, height: 72, backgroundColor: Colors.grey },
});

/** What the gallery shows, in order. */
export const basics: Record<string, (props: SampleProps) => ReactNode> = {
  'Page, PageParts and Fields': PageOfParts,
  TextStroke: OutlinedTexts,
  Buttons: ButtonSamples,
  TextInputWithButton: TextFields,
  'PhoneNumberInput and SearchPicker': PhoneField,
  'Selector and Picker': Choices,
  SearchCourseButton: CourseSearch,
  'DialogBox, ConfirmBox and GestureTemplate': Dialogs,
  Slider: Sliders,
  Carousel: Carousels,
  ImageUs: RemotePictures,
  'Loader and SectionLoader': Busy,
  'ToastMessage and AlertMessage': Messages,
  Fonts: FontSamples,
  Colors: ColorSamples,
  Icons: Pictures,
};
