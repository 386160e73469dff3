/*
 * Fills the page of teachers and students inside the social frame from what TeacherStudentProxy
 * holds. Opening it hangs the page into the frame, asks the server for everything and shows what
 * is already known; later notes lead back to Refresh, which rebuilds the list and keeps the chosen
 * person where possible. Choose then decides between two halves, the shared tasks for a partner
 * and the advice for anyone else. The buttons only pass requests to the proxy, whose news brings
 * the page up to date.
 */
#include "features/friends/mentors/MentorMediator.h"

#include "config/StaticGroup.h"
#include "config/helpers/ShowTimeUtil.h"
#include "config/records/ApprenticePo.h"
#include "features/friends/FriendNotes.h"
#include "features/friends/OwnNotes.h"
#include "features/friends/TeacherStudentProxy.h"
#include "features/friends/contacts/FriendLists.h"
#include "features/friends/hub/SocialConnectionsMediator.h"
#include "features/role/NewClanType.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/TeamProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "util/Lists.h"

namespace G {

void MentorTaskRow::Fields(Binder& b) {
  b.Part(description, "Description");
  b.Part(progress, "Progress");
}

// Progress stops at the goal: 12 done of 10 needed reads 10/10. For the team time task both
// numbers are seconds and go through MinSec.
void MentorTaskRow::Show(const ApprenticePo& task, int done) const {
  const bool inSeconds = task.taskType == TeacherStudentProxy::kTeamTimeTask;
  const auto amount = [inSeconds](int value) { return inSeconds ? MinSec(value) : std::to_string(value); };
  description->SetText(task.taskDescription());
  progress->SetText(Format("{0}/{1}", amount(std::min(done, task.needValue)), amount(task.needValue)));
}

void MentorView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(people, "People");
  b.Part(studyPoints, "Standing/StudyPoints");
  b.Part(graduates, "Standing/Graduates");
  b.Part(btnCard, "BtnCard");
  b.Part(btnChange, "BtnChange");
  b.Part(person, "Person");
  b.Part(name, "Person/Name");
  b.Part(school, "Person/School");
  b.Part(announcement, "Person/Announcement");
  b.Part(partnership, "Partnership");
  b.Part(taskHolder, "Partnership/ScrollView/Tasks");
  b.Part(condition, "Partnership/Condition");
  b.Part(btnQuit, "Partnership/BtnQuit");
  b.Part(btnGraduate, "Partnership/BtnGraduate");
  b.Part(btnPower, "Partnership/BtnPower");
  b.Part(taskTemplate, "TaskRow");
  b.Part(advice, "Advice");
  b.Part(btnGo, "Advice/BtnGo");
  b.Part(goLabel, "Advice/BtnGo/Text");
}

void MentorView::Created() {
  BaseUIView::Created();
  // The row serves only as the pattern from which ShowTasks fills the holder, so it must not be
  // seen itself.
  HideParts(taskTemplate);
}

MentorMediator::MentorMediator() : WindowMediator("MentorMediator") {
  namespace N = NotificationConstant;
  On(N::MASTER_SHOW_ENTRY, &MentorMediator::Open);
  On(N::MASTER_HIDE_ENTRY, &MentorMediator::Close);
  On(N::TS_TEACHER_STUDENT_CONFIG_UPDATE, &MentorMediator::OnCards, When::Live);
  On(N::TS_TEACHER_STUDENT_INFO_UPDATE, &MentorMediator::Refresh, When::Live);
  On(N::TS_LIST_RECOMMEND_UPDATE, &MentorMediator::Refresh, When::Live);
}

void MentorMediator::Open() {
  // The page has no place of its own outside the social frame; without one it is not even loaded.
  if (!SocialConnectionsView::Instance) return;
  view.Open({.path = MentorView::kTemplate}, [this](MentorView& page, bool fresh) {
    if (fresh) Bind();
    // Asked again because the frame may have gone while the page was loading. The parent is set at
    // every opening, not just for a fresh page, since the frame may be a new one.
    if (const auto frame = SocialConnectionsView::Instance) page.Node().SetParent(frame->pages, false);
    TeacherStudentProxy::Instance()->RequestAll();
    Refresh();
    // Ends the lock that SocialConnectionsMediator sets when the tab is chosen; without this note
    // the frame would stay locked.
    SendNotification(NotificationConstant::UN_LOCK_SOCIALCONNECTION);
  });
}

