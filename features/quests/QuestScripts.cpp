/*
 * Decides which script serves a quest, by looking up its finish condition in tables of rows. A row
 * joins one or more conditions with a list of actions, and a cursor counts the position in that
 * list. It also says whether the quest runs by itself, what becomes of the automatic fight at the
 * end and, where needed, which function picks the starting position. Of finds the row; BesideNpc
 * is such a starting function and relies on the order of actions in the rows that use it.
 */
#include "features/quests/QuestScripts.h"

#include "config/StaticGroup.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/NewTaskPo.h"
#include "features/appearance/AppearanceNotes.h"
#include "features/events/EventNotes.h"
#include "features/games/GameNotes.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/OwnNotes.h"
#include "features/recharge/RechargeNotes.h"
#include "features/shop/ShopNotes.h"
#include "features/welfare/WelfareNotes.h"
#include "world/Ground.h"
#include "world/characters/Hero.h"
#include "world/characters/SceneNodeFactory.h"
#include "world/scene/SceneController.h"

namespace G {

// Returns a reference into the tables, so their rows must outlive the call. The plain table is
// searched first and the first match wins: a condition listed twice is served by its earlier row,
// and one listed in both tables by the plain row.
const QuestScript& QuestScripts::Of(const NewTaskPo& quest) {
  for (const auto table : {Plain(), WithOwnLogic()}) {
    for (const QuestScript& script : table) {
      if (std::ranges::count(script.conditions, TaskFinishCondi{quest.taskCondition})) return script;
    }
  }
  // Reached only when no row lists the condition. A condition for which nothing is to be done
  // therefore still needs a row, as PutOnXSoulStoneBeyondLevelY has with its empty list of
  // actions. The message names the quest and the condition number.
  throw Fault(Format("{0} 需要扩展 {1}", quest.id, quest.taskCondition));
}

// What a cut or a journey has broken off beside somebody is taken up where he stands.
int QuestScripts::BesideNpc(const NewTaskPo& quest) {
  // SubmitItem checks the bag at position 0, so its walk is 1 and its meeting 2. In the other rows
  // that use this function the walk is 0 and the meeting 1. Putting a step in front of a walk, or
  // between walk and meeting, would make these numbers point at the wrong actions.
  const bool looksInBag = TaskFinishCondi{quest.taskCondition} == TaskFinishCondi::SubmitItem;  // first
  const int walk = looksInBag ? 1 : 0, meeting = walk + 1;
  constexpr float kEarshot = 5;
  const int at = NewTaskFinishCondi::Get(quest.id)->GetActionProcess();
  const auto npc = Find<NewMonsterPo>(quest.endNpcId);
  const auto hero = SceneController::CurrentHero();
  const bool isEscorting = SceneNodeFactory::getPatrolingState(quest.id);
  // Only a cursor standing exactly on the meeting is reconsidered. A Story quest already at 2 goes
  // on with its chapter, and one at 0 still has its walk ahead. Without an NPC row or a hero there
  // is no distance to measure, and during an escort the cursor also stays where it is.
  if (at != meeting || !npc || !hero || isEscorting) return at;
  const Vector3 place = NewTaskProxy::getNpcPosition(npc->sceneId, npc->id);
  const bool isHere = SceneController::curScenePo->id == npc->sceneId;
  // The meeting is resumed only in the NPC's own scene and at less than 5 from him; at exactly 5
  // the hero walks again. A position of Vector3::Zero skips the distance test, so being in the
  // scene is enough then. For a Story quest at 1, a hero 3 away stays at 1 and one 8 away goes
  // back to 0.
  return isHere && (place == Vector3::Zero || GroundDistance(hero->Position(), place) < kEarshot) ? meeting : walk;
}

// An action can be written in three forms, which the constructors of QuestAction turn into steps:
// a function, a window id, or a notification with or without a tab. The inner braces matter for
// the last: {{N::SHOW_FULI_VIEW, 5}} is a single action with tab 5, while {N::SHOW_VIP_VIEW} is
// one without a tab.
std::span<const QuestScript> QuestScripts::Plain() {
  using namespace QuestActions;
  namespace N = NotificationConstant;
  using C = TaskFinishCondi;
  using W = Window_ID;
  using Path = QuestScript::Path;
  using Fight = QuestScript::Fight;
  // Built once, on the first call. The order of actions is the order in which the cursor passes
  // them, so a finish report stands last, behind the walk and the talk that earn it. Rows with
  // BesideNpc must keep walk and meeting side by side at the positions which that function
  // expects. FromTheStart sends each start back to 0, as for QuestionAnswering, where the walk is
  // then repeated. Fields left out take their defaults: the fight goes by quest type and a start
  // leaves the cursor alone. Before adding a row, make sure that its condition is not listed
  // already.
  static const QuestScript kScripts[] = {
      {{C::Story},
       Path::Auto,
       {Run2NpcAction, ShowDialogsAction, OpenChapterAction, NotifyServerTaskFinishAction},
       Fight::ByQuestType,
       BesideNpc},
      {{C::KillMonster}, Path::Auto, {Run2MonsterAction}, Fight::Stops},
      {{C::OpenNpcMenu},
       Path::Auto,
       {Run2NpcAction, ShowDialogsAction, ShowDialogsAndFinishByNpcAction},
       Fight::ByQuestType,
       BesideNpc},
      {{C::SubmitItem},
       Path::Auto,
       {CheckEnoughItemAction, Run2NpcAction, OpenSubmitPanelAction, SubmitItemAction},
       Fight::ByQuestType,
       BesideNpc},
      {{C::GainBagItem}, Path::None, {CheckEnoughItemAction, NotifyServerTaskFinishAction}},
      {{C::ViewScene}, Path::Auto, {Run2PointAction, NotifyServerTaskFinishAction}},
      {{C::ShiliCamp}, Path::Auto, {Run2CampActivityPointAction, InSceneAction}, Fight::GoesOn, FromTheStart},
      {{C::LearnJumpfly}, Path::Auto, {Run2NpcAction, OpenLearnJumpflyPanelAction}},
      {{C::UseFourJumpfly}, Path::Auto, {AskForJumpfly4Action, NotifyServerTaskFinishAction}},
      {{C::JoinCamp, C::TalkWithNpcAndNotNotify}, Path::Auto, {Run2NpcAction, ShowDialogsByNpcAtOnceAction}},
      {{C::GiveName},
       Path::Auto,
       {Run2NpcAction, ShowDialogsAction, OpenGiveNameAction, NotifyServerTaskFinishAction},
       Fight::ByQuestType,
       BesideNpc},
      {{C::QuestionAnswering},
       Path::Auto,
       {Run2NpcAction, ShowQuestAction, NotifyServerTaskFinishAction},
       Fight::ByQuestType,
       FromTheStart},
      {{C::PlaySmallGame},
       Path::Auto,
       {Run2NpcAction, ShowSmallGameAction, NotifyServerTaskFinishAction},
       Fight::ByQuestType,
       FromTheStart},
      {{C::MakeChoice}, Path::None, {Run2NpcAction, ShowDialogsAction}, Fight::ByQuestType, BesideNpc},
      {{C::MarryTakePhotoShare}, Path::Auto, {{N::OPEN_TAKE_PHOTOPANEL, 0}, NotifyServerTaskFinishAction}},
      {{C::SubmitFinishedTask}, Path::None, {NotifyServerTaskFinishAction}},
      {{C::FinishShimen}, Path::Auto, {GotoSchoolQuestAction}},
      {{C::FinishWuZhengQin}, Path::Auto, {GotoActivityAction}},
      {{C::TaskGroup}, Path::Auto, {DoNothingAction}},
      {{C::VIP}, Path::None, {DoNothingAction}},
      {{C::PutOnXSoulStoneBeyondLevelY}, Path::None, {}},

      // The window depends on the quest.
      {{C::FunctionCombatEffectiveness}, Path::None, {OpenFunctionCombatEffectivenessPanel}},
      {{C::IsRoleLevel, C::LivenessToday}, Path::None, {OpenActivityPanelAction}},
      {{C::ActivityTypeNum, C::RoleLevel, C::ShenBing}, Path::None, {OpenActivityPanel}},
      {{C::TaskTypeNum}, Path::None, {OpenTaskPanelByType}},
      {{C::AppearanceTypeLevel}, Path::None, {OpenAppearancePanel}},
      {{C::PictorialBookTypeNum, C::PictorialBookTypeLevel, C::PictorialBookTypeStarNum},
       Path::None,
       {OpenPictorialBookPanel}},
      {{C::PutOnXEquipmentsBeyondLevelY}, Path::None, {OpenEquipQualityUp}},
      {{C::EquipWaiGongWuXue}, Path::None, {OpenWuXueAssemblePanel}},
      {{C::EquipXiuWeiWuXue, C::WuXueCollect}, Path::None, {OpenWuXueCollectPanel}},
      {{C::WuXueStudyXiuWei, C::WuXueStudy, C::WuXueUnderstand, C::WuXueStarCount}, Path::None, {OpenWuXueStudyPanel}},
      {{C::UnlockJingMai}, Path::None, {UnlockJingMaiGoToPanel}},
      {{C::SectStoreExchange}, Path::None, {OpenStorePanel}},
      {{C::VipChallenge}, Path::None, {OpenVipChallengePanel}},
      {{C::WuZheState}, Path::None, {OpenDungeonInfoAction}},
      {{C::MutiSelect}, Path::None, {OpenMutilSelect}},

      // Always the same window.
      {{C::AddFriend, C::FriendNum}, Path::None, {OpenFriendPanelAction}},
      {{C::ExperienceState}, Path::None, {OpenExperiencePanel}},
      {{C::StoneroomState}, Path::None, {OpenStoneroomPanel}},
      {{C::UpgradeStrengthenBodyBeyondLevelX}, Path::None, {OpenSkillLifeStrengthBodyAction}},
      {{C::JoinGuild}, Path::None, {W::Gangs}},
      {{C::FinishCampReward}, Path::None, {W::ACTIVITYHALL}},
      {{C::FinishBeastsFight}, Path::None, {W::ACTIVITY_ZHANCHANG}},
      {{C::WearArmor}, Path::None, {W::ROLE}},
      {{C::DecomposeEquipment, C::UseBagItem, C::BagSize}, Path::None, {W::BAGPACK}},
      {{C::StrengthenEquipmentLevel, C::StrengthenXEquipmentBeyondLevelY, C::StrengthenJewelry, C::EquipStrengthenLevel,
        C::CombatPower},
       Path::None,
       {W::EQUIP_UPGRADE}},
      {{C::DecompositionEquipment}, Path::None, {W::EQUIPMENT_DECOMPOSE}},
      {{C::GemMaxLevel, C::EmbedXGemBeyondLevelY}, Path::None, {W::GEM_UPGRADE}},
      {{C::SoulStoneSearch}, Path::None, {W::SoulStoneSearch}},
      {{C::SoulLevel}, Path::None, {W::Soul}},
      {{C::SkillUpgrade, C::SkillAllLevel, C::UpgradeAllSkillBeyondLevelX, C::UpgradeXSkillBeyondLevelY},
       Path::None,
       {W::SKILL}},
      {{C::UpgradePractiseBeyondLevelX}, Path::None, {W::SKILL_XIULIAN}},
      {{C::DecompositionWuXue}, Path::None, {W::WU_XUE_BEI_BAO}},
      {{C::WuXueXiuWei}, Path::None, {W::WuXueXiuWei}},
      {{C::YunGong}, Path::None, {W::YUNGONG}},
      {{C::UnlockJingMaiCount, C::JingMaiLevelUpCount, C::JingMaiLevelCount}, Path::None, {W::NEIGONG_WUXUE_STUDY}},
      {{C::JingMaiTypeAllLevel}, Path::Auto, {W::NEIGONGASSEMBLE}},
      {{C::OnBattleNCountTorvin}, Path::None, {W::TORVIN_TUJIAN}},
      {{C::UpgradeXTorvinBeyondLevelY}, Path::None, {W::TORVIN_SHENGJI}},
      {{C::Pet, C::PetCombat, C::PetLevelNum}, Path::None, {W::Pet}},
      {{C::PetBattle}, Path::None, {W::PetBattle}},
      {{C::PetSummon, C::PetSummonHigh}, Path::None, {W::PetSummon}},
      {{C::HorseLevelNum}, Path::None, {W::Horse}},
      {{C::HorseMaxControl}, Path::None, {W::HorseControl}},
      {{C::HorseMaxMaster}, Path::None, {W::HorseMaster}},
      {{C::ExpShilian, C::ExpShilianLayerNum, C::ExpShilianKillMonsterNum}, Path::None, {W::EXP_DUNGEON}},
      {{C::DragonTower}, Path::None, {W::DragonCave}},
      {{C::ArenaNum}, Path::None, {W::Arena}},
      {{C::VipRecharge, C::RechargeAmount, C::RechargeJade}, Path::None, {W::COMMERCE_CHONGZHI}},
      {{C::MoneyTree}, Path::None, {W::MONEY_TREE}},
      {{C::MonthCard}, Path::None, {{N::SHOW_FULI_VIEW, 5}}},
      {{C::MainLine}, Path::None, {{N::OPEN_TASKPANEL, 0}}},
      {{C::ApperanceLevel}, Path::None, {N::APPERANCE_TAB_SHOW}},
      {{C::VipLevel}, Path::None, {N::SHOW_VIP_VIEW}},
      {{C::AeGold}, Path::None, {N::OPEN_AE_GOLD}},
      {{C::FirstRecharge}, Path::None, {N::FIRSTRECHARGEVIEWOPEN}},
      {{C::EveryDayRecharge}, Path::None, {{N::SHOW_NEW_EVERYDAY_RECHARGE, 0}}},
      {{C::LevelUpReward}, Path::None, {{N::OPEN_NEWAREAACTIVITY, 17}}},
      {{C::FreeBuy}, Path::None, {{N::SHOW_FREEBUY_VIEW, 0}}},
      {{C::LuckDraw}, Path::None, {N::SHOW_LUCKDRAW_VIEW}},
      {{C::LuckyChance}, Path::None, {N::SHOW_LUCKYCHANCE_VIEW}},
  };
  // The span views static storage, so it and the references that Of takes from it stay valid after
  // the return. A local array without static would leave them dangling.
  return kScripts;
}

}  // namespace G
