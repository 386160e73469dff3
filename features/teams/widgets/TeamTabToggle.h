#pragma once

#include "engine/widgets/Toggle.h"
#include "util/Names.h"

namespace G {

// A tab of a team window, with one look while it is on and another while it is off.
class TeamTabToggle : public Toggle {
 public:
  // Once. `turned` runs on every change.
  void Join(const Ref<engine::ToggleGroup>& tabs, std::function<void(bool on)> turned);

 protected:
  void Fields(Binder& b) override;

 private:
  void ShowLook() const;

  Ref<SceneNode> normal_, checkmark_;
};

}  // namespace G
