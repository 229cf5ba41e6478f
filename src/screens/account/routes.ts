import type { Pages, RouteName } from '@/core/navigation';
import type { PhoneNumber } from '@/store/auth/slice';

type AccountRoutes = {
  WelcomeScreen: undefined;
  Login: undefined;
  Signup: undefined;
  GuestLogin: undefined;
  EmailRegister: PhoneNumber;
  /** `_id` names the account for which the code was sent; `phone` is the number as a field shows it. */
  VerifyPhoneNumber: {
    _id: string;
    email?: string;
    countryCode: string;
    phone?: string;
    isSignup: boolean;
    fromRegister?: true;
  };
  ContactSupport: undefined;
  /** `sender` is where to go on once the problem has been reported. */
  ContactInformation: { sender: RouteName };
  /** `isBack` leads back to the page before, not on through the first sign-in. */
  BiometricSetup: { isBack?: boolean } | undefined;
  /** `update` says that the golfer comes back to a profile. */
  Register: { update?: boolean } | undefined;
  Account: undefined;
  /** The new number, in digits. */
  PhoneNumberChangeVerify: { countryCode: string; phone: string } | undefined;
};

declare global {
  namespace ReactNavigation {
    interface RootParamList extends AccountRoutes {}
  }
}

export const accountRoutes: Pages<AccountRoutes> = {
  WelcomeScreen: () => import('@/screens/account/WelcomeScreen'),
  Login: () => import('@/screens/account/Login'),
  Signup: () => import('@/screens/account/Signup'),
  GuestLogin: () => import('@/screens/account/GuestLogin'),
  EmailRegister: () => import('@/screens/account/EmailRegister'),
  VerifyPhoneNumber: () => import('@/screens/account/VerifyPhoneNumber'),
  ContactSupport: () => import('@/screens/account/ContactSupport'),
  ContactInformation: async () => {
    const { ReportProblem } = await import('@/screens/account/ReportProblem');
    return { ContactInformation: ReportProblem };
  },
  BiometricSetup: () => import('@/screens/account/BiometricSetup'),
  Register: () => import('@/screens/account/Register'),
  Account: () => import('@/screens/account/Account'),
  PhoneNumberChangeVerify: () => import('@/screens/account/PhoneNumberChangeVerify'),
};
