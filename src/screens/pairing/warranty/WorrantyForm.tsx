/*
 * Collects what a warranty application needs, sends it and hands the resulting lead to the maker's
 * page. `useEntries` fills the fields from an unsaved application, or else from the profile and
 * the golfer's devices; what the golfer types goes over that. On pressing the button the entries
 * are checked first, then sent. A lead in the answer settles the matter, while a failure loads the
 * golfer's warranties to see whether the application arrived after all. Both ways end in `settle`,
 * which opens the website and leaves the form.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useNavigation, useRoute } from '@/core/navigation';
import { showErrorAlert } from '@/core/ToastMessage';
import type { UserProfile } from '@/core/UserProfile';
import { useTranslate } from '@/i18n/Localization';
import { useCatalogue } from '@/screens/pairing/useCatalogue';
import {
  applicationOf,
  complaintAboutWarranty,
  places,
  serialNumbers,
  type WarrantyEntries,
  warrantyFor,
} from '@/screens/pairing/warranty/application';
import { LabelledField } from '@/screens/pairing/warranty/LabelledField';
import { openProtectionPlan } from '@/screens/pairing/warranty/protectionPlan';
import { useWarrantedProducts } from '@/screens/pairing/warranty/useWarrantedProducts';
import type { Product, WarrantyApplication, WarrantyLead } from '@/store/devices/records';
import { devicesActions } from '@/store/devices/slice';
import { useAppSelector } from '@/store/hooks';
import { useRequest } from '@/store/requestHooks';
import {
  Colors,
  DateField,
  Fields,
  Ground,
  MainButton,
  normalize,
  OtherButton,
  Page,
  PageText,
  PageTitle,
  ScrollingRow,
  SelectField,
  SmallButton,
  submit,
  TextField,
  useForm,
} from '@/ui';

/** Applies for a device's warranty, which is then settled on the maker's page. White in every theme. */
export function WorrantyForm() {
  const translate = useTranslate();
  const navigation = useNavigation();
  const { data: opener } = useRoute<'WorrantyForm'>().params ?? {};
  // The `form` key ties an unsaved application to the model the form was opened for, so that a
  // refused one comes back there and not in the form of another model. It follows the opener, not
  // the model chosen later in the field.
  const application = useRequest(devicesActions, 'warrantyApply', {
    form: String(opener?.productId ?? ''),
    // An answer can succeed and still lack the lead. Without a `transactionId` there is no page to
    // open, so the form stays and the golfer gets a message.
    success({ warrantyApplyResponse }) {
      const lead = warrantyApplyResponse?.data?.lineItems?.[0];
      if (!lead?.transactionId) {
        showErrorAlert(translate('Unable to find lead signature. Please contact support team.'));
        return;
      }
      settle(lead);
    },
    // `warranties` is declared further down; that works because this runs after the render, when
    // the constant has its value.
    failure: () => warranties.send(),
    whileFocused: true,
  });
  // One whose answer was lost may be among them, and the server takes none twice.
  const warranties = useRequest(devicesActions, 'warrantyList', {
    success({ warrantyListResponse }) {
      const own = warrantyFor(application.unsaved, warrantyListResponse?.data);
      // A warranty still to be paid is settled as if the answer had come. For one already paid, or
      // when none has the serial number, nothing opens and the form stays.
      if (own && !own.isPaid) settle(own.line_item);
    },
    whileFocused: true,
  });
  function settle(lead: WarrantyLead) {
    openProtectionPlan(lead);
    navigation.goBack();
  }
  const { entries, change, products, serials } = useEntries(application.unsaved, opener);
  // Busy only while there is nothing to choose from: a catalogue already in the store can be used
  // during a new load.
  const isLoading = useCatalogue() && products.length === 0;
  const [bought, setBought] = useState(() => new Date());

  // The trimming in `applicationOf` matches that of the check, so a text of blanks alone is
  // refused and never sent as an empty one.
  const apply = () => submit(complaintAboutWarranty(entries), () => application.send(applicationOf(entries)));

  // Called as a function, not rendered as a component: a component defined in here would be a new
  // type on each render, and React would mount the field anew, losing the focus with each letter.
  const textField = (name: 'first_name' | 'last_name' | 'email' | 'phone' | 'serialNumber', label: string) => (
    <LabelledField label={label}>
      <Fields>
        <TextField
          value={entries[name]}
          onChangeText={(text) => change({ [name]: text })}
          label={label}
          keyboardType={name === 'email' ? 'email-address' : 'default'}
          autoCapitalize={name === 'first_name' || name === 'last_name' ? 'words' : 'none'}
        />
      </Fields>
    </LabelledField>
  );
  const deviceType = translate('device type');
  const purchaseDate = translate('purchase date');
  const purchasePlace = translate('location of purchase');
  return (
    <Page margin="cards" header={null} busy={application.busy || isLoading}>
      <Ground name="white">
        <View
          style={[{ backgroundColor: Colors.white, borderRadius: normalize(20), padding: normalize(16) }, column()]}
        >
          <PageTitle size={20} second={translate('Activate Your Warranty')} />
          <PageText>{translate('Complete the form below to activate your 2-year')}</PageText>
          {textField('first_name', translate('first name'))}
          {textField('last_name', translate('last name'))}
          {textField('email', translate('email'))}
          {textField('phone', translate('phone'))}
          <LabelledField label={deviceType}>
            <SelectField
              label={deviceType}
              choices={products.map(({ productId: value, title: label }) => ({ value, label }))}
              chosen={entries.product?.productId}
              onChoose={(productId) =>
                change({ product: products.find((product) => product.productId === productId), serialNumber: null })
              }
            />
          </LabelledField>
          {textField('serialNumber', translate('serial number'))}
          {serials.length > 1 && (
            <ScrollingRow>
              {serials.map((serial) => (
                <SmallButton
                  key={serial}
                  look="framed"
                  name={serial}
                  onPress={() => change({ serialNumber: serial })}
                />
              ))}
            </ScrollingRow>
          )}
          <LabelledField label={purchaseDate}>
            <DateField label={purchaseDate} value={bought} onChange={setBought} max={new Date()} />
          </LabelledField>
          <LabelledField label={purchasePlace}>
            <SelectField
              label={purchasePlace}
              choices={places.map(({ value, phrase }) => ({ value, label: translate(phrase) }))}
              chosen={entries.place}
              onChoose={(place) => change({ place })}
            />
          </LabelledField>
          <PageText style={{ fontSize: normalize(10), lineHeight: normalize(14) }}>
            {translate('By submitting this form and signing up for texts')}
          </PageText>
          <MainButton name={translate('register warranty')} onPress={apply} />
          <OtherButton name={translate('no, thanks')} onPress={navigation.goBack} />
        </View>
      </Ground>
    </Page>
  );
}

