// The part of SceneController that acts where a path ends: it greets, collects, digs or looks for a player.
#include "config/KLocalization.h"
#include "config/StaticGroup.h"
#include "config/define/AnimationType.h"
#include "config/define/MapType.h"
#include "config/helpers/BattleScenes.h"
#include "config/helpers/StringUtil.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/NewTaskPo.h"
#include "config/records/SystemParamPo.h"
#include "engine/scene/Clock.h"
#include "engine/space/Camera.h"
#include "features/bosses/BossTrialPoxy.h"
#include "features/friends/TeacherStudentProxy.h"
#include "features/pvp/YULActivityBattleProxy.h"
#include "features/teams/TeamProxy.h"
#include "framework/Facade.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/AskFirst.h"
#include "ui/dialogs/GeneralOperationBox.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/SoundUtil.h"
#include "ui/images/RenderTextureKit.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "util/RandomUtil.h"
#include "util/Text.h"
#include "world/Ground.h"
#include "world/WorldNotes.h"
#include "world/camera/CameraController.h"
#include "world/characters/AutoFindVo.h"
#include "world/characters/CharacterMgr.h"
#include "world/characters/Hero.h"
#include "world/characters/NPC.h"
#include "world/combat/AutoBattleController.h"
#include "world/combat/BattleTypes.h"
#include "world/combat/TweenEffectController.h"
#include "world/control/RoleControlProxy.h"
#include "world/effects/EffectController.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneItemRootController.h"
#include "world/story/StoryController.h"
#include "world/story/StoryMgr.h"

