/*
 * Dresses `Selector` up as a page field: the texts and the press handler pass straight through,
 * while colours, margins and picture sizes are set here. Callers can hand over just the picked
 * props, so the look stays the same wherever the field is used.
 */
import type { ComponentProps } from 'react';
import type { ImageSourcePropType } from 'react-native';
import { Selector } from '@/ui/choices/Selector';
import { normalize } from '@/ui/look/normalize';
import { useTheme } from '@/ui/look/theme';
import { hexToRgbA } from '@/ui/look/themeColors';

type OpeningFieldProps = Pick<ComponentProps<typeof Selector>, 'label' | 'value' | 'placeholder' | 'onPress'> & {
  /**
   * Left out, it also turns off the icon's place at the left.
   */
  picture?: ImageSourcePropType;
  /** At its end, drawn 320 wide. */
  end: ImageSourcePropType;
  /**
   * One length for both height and width, scaled by `normalize`.
   */
  endSize: number;
};

/** A field that isn't typed in but opens a sheet. */
export function OpeningField({ picture, end, endSize, ...rest }: OpeningFieldProps) {
  const { text: color, field } = useTheme();
  const side = normalize(20);
  const endSide = normalize(endSize);
  return (
    <Selector
      {...rest}
      textColor={color}
      placeholderTextColor={hexToRgbA(color, 0.6)}
      borderWidth={1}
      borderColor={field}
      marginTopContainer={0}
      marginBottom={0}
      isleftIconVisible={picture !== undefined}
      leftIcon={picture}
      leftIconWidth={side}
      leftIconHeight={side}
      leftIconTintColor={color}
      rightimage={end}
      rightimageheight={endSide}
      rightimagewidth={endSide}
      rightimageMarginRight={0}
      tintColor={color}
    />
  );
}
