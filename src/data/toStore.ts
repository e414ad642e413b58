export { missingOps, toStore } from '../core/toStore';
