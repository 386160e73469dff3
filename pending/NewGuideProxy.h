/*
 * Static questions and triggers for the guide. The answers agree with one another: nothing is
 * being forced, no normal guide is running and each index counts as finished, so callers proceed
 * as if guidance were over.
 */
#pragma once

#include <string_view>
#include <vector>

#include "util/Names.h"

namespace G {

class NewGuideProxy {
 public:
  static void ActiveTrigger(int /*type*/, const std::vector<int>& /*pars*/) {}
  static void RegisterChildTrigger(const Ref<SceneNode>& /*parent*/, int /*positionId*/) {}
  static bool IsForcing() { return false; }
  static bool IsInNormalGuide() { return false; }
  static bool isContainInTemplates(std::string_view /*templateName*/) { return false; }
  static bool IsGuideFinish(int /*index*/) { return true; }
};

}  // namespace G
