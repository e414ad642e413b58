import type { Cell, Table } from '../../config/cm';
import { splitText } from '../../config/split';
import { keyboard } from '../../core/keyboard';
import { cm, gd } from '../../core/live';
import { ItemRenderer } from '../../engine/List';
import { tile, vertical } from '../../engine/layouts';
import { skin, withSkin } from '../../engine/skin';
import { rowInk } from '../../engine/theme';
import { UnionModel } from '../../net/modules/UnionModel';
import { PopUpBase } from '../../ui/PopUpBase';
import { wordsOf } from '../../util/chat/words';
import { DateUtil } from '../../util/DateUtil';
import type { QuizPlace } from './quiz';

declare module '../../config/cm' {
  interface Cm {
    /** Questions of the guild's quiz; their answers are joined by "&". */
    dati: Table<{ question: string; answers: Cell }>;
  }
}

const GUILD_CHANNEL = 2;
const LINES = 5;
/** So often the bar moves. */
const BEAT = 200;

const LEFT = { x: 20, w: 560 } as const;
const RIGHT = { x: 596, w: 284 } as const;
const ANSWER = { w: 274, h: 52 } as const;
const ROW = { w: RIGHT.w, h: 38 } as const;

/** An answer: from 1, and what became of it. */
interface Answer {
  index: number;
  text: string;
  isChosen: boolean;
  verdict: '' | '正确' | '答错';
}

class AnswerCell extends withSkin(
  ItemRenderer<Answer>,
  skin('DaTiAnswerSkin', {
    ...ANSWER,
    parts: {
      img_ground: { ...ANSWER },
      txt_letter: { at: [14, 0], w: 22, h: ANSWER.h, size: 18, font: 'title', valign: 'middle' },
      txt_answer: { at: [42, 0], w: 170, h: ANSWER.h, size: 17, valign: 'middle' },
      txt_verdict: { at: [216, 0], w: 46, h: ANSWER.h, size: 16, font: 'title', align: 'right', valign: 'middle' },
    },
  }),
) {
  protected override dataChanged(): void {
    const { index, text, isChosen, verdict } = this.data;
    this.img_ground.source = isChosen ? 'ui:row.on' : 'ui:row.off';
    for (const label of [this.txt_letter, this.txt_answer, this.txt_verdict]) label.color = rowInk(isChosen);
    if (verdict && !isChosen) this.txt_verdict.color = '#62E06A';
    this.txt_letter.text = 'ABCDEF'[index - 1];
    this.txt_answer.text = text;
    this.txt_verdict.text = verdict;
  }
}

const column = { h: ROW.h, size: 16, valign: 'middle' } as const;
const placeParts = {
  txt_rank: { ...column, at: [8, 0], w: 56, font: 'title', align: 'center' },
  txt_name: { ...column, at: [70, 0], w: 138, color: '#F4EAD3' },
  txt_score: { ...column, at: [212, 0], w: 60, align: 'right', color: '#F4C566' },
} as const;

class QuizPlaceRow extends withSkin(ItemRenderer<QuizPlace>, skin('DaTiRankSkin', { frame: 'row', ...ROW, parts: { ...placeParts } })) {
  protected override dataChanged(): void {
    this.txt_rank.text = this.data?.rank;
    this.txt_name.text = this.data?.name;
    this.txt_score.text = this.data?.score;
  }
}

const TALK = { w: LEFT.w - 28, h: 25 } as const;

/** What somebody has said to the guild. */
class TalkLine extends withSkin(
  ItemRenderer<string>,
  skin('DaTiTalkSkin', { ...TALK, parts: { txt_words: { ...TALK, size: 16, valign: 'middle' } } }),
) {
  protected override dataChanged(): void {
    this.txt_words.text = this.data;
  }
}

