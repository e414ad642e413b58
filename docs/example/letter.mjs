/** Letters: everybody finds one with soup in it. It is claimed once, and deleted only when nothing is left in it. */
import { SOUP } from './content.mjs';
import { give } from './role.mjs';

const UNREAD = 0;
const READ = 1;
const CLAIMED = 2;

export const tables = {
  activebuttons: { 501: { id: 501, name: '邮件', group: 2, index: 1, icon: 'envelope', data: '530' } }, // window 530 shows the letters
};

export function enters(me) {
  me.role.letters ??= [
    { id: 1, state: UNREAD, time: Math.floor(Date.now() / 1000), title: '船家的信', desc: '路上喝。', items: `${SOUP}#3` },
  ];
  me.tell(348001, me.role.letters);
}

const setState = (me, letter, state) => {
  letter.state = state;
  me.tell(348002, { id: letter.id, state });
};

export const answers = {
  // He reads (0), claims (1) or deletes (2) a letter, or all of them: then `id` is 0.
  348003(me, act, id) {
    const { role } = me;
    const meant = role.letters.filter(letter => !id || letter.id === id);
    const holds = letter => letter.items && letter.state !== CLAIMED;
    if (act === 0) for (const letter of meant) if (letter.state === UNREAD) setState(me, letter, READ);
    if (act === 1) for (const letter of meant) if (holds(letter) && give(me, SOUP, 3)) setState(me, letter, CLAIMED);
    if (act === 2) {
      const gone = meant.filter(letter => letter.state !== UNREAD && !holds(letter)).map(letter => letter.id);
      role.letters = role.letters.filter(letter => !gone.includes(letter.id));
      me.tell(348004, gone);
    }
  },
};
