/*
 * Moves a character over the ground in three ways. RunToPoint sends players and robot NPCs along a
 * navigation path, whose corners IsFindRoadOver and Move then work off step by step, and hands the
 * others to movableComp. RunToDirect instead takes one step per call along moveDirect, which
 * HeadFor sets, and keeps it on the walkable ground. RunStop ends them all by clearing the shared
 * targetPoint, nextPos, moveDirect and FindPath. The last methods drop positions onto the ground;
 * when ResetRealPoint finds none for a player, it sets posInvalid, and the next walk places him
 * straight at its target.
 */
#include "config/records/NewMonsterPo.h"
#include "config/records/TransmitPo.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Clock.h"
#include "engine/space/NavAgent.h"
#include "framework/Note.h"
#include "util/MapUtil.h"
#include "util/PhysicsUtil.h"
#include "world/Ground.h"
#include "world/WorldNotes.h"
#include "world/characters/Hero.h"
#include "world/characters/ISynchrMachine.h"
#include "world/characters/Monster.h"
#include "world/characters/MovableComp.h"
#include "world/combat/BatController.h"
#include "world/combat/GameCDMgr.h"
#include "world/combat/RemoteCtrl.h"
#include "world/scene/SceneController.h"

namespace G {

namespace {

// How a walker keeps clear of the edges of the walkable ground.
struct CharacterEdges {
  static constexpr float kMargin = 0.1f;

  // With a margin of 0.1, an edge 0.08 away is returned and one 0.12 away is not.
  static std::optional<NavEdge> Near(Vector3 point) {
    const auto edge = Nav::Edge(point);
    return edge && edge->distance <= kMargin ? edge : std::nullopt;
  }
  static Vector3 Beside(const NavEdge& edge) { return edge.point + edge.normal * kMargin; }

  // Where a step ends that may brush a wall, or run into a corner.
  static Vector3 Slide(Vector3 from, Vector3 step) {
    const auto first = Near(from + step);
    if (!first) return from + step;
    const Vector3 slid = Beside(*first) + step;
    // A second edge with another normal means a corner. Halfway between the two answers keeps the
    // character from being pushed from one wall to the other.
    const auto second = Near(slid);
    return second && second->normal != first->normal ? (slid + Beside(*second)) / 2 : slid;
  }

