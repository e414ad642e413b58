/** The rules of the game. */
export const Logic = {
  checkOpenLevel: (_funcId: number, _sub = 0, _unused?: unknown, _showTip = false, _alternative = false): boolean => true,
  checkShowPageBtn: (_funcId: number, _sub = 0): boolean => true,
  /** The function is closed on the platform that runs the game. */
  isClosedPlatform: (_funcId: number, _sub = 0): boolean => false,
};
