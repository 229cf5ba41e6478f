import { StyleSheet, View } from 'react-native';
import type { HoleResult } from '@/store/master/records';
import { Fonts } from '@/ui/look/Fonts';
import { normalize } from '@/ui/look/normalize';
import { useTheme } from '@/ui/look/theme';
import { Text } from '@/ui/text/Text';

type ScoreMarkProps = {
  score: number | string;
  /** Par, an albatross and none leave the score without a mark. */
  result?: HoleResult;
  /** An ace is marked on a hole of par 3 only. */
  par?: number;
  /** Of the outer mark, drawn 320 wide. */
  size?: number;
  color?: string;
};

/** A hole's score as scorecards write it: in circles under par, in squares over it. */
export function ScoreMark({ score, result, par, size = 35, color }: ScoreMarkProps) {
  const { text } = useTheme();
  const tint = color ?? text;
  const mark = result && (result !== 'ace' || par === 3) ? marks[result] : undefined;
  const outer = normalize(size);
  const inner = Math.round(outer * 0.8);
  const outline = (side: number, isDrawn: boolean) => [
    styles.outline,
    { width: side, height: side, borderRadius: mark?.isRound ? side / 2 : 0 },
    isDrawn && { borderColor: tint },
  ];
  return (
    <View style={outline(outer, mark?.lines === 2)}>
      <View style={outline(inner, mark !== undefined)}>
        <Text
          numberOfLines={1}
          adjustsFontSizeToFit
          style={{ color: tint, fontFamily: Fonts.RobotoBold, fontSize: Math.round(outer * 0.43) }}
        >
          {score}
        </Text>
      </View>
    </View>
  );
}

/**
 * What a hole's flags say of its score, before ("user_") or after handicap strokes ("net_user_"). A net bogey has no flag
 * of its own.
 */
export function holeResult(
  hole: Record<string, unknown>,
  flags: 'user_' | 'net_user_' = 'user_',
): HoleResult | undefined {
  return results.find((result) => hole[flags + result]);
}

const results: readonly HoleResult[] = [
  'ace',
  'albatross',
  'eagle',
  'birdie',
  'par',
  'bogey',
  'double_bogey',
  'triple_bogey',
  'over',
];

type Mark = { isRound: boolean; lines: 1 | 2 };

const marks: { [Result in HoleResult]?: Mark } = {
  ace: { isRound: true, lines: 2 },
  eagle: { isRound: true, lines: 2 },
  birdie: { isRound: true, lines: 1 },
  bogey: { isRound: false, lines: 1 },
  double_bogey: { isRound: false, lines: 2 },
  triple_bogey: { isRound: false, lines: 2 },
  over: { isRound: false, lines: 2 },
};

const styles = StyleSheet.create({
  outline: { alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderColor: 'transparent' },
});
