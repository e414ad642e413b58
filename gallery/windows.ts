import { uim } from '../src/core/live';
import { UIManager } from '../src/ui/UIManager';
import { samples, startGame } from './game';

/** Opens the windows named in the address (?show=853,501), or lists all there are. */
await startGame();
import.meta.glob('./samples/*.ts', { eager: true });
const asked = new URLSearchParams(location.search).get('show');
for (const type of asked?.split(',').map(Number) ?? []) uim.show(type, samples[type]?.());
if (!asked) document.body.append(Object.keys(UIManager.bindingrelation).join(' '));
