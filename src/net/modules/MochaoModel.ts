import { defineModel } from '../defineModel';
import { list, opt, rec } from '../schema';

/** A nest and who holds it. */
const MoChaoInfoBean = rec({
  moChaoId: 'v',
  status: 'v',
  occupyRid: 'L',
  occupySid: 'v',
  occupyUnionId: 'L',
  occupyUnionName: 's',
  occupyRoleName: 's',
  occupyStartTime: 'L',
  guardEndTime: 'L',
  beAttackEndTime: 'v',
});

/** What the role may still do. */
const RoleMoChaoBean = rec({ occupyCount: 'v', canBuyoccupyCount: 'v', lootCount: 'v', canBuyLootCount: 'v', cd: 'v' });
const JiFenBean = rec({ jiFenId: 'v', status: 'v' });

/** Nests that guilds hold and rob. */
export const MochaoModel = defineModel('MochaoModel', 327, {
  in: {
    327002: {
      moChaoInfoList: list(MoChaoInfoBean),
      roleMoChaoBean: opt(RoleMoChaoBean),
      moChaoJiFen: 'v',
      total: 'v',
      moChaoJiFenList: list(JiFenBean),
    },
    327004: { lootStatus: 'v', moChaoInfoBean: opt(MoChaoInfoBean) },
    327006: opt(RoleMoChaoBean),
    327007: { duplicateId: 'v', uniqueDuplicateId: 'v' },
    327009: {
      type: 'v',
      moChaoRecordList: list({
        moChaoId: 'v',
        attackRid: 'L',
        attackSid: 'v',
        attackUnionName: 's',
        attackName: 's',
        beAttackRid: 'L',
        beAttackSid: 'v',
        beAttackName: 's',
        beAttackUnionName: 's',
        moChaoResult: 'v',
        updateTime: 'L',
      }),
    },
    327010: 'v',
    327012: { moChaoJiFen: 'v', moChaoJiFenList: list(JiFenBean) },
    327014: list({ unionId: 'L', unionName: 's', score: 'L', hostId: 'v' }),
    327015: null,
  },
  out: {
    1: [],
    3: ['v', 'v'], // stronghold id, its current status
    5: ['v'], // buy type
    8: ['v'], // record type
    11: ['v'], // reward id
    13: [],
  },
});
