import { buttonLooks } from '../engine/theme';

const disc = { ink: '#F4EAD3', width: 44, height: 44, text: { size: 15, font: 'title', stroke: 1 } } as const;

Object.assign(buttonLooks, {
  /** A small round key over the world; lit while it is on. */
  hudKey: { up: 'ui:skill.off', on: 'ui:skill.on', ...disc },
  /** A picture with its caption over the lower edge. */
  hudApp: { up: '', ink: '#F4EAD3', width: 66, height: 64, text: { size: 13, bold: true, valign: 'bottom', stroke: 1.6 } },
  /** The same, lit as what a player should press. */
  hudLit: { up: 'ui:skill.on', ...disc, ink: '#3B2006' },
  /** Words on glass; a line of light lies below the chosen ones. */
  hudTab: { up: '', on: 'ui:underline', ink: '#9AA7A3', onInk: '#FFF0C4', width: 64, height: 32, text: { size: 17, font: 'title' } },
});
