/*
 * Draws the three kinds of cell in the soul window: a soul in the list, an item for experience and
 * a skill slot. Clicks go out as notes that carry the cell or the skill, so the cells don't call
 * the window themselves. A list cell whose soul is the selected one sends its click note as soon
 * as it is filled, which is how a refilled list finds its selection again.
 */
#include "features/pets/souls/SoulCells.h"

#include "config/helpers/ColorUtil.h"
#include "config/records/NewItemPo.h"
#include "config/records/PassiveSkillPo.h"
#include "config/records/SoulPo.h"
#include "features/items/widgets/ItemLook.h"
#include "features/pets/OwnNotes.h"
#include "features/pets/SoulProxy.h"
#include "net/messages/Pets.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"

namespace G {

void SoulItem::Fields(Binder& b) {
  b.Part(btnClick, "");
  b.Part(imgItemQuality, "IconBG");
  b.Part(icon, "imgIcon");
  b.Part(soulName, "Name");
  b.Part(lv, "Lv");
  b.Part(redPoint, "RedPoint");
  b.Part(check, "Select");
  b.Part(inactive, "Inactive");
  b.Part(activation, "Activation");
}

void SoulItem::Created() {
  Click(btnClick, [this] { Choose(); });
}

void SoulItem::UpdateItem(Row<SoulPo> soul) {
  constexpr float kGlintPerWidth = 1.3f / 64;
  po = soul;
  check->SetActive(false);
  Localize(soulName, po->name);
  icon->SetSprite("SoulHead", po->icon.Text());
  imgItemQuality->SetSprite(ItemQualityUtil::kFrameAtlas, ItemQualityUtil::FrameSprite(po->quality));
  // The scale follows the width of the frame: a width of 64 gives 1.3 and 128 gives 2.6.
  overlays_.ShowQuality(po->quality, *imgItemQuality, imgItemQuality->Box().Width() * kGlintPerWidth);
  ShowState();
  // Comes last: the note's receiver reads po, and Choose turns on the check mark that was cleared
  // above.
  if (po->id == SoulProxy::Instance().selectSoulId) Choose();
}

void SoulItem::ShowState() const {
  using enum SoulActivationState;
  const auto& souls = SoulProxy::Instance();
  const auto state = souls.GetActivationState(po);
  lv->SetText(state == Active ? Localized(19911033, souls.FindOwned(po->id)->lv) : "");
  activation->SetActive(state == CanActive);
  inactive->SetActive(state == NotActive);
  redPoint->SetActive(souls.CanGrow(po));
}

void SoulItem::Choose() {
  check->SetActive(true);
  NoteSender::SendNotification(NotificationConstant::CLICK_SOUL_ITEM, RefTo(this));
}

void SoulPropItem::Fields(Binder& b) {
  b.Part(imgItemQuality, "");
  b.Part(onClick, "");
  b.Part(icon, "Icon");
  b.Part(count, "Count");
  b.PartIfAny(select, "Select");
}

void SoulPropItem::Created() {
  ShowPart(select, false);
  Click(onClick, [this] { NoteSender::SendNotification(NotificationConstant::SELECT_SOULUP_PROPITEM, RefTo(this)); });
}

void SoulPropItem::UpdateItem(int itemId, int num, int cost) {
  po = Find<NewItemPo>(itemId);
  ItemLook(icon, imgItemQuality, po);
  // A cost of 0 means that the stock is shown instead. With num 3, a cost of 5 shows a red 5, and
  // a cost of 0 shows a plain 3.
  const auto shown = std::to_string(cost != 0 ? cost : num);
  count->SetText(cost > 0 && num < cost ? ColorUtil::ColorText(ColorUtil::COLOR_UI_RED, shown) : shown);
}

void SoulSkillIcon::Fields(Binder& b) {
  b.Part(btnClick, "");
  b.Part(skillIcon, "Mask/SkillIcon");
  b.Part(luck, "Lock");
  b.Part(lv, "Lv");
  b.Part(name, "Text");
}

void SoulSkillIcon::Init() const {
  ShowPart(skillIcon, false);
  // Takes the place of the handler from an earlier UpdateSkill, so an emptied slot doesn't open
  // the tip of the last soul's skill.
  Click(btnClick, [] {});
  luck->SetActive(true);
  lv->SetText("");
  name->SetText("");
}

void SoulSkillIcon::UpdateSkill(bool active, int skillId, int level) const {
  const auto skill = Find<PassiveSkillPo>(skillId);
  Click(btnClick, [skill] { NoteSender::SendNotification(NotificationConstant::SHOW_SOULSKILL_TIPS, skill); });
  luck->SetActive(!active);
  ShowPart(skillIcon, true);
  SetGrey(skillIcon, !active);
  ShowSprite(skillIcon, kAtlas, skill->icon.Text());
  lv->SetText(active ? "" : Localized(21801766, level));
  name->SetText(skill->name());
}

}  // namespace G
