/** Every protocol module. Loading this file lets all of them be made, so that no message of the zone goes unread. */
import { ActivityModel } from './ActivityModel';
import { AllianceModel } from './AllianceModel';
import { AnchorModel } from './AnchorModel';
import { AncienttreasureModel } from './AncienttreasureModel';
import { AntiqueItemModel } from './AntiqueItemModel';
import { AssistModel } from './AssistModel';
import { AwakeModel } from './AwakeModel';
import { BagModel } from './BagModel';
import { BourseModel } from './BourseModel';
import { BuffModel } from './BuffModel';
import { CanyonHegemonyModel } from './CanyonHegemonyModel';
import { CastsoulModel } from './CastsoulModel';
import { ChanshiequipModel } from './ChanshiequipModel';
import { ChatModel } from './ChatModel';
import { CheatcheckModel } from './CheatcheckModel';
import { CommonbossModel } from './CommonbossModel';
import { CompoundModel } from './CompoundModel';
import { CrossModel } from './CrossModel';
import { CrosspassionpointModel } from './CrosspassionpointModel';
import { CrosstiantiModel } from './CrosstiantiModel';
import { CureModel } from './CureModel';
import { DailyactiveModel } from './DailyactiveModel';
import { DecomposeModel } from './DecomposeModel';
import { DeliverModel } from './DeliverModel';
import { DreamLandModel } from './DreamLandModel';
import { DropModel } from './DropModel';
import { DuelModel } from './DuelModel';
import { DuplicateModel } from './DuplicateModel';
import { EmailModel } from './EmailModel';
import { EquipModel } from './EquipModel';
import { EscortModel } from './EscortModel';
import { ExclusiveModel } from './ExclusiveModel';
import { FabaoModel } from './FabaoModel';
import { FairyislandModel } from './FairyislandModel';
import { FaqiModel } from './FaqiModel';
import { FashenModel } from './FashenModel';
import { FashiondevourModel } from './FashiondevourModel';
import { FeijianModel } from './FeijianModel';
import { FeishengtaskModel } from './FeishengtaskModel';
import { FightModel } from './FightModel';
import { FishModel } from './FishModel';
import { FootmarkModel } from './FootmarkModel';
import { FriendModel } from './FriendModel';
import { FullservicehelpModel } from './FullservicehelpModel';
import { FuncopenModel } from './FuncopenModel';
import { FuwenModel } from './FuwenModel';
import { GameclubModel } from './GameclubModel';
import { GamepvpModel } from './GamepvpModel';
import { GoalModel } from './GoalModel';
import { GodcastModel } from './GodcastModel';
import { GossipModel } from './GossipModel';
import { GradBossModel } from './GradBossModel';
import { GroupModel } from './GroupModel';
import { GuanzhuupgradeModel } from './GuanzhuupgradeModel';
import { HatchingModel } from './HatchingModel';
import { HeroModel } from './HeroModel';
import { HonorroadModel } from './HonorroadModel';
import { HuashenModel } from './HuashenModel';
import { HunhuanModel } from './HunhuanModel';
import { HuntModel } from './HuntModel';
import { IconReceiveModel } from './IconReceiveModel';
import { IllustrationModel } from './IllustrationModel';
import { InsureequipModel } from './InsureequipModel';
import { JewelryinlayModel } from './JewelryinlayModel';
import { JubaoModel } from './JubaoModel';
import { JulingModel } from './JulingModel';
import { KillgodModel } from './KillgodModel';
import { LeishenequipModel } from './LeishenequipModel';
import { MapModel } from './MapModel';
import { MkmtimelimitModel } from './MkmtimelimitModel';
import { MochaoModel } from './MochaoModel';
import { Module7Model } from './Module7Model';
import { Module14Model } from './Module14Model';
import { Module30Model } from './Module30Model';
import { Module34Model } from './Module34Model';
import { Module35Model } from './Module35Model';
import { Module43Model } from './Module43Model';
import { Module45Model } from './Module45Model';
import { Module46Model } from './Module46Model';
import { Module47Model } from './Module47Model';
import { Module50Model } from './Module50Model';
import { Module59Model } from './Module59Model';
import { Module72Model } from './Module72Model';
import { Module79Model } from './Module79Model';
import { Module81Model } from './Module81Model';
import { Module111Model } from './Module111Model';
import { Module124Model } from './Module124Model';
import { Module138Model } from './Module138Model';
import { Module144Model } from './Module144Model';
import { Module149Model } from './Module149Model';
import { Module157Model } from './Module157Model';
import { Module170Model } from './Module170Model';
import { Module182Model } from './Module182Model';
import { MoveModel } from './MoveModel';
import { NewfakevipModel } from './NewfakevipModel';
import { NewgeniusModel } from './NewgeniusModel';
import { NewmingwenModel } from './NewmingwenModel';
import { NewnewtianfuModel } from './NewnewtianfuModel';
import { NewzhanlingModel } from './NewzhanlingModel';
import { NiepanModel } from './NiepanModel';
import { NpcModel } from './NpcModel';
import { OnHookRobotModel } from './OnHookRobotModel';
import { PeakRaceModel } from './PeakRaceModel';
import { PintuModel } from './PintuModel';
import { PlatformgiftModel } from './PlatformgiftModel';
import { PlatformModel } from './PlatformModel';
import { PlayModel } from './PlayModel';
import { PrivacyModel } from './PrivacyModel';
import { PvpShabakeModel } from './PvpShabakeModel';
import { QianghuaModel } from './QianghuaModel';
import { QunxingModel } from './QunxingModel';
import { RankModel } from './RankModel';
import { RechargeModel } from './RechargeModel';
import { RefineModel } from './RefineModel';
import { ReputationModel } from './ReputationModel';
import { RewardfindModel } from './RewardfindModel';
import { RoleModel } from './RoleModel';
import { ServantModel } from './ServantModel';
import { ServerwarModel } from './ServerwarModel';
import { ShachengmibaoModel } from './ShachengmibaoModel';
import { ShangguModel } from './ShangguModel';
import { ShenbaoModel } from './ShenbaoModel';
import { ShenbingModel } from './ShenbingModel';
import { ShenmoModel } from './ShenmoModel';
import { ShenxuanEquipModel } from './ShenxuanEquipModel';
import { ShenyinModel } from './ShenyinModel';
import { ShieldcompoundModel } from './ShieldcompoundModel';
import { ShobakModel } from './ShobakModel';
import { SkillModel } from './SkillModel';
import { SlaveModel } from './SlaveModel';
import { SpiritmonsterModel } from './SpiritmonsterModel';
import { StallModel } from './StallModel';
import { StarequipsModel } from './StarequipsModel';
import { StoreModel } from './StoreModel';
import { TaskModel } from './TaskModel';
import { ThreevsthreeModel } from './ThreevsthreeModel';
import { TianguanModel } from './TianguanModel';
import { TiantiModel } from './TiantiModel';
import { TitleModel } from './TitleModel';
import { TokusentowerModel } from './TokusentowerModel';
import { TradeModel } from './TradeModel';
import { TrialModel } from './TrialModel';
import { TuluModel } from './TuluModel';
import { UnionModel } from './UnionModel';
import { UpgradeModel } from './UpgradeModel';
import { UserModel } from './UserModel';
import { VipModel } from './VipModel';
import { WelfareModel } from './WelfareModel';
import { WingModel } from './WingModel';
import { WnfcModel } from './WnfcModel';
import { WorldGardenModel } from './WorldGardenModel';
import { WorldrankModel } from './WorldrankModel';
import { XisuiModel } from './XisuiModel';
import { XiuxianModel } from './XiuxianModel';
import { XuanshangModel } from './XuanshangModel';
import { YushoupuModel } from './YushoupuModel';
import { ZanzhuModel } from './ZanzhuModel';
import { ZhanlingModel } from './ZhanlingModel';
import { ZhanqiModel } from './ZhanqiModel';

