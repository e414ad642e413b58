import { readFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import { gd } from '../../core/live';
import { DataManager } from '../../data/DataManager';
import '../../game/features';
import { asked } from './ask';

it('asks stores what they can answer, or what is listed as still to come with its store', () => {
  DataManager.Instance.init();
  const exists = (question: string): boolean => {
    const [store, operation] = question.split('.') as [keyof typeof gd, string];
    return typeof (gd[store] as unknown as Record<string, unknown>)[operation] === 'function';
  };
  // This list only ever shrinks: whoever brings an operation takes its line away.
  const listed = readFileSync(new URL('./answers-to-come.txt', import.meta.url), 'utf8')
    .split('\n')
    .filter(Boolean);
  expect([...asked].filter(question => !exists(question)).sort()).toEqual(listed);
});
