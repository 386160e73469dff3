#pragma once

#include "engine/scene/Component.h"
#include "features/items/ItemVO.h"
#include "util/Cell.h"

namespace G {

class ItemIconCell;
struct EquipSuitPo;

// The pane that describes the item selected in the bag. Its buttons are bound by the bag's controller.
class ParcelDetails : public Component {
 public:
  struct Section {
    Ref<SceneNode> heading;  // not of every section
    Ref<Text> text;
  };

  Ref<ItemIconCell> ItemCellView;
  Ref<Text> ItemName, ItemLevel, ItemType, ItemCareer;
  Ref<Button> Btn_User, Btn_Equip;
  Ref<Text> Btn_UserText, Btn_EquipText, Price;
  Ref<SceneNode> ListBtnParent, popinfoParent;
  Ref<ScrollView> PopinfoScroll;
  Section base, recast, inscription, suit, StallInfo;

  // False when there is nothing to show.
  bool updatePopInfo(const Ptr<ItemVO>& item);

 protected:
  void Fields(Binder& b) override;

 private:
  using Line = std::function<std::string(const EquipmentAttributeVO&)>;

  void ShowHeader(const Ptr<ItemVO>& item, Row<NewItemPo> po, bool isCJB) const;
  void ShowFreeze(int tradeSec) const;
  void ShowButtons(const NewItemPo& po) const;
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
