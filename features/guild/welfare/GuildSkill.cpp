#include "features/guild/welfare/GuildSkill.h"

#include "config/StaticGroup.h"
#include "config/helpers/ColorUtil.h"
#include "config/records/InternalForcePo.h"
#include "engine/widgets/LoopList.h"
#include "features/guild/GangProxy.h"
#include "features/items/ItemVO.h"
#include "features/items/ResourcePointProxy.h"
#include "framework/NotificationConstant.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "ui/helpers/NADUtils.h"

namespace G {

static constexpr int kGuildSkillCostText = 19911058;

void GuildSkillItemCell::Fields(Binder& b) {
  b.Part(btn, "IconBG");
  b.Part(icon, "Icon");
  b.Part(level, "Level/Text");
  b.Part(TxtName, "TxtName");
  b.Part(check, "Check");
  b.Part(unlock, "Lock");
  b.Part(redPoint, "RedPoint");
}

void GuildSkillItemCell::Created() {
  Click(btn, [this] {
    if (const auto act = OnClickAction) act(*this);
  });
}

void GuildSkillItemCell::UpdateItemCell(Row<InternalForcePo> skill) {
  const bool locked = GangProxy::Instance()->GuildSkillUnLock(skill) != 0;
  po = skill;
  icon->SetSprite("GuildSkillIcon", po->icon.Text());
  level->SetText(Format("{0}{1}", po->lv, Localized(21801304)));
  level->Node().Parent()->SetActive(!locked);
  unlock->SetActive(locked);
  check->SetActive(false);
  Localize(TxtName, po->name);
  redPoint->SetActive(GangProxy::Instance()->IsUpSkillByPo(po));
}

void GuildSkillItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(cell, "");
}

void GuildSkillItem::ScrollCellContent(const List<Any>& obj) {
  cell->OnClickAction = [](GuildSkillItemCell& clicked) {
    NoteSender::SendNotification(NotificationConstant::CLICK_GUILD_SKILL, RefTo(&clicked));
  };
  cell->UpdateItemCell(obj->at(1).As<Row<InternalForcePo>>());
}

void GuildSkill::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "btn_close");
  b.Rows<GuildSkillItem>(loop, "Loop");
  b.Part(skillName, "NameBG/Text");
  b.Part(TxtDes, "BodyBG/TxtDes");
  b.Part(TxtMax, "BodyBG/TxtMax");
  b.Part(preArr, "BodyBG/Pre/TxtPrev2");
  b.Part(nextArr, "BodyBG/LevelUp/TxtNext2");
  b.Part(costPanel, "BodyBG/TxtCost");
  b.Part(costContrib, "BodyBG/TxtCost/IconContrib/TxtValue");
  b.Part(costGold, "BodyBG/TxtCost/IconGold/TxtValue");
  b.Part(costTips, "BodyBG/TxtCostTips");
  b.Part(skillMax, "BodyBG/Max");
  b.Part(BtnLearn, "BtnLearn");
  b.Part(learnRedPoint, "BtnLearn/RedPoint");
  b.Part(btnRule, "IconRule");
  b.Part(rulePanel, "CommonRule");
  b.Part(BtnCloseRule, "CommonRule/btn_close");
  b.Part(upgradePanel, "UpgradeTis");
  b.Part(BtnCloseUpgrade, "UpgradeTis/btn_close");
  b.Part(upgradeTitle, "UpgradeTis/Bg/TittleBG/Txt");
  b.Part(curNanme, "UpgradeTis/Bg/Content/BG1/TxtName");
}

void GuildSkill::Created() {
  BaseUIView::Created();
  const std::string building = Localized(13700002);
  Localize(costPanel, kGuildSkillCostText);
  Localize(upgradeTitle, 19911063, building);
  Localize(curNanme, 19911064, building);
  HideParts(rulePanel, upgradePanel);
}

void GuildSkill::ShowLocked(const InternalForcePo& skill, int openingLevel) const {
  ShowSkill(skill);
  HideParts(TxtMax, preArr->Node().Parent(), nextArr->Node().Parent(), skillMax);
  ShowObstacle(19911074, Localized(21000002, openingLevel));
  SetBtnLearnGray(true);
}

void GuildSkill::ShowOpen(Row<InternalForcePo> skill, int guildLevel) const {
  const auto next = G::Find<InternalForcePo>(skill->id + 1);
  const int cap = GangProxy::SkillLimit(guildLevel).Value1;
  ShowSkill(*skill);
  ShowPart(TxtMax, true);
  Localize(TxtMax, 19911324, std::min(cap, GangProxy::GetMaxSkillLevelByType(skill->type)));
  preArr->Node().Parent()->SetActive(true);
  preArr->SetText(GangProxy::GetEffectParam(skill));
  nextArr->Node().Parent()->SetActive(bool(next));
  skillMax->SetActive(!next);
  ShowPart(BtnLearn, bool(next));
  SetBtnLearnGray(!next);
  if (!next) return;
  nextArr->SetText(GangProxy::GetEffectParam(next));
  if (cap < next->lv) return ShowObstacle(kGuildSkillCostText, Localized(21000003, guildLevel + 1));
  ShowCost(*skill);
}

void GuildSkill::ShowSkill(const InternalForcePo& skill) const {
  constexpr int kDescriptions = 20'610'000;
  Localize(skillName, skill.name);
  Localize(TxtDes, kDescriptions + skill.type);
  HideParts(costPanel, costTips);
}

void GuildSkill::ShowCost(const InternalForcePo& skill) const {
  const auto cost = GangProxy::GetGuildSkillCost(skill.type, skill.lv);
  const auto write = [](const Ref<Text>& label, const ItemVO& need) {
    const std::string amount = NADUtils::NumToAdvancedChinese(need.num);
    const bool enough = ResourcePointProxy::Instance()->getPoint(need.itemId) >= need.num;
    label->SetText(enough ? amount : ColorUtil::buildColor(amount, "FF0000FF"));
  };
  write(costContrib, *cost->at(0));
  write(costGold, *cost->at(1));
  ShowPart(costPanel, true);
}

void GuildSkill::ShowObstacle(int headingId, const std::string& obstacle) const {
  costTips->SetText(Format("{0}：\n\n<color=red>{1}</color>", Localized(headingId), obstacle));
  ShowPart(costTips, true);
}

void GuildSkill::SetBtnLearnGray(bool isGray) const { CUtils::SetGray(RefTo(&BtnLearn->Node()), isGray); }

}  // namespace G
