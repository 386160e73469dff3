/*
 * Binds and draws the parts that the merged-server pages have in common: claimable entries, tasks,
 * chests and the page frame with its dates. Derived items bind their own parts on top of these and
 * pass their state to ShowState or Show, which decide what is visible. Nothing is stored about the
 * state, so a change appears when the item is drawn again.
 */
#include "features/events/mergeserver/MergeServerPage.h"

#include "features/items/ItemNotes.h"
#include "features/items/widgets/ItemCell.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/helpers/Grey.h"

namespace G {

void MergeServerClaimItem::Fields(Binder& b) {
  b.Part(btnAward, "AwardButton");
  b.Part(txtGoto, "GotoText");
  b.Part(txtAward, "AwardText");
}

// Shows at most one of the three parts. Not taken and reached gives the button, even if missed is
// set; not taken, unreached and not missed gives the goto text; taken gives the award text and
// greys the entry. An unreached entry that was missed shows none of them.
void MergeServerClaimItem::ShowState(int state, bool reached, bool missed) const {
  ShowPart(txtGoto, state == MergeServerProxy::kNotTaken && !reached && !missed);
  ShowPart(btnAward, state == MergeServerProxy::kNotTaken && reached);
  ShowPart(txtAward, state == MergeServerProxy::kTaken);
  SetGrey(RefTo(&Node()), state == MergeServerProxy::kTaken);
}

void MergeServerTaskItem::Fields(Binder& b) {
  MergeServerClaimItem::Fields(b);
  b.Part(txtName, "NameText");
  b.Part(txtDec, "DecText");
  b.Part(txtProgress, "ProgressText");
  b.Parts(itemCells, "ItemCell{0}", 1, 3);
}

void MergeServerChest::Fields(Binder& b) {
  b.Part(button, "");
  b.Part(icon, "Icon");
  b.Part(red, "Red");
  b.Part(effectRoot, "EffectRoot");
  b.Part(get, "Get");
}

void MergeServerChest::Show(int look, int state, std::function<bool()> reached, Cell rewards,
                            std::function<void()> claim) const {
  // The chest is due when the goal is reached and the state is still kNotTaken. A reached chest in
  // another state shows the get mark instead, and an unreached one is grey.
  const bool full = reached(), waits = state == MergeServerProxy::kNotTaken, due = full && waits;
  icon->Node().Transform().SetLocalScale({0.8f, 0.8f, 0.8f});
  icon->SetSprite("Icon", Format("baoxiang_lv00{0}", look), true);
  ShowPart(red, due);
  ShowPart(effectRoot, due);
  ShowPart(get, full && !due);
  SetGrey(button, !full);
  if (due) UiEffect(effectRoot, "Q_MainIcon_04");
  // The page isn't drawn anew with each step towards the goal.
  Click(button, [waits, reached = std::move(reached), rewards = Str(rewards), claim = std::move(claim)] {
    // The goal is tested again at the click, so a chest drawn as unreached can still be claimed
    // once the goal is met. The state is the one captured at drawing, so a claimed chest needs a
    // new Show before its click opens the tip.
    if (waits && reached()) return claim();
    NoteSender::SendNotification(NotificationConstant::SHOW_CHEST_TIP_VIEW, rewards);
  });
}

void MergeServerPageView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(txtLeftTime, "LeftTimeText");
  b.Part(listParent, "Scroll View/Viewport/Content");
}

void MergeServerPageView::ShowDates(const MergeServerActivityVo& activity) const {
  txtLeftTime->SetText(activity.StartTime() + "-" + activity.EndTime());
}

}  // namespace G
