/*
 * Keeps the page in step with the simulated phone: a first drawing and one for each "change" event
 * compare what the phone holds with what is on screen. A drawing rewrites the style sheet from the
 * insets, removes the dialogs of alerts that are gone, opens dialogs for new ones and shows the
 * newest toast text. What flows back is the text of the chosen button, through `answerAlert`. A
 * press closes nothing by itself; the dialog goes when its alert has left `phone.alerts` and the
 * next drawing runs.
 */
import type { ShownAlert, phone as simulatedPhone } from './index';

const look = `
dialog.system-alert {
  box-sizing: border-box; width: min(86vw, 340px); padding: 24px 24px 12px; border: 0; border-radius: 24px;
  background: #f2f2f4; color: #1c1c1e; font: 15px/1.4 system-ui, sans-serif; box-shadow: 0 8px 40px #0008;
}
dialog.system-alert::backdrop { background: #0007; }
dialog.system-alert h2 { margin: 0 0 8px; font-size: 19px; font-weight: 600; }
dialog.system-alert p { margin: 0 0 12px; white-space: pre-line; overflow-wrap: anywhere; }
dialog.system-alert img { display: block; max-width: 100%; max-height: 40vh; margin: 0 auto 12px; }
dialog.system-alert div { display: flex; flex-wrap: wrap; justify-content: flex-end; gap: 4px; }
dialog.system-alert button {
  min-height: 44px; padding: 0 14px; border: 0; border-radius: 22px; background: none; color: #0a5fd0;
  font: inherit; font-weight: 600; cursor: pointer;
}
dialog.system-alert button.cancel { font-weight: 400; }
dialog.system-alert button.destructive { color: #c4231a; }
.center-toast {
  margin: auto; padding: 12px 20px; border: 0; border-radius: 24px; background: #000c; color: #fff;
  font: 15px/1.4 system-ui, sans-serif; animation: center-toast 2.5s forwards; pointer-events: none;
}
@keyframes center-toast { 80% { opacity: 1; } to { opacity: 0; visibility: hidden; } }
`;

/**
 * Draws in the page what a phone's system draws above the app: its alerts, a text in the middle, and the room that its
 * bars and notch take.
 */
export function drawSystemSurfaces(phone: typeof simulatedPhone): void {
  const style = document.createElement('style');
  document.head.append(style);
  // Alerts are told apart by identity, so one must stay the same object while it is shown; a copy
  // would have its dialog removed and opened anew.
  const drawn = new Map<ShownAlert, HTMLDialogElement>();
  // Starts from the present list, so toasts from before this call aren't drawn. The comparison in
  // `draw` is by identity as well: a new toast shows up when the phone replaces the array, not
  // when it pushes into it.
  let { centerToasts } = phone;

  function draw() {
    // The app measures an element that is padded by the browser's own safe area.
    const { top, bottom } = phone.insets;
    // With insets of 47 and 34 the rule reads `padding: 47px 0 34px`. It needs `!important`
    // because the padding it replaces stands in the element's own style attribute.
    style.textContent = `${look}[style*="safe-area-inset-top"] { padding: ${top}px 0 ${bottom}px !important; }`;
    for (const [alert, dialog] of drawn) {
      if (phone.alerts.includes(alert)) continue;
      drawn.delete(alert);
      dialog.remove();
    }
    for (const alert of phone.alerts) {
      if (!drawn.has(alert)) drawn.set(alert, openDialog(alert, phone.answerAlert));
    }
    if (centerToasts !== phone.centerToasts) {
      centerToasts = phone.centerToasts;
      // Of several toasts added between two drawings the last one is shown; an emptied list gives
      // undefined, which just clears the middle.
      showInTheMiddle(centerToasts.at(-1));
    }
  }

  phone.on('change', draw);
  draw();
}

function showInTheMiddle(text: string | undefined): void {
  for (const earlier of document.querySelectorAll('.center-toast')) earlier.remove();
  if (!text) return;
  const toast = document.createElement('div');
  toast.className = 'center-toast';
  toast.role = 'alert';
  toast.textContent = text;
  // Above dialogs, too.
  toast.popover = 'manual';
  // `showPopover` throws for an element outside the document, so the toast is appended first. Once
  // faded it stays there, hidden, until the next toast removes it.
  document.body.append(toast);
  toast.showPopover();
}

function openDialog(
  { title, message, picture, buttons }: ShownAlert,
  answer: (text: string) => void,
): HTMLDialogElement {
  const dialog = document.createElement('dialog');
  dialog.className = 'system-alert';
  dialog.role = 'alertdialog';
  // Without a title the message becomes the label, and it isn't given a second time as the
  // description.
  dialog.ariaLabel = title || message;
  if (title) dialog.setAttribute('aria-description', message);

  if (title) addText(dialog, 'h2', title);
  if (message) addText(dialog, 'p', message);
  if (picture) dialog.append(Object.assign(document.createElement('img'), { src: picture, alt: '' }));
  const row = document.createElement('div');
  dialog.append(row);
  for (const { text, style = 'default' } of buttons) {
    const button = addText(row, 'button', text);
    button.className = style;
    button.onclick = () => answer(text);
  }
  // Escape would close the dialog by default while `phone.alerts` still holds the alert, and
  // `draw` would not open it again.
  dialog.oncancel = (event) => event.preventDefault();
  // The app's own layers close as the key comes up again; a phone's back button closes the alert alone.
  dialog.onkeyup = (event) => {
    if (event.key !== 'Escape') return;
    event.stopPropagation();
    // An alert without a cancel button stays open on Escape, and the key is still kept from the
    // app's layers.
    const cancel = buttons.find(({ style }) => style === 'cancel');
    if (cancel) answer(cancel.text);
  };

  document.body.append(dialog);
  dialog.showModal();
  return dialog;
}

function addText(parent: HTMLElement, tag: 'h2' | 'p' | 'button', text: string): HTMLElement {
  const element = document.createElement(tag);
  element.textContent = text;
  parent.append(element);
  return element;
}
