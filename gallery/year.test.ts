import { expect, test } from 'vitest';
import { lookAfterAYear } from './year';

test('numbers can be read after a year', async () => expect(await lookAfterAYear()).toEqual({}), 600_000);
