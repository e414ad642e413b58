import { expect, it } from 'vitest';
import { gd } from '../../core/live';
import { DataManager } from '../../data/DataManager';
import '../../game/features';
import { asked } from './ask';

it('asks stores what they can answer', () => {
  DataManager.Instance.init();
  const exists = (question: string): boolean => {
    const [store, operation] = question.split('.') as [keyof typeof gd, string];
    return typeof (gd[store] as unknown as Record<string, unknown>)[operation] === 'function';
  };
  expect([...asked].filter(question => !exists(question))).toEqual([]);
});
