/*
 * Shows a placed art with its study progress and the cost of the next level, and sends the
 * requests that raise it. Bind must run before Show, which uses the attribute row stored there.
 * Show works out canStudyCount, which the study button and the outer panel's text for the next
 * level then read. The progress bar and its text are bound by the subclasses, as their layouts
 * keep them at different paths.
 */
#include "features/martial/study/StudyPanel.h"

#include "config/records/NewItemPo.h"
#include "config/records/WuXueLevelPo.h"
#include "config/records/WuXueStudyPo.h"
#include "features/cultivation/JingMaiProxy.h"
#include "features/items/Costs.h"
#include "features/items/ItemProxy.h"
#include "features/martial/widgets/WuXueIcon.h"
#include "features/martial/widgets/WuXueTipView.h"
#include "ui/Widgets.h"
#include "ui/helpers/NADUtils.h"
#include "ui/widgets/Claim.h"
#include "ui/widgets/CommonProgressBar.h"
#include "ui/widgets/ConsumptionCell.h"

namespace G {

void StudyPanel::Fields(Binder& b) {
  b.Part(icon, "WuXueInfo/WuXueIcon");
  b.Part(txtTitle, "WuXueInfo/txtTitle");
  b.Part(goRepairAttribute, "Detail/DesScroll/Viewport/Des/RepairAttribute");
  b.Parts(cells, "StudyMaterial/Consumption/ConsumptionCell{0}", 1, 3);
  b.Part(goCanStudy, "StudyMaterial/CanStudy");
  b.Part(btnStudy, "StudyMaterial/CanStudy/btnStudy");
  b.Part(txtStudyCout, "StudyMaterial/CanStudy/btnStudy/Text");
  b.Part(btnStudy1, "StudyMaterial/CanStudy/btnStudy1");
  b.Part(btnMoreStudy, "StudyMaterial/CanStudy/btnMoreStudy");
  b.Part(imgGou, "StudyMaterial/CanStudy/btnMoreStudy/imgGou");
  b.Part(goNoStudy, "StudyMaterial/NOStudy");
  b.Part(txtNoStudy, "StudyMaterial/NOStudy/txtDes");
  b.Part(goFull, "StudyMaterial/Full");
}

void StudyPanel::Bind(const Ref<WuXueTipAttribute>& attributeRow) {
  attributeRow_ = attributeRow;
  // The count is read at the click, so it is the one from the latest Show.
  ClickEnabled(btnStudy, [this] { Study(canStudyCount); });
  ClickEnabled(btnStudy1, [this] { Study(1); });
  Click(btnMoreStudy, RoleWuXueSlotProxy::SetQuickStudyWuXue);
  imgGou->SetActive(RoleWuXueSlotProxy::IsQuickStudy);
  progressBar->SetChangeType(ValueChangeType::Uniform, 0.5f);
}

// Needs a placement with an art, which is used unchecked.
void StudyPanel::Show(const PlacedArt& placed) {
  placed_ = placed;
  const auto& arts = WuXueProxy::Instance();
  const auto stage = arts.StudyStageOf(placed.art);
  txtTitle->SetText(placed.art->po->name());
  icon->UpdateWuXue(placed.art);
  txtProgress->SetText(Format("{0}/{1}", stage.stepLv, stage.stepMaxLv));
  progressBar->SetDest(0, NADUtils::GetProgressBarValue(stage.stepLv, stage.stepMaxLv));
  attributeRow_->FillInto(goRepairAttribute, arts.GetRepairAttribute(placed.art),
                          WuXueProxy::GetNextLevelRepairAttribute(placed.art->studyLv));
  ShowRequirement();
  ShowCost();
}

// Study rows are taken to be numbered from 0 without gaps, so 101 rows mean a highest level of
// 100.
int StudyPanel::HighestLevel() { return static_cast<int>(All<WuXueStudyPo>().size()) - 1; }

// The next levels of this stage that the cultivation allows and that the bag pays together.
int StudyPanel::AffordableLevels(const Ptr<WuXueVo>& art) {
  const auto stage = WuXueProxy::Instance().StudyStageOf(art);
  // The smallest limit wins. An art at level 27 of 100, with 7 of 10 steps done in its stage, can
  // rise by at most 3, or by less if the quick study count is smaller.
  const int most = std::min(
      {RoleWuXueSlotProxy::QUICK_WUXUE_STUDY_COUNT, HighestLevel() - art->studyLv, stage.stepMaxLv - stage.stepLv});
  // Costs add up per item over the levels. With 50 of an item in the bag and levels at 20 each,
  // the third brings the sum to 60, so the result is 2.
  std::map<int, int> sums;
  int count = 0;
  for (; count < most; ++count) {
    const int level = art->studyLv + count;
    // Cultivation is checked against the row of the level to be reached, while the cost comes from
    // the row of the level being left.
    if (JingMaiProxy::Instance().XiuWeiLevel < Find<WuXueStudyPo>(level + 1)->openLv) break;
    for (const auto& [item, amount] : Find<WuXueStudyPo>(level)->ListCost()) {
      if ((sums[item] += amount) > ItemProxy::Instance()->GetParcelItemNumByID(item)) return count;
    }
  }
  return count;
}

void StudyPanel::ShowCost() {
  const auto& cost = Find<WuXueStudyPo>(placed_.art->studyLv)->ListCost();
  const bool paid = IsInBag(cost);
  ShowCosts(cells, cost);
  // The count is 0 when the stage has no steps left or a condition fails. The floor of 1 keeps the
  // request and the text for the next level at one level or more.
  canStudyCount = std::max(AffordableLevels(placed_.art), 1);
  EnableButton(btnStudy, paid);
  EnableButton(btnStudy1, paid);
  // When even one level can't be paid, the label names the full quick study count instead of 1.
  Localize(txtStudyCout, 19910120,
           NADUtils::NumberToWord(paid ? canStudyCount : RoleWuXueSlotProxy::QUICK_WUXUE_STUDY_COUNT));
}

void StudyPanel::ShowRequirement() {
  const bool full = placed_.art->studyLv >= HighestLevel();
  // At the highest level there is no next row to look up. The 0 then keeps the notice about
  // cultivation away, and only the full notice is shown.
  const int needed = full ? 0 : Find<WuXueStudyPo>(placed_.art->studyLv + 1)->openLv;
  const bool tooLow = JingMaiProxy::Instance().XiuWeiLevel < needed;
  goFull->SetActive(full);
  goCanStudy->SetActive(!full && !tooLow);
  goNoStudy->SetActive(tooLow);
  if (!tooLow) return;
  const auto cultivation = Find<WuXueLevelPo>(needed);
  Localize(txtNoStudy, 19911079, cultivation->FullName());
}

void StudyPanel::Study(int levels) const {
  // A book that is neither an outer nor an inner art has no place, and nothing is sent for it.
  if (const auto place = placed_.Place()) RoleWuXueSlotProxy::StudyWuXue(*place, placed_.position, levels);
}

void OuterStudyPanel::Fields(Binder& b) {
  StudyPanel::Fields(b);
  b.Part(imgArrow, "WuXueInfo/XiuWei/imgArrow");
  b.Part(txtXiuWei, "WuXueInfo/XiuWei/txtXiuWei");
  b.Part(txtNext, "WuXueInfo/XiuWei/txtNext");
  b.Part(progressBar, "WuXueInfo/Progress");
  b.Part(txtProgress, "WuXueInfo/Progress/Text");
  b.Part(txtEffect, "Detail/DesScroll/Viewport/Des/MartialEffect/txtDes");
}

void OuterStudyPanel::Show(const PlacedArt& placed) {
  // Has to come first, as it sets the canStudyCount used below.
  StudyPanel::Show(placed);
  const int level = placed.art->studyLv;
  const bool rises = level < HighestLevel();
  txtEffect->SetText(WuXueProxy::GetMaetialEffectDes(placed.art));
  txtXiuWei->SetText(WuXueProxy::StudyLevelText(level));
  imgArrow->SetActive(rises);
  ShowPart(txtNext, rises);
  // The base has filled the cells with the cost of the last row; an empty list hides them again.
  if (!rises) return ShowCosts(cells, {});
  // At level 12 with a count of 3 this is the text of level 15.
  txtNext->SetText(WuXueProxy::StudyLevelText(level + canStudyCount));
}

void InnerStudyPanel::Fields(Binder& b) {
  StudyPanel::Fields(b);
  b.Part(progressBar, "WuXueInfo/XiuWei/Progress");
  // The outer panel has its level text at this path; here it holds the progress.
  b.Part(txtProgress, "WuXueInfo/XiuWei/txtXiuWei");
}

void ShowCosts(const std::vector<Ref<ConsumptionCell>>& cells, const std::vector<ConsumptionVo>& costs) {
  FillCells(cells, std::ssize(costs), [&](ConsumptionCell& cell, int i) {
    const auto& [item, count] = costs.at(i);
    cell.UpdateCell(item, ItemProxy::Instance()->GetParcelItemNumByID(item), count);
  });
}

}  // namespace G
