/*
 * Runs the window in which the player spends tokens to practise in numbered rooms. Opening it asks
 * the server for the rooms and meanwhile shows what TorvinDaoPracticeProxy already holds; later
 * notifications redraw from that model. Rooms are counted from 1 in room_ and newest_, while the
 * buttons are indexed from 0. A practice request marks practising_ until QTD_PRACTICE_SUC takes
 * the mark back, so a second press in between gets only a tip.
 */
#include "features/companions/window/TorvinDaoMediator.h"

#include "config/StaticGroup.h"
#include "config/records/KnightIslandPo.h"
#include "features/companions/CompanionNotes.h"
#include "features/companions/OwnNotes.h"
#include "features/companions/window/TorvinWidgets.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemLook.h"
#include "ui/Widgets.h"
#include "ui/widgets/OpenSources.h"
#include "util/Lists.h"

namespace G {

void TorvinDaoPracticeView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "btn_close");
  // The count comes from the proxy's roomList, so the children of Rooms in the template have to
  // match the size of that array.
  b.EachChild(rooms, "Rooms", std::tuple_size_v<decltype(TorvinDaoPracticeProxy::roomList)>);
  b.Part(txtRoom, "Room/Name");
  b.Part(txtAbout, "Room/About");
  b.Part(txtPoint, "Room/Point");
  b.Part(practice, "Room/Practice");
  for (int i = 0; auto& token : tokens) {
    const std::string button = Format("Room/Practice/Btn{0}", i++);
    b.Part(token.button, button);
    b.Part(token.icon, button + "/Icon");
    b.Part(token.held, button + "/Held");
  }
  b.Part(txtDraws, "Draws");
  b.Part(btnAward, "BtnAward");
  b.Part(btnJackpot, "BtnJackpot");
  b.Part(jackpot, "JackPot");
}

TorvinDaoPracticeMediator::TorvinDaoPracticeMediator() : WindowMediator("TorvinDaoPracticeMediator") {
  namespace N = NotificationConstant;
  On(N::OPEN_QTD_PRACTICE, &TorvinDaoPracticeMediator::Show);
  On(N::QTD_PRACTICE_SUC, &TorvinDaoPracticeMediator::ShowResult, When::Live);
  // Bound without When::Live, unlike the handler above, so the mark on practising_ is taken back
  // even if the window was closed before the answer came. Otherwise the next press after reopening
  // would be refused.
  On(N::QTD_PRACTICE_SUC, &TorvinDaoPracticeMediator::OnPractised);
  On(N::UPDATE_JACKPOT, &TorvinDaoPracticeMediator::ShowJackpot, When::Live);
  On(N::QTD_MASK_CANCEL, &TorvinDaoPracticeMediator::OnRooms, When::Live);
  On({N::QTD_PRACTICE_UPDATE, N::QTD_REDPOINT}, &TorvinDaoPracticeMediator::Refresh, When::Live);
  On({N::GET_ITEM_NAD, N::UPDATE_PARCEL_ITEM}, &TorvinDaoPracticeMediator::OnItems);
}

void TorvinDaoPracticeMediator::Show() {
  TorvinDaoPracticeProxy::SendGetTorvinDaoInfo();
  view.Open({.path = TorvinDaoPracticeView::kTemplate, .history = true}, [this](TorvinDaoPracticeView& v, bool fresh) {
    if (fresh) Bind();
    HideParts(v.jackpot);
    // This works on the rooms already in the model, which may be old. choosing_ is set afterwards
    // so that the first OnRooms chooses once more, unless the player has picked a room by then.
    ChooseNewest();
    choosing_ = true;
  });
}

void TorvinDaoPracticeMediator::ChooseNewest() {
  // The proxy's index is one below the room number: 2 gives room 3. A result of -1 leaves newest_
  // at 0, and room_ then falls back to 1.
  newest_ = TorvinDaoPracticeProxy::Instance()->getNewOpenRoomByIndex() + 1;
  room_ = std::max(newest_, 1);
  Refresh();
}

