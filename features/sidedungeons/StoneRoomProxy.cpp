/*
 * Keeps the stone rooms in step with the server and tells the views of changes. The list message
 * builds all rooms but brings details for one; the others are fetched when they are selected.
 * State lives in two places, the details in each room's Info and the short statuses in statuses_,
 * and handlers that change a flag must update both. Handlers store first and notify afterwards,
 * because views read the proxy when they are notified.
 */
#include "features/sidedungeons/StoneRoomProxy.h"

#include "config/records/NewItemPo.h"
#include "config/records/NewTaskPo.h"
#include "config/records/StoneroomPo.h"
#include "features/items/ItemProxy.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/TaskVO.h"
#include "features/sidedungeons/OwnNotes.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "hud/HudNotes.h"
#include "hud/headbars/CharacterInfoBar.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "util/Lists.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {

namespace N = NotificationConstant;

int StoneRoomVO::CountOf(int fragmentId) const {
  // Until the room's data has been fetched, nothing counts as owned.
  if (!Info) return 0;
  return FirstWhere(Info->stoneroomFragmentMsg, [&](const auto& each) { return each.fragmentId == fragmentId; }).count;
}

// Counts kinds, not pieces: fragments held 3, 0 and 1 times give 2.
int StoneRoomVO::FragmentsOwned() const {
  if (!Info) return 0;
  return static_cast<int>(
      std::ranges::count_if(Info->stoneroomFragmentMsg, [](const auto& each) { return each.count > 0; }));
}

int StoneRoomVO::FragmentsInAll() const { return static_cast<int>(Po->ListFragment().size()); }

bool StoneRoomVO::IsAwardTaken(int condition) const {
  const auto isIt = [condition](const auto& award) { return award.progressCount == condition; };
  // A delved room counts every award as taken, whatever its single flags say.
  return IsDelved() || (Info && FirstWhere(Info->stoneroomProgressAward, isIt).isAward);
}

void StoneRoomProxy::Init() {
  On(&StoneRoomProxy::OnList);
  On(&StoneRoomProxy::OnRoom);
  On(&StoneRoomProxy::OnDelved);
  On(&StoneRoomProxy::OnDug);
  On(&StoneRoomProxy::OnAwarded);
  On(&StoneRoomProxy::OnActivated);
  On(&StoneRoomProxy::OnFragment);
  DataModelManager::RegisterDataModel(this);
}

void StoneRoomProxy::Reset() {
  // With no rooms, no selection and no callback left, a late reply finds nothing to update or run,
  // and the next list does not reselect a room.
  DicStoneRoomVOs = {};
  statuses_.clear();
  CurHighestActiveStoneRoomId = selectedId_ = 0;
  onData_ = nullptr;
}

Ptr<StoneRoomVO> StoneRoomProxy::Room(int roomId) const {
  const auto* room = DicStoneRoomVOs.Find(roomId);
  // Null for an unknown id lets Select ignore a step past the first or last room.
  return room ? *room : nullptr;
}

Ptr<StoneRoomVO> StoneRoomProxy::GetNormalStoneRoomVo() const {
  const auto isDone = [this](int id) {
    const auto status = GetStoneroomStatuById(id);
    return !IsLocked(id) && status && status->isActive && status->isDelve;
  };
  // Relies on room ids running from 1 without gaps. With five rooms and the first two delved this
  // gives room 3; with all delved the walk stops at 5. Before the list arrives, Room(1) is null.
  int id = 1;
  while (id < RoomCount() && isDone(id)) ++id;
  return Room(id);
}

Ptr<msg::StoneroomStatus> StoneRoomProxy::GetStoneroomStatuById(int roomId) const {
  return FirstWhere(statuses_, [roomId](const auto& status) { return status->stoneroomId == roomId; });
}

int StoneRoomProxy::GetNormalActiveStoneRoomVoId() const {
  // The highest opened room bounds the walk, so with none opened it ends at once and the answer is
  // 1.
  for (int id = 1; !IsLocked(id); ++id) {
    if (const auto status = GetStoneroomStatuById(id); status && status->isActive) return id;
  }
  return 1;
}

int StoneRoomProxy::GetCurStoneroomMaxIntegrateId() const {
  int last = 0;
  for (const auto& status : statuses_) {
    // Takes the maximum, because statuses_ keeps the order of arrival and not of ids.
    if (status->isDelve) last = std::max(last, status->stoneroomId);
  }
  return last;
}

