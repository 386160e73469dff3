/*
 * Fills a skill cell from a pet's star and opens the skill's tip on a click. SetSkill picks the
 * star to show and keeps it in petStar, which the click handler reads when it runs, so the tip
 * follows the latest call. Parts bound with PartIfAny may be absent and are tested before they are
 * filled.
 */
#include "features/pets/widgets/PetSkillItem.h"

#include "config/StaticGroup.h"
#include "config/records/PassiveSkillPo.h"
#include "engine/canvas/SizeFitter.h"
#include "engine/scene/Binder.h"
#include "features/pets/OwnNotes.h"
#include "features/pets/PetProxy.h"
#include "framework/Note.h"
#include "ui/Widgets.h"
#include "ui/widgets/Star.h"

namespace G {

void PetSkillItem::Fields(Binder& b) {
  b.Part(icon, "Circle/Icon");
  b.PartIfAny(txtName, "txtSkill");
  b.PartIfAny(stars, "Stars");
  b.PartIfAny(button, "");
  b.PartIfAny(txtTip, "txtTip");
  b.PartIfAny(txtStar, "starNum");
  b.Field(limitHeight, "limitHeight");
}

void PetSkillItem::Created() {
  ClickEnabled(button, [this] {
    NoteSender::SendNotification(NotificationConstant::OPEN_PET_TIP_IN_PET_PANEL, PetSkillShown{petStar, isLeader_});
  });
}

Row<PassiveSkillPo> PetSkillItem::SkillOf(const PetStar& star, bool isLeader) {
  return Find<PassiveSkillPo>(isLeader ? star.leaderSkill : star.passiveSkill);
}

void PetSkillItem::SetSkill(const Ptr<PetStar>& star, bool isLeader, bool isNext) {
  // Star 3 asks for star 4. When there is no next star, the given one is shown instead.
  const auto next = isNext ? PetProxy::Instance().FindPlayerPet(star->petId)->GetPetStar(star->star + 1) : nullptr;
  petStar = next ? next : star;
  isLeader_ = isLeader;
  const auto skill = SkillOf(*petStar, isLeader);
  if (skill->icon.Empty()) {
    icon->SetSprite("AppearanceSkill", "appearance_skill_103801");
  } else {
    icon->SetSprite("NewPetSkill", Str(skill->icon).Text());
  }
  if (txtName) txtName->SetText(skill->name());
  // The stars and the number stay at the given star even when the skill comes from the next one.
  if (stars) stars->SetStar(star->star);
  if (txtStar) txtStar->SetText(std::to_string(star->star));
  if (txtTip) Describe(isNext ? star->Description(isLeader) : skill->descrip());
}

void PetSkillItem::Describe(const Str& text) {
  txtTip->SetText(text);
  // Only a text with a SizeFitter is shrunk to the height limit.
  if (!txtTip->Node().Get<engine::SizeFitter>()) return;
  // Remembered once, so that each new text starts at the template's size and not at the size the
  // last one was shrunk to.
  if (fontSize_ == 0) fontSize_ = txtTip->FontSize();
  txtTip->SetFontSize(fontSize_);
  // Goes down one size at a time until the text is no higher than limitHeight, or the size reaches
  // 1.
  while (txtTip->FontSize() > 1 && txtTip->PreferredHeight() > static_cast<float>(limitHeight)) {
    txtTip->SetFontSize(txtTip->FontSize() - 1);
  }
}

void PetSkillPair::Fields(Binder& b, const std::string& parent) {
  b.Part(leader, parent + "/LeaderSkill");
  b.Part(passive, parent + "/PassiveSkill");
}

void PetSkillPair::Show(const Ptr<PetStar>& star, bool isNext) const {
  leader->SetSkill(star, true, isNext);
  passive->SetSkill(star, false, isNext);
}

}  // namespace G