// The end of a room opens the next, and further tokens would be lost in the old one.
void TorvinDaoPracticeMediator::OnRooms() {
  // Read before ChooseNewest overwrites newest_. With newest_ at 2 and a proxy index of 2, 3 > 2
  // counts as a newly opened room; with newest_ at 0 nothing does, as there is no earlier room to
  // compare with.
  const bool opened = newest_ > 0 && TorvinDaoPracticeProxy::Instance()->getNewOpenRoomByIndex() + 1 > newest_;
  // The whole `||` is the condition, and choosing_ is cleared either way. If neither side holds,
  // the room that the player chose is kept.
  std::exchange(choosing_, false) || opened ? ChooseNewest() : Refresh();
}

// Tokens may have come or gone.
void TorvinDaoPracticeMediator::OnItems() {
  // The red point is checked again with the window closed too; only the redrawing needs a view.
  TorvinDaoPracticeProxy::Instance()->checkRedPoint();
  if (view) Refresh();
}

void TorvinDaoPracticeMediator::Bind() {
  Click(view->btnClose, [this] { view.Close(); });
  for (int room = 1; const auto& button : view->rooms) {
    button->ShowNumber(room);
    Click(button, [this, room] {
      room_ = room;
      choosing_ = false;
      Refresh();
    });
    ++room;
  }
  for (int i = 0; const auto& token : view->tokens) {
    const int item = TorvinDaoPracticeProxy::kTokens.at(i++);
    ItemIcon(token.icon, item);
    Click(token.button, [this, item] {
      if (ItemProxy::Instance()->GetParcelItemNumByID(item) < 1) return OpenSources(item);
      // Begin comes after the check for a token because it marks a request as pending. Marked
      // without one being sent, the buttons would stay refused, with no answer to take the mark
      // back.
      if (!practising_.Begin()) return Tip(22500103);
      TorvinDaoPracticeProxy::SendGetPracticeResult(room_, item);
    });
  }
  Click(view->btnAward, &TorvinDaoPracticeProxy::SendGetDrawAward);
  Click(view->btnJackpot, &TorvinDaoPracticeProxy::SendGetJackpotInfo);
}

void TorvinDaoPracticeMediator::Refresh() {
  const auto model = TorvinDaoPracticeProxy::Instance();
  for (int i = 0; const auto& button : view->rooms) {
    button->UpdateOpen(model->getOpenRoomByIndex(i + 1), true);
    button->UpdateSelect(room_ - 1, i);
    ++i;
  }
  view->txtDraws->SetText(std::to_string(model->drawCount));
  ShowRoom();
}

void TorvinDaoPracticeMediator::ShowRoom() {
  const auto model = TorvinDaoPracticeProxy::Instance();
  const auto po = Find<KnightIslandPo>(room_);
  const bool open = model->getOpenRoomByIndex(room_);
  view->txtRoom->SetText(RoomBtnView::Title(room_));
  view->txtAbout->SetText(po ? po->text : Cell());
  view->txtPoint->SetText(open ? Localized(70002446, At1(model->roomList, room_)) : Localized(70002447));
  view->practice->SetActive(open);
  for (int i = 0; const auto& token : view->tokens) {
    token.held->SetText(
        Format("{0}/1", ItemProxy::Instance()->GetParcelItemNumByID(TorvinDaoPracticeProxy::kTokens.at(i++))));
  }
}

void TorvinDaoPracticeMediator::ShowResult(const Ptr<RoomVO>& practised) {
  Tip(70002448, RoomBtnView::Title(practised->knightIslandId), practised->pointId);
  // The result names only the room and the point, so the rooms themselves are asked for again.
  // Refresh draws from the model as it stands now.
  TorvinDaoPracticeProxy::SendGetTorvinDaoInfo();
  Refresh();
}

void TorvinDaoPracticeMediator::ShowJackpot() {
  ShowPart(view->jackpot, true);
  view->jackpot->UpdateJackPot(TorvinDaoPracticeProxy::Instance()->jackpotInfoVO);
}

}  // namespace G
