/*
 * Runs the warranty pages against a sandbox that plays the server and the phone. Most tests sign
 * in Miles, load his devices and the catalogue with `knownGolfer`, open a page and then act
 * through labels and roles as a golfer would. Results are read from what shows, from the stack in
 * `pages()`, from toasts and from the addresses in `phone.opened`. Several tests change
 * `sandbox.current.world` midway: that alters the server alone, and the app learns of it only by
 * its next request.
 */
import { phone } from '@sandbox/phone';
import { warrantyOf } from '@sandbox/server/world/warranties';
import { sandboxForTests, signedInStore, toasts, untilEnded } from '@sandbox/testing';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { run } from '@/core/run';
import { complaintAboutWarranty, type WarrantyEntries } from '@/screens/pairing/warranty/application';
import { ProtectYourProduct } from '@/screens/pairing/warranty/ProtectYourProduct';
import { StartWarranty } from '@/screens/pairing/warranty/StartWarranty';
import { Warranty } from '@/screens/pairing/warranty/Warranty';
import { WarrantyDetails } from '@/screens/pairing/warranty/WarrantyDetails';
import { WarrantyList } from '@/screens/pairing/warranty/WarrantyList';
import { WorrantyForm } from '@/screens/pairing/warranty/WorrantyForm';
import { openScreen } from '@/screens/screenForTests';
import type { Product } from '@/store/devices/records';
import { devicesActions } from '@/store/devices/slice';
import { profileActions } from '@/store/profile/slice';

const sandbox = sandboxForTests();
/**
 * Throws if no button or more than one has the name, so a press also checks that the button is
 * there.
 */
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const productOf = (slug: string) => sandbox.current.world.products.find((product) => product.slug === slug) as Product;

/**
 * A complete application from which each row below takes something away. The blanks around the
 * address must not matter, and any phone number that isn't blank will do.
 */
const entries: WarrantyEntries = {
  first_name: 'Nora',
  last_name: 'Whitfield',
  email: ' nora@my-golf.club.uk ',
  phone: 'any',
  product: { productId: 4001 } as Product,
  serialNumber: 'S1',
  place: 'Other',
};

// Rows with several faults pin down the order of the checks: with both names and the phone number
// blank, only the first name is complained about. The row with an empty product shows that a
// product without an id counts as none.
test.each<[Partial<WarrantyEntries>, string | undefined]>([
  [{}, undefined],
  [{ first_name: '  ', last_name: '', phone: '' }, 'enter first name'],
  [{ last_name: ' ', email: '' }, 'enter last name'],
  [{ email: 'nora@golf..club.com' }, 'enter a valid email'],
  [{ email: 'nora@golf.info', phone: '' }, 'enter a valid email'],
  [{ phone: ' ', product: undefined }, 'enter phone number'],
  [{ product: undefined, serialNumber: '' }, 'select device type'],
  [{ product: {} as Product }, 'select device type'],
  [{ serialNumber: ' ', place: undefined }, 'enter serial number'],
  [{ place: undefined }, 'select location of purchase'],
])('an application with %j is told: %s', (changes, complaint) => {
  expect(complaintAboutWarranty({ ...entries, ...changes })).toBe(complaint);
});

test('a golfer with several devices of a model picks one of their serial numbers', async () => {
  const { regular } = sandbox.current.world;
  const own = regular.devices.find(({ slug }) => slug === 'dravik');
  if (!own) throw new Error('Miles has no Dravik');
  // Copies of one device, differing in id and serial number. The dash stands for a device that
  // wasn't read.
  const others = ['-', 'S2', 'S3', 'S4'].map((serialNumber) => ({ ...own, _id: serialNumber, serialNumber }));
  regular.devices.push(...others);
  openScreen({ WorrantyForm }, await knownGolfer(), { data: productOf('dravik') });
  // The dash is dropped and three numbers are kept: his own, S2 and S3. S4 would be the fourth.
  expect(screen.queryByRole('button', { name: 'S4' })).toBeNull();
  press('S3');
  expect(screen.getByLabelText('Serial Number:').props.value).toBe('S3');
});

/** Miles, whose devices and the catalogue the app knows. */
async function knownGolfer() {
  const { store } = await signedInStore(sandbox);
  // Both lists have to be in the store before a form opens, since the tests read its fields
  // without waiting for them.
  store.dispatch(devicesActions.productListRequest());
  store.dispatch(devicesActions.deviceListRequest());
  await untilEnded(store, devicesActions.productListRequest.type);
  await untilEnded(store, devicesActions.deviceListRequest.type);
  return store;
}

