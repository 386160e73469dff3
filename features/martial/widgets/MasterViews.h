#pragma once

#include "ui/BaseUIView.h"

namespace G {

struct WuXueAchievementPo;

// Where the player stands on a ladder of achievements: the rung, the way to the next one, and three bonuses.
class MasterLadder {
 public:
  enum class Kind { Star, XiuWei };  // by the stars of the arts, by the total of cultivation

  explicit MasterLadder(Kind kind) : kind_(kind) {}
  void Fields(Binder& b, const std::string& parent = "");  // with its "/"
  void Show() const;

  Ref<Text> txtLevel, txtInfo;
  std::vector<Ref<Text>> attributeList;

 private:
  using Rung = Row<WuXueAchievementPo>;

  void ShowLevel(Rung now, Rung next) const;
  void ShowBonuses(Rung now, Rung next) const;

  Kind kind_;
};

// A ladder as a pop-up inside a page of the martial panel.
struct MasterView : BaseUIView {
  Ref<Button> btnMaskBg;
  MasterLadder ladder;

  // Loads it into the page and hands it to its controller.
  static void Open(MasterLadder::Kind kind, const Ref<SceneNode>& page, Vector3 at);
  void Fields(Binder& b) override;

 protected:
  explicit MasterView(MasterLadder::Kind kind) : ladder(kind) {}
};

struct StarMasterView : MasterView {
  static constexpr char kTemplate[] = "Template/WuXuePanel/StarMasterView";

  StarMasterView() : MasterView(MasterLadder::Kind::Star) {}
};

struct XiuWeiMasterView : MasterView {
  static constexpr char kTemplate[] = "Template/WuXuePanel/XiuWeiMasterView";

  XiuWeiMasterView() : MasterView(MasterLadder::Kind::XiuWei) {}
};

}  // namespace G