  // A step longer than the margin could pass an edge unnoticed: who is on the ground stays on it, at its height.
  static Vector3 Hold(Vector3 from, Vector3 to) {
    constexpr float kOnGround = 1;
    // Somebody who isn't within 1 of walkable ground is let through unchanged, or he could never
    // get back onto it.
    if (!Nav::Nearest(from, kOnGround)) return to;
    if (const auto blocked = Nav::Ray(from, to)) {
      const NavEdge edge = Nav::Edge(*blocked).value();
      const Vector3 rest = to - *blocked, back = Beside(edge);
      // The part of the remaining way that points into the wall is taken out, so he slides. With
      // rest (0.3, 0, 0.4) and normal (0, 0, -1), the dot product is -0.4 and (0.3, 0, 0) is left.
      const Vector3 along = back + rest - edge.normal * Dot(rest, edge.normal);
      // If the slide is blocked as well, he stays beside the first wall.
      to = Nav::Ray(back, along) ? back : along;
    }
    return Nav::Nearest(to, kOnGround).value_or(to);
  }
};

}  // namespace

// The speed is kept in four places, and each kind of movement reads its own. Changing one alone
// would let record, agent and glide drift apart. Without a record nothing is set.
void Character::SetSpeed(float speed) {
  if (!characterVo) return;
  characterVo->moveSpeed = moveSpeed = speed;
  if (navMeshAgent) navMeshAgent->speed = speed;
  if (movableComp) movableComp->moveSpeed = speed;
}

// Decides between WalkToTarget and GlideToTarget, and in RunStop whether the agent is switched
// off. characterVo must be set.
bool Character::FindsPaths() const {
  return characterVo->type == RoleType::PLAYER || (characterVo->type == RoleType::NPC && characterVo->robotId != 0);
}

// The battle is asked first and may keep the move for itself. Only the local character with isSyn
// set reports the move, and not when WalkToTarget found no walk. The last parameter is unused
// here.
void Character::RunToPoint(Vector3 targetPos, bool isSyn, int) {
  targetPoint = targetPos;
  const auto battle = BatCtrl();
  const auto remote = battle ? battle->remoteCtrl : nullptr;
  // Other players walk by themselves, but for the casts that carry them.
  const bool mayFight = characterVo->type != RoleType::PLAYER || IsLocal() || (remote && remote->MovesInCast());
  if (battle && mayFight && !battle->MoveToPoint(targetPos, false)) return;  // the battle has taken the move over
  if (FindsPaths()) {
    if (!WalkToTarget()) return;
  } else if (movableComp) {
    GlideToTarget();
  }
  if (!isSyn || !IsLocal()) return;
  if (synchrMachine) synchrMachine->synMove();
  NoteSender::SendNotification(NotificationConstant::ROLE_CONTROL_RESUME_AUTO_ATTACK);
}

// False when no walk comes of it.
bool Character::WalkToTarget() {
  constexpr float kThere = 0.2f;
  // The flag is cleared as it is read, so just one target after ResetRealPoint is reached by a
  // leap instead of a walk.
  if (std::exchange(posInvalid, false)) {
    SetPosition(targetPoint);
    return false;
  }
  if (navMeshAgent) {
    navMeshAgent->SetEnabled(true);
    navMeshAgent->speed = moveSpeed;
    navMeshAgent->ClearPath();
    if (!Nav::Path(Position(), targetPoint, navMeshPath)) return false;
  }
  // Being a reference, it shows the new corners if AvoidDeadEnd starts a search of its own that
  // refills navMeshPath.
  const auto& corners = navMeshPath.corners;
  // He may already stand where the dead end is.
  if (IsLocal() && !corners.empty() && !AvoidDeadEnd()) return false;
  if (!corners.empty() && Distance(corners.back(), Position()) > kThere) {
    // The first corner is where he stands, so the walk begins with the second.
    FindPath = std::vector(corners.begin() + 1, corners.end());
    isMove = true;
    CheckPathList();
  }
  // A character that already walks to a point keeps its status, so a new target doesn't restart
  // the move.
  if (currentStatus() != CharacterStatusType::MOVE || moveType != CharacterMoveType::FIND_TO) {
    ChangeStatus(CharacterStatusType::MOVE, true, CharacterMoveType::FIND_TO);
  }
  return true;
}

// An automatic path that can't reach its goal on foot leads to a transmit point instead. False in a blocked area.
bool Character::AvoidDeadEnd() {
  constexpr float kReached = 2;
  // The last corner shows how far the path really gets. Ending 1.5 from the goal counts as
  // arriving; ending 5 away is a dead end.
  if (Distance(navMeshPath.corners.back(), targetPoint) <= kReached) return true;
  if (const auto hero = SceneController::CurrentHero(); hero && SceneController::autoFindVo) {
    if (const auto gate = SceneController::Instance()->toTransmitPoBySceneId(SceneController::curScenePo->id)) {
      const Vector3 place = FromHundredths(gate->posX, gate->posY, gate->posZ);
      // FindRoad comes back here through RunToPoint. With the gate itself as target the two are
      // equal, which ends the recursion.
      if (place != targetPoint) hero->FindRoad(place);
    }
  }
  return !PhysicsUtil::rastToGround(Position() + Vector3::Up * kSkyHeight, kRayReach, SceneLayer::Blocked);
}

// Uses movableComp unchecked; RunToPoint calls it only when there is one.
void Character::GlideToTarget() {
  const auto monster = As<Monster>();
  if (monster && monster->monsterPo->subType == Monster::kCart) {
    DriveCart(monster->cashCarrierAgent);
  } else {
    const bool nimble = characterVo->type == RoleType::KNIGHT || characterVo->type == RoleType::NEW_PET_2;
    movableComp->moveTo(targetPoint, characterVo->moveSpeed, characterVo->direct, {}, true, nimble ? 0.3f : 0.5f);
  }
  ChangeStatus(CharacterStatusType::MOVE, false, CharacterMoveType::MOVE_TO);
}

void Character::DriveCart(const Ref<NavAgent>& agent) {
  constexpr float kLowStep = 0.8f, kHighStep = 1.5f, kClimbSeconds = 8;
  const float rise = std::abs(targetPoint.y - Position().y);
  movableComp->moveTo(targetPoint, characterVo->moveSpeed);
  // A rise of 1.2 switches the agent off for 8 seconds; 0.5 or 2 leaves it on.
  if (rise > kLowStep && rise < kHighStep) {  // the agent would hold it at the foot of the step
    if (agent) agent->SetEnabled(false);
    GameCDMgr::getInstance().startDelay(kClimbSeconds)->addTimeEndListener(this, TimeEvent(agent, [agent](GameCD&) {
                                                                             agent->SetEnabled(true);
                                                                           }));
  }
  Tween::LookAt(&Node(), targetPoint, 0.3f);
}

void Character::CheckPathList() {
  if (IsLocal()) {
    // The loop stops before the last corner, so the goal itself isn't shifted and he arrives
    // exactly where he was sent.
    for (std::size_t i = 0; i + 1 < FindPath.size(); ++i) {
      if (const auto edge = CharacterEdges::Near(FindPath.at(i))) FindPath.at(i) = CharacterEdges::Beside(*edge);
    }
  }
  CheckPath();
}

// Takes the next corner as nextPos and turns towards it. A used-up path becomes null, which is how
// IsFindRoadOver knows that the walk is over.
void Character::CheckPath() {
  if (!FindPath || FindPath->empty()) {
    FindPath = nullptr;
    return;
  }
  nextPos = FindPath->front();
  const Vector3 here = Position();
  const auto bearing = static_cast<float>(MapUtil::getDegree(here.x, here.z, nextPos.x, nextPos.z));
  TurnTo(MapUtil::getTargetVectorByAngle(here, bearing, 3), kTurnSeconds);
}

// Besides answering, it moves the character one step unless isCheck is set. The call that reaches
// the last corner still returns false; the next one returns true.
bool Character::IsFindRoadOver(bool isCheck) {
  if (!FindPath) return true;
  if (!isCheck && nextPos != Vector3::Zero) Move(nextPos);
  return false;
}

void Character::Move(Vector3 targetPos) {
  const float step = moveSpeed * (IsLocal() ? Clock::SmoothDelta() : Clock::DeltaTime());
  const Vector3 reached = Position() + Normalized(targetPos - Position()) * step;
  // Within two steps of the corner he is put right on it, so he can't overshoot and swing back. At
  // speed 5 and 0.02 seconds a step is 0.1: from 0.25 away he walks, from 0.15 he lands on the
  // corner.
  if (Distance(reached, targetPos) > step) return SetPosition(reached);
  SetPosition(targetPos);
  if (!FindPath->empty()) FindPath->erase(FindPath.begin());
  CheckPath();
}

// Only sets the direction, both for RunToDirect and as degrees in the record; the character itself
// doesn't move yet.
Vector3 Character::HeadFor(double bearing, float reach) {
  const Vector3 here = Position(), point = MapUtil::getTargetVectorByAngle(here, static_cast<float>(bearing), reach);
  moveDirect = Normalized(point - here);
  characterVo->direct = static_cast<float>(MapUtil::getDegree(here.x, here.z, point.x, point.z));
  return point;
}

void Character::ChangeMoveStatus() {
  // A path and a direction can't steer together. RunStop also zeroes moveDirect and targetPoint,
  // so while a path is set, a direction given beforehand is gone afterwards.
  if (FindPath) RunStop(false);
  ChangeStatus(CharacterStatusType::MOVE, false, CharacterMoveType::MOVE_DIRECT);
}

void Character::RunToDirect() {
  const Vector3 here = Position(), step = moveDirect * (moveSpeed * Clock::SmoothDelta());
  // The target is the step as wished; the position set below may differ from it at a wall.
  targetPoint = here + step;
  SetPosition(CharacterEdges::Hold(here, CharacterEdges::Slide(here, step)));
}

void Character::RunStop(bool isSyn) {
  isMove = false;
  moveDirect = targetPoint = nextPos = {};
  FindPath = nullptr;
  if (FindsPaths() && navMeshAgent) {
    navMeshAgent->ClearPath();
    navMeshAgent->SetEnabled(false);
  }
  if (movableComp && movableComp->isMove) movableComp->stop();
  // During a battle the controller decides what stopping means, so neither the idle status nor the
  // report below is reached.
  if (const auto battle = BatCtrl(); battle && currentStatus() == CharacterStatusType::Battle) {
    return battle->OnRunStop(isSyn);
  }
  // Jumps, death and other states aren't moves and mustn't be cut short by IDLE.
  if (currentStatus() != CharacterStatusType::MOVE) return;
  ChangeStatus(CharacterStatusType::IDLE);
  if (!isSyn || !IsLocal()) return;
  if (synchrMachine) synchrMachine->synMoveEnd();
  NoteSender::SendNotification(NotificationConstant::ROLE_CONTROL_RESUME_AUTO_ATTACK);
  if (SceneController::autoFindVo) SceneController::ClosePathBanner();
}

bool Character::IsOverGround() const {
  constexpr float kSunk = 0.5f;
  // The search starts half a unit up, so feet that have sunk slightly into the floor still find
  // it.
  return GroundBelow(Position(), kSunk).has_value();
}

// Goes down through the floors to the lowest one. With floors at 12, 6 and 0 it finds each in turn
// and returns 0. The zero vector means no ground at all.
Vector3 Character::GetTargetPosByRay(Vector3 pos) {
  constexpr int kMostFloors = 10;
  constexpr float kThroughFloor = -0.5f;
  auto lowest = GroundBelow(pos, 0);
  if (!lowest) return {};
  for (int i = 0; i < kMostFloors; ++i) {
    // Starting 0.5 below the last hit keeps the search from finding the same floor again.
    const auto lower = GroundBelow(*lowest, kThroughFloor);
    if (!lower) break;
    lowest = lower;
  }
  return *lowest;
}

// Only x and z of the point count; where there is no ground, the character's present height is
// kept.
Vector3 Character::OnGround(Vector3 point) const {
  const Vector3 ground = GetTargetPosByRay({point.x, kSkyHeight, point.z});
  return ground == Vector3::Zero ? Vector3{point.x, Position().y, point.z} : ground;
}

// Takes hundredths, so 1250 becomes 12.5. The record alone changes; the node stays where it is.
void Character::SetTargetPosByRay(float targetX, float targetY, float targetZ) {
  characterVo->pos = OnGround(Vector3{targetX, targetY, targetZ} * kHundredth);
}

void Character::ResetRealPoint() {
  if (characterVo->type != RoleType::PLAYER) {
    // Others fall to the lowest floor, while a player takes the ground just beneath him and so
    // isn't dropped through an upper storey.
    SetPosition(OnGround(Position()));
  } else if (const auto ground = GroundBelow(Position(), 1)) {
    SetPosition(*ground);
  } else {
    posInvalid = true;
  }
  auto& place = Node().Transform();
  // Only the turn about the vertical axis survives; tilt and scale are reset.
  place.SetEuler({0, place.Euler().y, 0});
  place.SetLocalScale(Vector3::One);
  characterVo->pos = Position();
}

}  // namespace G
