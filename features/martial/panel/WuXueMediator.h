#pragma once

#include "features/martial/panel/WuXueView.h"
#include "ui/Window.h"

namespace G {

// Fills the overview once. It follows no later change.
class WuXueMediator : public WindowMediator<WuXueView> {
 public:
  static constexpr char NAME[] = "WUXUE_MEDIATOR";

  WuXueMediator() : WindowMediator(NAME) {}

  void Open();

 private:
  void Fill();
  void ShowSchool();
  static void ShowArt(const WuXueItem& entry, const Ptr<WuXueVo>& art);
};

}  // namespace G
