#pragma once

#include "features/martial/WuXueSuitProxy.h"
#include "ui/BaseUIView.h"

namespace G {

class ExtendImage;
class RoleShowModelView;

// One position of a suit at some rank.
struct WuXueSuitItem : Component {
  Ref<Toggle> toggle;
  Ref<Image> bg, icon;
  Ref<SceneNode> red, goNoActive, goRank, effectRoot1, effectRoot2;
  Ref<Text> txtRank, txtName;

  static int NameId(int type, int subType, int pos);  // of the text
  void Fields(Binder& b) override;
  void Show(const WuXueSuitVo& position);
};

// The lines that join the four positions of a suit. Those of activated positions are lit.
class WuXueSuitLine : public Component {
 public:
  void Fields(Binder& b) override;
  void setRank(const WuXueSuitProxy::Ranks& ranks);

 private:
  struct Segment {
    const char* path;
    int from, to;
  };
  static const std::array<Segment, 12> kSegments;

  std::array<Ref<SceneNode>, 12> segments;
};

// One bonus of a position, now and at the next rank.
struct WuXueSuitBonus : Component {
  Ref<Text> name, now, next;

  void Fields(Binder& b) override;
};

// The bonus of two, three or four pieces.
struct WuXueSuitTier : Component {
  Ref<Text> label, bonus;

  void Fields(Binder& b) override;
};

struct WuXueSuitView : BaseUIView {
  static constexpr char kTemplate[] = "Template/WuXueSuit/WuXueSuitView";
  static constexpr int kFewestPieces = 2;

  struct TypeTab {
    Ref<Toggle> toggle;
    Ref<Text> label;
    Ref<SceneNode> red, effectRoot;
    std::vector<Ref<WuXueSuitLine>> lines;  // by subtype
  };

  std::array<TypeTab, WuXueSuitProxy::kTypes> tabs;
  Ref<ToggleGroup> tabGroup, cellGroup;
  std::array<std::vector<Ref<WuXueSuitItem>>, WuXueSuitProxy::kSubTypes> cells;
  Ref<WuXueSuitItem> suitItem1, suitItem2;
  std::vector<Ref<WuXueSuitBonus>> bonuses;
  std::vector<Ref<WuXueSuitTier>> tiers;
  std::vector<Ref<Text>> pieceNames;
  Ref<Text> txtSuitName, txtMax, txtCondition, txtNum, txtCostName, txtCostValue;
  Ref<ExtendImage> costIcon;
  Ref<Button> btnUpgrade, btnActive, btnReset;
  Ref<SceneNode> imgLock, tranCondition, PowerRoot;
  Ref<RoleShowModelView> roleShowModel;

  void Fields(Binder& b) override;
  void ShowPreview(const WuXueSuitVo& position);
  void ShowDemand(const WuXueSuitDemand& demand);
  void ShowSuit(int type, int subType, int rank, const WuXueSuitProxy::Ranks& ranks);

 protected:
  void Enabled() override;
  void Disabled() override;
  void Frame() override;

 private:
  static std::string BonusLines(Cell pairs);

  int hideModelTime = 0;  // frames
};

}  // namespace G
