import { Capability } from '../src/core/Capability';
import { uim } from '../src/core/live';
import { UIManager } from '../src/ui/UIManager';
import { samples, startGame } from './game';

/** Opens the windows named in the address (?show=853,501), or lists all there are. `&layout=pc` shows them as on a desktop. */
const address = new URLSearchParams(location.search);
Capability.mobileUI = address.get('layout') !== 'pc';
await startGame();
import.meta.glob('./samples/*.ts', { eager: true });
const asked = address.get('show');
const open = (type: number | string) => void uim.show(Number(type), samples[Number(type)]?.());
for (const type of asked?.split(',') ?? []) if (Number(type)) open(type);
if (!asked) document.body.append(Object.keys(UIManager.bindingrelation).join(' '));

/** For whoever looks through the windows one by one. */
Object.assign(globalThis, { gallery: { open, close: (type: number | string) => uim.hide(Number(type)) } });