test('a warranty is applied for once all is told, and settled on the page of the maker', async () => {
  const { regular } = sandbox.current.world;
  // Emptied, so that the one warranty found at the end must come from this application.
  regular.warranties = [];
  const dravik = productOf('dravik');
  const { pages } = openScreen({ WorrantyForm }, await knownGolfer(), { data: dravik });
  const own = regular.devices.find(({ slug }) => slug === 'dravik')?.serialNumber;
  const serial = () => screen.getByLabelText('Serial Number:').props.value;
  expect(serial()).toBe(own);

  // Profile, model and device have filled all other fields, which leaves the place as the only
  // complaint.
  await act(async () => press('REGISTER WARRANTY'));
  expect(toasts()).toEqual(['Select location of purchase']);
  press('Device Type, Dravik');
  fireEvent.press(screen.getByRole('radio', { name: 'Lumora+2' }));
  // Another model drops the old serial number, and Miles has none to offer for this one.
  expect(serial()).toBe('');
  fireEvent.changeText(screen.getByLabelText('Serial Number:'), 'unknown');
  press('Location of Purchase, Select');
  fireEvent.press(screen.getByRole('radio', { name: 'Amazon' }));
  press('REGISTER WARRANTY');
  await waitFor(() => expect(toasts()).toContain('No device has this serial number.'));
  // The refusal leaves both the entry and the page as they were. The list asked for after it is
  // empty, so nothing is settled either.
  expect([serial(), pages()]).toEqual(['unknown', [['WorrantyForm', { data: dravik }]]]);

  // Choosing the model again sets the serial number back to null, and his own device takes the
  // place of "unknown".
  press('Device Type, Lumora+2');
  fireEvent.press(screen.getByRole('radio', { name: 'Dravik' }));
  press('REGISTER WARRANTY');
  await waitFor(() => expect(pages()).toEqual([]));
  // The empty object stands in if there is no warranty, so that the comparison below fails with
  // readable values instead of the destructuring throwing.
  const [{ leadToken, transactionId, serialNumber } = {} as (typeof regular.warranties)[0]] = regular.warranties;
  expect([serialNumber, phone.opened]).toEqual([
    own,
    [
      `${sandbox.current.address}/website/pages/extend-protection-plan?leadToken=${leadToken}&transactionId=${transactionId}`,
    ],
  ]);
});

// The numbers are the age in days and how many addresses get opened. A warranty of today still
// waits: one address opens and the form closes. One of yesterday is settled: nothing opens and the
// form stays.
test.each([
  ['waits to be settled', 0, 1],
  ['is settled', 1, 0],
])('a warranty that the server has already and that %s is applied for again', async (_, daysAgo, opened) => {
  const { regular } = sandbox.current.world;
  const { pages } = openScreen({ WorrantyForm }, await knownGolfer(), { data: productOf('dravik') });
  press('Location of Purchase, Select');
  fireEvent.press(screen.getByRole('radio', { name: 'Amazon' }));
  // Only the answer got lost.
  const own = regular.devices.find(({ slug }) => slug === 'dravik') as (typeof regular.devices)[0];
  // Put on the server after the form has opened and before the press, so the app can't know of it
  // and the server refuses the second application.
  regular.warranties = [warrantyOf(own, daysAgo)];
  press('REGISTER WARRANTY');
  // The list as the last request proves that the failure made the form look for its warranty.
  await waitFor(() => expect(sandbox.current.requests.at(-1)?.path).toBe('/api/warranty/list'));
  // Either an address opened or the page is still there, hence `1 - opened` pages: 0 after one
  // address, 1 after none.
  await waitFor(() => expect([phone.opened.length, pages().length]).toEqual([opened, 1 - opened]));
});

test('an application that was refused is there again in its own form alone', async () => {
  // One store serves all the openings below, as the refused application has to outlast the form
  // that sent it.
  const store = await knownGolfer();
  const open = (slug: string) => openScreen({ WorrantyForm }, store, { data: productOf(slug) });
  const entries = () => ['First Name', 'Serial Number:'].map((name) => screen.getByLabelText(name).props.value);
  open('lumora_p2');
  const untouched = entries();
  fireEvent.changeText(screen.getByLabelText('First Name'), 'Mila');
  fireEvent.changeText(screen.getByLabelText('Serial Number:'), 'unknown');
  press('Location of Purchase, Select');
  fireEvent.press(screen.getByRole('radio', { name: 'Amazon' }));
  press('REGISTER WARRANTY');
  await waitFor(() => expect(toasts()).toContain('No device has this serial number.'));
  screen.unmount();

  open('dravik');
  // The other model starts with the name from the profile and with a serial number that is neither
  // empty nor the refused one.
  expect(entries()).toEqual([untouched[0], expect.stringMatching(/^(?!unknown).+/)]);
  screen.unmount();
  open('lumora_p2');
  expect(entries()).toEqual(['Mila', 'unknown']);
  screen.unmount();

  // Somewhere the server had it all the same.
  const data = [{ line_item: { product: { identifiers: { barcode: 'unknown' } } } }];
  // The barcode equals the serial number that was sent, which is all that `warrantyFor` compares.
  // The application then counts as saved, and the form begins afresh.
  store.dispatch(devicesActions.warrantyListSuccess({ type: 'success', data }));
  open('lumora_p2');
  expect(entries()).toEqual(untouched);
});

