/*
 * Binds the page's widgets to the nodes of its template and paints the parts that need no decision
 * from the mediator. MakePlaces builds the rows of pictures and dots and has to come first,
 * because ShowPicture and LightDot address the children of those rows by index.
 * ShowSkillToActivate fills the panel of a waiting skill, comparing its costs with the bag. A tap
 * on a skill leaves as a notification, so the widget needs no link to the tip.
 */
#include "features/cultivation/twelve/TwelveMeridiansView.h"

#include "config/Entries.h"
#include "config/helpers/ColorUtil.h"
#include "config/records/PassiveSkillPo.h"
#include "features/cultivation/OwnNotes.h"
#include "features/cultivation/twelve/MeridiansScrollRect.h"
#include "features/items/Costs.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemIconCell.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"
#include "ui/helpers/NADUtils.h"
#include "ui/widgets/CommonProgressBar.h"

namespace G {

void MerdiansImgItem::Fields(Binder& b) { b.Part(img, "Img"); }

void MerdiansImgItem::ShowPicture(const Ref<ExtendImage>& image, int meridianId) {
  // Each meridian has an atlas of its own: id 3 takes the sprite "3" from "TwelveMeridians3".
  image->SetSprite(Format("TwelveMeridians{0}", meridianId), std::to_string(meridianId));
}

void MeridiansSkill::Fields(Binder& b) {
  b.Part(button, "");
  b.Part(txtName, "Text");
  b.Part(txtLv, "Lv");
  b.Part(lock, "Lock");
  b.Part(icon, "Mask/SkillIcon");
}

void MeridiansSkill::SetSkill(Row<PassiveSkillPo> po, int level, bool activated) const {
  txtName->SetText(po->name());
  lock->SetActive(!activated);
  Localize(txtLv, 21801766, level);
  icon->SetSprite(kAtlas, po->icon.Text());
  // The row is captured by value, so the tap names the skill that was set here.
  Click(button, [po] { NoteSender::SendNotification(NotificationConstant::ZHENG_JING_SKILL_DISPLAY, po); });
}

void TwelveMeridiansView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnLeft, "BtnLeft");
  b.Part(btnRight, "BtnRight");
  b.Part(scrollRect, "ScrollRectItems");
  b.Part(imgItemParent, "ScrollRectItems/Viewport/Content");
  b.Part(imgItemTemplate, "ScrollRectItems/Viewport/Content/Item");
  b.Part(circleBottonParent, "CirclePanel");
  b.Part(circleBottonTemplate, "CirclePanel/Circle");
  attributes.Fields(b, "Right/AttrPanel");
  b.Part(panelSkill, "Right/Skill");
  b.EachChild(meridiansSkills, "Right/Skill", 3);
  b.Part(panelNotActive, "Right/NotActive");

  b.Part(panelLevelUp, "Right/LevelUp");
  b.Part(txtLv, "Right/LevelUp/Level");
  b.Part(sliderExp, "Right/LevelUp/Progress");
  b.Part(txtExp, "Right/LevelUp/Exp");
  b.EachChild(itemsLvUp, "Right/LevelUp/ItemRoot", 3);
  b.Part(txtSelected, "Right/LevelUp/SelectItem/Text");
  b.Part(hint, "Right/LevelUp/SelectItem/Hint");

  b.Part(panelGetSkill, "Right/SkillGet");
  b.EachChild(itemsGetSkill, "Right/SkillGet/ItemRoot", 3);
  b.Part(btnActiveSkill, "Right/SkillGet/Button");
  b.Part(txtSkillDes, "Right/SkillGet/TxtSkill");
  b.Part(skillGet, "Right/SkillGet/Skill");
  tips.Fields(b, "SkillTips");
}

void TwelveMeridiansView::MakePlaces(int count) const {
  // The rows are left blank, since pictures are loaded one by one through ShowPicture.
  FillRows(imgItemParent, RefTo(&imgItemTemplate->Node()), count, [](SceneNode&, int) {});
  // The content is made as wide as its items together, so 12 items of 200 give 2400.
  imgItemParent->Rect()->SetWidth(imgItemTemplate->Node().Rect()->Width() * static_cast<float>(count));
  FillRows(circleBottonParent, circleBottonTemplate, count, [](SceneNode&, int) {});
}

void TwelveMeridiansView::ShowPicture(int idx, int meridianId) const {
  MerdiansImgItem::ShowPicture(imgItemParent->Child(idx)->Get<MerdiansImgItem>()->img, meridianId);
}

void TwelveMeridiansView::LightDot(int idx) const {
  // Goes through all the dots, not just the new one, so that the one lit before goes out.
  for (int i = 0; i < circleBottonParent->ChildCount(); ++i) {
    circleBottonParent->Child(i)->Find("High")->SetActive(i == idx);
  }
}

void TwelveMeridiansView::ShowSkillToActivate(const TwelveMeridiansProxy::Skill& skill) const {
  const auto costs = ReadEntries<ConsumptionVo>(skill.material);
  FillCells(itemsGetSkill, static_cast<int>(costs.size()), [&](ItemIconCell& cell, int i) {
    const auto [item, needed] = costs.at(i);
    const int held = ItemProxy::Instance()->GetParcelItemNumByID(item);
    const auto count = NADUtils::NumToAdvancedChinese(held) + "/" + NADUtils::NumToAdvancedChinese(needed);
    // The cell is filled first, and then its count is replaced by held against needed.
    cell.UpdateItemById(item, needed);
    ShowPart(cell.txtItemCount, true);
    // Colour marks a shortage: 3 held of 5 needed is coloured, 5 of 5 is not.
    cell.txtItemCount->SetText(held < needed ? ColorUtil::buildColor(count, "FF00FF") : count);
  });
  const auto po = G::Find<PassiveSkillPo>(skill.id);
  // Passed as not activated, so the lock shows while the skill is still to be had.
  skillGet->SetSkill(po, skill.lv, false);
  txtSkillDes->SetText(po->descrip());
  // The button works only when the bag covers the whole list of costs, not just one of them.
  SetDisabled(btnActiveSkill, !IsInBag(costs));
}

}  // namespace G
