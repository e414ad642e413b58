import { secondPassword } from '../../core/doors';
import { feature } from '../../core/features';
import { passwordQuestion } from '../doors';
import { SecondaryCodeAlert, SecondaryPop } from './passwordWindows';

feature({ windows: { [secondPassword.type]: SecondaryPop, [passwordQuestion.type]: SecondaryCodeAlert } });
