/*
 * Asks for the tutorials of a model, shows them two at a time in a pager and plays the pressed one
 * on a sheet. The list comes by way of the store: the effect dispatches the request, and the
 * selector picks up the answer.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { whenConnected } from '@/core/connectionrequest';
import { deviceOperations } from '@/device';
import { useTranslate } from '@/i18n/Localization';
import type { Product } from '@/store/devices/records';
import { devicesActions } from '@/store/devices/slice';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { CardTitle, normalize, Pager, PageText, Sheet, VideoPicture, VideoPlayer } from '@/ui';

/** The videos that explain a model; one that is pressed plays on a sheet. */
export function Tutorials({ product: { _id: id, title: model } }: { product: Product }) {
  const translate = useTranslate();
  const dispatch = useAppDispatch();
  const videos = useAppSelector((state) => state.DevicesReducer.tutorialList?.data) ?? [];
  // Stays set when the sheet closes, so that the sheet keeps its title and video as it goes;
  // `isOpen` alone says whether it shows.
  const [played, setPlayed] = useState<(typeof videos)[number]>();
  const [isOpen, setIsOpen] = useState(false);

  // Runs again for another model, as the request names it by `id`.
  useEffect(() => {
    whenConnected(() => dispatch(devicesActions.tutorialListRequest({ id, lang: deviceOperations.getLan() })));
  }, [dispatch, id]);

  // This has to stand below the hooks, which React needs in the same order at each render. With no
  // videos the heading goes as well.
  if (videos.length === 0) return null;
  return (
    <View style={[styles.tutorials, { gap: normalize(8) }]}>
      <CardTitle title={`${translate('explore the')} ${model}`} />
      <Pager
        pages={videos}
        inView={2}
        canSwipe={false}
        hasArrows
        renderPage={(video) => (
          <>
            <VideoPicture
              link={video.youtubeVideoLink}
              title={video.title}
              style={{ borderRadius: normalize(10) }}
              onPress={() => {
                // The video is set along with the flag, so the sheet opens with the pressed one
                // and not the one before.
                setPlayed(video);
                setIsOpen(true);
              }}
            />
            <PageText numberOfLines={2} style={styles.title}>
              {video.title}
            </PageText>
          </>
        )}
      />
      <Sheet visible={isOpen} title={played?.title} onClose={() => setIsOpen(false)}>
        <VideoPlayer link={played?.youtubeVideoLink} title={played?.title ?? ''} />
      </Sheet>
    </View>
  );
}

const styles = StyleSheet.create({
  tutorials: { width: '100%' },
  title: { textTransform: 'uppercase', textAlign: 'left' },
});
