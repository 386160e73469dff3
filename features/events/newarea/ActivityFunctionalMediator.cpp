/*
 * Lists the rewards of the functional activity under its description. Enter adopts the page and
 * stores the label row, and InitInfo fills the list from that row, both then and on each update of
 * the new-area activities. The rows take their claim state straight from NewAreaProxy and show no
 * progress.
 */
#include "features/events/newarea/ActivityFunctionalMediator.h"

#include "config/records/StartSLabelPo.h"
#include "features/events/NewAreaProxy.h"
#include "features/events/OwnNotes.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G {

void ActivityFunctionalItem::OnRenderer() {
  constexpr int kDescribedBy = 13;
  const auto row = GetData<Ptr<ItemDataPo>>();
  const Claim state = NewAreaProxy::Instance()->getActivityFunctionalState(*row);
  ShowReward(*row, kDescribedBy);
  OfferClaim(state == Claim::Ready, NewAreaActivityIds::FunctionalReward, row->par2);
  // One text part serves two states: taken has its own wording and the rest share the other. For a
  // ready row the next line hides it.
  Localize(weiDaDao, state == Claim::Taken ? 21801398 : 21801397);
  ShowPart(weiDaDao, state != Claim::Ready);
}

void ActivityFunctionalPage::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Rows<ActivityFunctionalItem>(List, "List/Viewport/Content");
  b.Part(desText, "Desc");
}

ActivityFunctionalMediator::ActivityFunctionalMediator() : WindowMediator("ActivityFunctionalMediator") {
  On(NotificationConstant::SHOW_NEWAREAACTIVITYPAGE, &ActivityFunctionalMediator::Enter);
  On(NotificationConstant::ONUPDATE_NEWAREAACTIVITIES, &ActivityFunctionalMediator::InitInfo, When::Live);
}

void ActivityFunctionalMediator::Enter(const Ptr<PageEnterData>& data) {
  view.Adopt(data->Page);
  if (!view) return;
  po = data->Po;
  InitInfo();
}

void ActivityFunctionalMediator::InitInfo() {
  NewAreaRewardRow::Fill(*view->List, po);
  view->desText->SetText(po->getTittleDes());
}

}  // namespace G
