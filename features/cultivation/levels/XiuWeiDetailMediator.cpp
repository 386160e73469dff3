/*
 * Opens a window with a scrolling list of ranks and marks the one the player has reached. The
 * mediator hands the rows to the list, and each cell draws itself from the row it is given.
 */
#include "features/cultivation/levels/XiuWeiDetailMediator.h"

#include "config/records/WuXueLevelPo.h"
#include "engine/widgets/LoopList.h"
#include "features/cultivation/JingMaiProxy.h"
#include "features/cultivation/OwnNotes.h"
#include "ui/Widgets.h"

namespace G {

void XiuWeiDetailItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(imgLevel, "imgTitle");
  b.Part(txtLevelName, "Level1Text");
  b.Part(own, "Own");
}

void XiuWeiDetailItem::ScrollCellContent(const List<Any>& content) {
  const auto rank = content.at(1).As<Row<WuXueLevelPo>>();
  imgLevel->SetSprite("CharacterInfo", Format("xiuwei_icon_{0}", rank->quality), true);
  txtLevelName->SetText(rank->rankName());
  // The mark goes by quality, not by level: at a level of quality 3, the rank of quality 3 is
  // marked. Without a row for the player's level, no rank is.
  const auto reached = Find<WuXueLevelPo>(JingMaiProxy::Instance().XiuWeiLevel);
  ShowPart(own, reached && reached->quality == rank->quality);
}

void XiuWeiDetailView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "Title/CloseButton");
  b.Rows<XiuWeiDetailItem>(xiuWeiDetailList, "List/Loop Vertical Scroll Rect");
}

XiuWeiDetailMediator::XiuWeiDetailMediator() : WindowMediator("XiuWeiDetailMediator") {
  On(NotificationConstant::SHOW_XIUWEI_DETAIL_VIEW, &XiuWeiDetailMediator::Show);
}

void XiuWeiDetailMediator::Show() {
  view.Open({.path = XiuWeiDetailView::kTemplate}, [this](XiuWeiDetailView& window, bool) {
    window.xiuWeiDetailList->SetRows(JingMaiProxy::GetWuxueRanks());
    // The rows must be set first, since the cells are filled from them.
    window.xiuWeiDetailList->RefillCells();
    Click(window.btnClose, [this] { view.Close(); });
  });
}

}  // namespace G
