#include "features/quests/QuestScripts.h"

#include "config/records/NewTaskPo.h"

namespace G {

const QuestScript& QuestScripts::Of(const NewTaskPo& quest) {
  for (const auto table : {Plain(), WithOwnLogic()}) {
    for (const QuestScript& script : table) {
      if (std::ranges::count(script.conditions, TaskFinishCondi{quest.taskCondition})) return script;
    }
  }
  throw Fault(Format("{0} 需要扩展 {1}", quest.id, quest.taskCondition));
}

std::span<const QuestScript> QuestScripts::Plain() {
  using namespace QuestActions;
  using C = TaskFinishCondi;
  using Path = QuestScript::Path;
  using Fight = QuestScript::Fight;
  static const QuestScript kScripts[] = {
      {{C::Story}, Path::Auto, {Run2NpcAction, ShowDialogsAction, OpenChapterAction, CloseChapterAction}},
      {{C::KillMonster}, Path::Auto, {Run2MonsterAction}, Fight::Stops},
      {{C::IsRoleLevel}, Path::None, {OpenActivityPanelAction}},
      {{C::OpenNpcMenu}, Path::Auto, {Run2NpcAction, ShowDialogsAction, ShowDialogsAndFinishByNpcAction}},
      {{C::ViewScene}, Path::Auto, {Run2PointAction, EndRun2PointAction}},
      {{C::JoinGuild}, Path::None, {OpenGuildPanelAction}},
      {{C::StrengthenEquipmentLevel}, Path::None, {OpenGrowStrongerPanel}},
      {{C::AddFriend, C::FriendNum}, Path::None, {OpenFriendPanelAction}},
      {{C::SkillUpgrade, C::SkillAllLevel}, Path::None, {OpenSkillPanelAction}},
      {{C::DecomposeEquipment}, Path::None, {OpenBag}},
      {{C::ShiliCamp}, Path::Auto, {Run2CampActivityPointAction, InSceneAction}, Fight::GoesOn, FromTheStart},
      {{C::LearnJumpfly}, Path::Auto, {Run2NpcAction, OpenLearnJumpflyPanelAction}},
      {{C::FinishWuZhengQin}, Path::Auto, {GotoActivityAction}},
      {{C::JoinCamp}, Path::Auto, {Run2NpcAction, ShowDialogsByNpcAtOnceAction}},
      {{C::FinishCampReward}, Path::None, {OpenActivityHallPanelAction}},
      {{C::FinishBeastsFight}, Path::None, {OpenBeastFightPanelAction}},
      {{C::TalkWithNpcAndNotNotify}, Path::Auto, {Run2NpcAction, ShowDialogsByNpcAtOnceAction}},
      {{C::GiveName}, Path::Auto, {Run2NpcAction, ShowDialogsAction, OpenGiveNameAction, NotifyServerTaskFinishAction}},
      {{C::MarryTakePhotoShare}, Path::Auto, {OpenTakephotoAction, NotifyServerTaskFinishAction}},
      {{C::TaskGroup}, Path::Auto, {DoNothingAction}},
      {{C::QuestionAnswering}, Path::Auto, {Run2NpcAction, ShowQuestAction, NotifyServerTaskFinishAction}},
      {{C::UpgradeAllSkillBeyondLevelX}, Path::None, {OpenSkillAction}},
      {{C::UpgradeXSkillBeyondLevelY}, Path::None, {OpenSkillAction}},
      {{C::StrengthenXEquipmentBeyondLevelY}, Path::None, {OpenRoleStrengthAction}},
      {{C::OnBattleNCountTorvin}, Path::None, {OpenTorvinTujianAction}},
      {{C::UpgradeXTorvinBeyondLevelY}, Path::None, {OpenTorvinAction}},
      {{C::PutOnXEquipmentsBeyondLevelY}, Path::None, {OpenEquipQualityUp}},
      {{C::UpgradeStrengthenBodyBeyondLevelX}, Path::None, {OpenSkillLifeStrengthBodyAction}},
      {{C::UpgradePractiseBeyondLevelX}, Path::None, {OpenSkillPractiseAction}},
      {{C::PutOnXSoulStoneBeyondLevelY}, Path::None, {}},
      {{C::PlaySmallGame},
       Path::Auto,
       {Run2NpcAction, ShowSmallGameAction, NotifyServerTaskFinishAction},
       Fight::ByQuestType,
       FromTheStart},
      {{C::SubmitFinishedTask}, Path::None, {NotifyServerTaskFinishAction}},
      {{C::UseBagItem}, Path::None, {OpenBag}},
      {{C::MakeChoice}, Path::None, {Run2NpcAction, ShowDialogsAction}},
      {{C::VipRecharge}, Path::None, {OpenRechargePanel}},
      {{C::DecompositionWuXue}, Path::None, {OpenDecompositionWuXuePanel}},
      {{C::VipChallenge}, Path::None, {OpenVipChallengePanel}},
      {{C::SectStoreExchange}, Path::None, {OpenStorePanel}},
      {{C::YunGong}, Path::None, {OpenYunGongPanel}},
      {{C::StrengthenJewelry, C::EquipStrengthenLevel}, Path::None, {OpenRoleStrengthAction}},
      {{C::DecompositionEquipment}, Path::None, {OpenDecompositionEquipmentPanel}},
      {{C::WuXueUnderstand, C::WuXueStarCount}, Path::None, {OpenWuXueUnderstandPanel}},
      {{C::VipLevel}, Path::None, {OpenVipPanel}},
      {{C::MainLine}, Path::None, {OpenTaskPanel}},
      {{C::EquipXiuWeiWuXue, C::WuXueCollect}, Path::None, {OpenWuXueCollectPanel}},
      {{C::WearArmor}, Path::None, {OpenRolePanel}},
      {{C::ActivityTypeNum}, Path::None, {OpenActivityPanel}},
      {{C::EquipWaiGongWuXue}, Path::None, {OpenWuXueAssemblePanel}},
      {{C::UnlockJingMai}, Path::None, {UnlockJingMaiGoToPanel}},
      {{C::UnlockJingMaiCount, C::JingMaiLevelUpCount, C::JingMaiLevelCount}, Path::None, {OpenNeiGongAssemblePanel}},
      {{C::WuXueStudyXiuWei, C::WuXueStudy}, Path::None, {OpenWuXueStudyPanel}},
      {{C::CombatPower}, Path::None, {OpenGrowStrongerPanel}},
      {{C::WuXueXiuWei}, Path::None, {OpenWuXueXieWeiPanel}},
      {{C::RoleLevel}, Path::None, {OpenActivityPanel}},
      {{C::Pet, C::PetCombat, C::PetLevelNum}, Path::None, {OpenPetPanel}},
      {{C::PetBattle}, Path::None, {OpenPetBattlePanel}},
      {{C::PetSummon}, Path::None, {OpenPetSummonPanel}},
      {{C::HorseMaxControl}, Path::None, {OpenHorseControlPanel}},
      {{C::HorseMaxMaster}, Path::None, {OpenHorseMasterPanel}},
      {{C::GemMaxLevel, C::EmbedXGemBeyondLevelY}, Path::None, {OpenRoleGemPanelAction}},
      {{C::ExpShilianLayerNum, C::ExpShilianKillMonsterNum}, Path::None, {OpenExpShilianPanel}},
      {{C::PictorialBookTypeNum, C::PictorialBookTypeLevel, C::PictorialBookTypeStarNum},
       Path::None,
       {OpenPictorialBookPanel}},
      {{C::JingMaiTypeAllLevel}, Path::Auto, {OpenTuoMaiPanel}},
      {{C::TaskTypeNum}, Path::None, {OpenTaskPanelByType}},
      {{C::ArenaNum}, Path::None, {OpenArenaPanel}},
      {{C::AppearanceTypeLevel}, Path::None, {OpenAppearancePanel}},
      {{C::HorseLevelNum}, Path::None, {OpenHorsePanel}},
      {{C::WuZheState}, Path::None, {OpenDungeonInfoAction}},
      {{C::ExperienceState}, Path::None, {OpenExperiencePanel}},
      {{C::StoneroomState}, Path::None, {OpenStoneroomPanel}},
      {{C::RechargeAmount}, Path::None, {OpenRechargePanel}},
      {{C::RechargeJade}, Path::None, {OpenRechargePanel}},
      {{C::SoulStoneSearch}, Path::None, {OpenSoulStoneSearchPanel}},
      {{C::MutiSelect}, Path::None, {OpenMutilSelect}},
      {{C::AeGold}, Path::None, {OpenAEGold}},
      {{C::MonthCard}, Path::None, {OpenMonthCard}},
      {{C::PetSummonHigh}, Path::None, {OpenPetSummon}},
      {{C::MoneyTree}, Path::None, {OpenMoneyTree}},
      {{C::FirstRecharge}, Path::None, {OpenFirstRecharge}},
      {{C::FreeBuy}, Path::None, {OpenFreeBuy}},
      {{C::EveryDayRecharge}, Path::None, {OpenEveryDayRecharge}},
      {{C::LuckDraw}, Path::None, {OpenLuckDraw}},
      {{C::LevelUpReward}, Path::None, {OpenDailyCumulativeRecharge}},
      {{C::SoulLevel}, Path::None, {OpenSoul}},
      {{C::ApperanceLevel}, Path::None, {OpenApperance}},
      {{C::BagSize}, Path::None, {OpenBag}},
      {{C::LuckyChance}, Path::None, {OpenLuckyChance}},
      {{C::LivenessToday}, Path::None, {OpenActivityPanelAction}},
      {{C::VIP}, Path::None, {DoNothingAction}},
      {{C::DragonTower}, Path::None, {OpenDragonTower}},
      {{C::ExpShilian}, Path::None, {OpenExpShilianPanel}},
      {{C::ShenBing}, Path::None, {OpenActivityPanel}},
  };
  return kScripts;
}

}  // namespace G
