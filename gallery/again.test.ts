import { expect, test } from 'vitest';
import { fillAgain } from './again';

test('a second filling leaves no timer of the first one running', async () => expect(await fillAgain()).toEqual([]), 600_000);
