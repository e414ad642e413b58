import { js_gameVars, type StartSettings } from '../core/settings';
import './settings';

/** Sets what neither the operator nor the host has said: their word holds. */
export function startWith(settings: StartSettings & Record<string, unknown>): void {
  const page = new URL('.', location.href).href;
  Object.assign(
    js_gameVars,
    {
      resUrl: `${page}assets/resource/`,
      APIlocation: `${page}operator/`,
      platform: '1',
      qudao: '1',
      channel: '1',
      ip: '127.0.0.1',
      resVersion: '',
      zaraType: 3,
      isMobile: 1,
      isChild: 1,
      // A page that came over TLS may not open a plain connection.
      ssl: location.protocol === 'https:',
      publish: true,
      showLogin: true,
    },
    settings,
    { ...js_gameVars },
  );
  // Pages also write it as a text, which would lay out a phone like a desktop.
  js_gameVars.isMobile = Number(js_gameVars.isMobile);
}
