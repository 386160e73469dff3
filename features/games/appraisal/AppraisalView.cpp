/*
 * Draws the appraisal page: a ring of prize slots, the week's rewards, the wish bar, the token
 * counts and the wait for a free draw. The mediator fills it through SetData and starts a run
 * through ShowDraw. SelectPrize then moves the highlight over the slots listed in AppraisalProxy's
 * rewardReadyList and at its end calls onDrawShown, which must be set by then. Init numbers the
 * slots and has to run before SetData, because each slot finds its prize by that number.
 */
#include "features/games/appraisal/AppraisalView.h"

#include "config/StaticGroup.h"
#include "config/helpers/ShowTimeUtil.h"
#include "config/records/NewItemPo.h"
#include "engine/core/Random.h"
#include "engine/scene/Clock.h"
#include "engine/widgets/Slider.h"
#include "features/games/AppraisalProxy.h"
#include "features/games/OwnNotes.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/ItemLook.h"
#include "framework/EmberFacade.h"
#include "ui/Widgets.h"
#include "util/TimerMgr.h"

namespace G {

void AppraisalItemView::Fields(Binder& b) {
  b.Part(effect, "winning");
  b.Part(normal, "BG1");
  b.Part(special, "BG2");
  b.Part(itemCell, "ItemCell");
  b.Part(cheng, "Cheng");
  b.Part(imgNum, "Num");
}

// Besides setting the number, this clears the marks of an earlier draw, which is why SelectPrize
// calls Init again between its two parts.
void AppraisalItemView::SetIndex(int slot) {
  index = slot;
  HideParts(effect, cheng, imgNum);
}

void AppraisalItemView::SetData(const AppraisalVO& vo) const {
  const auto& [item, count, kind, place] = vo.GetPrize().at(index);
  itemCell->UpdateItemCell2(item, count);
  ShowPart(normal, kind == AppraisalVO::kCommon);
  ShowPart(special, kind != AppraisalVO::kCommon);
}

void AppraisalItemView::SetEffectOn(int timesWon) const {
  ShowPart(effect, true);
  // 0 and 1 just light the slot; 3 adds cheng and the sprite RedEnvelope3.
  if (timesWon < 2) return;
  ShowPart(cheng, true);
  ShowPart(imgNum, true);
  imgNum->SetSprite("numberOld", Format("RedEnvelope{0}", timesWon));
}

void AppraisalItemView::SetEffectoff() const { ShowPart(effect, false); }

void AppraisalRewardItem::Fields(Binder& b) {
  b.Part(itemCell, "ItemCell");
  b.Part(redPoint, "RedPoint");
  b.Part(text, "Text");
}

void AppraisalView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(texWish, "Panel/BG/WishValue");
  b.Part(imgWish, "Panel/BG/Filled");
  b.Part(texOrder, "Panel/BG/Order/Value");
  b.Part(texFreeTimer, "Panel/BG/FreeTimer");
  b.Part(btnOneAppraisal, "Panel/BG/one");
  b.Part(texOneAppraisal, "Panel/BG/one/Text");
  b.Part(imgOneAppraisal, "Panel/BG/one/Icon");
  b.Part(btnFreeAppraisal, "Panel/BG/free");
  b.Part(btnAutoAppraisal, "Panel/BG/auto");
  b.Part(texAutoAppraisal, "Panel/BG/auto/Text");
  b.Part(imgAutoAppraisal, "Panel/BG/auto/Icon");
  b.Part(texPlusTime, "Panel/TxtTime/Value");
  b.Part(texTimes, "Panel/Times/Value");
  b.Part(slider, "Panel/RewardBar");
  b.EachChild(grid_, "Panel/Prizes", 20);
  b.EachChild(rewards, "Panel/Rewards", AppraisalVO::kRewards);
  b.Part(mask, "Panel/Mask");
  b.Part(txtJade, "IconJade/Value");
  b.Part(sweepPanel, "sweepPanel");
  b.Part(closeSweep, "sweepPanel/ok");
  b.Part(btnContinue, "sweepPanel/continue");
  b.Part(texContinueNum, "sweepPanel/continue/text");
  b.Part(awardParent, "sweepPanel/Drops/view/content");
  b.Part(texSweepOrder, "sweepPanel/Order/Value");
  b.Field(tempTimer, "tempTimer");
}

