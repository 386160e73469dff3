/*
 * Keeps the one controller of the scene alive, ties it to the message bus and to the loading of
 * scenes, and drives the work of each frame. Created() has to claim `instance` before Listen()
 * runs, since a controller that isn't the instance registers nothing. Frame() handles bullets,
 * targets and the pointer first, then characters, timers and effects, and rests while there is no
 * hero. The look-ups share `objDic`, which addCharacter() and delCharacter() maintain; the hero is
 * held in `hero` as well, and searches by id or role try him first. The static `curScenePo` tells
 * the rest which scene they work for.
 */
#include "world/scene/SceneController.h"

#include "config/StaticGroup.h"
#include "config/define/MsgType.h"
#include "config/helpers/GameApp.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/NewbiePo.h"
#include "engine/assets/Material.h"
#include "engine/scene/Scene.h"
#include "engine/space/Camera.h"
#include "engine/space/Records.h"
#include "features/pets/NewPetController.h"
#include "features/quests/QuestNotes.h"
#include "framework/Facade.h"
#include "framework/MessagerMgr.h"
#include "gm/SettingProxy.h"
#include "hud/HudNotes.h"
#include "hud/headbars/CharacterInfoBar.h"
#include "hud/headbars/CharacterInfoLayer.h"
#include "ui/UIManager.h"
#include "util/DebugUtil.h"
#include "util/RateGate.h"
#include "util/TimerController.h"
#include "world/Ground.h"
#include "world/WorldNotes.h"
#include "world/camera/BulletTime.h"
#include "world/camera/CameraController.h"
#include "world/characters/CharacterMgr.h"
#include "world/characters/Hero.h"
#include "world/characters/NPC.h"
#include "world/combat/ActBatScriptlet.h"
#include "world/effects/EndEffectHelper.h"
#include "world/scene/SceneItemRootController.h"
#include "world/story/StoryMgr.h"

