/*
 * Holds the state of the lucky wheel and sends the request to turn it. A draw's result comes in
 * through responseDraw, which notifies, while responseDrawInfo only stores and leaves the
 * notification to its caller.
 */
#include "features/games/LuckyRoundTableProxy.h"

#include "config/define/SystemParamType.h"
#include "config/helpers/StringUtil.h"
#include "config/records/SystemParamPo.h"
#include "features/games/OwnNotes.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/PopTips.h"

namespace G {

void LuckyRoundTableProxy::Reset() {
  drawSlot = drawTime = exchangeNum = 0;
  open = false;
}

// An entry may name several rates, in no fixed form: it is searched as a text.
int LuckyRoundTableProxy::calSlotByRate(int rate) {
  // With "0,150,300" a rate of 300 gives slot 2; a rate found nowhere gives 0, the same as the
  // first entry.
  const auto slots = StringUtil::Split(Param(SystemParamType::Lucky_Round_Table).Text(), ',');
  const auto found = std::ranges::find_if(
      slots, [digits = std::to_string(rate)](const std::string& rates) { return rates.find(digits) != rates.npos; });
  return found == slots.end() ? 0 : static_cast<int>(found - slots.begin());
}

void LuckyRoundTableProxy::requestDraw() const {
  // One draw made is enough to refuse another, with a tip and no request.
  if (drawTime > 0) return Tip(22500063);
  Request(ProtocolIn::CMD_LUCKYWHEEL_START);
}

void LuckyRoundTableProxy::responseDraw(int slot) {
  drawSlot = slot;
  SendNotification(NotificationConstant::LUCKY_ROUND_TABLE_DRAW_AINM);
}

void LuckyRoundTableProxy::responseDrawInfo(int time, int slot) {
  drawSlot = slot;
  drawTime = time;
}

}  // namespace G
