#pragma once

#include "ui/BaseUIView.h"

namespace engine {
class ToggleGroup;
}

namespace G {

class ExtendImage;
struct CareerPo;
struct SchoolPo;

struct CareerToggle : Component {
  Ref<Toggle> toggle;
  Ref<SceneNode> background, checkmark, effect, caption;

  void Fields(Binder& b) override;
  void Created() override;
};

struct SchoolButton : Component {
  Ref<Button> button;
  Ref<Text> text;
  Ref<ExtendImage> icon;

  void Fields(Binder& b) override;
};

// The careers beside the stage, and what the chosen one and its schools are like.
struct CreateRoleView : BaseUIView {
  static constexpr char kTemplate[] = "Template/CreateRoleView/CreateRoleView";

  Vector3 InitPos{440, -36, 0}, ChangePos{440, 270, 0};  // of the branch panel; the second clears the keyboard
  Ref<ToggleGroup> careerGroup;
  std::vector<Ref<CareerToggle>> careers;
  Ref<Button> btnBack, btnRandomName, btnCreate, tipsPanel;
  Ref<ExtendImage> careerPanel;
  Ref<Text> careerName, careerPosition, namePlaceholder, tipsTitle, tipsText;
  Ref<SceneNode> positionPanel, branchPanel, badgeFrame, tapArea, blocker;
  Ref<TextInput> nameField;
  std::vector<Ref<SchoolButton>> schools;
  std::vector<Ref<Text>> coreSkills;
  std::vector<Ref<SceneNode>> ListRadia;  // the careers' badges

  void Fields(Binder& b) override;
  void Created() override;
  void Mark(int careerId);
  void ShowCareer(const CareerPo& career, const std::vector<Row<SchoolPo>>& itsSchools);
  void ShowSchool(const SchoolPo& school);
  void SetTyping(bool typing);

 private:
  void CutName(const std::string& name);
};

}  // namespace G
