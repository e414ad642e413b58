import { defineModel, open } from './defineModel';

export const ChatModel = defineModel('ChatModel', 6, {
  in: {
    6007: open(),
  },
  out: {
    3: open(),
    6: open(),
    14: open(),
    21: open(),
  },
});
