/*
 * Shows the grades of the guild's cart as a board with buttons to send it off or raise its grade.
 * Grades builds the whole content from the proxy's state each time, and Show binds the close
 * button only on a fresh board. The buttons just send requests.
 */
#include "features/guildbattles/cart/CashCarrierMediator.h"

#include "config/helpers/ColorUtil.h"
#include "config/records/NewMonsterPo.h"
#include "features/guildbattles/CashCarrierProxy.h"
#include "features/guildbattles/OwnNotes.h"
#include "net/ReconnectProxy.h"
#include "ui/Widgets.h"

namespace G {

CashCarrierMediator::CashCarrierMediator() : WindowMediator("CashCarrierMediator") {
  On(NotificationConstant::SHOW_CASH_CARRIER_VIEW, &CashCarrierMediator::Show);
  On(NotificationConstant::CLOSE_CASH_CARRIER_VIEW, &CashCarrierMediator::Close);
  // A higher grade may have gone down with the line.
  ReconnectProxy::Renew().Add([this] {
    if (view) CashCarrierProxy::requestInitCashCarrier();
  });
}

BattleBoard CashCarrierMediator::Grades() {
  const auto carts = CashCarrierProxy::Instance();
  BattleBoard board{.title = Localized(70002372),
                    .note = Localized(70002373, carts->guildMoney),
                    .columns = BattleBoard::Columns(70002374),
                    .none = Localized(70002375)};
  for (const auto& cart : carts->listCashCarrierVo()) {
    // A carrier without a monster row keeps its line, with an empty name.
    const auto monster = Find<NewMonsterPo>(cart.carrierId);
    const std::string name = monster ? std::string(monster->name().Text()) : "";
    board.rows.push_back({.cells = {ColorUtil::GetColorStringByQualityBlack(name, cart.quality),
                                    std::to_string(cart.playerExp), std::to_string(cart.playerGuildContribution),
                                    std::to_string(cart.guildMoney), cart.lockState ? "" : Localized(70002376)}});
    if (cart.lockState) continue;
    // Copied out of the cart, because the buttons run after this loop and its reference are gone.
    const int scene = cart.scene;
    const auto upgrade = [scene](int payment) {
      return [scene, payment] { CashCarrierProxy::Instance()->requestUpgrade(payment, scene); };
    };
    // Assigned first and appended to below: the assignment drops earlier buttons, so the last cart
    // with lockState off decides them.
    board.deeds = {
        {Localized(70002377, cart.runGoldCost), [scene] { CashCarrierProxy::Instance()->requestRun(scene); }}};
    // Without a gold price neither upgrade is offered, not even the one for guild money; only the
    // run button stays.
    if (cart.upgradeGoldCost <= 0) continue;  // the best one
    board.deeds.push_back({Localized(70002378, cart.upgradeGuildMoneyCost), upgrade(CashCarrierProxy::kPayGuildMoney)});
    board.deeds.push_back({Localized(70002379, cart.upgradeGoldCost), upgrade(CashCarrierProxy::kPayGold)});
  }
  return board;
}

void CashCarrierMediator::Show() {
  view.Keep({.path = "UI/CashCarrier/CashCarrierView"}, [this](BattleBoardView& board, bool fresh) {
    if (fresh) Click(board.btnClose, [this] { Close(); });
    board.Fill(Grades());
  });
}

}  // namespace G
