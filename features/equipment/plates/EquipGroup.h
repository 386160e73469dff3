#pragma once

#include "ui/BaseUIView.h"

namespace G {

class ItemCell;
struct EquipGroupAttr;
struct EquipGroupPartVO;
struct EquipGroupVO;

// One sector of the plate. Its node is named by its part, counted from 0.
struct EquipGroupPart : Component {
  Ref<Image> imgLv;
  Ref<Text> txtName, txtLv;
  Ref<SceneNode> select;
  Ptr<EquipGroupPartVO> data;

  void Fields(Binder& b) override;
  void SetData(const EquipGroupVO& group);
};

// The first two attributes of a set.
struct EquipGroupRow : Component {
  Ref<Text> txtTier;
  std::vector<Ref<Text>> names, values;

  void Show(const EquipGroupAttr& set, std::string_view colour = {}) const;
};

// A set that is in force.
struct EquipGroupActiveRow : EquipGroupRow {
  Ref<Text> txtLevel;

  void Fields(Binder& b) override;
};

// A set that the selected part's level offers.
struct EquipGroupTierRow : EquipGroupRow {
  void Fields(Binder& b) override;
};

// The page of one fate plate, with the panel that raises its selected part.
struct EquipGroup : BaseUIView {
  static constexpr char kTemplate[] = "Template/Equip/EquipGroup";

  // What belongs to one of the three plates.
  struct Plate {
    Ref<Button> button;
    std::array<Ref<SceneNode>, 4> on;  // its two backgrounds, and the lit parts of its button
    std::array<Ref<SceneNode>, 2> off;
  };

  std::array<Plate, 3> plates;  // by `EquipGroupType`
  std::vector<Ref<EquipGroupPart>> listItem;
  Ref<Text> txtGroup, txtTips;
  Ref<SceneNode> btnPan, activeAttrContent;
  Ref<EquipGroupActiveRow> activeAttrTemplate;

  Ref<SceneNode> upgrade, costContent, attrContent;
  Ref<Button> btnDetach, btnUpgrade, btnClose;
  Ref<ItemCell> itemCellTemplate;
  Ref<EquipGroupTierRow> attrTemplate;
  Ref<Text> txtPartName, txtPartState, txtPartLv, txtPartDes;
  std::vector<Ref<Text>> partNames;
  Ref<Image> imgQuality;

  void Fields(Binder& b) override;
  void SetData(const EquipGroupVO& group) const;
  // The sector at a point of the plate; none in its middle.
  static std::optional<int> SectorAt(Vector2 point);

 private:
  static constexpr int kParts = 8;
  static constexpr std::string_view kActive = "2B9F1B", kInactive = "514a4e";

  void ShowActiveSets(const EquipGroupVO& group) const;
  void ShowPartToRaise(const EquipGroupVO& group, const EquipGroupPartVO& part) const;
  void ShowSetsOf(const EquipGroupVO& group, const EquipGroupPartVO& part) const;
};

}  // namespace G
