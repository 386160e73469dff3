#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class LatelyListView;
struct ApprenticePo;
struct TeacherStudentInfoVO;

// What teacher and student have to do together before the student may go.
struct MentorTaskRow : Component {
  void Fields(Binder& b) override;
  void Show(const ApprenticePo& task, int done) const;

  Ref<Text> description, progress;
};

struct MentorView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Master/MasterView";

  void Fields(Binder& b) override;
  void Created() override;

  Ref<LatelyListView> people;
  Ref<SceneNode> person, partnership, advice, taskHolder;
  Ref<MentorTaskRow> taskTemplate;
  Ref<Text> studyPoints, graduates, name, school, announcement, condition, goLabel;
  Ref<Button> btnCard, btnChange, btnGo, btnGraduate, btnPower, btnQuit;
};

// The page of teachers and students: the player's own, and whom the server recommends.
class MentorMediator : public WindowMediator<MentorView> {
 public:
  MentorMediator();

 private:
  void Open();
  void Bind();
  void Close(bool destroy) { view.Close(destroy); }
  void OnCards();
  void Refresh();
  void ShowStanding() const;
  void Choose(std::int64_t roleId);
  void ShowPerson(const TeacherStudentInfoVO& person) const;
  void ShowTasks(std::int64_t partner) const;
  static void WriteCard();
  static void GivePower();
  static void GoToNpc();
  static void Quit();

  std::int64_t chosen_ = 0;
};

}  // namespace G