namespace G {

// For what happens later, and is dropped when the hero has left the scene by then.
static std::function<void()> WhileInThisScene(std::function<void()> act) {
  return [hero = SceneController::CurrentHero(), scene = SceneController::curScenePo, act = std::move(act)] {
    if (hero && scene == SceneController::curScenePo) act();
  };
}

std::function<void()> SceneController::UntilNextOrder(std::function<void()> act) {
  return WhileInThisScene([order = instance->orders_, act = std::move(act)] {
    if (order == instance->orders_) act();
  });
}

static Row<NewTaskPo> QuestOfCollection(int taskId) { return taskId > 0 ? Find<NewTaskPo>(taskId) : Row<NewTaskPo>(); }

// Then the hero's mind goes on asking for him, though not as often as he could be missed here.
static bool IsCaptainElsewhere() {
  const auto captain = TeamProxy::FollowsCaptain() ? TeamProxy::Instance()->GetMyTeam()->GetCaptainMember() : nullptr;
  return captain && !SceneController::Instance()->getCharacterByRoleId(captain->RoleID);
}

void SceneController::findFoadFinished() {
  const auto path = autoFindVo;
  if (!path || !hero) return;
  if (const auto cameras = CameraController::instance) cameras->stopCameraAngle();
  switch (path->findType) {
    case MapType::TYPE_NPC:
      AutoBattleController::ForgetFarFoe();
      Greet(*path);
      Facade::SendNotification(NotificationConstant::CHARACTER_FINDROAD_FINISHED, path);
      break;
    case MapType::TYPE_COLLECT:
      if (IsSameCollectionObjectAtHSZD(monsterTemplateId)) return;
      Collect(*path);
      break;
    case MapType::TYPE_POINT:
      AutoBattleController::ForgetFarFoe();
      Facade::SendNotification(NotificationConstant::CHARACTER_FINDROAD_FINISHED, path);
      if (!IsCaptainElsewhere()) hero->checkFollowCaptain();
      if (path->objParam.Is<std::int64_t>()) {
        followRoleId = path->objParam.As<std::int64_t>();
        MeetFollowedPlayer();
      }
      break;
    case MapType::TYPE_DIGGING:
      RoleControlProxy::Instance()->LeaveTheFight();
      hero->RequestDisMountMyHorse();
      GeneralOperationBox::Show(path->showText, OperationType::Work, path->targetUid, path->taskId, &diggingFinished);
      break;
  }
  if (autoFindVo == path) autoFindVo = {};  // the arrival may have begun the next one
}

static void PlayGreetingVoice(Cell voices) {
  constexpr float kSilence = 10;  // seconds before the same line comes again
  const auto sounds = SceneItemRootController::getRootByType(SceneItemRootType::Sound);
  if (voices.Empty() || !sounds) return;
  const std::string name = RandomUtil::Pick(StringUtil::SplitOften1(voices));
  if (sounds->Find(name)) return;
  const std::string file = "Assets/YUL/Res/Sounds/" + name;
  const auto [played, first] = SceneController::S_NpcVoiceTimeCache.try_emplace(file);
  if (!first && Clock::RealTime() - played->second <= kSilence) return;
  played->second = Clock::RealTime();
  SoundUtil::playAudio(file, true);
}

void SceneController::Greet(const AutoFindVo& path) {
  constexpr float kReach = 10, kTurnSeconds = 0.3f;
  const auto npc = CharacterMgr::getNearbyCharacter(path.targetPos, RoleType::NPC, kReach);
  if (!npc || npc->characterVo->monsterTemplateId != path.monsterId) return;
  RoleControlProxy::Instance()->LeaveTheFight();  // begun on the way, it would lead him out of the talk
  const auto row = Find<NewMonsterPo>(path.monsterId);
  const auto mover = hero->Body();
  mover->TurnTo(npc->Position(), kTurnSeconds);
  if (row->turn == 1) npc->TurnTo(mover->Position(), kTurnSeconds);
  npc->PlayAnimation(AnimationType::Idle2, 0.2f);
  PlayGreetingVoice(row->voice);
}

// The player may have walked on meanwhile, or can't be seen in a crowd.
void SceneController::MeetFollowedPlayer() {
  constexpr float kMet = 2.5f, kPause = 1;
  const auto player = getCharacterByRoleId(followRoleId);
  if (!player || GroundDistance(player->Position(), hero->Position()) >= kMet) {
    const auto askAgain = UntilNextOrder([this] {
      if (followRoleId != 0) TeamProxy::QueryPos(followRoleId);
    });
    RenderTextureKit::GetInstance()->DoDelayAction(askAgain, kPause);
    return;
  }
  if (const auto lessons = Facade::Proxy<TeacherStudentProxy>()) lessons->requestGivePower();
  followRoleId = 0;
}

void SceneController::diggingFinished(int /*targetUid*/, int /*taskId*/) {
  DebugUtil::log("挖宝完成", DebugUtil::INFO);
  Request(ProtocolIn::CMD_DIG_TREASURE);
}

bool SceneController::IsSameCollectionObjectAtHSZD(int id) {
  constexpr std::array kObjectsOfCamp = {114, 113};
  if (!curScenePo || MingGuangScene() != curScenePo->id) return false;
  const int objects = At1(kObjectsOfCamp, YULActivityBattleProxy::Instance()->myHSZDCamp, 0);
  if (objects == 0 || Param(objects).Empty()) return true;
  const auto allowed = StringUtil::Split(Param(objects), ',');
  return std::ranges::find(allowed, std::to_string(id)) == allowed.end();
}

// Collecting at the cross-server boss costs one of the day's fights.
static void ConfirmCrossServerCollection(const std::function<void()>& collect) {
  const auto confirmed = [collect] {
    if (BossTrialPoxy::Instance().TimesLeft(BossType::KuaFu) < 1) return Tip(22000030);
    collect();
  };
  AskFirst("", KLocalization::GetLocalString(22000029), SceneController::UntilNextOrder(confirmed));
}

static void ShowCollectionBar(const AutoFindVo& path, float seconds) {
  constexpr int kCrossServerObject = 305'001'100, kGathering = 4;
  const auto work = [path, seconds] {
    GeneralOperationBox::Show(path.showText, OperationType::Work, path.targetUid, path.taskId,
                              &SceneController::collectionFinished, seconds);
    const int animation = path.workAnimationId != 0 ? path.workAnimationId : kGathering;
    SceneController::CurrentHero()->ChangeStatus(CharacterStatusType::PLAY_ANIMATION, true, animation);
  };
  if (path.monsterId == kCrossServerObject) return ConfirmCrossServerCollection(work);
  work();
}

void SceneController::Collect(const AutoFindVo& path) {
  constexpr float kUsualSeconds = 3, kPause = 0.2f;
  constexpr std::string_view kWorkEffect = "taskcollecteffect";
  const auto row = path.monsterId != 0 ? Find<NewMonsterPo>(path.monsterId) : Row<NewMonsterPo>();
  const float seconds = row ? static_cast<float>(row->collectTime) * kMillisecond : kUsualSeconds;
  RoleControlProxy::Instance()->LeaveTheFight();  // as before a talk
  hero->RequestDisMountMyHorse();
  GeneralOperationBox::Hide();
  if (seconds <= 0) return collectionFinished(path.targetUid, path.taskId);

  const auto begin = UntilNextOrder([path, seconds] { ShowCollectionBar(path, seconds); });
  RenderTextureKit::GetInstance()->DoDelayAction(begin, kPause);
  const auto quest = QuestOfCollection(path.taskId);
  const auto worn = hero->otherEffect.Get();
  if (!quest || quest->workActionEff == 0 || (worn && worn->Name() == kWorkEffect)) return;
  hero->otherEffect.Show(quest->workActionEff, &hero->Node(), {},
                         [=](SceneNode& effect) { effect.SetName(std::string(kWorkEffect)); });
}

static void RemoveUntilRegrown(const Ptr<CharacterVo>& vo) {
  CharacterMgr::delSceneCharacter(vo->id);
  const auto delays = TweenEffectController::Instance();
  if (vo->interval == 0 || !delays) return;
  delays->DelayToInvokeDo(WhileInThisScene([vo] { CharacterMgr::getInstance().addInScene(vo); }),
                          static_cast<float>(vo->interval) * kMillisecond);
}

void SceneController::collectionFinished(int targetUid, int taskId) {
  constexpr float kReach = 3;
  DebugUtil::log(Format("采集完成 targetUid:{0}", targetUid), DebugUtil::INFO);
  const auto hero = CurrentHero();
  if (!hero) return;
  auto object = instance->getCharacter(targetUid);
  if (!object) object = CharacterMgr::getNearbyCharacter(hero->Position(), RoleType::COLLECTION, kReach);
  const Vector3 spot = object ? object->Position() : hero->Position();
  const Vector3 turn = object ? object->Node().Transform().Euler() : Vector3::Zero;
  const int templateId = object ? instance->TakeCollected(object->characterVo, taskId) : 0;
  if (!object && taskId == 0) Tip(21900193);

  if (const auto quest = QuestOfCollection(taskId)) {
    EffectController::Instance()->playSceneEffect(quest->workResId, spot, turn, false);
    if (quest->workActionEff != 0) hero->otherEffect.Clear();
  }
  if (hero->currentStatus() == CharacterStatusType::PLAY_ANIMATION) hero->ChangeStatus(CharacterStatusType::IDLE);
  Facade::SendNotification(NotificationConstant::ON_COLLECTING_COMPLETE, List<int>(std::vector{taskId, templateId}));
}

// Answers the template that quests are to count, or 0.
int SceneController::TakeCollected(Ptr<CharacterVo> vo, int taskId) {
  if (vo->type == RoleType::CHEST) Request(ProtocolIn::CMD_GATHER, vo->id);
  if (vo->type != RoleType::COLLECTION) return 0;
  if (taskId < 0) {
    FireCollectionEvent(*vo, taskId);
    return 0;
  }
  if (const auto quest = QuestOfCollection(taskId); quest && quest->isWorkHide == 1) RemoveUntilRegrown(vo);
  return vo->monsterTemplateId;
}

static void PlayCollectionStory(int actionGroup) {
  const auto camera = Camera::Main();
  const auto player = camera ? camera->Node().Get<StoryController>() : nullptr;
  if (!player) return StoryMgr::showStory(SceneController::curScenePo->storyID, actionGroup);
  if (player->storyActionList.empty()) StoryController::instance->loadTriggerStoryAction(actionGroup, true);
}

// In place of a quest, a negative number tells what the object does.
void SceneController::FireCollectionEvent(const CharacterVo& vo, int event) {
  constexpr int kStory = -1, kWeapon = -2;
  const auto row = Find<NewMonsterPo>(vo.monsterTemplateId);
  if (row->id == NPC::kFirstFind) OpenNoviceWay();
  CharacterMgr::delSceneCharacter(vo.id);
  if (event != kStory && event != kWeapon) return;
  const std::string argument = StringUtil::Split(row->collectEvent, ',').at(1);
  if (event == kStory) return PlayCollectionStory(text::Int(argument));
  const auto weapons = text::Ints(argument, '|');
  if (const int weapon = At1(weapons, hero->characterVo->clanId, 0); weapon != 0) {
    StoryMgr::weaponResId = weapon;
    hero->AddWeapon(weapon);
  }
}

// The first object of the novice dungeon brings the second, and takes the wall away.
void SceneController::OpenNoviceWay() {
  constexpr int kStoryEvent = 1115, kEffect = 80245;
  if (const auto next = GetChracter(NPC::kSecondFind)) next->m_show = true;
  if (const auto wall = GetChracter(NPC::kBarrier)) {
    wall->SetVisibel(false);
    wall->m_airShow = false;
  }
  Request(ProtocolIn::CMD_RAID_CLIENT, kStoryEvent);
  EffectController::Instance()->playRoleEffect(kEffect, &hero->Node(), true);
}

}  // namespace G
