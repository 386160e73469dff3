#pragma once

#include "features/martial/suits/WuXueSuitView.h"
#include "ui/Window.h"

namespace G {

// The page of the equipment window on which suits are raised. It also shows those of another player.
class WuXueSuitMediator : public WindowMediator<WuXueSuitView> {
 public:
  WuXueSuitMediator();

 private:
  static constexpr int kPowerType = 1700;

  void Show(const Ref<SceneNode>& page, const Str& condition);
  void Bind();
  void ShowModel();
  void UpdateView();
  void TypeTurned(int type, bool on);
  void ShowSuitPostion(int subType, int pos);
  void ShowDots();
  void OnItems();
  void ShowCondition(int rank);
  void ShowTypes();
  void ShowPower(int type);
  void HideView();
  WuXueSuitProxy::Ranks RanksOf(int subType) const;

  int showCondition = 0;  // any other number hides the condition
  int _type = 1, _subType = 1, _pos = 1;
};

}  // namespace G