void AppraisalView::Created() {
  // Cells of a grid with five to a row: along the top, down the right side, back along the bottom
  // and up the left. The six inside, 6 to 8 and 11 to 13, take no prize. The position in this list
  // is the slot number, so slot 5 is cell 9.
  static constexpr int kRing[AppraisalVO::kSlots] = {0, 1, 2, 3, 4, 9, 14, 19, 18, 17, 16, 15, 10, 5};
  BaseUIView::Created();
  for (const int cell : kRing) prizes.push_back(grid_.at(cell)->Get<AppraisalItemView>());
  engine::Random::Seed(Clock::UtcNow() % 1000);
}

// Hiding the page has ended the run of a draw that is still to be granted.
void AppraisalView::Enabled() {
  if (AppraisalProxy::Instance().rewardReadyList.empty()) return;
  EmberFacade::SendNotification(NotificationConstant::APPRAISAL_DRAW_READY);
}

void AppraisalView::Init() const {
  for (int slot = 0; const auto& prize : prizes) prize->SetIndex(slot++);
}

void AppraisalView::SetData(const AppraisalVO& vo) {
  constexpr float kFullWish = 1000;
  for (const auto& prize : prizes) prize->SetData(vo);
  SetAccumulate(vo);
  SetOwn2(vo.GetOwn2Num());
  SetTexTimes(vo.GetDrawTimeThisWeek());
  SetTxtWish(vo.GetPrayValue());
  imgWish->SetFillAmount(static_cast<float>(vo.GetPrayValue()) / kFullWish);
  SetSlider(vo);
  SetOrder(vo);
  SetFreeTimes();
}

void AppraisalView::SetAccumulate(const AppraisalVO& vo) const {
  const auto entries = vo.GetAccumulate();
  // Both lists are read with the same index below, so unequal lengths leave the row as it was.
  if (entries.size() != rewards.size()) return;
  for (int i = 0; i < std::ssize(entries); ++i) {
    const auto& [item, count, draws, state] = entries.at(i);
    const auto& reward = rewards.at(i);
    reward->itemCell->UpdateItemCell2(item, count);
    reward->itemCell->onClickAction = [this, i](const Any&) { onRewardPressed(i); };
    reward->text->SetText(state == AppraisalVO::kTaken ? "已领取" : Format("{0}次", draws));
    ShowPart(reward->redPoint, state == AppraisalVO::kReady);
  }
}

void AppraisalView::SetOwn2(int count) const { txtJade->SetText(std::to_string(count)); }

void AppraisalView::SetTexTimes(int draws) const { texTimes->SetText(std::to_string(draws)); }

void AppraisalView::SetTxtWish(int wish) const { texWish->SetText(std::to_string(wish)); }

void AppraisalView::SetSlider(const AppraisalVO& vo) const { slider->SetValue(vo.GetCanTakeRate()); }

void AppraisalView::SetOrder(const AppraisalVO& vo) const {
  // With 4 tokens the text is 4/9 in red, with 12 it is 12/9 in the usual colour.
  const char* form = vo.IsEnoughByOwn1(kManyDrawsCost) ? "{0}/{1}" : "<color=#ff0000>{0}/{1}</color>";
  texOrder->SetText(Format(form, vo.GetOwn1Num(), kManyDrawsCost));
}

void AppraisalView::SetLeftTime(int seconds) const { texPlusTime->SetText(ShowTimeUtil::convertSecToStr(seconds)); }

void AppraisalView::SetDrawLabels(const AppraisalVO& vo) const {
  texOneAppraisal->SetText("鉴宝一次");
  texAutoAppraisal->SetText("鉴宝十次");
  for (const auto& icon : {imgOneAppraisal, imgAutoAppraisal}) ItemIcon(icon, vo.Token().itemId);
}

