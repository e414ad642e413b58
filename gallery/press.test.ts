/*
 * Expects an empty record, as pressEverything keeps only names with faults.
 */
import { expect, test } from 'vitest';
import { pressEverything } from './press';

test('a finger can press everything in every window', async () => expect(await pressEverything()).toEqual({}), 600_000);
