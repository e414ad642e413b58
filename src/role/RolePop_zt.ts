import { cm, gd } from '../core/live';
import { present } from '../core/present';
import { vertical } from '../engine/layouts';
import { skin, withSkin } from '../engine/skin';
import { OWN_WORN } from '../ui/item/EquipItemRender';
import { wearerOf } from '../ui/item/wornPieces';
import { UIBase } from '../ui/UIBase';
import { Logic } from '../util/Logic';
import { type Figure, fullFigure } from './figures';

declare module '../config/rows' {
  interface FashenlvRow {
    lv?: number;
  }
}

const ROW = 54;
const TOP = 96;
const LEFT = 344;
const caption = (line: number, text: string) => ({ kind: 'label', style: 'dim', text, at: [LEFT, TOP + line * ROW], size: 16 }) as const;
const value = (line: number) => ({ at: [LEFT + 90, TOP + line * ROW], w: 160, size: 17, align: 'right' }) as const;
/** A group of one line: those below close up when it isn't shown. */
const group = { in: 'grp_more', w: 250, h: ROW } as const;
const own = { at: [90, 0], w: 160, size: 17, align: 'right' } as const;

const RolePop_ztSkin = skin('RolePop_ztSkin', {
  w: 628,
  h: 488,
  parts: {
    img_stage: { source: 'ui:stage', w: 300, h: 488, touch: false },
    ringGro: { at: [-233, -39], touch: false },
    roleGro: { at: [-114, 66], touch: false },
    img_panel: { at: [316, 0], source: 'ui:inset', w: 312, h: 488 },
    img_heading: { at: [332, 26], source: 'ui:heading.4', w: 280, h: 20 },
    txt_heading: { at: [349, 26], style: 'heading', text: '人物状态' },
    cap_career: caption(0, '职业'),
    txt_career: value(0),
    cap_lv: caption(1, '等级'),
    txt_lv: value(1),
    cap_xue: caption(2, '行会'),
    txt_xue: value(2),
    cap_jin: caption(3, '金身'),
    txt_jin: value(3),
    grp_more: { at: [LEFT, TOP + 4 * ROW], w: 250, layout: vertical({ gap: 0 }) },
    grp_jx: group,
    cap_junxian: { kind: 'label', in: 'grp_jx', style: 'dim', text: '军衔', size: 16 },
    txt_junxian: { in: 'grp_jx', ...own },
    grp_sh: group,
    cap_zhenfa: { kind: 'label', in: 'grp_sh', style: 'dim', text: '守护', size: 16 },
    txt_zhenfa: { in: 'grp_sh', ...own },
  },
});

const GUARD_BODY = 2;
const MAGIC_BODY = 7;
const GUARD_WINDOW = 3005;

/** What is told of somebody. */
interface Profile {
  career: number;
  rebirths: number;
  level: number;
  union: string;
  /** Stars of the magic body; ten are a stage. */
  body: number;
  guard: number;
  rank: number;
}

function ownProfile(): Profile {
  const { career, reinLevel, level } = gd.player;
  const { cbstar, guardstar } = gd.fashen;
  const guard = cm.fashenlv[GUARD_BODY]?.[guardstar]?.lv ?? 0;
  const { unionName } = gd.union;
  return { career, rebirths: reinLevel, level, union: unionName, body: cbstar, guard, rank: gd.reputationTask.junxianId };
}

function seenProfile(): Profile | null {
  const seen = gd.player.otherPlayer;
  if (!seen) return null;
  const { career, level, unionName, junxianid, rein } = seen;
  const form = (type: number) => present(seen.fashenInfoList).findLast(one => one.type === type)?.level ?? 0;
  const rebirths = cm.rein[rein]?.reinLevel ?? 0;
  return { career, rebirths, level, union: unionName, body: form(MAGIC_BODY), guard: form(GUARD_BODY), rank: junxianid };
}

/** What somebody is: career, level, guild and ranks of the own character, or of the player who is looked at. */
export class RolePop_zt extends withSkin(UIBase, RolePop_ztSkin) {
  private figure: Figure | null = null;

  override refr(): void {
    const wearer = wearerOf(this);
    this.figure ??= fullFigure(this.roleGro, this.ringGro, wearer);
    this.figure.show();
    const profile = wearer === OWN_WORN ? ownProfile() : seenProfile();
    if (profile) this.showData(profile);
  }

  private showData({ career, rebirths, level, union, body, guard, rank }: Profile): void {
    this.txt_career.text = Logic.getCareerName(career);
    this.txt_lv.text = `${rebirths ? `${rebirths}转` : ''}${level}级`;
    this.txt_xue.text = union || '无';
    this.txt_jin.text = `${Math.ceil(body / 10)}阶`;
    this.txt_zhenfa.text = `${guard}阶`;
    this.grp_sh.visible = Logic.checkOpenLevel(GUARD_WINDOW, 2);
    const [title] = String(cm.jx_rank[rank]?.title ?? '').split('#');
    this.grp_jx.visible = this.grp_jx.includeInLayout = Boolean(title);
    this.txt_junxian.text = title;
  }
}
