// The part of SceneController that shows the transmit points and asks the server for teleports.
#include "config/KLocalization.h"
#include "config/StaticGroup.h"
#include "config/define/SystemParamType.h"
#include "config/records/SystemParamPo.h"
#include "config/records/TransmitPo.h"
#include "features/pvp/DeathFightProxy.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/NewTaskProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/TeamProxy.h"
#include "framework/Facade.h"
#include "framework/GameFacade.h"
#include "hud/HudNotes.h"
#include "net/Request.h"
#include "net/messages/World.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/GeneralOperationBox.h"
#include "ui/dialogs/MessageBox.h"
#include "ui/dialogs/PopTips.h"
#include "util/Lists.h"
#include "util/Text.h"
#include "world/Ground.h"
#include "world/characters/Hero.h"
#include "world/effects/EffectController.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneMessage.h"
#include "world/scene/SceneType.h"

namespace G {

// Both distance tests use it, but differ at the edge: at exactly 3, CheckHerTransmitPos still acts
// on a point, while GetNearestTransmitPo no longer takes it.
static constexpr float kTransmitReach = 3;

// The table holds whole hundredths, so a posX of 1250 lies at 12.5 in the scene. addTransmitList
// and IsHidden both go through this function, which lets the place serve as a marker's key.
static Vector3 TransmitPlace(const TransmitPo& point) { return FromHundredths(point.posX, point.posY, point.posZ); }

// It is the target scene's mapLv that counts, not the current one's; a level equal to it is
// enough. The target must be in the scene table, as the row found is used at once.
static bool LevelAllowsTransmit(const TransmitPo& point) {
  return MyRole().level >= Find<ScenePo>(point.targetSceneId)->mapLv;
}

// Asked when the teleport bar has finished rather than when it starts, since the hero may have
// died or gone in the meantime.
static bool HeroCanTeleport() {
  const auto hero = SceneController::CurrentHero();
  return hero && hero->characterVo->batHp > 0;
}

static void ShowTeleportBar(int sceneId, int taskId, GeneralOperationBox::Finished request) {
  GeneralOperationBox::Show(KLocalization::GetLocalString(21800008), OperationType::Teleport, sceneId, taskId,
                            std::move(request));
}

static void HideCampFightPanel() { Facade::SendNotification(NotificationConstant::SET_CAMPFIGHTINFOPANEL_VIS, false); }

std::vector<Row<TransmitPo>> SceneController::getSceneTransmitPos(int sceneId) {
  return Where(All<TransmitPo>(), [&](Row<TransmitPo> point) { return point->sceneId == sceneId; });
}

Row<TransmitPo> SceneController::getSceneFirstTransmitPo() const {
  return sceneTransmitList.empty() ? Row<TransmitPo>() : sceneTransmitList.front();
}

void SceneController::addTransmitList() {
  // While the list holds points a further call does nothing, so markers aren't made twice. The
  // list has to be emptied before another scene's points can be taken in.
  if (!curScenePo || !sceneTransmitList.empty()) return;
  sceneTransmitList = getSceneTransmitPos(curScenePo->id);
  for (const auto& point : sceneTransmitList) {
    // Such a point still works: it stays in sceneTransmitList, and IsHidden finds no marker for
    // it.
    if (point->resId == 0) continue;
    // The marker is there before its effect, so that what comes late goes with the scene, or is hidden with it.
    const auto marker = SceneNode::Make("TransmitMarker");
    marker->Transform().SetPosition(TransmitPlace(*point));
    sceneTransmitSceneNodeDic.emplace_back(TransmitPlace(*point), marker);
    EffectController::Instance()->playRoleEffect(point->resId, marker, false);
  }
}

// The first match in list order wins, not the closest: of two points 2.5 and 1 away, the one
// listed earlier is returned. Points above the player's level are passed over without a tip.
Row<TransmitPo> SceneController::GetNearestTransmitPo() const {
  return FirstWhere(sceneTransmitList, [&](Row<TransmitPo> point) {
    return Distance(TransmitPlace(*point), hero->Position()) < kTransmitReach && LevelAllowsTransmit(*point);
  });
}

// Needs both a hero and a current scene. It goes to the table rather than to sceneTransmitList, so
// it works before addTransmitList has run.
Row<TransmitPo> SceneController::getTargetSceneTransmitPo(int targetSceneId) const {
  constexpr float kReached = 2;
  const Vector3 start = hero->Body()->Position();
  NavPath path;
  return FirstWhere(getSceneTransmitPos(curScenePo->id), [&](Row<TransmitPo> point) {
    if (point->targetSceneId != targetSceneId || !LevelAllowsTransmit(*point)) return false;
    const Vector3 place = TransmitPlace(*point);
    // A path may be found and yet end short of the point, so its last corner is measured too:
    // ending 1.5 away will do, ending 2 away won't.
    return Nav::Path(start, place, path) && !path.corners.empty() && Distance(place, path.corners.back()) < kReached;
  });
}

Row<TransmitPo> SceneController::toTransmitPoBySceneId(int targetSceneId) {
  // The point is remembered for SendTeleportScene as well as returned. If none is found, the one
  // remembered before is cleared.
  return targetTransmitPo = getTargetSceneTransmitPo(targetSceneId);
}

void SceneController::CheckHerTransmitPos() {
  constexpr int kByScene = 1, kById = 2;  // what the server is told
  // The hero goes on standing within reach while the bar runs; without the second test each check
  // would start the teleport again.
  if (!hero || GeneralOperationBox::currType != OperationType::None) return;
  for (const auto& point : sceneTransmitList) {
    if (Distance(TransmitPlace(*point), hero->Position()) > kTransmitReach) continue;
    if (point->type == kByScene) transmitScene(point);
    if (point->type == kById) transmitJiangHu(point);
  }
}

// A point without a marker is open.
bool SceneController::IsHidden(const TransmitPo& point) const {
  // Markers are found by place, as the dictionary doesn't keep the row. An entry whose node is
  // null doesn't hide its point; only an inactive node does.
  return std::ranges::any_of(sceneTransmitSceneNodeDic, [place = TransmitPlace(point)](const auto& marker) {
    return Same(marker.first, place) && marker.second && !marker.second->Active();
  });
}

void SceneController::transmitScene(Row<TransmitPo> point) {
  constexpr int kTransmitEffect = 120079;
  if (!LevelAllowsTransmit(*point)) return Tip(21800003);
  if (IsHidden(*point)) return;
  // Remembered only for a jump within the scene, where SendTeleportScene uses it: in scene 7, a
  // point to 7 is kept and a point to 9 clears the field, so that no older point is used later.
  targetTransmitPo = point->targetSceneId == curScenePo->id ? point : Row<TransmitPo>();
  doEnterScene(point->targetSceneId, 0, 0);
  hero->otherEffect.Show(kTransmitEffect, &hero->Node());
}

// Unlike transmitScene it checks no level. The server gets the point's id once the bar has
// finished, so the lambda ignores the scene and task it is called with.
void SceneController::transmitJiangHu(Row<TransmitPo> point) {
  if (IsHidden(*point)) return;
  targetTransmitPo = {};
  ShowTeleportBar(0, 0, [point](int, int) {
    GameFacade::Send(msg::C2SChangeMartial3::MessageType, msg::C2SChangeMartial3{.transmitId = point->id});
  });
}

void SceneController::doEnterScene(int sceneId, int taskId, int mapUid) {
  const auto scene = Find<ScenePo>(sceneId);
  if (!scene || !instance) return;
  // Only a CampBattle scene asks for a team. A player without one gets a question first, and the
  // teleport begins from its OK action; the time-out action is empty, so an unanswered box starts
  // nothing.
  const bool lacksTeam = scene->type == SceneType::CampBattle && !TeamProxy::Instance()->HasMyTeam();
  if (!lacksTeam) return instance->BeginTeleport(sceneId, taskId, mapUid);
  MessageBox::Show({.title = "",
                    .msg = KLocalization::GetLocalString(21800007),
                    .okAction = WhenAlive(instance, [=] { instance->BeginTeleport(sceneId, taskId, 0); }),
                    .stypeType = MessageBoxStyleType::OK_CANCLE_SPECIAL_0,
                    .timeoutAction = [] {},
                    .remainTime = 30,
                    .okTitle = KLocalization::GetLocalString(21800009),
                    .cancleTitle = KLocalization::GetLocalString(21800006)});
}

void SceneController::BeginTeleport(int sceneId, int taskId, int mapUid) {
  NewOrder(sceneId);
  cancelHeroAllAction();
  // A map's uid matters only if it is another map. With curMapUid 5, a mapUid of 8 is asked for by
  // itself, while 0 or 5 takes the ordinary way by scene below.
  if (mapUid != 0 && mapUid != curMapUid) {
    return ShowTeleportBar(sceneId, taskId, [mapUid](int, int) {
      if (HeroCanTeleport()) Request(ProtocolIn::CMD_MAP_SUPPER_TELEPORT, mapUid);
    });
  }
  if (hero && hero->isRidingHorse) hero->RequestDisMountMyHorse();
  ShowTeleportBar(sceneId, taskId, &SendTeleportScene);
}

static void TeleportToBonfire(int bonfireId) {
  constexpr int kAsksLikeDungeon = 204012;
  const auto send = [] {
    Request(ProtocolIn::CMD_GUILDFIRE_ENTER_LAND);
    HideCampFightPanel();
  };
  const int here = SceneController::curScenePo->id;
  // The question comes only when the hero would leave a dungeon, or scene 204012, which is treated
  // like one. Who is in the bonfire's scene already leaves nothing, so the request goes out at
  // once.
  if (here == bonfireId || !(SceneController::isInDungeon || here == kAsksLikeDungeon)) return send();
  Message::SceneMessage::AskToLeaveScene(send);
}

static void RestartAutomaticQuest() {
  const auto script = NewTaskFinishCondi::GetCanAutoExecCondi();
  const auto quest = script ? NewTaskProxy::Instance()->GetITriggerTask(script->GetTaskId()) : nullptr;
  if (quest) NewTaskProxy::StartTriggerTaskItemImpl(quest);
}

// Runs at the end of the bar and picks the first way that fits: bonfire, other scene, remembered
// point, point within reach, scene's birth place. The order matters, since the later ways all
// assume that the target is the current scene.
void SceneController::SendTeleportScene(int sceneId, int /*taskId*/) {
  if (!HeroCanTeleport()) return;
  CallOffAim();
  // Tested before the current scene is compared, because the bonfire has its own request even for
  // a hero who is there.
  if (text::TryInt(Param(SystemParamType::Guild_MapId)) == sceneId) return TeleportToBonfire(sceneId);
  if (sceneId != curScenePo->id) return Message::SceneMessage::RequestMapTeleport(sceneId, &HideCampFightPanel);
  if (targetTransmitPo) return instance->TeleportWithinScene(targetTransmitPo);
  if (const auto point = instance->GetNearestTransmitPo()) {
    instance->TeleportWithinScene(point);
    return RestartAutomaticQuest();
  }
  // With no point to use but a path still open, the hero is sent back to the scene's birth place;
  // SceneMessage::mapBackSceneBorn then walks on to the path's target.
  if (autoFindVo) return Request(ProtocolIn::CMD_MAP_BACK_SCENE_BORN);
  CallOffOperation();  // he is there already
}

void SceneController::TeleportWithinScene(Row<TransmitPo> point) {
  const int x = point->targetPosX, y = point->targetPosY, z = point->targetPosZ;
  hero->SetTargetPosByRay(static_cast<float>(x), static_cast<float>(y), static_cast<float>(z));
  hero->Body()->SetPosition(hero->characterVo->pos);  // the server may not have let the hero dismount yet
  // The path and the quest flag are saved here and put back after resetHeroMove, so that the reset
  // doesn't end an automatic walk. ResumePath has to come after that, as it needs the path.
  const auto path = autoFindVo;
  const auto quests = NewTaskProxy::Instance();
  const bool goesOn = quests->BlNeedAutoExecuteMainLineTask;
  resetHeroMove();
  autoFindVo = path;
  quests->BlNeedAutoExecuteMainLineTask = goesOn;
  ResumePath();
  Request(ProtocolIn::CMD_MAP_SUPPER_TELEPORT1, curMapUid, x, y, z);
}

bool SceneController::isKuafuBattle() {
  return curScenePo && curScenePo->type == SceneType::CrossServer &&
         curScenePo->subType == SceneSubType::CrossServerBattle;
}

bool SceneController::isDeathFight() { return DeathFightProxy::IsDeathFighting(); }

// Adds the numbers that the list lacks and keeps its order: "3|5|3" with a list of 5 gives 5, 3.
// The list mustn't be null, as it is searched for each number.
List<int> SceneController::GetListByString(std::string_view msg, List<int> list) {
  for (const int number : text::Ints(msg, '|')) {
    if (std::ranges::find(*list, number) == list->end()) list->push_back(number);
  }
  return list;
}

}  // namespace G
