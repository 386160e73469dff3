/*
 * Shows today's limited-time activities, each with a button or with a text in its place. Refresh
 * updates the shared activity list, fills an entry for each listed activity, hides those not on
 * today and sorts the rest by score. It runs when the page opens, when counts change and each
 * minute after that. For an entry, LookOf turns the activity's offer into a look, and setData
 * applies it.
 */
#include "features/activities/hall/NewActivityMediator.h"

#include "config/helpers/ColorUtil.h"
#include "config/records/GameSystemPo.h"
#include "features/activities/ActivityNotes.h"
#include "features/activities/OwnNotes.h"
#include "features/activities/YULActivityLivePointBoxProxy.h"
#include "features/activities/YULActivityProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/EachMinute.h"

namespace G {

void NewActivityItemView::Fields(Binder& b) {
  ActivityEntry::Fields(b);
  b.Part(txtOpenTime, "TxtOpenTime");
}

void NewActivityItemView::setData(const Ptr<ActivityVO>& vo) {
  ActivityEntry::setData(vo);
  // This shows the count against the configured recommended times, which lie in the config row.
  txtProgress->SetText(Format("{0}/{1}", vo->num, vo->gameSystemPo->recommendTimes));
  txtOpenTime->SetText(YULActivityProxy::getActShowTime(vo->id));
  const Look look = LookOf(vo->Offer());
  ShowPart(btnGoTo, look.go);
  ShowPart(btnTakeReward, look.take);
  ShowPart(txtOpenTime, !look.take);
  // The status text takes the place of the buttons, so it shows only when neither of them does.
  ShowPart(txtCompleted, !look.go && !look.take);
  txtCompleted->SetText(look.status);
  setUIGray(look.gray);
  // This comes after the look is set, and asks for the reward only if no request for it is out.
  if (look.take) TakeWaitingReward();
}

void NewActivityItemView::onTakeRewardClick() {
  // The request goes out at once, unlike in the live-point entries, which play an effect and wait
  // first.
  YULActivityLivePointBoxProxy::Instance()->takeActiveDegreeReward(data->id);
}

NewActivityItemView::Look NewActivityItemView::LookOf(ActivityOffer offer) {
  switch (offer) {
    case ActivityOffer::TooEarly:
      // A look given by its status alone leaves all three flags false: no button, and not grey.
      return {"开服第三天开启"};
    case ActivityOffer::LevelTooLow:
      return {"未达到等级"};
    case ActivityOffer::NoGuild:
      return {"请先加入帮会"};
    case ActivityOffer::Done:
      return {.status = Localized(21801408), .gray = true};
    case ActivityOffer::Box:
      return {.take = true};
    case ActivityOffer::Go:
      return {.go = true};
    case ActivityOffer::Over:
      return {.status = Localized(21801515), .gray = true};
    case ActivityOffer::Later:
      // Leaves the switch for the coloured text below, the only status that has a colour of its
      // own.
      break;
  }
  return {ColorUtil::ColorText("00B018FF", Localized(21801830))};
}

void NewActivityView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(itemTemplate, "ItemTemplate");
  b.Part(itemParent, "ItemScroll/Viewport/Content");
}

NewActivityMediator::NewActivityMediator() : WindowMediator("NewActivityMediator") {
  On(NotificationConstant::NEW_ACTIVITY_VIEW_OPEN, &NewActivityMediator::showView);
  On(NotificationConstant::ACTIVITY_NUMER_UPDATE, &NewActivityMediator::Refresh, When::Live);
}

bool NewActivityMediator::IsListed(const GameSystemPo& row) {
  constexpr int kNeverOpens = 999;
  // A position of 0 or the opening level 999 keeps a row off this page, whatever today's list
  // says.
  return row.pageType == ActivityVO::kLimitedPage && row.position != 0 && row.openLv != kNeverOpens;
}

void NewActivityMediator::showView(const Ref<SceneNode>& page) {
  // The page has to be adopted first, as Refresh reads the template and the parent from the view.
  view.Adopt(page);
  Refresh();
  // Opening times and offers are asked for again on each run, so entries can change without any
  // notification.
  EachMinute("NewActivityMediator", view, [this] { Refresh(); });
}

void NewActivityMediator::Refresh() {
  const auto hall = YULActivityProxy::Instance();
  const auto make = [this] { return SceneNode::Copy(RefTo(&view->itemTemplate->Node()), view->itemParent); };
  hall->updateListActivityByLv();
  for (const auto& vo : hall->getTodayList()) {
    if (IsListed(*vo->gameSystemPo)) view->dicItemView.Show(vo, make);
  }
  // This goes over the kept entries and not over today's list, as an entry from an earlier day is
  // no longer in that list.
  for (const auto& entry : view->dicItemView.All()) ShowPart(entry, YULActivityProxy::isTodayActivity(entry->data->id));
  view->dicItemView.Sort(YULActivityProxy::getSortScore);
}

}  // namespace G
