import { Item } from '../../config/item';
import { splitNum } from '../../config/split';
import { question } from '../../core/Answer';
import { areaMap, dragonLog, waysToGet } from '../../core/doors';
import { cm, gd, ncm } from '../../core/live';
import { skin, withSkin } from '../../engine/skin';
import { loop } from '../../hud/loop';
import { MapModel } from '../../net/modules/MapModel';
import { BossFight, monsterOf, showBlood } from '../../ui/figures/BossFight';
import { GREEN, inColor, life, line, lit, page, small, title } from '../../ui/HudPage';
import type { CellRecord } from '../../ui/item/CellRecord';
import { inAllianceColour } from '../../util/alliances';
import { DateUtil } from '../../util/DateUtil';
import { Html } from '../../util/Html';
import { Logic } from '../../util/Logic';
import { H5CtrlInTaskBase } from './H5CtrlInTaskBase';
import { countOf } from './trackedBosses';

const Group = { fire: 101, dragon: 102, help: 103 } as const;
/** Before a player calls a dragon. */
const askToCall = question(1318);
const NAME = 0xebeb00;
const RED = 0xe70909;

const H5CallDragonSkin = skin('H5CallDragonSkin', {
  ...page,
  parts: {
    txt_count: line,
    txt_help: line,
    item_call: { kind: 'item' },
    txt_have: { ...line, w: 56 },
    btn_add: { look: 'plus' },
    btn_call: { ...lit, text: '召唤' },
    btn_log: { ...small, text: '击杀记录' },
    go_map: { ...small, kind: 'button', text: '查看位置' },
    txt_name: title,
    bar_hp: life,
    txt_gs: line,
    btn_qiang: { ...lit, w: 120, text: '抢归属' },
  },
  rows: `txt_count
         txt_help
         item_call txt_have btn_add
         btn_log btn_call
         ~ go_map
         txt_name
         bar_hp
         txt_gs
         ~ btn_qiang`,
});

const left = (count = 0, limit = 0): string => Html.str(`${count}/${limit}`, count > 0 ? GREEN : RED);

/** Calls dragons; while a high one is in view, tells whose it is. */
export class H5CallDragon extends withSkin(H5CtrlInTaskBase, H5CallDragonSkin) {
  leftount = 0;
  private readonly fight = this.keep(new BossFight(() => gd.arpgInst.dragonBossLid));

  protected override myCreated(): void {
    super.myCreated();
    this.addAutoEventListener(() => this.call(), this.btn_call);
    this.addAutoEventListener(() => areaMap.toggle(), this.go_map);
    this.addAutoEventListener(() => this.fight.fight(), this.btn_qiang);
    this.addAutoEventListener(() => waysToGet.toggle(null, gd.boss.callDragonItem), this.btn_add);
    this.addAutoEventListener(() => dragonLog.open(), this.btn_log);
    loop(this.go_map, 'act_effect', [-3, -32], [45, 17]);
    this.eachSecond(() => this.updateBossBlood());

    this.hear(gd.boss, { gardenCounts: this.initCount, dragonCalls: this.initCount, dragonPlaces: this.initCount });
    this.hear(gd.arpgInst, {
      dragonCame: this.checkUpdateBossInfo,
      dragonGone: this.checkUpdateBossInfo,
      view: this.checkUpdateBossInfo,
      owner: () => {
        this.updateOwnerPlayer();
        this.fight.goKillOwner();
      },
      target: this.updateBossBlood,
      blood: this.updateBossBlood,
    });
    this.hear(gd.bag, { items: this.showStock });
    this.hear(gd.store, { row: this.checkAddHint });
  }

  override refr(): void {
    this.initCount();
    this.checkUpdateBossInfo();
  }

  private initCount(): void {
    const { callDragonCount, myDragonInMap, systemDragonPos, callDragonItem } = gd.boss;
    const told = (name: string, group: number): string => {
      const attempts = countOf(group);
      const alive = inColor(callDragonCount[gd.boss.dragonOf(group)] ?? 0, 50);
      return `${Html.str(name, NAME)}(存活:${alive}) 次数:${left(attempts?.count, attempts?.countLimit)}`;
    };
    this.leftount = Math.max(countOf(Group.dragon)?.count ?? 0, countOf(Group.fire)?.count ?? 0);
    this.txt_count.html = `${told('神龙', Group.dragon)}\n${told('火凤', Group.fire)}`;
    const alliance = inAllianceColour(gd.fightLeague.myGroup === 1 ? 1 : 2);
    const help = countOf(Group.help);
    this.txt_help.html = `${alliance}协助次数:${left(help?.count, help?.countLimit)}`;
    const config = cm.item[callDragonItem];
    this.item_call.data = { itemId: callDragonItem, count: 1, config, hideGridEff: true, hidebg: true } as CellRecord;
    this.go_map.visible = !this.txt_name.visible && (myDragonInMap || !!systemDragonPos);
    this.showStock();
    this.checkAddHint();
  }
  private showStock(): void {
    this.txt_have.text = `x${gd.bag.getCount(gd.boss.callDragonItem)}`;
  }
  /** More can be had while there is somebody left to call. */
  private checkAddHint(): void {
    const way = Number(cm.item[gd.boss.callDragonItem]?.[Item.wayGeter]) || 0;
    const offers = splitNum((cm.wayGeter[way] as { storeId?: string } | undefined)?.storeId).map(id => cm.store[id]);
    const canBuy = offers.some(row => row && gd.store.getLimitCount(row) > 0 && Logic.checkCondition(row.buyCondition));
    this.updateHint(this.btn_add, this.leftount > 0 && canBuy);
  }

  /** Either a high dragon is in view, or the player may call one. */
  private checkUpdateBossInfo(): void {
    gd.arpgInst.dragonBossLid = undefined;
    const dragon = monsterOf(gd.arpgInst.getDragonBossLid());
    for (const part of [this.txt_name, this.txt_gs, this.btn_qiang]) part.visible = !!dragon;
    const { txt_count, txt_help, item_call, txt_have, btn_add, btn_call, btn_log } = this;
    for (const part of [txt_count, txt_help, item_call, txt_have, btn_add, btn_call, btn_log]) part.visible = !dragon;
    this.go_map.visible = !dragon && (gd.boss.myDragonInMap || !!gd.boss.systemDragonPos);
    this.updateBossBlood();
    if (!dragon) return;
    this.txt_name.text = dragon.config.name;
    this.updateOwnerPlayer();
  }
  private updateBossBlood(): void {
    showBlood(this.bar_hp, gd.arpgInst.dragonBossLid);
  }
  private updateOwnerPlayer(): void {
    if (!gd.arpgInst.dragonBossLid) return;
    const { allianceName } = this.fight.owner ?? {};
    this.fight.showOwner(this.txt_gs, allianceName && `(${Html.esc(allianceName)})`);
    this.fight.showButton(this.btn_qiang);
  }

  private call(): void {
    if (gd.boss.myDragonInMap) {
      areaMap.toggle();
      ncm.err('请先击杀您召唤的神龙，点开小地图可查看位置');
      return;
    }
    askToCall(() => {
      gd.boss.callDragonTime = DateUtil.serverNow();
      MapModel.ins().send205(gd.boss.callDragonItem);
    });
  }
}
