/*
 * Fills rows whose rewards depend on paying: the claim state picks one of three nodes, with the
 * claim button under the first and the way to the recharge page under the second. Step rows add
 * their progress in brackets to this.
 */
#include "features/events/widgets/PayTargets.h"

#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/RewardCells.h"
#include "features/recharge/OpenRecharge.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"

namespace G {

void PayTargetRow::Fields(Binder& b) {
  b.Parts(gobjStates, "State{0}", 0, 2);
  b.Part(btnGet, "State0/BtnGet");
  b.Part(btnGoWay, "State1/BtnGoWay");
  b.Part(gobjLayoutReward, "LayoutReward");
}

void PayTargetRow::Show(Claim state, const std::vector<IdNumberVo>& rewards, std::function<void()> claim) const {
  // Claim values other than Ready and NotYet fall to State2.
  CUtils::SetGobjStates(gobjStates, state == Claim::Ready ? 0 : state == Claim::NotYet ? 1 : 2);
  Click(btnGet, std::move(claim));
  Click(btnGoWay, &OpenRecharge);
  FillItemCells(gobjLayoutReward, rewards);
}

std::string PayTargetRow::Progress(int score, int needScore) {
  // Capped at the goal: 120 of 100 reads 100/100.
  return Format("{0}/{1}", std::min(score, needScore), needScore);
}

void PayStepRow::Fields(Binder& b) {
  PayTargetRow::Fields(b);
  b.Part(txtName, "NameText");
}

void PayStepRow::ShowProgress(int total, int needScore) const {
  txtName->SetText(Format("({0})", Progress(total, needScore)));
}

void PayStepsView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(txtLeftTime, "LeftTimeText/Value");
}

}  // namespace G
