import { checkGallery } from '../gallery';
import { browserTest } from '../runner';

/** Every window opens with its sample, has nothing cut, missing or covered, and leaves nothing behind. */
for (const layout of ['phone', 'pc'])
  browserTest(
    `every window of the gallery is sound: ${layout}`,
    async ({ page }) => {
      const { faults } = await checkGallery(page, layout, `.cache/shots/gallery-${layout}`);
      if (faults.length) throw new Error(faults.join('\n'));
    },
    600,
  );
