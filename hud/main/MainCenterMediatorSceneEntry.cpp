/*
 * Sets the screen up for the scene that the hero has entered. After a load, a routine first clears
 * away what belonged to the last scene, then shows the panels of the new one, applies its limits,
 * and at the end lets the quests and a death fight go on. A change without a load takes the
 * shorter way through OnSceneChanged, which shares the disguise and the battlefield panels with
 * the long one. SceneController::cameBack marks a return, on which some of the closings and a tip
 * are left out.
 */
#include "config/define/NoviceTrigger.h"
#include "config/helpers/BattleScenes.h"
#include "config/records/DungeonPo.h"
#include "config/records/SystemParamPo.h"
#include "engine/core/Output.h"
#include "features/activities/ActivityNotes.h"
#include "features/appearance/AppearanceNotes.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/events/EventNotes.h"
#include "features/guildbattles/GuildBattleNotes.h"
#include "features/pvp/DeathFightProxy.h"
#include "features/pvp/PvpNotes.h"
#include "features/pvp/YULActivityBattleProxy.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/QuestNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "features/sidedungeons/DragonProxy.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "features/teams/StopFollowing.h"
#include "features/teams/TeamNotes.h"
#include "features/teams/TeamProxy.h"
#include "framework/Facade.h"
#include "hud/HudNotes.h"
#include "hud/OwnNotes.h"
#include "hud/main/MainCenterMediator.h"
#include "ui/dialogs/InvitationProxy.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/KitLite.h"
#include "ui/images/RenderTextureKit.h"
#include "world/WorldNotes.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneType.h"

