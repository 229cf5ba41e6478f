import dayjs from 'dayjs';
import { useEffect, useState } from 'react';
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
  const enrolled = useAppSelector((state) => state.PromoReducer.compaignEnrollRes);
  const start = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?.settings?.['campaign-start-date']);
  const date = typeof start === 'string' ? start : null;
  return {
    invitationsSent: enrolled?.totalInvitationSent ?? 0,
    invitationsAccepted: enrolled?.invitationAccepted ?? 0,
    hasStarted: useHasCome(date),
    startLabel: (date && formatDate(date, 'MMMM D, YYYY').toUpperCase()) || 'N/A',
  };
}

// A day without a time begins by the phone's clock.
const hasCome = (date: string | null) => date !== null && dayjs().isAfter(dayjs(date));

/** Turns true at that time while the page shows. */
function useHasCome(date: string | null): boolean {
  const [isOver, setIsOver] = useState(() => hasCome(date));
  useEffect(() => {
    const look = () => setIsOver(hasCome(date));
    look();
    const timer = setInterval(look, 1000);
    return () => clearInterval(timer);
  }, [date]);
  return isOver;
}
