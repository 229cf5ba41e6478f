import { start } from '../phoneSideForTests';

/** The phone's own requests, each of which ends with `event`; gives the parts of the forms that go out. */
function phoneRequests(event: 'onload' | 'onerror' | 'ontimeout' | 'onabort'): object[] {
  const { default: PhoneForm } = jest.requireActual('react-native/Libraries/Network/FormData');
  const parts: object[] = [];
  class XMLHttpRequest {
    status = 200;
    responseText = 'saved';
    upload = { onprogress: () => {} };
    onprogress = () => {};
    onload?: () => void;
    onerror?: () => void;
    ontimeout?: () => void;
    onabort?: () => void;
    open() {}
    setRequestHeader() {}
    send(form: { getParts(): object[] }) {
      parts.push(...form.getParts());
      this.upload.onprogress();
      this.onprogress();
      this[event]?.();
    }
  }
  // As in the app, where this is added to the phone's own forms.
  jest.requireActual('expo/src/winter/FormData').installFormDataPatch(PhoneForm);
  Object.assign(globalThis, { XMLHttpRequest });
  jest.spyOn(globalThis, 'FormData').mockImplementation(() => new PhoneForm());
  return parts;
}

const send = (body: FormData, onProgress = () => {}) =>
  start<typeof import('./index')>('requests', {}).requests.send(
    'https://corvane.example',
    { method: 'POST', headers: {}, body, signal: new AbortController().signal },
    onProgress,
  );

test('a photo goes out with all that the phone needs to find it, and tells when it moves', async () => {
  const parts = phoneRequests('onload');
  // Its fields are the class's, as those of the phone's files are.
  class PhoneFile {
    get uri() {
      return 'file:///ninth.jpg';
    }
    get name() {
      return 'ninth.jpg';
    }
    get type() {
      return 'image/jpeg';
    }
  }
  const body = new FormData();
  body.append('text', 'The ninth');
  body.append('files', new PhoneFile() as unknown as Blob);
  const onProgress = jest.fn();
  expect(await send(body, onProgress)).toEqual({ status: 200, text: 'saved' });
  // Once on the way there, once on the way back.
  expect(onProgress).toHaveBeenCalledTimes(2);
  expect(parts).toMatchObject([
    { fieldName: 'text', string: 'The ninth' },
    { fieldName: 'files', uri: 'file:///ninth.jpg', headers: { 'content-type': 'image/jpeg' } },
  ]);
});

test.each(['onerror', 'ontimeout', 'onabort'] as const)(
  'a request that ends with %s has failed',
  async (event) => {
    phoneRequests(event);
    await expect(send(new FormData())).rejects.toThrow('broken off');
  },
  5000,
);
