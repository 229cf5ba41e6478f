/*
 * Shows the simulated golf view in a browser as a modal dialog and turns its buttons into calls on
 * `phone.golfView`. The round itself stays there; only the chosen hole, the last error and the
 * launch last drawn are kept here. Every change of the phone leads to `draw`, which removes the
 * dialog if the view is closed, or else asks for the card and builds the content anew. Scores
 * therefore go one way, from button to golf view, and come back through the next drawing.
 */
import type { Scorecard } from '../../server/golfView';
import type { phone as simulatedPhone } from '../index';
import type { Launch } from './index';

const look = `
dialog.golf-view {
  box-sizing: border-box; width: 100%; max-width: none; height: 100%; max-height: none; margin: 0; border: 0;
  padding: 0; background: linear-gradient(#1d4b33, #10241a); color: #fff; font: 15px/1.4 system-ui, sans-serif;
}
dialog.golf-view > div {
  box-sizing: border-box; display: flex; flex-direction: column; gap: 16px; max-width: 480px; min-height: 100%;
  margin: 0 auto; padding: 72px 20px 40px;
}
dialog.golf-view h2, dialog.golf-view h3, dialog.golf-view p { margin: 0; }
dialog.golf-view h2 { font-size: 20px; }
dialog.golf-view h3 { font-size: 32px; }
dialog.golf-view section { display: flex; flex-direction: column; gap: 12px; margin: auto 0; }
dialog.golf-view .holes { display: grid; grid-template-columns: repeat(9, 1fr); gap: 4px; }
dialog.golf-view .row { display: flex; align-items: center; gap: 12px; }
dialog.golf-view .row > :first-child { flex: 1; }
dialog.golf-view output { min-width: 40px; font-size: 28px; font-weight: 700; text-align: center; }
dialog.golf-view button {
  min-height: 44px; padding: 0 16px; border: 1px solid #fff6; border-radius: 22px; background: none; color: inherit;
  font: inherit; font-weight: 600; cursor: pointer;
}
dialog.golf-view .holes button { padding: 0; border-radius: 8px; font-weight: 400; }
dialog.golf-view .holes button[aria-current] { background: #fff; color: #10241a; }
dialog.golf-view button.main { border-color: #fff; background: #fff; color: #10241a; }
dialog.golf-view footer { display: grid; grid-template-columns: 1fr 1fr; gap: 8px; }
`;

/** Draws the golf view over the page while it is open: a plain scorecard that the developer plays. */
export function drawGolfView(phone: typeof simulatedPhone): void {
  const view = phone.golfView;
  const style = document.createElement('style');
  style.textContent = look;
  document.head.append(style);
  let dialog: HTMLDialogElement | null = null;
  // Compared by identity, so opening the view again resets the chosen hole even for the same
  // round.
  let drawn: Launch | null = null;
  // Zero means that no hole is chosen yet; `draw` then picks one from the card.
  let hole = 0;
  let problem = '';

  /** What a button does; when it fails, the view says why and stays. */
  const doing = (work: () => Promise<unknown>) => () => {
    problem = '';
    work().catch((error: Error) => {
      problem = error.message;
      draw();
    });
  };

  async function draw(): Promise<void> {
    const { launch } = view;
    if (!view.isOpen || !launch) {
      dialog?.remove();
      dialog = null;
      drawn = null;
      return;
    }
    if (!dialog) {
      dialog = element('dialog', { className: 'golf-view', ariaLabel: 'Golf view' });
      // Escape would close the dialog while the golf view still counts as open, so leaving is left
      // to the buttons.
      dialog.oncancel = (event) => event.preventDefault();
      document.body.append(dialog);
      dialog.showModal();
    }
    if (drawn !== launch) {
      drawn = launch;
      hole = 0;
      show(element('p', {}, 'The golf view opens …'));
    }
    try {
      // The first call loads the round, later ones share it. After a failure the golf view forgets
      // the attempt, so "Try again" really asks again.
      const card = await view.card();
      // While the card was on its way the view may have been closed or opened with something else;
      // a late answer must not be drawn over that.
      if (view.launch !== launch || !view.isOpen) return;
      // Keeps the golfer's choice through redraws and fills it in only after a new launch.
      hole ||= firstHole(launch, card);
      show(...scorecard(launch, card));
    } catch (error) {
      show(
        element('p', {}, `${(error as Error).message}`),
        button('Try again', draw),
        button('Leave', () => view.discard()),
      );
    }
  }

  // Replaces the whole content, and does nothing once the dialog is gone.
  const show = (...parts: HTMLElement[]) => dialog?.replaceChildren(element('div', {}, ...parts));

  function scorecard(launch: Launch, { courseName, holes, teamId }: Scorecard): HTMLElement[] {
    const current = holes.find((each) => each.hole === hole) ?? holes[0];
    if (!current) return [];
    let { strokes = 0, putts } = current;
    // A hole not yet played is offered at par with two putts. What the counters change lives only
    // in these two variables until it is saved, so a redraw starts again from the card.
    if (!strokes) [strokes, putts] = [current.par, 2];
    const isHistory = launch.kind === 'history';
    // After the last entry comes the first: on a card of holes 10 to 18, 18 leads back to 10.
    const next = holes[(holes.indexOf(current) + 1) % holes.length];

    const save = async () => {
      // Moves on before the score is entered, because `score` itself sets off the redraw, which
      // must already find the next hole. The score still goes to `current`, the hole that was on
      // show.
      if (!isHistory) hole = next?.hole ?? hole;
      await view.score(current.hole, strokes, putts);
    };
    const total = holes.reduce((sum, each) => sum + each.strokes, 0);
    return [
      element('h2', {}, courseName),
      element('p', {}, `${titles[launch.kind]}${teamId ? ' with others' : ''} · ${total} strokes so far`),
      element(
        'div',
        { className: 'holes' },
        ...holes.map((each) => {
          const chosen = button(each.strokes ? `${each.strokes}` : '·', () => {
            hole = each.hole;
            draw();
          });
          chosen.ariaLabel = `Hole ${each.hole}, ${each.strokes || 'no'} strokes`;
          if (each === current) chosen.setAttribute('aria-current', 'true');
          return chosen;
        }),
      ),
      element(
        'section',
        {},
        element('h3', {}, `Hole ${current.hole}`),
        element('p', {}, `Par ${current.par} · ${current.yards} yards`),
        counter('strokes', strokes, 1, (value) => {
          strokes = value;
        }),
        counter('putts', putts, 0, (value) => {
          putts = value;
        }),
        isHistory
          ? button(
              'Save hole',
              doing(() => save().then(() => view.end())),
              'main',
            )
          : button('Next hole', doing(save), 'main'),
        element('p', { role: 'alert' }, problem),
      ),
      element(
        'footer',
        {},
        ...(isHistory
          ? [button('Leave', () => view.discard())]
          : [
              button(
                'Play the rest',
                doing(() => view.playOn()),
              ),
              button(
                'End round',
                doing(() => view.end()),
              ),
              button(
                'Pause',
                doing(() => view.pause()),
              ),
              button('Discard', () => view.discard()),
            ]),
      ),
    ];
  }

  // Later changes arrive through the event; the call below covers a view that is already open by
  // now.
  phone.on('change', draw);
  draw();
}

