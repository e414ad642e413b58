/** Runs beside the game and gives the hidden page its beat: as often as the logic of the game ticks. */
let beat: ReturnType<typeof setInterval>;

addEventListener('message', ({ data: isHidden }: MessageEvent<boolean>) => {
  clearInterval(beat);
  if (isHidden) beat = setInterval(() => postMessage(0), 100);
});
