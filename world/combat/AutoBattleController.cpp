/*
 * Plays the hero's fights for the player, as a machine of three states driven by Update. Searching
 * picks a skill and a target through SelectSkill, BeginMove either walks there or starts the cast,
 * and the callbacks of a finished cast lead back to Searching. _willSkill, _curTargetPos and
 * isWaypointMove carry the choice from one step to the next, so TrySkill has to run before
 * _willSkill is read. _walkGoal tells its own walks from the player's, to which it gives way. In a
 * story scene without targets it goes along the map points instead.
 */
#include "world/combat/AutoBattleController.h"

#include "config/SceneDeployEntitiesPo.h"
#include "config/define/SystemParamType.h"
#include "config/records/NewSkillPo.h"
#include "config/records/SystemParamPo.h"
#include "features/cultivation/AngerProxy.h"
#include "features/cultivation/RoleWuXueSlotProxy.h"
#include "features/cultivation/SkillProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "gm/SettingProxy.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/dialogs/GeneralOperationBox.h"
#include "world/Ground.h"
#include "world/OwnNotes.h"
#include "world/WorldNotes.h"
#include "world/actions/ActController.h"
#include "world/characters/CharacterMgr.h"
#include "world/characters/Player.h"
#include "world/combat/ActBatSysUtils.h"
#include "world/combat/BatController.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/GameCDMgr.h"
#include "world/combat/GeometryCheckHelper.h"
#include "world/combat/LocalCtrl.h"
#include "world/combat/SkillHelper.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneType.h"
#include "world/states/CharacterFsm.h"

