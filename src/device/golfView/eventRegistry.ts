type Subscription = { remove(): void };
type Subscribe = () => Subscription | null | undefined;

/** Lets one screen at a time listen: whoever comes next takes the place of the one before. */
function place() {
  let current: Subscription | undefined;
  const clear = () => {
    try {
      current?.remove();
    } catch {
      // It is gone already.
    }
  };
  const assign = (subscribe: Subscribe) => {
    clear();
    current = subscribe() ?? current;
  };
  return { assign, clear };
}

const golfViewEvents = place();
const appStateEvents = place();

export const assignEvent = golfViewEvents.assign;
export const assignEventAppstate = appStateEvents.assign;

export function clearEventState(): void {
  golfViewEvents.clear();
  appStateEvents.clear();
}
