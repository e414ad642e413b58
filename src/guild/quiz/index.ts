import { feature } from '../../core/features';
import { DaTiPop } from './DaTiPop';
import { GuildQuiz, guildQuiz } from './GuildQuiz';
import { QuizControl, quiz } from './quiz';

feature({ stage: 'gate', union: quiz, controls: { QuizControl }, windows: { [guildQuiz.type]: DaTiPop }, frameParts: { GuildQuiz } });
