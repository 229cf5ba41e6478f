import { anything, filled, flag, listOf, number, oneOf, optional, record, text } from '../kinds';
import { type Rows, row } from './row';

export const friendsRequests: Rows = {
  // Friends, requests and blocking
  'POST friend/contact/check': row({
    body: record({ contacts: listOf(record({ phone: text, name: text, is_user: flag })) }),
  }),
  'POST friend/search': row({ body: record({ value: filled }) }),
  'GET friend/add/:id': row({}),
  'GET friend/request/accept/:id': row({}),
  'GET friend/request/decline/:id': row({}),
  'GET friend/request/list': row({}),
  'GET friend': row({}),
  'GET friend/summary/:id': row({}),
  'PUT friend/block/:id': row({ body: record({}) }),
  'PUT friend/unblock/:id': row({ body: record({}) }),
  'GET friend/block/list': row({}),
  'POST notification/addphone': row({ body: record({ phone: filled }) }),
  // Group rounds
  'POST team/join/action': row({
    body: record({
      team_id: filled,
      action: oneOf(true),
      teeBoxOrder: optional(number),
      teeBox: optional(text),
      holeDetails: listOf(anything),
      gender: optional(text),
      commute: oneOf('WALKING'),
    }),
  }),
  'POST team/invite/code': row({ body: record({ invitation_code: filled }) }),
  'GET team/details/:id': row({ query: ['type'] }),
  'GET team/basic/details/:id': row({}),
  'POST user-golf-round/post/round/mail': row({ body: record({ round_id: filled, notification_id: optional(text) }) }),
  // Notifications
  'GET notification/list': row({}),
  'GET notification/read/:id': row({}),
  'GET notification/view/': row({}),
  'DELETE notification/delete/:id': row({}),
  'DELETE notification/clearall': row({}),
};