test('a golfer whose account has no e-mail address is asked for one', async () => {
  Object.assign(sandbox.current.world.regular.profile, { email: null });
  // Opened without a model, which is missing as well; the address is checked earlier and is
  // therefore the only complaint.
  openScreen({ WorrantyForm }, await knownGolfer());
  press('REGISTER WARRANTY');
  await waitFor(() => expect(toasts()).toEqual(['Enter a valid email']));
});

test('an answer without the identifiers opens nothing, and the form stays', async () => {
  // Makes the server answer with success but without the identifiers, so the form's `success` runs
  // and finds no lead.
  sandbox.play('incomplete@warranty/create');
  const { pages } = openScreen({ WorrantyForm }, await knownGolfer(), { data: productOf('dravik') });
  press('Location of Purchase, Select');
  fireEvent.press(screen.getByRole('radio', { name: 'Other' }));
  press('REGISTER WARRANTY');
  await waitFor(() => expect(toasts()).toContain('Unable to find lead signature. Please contact support team.'));
  expect([pages().length, phone.opened]).toEqual([1, []]);
});

test('the warranties of a model show whether they are settled, and load anew each time the list shows', async () => {
  const { regular } = sandbox.current.world;
  const [warranty] = regular.warranties;
  if (!warranty) throw new Error('Miles has no warranty');
  // Kept to be put back later: applied for just now the warranty is pending, with its former time
  // it is settled.
  const settledAt = warranty.appliedAt;
  warranty.appliedAt = Date.now();
  const product = productOf(warranty.slug);
  const { cover, uncover, pages } = openScreen({ WarrantyList }, await knownGolfer(), { data: product });
  await screen.findByText('Status: Pending');
  expect(run.get('isInWarranty')).toBe(true);
  press('Go to Website');
  expect(phone.opened).toEqual([expect.stringContaining(`leadToken=${warranty.leadToken}`)]);

  warranty.appliedAt = settledAt;
  // Covering and uncovering the page gives it the focus again. Only the request this sends can
  // bring the changed state to the screen.
  cover();
  uncover();
  await screen.findByText('warranted');
  expect(screen.getByText('Registered')).toBeTruthy();
  press('ADD NEW DEVICE');
  expect(pages().at(-1)).toEqual(['StartWarranty', { data: product }]);
  screen.unmount();
  // The flag was still true with the page in the stack; unmounting is what clears it.
  expect(run.get('isInWarranty')).toBe(false);
});

test('without a warranty for a model the golfer is offered one', async () => {
  const dravik = productOf('dravik');
  const { pages } = openScreen({ WarrantyList }, await knownGolfer(), { data: dravik });
  await screen.findByText('15 DAYS LEFT TO SIGN UP');
  // The press is repeated until it leads on, since the button may not respond while the page is
  // busy. The form takes the place of the list, so the stack holds one page.
  await waitFor(() => {
    press('REGISTER');
    expect(pages()).toEqual([['WorrantyForm', { data: dravik }]]);
  });
});

test('only products with a warranty are listed; a catalogue that is missing is asked for', async () => {
  // Not `knownGolfer`, whose catalogue is loaded already: here the page itself has to ask for it.
  const { store } = await signedInStore(sandbox);
  const { pages } = openScreen({ Warranty }, store);
  await screen.findByRole('button', { name: 'Dravik' });
  expect(screen.queryByText('Smart watch app')).toBeNull();
  press('Dravik');
  expect(pages().at(-1)).toMatchObject(['WarrantyList', { data: { slug: 'dravik' } }]);
});

// The same two ways as in `useWayOn`. The stack holds the next page alone, so going back doesn't
// return to the offer.
test.each([
  [true, [['Summary']]],
  [false, [['Register']]],
])('the offer in the set-up of a device (from the app: %s) leads on to %j', async (fromEdit, next) => {
  const { store } = await signedInStore(sandbox);
  store.dispatch(profileActions.setFromEdit(fromEdit));
  const { pages } = openScreen({ ProtectYourProduct }, store);
  press('LEARN MORE');
  expect(pages()).toEqual(next);
});

// The cast names one route to satisfy the types; the actual name comes from the table. The pattern
// covers the different labels under which these pages lead back.
test.each(Object.entries({ StartWarranty, WarrantyList, WorrantyForm, WarrantyDetails }))(
  '%s opens without a product, as from a notification, and leads back',
  async (name, Page) => {
    const { pages } = openScreen({ [name as 'WarrantyList']: Page }, await knownGolfer());
    const back = await waitFor(() => screen.getByRole('button', { name: /^(Back|BACK|NO, THANKS)$/ }));
    await act(async () => fireEvent.press(back));
    await waitFor(() => expect(pages()).toEqual([]));
  },
);
