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
  /** Called when the golfer chooses the value as it stands, where that isn't done by moving it alone. */
  onChoose?: () => void;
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
export function adjustable({ label, text, now, min, max, onStep, onChoose }: Adjustable) {
  return {
    accessible: true,
    tabIndex: 0,
    role: 'slider',
    'aria-label': label,
    'aria-valuetext': text,
    'aria-valuenow': now,
    'aria-valuemin': min,
    'aria-valuemax': max,
    accessibilityActions: [{ name: 'increment' }, { name: 'decrement' }, ...(onChoose ? [{ name: 'activate' }] : [])],
    onAccessibilityAction({ nativeEvent: { actionName } }: AccessibilityActionEvent) {
      if (actionName === 'activate') onChoose?.();
      else onStep(actionName === 'increment' ? 1 : -1);
    },
    onKeyDown(event: { nativeEvent: { key: string }; preventDefault(): void }) {
      const { key } = event.nativeEvent;
      const steps = keys.get(key);
      const chooses = onChoose && (key === 'Enter' || key === ' ');
      if (!steps && !chooses) return;
      event.preventDefault();
      if (steps) onStep(steps);
      else onChoose?.();
    },
  } as const;
}
