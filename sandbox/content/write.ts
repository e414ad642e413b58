import { Content } from './Content';
import { writeItems } from './items';
import { writeLands } from './lands';
import { writeMaps } from './maps';
import { writeModels } from './models';
import { writeMonsters } from './monsters';
import { writeQuestions } from './questions';
import { writeRules } from './rules';
import { writeSkills } from './skills';
import { writeSteps } from './steps';

type Write = (content: Content) => void;
/** Each feature writes its tables in a file of its own, after what all share, and `complete`s what others have written. */
const features = Object.values(import.meta.glob<{ write: Write; complete?: Write }>('./features/*.ts', { eager: true }));

/** All sample content. It needs no server, so that developer pages can write it, too. */
export function writeContent(): Content {
  const content = new Content();
  const base = [writeItems, writeMonsters, writeSkills, writeMaps, writeLands, writeRules, writeSteps, writeQuestions];
  for (const write of [...base, ...features.map(({ write }) => write), ...features.flatMap(({ complete }) => complete ?? []), writeModels])
    write(content);
  return content;
}
