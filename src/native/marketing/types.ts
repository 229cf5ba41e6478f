/** Whom the maker's marketing messages reach; the phone number begins with the country code. */
export type MarketingProfile = { phone: string; email: string; firstName: string };

export type Marketing = {
  identify(profile: MarketingProfile): void;
  forget(): void;
};
