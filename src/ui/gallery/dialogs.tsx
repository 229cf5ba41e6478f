/*
 * Shows the layers that open over a page: dialogs, sheets, toasts and alerts. Where a sample has
 * several layers, a single state names the one on show, or is undefined for none, so opening one
 * can never leave another of the same sample visible. A button sets the name, each layer compares
 * it with its own, and close clears it. Toasts and alerts need no such state, as a plain call
 * shows them.
 */
import { useRef, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { showErrorAlert as showAlert } from '@/core/AlertMessage';
import { showErrorAlert as showToast } from '@/core/ToastMessage';
import {
  ConfirmBox,
  DialogBox,
  DialogField,
  GestureTemplate,
  Icons,
  List,
  ListRow,
  MainButton,
  normalize,
  OtherButton,
  PageText,
  Ruler,
  SelectField,
  Sheet,
  SmallDialog,
  Text,
  Wheel,
} from '@/ui';
import { actions, ages, looks, Opener, type SampleProps, type Samples } from '@/ui/gallery/common';

/**
 * The button inside the sheet only shows a toast and leaves the sheet up; it closes through
 * onPressCancel.
 */
function Questions({ theme }: SampleProps) {
  const [open, setOpen] = useState<'stacked' | 'beside' | 'confirm' | 'sheet'>();
  const { text } = looks(theme);
  const close = () => setOpen(undefined);
  // Shared by the stacked and the side by side dialog, which differ only in the props set after
  // the spread. All three handlers just close, so either answer has the same effect here.
  const dialog = {
    title: 'Finish round?',
    description: 'You have played 14 of 18 holes. The round is saved as it is.',
    button1Text: 'FINISH ROUND',
    button2Text: 'PLAY ON',
    button1Press: close,
    button2Press: close,
    onNoPress: close,
  };
  return (
    <>
      <Opener theme={theme} name="DIALOG, BUTTONS STACKED" onPress={() => setOpen('stacked')} />
      <Opener theme={theme} name="DIALOG, BUTTONS SIDE BY SIDE" onPress={() => setOpen('beside')} />
      <Opener theme={theme} name="CONFIRMATION" onPress={() => setOpen('confirm')} />
      <Opener theme={theme} name="SHEET" onPress={() => setOpen('sheet')} />
      <DialogBox {...dialog} visible={open === 'stacked'} close />
      <DialogBox {...dialog} visible={open === 'beside'} type="h" />
      <ConfirmBox
        visible={open === 'confirm'}
        title="Remove device"
        description="Lumora+ leaves your list. You can pair it again at any time."
        onYesPress={close}
        onNoPress={close}
      />
      <GestureTemplate isVisible={open === 'sheet'} onPressCancel={close}>
        <View style={{ padding: normalize(24), gap: normalize(12) }}>
          <Text style={[text, { fontSize: normalize(18) }]}>Tee time at Heron Bend</Text>
          <Text style={text}>Miles, Ines and two guests play on Saturday at 9:40.</Text>
          <Opener theme={theme} name="JOIN" onPress={() => showToast('You play on Saturday')} />
        </View>
      </GestureTemplate>
    </>
  );
}

/**
 * Both message modules export a function under the same name, so the aliases given at the import
 * are what tells the toast from the alert.
 */
function Messages({ theme }: SampleProps) {
  return (
    <>
      <Opener theme={theme} name="TOAST" onPress={() => showToast('Please connect with internet!')} />
      <Opener theme={theme} name="ALERT" onPress={() => showAlert('The handicap service takes its time.')} />
    </>
  );
}

/**
 * The list and the wheel both run over ages. Its strings are unique, so each can serve as its own
 * row key. The wheel starts at index 5, which is "18", and reports an index rather than an age,
 * hence the lookup before the toast. The select field in the first sheet keeps its fixed choice of
 * 9, because its handler drops what is picked.
 */
function Sheets() {
  const [open, setOpen] = useState<'content' | 'list' | 'wheel' | 'ruler'>();
  const close = () => setOpen(undefined);
  // A ref and not a state, so a new handicap does not render the sheets again while the ruler is
  // in use. The value reaches the ruler's prop with the next render that something else causes:
  // after a move from 14 to 20, pressing Save clears the open state, and that render passes 20.
  const handicap = useRef(14);
  const sentence = 'Miles, Ines and two guests play on Saturday at 9:40.';
  return (
    <>
      <OtherButton name="Sheet with a choice" onPress={() => setOpen('content')} />
      <OtherButton name="Sheet with a list" onPress={() => setOpen('list')} />
      <OtherButton name="Sheet with a wheel" onPress={() => setOpen('wheel')} />
      <OtherButton name="Sheet with a ruler" onPress={() => setOpen('ruler')} />
      <Sheet visible={open === 'content'} onClose={close} title="Tee time at Heron Bend">
        <PageText>{sentence}</PageText>
        <SelectField label="Action button" choices={actions} chosen={9} onChoose={() => undefined} />
        <MainButton name="Join" onPress={close} />
      </Sheet>
      <Sheet visible={open === 'list'} onClose={close} title="Vote for next game" height="70%">
        <List
          rows={ages}
          keyOf={(age) => age}
          renderRow={(age, index) => <ListRow title={`Game ${age}`} hasLine={index > 0} />}
          empty=""
        />
        <MainButton name="Submit" onPress={close} />
      </Sheet>
      <Sheet visible={open === 'wheel'} onClose={close} label="How old are you?" isDraggable={false}>
        <Wheel label="Age" look="figures" items={ages} start={5} onChange={(index) => showToast(ages[index])} />
      </Sheet>
      <Sheet visible={open === 'ruler'} onClose={close} title="What's your handicap?" animationOutTiming={800}>
        <Ruler
          label="Handicap"
          shows="handicap"
          value={handicap.current}
          onChange={(value) => {
            // Without this the next render would pass the old handicap to the ruler again.
            handicap.current = value;
            showToast(`Handicap ${value}`);
          }}
        />
        <MainButton name="Save" onPress={close} />
      </Sheet>
    </>
  );
}

/**
 * The passcode and its error live here and not inside the dialog, and closing changes only which
 * layer is open. A code typed before closing is therefore still there when the dialog opens again.
 */
function Dialogs() {
  const [open, setOpen] = useState<'field' | 'picture'>();
  const [code, setCode] = useState('');
  // Set only by a press on the join button: an empty code puts the message in, any other code
  // clears it. Typing alone does not change it, and neither result closes the dialog.
  const [error, setError] = useState('');
  const close = () => setOpen(undefined);
  return (
    <>
      <OtherButton name="Dialog with a field" onPress={() => setOpen('field')} />
      <OtherButton name="Dialog with a picture" onPress={() => setOpen('picture')} />
      <SmallDialog
        visible={open === 'field'}
        onClose={close}
        isClosedByTap={false}
        hasCross
        title="Leaderboard passcode"
      >
        <DialogField placeholder="Passcode" maxLength={10} value={code} onChangeText={setCode} error={error} />
        <MainButton name="Join leaderboard" onPress={() => setError(code ? '' : 'Please enter the passcode.')} />
      </SmallDialog>
      <SmallDialog
        visible={open === 'picture'}
        onClose={close}
        head={<Image source={Icons.tickCircle} resizeMode="contain" style={styles.picture} />}
        title="Score saved successfully"
        height={180}
      />
    </>
  );
}

/**
 * The image is drawn with contain, so it fits inside this square and keeps its proportions.
 */
const styles = StyleSheet.create({
  picture: { width: 60, height: 60 },
});

export const dialogs: Samples = {
  'DialogBox, ConfirmBox and GestureTemplate': Questions,
  'ToastMessage and AlertMessage': Messages,
  Sheet: Sheets,
  'SmallDialog and DialogField': Dialogs,
};
