/*
 * Passes when checkPlenty finds no faults under any name within ten minutes.
 */
import { expect, test } from 'vitest';
import { checkPlenty } from './plenty';

test('many rewards and long descriptions stay in their place', async () => expect(await checkPlenty()).toEqual({}), 600_000);
