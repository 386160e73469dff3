/*
 * Binds the parts of the role page and turns attribute ids into coloured names, values and
 * explanations. RoleAttributeMediator calls ShowAttributes with the clan's row, which fills the
 * rows on the page and then both tips from the same row. ShowServerLevel fills the experience
 * bonus box and the server level panel. Created closes all these panels and gives them the clicks
 * that open or close them, except for the two tips, which the mediator opens. Frame runs the
 * countdown that brings a hidden model back and calls the mediator's handler at intervals.
 */
#include "features/role/panel/RoleAttributeView.h"

#include "config/records/CareerPo.h"
#include "features/cultivation/widgets/SkillInfoDesItem.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/role/ExpAddMessage.h"
#include "features/role/FightRates.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/panel/RoleEquipListMediator.h"
#include "ui/Widgets.h"
#include "ui/lists/MultiSizeVerticalListRender.h"
#include "ui/previews/RoleShowModelView.h"
#include "ui/widgets/CommonProgressBar.h"
#include "util/RateGate.h"
#include "util/Text.h"

namespace G {

using RoleAttribute = RoleAttributeType;

constexpr int kRoleBaseAttributes = RoleAttribute::ATTRIBUTE_TYPE_GENGU;  // their ids count from 1

void RoleBaseAttrbuteTipsView::Fields(Binder& b) {
  b.Part(btnBaseAttributeMarsk, "BaseAttributeMarsk");
  // The paths count from 1 and the vectors from 0, so attribute id n lies at index n - 1. Names
  // and descriptions share that index.
  b.Parts(names, "Bg/Attribute{0}", 1, kRoleBaseAttributes);
  b.Parts(descriptions, "Bg/Attribute{0}/MiaoShu", 1, kRoleBaseAttributes);
  b.Part(txtCareerIntroduce, "Bg/CareerIntroduce");
}

void RoleBaseAttrbuteTipsView::Fill(const CareerPo& clan) const {
  for (int id = 1; id <= kRoleBaseAttributes; ++id) {
    // The clan's main attribute gets a colour of its own; the others share one.
    const auto paint =
        id == clan.mainAtb ? RoleAttribute::MainAttriChangeColor : RoleAttribute::OtherAttriTitleChangeColor;
    names.at(id - 1)->SetText(paint(RoleAttribute::GetRoleAttributeNameByTypeId(id)));
    descriptions.at(id - 1)->SetText(RoleAttribute::GetRoleAttributeDescripByTypeId(id));
  }
  txtCareerIntroduce->SetText(clan.careerIntroduce());
}

// Puts the role's current percentages into a configured description. The ten placeholders are
// tried on each text, and one that does not occur changes nothing. The closing # matters: without
// it #1 would also match the start of #10#.
std::string RoleFightAttributeTipsView::WithRates(std::string description) {
  static constexpr std::pair<const char*, int> kPlaceholders[] = {
      {"#1#", RoleAttribute::ATTRIBUTE_TYPE_WAIGONGFANGYU},
      {"#2#", RoleAttribute::ATTRIBUTE_TYPE_NEIGONGFANGYU},
      {"#3#", RoleAttribute::ATTRIBUTE_TYPE_WAIGONGZHIMINGYIJI},
      {"#4#", RoleAttribute::ATTRIBUTE_TYPE_NEIGONGZHIMINGYIJI},
      {"#5#", RoleAttribute::ATTRIBUTE_TYPE_WAIGONGCHUANTOU},
      {"#6#", RoleAttribute::ATTRIBUTE_TYPE_NEIGONGCHUANTOU},
      {"#7#", RoleAttribute::ATTRIBUTE_TYPE_WAIGONGZHAOJIA},
      {"#8#", RoleAttribute::ATTRIBUTE_TYPE_NEIGONGZHAOJIA},
      {"#9#", RoleAttribute::ATTRIBUTE_TYPE_RENJIN},
      {"#10#", RoleAttribute::ATTRIBUTE_TYPE_GEDANG}};
  for (const auto& [placeholder, attribute] : kPlaceholders) {
    // FightRate turns the raw value into a share at the role's level, so the same value can read
    // differently after a level up. A share of 0.125 is written as 12.5%.
    const float share = FightRate(attribute, RoleInfoProxy::Instance()->GetAttriValueInt(attribute), MyRole().level);
    description = text::Replaced(std::move(description), placeholder, Format("{0:0.0}%", share * 100));
  }
  return description;
}

void RoleFightAttributeTipsView::Fields(Binder& b) {
  b.Part(btnFightAttributeMarsk, "FightAttributeMarsk");
  b.Part(txtDetail, "Bg/ScView/Grid/DetailTxt");
}

// Builds one text with a coloured name line and a description for each attribute, in the order of
// the clan's list. An empty list clears the text.
void RoleFightAttributeTipsView::Fill(const std::vector<int>& attributes) const {
  std::string detail;
  for (const int id : attributes) {
    detail += RoleAttribute::OtherAttriTitleChangeColor(RoleAttribute::GetRoleAttributeNameByTypeId(id)) + "\n" +
              WithRates(RoleAttribute::GetRoleAttributeDescripByTypeId(id)) + "\n";
  }
  txtDetail->SetText(detail);
}

void ExpSysInfoView::Fields(Binder& b) {
  b.Part(m_GoMask, "Mask");
  b.Part(m_MRender, "Scroll View/List");
}

// Gives the list three entries, each a title with its text. Just the last one depends on the
// server.
void ExpSysInfoView::Fill(const ServerLevelVO& server) const {
  const auto entry = [](int titleId, std::string text) -> Ptr<IMultiSizeData> {
    return New<SkillInfoDesDataVO>(Localized(titleId), std::move(text));
  };
  // Level and days are joined into a single argument for the localized text. Level 80 on day 12
  // gives both numbers in green with a comma between them.
  const auto age = Format("<color='#66ff66'> {0}</color>，<color='#66ff66'>{1}</color>", server.lv, server.days);
  m_MRender->InitRendererList();
  m_MRender->SetDataProvider({entry(22500455, Localized(22500456)), entry(22500457, Localized(22500458)),
                              entry(22500459, Localized(22500460, age))});
}

void RoleAttributeView::Fields(Binder& b) {
  // The template's four rows set the limit for the fight attributes on the page. ShowAttributes
  // fills no more than these, whatever the clan's list holds.
  constexpr int kFightRows = 4;
  BaseUIView::Fields(b);
  b.Part(roleShowModel, "RoleShowModel");
  b.Part(roleEquipList, "RoleEquipList");
  b.Part(txtName, "Info/Name");
  b.Part(txtTitle, "Info/Title");
  b.Part(redPoint, "Info/Title/RedPoint");
  b.Part(btnChangeTittle, "Info/BtnChangeTitle");
  b.Part(txtLevel, "Info/Level");
  b.Part(txtExp, "Info/Exp");
  b.Part(sliderExpBar, "Info/ExpBar");
  b.Part(btnExpBonus, "Info/BtnExpBonus");
  b.Part(btnExpInfo, "Info/BtnExpInfo");
  b.Part(txtGuild, "Info/Guild");
  b.Part(PowerRoot, "ZhanLi/Icon");
  b.Part(btnBaseAttri, "BaseAttri");
  b.Parts(baseNames, "BaseAttri/BaseAttri{0}Txt", 1, kRoleBaseAttributes);
  // Each value is a child of its name, so hiding a name hides its value too.
  b.Parts(baseValues, "BaseAttri/BaseAttri{0}Txt/ValueTxt", 1, kRoleBaseAttributes);
  b.Part(btnFightingAttri, "FightingAttri");
  b.Parts(txtsFightingAttri, "FightingAttri/FightingAttri{0}Txt", 1, kFightRows);
  b.Parts(txtFightingAttriValue, "FightingAttri/FightingAttri{0}Txt/ValueTxt", 1, kFightRows);
  b.Part(btnCareerTalent, "BtnCareerTalent");
  b.Part(btnDetailAttri, "BtnDetail");
  b.Part(btnWuzhe, "BtnWuzhe");
  b.Part(btnArtifact, "BtnArtifact");
  b.Part(artifactIconCell, "BtnArtifact/ItemIconCell");
  b.Part(btnWorldLv, "BtnWorldLv");
  b.Part(txtWorldLv, "BtnWorldLv/Text");
  b.Part(detailParentObj, "DetailParent");
  b.Part(tipsBaseAttrbute, "BaseAttributeTips");
  b.Part(tipsFightAttrbute, "FightAttributeTips");
  b.Part(objBuff1Content, "BUFF1Content");
  b.Part(imgBuff1, "BUFF1Content/Image");
  b.Part(txtBuff1Title, "BUFF1Content/Title");
  b.Part(txtBuff1, "BUFF1Content/Text");
  b.Part(expSys, "ExpSysInfo");
}

// A panel is opened by its button and closed by a touch beside it.
void RoleAttributeView::Created() {
  BaseUIView::Created();
  // The panels start closed whatever state the template was saved in. The experience panels are
  // not tips, so HideTips leaves them alone and they are closed separately.
  HideTips();
  HideParts(objBuff1Content, expSys);
  roleShowModel->InitPanel();
  sliderExpBar->SetChangeType(ValueChangeType::Lerp, 0.1f);
  Click(btnExpBonus, [this] { ShowPart(objBuff1Content, true); });
  Click(imgBuff1, [this] { HideParts(objBuff1Content); });
  Click(btnExpInfo, [this] { ShowPart(expSys, true); });
  Click(expSys->m_GoMask, [this] { HideParts(expSys); });
  // Either mask closes both tips, which is harmless for the one that is already closed.
  Click(tipsBaseAttrbute->btnBaseAttributeMarsk, [this] { HideTips(); });
  Click(tipsFightAttrbute->btnFightAttributeMarsk, [this] { HideTips(); });
}

// Undoes the hiding done by Disabled. The countdown started there may still run out later and then
// merely shows the model again.
void RoleAttributeView::Enabled() { ShowPart(roleShowModel, true); }

void RoleAttributeView::Frame() {
  // The first test keeps the counter at 0 while nothing is hidden. From 60 it takes sixty calls to
  // reach 0, and the model shows on the last of them.
  if (_hideModelTime > 0 && --_hideModelTime == 0) ShowPart(roleShowModel, true);
  // The handler is empty until the mediator has bound the page, so it is tested first.
  if (OnUpdateHandler && EveryNth(100)) OnUpdateHandler();
}

// Expects the clan's row and reads the values from RoleInfoProxy at the time of the call, so it
// has to run again after a change.
void RoleAttributeView::ShowAttributes(const CareerPo& clan) const {
  const auto role = RoleInfoProxy::Instance();
  for (int id = 1; id <= kRoleBaseAttributes; ++id) {
    const auto name = RoleAttribute::GetRoleAttributeNameByTypeId(id), value = role->GetAttriValueString(id);
    const bool main = id == clan.mainAtb;
    baseNames.at(id - 1)->SetText(main ? RoleAttribute::MainAttriChangeColor(name)
                                       : RoleAttribute::OtherAttriValueChangeColor(name));
    baseValues.at(id - 1)->SetText(main ? RoleAttribute::MainAttriChangeColor(value)
                                        : RoleAttribute::OtherAttriTitleChangeColor(value));
  }
  // The list is text with bars between the ids: "5|6|7|8|9" gives five ids. The smaller of the two
  // sizes then limits the rows, so four are shown here, while the tips below explain all five.
  const auto fight = text::Ints(clan.careerAtb, '|');
  for (std::size_t i = 0; i < std::min(fight.size(), txtsFightingAttri.size()); ++i) {
    txtsFightingAttri.at(i)->SetText(RoleAttribute::GetRoleAttributeNameByTypeId(fight.at(i)));
    txtFightingAttriValue.at(i)->SetText(role->GetAttriValueString(fight.at(i)));
  }
  tipsBaseAttrbute->Fill(clan);
  tipsFightAttrbute->Fill(fight);
}

// Fills the texts without showing anything; the boxes are opened by their own buttons. An addRate
// of 20 is written as 20% in green.
void RoleAttributeView::ShowServerLevel(const ServerLevelVO& server) const {
  Localize(txtBuff1Title, 22500630);
  Localize(txtBuff1, 22500631, Format("<color='#66ff66'>{0}% </color>", server.addRate));
  expSys->Fill(server);
}

void RoleAttributeView::HideTips() const { HideParts(tipsBaseAttrbute, tipsFightAttrbute); }

// Calling this again during the countdown starts it anew at sixty.
void RoleAttributeView::HideModel() {
  HideParts(roleShowModel);
  _hideModelTime = 60;
}

}  // namespace G
