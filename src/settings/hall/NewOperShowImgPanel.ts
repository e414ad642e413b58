import { chatServices } from '../../config/sharedSettings';
import { splitText } from '../../config/split';
import { gd } from '../../core/live';
import { ResUrl } from '../../core/ResUrl';
import { Vars } from '../../core/settings';
import { clock } from '../../engine/clock';
import { skin, withSkin } from '../../engine/skin';
import { UIBase } from '../../ui/UIBase';
import { channelRows } from '../../util/channelRows';
import { Logic } from '../../util/Logic';
import { md5 } from '../../util/md5';
import { openPage } from '../host';
import { hallPage } from './PageSlot';
import { TencentTingPage } from './pages';

const NewOperShowImgSkin = skin('NewOperShowImgSkin', {
  w: 604,
  h: 484,
  parts: { img: { kind: 'image', source: 'ui:scene.dawn:26178', w: 604, h: 484 } },
});

const PICTURE = 74;
const TO_PAY = 'openpay';
/** Pages that complete a task by being seen. */
const SEEN = { 600: 'taskType106_finish', 601: 'taskType107_finish' } as const;

/** A picture of the channel; a tap follows its link. */
export class NewOperShowImgPanel extends withSkin(UIBase, NewOperShowImgSkin) {
  private link = '';

  private get pageId(): number {
    return hallPage.toldTo(this)[0] ?? 0;
  }

  protected override myCreated(): void {
    this.img.touchEnabled = true;
    this.addAutoEventListener(() => (this.link === TO_PAY ? Logic.openPay() : openPage(this.link)), this.img);

    this.hear(gd.player, {
      foreground: () => {
        if (this.pageId === TencentTingPage.qywx) void gd.player.checkBAddQYWX();
      },
    });
  }

  override refr(): void {
    const task = SEEN[this.pageId as keyof typeof SEEN];
    if (task) {
      gd.player[task] = true;
      gd.task.listChanged();
    }
    const row = channelRows().find(one => one.weChat2);
    const entry = splitText(row?.icon5, '&')
      .map(one => splitText(one))
      .find(([page]) => Number(page) === this.pageId);
    if (entry) {
      this.img.source = ResUrl.url(entry[2]!, PICTURE);
      this.link = entry[3] ?? '';
    }
    if (this.pageId === TencentTingPage.qywx) void this.askForLink();
  }

  /** The chat of the operator has a link for each player. */
  private async askForLink(): Promise<void> {
    void gd.player.checkBAddQYWX();
    const link = await chatLink();
    if (link) this.link = link;
  }
}

/** Asks the operator's chat for the player's own link, with a signed request. */
export async function chatLink(): Promise<string | undefined> {
  const [, app, key, service, check] = chatServices().find(([channel]) => Number(channel) === Number(Vars.$channel)) ?? [];
  if (!app || !key || !service || !check) return undefined;
  const time = Math.floor(clock.wall / 1000);
  const fields = {
    request_id: time,
    time,
    appid: app,
    role_server_id: Vars.serverid,
    role_id: Vars.roleid,
    role_level: gd.player.level,
    role_total_pay: gd.recharge.realTatalRecharge,
    uid: Vars.username,
    token: Vars.token,
  };
  const query = Object.entries(fields)
    .map(([name, value]) => `${name}=${value}`)
    .sort()
    .join('&');
  const answer = await post(service, `${query}&sign=${md5(query + key)}`);
  return answer?.error_code === 0 ? answer.data?.h5Url : undefined;
}

interface ChatAnswer {
  error_code?: number;
  data?: { h5Url?: string };
}

async function post(address: string, body: string): Promise<ChatAnswer | null> {
  try {
    const headers = { 'Content-Type': 'application/x-www-form-urlencoded' };
    return (await (await fetch(address, { method: 'POST', headers, body })).json()) as ChatAnswer | null;
  } catch {
    return null;
  }
}
