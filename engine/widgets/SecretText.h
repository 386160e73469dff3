#pragma once

#include "engine/widgets/Text.h"

namespace engine {

// Shows a star for each character: for what nobody beside the player shall read.
class SecretText : public Text {
 public:
  void SetVerticesDirty() override;

 protected:
  const std::string& ShownText() const override { return stars_; }

 private:
  std::string stars_;
};

}  // namespace engine
