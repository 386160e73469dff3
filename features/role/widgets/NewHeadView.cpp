/*
 * Fills in the portrait of a clan where the template has a picture for it, and does nothing where
 * it has none.
 */
#include "features/role/widgets/NewHeadView.h"

#include "ui/Widgets.h"
#include "ui/images/SpriteManager.h"

namespace G {

void NewHeadView::Fields(Binder& b) { b.PartIfAny(picture, "BG/Pic"); }

void NewHeadView::showView(int clan) const {
  if (picture) SchoolHead(picture, clan);
}

}  // namespace G