export const allModels = {
  ActivityModel,
  AllianceModel,
  AnchorModel,
  AncienttreasureModel,
  AntiqueItemModel,
  AssistModel,
  AwakeModel,
  BagModel,
  BourseModel,
  CanyonHegemonyModel,
  CastsoulModel,
  ChanshiequipModel,
  ChatModel,
  CheatcheckModel,
  CommonbossModel,
  CompoundModel,
  CrossModel,
  CrosspassionpointModel,
  CrosstiantiModel,
  CureModel,
  DailyactiveModel,
  DecomposeModel,
  DeliverModel,
  DreamLandModel,
  DropModel,
  DuelModel,
  DuplicateModel,
  EmailModel,
  EquipModel,
  EscortModel,
  ExclusiveModel,
  FabaoModel,
  FairyislandModel,
  FaqiModel,
  FashenModel,
  FashiondevourModel,
  FeijianModel,
  FeishengtaskModel,
  FightModel,
  FishModel,
  FootmarkModel,
  FriendModel,
  FullservicehelpModel,
  FuncopenModel,
  FuwenModel,
  GameclubModel,
  GamepvpModel,
  GoalModel,
  GodcastModel,
  GossipModel,
  GradBossModel,
  GroupModel,
  GuanzhuupgradeModel,
  HatchingModel,
  HeroModel,
  HonorroadModel,
  HuashenModel,
  HunhuanModel,
  HuntModel,
  IconReceiveModel,
  IllustrationModel,
  InsureequipModel,
  JewelryinlayModel,
  JubaoModel,
  JulingModel,
  KillgodModel,
  LeishenequipModel,
  MapModel,
  MkmtimelimitModel,
  MochaoModel,
  Module111Model,
  Module124Model,
  Module138Model,
  Module144Model,
  Module149Model,
  Module14Model,
  Module157Model,
  Module170Model,
  Module182Model,
  Module30Model,
  Module34Model,
  Module35Model,
  Module43Model,
  Module45Model,
  Module46Model,
  Module47Model,
  Module50Model,
  Module59Model,
  MoveModel,
  BuffModel,
  Module72Model,
  Module79Model,
  Module7Model,
  Module81Model,
  NewfakevipModel,
  NewgeniusModel,
  NewmingwenModel,
  NewnewtianfuModel,
  NewzhanlingModel,
  NiepanModel,
  NpcModel,
  OnHookRobotModel,
  PeakRaceModel,
  PintuModel,
  PlatformModel,
  PlatformgiftModel,
  PlayModel,
  PrivacyModel,
  PvpShabakeModel,
  QianghuaModel,
  QunxingModel,
  RankModel,
  RechargeModel,
  RefineModel,
  ReputationModel,
  RewardfindModel,
  RoleModel,
  ServantModel,
  ServerwarModel,
  ShachengmibaoModel,
  ShangguModel,
  ShenbaoModel,
  ShenbingModel,
  ShenmoModel,
  ShenxuanEquipModel,
  ShenyinModel,
  ShieldcompoundModel,
  ShobakModel,
  SkillModel,
  SlaveModel,
  SpiritmonsterModel,
  StallModel,
  StarequipsModel,
  StoreModel,
  TaskModel,
  ThreevsthreeModel,
  TianguanModel,
  TiantiModel,
  TitleModel,
  TokusentowerModel,
  TradeModel,
  TrialModel,
  TuluModel,
  UnionModel,
  UpgradeModel,
  UserModel,
  VipModel,
  WelfareModel,
  WingModel,
  WnfcModel,
  WorldGardenModel,
  WorldrankModel,
  XisuiModel,
  XiuxianModel,
  XuanshangModel,
  YushoupuModel,
  ZanzhuModel,
  ZhanlingModel,
  ZhanqiModel,
};

/** The modules that carry a number; one number has two. */
export const modulesOf = (number: number) => Object.values(allModels).filter(model => model.number === number);
