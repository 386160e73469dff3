/*
 * Sends requests about scenes and maps to the server and carries out the commands that come back.
 * The handlers take their fields from the ByteArray in the order sent, so a read that is moved or
 * left out shifts those after it. Their shared state lies mainly in SceneController: teleport and
 * mapReady drive the change of scene, mapQueryPos and findTreasure start an automatic walk, and
 * mapBackSceneBorn takes up a waiting one. Requests to leave first go by the scene's skipType; a
 * refusal or a cancelled question ends in StayInScene, which drops a path that leads elsewhere.
 */
#include "world/scene/SceneMessage.h"

#include "boot/GameReadyProxy.h"
#include "config/KLocalization.h"
#include "config/StaticGroup.h"
#include "config/define/ChatType.h"
#include "config/define/MapType.h"
#include "config/helpers/BattleScenes.h"
#include "config/helpers/GameApp.h"
#include "engine/scene/Clock.h"
#include "features/chat/ChatProxy.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/games/GameNoticeProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/TeamProxy.h"
#include "hud/HudNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "login/UserProxy.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/UIManager.h"
#include "ui/dialogs/AskFirst.h"
#include "ui/dialogs/PopTips.h"
#include "world/OwnNotes.h"
#include "world/WorldNotes.h"
#include "world/characters/AutoFindVo.h"
#include "world/combat/TweenEffectController.h"
#include "world/scene/SceneCommand.h"
#include "world/scene/SceneState.h"
#include "world/story/StoryController.h"

