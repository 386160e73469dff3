/*
 * Story calls, some static and some needing the object in the static instance. That Ref and
 * storyRoot start empty and are not set here, so callers must test them. update and playBossShow
 * work without an instance.
 */
#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class StoryController : public Component {
 public:
  static inline Ref<StoryController> instance;
  void loadSceneStoryTrigger(int /*storyId*/) {}
  void checkConditions(std::array<int, 2> /*conditionValues*/) {}
  static void playBossShow(int /*bossId*/) {}
  void playCameraPath(std::string_view /*name*/) {}
  static void update() {}
  static inline Ref<SceneNode> storyRoot;
  void stopStory() {}
  void loadTriggerStoryAction(int /*actionGroup*/, int /*showUI*/) {}
  std::vector<Any> storyActionList;
};

}  // namespace G
