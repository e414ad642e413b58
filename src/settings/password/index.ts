import { feature } from '../../core/features';
import { SecondaryCodeAlert, SecondaryPop } from './passwordWindows';

feature({ windows: { 516: SecondaryPop, 1006: SecondaryCodeAlert } });