const OWN = 446;
const DaTiSkin = skin('DaTiPopSkin', {
  frame: 'window',
  title: '行会答题',
  w: 900,
  h: 506,
  parts: {
    txt_round: { at: [LEFT.x, 62], w: 130, h: 24, style: 'strong', valign: 'middle' },
    bar_time: { at: [156, 68], w: 350, h: 12 },
    txt_time: { at: [514, 62], w: 66, h: 24, size: 16, align: 'right', valign: 'middle', color: '#F4C566' },
    img_question: { source: 'ui:inset', at: [LEFT.x, 94], w: LEFT.w, h: 104 },
    txt_question: {
      at: [LEFT.x + 20, 94],
      w: LEFT.w - 40,
      h: 104,
      size: 20,
      pitch: 30,
      color: '#F4EAD3',
      align: 'center',
      valign: 'middle',
      wrap: true,
    },
    list_answers: { at: [LEFT.x, 210], cell: AnswerCell, layout: tile({ columns: 2, gap: 12 }) },
    img_talk: { source: 'ui:inset', at: [LEFT.x, 342], w: LEFT.w, h: 142 },
    list_talk: { at: [LEFT.x + 14, 350], cell: TalkLine, layout: vertical({ gap: 0 }), touch: false },
    cap_ranks: { kind: 'label', at: [RIGHT.x, 62], style: 'heading', text: '答题排行' },
    txt_food: { at: [RIGHT.x + 110, 62], w: RIGHT.w - 110, h: 24, align: 'right', valign: 'middle', color: '#7FDCC0' },
    list_ranks: {
      at: [RIGHT.x, 94],
      w: RIGHT.w,
      h: OWN - 102,
      scroll: 'down',
      cell: QuizPlaceRow,
      empty: '还没有人上榜',
      layout: vertical({ gap: 4 }),
    },
    grp_own: { at: [RIGHT.x, OWN], ...ROW },
    img_own: { in: 'grp_own', source: 'ui:plate.lit', ...ROW },
    txt_rank: { ...placeParts.txt_rank, in: 'grp_own' },
    txt_name: { ...placeParts.txt_name, in: 'grp_own' },
    txt_score: { ...placeParts.txt_score, in: 'grp_own' },
  },
});

/** The quiz of the guild: the question and its answers, who knows most, and what the guild says. */
export class DaTiPop extends withSkin(PopUpBase, DaTiSkin) {
  /** When the present question ends, and how many seconds it had when it came: each answer is told anew. */
  private end = 0;
  private span = 1;

  protected override myCreated(): void {
    this.list_answers.selectable = this.list_ranks.selectable = false;
    this.listen(this.list_answers, 'itemTap', ({ item }) => this.answer(item.index));
    keyboard.take(this, ({ key }) => this.answer(Number(key)));
    this.every(BEAT, () => this.showTime());

    this.hear(gd.union, { quiz: this.showQuestion, quizRanks: this.showRanks });
    this.hear(gd.chat, { message: this.showTalk, kept: this.showTalk });
  }
  override refr(): void {
    this.showQuestion();
    this.showRanks();
    this.showTalk();
  }

  /** Whoever closes it by himself isn't asked again on this map. */
  override closeUI(): void {
    gd.union.closeDaTiPanel = true;
    gd.union.closeDaTiPanelMap = gd.map.curMapId;
    super.closeUI();
  }

  /** The first answer counts. False for a number that stands for none. */
  private answer(index: number): boolean {
    const { datiInfo } = gd.union;
    if (!(index >= 1 && index <= this.list_answers.data.length)) return false;
    if (datiInfo && !datiInfo.answer && !datiInfo.right) UnionModel.ins().send112(index);
    return true;
  }

  private showQuestion(): void {
    const { datiInfo, datiEnd } = gd.union;
    const { question = 0, round = 0, rounds = 0, end = 0, answer = 0, right = 0 } = datiInfo ?? {};
    const row = cm.dati[question];
    this.txt_round.text = row ? `第 ${round}/${rounds} 题` : '';
    this.txt_question.text = row?.question ?? (datiEnd ? '答题结束，多谢各位捧场' : '答题即将开始');
    this.list_answers.data = splitText(row?.answers, '&').map((text, at): Answer => {
      const index = at + 1;
      const isChosen = index === answer;
      return { index, text, isChosen, verdict: !right ? '' : index === right ? '正确' : isChosen ? '答错' : '' };
    });
    if (end !== this.end) this.span = Math.max(1, DateUtil.leftServerTime(end));
    this.end = end;
    this.showTime();
    this.showRanks();
  }
  private showTime(): void {
    const left = Math.max(0, (gd.union.datiInfo?.end ?? 0) - DateUtil.serverNow() / 1000);
    this.bar_time.value = left / this.span;
    this.txt_time.text = left > 0 ? `${Math.ceil(left)}秒` : '';
  }
  private showRanks(): void {
    const { datiRank, datiInfo, datiFood } = gd.union;
    const { roleName } = gd.player;
    this.list_ranks.data = datiRank;
    this.txt_rank.text = datiRank.find(({ name }) => name === roleName)?.rank ?? '—';
    this.txt_name.text = roleName;
    this.txt_score.text = datiInfo?.score ?? 0;
    this.txt_food.text = datiFood ? `宴席已上 ${datiFood} 道菜` : '';
  }
  private showTalk(): void {
    const lines = (gd.chat.chatMsgDic[GUILD_CHANNEL] ?? []).slice(-LINES);
    this.list_talk.data = lines.length ? lines.map(wordsOf) : ['行会里还没有人说话'];
  }
}
