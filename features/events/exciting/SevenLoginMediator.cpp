/*
 * Fills the page of daily login rewards and sends the claims. When the page is shown, each item is
 * given its day and its click, and then UpdateView draws the states, which is all that an update
 * repeats. Drawing an item also clears its mark for the current day, so the mark is set after all
 * the items are filled.
 */
#include "features/events/exciting/SevenLoginMediator.h"

#include "features/events/ExcitingActivityProxy.h"
#include "features/events/OwnNotes.h"
#include "features/items/widgets/ItemCell.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/helpers/Grey.h"
#include "util/Lists.h"

namespace G {

void SevenLoginItemView::Fields(Binder& b) {
  ExcitingSlotView::Fields(b);
  b.Part(imgNow, "Now");
  b.Part(btnGet, "GetButton");
}

void SevenLoginItemView::SetDay(int day) const {
  Click(btnGet, [day] { ExcitingActivityProxy::ReqC2SActivitySevenLoginGet(day); });
}

void SevenLoginItemView::SetState(Claim state, const std::vector<IdNumberVo>& rewards) const {
  ShowSlot(state, rewards);
  ShowPart(imgNow, false);
  ShowPart(btnGet, state == Claim::Ready);
  // Only a day that has not come greys the icon; a reward already taken keeps its colour here.
  SetGrey(RefTo(&itemCell->imgItemIcon->Node()), state == Claim::NotYet);
}

void SevenLoginItemView::ShowNow() const { ShowPart(imgNow, true); }

void SevenLoginView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(TxtCountDown, "TxtCountDown");
  b.Part(effectRoot, "EffectRoot");
  b.Parts(items, "Item{0}", 1, 7);
}

SevenLoginMediator::SevenLoginMediator() : WindowMediator(NAME) {
  On(NotificationConstant::SHOW_SEVEN_LOGIN_VIEW, &SevenLoginMediator::ShowView);
  On(NotificationConstant::UPDATE_SEVEN_LOGIN_VIEW, &SevenLoginMediator::UpdateView, When::Live);
  On(NotificationConstant::HIDE_SEVEN_LOGIN_VIEW, &SevenLoginMediator::CloseView);
}

void SevenLoginMediator::ShowView(const Ref<SceneNode>& page) {
  if (view.Adopt(page)) UiEffect(view->effectRoot, "Q_MainIcon_01");
  InitView();
  UpdateView();
}

void SevenLoginMediator::InitView() {
  if (const auto activity = ExcitingActivityProxy::Instance().Activity(ExcitingActivityType::SevenLogin)) {
    view->TxtCountDown->SetText(activity->Period());
  }
  // The day comes from the place of the item: the first claims day 1, the seventh day 7.
  // UpdateView fills by place in the list, so that list has to run in the order of days for
  // picture and claim to agree.
  for (int day = 1; const auto& item : view->items) item->SetDay(day++);
}

void SevenLoginMediator::UpdateView() {
  const auto& model = ExcitingActivityProxy::Instance();
  int latestDay = 0;
  FillCells(view->items, static_cast<int>(model.sevenLoginBaseList.size()), [&](SevenLoginItemView& item, int i) {
    const auto& [day, reward] = model.sevenLoginBaseList.at(i);
    const Claim state = ValueOr(model.sevenLoginSingleList, day);
    item.SetState(state, reward);
    // Ends at the highest day that is ready or taken. With days 1 and 2 taken, 3 ready and 4 not
    // yet, it is 3.
    if (state != Claim::NotYet) latestDay = std::max(latestDay, day);
  });
  // At1 counts from 1, so a latestDay of 0 finds no item and nothing is marked.
  if (const auto latest = At1(view->items, latestDay, nullptr)) latest->ShowNow();
  RedPointMgr::UpdatePoint(RedPointType::EXCITING_SEVEN_LOGIN);
}

}  // namespace G
