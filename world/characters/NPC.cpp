/*
 * Gives each kind of bystander its behaviour: InitData chooses once by robotId and type, and
 * UpdatePerSecond, which runs in every frame in spite of its name, carries it on. Most of that
 * depends on the hero's distance, and without a hero those parts rest. m_show and m_airShow are
 * switches for a few guide rows, set from outside and read here in each frame. The row in
 * monsterPo must be set before the model is added or a frame runs.
 */
#include "world/characters/NPC.h"

#include "config/KLocalization.h"
#include "config/define/AnimationType.h"
#include "config/define/MapType.h"
#include "config/helpers/StringUtil.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/NewTaskPo.h"
#include "engine/core/Random.h"
#include "engine/motion/Animator.h"
#include "engine/motion/RouteWalker.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Clock.h"
#include "engine/scene/Scene.h"
#include "engine/space/Collider.h"
#include "engine/space/NavAgent.h"
#include "features/quests/NewTaskProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/Facade.h"
#include "ui/dialogs/GeneralOperationBox.h"
#include "util/RandomUtil.h"
#include "util/Text.h"
#include "util/TweenUtil.h"
#include "world/Ground.h"
#include "world/OwnNotes.h"
#include "world/characters/Hero.h"
#include "world/combat/TweenEffectController.h"
#include "world/effects/EffectController.h"
#include "world/scene/SceneController.h"
#include "world/states/CharacterFsm.h"
#include "world/story/StoryMgr.h"

