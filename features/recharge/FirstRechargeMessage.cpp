/*
 * Reads the messages on the first recharge in the order of their bytes, passes the state to
 * FirstRechargeProxyNew and tells the view or shows a tip.
 */
#include "features/recharge/FirstRechargeMessage.h"

#include "features/recharge/FirstRechargeProxyNew.h"
#include "features/recharge/RechargeNotes.h"
#include "ui/dialogs/PopTips.h"

namespace Message {

void FirstRechargeMessage::AWARDDATA(G::ByteArray& command) {
  const auto rewards = G::FirstRechargeProxyNew::Instance();
  rewards->payAddMoney = command.ReadInt();
  rewards->firstPayOpenTime = command.ReadInt();
  rewards->HasIds.clear();
  for (int left = command.ReadShort(); left > 0; --left) {
    const int id = command.ReadVarint32();
    rewards->SetState(id, command.ReadInt());
  }
  // Comes after the loop, as SetState may end the offer by setting its time to 0.
  rewards->SetEndTimer();
  G::EmberFacade::SendNotification(G::NotificationConstant::FIRSTRECHARGEVIEWUPDATE);
}

void FirstRechargeMessage::CMD_PAYAWARD_AWARDTYPE(G::ByteArray& command) {
  G::Tip(command.ReadInt() == 1 ? 21800197 : 21800198);
}

}  // namespace Message
