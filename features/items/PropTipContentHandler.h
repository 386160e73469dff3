#pragma once

#include "features/items/PropTip.h"
#include "features/items/PropTipPane.h"

namespace G {

// Fills the item tip for one kind of thing. A feature hands its own in with `PropTip::AddContent`.
class PropTipContentHandler {
 public:
  PropTipContentHandler(PropTip& tip, Any shown) : propTipView(tip), data(std::move(shown)) {}
  virtual ~PropTipContentHandler() = default;

  virtual void ContentHandler() = 0;

 protected:
  // None when the data is no owned item, or no item at all.
  Ptr<ItemVO> OwnedItem() const;
  Row<NewItemPo> ItemRow() const;

  PropTip& propTipView;
  const Any data;
};

// Every item without a content of its own: the header and the description.
class ItemTipContentHandler : public PropTipContentHandler {
 public:
  using PropTipContentHandler::PropTipContentHandler;
  void ContentHandler() override;

 protected:
  virtual std::string Description(Row<NewItemPo> po) const;
};

}  // namespace G
