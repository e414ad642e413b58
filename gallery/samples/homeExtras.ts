/*
 * Puts two small displays straight on the stage, without a window, so each scene returns the
 * function that takes its display away again.
 */
import { gd, mStage } from '../../src/core/live';
import { Group } from '../../src/engine/Group';
import { LoadInfoTest } from '../../src/hud/LoadInfoTest';
import { RightAdvanceItem } from '../../src/hud/left/RightAdvanceItem';
import { scenes } from '../game';

scenes['files in memory'] = () => {
  const page = mStage.addChild(new LoadInfoTest()).setPosition(50, 50);
  // The repeated folder alone is 108 characters long, which tests a path wider than the others.
  page.updateData(['resource/ui/common.png 4.00M', `resource/${'long-folder/'.repeat(9)}hills.png 16.00M`, 'resource/ui/bag.png 1.00M']);
  return () => page.close();
};
scenes['previews of activities'] = () => {
  const row = mStage.addChild(new Group()).setPosition(40, 40);
  gd.serv.openDay = 5;
  // With openDay at 5, these lie 1, 3 and 10 above it.
  for (const [at, overTime] of [6, 8, 15].entries()) {
    const item = row.addChild(new RightAdvanceItem()).setPosition(at * 96, 0);
    item.data = { overTime, button: 31 + at };
  }
  return () => row.dispose();
};
