#pragma once

#include "util/Names.h"

namespace G {

class ExtendImage;

enum class ChestState { CantGet, CanGet, AlreadyGet };

// A box of a reward track. A press runs the owner's action, or else shows what is inside.
class ChestItem : public Component {
 public:
  Ref<ExtendImage> imgIcon;
  Ref<Button> btnChest;
  Ref<SceneNode> goAlreadyGet;
  Ref<SceneNode> effectRoot, redPoint;  // not in every template
  std::function<void()> OnClick;

  void SetChestType(std::string_view chestType);
  void SetChestState(ChestState state);
  void ShowEffectRoot();
  void SetClickState(bool raycastTarget);                            // off: a tap goes through to what lies below
  void SetAwardInfo(Str rewards) { chestStr = std::move(rewards); }  // "id|n,id|n"

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  void Pressed() const;

  Str chestStr;
};

}  // namespace G
