/*
 * Lets the teacher choose one of three kinds of power for the student held in givePowerTarget. The
 * window opens with what the proxy knows and fills itself again on each config or info update
 * while it is live.
 */
#include "features/friends/mentors/MentorGivePowerMediator.h"

#include "features/friends/OwnNotes.h"
#include "features/friends/TeacherStudentProxy.h"
#include "ui/Widgets.h"
#include "util/Lists.h"

namespace G {

void MentorGivePowerView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "CommonTitle/BtnClose");
  b.Part(student, "Student");
  b.Part(studyPoints, "StudyPoints");
  b.Parts(kinds, "Kind{0}", 1, 3);
}

MentorGivePowerMediator::MentorGivePowerMediator() : WindowMediator("MentorGivePowerMediator") {
  On(NotificationConstant::TS_SHOW_GIVE_POWER, &MentorGivePowerMediator::Open);
  On(NotificationConstant::TS_TEACHER_STUDENT_CONFIG_UPDATE, &MentorGivePowerMediator::Refresh, When::Live);
  On(NotificationConstant::TS_TEACHER_STUDENT_INFO_UPDATE, &MentorGivePowerMediator::Refresh, When::Live);
}

void MentorGivePowerMediator::Open() {
  view.Open({.path = MentorGivePowerView::kTemplate}, [this](MentorGivePowerView&, bool fresh) {
    if (fresh) Bind();
    Refresh();
  });
}

void MentorGivePowerMediator::Refresh() {
  const auto model = TeacherStudentProxy::Instance();
  const auto student =
      FirstWhere(model->AllPeople(), [&](const auto& one) { return one->roleID == model->givePowerTarget; });
  // Until the person is found with a name, the text stays as it was; a later update calls Refresh
  // again.
  if (student && !student->name.empty()) view->student->SetText(student->name);  // it comes after all else
  Localize(view->studyPoints, 70002222, model->studyPoint);
}

void MentorGivePowerMediator::Bind() {
  Click(view->btnClose, [this] { view.Close(); });
  for (int i = 0; i < std::ssize(view->kinds); ++i) {
    // Buttons 0 to 2 stand for TSPowerType 1 to 3, so their order in the template matters.
    Click(view->kinds.at(i), [this, kind = static_cast<TSPowerType>(i + 1)] {
      // When givePower returns false the window stays open for another choice.
      if (TeacherStudentProxy::Instance()->givePower(kind)) view.Close();
    });
  }
}

}  // namespace G
