/*
 * Fills the page that lists rewards for a recharged total. Enter() takes over a page that has
 * already been made, remembers its activity and calls setData(), which runs again at each update
 * while the page is live. setData() fetches the activity's state, sorts the reward rows by what
 * can be done with them and hands each row its texts, its claim state and a callback that sends
 * the claim. The view keeps the state as well, because its Frame() goes on refreshing the time
 * left between updates.
 */
#include "features/events/newarea/TotalRechargeGoldMediator.h"

#include "config/helpers/ColorUtil.h"
#include "config/records/StartSLabelPo.h"
#include "features/events/NewAreaProxy.h"
#include "features/events/OwnNotes.h"
#include "features/recharge/OpenRecharge.h"
#include "ui/Widgets.h"
#include "util/Lists.h"
#include "util/RateGate.h"

namespace G {

void TotalRechargeTypeGoldItemView::Fields(Binder& b) {
  b.Part(txtDes, "TxtDes");
  b.Part(txtProgress, "TxtProgress");
  b.Part(parent, "Parent");
  b.Part(btnTakeReward, "BtnTakeReward");
  // The same node as the button: setState() can switch the picture off while the button's text
  // stays visible.
  b.Part(imgTakeReward, "BtnTakeReward");
  b.Part(txtState, "BtnTakeReward/Text");
  b.Part(txtAddition, "TxtAddtion");
}

void TotalRechargeTypeGoldItemView::setData(const ItemDataPo& row, const NewAreaActivitySVO& vo,
                                            std::function<void()> actionTakeReward) {
  const Claim state = vo.getState(row.index);
  ShowNewAreaRewards(parent, row.rewardList, {.plainTip = true});
  txtProgress->SetText(NewAreaProgress(vo.Param0, row.par1, TotalRechargeGoldView::kHighlight));
  txtAddition->SetText(vo.GetPo()->getSubDes());
  txtDes->SetText(TotalRechargeGoldView::Labelled(21801413, row.par1) + Localized(21800493));
  setState(state);
  // The state is captured by value, so a press acts on what the row showed when it was last
  // filled. Only a ready reward calls `take`; the other two states just explain themselves with a
  // tip.
  Click(btnTakeReward, [state, take = std::move(actionTakeReward)] {
    state == Claim::Ready ? take() : Tip(state == Claim::Taken ? 21801412 : 21801411);
  });
}

// State text and progress exclude each other: a reward not yet reached shows its progress, the
// others their text. The picture is on only while there is something to take, so a taken reward is
// left with bare text.
void TotalRechargeTypeGoldItemView::setState(Claim state) {
  Localize(txtState, state == Claim::Taken ? 21801398 : state == Claim::Ready ? 21801414 : 21800764);
  ShowPart(txtState, state != Claim::NotYet);
  ShowPart(txtProgress, state == Claim::NotYet);
  imgTakeReward->SetEnabled(state == Claim::Ready);
}

std::string TotalRechargeGoldView::Labelled(int textId, std::string_view value) {
  return Localized(textId) + ColorUtil::buildColor(value, kHighlight);
}

void TotalRechargeGoldView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(txtTotal, "TxtTotal");
  b.Part(txtDes, "TxtDes");
  b.Part(txtLeftTime, "TxtLeftTime");
  b.Part(itemTemplate, "ItemTemplate");
  b.Part(parent, "Scroll View/Viewport/Content");
  b.Part(btnCharge, "BtnCharge");
}

void TotalRechargeGoldView::Frame() {
  // `data` is null until the mediator has filled the page. The gate spares the text from being
  // rebuilt on each frame.
  if (data && EveryNth(30)) txtLeftTime->SetText(Labelled(21801409, data->GetActivityLastTime()));
}

TotalRechargeGoldMediator::TotalRechargeGoldMediator() : WindowMediator("TotalRechargeGoldMediator") {
  On(NotificationConstant::SHOW_NEWAREAACTIVITYPAGE, &TotalRechargeGoldMediator::Enter);
  On(NotificationConstant::ONUPDATE_NEWAREAACTIVITIES, &TotalRechargeGoldMediator::setData, When::Live);
}

void TotalRechargeGoldMediator::Enter(const Ptr<PageEnterData>& data) {
  view.Adopt(data->Page);
  if (!view) return;
  // Has to be set before setData(), which reads it without a test. The check above comes first
  // because everything after it needs the page.
  StartLPo = data->Po;
  Click(view->btnCharge, OpenRecharge);
  setData();
}

void TotalRechargeGoldMediator::setData() {
  const auto vo = view->data = NewAreaProxy::Instance()->GetActivityByActivityId(StartLPo->activityId);
  const auto rows = SortedRows(*vo);
  const auto prototype = RefTo(&view->itemTemplate->Node());
  FillRows(view->parent, prototype, static_cast<int>(rows.size()), [&](SceneNode& node, int i) {
    // `i` is the place after sorting, while the state is looked up by `row.index`, so sorting
    // can't mix up the states.
    const ItemDataPo& row = rows.at(i);
    const GetRewardRequestVo claim{.activityId = StartLPo->activityId, .id = StartLPo->id, .type = text::Int(row.par1)};
    // The claim is captured by copy, as `row` points into a local vector that is gone by the time
    // of a press.
    node.Get<TotalRechargeTypeGoldItemView>()->setData(row, *vo, [claim] { NewAreaProxy::SendGetReward(claim); });
  });
  view->txtDes->SetText(vo->GetPo()->getTittleDes());
  view->txtTotal->SetText(TotalRechargeGoldView::Labelled(21801410, std::to_string(vo->Param0)));
}

// What can be taken comes first, what has been taken last.
std::vector<ItemDataPo> TotalRechargeGoldMediator::SortedRows(const NewAreaActivitySVO& vo) const {
  // Taken, not yet, ready get 2, 1, 0 and so come out as ready, not yet, taken. Rows with the same
  // place keep the order of the configuration, since the sort is stable.
  const auto place = [&vo](const ItemDataPo& row) {
    const Claim state = vo.getState(row.index);
    return state == Claim::Ready ? 0 : state == Claim::NotYet ? 1 : 2;
  };
  auto rows = NewAreaProxy::analysisData(StartLPo);
  StableSort(rows, [&](const ItemDataPo& a, const ItemDataPo& b) { return place(a) - place(b); });
  return rows;
}

}  // namespace G
