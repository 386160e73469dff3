#pragma once

#include "features/guild/GangVO.h"
#include "framework/GameFacade.h"
#include "util/OrderedMap.h"

namespace msg {
struct GuildMemberApplyMsg;
struct GuildMemberMsg;
}  // namespace msg

namespace G {

// How a member list is sorted. Without a column, those who were seen last come first.
struct GangMemberOrder {
  int column = -1;
  bool down = false;
};

// The members of the player's guild, in the orders of two tabs, and those who ask to join.
class GangMemberProxy : public GameProxy, public IDataModel {
 public:
  using Members = List<Ptr<GangMemberVO>>;

  static GangMemberProxy& Instance() { return Module<GangMemberProxy>(); }
  void Init() override { DataModelManager::RegisterDataModel(this); }
  void Reset() override;

  // The map and both lists share their records. Each reply makes new lists, which a view must bind anew.
  OrderedMap<std::int64_t, Ptr<GangMemberVO>> dicGangMembers;
  Members gangMemberListBase = Nobody(), gangMemberListDetailed = Nobody();
  GangMemberOrder orderBase, orderDetailed;
  int onlinePlayerNum = 0;

  static void RequestUpdate();
  void ResponseUpdate(const std::vector<msg::GuildMemberMsg>& members);
  // By a column: down first, then up and down in turn.
  void SortBase(int column);
  void SortDetailed(int column);
  void ClearMemberList();

  // Whose position is being changed, and to which.
  std::int64_t SelectedRoleId = -1;
  int SelectedPosition = -1;

  void SetSelectedGangMemeberPosition() const;

  int applyCount = 0;  // as the server last said
  Members listGangApplyVo = Nobody();
  bool isSelectApplyAll = true;

  void RequestApplyPlayer();
  void ResponseApplyList(const std::vector<msg::GuildMemberApplyMsg>& applicants);
  void SwitchSelectApplyAll();
  void RequestHandleApplyList(bool isAccept);  // of those that are marked
  void ClearApplyList();

 private:
  using Before = bool (*)(const GangMemberVO&, const GangMemberVO&);

  static Members Nobody() { return std::vector<Ptr<GangMemberVO>>(); }
  static bool RanksLower(const GangMemberVO& a, const GangMemberVO& b) { return a.position > b.position; }
  static bool SeenLater(const GangMemberVO& a, const GangMemberVO& b);
  static void Sort(const Members& list, GangMemberOrder& order, int column, Before upwards);
};

}  // namespace G
