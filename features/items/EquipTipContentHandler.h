#pragma once

#include "features/items/PropTipContentHandler.h"
#include "util/Cell.h"

namespace G {

struct EquipSuitPo;
struct GemSlotVO;

// The item tip of equipment, owned or as a row of the table, and of the piece that it is compared with.
class EquipTipContentHandler : public PropTipContentHandler {
 public:
  // Until the tip is hidden.
  static inline PropTipPane::CompareAction compareTipExtContentAction;

  using PropTipContentHandler::PropTipContentHandler;
  void ContentHandler() override;

 private:
  void Describe(PropTipPane& pane, Row<NewItemPo> po, const Ptr<ItemVO>& item, int leastLevel) const;
  static void ShowHeader(PropTipPane& pane, Row<NewItemPo> po, const Ptr<ItemVO>& item);

  static std::string BaseAttributes(const NewItemPo& po);
  static std::string BaseAttributes(const NewItemPo& po, const ItemVO& item);
  static void SuitProperties(const PropTipPane& pane, const NewItemPo& po);
  static std::string SuitBonus(const EquipSuitPo& suit, int worn);
  static std::string SuitStep(int pieces, Cell attributes);
  static void SetWash(const PropTipPane& pane, const ItemVO& item);
  static void Enhancement(const PropTipPane& pane, const NewItemPo& po, const Ptr<ItemVO>& item, int leastLevel);
  void GemDesc(const PropTipPane& pane, const NewItemPo& po, const Ptr<ItemVO>& item) const;
  static void SetGem(const GemSlotVO& slot, const SceneNode& panel, bool mine);

  static std::string NameOf(int attribute);
  static std::string Green(bool reached, std::string_view text);
};

}  // namespace G
