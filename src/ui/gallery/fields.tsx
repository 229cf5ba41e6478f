/*
 * Shows the fields for text, phone numbers, searches and dates. Each sample holds its values in
 * state and passes them down with a setter, so what the user enters comes back to the field on the
 * next render. The server search is the exception: its hook supplies the field's props and calls
 * back with the text to ask for. Text and phone fields take their colours from the theme passed
 * in, while the search and date samples pass none.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { showErrorAlert as showToast } from '@/core/ToastMessage';
import { Card, DateField, Icons, PageText, SearchField, useServerSearch } from '@/ui';
import { PhoneNumberInput } from '@/ui/fields/phoneNumber/PhoneNumberInput';
import { TextInputWithButton } from '@/ui/fields/TextInputWithButton';
import { looks, type SampleProps, type Samples } from '@/ui/gallery/common';

function TextFields({ theme }: SampleProps) {
  // The spread gives all three inputs the same text, placeholder and border colours; only the one
  // with an icon also needs the plain colour, as its tint.
  const { field, color } = looks(theme);
  const [name, setName] = useState('Miles Harrow');
  const [email, setEmail] = useState('');
  const [course, setCourse] = useState('');
  return (
    <View>
      <TextInputWithButton
        {...field}
        value={name}
        onChangeText={setName}
        placeholder="First Name"
        autoCapitalize="words"
      />
      <TextInputWithButton
        {...field}
        value={email}
        onChangeText={setEmail}
        placeholder="Email"
        keyboardType="email-address"
      />
      <TextInputWithButton
        {...field}
        value={course}
        onChangeText={setCourse}
        placeholder="Search by city, zip or course name"
        isleftIconVisible
        leftimage={Icons.newSearch}
        tintColor={color}
      />
    </View>
  );
}

function PhoneField({ theme }: SampleProps) {
  const { field, color } = looks(theme);
  // The number is kept without its country code, which has a state and a callback of its own, so
  // changing one leaves the other alone.
  const [number, setNumber] = useState('(217) 555-0102');
  const [countryCode, setCountryCode] = useState('+1');
  return (
    <PhoneNumberInput
      {...field}
      innerColor={color}
      placeholder="Phone"
      value={number}
      onChangeText={setNumber}
      countryCode={countryCode}
      onCountryCodeChange={setCountryCode}
    />
  );
}

function Searches() {
  // Belongs to the first field only; the second gets its props from the hook below and starts
  // independently of this text.
  const [text, setText] = useState('heron');
  // The callback only shows a toast, so the sample sends no request of its own. The least length
  // of 4 is repeated in the hint below the fields, so change both together.
  const { field, isWaiting } = useServerSearch({ leastLength: 4, ask: (course) => showToast(`Asked for ${course}`) });
  return (
    <>
      <SearchField value={text} onChangeText={setText} placeholder="Search name here" />
      <SearchField {...field} placeholder="Search by course name" />
      <PageText>{isWaiting ? 'Searching...' : 'Search at least 4 characters'}</PageText>
    </>
  );
}

function Dates() {
  const [start, setStart] = useState<Date | null>(null);
  // This constructor counts months from zero, so 2 means March, and it reads the hour and minute
  // as local time.
  const [bought, setBought] = useState<Date | null>(new Date(2026, 2, 31, 9, 40));
  // The initializer runs once, so the limit stays at the moment the sample was first rendered. A
  // new date made on every render would keep moving it. The same moment is the earliest start date
  // and the latest tee time.
  const [opened] = useState(() => new Date());
  return (
    <Card>
      <DateField
        label="Start date"
        placeholder="Start Date"
        format="MMM DD YYYY"
        value={start}
        min={opened}
        onChange={setStart}
      />
      <DateField
        label="Tee time"
        format="DD-MM-YYYY HH:mm"
        mode="datetime"
        value={bought}
        max={opened}
        onChange={setBought}
      />
    </Card>
  );
}

export const fields: Samples = {
  TextInputWithButton: TextFields,
  'PhoneNumberInput and SearchPicker': PhoneField,
  'SearchField and useServerSearch': Searches,
  DateField: Dates,
};
