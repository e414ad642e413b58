/** What things of sets look like, by the words with which their names end: beasts, powers, oracle signs, worn pieces, what beasts leave. */
const SHOWN = `
  rat:鼠 bull:牛 tiger-head:虎 rabbit:兔 sea-dragon:龙 snake:蛇 horse-head:马 ram-profile:羊 monkey:猴 rooster:鸡 sitting-dog:狗 pig:猪
  dragon-head:青龙 eagle-head:朱雀,鸾 sea-turtle:玄武,龟 fox-head:狐 flamingo:鹤 wolf-head:狼 person:人 paw:兽 ghost:鬼 meditation:修
  whirlwind:风 flame:火,炎 heavy-lightning:雷 electric:电 mountains:山,岳 lotus:泽 big-wave:水,潮 gold-bar:金 bamboo:木 earth-crack:地,土
  sun:光明,天 wind-hole:虚空 flame-spin:混沌 scales:秩序
  trigram-heaven:乾 trigram-earth:坤 trigram-thunder:震 trigram-wind:巽 trigram-water:坎 trigram-fire:离 trigram-mountain:艮 trigram-lake:兑
  wizard-staff:杖 piercing-sword:刃 shining-sword:剑 imperial-crown:冠 warlord-helmet:盔 cowled:面甲 pauldrons:肩,肩铠 robe:袍
  chest-armor:甲 scale-mail:神甲,鳞 layered-armor:铠 metal-skirt:裙,腰铠 gauntlet:臂,臂甲 gloves:手 bracer:镯 bracers:钏 black-belt:带 belt:腰
  greaves:腿,胫甲 boots:履 metal-boot:靴 diamond-ring:戒 fire-ring:血戒,狱 globe-ring:环 pearl-necklace:链 gem-pendant:玉,佩
  emerald-necklace:坠 wax-seal:印 flying-flag:旗 dragon-orb:珠
  mighty-horn:角 flaming-claw:爪 fangs:牙 bone:骨 sheikah-eye:睛,目 wind-slap:须 curly-wing:翼 fluffy-flame:尾 hearts:心 drop:血
  saddle:鞍 knot:辔 linked-rings:镫 horseshoe:蹄铁 ringing-bell:铃 feather:缨
`
  .trim()
  .split(/\s+/)
  .flatMap(row => {
    const [icon, words] = row.split(':') as [string, string];
    return words.split(',').map(word => [word, icon] as const);
  });

/** The silhouette of a thing whose row names none: "凡尘刃·改" is a blade, "乾卦·一阶" the sign of heaven, "修罗面甲" a mask. */
export function pictureOf(name: string): string | undefined {
  const end = (word: string): number => name.lastIndexOf(word) + word.length;
  const said = SHOWN.filter(([word]) => name.includes(word));
  return said.sort(([one], [other]) => end(other) - end(one) || other.length - one.length)[0]?.[1];
}
