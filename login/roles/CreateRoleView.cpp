/*
 * Binds the parts of the role-creation window and fills them with the texts and pictures of a
 * career or school. It doesn't choose a career itself: its owner calls Mark for the highlight,
 * ShowCareer for the panels and ShowSchool for the tips, and listens to the toggles and buttons
 * directly. Careers are counted from 1 in the order of their toggles and badges, so a career's id
 * must match its place there. The typed name is handled here too, cut to a length in bytes.
 */
#include "login/roles/CreateRoleView.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/CareerPo.h"
#include "config/records/NewSkillPo.h"
#include "config/records/SchoolPo.h"
#include "engine/core/Utf8.h"
#include "engine/widgets/TextInput.h"
#include "engine/widgets/ToggleGroup.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/input/GoesByTap.h"
#include "util/DebugUtil.h"
#include "util/Text.h"

namespace G {

void CareerToggle::Fields(Binder& b) {
  b.Part(toggle, "");
  b.Part(background, "Background/BG");
  b.Part(checkmark, "Background/Checkmark");
  b.Part(effect, "Background/Checkmark/Effect");
  b.Part(caption, "Background/Text");
}

void CareerToggle::Created() {
  // The caption shows while the toggle is off and the effect while it is on, so each change swaps
  // the two.
  toggle->changed.Add([this](bool on) {
    caption->SetActive(!on);
    effect->SetActive(on);
    if (on) UiEffect(effect, "Q_denglujueseyuankuang");
  });
}

void SchoolButton::Fields(Binder& b) {
  b.Part(button, "");
  b.Part(text, "Text");
  b.Part(icon, "Icon");
}

void CreateRoleView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Field(InitPos, "InitPos");
  b.Field(ChangePos, "ChangePos");
  b.Part(tapArea, "Image_Model");
  b.Part(careerGroup, "LeftGrid");
  b.Parts(careers, "LeftGrid/Toggle0{0}", 1, 6);
  b.Part(btnBack, "Button_Back");
  b.Part(careerPanel, "Image_Profession");
  b.Part(careerName, "Image_Profession/Text_Profession");
  b.Part(positionPanel, "Image_Profession/Image_Characteristic");
  b.Part(careerPosition, "Image_Profession/Image_Characteristic/Text_Characteristic");
  b.Part(branchPanel, "Image_Branch");
  b.Part(namePlaceholder, "Image_Branch/InputField_Name/Placeholder");
  b.Part(nameField, "Image_Branch/InputField_Name");
  b.Part(btnRandomName, "Image_Branch/Button_RandomName");
  b.Part(btnCreate, "Image_Branch/Button_CreateRole");
  b.Parts(schools, "Image_Branch/Button_Branch0{0}", 1, 3);
  b.Part(tipsPanel, "Image_Tips");
  b.Part(tipsTitle, "Image_Tips/Image_BranchDes/Text_Title");
  b.Part(tipsText, "Image_Tips/Image_BranchDes/Text_content");
  b.Parts(coreSkills, "Image_Tips/Button_Skill ({0})/Text", 1, 3);
  b.Part(badgeFrame, "RaidaBg");
  b.EachChild(ListRadia, "RaidaBg", 6);
  b.Part(blocker, "Image_Mask");
}

void CreateRoleView::Created() {
  BaseUIView::Created();
  // Hidden until ShowCareer has something to put in them.
  positionPanel->SetActive(false);
  branchPanel->SetActive(false);
  badgeFrame->SetActive(false);
  for (const auto& career : careers) career->toggle->SetGroup(careerGroup);
  nameField->changed.Add(this, &CreateRoleView::CutName);
  GoesByTap::Add(tipsPanel);
}

void CreateRoleView::CutName(const std::string& name) {
  constexpr std::size_t kMostBytes = 12;
  if (name.size() <= kMostBytes) return;
  // Takes one byte beyond the limit, so the last character in the piece is the one that crosses
  // it, and drops that character whole. Five characters of three bytes make 15: the piece has 13
  // bytes, its fifth character starts at 12, and four stay. Cutting at byte 12 outright could
  // split a character.
  const std::string start = name.substr(0, kMostBytes + 1);
  nameField->SetText(start.substr(0, CharacterAt(start, CountCharacters(start) - 1)));
}

void CreateRoleView::Mark(int careerId) {
  for (int id = 1; const auto& career : careers) {
    career->background->SetActive(id != careerId);
    career->checkmark->SetActive(id++ == careerId);
  }
}

void CreateRoleView::ShowCareer(const CareerPo& career, const std::vector<Row<SchoolPo>>& itsSchools) {
  constexpr char kAtlas[] = "CreateRole2";
  // The tips still describe a school of the career shown before.
  tipsPanel->Node().SetActive(false);
  careerName->SetText(career.name());
  positionPanel->SetActive(true);
  branchPanel->SetActive(true);
  careerPosition->SetText(career.careerPosition());
  namePlaceholder->SetText(KLocalization::GetLocalString(21800828));
  careerPanel->SetSprite(kAtlas, Format("wenzi_{0}", career.id));
  // Stops at the shorter list: with two schools and three buttons the third button keeps its
  // content.
  for (std::size_t i = 0; i < std::min(schools.size(), itsSchools.size()); ++i) {
    schools.at(i)->text->SetText(itsSchools.at(i)->descrip());
    schools.at(i)->icon->SetSprite(kAtlas, Format("sect_icon_{0}", itsSchools.at(i)->id));
  }
  badgeFrame->SetActive(true);
  for (int id = 1; const auto& badge : ListRadia) badge->SetActive(id++ == career.id);
}

void CreateRoleView::ShowSchool(const SchoolPo& school) {
  tipsPanel->Node().SetActive(true);
  tipsTitle->SetText(school.name());
  tipsText->SetText(school.minuteDescrip());
  // Emptied first, so a wrong count below leaves blanks instead of the former school's skills.
  for (const auto& skill : coreSkills) skill->SetText("");
  const auto ids = StringUtil::SplitOften1(school.coreSkill.Text());
  if (ids.size() != coreSkills.size()) return DebugUtil::log("配置文件出错，核心技能个数不为3！", DebugUtil::INFO);
  for (std::size_t i = 0; i < ids.size(); ++i) {
    coreSkills.at(i)->SetText(G::Find<NewSkillPo>(text::Int(ids.at(i)))->name());
  }
}

void CreateRoleView::SetTyping(bool typing) {
  careerPanel->Node().SetActive(!typing);
  // With the values from the header, typing raises the panel from y -36 to 270.
  branchPanel->Transform().SetLocalPosition(typing ? ChangePos : InitPos);
}

}  // namespace G
