import { gd } from '../../core/live';
import { RadioGroup } from '../../engine/Button';
import { skin, withSkin } from '../../engine/skin';
import { MochaoModel } from '../../net/modules/MochaoModel';
import { PopUpBase } from '../../ui/PopUpBase';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import type { NestRecord } from './MoChaoData';
import { typeNames } from './nests';

const Kind = { own: 1, all: 2 } as const;
const MOST: Readonly<Record<number, number>> = { [Kind.own]: 100, [Kind.all]: 200 };
const green = (text: string): string => Html.str(Html.esc(text), Html.New161);

/** Who was there, with his server and his guild. */
const fighter = (sid: number, name: string, guild: string): string => green(`S.${sid}${name}${guild ? `(${guild})` : ''}`);

/** What an attempt came to: 1 and 2 at a free nest, 3 and 4 against its holder. */
function resultText(record: NestRecord, nest: string): string {
  const attacker = fighter(record.attackSid, record.attackName, record.attackUnionName);
  const defender = fighter(record.beAttackSid, record.beAttackName, record.beAttackUnionName);
  const rob = `${attacker}对${defender}发起攻击，抢夺${green(nest)}`;
  const results = ['', `${attacker}占领${green(nest)}成功。`, `${attacker}占领${green(nest)}失败。`, `${rob}成功。`, `${rob}失败。`];
  return results[record.moChaoResult] ?? '';
}

/** The lines about past attempts, the newest first. Nests that are no more have none. */
export function recordLines(kind: number): string[] {
  const names = typeNames();
  return (gd.mochao.moChaoRecored[kind] ?? [])
    .toSorted((one, other) => other.updateTime.toNumber() - one.updateTime.toNumber())
    .slice(0, MOST[kind])
    .flatMap(record => {
      const nest = gd.mochao.getMoChaoCfg(record.moChaoId);
      const time = DateUtil.getTimeStrYMDHM(record.updateTime.toNumber(), DateUtil.font_5);
      return nest ? [`${time} ${resultText(record, names[nest.type] ?? '')}`] : [];
    });
}

const MoChaoRecordSkin = skin('MoChaoRecordSkin', {
  frame: 'dialog',
  title: '争夺记录',
  w: 680,
  h: 480,
  parts: {
    radio_gr: { look: 'topTabWide', text: '个人', value: Kind.own, at: [20, 60] },
    radio_qf: { look: 'topTabWide', text: '全服', value: Kind.all, at: [142, 60] },
    img_text: { source: 'ui:inset', at: [20, 108], w: 640, h: 354 },
    txt_desc: { kind: 'longText', at: [34, 118], w: 612, h: 334, size: 15, pitch: 25 },
  },
});

/** Past attempts to take nests. */
export class MoChaoRecord extends withSkin(PopUpBase, MoChaoRecordSkin) {
  private readonly tabs = new RadioGroup();

  protected override myCreated(): void {
    for (const radio of [this.radio_gr, this.radio_qf]) radio.group = this.tabs;
    this.listen(this.tabs, 'change', radio => this.askFor(Number(radio.value)));
    this.hear(gd.mochao, { records: this.showRecords });
  }
  override refr(): void {
    this.tabs.selectedValue = Kind.own;
    this.askFor(Kind.own);
  }
  private showRecords(): void {
    this.txt_desc.html = recordLines(Number(this.tabs.selectedValue)).join('\n') || '当前暂无记录';
  }
  private askFor(kind: number): void {
    this.txt_desc.stopAnimation();
    this.txt_desc.scrollV = 0;
    this.showRecords();
    MochaoModel.ins().send8(kind);
  }
}
