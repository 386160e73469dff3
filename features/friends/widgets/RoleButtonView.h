#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

struct CharacterVo;

// One of several characters that a tap has hit.
class RoleButtonView : public Component {
 public:
  // A click on a player runs the first action, one on anybody else the second.
  void ResetValue(const Ptr<CharacterVo>& vo, std::function<void(std::int64_t roleId)> showRole,
                  std::function<void(const Ptr<CharacterVo>&)> findNpc);

  Ref<Button> button;
  Ref<Text> label;

 protected:
  void Fields(Binder& b) override;

 private:
  Ref<Image> playerImage, otherImage;
};

}  // namespace G
