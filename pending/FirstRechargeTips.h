/*
 * Component with a show and a close call, both returning at once.
 */
#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class FirstRechargeTips : public Component {
 public:
  void ShowUI() {}
  void OnClose() {}
};

}  // namespace G
