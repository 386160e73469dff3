#pragma once

#include "features/friends/FriendVO.h"
#include "framework/ModelProxy.h"
#include "net/Asked.h"

namespace G {

// Gifts from the bag to another player. Popularity gifts go at once; a friend gift waits until the server has said
// whether the recipient counts the player as a friend, too.
class SendGiftsProxy : public ModelProxy {
 public:
  SendGiftsProxy() : ModelProxy("SendGiftsProxy") {}
  static Ref<SendGiftsProxy> Instance();
  void Reset() override;

  void SendToSendGifts(int giftId, int count, std::int64_t roleId);
  void SendFriendItemPlus(std::int64_t roleId, int itemId);
  void Offer(std::int64_t roleId, FriendGiftData gift);
  bool IsGiving() const { return bool(giving_); }  // what hasn't left the bag yet

  void BagChanged();  // the words follow a gift that has left it

  void ReceiveFriendIsHisfriend(std::int64_t roleId, int result);
  void ReceiveFriendItemPlus(std::int64_t roldId, int itemid, int uselimit, int receiveLimit);
  void ReceiveRenqiItem(int itemId, int itemNum, const std::string& sender);

  std::optional<FriendGiftNum> friendGiftNum;  // the last report

 private:
  void SendGifts(std::int64_t roleId);  // the one that waits for this role, if any

  struct Given {
    int item, held;  // before the gift
  };
  struct Words {
    std::int64_t roleId;
    int item, held;  // before the gift
    std::string text;
  };

  std::map<std::int64_t, FriendGiftData> giftList;  // by recipient
  Asked<Words> words_;                              // the server may refuse their gift
  Asked<Given> giving_;
};

}  // namespace G
