#pragma once

#include "ui/Window.h"

namespace G {

struct PersonageView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Personage/PersonageView";

  std::vector<Ref<Toggle>> plainToggles;  // those that only store their state
  Ref<Toggle> togglePVPMode, toggleSchoolQuickSwitch, toggleZhenJiangCompete;

  void Fields(Binder& b) override;
};

// The page of the switches for social life and battle.
class PersonageMediator : public WindowMediator<PersonageView> {
 public:
  PersonageMediator();

  static void OnValueChange_AutoPrepare(int index, bool on);

 private:
  void ShowView(const Ref<SceneNode>& page);
  void Bind();
  void ShowDuels();
  void ShowFightMode();
  // These two change only when the server has agreed.
  void OnValueChange_PVPMode(bool on);
  void OnValueChange_ZhenJiangCompete(bool on);
  void OnValueChange_SchoolQuickSwitch(bool on);
};

}  // namespace G
