/*
 * Carries out one row of a story. Run logs the row, notes its id on the player, lets Prepare read
 * places and find the actor, and then calls the handler that the table gives for the row's action
 * type. Handlers find their input in the fields that Prepare has filled, so it has to come first.
 * The answer tells the player how to go on after the row.
 */
#include "world/story/StoryAction.h"

#include "config/helpers/StringUtil.h"
#include "config/records/ResourcePo.h"
#include "engine/core/Output.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/helpers/KitLite.h"
#include "ui/helpers/SoundUtil.h"
#include "util/Format.h"
#include "world/characters/Hero.h"
#include "world/characters/SceneNodeFactory.h"
#include "world/scene/SceneController.h"
#include "world/story/StoryController.h"
#include "world/story/StoryMgr.h"

namespace G {

// Looks for an exact match from the top, so the order of the table doesn't matter. An unknown name
// raises a fault, which ends up in the guard around the call in Run.
StoryAction::Handler StoryAction::HandlerOf(std::string_view actType) {
  using A = StoryAction;
  static constexpr std::pair<std::string_view, Handler> kKinds[] = {
      {"cam_Create", &A::CamCreate},
      {"cam_Fadein", &A::FadeIn},
      {"cam_Fadein_White", &A::FadeInWhite},
      {"cam_Fadeout", &A::FadeOut},
      {"cam_Fadeout_White", &A::FadeOutWhite},
      {"cam_InitView", &A::CamInitView},
      {"cam_MotionPath", &A::CamMotionPath},
      {"cam_MoveLookPos", &A::CamMoveLookPos},
      {"cam_Path", &A::CamPath},
      {"cam_Position", &A::CamPosition},
      {"cam_Rotate", &A::CamRotate},
      {"cam_Vague", &A::Vague},
      {"cam_Vibration", &A::Vibration},
      {"cam_View", &A::CamView},
      {"cg_AddPet", &A::AddPet},
      {"cg_Delay", &A::Delay},
      {"cg_EnterDungeon", &A::EnterDungeon},
      {"cg_EnterScene", &A::EnterScene},
      {"cg_HeroToPoint", &A::HeroToPoint},
      {"cg_Lock", &A::Lock},
      {"cg_OpenAutoBattle", &A::OpenAutoBattle},
      {"cg_RefMonster", &A::RefMonster},
      {"cg_RoleEvent", &A::RoleEvent},
      {"cg_ShowEvent", &A::ShowEvent},
      {"cg_ShowLogo", &A::ShowLogo},
      {"cg_ShowUI", &A::ShowUI},
      {"cg_SlowMotion", &A::SlowMotion},
      {"cg_StoryPause", &A::Pause},
      {"cg_Timeline", &A::Timeline},
      {"cg_Unlock", &A::Unlock},
      {"effect_Add", &A::EffectAdd},
      {"effect_Remove", &A::EffectRemove},
      {"effect_ToPoint", &A::EffectToPoint},
      {"music_BgmVolume", &A::BgmVolume},
      {"music_PlayMusic", &A::PlayMusic},
      {"obj_Play", &A::ObjPlay},
      {"obj_Show", &A::ObjShow},
      {"role_Animation", &A::RoleAnimation},
      {"role_Clean", &A::RoleClean},
      {"role_Create", &A::RoleCreate},
      {"role_FindRoad", &A::RoleFindRoad},
      {"role_Ghost", &A::RoleGhost},
      {"role_Jump", &A::RoleJump},
      {"role_Show", &A::RoleShow},
      {"role_ToPath", &A::RoleToPath},
      {"role_ToPoint", &A::RoleToPoint},
      {"role_Turn", &A::RoleTurn},
      {"role_Wait", &A::RoleWait},
      {"talk_Continue", &A::Talk},
      {"text_Input", &A::TextInput},
  };
  for (const auto& [name, handler] : kKinds) {
    if (name == actType) return handler;
  }
  throw Fault(Fault::Kind::Format, Format("unknown action \"{0}\"", actType));
}

// Keeps references to the player and the row, so both have to outlive the action.
StoryAction::StoryAction(StoryController& player, const StoryActionPo& row)
    : player(player), row(row), time(row.Seconds()), ease(static_cast<Ease>(row.ease)) {}

StoryAction::Next StoryAction::Run() {
  Log();
  // Set before anything can fail, so the player's current id is right even for a row that breaks
  // off.
  player.storyActionId = row.id;
  // The text names the group and the action, so a report leads back to the row.
  Guard(Format("story {0}, action {1}", player.actionGroup, row.id), [this] {
    // Comes before the sound, so a row whose actor is missing stays silent. An unknown action type
    // is only noticed after the sound has started.
    Prepare();
    if (!row.storySound.empty()) SoundUtil::playUISound(row.storySound);
    (this->*HandlerOf(row.actType))();
  });
  // Music and effect rows never hold up the story, whatever their handler put into next.
  return row.funcType == "cg_PlayMusic" || row.funcType == "cg_Effect" ? Next::AtOnce : next;
}

void StoryAction::Log() const {
  DebugUtil::log(Format("播放剧情动作 id:{0} funcType:{1} actType:{2} specialValue:{3} slot:{4} angle:{5} "
                        "otherValue:{6} groupId:{7} durationMs:{8} storySound:{9} ease:{10}",
                        row.id, row.funcType, row.actType, row.specialValue, row.slot, row.angle, row.otherValue,
                        row.groupId, row.durationMs, row.storySound, row.ease),
                 DebugUtil::INFO);
}

// Only role, camera and effect rows have places and actors to read; for others the fields keep
// their initial values.
void StoryAction::Prepare() {
  const bool acts = row.funcType == "cg_RoleControl";
  if (!acts && row.funcType != "cg_Cam" && row.funcType != "cg_Effect") return;
  // Kept as an optional, because a written place of 0|0|0 must differ from none: only without a
  // place is otherValue taken as the name of a node to look at.
  const auto place = PlaceIfAny(row.slot);
  slot = place.value_or(Vector3::Zero);
  angle = PlaceIfAny(row.angle).value_or(Vector3::Zero);
  if (!acts) {
    // An empty name is skipped, so lookObj stays empty.
    if (!place && !row.otherValue.empty()) lookObj = StoryController::storyRoot->Find(row.otherValue);
  } else if (row.actType != "role_Create") {
    character = FindActor(row.specialValue);
    if (character) return;
    // Only actor 0 may be missing, as a double is then made for it. Any other id ends the row
    // here, before its handler runs.
    if (row.specialValue != "0") throw Fault(Fault::Kind::None, "no actor " + row.specialValue);
    character = MakeDouble();
  }
}

Vector3 StoryAction::Place(std::string_view text) { return KitLite::ParseVector3(text, '|'); }

std::optional<Vector3> StoryAction::PlaceIfAny(std::string_view text) {
  // Three numbers need two bars: "1|2|3" is read as a place, while "12" or an empty text gives
  // none.
  if (std::ranges::count(text, '|') < 2) return {};
  return Place(text);
}

// "1|2|3,4|5|6" gives two points. A single one gives an empty list, as a path needs at least two.
std::vector<Vector3> StoryAction::Places(std::string_view text) {
  std::vector<Vector3> places;
  if (const auto pieces = StringUtil::Split(text, ','); pieces.size() >= 2) {
    std::ranges::transform(pieces, std::back_inserter(places), Place);
  }
  return places;
}

Ref<Character> StoryAction::FindActor(std::string_view actorId) {
  // The spelling of the prefix is part of the node's name and can't be changed here alone.
  const auto node = StoryController::storyRoot->Find(Format("stroyModel_{0}", actorId));
  // Empty both when there is no such node and when the node carries no character.
  return node ? node->Get<Character>() : nullptr;
}

// Actor 0 stands in for the hidden hero.
Ref<Character> StoryAction::MakeDouble() const {
  const auto vo = New<CharacterVo>();
  // Used when there is no current hero; the double then has this model and an otherwise untouched
  // record.
  std::string model = "shaolin_001";
  if (const auto hero = SceneController::CurrentHero()) {
    const CharacterVo& own = *hero->characterVo;
    const auto resource = AssetProxy::getResourcePo(own.modelAvatar);
    // A hero whose model has no resource gets no double, not the default one, so the actor stays
    // empty.
    if (!resource) return {};
    model = resource->profab.Text();
    vo->modelAvatar = own.modelAvatar;
    vo->clanId = own.clanId;
    vo->bodyDressId = own.bodyDressId;
    vo->faceDressId = own.faceDressId;
    // A weapon set for the story goes before the hero's own; 0 means none is set.
    vo->weaponAvatar = StoryMgr::weaponResId != 0 ? StoryMgr::weaponResId : own.weaponAvatar;
  }
  // The double stands at the slot and angle of the row that first needed it, which is why Prepare
  // reads them before looking for the actor.
  return SceneNodeFactory::createStoryRole(0, vo, "Role/" + model, slot, Quaternion::Euler(angle), row.otherValue, {});
}

}  // namespace G
