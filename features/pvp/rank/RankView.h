#pragma once

#include "config/records/RankPo.h"
#include "engine/widgets/DropDown.h"
#include "features/pvp/RankVO.h"
#include "ui/BaseUIView.h"

namespace G {

class DynamicInfinityListRenderer;
class LevelIcon;
class RankItemView;

// The tab of a group of lists, or of a list.
struct RankTab : Component {
  Ref<Toggle> toggle;
  Ref<SceneNode> normal, selected, arrow;
  Ref<Text> RankName1, RankName2;
  int RankType = 0;    // the group
  Row<RankPo> rankPo;  // none for a group

  void Fields(Binder& b) override;
  void init(Row<RankPo> po, const Str& name, int rankType);
  void ShowChosen(bool chosen) const;  // of a list
  void ShowOpen(bool open) const;      // of a group
};

struct RankView : BaseUIView {
  static constexpr char kTemplate[] = "UI/Rank/RankView";

  // One of the first three places.
  struct Podium {
    Ref<SceneNode> RankBg, RankIcon;
    Ref<Button> HeadBg;
    Ref<Image> HeadIcon;
    Ref<LevelIcon> levelIcon;
    Ref<Text> RoleName, RoleSore, RankTitle;
  };

  Ref<Text> Titlename, RankInfoText;
  Ref<Text> none;  // in place of an empty ranking
  Ref<Button> CloseBtn, Info, RankInfoBtn;
  Ref<engine::DropDown> dropdown;
  Ref<SceneNode> TabLevelParent;
  Ref<engine::ToggleGroup> TabLevel1Group, TabLevel2Group;
  Ref<RankTab> TabLevel1, TabLevel2;  // to be copied
  std::vector<Ref<RankTab>> groupTabs, listTabs;
  std::array<Podium, 3> podium;
  std::vector<Ref<Text>> RankListTitles;
  Ref<DynamicInfinityListRenderer> rankList;
  Ref<RankItemView> myRankItem;

  void Fields(Binder& b) override;
  Ref<RankTab> AddGroupTab(const RankPo& firstList);
  Ref<RankTab> AddListTab(Row<RankPo> list);
  void ShowTitles(const RankPo& list) const;
  void SetState(bool withLikes) const;
  void ShowPodium(const std::vector<Ptr<RankItemVO>>& rows) const;

 private:
  void ShowPlace(int place, const RankItemVO& row) const;
};

}  // namespace G
