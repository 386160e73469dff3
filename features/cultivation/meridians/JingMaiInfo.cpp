/*
 * Fills the panel of the selected meridian. Show splits closed from open: a closed one gets its
 * price, an open one its level and then one of three endings, which are levelling up, breaking
 * through, or a label for the maximum. Sections are hidden first and shown by the branch that
 * needs them, since the same widgets serve whichever meridian is selected. The button handlers are
 * attached from outside.
 */
#include "features/cultivation/meridians/JingMaiInfo.h"

#include "config/helpers/ColorUtil.h"
#include "config/records/DungeonPo.h"
#include "config/records/MeridiansLevelPo.h"
#include "config/records/MeridiansPo.h"
#include "config/records/NewItemPo.h"
#include "features/cultivation/JingMaiProxy.h"
#include "features/items/ItemProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/role/RoleAttributeType.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"
#include "ui/helpers/NADUtils.h"
#include "ui/widgets/ConsumptionCell.h"

namespace G {

// Draws one material and also answers whether enough of it is owned; exactly the amount is enough.
bool JingMaiInfo::BreakStep::Show(const ConsumptionVo& material, std::string_view countFormat) const {
  section->SetActive(true);
  const auto item = Find<NewItemPo>(material.itemId);
  // A step without a known item asks for nothing and counts as fulfilled.
  if (!item) return true;
  const int owned = ItemProxy::Instance()->GetParcelItemNumByID(item->id);
  Localize(txtNeed, 22000010, item->name(), Format(countFormat, NADUtils::NumToAdvancedChinese(material.itemCount)));
  cell->UpdateCell(item, owned, material.itemCount);
  return owned >= material.itemCount;
}

void JingMaiInfo::Fields(Binder& b) {
  b.Part(goNoOpenUp, "NoOpenUp");
  b.Part(txtOpenUp, "NoOpenUp/Label");
  b.Part(openUpItem, "NoOpenUp/ItemIconCell");
  b.Part(btnOpenUp, "NoOpenUp/btnOpenUp");

  b.Part(goOpenUp, "OpenUp");
  b.Part(goMax, "OpenUp/MaxLabel");
  b.Part(imgJingMaiIcon, "OpenUp/imgJingMaiIcon");
  b.Part(txtJingMaiXiuWei, "OpenUp/XiuWeiBg/txtXiuWei");
  b.Part(txtLevel, "OpenUp/txtLevel");

  b.Part(goUpgrade, "OpenUp/Upgrade");
  b.Parts(txtAttributeNames, "OpenUp/Upgrade/WuXueLabel{0}", 1, 3);
  b.Parts(txtAttributeValues, "OpenUp/Upgrade/WuXueValue{0}", 1, 3);
  b.Part(levelUpItem, "OpenUp/Upgrade/ItemIconCell");
  b.Part(txtNeiLiNum, "OpenUp/Upgrade/txtNeiLiNum");
  b.Part(btnLevelUp, "OpenUp/Upgrade/btnLevelUp");

  b.Part(goStartBreak, "OpenUp/StartBreak");
  b.Part(btnStartBreak, "OpenUp/StartBreak/StartBreakButton");

  b.Part(submit.section, "OpenUp/Submit");
  b.Part(submit.txtNeed, "OpenUp/Submit/txtSubmitNum");
  b.Part(submit.cell, "OpenUp/Submit/ConsumptionCell");
  b.Part(submit.button, "OpenUp/Submit/SubmitButton");
  b.Part(txtSubmit, "OpenUp/Submit/SubmitButton/Text");

  b.Part(goChallenge, "OpenUp/Challenge");
  b.Part(txtChallenge, "OpenUp/Challenge/txtChallenge");
  b.Part(btnChallenge, "OpenUp/Challenge/ChallengeButton");
  b.Part(gofinishChallenge, "OpenUp/Challenge/Success");

  b.Part(finish.section, "OpenUp/FinishBreak");
  b.Part(finish.txtNeed, "OpenUp/FinishBreak/txtFinishBreak");
  b.Part(finish.cell, "OpenUp/FinishBreak/ConsumptionCell");
  b.Part(finish.button, "OpenUp/FinishBreak/FinishBreakButton");
}

void JingMaiInfo::Show(const JingMaiVo& meridian) const {
  HideParts(goMax, goUpgrade, goStartBreak, submit.section, goChallenge, finish.section);
  goOpenUp->SetActive(meridian.IsOpen());
  goNoOpenUp->SetActive(!meridian.IsOpen());
  if (meridian.IsOpen()) return ShowOpen(meridian);
  // They open one after the other.
  const auto next = JingMaiProxy::Instance().NextToOpen();
  // With no meridian left to open, next is empty and this one counts as next; the name of next is
  // therefore read below just when it exists.
  const bool isNext = !next || next->id == meridian.id;
  const auto [item, count] = Find<MeridiansPo>(meridian.id)->CostVo();
  openUpItem->UpdateItemById(item, count);
  // When short, the required amount turns red: with 2 owned and 3 needed, a red 3 is shown.
  if (ItemProxy::Instance()->GetParcelItemNumByID(item) < count) {
    ShowPart(openUpItem->txtItemCount, true);
    openUpItem->txtItemCount->SetText(ColorUtil::ColorText("FF0000FF", std::to_string(count)));
  }
  ShowPart(btnOpenUp, isNext);
  isNext ? Localize(txtOpenUp, 70002580) : Localize(txtOpenUp, 70002581, next->name());
}

void JingMaiInfo::ShowOpen(const JingMaiVo& meridian) const {
  const auto level = JingMaiProxy::getMeridiansLevelPo(meridian.grade, meridian.level);
  // The closed half is already hidden at this point, so without a row the panel shows neither
  // half.
  if (!level) return goOpenUp->SetActive(false);
  const int topLevel = JingMaiProxy::getRankMaxLevel(meridian.grade);
  txtLevel->SetText(Format("{0}({1}/{2})", Localized(25882011), meridian.level, topLevel));
  txtJingMaiXiuWei->SetText(level->name());
  imgJingMaiIcon->SetSprite("JingMaiIcon", Format("{0}2", Find<MeridiansPo>(meridian.id)->nameIcon), true);

  // Suppose a grade ends at level 10 and the top grade is 5: grade 3 at level 9 can level up,
  // grade 3 at level 10 must break through, and grade 5 at level 10 is finished.
  if (meridian.level < topLevel) {
    ShowAttributes(meridian, *level);
    ShowLevelUp(level->CostVo());
  } else if (meridian.grade >= JingMaiProxy::Instance().maxRank()) {
    goMax->SetActive(true);
  } else {
    ShowBreak(meridian, *level);
  }
}

void JingMaiInfo::ShowAttributes(const JingMaiVo& meridian, const MeridiansLevelPo& level) const {
  // A row for level + 1 is needed here, which is why the caller first tests that the top level is
  // not reached.
  const auto& next = JingMaiProxy::getMeridiansLevelPo(meridian.grade, meridian.level + 1)->GetAttribute(meridian.id);
  std::vector<std::string> names, values;
  for (const auto& [id, value] : level.GetAttribute(meridian.id)) {
    names.push_back(RoleAttributeType::GetRoleAttributeNameByTypeId(id) + ":");
    // The bracket holds the value at the next level, not the gain: 120 now and 135 next read 120
    // (135).
    values.push_back(Format("{0} <color=#179D01FF> ({1})</color>", value, next.At(id)));
  }
  // Names and values were collected in one pass, so line i of both columns is the same attribute.
  const int count = static_cast<int>(names.size());
  FillCells(txtAttributeNames, count, [&](Text& line, int i) { line.SetText(names.at(i)); });
  FillCells(txtAttributeValues, count, [&](Text& line, int i) { line.SetText(values.at(i)); });
}

void JingMaiInfo::ShowLevelUp(const ConsumptionVo& cost) const {
  // Measured in NEILI points; having exactly the cost is enough.
  const bool lacking = ResourcePointProxy::Instance()->getPoint(ResourcePointType::NEILI) < cost.itemCount;
  goUpgrade->SetActive(true);
  SetDisabled(btnLevelUp, lacking);
  txtNeiLiNum->SetText(
      ColorUtil::ColorText(lacking ? "FF0000FF" : "179D01FF", NADUtils::NumToAdvancedChinese(cost.itemCount)));
  levelUpItem->UpdateItemById(cost.itemId, 0);
}

void JingMaiInfo::ShowBreak(const JingMaiVo& meridian, const MeridiansLevelPo& level) const {
  // Both calls stand on their own because each also draws its section; joined by &&, the second
  // could be skipped and its section stay hidden.
  const bool hasFirst = submit.Show(level.BreakStep2Vo(), "<color=#D35E35FF>{0}</color>");
  const bool hasLast = finish.Show(level.BreakStep4Vo(), "<color=#3160A5FF>{0}" + Localized(21800204) + "</color>");
  const bool passed = meridian.step == JingMaiStep::FinishBreak;
  // A challenge may be passed before, and what was handed in may have been spent.
  txtSubmit->SetText(hasFirst && meridian.step >= JingMaiStep::Challenge ? "已提交" : "提交");
  goChallenge->SetActive(true);
  Localize(txtChallenge, 22000009, Find<DungeonPo>(text::Int(level.breakStep3))->name());
  ShowPart(btnChallenge, !passed);
  gofinishChallenge->SetActive(passed);
  // The last step wants the challenge passed and both materials at hand; one missing disables the
  // button.
  SetDisabled(finish.button, !(passed && hasFirst && hasLast));
}

}  // namespace G
