#pragma once

#include "features/events/exciting/HuntTreasureView.h"
#include "ui/Window.h"

namespace G {

struct ExcitingWabaoBaseVo;

// The page of the treasure hunt, with its free hunt and the boxes of its stages.
class HuntTreasureMediator : public WindowMediator<HuntTreasureView> {
 public:
  static constexpr char NAME[] = "HuntTreasureMeditor";

  HuntTreasureMediator();

 private:
  static constexpr int kOnce = 1, kTenTimes = 10;

  void ShowView(const Ref<SceneNode>& page);
  void InitView();
  void BindEvent();
  void UpdateView();
  void ShowFreeHunt();
  bool ShowFreeTime();  // whether there is some left to count
  void ResetReward() { view->ResetReward(); }
  void CloseView();
  void OnGet(int num);
  static void OnClickTargetReward(const ExcitingWabaoBaseVo& stage);
  static Claim StateOf(const ExcitingWabaoBaseVo& stage);
};

}  // namespace G
