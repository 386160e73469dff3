#pragma once

#include <span>

#include "features/guild/GangVO.h"
#include "framework/GameFacade.h"
#include "util/OrderedMap.h"

namespace msg {
struct S2CFindGuildApplyMember;
struct S2CFindGuildMember;
}  // namespace msg

namespace G {

// How a member list is sorted. Without a column, those who were seen last come first.
struct GangMemberOrder {
  int column = -1;
  bool down = false;

  // Down first, then up and down in turn.
  GangMemberOrder By(int pressed) const { return {pressed, pressed != column || !down}; }
};

// The members of the player's guild, in the orders of two tabs, and those who ask to join.
class GangMemberProxy : public GameProxy, public IDataModel {
 public:
  using Members = List<Ptr<GangMemberVO>>;

  static GangMemberProxy& Instance() { return Module<GangMemberProxy>(); }
  void Init() override;
  void Reset() override;

  // The map and both lists share their records. Each reply makes new lists in the first order, to be bound anew.
  OrderedMap<std::int64_t, Ptr<GangMemberVO>> dicGangMembers;
  Members gangMemberListBase = Nobody(), gangMemberListDetailed = Nobody();
  GangMemberOrder orderBase, orderDetailed;
  int onlinePlayerNum = 0;

  static void RequestUpdate();
  void SortBase(int column);
  void SortDetailed(int column);
  void ClearMemberList();

  // Whose position is being changed, and to which.
  std::int64_t SelectedRoleId = -1;
  int SelectedPosition = -1;

  void SetSelectedGangMemeberPosition() const;

  int applyCount = 0;  // as the server last said
  Members listGangApplyVo = Nobody();
  bool isSelectApplyAll = true;  // as the list was opened, or by the last press; single marks don't change it

  void RequestApplyPlayer();
  void UpdateApplyList();  // and keeps the marks
  void SwitchSelectApplyAll();
  void RequestHandleApplyList(bool isAccept);  // of those that are marked
  void ClearApplyList();

 private:
  using Before = bool (*)(const GangMemberVO&, const GangMemberVO&);

  void ResponseUpdate(const msg::S2CFindGuildMember& list);
  void ResponseApplyList(const msg::S2CFindGuildApplyMember& list);

  static Members Nobody() { return std::vector<Ptr<GangMemberVO>>(); }
  static bool RanksLower(const GangMemberVO& a, const GangMemberVO& b) { return a.position > b.position; }
  static bool SeenLater(const GangMemberVO& a, const GangMemberVO& b);
  static void Sort(const Members& list, const GangMemberOrder& order, std::span<const Before> columns);
  void Arrange();
};

}  // namespace G
