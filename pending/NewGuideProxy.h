#pragma once

#include <string_view>

namespace G {

class NewGuideProxy {
 public:
  static bool IsForcing() { return false; }
  static bool IsInNormalGuide() { return false; }
  static bool isContainInTemplates(std::string_view /*templateName*/) { return false; }
};

}  // namespace G
