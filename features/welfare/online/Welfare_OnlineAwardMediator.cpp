/*
 * Counts the time online from the last number the server told and shows which rewards are reached,
 * claimed or still ahead. Refresh takes over a new number and registers Update with the main loop,
 * which advances the count until no step is left to reach. UpdateData redraws the page from the
 * proxy's states. A click on a reward goes out as a notification and comes back to RequestAward.
 */
#include "features/welfare/online/Welfare_OnlineAwardMediator.h"

#include "boot/MainLoop.h"
#include "engine/scene/Clock.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "features/welfare/OwnNotes.h"
#include "ui/Widgets.h"

namespace G {

void Welfare_OnlineAwardItem::Fields(Binder& b) {
  b.Part(itemCellView, "ItemCell");
  b.Part(img_mask, "Image_mask");
  b.Part(text_time, "Text_time");
  b.Part(img_isget, "ImgHasGet");
  b.Part(img_get, "Image_get");
  b.Part(img_cantGet, "Image_cantGet");
}

void Welfare_OnlineAwardItem::IninSatae(int minutes, const Reward& reward, OnlineAwardState state) const {
  using enum OnlineAwardState;
  // Received and unreached steps share one colour, as hex digits ignore case; just the claimable
  // step stands out.
  const char* colour = state == Received ? "#4D5061FF" : state == CanReceived ? "#B6752FFF" : "#4D5061fF";
  text_time->SetText(Format("<color={0}>{1}{2}</color>", colour, minutes, Localized(21800057)));
  itemCellView->UpdateItemCell2(reward.itemId, reward.itemNum);
  ShowPart(img_mask, state == Received);
  ShowPart(img_isget, state == Received);
  ShowPart(img_get, state == CanReceived);
  ShowPart(img_cantGet, state == UnReceived);
}

void Welfare_OnlineAwardView::Fields(Binder& b) {
  constexpr int kSteps = 4;
  BaseUIView::Fields(b);
  b.Part(text_time, "Text_time");
  b.EachChild(listItem, "List", kSteps);
}

Welfare_OnlineAwardMediator::Welfare_OnlineAwardMediator() : WindowMediator("Welfare_OnlineAwardMediator") {
  namespace N = NotificationConstant;
  using Me = Welfare_OnlineAwardMediator;
  // Registered without When::Live, because the count must take in new numbers while no page is
  // open. The handlers check view themselves.
  On(N::WELFARE_ONLINRPANELOPEN, &Me::Show);
  On(N::ShowOrRefreshView, &Me::Refresh);
  On(N::ONLINEAWARD_GET, &Me::RequestAward);
  On(N::CLOASEONLINEVIEW, &Me::UpdateData);
}

std::string Welfare_OnlineAwardMediator::GetTime(std::int64_t seconds) {
  // Minutes do not roll over into hours: 3725 seconds give 62 and 05.
  return Format("{0:00}{1}{2:00}{3}", seconds / 60, Localized(21800051), seconds % 60, Localized(21800014));
}

void Welfare_OnlineAwardMediator::Show(const Ref<SceneNode>& page) {
  // A page already held is not adopted again, but fresh data is requested each time.
  if (!view && view.Adopt(page)) UpdateData();
  OnlineAwardProxy::RequestData();
}

// With seconds from the server, without when a step has been reached.
void Welfare_OnlineAwardMediator::Refresh(const std::optional<std::int64_t>& seconds) {
  // Tests for presence, not for zero: a told 0 restarts the count, too.
  if (seconds) ReflushDate(*seconds);
  UpdateData();
}

void Welfare_OnlineAwardMediator::ReflushDate(std::int64_t seconds) {
  const auto& online = OnlineAwardProxy::Instance();
  totalSecond = secondsTold_ = seconds;
  toldAt_ = Clock::RealTime();
  if (online.IsShow() && online.HasStepAhead())
    MainLoop::RegisterLoopTarget({this, &Welfare_OnlineAwardMediator::Update});
}

void Welfare_OnlineAwardMediator::Update() {
  // Measured from the told moment instead of summed by frame, so rounding does not add up. Told
  // 100, then 2.7 seconds later: 102.
  const auto counted = secondsTold_ + static_cast<std::int64_t>(Clock::RealTime() - toldAt_);
  // Several frames fall into one second; only the first of them goes on.
  if (counted <= totalSecond) return;
  totalSecond = counted;
  auto& online = OnlineAwardProxy::Instance();
  if (view && online.HasStepAhead()) view->text_time->SetText(GetTime(totalSecond));
  // Compared with >=, since a long frame can jump over the exact second.
  if (online.reached != 0 && totalSecond >= online.reached) online.ChangeState(online.reached);
  // Read again after ChangeState, which may have moved it; 0 means that there is nothing more to
  // wait for.
  if (online.reached == 0) MainLoop::UnregisterLoopTarget({this, &Welfare_OnlineAwardMediator::Update});
}

void Welfare_OnlineAwardMediator::UpdateData() {
  if (!view) return;
  const auto& online = OnlineAwardProxy::Instance();
  view->text_time->SetText(online.HasStepAhead() ? GetTime(totalSecond) : Localized(21801313));
  const auto steps = OnlineAwardProxy::Steps();
  const auto rewards = online.Rewards();
  // One cell for each state; steps and rewards are read at the same index and need an entry there.
  // Steps are in seconds, so 300 is shown as 5 minutes.
  FillCells(view->listItem, std::ssize(online.onlineAwardState), [&](Welfare_OnlineAwardItem& item, int i) {
    item.IninSatae(steps.at(i) / 60, rewards.at(i), online.onlineAwardState.at(i));
    Click(item.img_get, [i] { SendNotification(NotificationConstant::ONLINEAWARD_GET, i); });
  });
}

void Welfare_OnlineAwardMediator::RequestAward(int position) {
  // Nothing is requested unless the backpack check passes.
  if (ItemProxy::Instance()->canPutinBackpack(true)) OnlineAwardProxy::RequestOnLineAward(position);
}

}  // namespace G
