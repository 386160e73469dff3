/*
 * Shows the two sides of a new mentorship where they stand and sends the player's answer to
 * TeacherStudentProxy. One view serves both: whoever is captain of the team counts as the teacher,
 * and Fill picks texts and buttons from that role and from whether the student has agreed. Each
 * open note fills the view again.
 */
#include "features/friends/mentors/MentorAcceptMediator.h"

#include "features/friends/OwnNotes.h"
#include "features/friends/TeacherStudentProxy.h"
#include "features/teams/TeamProxy.h"
#include "features/teams/TeamSVO.h"
#include "ui/Widgets.h"
#include "ui/dialogs/InvitationProxy.h"

namespace G {

void MentorAcceptView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(question, "Question");
  b.Part(state, "State");
  b.Part(btnRefuse, "BtnRefuse");
  b.Part(btnAccept, "BtnAccept");
  b.Part(acceptLabel, "BtnAccept/Text");
}

MentorAcceptMediator::MentorAcceptMediator() : WindowMediator("MentorAcceptMediator") {
  On(NotificationConstant::TS_SHOW_ACCEPT_STUDENT, &MentorAcceptMediator::Open);
  On(NotificationConstant::TS_CLOSE_ACCEPT_STUDENT, &MentorAcceptMediator::Close);
}

void MentorAcceptMediator::Open(const Ptr<IdValueVO<bool, bool>>& answer) {
  view.Keep({.path = MentorAcceptView::kTemplate}, [this, accepted = answer->value](auto&, bool fresh) {
    if (fresh) {
      Click(view->btnAccept, Accept);
      Click(view->btnRefuse, [this] { Refuse(); });
    }
    InvitationProxy::Shield(*view, view->btnAccept->Node());
    Fill(accepted);
  });
}

void MentorAcceptMediator::Fill(bool accepted) const {
  const auto team = TeamProxy::Instance()->GetMyTeam();
  // Without a team this is an empty list of the same type, and the question is then asked with an
  // empty name.
  const auto others = team ? team->GetOthers() : decltype(team->GetOthers())();
  const bool teaches = Teaches();
  view->question->SetText(Localized(teaches ? 70002218 : 70002219, others.empty() ? "" : others.front()->Name));
  Localize(view->state, accepted ? 70002220 : 70002221);
  Localize(view->acceptLabel, teaches ? 21800246 : 70002211);
  // The button shows for the one whose turn it is. Before the student agrees (accepted false) the
  // student has it and the teacher reads 70002221; afterwards the teacher has it and the student
  // reads 70002220.
  ShowPart(view->btnAccept, teaches == accepted);
  ShowPart(view->state, teaches || accepted);  // nobody waits for himself
}

// The teacher leads the team of two.
bool MentorAcceptMediator::Teaches() {
  const auto team = TeamProxy::Instance()->GetMyTeam();
  return team && team->IsCaptainOfTeam();
}

void MentorAcceptMediator::Accept() {
  const auto model = TeacherStudentProxy::Instance();
  Teaches() ? model->confirmToAcceptStudent() : model->confirmToBeStudent();
}

void MentorAcceptMediator::Refuse() {
  TeacherStudentProxy::disagree();
  Close();
}

}  // namespace G
