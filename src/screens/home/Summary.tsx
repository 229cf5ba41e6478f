/*
 * Picks the home by the stored profile; only `is_guest === true` counts, so a profile not yet
 * loaded gives the member's home.
 */
import { GuestHome } from '@/screens/home/guest/GuestHome';
import { MemberHome } from '@/screens/home/member/MemberHome';
import { useAppSelector } from '@/store/hooks';

/** Where flows end. */
export function Summary() {
  const isGuest = useAppSelector((state) => state.ProfileReducer.profileDetails?.data?.is_guest === true);
  return isGuest ? <GuestHome /> : <MemberHome />;
}
