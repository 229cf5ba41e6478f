const families = {
  RobotoBlack: 'Roboto-Black',
  RobotoBlackItalic: 'Roboto-BlackItalic',
  RobotoBold: 'Roboto-Bold',
  RobotoBoldItalic: 'Roboto-BoldItalic',
  RobotoItalic: 'Roboto-Italic',
  RobotoLight: 'Roboto-Light',
  RobotoLightItalic: 'Roboto-LightItalic',
  RobotoMedium: 'Roboto-Medium',
  RobotoMediumItalic: 'Roboto-MediumItalic',
  RobotoRegular: 'Roboto-Regular',
  RobotoThin: 'Roboto-Thin',
  RobotoThinItalic: 'Roboto-ThinItalic',
} as const;

export type FontFamily = (typeof families)[keyof typeof families];

type FontTable = typeof families & {
  /** Fields and pickers ask for these too: without an entry the platform's own font shows. */
  readonly [Name in 'LexendLight' | 'RobotoCondensedRegular']?: string;
};

/** The font families that ship with the app. */
export const Fonts: FontTable = families;
