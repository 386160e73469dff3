#pragma once

#include "features/pvp/RankVO.h"
#include "ui/lists/DynamicInfinityItem.h"

namespace G {

// A row of the ranking window, or the player's own below them: place, four columns, and on the list of power the likes.
class RankItemView : public DynamicInfinityItem {
 public:
  Ref<Button> RankItemBtn, BtnFavour;
  Ref<Image> RankIcon, RankBgImage;
  Ref<Text> RankText, TxtNumFavour;
  std::vector<Ref<Text>> RankConents;
  Ptr<RankItemVO> rankItemVo;  // of the list; none for a player who isn't on it

  void OnRenderer() override { updateRankItemView(GetData<Ptr<RankItemVO>>()); }
  void updateRankItemView(const Ptr<RankItemVO>& row);
  // What it is ranked by.
  static std::string ValueOf(const RankItemVO& row) { return ValueOf(row.rankId, row.rankInfo4); }
  void SetMyRank(int rank, std::int64_t score, int rankId);  // while the player isn't on the list

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  using Columns = std::array<std::string, 4>;

  static std::string ValueOf(int rankId, const std::string& value);
  static Columns ColumnsOf(const RankItemVO& row);
  static Columns MyColumns(int rank, std::int64_t score, int rankId);
  static std::string TrialGrade(int rank, int score);
  void ShowPlace(int rank);
  void ShowColumns(const Columns& columns, bool withLikes);
  void ShowLikes(std::int64_t roleId);
  void OnClickBtnFavour();
};

}  // namespace G
