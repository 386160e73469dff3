#pragma once

#include "engine/widgets/Control.h"

namespace engine {

class Text;

// One choice out of a list, which a press unfolds.
class DropDown : public Control {
 public:
  Event<int> changed;
  Ref<Text> caption;  // shows the choice

  const std::vector<std::string>& Options() const { return options_; }
  void SetOptions(std::vector<std::string> options);
  int Value() const { return value_; }
  // Held within the options; raises `changed` when it does. A player's choice always raises it.
  void SetValue(int value);
  void SetQuietly(int value);

 protected:
  void Fields(Binder& b) override;
  void Turned(bool on) override;
  bool PointerEvent(PointerKind kind, PointerData& data) override;

 private:
  int Held(int value) const;
  float WayOut() const;
  void Unfold();

  Ref<SceneNode> unfolded_;
  std::vector<std::string> options_;
  int value_ = 0;
};

}  // namespace engine
