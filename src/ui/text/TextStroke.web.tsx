/*
 * Joins the offsets that textOutline gives for a child's style and the profile's language into one
 * CSS text-shadow, so each child is drawn once.
 */
import { Children, cloneElement, isValidElement } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { useAppSelector } from '@/store/hooks';
import { Text } from '@/ui/text/Text';
import { type TextStrokeProps, textOutline } from '@/ui/text/textOutline';

/** Draws texts with an outline around their letters: a browser gives one text all the shadows. */
export function TextStroke({ stroke, color, style, children }: TextStrokeProps) {
  const language = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?.language);
  return (
    <View style={{ opacity: StyleSheet.flatten(style)?.opacity ?? 1, maxWidth: '100%' }}>
      {Children.map(children, (child) => {
        // A bare string has no style to work from and is drawn without an outline.
        if (!isValidElement<{ style?: StyleProp<TextStyle> }>(child)) return <Text>{child}</Text>;
        const { offsets, face } = textOutline(child.props.style, { stroke, color }, language);
        // An offset of 0 both ways would lie right behind the letters, so it is left out; 0.5 and
        // 0 in black give "0.5px 0px black".
        const textShadow = offsets
          .filter(({ width, height }) => width !== 0 || height !== 0)
          .map(({ width, height }) => `${width}px ${height}px ${color ?? ''}`)
          .join();
        // Later styles win, so the face replaces the child's own font.
        return cloneElement(child, { style: [child.props.style, face, { textShadow } as TextStyle] });
      })}
    </View>
  );
}
