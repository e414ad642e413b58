import { expect, it } from 'vitest';
import { isOpen } from '../src/net/defineModel';
import { type AnyModel, allModels } from '../src/net/models';
import { isAnswered } from './zone/Zone';

/** Requests that the sample zone doesn't answer, with the reason. */
const UNANSWERED: Record<string, number[]> = {
  'services of a host or a platform, which the sample page is not': [
    ...[1015, 1046, 44031, 44036, 44038, 44043, 44047, 44048, 44055, 44056, 44058, 44059],
    ...[139005, 139007, 139011, 139013, 331003],
  ],
  'privileges and cards that nothing in the sample brings': [4300, 162013, 162014],
  'skills grow by themselves here, and no beast serves a role': [9005, 9012, 355001],
  'things of which the sample has none: boxes, keys, cells, slots and looks that are spent or bought': [
    ...[4264, 11002, 11036, 33028, 33029, 316006, 320001, 335001],
  ],
  'floors that nobody may skip': [215010],
  'NPCs, events and bosses that stand nowhere in the sample': [8046, 40014, 67089, 67205, 350001],
  'calls of a leader, for which no map of the sample is marked': [176003, 176006, 176007],
  'teams and squads that the zone fills by itself': [98015, 98019, 126039, 330001, 330004],
};

const models = new Map(Object.values<AnyModel>(allModels).map(model => [model.modelName, model]));

/** The requests that a source makes: of the module that is named before, else of each that the source names. */
function requestsOf(source: string): number[] {
  const named = new Set([...source.matchAll(/\b(\w+Model)\.ins\b/g)].map(([, name]) => name!));
  return [...source.matchAll(/(?:(\w+Model)\.ins\(\)\s*\??\.\s*)?\bsend(\d+)\b/g)].flatMap(([, name, request]) =>
    (name ? [name] : [...named]).flatMap(one => {
      const { number, out } = models.get(one) ?? {};
      return number && out && request! in out && !isOpen(out[Number(request)]) ? [number * 1000 + Number(request)] : [];
    }),
  );
}

it('answers every request that the game makes', () => {
  const sources = import.meta.glob<string>(['../src/**/*.ts', '!../src/net/**', '!../src/**/*.test.ts'], {
    query: '?raw',
    import: 'default',
    eager: true,
  });
  const requests = new Set(Object.values(sources).flatMap(requestsOf));
  const silent = [...requests].filter(request => !isAnswered(request));
  expect(silent.sort((a, b) => a - b)).toEqual(
    Object.values(UNANSWERED)
      .flat()
      .sort((a, b) => a - b),
  );
});
