import { type Browser, chromium } from 'playwright-core';

/**
 * A browser that draws WebGL without a graphics card. Its 2D canvases are painted directly: by way of that WebGL, a picture
 * would take seven times as long. With `fastCanvases` it paints them by way of its process for graphics, as phones do.
 */
export const launch = (fastCanvases = false): Promise<Browser> =>
  chromium.launch({
    executablePath: process.env.CHROMIUM,
    args: [
      '--no-sandbox',
      '--use-angle=swiftshader',
      '--enable-unsafe-swiftshader',
      ...(fastCanvases ? [] : ['--disable-accelerated-2d-canvas']),
      '--autoplay-policy=no-user-gesture-required',
    ],
  });
