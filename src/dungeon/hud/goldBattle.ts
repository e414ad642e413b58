import { condition, setting } from '../../config/setting';
import { fieldBosses } from '../../core/doors';
import { cm, gd, ncm } from '../../core/live';
import { clock } from '../../engine/clock';
import { ItemRenderer } from '../../engine/List';
import { vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { UnionModel } from '../../net/modules/UnionModel';
import type { Monster } from '../../scene/Monster';
import { choose, fightNow, firstMonster, showBlood } from '../../ui/figures/BossFight';
import { HudPage, inColor, line, lit, page, ruled, small } from '../../ui/HudPage';
import { helpKey } from '../../ui/help';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';

/** When the gold battlefield has a second button that asks the guild for help; never while it is empty. */
const offersHelp = setting(28307, condition);
const HELP_KIND = 5;
const PAUSE = 30;
const Call = { ask: '请求协助', stop: '取消协助' } as const;

/** A boss that is near; a tap sends the character against it. */
class H5GoldBattleItemRender extends withSkin(
  ItemRenderer<Monster>,
  skin('H5GoldBattleItemRenderSkin', {
    w: 188,
    h: 34,
    parts: { txt_name: { size: 14, w: 188 }, bar_hp: { w: 188, h: 12, at: [0, 20], fill: 'CF4330' } },
  }),
) {
  protected override createChildren(): void {
    this.on('tap', () => choose(this.data?.monsterObject.id) && fightNow(), this);
  }
  protected override dataChanged(): void {
    // It may have gone before the list is drawn.
    const config = this.data?.config;
    this.txt_name.text = config?.name;
    showBlood(this.bar_hp, this.data?.uid);
  }
}

const parts = {
  txt_map: ruled,
  img_help: helpKey,
  txt_caption: { ...line, text: '封印值', w: 60 },
  txt_score: { ...line, w: 110, color: '#F4C566' },
  grp_list: {},
  list_boss: { in: 'grp_list', cell: H5GoldBattleItemRender, layout: vertical({ gap: 4 }) },
} as const;

const H5WorldGardenCtrlSkin = skin('H5WorldGardenCtrlSkin', {
  ...page,
  parts,
  rows: `txt_map img_help
         txt_caption txt_score
         grp_list`,
});

/** The bosses of the world garden that are near, and what is left of the day's seal value. */
export class H5WorldGardenCtrl extends withSkin(HudPage, H5WorldGardenCtrlSkin) {
  protected override myCreated(): void {
    super.myCreated();
    this.eachSecond(() => this.list_boss.redraw());

    this.withMonsters(
      ({ config }) => config.isBoss,
      bosses => {
        this.list_boss.data = bosses;
      },
    );

    this.hear(gd.player, { seal: this.showSeal });
  }
  override refr(): void {
    this.txt_map.text = cm.mapPlay[gd.map.curMapId]?.name || gd.map.config?.name;
    this.img_help.visible = false;
    this.showSeal();
  }
  private showSeal(): void {
    this.txt_score.text = gd.player.sealValue;
  }
}

const H5GoldBattleFieldCtrlSkin = skin('H5GoldBattleFieldCtrlSkin', {
  ...page,
  parts: {
    ...parts,
    txt_score: { ...parts.txt_score, w: 32 },
    txt_xz: line,
    btn_bossInfo: { ...small, h: 30, text: '首领信息' },
    // It does the same as the other one: only where a table wants it.
    btn_xz: { ...small, visible: false },
    btn_call: { ...lit, text: Call.ask },
    btn_return: { ...small, text: '离开' },
  },
  rows: `txt_map img_help
         txt_caption txt_score btn_bossInfo
         grp_list
         txt_xz
         ~ btn_xz
         btn_return btn_call`,
});

/** The gold battlefield: without seal value neither a boss nor a reward is to be had, but the guild can be asked for help. */
export class H5GoldBattleFieldCtrl extends withSkin(H5WorldGardenCtrl, H5GoldBattleFieldCtrlSkin) {
  /** Engine time at which the guild may be asked again. */
  private readyAt = 0;

  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => this.assist(), this.btn_call, this.btn_xz);
    this.addAutoEventListener(() => this.explain(1223), this.img_help);
    this.addAutoEventListener(() => fieldBosses.toggle(), this.btn_bossInfo);
    this.addAutoEventListener(() => this.askToLeave(), this.btn_return);
    this.every(1000, () => this.count());

    this.hear(gd.union, { calls: this.showAssist });
  }
  override refr(): void {
    super.refr();
    this.img_help.visible = true;
    if (cm.mapPlay[gd.map.curMapId] && offersHelp()) this.btn_xz.visible = Logic.checkCondition(offersHelp());
    this.showAssist();
  }

  /** Whom the player helps, or why it should ask for help. */
  private showAssist(): void {
    const helped = gd.union.myAssistPlayerName;
    if (helped) this.readyAt = 0;
    this.txt_xz.html = helped ? inColor('正在协助：', 46) + inColor(Html.esc(helped), 57) : inColor('封印值为零\n不获得归属和奖励', 46);
    this.count();
  }
  private count(): void {
    const left = Math.ceil((this.readyAt - clock.now) / 1000);
    const waits = this.readyAt > 0 && left >= 0;
    const call = gd.union.myAssistPlayerName ? Call.stop : Call.ask;
    this.btn_xz.label = call;
    this.btn_call.label = waits ? `${left}秒` : call;
    for (const button of [this.btn_call, this.btn_xz]) button.enabled = button.touchEnabled = !waits;
  }

  /** The call that was answered is answered once more: that takes the help back. */
  private withdraw(): void {
    if (gd.union.assRecordId) UnionModel.ins().send88(gd.union.assRecordId);
  }
  /** Ends the own help for somebody, else calls the guild to the nearest boss. */
  private assist(): void {
    if (gd.union.myAssistPlayerName) return this.withdraw();
    if (!gd.union.haveUnion) return ncm.err('您还没有行会');
    const boss = firstMonster()?.monsterObject;
    if (!boss) return ncm.err('BOSS不在视野中');
    UnionModel.ins().send85(HELP_KIND, gd.map.curMapId, boss.monsterid, boss.id);
    this.readyAt = clock.now + 1000 * PAUSE;
    this.count();
  }
}
