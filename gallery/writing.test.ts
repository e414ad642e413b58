import { expect, test } from 'vitest';
import { compareWritings } from './writing';

test('windows show the same whatever hand has written the tables', async () => expect(await compareWritings()).toEqual({}), 600_000);
