/**
 * How the rows of each table lie, and which columns hold numbers, texts (with "!" where a row needs them) and lists.
 * `npm run messages` writes this from the types of the rows.
 */
export const shapes = `
_tencentReward 1:id group register goal type level:name! reward:channel levels extraLvs
activebuttons 1:id group index effect timer move move2 minimize:name text tips clickLink:icon param1 oper channel unopen showCondition data param new
activityai 2:id recharge ai privilege3 money effects day2:txt:zsReward
activitycard 2:id activityid type::condition item
activitychance 2::chance!:sort item
activityCrtgift 3:multiple::box
activityfloor 2:id floor turn type num:cost conditiontxt:showCondition condition boxid reward
activityfloor2 2:id floor turn type num:cost conditiontxt:showCondition condition boxid reward
activitygoals 1[]:id goal type index count turn effect:goalShow buttontxt:conditions pranm showReward showcondition goalsid link condition showReward2 cost interpret
activitygoals2 2:activityid id time:text!:reward link condition
activityinvest 2:overtime id type::reward
activityinvest1 2[]:overtime id type::reward
activityline 1:id activityid type param:text:goals icon rewards
activitymilin 2:rechargeid id goals2:name:rewards
activityranks 1[]:start end index:rankNeedDesc:showReward
activityRechange 3:money id activityid paymoney::rewards
activitys 1:id group index showType activityType timeType startTime overTime fixStartTime fixOverTime showStartTime showOverTime showFixStart showFixOver hftime remind:name description:conditions param param2 param3 extand openConditions timeParam unopen Platform unopen2 Platform2 label picture pageIcon link timeText
activityshow 2:model group buffid2 buffid3:posxy! picture1 picture2 picture3 skill_pic:showcondition link
activitytraile 1:::condition condition2
activityzhanling 2:id day::freebox costbox1 costbox2
actlifetime 1[]:goal::payreward freereward
advancetow 1:id group index button startTime overTime show:name tips:conditions txtconditions startCondition overCondition
announce 1::content!:channel sychannel
attgrowup 1:qualityChange:txt iconChange name:attribute percentage itemid condition cost
attribute_score 1:type display group sort show condition:description! xldescription color xlcolor tips:
awakeStrong 1:qualityChange:txt iconChange:attribute percentage itemid condition cost
baguasuit 1:num buffid id group:subType! name suit_name desc1 desc2 type_name:superClass att percentage effects model
baoshiSuit 1:id level:name! tips:type attribute percentage
baotucost 2:::cost
bfpaodianPoint 1::points:
bfpaodianReward 1:id needPoints:reward!:
biaoche 1:id type group biaolv::condition reward renounceReward failreward cost
binghun 2:type itemtype::cost attribute condition
binghunsuit 1:buff:name:
biqiReward 1:type needPoints:reward! ranking levelname:
boom 1:duplicate::showReward showReward1 showReward2
bossextra 1:cost::
bossTiaoZhan 1:type type2 group sort mark type1:typeName typeNameSh txt:mapid showid param openCondition deliver showReward toLast condition
box 1::items!:
brocadedcarp 1[]:type id activityid goalsid rechargeid time::reward2
buff 1:id nbvalue buffeffect bufferEffectType bufferType cdShow piaozi cdTime isshow totalTime:name buffName tipstxt txt txt1:icon parameter
buffchoose 1:buffId:name txt:skillId
bufferEffects 1[]:effect x y delaytime::
buffOper 1::name:icon attribute
change 1:all limit red activityid::costid reward showConditions condition
chanshi 2:subtype pos qualityChange:txt iconChange:attribute percentage itemid condition cost
chenghaoStrengthen 1:::cost
clean 2:id type activityId:txt:condition reward
compound 2[]:id hero page1 page2 group limit type type2 tab prompt prompt1 prompt2 prompt3 probability probability2 probability4 index:name pageName name2 name3 desc1 product!:itemid1 condition condition4 condition2 hongdian type3 quickCost
compound_group 1[]:id hero page1 page2 group limit type type2 tab prompt prompt1 prompt2 prompt3 probability probability2 probability4 index:name pageName name2 name3 desc1 product!:itemid1 condition condition4 condition2 hongdian type3 quickCost
compound_id 1:id hero page1 page2 group limit type type2 tab prompt prompt1 prompt2 prompt3 probability probability2 probability4 index:name pageName name2 name3 desc1 product!:itemid1 condition condition4 condition2 hongdian type3 quickCost
conditions 1:conditionType show:txt:conditionParam conditionParam2
cover 2:itemid qualityChange:txt iconChange:attribute percentage condition cost
cover1 2::name:cost
curio 1:id showCurio::condition
dailyActivityTime 1:id activityType serviceStart serviceFinish startTime overTime reminder showTime:name nameSh:condition serviceTime weekday link param icon platform
dailymission 2:id type goal count:name!:reward
dailypay 1:id round startTime overTime sequence show money::condition reward
dailyReward 1:id needPoints type startTime overTime::reward
dailytask 1:point preid:showAim!:openConditions link
dajiangxunbao 2:id activityId max sort::boxid
damage 1:performance hierarchy offsetX offsetY random_x_max random_y_max random_x_min random_y_min enlarge scaling width delay side title number effectid::
dati 1::question!:answers
dbchongzhi 2:id index:goalShow!:reward
deliver 1:id toMapId toNpcId x y:showName showNameSh showText describe:condition showCondition showReward
doublegoals 3:id goals activityid::rewards condition
dujie 1:reinLevel pointLevel:txt:attribute deliver cost condition
duplicate 1:id duplicateType mapId totalTime enterCountAddTime eachAddCount sequence groupId recommand:tips showText:monsterId condition showCondition showRewards param sweepCondition sweepCondition2 limitTimes needitems buyTimes
duplicatehh 2:monsters upper::item showRewards condition
dupmultiple 2:id multiple goalsid duplicatetype mapplaygroup::item condition
effect 1:model action dir x y:blendmode name:enteraction beamCondition
emoji 1::old! new!:
equipbag 1:page itemid index:name!:xscondition
equipbeauty 1:title::subType
equipguanzhu 2::suffix:attribute percentage cost condition
equipguanzhusuit 2:newsuit qualityChange:txt iconChange:attribute percentage itemid condition cost
equipQuality 1:::inscription
equipshenzhu 2:qualityChange equip_add:jiaobiaoChange txt iconChange:cost attribute percentage itemid condition
equipsuit 1::equipid!:cover
equipsuit2 1:num:subType! name suit_name desc1 desc2 teshudesc:superClass subClass att percentage youxiaatt buffid effects showcondition syatt
event 1:effectid::
exchange 1:recycle id activityID::goods product
fabao_jl 2:group showeffect:typename:attribute attributeAdd cost condition
faBao_new 3:upWay group type lv limit2 showeffect showbuff qualityChange:groupname name txt iconChange:cost2 groupcondition icon tabConfig buff attribute percentage itemid condition cost
fame 1:level needExp value skillParam::attribute
faqi 2:probability1 probability2 upProbability:txt:item1 item2 attribute percentage
fashen 3:group type showeffect buff lv::attribute attributeAdd attributePer skillsepcial skillicon cost condition
fashengm 2:buff::syattribute percentage cost condition
fashenIds 1:group type showeffect buff lv::attribute attributeAdd attributePer skillsepcial skillicon cost condition
fashenlv 2:group type showeffect buff lv::attribute attributeAdd attributePer skillsepcial skillicon cost condition
fashionlevel 2:quality fashiontype level buffers:bufftxt name:model attr percent buff2 icon cost condition
fashionsuit 1:fashiontype level xianlinglevel::
feijian 1:level::effectmodel attribute percentage cost condition
feijian_genre 1:id profession model buffs:name! artName:
feijian_skill 1:genreId level::buffs showLock attribute percentage
feijian_task 1:id::reward goals
feisheng 1:small:headshow title:cost attribute percentage buffs condition goals reward
fish 1:storageLimit::name cost attribute preview goals
forlifeRebate 1:id tired money::item2 item item3
fortreasures 1:type activityId boxType showPriority::condition showBoxid
fuliwheel 2:number index turn::item cost
funcopen 1:popup::goal
fuwensuit 4:item num career rank subType suitlevel:txt! typename:condition2 conditions cost attribute3
fzRewardConfig 2:type rank::item item2
gameactive 1:id sort level activityid:name! time info1:icon items
gangFightingWNFCReward 1:point::reward
gemSet 2:type group groove::cost
global 1:::value
goals 1:id count type mark:goInfo guideMap:link param mapId x y
goalsgroup 1:id map::goals
gossip 2:qualityChange:txt iconChange:cost showhuishou attribute percentage itemid condition
growup 1:qualityChange limit:txt iconChange:attribute percentage itemid condition cost
guaji 1:map:text!:
guanzhu 3:model:name:cost attribute
guideCfg 1:id num close delay::steps task
guideStepCfg 1:id direction model layerid force:showText:control
guwu 1:::gold diamond
hhzf 1::attribute:cost
hhzj 1::attribute:cost
hjztFund 2:nun::reward
hjztReward 1:id duplicate::showCondition reward
hongbaoturntable 1:num::reward
hqsuits 2:suitnum:txt:attribute
huashen 1:title level::attribute percentage cost condition
huaxing 1:type maxuse::attribute buffers cost condition
huishou 1:id type group index:name! groupName:itemId condition
huishouQuanFu 1:activityId count sort::condition showId reward
hunhuan 1:titleid rank::attribute1 attribute2 attribute3
hunqi 2:id type sort:name:attribute cost condition
hunshou_ruqin 1:id xingdou::monster
hunzhu 1:group lv showeffect::attribute attribute1 percentage cost
iconLinker 1:id recommend isCheck:txt:conditions icon link
illustrated 2:id:nametype1 nametype2:condition reward attribute subType1 subType2 subType3 subType4 subType5 subType6 subType7 subType8
item 1:0 1 14 15 16 21 23 24 25 27 32 33 35 39 4 45 46 49 52 56 57 59 63 67 68 70 8 9 91:2 3 42 5:12 17 18 19 20 22 26 40 41 51 54 61 64 66 71 72 73 74 76 77 78 79 82 84 85 86 89 90 92 93 98
itemdanyao 1:num::attribute
jinengtupo 1:id skill2::cost condition
jinglian 1:id subtype levelMax:name!:attribute attadd cost condition
jlmj 1:type::
jubao 1:::upgrade attribute percentage
juexing 3:qualityChange:txt iconChange name:attribute percentage itemid condition cost
juexingSuit 1:effect subType index:txt name desc:opencondition bufficon
junxian 1:lv color:name:effect cost condition
jx_rank 1:id rank level dailyLimit weekLimit swValue:title txt picture:attribute dailyReward weekReward cost condition
kfbiqiReward 1:type needPoints:reward! ranking levelname:
kfladderrank 1:id group order needStars:name!:
kfpaima 1:startday overday::add
kfpaodianPoint 1::points:
kfpaodianReward 1:id needPoints:reward!:
kfpkpoint 1:id rank winShow loseShow spShow:index!:
kfpkrank 1:type::rank reward
killSB 1:level type store storeid close group monsters:name txt name1 txt1 showtxt:condition2 goal condition showReward showGoods effect
killVip 1:level store:tips1 text jiaobiao title explain:tabs zsReward
killVip2 1:level:name explain:item model cost condition
killVipPlatform 1:level store:tips1 text jiaobiao title explain:tabs zsReward
kuafuduodian 1:x y:txt!:
ladderrank 1:id group order needStars:name!:
lang 1text
leishen 3:type tunshiLimit effects position qualityChange:name! baseaddtext txt iconChange:cost costup condition attribute percentage itemid
leishensuit 3:newsuit qualityChange:buffdesc txt iconChange:attribute percentage itemid condition cost
leishenzengfu 2::txt:condition cost cost2 attribute
level 1:levelParam upgrade::
liangongfang 1:::pointXp
lianqi 3:id line activitys:txt:rewards cost
lianzhi 2:::
limitgift 2:id rmb recharge limit extraday:description:buy reward effects modelshow param extraitem
m_spbox 2:id recharge limit effect scale x y index limittype buy mingwen activityid:title title2 name mark:showcondition zkbuy reward
map 1:id width height cls mapType serverType group duplicate convene automatic team clickPb cancross zdfight canBuyRelive night safe fishing hpType maptransmit deliver showRelive convene2 newdeliver symbol:name! nameSh fmap theme groupName showText:img condition playerAI autoRelive hereReliveCost recommend xunhangCondition xunhangCondition2 deathDrop param2
mapnpc 1:x y mapid::
mapPlay 1:id mapType groupId param type nbValue activity fixTimeAddCount:name! typeName showText:monsterId condition xscondition showRewards attribute deliver1 fixTimeAdd param1 sweepCondition sweepCondition2 param2 typeCondition text toLast
master 4:activityid day group:name goalShow:showReward link
mastershow 2:id value1 index::showReward
mergesuit 1:num buffid id group:subType! name suit_name desc1 desc2 type_name:superClass att percentage effects model
mibaoAttr 2:::level attribute
mibaoSuit 1:id param times grow:txt txt2:attribute
mibaoUpgrade 1:title effect:typename:condition monsterId equipid suitid
midautumn 1:activityId goal parame maxPoint:reward:
milin 1:id activityid index goal count::reward reward2
milin1 1:grand id activityid index count::reward3 reward reward2
mingge 2:id tuijian:txt txt2:openCondition
mingwen 1:level group type1 quality juexing dizuokuang:name! tips:attribute percentage skillSpecel probabilityCost cost newgroup
mingwensuit 1:level:name txt:attribute percentage
mingwenTujian 3:itemId:name1 name2:condition
minimap 1[]:type x y mid miniicon check mapid:name nameSh:condition
mission 2:goals::showcondition boxid
mochao 2:id type jifen maxTime:txt:reward
mochaojifen 1:id type point::reward
modelInfo 2:intval standx standy modelSize mScale show2::
mohun 1:itemid:name:
mohunSuit 1::equipid! show! name!:attribute
monster 1:id type level gather isBoss zhaohuanType numberHide scale bloodY circle circleScale radius fixHurt truedir dieaudio attackaudio walkaudio hp showLevel share isAllDrop belongers rank color summonCostLimit:name! nameSh name3 name3Sh shadow txt:model head hpType summonCost group reliveDelay bossDrop fightRec talent
monstersay 1:rate:content:
monsterSkillEffects 1[]:type effect pos delaytime sound scale x y rotation param fromcareer::
monstertalent 1::name! desc!:icon
monthCard 1:group recovery rechargeId price:txt:model use reward dailyreward
monzdxl 2:monsterId::
mwjuexing 1:id group starlv:name tipstxt txt:cost condition
mysterious 1:id activityid discount buytimes index display::goods price price2 singleLimit condition
nestReward 2:startTime overTime:description:param singleReward
newfbsuit 3::buffdesc desc:
newhuashen 2:level::cost condition buff attribute percentage buff2
newpvpladdernumberreward 1:id num:item!:
newpvpladderrankreward 2::item! item1!:
niepan 2:condition effect add qualityChange:text txt iconChange:itemid attribute percentage cost
niepanopen 1:showType:showTypeName:condition
npc 1:id dialog kind rankType sound:name! name1 title little little1 depiction:model model1 model2 deliver button param wayGet duplicateId
offline 1:id boxid duplicate:name nameSh:
onefold 1:recharge moneyType price offprice::reward
open_level 2::tips tips1:platform Openplatform openCondition openCondition1 conceal
pack 2:id fId recharge activityId num::cost item
packcondition 2:id group activityId type fId:name!:cost item condition showCondition
payTZ 2:activityId day:txt!:reward rewardshow
pickup 2:id itemid type:typeName!:
pickup_id 1:id itemid type:typeName!:
pintu 3:showtype:groupname typename:attribute percentage cost
pintusuit 3:showtype lv buff:txt1 txt2 txt3:
platform 1:zhuLiShow::
purchase 2:id time rest discount hideframe effect sellId model extraday modelshow group2 index group activityId rmb recharge:desc jiaobiao title:title2 reward2 singleLimit show extraitem condition reward zsReward
purchaseReward 3:activityId purchase time::reward condition
pvpladderRank 1:id:name!:rankReachReward seasonReward dayReward
pvpladderRankReward 1:rank::item
pvpsingle 2[]:group:section!:box
qiandao 1:id round::reward
qiandaoLeiji 1:id round day::reward
qihesuit 2:::attribute percentage
qualitycolor 1::color!:
quickChat 1:id:txt!:type platform
recharge 1:id rmb rechargePoint OutPay type index preId yuanbao:name desc give FirstRemark:cost cost2 condition platform showReward
refines 2:chance:showCondition showCondition1:condition condition1 cost cost1 choiceCost choiceCost1 attribute attribute1
refineSuit 1:id level:name!:equipSlot attribute
rein 1:id reinLevel pointLevel fakeicon:txt txt1 linkshow desc:condition platforms cost1 icon cost condition2 attribute
reinLv 2:id reinLevel pointLevel fakeicon:txt txt1 linkshow desc:condition platforms cost1 icon cost condition2 attribute
reinxianling 2:guide close::youxiaatt cost1 att cost condition
reloadactivity 3:id goalid front::conditon reward
rental 2:index id recharge goalsid:showText text text2:condition itemId link price
resolve 2:itemid type:name txt:redCondition condition harvest
retrieve 1:type subType show:name!:items cost
ring 1:id group effect showeffect lv totalLv costValue:name:condition cost yxCost attribute attributeAdd
ringlv 2:rank model type::attribute cost condition
ringzengfu 1:probability1:txt:cost cost2 condition condition2 attribute
sbkjudian 1:posX posY round npcid time score id mapId:name mapName! coulour!:reward
sbkrewardshow 1:cross:name!:reward
sbtaozhang 1:id type:icon name desc:attribute
sevenpay 2[]:group type day::
sheepmap 2:x y z::
shenbao 1:effect2 effect:txt1:attribute attributeAdd cost condition
shenbin 1:qualityChange:txt iconChange:attribute percentage itemid condition cost
shenbing 1:id:desc group:conditions equip skill limits
shenghun 1:id effect:subtype! attname! name! tips tips1:icon showconditions conditions
shenghun_strengthen 2:qualityChange:attribute percentage equipSlot percentage2 txt iconChange:cost condition itemid
shengxiaoSuit 1:param buff:equipid! name:attribute
shenqisuit 1:param buff:equipid! name:attribute
shenqiupsuit 1:id level buff:txt:attr
shenxuantask 1:id type group:txt:
shenxuanzengfu 2::txt:attribute cost1 condition1 cost condition
shenyin 1:effect number buff showeffect:explain:showcondition reward cost condition
shenZhu 2:type level sort qualityChange:prefix specialTips miniTips conditionTxt specialTxt txt iconChange:evolution cost condition attribute specialAtt condition1 skillCondition specialIcon percentage itemid
shieldCompound 1:id type probability upProbability param hide:name pageName desc1 desc2:condition hongdian itemid1 item2 item3 product increase showRewards showCondition
shishensuit 1:buff param:equipid name!:attribute
shouchaorewardrank 1:type needPoints:reward! ranking levelname:
shouhu 1:type tianfu effect::
shouhuskill 1:type:name! desc! level!:
sj 1::txt!:
skill 1:id action notargeteff releaseType cls reach kind autoset commonCd index passive isshow:name!:icon
skillawaken 3:level:desc:
skillEffects 1[]:type effect pos delaytime sound scale x y rotation param fromcareer::
skills_condition 2:mp cd effLevelID:show:skilled
skillSpecial 1:cd:desc:
skillsShow 1:selfid selfid1 targetid1 x y targetid targetnumber display:left down:action start extrapiaozi summon mod
skillwake 2:level:desc:attribute percentage cost condition
skillwakesuit 1:qualityChange level:txt iconChange:attribute percentage itemid condition cost
soundnormal 2:::sound
sponsorVip 1:id type money title:txt:zsReward
stageeffect 1:stageid eid x y offsetX offsetY scale rotation::
star 1:starlv effect itemid id qualityChange:name icon txt iconChange:attribute1 suitID cost attribute percentage condition
starsuit 2:::attribute percentage
starupgrade 3:effect:name:attribute percentage cost condition
store 1:id moneyType hide index remind sellId red newdiscount count announces originalPrice best remai subtab:showText desc showText2 subtabname:itemId price buyCondition singleLimit showCondition allLimit announce costlimit
storeshanggu 1:sellId txtrecharge recharge discount:name:txtprice price
storyline 1:id effect:storyName goalTxT storyTxt:showCondition openCondition goals goalReward storyReward
strengthen 2:type probability qualityChange:txt iconChange:cost condition attribute percentage itemid
strengthengujian 2:fushi qualityChange:txt iconChange:attribute percentage itemid condition cost
strengthenshenqi 1:equipSlot level::cost attribute
strengthensuit 1:id level:name! tips:type attribute percentage
supervip 1:terminal collection money money1 money2:link vipLink weChat3 weChatReward vipReward highvip:channel conditions phone add ios icon1 icon2 number picture number1 picture1 icon3 icon4 icon5 weChat2 number2
sysevents 1:eventids::
talent 3:cls group level cost:name levelUpCondition tips:icon condition
talentIds 1:cls group level cost:name levelUpCondition tips:icon condition
talentLevel 1:upgrade::attribute
task 1:id type fnpc tnpc chuansong overchuan nofly close star sec:name! name2 tips4 completeinfo tip3 reward:goals next rewards immediately
taskguide 1:type index disappear:name:condition link
taskNiuMa 1:id group goalID color index reward limit::
taskparameter 1:num::parameter
taskRecommend 1:::event
tencentReward 1:id group register goal type level:name! reward:channel levels extraLvs
teshu 1:qualityChange:txt iconChange:attribute percentage itemid condition cost
textstyle 1::textColor!:
textstyle2 1::textColor!:
tfSuit 1:qualityChange level:txt iconChange:attribute percentage itemid condition cost
tianf 4:cls classify group level maxlevel huchi model:name tips:cost condition icon icon1
tianguan 2:id duplicate group storey:txt:condition showReward
tipsBox 1::title text! buttons select:cost
title 1:id type roles weapons cloak wing specially offsety devour isShow paging index useparam2 growupId upgrade nametype:name shadow showText tips enterTxt:model effectmodel fslevelup entermodel connecttitle item showCondition attribute percentage needItem value cost buffers
titleSpecial 1:titleId type::value value2
titleStreng 3:title:showText:icon showCondition condition1 attribute percentage attribute2 percentage2 cost condition
TowerDx 2:id duplicate::
TowerFund 2:id::nun reward
treasure 1:newId::attribute condition cost
treasurebox 2:rechargeId::showReward dayReward
trial 1:id sort type type2:typename!:allreward
trolley 2:id index limit moneyType originalPrice::price itemId showCondition
tujian1 5:id type page1 page2 page3 upgrada guide close:name! banner2 skilldesc banner1 banner3 link:suitAttribute suitPercentage icon condition cost attribute percentage
tujian1id 2:id type upgrada page1 page2 page3 guide close:name! banner2 skilldesc banner1 banner3 link:condition suitAttribute suitPercentage icon cost attribute percentage
tujianIds 1:id type page1 page2 page3 upgrada guide close:name! banner2 skilldesc banner1 banner3 link:suitAttribute suitPercentage icon condition cost attribute percentage
tulu 1:id model type sort:name!:condition zwcondition isShow gooditem
tuluEquip 3:qualityChange:txt iconChange typename!:attribute percentage itemid condition cost icon syatt
tuluEquipSuit 2:level type limit:txt!:param
tuluLv 2:qualityChange:txt iconChange:attribute percentage itemid condition cost playAttribute playPercentage
union 1:needGold member::
unionContribution 1:id contribution gold::cost
unionPersonReward 1:::reward zsreward
upgrade 1:id type::condition cost product
upStar 2:::condition cost attributeShow
version 1text
vip 1:qualityChange:txt iconChange:attribute percentage itemid condition cost
vipfuli 1:level recharge time rmb payrmb::showcondition reward
viptired 1:level money store:name explain:tabs reward
vipturn 2:id index::item
wayGeter 1:bset:name:iconLink storeId
weishiReward 1:id group register goal type level:name! reward:channel levels extraLvs
wingSuit 1:special buff param:subType! describe! buffName name!:attribute
worldBossReward 2:id rank::item
xgsuit 2:rank num addattr:txt1 txt2:subType percentage
xiandao 1:posX posY round npcid time score id mapId type:name mapName! coulour!:reward
xiandaoreward 2:id type param::reward
xiezhu 2:mapId:remarks txt:reward condition
xingdou 1:id groupId param map mapType Add2Time belongingAdd2 ownerDropCount maxEnterCount:name showText1 showText information:monsterId xscondition condition text deliver1 showRewards param1 sweepCondition sweepCondition2
xisui 1::txt txt2 txt3:icon
xiuluohuanhua 2:type level effect show:name!:cost condition icon attribute percentage
xiuxian 1:id rank effects:name! txt:attribute cost condition
xlskills 1:reinLevel:desc!:icon
xlsub 2::txt!:condition1 condition2
xsGoals 1:type:typeName!:monster bosstiaozhan monsterId tips reward condition goal
xuanShang 1::typeName!:monsterId
xunbaoAct 2:index itemid itemNum::box
xunbaoNum 1:id type num::
yaoQing 2:id order limit qianzhi:txt:oper channel reward param
yihuo 1:id compound effect:typename txt txt2:product condition
yuanshi 2:::cost
yushoupu 1:::cost attribute
zhanchong 2:group monsters buff::attribute percentage cost condition
zhanhun 2:level::cost condition buff attribute percentage buff2
zhanhunqihe 2:titleid level isshow::cost condition attribute percentage
zhanhunSuit 2:param:txt txt1 name!:attribute1
zhanhuntupo 2:level:txt:cost condition attribute percentage
zhanlinghuanhua 2:effect type level show:name!:cost condition icon attribute percentage
zhanlingSuit1 2:param:txt txt1 name!:attribute1
zhanlingtwo 1:level model:name:icon buff cost condition attribute percentage
zhanlingup 1:title level buff::cost condition attribute percentage
zhenyanup 2:qualityChange:txt iconChange:attribute percentage itemid condition cost
zhenyanupsuit 1:qualityChange:txt iconChange pos!:attribute percentage itemid condition cost
zhuhun 2:level:name conditionTxt specialTips:showCondition attribute percentage skillCondition specialIcon cost condition
zn 1:id type2 type sort prompt range:typeName! title text:conditions show
zuji 1:group lv totalLv costValue showeffect::cost condition yxCost attribute attributeAdd
zujiSuit 1:level:name!:number attribute
`;
