/*
 * Shows one pairing page at a time. A single state value names the step and carries the device or
 * devices it needs, and the pages report back through callbacks that set the next step. The
 * purchase answers are held beside the step, not in it, so they outlast a return to the naming
 * page.
 */
import { useState } from 'react';
import type { FoundDevice } from '@/screens/pairing/foundDevices';
import type { Purchase } from '@/screens/pairing/purchase';
import { ConnectingDevice } from '@/screens/pairing/steps/ConnectingDevice';
import { DeviceWarranty } from '@/screens/pairing/steps/DeviceWarranty';
import { MultipleDevices } from '@/screens/pairing/steps/MultipleDevices';
import { NoDeviceFound } from '@/screens/pairing/steps/NoDeviceFound';
import { RegisterDevice } from '@/screens/pairing/steps/RegisterDevice';
import { SearchingForDevice } from '@/screens/pairing/steps/SearchingForDevice';
import { useAppSelector } from '@/store/hooks';

/**
 * The name decides which fields exist: the switch below can read devices only under 'pick', and
 * found only once a single device is settled.
 */
type Step =
  | { name: 'search' | 'none' }
  | { name: 'pick'; devices: FoundDevice[] }
  | { name: 'connect' | 'name' | 'register'; found: FoundDevice };

/** From a device on the table to one registered to the account, step by step. */
export function DeviceProcess() {
  const accountEmail = useAppSelector((state) => state.ProfileReducer.profileDetails?.data.email as string | undefined);
  const [step, show] = useState<Step>({ name: 'search' });
  const [purchase, setPurchase] = useState<Purchase>({ email: '' });

  function showFound(devices: FoundDevice[]) {
    // No device leads to 'none' and one goes straight to 'connect'; with two or more the whole
    // list is passed on, the first included.
    const [found, ...others] = devices;
    if (!found) show({ name: 'none' });
    else if (others.length > 0) show({ name: 'pick', devices });
    else show({ name: 'connect', found });
  }

  function askForPurchase(found: FoundDevice) {
    // An address typed earlier wins over the account's; an emptied one is filled from the account
    // again. Place and source stay as they were chosen.
    setPurchase({ ...purchase, email: purchase.email || accountEmail || '' });
    show({ name: 'register', found });
  }

  switch (step.name) {
    case 'search':
      return <SearchingForDevice onEnd={showFound} />;
    case 'none':
      return <NoDeviceFound onSearch={() => show({ name: 'search' })} />;
    case 'pick':
      return <MultipleDevices devices={step.devices} onPick={(found) => show({ name: 'connect', found })} />;
    case 'connect':
      // The device handed back takes the place of the one from the scan, so the later steps work
      // with what was read from it.
      return <ConnectingDevice found={step.found} onRead={(found) => show({ name: 'name', found })} />;
    case 'name':
      return <RegisterDevice found={step.found} onNamed={askForPurchase} />;
    case 'register':
      return (
        <DeviceWarranty
          found={step.found}
          purchase={purchase}
          onChange={setPurchase}
          onBack={() => show({ name: 'name', found: step.found })}
        />
      );
  }
}
