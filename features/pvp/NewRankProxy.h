#pragma once

#include "features/pvp/RankVO.h"
#include "framework/GameFacade.h"
#include "net/Asked.h"
#include "net/messages/Pvp.h"

namespace G {

// What the race of a new server ranks.
enum class OpenServerRankType { Total = 1001, WuXue, JingMai, Equip, Pet, Horse, Fashion, WuShi, Gem, Waiguan, Hunshi };

// The ranking that came last, whoever asked for it, and the likes that the player has given.
class NewRankProxy : public GameProxy, public IDataModel {
 public:
  static constexpr int MAX_LIKE_NUM = 3;

  static NewRankProxy& Instance() { return Module<NewRankProxy>(); }
  void Init() override;
  void Reset() override { listLikeRoleIds.clear(); }

  Ptr<RankVO> rankVo;  // none before the first; look at its `rankId` before showing it

  // Lists count from 1 within their group, filters from 0.
  static constexpr int RankType(int group, int list, int filter) { return group * kGroup + list * kList + filter; }
  static int RankTypeOf(OpenServerRankType race);  // an unknown one stays as it is
  static int GetRankTypeByOpenServerRankType();    // of the race that is on
  static void SendFindRankList(int rankType) { Send(msg::C2SFindRankList{.rankType = rankType}); }

  bool IsCanLike(std::int64_t roleId, bool isTip) const;
  bool IsRedPoint() const { return IsCanLike(0, false); }
  void ReqC2SRankLike(std::int64_t roleId);
  int LikesOf(const RankItemVO& row) const;  // with the player's own, which the server has yet to count

 private:
  static constexpr int kGroup = 10000, kList = 100;

  static RankVO Converted(const msg::CommonRanks& ranks);
  static RankVO Converted(const msg::LevelRanks& ranks);
  static RankVO Converted(const msg::GuildRanks& ranks);
  static RankVO Converted(const msg::ArenaRanks& ranks);
  static RankVO Converted(const msg::S2CFindRankList& reply);
  void GetFindRankList(const msg::S2CFindRankList& reply);
  void RecvS2CRankLikeCount(const msg::S2CRankLikeCount& likes);

  bool IsLiking(std::int64_t roleId) const { return std::ranges::count(curLikeRoleId.questions(), roleId) > 0; }

  static void ShowLikesAgain();

  Asked<std::int64_t> curLikeRoleId{&ShowLikesAgain};
  std::vector<std::int64_t> listLikeRoleIds;
};

}  // namespace G
