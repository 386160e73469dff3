#pragma once

#include "ui/BaseUIView.h"

namespace engine {
class ToggleGroup;
}

namespace G {

class ExtendImage;
class LevelIcon;
class Slider_Nad;
struct RoleBriefVO;

// A place for one role of the account.
struct RoleSlot : Component {
  Ref<Toggle> toggle;
  Ref<Text> name;
  Ref<LevelIcon> level;
  Ref<SceneNode> add, checkmark;
  Ref<ExtendImage> iconOff, iconOn;

  void Fields(Binder& b) override;
  void Show(const Ptr<RoleBriefVO>& role, bool chosen);  // none: it is free
};

// The account's roles beside the stage, and the bar that must be pulled to its end to delete one.
struct SelectRoleView : BaseUIView {
  static constexpr char kTemplate[] = "Template/SelectRoleView/SelectRoleView";
  static constexpr float kPulledThrough = 0.95f;

  float RotationRate = 1;  // degrees a pixel
  Ref<ToggleGroup> slotGroup;
  std::vector<Ref<RoleSlot>> slots;
  Ref<Button> btnDelete, btnBack, btnEnter;
  Ref<Slider_Nad> bar;
  Ref<Text> barHint;
  Ref<SceneNode> barGlow, barCover, dragArea, divider, blocker;

  std::vector<std::string> PreLoadAtlas() override { return {"SpriteSheet/CreateRoleView_UI"}; }
  void Fields(Binder& b) override;
  void Created() override;
  void SetLoading(bool loading);
};

}  // namespace G
