import { defineModel } from '../defineModel';

/** Alliances; none of their messages is known. */
export const AllianceModel = defineModel('AllianceModel', 340, { in: {}, out: {} });
