/*
 * Draws the item tip for a book by way of the base class: an owned book is first reduced to its
 * item row, the base fills the tip, and the background then follows the row's quality.
 */
#include "features/martial/WuXueTipContentHandler.h"

#include "config/records/NewItemPo.h"
#include "config/records/NewSkillPo.h"
#include "features/martial/WuXueProxy.h"

namespace G {

WuXueTipContentHandler::WuXueTipContentHandler(PropTip& tip, const Any& shown)
    : ItemTipContentHandler(tip, ItemOf(shown)) {}

void WuXueTipContentHandler::ContentHandler() {
  const auto po = ItemRow();
  if (!po) return;
  ItemTipContentHandler::ContentHandler();
  propTipView.right->ShowBackground(po->quality, true);
}

Any WuXueTipContentHandler::ItemOf(const Any& shown) {
  const auto book = shown.Try<Ptr<WuXueVo>>().value_or(nullptr);
  return book ? Any(book->po) : shown;
}

std::string WuXueTipContentHandler::Description(Row<NewItemPo> po) const {
  // Only the item row arrives here, so a skill is described at study level 1 even for an owned
  // book of a higher level.
  const auto skill = Find<NewSkillPo>(po->useValue);
  return skill ? WuXueProxy::GetWaiGongEffectDes(skill, 1) : ItemTipContentHandler::Description(po);
}

}  // namespace G
