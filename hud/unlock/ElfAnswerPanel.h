#pragma once

#include "framework/DataModelManager.h"
#include "hud/unlock/ElfProxy.h"
#include "ui/Window.h"

namespace G {

struct ElfAnswers;

// A speech bubble of the dialogue with the help assistant.
struct Item_Dialoge_Elf : Component {
  Ref<SceneNode> BG;
  Ref<Text> Text_Des, Text_Name;

  void Fields(Binder& b) override;
  float UpdateUI(const HeadDataElf& line) const;  // answers its height

 private:
  static std::string WithValues(const std::string& answer);
};

struct Panel_Answer_Elf : BaseUIView {
  static constexpr char kTemplate[] = "Template/Elf/Panel_Answer_Elf";

  Ref<Item_Dialoge_Elf> Template_P1, Template_P2;  // the player's, and the assistant's
  Ref<SceneNode> Grid;
  Ref<ScrollView> mScrollRect;

  void Fields(Binder& b) override;
};

// The help assistant's page of questions asked and their answers.
class Panel_Answer_EflMediator : public WindowMediator<Panel_Answer_Elf>, public IDataModel {
 public:
  Panel_Answer_EflMediator();
  void Reset() override { List_Data.clear(); }

 private:
  void Show(const ElfAnswers& answers);
  void Draw();

  std::vector<HeadDataElf> List_Data;
};

}  // namespace G
