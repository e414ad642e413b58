import { gd } from '../../core/live';
import { tile } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { UIBase } from '../../ui/UIBase';
import { GuaJiZhanDouItem, type Option } from '../GuaJiZhanDouItem';
import { change } from '../roleSettings';
import { SkillChoice } from './SkillChoice';

const options = tile({ columns: 2, gap: 8, rowGap: 6 });
const FightSkin = skin('guajiSkinrenderzidong', {
  w: 604,
  h: 484,
  parts: {
    img_heading: { at: [0, 2], source: 'ui:heading.4', w: 604, h: 20 },
    txt_heading: { at: [17, 2], style: 'heading', text: '战斗习惯' },
    list_common: { at: [0, 30], cell: GuaJiZhanDouItem, layout: options },
    img_heading1: { at: [0, 300], source: 'ui:heading.4', w: 604, h: 20 },
    txt_heading1: { at: [17, 300], style: 'heading', text: '职业技能' },
    list_career: { at: [0, 328], cell: GuaJiZhanDouItem, layout: options },
  },
});

const option = (id: number, str: string, tips: string, showSkill = false): Option => ({ id, str, tips: `勾选后，${tips}`, showSkill });

const COMMON: readonly Option[] = [
  option(1200, '持续攻击', '使用技能会一直以该技能进行攻击'),
  option(1155, '屏蔽特效', '屏蔽其他玩家的技能特效'),
  option(1201, '屏蔽阵法', '屏蔽其他玩家阵法特效'),
  option(1153, '屏蔽玩家', '屏蔽所有玩家的模型'),
  option(1156, '屏蔽怪物', '屏蔽普通怪物的模型'),
  option(1154, '屏蔽己方玩家', '屏蔽已方玩家的模型'),
  option(2014, '屏蔽光柱', '屏蔽掉落光柱特效'),
  { id: 1301, str: '移动中不中断战斗', tips: '勾选后移动时，不会中断自动战斗' },
  option(2040, '智能屏蔽特殊飘字', '当刀刀Tharrow币、刀刀元宝达到今日上限后，不再出现特殊飘字'),
];

/** Further options by career: the swordsmanship of warriors, and the skills that mages and Taoists choose. */
const OF_CAREER: Readonly<Record<number, readonly Option[]>> = {
  1: [
    option(1203, '移动刺杀', '会在战斗中自动移动到刺杀位攻击'),
    option(1206, '隔位刺杀', '首次刺杀时会对在刺杀位进行攻击，不会触发攻杀剑术'),
    option(1207, '智能半月', '当周围有2个以上攻击目标时，会使用半月弯刀进行攻击'),
    option(1209, '智能野蛮', '点击和下滑为直接释放野蛮，上滑为走位野蛮'),
    option(1210, '烈火提示', '释放烈火剑法有提示'),
    option(1211, '逐日提示', '释放逐日剑法有提示'),
  ],
  2: [
    option(1214, '单体技能', '只使用当前设置的单体技能', true),
    option(1215, '群怪技能', '对目标位置有多个怪物时，只使用当前设置的群体技能', true),
  ],
  3: [
    option(1220, '自动召唤', '在无召唤物的情况下，自动使用选定的召唤技能', true),
    option(1221, '单体技能', '只使用当前设置的单体技能', true),
  ],
};

/** How the character fights by itself, and what of a fight is shown. */
export class SystemSet_zd extends withSkin(UIBase, FightSkin) {
  private readonly choice = new SkillChoice();

  protected override myCreated(): void {
    this.addChild(this.choice);
    for (const list of [this.list_common, this.list_career]) {
      list.selectable = false;
      this.listen(list, 'itemTap', ({ item }) => change.toggle(item.id));
    }

    this.hear(gd.player, { setting: this.showSystem, skillChoice: (data: unknown) => this.choice.open(Number(data)) });
  }

  override refr(): void {
    this.showSystem();
  }

  private showSystem(): void {
    this.list_common.data = COMMON;
    this.list_career.data = OF_CAREER[gd.player.career] ?? [];
  }
}
