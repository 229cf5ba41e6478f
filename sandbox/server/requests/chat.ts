import { filled, record, text } from '../kinds';
import { type Rows, row } from './row';

export const chatRequests: Rows = {
  'POST chat/list': row({}),
  'GET chat/chats': row({ query: ['id', 'page'] }),
  'POST chat/attachments': row({ form: true, body: record({ room_id: filled, text, custom_id: filled }) }),
  'POST chat/edit': row({ body: record({ chat_id: filled, text }) }),
  'DELETE chat/delete/:customId': row({}),
  'POST chat/create-room': row({ body: record({ with_id: filled }) }),
};