// Needs a selected room. Stops at the first item that falls short, so the player sees one tip at
// most; a room without costs passes.
bool StoneRoomProxy::GetIsCanDigInto(bool showPopErr) const {
  for (const auto& cost : CurSlectStoneRoomVo()->Po->ListActiveCost()) {
    if (ItemProxy::Instance()->GetParcelItemNumByID(cost.itemId) >= cost.itemCount) continue;
    if (showPopErr) PopTips::ShowPopTips(CUtils::GetItemName(cost.itemId) + Localized(19911162));
    return false;
  }
  return true;
}

void StoneRoomProxy::RefreshStoneroomTaskStatus() {
  for (const auto& [id, room] : DicStoneRoomVOs) {
    // Locked rooms, rooms without data and activated ones have no quests to bring up to date.
    if (IsLocked(id) || !room->Info || room->IsActive()) continue;
    for (auto& quest : room->Info->stoneroomQuestMsg) {
      const auto held = NewTaskProxy::Instance()->GetTaskVO(quest.questId);
      // Marks the local copy from the player's own quest progress, without asking the server. It
      // never sets a status back, and the next reply for this room replaces the copy.
      if (held && held->condition >= held->GetNewTaskPo()->taskCondtionNum) quest.status = 1;
    }
  }
}

void StoneRoomProxy::ShowStoneRoom(int roomId) { Select(roomId, N::SHOW_STONEROOM_PANEL); }
void StoneRoomProxy::ShowNextStoneRoom() {
  // There is no room to show before the server's list has come.
  if (const auto next = GetNormalStoneRoomVo()) ShowStoneRoom(next->Po->id);
}
void StoneRoomProxy::SelectRoom(int roomId) { Select(roomId, N::REFRESH_STONEROOM_VIEW); }

void StoneRoomProxy::Select(int roomId, const NoteName<>& notification) {
  const auto room = Room(roomId);
  if (!room) return;
  // Set before the request, since OnRoom compares the reply with the selected room.
  selectedId_ = roomId;
  // A locked room is shown without data and is not asked for.
  if (IsLocked(roomId) || room->Info) return SendNotification(notification);
  // The notification is captured by value, because the reply comes after this call has returned.
  SendGetStoneroomData(roomId, [notification] { SendNotification(notification); });
}

void StoneRoomProxy::SendGetStoneroomData(int roomId, std::function<void()> callBack) {
  // There is one slot: a second request before the reply replaces the first one's callback.
  onData_ = std::move(callBack);
  Send(msg::C2SStoneroom{.stoneroomId = roomId});
}

void StoneRoomProxy::SendStoneroomProgressAward(int roomId, int progressCount) {
  Send(msg::C2SStoneroomProgressAward{.stoneroomId = roomId, .progressCount = progressCount});
}

bool StoneRoomProxy::Store(const Ptr<msg::StoneroomMsg>& info) {
  const auto room = info ? Room(info->stoneroomId) : nullptr;
  // Swaps the whole message, so a pointer to the old Info no longer sees changes.
  if (room) room->Info = info;
  return bool(room);
}

// Starts over with the server's list: each room loses its Info, and then the highest opened one
// gets it back. Ids missing from the config table are dropped.
void StoneRoomProxy::OnList(const msg::S2CStoneroomList& list) {
  for (const auto row : All<StoneroomPo>()) {
    if (!Room(row->id)) DicStoneRoomVOs.Set(row->id, New<StoneRoomVO>());
    *Room(row->id) = {row, nullptr};  // in place: an open page holds its room
  }
  // Without a usable room this is 0, which locks all rooms with positive ids.
  CurHighestActiveStoneRoomId = Store(list.stoneroomMsg) ? list.stoneroomMsg->stoneroomId : 0;
  statuses_.clear();
  for (const auto& status : list.stoneroomStatus) {
    if (Room(status.stoneroomId)) statuses_.push_back(New<msg::StoneroomStatus>(status));
  }
  if (selectedId_ != 0) SelectRoom(selectedId_);  // for an open page: the list tells only of the highest room
}

