import { Content } from './Content';
import { writeItems } from './items';
import { writeMaps } from './maps';
import { writeModels } from './models';
import { writeMonsters } from './monsters';
import { writeQuestions } from './questions';
import { writeRules } from './rules';
import { writeSkills } from './skills';

/** Each feature writes its tables in a file of its own, after what all share. */
const features = import.meta.glob<(content: Content) => void>('./features/*.ts', { eager: true, import: 'write' });

/** All sample content. It needs no server, so that developer pages can write it, too. */
export function writeContent(): Content {
  const content = new Content();
  const base = [writeItems, writeMonsters, writeSkills, writeMaps, writeRules, writeQuestions];
  for (const write of [...base, ...Object.values(features), writeModels]) write(content);
  return content;
}
