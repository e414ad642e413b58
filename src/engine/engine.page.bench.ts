import { load } from './resources';

/** The largest pack of a zone that has run for years; by hand it is read as it arrives, which gives the page work with each piece. */
export function largeFile(): { run(): Promise<unknown>; byHand(): Promise<unknown>; limit: number } {
  const address = '/data/1config_large.json';
  return { run: () => load(address, 'json'), byHand: async () => (await fetch(address)).json(), limit: 0.8 };
}
