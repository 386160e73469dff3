/*
 * Fills the window in which the player switches reminders on and off. Opening it with a list of
 * activities builds one row for each and files the row under the activity's id. A click on a row
 * only saves the opposite state; the row itself is redrawn when an update notification brings the
 * activity, whose id leads back to the row.
 */
#include "features/activities/reminders/ActivityNotifyMediator.h"

#include "config/records/GameSystemPo.h"
#include "features/activities/OwnNotes.h"
#include "features/activities/YULActivityProxy.h"
#include "hud/HudNotes.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "util/DayWindows.h"
#include "util/Lists.h"

namespace G {

void ActivityNotifyItemView::Fields(Binder& b) {
  b.Part(bg, "BG");
  b.Part(txtName, "TxtName");
  b.Part(txtPeriod, "TxtPeriod");
  b.Part(txtTime, "TxtTime");
  b.Part(itemNotify, "ItemNotify");
  b.Part(btnNotify, "ItemNotify/BtnNotify");
  b.Part(imgNotifyOn, "ItemNotify/ImgNotifyOn");
  b.Part(imgNotifyOff, "ItemNotify/ImgNotifyOff");
}

void ActivityNotifyItemView::updateView(const ActivityVO& vo) const {
  const GameSystemPo& row = *vo.gameSystemPo;
  // Daily needs both: opening hours, and no weekdays in the row. Otherwise the period is worked
  // out from the weekday text, even if that is empty.
  const bool daily = vo.haveOpenTime() && row.weekDay.Empty();
  txtName->SetText(row.name().Text());
  txtPeriod->SetText(daily ? Localized(21801401) : KitLite::getOpenTimeInShort(row.weekDay.Text()));
  txtTime->SetText(DayWindowsText(row.openTime, "\n"));
  ShowPart(itemNotify, row.openWarn != 0);
  ShowPart(imgNotifyOn, vo.notifyState);
  ShowPart(imgNotifyOff, !vo.notifyState);
}

void ActivityNotifyView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnMask, "Image");
  b.Part(btnClose, "CommonTitle/BtnClose/Close");
  b.Part(content, "Scroll View/Viewport/Content");
  b.Part(none, "None");
}

ActivityNotifyMediator::ActivityNotifyMediator() : WindowMediator("ActivityNotifyMediator") {
  On(NotificationConstant::OPEN_ACTIVITY_NOTIFY_VIEW, &ActivityNotifyMediator::Open);
  On(NotificationConstant::ACTIVITY_NOTIFY_ITEM_UPDATE, &ActivityNotifyMediator::UpdateRow, When::Live);
  On(NotificationConstant::ELF_ClOSE_SECOND_VIEW, &ActivityNotifyMediator::Close);
}

void ActivityNotifyMediator::Flip(int id) {
  YULActivityProxy::Instance()->saveNotifyState(id, !YULActivityProxy::getNotifyState(id));
}

void ActivityNotifyMediator::Open(const List<Ptr<ActivityVO>>& list) {
  // The list is copied into the callback, so the callback does not lean on the caller's list if it
  // runs after Open has returned.
  const auto ready = [this, activities = Activities(list.begin(), list.end())](ActivityNotifyView& window, bool fresh) {
    if (!fresh) return;
    Click(window.btnClose, [this] { Close(); });
    Click(window.btnMask, [this] { Close(); });
    // Must come before BuildRows, whose rows are drawn from each activity's notifyState.
    YULActivityProxy::updateAllNotifyAndPushState(activities);
    BuildRows(activities);
  };
  view.Open(
      {.path = ActivityNotifyView::kTemplate, .layer = CanvasLayerOption::Window, .history = true, .animation = true},
      ready);
}

void ActivityNotifyMediator::BuildRows(const Activities& activities) {
  ShowPart(view->none, activities.empty());
  const auto prototype = ResourcesMgr::Load<SceneNode>(ActivityNotifyItemView::kTemplate);
  FillRows(view->content, prototype, static_cast<int>(activities.size()), [&](SceneNode& node, int i) {
    const ActivityVO& vo = *activities.at(i);
    // UpdateRow finds rows through this map. If two activities shared an id, only the later row
    // would be reachable.
    const auto row = view->rows[vo.id] = node.Get<ActivityNotifyItemView>();
    row->updateView(vo);
    ShowPart(row->bg, i % 2 == 0);
    // Keeps the id by value, as vo is only a reference inside this loop.
    Click(row->btnNotify, [id = vo.id] { Flip(id); });
  });
}

void ActivityNotifyMediator::UpdateRow(const Ptr<ActivityVO>& vo) {
  if (const auto row = ValueOr(view->rows, vo->id)) row->updateView(*vo);
}

}  // namespace G
