import { checkGallery } from '../gallery';
import { browserTest } from '../runner';

/** Side by side, each with a share of the windows. */
const PARTS = 4;

/** Every window opens with its sample, has nothing cut, missing or covered, can be read and hit on a phone, and leaves nothing behind. */
for (const layout of ['phone', 'pc'])
  for (let part = 0; part < PARTS; part++)
    browserTest(
      `every window of the gallery is sound: ${layout}, part ${part + 1} of ${PARTS}`,
      async ({ page }) => {
        const { faults } = await checkGallery(
          page,
          layout,
          `.cache/shots/gallery-${layout}-${part + 1}`,
          [],
          layout === 'phone',
          part,
          PARTS,
        );
        if (faults.length) throw new Error(faults.join('\n'));
      },
      600,
    );
