/*
 * Holds the guild's members and its applicants, and sorts the members for two tabs. A member reply
 * rebuilds the map, fills both lists from it and sorts them before views are told. The applicant
 * list is refilled in place and carries its marks over from one reply to the next. Handling
 * applicants sends the marked ids and takes them off the list without waiting for an answer.
 */
#include "features/guild/GangMemberProxy.h"

#include "features/guild/OwnNotes.h"
#include "net/messages/Guild.h"
#include "ui/dialogs/PopTips.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

void GangMemberProxy::Init() {
  On(&GangMemberProxy::ResponseUpdate);
  On(&GangMemberProxy::ResponseApplyList);
  DataModelManager::RegisterDataModel(this);
}

void GangMemberProxy::Reset() {
  ClearMemberList();
  ClearApplyList();
  SelectedRoleId = SelectedPosition = -1;
}

void GangMemberProxy::RequestUpdate() { Send(msg::C2SFindGuildMember{}); }

void GangMemberProxy::ResponseUpdate(const msg::S2CFindGuildMember& list) {
  ClearMemberList();
  for (const auto& sent : list.guildMemberMsg) {
    dicGangMembers.Set(sent.roleId, New<GangMemberVO>(GangMemberVO{.roleId = sent.roleId,
                                                                   .name = sent.roleName.Text(),
                                                                   .position = sent.type,
                                                                   .level = sent.roleLevel,
                                                                   .clan = sent.career,
                                                                   .power = sent.power,
                                                                   .lastLogoffDttm = sent.downlineTime,
                                                                   .gold = sent.weekGold,
                                                                   .buildCount = sent.weekTask,
                                                                   .joinSec = sent.joinTime}));
  }
  // The lists are filled from the map and not from the message, so a role sent twice is listed and
  // counted once. A last logoff time of 0 means that the member is online.
  for (const auto& [id, member] : dicGangMembers) {
    if (member->lastLogoffDttm == 0) ++onlinePlayerNum;
    gangMemberListBase->push_back(member);
    gangMemberListDetailed->push_back(member);
  }
  // Sorted before the notification, so that views bind lists already in order.
  Arrange();
  SendNotification(NotificationConstant::GANG_VIEW_REFRESH_INFO_LIST);
}

// Arrange sorts both lists, but the other one keeps its order because its column is unchanged and
// the sort is stable. No notification is sent from here.
void GangMemberProxy::SortBase(int column) {
  orderBase = orderBase.By(column);
  Arrange();
}

void GangMemberProxy::SortDetailed(int column) {
  orderDetailed = orderDetailed.By(column);
  Arrange();
}

// A column number is an index into the tab's table, so the entries must follow the order of that
// tab's columns. Column 1 is rank in the base list but gold in the detailed one. A first press
// sorts down, so SortDetailed(1) puts the most gold on top.
void GangMemberProxy::Arrange() {
  // Names are lowered for the comparison only, so case doesn't split the alphabet.
  static constexpr Before kBase[] = {
      [](auto& a, auto& b) { return text::Lower(a.name) < text::Lower(b.name); },
      &RanksLower,
      [](auto& a, auto& b) { return a.level < b.level; },
      [](auto& a, auto& b) { return a.clan < b.clan; },
      [](auto& a, auto& b) { return a.power < b.power; },
      [](auto& a, auto& b) { return a.onlineState() < b.onlineState(); },
  };
  static constexpr Before kDetailed[] = {
      &RanksLower,
      [](auto& a, auto& b) { return a.gold < b.gold; },
      [](auto& a, auto& b) { return a.buildCount < b.buildCount; },
      [](auto& a, auto& b) { return a.joinSec < b.joinSec; },
  };
  Sort(gangMemberListBase, orderBase, kBase);
  Sort(gangMemberListDetailed, orderDetailed, kDetailed);
}

void GangMemberProxy::ClearMemberList() {
  onlinePlayerNum = 0;
  dicGangMembers.clear();
  gangMemberListBase = Nobody();
  gangMemberListDetailed = Nobody();
  orderBase = orderDetailed = {};
}

// Sends the two fields as they stand, so both must be set first; they are -1 after a reset.
void GangMemberProxy::SetSelectedGangMemeberPosition() const {
  Send(msg::C2SGuildEditMemberType{.roleId = SelectedRoleId, .type = SelectedPosition});
}

