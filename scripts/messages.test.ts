import { expect, it } from 'vitest';
import { messagesPage } from './messages';
import { pageLines, tableShapes, tablesPage } from './tables';

it('tells operators all messages and tables of our own: "npm run messages" writes the pages anew', async () => {
  await expect(messagesPage()).toMatchFileSnapshot('../docs/messages.md');
  await expect(tablesPage()).toMatchFileSnapshot('../docs/tables.md');
  await expect(tableShapes()).toMatchFileSnapshot('../src/config/shapes.txt');
  await expect(pageLines()).toMatchFileSnapshot('../src/activity/hub/messages.txt');
});
