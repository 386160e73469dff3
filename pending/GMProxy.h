#pragma once

#include "framework/ModelProxy.h"

namespace G {

class GMProxy : public ModelProxy {
 public:
  bool isHundredMessage = false;
  void Reset() override {}
  void initCommand() {}
  bool RunShortcut(std::string_view /*text*/) { return false; }  // true when the text was one
};

}  // namespace G
