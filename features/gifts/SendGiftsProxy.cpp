/*
 * Carries gifts to the server and reports back. A friend gift is parked by Offer until the
 * friendship answer arrives, then sent by SendGifts; other gifts go straight through
 * SendToSendGifts. Each sent gift is remembered with the bag count at that time, and BagChanged
 * takes a lower count as proof that it went, which is when the accompanying words are sent as
 * chat.
 */
#include "features/gifts/SendGiftsProxy.h"

#include "config/StaticGroup.h"
#include "config/define/ChatType.h"
#include "config/records/NewItemPo.h"
#include "engine/widgets/Text.h"
#include "features/chat/ChatProxy.h"
#include "features/friends/FriendFunctionProxy.h"
#include "features/gifts/OwnNotes.h"
#include "features/gifts/SendGiftsNotice.h"
#include "features/items/ItemProxy.h"
#include "framework/Facade.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/UIViewLoader.h"
#include "ui/dialogs/MessageBox.h"
#include "ui/helpers/Localized.h"

namespace G {

Ref<SendGiftsProxy> SendGiftsProxy::Instance() { return Facade::Proxy<SendGiftsProxy>(); }

void SendGiftsProxy::Reset() {
  giftList.clear();
  friendGiftNum.reset();
}

void SendGiftsProxy::SendToSendGifts(int giftId, int count, std::int64_t roleId) {
  Request(ProtocolIn::CMD_FRIEND_ITEM_COST, giftId, count, roleId);
  giving_.Begin({giftId, ItemProxy::Instance()->GetParcelItemNumByID(giftId)});
}

void SendGiftsProxy::Offer(std::int64_t roleId, FriendGiftData gift) {
  // A second offer to the same recipient replaces the first, so at most one waits for each role.
  giftList[roleId] = std::move(gift);
  Request(ProtocolIn::CMD_FRIEND_IS_HISFRIEND, roleId);
}

void SendGiftsProxy::SendFriendItemPlus(std::int64_t roleId, int itemId) {
  Request(ProtocolIn::CMD_FRIEND_ITEM_PLUS, roleId, itemId);
}

void SendGiftsProxy::SendGifts(std::int64_t roleId) {
  // Taking the entry out means that a repeated answer for this role finds nothing and sends no
  // second gift.
  const auto waiting = giftList.extract(roleId);
  if (waiting.empty()) return;
  const auto& [item, count, words] = waiting.mapped();
  SendToSendGifts(item, count, roleId);
  if (!words.empty()) words_.Add({roleId, item, ItemProxy::Instance()->GetParcelItemNumByID(item), words});
}

void SendGiftsProxy::BagChanged() {
  // With 5 held before the gift and 3 now, the gift has left; an unchanged count of 5 means it is
  // still pending.
  const auto left = [](const auto& gift) { return ItemProxy::Instance()->GetParcelItemNumByID(gift.item) < gift.held; };
  if (giving_ && left(giving_.questions().front())) giving_.Take();
  if (!words_ || !left(words_.questions().front())) return;
  const auto words = words_.Take();
  FriendFunctionProxy::SendNewChat(words->text, words->roleId);
}

void SendGiftsProxy::ReceiveFriendIsHisfriend(std::int64_t roleId, int result) {
  if (result > 0) return SendGifts(roleId);
  MessageBox::Show({.title = Localized(25880004),
                    .msg = Localized(22500068),
                    .okAction = [this, roleId] { SendGifts(roleId); },
                    .stypeType = MessageBoxStyleType::OK_CANCLE_SPECIAL_0,
                    .okTitle = Localized(22500069),
                    .cancleTitle = Localized(22500070)});
}

void SendGiftsProxy::ReceiveFriendItemPlus(std::int64_t roldId, int itemid, int uselimit, int receiveLimit) {
  // Stored before the notification, which carries no data: its receivers read the report from
  // here.
  friendGiftNum = FriendGiftNum{roldId, itemid, uselimit, receiveLimit};
  SendNotification(NotificationConstant::FRIEND_RECEIVE_ITEM_PLUS);
}

void SendGiftsProxy::ReceiveRenqiItem(int itemId, int itemNum, const std::string& sender) {
  const auto item = Find<NewItemPo>(itemId);
  if (!item) return;
  const auto notice = UIViewLoader::LoadUIView<SendGiftsNotice>(SendGiftsNotice::kTemplate);
  notice->Show(item, itemNum, sender);
  // The chat line reuses the notice's text, so Show must have run first.
  ChatProxy::Instance()->receiveNotice(ChatType::CHAT_TYPE_CHANNEL_SYSTEM, sender + notice->value->GetText());
}

}  // namespace G
