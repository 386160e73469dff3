#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// Small helpers of the dungeon windows.
struct MainDungeonUtil {
  // At once, out of a built-in template.
  static Ref<SceneNode> CreateUITemplate(std::string_view path, const Ref<SceneNode>& parent);
  static void Log(const std::string& line);
  // Each click writes the line and then acts. By default for a mask.
  static void ClickLogged(const Ref<Button>& button, std::string line = "点击 空白区域",
                          std::function<void()> act = {});
  static void DelaySendNotification(std::string name, Any body, float seconds);
  static Str GetCareerName(int clan);
  static bool IsResourceItem(int itemId);
  // Where to grow after a defeat. A window with fewer buttons leaves out the first ways.
  static void BindAdvice(const std::vector<Ref<Button>>& buttons);
  static bool InActivityScene();
  // Leaves the dungeon, or the scene of an activity by its own command.
  static void Quit();
};

// Sends one notification after a delay, and then goes with its node.
class MainDungeonTimer : public Component {
 public:
  void StartTime(std::string msg, Any obj, float delayTime);
};

}  // namespace G
