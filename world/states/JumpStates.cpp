/*
 * Takes a player through a jump in three states: rise, fall and landing. The rise gives way to the
 * fall when its time is up, the fall to the landing near the ground, and the landing to idle after
 * half a second. In the air, each update sets the height first and then looks for ground under the
 * next step; where there is none, it probes ahead for the far side of the gap. The player's
 * isPrejudge says that a gap is being crossed, and awardPos holds the ground last found, where the
 * fall ends.
 */
#include "world/states/JumpStates.h"

#include "config/define/AnimationType.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Clock.h"
#include "engine/space/Nav.h"
#include "engine/space/NavAgent.h"
#include "features/role/NewClanType.h"
#include "util/Lists.h"
#include "util/Numbers.h"
#include "world/Ground.h"
#include "world/characters/Hero.h"
#include "world/characters/ISynchrMachine.h"
#include "world/scene/SceneController.h"
#include "world/states/BaseStates.h"
#include "world/states/MMOSetting.h"

namespace G {

// The character has to be a Player, since the result of the cast is dereferenced at once.
CharacterInAir::CharacterInAir(Character& me) : me_(*me.As<Player>()) {}

// Each state has its own forwardPos, so a crossing begun in one must not be carried on by the
// next.
void CharacterInAir::Exit() { me_.isPrejudge = false; }

Vector3 CharacterInAir::Footing(Vector3 ground) {
  constexpr float kWidestHouse = 15;
  // With no walkable place this near, the ground point itself is used.
  return Nav::Nearest(ground, kWidestHouse).value_or(ground);
}

std::optional<Vector3> CharacterInAir::GroundUnder(Vector3 point) {
  constexpr float kReach = 1000;
  return GroundBelow(point, 0, kReach);
}

// Stores the speed for the next frame as well as applying it, so each call builds on the last.
void CharacterInAir::Climb(float speed) {
  _vY = speed;
  me_.SetPosition(me_.Position() + Vector3::Up * (speed * Clock::DeltaTime()));
}

// Only works out the place and moves nobody. It follows the direction fixed at the first jump, not
// the present facing.
Vector3 CharacterInAir::NextStep(float speed) const {
  return me_.Position() + me_.moveDirect * (speed * Clock::SmoothDelta());
}

// When ground is found, forwardPos stays on it and isPrejudge is set; otherwise isPrejudge is left
// alone. If two probes miss and the third hits, the answer is 2. A hit on the first gives 0, so
// callers test for a value, not for a number.
std::optional<int> CharacterInAir::LookAhead(int probes, float stride) {
  const Vector3 step = me_.Node().Transform().Forward() * stride;
  forwardPos = me_.Position();
  for (int i = 0; i < probes; ++i) {
    forwardPos += step;
    if (!GroundUnder(forwardPos)) continue;
    me_.isPrejudge = true;
    return i;
  }
  return std::nullopt;
}

void CharacterInAir::CrossGap(float speed, float nearEnough, bool inTime) {
  const Vector3 here = me_.Position();
  if (inTime && GroundDistance(here, forwardPos) > nearEnough) {
    return me_.SetPosition(here + me_.Node().Transform().Forward() * (speed * Clock::SmoothDelta()));
  }
  me_.isPrejudge = false;
  // Only x and z jump to the far side; the height stays, so the rise or fall goes on unbroken.
  me_.SetPosition({forwardPos.x, here.y, forwardPos.z});
}

bool CharacterJumpUp::IsEnter(int) { return me_.jumpNum <= Player::kMostJumps; }

// Of other players the server sets the number, at any time.
int CharacterJumpUp::Jump() const { return std::clamp(me_.jumpNum, 1, Player::kMostJumps); }

// Negative once the jump has lasted longer than its length.
float CharacterJumpUp::TimeLeft() const { return endTime - (Clock::Time() - jumpTime); }

void CharacterJumpUp::Enter() {
  jumpTime = Clock::Time();
  endTime = At1(NewClanType::GetClanJumpEndTime(me_.characterVo->clanId), Jump());
  _vY = At1(MMOSetting::ROLE_JUMP_ARRAY, Jump());
  me_.isPrejudge = false;
  me_.isSprint = Jump() == Player::kMostJumps;
  if (me_.animator) {
    me_.animator->speed = 1;
    EndJumpPose(*me_.animator);
    me_.animator->SetInt(AnimationType::PARAMETERS_JUMPNUM, Jump());
  }
  const auto hero = me_.As<Hero>();
  // Later jumps of the chain keep the direction and last ground of the first, and its trail is
  // already showing.
  if (Jump() == 1) {
    me_.moveDirect = me_.Node().Transform().Forward();
    me_.awardPos = me_.Position();
    if (hero) hero->showOrHideJumpTrailEffect(true);
  }
  if (me_.navMeshAgent) me_.navMeshAgent->SetEnabled(false);
}

void CharacterJumpUp::Update() {
  constexpr float kSlowestRise = 0.4f, kNearEnough = 0.3f;
  // From 20, a frame of 0.1 s leaves a speed of 16 and lifts the player by 1.6. After about half a
  // second the speed rests at 0.4. The last jump of a chain doesn't climb at all.
  if (Jump() != Player::kMostJumps) Climb(std::max(_vY + MMOSetting::H * Clock::DeltaTime(), kSlowestRise));
  const float speed = At1(MMOSetting::ROLE_JUMP_SPEED, Jump());
  const Vector3 step = NextStep(speed);
  // With no ground, no crossing under way and no far side in sight, none of the branches moves the
  // player forward; it only rises on the spot.
  if (const auto ground = GroundUnder(step)) {
    me_.awardPos = *ground;
    me_.SetPosition(step);
    me_.isPrejudge = false;
  } else if (me_.isPrejudge) {
    CrossGap(speed, kNearEnough, TimeLeft() > 0);
  } else if (SeesOtherSide(step, speed)) {
    // Repeats once at most: isPrejudge is now set, so the second pass steps or crosses.
    return Update();
  }
  // A crossing isn't cut short here. When time runs out, CrossGap puts the player across and
  // clears the flag, and the fall starts in the same frame.
  if (!me_.isPrejudge && TimeLeft() <= 0) me_.ChangeStatus(CharacterStatusType::JUMP_DOWN);
}

// Higher ground ahead is a wall to rise along, not a gap.
bool CharacterJumpUp::SeesOtherSide(Vector3 step, float speed) {
  constexpr float kHighestWall = 15, kProbesPerSecond = 30;
  if (GroundBelow({step.x, me_.Position().y, step.z}, kHighestWall)) return false;
  // With 0.5 s left, speed 6 and frames of 0.02 s, this makes 15 probes 0.24 apart, reaching 3.6
  // ahead. With no time left it makes none.
  return LookAhead(ToInt(TimeLeft() * kProbesPerSecond), 2 * speed * Clock::SmoothDelta()).has_value();
}

void CharacterJumpUp::Exit() {
  CharacterInAir::Exit();
  me_.isSprint = false;
}

void CharacterJumpDown::Enter() {
  if (me_.animator) {
    me_.animator->SetInt(AnimationType::PARAMETERS_MOVESUBTYPE, CharacterAnimationSubType::NULL_);
    me_.animator->SetBool(AnimationType::PARAMETERS_JUMPCUSHION, false);
    me_.animator->SetBool(AnimationType::PARAMETERS_JUMPDOWN, true);
  }
  // The state object is used again for later falls, so the speed of the last one has to go.
  _vY = 0;
  if (me_.synchrMachine) me_.synchrMachine->synJumpDown();
}

void CharacterJumpDown::Update() {
  constexpr float kSpeed = MMOSetting::ROLE_JUMP_SPEED.front(), kNearEnough = 0.18f;
  constexpr int kProbes = 20;
  Climb(_vY + MMOSetting::G * Clock::DeltaTime());
  const Vector3 step = NextStep(kSpeed);
  if (const auto ground = GroundUnder(step)) {
    me_.awardPos = *ground;
    // Checked before the step is taken, so the player lands instead of moving on past the ground.
    if (IsDown()) return Land();
    me_.SetPosition(step);
    me_.isPrejudge = false;
  } else if (me_.isPrejudge) {
    CrossGap(kSpeed, kNearEnough, Clock::Time() - prejudgeTime < endTime);
  } else if (const auto misses = LookAhead(kProbes, kSpeed * Clock::SmoothDelta())) {
    // A probe stands for one frame of flight, so the misses give the time allowed: 5 at 0.02 s
    // make 0.1 s. If the first probe hits, the allowance is 0 and the player is put there at once.
    // The repeated call can't come back here, as isPrejudge is set.
    prejudgeTime = Clock::Time();
    endTime = static_cast<float>(*misses) * Clock::SmoothDelta();
    Update();
  } else if (IsDown()) {
    Land();
  }
}

// The next frame of a fast fall would pass the ground.
bool CharacterJumpDown::IsDown() const {
  constexpr float kFastFall = 24;
  // At 0.02 s a frame this is true from less than 0.48 above the ground, and also when already
  // below it.
  return me_.Position().y - me_.awardPos.y < kFastFall * Clock::DeltaTime();
}

void CharacterJumpDown::Land() {
  // Placed before the state changes, because the landing measures from here how far the jump path
  // still has to go.
  me_.SetPosition(Footing(me_.awardPos));
  me_.ChangeStatus(CharacterStatusType::JUMP_CUSION);
  if (const auto hero = me_.As<Hero>()) hero->showOrHideJumpTrailEffect(false);
}

CharacterJumpCusion::CharacterJumpCusion(Character& me) : me_(*me.As<Player>()) {}

void CharacterJumpCusion::Enter() {
  constexpr float kClipSpeed = 1.8f;
  // Starts the count afresh; CharacterJumpUp refuses to enter once it has passed the limit.
  me_.jumpNum = 0;
  cusionTime = Clock::Time();
  if (me_.animator) {
    me_.animator->speed = kClipSpeed;
    EndJumpPose(*me_.animator);
    me_.animator->SetBool(AnimationType::PARAMETERS_JUMPCUSHION, true);
    me_.animator->SetInt(AnimationType::PARAMETERS_CUSHIONTO, 0);
  }
  me_.isMove = me_.isSprint = false;
  if (me_.synchrMachine) me_.synchrMachine->synJumpEnd();
  if (me_.isJumpFindRoad) CheckJumpPath();
  auto& place = me_.Node().Transform();
  // Keeps the yaw and drops any tilt.
  place.SetEuler({0, place.Euler().y, 0});
}

void CharacterJumpCusion::CheckJumpPath() {
  constexpr float kThere = 2.5f;
  // A zero point means that no goal is set and counts as arrived. Farther than 2.5 from a real
  // one, the path stays open.
  if (me_.jumpFindPoint != Vector3::Zero && GroundDistance(me_.Position(), me_.jumpFindPoint) > kThere) return;
  me_.isJumpFindRoad = false;
  if (const auto scene = SceneController::Instance()) scene->findFoadFinished();
}

void CharacterJumpCusion::Update() {
  constexpr float kSeconds = 0.5f;
  if (Clock::Time() - cusionTime > kSeconds) me_.ChangeStatus(CharacterStatusType::IDLE);
}

void CharacterJumpCusion::Exit() {
  if (!me_.animator) return;
  // Undoes the faster clip speed set on entering, which would otherwise carry over into the next
  // animation.
  me_.animator->speed = 1;
  me_.animator->SetBool(AnimationType::PARAMETERS_JUMPCUSHION, false);
  me_.animator->SetInt(AnimationType::PARAMETERS_CUSHIONTO, 1);
  me_.animator->Play(AnimationType::Idle, 0, 0);
}

}  // namespace G
