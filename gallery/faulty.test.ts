/*
 * Expects lookAtFaults to report no failures, allowing it ten minutes.
 */
import { expect, test } from 'vitest';
import { lookAtFaults } from './faulty';

test('windows open whatever is wrong with the rows of their tables', async () => expect(await lookAtFaults()).toEqual({}), 600_000);
