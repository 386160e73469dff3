#pragma once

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
  static bool IsResourceItem(int itemId);
  static bool InActivityScene();
  // Leaves the dungeon, or the scene of an activity by its own command.
  static void Quit();
};

}  // namespace G
