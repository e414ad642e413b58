import { expect, it } from 'vitest';
// @ts-expect-error: a plain script
import { uncalled } from './uncalled.mjs';

it('finds the methods that nobody calls, however they are written', () => {
  const files = [
    ['src/a.ts', 'class A { used() {} alone() {} get read() { return 1; } override both() {} late = () => 1; }'],
    ['src/b.ts', "const ops = { named: () => 1, both() {}, keeps: 1 }; new A().used(); ops['named']; // alone"],
    ['src/c.ts', 'class C {\n /** The page around the game calls it. */\n paid() {} }'],
    ['src/engine/d.ts', 'class D { kit() {} }'],
  ];
  expect(uncalled(files)).toEqual(['alone', 'read', 'both', 'late'].map(name => `src/a.ts: nobody calls ${name}`));
});
