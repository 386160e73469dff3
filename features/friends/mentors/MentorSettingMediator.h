#pragma once

#include "features/friends/TeacherStudentVO.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

struct MentorSettingView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Master/MasterSettingView";

  // The choices for one entry of the card.
  struct Entry {
    TSSettingProgress key;
    Ref<ToggleGroup> group;
    std::vector<Ref<Toggle>> choices;
    std::vector<Ref<Text>> labels;
  };

  void Fields(Binder& b) override;

  std::vector<Entry> entries{{TSSettingProgress::P1},
                             {TSSettingProgress::P2},
                             {TSSettingProgress::P3},
                             {TSSettingProgress::P4},
                             {TSSettingProgress::P5}};
  Ref<Text> city;
  Ref<TextInput> announcement;
  Ref<Button> btnClose, btnSend;
};

// The card by which the server finds the player a teacher or students.
class MentorSettingMediator : public WindowMediator<MentorSettingView> {
 public:
  MentorSettingMediator();

 private:
  void Open();
  void Bind();
  void Fill();
  void Send();
  static std::string ValueOf(TSSettingProgress key, int choice);  // as the card keeps it
  static int FirstChoice(TSSettingProgress key);
  static void Choose(TSSettingProgress key, int choice);
};

}  // namespace G
