#pragma once

#include <functional>

#include "framework/DataModelManager.h"
#include "framework/GameFacade.h"
#include "net/messages/SideDungeons.h"
#include "util/OrderedMap.h"

namespace G {

struct StoneroomPo;

struct StoneRoomVO {
  Row<StoneroomPo> Po;
  Ptr<msg::StoneroomMsg> Info;  // none until it has been asked for

  bool IsActive() const { return Info && Info->isActive; }
  bool IsDelved() const { return Info && Info->isDelve; }
  int CountOf(int fragmentId) const;
  int FragmentsOwned() const;  // different ones
  int FragmentsInAll() const;
  bool IsAwardTaken(int condition) const;
};

// The stone rooms. Each is opened by the server, activated by its challenge, and delved once its picture is whole.
class StoneRoomProxy : public GameProxy, public IDataModel {
 public:
  static StoneRoomProxy& Instance() { return Module<StoneRoomProxy>(); }
  void Init() override;
  void Reset() override;

  OrderedMap<int, Ptr<StoneRoomVO>> DicStoneRoomVOs;  // empty until the server's list
  int CurHighestActiveStoneRoomId = 0;                // of the opened ones

  // These give none for what isn't there.
  Ptr<StoneRoomVO> Room(int roomId) const;
  Ptr<StoneRoomVO> CurSlectStoneRoomVo() const { return Room(selectedId_); }
  Ptr<StoneRoomVO> GetNormalStoneRoomVo() const;  // the first that isn't delved, or the last
  Ptr<msg::StoneroomStatus> GetStoneroomStatuById(int roomId) const;

  bool IsLocked(int roomId) const { return roomId > CurHighestActiveStoneRoomId; }
  int RoomCount() const { return static_cast<int>(DicStoneRoomVOs.size()); }
  int GetNormalActiveStoneRoomVoId() const;   // the first activated one, or 1
  int GetCurStoneroomMaxIntegrateId() const;  // the last delved one, or 0
  bool GetIsCanDigInto(bool showPopErr) const;
  void RefreshStoneroomTaskStatus();

  // Each fetches the room's data first where it is missing.
  void ShowStoneRoom(int roomId);
  void ShowNextStoneRoom();  // to delve
  void SelectRoom(int roomId);
  void SelectLeftRoom() { SelectRoom(selectedId_ - 1); }
  void SelectRightRoom() { SelectRoom(selectedId_ + 1); }

  void SendGetStoneroomData(int roomId, std::function<void()> callBack);  // runs after the next reply, of any room
  void SendStoneroomRandom() const { Send(msg::C2SStoneroomRandom{.stoneroomId = selectedId_}); }
  void SendStoneroomDelve() const { Send(msg::C2SStoneroomDelve{.stoneroomId = selectedId_}); }
  static void SendStoneroomProgressAward(int roomId, int progressCount);

 private:
  void Select(int roomId, const NoteName<>& notification);
  bool Store(const Ptr<msg::StoneroomMsg>& info);  // false for none and for an unknown room

  void OnList(const msg::S2CStoneroomList& list);
  void OnRoom(const msg::S2CStoneroom& reply);
  void OnActivated(const msg::S2CStoneroomActive& activated);
  void OnDelved(const msg::S2CStoneroomDelve& delved);
  void OnDug(const Ptr<msg::S2CStoneroomRandom>& dug);
  void OnAwarded(const msg::S2CStoneroomProgressAward& award);
  void OnFragment(const msg::S2CStoneroomFragmentUpdate& fragment);
  void SetCount(int fragmentId, int count);  // in whichever room it belongs to

  std::vector<Ptr<msg::StoneroomStatus>> statuses_;  // of the opened rooms
  int selectedId_ = 0;
  std::function<void()> onData_;
};

}  // namespace G
