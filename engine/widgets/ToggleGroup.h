#pragma once

#include "engine/scene/Component.h"

namespace engine {

class Toggle;

// Lets at most one of its toggles be on.
class ToggleGroup : public Widget {
 public:
  bool allowOff = false;  // a click may switch the last one off

  std::vector<Ref<Toggle>> Toggles() const;
  Ref<Toggle> On() const;  // none while all are off
  void SetAllOff();

 protected:
  void Fields(Binder& b) override;

 private:
  friend class Toggle;
  void Join(Toggle& toggle);
  void Leave(const Toggle& toggle);

  std::vector<Ref<Toggle>> toggles_;
};

}  // namespace engine
