/*
 * Shows window 669 turned to page 0, 1 or 2, each scene returning the function that hides it.
 */
import { uim } from '../../src/core/live';
import type { ChatPagePanel } from '../../src/guild/chat/ChatPagePanel';
import { scenes } from '../game';

const PICKER = 669;
for (const [page, name] of ['people', 'faces', 'items'].entries())
  scenes[`${PICKER} chat picker with ${name}`] = () => {
    (uim.show(PICKER) as ChatPagePanel).showOrHideGrpPage(page);
    return () => uim.hide(PICKER);
  };
