#pragma once

#include "features/guild/NewGangProxy.h"
#include "features/guild/help/GuildHelp.h"
#include "net/Asked.h"
#include "ui/Window.h"

namespace msg {
struct GuildHelpInfoMsg;
struct S2CDonorFrag;
struct S2CGetDonorRecord;
struct S2CGetGuildHelpList;
struct S2CGetStoneFragListMsg;
struct S2CGetStoneRoomListMsg;
struct S2CReqStoneFrag;
}  // namespace msg

namespace G {

// Members ask each other for fragments of their stone rooms, and give them.
class GuildHelpMediator : public WindowMediator<GuildHelp> {
 public:
  GuildHelpMediator();

 private:
  void Show(const Ref<SceneNode>& panel);
  void Bind();
  void ShowRedPoints();
  template <class Record>
  static void SetRows(LoopList& list, const std::vector<Record>& records);

  // Giving.
  void SetHelpList(const Ptr<msg::S2CGetGuildHelpList>& reply);
  bool WasGiven() const;
  void Give(const Ptr<msg::GuildHelpInfoMsg>& request);
  void Given(const Ptr<msg::S2CDonorFrag>& reply);

  // Asking.
  void OpenRequestPanel();
  void ShowStoneRoomList(const Ptr<msg::S2CGetStoneRoomListMsg>& reply);
  bool HasFragments() const { return stoneFragList && stoneFragList->stoneId == selectStoneId; }  // of the chosen room
  void SelectStoneRoom(const Ref<GuildHelpStoneRoomItem>& item);
  void ShowFragments(const Ptr<msg::S2CGetStoneFragListMsg>& reply);
  void ResetStoneRoomChip();
  void AskAnew();
  void ShowRequestsLeft();
  void SendRequest();
  void Requested(const Ptr<msg::S2CReqStoneFrag>& reply);

  // Past gifts.
  void ShowGiveRecord(const Ptr<msg::S2CGetDonorRecord>& reply);

  Asked<> gift_{[this] {  // somebody else may have met the request
    if (view) NewGangProxy::SendGetGuildHelpList();
  }};
  Asked<> request_{[this] { AskAnew(); }};  // it may count all the same

  // The last reply of each kind.
  Ptr<msg::S2CGetGuildHelpList> helpList;
  Ptr<msg::S2CGetStoneRoomListMsg> stoneRoomList;
  Ptr<msg::S2CGetStoneFragListMsg> stoneFragList;
  Ptr<msg::S2CGetDonorRecord> donorRecord;

  int selectStoneId = 0;  // not its entry, which shows another room when the list scrolls
  Ref<GuildHelpChip> selectStoneRoomChip;
  bool requestClosed_ = false;  // since the rooms were asked for: a late answer doesn't open it again
};

}  // namespace G
