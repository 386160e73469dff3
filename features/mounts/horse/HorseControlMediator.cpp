/*
 * Shows the horsemanship page: rank, stars, attributes, the price of the next step and the button
 * that buys it. The mediator keeps no copy of the skill; SetData reads it from HorseProxy and
 * redraws the whole page, on opening and when a note tells of a change. The button just sends a
 * request, so the page moves on when the update note arrives and not at the click.
 */
#include "features/mounts/horse/HorseControlMediator.h"

#include "config/helpers/ColorUtil.h"
#include "config/records/HorsemanshipPo.h"
#include "features/items/ItemNotes.h"
#include "features/items/widgets/ItemCell.h"
#include "features/mounts/HorseProxy.h"
#include "features/mounts/OwnNotes.h"
#include "features/mounts/horse/HorseRows.h"
#include "features/role/RoleAttributeType.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"

namespace G {

void HorseControlView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnLvUp, "BtnAddExp");
  b.Part(txtLvUp, "BtnAddExp/Text");
  b.Part(texMaxTips, "MaxTips");
  b.Part(txtRank, "LoopBG/TxtName");
  b.Parts(starMarks, "LoopBG/Curve/{0}/Lit", 1, HorseSkillVO::kSteps - 1);
  b.Part(txtShowAttr, "TxtControl/AttributeView1/ViewPort/Content");
  b.Part(txtRankAttr, "TxtGrade/AttributeView2/ViewPort/Content");
  b.Part(costRoot, "CostBG");
  b.Part(itemTemplate, "ItemCell1");
}

HorseControlMediator::HorseControlMediator() : WindowMediator("HorseControlMediator") {
  namespace N = NotificationConstant;
  On(N::SHOW_HORSE_CONTROL_VIEW, &HorseControlMediator::Show);
  On(N::CLOSE_HORSE_CONTROL_VIEW, &HorseControlMediator::CloseView);
  On(N::HORSE_SKILL_UPDADTE, &HorseControlMediator::SetData, When::Live);
  // Item changes redraw too, since they can alter whether the price is met, and with it the grey
  // of the button.
  On(N::GET_ITEM_NAD, &HorseControlMediator::SetData, When::Live);
}

void HorseControlMediator::Show(const Ref<SceneNode>& page) {
  view.Adopt(page);
  if (!view) return;
  Localize(view->texMaxTips, 40410007);
  Click(view->btnLvUp, [] { HorseProxy::Instance().RequestLvUp(); });
  SetData();
}

void HorseControlMediator::SetData() {
  const HorseSkillVO& skill = HorseProxy::Instance().GetHorseSkill();
  view->txtRank->SetText(Format("{0}{1}", skill.rank, KLocalization::GetLocalString("阶")));
  // The counter is raised before each comparison, so the first mark stands for star 1: with 3
  // stars, marks 1 to 3 are lit and the rest are dark.
  for (int star = 0; const auto& mark : view->starMarks) mark->SetActive(skill.star >= ++star);
  view->txtShowAttr->SetText(ShowAttr(skill));
  view->txtRankAttr->SetText(RankAttr(skill));
  HorseRows::ShowCost(view->costRoot, view->itemTemplate, skill.GetNextCost());
  // The button and the hint for the top level exclude each other. Below the top the button stays
  // visible when the price isn't met, and is merely greyed.
  ShowPart(view->btnLvUp, !skill.IsMaxLv());
  ShowPart(view->texMaxTips, skill.IsMaxLv());
  SetGrey(view->btnLvUp, !skill.IsCostEnough());
  // The next step is either another star or, when the stars of this rank are done, a new rank; the
  // caption tells which.
  view->txtLvUp->SetText(skill.NextIsStar() ? KLocalization::GetLocalString(22200085)
                                            : KLocalization::GetLocalString("升阶"));
}

std::string HorseControlMediator::ShowAttr(const HorseSkillVO& skill) {
  std::string lines;
  for (const auto& [id, value, gain] : skill.GetShowAttr()) {
    if (!lines.empty()) lines += '\n';
    // The gain of the next step follows in brackets, as in (+5). Below 1 the text is empty, so no
    // (+0) appears.
    lines += Format("{0}：{1}{2}", RoleAttributeType::GetRoleAttributeNameByTypeId(id), value,
                    ColorUtil::buildColor(gain >= 1 ? Format("(+{0})", gain) : "", HorseRows::kGainColour));
  }
  return lines;
}

std::string HorseControlMediator::RankAttr(const HorseSkillVO& skill) {
  // Serves the three lines of the rank's bonuses, which are shown as percentages of the mount's
  // base values.
  const auto line = [](const char* label, int bonus) {
    return KLocalization::GetLocalString(label).Text() +
           ColorUtil::buildColor("+" + HorseRows::Percent(bonus), HorseRows::kGainColour);
  };
  const auto step = skill.GetPo();
  return Format("{0}\n{1}\n{2}", line("坐骑基础气血 ", step->hp), line("坐骑基础攻击 ", step->attack),
                line("坐骑基础防御 ", step->defense));
}

}  // namespace G
