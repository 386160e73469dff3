#pragma once

#include "net/Asked.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

// What the guild's next level brings and costs.
struct GuildUpgradeTisView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Guild/GuildUpgradeTis";

  Ref<Text> txt_view8, txt_view9;  // title, name
  Ref<Text> levelNow, levelNext, effectName, effectNext, capNow, capNext, newSkill, funds;
  Ref<SceneNode> capRow, newSkillRow;
  Ref<Slider> fundsBar;
  Ref<Button> btn_Close_UpgradeTips, btn_Upgrade;
  Ref<Image> imgUpgrade;

  void Fields(Binder& b) override;
  void Created() override;
  void ShowStep(int level) const;
  void ShowFunds(std::int64_t gold, int cost) const;
};

// Raises the guild's level. The window is open only while there is a next level and the player has the right.
class GuildUpgradeTisMediator : public WindowMediator<GuildUpgradeTisView> {
 public:
  GuildUpgradeTisMediator();

 private:
  void Show();
  void Close() { view.Close(); }
  void Update();
  void OnUpgrade();
  void OnRisen() { rising_.Take(); }
  static std::optional<int> RequireStep();  // its cost; else none, with the reason as a tip

  Asked<> rising_;  // the next level costs more, and other news of the guild is no answer
};

}  // namespace G
