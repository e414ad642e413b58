import { personHeight } from '../../art/elements/scenes';
import type { Group } from '../../engine/Group';
import { Image } from '../../engine/Image';

/** A side of a battle: the colour of its banner, and its fighters by career and sex, the nearest first. */
export interface Camp {
  color: string;
  /** null is the place of somebody who comes by himself. */
  fighters: readonly (string | null)[];
}
/** So wide a ground, so far down, and so high are the nearest. */
export interface Ground {
  w: number;
  feet: number;
  high: number;
}
/** The colours of two sides where nothing else names them. */
export const FRIEND = '4AA592';
export const FOE = 'CF4330';

export const banner = (x: number, feet: number, h: number, color: string): Image =>
  new Image(`ui:icon:flying-flag:${color}`, h, h).setPosition(x - h / 2, feet - h) as Image;

/** Each one further away is so much smaller. */
const FURTHER = 0.82;
/** How far the nearest stand from the middle, and from each other at most, in heights. */
const NEAR = 0.32;
const APART = 0.62;

/** Two sides stand before each other. */
export function faceOff(group: Group, { w, feet, high }: Ground, own: Camp, rival: Camp): void {
  for (const [side, { color, fighters }] of [own, rival].entries()) {
    const turn = side ? 1 : -1;
    const step = Math.min(high * APART, (w / 2 - high * NEAR) / (fighters.length + 0.1));
    const far = high * FURTHER ** fighters.length;
    group.addChild(banner(w / 2 + turn * (high * NEAR + step * (fighters.length - 0.8)), feet, far * 1.06, color));
    for (const [at, look] of [...fighters.entries()].reverse()) {
      if (look === null) continue;
      const h = high * FURTHER ** at;
      const x = w / 2 + turn * (high * NEAR + step * at);
      const shadow = new Image('ui:light:0C1318', h * 0.7, h * 0.7);
      shadow.scaleY = 0.3;
      group.addChild(shadow.setPosition(x - h * 0.35, feet - h * 0.12));
      const person = new Image(`ui:person:${look}`, h * 0.75, h * personHeight(Number.parseInt(look, 10)));
      person.scaleX = -turn;
      group.addChild(person.setPosition(x + turn * person.width * 0.5, feet - h * 0.96));
    }
  }
}