void AppraisalView::SetFreeTimes() {
  const int left = ShowFreeTime();
  ShowPart(texFreeTimer, left > 0 && AppraisalProxy::Instance().showFreeTime);
  // Each tick reads freeTime afresh instead of counting for itself, and false ends the countdown:
  // when the page is gone or the wait is over.
  CountDown(kFreeTimer, left, [self = RefTo(this)](int) {
    if (!self) return false;
    if (self->ShowFreeTime() > 0) return true;
    ShowPart(self->btnFreeAppraisal, true);
    ShowPart(self->texFreeTimer, false);
    return false;
  });
}

// Answers the seconds that are left.
int AppraisalView::ShowFreeTime() const {
  const int left = AppraisalProxy::Instance().freeTime;
  const auto [days, hour, minute, second] = ShowTimeUtil::getLeftDayHourMinSec(left);
  // Pads to two digits: 3725 seconds read 01:02:05.
  const auto two = [](int number) { return Format("{0:00}", number); };
  texFreeTimer->SetText(
      Format(KLocalization::GetLocalString("{0}:{1}:{2} 后免费"), two(hour), two(minute), two(second)));
  return left;
}

void AppraisalView::ShowSweepPanel() const {
  const auto& won = AppraisalProxy::Instance().rewardList;
  const int count = static_cast<int>(won.size());
  ShowPart(sweepPanel, true);
  // Copied as it stands, red markup included, so SetOrder must have run since the tokens changed;
  // OnGranted sees to that by calling Unblock first.
  texSweepOrder->SetText(texOrder->GetText());
  while (awardParent->ChildCount() < count) setParent(RefTo(&ItemCell::Create()->Node()), awardParent);
  FillCells(awardParent->Children(), count, [&](SceneNode& cell, int i) {
    cell.Get<ItemCell>()->UpdateItem(G::Find<NewItemPo>(won.at(i).key), won.at(i).value);
  });
}

void AppraisalView::ShowDraw() {
  StopRoutines();
  // A hidden page starts nothing; Enabled asks for the run when it is shown again.
  if (Node().ActiveInScene()) StartRoutine(SelectPrize());
}

// One lap for show, then on from each slot that was won to the next.
Routine AppraisalView::SelectPrize() {
  auto& model = AppraisalProxy::Instance();
  // A copy, since the proxy's list may change while the routine waits.
  const auto won = model.rewardReadyList;
  Init();
  for (int slot = 0; slot < AppraisalVO::kSlots; ++slot) {
    prizes.at(slot)->SetEffectOn(0);
    HideSelect(slot, true);
    co_await Seconds(tempTimer);
  }
  Init();
  std::array<int, AppraisalVO::kSlots> timesWon{};
  int slot = 0;
  // Each win is a goal, met in order, and the walk steps on after it, so a repeated slot costs a
  // full lap: for {3, 3} the highlight reaches 3, walks 14 steps and counts it a second time. A
  // goal outside the ring would never be met, and the loop would not end.
  for (auto goal = won.begin(); goal != won.end(); slot = (slot + 1) % AppraisalVO::kSlots) {
    const bool reached = slot == *goal;
    if (reached) ++timesWon.at(*goal++);
    prizes.at(slot)->SetEffectOn(timesWon.at(slot));
    HideSelect(slot, false);
    if (!reached) co_await Seconds(tempTimer);
  }
  // A second run of a draw may see it granted on the way.
  if (model.rewardReadyList == won) onDrawShown(static_cast<int>(won.size()));
}

// After the first lap the slots that were won stay lit.
void AppraisalView::HideSelect(int idx, bool first) const {
  const auto& won = AppraisalProxy::Instance().rewardReadyList;
  for (const auto& prize : prizes) {
    // With {5, 2} slot 2 stays lit from when the highlight passes it on the way to 5, before it
    // has been counted.
    if (prize->index != idx && (first || std::ranges::count(won, prize->index) == 0)) prize->SetEffectoff();
  }
}

}  // namespace G
