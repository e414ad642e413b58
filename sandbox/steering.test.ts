import { expect, it, vi } from 'vitest';
import { gd, mStage, uim } from '../src/core/live';
import { HomeUIVirtual } from '../src/hud/HomeUIVirtual';
import { hideAllPopup } from '../src/util/logic/links';
import { DAY_FIELDS } from './content/features/dayFields';
import { joinGame, pass } from './joined';

/** Places on the face of the joystick, in shares of its size. */
const PLACES = [0.1, 0.5, 0.9].flatMap(x => [0.1, 0.5, 0.9].map(y => [x, y] as const));

it('steers on every map from the whole face of the joystick, and changes there between walking and running', () => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockReturnValue();
  const { zone, stage } = joinGame(true);
  zone.level(90);
  const isOpen = (map: number) => !DAY_FIELDS.some(field => field.map === map); // others send home who comes at a wrong hour
  const covered = [...zone.content.places.keys()].filter(isOpen).flatMap(map => {
    zone.goto(map);
    pass(20, stage);
    hideAllPopup();
    pass(2, stage);
    const stick = uim.open.find(view => view instanceof HomeUIVirtual) as HomeUIVirtual;
    const runKey = uim.open.map(view => (view as { img_moveState?: typeof stick.joystick }).img_moveState).find(Boolean)!;
    const hit = (part: typeof runKey, x: number, y: number) => {
      const place = part.localToGlobal(x * part.width, y * part.height);
      return mStage.hit(place.x, place.y);
    };
    const steers = PLACES.every(([x, y]) => hit(stick.joystick, x, y) === stick.rect_vir);
    return gd.map.curMapId === map && steers && hit(runKey, 0.5, 0.5) === runKey ? [] : [map];
  });
  expect(covered).toEqual([]);
});