const column = () => ({ width: '100%', gap: normalize(16) }) as const;

/**
 * What is in the fields: it begins with an application that was never saved, or with the golfer's profile and the model from
 * which the form was opened.
 */
function useEntries(sent: WarrantyApplication | undefined, opener: Product | undefined) {
  const profile = useAppSelector((state) => state.ProfileReducer.profileDetails?.data);
  const products = useWarrantedProducts();
  const devices = useAppSelector((state) => state.DevicesReducer.deviceList?.data);
  const warranties = useAppSelector((state) => state.DevicesReducer.warrantyListResponse?.data);
  // Once the list has a warranty with the serial number that was sent, the application counts as
  // saved and its entries are dropped.
  const unsaved = warrantyFor(sent, warranties) ? undefined : sent;
  const { form, change } = useForm(unsaved ? unsavedEntries(unsaved) : firstEntries(profile));

  // The model of an unsaved application goes before the opener's, since the golfer may have chosen
  // another one before sending.
  const model = unsaved?.productId ?? opener?.productId;
  // Worked out on each render and not put into the form, so that the model appears as soon as the
  // catalogue arrives. A choice in the field goes first.
  const product = form.product ?? products.find(({ productId }) => productId === model);
  const serials = serialNumbers(devices ?? [], product);
  // `??` replaces null but not an empty text. With the serial numbers S1 and S2, null gives S1,
  // while a field the golfer has emptied stays empty. Choosing a model sets null again, so its
  // first device fills the field, or nothing if the golfer has none.
  const entries: WarrantyEntries = { ...form, product, serialNumber: form.serialNumber ?? serials[0] ?? '' };
  return { entries, change, products, serials };
}

/**
 * The entries as the form keeps them, before `useEntries` puts in the product and the serial
 * number that follow from the store.
 */
type Typed = Omit<WarrantyEntries, 'serialNumber'> & {
  /** Null as long as the one of the golfer's device stands there. */
  serialNumber: string | null;
};

/**
 * Leaves out the product, of which an application has only id and title; `useEntries` looks it up
 * by the id. A `city` that isn't among `places` gives no place, and the golfer has to choose
 * again.
 */
function unsavedEntries({ first_name, last_name, email, phone, serial_number, city }: WarrantyApplication): Typed {
  const place = places.find(({ value }) => value === city)?.value;
  return { first_name, last_name, email, phone, serialNumber: serial_number, place };
}

/**
 * Missing and null fields of the profile become empty texts, as the checks call `trim` on them and
 * the fields would otherwise read "null".
 */
function firstEntries(profile: UserProfile | undefined): Typed {
  const known = (field: string) => String(profile?.[field] ?? '');
  return {
    first_name: known('first_name'),
    last_name: known('last_name'),
    email: known('email'),
    phone: known('phone'),
    serialNumber: null,
  };
}