namespace G {

static Ref<BaseUIView> ShowSceneInfoLayer() {
  return UIManager::ShowUI({.path = CharacterInfoLayer::kPath, .layer = CanvasLayerOption::Dynamic});
}

Ref<Hero> SceneController::CurrentHero() { return instance ? instance->hero : nullptr; }

void SceneController::Created() {
  // A second controller takes its whole parent node with it, because the first one's parent is
  // kept across scenes and would otherwise exist twice.
  if (instance) return Destroy(Node().Parent());
  instance = this;
  Node().Parent()->KeepAcrossScenes();
}

void SceneController::Listen(bool on) {
  using Handler = void (SceneController::*)(const Any&, const Ptr<MsgArgs>&);
  static constexpr std::pair<const char*, Handler> handlers[] = {
      {MsgType::STORY_SKIP, &SceneController::stopStory},
      {MsgType::TEAM_FOLLOW_CAPTAIN, &SceneController::OnCheckFollowCaptain},
      {MsgType::MAIN_UI_COMPLETE, &SceneController::onMainUIComplete},
      {MsgType::RECEIVE_CHAT, &SceneController::receiveChat},
      {MsgType::NPC_FOLLOW_PLAYER, &SceneController::npcFollowPlayer},
      {MsgType::FOLLOW_TO_PLAYER, &SceneController::followToPlayer},
      {MsgType::CLEAR_FOLLOW_NPC, &SceneController::clearFollowNpc},
      {MsgType::CHANGE_AVATAR, &SceneController::onChangeAvatar},
      {MsgType::SHOW_ICON_BY_NAME, &SceneController::onShowIconByName},
  };
  // A duplicate that is being destroyed gets its Disabled() call too. This check keeps it from
  // touching the registrations at all.
  if (instance.Get() != this) return;
  // One table serves both directions, so whatever is added when the controller is enabled is
  // removed when it is disabled. A new message needs only a new row.
  const auto change = on ? &MessagerMgr::addMessageLister : &MessagerMgr::delMessageLister;
  for (const auto& [message, handler] : handlers) (MessagerMgr::getInstance().*change)(this, message, {this, handler});
  if (on) {
    World::SceneLoaded().Add(this, &SceneController::OnSceneLoaded);
  } else {
    World::SceneLoaded().Remove(this, &SceneController::OnSceneLoaded);
  }
}

void SceneController::Started() {
  if (!curScenePo) DebugUtil::log("SceneController Start() curScenePo为空！！", DebugUtil::INFO);
  if (!CameraController::instance) Node().Add<CameraController>();
  if (!bulletTime) bulletTime = Node().Add<BulletTime>();
  Node().GetOrAdd<SceneItemRootController>();
  GameApp::setup();
  ShowSceneInfoLayer();
}

void SceneController::OnSceneLoaded(const Ref<Scene>&, LoadSceneMode) {
  checkDisplayQuality();
  // Without the layer for the characters' bars the rest of the entry is skipped; the quality has
  // been applied by then.
  if (!ShowSceneInfoLayer()) return;
  SceneItemRootController::OnEnterScene();
  const auto cameras = CameraController::instance;
  if (!cameras) return;  // the first map is announced before the controller has started
  cameras->OnEnterScene();
  // Only the current camera may keep its listener, as a loaded scene can bring cameras with
  // listeners of their own.
  for (const auto& camera : Camera::All()) {
    if (camera != cameras->getCurCamera()) Destroy(camera->Node().Get<AudioListener>());
  }
}

// Runs without a hero too, unlike the timers' update() in Frame().
void SceneController::FixedFrame() { TimerController::getInstance().fixedUpdate(); }

void SceneController::Frame() {
  // This also halts the updates of characters, timers and effects below until a hero is there
  // again.
  if (!hero) return;
  ActBatScriptlet::Instance()->updateServerBullets();
  // During a story neither automatic targets nor taps are handled, while characters, timers and
  // effects go on.
  if (!StoryMgr::isPlayingCG) {
    AutoSelectTarget();
    ReadPointer();
  }
  CharacterMgr::getInstance().update();
  TimerController::getInstance().update();
  EndEffectHelper::getInstance().Update();
  if (_haloFlare && _haloFlare->ActiveInScene()) PlaceHaloFlare();
  // Periods without a common divisor rarely meet in one frame.
  if (EveryNth(181)) CharacterMgr::checkPlayerNum();
  if (EveryNth(31)) {
    Facade::SendNotification(NotificationConstant::START_DO_FOCUS_MONSTER);
    Facade::SendNotification(NotificationConstant::UpdateSceneNpcVisState);
  }
  // The hero is tested again since the updates above may have removed him. CheckNovicePoints()
  // reads both him and `curScenePo` without a check.
  if (EveryNth(21) && hero && hero->modelObj && curScenePo) CheckNovicePoints();
}

// Passes over empty entries, so a test can use its character directly. The first match in the
// order of `objDic` wins.
template <class Test>
Ref<Character> SceneController::FirstCharacter(Test test) const {
  for (const auto& [id, character] : objDic) {
    if (character && test(*character)) return character;
  }
  return {};
}

void SceneController::CheckNovicePoints() {
  constexpr int kAtPlace = 2, kShowRadius = 3, kGuideMarker = 212'000'502;
  // Both lists are built from the table at the first check and kept. A step can enter both: its
  // trigger place with a radius of its own, and its show place with the fixed radius of 3.
  if (!m_triggerPosList) {
    m_triggerPosList = std::vector<NovicePos>();
    m_novicePosList = std::vector<NovicePos>();
    const auto place = [](int x, int z) { return Vector3{static_cast<float>(x), 0, static_cast<float>(z)}; };
    for (const auto& step : All<NewbiePo>()) {
      if (step->step_type == kAtPlace) {
        m_triggerPosList->push_back(
            {place(step->point_x, step->point_z), step->radii, step->sceneid, step->triggering, step->id});
      }
      if (step->showType == kAtPlace) {
        m_novicePosList->push_back({place(step->show_point_x, step->show_point_z), kShowRadius, step->show_sceneid});
      }
    }
  }
  // Scene and position are captured once, so all points of a pass are measured from the same spot
  // even if a receiver moves the hero. The limit is inclusive: with radius 3, a distance of 3
  // counts and 3.5 doesn't.
  const auto reached = [scene = curScenePo->id, at = hero->Position()](const NovicePos& point) {
    return point.SceneId == scene && GroundDistance(point.Position, at) <= static_cast<float>(point.Radius);
  };
  std::vector<NovicePos> fired;
  std::ranges::copy_if(*m_triggerPosList, std::back_inserter(fired), reached);
  // The reached points leave the list before they are announced. Each fires once, and a receiver
  // that gets back here can't disturb the loop or fire them again.
  std::erase_if(*m_triggerPosList, reached);
  for (const NovicePos& point : fired) Facade::SendNotification(NotificationConstant::OPEN_SKILL_IN_NEWBIE, point);
  // Show places stay in their list, unlike trigger places, so the marker is hidden again at each
  // check while the hero stands near one.
  if (std::ranges::none_of(*m_novicePosList, reached)) return;
  const auto marker = FirstCharacter([](Character& one) { return one.characterVo->monsterTemplateId == kGuideMarker; });
  if (marker) marker->Node().SetActive(false);
}

Ref<Character> SceneController::getCharacter(int id) const {
  // The hero is found here even when `objDic` doesn't list him. An unknown id and an empty entry
  // both answer none.
  if (hero && hero->characterVo->id == id) return hero;
  const auto* found = objDic.Find(id);
  return found ? *found : nullptr;
}

// Goes by the class of the character and its monster record, whereas getNpcByTemplateID() goes by
// the type and template id in its data.
Ref<NPC> SceneController::GetChracter(int templateId) const {
  const auto found = FirstCharacter([&](Character& one) {
    const auto npc = one.As<NPC>();
    return npc && npc->monsterPo && npc->monsterPo->id == templateId;
  });
  return found ? found->As<NPC>() : nullptr;
}

Ref<Character> SceneController::getCharacterByRoleId(std::int64_t roleId) const {
  if (hero && hero->characterVo->roleId == roleId) return hero;
  return FirstCharacter([&](Character& one) { return one.characterVo->roleId == roleId; });
}

Ref<Character> SceneController::getCharacterByName(std::string_view name) const {
  return FirstCharacter([&](Character& one) { return one.characterVo->name() == name; });
}

static bool IsSceneNpcOf(const Character& character, int templateID) {
  return character.characterVo->type == RoleType::NPC && character.characterVo->monsterTemplateId == templateID;
}

Ref<NPC> SceneController::getNpcByTemplateID(int templateID) const {
  const auto found = FirstCharacter([&](Character& one) { return IsSceneNpcOf(one, templateID); });
  // The match was made on the data, so the cast can still answer none for a character of another
  // class.
  return found ? found->As<NPC>() : nullptr;
}

void SceneController::addCharacter(const Ref<Character>& character) {
  const CharacterVo& vo = *character->characterVo;
  // An id whose entry is empty counts as free. For a taken one the method returns before the pet
  // is touched, so the pet stays that of the present character.
  if (const auto* taken = objDic.Find(vo.id); taken && *taken) return;
  if (character->As<Player>()) NewPetController::AddOrUpdateNewPet(vo.id, vo.petId, vo.petName, vo.petStar);
  objDic.Set(vo.id, character);
}

void SceneController::delCharacter(int id) {
  // Only listed characters are removed: a hero who is missing from `objDic` isn't disposed here,
  // although getCharacter() would find him.
  if (!objDic.Find(id)) return;
  if (const auto character = getCharacter(id)) {
    // A follower has its master's id with a minus: whoever has none above 0 would be his own.
    if (id > 0 && character->As<Player>()) NewPetController::RemoveNewPet(id);
    // Disposed while still listed, so code that runs meanwhile can look the character up by its
    // id.
    character->Dispose();
  }
  objDic.Remove(id);
  if (id == lastAttackUid) lastAttackUid = 0;  // his ring went with him, and he may be back at once
}

void SceneController::setNpcVisiable(int templateID, bool vis) {
  for (const auto& [id, character] : objDic) {
    if (!character || !IsSceneNpcOf(*character, templateID)) continue;
    character->SetVisibel(vis);
    // The name above the head is a separate thing from the model and has to be switched along with
    // it.
    if (character->As<NPC>() && character->characterInfoBar) character->characterInfoBar->ShowOrHideTxtName(vis);
  }
}

bool SceneController::RenameHero(const std::string& name) {
  const auto hero = CurrentHero();
  if (hero) hero->Rename(name);
  return bool(hero);
}

std::string_view SceneController::GetCurCameraView() {
  if (!curScenePo) return {};
  const auto settings = Facade::Proxy<SettingProxy>();
  const bool classic = settings && settings->SettingModel->bCameraView;
  // Without settings the scene's ordinary view is used, not the classic one.
  return (classic ? curScenePo->cameraInitViewClassic : curScenePo->cameraInitView).Text();
}

void SceneController::PlaceHaloFlare() {
  // The flare keeps a fixed offset from the hero: at (100, 5, 60) he puts it at (68, 38, 28).
  // Callers make sure that `_haloFlare` exists.
  if (hero) _haloFlare->Transform().SetLocalPosition(hero->Position() + Vector3{-32, 33, -32});
}

void SceneController::setHaloFlareState(bool visible) {
  // Both nodes are needed, as the flare is placed from the projector here and not from the hero.
  // Once it is visible, Frame() places it by the hero again.
  if (!_haloFlare || !_shadowProjector) return;
  _haloFlare->Transform().SetLocalPosition(_shadowProjector->Transform().Position() + Vector3{-32, 30, -32});
  _haloFlare->SetActive(visible);
}

void SceneController::checkDisplayQuality() {
  struct Quality {
    const char *on, *off;
    int detail;
  };
  static constexpr std::array<Quality, 3> qualities = {{
      {"_MODE_MATCAP", "_MODE_BUMP", 700},
      {"_MODE_BUMP", "_MODE_MATCAP", 800},
      {"_MODE_BUMP", "_MODE_MATCAP", 1000},
  }};
  const auto settings = Facade::Proxy<SettingProxy>();
  if (!settings) return;
  const auto tier = static_cast<std::size_t>(settings->SettingModel->iQuality);
  // The cast turns a negative setting into a huge number, so this one test rejects both ends.
  if (tier >= qualities.size()) return;
  // The two keywords exclude each other, so one goes before the other comes. With iQuality 2,
  // "_MODE_MATCAP" is erased, "_MODE_BUMP" inserted and the detail limit set to 1000.
  Shader::keywords.erase(qualities.at(tier).off);
  Shader::keywords.insert(qualities.at(tier).on);
  Shader::mostDetail = qualities.at(tier).detail;
}

void SceneController::HideOrShowSceneTransmit(bool isValue) {
  for (const auto& [place, marker] : sceneTransmitSceneNodeDic) {
    if (marker) marker->SetActive(isValue);
  }
}

}  // namespace G
