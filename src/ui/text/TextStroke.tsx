import { Children, cloneElement, isValidElement, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { useAppSelector } from '@/store/hooks';
import { Text } from '@/ui/text/Text';
import { type TextStrokeProps, textOutline } from '@/ui/text/textOutline';

/** Eight copies of a text lie on each other, since a phone gives a text one shadow only; the last one counts. */
const copies = [0, 1, 2, 3, 4, 5, 6, 7];
const LAST = 7;

/** Draws texts with an outline around their letters. */
export function TextStroke({ stroke, color, style, children }: TextStrokeProps) {
  const language = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?.language);

  const copyOf = (child: ReactNode, copy: number) => {
    if (!isValidElement<{ style?: StyleProp<TextStyle> }>(child)) return <Text>{child}</Text>;
    const { offsets, radius, face } = textOutline(child.props.style, { stroke, color }, language);
    const shadow = { textShadowOffset: offsets[copy], textShadowColor: color, textShadowRadius: radius };
    return cloneElement(child, { style: [child.props.style, face, shadow] });
  };

  return (
    <View style={{ opacity: StyleSheet.flatten(style)?.opacity ?? 1, maxWidth: '100%' }}>
      {copies.map((copy) => (
        <View key={copy} aria-hidden={copy !== LAST} style={copy !== LAST && StyleSheet.absoluteFill}>
          {Children.map(children, (child) => copyOf(child, copy))}
        </View>
      ))}
    </View>
  );
}