namespace Message {

using G::GameApp;
using G::KLocalization;
using G::MainDungeonProxy;
using G::MapType;
using G::ProtocolIn;
using G::TeamProxy;
using G::Tip;

// A path that leads out of the scene is over; one within it goes on.
static void StayInScene(const std::function<void()>& then) {
  // A reference, so that the assignment below clears the shared path and not a copy.
  auto& path = SceneController::autoFindVo;
  if (path && path->sceneId != SceneController::curScenePo->id) path = {};
  Facade::SendNotification(NotificationConstant::ROLE_CONTROL_RESUME_AUTO_ATTACK);  // the way out has stopped it
  if (then) then();
}

// Without a scene nothing is sent and neither callback runs. OnConfirm runs as soon as the request
// is out, not when the server has answered.
void SceneMessage::RequestMapTeleport(int sceneID, std::function<void()> OnConfirm, std::function<void()> OnCancel) {
  constexpr int kFree = 0, kAsk = 1, kForbidden = 2;  // ways to leave a scene
  if (!SceneController::Instance() || !SceneController::curScenePo) return;
  // Holds copies, as the question may be answered long after this call has returned.
  const auto send = [sceneID, OnConfirm] {
    G::Request(ProtocolIn::CMD_MAP_TELEPORT, sceneID);
    CancelFollow2Leader();
    if (OnConfirm) OnConfirm();
  };
  switch (SceneController::curScenePo->skipType) {
    case kFree:
      return send();
    case kAsk:
      // A dungeon that is over has nothing left to lose, so the player isn't asked.
      if (const auto dungeon = Facade::Proxy<MainDungeonProxy>();
          dungeon && dungeon->dungeonState == MainDungeonProxy::kOver) {
        return send();
      }
      return AskToLeaveScene(send, OnCancel);
    case kForbidden:
      Tip(21800217);
      // A forbidden scene counts as a cancelled request: the caller's OnCancel runs here too.
      StayInScene(OnCancel);
  }
}

void SceneMessage::AskToLeaveScene(std::function<void()> leave, std::function<void()> OnCancel) {
  // Used for both the cancel button and the time-out, so a question left unanswered keeps the
  // player in the scene.
  const auto stay = [OnCancel] { StayInScene(OnCancel); };
  G::AskHere({.title = "",
              .msg = KLocalization::GetLocalString(21800004),
              .okAction = std::move(leave),
              .stypeType = G::MessageBoxStyleType::OK_CANCLE_SPECIAL_0,
              .cancleAction = stay,
              .timeoutAction = stay,
              .remainTime = 15,
              .okTitle = KLocalization::GetLocalString(21800005),
              .cancleTitle = KLocalization::GetLocalString(21800006)});
}

void SceneMessage::RequestAction(int character, int animation) {
  constexpr int kActors = 1;
  G::Request(ProtocolIn::CMD_MAP_ACTION, kActors, character, animation);
}

void SceneMessage::RequestJumpStickingPlace() { G::Request(ProtocolIn::CMD_ROLE_BACK_BORN); }

void SceneMessage::CancelFollow2Leader() {
  // A captain has nobody to follow, so only a member who follows has something to call off.
  if (!TeamProxy::FollowsCaptain() || TeamProxy::Instance()->LeadsTeam()) return;
  TeamProxy::RequestTeamAcceptFollow(0, TeamProxy::Instance()->GetMyTeam()->ID);
}

int SceneMessage::ParBattleMapId() { return G::GuildFinalScene(); }

void SceneMessage::teleport(ByteArray& command) {
  // Done before the test below, so the mark is taken back even when the teleport itself is dropped
  // during role selection.
  if (const auto user = Facade::Proxy<G::UserProxy>()) user->SetCreateRole(false);
  if (G::UserProxy::isSelectRole) return;
  const int sceneId = command.ReadVarint32();
  const auto [x, y, z] = WirePlace::Read(command);
  SceneController::TeleportScene({sceneId, x, y, z, command.ReadVarint32()});
}

void SceneMessage::mapReady(ByteArray& command) {
  SceneController::isMapReady = false;
  // Set before the parked teleport runs, because the player's own hero is later told from other
  // players by this id.
  SceneController::curUid = command.ReadVarint32();
  SceneController::RunParkedTeleport();
}

// BeginTeleport and mapQueryPos compare against this uid to tell whether a target lies on another
// map.
void SceneMessage::mapUid(ByteArray& command) { SceneController::curMapUid = command.ReadVarint32(); }

void SceneMessage::mapHeartBeat(ByteArray& command) {
  constexpr int kLeap = 2000;
  const std::int64_t time = command.ReadLong();
  // Must be worked out before the clock is set, or the new time would be compared with itself. A
  // difference of 2000 is no leap yet, 2001 is, and the first time known always counts as one.
  const bool leaps = !GameApp::IsTimeKnown() || std::abs(time - GameApp::getServerTime()) > kLeap;
  GameApp::serverClientDiff = time - Clock::UtcNow();
  GameApp::SetCurrentTime(time);
  GameApp::PING = (Clock::RealTime() - GameApp::m_HeatSendTime) * 1000;
  if (const auto ready = Facade::Proxy<G::GameReadyProxy>()) ready->OnHeartBeat();
  if (!leaps) return;
  // What was judged by another clock is judged anew.
  G::RedPointMgr::UpdateAll();
  ++G::SystemOpenProxy::Instance()->StateChangeTime;
}

// Where the captain, or another player who is looked for, stands.
void SceneMessage::mapQueryPos(ByteArray& command) {
  constexpr int kCannotFollow = 21800218, kLevelTooLow = 21800219, kFollowsLater = 21800224;
  const auto scene = SceneController::Instance();
  if (!scene) return;
  const int sceneId = command.ReadVarint32();
  if (scene->followRoleId == 0 && !TeamProxy::FollowsCaptain()) return;  // the player wants something else by now
  // A captain in scene 12 who can't be followed brings one tip; the next answers for 12 are silent
  // until the scene id changes. A player looked for brings a tip and is then forgotten.
  const auto refuse = [&](int textId) {
    // A captain is asked for again and again: once for each scene. Another player isn't looked for any longer.
    const bool isNew = std::exchange(scene->captainSceneId, sceneId) != sceneId;
    // The scene is exchanged in a statement of its own above: inside this condition it would be
    // skipped whenever followRoleId isn't 0.
    if (std::exchange(scene->followRoleId, 0) != 0 || isNew) Tip(textId);
  };
  // Scene 0 means that there is no place to go to, so nothing more is read.
  if (sceneId == 0) return refuse(kCannotFollow);
  // Braces fix the order of the reads, x before z; as arguments in parentheses they could run in
  // either order.
  const Vector3 place{FromHundredths(command.ReadVarint32()), 0, FromHundredths(command.ReadVarint32())};
  const int mapUid = command.ReadVarint32();
  if (mapUid < 1) return;
  // On the same map the hero can simply walk, so the scene's isFollowInto and level are checked
  // only for another one.
  if (mapUid != SceneController::curMapUid) {
    const auto there = G::Find<G::ScenePo>(sceneId);
    if (!there || !there->isFollowInto) return refuse(kCannotFollow);
    if (scene->hero && G::MyRole().level < there->mapLv) return refuse(kLevelTooLow);
    // Whom his captain has left at an activity fights on, and follows again once he has left it himself.
    if (SceneController::sceneState != G::SceneState::OpenWorld && scene->followRoleId == 0) {
      scene->folllowUid = 0;
      return refuse(kFollowsLater);
    }
  }
  // Only a player looked for is handed on as objParam; for a captain it stays empty and isSentFor
  // is true.
  const G::Any player = scene->followRoleId != 0 ? G::Any(scene->followRoleId) : G::Any();
  SceneController::autoFindRoad({.findType = MapType::TYPE_POINT,
                                 .sceneId = sceneId,
                                 .targetPos = place,
                                 .objParam = player,
                                 .mapUid = mapUid,
                                 .goesOn = true,
                                 .isSentFor = scene->followRoleId == 0});
}

void SceneMessage::mapBackSceneBorn(ByteArray&) {
  // Taken before autoFindVo is cleared below, since the walk at the end still needs its targetPos.
  const auto path = SceneController::autoFindVo;
  if (!path) return;
  SceneController::ClosePathBanner();
  Facade::SendNotification(NotificationConstant::MAPVIEW_CLOSE);
  SceneController::autoFindVo = {};
  if (const auto hero = SceneController::CurrentHero()) hero->FindRoad(path->targetPos);
}

void SceneMessage::findTreasure(ByteArray& command) {
  const int sceneId = command.ReadVarint32();
  const Vector3 place{command.ReadFloat(), command.ReadFloat(), command.ReadFloat()};  // not in hundredths
  SceneController::autoFindRoad({.findType = MapType::TYPE_DIGGING,
                                 .sceneId = sceneId,
                                 .targetPos = place,
                                 .showText = KLocalization::GetLocalString(21800220)});
}

void SceneMessage::finishTreasureMsg(ByteArray&) {
  const std::string text = KLocalization::GetLocalString(21800223).Text();
  G::PopTips::ShowPopTips(text);
  if (const auto chat = Facade::Proxy<G::ChatProxy>()) {
    chat->receiveNotice(G::ChatType::CHAT_TYPE_CHANNEL_SYSTEM, text);
  }
}

// A captain takes the team along.
static void EnterDungeonOfNpc(int dungeonId) {
  G::UIManager::CleanAllUIExcept();
  // HasMyTeam comes before the team is used. Without a team, or as a plain member, the player asks
  // for the dungeon alone.
  const auto teams = Facade::Proxy<TeamProxy>();
  const bool captain = teams && teams->HasMyTeam() && teams->GetMyTeam()->IsCaptainOfTeam();
  G::Request(captain ? ProtocolIn::CMD_TEAM_ENTER_RAID : ProtocolIn::CMD_ENTER_RAID, dungeonId);
}

void SceneMessage::visitHundredGoustNpc(ByteArray& command) {
  // The dungeon's id is read only after a 1; any other answer does nothing.
  if (command.ReadByte() == 1) EnterDungeonOfNpc(command.ReadVarint32());
}

void SceneMessage::guildRobberNpc(ByteArray& command) {
  // Here the command carries no dungeon: for 1 the id comes from MainDungeonProxy. 2 and 3 only
  // bring a tip, and other values are ignored.
  switch (command.ReadByte()) {
    case 1:
      if (const auto dungeon = Facade::Proxy<MainDungeonProxy>()) EnterDungeonOfNpc(dungeon->GetDungeonID());
      return;
    case 2:
      return Tip(21800221);
    case 3:
      return Tip(21800222);
  }
}

void SceneMessage::raidPlot(ByteArray& command) {
  constexpr std::array kLateBosses = {1010012, 212003199};
  DebugUtil::log("响应 boss显示特写", DebugUtil::INFO);
  const int bossId = command.ReadVarint32();
  const auto show = [bossId] { G::StoryController::playBossShow(bossId); };
  // The two bosses listed are shown 1.9 later, provided there is a TweenEffectController; the
  // others are shown at once.
  if (std::ranges::find(kLateBosses, bossId) == kLateBosses.end()) return show();
  if (const auto delays = G::TweenEffectController::Instance()) delays->DelayToInvokeDo(show, 1.9f);
}

void SceneMessage::RandomMoster(ByteArray& command) {
  Facade::SendNotification(NotificationConstant::RANDOM_BOX_SHOW_UI, command.ReadVarint32());
}

void SceneMessage::RandomMosterAward(ByteArray& command) {
  const int eventId = command.ReadVarint32(), variant = command.ReadVarint32();
  // Both numbers travel as one text: event 7 with variant 2 is sent as "7|2".
  Facade::SendNotification(NotificationConstant::RANDOM_BOX_REFRESH_REWARD, G::Format("{0}|{1}", eventId, variant));
}

void SceneMessage::ResponseMapNoticeMsg(ByteArray& command) {
  // The two reads run from left to right, the byte first.
  const int type = command.ReadByte(), count = command.ReadVarint32();
  G::GameNoticeProxy::Instance()->UpdateMapNotice(type, count);
}

void SceneMessage::worldBossMaxDamage(ByteArray& command) {
  const auto scene = SceneController::Instance();
  if (!scene) return;
  // Stored before the notification, so that whoever is notified finds the new name.
  scene->maxDamagePlayer = command.ReadString();
  Facade::SendNotification(NotificationConstant::UPDATE_BOSS_WORLDBOSS_MAXDAMAGE);
}

}  // namespace Message