void MentorMediator::Bind() {
  view->people->m_actClick = [this](FriendClick kind, const Ptr<FriendVO>& fv) {
    // In this list a Talk click chooses the person and starts no chat; other clicks open the menu
    // for the role.
    if (kind == FriendClick::Talk) return Choose(fv->id);
    SendNotification(NotificationConstant::ROLE_OPERATION_VIEW_SHOW, fv->id);
  };
  Click(view->btnCard, WriteCard);
  Click(view->btnChange, [] { TeacherStudentProxy::Instance()->changeTS(); });
  Click(view->btnPower, GivePower);
  Click(view->btnGo, GoToNpc);
  // Better here than after the ride.
  Click(view->btnGraduate, [] { TeamProxy::Instance()->HasMyTeam() ? GoToNpc() : Tip(21800542); });
  Click(view->btnQuit, Quit);
}

// This news also ends the wait for the relation, which was asked for first and has none of its own.
void MentorMediator::OnCards() {
  // The recommendations are asked for here and not in Refresh, because their own answer calls
  // Refresh and would ask again without end.
  TeacherStudentProxy::Instance()->requestRecommend();
  Refresh();
}

void MentorMediator::Refresh() {
  const auto model = TeacherStudentProxy::Instance();
  FriendList people;
  for (const auto& person : model->AllPeople()) {
    // The list widget takes friends, so each person is copied into a FriendVO with just the fields
    // known here.
    people.push_back(New<FriendVO>(FriendVO{.id = person->roleID,
                                            .clan = person->clan,
                                            .name = person->name,
                                            .lv = person->lv,
                                            .isOnline = person->isOnline}));
  }
  view->people->ResetValue(people);
  // Has to follow ResetValue, which gives the cells their people; the labels for teacher and
  // student are laid on top.
  for (const auto& cell : view->people->cells) {
    if (model->isMyTeacher(cell->m_fv->id)) cell->Say(Localized(21800552));
    if (model->isMyStudent(cell->m_fv->id)) cell->Say(Localized(21800551));
  }
  ShowPart(view->btnCard, model->myRelation == TSRelation::None);
  ShowPart(view->btnChange, model->canHaveMore());
  ShowStanding();
  // The choice survives a refresh while the person is still listed. If 7 was chosen and the new
  // list holds 3 and 5, it falls to 3.
  if (!people.empty() && !FindFriend(people, chosen_)) chosen_ = people.front()->id;
  // With an empty list, Choose(0) finds nobody and hides the person's details, so nothing remains
  // of someone who has left.
  people.empty() ? Choose(0) : view->people->Select(chosen_);
}

void MentorMediator::ShowStanding() const {
  static constexpr int kTitles[] = {70002213, 70002214, 70002215};
  const auto model = TeacherStudentProxy::Instance();
  int graduates = 0;
  // Graduates are counted by grade; 2 of one grade and 3 of another show as 5.
  for (const auto& [grade, count] : model->dicGraduateNum) graduates += count;
  const auto title = TeacherStudentProxy::getTeacherQualification(model->dicGraduateNum);
  const int titleId = At1(kTitles, static_cast<int>(title), 0);
  view->studyPoints->SetText(std::to_string(model->studyPoint));
  // An id of 0 means there is no title for this standing, and the number then stands alone.
  view->graduates->SetText(titleId == 0 ? std::to_string(graduates) : Format("{0} {1}", Localized(titleId), graduates));
}

