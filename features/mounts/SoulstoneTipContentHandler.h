#pragma once

#include "features/items/PropTipContentHandler.h"

namespace G {

// The tip of a suit's soul stone, beside that of the worn one.
class SoulstoneTipContentHandler : public PropTipContentHandler {
 public:
  static inline PropTipPane::CompareAction compareTipExtContentAction;

  using PropTipContentHandler::PropTipContentHandler;
  void ContentHandler() override;
  static std::string BaseAttributes(const Ptr<ItemVO>& stone);  // a line each
  static std::string ExtraAttributes(const Ptr<ItemVO>& stone);

 private:
  void WareEquipTip(const Ptr<ItemVO>& wareEquipVo) const;
  static void Fill(PropTipPane& pane, Row<NewItemPo> po, const Ptr<ItemVO>& stone);
};

// The tip of an item that stands for a stone of the holes.
class HunShiTipContentHandler : public PropTipContentHandler {
 public:
  using PropTipContentHandler::PropTipContentHandler;
  void ContentHandler() override;
};

}  // namespace G