/**
 * Typed by the kinds of launch, so a new kind doesn't compile until it has a title.
 */
const titles: Record<Launch['kind'], string> = {
  new: 'New round',
  resumed: 'Resumed round',
  team: 'Round',
  tournament: 'Leaderboard round',
  history: 'Saved round',
};

/** Where the golfer goes on. */
function firstHole({ kind, round }: Launch, { holes }: Scorecard): number {
  if (kind === 'history') return round.hole;
  const start = kind === 'new' ? round.firstHole : 1;
  const left = holes.filter(({ strokes }) => !strokes);
  // The first unplayed hole from `start` on, else the earliest unplayed one, else the first of the
  // card. Starting at 10 with 10 and 11 played gives 12; with 10 to 18 all played it goes back to
  // the front nine, if the card has it.
  return (left.find(({ hole }) => hole >= start) ?? left[0] ?? holes[0])?.hole ?? 1;
}

/**
 * Keeps its own value and writes it to the output directly, so a press needs no redraw; `change`
 * passes it on to the caller.
 */
function counter(name: string, first: number, least: number, change: (value: number) => void): HTMLElement {
  let value = first;
  const output = element('output', { ariaLabel: name }, `${value}`);
  const add = (step: number) => () => {
    // Bounded only from below: with `least` at 0, pressing minus at 0 stays at 0.
    value = Math.max(least, value + step);
    output.textContent = `${value}`;
    change(value);
  };
  const fewer = button('−', add(-1));
  fewer.ariaLabel = `Fewer ${name}`;
  const more = button('+', add(1));
  more.ariaLabel = `More ${name}`;
  return element('div', { className: 'row' }, element('span', {}, name), fewer, output, more);
}

/**
 * Whatever `press` returns is dropped, so work whose promise may fail has to be wrapped in `doing`
 * to have its error shown.
 */
function button(text: string, press: () => unknown, className = ''): HTMLButtonElement {
  return element('button', { className, onclick: press }, text);
}

function element<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  properties: Partial<HTMLElementTagNameMap[Tag]>,
  ...children: (HTMLElement | string)[]
): HTMLElementTagNameMap[Tag] {
  // Sets properties and not attributes, hence names such as `className` and `ariaLabel`. Strings
  // among the children become text nodes, so course names and error messages aren't parsed as
  // markup.
  const made = Object.assign(document.createElement(tag), properties);
  made.append(...children);
  return made;
}
