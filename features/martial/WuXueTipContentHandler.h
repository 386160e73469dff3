#pragma once

#include "features/items/PropTipContentHandler.h"

namespace G {

// The item tip of a martial-art book: that of any item, but an outer art tells its skill.
class WuXueTipContentHandler : public ItemTipContentHandler {
 public:
  // Also takes an owned book.
  WuXueTipContentHandler(PropTip& tip, const Any& shown);
  void ContentHandler() override;

 private:
  static Any ItemOf(const Any& shown);
  std::string Description(Row<NewItemPo> po) const override;
};

}  // namespace G
