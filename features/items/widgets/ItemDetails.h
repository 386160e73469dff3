#pragma once

#include "engine/scene/Component.h"
#include "features/items/ItemVO.h"
#include "util/Cell.h"

namespace G {

class ItemIconCell;
struct EquipSuitPo;

// An item's icon, name, level and kind, and the school of another's equipment.
class ItemSummary : public Component {
 public:
  Ref<ItemIconCell> ItemCellView;
  Ref<Text> ItemName, ItemLevel, ItemType, ItemCareer;

  void ShowHeader(const Ptr<ItemVO>& item, Row<NewItemPo> po, bool isCJB = false) const;

 protected:
  void Fields(Binder& b) override;
};

// The pane that describes a selected item in full.
class ItemDetails : public ItemSummary {
 public:
  struct Section {
    Ref<SceneNode> heading;  // not of every section
    Ref<Text> text;
  };

  Ref<SceneNode> popinfoParent;
  Ref<ScrollView> PopinfoScroll;
  Section base, recast, inscription, suit, StallInfo;

  // False when there is nothing to show. isCJB: it is the heirloom.
  bool ShowDetails(const Ptr<ItemVO>& item, bool isCJB = false);

 protected:
  void Fields(Binder& b) override;

 private:
  using Line = std::function<std::string(const EquipmentAttributeVO&)>;

  void ShowFreeze(int tradeSec) const;
  void EquipProperties(const Ptr<ItemVO>& item, const NewItemPo& po, bool isCJB) const;
  void ShowEntries(const ItemVO& item, bool isCJB) const;
  void SuitProperties(const NewItemPo& po) const;
  void SoulStoneProperties(const Ptr<ItemVO>& item, const NewItemPo& po) const;

  static void Show(const Section& section, std::string_view text);
  static std::string Lines(const ItemVO::Attributes& attributes, const Line& line);
  static std::string Named(int attribute, int value, std::string_view joint = "：");
  static std::string SuitBonus(int pieces, Cell attributes);
};

}  // namespace G
