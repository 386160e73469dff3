/*
 * Runs the window of the operators' activities and keeps its menu and its page in step. Opening, a
 * new list from the server and a press in the menu all end in SetSelectPage(), which marks the
 * entry, sorts its gears and fills the view. OnSelectMenu() goes further and starts the page from
 * its top with its banner, while an update of the activity already shown leaves both alone. The
 * chosen id is kept rather than the object, since an update may bring new objects.
 */
#include "features/events/operating/OperateMediator.h"

#include "config/helpers/StringUtil.h"
#include "features/events/EventNotes.h"
#include "features/events/OperateProxy.h"
#include "features/events/OwnNotes.h"
#include "features/items/Costs.h"
#include "features/items/ItemNotes.h"
#include "features/recharge/OpenRecharge.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G {

OperateMediator::OperateMediator() : WindowMediator("OperateMediator") {
  On(NotificationConstant::OPERATE_VIEW_SHOW, &OperateMediator::showView);
  On(NotificationConstant::OPERATE_VIEW_UPDATE, &OperateMediator::Update, When::Live);
  On(NotificationConstant::GET_ITEM_NAD, &OperateMediator::OnMeans, When::Live);
  On(NotificationConstant::RESOURCEPOINT_UPDATA, &OperateMediator::OnMeans, When::Live);
}

void OperateMediator::showView() {
  view.Open({.path = OperateView::kTemplate, .history = true, .animation = true}, [this](OperateView&, bool fresh) {
    // Handlers and renderers belong to the widgets, so they are set up only for a newly made
    // window.
    if (fresh) init();
    // Forgets the choice of the last visit, so that Update() can fall back to the first entry.
    // OnSelectMenu() takes no id below 1.
    _activityId = 0;
    Update();
  });
}

void OperateMediator::init() {
  Click(view->m_BtnClose, [this] { view.Close(true, true); });
  Click(view->btnCharge, OpenRecharge);
  view->m_Dl->InitRendererList([this](DynamicInfinityItem& row) { OnSelectMenu(row.GetData<Ptr<OperateListData>>()); });
  view->m_PageList->InitRendererList();
}

// The server may have sent a new list meanwhile, with the chosen activity or without it.
void OperateMediator::Update() {
  const auto model = OperateProxy::Instance();
  if (!model->isInOperateActivity()) {
    Tip(22500117);
    return view.Close();
  }
  view->m_Dl->SetDataProvider(model->operateList);
  const auto chosen = model->getOperateListData(_activityId);
  if (!chosen) return OnSelectMenu(model->operateList.front());
  // Held before SetSelectPage() replaces `curData`. With the same banner the page is refreshed in
  // place, so the player keeps the scroll position; with another one, or nothing shown yet, it
  // starts afresh.
  const auto shown = view->curData;
  shown && shown->aGearBanner == chosen->aGearBanner ? SetSelectPage(chosen) : OnSelectMenu(chosen);
}

// Prices stand beside what the player has of them.
void OperateMediator::OnMeans(const Note& change) {
  const auto isPaidWithIt = [&](const Ptr<OperateListRewardData>& gear) {
    return gear->IsTrade() && Touches(change, StringUtil::GetIdNumberVoList(gear->aGearReward));
  };
  const auto sellsForIt = [&](const Ptr<OperateListData>& activity) {
    return std::ranges::any_of(activity->rewardList, isPaidWithIt);
  };
  const auto model = OperateProxy::Instance();
  // One affected gear in one activity is enough, and the model is told once, however many there
  // are.
  if (std::ranges::any_of(model->operateList, sellsForIt)) model->setActState();
}

void OperateMediator::OnSelectMenu(const Ptr<OperateListData>& activity) {
  if (activity->activityId <= 0) return;
  SetSelectPage(activity);
  view->Begin(*activity);
}

void OperateMediator::SetSelectPage(const Ptr<OperateListData>& activity) {
  _activityId = activity->activityId;
  // Compares pointers, so `activity` must be the very object in the menu's list; an equal copy
  // would leave no entry marked.
  for (const auto& entry : view->m_Dl->GetDataProvider<Ptr<OperateListData>>()) entry->IsSelect = entry == activity;
  // Sorts the activity's own list in place, before the view hands it to the page. Gears of equal
  // order stay as they were.
  std::ranges::stable_sort(activity->rewardList, {}, [](const auto& gear) { return gear->aGearOrder; });
  view->setData(activity);
  // Comes after the marks are set, as the rows read IsSelect when they render.
  view->m_Dl->RefreshDataProvider();
}

}  // namespace G