namespace G {

AutoBattleController::AutoBattleController(const Ref<LocalCtrl>& client)
    : _client(client), _actCtrl(client->actCtrl().Get()) {}

void AutoBattleController::Start() {
  // A second Start changes nothing. The flag has to be set before setSkillList, which returns at
  // once while it is off.
  if (std::exchange(_enable, true)) return;
  _actCtrl->autoPlayLink = true;
  LoadMapPoints();
  _state = State::Searching;
  setSkillList();
  if (const auto player = Owner().actor->As<Player>()) player->RequestDisMountMyHorse();
}

void AutoBattleController::Exit() {
  if (!std::exchange(_enable, false)) return;
  _client->onAttackFinish = nullptr;
  _actCtrl->autoPlayLink = false;
  if (const auto playing = _actCtrl->curAction) {
    // This replaces a callback that would only have returned to Searching; the action still plays
    // to its end and then reports that the battle is over.
    playing->onPlayFinish = [] { SendNotification(NotificationConstant::ROLE_BATTLEFINISH); };
  }
  _state = State::Searching;
  _searchFailedCount = 0;
  _curTargetPos = {};
  GiveMindBack();
}

void AutoBattleController::setSkillList() {
  if (!_enable) return;
  _attackAct = nullptr;
  for (int id = static_cast<int>(ActionID::atk01); !_attackAct && id <= static_cast<int>(ActionID::atk05); ++id) {
    _attackAct = Prepared(id);
  }
  // SelectSkill tries the skills in the order in which they are stored here, so the order of the
  // slots is the order of preference.
  _skills.clear();
  for (const auto& [position, slot] : RoleWuXueSlotProxy::Instance().DicWaiGongWuXueSlot) {
    if (position == RoleWuXueSlotProxy::kFixedSlot || !slot->WuXueVo || !slot->WuXueVo->skillPo) continue;
    const auto skill = _actCtrl->GetBindSkill(slot->WuXueVo->skillPo->id, false);
    if (skill && skill->actData) _skills.push_back(skill);
  }
}

void AutoBattleController::Update(float deltaTime) {
  if (!_enable) return;
  if (GivesWay()) {
    // Its own last walk is forgotten on the player's way, or he would get off in the moment in which his mount comes.
    if (Owner().BaseState() == CharacterStatusType::MOVE) {
      _state = State::Searching;
      _searchElapse = 0;
    }
    return;
  }
  switch (_state) {
    case State::Searching:
      return Search(deltaTime);
    case State::Moving:
      return Move(deltaTime);
    case State::InBattle:
      return Fight(deltaTime);
  }
}

// To where the player has sent the hero, though not to a captain whom he follows. A walk of its own that a root holds
// back keeps nobody from striking.
bool AutoBattleController::GivesWay() const {
  const auto player = Owner().actor->As<Player>();
  const auto waiting = _client->WaitingWalk();
  // A waiting walk counts as its own only while the hero is held and the goal is the one last set
  // by WalkTo or TakeOver; any other waiting walk is treated as the player's.
  const bool isOwn = waiting && *waiting == _walkGoal && _client->batCtrl()->CheckCurAbnormal(AbnormalType::held);
  if ((waiting && !isOwn) || _client->IsSentToCast() || (player && player->IsJump())) return true;
  const auto mover = player ? player->Body() : Owner().actor;
  // The goals are compared with each other, so a walk that goes through neither WalkTo nor
  // TakeOver looks like the player's and makes the controller pause.
  const bool sent = mover->currentStatus() == CharacterStatusType::MOVE && Owner().MovingPos() != _walkGoal;
  return sent && !_client->IsAboutToCast() && SceneController::Instance()->folllowUid == 0;
}

void AutoBattleController::TakeOver() { _walkGoal = Owner().MovingPos(); }

void AutoBattleController::WalkTo(Vector3 goal) {
  _walkGoal = goal;
  Owner().MovePoint(goal);
}

CharacterWrap& AutoBattleController::Owner() const { return *_client->entity; }

float AutoBattleController::DistanceSqrTo(Vector3 point) const {
  return GeometryCheckHelper::DistanceSqr(Owner().Position(), point);
}

bool AutoBattleController::IsWithin(float ratio) const {
  const float range = _willSkill->AttackRange();
  // Both sides are squared, so the ratio works on the square: range 10 and ratio 0.81 reach up to
  // a distance of 9, not 8.1.
  return DistanceSqrTo(_curTargetPos) < range * range * ratio;
}

Ptr<ActState> AutoBattleController::Prepared(int actionId) const {
  const auto act = _actCtrl->GetActionById(static_cast<ActionID>(actionId));
  // An act without a bound skill is dropped, because TrySkill dereferences the skill that it is
  // given.
  return act && act->CurBindSkill() ? act : nullptr;
}

bool AutoBattleController::SceneHasEnemy(float within) const {
  return std::ranges::any_of(SceneController::Instance()->objDic, [&](const auto& entry) {
    const auto fighter = entry.second ? entry.second->characterWrap : nullptr;
    return fighter && SkillHelper::TargetTypeFilter(*fighter, IdentityType::allEnemy) && !fighter->IsDirty(true) &&
           SkillHelper::SearchRangeFilter(Owner(), *fighter, within);
  });
}

bool AutoBattleController::IsOperating() { return GeneralOperationBox::IsRunning; }

// Behind a captain, the mind is lent to the battle for one search and then given back to the following.
void AutoBattleController::GiveMindBack() const {
  const auto mind = Owner().actor ? Owner().actor->aiFms : nullptr;
  if (!mind || mind->currentStatus != AIStatusType::AI_PLAYER_AUTOBATTLE) return;
  mind->ChangeStatus(AIStatusType::AI_PLAYER_IDLE);
}

void AutoBattleController::Search(float deltaTime) {
  constexpr float kBeforeWay = 0.8f;
  if (IsOperating() || !Owner().actor) return;
  const auto mind = Owner().actor->aiFms;
  if (!mind) return SelectSkill();

  // The status from before the loan decides below whether to search. Behind a captain the mind
  // changes from idle to AI_PLAYER_AUTOBATTLE, SearchTarget sees the new status, and the test for
  // idle still holds.
  const int status = mind->currentStatus;
  _searchElapse += deltaTime;
  // A way that goes on in a moment, as behind a load or a lost line, comes first.
  if (_searchElapse < (SceneController::autoFindVo ? kBeforeWay : SEARCH_WAIT_LIMIT_TIME)) return GiveMindBack();
  _searchElapse = 0;
  if (WantsRage()) return SendNotification(NotificationConstant::ROLE_SKILL_RAGE_RELEASE);
  if (status == AIStatusType::AI_PLAYER_IDLE && SceneController::Instance()->folllowUid != 0) {
    mind->ChangeStatus(AIStatusType::AI_PLAYER_AUTOBATTLE);
  }
  if (status == AIStatusType::AI_PLAYER_IDLE || status == AIStatusType::AI_NOTHING) SelectSkill();
  // If a walk or cast has begun, the mind stays lent; otherwise it goes back at once.
  if (_state == State::Searching) GiveMindBack();
}

// Never for a cast into the air.
bool AutoBattleController::WantsRage() const {
  const bool allowed =
      ActBatSysUtils::Setting()->SettingModel->bAutoNuqi || SceneController::curScenePo->type == SceneType::Arena;
  const auto skill = _actCtrl->GetBindSkill(AngerProxy::Instance().skillId(), false);
  return allowed && AngerProxy::Instance().skillId() != 0 &&
         !GameCDMgr::getInstance().checkGameCD(AngerProxy::Instance().skillId()) &&
         SceneHasEnemy(skill ? skill->SearchRange() : -1) &&
         AngerProxy::IsFull(static_cast<float>(AngerProxy::Instance().Rage())) &&
         SystemOpenProxy::HasLevelFor(OpenSystemType::OPEN_SYSTEM_ANGER);
}

void AutoBattleController::SelectSkill() {
  if (RoleInfoProxy::Instance()->isRoleInLockSKill()) return;
  if (!HasChosenFoe()) ForgetFarFoe();
  isWaypointMove = false;
  const auto readyWithTarget = [this](const Ptr<SkillItem>& skill) {
    return !GameCDMgr::getInstance().checkGameCD(skill->key.attackId) && TrySkill(skill, false);
  };
  // The search stops at the first skill that finds a target, and TrySkill has then already stored
  // it. The plain attack has its turn only if none did, and it is tried even when SceneHasEnemy
  // finds nobody.
  if ((SceneHasEnemy() && std::ranges::any_of(_skills, readyWithTarget)) ||
      (_attackAct && TrySkill(_attackAct->CurBindSkill(), true))) {
    _curTargetPos = _client->castFaceTarget();
    return BeginMove();
  }
  const auto points = std::ssize(_mapPointList);
  // An index equal to the number of points is let through, so that WalkToNextMapPoint can notice
  // the end and start over: with keys 1 to 3, index 3 looks for 4, finds nothing and returns to 0.
  if (RoamsHere() && points >= 2 && _mapPointIndex <= points && _searchFailedCount > SEARCH_FAILED_COUNT_LIMIT) {
    _searchFailedCount = 0;
    WalkToNextMapPoint();
  }
}

bool AutoBattleController::TrySkill(const Ptr<SkillItem>& skill, bool isAttack) {
  _willSkill = skill;
  _isAttackTurn = isAttack;
  return SearchTarget(*skill);
}

// Within the skill's range, then nearby, then as far as the scene lets the hero look.
bool AutoBattleController::SearchTarget(const SkillItem& skill) {
  constexpr float kBeyondFollowing = 1.5f;
  const auto mind = Owner().actor->aiFms;
  const bool follows = mind && mind->currentStatus == AIStatusType::AI_PLAYER_AUTOBATTLE;
  // The parameter is in hundredths: 400 gives 4, and half as much again makes 6.
  const float nearby = follows ? ParamInt(SystemParamType::Team_Distance) * 0.01f * kBeyondFollowing : NEARBY;

  const bool inRange = _client->AISelectTarget(skill, true, false) == LocalCtrl::SkillSelectResult::DirectCast;
  if (inRange || _client->AICustomSelectTarget(skill, {.range = nearby})) {
    isWaypointMove = !inRange;
    _searchFailedCount = 0;
    return true;
  }
  // A follower neither looks further nor counts a failure, so a fruitless search behind a captain
  // doesn't bring the map points closer.
  if (follows) return false;

  TargetSearch wide{.range = Sight()};
  if (const auto ballistic = skill.DefaultBallisticData()) {
    wide.ai = ballistic->selectTargetType;
    wide.type = ballistic->onEffectTargetType;
  }
  isWaypointMove = _client->AICustomSelectTarget(skill, wide);
  // Counted for each skill tried, not for each search: two ready skills and the attack without a
  // target add 3.
  if (!isWaypointMove) ++_searchFailedCount;
  return isWaypointMove;
}

// The player may have sent the hero somewhere on horseback.
bool AutoBattleController::IsOnFoot() {
  const auto player = Owner().actor->As<Player>();
  if (!player || !player->isRidingHorse) return true;
  if (_dismount.Pass(1)) player->RequestDisMountMyHorse();
  // Still false right after the request, since the hero counts as mounted until the flag changes;
  // BeginMove goes back to Searching and a later search tries again.
  return false;
}

void AutoBattleController::BeginMove(bool walked) {
  constexpr float kLongRange = 5;
  if (_curTargetPos == Vector3::Zero || !IsOnFoot()) {
    _state = State::Searching;
    return;
  }
  // A way that has broken off would end at the enemy, as if he were its goal.
  if (std::exchange(SceneController::autoFindVo, {})) SceneController::ClosePathBanner();
  // A skill that reaches its target from here is not held back by ground that it can't walk on.
  const bool near = walked || IsWithin(_willSkill->AttackRange() > kLongRange ? RANGE_RATIO : 1);
  // A waypoint is walked to even when near. For a direct target, walked counts as arrival, which
  // lets Move start the cast if the hero has stopped short of it.
  if (!isWaypointMove && near) return BeginBattle();
  CheckMapPoint();
  _state = State::Moving;
  WalkTo(_curTargetPos);
}

void AutoBattleController::Move(float deltaTime) {
  const bool due = _movingElapse >= MOVING_TIME_LIMIT;
  _movingElapse = due ? 0 : _movingElapse + deltaTime;
  if (due && isWaypointMove && !SceneController::Instance()->selectCharacter) {
    _state = State::Searching;
    // The full waiting time is passed as the elapsed time, so Search doesn't wait once more before
    // it looks for a target.
    return Search(SEARCH_WAIT_LIMIT_TIME);
  }
  if (Owner().BaseState() != CharacterStatusType::MOVE) return BeginMove(true);
  if (_curTargetPos == Vector3::Zero) {
    _movingElapse = 0;
    _state = State::Searching;
  } else if (IsWithin(RANGE_RATIO)) {
    _movingElapse = 0;
    CheckMapPoint();
    // With the target cleared, a SelectSkill that finds nothing leaves a zero position, and the
    // next Move falls back to Searching whether the hero still walks or not.
    _curTargetPos = {};
    isWaypointMove ? SelectSkill() : BeginBattle();
  }
}

void AutoBattleController::BeginBattle() {
  _state = IsOperating() || !SceneHasEnemy() ? State::Searching : State::InBattle;
  if (_state != State::InBattle) return;
  Owner().MoveStop(true);
  const auto started = [this, skill = _willSkill, isAttack = _isAttackTurn] {
    isAttack ? OnAttackStart() : OnSkillStart(*skill);
  };
  _client->TryCastSkill(_willSkill->key.attackId, true, WhenAlive(this, started), false, false);
}

void AutoBattleController::OnAttackStart() { _client->onAttackFinish = SearchAgain(); }

void AutoBattleController::OnSkillStart(const SkillItem& skill) {
  const int id = skill.key.attackId;
  SkillProxy::updateSkillCD(id, SkillProxy::getSkillCD(id));
  SendNotification(NotificationConstant::ROLE_SKILL_RELEASE, SkillProxy::Instance()->GetSkillSlotIdBySkillId(id) - 1);
  // An attack reports its end through the client, a skill through its own act; if no report comes,
  // the idle limit in Fight ends the state.
  if (const auto act = _actCtrl->GetActionById(skill.key.actId)) act->onPlayFinish = SearchAgain();
}

std::function<void()> AutoBattleController::SearchAgain() {
  // Only the state changes here; the search itself waits for the next Update, which does nothing
  // if Exit has come first.
  return WhenAlive(this, [this] { _state = State::Searching; });
}

// A cast that was refused plays nothing, and is given up after a moment.
void AutoBattleController::Fight(float deltaTime) {
  constexpr int kClanThatCastsMoving = 4;
  const ActionID playing = _actCtrl->curAction ? _actCtrl->curAction->actionId : ActionID::max;
  const bool strikes =
      Owner().BaseState() == CharacterStatusType::Battle && playing >= ActionID::atk01 && playing <= ActionID::jineng08;
  _idleElapse = strikes ? 0 : _idleElapse + deltaTime;
  if (_idleElapse > IDLE_WAIT_LIMIT_TIME) {
    _idleElapse = 0;
    _state = State::Searching;
    _actCtrl->curAction = nullptr;
    return;
  }

  _skillMoveElapse += deltaTime;
  if (_skillMoveElapse <= MOVING_TIME_LIMIT) return;
  _skillMoveElapse = 0;
  if (MyRole().clan != kClanThatCastsMoving || playing != ActionID::jineng04) return;
  const Vector3 enemy = CharacterMgr::getNearbyEnemy(Owner().Position());
  if (enemy != Vector3::Zero) WalkTo(enemy);
}

void AutoBattleController::LoadMapPoints() {
  const auto scene = SceneController::curScenePo;
  // The same scene keeps its points and the index, so stopping and starting again goes on where
  // the way was left.
  if (std::exchange(_curSceneId, scene->id) == scene->id) return;
  _mapPointIndex = 0;
  _mapPointList.clear();
  if (scene->isPresetMonster == 1) _mapPointList = SceneDeployEntitiesPo::GetSceneMapPointById(scene->id);
}

float AutoBattleController::Sight() { return SceneController::curScenePo->searchDistance * 0.01f; }

bool AutoBattleController::FindsFoes() {
  const auto hero = SceneController::CurrentHero();
  if (!hero) return false;
  const Vector3 place = hero->Position(), foe = CharacterMgr::getNearbyEnemy(place);
  // A zero position means that no enemy was found. A story scene accepts any distance; elsewhere
  // the larger of NEARBY and Sight decides.
  return foe != Vector3::Zero && (RoamsHere() || Distance(foe, place) <= std::max(NEARBY, Sight()));
}

// Beside a captain, only whoever is near counts.
bool AutoBattleController::HasChosenFoe() const {
  const auto scene = SceneController::Instance();
  const auto chosen = scene->folllowUid == 0 ? scene->selectCharacter : nullptr;
  return chosen && chosen->characterVo->id == Owner().Targets().at(CharacterWrap::kEnemy).id;
}

void AutoBattleController::ForgetFarFoe() {
  const auto hero = SceneController::CurrentHero();
  if (!hero || !hero->characterWrap) return;
  const auto foe = ActBatSysUtils::GetEntityById(hero->characterWrap->Targets().at(CharacterWrap::kEnemy).id);
  // Whom the hero would pick again at once isn't far.
  const float far = std::max({NEARBY, Sight(), static_cast<float>(SceneController::Instance()->autoSelectRange())});
  if (foe && GroundDistance(foe->Position(), hero->Position()) > far) hero->characterWrap->ForgetFoe();
}

bool AutoBattleController::RoamsHere() { return SceneController::curScenePo->type == SceneType::Story; }

void AutoBattleController::CheckMapPoint() {
  const auto next = _mapPointList.find(_mapPointIndex + 1);
  // The index names the last point reached and moves on by one at a time. NEAR_MAP_POINT is
  // compared with a squared distance: 9 would mean 3 units.
  if (RoamsHere() && next != _mapPointList.end() && DistanceSqrTo(next->second) < NEAR_MAP_POINT) ++_mapPointIndex;
}

void AutoBattleController::WalkToNextMapPoint() {
  const bool first = _mapPointIndex == 0;
  // Index 0 means that no way has begun. If point 3 is the nearest, the hero goes to 3 itself and
  // the index is already 3; the following call then heads for 4.
  if (first) _mapPointIndex = NearestMapPoint();
  const auto next = _mapPointList.find(first ? _mapPointIndex : _mapPointIndex + 1);
  if (next == _mapPointList.end()) {
    _mapPointIndex = 0;  // the next floor of a tower may begin where this one did
    _curTargetPos = {};
    return;
  }
  _curTargetPos = next->second;
  isWaypointMove = true;
  BeginMove();
}

int AutoBattleController::NearestMapPoint() const {
  int nearest = 0;
  float least = std::numeric_limits<float>::max();
  for (const auto& [key, point] : _mapPointList) {
    const float distance = DistanceSqrTo(point);
    // The first point within reach ends the search even if a later one is nearer. An empty list
    // gives 0.
    if (distance < NEAR_MAP_POINT) return key;
    if (distance >= least) continue;
    least = distance;
    nearest = key;
  }
  return nearest;
}

}  // namespace G
