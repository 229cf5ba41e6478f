/*
 * Shows the first file of a message large in a fading modal layer, with up to 50 characters of its
 * text below.
 */
import { StyleSheet, View } from 'react-native';
import { shorten } from '@/core/Utils';
import { SharpeningPicture } from '@/social/chat/SharpeningPicture';
import type { ChatMessage } from '@/store/chat/records';
import { Colors, Fonts, ModalLayer, normalize, Text } from '@/ui';

type PhotoViewerProps = {
  /** Stays while the viewer goes away. */
  message: ChatMessage | null;
  /**
   * Separate from message because the fade out takes a second: clearing the message to close would
   * empty the picture while it can still be seen.
   */
  visible: boolean;
  onClose: () => void;
};

/** A chat's photo over the whole screen. */
export function PhotoViewer({ message, visible, onClose }: PhotoViewerProps) {
  const size = { width: normalize(310), height: normalize(400) };
  return (
    <ModalLayer
      visible={visible}
      onClose={onClose}
      label="Photo"
      animationIn="fade"
      animationOut="fade"
      animationInTiming={800}
      animationOutTiming={1000}
      backdropOpacity={0.9}
    >
      <View style={[styles.part, { gap: normalize(12) }]}>
        <SharpeningPicture
          path={message?.files?.[0]?.file}
          thumb={message?.thumb}
          resizeMode="contain"
          style={[size, styles.photo]}
        />
        <Text style={[styles.caption, { fontSize: normalize(13), lineHeight: normalize(19) }]}>
          {shorten(message?.text, 50)}
        </Text>
      </View>
    </ModalLayer>
  );
}

/**
 * Without pointer events, touches on the photo and caption go through to what lies behind them.
 * The maxWidth keeps the fixed width from running over a narrow screen.
 */
const styles = StyleSheet.create({
  part: { alignItems: 'center', pointerEvents: 'none' },
  photo: { maxWidth: '100%' },
  caption: { color: Colors.white, fontFamily: Fonts.RobotoRegular, textAlign: 'center' },
});
