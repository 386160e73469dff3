/*
 * Shows the tip of one owned pet and offers the actions that its place allows. Show looks the pet
 * up, Fill writes its pictures and numbers, and OfferActions switches the panels and binds the
 * buttons. An open view goes through the same steps as a new one, so the tip can pass from pet to
 * pet without closing. Each action button sends its request or notification and closes the tip, so
 * no answer is awaited here.
 */
#include "features/pets/team/PetPropTipMediator.h"

#include "features/pets/OwnNotes.h"
#include "features/pets/PetProxy.h"
#include "features/pets/widgets/PetLook.h"
#include "ui/Widgets.h"

namespace G {

PetPropTipView::PetPropTipView() : PetTipView(NotificationConstant::HIDE_PET_PROP_TIP_VIEW) {}

void PetPropTipView::Fields(Binder& b) {
  PetTipView::Fields(b);
  b.Part(imgHead, "Panel/info/HeadBg/imgHead");
  b.Part(imgQualityCircle, "Panel/info/HeadBg/Quality");
  b.Part(txtLevel, "Panel/info/HeadBg/txtLevel");
  b.Part(imgQuality, "Panel/info/imgQuality");
  b.Part(imgQualityBg, "Panel/info/QualityBg");
  b.Part(txtName, "Panel/info/txtName");
  b.Part(txtPower, "Panel/info/txtPower");
  skills.Fields(b, "Panel/panelSkill");
  b.Part(line0, "Panel/Line0");
  b.Part(removePowerPanel, "Panel/RemovePower");
  b.Part(txtRemovePower, "Panel/RemovePower/txtPower");
  b.Part(btnRest, "Panel/RemovePower/btnRest");
  b.Part(battlePowerPanel, "Panel/BattlePower");
  b.Part(txtBattlePower, "Panel/BattlePower/txtPower");
  b.Part(loseLeaderPanel, "Panel/LoseLeader");
  b.Part(line1, "Panel/Line1");
  b.Part(panelBtns, "Panel/panelBtns");
  b.Part(btnLeader, "Panel/panelBtns/btnLeader");
  b.Part(btnBattle, "Panel/panelBtns/btnBattle");
}

PetPropTipMediator::PetPropTipMediator() : WindowMediator("PET_PROP_TIP_MEDIATOR") {
  On(NotificationConstant::SHOW_PET_PROP_TIP_VIEW, &PetPropTipMediator::Show);
  On(NotificationConstant::HIDE_PET_PROP_TIP_VIEW, &PetPropTipMediator::Close);
}

void PetPropTipMediator::Show(int petId) {
  const auto own = PetProxy::Instance().FindPlayerPet(petId);
  // An id that the player doesn't own leaves a tip that is already open as it was.
  if (!own) return;
  // Holds `own` by value, because the view may open after Show has returned.
  const auto show = [this, own] {
    ++view->showCount;
    Fill(*own);
    OfferActions(own);
  };
  if (view) return show();
  view.Open({.path = PetPropTipView::kTemplate, .animation = true}, [show](PetPropTipView&, bool) { show(); });
}

void PetPropTipMediator::Fill(const PlayerPet& own) {
  const Pet& pet = *own.pet;
  PetLook::Frame(view->imgQuality, pet);
  PetLook::Head(view->imgHead, view->imgQualityCircle, pet);
  view->imgQualityBg->SetSprite("QualitySquare", Format("quality_bg_{0}", static_cast<int>(pet.quality)));
  view->txtName->SetText(pet.name);
  view->txtLevel->SetText(std::to_string(own.level));
  // The same power appears three times: in the info part and on the two panels that OfferActions
  // switches on or off.
  for (const auto& text : {view->txtPower, view->txtBattlePower, view->txtRemovePower}) {
    text->SetText(std::to_string(own.power));
  }
  view->skills.Show(own.GetNowPetStar());
}

// The leader is neither `outside` nor `member`, so the row of buttons is hidden and only btnRest
// on removePowerPanel remains. A pet outside a full team still gets btnBattle, but no
// battlePowerPanel, since it would have to replace a member.
void PetPropTipMediator::OfferActions(const Ptr<PlayerPet>& own) {
  const bool outside = own->status() == PetStatus::Normal, member = own->status() == PetStatus::InBattle;
  const bool wouldAddPower = outside && PetProxy::Instance().GetFirstEmptyPos() >= 1;
  view->removePowerPanel->SetActive(own->IsInTeam());
  view->battlePowerPanel->SetActive(wouldAddPower);
  view->loseLeaderPanel->SetActive(false);
  view->line0->SetActive(own->IsInTeam() || wouldAddPower);
  for (const auto& part : {view->line1, view->panelBtns}) part->SetActive(outside || member);
  ShowPart(view->btnLeader, member);
  ShowPart(view->btnBattle, outside);

  const auto onSlot = [this, own](const Ref<Button>& button, void (*request)(int position)) {
    Click(button, [=, this] {
      // The position is asked for at the tap, as the pet may have moved or left since the tip was
      // filled. At 0 nothing is sent, but the tip still closes.
      if (own->PositionInTeam() > 0) request(own->PositionInTeam());
      Close();
    });
  };
  onSlot(view->btnLeader, PetProxy::SendC2SPetSetLearder);
  onSlot(view->btnRest, [](int position) { PetProxy::SendC2SPetUpDownPos(position, 0); });
  Click(view->btnBattle, [this, own] {
    PutIntoBattle(own->pet->id);
    Close();
  });
}

// A first empty position of 3 sends the pet straight to slot 3. Below 1 the team is full, and the
// team window opens with this pet's id so that the player can pick the member to replace.
void PetPropTipMediator::PutIntoBattle(int petId) {
  const int position = PetProxy::Instance().GetFirstEmptyPos();
  if (position < 1) return SendNotification(NotificationConstant::SHOW_PET_TEAM_BUILD_VIEW, petId);
  PetProxy::SendC2SPetUpDownPos(position, petId);
}

}  // namespace G
