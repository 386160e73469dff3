/*
 * Shows the opening times and sample rewards of the nine towers and lets the player join. Notes
 * open and close the window; the mask and the close button end in the same HideView as the closing
 * note.
 */
#include "features/dungeons/tower/NineTowersMediator.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/GameSystemPo.h"
#include "features/activities/ActivityId.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/dungeons/NineTowersProxy.h"
#include "features/dungeons/OwnNotes.h"
#include "features/items/widgets/ItemCell.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "util/DayWindows.h"

namespace G {

void NineTowersView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(mask, "MaskBg");
  b.Part(btnClose, "CommonTitle/btn_close");
  b.Part(btnGo, "GoButton");
  b.Part(txtTime, "TimeText");
  b.Parts(rewardList, "Reward/ItemCell{0}", 1, 4);
}

NineTowersMediator::NineTowersMediator() : WindowMediator("NINETOWERS_MEDIATOR") {
  On(NotificationConstant::SHOW_NINETOWERS_VIEW, &NineTowersMediator::ShowView);
  On(NotificationConstant::HIDE_NINETOWERS_VIEW, &NineTowersMediator::HideView);
}

void NineTowersMediator::ShowView() {
  view.Open({.path = NineTowersView::kTemplate}, [this](NineTowersView& window, bool) {
    Click(window.mask, [this] { HideView(); });
    Click(window.btnClose, [this] { HideView(); });
    // Just sends the request and leaves the window open; HIDE_NINETOWERS_VIEW closes it.
    Click(window.btnGo, NineTowersProxy::C2SJoinNineTower);
    UpdateView();
  });
}

void NineTowersMediator::UpdateView() {
  const auto towers = Find<GameSystemPo>(ActivityId::kNineTowers);
  // The week days come first, then a space and the day's opening windows separated by commas.
  view->txtTime->SetText(KitLite::getOpenTimeInShort(towers->weekDay.Text()) + " " +
                         DayWindowsText(towers->openTime, ", "));
  // The config field lists bare item ids, so the cells are filled without amounts. Each id goes to
  // the cell at the same index, the first to ItemCell1.
  const auto items = StringUtil::SplitInt1(towers->showAwardItem);
  FillCells(view->rewardList, static_cast<int>(items.size()),
            [&](ItemCell& cell, int i) { cell.UpdateItemCell(items.at(i)); });
}

}  // namespace G
