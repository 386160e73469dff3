#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// Small helpers of the dungeon windows.
struct MainDungeonUtil {
  // At once, out of a built-in template.
  static Ref<SceneNode> CreateUITemplate(std::string_view path, const Ref<SceneNode>& parent);
  static void DelaySendNotification(std::string name, Any body, float seconds);
  static Str GetCareerName(int clan);
  static bool IsResourceItem(int itemId);
};

// Sends one notification after a delay, and then goes with its node.
class MainDungeonTimer : public Component {
 public:
  void StartTime(std::string msg, Any obj, float delayTime);
};

}  // namespace G
