#pragma once

#include "features/martial/WuXueProxy.h"
#include "features/martial/study/PlacedArt.h"
#include "ui/lists/DynamicInfinityItem.h"
#include "ui/tabs/GlobalPanelEnum.h"

namespace G {

class ConsumptionCell;
class DynamicInfinityListRenderer;
class WuXueIcon;

// Raises the stars of a placed art, for copies of its book, books of one star, and items. Four pages have one.
class UnderstandPanel : public Component {
 public:
  Ref<WuXueIcon> curWuXue, nextWuXue;
  Ref<Text> txtCurWuXueName, txtNextWuXueName, txtStarDes, txtNoDes;
  Ref<SceneNode> goUnderstandMaterial, goFull, goStarAttribute, goCan, goNo;
  Ref<ConsumptionCell> copiesCell, oneStarCell;
  std::vector<Ref<ConsumptionCell>> itemCells;
  Ref<Button> btnUnderstand, btnAll;

  virtual void Bind(const Ref<SceneNode>& effectRoot);
  void Show(const PlacedArt& placed);  // for an empty place it only forgets the last art

  // Nothing happens without a next star.
  void RefreshConsumption();  // chooses the copies anew, and no books of one star
  void RefreshCells();

 protected:
  struct Options {
    bool outer = false;
    bool choosable = false;  // its first two cells open the window of choice
  };

  explicit UnderstandPanel(Options options) : options_(options) {}
  void Fields(Binder& b) override;
  // What the stars bring, while there is a next one or at the top.
  virtual void ShowStars(const Ptr<WuXueVo>& art, bool rises) = 0;

 private:
  using Choice = GlobalPanelEnum::WuXueUnderstandChoos;
  using Chosen = List<std::int64_t>;  // shared with the window of choice

  void ShowHeader();
  void ShowRequirement();
  void ShowChosen();
  void ShowButtons();
  ConsumptionVo CopiesCost() const;
  WuXueProxy::Books Copies() const;
  WuXueProxy::Books OneStars(int lastItem) const;
  void Choose(Choice kind, WuXueProxy::Books candidates, const Chosen& chosen, int needed) const;
  void OnAllClick();
  void OnUnderstandClick();
  void Understand(const WuXueProxy::BookIds& copies, const WuXueProxy::BookIds& oneStars);

  const Options options_;
  PlacedArt placed_;
  Row<WuXueUnderstandPo> curWuXueUnderstandPo;  // the price of the next star; none without one
  Chosen SelectCurWuXueConsumptionList{WuXueProxy::BookIds()}, SelectOneStarConsumptionList{WuXueProxy::BookIds()};
  Ref<SceneNode> effectRoot_;
};

// Tells the art's effect, the stars that are reached, and the next one.
class DescribedUnderstandPanel : public UnderstandPanel {
 public:
  Ref<SceneNode> curGoStarAttribute;
  Ref<Text> txtSkillEffect, txtFullSkillEffect;

 protected:
  using UnderstandPanel::UnderstandPanel;
  void Fields(Binder& b) override;
  void ShowStars(const Ptr<WuXueVo>& art, bool rises) override;
};

// Of the two pages that do nothing else.
struct OuterUnderstandSection : DescribedUnderstandPanel {
  OuterUnderstandSection() : DescribedUnderstandPanel({.outer = true, .choosable = true}) {}
};
struct InnerUnderstandSection : DescribedUnderstandPanel {
  InnerUnderstandSection() : DescribedUnderstandPanel({.choosable = true}) {}
};

// Of the outer arts' study page.
class WaiGongWuXueUnderstandPanel : public DescribedUnderstandPanel {
 public:
  Ref<SceneNode> effectRoot;

  WaiGongWuXueUnderstandPanel() : DescribedUnderstandPanel({.outer = true}) {}

 protected:
  void Fields(Binder& b) override;
  void Enabled() override;
  void ShowStars(const Ptr<WuXueVo>& art, bool rises) override;
};

struct WuXueStarAttributeItem : DynamicInfinityItem {
  Ref<Text> texDesc;

  void Fields(Binder& b) override;
  void OnRenderer() override;
};

// Of the inner arts' study page: lists all stars and scrolls to the next.
class InnerUnderstandPanel : public UnderstandPanel {
 public:
  Ref<DynamicInfinityListRenderer> curGoStarAttributeList;

  InnerUnderstandPanel() : UnderstandPanel({}) {}
  void Bind(const Ref<SceneNode>& effectRoot) override;

 protected:
  void Fields(Binder& b) override;
  void ShowStars(const Ptr<WuXueVo>& art, bool rises) override;
};

}  // namespace G
