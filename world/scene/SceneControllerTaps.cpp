// The part of SceneController that finds out what a tap on the scene means.
#include "config/KLocalization.h"
#include "config/StaticGroup.h"
#include "config/define/MapType.h"
#include "config/records/NewMonsterPo.h"
#include "engine/device/Input.h"
#include "engine/scene/Layers.h"
#include "engine/space/Camera.h"
#include "engine/space/Physics.h"
#include "features/friends/FriendNotes.h"
#include "features/quests/NewTaskProxy.h"
#include "framework/Facade.h"
#include "hud/HudNotes.h"
#include "hud/headbars/CharacterInfoLayer.h"
#include "ui/helpers/UIHelper.h"
#include "util/Text.h"
#include "world/OwnNotes.h"
#include "world/WorldNotes.h"
#include "world/characters/Hero.h"
#include "world/characters/NPC.h"
#include "world/characters/SceneNodeFactory.h"
#include "world/combat/CharacterWrap.h"
#include "world/control/RoleControlProxy.h"
#include "world/effects/EffectController.h"
#include "world/scene/SceneController.h"

namespace G {

// Turns a press and its release into one action in the scene. ReadPointer notes on the press
// whether a window was hit, and on the release calls rayControl, which casts a ray and hands the
// hit to TapPerson, TapCreature or TapGround. Those select a target, start a path through
// autoFindRoad, offer a choice of characters or walk to the point. rayCastUI and rayIsMove carry
// the state from press to release.
static bool TapIsInPhase(TouchPhase phase) {
  return !Input::Touches().empty() && Input::Touches().front().phase == phase;
}

// The bars above the heads let taps through.
static bool TapIsOnWindow() {
  const auto bars = CharacterInfoLayer::GetInfoLayer();
  return UIHelper::CheckRaycastGuiElements(bars ? &bars->Node() : nullptr);
}

// 0 if the character is no NPC or has no monsterPo, so callers can compare without checking for
// null.
static int TappedSubType(Character& character) {
  const auto npc = character.As<NPC>();
  return npc && npc->monsterPo ? npc->monsterPo->subType : 0;
}

void SceneController::ReadPointer() {
  if (Input::MousePressed(0) || TapIsInPhase(TouchPhase::Began)) {
    RoleControlProxy::MarkSelfOperate();
    rayCastUI = TapIsOnWindow();
    rayIsMove = !rayCastUI;
  } else if (Input::MouseReleased(0) || TapIsInPhase(TouchPhase::Ended)) {
    // The exchange uses the press up, so a release acts once at most, and not at all if the press
    // was on a window.
    if (std::exchange(rayIsMove, false)) rayControl();
  }
}

void SceneController::rayControl() {
  constexpr float kReach = 1000;
  const auto camera = Camera::Main();
  // Windows are checked again, since one may have opened between press and release. With two
  // fingers down it is no tap.
  if (!camera || !hero || rayCastUI || TapIsOnWindow() || Input::Touches().size() > 1) return;
  const auto hitOn = [ray = camera->ScreenRay(Input::Pointer())](std::string_view layer) {
    std::optional<RayHit> nearest;  // of equals the last
    for (const auto& hit : Physics::RayAll(ray.from, ray.direction, kReach, LayerMask({layer}))) {
      const auto character = hit.node->Get<Character>();
      if (character && character->IsLocal()) continue;  // the hero's own mount is in nobody's way
      // Relies on the hits being ordered by distance. With hits at 5, 5 and 8 the second one
      // replaces the first, and 8 ends the search.
      if (nearest && hit.distance > nearest->distance) break;
      nearest = hit;
    }
    return nearest;
  };
  // The layers are asked in turn, so a person wins over a creature and a creature over the ground,
  // even if the other is nearer to the camera.
  if (const auto person = hitOn("Character")) {
    if (const auto tapped = person->node->Get<Character>()) TapPerson(*tapped);
  } else if (const auto creature = hitOn("Monster")) {
    if (const auto tapped = creature->node->Get<Character>(); tapped && !TapCreature(tapped)) return;
  } else if (const auto ground = hitOn("Nav")) {
    TapGround(ground->point);
  }
  Facade::SendNotification(NotificationConstant::POINTER_ON_NONE_UI);
}

// Collects whoever stands near enough to the tapped character to be meant as well. The tapped one
// is put in first, so the limit of MaxSelected can't push it out, and it is skipped in the loop so
// that it isn't listed twice.
std::vector<Ref<Character>> SceneController::GroupAround(const Character& tapped) const {
  const auto counts = [](Character& one) {
    const int type = one.characterVo->type;
    return !one.As<Hero>() && (type == RoleType::CHEST || type == RoleType::PLAYER ||
                               (type == RoleType::NPC && TappedSubType(one) != RoleType::ATMOSPHERE_NPC));
  };
  std::vector<Ref<Character>> group;
  const auto chosen = getCharacter(tapped.characterVo->id);
  if (chosen && counts(*chosen)) group.push_back(chosen);  // a patrol of the client's own has no entry
  for (const auto& [id, character] : objDic) {
    if (group.size() == MaxSelected) break;
    if (!character || character == chosen || !character->visibel || !counts(*character)) continue;
    if (Distance(character->Position(), tapped.Position()) < SelectedDistance) group.push_back(character);
  }
  return group;
}

// A lone enemy is selected and a lone NPC is walked to; among all others the player chooses.
void SceneController::TapPerson(const Character& tapped) {
  const CharacterVo& record = *tapped.characterVo;
  if (record.robotId != 0 || (record.type != RoleType::NPC && record.type != RoleType::PLAYER)) return;
  const auto group = GroupAround(tapped);
  if (group.empty()) return;
  std::vector<Ptr<CharacterVo>> choices, players;
  for (const auto& member : group) {
    const auto& vo = member->characterVo;
    if (vo->type == RoleType::NPC) {
      // NPCs with nothing to offer are left out of the choices but remain in the group, which
      // matters for the walk below.
      AddAvailableNpc(choices, vo);
    } else {
      (vo->type == RoleType::PLAYER ? players : choices).push_back(vo);
    }
  }
  // A single enemy player is selected at once, even if NPCs stand around him.
  if (players.size() == 1) {
    const auto player = getCharacter(players.front()->id);
    if (player->characterWrap && player->characterWrap->isEnemy()) return setSelectTarget(player);
  }
  // If three NPCs stand together and only one has something to offer, he walks to that one,
  // whichever was tapped. If none has, choices is empty and he goes to the first of the group.
  if (players.empty() && choices.size() < 2) {
    const auto goal = choices.empty() ? group.front() : getCharacter(choices.front()->id);
    return autoFindRoad({.findType = MapType::TYPE_NPC,
                         .sceneId = curScenePo->id,
                         .monsterId = goal->characterVo->monsterTemplateId,
                         .targetPos = goal->Position(),
                         .targetUid = goal->characterVo->id});
  }
  // Players come after the others in the list. A lone player who is no enemy also ends up here, as
  // a list of one.
  choices.insert(choices.end(), players.begin(), players.end());
  Facade::SendNotification(NotificationConstant::ROLE_OPERATION_VIEW_TIP_SHOW, List<Ptr<CharacterVo>>(choices));
}

// False when the tap is to pass unnoticed.
bool SceneController::TapCreature(const Ref<Character>& tapped) {
  constexpr int kTapEffect = 150047;
  const CharacterVo& vo = *tapped->characterVo;
  if (tapped->currentStatus() == CharacterStatusType::DIE) return true;
  // The last argument turns on the auto battle, which also clears the hero's present path.
  if (vo.type == RoleType::MONSTER) setSelectTarget(tapped, false, false, true);
  if (vo.type != RoleType::CHEST && vo.type != RoleType::COLLECTION) return true;
  const int subType = TappedSubType(*tapped);
  if (subType == RoleType::SCENE_EFFECT) return true;
  // The false keeps rayControl from sending POINTER_ON_NONE_UI.
  if (vo.type == RoleType::COLLECTION && subType == RoleType::EVENT_COLLECTION) return false;
  monsterTemplateId = vo.monsterTemplateId;
  autoFindRoad({.findType = MapType::TYPE_COLLECT,
                .sceneId = curScenePo->id,
                .monsterId = vo.monsterTemplateId,
                .targetPos = tapped->Position(),
                .targetUid = vo.id,
                .showText = KLocalization::GetLocalString(21800002)});
  // The path has already been started at this point; only the effect and the notice depend on the
  // answer.
  if (!canCollet(tapped)) return false;
  EffectController::Instance()->playRoleEffect(kTapEffect, &tapped->Node(), true, 1, 0);
  return true;
}

// Relies on rayControl having checked hero. The old orders are cleared even if the joystick is in
// use, but then no walk begins. FindRoad must follow resetHeroMove, which would otherwise call the
// new walk off.
void SceneController::TapGround(Vector3 point) {
  if (!heroIsMove) return;
  resetHeroMove();
  if (const auto control = Facade::Proxy<RoleControlProxy>(); control && control->isJoyStick) return;
  Facade::SendNotification(NotificationConstant::START_PLAYER_MOVE_CLICK_GROUD);
  hero->FindRoad(point);
  Facade::SendNotification(NotificationConstant::INTERRUPT_TASK_AUTO_EXECUTION, "scenecontroller609");
  PlayClickGroundEffect(point);
}

// Only chests can be refused, by their subtype; anything else passes.
bool SceneController::canCollet(const Ref<Character>& character) {
  if (character->characterVo->type != RoleType::CHEST) return true;
  const int subType = TappedSubType(*character);
  return subType != RoleType::PARKOUR_EFFECT && subType != RoleType::SCENE_EFFECT;
}

void SceneController::AddAvailableNpc(std::vector<Ptr<CharacterVo>>& list, const Ptr<CharacterVo>& npc) {
  const int templateId = npc->monsterTemplateId;
  if (templateId <= 0) return;
  const auto tasks = Facade::Proxy<NewTaskProxy>();
  const auto row = Find<NewMonsterPo>(templateId);
  // Either a quest that ends at this NPC or a function of 1 or more is enough. A function that
  // can't be read counts as 0.
  if ((tasks && tasks->GetITriggerTaskByEndNpcID(templateId)) || (row && text::Int(row->function, 0) >= 1)) {
    list.push_back(npc);
  }
}

void SceneController::PlayClickGroundEffect(Vector3 vec) {
  constexpr int kClickEffect = 150074;
  if (!m_clickEffect) {
    // Several taps can ask before the first effect has loaded. The first to arrive is kept for
    // reuse and later ones are destroyed.
    const auto keep = [this](const Ref<SceneNode>& effect) {
      if (m_clickEffect) return Destroy(effect);  // an earlier tap has asked, too
      m_clickEffect = effect;
    };
    SceneNodeFactory::createEffect(kClickEffect, WhenAlive(RefTo(this), keep));
  }
  // keep only stores the effect, so a tap made during loading shows nothing and the next one plays
  // it.
  if (!m_clickEffect) return;  // still loading
  m_clickEffect->Transform().SetPosition(vec);
  EffectController::Instance()->playEffect(m_clickEffect, false, 1);
}

}  // namespace G
