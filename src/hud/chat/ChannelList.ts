import { condition, setting } from '../../config/setting';
import { gd } from '../../core/live';
import { RadioGroup } from '../../engine/Button';
import { vertical } from '../../engine/layouts';
import type { Part } from '../../engine/skin';
import { folders } from '../../ui/onePress';
import { Logic } from '../../util/Logic';
import { Channel } from './channels';
import type { H5ChatmaxCtrl } from './H5ChatmaxCtrl';

const choice = { kind: 'radio', look: 'row', w: 96, h: 36, in: 'grp_channels' } as const;

export const channelParts = {
  btn_sendChannel: { look: 'quiet', w: 88, h: 44, at: [14, 0], bottom: 16 },
  grp_channels: { at: [10, 0], w: 96, bottom: 66, visible: false, layout: vertical({ gap: 3 }) },
  send_world: { ...choice, text: '世界', value: Channel.world },
  send_union: { ...choice, text: '行会', value: Channel.guild },
  send_normal: { ...choice, text: '附近', value: Channel.nearby },
  send_team: { ...choice, text: '队伍', value: Channel.team },
  send_private: { ...choice, text: '私聊', value: Channel.private },
  radio_kuafu1: { ...choice, text: '跨服', value: Channel.cross },
  radio_kuafu2: { ...choice, text: '喇叭', value: Channel.horn },
  radio_tongmeng1: { ...choice, text: '同盟', value: Channel.alliance },
  radio_kuameng1: { ...choice, text: '跨盟', value: Channel.crossAlliance },
} as const satisfies Record<string, Part>;

/** Who can speak to the players of other servers. */
const speaksAcross = setting(19801, condition);
const ALLIANCES = 3072;

/** Whether players of other servers, and allied guilds, can be spoken to yet. */
export const crossOpen = (): { servers: boolean; alliances: boolean } => ({
  servers: Logic.checkCondition(speaksAcross()),
  alliances: Logic.checkOpenLevel(ALLIANCES),
});

/** The channel that is written in: a button with its name, and the list of all. */
export class ChannelList {
  private readonly occupation1 = new RadioGroup();

  constructor(private readonly box: H5ChatmaxCtrl) {
    const { send_world, send_union, send_normal, send_team, send_private, radio_kuafu1, radio_kuafu2, radio_tongmeng1, radio_kuameng1 } =
      box;
    const { servers, alliances } = crossOpen();
    radio_kuafu1.visible = radio_kuafu2.visible = servers;
    radio_tongmeng1.visible = radio_kuameng1.visible = alliances;
    const plain = [send_world, send_union, send_normal, send_team, send_private];
    for (const button of [...plain, radio_kuafu1, radio_kuafu2, radio_tongmeng1, radio_kuameng1]) button.group = this.occupation1;
    this.occupation1.on('change', () => box.changeSelectSendType(Number(this.occupation1.selectedValue)));
    folders.add(box.btn_sendChannel);
    box.addAutoEventListener(() => {
      box.grp_channels.visible = !box.grp_channels.visible;
    }, box.btn_sendChannel);
  }

  private has(channel: number): boolean {
    for (let at = 0; at < this.occupation1.numRadioButtons; at++) if (this.occupation1.getRadioButtonAt(at)!.value === channel) return true;
    return false;
  }

  /** Chooses a channel; one that can't be written in gives way to the last one. A horn speaks between servers. */
  choose(channel: number): number {
    const { chat } = gd;
    chat.isKufu2 = channel === Channel.horn;
    const wanted = chat.isKufu2 ? Channel.cross : this.has(channel) ? channel : chat.lastSendMsgChannel;
    chat.lastSendMsgChannel = wanted;
    this.occupation1.selectedValue = chat.isKufu2 ? Channel.horn : wanted;
    this.box.btn_sendChannel.label = Logic.getType(chat.isKufu2 ? Channel.horn : wanted);
    this.box.grp_channels.visible = false;
    return wanted;
  }
}
