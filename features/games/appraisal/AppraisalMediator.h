#pragma once

#include "features/games/appraisal/AppraisalView.h"
#include "ui/Window.h"
#include "ui/input/GaveWay.h"

namespace G {

struct ItemVO;

// Drives the appraisal's page, which the panel of the new server's activities loads and hands over.
class AppraisalMediator : public WindowMediator<AppraisalView> {
 public:
  AppraisalMediator();

 private:
  enum class Draws { One, Many };

  void Open(const Ref<SceneNode>& page);
  void AskAnew();
  static void Ask();
  void ShowVIew();
  void HideView();
  void BindEvent();
  void SetDraw();
  void ResumeDraw();
  void SetData();
  void SetButtonState();
  void OnAppraisalClick(Draws draws);
  void OnGranted();
  void Unblock();
  void OnItems(const List<Ptr<ItemVO>>& gained);

  GaveWay gaveWay_;  // the free draw, to one that costs
};

}  // namespace G
