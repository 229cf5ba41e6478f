/*
 * Holds what the gallery's samples share: their types, colours that follow the theme, button
 * props, ready handlers and lists of sample data. A sample receives the theme as a prop and passes
 * it to looks while rendering, so its colours follow a change of theme. The button props and lists
 * are built once when the module loads and carry no theme colour, which is why callers add colours
 * themselves.
 */
import type { ComponentType } from 'react';
import { AppConfig } from '@/core/AppConfig';
import type { ThemeName } from '@/core/run';
import { showErrorAlert as showToast } from '@/core/ToastMessage';
import { Buttons, Colors, Fonts, getClassicColor, hexToRgbA, Icons, normalize } from '@/ui';

export type SampleProps = { theme: ThemeName };
/** By the names of the parts that they show. */
export type Samples = Record<string, ComponentType<SampleProps>>;

/** The colours that most screens give their texts, cards and fields. */
export function looks(theme: ThemeName) {
  // Text, placeholder and border all derive from this one colour, the last two at opacities of 0.5
  // and 0.3, so they stay matched in every theme.
  const color = getClassicColor(theme, Colors.white_light);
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
 * The radius is half the height, which rounds the ends fully; change the two together.
 */
export const button = {
  text: true,
  height: normalize(40),
  borderRadius: normalize(20),
  paddingHorizontal: normalize(16),
  fontSize: normalize(12),
  fontFamily: Fonts.RobotoBold,
  lSpacing: 1.5,
};

/** A button that opens a layer. */
export function Opener({ name, onPress, theme }: SampleProps & { name: string; onPress: () => void }) {
  const { color } = looks(theme);
  return <Buttons {...button} name={name} onPress={onPress} color={color} borderWidth={1} borderColor={color} />;
}

/**
 * The name is joined to the base address without a separator, so any slash between them must come
 * from IMAGE_URL.
 */
export const welcomePictures = ['welcome-1.jpg', 'welcome-2.jpg', 'welcome-3.jpg'].map((file) => ({
  uri: AppConfig.IMAGE_URL + file,
}));

/**
 * Returns a handler instead of showing the toast at once, so it can be called while rendering and
 * the toast waits for the press. The handler ignores its arguments and so fits callbacks that pass
 * a value.
 */
export const say = (text: string) => () => showToast(text);

/**
 * Each value equals the entry's position, so a choice of 9 is the last one, "Activity".
 */
export const actions = [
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

/**
 * Runs from "13" to "85", since the last index is 72. The entries are strings, and a position is
 * the age less 13.
 */
export const ages = Array.from({ length: 73 }, (_, index) => String(13 + index));
