/*
 * Binds the soul window's parts and draws its panels from a SoulPo and the state in SoulProxy. The
 * window picks one of Activation, LevelUp and SkillGet and calls its Show; these methods don't
 * choose between themselves or send requests. Costs in two of the panels go through ShowCosts,
 * which compares them with the bag. Fields has to run first, as it gives the nested structs the
 * parts that Show writes to.
 */
#include "features/pets/souls/SoulView.h"

#include "config/helpers/ColorUtil.h"
#include "config/records/PassiveSkillPo.h"
#include "config/records/SoulLevelPo.h"
#include "config/records/SoulPo.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/pets/SoulProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"
#include "ui/helpers/NADUtils.h"
#include "ui/previews/RoleShowModelView.h"
#include "ui/widgets/CommonProgressBar.h"

namespace G {

void SoulView::Activation::Fields(Binder& b, const std::string& path) {
  b.Part(panel, path);
  b.Part(title, path + "/ActivationTitle");
  b.Part(texActivationLv, path + "/Lv");
  b.EachChild(cells, path + "/ItemRoot", kCostCells);
  // The same node is bound twice, as the picture to grey and as the button to click.
  b.Part(imgButton, path + "/Button");
  b.Part(button, path + "/Button");
  b.Part(redPoint, path + "/Button/RedPoint");
}

void SoulView::Activation::Show(Row<SoulPo> po) const {
  // Without costs or a prerequisite there is nothing to list, so the title goes too.
  title->SetActive(!po->typeValue.Empty() || !po->unLockSoul.Empty());
  ShowCosts(cells, ReadEntries<ConsumptionVo>(po->typeValue));
  ShowPrerequisite(po->unLockSoul);
  const bool ready = SoulProxy::Instance().GetActivationState(po) == SoulActivationState::CanActive;
  SetGrey(imgButton, !ready);
  redPoint->SetActive(ready);
}

void SoulView::Activation::ShowPrerequisite(Cell unLockSoul) const {
  ShowPart(texActivationLv, !unLockSoul.Empty());
  if (unLockSoul.Empty()) return;
  // Read after the test for an empty cell. A gate of level 10 is green once HasReached holds for
  // it, and red before.
  const auto needed = ReadEntry<SoulLevelGate>(unLockSoul);
  const auto color = SoulProxy::Instance().HasReached(needed) ? ColorUtil::COLOR_UI_GREEN : ColorUtil::COLOR_UI_RED;
  const auto name = Localized(G::Find<SoulPo>(needed.id)->name);
  texActivationLv->SetText(
      ColorUtil::ColorText(color, Format(KLocalization::GetLocalString("{0}达到{1}级"), name, needed.level)));
}

void SoulView::LevelUp::Fields(Binder& b, const std::string& path) {
  b.Part(panel, path);
  b.Part(texExp, path + "/Exp");
  b.Part(texLv, path + "/Level");
  b.EachChild(cellList, path + "/ItemRoot", SoulProxy::kExpItems.size());
  b.Part(progress, path + "/Progress");
  b.Part(txtSelectedLevelUpMaterial, path + "/SelectItem/Text");
  b.Part(hint, path + "/Hint");
}

// A missing row for level + 1 marks the last level: the experience text is blank, the hint hidden
// and the bar full at 1. Otherwise 30 of 100 shows as 30/100.
void SoulView::LevelUp::Show(int level, int exp) const {
  const auto next = G::Find<SoulLevelPo>(level + 1);
  texLv->SetText(std::to_string(level));
  texExp->SetText(next ? Format("{0}/{1}", exp, next->Exp) : "");
  ShowPart(hint, bool(next));
  progress->SetChangeType(ValueChangeType::Lerp, 0.1f);
  progress->SetDest(level, next ? NADUtils::GetProgressBarValue(exp, next->Exp) : 1);
  FillCells(cellList, SoulProxy::kExpItems.size(), [](SoulPropItem& cell, int i) {
    const int item = SoulProxy::kExpItems.at(i);
    // The cost of 0 makes the cell show how many are in the bag.
    cell.UpdateItem(item, ItemProxy::Instance()->GetParcelItemNumByID(item), 0);
  });
}

void SoulView::SkillGet::Fields(Binder& b, const std::string& path) {
  b.Part(panel, path);
  b.EachChild(cells, path + "/ItemRoot", kCostCells);
  b.Part(button, path + "/Button");
  b.Part(redPoint, path + "/Button/RedPoint");
  b.Part(nextSkill, path + "/Skill");
  b.Part(skillDescribe, path + "/TxtSkill");
}

void SoulView::SkillGet::Show(Row<SoulPo> po, int waiting) const {
  const auto skill = SoulProxy::GetSkillId(po, waiting);
  // Passing true draws the waiting skill in colour and without its lock, as a preview of what is
  // unlocked next.
  nextSkill->UpdateSkill(true, skill.id, skill.level);
  skillDescribe->SetText(G::Find<PassiveSkillPo>(skill.id)->descrip());
  ShowCosts(cells, SoulProxy::SkillCost(po, waiting));
  const bool ready = SoulProxy::Instance().IsCanUnlockSkill(po);
  redPoint->SetActive(ready);
  SetDisabled(button, !ready);
}

void SoulView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "CanvasModel/btn_close");
  b.Part(upEffectRoot, "upEffectRoot");
  b.Part(activationEffectRoot, "activationEffectRoot");
  b.Part(modelEffect, "ModelEffect");
  b.Part(loop, "CanvasModel/Panel/SoulList/Loop/Viewport/Content");
  b.Part(soulItem, "CanvasModel/Panel/SoulList/SoulItem");
  b.Part(imgSoulName, "CanvasModel/Content/SoulName");
  b.Part(txtTotalPower, "CanvasModel/TotalPower/Text");
  b.Part(roleShowModel, "CanvasModel/RoleShowModel");
  attributes.Fields(b, "CanvasModel/Bg2/Right/AttrPanel");
  b.EachChild(skillIcons, "CanvasModel/Skill", 4);
  activation.Fields(b, "CanvasModel/Bg2/Right/Activation");
  levelUp.Fields(b, "CanvasModel/Bg2/Right/LevelUp");
  skillGet.Fields(b, "CanvasModel/Bg2/Right/SkillGet");
  tips.Fields(b, "CanvasModel/SoulSkillTips");
}

