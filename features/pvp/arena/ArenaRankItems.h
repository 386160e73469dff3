#pragma once

#include "ui/lists/LoopItem.h"

namespace G {

class ExtendImage;

// A role of the ranking. The first three places have a taller row, with medal, badge and head.
class ArenaRankLoopItem : public LoopItem {
 public:
  Ref<SceneNode> panel123, panel4more, imgLv, txtLv;
  std::vector<Ref<Image>> ranks;
  Ref<ExtendImage> imgLevel, imgStar, imgHeadFrame, imghead;
  Ref<Button> btnHead;
  Ref<Text> txtRank4More, txtLevelName, txtName, txtPoint;

  void ScrollCellContent(const List<Any>& obj) override;

 protected:
  void Fields(Binder& b) override;

 private:
  void SetLayout(bool tall);
};

// A band of places and its reward at the season's end.
class ArenaRankAwardLoopItem : public LoopItem {
 public:
  Ref<Text> txt_rank, txt_award;
  Ref<ExtendImage> img_award;

  void ScrollCellContent(const List<Any>& obj) override;

 protected:
  void Fields(Binder& b) override;

 private:
  static constexpr int RANK_STR = 22200012, OUT_RANK_STR = 22200014;
};

}  // namespace G
