/*
 * Shows the warranties whose product has the slug of the model in the route, and otherwise the
 * offer of one. Gaining focus sends the request; its answer lands in the store, from which each
 * render picks the matching records. An answer kept from an earlier visit therefore shows while a
 * newer one loads.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useState } from 'react';
import { useNavigation, useRoute } from '@/core/navigation';
import { run } from '@/core/run';
import { useTranslate } from '@/i18n/Localization';
import { WarrantyCard } from '@/screens/pairing/warranty/WarrantyCard';
import { WarrantyOffer } from '@/screens/pairing/warranty/WarrantyOffer';
import { useReconnection } from '@/social/realtime';
import { devicesActions } from '@/store/devices/slice';
import { useAppSelector } from '@/store/hooks';
import { useRequest } from '@/store/requestHooks';
import { Header, MainButton, Page, PageTitle } from '@/ui';

/** The golfer's warranties for devices of one model; without any, the offer of one. */
export function WarrantyList() {
  const translate = useTranslate();
  const navigation = useNavigation();
  const product = useRoute<'WarrantyList'>().params?.data;
  const answer = useAppSelector((state) => state.DevicesReducer.warrantyListResponse);
  /** Before the first answer there may be any. */
  const [isTold, setIsTold] = useState(answer !== null);
  const told = () => setIsTold(true);
  const { busy, send } = useRequest(devicesActions, 'warrantyList', { success: told, failure: told });

  // The flag is cleared by unmounting, not by losing focus: it stays true while a page opened from
  // here covers this one.
  useEffect(() => {
    run.set('isInWarranty', true);
    return () => run.set('isInWarranty', false);
  }, []);
  useFocusEffect(useCallback(() => send(), [send]));
  // A returning connection asks again only as long as there is no answer and no request on its
  // way.
  useReconnection(send, { unless: busy || answer !== null });

  const records = (answer?.data ?? []).filter(({ line_item }) => line_item?.product?.slug === product?.slug);
  // Before anything is told, an empty list shows the busy page, not an offer that might be wrong.
  // A failed request counts as told, so the offer also follows a failure.
  if (!product || (isTold && records.length === 0)) {
    return <WarrantyOffer product={product} busy={busy} />;
  }
  return (
    <Page
      margin="cards"
      busy={busy}
      header={<Header />}
      foot={
        <MainButton
          name={translate('add new device')}
          onPress={() => navigation.navigate('StartWarranty', { data: product })}
        />
      }
    >
      <PageTitle second={product.title} />
      {records.map((record) => (
        <WarrantyCard key={record.line_item.transactionId} warranty={record} model={product.title} />
      ))}
    </Page>
  );
}