void SoulView::Created() {
  BaseUIView::Created();
  roleShowModel->InitPanel();
}

void SoulView::ShowSkills(Row<SoulPo> po) const {
  // Empties the four slots first, since a soul may have fewer skills and would keep icons of the
  // one before. More than four skills would make at() throw.
  for (const auto& slot : skillIcons) slot->Init();
  int place = 0;
  for (const auto [id, level] : SoulProxy::Skills(po)) {
    // A true from SoulSkillIsLock is passed on as active, which draws the skill without its lock.
    skillIcons.at(place++)->UpdateSkill(SoulProxy::Instance().SoulSkillIsLock(po->id, level), id, level);
  }
}

void SoulView::ShowCosts(const std::vector<Ref<ItemIconCell>>& cells, const std::vector<ConsumptionVo>& costs) {
  FillCells(cells, static_cast<int>(costs.size()), [&](ItemIconCell& cell, int i) {
    const auto [item, count] = costs.at(i);
    cell.UpdateItemById(item, count);
    // Enough stock leaves the cell as UpdateItemById drew it. With 3 in the bag and a cost of 5,
    // the needed 5 is written in red, not the stock.
    if (ItemProxy::Instance()->GetParcelItemNumByID(item) >= count) return;
    ShowPart(cell.txtItemCount, true);
    cell.txtItemCount->SetText(ColorUtil::ColorText(ColorUtil::COLOR_UI_RED, NADUtils::NumToAdvancedChinese(count)));
  });
}

}  // namespace G
