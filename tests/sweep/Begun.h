#pragma once

#include <map>
#include <set>
#include <string>

#include "engine/scene/Component.h"

namespace G::sweep {

// Notes what begins on the screen: windows that come, tips that float, and effects that play from their beginning.
class Begun : public engine::Component {
 public:
  // Since the last time.
  std::set<std::string> Take() { return std::exchange(begun_, {}); }

 protected:
  void LateFrame() override;

 private:
  using Shown = std::map<int, float>;  // how far each effect has got, by its node; 0 for windows and tips

  void Note(Shown& shown, const engine::SceneNode& node, const std::string& name, float share = 0);

  Shown shown_;
  std::set<std::string> begun_;
};

}  // namespace G::sweep
