import type { DimensionValue } from 'react-native';

type YourSettingProps = {
  /** Of the panel and of the unit that isn't chosen. */
  backgroundColor?: string;
  borderColor?: string | null;
  borderRightWidth?: number;
  width?: DimensionValue;
  marginTop?: number;
  marginBottom?: number;
  /** Whether the panel has a heading. */
  headingTxt?: boolean;
  /** Of the lines between the settings. */
  sectionBgBorderColor?: string;
  /** The panel is a step of the questionnaire. */
  isRegisterFlow?: boolean;
};

/** The golfer's units and what the app helps with. */
export function YourSetting(_: YourSettingProps) {
  return null;
}