namespace G {

// A panel that fails must keep neither the others nor the quests from the new scene.
static void MainCenterTell(const auto& notification, const auto&... body) {
  engine::Guard(notification, [&] { NoteSender::SendNotification(notification, body...); });
}

// Sends in the order of the list, each with a guard of its own, so a failure in one does not end
// the loop.
static void MainCenterSendAll(std::initializer_list<NoteName<>> notifications) {
  for (const auto& notification : notifications) MainCenterTell(notification);
}

void MainCenterMediator::OnRebuild() { NewTaskProxy::Instance()->NoteBrokenOff(); }

void MainCenterMediator::OnReconnect() {
  TeamProxy::Instance()->OnReconnected();
  RoleInfoProxy::Instance()->reSetBuff();
  SceneController::S_NpcVoiceTimeCache.clear();
}

// The hero is turned at once. The rest has to be a routine, because a camp battle makes it wait.
void MainCenterMediator::OnSceneLoaded(Row<ScenePo> scene) {
  SceneController::SetHeroDirOnEnterNewScene();
  RenderTextureKit::GetInstance()->StartRoutine(OnSceneLoadedHandler(scene));
}

// Another scene on the map that is loaded comes without a load. What the server tells at the entry to a scene comes
// before its load has ended.
void MainCenterMediator::OnSceneChanged() {
  namespace N = NotificationConstant;
  // Before any story of the new scene, which puts its own errand there.
  if (std::exchange(tookOver_, false)) NewTaskProxy::Instance()->StackNewTaskAutoExecInterruptByStory.clear();
  // These go out even while a load is running, unlike what follows the test below.
  MainCenterSendAll({N::HIDE_ACTIVITY_HUNDRED_RAIDMATCH, N::HIDE_ACTIVITY_HUNDRED_CAMPINFO,
                     N::HIDE_ACTIVITY_HUNDRED_MONSTERINFO, N::HIDE_ACTIVITY_HUNDRED_WAVEINFO,
                     N::HIDE_ACTIVITY_HUNDRED_RESULTINFO, N::HIDE_ACTIVITY_HUNDRED_RANKINFO});
  // During a load the rest is left to OnSceneLoadedHandler, which does both things itself when the
  // load has ended.
  if (!SceneController::loadingFinished || !SceneController::curScenePo) return;
  ShowDisguise();
  ShowBattlefieldPanels(SceneController::curScenePo->id);
}

// The order matters. Clearing comes first because it switches off the camp bar, the camp info and
// the boss info, which the end of this routine switches on again where the scene calls for them.
Routine MainCenterMediator::OnSceneLoadedHandler(Row<ScenePo> scene) {
  namespace N = NotificationConstant;
  ClearAwayLastScene(*scene);
  // The panels go by the scene that is current now, whereas the clearing, the limits and the kind
  // of battle go by the row that was handed in.
  if (const auto current = SceneController::curScenePo) {
    ShowDungeonPanels(*current);
    ShowGuildWarPanels(current->id);
    ShowBattlefieldPanels(current->id);
  }
  ApplyLimits(*scene);

  // Copied before the wait, so that the tip and the equipment list below go by the state at the
  // entry, even if the flag changes in the meantime.
  const bool isBack = SceneController::cameBack;
  if (scene->type == SceneType::CampBattle) {
    // In a camp battle this holds up everything below as well: the quests and the death fight go
    // on 1.5 seconds later, and not at all if the player logs out meanwhile.
    co_await Seconds(1.5f);
    if (!SceneController::curScenePo) co_return;  // the player has logged out
    if (!isBack) Tip(21801012);
    if (scene->subType == SceneSubType::CampFight) {
      MainCenterTell(N::SET_CAMPFIGHTINFOPANEL_VIS, true);
      MainCenterTell(N::SET_CAMPPVPBAR_VIS, true);
    }
  } else if (scene->type == SceneType::BossField && scene->subType == SceneSubType::BossFight) {
    MainCenterTell(N::SETFIHGTBOSSINFOVIS, true);
  }

  if (!isBack) MainCenterTell(N::EQUIPMENT_LIST_CLOSE);
  // Stands after ApplyLimits, so that the flag for the main line already fits this scene when the
  // quests are looked at.
  UpdateTaskNeedAutoExecute();
  ResumeDeathFight();
}

// Sends its closings whatever the last scene was, so nobody has to keep a record of what is open.
// The disguise is settled in the middle of it, and a wish for another match is taken up near the
// end.
void MainCenterMediator::ClearAwayLastScene(const ScenePo& scene) {
  namespace N = NotificationConstant;
  MainCenterSendAll({N::CLOSE_TEAMTARGET_SELECTPANEL, N::CLOSE_NPCDIALOGPANEL, N::PARKOUR_OPEN_OR_CLOSE,
                     N::DRAGON_HIDE_BATTLE_INFO_UI, N::DRAGON_CLOSE_RESULT_UI, N::GANG_WARS_FINAL_CLOSE_MINI_MAP_UI,
                     N::GANG_WARS_FINAL_CLOSE_RESULT_UI, N::GANG_SEVEN_DAYS_BATTLE_CLOSE_UI, N::GANG_WARS_CLOSE_UI,
                     N::GANG_WARS_BATTLE_RESULT_CLOSE_UI});
  MainCenterTell(N::CHANGE_NEWTASKPANEL_SHOW_HIDE, true);
  MainCenterTell(N::MAIN_HINT_ALERT_MSG_BY_SCENE, scene.id);
  MainCenterTell(N::SET_CAMPPVPBAR_VIS, false);
  MainCenterTell(N::SETFIHGTBOSSINFOVIS, false);
  ShowDisguise();
  if (!SceneController::cameBack) MainCenterTell(N::CLOSE_TAKE_PHTOTPANEL);  // else the photo that was begun goes on
  OfferNextMatch();
  MainCenterSendAll({N::UPDATE_TORVIN_GOON_DEAD_INFO, N::UI_YULACTIVITY_PANEL_BATTLE_GOON_MATCHING_TIME});
  MainCenterTell(N::SET_CAMPFIGHTINFOPANEL_VIS, false);
  NewTaskProxy::Instance()->ClearCampKillCount();
}

// Asks whether the player wants another match, once they are out of the battle in which they
// wished for it. Accepting sends the request for the kind of match that was marked.
void MainCenterMediator::OfferNextMatch() {
  const auto battles = YULActivityBattleProxy::Instance();
  const int here = SceneController::curScenePo ? SceneController::curScenePo->id : 0;
  // Leaves before the flags are taken, so the wish survives and is offered in a later scene.
  if (here == ArenaScene() || here == MingGuangScene()) return;  // a lost line is back at the result
  // Taking the flags clears them, so one wish leads to one question and not to another at each
  // further load.
  const bool isSSD = std::exchange(battles->isGoOnMatchSSD, false);
  const bool isHSZD = std::exchange(battles->isGoOnMatchHSZD, false);
  // The score is handed over for show even though the player has not answered yet.
  if (isSSD) battles->ssd_show_score = battles->ssd_score;
  if (!isSSD && !isHSZD) return;
  const Str activity = KLocalization::GetLocalString(isHSZD ? 22500314 : 22500313);
  // Works on copies of the two flags, because the members are already cleared when the answer
  // comes.
  const auto match = [=] {
    if (isSSD) battles->RequestArenaBeginMatch();
    if (isHSZD) battles->RequestMingGuangBeginMatch();
  };
  InvitationProxy::Instance()->Ask(InvitationKind::NextMatch,
                                   {.title = KLocalization::GetLocalString(22500315),
                                    .msg = Format(KLocalization::GetLocalString(22500312), activity),
                                    .okAction = match,
                                    .stypeType = MessageBoxStyleType::OK_CANCLE_SPECIAL_0,
                                    .okTitle = KLocalization::GetLocalString(22500315),
                                    .cancleTitle = KLocalization::GetLocalString(19910071),
                                    .layerOption = CanvasLayerOption::System},
                                   [] { return !SceneController::isInDungeon; });
}

void MainCenterMediator::ShowDungeonPanels(const ScenePo& scene) {
  namespace N = NotificationConstant;
  constexpr int kDefenceScene = 319;  // a parameter
  if (scene.type == SceneType::Field || scene.type == SceneType::Town) MainCenterTell(N::CHALLENGEFAILUREVIEW_CLOSE);
  if (scene.subType == SceneSubType::DragonGate) DragonProxy::Instance()->RequestDragonBossHpInfo();
  // In every scene but the one that the parameter names, the defence panel is put away.
  if (ParamInt(kDefenceScene, 0, scene.id) != scene.id) MainCenterTell(N::HIDE_DEFEND_FB_NEW_INFO);
  if (DragonProxy::IsGateScene(scene.id)) {
    DragonProxy::Instance()->RequestDragonGetTeamProgress();
    MainCenterSendAll({N::DRAGON_SHOW_BATTLE_INFO_UI, N::UI_MAIN_DUNGEON_PANEL_ENTER_READY_DESTORY});
  }
}

// Three independent decisions. With a battle scene of 500, entering 500 sends the first note and
// entering 600 the second, while a battle scene of 0 sends neither. The camp note always goes out,
// with true only in the camp itself, and the final's info is either opened or closed.
void MainCenterMediator::ShowGuildWarPanels(int sceneId) {
  namespace N = NotificationConstant;
  if (const int battle = GuildWarScene(); battle == sceneId) {
    MainCenterTell(N::GANG_WARS_BATTLE_INFO_CLOSE_UI);
  } else if (battle != 0) {
    MainCenterTell(N::GANG_WARS_BATTLE_INFO_ACTIVE, false);
  }
  MainCenterTell(N::GANG_WARS_SHOW_OR_HIDE_INFO, GuildWarCamp() == sceneId);
  if (GuildFinalScene() == sceneId) {
    MainCenterTell(N::GANG_WARS_FINAL_OPEN_BATTLE_INFO, sceneId);
  } else {
    MainCenterTell(N::GANG_WARS_FINAL_CLOSE_BATTLE_INFO);
  }
}

void MainCenterMediator::ShowBattlefieldPanels(int sceneId) {
  namespace N = NotificationConstant;
  constexpr int kSevenDayDungeons = 242;  // a parameter
  const bool trial = KitLite::IsSSDExperienceCopy();
  if (trial) MainCenterTell(N::START_DO_NOVICE, NoviceTrigger::OnBattleReadyTime);
  // A trial counts as the arena even if its scene has another id. That is why the note carries the
  // arena's id and not that of the scene entered.
  if (const int arena = ArenaScene(); trial || arena == sceneId) {
    MainCenterTell(N::UI_YULACTIVITY_PANEL_BATTLE_CLOSE_MATCHING_UI);
    MainCenterTell(N::UI_YULACTIVITY_PANEL_BATTLE_INFO, arena);
  }
  if (MingGuangScene() == sceneId) {
    MainCenterTell(N::UI_YULACTIVITY_PANEL_BATTLE_CLOSE_MATCHING_UI);
    MainCenterTell(N::UI_YULACTIVITY_PANEL_BATTLE_HSZD_INFO, sceneId);
  }
  // The parameter lists dungeons, not scenes, so each id is looked up first and its sceneId
  // compared. With "31|32", it is enough that 32 lies here. An id without a row matches nothing.
  const auto liesHere = [&](int id) {
    const auto dungeon = Find<DungeonPo>(id);
    return dungeon && dungeon->sceneId == sceneId;
  };
  // Stops at the first match, so the panel is asked for once, even when several listed dungeons
  // share the scene.
  if (std::ranges::any_of(text::Ints(Param(kSevenDayDungeons).Text(), '|', text::Bad::Skip), liesHere)) {
    MainCenterTell(N::GANG_SEVEN_DAYS_BATTLE_OPEN_UI);
  }
}

// Some scenes allow no following of a captain, and in some the main line must not lead the hero away.
void MainCenterMediator::ApplyLimits(const ScenePo& scene) {
  static constexpr int kWithoutMainLine[] = {4, 5, 6, 7, 8, 9, 14, 15};
  const auto team = TeamProxy::Instance()->GetMyTeam();
  // A captain follows nobody, so only the other members have to stop.
  if (scene.teamEnable == 0 && team && !team->IsCaptainOfTeam()) StopFollowing(team->ID);
  // This only switches the flag off. Entering a scene outside the list leaves it as it is and does
  // not switch it on again.
  if (std::ranges::count(kWithoutMainLine, scene.type) > 0) {
    NewTaskProxy::Instance()->BlNeedAutoExecuteMainLineTask = false;
  }
}

// A fight that is still marked as running is entered again at the end of each load. The mark for
// leaving stays for as long as the hero is in an arena scene and is taken back at the first load
// outside.
void MainCenterMediator::ResumeDeathFight() {
  auto& trial = DeathFightProxy::Instance();
  if (trial.IsInDeathFight) trial.EnterDeathFight();
  if (trial.IsExitingDeathFight && !SceneController::isArenaScene()) trial.IsExitingDeathFight = false;
}

}  // namespace G
