/*
 * Runs one window for two tasks, told apart by isReplaceLeader. Show stores the mode and the
 * newcomer's id before it opens the view, Bind attaches the taps once to a fresh view, and
 * ShowCards paints the slots. Replacing a member closes the window, while appointing a leader
 * leaves it open, and REFRESH_TEAM_POS then repaints the cards.
 */
#include "features/pets/team/PetTeamMediator.h"

#include "features/pets/OwnNotes.h"
#include "features/pets/PetNotes.h"
#include "features/pets/PetProxy.h"
#include "features/pets/widgets/PetLook.h"
#include "hud/HudNotes.h"
#include "ui/Widgets.h"
#include "util/Lists.h"

namespace G {

void PetTeamItem::Fields(Binder& b) {
  b.Part(havePetPanel, "HavePet");
  b.Part(noPetPanel, "NoPet");
  b.Part(imgHead, "HavePet/HeadBg/imgHead");
  b.Part(imgQuality, "HavePet/HeadBg/Quality");
  b.Part(txtLevel, "HavePet/HeadBg/txtLevel");
  b.Part(txtName, "HavePet/nameBg/Text");
  skills.Fields(b, "HavePet/Skill");
  b.Part(setLeaderPanel, "HavePet/SetLeader");
  b.Part(isLeaderLabel, "HavePet/SetLeader/IsLeader");
  b.Part(btnSetLeader, "HavePet/SetLeader/btnLeader");
  b.Part(replacePanel, "HavePet/Replace");
  b.Part(btnReplace, "HavePet/Replace/btnReplace");
  b.Part(leaderGo, "HavePet/Replace/leaderLabel");
}

void PetTeamItem::Show(const TeamPet& place, bool isReplaceLeader) {
  const auto own = place.pet();
  havePetPanel->SetActive(bool(own));
  noPetPanel->SetActive(!own);
  // An empty slot stops here; what the card showed before stays in place, hidden with
  // havePetPanel.
  if (!own) return;
  const bool leads = own->status() == PetStatus::Leader;
  // One of the two panels is shown, depending on the mode. Each has its own leader mark,
  // isLeaderLabel and leaderGo, so both marks are set and the hidden panel covers the other.
  setLeaderPanel->SetActive(isReplaceLeader);
  isLeaderLabel->SetActive(leads);
  ShowPart(btnSetLeader, !leads);
  replacePanel->SetActive(!isReplaceLeader);
  leaderGo->SetActive(leads);
  PetLook::Head(imgHead, imgQuality, *own->pet);
  txtLevel->SetText(PetLook::Level(own->level));
  txtName->SetText(own->pet->name);
  skills.Show(own->GetNowPetStar());
}

void PetTeamView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.EachChild(petTeamItems, "Bg/Panel", PetProxy::kTeamSize);
  b.Part(btnClose, "Bg/CommonTitle/BtnClose");
  b.Part(txtReplaceLeader, "Bg/title0");
  b.Part(txtReplaceMember, "Bg/title1");
}

PetTeamMediator::PetTeamMediator() : WindowMediator("PET_TEAM_MEDIATOR") {
  On(NotificationConstant::SHOW_PET_TEAM_BUILD_VIEW, &PetTeamMediator::Show);
  On(NotificationConstant::REFRESH_TEAM_POS, &PetTeamMediator::ShowCards, When::Live);
  On(NotificationConstant::ELF_ClOSE_SECOND_VIEW, &PetTeamMediator::Close);
}

void PetTeamMediator::Show(const std::optional<int>& newcomer) {
  // Without a newcomer petId keeps its old value, which does no harm: the replace buttons that
  // send it are hidden in this mode.
  isReplaceLeader = !newcomer;
  if (newcomer) petId = *newcomer;
  view.Open({.path = PetTeamView::kTemplate, .layer = CanvasLayerOption::Window}, [this](PetTeamView& v, bool fresh) {
    // A view that is already open keeps its handlers, so binding is needed only for a new one.
    if (fresh) Bind();
    v.txtReplaceLeader->SetActive(isReplaceLeader);
    v.txtReplaceMember->SetActive(!isReplaceLeader);
    ShowCards({});
  });
}

void PetTeamMediator::Bind() {
  Click(view->btnClose, [this] { Close(); });
  for (int at = 1; at <= PetProxy::kTeamSize; ++at) {
    const auto card = At1(view->petTeamItems, at);
    Click(card->btnSetLeader, [at] { PetProxy::SendC2SPetSetLearder(at); });
    // `at` is copied and stays the card's slot, while petId is read through `this` at the tap. A
    // later Show with another pet therefore needs no new binding.
    Click(card->btnReplace, [this, at] {
      PetProxy::SendC2SPetUpDownPos(at, petId);
      Close();
    });
  }
}

// Position 2 repaints only the second card; none, as Show passes it, repaints all of them.
void PetTeamMediator::ShowCards(const std::optional<int>& position) {
  for (int at = 1; at <= PetProxy::kTeamSize; ++at) {
    if (position && position != at) continue;
    At1(view->petTeamItems, at)->Show(*At1(PetProxy::Instance().teamPets, at), isReplaceLeader);
  }
}

}  // namespace G
