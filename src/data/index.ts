import { feature } from '../core/features';
import { CureData } from './CureData';
import { DebugData } from './DebugData';
import { DropData } from './DropData';
import { FcmData } from './FcmData';
import { FriendData } from './FriendData';
import { FunctionOpenData } from './FunctionOpenData';
import { GroupData } from './GroupData';
import { InstanceData } from './InstanceData';
import { MapData } from './MapData';
import { OnlineData } from './OnlineData';
import { PlayerData } from './player/PlayerData';
import { SecondaryCodeData } from './SecondaryCodeData';
import { ServerData } from './ServerData';
import { SettingData } from './SettingData';
import { WayData } from './WayData';

feature({
  stores: {
    cure: CureData,
    debug: DebugData,
    dropData: DropData,
    fcm: FcmData,
    friend: FriendData,
    funcopen: FunctionOpenData,
    group: GroupData,
    inst: InstanceData,
    map: MapData,
    online: OnlineData,
    player: PlayerData,
    secondaryCode: SecondaryCodeData,
    serv: ServerData,
    setting: SettingData,
    way: WayData,
  },
});
