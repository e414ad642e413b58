import { QUESTIONS } from '../content/features/quiz';
import type { Character } from './Character';
import type { Moments } from './moments';
import type { Player } from './Player';
import type { Handlers } from './Session';
import type { World } from './World';

const HALL = 116;
/** The steps of a quiz, and how many seconds each lasts. */
const Lasts = { asked: 20, told: 5, over: 20, rest: 40 } as const;
const POINTS = 10;
/** What everybody learns from each dish of the meal. */
const EXP = 200;

interface Quiz {
  step: keyof typeof Lasts;
  round: number;
  until: number;
  answers: Map<Character, number>;
  scores: Map<Character, number>;
  /** One for every right answer. */
  dishes: number;
}
const quizzes = new WeakMap<World, Quiz>();
const fresh = (): Quiz => ({ step: 'rest', round: 0, until: 0, answers: new Map(), scores: new Map(), dishes: 0 });
const quizOf = (world: World): Quiz => quizzes.get(world) ?? quizzes.set(world, fresh()).get(world)!;

function tell(player: Player): void {
  const { step, round, until, answers, scores, dishes } = quizOf(player.world);
  const isOver = step === 'over';
  player.send(23111, {
    question: isOver ? 0 : round + 1,
    round: round + 1,
    rounds: QUESTIONS.length,
    end: step === 'asked' ? Math.ceil(until / 1000) : 0,
    score: scores.get(player.character) ?? 0,
    answer: answers.get(player.character) ?? 0,
    right: step === 'told' ? QUESTIONS[round]![2] : 0,
  });
  const best = [...scores].sort(([, one], [, other]) => other - one);
  player.send(
    23114,
    best.map(([{ name }, score], at) => ({ rank: at + 1, name, score })),
  );
  player.send(23124, dishes);
}

function count(quiz: Quiz): void {
  for (const [character, answer] of quiz.answers) {
    if (answer !== QUESTIONS[quiz.round]![2]) continue;
    quiz.scores.set(character, (quiz.scores.get(character) ?? 0) + POINTS);
    quiz.dishes++;
  }
}

/** Asks one question after the other, as long as somebody sits in the hall. */
function quizOn(world: World, now: number): void {
  const quiz = quizOf(world);
  if (world.id !== HALL || now < quiz.until) return;
  const { players } = world;
  if (quiz.step === 'rest') {
    Object.assign(quiz, { ...fresh(), step: 'asked' });
    for (const player of players) player.send(23113, true);
  } else if (quiz.step === 'asked') {
    count(quiz);
    quiz.step = 'told';
  } else if (quiz.step === 'told' && quiz.round + 1 < QUESTIONS.length) {
    Object.assign(quiz, { step: 'asked', round: quiz.round + 1, answers: new Map() });
  } else if (quiz.step === 'told') {
    quiz.step = 'over';
    for (const player of players) player.learn(EXP * quiz.dishes);
  } else {
    quiz.step = 'rest';
    for (const player of players) player.send(23113, false);
  }
  quiz.until = now + 1000 * Lasts[quiz.step];
  if (quiz.step !== 'rest') for (const player of players) tell(player);
}

/** Somebody has come into the hall. */
function showQuiz(player: Player): void {
  if (player.world.id !== HALL || quizOf(player.world).step === 'rest') return;
  player.send(23113, true);
  tell(player);
}

export const quizHandlers: Handlers = {
  /** The first answer counts. */
  23112(player, [answer]: [number]) {
    const { step, answers } = quizOf(player.world);
    if (player.world.id !== HALL || step !== 'asked' || answers.has(player.character)) return;
    answers.set(player.character, answer);
    tell(player);
  },
};

export const quizMoments: Moments = { passes: quizOn, arrives: showQuiz };
