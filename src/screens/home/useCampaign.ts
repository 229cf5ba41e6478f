import dayjs from 'dayjs';
import { useEffect, useReducer } from 'react';
import { formatDate } from '@/core/Utils';
import { useAppSelector } from '@/store/hooks';

/** What the home tells of the referral campaign. */
export type Campaign = {
  /** How many the golfer has invited, and how many of them came. */
  invitationsSent: number;
  invitationsAccepted: number;
  hasStarted: boolean;
  /** The day it starts, in capitals; "N/A" while the server names none. */
  startLabel: string;
};

export function useCampaign(): Campaign {
  const invitationsSent = useAppSelector((state) => state.PromoReducer.compaignEnrollRes?.totalInvitationSent ?? 0);
  const invitationsAccepted = useAppSelector((state) => state.PromoReducer.compaignEnrollRes?.invitationAccepted ?? 0);
  const start = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?.settings?.['campaign-start-date']);
  const date = typeof start === 'string' ? start : null;
  return {
    invitationsSent,
    invitationsAccepted,
    hasStarted: useHasCome(date),
    startLabel: (date && formatDate(date, 'MMMM D, YYYY').toUpperCase()) || 'N/A',
  };
}

/** In milliseconds: no phone keeps a timer for months, and its timers rest while it sleeps. */
const LONGEST_WAIT = 3_600_000;

/** Turns true at that time while the page is there. A day without a time begins by the phone's clock. */
function useHasCome(date: string | null): boolean {
  const [, look] = useReducer((looks: number) => looks + 1, 0);
  const left = date === null ? Number.NaN : dayjs(date).diff(dayjs());
  useEffect(() => {
    if (!(left >= 0)) return;
    const timer = setTimeout(look, Math.min(left + 1, LONGEST_WAIT));
    return () => clearTimeout(timer);
  }, [left]);
  return left < 0;
}
