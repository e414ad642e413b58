import { gd, ncm } from '../../core/live';
import { js_gameVars, Vars } from '../../core/settings';
import { clock } from '../../engine/clock';
import { Input } from '../../engine/Input';
import { load } from '../../engine/resources';
import { skin, withSkin } from '../../engine/skin';
import { cellRecord } from '../../ui/item/CellRecord';
import { UIBase } from '../../ui/UIBase';
import { ink } from '../../util/logic/colours';
import { lowBytes, md5 } from '../../util/md5';

declare module '../../core/settings' {
  interface StartSettings {
    /** Agreed with the service that collects opinions. */
    suggestKey?: string;
  }
}

const SuggestSkin = skin('ActivitySuggestSkin', {
  w: 604,
  h: 484,
  parts: {
    cap_name: { kind: 'label', style: 'dim', at: [0, 6], text: '角色' },
    txt_name: { at: [44, 6], w: 220, size: 15 },
    cap_zone: { kind: 'label', style: 'dim', at: [300, 6], text: '区服' },
    txt_zara: { at: [344, 6], w: 250, size: 15 },
    inputGro: { at: [0, 40], w: 604, h: 330 },
    txt_about: { style: 'dim', at: [80, 440], w: 340, h: 44, valign: 'middle', text: '建议被采纳，可获得一份谢礼' },
    showGood: { kind: 'item', at: [0, 424] },
    btn_ok: { text: '确认提交', look: 'main', at: [440, 440], w: 164, h: 44 },
  },
});

const PROMPT = '请输入文字';
const GIFT = 2;
const PAUSE = 10_000;
const SECOND = 1000;

/** Sends an opinion to the operator. The next one has to wait a little. */
export class SuggestPop extends withSkin(UIBase, SuggestSkin) {
  private readonly txt_input = new Input({ multiline: true, w: 604, h: 330, size: 16, prompt: PROMPT, maxChars: 500 });
  /** When the next opinion can be sent. */
  private free = 0;

  protected override myCreated(): void {
    this.inputGro.addChild(this.txt_input);
    this.addAutoEventListener(() => void this.submit(), this.btn_ok);
  }

  override refr(): void {
    this.txt_name.text = gd.player.roleName;
    this.txt_zara.text = js_gameVars.serverName;
    this.showGood.data = cellRecord(GIFT);
  }

  private async submit(): Promise<void> {
    const { text } = this.txt_input;
    if (!text || text === PROMPT) return;
    this.txt_input.text = '';
    const answer = await load(suggestionAddress(text), 'json');
    const { code, msg = '' } = (answer.ok && (answer.data as { code?: number; msg?: string } | null)) || {};
    if (code !== 200) return;
    ncm.show(msg, ink.plain);
    if (this.disposed) return;
    this.free = clock.now + PAUSE;
    this.showButton();
  }

  private showButton(): void {
    const left = this.free - clock.now;
    this.btn_ok.enabled = left <= 0;
    this.btn_ok.label = left > 0 ? `确认提交(${Math.ceil(left / SECOND)})` : '确认提交';
    if (left > 0) this.after(left % SECOND || SECOND, () => this.showButton());
  }
}

/** The request that carries an opinion: signed, so that nobody can speak for somebody else. */
export function suggestionAddress(content: string): string {
  const { platform, qudao, serverid, username, roleid } = Vars;
  const sign = md5(lowBytes(`${platform}${qudao}${serverid}${username}${roleid}${js_gameVars.suggestKey ?? ''}`));
  const fields = { platformid: qudao, oper: platform, serverid, account: username, roleid, rolename: gd.player.roleName, content, sign };
  const query = Object.entries(fields).map(([name, value]) => `${name}=${encodeURIComponent(value)}`);
  return `${js_gameVars.APIlocation ?? ''}pelnapi/OpinionCollection.php?${query.join('&')}`;
}
