import { StyleSheet, View } from 'react-native';
import { ResultPicture } from '@/device/overlays/GlobalLoader';
import { Heading, Message, Overlay, OverlayButton, StatusCard } from '@/device/overlays/Overlay';
import { BusyAnimation } from '@/ui';

type RoundLoaderProps = {
  error?: boolean;
  heading?: string;
  subText?: string;
  /** Asks whether to open the round that runs on the watch. */
  reEnterRound?: boolean;
  /** Hides the overlay. */
  sendCallback: () => void;
  /** Opens the round. */
  sendToTeamViewerCallBack: () => void;
};

/** Covers the app while the round that runs on a watch is fetched. */
export function RoundLoader({
  error = false,
  heading = '',
  subText = '',
  reEnterRound = false,
  sendCallback,
  sendToTeamViewerCallBack,
}: RoundLoaderProps) {
  return (
    <Overlay kind="liveRound" label={heading}>
      <StatusCard>
        <Heading text={heading} />
        {!reEnterRound && (error ? <ResultPicture done={false} /> : <BusyAnimation />)}
        <Message text={subText} />
        {error && <OverlayButton name="Close" look="white" onPress={sendCallback} />}
        {reEnterRound && (
          <View style={styles.row}>
            <OverlayButton name="no" look="dark" onPress={sendCallback} />
            <OverlayButton name="yes" look="blue" onPress={sendToTeamViewerCallBack} />
          </View>
        )}
      </StatusCard>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  row: { alignSelf: 'stretch', flexDirection: 'row', gap: 12 },
});
