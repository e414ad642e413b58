import { Capability } from '../../core/Capability';
import { sweepPictures } from '../../engine/pictures';
import { sweepFiles } from '../../engine/resources';

/** Frees the pictures of windows that nobody shows any more. The engine counts their users. */
export const ImageCacheManager = {
  Instance: {
    /** How many files one sweep frees. */
    get CLEAR_MAX_NUM(): number {
      return Capability.CLEAR_MAX_NUM;
    },

    checkClearMemory(): void {
      sweepFiles(Capability.CLEAR_MAX_NUM);
    },

    clearAllUnused(): void {
      sweepPictures(true);
      sweepFiles();
    },
  },
};
