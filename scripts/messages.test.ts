import { expect, it } from 'vitest';
import { messagesPage } from './messages';

it('has a table of all messages of our own: "npm run messages" writes it anew', async () => {
  await expect(messagesPage()).toMatchFileSnapshot('../docs/messages.md');
});