void StoneRoomProxy::OnRoom(const msg::S2CStoneroom& reply) {
  const auto& info = reply.stoneroomMsg;
  // Store comes first: it rejects a missing message, so info is safe to read after it. A reply
  // about a locked room means the server has opened it. With 3 as the highest, a reply for room 4
  // raises the limit to 4 and adds its status.
  if (Store(info) && IsLocked(info->stoneroomId)) {
    CurHighestActiveStoneRoomId = info->stoneroomId;
    statuses_.push_back(
        New<msg::StoneroomStatus>(msg::StoneroomStatus{info->stoneroomId, info->isActive, info->isDelve}));
    SendNotification(N::REFRESH_MAIN_VIEW_STONEROOM_STATU);
  }
  // The slot is emptied before the call, so a callback that sends a new request keeps its new
  // callback.
  if (const auto waiting = std::exchange(onData_, nullptr)) waiting();
  // For an open page, which somebody else's question may have robbed of its answer.
  if (info && info->stoneroomId == selectedId_) SendNotification(N::REFRESH_STONEROOM_VIEW);
}

void StoneRoomProxy::OnActivated(const msg::S2CStoneroomActive& activated) {
  const auto& info = activated.stoneroomMsg;
  if (!Store(info)) return;
  // The status is a separate copy, which GetNormalStoneRoomVo reads, so it must follow the new
  // Info.
  if (const auto status = GetStoneroomStatuById(info->stoneroomId)) status->isActive = info->isActive;
  SendNotification(N::SHOW_NEW_STONEROOM_OPEN_PANEL, info->stoneroomId);
  SendNotification(N::REFRESH_MAIN_VIEW_STONEROOM_STATU);
}

void StoneRoomProxy::OnDelved(const msg::S2CStoneroomDelve& delved) {
  const auto room = Room(delved.stoneroomId);
  if (!room) return;
  // Both copies are marked, each on its own: a room may have a status but no fetched data.
  // IsDelved reads this one, the search for the next room the other.
  if (room->Info) room->Info->isDelve = true;
  if (const auto status = GetStoneroomStatuById(delved.stoneroomId)) status->isDelve = true;
  const auto hero = SceneController::CurrentHero();
  // The message can come while there is no hero or no bar above it.
  if (hero && hero->characterInfoBar) hero->characterInfoBar->SetStoneRoomTitle();
  SendNotification(N::REFRESH_STONEROOM_VIEW);
  SendNotification(N::REFRESH_MAIN_VIEW_STONEROOM_STATU);
}

// The replies name no room, and the player may have gone on to another.
void StoneRoomProxy::SetCount(int fragmentId, int count) {
  for (const auto& [id, room] : DicStoneRoomVOs) {
    // Rooms without data need no change, as their counts come with the data.
    if (!room->Info) continue;
    for (auto& fragment : room->Info->stoneroomFragmentMsg) {
      // The server sends the new total, not a difference, so handling the same message twice does
      // no harm.
      if (fragment.fragmentId == fragmentId) fragment.count = count;
    }
  }
}

void StoneRoomProxy::OnDug(const Ptr<msg::S2CStoneroomRandom>& dug) {
  // Stored before the notifications, so views that read the room find the new count.
  SetCount(dug->stoneroomFragmentMsg->fragmentId, dug->stoneroomFragmentMsg->count);
  SendNotification(N::ON_STONEROOM_RANDOM_BACK, dug);
  SendNotification(N::REFRESH_MAIN_VIEW_STONEROOM_STATU);
}

void StoneRoomProxy::OnAwarded(const msg::S2CStoneroomProgressAward& award) {
  if (const auto room = Room(award.stoneroomId); room && room->Info) {
    // The or keeps awards that were taken earlier: with 3 taken and 6 now confirmed, both stay
    // marked.
    for (auto& each : room->Info->stoneroomProgressAward) each.isAward |= each.progressCount == award.progressCount;
  }
  SendNotification(N::ON_STONEROOM_PROGRESS_AWARD_BACK);
}

void StoneRoomProxy::OnFragment(const msg::S2CStoneroomFragmentUpdate& fragment) {
  // Covers changes of a count that did not come from digging.
  SetCount(fragment.fragmentId, fragment.count);
  SendNotification(N::REFRESH_MAIN_VIEW_STONEROOM_STATU);
  SendNotification(N::ON_STONEROOM_FRAGMENT_UPDATE);
}

}  // namespace G
