/*
 * Gathers the slices under their store keys and derives the store's types from that one object. A
 * slice's plain `status` is replaced by the union of its own action types, so comparing it with a
 * type that the slice doesn't have fails to compile.
 */
import type { Reducer } from '@reduxjs/toolkit';
import auth, { type authActions } from '@/store/auth/slice';
import chat, { type chatActions } from '@/store/chat/slice';
import devices, { type devicesActions } from '@/store/devices/slice';
import friends, { type friendsActions } from '@/store/friends/slice';
import leaderboard, { type leaderboardActions } from '@/store/leaderboard/slice';
import master, { type masterActions } from '@/store/master/slice';
import profile, { type profileActions } from '@/store/profile/slice';
import promo, { type promoActions } from '@/store/promo/slice';
import usga, { type usgaActions } from '@/store/usga/slice';

const slices = {
  AuthReducer: auth,
  ProfileReducer: profile,
  MasterReducer: master,
  DevicesReducer: devices,
  FriendsReducer: friends,
  ChatReducer: chat,
  UsgaReducer: usga,
  LeaderboardReducer: leaderboard,
  PromoReducer: promo,
};

export type SliceKey = keyof typeof slices;

/**
 * A slice added above needs its line here too, or the lookup in `Status` doesn't compile.
 */
type SliceActions = {
  AuthReducer: typeof authActions;
  ProfileReducer: typeof profileActions;
  MasterReducer: typeof masterActions;
  DevicesReducer: typeof devicesActions;
  FriendsReducer: typeof friendsActions;
  ChatReducer: typeof chatActions;
  UsgaReducer: typeof usgaActions;
  LeaderboardReducer: typeof leaderboardActions;
  PromoReducer: typeof promoActions;
};

/** What a slice's `status` can be: the type of its last action, "" before the first. */
export type Status<Key extends SliceKey> = {
  /**
   * Goes from the slice's action creators to the literal `type` of each: `Status<'AuthReducer'>`
   * thus includes 'Auth/setFirstTime'. The closing `[Key]` picks one slice's union, or joins
   * several if `Key` is itself a union.
   */
  [Slice in SliceKey]: '' | Extract<SliceActions[Slice][keyof SliceActions[Slice]], { type: string }>['type'];
}[Key];

export type StoreState = {
  [Key in SliceKey]: Omit<ReturnType<(typeof slices)[Key]>, 'status'> & { status: Status<Key> };
};

/** The slices under their store keys. */
export const reducers = slices as { [Key in SliceKey]: Reducer<StoreState[Key]> };