// The list is emptied first so that no old marks are found when the reply comes, and every
// applicant starts marked.
void GangMemberProxy::RequestApplyPlayer() {
  listGangApplyVo->clear();
  isSelectApplyAll = true;
  UpdateApplyList();
}

// With a count of 0 there is nothing to ask for, so the emptied list is announced at once.
// Otherwise the old list stays until the reply, which needs its marks.
void GangMemberProxy::UpdateApplyList() {
  if (applyCount > 0) return Send(msg::C2SFindGuildApplyMember{});
  listGangApplyVo->clear();
  SendNotification(NotificationConstant::GANG_VIEW_REFRESH_APPLY_LIST);
}

void GangMemberProxy::ResponseApplyList(const msg::S2CFindGuildApplyMember& list) {
  // Moves the old records out, leaving the shared list empty for refilling while their marks can
  // still be looked up.
  const auto before = std::exchange(*listGangApplyVo, {});
  for (const auto& sent : list.guildMemberApplyMsg) {
    const auto listed = FirstWhere(before, [&](const auto& one) { return one->roleId == sent.roleId; });
    // If applicant 7 was unmarked by hand and 9 is new while isSelectApplyAll is true, 7 stays
    // unmarked and 9 is marked.
    const bool marked = listed ? listed->isSelected : isSelectApplyAll;
    listGangApplyVo->push_back(New<GangMemberVO>(GangMemberVO{.roleId = sent.roleId,
                                                              .name = sent.roleName.Text(),
                                                              .level = sent.roleLevel,
                                                              .clan = sent.career,
                                                              .power = sent.power,
                                                              .isSelected = marked}));
  }
  SendNotification(NotificationConstant::GANG_VIEW_REFRESH_APPLY_LIST);
}

// Goes by the flag and not by the single marks: if the flag is true and one applicant was unmarked
// by hand, a press unmarks the rest too.
void GangMemberProxy::SwitchSelectApplyAll() {
  isSelectApplyAll = !isSelectApplyAll;
  for (const auto& applicant : listGangApplyVo) applicant->isSelected = isSelectApplyAll;
}

void GangMemberProxy::RequestHandleApplyList(bool isAccept) {
  // The ids are gathered before the erase, which drops the records they come from.
  std::vector<std::int64_t> marked;
  for (const auto& applicant : listGangApplyVo) {
    if (applicant->isSelected) marked.push_back(applicant->roleId);
  }
  if (marked.empty()) return Tip(22500604);
  // applyCount isn't lowered here; it changes when the server sends a new count.
  std::erase_if(*listGangApplyVo, [](const auto& applicant) { return applicant->isSelected; });
  SendNotification(NotificationConstant::GANG_VIEW_REFRESH_APPLY_LIST);
  Send(msg::C2SGuildApplyHandle{.type = isAccept ? 1 : 0, .roleId = std::move(marked)});
}

// With the count at 0, UpdateApplyList shows an empty list without asking until a new count
// arrives.
void GangMemberProxy::ClearApplyList() {
  applyCount = 0;
  listGangApplyVo->clear();
  isSelectApplyAll = true;
}

// The greater onlineState comes first. Among equals the higher position number, which is the lower
// rank, leads.
bool GangMemberProxy::SeenLater(const GangMemberVO& a, const GangMemberVO& b) {
  return a.onlineState() != b.onlineState() ? a.onlineState() > b.onlineState() : RanksLower(a, b);
}

// A negative column means SeenLater; any other must be within columns, as the span isn't checked.
void GangMemberProxy::Sort(const Members& list, const GangMemberOrder& order, std::span<const Before> columns) {
  const Before before = order.column < 0 ? &SeenLater : columns[static_cast<std::size_t>(order.column)];
  // Sorting down swaps the arguments instead of negating the result. A negated comparison would
  // put equal members before each other, which breaks the strict order that the sort requires.
  // Equal members keep their previous order either way.
  std::ranges::stable_sort(*list,
                           [&](const auto& a, const auto& b) { return order.down ? before(*b, *a) : before(*a, *b); });
}

}  // namespace G
