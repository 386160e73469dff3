/*
 * Declares the horsemanship window: a view that binds its parts from a template, and a mediator
 * that fills them from the HorseSkillVO.
 */
#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

// Declaring these is enough, as they are used here just through Ref and by reference.
class ItemCell;
struct HorseSkillVO;

struct HorseControlView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Horse/HorseControl";

  Ref<Button> btnLvUp;
  Ref<Text> txtLvUp, texMaxTips, txtRank, txtShowAttr, txtRankAttr;
  // In order of the stars: index 0 is the mark of the first star.
  std::vector<Ref<SceneNode>> starMarks;
  Ref<SceneNode> costRoot;
  Ref<ItemCell> itemTemplate;

  void Fields(Binder& b) override;
};

// The horsemanship: what it gives now, and the price of its next step.
class HorseControlMediator : public WindowMediator<HorseControlView> {
 public:
  HorseControlMediator();

 private:
  void Show(const Ref<SceneNode>& page);
  void SetData();
  static std::string ShowAttr(const HorseSkillVO& skill);
  static std::string RankAttr(const HorseSkillVO& skill);
  void CloseView() { view.Close(); }
};

}  // namespace G
