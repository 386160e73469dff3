#pragma once

#include "framework/DataModelManager.h"
#include "hud/entries/MainGrowthEntryView.h"
#include "ui/Window.h"
#include "ui/tabs/GlobalPanelEnum.h"

namespace G {

// Expands and collapses the growth entries, and keeps their red points.
class MainGrowthEntryMediator : public WindowMediator<MainGrowthEntryView>, public IDataModel {
 public:
  MainGrowthEntryMediator();
  void Reset() override {
    stopAnim();
    skillsBackAt_ = 0;
  }

  static void ModelOnClick(GlobalPanelEnum::ApperancePanelIndex index);  // not in a disguise
  // No button of this group is bound to these.
  static void ArenaOnClick();
  static void JingMaiOnClick();
  static void onRankClick();
  static void SoulStoneOnClick();
  static void HolyBookOnClick();

 private:
  void Bind(const Ref<SceneNode>& area);
  static void OnSorted();

  void OnCornerToggled(bool showsSkills);
  void FlyIn(int feature);
  void GiveSkillsBack();
  Ref<SceneNode> ButtonOf(int feature) const;
  void stopAnim();
  void OnFirstStoneRoomDone();

  void RefreshAllRed();

  std::vector<engine::Sequence> listSeq;  // the flights
  float skillsBackAt_ = 0;                // when the skills return that made room for one
};

}  // namespace G
