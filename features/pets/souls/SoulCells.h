#pragma once

#include "engine/scene/Component.h"
#include "features/items/widgets/ItemCellEffect.h"

namespace G {

class ExtendImage;
struct NewItemPo;
struct SoulPo;

// A soul in the list. The one that the model has selected clicks itself when it is filled.
struct SoulItem : Component {
  Ref<Button> btnClick;
  Ref<ExtendImage> imgItemQuality, icon;
  Ref<Text> soulName, lv;
  Ref<SceneNode> redPoint, check, inactive, activation;
  Row<SoulPo> po;

  void UpdateItem(Row<SoulPo> soul);
  void Fields(Binder& b) override;
  void Created() override;

 private:
  void ShowState() const;
  void Choose();

  FrameOverlays overlays_;
};

// An item that gives a soul experience.
struct SoulPropItem : Component {
  Ref<Button> onClick;
  Ref<Image> imgItemQuality, icon;
  Ref<Text> count;
  Ref<SceneNode> select;  // not in every template
  Row<NewItemPo> po;

  void UpdateItem(int itemId, int num, int cost);
  void Fields(Binder& b) override;
  void Created() override;
};

// The place of a soul's passive skill.
struct SoulSkillIcon : Component {
  static constexpr char kAtlas[] = "AppearanceSkill";

  Ref<Button> btnClick;
  Ref<Image> skillIcon;
  Ref<SceneNode> luck;
  Ref<Text> lv, name;

  void Init() const;  // empty
  void UpdateSkill(bool active, int skillId, int level) const;
  void Fields(Binder& b) override;
};

}  // namespace G
