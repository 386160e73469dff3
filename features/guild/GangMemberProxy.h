#pragma once

#include "features/guild/GangVO.h"
#include "framework/GameFacade.h"
#include "util/OrderedMap.h"

namespace msg {
struct GuildMemberApplyMsg;
struct GuildMemberMsg;
}  // namespace msg

namespace G {

// The orders of the two member lists: after `None`, up and down for each column.
enum class SortTypeBase {
  None,
  NameUp,
  NameDown,
  PositionUp,
  PositionDown,
  LevelUp,
  LevelDown,
  ClanUp,
  ClanDown,
  PowerUp,
  PowerDown,
  OnlineUp,
  OnlineDown,
};
enum class SortTypeDetailed {
  None,
  PositionUp,
  PositionDown,
  GoldUp,
  GoldDown,
  NeiZhengUp,
  NeiZhengDown,
  JoinTimeUp,
  JoinTimeDown,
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
  SortTypeBase sortTypeBase = SortTypeBase::None;
  SortTypeDetailed sortTypeDetailed = SortTypeDetailed::None;
  int onlinePlayerNum = 0;

  static void RequestUpdate();
  void ResponseUpdate(const std::vector<msg::GuildMemberMsg>& members);
  // A column's "up" stands for a press on it: down first, then up and down in turn.
  void SetSortListBase(SortTypeBase newType);
  void SetSortListDetailed(SortTypeDetailed newType);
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
  // `columns` has the upward order of each. Answers the code that holds from now on.
  static int Sort(const Members& list, std::span<const Before> columns, int current, int asked);
};

}  // namespace G
