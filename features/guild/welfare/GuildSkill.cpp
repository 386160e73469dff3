/*
 * Binds the nodes of the guild skill window and draws its pieces: the cells of the scrolling list
 * and the panel for the chosen skill. A click on a cell goes out as CLICK_GUILD_SKILL with the
 * cell itself, and the receiver decides what is selected. ShowSkill has to run before
 * ShowObstacle, because it hides the label in which the obstacle is written.
 */
#include "features/guild/welfare/GuildSkill.h"

#include "config/records/InternalForcePo.h"
#include "engine/widgets/LoopList.h"
#include "features/guild/GangProxy.h"
#include "features/guild/OwnNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"

namespace G {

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
    // The copy keeps the callable alive during the call, even if the click leads to this cell
    // being filled again and OnClickAction being replaced.
    if (const auto act = OnClickAction) act(*this);
  });
}

void GuildSkillItemCell::UpdateItemCell(Row<InternalForcePo> skill) {
  const bool locked = GangProxy::Instance()->GuildSkillUnLock(skill) != 0;
  po = skill;
  Node().SetName(std::to_string(po->id));  // guides point at it
  icon->SetSprite("GuildSkillIcon", po->icon.Text());
  level->SetText(Format("{0}{1}", po->lv, Localized(21801304)));
  level->Node().Parent()->SetActive(!locked);
  unlock->SetActive(locked);
  // A refilled cell starts without its mark, as it may have shown another skill before;
  // GuildSkillMediator::ClickSkill marks the selected one after an update.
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
  Localize(costPanel, kCostText);
  const std::string building = Localized(13700002);
  Localize(upgradeTitle, 19911063, building);
  Localize(curNanme, 19911064, building);
  HideParts(rulePanel, upgradePanel);
}

void GuildSkill::ShowSkill(const InternalForcePo& skill) const {
  // Descriptions are numbered by skill type, not by level: type 3 reads text 20610003 at every
  // level.
  constexpr int kDescriptions = 20'610'000;
  Localize(skillName, skill.name);
  Localize(TxtDes, kDescriptions + skill.type);
  // Both start hidden, so the caller shows exactly what applies: the cost, an obstacle, or neither
  // when there is no further level.
  HideParts(costPanel, costTips);
}

void GuildSkill::ShowObstacle(int headingId, const std::string& obstacle) const {
  costTips->SetText(Format("{0}：\n\n<color=red>{1}</color>", Localized(headingId), obstacle));
  ShowPart(costTips, true);
}

void GuildSkill::SetBtnLearnGray(bool isGray) const { SetGrey(BtnLearn, isGray); }

}  // namespace G
