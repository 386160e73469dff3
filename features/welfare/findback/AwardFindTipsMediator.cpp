/*
 * Runs the dialog that asks how many find-backs of one row to buy. Each opening stores the row and
 * the count still left, then Choose sets the first number. The plus and minus buttons and purse
 * changes go through Choose as well, so the number and its price stay in step, and Buy sends what
 * was chosen last.
 */
#include "features/welfare/findback/AwardFindTipsMediator.h"

#include "config/StaticGroup.h"
#include "config/records/AwardRetrievePo.h"
#include "config/records/GameSystemPo.h"
#include "features/items/ItemNotes.h"
#include "features/items/widgets/ItemLook.h"
#include "features/welfare/AwardFindProxy.h"
#include "features/welfare/OwnNotes.h"
#include "features/welfare/findback/FindBackPrice.h"
#include "ui/Widgets.h"

namespace G {

void AwardFindTipsView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(texActivityName, "Content/ActivityName");
  b.Part(texActivityNum, "Content/ActivityNum");
  b.Part(texFindNum, "Content/InputBtn/InputValue");
  b.Part(texCostNum, "Content/CurrMoney/CurrMoneyCount");
  b.Part(texCostName, "Content/CurrMoney/CurrHaveLbl");
  b.Part(imgCostIcon, "Content/CurrMoney/CurrMoneyIcon");
  b.Part(btnClose, "BtnClose");
  b.Part(btnReduce, "Content/ReduceBtn");
  b.Part(btnAdd, "Content/AddBtn");
  b.Part(btnCancel, "BtnCancel");
  b.Part(btnFind, "BtnFind");
}

AwardFindTipsMediator::AwardFindTipsMediator() : WindowMediator("AwardFindTipsMediator") {
  On(NotificationConstant::SHOW_AWARDFINDTIPS_VIEW, &AwardFindTipsMediator::Show);
  On(NotificationConstant::RESOURCEPOINT_UPDATA, &AwardFindTipsMediator::PurseChanged, When::Live);
}

void AwardFindTipsMediator::Show(int retrieveId) {
  const auto row = Find<AwardRetrievePo>(retrieveId);
  if (!row) return;
  view.Open({.path = AwardFindTipsView::kTemplate, .animation = true}, [this, row](AwardFindTipsView& v, bool fresh) {
    // A view that is used again already has its handlers. They read po and findNum at the click,
    // so they fit a later row too.
    if (fresh) BindButtons();
    po = row;
    maxNum = AwardFindProxy::Instance().GetReceiveNum(po->systemId);
    const FindBackPrice price(*po);
    v.texActivityName->SetText(Find<GameSystemPo>(po->systemId)->name());
    Localize(v.texActivityNum, 23230001, maxNum);
    Localize(v.texCostName, 23230006, price.ItemName());
    ItemIcon(v.imgCostIcon, price.ItemId());
    // Starts at what the player can pay: 250 held at a price of 100 with 5 left gives 2. With too
    // little for one, Choose lifts the 0 to 1 and the price shows red.
    Choose(price.Affordable(maxNum));
  });
}

void AwardFindTipsMediator::BindButtons() {
  for (const auto& button : {view->btnClose, view->btnCancel}) Click(button, [this] { view.Close(); });
  Click(view->btnReduce, [this] { Choose(findNum - 1); });
  Click(view->btnAdd, [this] { Choose(findNum + 1); });
  Click(view->btnFind, [this] { Buy(); });
}

void AwardFindTipsMediator::PurseChanged() {
  // No row is set until the dialog has opened once. The number is kept, and the price label gets
  // its colour anew.
  if (po) Choose(findNum);
}

void AwardFindTipsMediator::Choose(int number) {
  // The lower bound is applied last, so the number is at least 1 even when maxNum is 0.
  findNum = std::max(std::min(number, maxNum), 1);
  view->texFindNum->SetText(std::to_string(findNum));
  view->texCostNum->SetText(FindBackPrice(*po, findNum).Label());
}

void AwardFindTipsMediator::Buy() {
  if (!FindBackPrice(*po, findNum).HeldOrTip()) return;
  AwardFindProxy::SendAwardRetrieveFetch(po->systemId, findNum);
  view.Close();
}

}  // namespace G
