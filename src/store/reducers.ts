import auth from '@/store/auth/slice';
import chat from '@/store/chat/slice';
import devices from '@/store/devices/slice';
import friends from '@/store/friends/slice';
import leaderboard from '@/store/leaderboard/slice';
import master from '@/store/master/slice';
import profile from '@/store/profile/slice';
import promo from '@/store/promo/slice';
import usga from '@/store/usga/slice';

/** The slices under their store keys. */
export const reducers = {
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

export type StoreState = { [Key in keyof typeof reducers]: ReturnType<(typeof reducers)[Key]> };
export type SliceKey = keyof StoreState;
