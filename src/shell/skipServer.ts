import { js_gameVars } from '../core/settings';
import { EnterGameInstance } from './EnterGameInstance';
import { zoneFrom, zonesFrom } from './NServerData';
import { readJson, readObject, zoneFile } from './operator';

/** Test builds enter a zone without the player: the recommended one, or the first whose id contains the text. */
export async function enterSkippedZone(wanted: string): Promise<void> {
  const { platform } = js_gameVars;
  const recommended = wanted === '默认';
  const file = await zoneFile(recommended ? `list_${platform}` : `list_${platform}_1`);
  if (!file.ok) return console.error('skipServer:', file.error);
  const zone = recommended
    ? zoneFrom(readObject(file.data)?.refer)
    : zonesFrom(readJson(file.data)).find(({ zara_id }) => {
        console.log(zara_id);
        return String(zara_id).includes(wanted);
      });
  if (zone) EnterGameInstance.Instance.enterGame(zone);
}