void MentorMediator::Choose(std::int64_t roleId) {
  const auto model = TeacherStudentProxy::Instance();
  const auto person = FirstWhere(model->AllPeople(), [roleId](const auto& one) { return one->roleID == roleId; });
  const bool isPartner = model->isMyTeacher(roleId) || model->isMyStudent(roleId);
  // Remembered so that the next Refresh can select the same person again.
  chosen_ = roleId;
  ShowPart(view->person, bool(person));
  ShowPart(view->partnership, isPartner);
  ShowPart(view->advice, !isPartner);
  // Only a student can be brought to graduation, so the button is missing when the partner is the
  // player's teacher.
  ShowPart(view->btnGraduate, model->isMyStudent(roleId));
  Localize(view->goLabel, model->isTeacherOrCanbeTeacher() ? 21800246 : 70002211);
  if (person) ShowPerson(*person);
  // Tasks are filled only for a partner; for others the half that holds them is hidden above.
  if (isPartner) ShowTasks(roleId);
}

void MentorMediator::ShowPerson(const TeacherStudentInfoVO& person) const {
  view->name->SetText(person.name);
  view->school->SetText(
      Format("{0}  {1}", KitLite::GetLevelString(person.lv, true), NewClanType::GetClanName(person.clan).Text()));
  view->announcement->SetText(person.announcement);
}

void MentorMediator::ShowTasks(std::int64_t partner) const {
  const auto model = TeacherStudentProxy::Instance();
  // The model must learn of the partner shown, since Quit sends the model's curChooseStudentIndex
  // and not chosen_.
  model->ChooseStudent(partner);
  const auto history = model->HistoryWith(partner);
  const auto tasks = All<ApprenticePo>();
  // One row for each task in the config, in the same order, so row i and tasks.at(i) belong
  // together.
  FillRows(view->taskHolder, RefTo(&view->taskTemplate->Node()), static_cast<int>(tasks.size()),
           [&](SceneNode& row, int i) {
             const int done = TeacherStudentProxy::getProgressByTaskType(tasks.at(i)->taskType, history);
             row.Get<MentorTaskRow>()->Show(*tasks.at(i), done);
           });
  const auto tasksFor = TeacherStudentProxy::calGraduateCondition;
  // The order of these values is fixed by the placeholders in text 70002212: the first condition,
  // the level for graduating, then the other two conditions.
  Localize(view->condition, 70002212, tasksFor(TSGraduateType::Graduate_1),
           RoleInfoProxy::GetRankLevelStrByLv2(TeacherStudentProxy::getTSLV(TSLV::LV_Can_Graduate)),
           tasksFor(TSGraduateType::Graduate_2), tasksFor(TSGraduateType::Graduate_3));
}

void MentorMediator::WriteCard() {
  const auto model = TeacherStudentProxy::Instance();
  // The player's level decides which card is written; any state other than LV_Can_Have_Student
  // asks for a teacher.
  TeacherStudentProxy::myLVState() == TSLVState::LV_Can_Have_Student ? model->iWantStudent() : model->iWantTeacher();
}

void MentorMediator::GivePower() {
  const auto model = TeacherStudentProxy::Instance();
  // A teacher invites the student, while everyone else sends a request.
  model->myRelation == TSRelation::Teacher ? model->inviteGivePower() : model->requestGivePower();
}

void MentorMediator::GoToNpc() {
  const bool teaches = TeacherStudentProxy::Instance()->isTeacherOrCanbeTeacher();
  const auto side = teaches ? TSRelationType::As_Teacher : TSRelationType::As_Student;
  // The window closes only if the way to the NPC was really taken. The note reaches ClickOnClose,
  // which sends MASTER_HIDE_ENTRY with true, so this page is closed with it.
  if (TeacherStudentProxy::gotoNPC(side)) SendNotification(NotificationConstant::SOCIAL_CONNECTIONS_CLOSE);
}

void MentorMediator::Quit() {
  const auto model = TeacherStudentProxy::Instance();
  // A teacher may have several students and must name the one to part from; a student has no such
  // choice to make.
  model->myRelation == TSRelation::Teacher ? model->teacherQuitRelation(model->curChooseStudentIndex)
                                           : model->studentQuitRelation();
}

}  // namespace G
