import { feature } from '../core/features';
import { AsuramData } from './AsuramData';
import { ChatData } from './ChatData';
import { ChatPagePanel } from './chat/ChatPagePanel';
import { EmailData } from './EmailData';
import { LiLianData } from './LiLianData';
import { ReputationTaskData } from './ReputationTaskData';
import { TaskData } from './TaskData';
import { UnionData } from './UnionData';
import { YaBiaoData } from './YaBiaoData';
import './hints';

feature({
  windows: { 669: ChatPagePanel },
  stores: {
    asuram: AsuramData,
    chat: ChatData,
    email: EmailData,
    lilian: LiLianData,
    reputationTask: ReputationTaskData,
    task: TaskData,
    union: UnionData,
    yabiao: YaBiaoData,
  },
});
