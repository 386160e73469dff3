/*
 * Starts stories and switches the rest of the client between play and story. A story's player sits
 * on the rotating camera's node, where showStory finds or adds it. cgLock is the switch: it sets
 * the shared flag, holds the camera, stops battles and then hides or restores layers, characters
 * and a few scene nodes. What the lock switched off is remembered in a static list that the unlock
 * empties, so the two calls belong together.
 */
#include "world/story/StoryMgr.h"

#include "engine/canvas/Canvas.h"
#include "engine/scene/Clock.h"
#include "engine/space/Records.h"
#include "features/quests/NewTaskProxy.h"
#include "ui/UIManager.h"
#include "ui/helpers/SoundUtil.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "world/camera/CameraController.h"
#include "world/characters/CharacterMgr.h"
#include "world/characters/Hero.h"
#include "world/combat/ActBatScriptlet.h"
#include "world/scene/SceneController.h"
#include "world/story/StoryController.h"

namespace G {

void StoryMgr::showStory(int storyId, int actionGroup) {
  if (storyId == 0) return;
  DebugUtil::log(Format("执行了 显示剧情 storyId:{0}", storyId), DebugUtil::INFO);
  const auto cameras = CameraController::instance;
  if (!cameras || !cameras->rotateCamera) return;
  const auto player = cameras->rotateCamera->Node().GetOrAdd<StoryController>();
  player->actionGroup = actionGroup;
  player->loadSceneStoryTrigger(storyId);
}

void StoryMgr::playStoryAction(int actionGroup) {
  StoryController::instance->loadTriggerStoryAction(actionGroup, true);
}

void StoryMgr::cgLock(bool isLock, bool fogState) {
  isPlayingCG = isLock;
  if (const auto cameras = CameraController::instance) cameras->setCameraLockStat(isLock);
  if (const auto battles = ActBatScriptlet::Instance()) battles->Node().SetActive(!isLock);
  isLock ? Lock() : Unlock();
  // Unlocking turns fog on whatever is passed: cgLock(false, false) gives true, while cgLock(true,
  // false) gives false.
  setFogState(fogState || !isLock);
}

void StoryMgr::Lock() {
  constexpr int kNobody = -1;
  if (SceneController::CurrentHero()) ShowLayers(false);
  const auto player = StoryController::instance;
  // The current trigger decides whether NPCs are excepted from the hiding; without a player, or
  // with any value but 1, no role is.
  const bool showNpc = player && player->currStoryTriggerPo.showNpc == 1;
  CharacterMgr::getInstance().setRolesVisibel(false, showNpc ? RoleType::NPC : kNobody);
  for (const char* name : {"EndEffectPool", "ShadowProjector"}) {
    if (const auto node = World::Find(name)) switchedOff_.emplace_back(node)->SetActive(false);
  }
}

void StoryMgr::Unlock() {
  ShowLayers(true);  // also without a hero: the login screen lies on them
  CharacterMgr::getInstance().setRolesVisibel(true);
  const auto scene = SceneController::Instance();
  if (const auto quests = NewTaskProxy::Instance(); quests && scene) {
    // Comes after all characters are shown, which would otherwise bring these NPCs back. The list
    // is used up here; if the scene or the proxy is missing, it stays for a later unlock.
    for (const int npc : std::exchange(quests->m_NeedDisableNpcs, {})) scene->setNpcVisiable(npc, false);
  }
  for (const auto& node : std::exchange(switchedOff_, {})) {
    // A node may have been destroyed during the story, for instance with its scene, and is then
    // skipped.
    if (node) node->SetActive(true);
  }
}

void StoryMgr::ShowLayers(bool shown) {
  UIManager::SetBaseLayerActive(shown);
  for (const auto option : {CanvasLayerOption::Dynamic, CanvasLayerOption::System}) {
    if (const auto layer = UIManager::GetCanvasLayer(option)) layer->Node().SetActive(shown);
  }
}

void StoryMgr::setFogState(bool fogState) { engine::Surroundings::fog = fogState; }

void StoryMgr::setIsPauseCG(bool paused) {
  constexpr float kPausedSpeed = 0.1f;
  isPauseCG = paused;
  // One real second passes as 0.1 seconds of game time, so whatever must keep its pace during the
  // pause has to count real time.
  Clock::SetTimeScale(paused ? kPausedSpeed : 1);
  SoundUtil::setMusicPitch(paused);
}

void StoryMgr::ForgetAll() {
  isPlayingCG = isPauseCG = false;
  weaponResId = 0;
  // Only the references are dropped; the nodes are not switched on again.
  switchedOff_.clear();
  setFogState(true);
}

}  // namespace G
