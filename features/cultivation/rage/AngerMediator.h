#pragma once

#include "features/cultivation/rage/AngerView.h"
#include "ui/Window.h"

namespace G {

// The page on which rage grows point by point and rank by rank. Keeps its red point also while there is no page.
class AngerMediator : public WindowMediator<AngerView> {
 public:
  AngerMediator();

 private:
  static constexpr int kMiddlePoint = 4, kLastPoint = AngerView::kPoints - 1;  // both are drawn larger

  static bool IsKnown();
  static bool IsAtTop();
  bool CanPay() const { return hasNum >= costNum; }

  void Show(const Ref<SceneNode>& page);
  void Bind();
  void Close() { view.Close(); }
  void ShowView();
  void BuildTabs();
  void ShowTabs();
  void ShowTotals();
  void ShowRank(int rank);
  void ShowPoint(int rank, int index);
  void ShowButtons(int rank);
  void ResetCostNum();
  void OnClickActivation();

  void StepReached();
  void PlayActivation();
  void PlayBreakthrough();
  void PlayPulse(const Ref<SceneNode>& root) const;
  static void PlayFlash(const Ref<SceneNode>& root, float scale, std::function<void()> done = {});

  int costId = 0, costNum = 0, hasNum = 0;
  int curPoint = 0;  // the index of the next point, as last shown, and its place
  Ref<AngerSlot> curSlot;
  bool playing = false;  // tabs and buttons wait for the effects
};

}  // namespace G