namespace G {

void NPC::Fields(Binder& b) {
  Character::Fields(b);
  // Bound by name, since CallLater asks for it by that name.
  b.Op("PlayIdle2", &NPC::PlayIdle2);
}

void NPC::Started() {
  Character::Started();
  if (characterVo) InitData();
}

void NPC::Frame() {
  Character::Frame();
  if (!hasDestroyed) UpdatePerSecond();
}

void NPC::Dispose() {
  if (navMove) navMove->Stop();
  // Withdrawn before the base Dispose, so its prompt doesn't stay open for an NPC that is gone.
  WithdrawOffer();
  Character::Dispose();
}

void NPC::AddModelObj(const Ref<SceneNode>& model, bool) {
  Character::AddModelObj(model, false);
  ScaleModel(monsterPo->size);
  if (animator && !monsterPo->pathWay.Empty()) {
    animator->SetInt(AnimationType::PARAMETERS_MOVESUBTYPE, CharacterAnimationSubType::WALK);
  }
  // An event point starts hidden; UpdateEventPoint shows it when the hero is near.
  if (characterVo->type == RoleType::COLLECTION && monsterPo->subType == RoleType::EVENT_COLLECTION) SetVisibel(false);
}

void NPC::InitData() {
  // Born in frame 47 it keeps 17, and its checks fall where the frame number plus 17 divides by
  // 30, as in frame 73. Those born in other frames get other turns.
  _frameCount = Mod(Clock::FrameCount(), kCheckFrames);
  // A follower skips the set-up by type below.
  if (characterVo->robotId != 0) return StartFollowing();
  switch (characterVo->type) {
    case RoleType::NPC:
      if (monsterPo->pathWay.Empty()) return CallLater("PlayIdle2", Random::Float(12, 20));
      return DoWayPath(monsterPo->pathWay.Text());
    case RoleType::CHEST:
      if (monsterPo->subType != RoleType::SCENE_EFFECT) AddGlint(kGlint);
      return;
    case RoleType::COLLECTION:
      // No taps until UpdateCollection finds a quest that asks for it.
      return m_collider->SetEnabled(false);
    case RoleType::TREASURE:
      return Drop();
  }
}

constexpr float kEarshot = 5;

// What it says at the first meeting waits until the last remark is over.
static void MeetHero(const NewMonsterPo& npc, float distance) {
  // Keeps no record, so the note goes out at each check while the hero is within earshot.
  if (npc.eventId == 0 || distance > kEarshot) return;
  Facade::SendNotification(NotificationConstant::SHOW_MONSTER_NEWLINE_MSG, npc.id);
}

void NPC::UpdatePerSecond() {
  constexpr int kRevealEffect = 80246;
  if (monsterPo->id == kBarrier) SetVisibel(m_airShow);
  // The exchange is reached only once m_show is true, so the effect plays a single time and not
  // before.
  if (monsterPo->id == kRevealed && m_show && !std::exchange(m_hasShow, true)) {
    EffectController::Instance()->playRoleEffect(kRevealEffect, &Node(), true);
  }
  const int type = characterVo->type;
  if (type == RoleType::CHEST && CheckChestHide()) {
    visibel = true;  // whatever has shown it
    SetVisibel(false);
  }
  if (const auto hero = SceneController::CurrentHero()) {
    // Event points are tested first and in each frame; ordinary collections and people wait for
    // their turn, once in 30 frames.
    if (type == RoleType::COLLECTION && IsEventPoint()) {
      UpdateEventPoint(*hero);
    } else if (type == RoleType::COLLECTION && IsCheckDue()) {
      UpdateCollection(*hero);
    } else if (type == RoleType::NPC && IsCheckDue()) {
      MeetHero(*monsterPo, GroundDistance(Position(), hero->Position()));
      Greet(*hero);
    } else if (treasureFly) {
      FlyTo(*hero);
    }
  }
  // Last, so that for this row m_show overrules whatever was set above: once it is true, distance
  // no longer hides it.
  if (monsterPo->id == kFirstFind) SetVisibel(m_show);
}

bool NPC::IsCheckDue() const { return Mod(Clock::FrameCount() + _frameCount, kCheckFrames) == 0; }

// A CampType of 0 names no camp, so such a chest is not hidden here.
bool NPC::CheckChestHide() const { return monsterPo->CampType != 0 && monsterPo->CampType == MyRole().camp; }

// People.

void NPC::StartFollowing() {
  master = SceneController::CurrentHero();
  aiFms = New<CharacterFsm>(*this);
  aiFms->RegistStatus(AIStatusType::AI_NPC_IDLE);
  aiFms->RegistStatus(AIStatusType::AI_NPC_FOLLOW);
  // Both states are registered by now, so the machine can enter idle and later switch to
  // following.
  aiFms->ChangeStatus(AIStatusType::AI_NPC_IDLE);
}

void NPC::DoWayPath(std::string_view pathsWay) {
  // Without a route of that name it gets neither agent nor walker and stays where it is.
  if (!World::Find(pathsWay)) return;
  navMeshAgent = Node().GetOrAdd<NavAgent>();
  navMeshAgent->speed = 2;
  navMeshAgent->angularSpeed = 1200;
  navMeshAgent->acceleration = 80;
  navMeshAgent->avoidance = false;
  navMeshAgent->stoppingDistance = 1;
  navMeshAgent->SetEnabled(true);
  navMove = Node().GetOrAdd<RouteWalker>();
  navMove->Follow(pathsWay, true);
}

void NPC::PlayIdle2() {
  // If it isn't idle at this moment, no further call is scheduled and the chain ends.
  if (!_fsm || currentStatus() != CharacterStatusType::IDLE) return;
  PlayAnimation(AnimationType::Idle2, 0.2f);
  CallLater("PlayIdle2", Random::Float(6, 10));
}

// Once each time that the hero comes near.
void NPC::Greet(const Character& hero) {
  constexpr float kSeconds = 5;
  if (characterVo->robotId != 0 || monsterPo->talk.Empty() || !IsFreeToSpeak()) return;
  // Stores the new distance and compares it with the old: 7 then 4 speaks, 4 then 3 doesn't.
  // lastDist begins at 100, so a hero who is near at the first check counts as arriving. The
  // return above leaves it untouched, so an arrival while it can't speak is still noticed later.
  const float before = std::exchange(lastDist, GroundDistance(Position(), hero.Position()));
  if (before <= kEarshot || lastDist > kEarshot) return;
  const int line = text::Int(RandomUtil::Pick(StringUtil::SplitOften1(monsterPo->talk)), 0);
  Say(KLocalization::GetLocalString(line), kSeconds);
}

// Collection points.

bool NPC::IsEventPoint() const {
  // A point of this sub type without a collectEvent is treated as an ordinary collection.
  return monsterPo->subType == RoleType::EVENT_COLLECTION && !monsterPo->collectEvent.Empty();
}

// It glints, and takes taps, while a quest asks for it.
void NPC::UpdateCollection(const Character& hero) {
  constexpr float kSight = 22;
  SetVisibel(Distance(Position(), hero.Position()) <= kSight);
  if (!visibel) return;
  const auto quest = NewTaskProxy::Instance()->GetITriggerTaskByCollectNpcID(monsterPo->id);
  m_collider->SetEnabled(bool(quest));
  // Goes on only when the answer changes, so the glint is added or removed once and not at each
  // check.
  if (std::exchange(isLoadCollectionEffect, bool(quest)) == bool(quest)) return;
  if (!quest) return RemoveDustEffect();
  const int effect = quest->GetNewTaskPo()->workEff;
  // A workEff of 0 means that the quest names no effect of its own.
  AddGlint(effect != 0 ? effect : kGlint);
}

// It offers itself to a hero who comes near.
void NPC::UpdateEventPoint(const Character& hero) {
  constexpr float kSight = 8;
  if (Distance(Position(), hero.Position()) >= kSight) {
    WithdrawOffer();
    return SetVisibel(false);
  }
  const bool guided = monsterPo->id == kFirstFind || monsterPo->id == kSecondFind;
  if (guided) SetVisibel(m_show);
  // An open box of any type stops here, its own included, so the offer isn't shown again in each
  // frame.
  if ((guided && !m_show) || GeneralOperationBox::currType != OperationType::None || StoryMgr::isPauseCG) return;
  const auto event = StringUtil::Split(monsterPo->collectEvent, ',');
  // Two parts are required although only the first is used here, negated: "12,3" passes -12.
  if (event.size() < 2) return;
  SetVisibel(true);
  const auto collect = [this](int targetUid, int taskId) { ClickEventCollect(targetUid, taskId); };
  GeneralOperationBox::Show(KLocalization::GetLocalString(guided ? 21800022 : 21800023), OperationType::Prompt,
                            characterVo->id, -text::Int(event.front()), WhenAlive(RefTo(this), collect), 1,
                            guided ? monsterPo->id : -1);
}

// While it stands, no gate lets the hero through.
void NPC::WithdrawOffer() {
  using Box = GeneralOperationBox;
  // The id is compared so that it closes its own prompt and not that of another point. characterVo
  // may be null when Dispose comes early.
  if (Box::currType == OperationType::Prompt && characterVo && Box::selectId == characterVo->id) Box::Close();
}

void NPC::ClickEventCollect(int targetUid, int taskId) {
  constexpr int kStory = -1;  // takes the errand up again
  // The two ids are copied now, but the scene and the position are read when the walk begins, 0.1
  // seconds later.
  const auto walk = [=, this] {
    SceneController::autoFindRoad({.findType = MapType::TYPE_COLLECT,
                                   .sceneId = SceneController::curScenePo->id,
                                   .monsterId = characterVo->monsterTemplateId,
                                   .targetPos = Position(),
                                   .targetUid = targetUid,
                                   .taskId = taskId,
                                   .showText = KLocalization::GetLocalString(21800002),
                                   .isSentFor = taskId == kStory});
  };
  After(TweenEffectController::Instance(), 0.1f, WhenAlive(RefTo(this), walk));
}

// Loot.

// It is thrown aside, and lies there for a moment: each piece a little longer than the one before.
void NPC::Drop() {
  constexpr float kLift = 2, kFallSeconds = 0.8f, kRest = 1.2f, kRestEach = 0.2f;
  constexpr int kHeadings = 36;
  const auto index = static_cast<float>(characterVo->treasureIndex);
  PlayLootEffect(EffectDrop, Node());
  const Vector3 origin = Position();
  SetPosition(origin + Vector3::Up * kLift);
  // Steps of 10 degrees times the index: a draw of 5 turns piece 3 to 150, while piece 0 keeps a
  // yaw of 0. The turn must come before Forward is read.
  SetYaw(static_cast<float>(Random::Int(0, kHeadings)) * index * (360 / kHeadings));

  const Vector3 forward = Node().Transform().Forward(), top = Position() + forward;
  // The top lies 2 up and 1 ahead of the origin, and the landing half a unit further on. Where no
  // ground is found, the origin stands in for it.
  const Vector3 landing = GroundBelow({top.x, 0, top.z}).value_or(origin) + forward / 2;
  TweenUtil::movePath(&Node(), {top, (top + landing) / 2, landing}, kFallSeconds, TweenUtil::PathType::CatmullRom,
                      Ease::Linear, {}, 0);
  // Piece 0 waits 1.2 seconds and piece 3 waits 1.8. The fall takes 0.8 of that, so it has landed
  // before UpdatePerSecond sends it to the hero.
  After(RefTo(this), kRest + kRestEach * index, [this] { treasureFly = true; });
}

void NPC::FlyTo(const Character& hero) {
  constexpr float kChest = 1, kThere = 0.8f, kSpeed = 15;
  // From here on only the effect is seen flying.
  if (modelObj) modelObj->SetActive(false);
  PlayLootEffect(EffectFly, Node());
  const Vector3 goal = hero.Position() + Vector3::Up * kChest;
  if (Distance(Position(), goal) > kThere) {
    Node().Transform().LookAt(goal);
    // Clamped so that it can't overshoot: a frame of 0.02 seconds moves it 0.3 at most.
    return SetPosition(Position() + ClampLength(goal - Position(), kSpeed * Clock::DeltaTime()));
  }
  // Played on the hero, since this node is removed next; the removal comes last because it ends
  // this NPC.
  PlayLootEffect(EffectIn, hero.Node(), kChest);
  SceneController::Instance()->delCharacter(characterVo->id);
}

void NPC::PlayLootEffect(int series, SceneNode& on, float height) const {
  // Quality counts from 1, hence the -1: quality 3 of EffectDrop is 150105 + 3 - 1 = 150107.
  EffectController::Instance()->playRoleEffect(series + characterVo->treasureQuality - 1, &on, true, 1, height);
}

}  // namespace G
