/*
 * Declares the meridian version of the shared understanding page: the view answers for the current
 * choice from its strip, and the mediator adds only what differs. Section() and Chosen()
 * dereference bound parts, so Fields must have run before either is called.
 */
#pragma once

#include "features/martial/study/UnderstandPage.h"
#include "features/martial/study/WuXueLeftSkillView.h"

namespace G {

struct WuXuePanelLeftCommonView;

struct WuXueUnderstandView : UnderstandPage {
  static constexpr char kTemplate[] = "Template/WuXueUnderstand/WuXueUnderstandView";

  Ref<WuXueLeftSkillView> skillView;
  Ref<WuXuePanelLeftCommonView> leftCommonView;
  Ref<InnerUnderstandSection> understand;

  void Fields(Binder& b) override;
  UnderstandPanel& Section() const override { return *understand; }
  void BindStrip(std::function<void()> chosen) override;
  PlacedArt Chosen() const override { return skillView->Selected(); }
  void RefreshStrip() override { skillView->RefreshView(); }
  void RefreshMeans() override;
  void RefreshMasters() override;
};

// The arts of the meridians.
class WuXueUnderstandMediator : public UnderstandPageMediator {
 public:
  WuXueUnderstandMediator();

 private:
  void MastersChanged() { view->RefreshMasters(); }
};

}  // namespace G
