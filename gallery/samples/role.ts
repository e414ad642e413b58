/*
 * Supplies the account data for role creation: the first slot is filled, and the second has a zero
 * uid and an empty name.
 */
import { js_gameVars } from '../../src/core/settings';
import { Long } from '../../src/net/Long';
import { samples } from '../game';

/** An account with one role. */
const roles = {
  uid1: Long.createLongFromNumber(7001),
  roleName1: '青衫不改',
  level1: 60,
  career1: 1,
  sex1: 1,
  uid2: Long.Zero,
  roleName2: '',
  level2: 0,
  career2: 0,
  sex2: 0,
  lastLoginUid: Long.Zero,
  randomRoleName: '陆听澜',
  needActiveCode: false,
};

samples[2000] = () => {
  js_gameVars.createRoleMsg = roles;
};
