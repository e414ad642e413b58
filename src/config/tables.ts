/** Every table that exists from the start, empty until its pack comes. Packs may bring more. */
export const tableNames = `
  item buff version lang map modelInfo npc monster effect goals global store level conditions skill skillEffects bufferEffects
  monsterSkillEffects open_level union rein dujie activebuttons box announce mapDatas fortreasures monthCard vip iconLinker wayGeter
  title rank qiandao denglu activitys activitygoals activitygoals2 activityranks recharge dailypay ladderrank ladderrankreward
  kfladderrank kfladderrankreward lianzhi sbkrewardunion sbkRewardpoint sbkRewardperson dailyButton monstersay dailyActivityTime
  guideCfg guideStepCfg faqConfig guideCloseConfig itemdanyao textstyle sysevents event task change mapnpc huanshou minimap biaoche
  taskparameter baotucost skills_condition gameactive bossTiaoZhan taskView taskRecommend shengxiaoSuit shenqisuit funcopen
  awakeSuit pvpsingle awakeStrong skillSpecial jingyanbuff monstertalent sbkrewardshow textstyle2 shouhu shouhuskill shouhutf
  supervip shuxingdan shenbao star starSuit unionContribution unionSkill attgrowup faqi leishen leishensuit zhulei uiguanli tejie
  tejieSuit zhuzaiSuit resolve shengxiaoRefineSuit shengxiaoRefine zhuzaiAttribute _tencentReward weishiReward midautumn buffOper
  shenbingpu pvpladderRank pvpladderRankReward jinengtupo leishenzengfu ringzengfu kuafuduodian buffchoose kuafuduodianreward
  kuafuduodiankillrewards sbkkfrewardunion sbkkfrewardpoint sbkkfrewardperson jqpdreward ronglian settinginfo rongLianSuit
  chuangshitixing kuaijiehanhua xiezhu jqpdrewardpoint shenxuanSuit sbkbmrewardperson sbkbmrewardpoint sbkbmrewardunion
  chenghaoStrengthen yushoupu achievement achbook dati shenxuantask equipzengfu teshuxiaoguo leishenjiefang duptiaozhan theworldshow
  shenxuanjiefang shieldCompound yizhandaodi yizhandaodireward tianguan guozhan guanzhi guozhanRwd reinLv zhufuyou guwu TowerDx
  TowerFund npcstore equipQuality upStar equipJingLian fmkpReward unionxuanzhan mingwen mingwenTujian zn yuanshi titleStreng
  shishensuit fame smdzRankReward monzdxl shenxuanzengfu hunzhu xiuxian hunqi hqsuits activityluckydraw sponsorVip trea_dan
  strengthen ringParts treasure bestEquips dailyReward dailytask refines fabao junxian hongbao firstKill lingqi playerAI duplicate
  duplicatehh mapPlay zhange dial xydial purchase tuteng neigong qiandaoLeiji biqiReward kfbiqiReward wushu wushu_part wushu_preview
  sevengoal sevenreward Lingbao_Suit compound compound_id compound_group lianhun lianhunSuit xunbaoNum gonglue tipsBox deliver
  stageeffect soundnormal damage attribute_score xitongMap huishou retrieve xuanShang xsGoals zaixian equipsuit lsmbReward
  huishouQuanFu shenbing sbtaozhang sbqianghua refineSuit zhuxian activityQiyue upgrade shiqu taskguide nestReward
  shouchaorewardrank baguaSuit niepan chuanshuo suitshow rush killVip killVipPlatform killSB niepanopen boom guaji fazhen
  fazhentianfu fuliwheel lingshouzhansha treasureCardSuit guidenpc clean zzsqSuit vipfuli medal nLingbao nLingbaoTianfu
  nLingbaoTaozhuang paimai wanfayugao pickgift payTZ offstore offshow onefold master mastershow spbox spreward m_spbox m_spreward
  huoyuedian ring feixing zhuhun gm hefuxuanshang milin milin1 huaxing pickup pickup_id liangongfang shenZhu dbchongzhi mohun
  mohunSuit shenbin duanhun teshu gemSet baoshiSuit fangzhou gangFightingWNFCReward wingSuit xisui hhzf xiandaoreward xiandao
  sbkjudian fuling zuji zujiSuit hhzj kfpaima liandan liandansuit unionReward unionPersonReward yihuo activitytraile dupmultiple
  lianqi doublegoals activityline sheepmap ringlv fashen fashenlv fashenIds worldBossReward zhanlingup zhanlingtwo zhanlingsuit
  zhanlinghuanhua xiuluohuanhua equipsuit2 fashionlevel mingwensuit huashen offline activitycard activityfloor activityfloor2
  exchange strengthensuit activityzhanling strengthenshenqi gossip dailymission fashionsuit limitgift rental trial killVip2 jubao sj
  sjRank shenqiupsuit mission storeshanggu activityinvest activityinvest1 xingdou starupgrade advancenotice kfpaodianReward
  kfpaodianPoint bfpaodianReward bfpaodianPoint yaoQing starsuit emoji illustrated reinxianling hongbaoturntable advancetow
  baguasuit skillwake skillwakesuit equipguanzhu equipguanzhusuit hunshou_ruqin activitychance zhanhun newhuashen zhanhunSuit
  zhanlingSuit1 trolley mysterious qualitycolor activityWelfareBox talent talentLevel talentIds mibaoUpgrade mibaoSuit mibaoAttr
  tujian1 tujian1id tujianIds titleSpecial juexingSuit juexing forlifeRebate skillsShow chanshi tianf activityai viptired vipturn
  sevenpay equipbeauty xlskills tfSuit activityCrtgift purchaseReward fish zhanhunqihe qihesuit binghun jiangchixb dajiangxunbao
  treasurebox fzRewardConfig skillawaken reloadactivity fuwensuit newpvpladdernumberreward newpvpladderrankreward goalsgroup tulu
  tuluLv hjztReward hjztFund jlmj mwjuexing brocadedcarp mergesuit faBao_new strengthengujian tuluEquip tuluEquipSuit newfbsuit
  mochao mochaojifen xlsub fashengm shenyin xgsuit rechargeitem pintu pintusuit kfpkpoint kfpkrank activityRechange activitymilin
  equipbag fabao_jl jinglian packcondition zhanchong quickChat bossextra mingge zhenyanup zhenyanupsuit equipshenzhu storyline
  activityshow guanzhu taskNiuMa jx_rank growup zhanhuntupo feisheng curio pack actlifetime hunhuan shenghun shenghun_strengthen
  feijian feijian_genre feijian_skill feijian_task binghunsuit cover xunbaoAct`
  .trim()
  .split(/\s+/);
