/*
 * Sends the circle's requests to the game server and offers a few helpers for its data. The
 * requests return nothing; the answers to profile and gift queries are stored by CircleMessage.
 */
#include "features/circle/CircleProxy.h"

#include "framework/Facade.h"
#include "login/UserPersistentData.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/helpers/Localized.h"
#include "util/Text.h"

namespace G {

Ref<CircleProxy> CircleProxy::Instance() { return Facade::Proxy<CircleProxy>(); }

int CircleProxy::GetServerID() { return UserPersistentData::Get()->newServerId; }

std::string CircleProxy::CheckConstell(std::string_view mon, std::string_view days) {
  // The day on which each sign begins, as month and day. The last one runs on over the new year.
  constexpr std::array kFirstDays{120, 219, 321, 420, 521, 622, 723, 823, 923, 1024, 1123, 1222};
  constexpr int kFirstSign = 21800364, kLastSign = 21800375;
  const int date = text::Int(mon) * 100 + text::Int(days);
  // This counts the signs begun by the date, a first day included. March 25 is 325, so three have
  // begun and the text is 21800364 + 2. January 5 is 105, before the first entry, so the last sign
  // still runs.
  const auto begun = std::ranges::upper_bound(kFirstDays, date) - kFirstDays.begin();
  return Localized(begun == 0 ? kLastSign : kFirstSign + static_cast<int>(begun) - 1);
}

void CircleProxy::SendSomeOneCircleBaseData(std::int64_t roleId) {
  // GetCircleData compares another role's profile with this id, so a newer request makes earlier
  // answers void.
  wantedProfile = roleId;
  Request(ProtocolIn::CMD_FRIEND_ZONE_QUREY_ONE, roleId);
}

void CircleProxy::ChangeHeadIcon(const std::string& url) { Request(ProtocolIn::CMD_FRIEND_ZONE_CHANGE_HEAD, url); }

void CircleProxy::GetGiftInfo(std::int64_t roleId) {
  Request(ProtocolIn::CMD_FRIEND_ZONE_QUERY_PRESENTSLOTS_POS, roleId);
}

void CircleProxy::ChangeGiftInfo(const std::string& changeInfo) {
  Request(ProtocolIn::CMD_FRIEND_ZONE_CHANGE_PRESENTSLOTS_POS, changeInfo);
}

void CircleProxy::GetReceiveGiftRecord(int itemId) {
  Request(ProtocolIn::CMD_FRIEND_ZONE_GET_RECEIVE_POP_ITEMS_INFO, itemId);
}

void CircleProxy::Receive() { Request(ProtocolIn::CMD_ITEM_FZONE_RECEIVE); }

std::vector<SplitVO> CircleProxy::FreePositions(int count) {
  std::vector<SplitVO> positions;
  // Each position starts with its own index as arg1, the value by which CircleMessage later fills
  // it.
  for (int i = 0; i < count; ++i) positions.push_back({.arg1 = i});
  return positions;
}

}  // namespace G
