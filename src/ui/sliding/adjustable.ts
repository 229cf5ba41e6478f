import type { AccessibilityActionEvent } from 'react-native';

type Adjustable = {
  label: string;
  /** The value, in words. */
  text: string;
  now: number;
  min: number;
  max: number;
  /** Called with how many steps to go up, or down when negative. */
  onStep: (steps: number) => void;
};

const keys: ReadonlyMap<string, number> = new Map([
  ['ArrowUp', 1],
  ['ArrowRight', 1],
  ['ArrowDown', -1],
  ['ArrowLeft', -1],
  ['PageUp', 10],
  ['PageDown', -10],
]);

/** For the view around a value that is moved by hand: screen readers and keys move it as well. */
export function adjustable({ label, text, now, min, max, onStep }: Adjustable) {
  return {
    accessible: true,
    tabIndex: 0,
    role: 'slider',
    'aria-label': label,
    'aria-valuetext': text,
    'aria-valuenow': now,
    'aria-valuemin': min,
    'aria-valuemax': max,
    accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }],
    onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) =>
      onStep(nativeEvent.actionName === 'increment' ? 1 : -1),
    onKeyDown(event: { nativeEvent: { key: string }; preventDefault(): void }) {
      const steps = keys.get(event.nativeEvent.key);
      if (!steps) return;
      event.preventDefault();
      onStep(steps);
    },
  } as const;
}
