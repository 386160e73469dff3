#pragma once

#include "ui/Window.h"

namespace engine {
class ToggleGroup;
}

namespace G {

struct ElfPo;
struct ElfSubTitlePo;

// A topic of the help assistant.
struct Toggle_Left_Elf : Component {
  Row<ElfPo> mPo;
  Ref<Toggle> toggle;
  Ref<Text> Text_des;
  Ref<Image> Image_CornerMark;

  void Fields(Binder& b) override;
  void Created() override;
  void UpdateUI(Row<ElfPo> po);
};

// A question, which a click asks.
struct Toggle_Right_Elf : Component {
  Ref<Button> btn;
  Ref<Text> Text_des;
  Ref<Image> Image_CornerMark;

  void Fields(Binder& b) override;
  void UpdateUI(int id);
};

struct Panel_Question_Elf : BaseUIView {
  static constexpr char kTemplate[] = "Template/Elf/Panel_Question_Elf";

  std::vector<Ref<Toggle_Left_Elf>> List_Toggle_Left;
  Ref<ToggleGroup> ToggleGroup_Left;
  Ref<Toggle_Right_Elf> Template_Toggle_Right;
  std::vector<Ref<Text>> List_SubTitle;
  std::vector<Ref<SceneNode>> List_Grid;  // the questions under each heading

  void Fields(Binder& b) override;
  Routine StackGroups();
};

// The help assistant's page of topics and their questions.
class Panel_Question_Elf_Mediator : public WindowMediator<Panel_Question_Elf> {
 public:
  Panel_Question_Elf_Mediator();

 private:
  void Show(const Ref<SceneNode>& panel);
  void ShowTopic(Row<ElfPo> topic);
};

}  // namespace G
