#pragma once

#include "net/Asked.h"
#include "ui/Window.h"

namespace G {

class ItemIconCell;
struct DragonCavePo;

// What a floor of the dragon cave has brought. Left alone it goes on to the next one.
class DragonTowerFinishedView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/DragonTower/DragonTowerFinishedView";

  Ref<Button> BtnOk, btnNext;
  Ref<Text> txtHeadline, txtNextTime, txtDragonTower, txtUnlock, txtNeiLi, txtMoney, txtNeiLiLimit;
  std::vector<Ref<ItemIconCell>> rewardList;
  Ref<SceneNode> tip, reward, nullObject, tipGem, tipHunShi, yunGong;

  void ShowWon(const DragonCavePo& floor);
  void ShowNothingNew(const DragonCavePo& floor);
  void Offer(std::function<void()> goOn);  // without one there is no going on

 protected:
  void Fields(Binder& b) override;
  void Frame() override;

 private:
  void ShowUnlock(const DragonCavePo& floor);
  void ShowBonuses(const DragonCavePo& floor);
  void GoOn();

  std::function<void()> goOn_;
  Asked<> entering_;
  float time = 0;  // seconds until it happens by itself; 0: never
};

class DragonTowerFinishedMediator : public WindowMediator<DragonTowerFinishedView> {
 public:
  DragonTowerFinishedMediator();

 private:
  void Show(Row<DragonCavePo> won);  // none: nothing new
  void Hide() { view.Close(); }
  static Row<DragonCavePo> OpenFloorAbove(const DragonCavePo& floor);
};

}  // namespace G
