/*
 * Puts the guild quiz into its third round and fills in its ranking, food and chat. ask writes all
 * of this to gd for either phase, and the second scene then opens the quiz window itself.
 */
import { cm, gd } from '../../src/core/live';
import { guildQuiz } from '../../src/guild/quiz/GuildQuiz';
import { Long } from '../../src/net/Long';
import { DateUtil } from '../../src/util/DateUtil';
import { samples, scenes } from '../game';

const NAMES = ['一剑霜寒', '月下听蝉', '九天十地唯我独尊', '不系舟', '陆听澜', '南山南', '小满', '青衫不改', '慕容听雨望江南', '阿灯'];
const WORDS = ['是茶吧？', '选第二个，信我', '你上回也这么说……', '我已经选了丙，别劝', '这一题我会！'];

/** A question in the middle of the quiz, before or after its time is over. */
function ask(right: number): void {
  const { union, chat } = gd;
  // The first question of the table, which therefore must not be empty.
  const question = Number(Object.keys(cm.dati)[0]);
  union.isOpenDaTi(true);
  // right decides the phase: 0 leaves 14 seconds on the clock, any other value ends the question
  // at the present second, rounded up.
  union.updateDaTiInfo({
    question,
    round: 3,
    rounds: 10,
    end: Math.ceil(DateUtil.serverNow() / 1000) + (right ? 0 : 14),
    score: 30,
    answer: 2,
    right,
  });
  // Ten names score from 60 down to 15, so ranks and scores agree.
  union.updateDaTiRank(NAMES.map((name, at) => ({ rank: at + 1, name, score: 60 - 5 * at })));
  union.updateDatiFood(12);
  // Replaces only channel 2; other channels keep their messages.
  chat.chatMsgDic[2] = WORDS.map((content, at) => ({
    type: 2,
    content,
    otherMsgBean: { sendName: NAMES[at], sendUid: Long.createLongFromNumber(at + 2) },
  })) as never;
}
samples[578] = () => ask(0);
scenes['quiz answered'] = () => {
  ask(1);
  guildQuiz.open();
};
