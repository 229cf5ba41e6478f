/*
 * Shows a list in a modal card and narrows it while the golfer types. What was typed is held
 * twice: text is what the field shows, query is what the entries are filtered by. Typing sets
 * both, while a new list clears the query alone. The card's measured height sets its minimum
 * height and limits how far it moves up for the keyboard. Nothing here reports a choice, so the
 * rows that renderData draws have to do that themselves.
 */
import { useContext, useState } from 'react';
import { Animated, FlatList, Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { useTranslate } from '@/i18n/Localization';
import { useAppSelector } from '@/store/hooks';
import type { PickerProps } from '@/ui/choices/Picker';
import { ModalContent, ModalLayer } from '@/ui/dialogs/ModalLayer';
import { useKeyboardLift } from '@/ui/dialogs/useKeyboardLift';
import { Colors } from '@/ui/look/Colors';
import { Fonts } from '@/ui/look/Fonts';
import { Icons } from '@/ui/look/Icons';
import { normalize } from '@/ui/look/normalize';
import { getClassicColor, hexToRgbA } from '@/ui/look/themeColors';
import { Text } from '@/ui/text/Text';
import { TextInput } from '@/ui/text/TextInput';

/**
 * A missing name or code counts as empty text in the search.
 */
type Searchable = { name?: string; code?: string };

/** How far the card moves up for the keyboard, in points. */
const LIFT = 100;

/** A list to choose from, with a search box above it. */
export function SearchPicker<Entry extends Searchable>({
  dataList,
  modalVisible = false,
  renderData,
  onBackdropPress,
  backgroundColor = 'white',
  height = normalize(400),
}: Omit<PickerProps<Entry>, 'label' | 'paddingLeft' | 'rows' | 'empty'>) {
  const translated = useTranslate();
  const theme = useAppSelector((state) => state.ProfileReducer.theme);
  const [text, setText] = useState('');
  const [query, setQuery] = useState('');
  // The card keeps its tallest height while the golfer types, so that the search box stays in its place.
  const [tallest, setTallest] = useState(0);

  // The props of the render before, kept to notice an opening or a new list.
  const [last, setLast] = useState({ modalVisible, dataList });
  // Setting state while rendering makes React run the component again before it draws the
  // children, so the old search doesn't flash up. setLast must come with it: otherwise the
  // condition would stay true and React would give up after too many renders. Lists are compared
  // by identity, so a caller that builds a new array for each render clears the query each time.
  if (last.modalVisible !== modalVisible || last.dataList !== dataList) {
    setLast({ modalVisible, dataList });
    if (last.dataList !== dataList) setQuery('');
    // Closing resets nothing; the old text goes at the next opening. The height is cleared too, so
    // that the card is measured anew.
    if (modalVisible && !last.modalVisible) {
      setText('');
      setQuery('');
      setTallest(0);
    }
  }

  const window = useWindowDimensions();
  // Without a provider the context is null, and the inset then counts as 0.
  const insetTop = useContext(SafeAreaInsetsContext)?.top ?? 0;
  // Free space above a card in the middle of the window, below the inset. With a window of 800, a
  // card of 600 and an inset of 50 it is 100 - 50 = 50, so the card rises by 50 and not by the
  // full LIFT. Before the first layout tallest is 0.
  const room = Math.max(0, (window.height - tallest) / 2 - insetTop);
  const translateY = useKeyboardLift(Math.min(LIFT, room), 200);

  // Below, the minimum height is capped by height, so that it can't exceed the maximum. Rows are
  // keyed by index, as an entry may lack a name or a code; a row is thus reused for another entry
  // when the query changes.
  const entries = matching(dataList, query);
  const faint = theme === 'classic' ? hexToRgbA(Colors.white_light, 0.5) : Colors.white_light;
  return (
    <ModalLayer
      visible={modalVisible}
      onClose={onBackdropPress}
      label={translated('select country')}
      animationIn="fade"
      animationInTiming={800}
      // While it moved out, it would keep taps and digits from the page.
      animationOutTiming={0}
      backdropOpacity={0.6}
    >
      <Animated.View
        onLayout={({ nativeEvent }) => setTallest(Math.max(tallest, nativeEvent.layout.height))}
        style={[
          styles.card,
          { backgroundColor, borderRadius: normalize(10), maxHeight: height, minHeight: Math.min(tallest, height) },
          { transform: [{ translateY }] },
        ]}
      >
        <ModalContent>
          <View
            style={[
              styles.search,
              { backgroundColor, borderColor: Colors.white_light, borderWidth: normalize(1) },
              { borderRadius: normalize(40), margin: normalize(10), paddingHorizontal: normalize(12) },
            ]}
          >
            <Image
              source={Icons.newSearch}
              resizeMode="contain"
              style={{ width: normalize(20), height: normalize(20), tintColor: faint }}
            />
            <TextInput
              aria-label={translated('search your country')}
              placeholder={translated('search your country')}
              placeholderTextColor={faint}
              autoCorrect={false}
              value={text}
              onChangeText={(typed) => {
                // Kept as typed, blanks included; matching trims its own copy.
                setText(typed);
                setQuery(typed);
              }}
              style={[
                styles.field,
                {
                  height: normalize(40),
                  fontFamily: Fonts.RobotoRegular,
                  fontSize: normalize(12),
                  color: Colors.white_light,
                },
                { paddingHorizontal: normalize(8) },
              ]}
            />
          </View>
          {entries.length === 0 && (
            <Text
              style={[
                styles.nothing,
                { color: getClassicColor(theme, Colors.white_light, 'W'), padding: normalize(10) },
                { fontFamily: Fonts.RobotoRegular, fontSize: normalize(16) },
              ]}
            >
              {translated('no record found')}
            </Text>
          )}
          <FlatList
            data={entries}
            renderItem={renderData}
            keyExtractor={(_, index) => String(index)}
            initialNumToRender={15}
            showsVerticalScrollIndicator={false}
            keyboardShouldPersistTaps="handled"
            keyboardDismissMode="on-drag"
            style={styles.list}
          />
        </ModalContent>
      </Animated.View>
    </ModalLayer>
  );
}

/** The entries whose name begins with the text searched for, or whose code contains it. */
function matching<Entry extends Searchable>(entries: readonly Entry[] = [], text: string): readonly Entry[] {
  // An empty query keeps every entry, since any text starts with and contains the empty string.
  // "+4" keeps "+46" and "+49".
  const query = text.trim().toLowerCase();
  return entries.filter(
    ({ name, code }) => (name ?? '').toLowerCase().startsWith(query) || (code ?? '').toLowerCase().includes(query),
  );
}

const styles = StyleSheet.create({
  card: { width: '90%', flexShrink: 1, overflow: 'hidden' },
  search: { flexDirection: 'row', alignItems: 'center' },
  field: { flex: 1, minWidth: 0, outlineStyle: 'solid', outlineWidth: 0 },
  nothing: { textAlign: 'center' },
  list: { flexGrow: 0, flexShrink: 1 },
});
