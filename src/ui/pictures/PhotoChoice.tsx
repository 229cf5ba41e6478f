import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { showErrorAlert } from '@/core/ToastMessage';
import { useTranslate } from '@/i18n/Localization';
import { links } from '@/native/links';
import { photos } from '@/native/photos';
import type { Photo } from '@/native/photos/types';
import { systemAlert } from '@/native/systemAlert';
import { Picker } from '@/ui/choices/Picker';
import { ListRow } from '@/ui/lists/ListRow';
import { Icons } from '@/ui/look/Icons';
import { normalize } from '@/ui/look/normalize';
import { Ground, useTheme } from '@/ui/look/theme';

/** What the golfer can press in the sheet; photos come cut to these sizes. */
const sources = [
  {
    name: 'take photo',
    picture: Icons.camera,
    pick: () => photos.take({ width: normalize(300), height: normalize(400) }),
  },
  { name: 'select photo', picture: Icons.galary, pick: () => photos.choose({ width: 500, height: 500 }) },
] as const;

type Source = (typeof sources)[number];

/** Phones open neither camera nor photos while the sheet is still going away; in milliseconds. */
const SHEET_GONE = 1000;

type PhotoChoiceProps = {
  /** What a screen reader calls it, and the sheet. */
  name: string;
  onPhoto: (photo: Photo) => void;
  /** What is pressed: the photo as it is, or a picture of a camera. */
  children: ReactNode;
};

/** Asks where a new photo comes from, and hands it over. */
export function PhotoChoice({ name, onPhoto, children }: PhotoChoiceProps) {
  const translate = useTranslate();
  const { list: backgroundColor } = useTheme();
  const [choosing, setChoosing] = useState(false);

  function startAfterSheet({ pick }: Source) {
    setChoosing(false);
    // Such as a file that is no picture.
    setTimeout(() => handOver(pick).catch(() => showErrorAlert(translate('Something went wrong'))), SHEET_GONE);
  }

  async function handOver(pick: Source['pick']) {
    const photo = await pick();
    if (photo === 'refused') tellOfPermission();
    if (typeof photo !== 'string') onPhoto(photo);
  }

  function tellOfPermission() {
    systemAlert.show(translate('permission_denied'), translate('permission denied'), [
      { text: translate('cancel'), style: 'cancel' },
      { text: translate('settings'), onPress: links.openSettings },
    ]);
  }

  return (
    <>
      <Pressable
        role="button"
        aria-label={name}
        onPress={() => setChoosing(true)}
        hitSlop={normalize(8)}
        style={({ pressed }) => [styles.photo, pressed && styles.pressed]}
      >
        {children}
      </Pressable>
      <Picker
        dataList={sources}
        modalVisible={choosing}
        onBackdropPress={() => setChoosing(false)}
        label={name}
        backgroundColor={backgroundColor}
        renderData={({ item }) => (
          <Ground name="list">
            <ListRow
              title={translate(item.name)}
              icon={item.picture}
              end={null}
              onPress={() => startAfterSheet(item)}
            />
          </Ground>
        )}
      />
    </>
  );
}

const styles = StyleSheet.create({ photo: { alignItems: 'center' }, pressed: { opacity: 0.6 } });
