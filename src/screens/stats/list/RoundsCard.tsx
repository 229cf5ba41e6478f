import { useCallback, useRef, useState } from 'react';
import type { FlatList } from 'react-native';
import { StyleSheet, View } from 'react-native';
import { useTranslate } from '@/i18n/Localization';
import { RoundRow, roundRowHeight } from '@/screens/stats/list/RoundRow';
import type { GolfRound } from '@/store/master/records';
import { Card, Icons, List, RoundButton, useTheme } from '@/ui';

type RoundsCardProps = {
  rounds: readonly GolfRound[];
  /** Both stay the same functions, so that rows can stand as they are. */
  onOpen: (round: GolfRound) => void;
  onDelete: (round: GolfRound) => void;
};

/** Of more rounds the card shows a part, which scrolls by itself. */
const MOST_SHOWN = 3.5;

/** All of a golfer's rounds. */
export function RoundsCard({ rounds, onOpen, onDelete }: RoundsCardProps) {
  const translate = useTranslate();
  const list = useRef<FlatList<GolfRound>>(null);
  const offset = useRef(0);
  const [isAtEnd, setIsAtEnd] = useState(false);
  const rowHeight = roundRowHeight();
  const renderRow = useCallback(
    (round: GolfRound) => <RoundRow round={round} onPress={() => onOpen(round)} onDelete={() => onDelete(round)} />,
    [onOpen, onDelete],
  );
  const isScrolling = rounds.length > MOST_SHOWN;
  return (
    <Card isMain title={translate('my rounds')} picture={Icons.rounds}>
      <View style={{ height: Math.min(rounds.length, MOST_SHOWN) * rowHeight }}>
        <List
          isNested
          ref={list}
          rows={rounds}
          keyOf={({ _id }) => _id}
          renderRow={renderRow}
          rowHeight={rowHeight}
          empty={null}
          onMove={(moved, isEnd) => {
            offset.current = moved;
            setIsAtEnd(isEnd);
          }}
        />
      </View>
      {isScrolling && (
        <View style={[styles.more, isAtEnd && styles.hidden]}>
          <More onPress={() => list.current?.scrollToOffset({ offset: offset.current + MOST_SHOWN * rowHeight })} />
        </View>
      )}
    </Card>
  );
}

function More({ onPress }: { onPress: () => void }) {
  const translate = useTranslate();
  const { text, tile } = useTheme();
  return (
    <RoundButton
      name={translate('next')}
      picture={Icons.round_down}
      size={30}
      color={tile}
      tint={text}
      onPress={onPress}
    />
  );
}

const styles = StyleSheet.create({
  more: { alignItems: 'center' },
  // Its room stays.
  hidden: { opacity: 0, pointerEvents: 'none' },
});
