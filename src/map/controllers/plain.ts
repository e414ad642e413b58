import { ARPGInstanceBase } from '../ARPGInstanceBase';

// Maps whose play shows in windows and on the home screen alone: their controllers do what every map does.

/** A safe place without effects. */
export class SafeUnEffectMap extends ARPGInstanceBase {}
/** The endless sea of monsters. */
export class ARPGWjfmMap extends ARPGInstanceBase {}
/** The ladder of duels. */
export class APRGTiantiMap extends ARPGInstanceBase {}
/** The fight for treasure. */
export class ARPGBattleTreasureMap extends ARPGInstanceBase {}
/** The melee across servers. */
export class APRGKuafuMap extends ARPGInstanceBase {}
/** The capture of strongholds. */
export class ARPGQzjdMap extends ARPGInstanceBase {}
/** The springs where experience rises. */
export class ARPGPaodianMap extends ARPGInstanceBase {}
/** The relics of the demon world. */
export class ARPGMoJieYiJiMap extends ARPGInstanceBase {}
