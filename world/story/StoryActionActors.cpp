// The kinds of StoryAction that move actors, effects, objects and sounds.
#include "config/helpers/StringUtil.h"
#include "engine/core/Files.h"
#include "engine/motion/Animator.h"
#include "engine/motion/AudioSource.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/space/NavAgent.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/helpers/SoundUtil.h"
#include "util/Lists.h"
#include "util/MapUtil.h"
#include "util/Text.h"
#include "util/TweenUtil.h"
#include "world/Ground.h"
#include "world/characters/Hero.h"
#include "world/characters/SceneNodeFactory.h"
#include "world/scene/SceneController.h"
#include "world/story/StoryAction.h"
#include "world/story/StoryController.h"
#include "world/story/StoryMgr.h"

namespace G {

// It looks like walking, while something else moves it.
static void StoryActorWalks(Character& actor, bool byAgent) {
  constexpr int kLedByStory = 9;  // no move type that the state acts on
  actor.ChangeStatus(CharacterStatusType::MOVE, true, kLedByStory);
  // A tween writes the position itself, so the agent must be off for it, or both would steer the
  // actor. RoleFindRoad passes true because there the agent does the moving.
  actor.navMeshAgent->SetEnabled(byAgent);
}

// Adding, moving and removing an effect meet only through this name, so the three must build it
// here. An id of "7" gives "stroyEffect_7"; the spelling matters only in being the same each time.
static std::string StoryEffectName(const std::string& id) { return "stroyEffect_" + id; }

void StoryAction::RoleCreate() {
  constexpr std::size_t kSchools = 6;
  const auto parts = StringUtil::Split(row.specialValue, '|');
  const auto models = StringUtil::Split(parts.at(1), ',');
  const auto hero = SceneController::CurrentHero();
  // With six models or more, the hero's clanId picks one. A shorter list, or a scene without a
  // hero, takes the model at 1.
  const int school = hero && models.size() >= kSchools ? hero->characterVo->clanId : 1;
  // The role may be ready only after the story player is gone, so the callback holds a reference
  // and tests it. OnActorLoaded lets a camera motion start that waits for this actor.
  SceneNodeFactory::createStoryRole(text::Int(parts.at(0)), New<CharacterVo>(), At1(models, school), slot,
                                    Quaternion::Euler(angle), row.otherValue, [story = RefTo(&player)](int actorId) {
                                      if (story) story->OnActorLoaded(actorId);
                                    });
}

// The one value names the actor too.
void StoryAction::RoleShow() { character->SetVisibel(text::Int(row.specialValue) == 1); }

void StoryAction::RoleClean() { Destroy(RefTo(&character->Node())); }

void StoryAction::RoleWait() {
  // Stops what RoleFindRoad began: without the agent the actor stays where it is, and then it may
  // look idle.
  character->navMeshAgent->SetEnabled(false);
  character->ChangeStatus(CharacterStatusType::IDLE);
}

void StoryAction::RoleFindRoad() {
  StoryActorWalks(*character, true);
  const auto agent = character->navMeshAgent;
  // The old path goes first; cleared after SetDestination, the new one would be lost with it.
  agent->ClearPath();
  agent->SetDestination(slot);
  // The speed stays on the agent, so a later row without a value walks on at the speed set here.
  if (!row.otherValue.empty()) agent->speed = text::Float(row.otherValue);
}

void StoryAction::RoleToPoint() {
  // The turn may run long after this action, a temporary in PlayStep, is gone. It therefore copies
  // what it needs, and reads the row's otherValue now to choose between the given angle and a look
  // at the goal.
  const auto turn = [actor = character, goal = slot, angle = angle, toAngle = !row.otherValue.empty()] {
    Transform& place = actor->Node().Transform();
    toAngle ? place.SetEuler(angle) : place.LookAt(goal);
  };
  StoryActorWalks(*character, false);
  TweenUtil::moveTo(&character->Node(), slot, time, Ease::Linear);
  if (time == 0) return turn();
  // The actor goes idle on arrival only while the story still holds the lock; after that its state
  // is not the story's to change.
  After(character, time, [actor = character, turn] {
    turn();
    if (StoryMgr::isPlayingCG) actor->ChangeStatus(CharacterStatusType::IDLE);
  });
}

void StoryAction::RoleToPath() {
  // Only the place is tweened here. Status and agent stay as an earlier row left them, and a row
  // without points changes nothing.
  const auto points = Places(row.otherValue);
  if (points.empty()) return;
  TweenUtil::movePath(&character->Node(), points, time, TweenUtil::PathType::CatmullRom, Ease::Linear, {}, 0);
}

void StoryAction::RoleTurn() { TweenUtil::rotateTo(&character->Node(), angle, time); }

void StoryAction::RoleAnimation() {
  constexpr float kFadeSeconds = 0.1f;
  // Without an animator nothing can be played yet, so the name is left in characterVo.
  if (character->animator) return character->PlayAnimation(row.otherValue, kFadeSeconds);
  character->characterVo->otherValue = row.otherValue;
}

void StoryAction::RoleJump() {
  constexpr float kReach = 3;
  const auto jumper = character->As<Player>();
  if (!jumper) return;
  const Vector3 from = jumper->Position();
  // The goal lies 3 units from the jumper at the angle in otherValue. The direction vector, the
  // heading in degrees and the turn all come from these two points, so they agree before the jump
  // starts.
  const Vector3 to = MapUtil::getTargetVectorByAngle(from, text::Float(row.otherValue), kReach);
  jumper->moveDirect = Normalized(to - from);
  jumper->characterVo->direct = static_cast<float>(MapUtil::getDegree(from.x, from.z, to.x, to.z));
  jumper->TurnTo(to, Character::kTurnSeconds);
  jumper->DoJump();
}

// "1|r,g,b,a|delay|seconds"
void StoryAction::RoleGhost() {
  // "1|255,51,0,0.5|0.1|2" gives red 1, green 0.2 and blue 0. The fourth channel is passed on
  // undivided, so it must be written as a fraction already. A first part other than "1" stops the
  // ghost and needs no further parts.
  const auto parts = StringUtil::Split(row.otherValue, '|');
  if (parts.empty() || parts.front() != "1") return character->StopGhost();
  const auto colour = StringUtil::Split(parts.at(1), ',');
  const auto channel = [&](std::size_t index) { return text::Float(colour.at(index)); };
  character->PlayGhost(text::Float(parts.at(2)), text::Float(parts.at(3)),
                       {channel(0) / 255, channel(1) / 255, channel(2) / 255, channel(3)});
}

void StoryAction::RoleEvent() {
  if (row.otherValue.empty()) return;
  // Both commands need a second part: "addTrailEffect|1" shows the trail, another value hides it,
  // and "showBossId|12" stores 12 in the player. Unknown commands are ignored.
  const auto parts = StringUtil::Split(row.otherValue, '|');
  if (parts.at(0) == "addTrailEffect") character->As<Hero>()->showOrHideJumpTrailEffect(parts.at(1) == "1");
  if (parts.at(0) == "showBossId") player.showBossId = text::Int(parts.at(1));
}

void StoryAction::HeroToPoint() {
  const auto hero = SceneController::CurrentHero();
  if (!hero) return;
  const Vector3 place = Place(row.slot), turn = Place(row.angle);
  const auto mover = hero->Body();
  mover->SetPosition(place);
  mover->Node().Transform().SetEuler(turn);
  // The place is also sent in a request, so that the move isn't known here only.
  Request(ProtocolIn::CMD_MAP_MOVE_POS, ToHundredths(place));
}

void StoryAction::EffectAdd() {
  const auto parts = StringUtil::Split(row.specialValue, '|');
  const std::string_view asset = Files::NameOf(parts.at(1));
  // The holder stands at once, under the name the other effect rows look for, while the asset is
  // still loading. Moving or removing the effect thus works before there is anything to see.
  const auto holder = SceneNode::Make(StoryEffectName(parts.at(0)), StoryController::storyRoot);
  holder->Transform().SetPosition(slot);
  holder->Transform().SetEuler(angle);
  // Zero means no end of its own: the effect stays until EffectRemove or until the root is cleared
  // after the story.
  if (time != 0) Destroy(holder, time);
  AssetProxy::LoadEffectAsync("", asset, [holder](const Ref<Object>& loaded) {
    const Ref<SceneNode> source = dynamic_cast<SceneNode*>(loaded.Get());
    // The holder may have been destroyed during the load; then nothing is copied.
    if (!source || !holder) return;
    const auto effect = SceneNode::Copy(source, holder);
    effect->Transform().SetLocalPosition(Vector3::Zero);
    effect->Transform().SetLocalRotation({});
    if (const auto sound = effect->Below<AudioSource>(); sound && !SoundUtil::isOpenMusic(2)) sound->SetEnabled(false);
  });
}

void StoryAction::EffectRemove() { Destroy(StoryController::storyRoot->Find(StoryEffectName(row.specialValue))); }

void StoryAction::EffectToPoint() {
  if (const auto effect = StoryController::storyRoot->Find(StoryEffectName(row.specialValue))) {
    TweenUtil::moveTo(effect, slot, time, Ease::Linear);
  }
}

void StoryAction::ObjPlay() {
  if (const auto object = World::Find(row.specialValue)) object->Get<engine::ClipPlayer>()->Play();
}

// "object|1" shows it. Hidden ones wait below the story's root.
void StoryAction::ObjShow() {
  const auto parts = StringUtil::Split(row.specialValue, '|');
  const bool shown = parts.at(1) == "1";
  const auto root = World::Find(StoryController::kRootName);
  if (!root) return;
  const auto object = shown ? root->Find(parts.at(0)) : World::Find(parts.at(0));
  if (!object) return;
  object->SetActive(shown);
  // A hidden object becomes a child of the root, so clearStoryRoot destroys it at the end of the
  // story unless a row has shown it again or it carries the "Flag" tag.
  object->SetParent(shown ? nullptr : root);
}

void StoryAction::PlayMusic() { SoundUtil::playAudio(row.specialValue, false, StoryController::storyRoot); }

void StoryAction::BgmVolume() { SoundUtil::setBGMVolume(text::Float(row.specialValue), 0); }

void StoryAction::AddPet() {
  // An empty value means that the pet goes; otherwise the value is the id to call.
  if (row.specialValue.empty()) return Request(ProtocolIn::CMD_RAID_REMOVE_PET);
  Request(ProtocolIn::CMD_RAID_CALL_PET, text::Int(row.specialValue));
}

void StoryAction::RefMonster() { Request(ProtocolIn::CMD_RAID_CLIENT, text::Int(row.specialValue)); }

}  // namespace G
