export type StoreReview = {
  /** Has the phone's app store ask for a review. The phone decides whether it shows, and tells nothing of the answer. */
  ask(): void;
};
