import { feature } from '../../core/features';
import { DaTiPop } from './DaTiPop';
import { GuildQuiz } from './GuildQuiz';
import { QuizControl, quiz } from './quiz';

feature({ stage: 'gate', union: quiz, controls: { QuizControl }, windows: { 578: DaTiPop }, frameParts: { GuildQuiz } });
