#pragma once

#include "features/pvp/rank/RankView.h"
#include "ui/Window.h"

namespace G {

struct CareerPo;

// The ranking window: tabs for the groups and their lists, a filter, and the ranking that was asked for last.
class RankMediator : public WindowMediator<RankView> {
 public:
  static constexpr char NAME[] = "RankMediator";

  RankMediator();

 private:
  // What the window opens on, where it isn't the first one.
  struct Wish {
    std::optional<int> rankId, filterId;
  };

  // A filter's id is its place in `RankPo::subType`.
  static bool IsOfAllClans(const RankPo& list, int filterId) { return list.total == 1 && filterId == 0; }
  static Row<CareerPo> ClanOf(const RankPo& list, int filterId);
  static bool IsOffered(const RankPo& list, int filterId);
  static std::vector<Row<RankPo>> ListsOf(int group);
  static void OpenMenu(const RankItemVO& row);

  void OpenFirst() { Open({}); }
  void OpenList(int rankId) { Open({rankId}); }
  void OpenFiltered(const List<int>& ids) { Open({ids.at(0), ids.at(1)}); }
  void Open(const Wish& wish);
  bool IsOfOneClan() const { return rankPo->isCareer == 1 && !IsOfAllClans(*rankPo, NowRankFilterID); }
  void Bind();
  void BuildTabs();
  void ChooseGroup();
  void OnGroup(const RankTab& group, bool on);
  void OnList(const RankTab& tab, bool on);
  void OfferFilters();
  void OnFilter(int option);
  void ShowRanking();
  void ShowMyRow(const RankVO& ranking);
  void ShowHelp();

  Wish wish_;  // only while the window opens
  Row<RankPo> rankPo;
  std::vector<int> filterIds_;  // of the options
  int NowRankFilterID = 0;
  int checkRankType = 0;  // awaited
  bool isNew_ = false;    // and not shown yet
  std::vector<Ptr<RankItemVO>> shown_;
};

}  // namespace G
