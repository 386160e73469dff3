/*
 * Fits the shared page of understanding to the skill slots by overriding how its strip is bound,
 * read and redrawn.
 */
#pragma once

#include "features/martial/study/UnderstandPage.h"

namespace G {

class SkillSlotsView;

struct WaiGongWuXueUnderstandView : UnderstandPage {
  static constexpr char kTemplate[] = "Template/WuXueUnderstand/WaiGongWuXueUnderstandView";

  Ref<SkillSlotsView> skillsView;
  Ref<OuterUnderstandSection> understand;

  void Fields(Binder& b) override;
  // Dereferences the part that Fields binds, so it must not be called before that.
  UnderstandPanel& Section() const override { return *understand; }
  void BindStrip(std::function<void()> chosen) override;
  PlacedArt Chosen() const override;
  void RefreshStrip() override;
};

// The arts of the skill slots.
struct WaiGongWuXueUnderstandMediator : UnderstandPageMediator {
  WaiGongWuXueUnderstandMediator();
};

}  // namespace G
