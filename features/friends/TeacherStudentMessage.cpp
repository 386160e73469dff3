/*
 * Decodes the server's commands about teachers and students, stores the results in
 * TeacherStudentProxy and tells the views by notifications, tips or the acceptance window. The
 * relation command rebuilds the list of partners and then asks for their details. An
 * apprenticeship runs from the request shown to the student, through the answer, to the creation
 * result, which closes the window and reloads everything. Commands that change the relation
 * without describing it end in RequestAll, so the stored state comes from fresh answers. Each
 * handler must read its fields in wire order.
 */
#include "features/friends/TeacherStudentMessage.h"

#include "config/helpers/ShownName.h"
#include "features/friends/OwnNotes.h"
#include "features/friends/TeacherStudentProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/TeamProxy.h"
#include "net/CommandManager.h"
#include "net/wire/ProtocolOut.h"
#include "ui/UIManager.h"
#include "ui/dialogs/InvitationProxy.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/Localized.h"
#include "util/Lists.h"

namespace Message {

using G::ByteArray;
using G::TeacherStudentInfoVO;
using G::TeacherStudentProxy;

void TeacherStudentMessage::Bind() {
  using G::CommandManager;
  using G::ProtocolOut;
  CommandManager::Bind(ProtocolOut::CMD_MENTOR_RECOMMEND, &onRecommendResponse);
  CommandManager::Bind(ProtocolOut::CMD_MENTOR_UI, &onStudentReceiveOpenUI);
  CommandManager::Bind(ProtocolOut::CMD_MENTOR_VOTE, &onStudentConfirm);
  CommandManager::Bind(ProtocolOut::CMD_MENTOR_STUDY, &onStudyResponse);
  CommandManager::Bind(ProtocolOut::CMD_MENTOR_STUDY_RESPONSE, &onStudyConfirmResponse);
  CommandManager::Bind(ProtocolOut::CMD_MENTOR_FINISH, &onFinishResponse);
  CommandManager::Bind(ProtocolOut::CMD_MENTORSHIP, &onMentorShipResponse);
  CommandManager::Bind(ProtocolOut::CMD_MENTORCONFIG, &onMENTORCONFIGResponse);
  CommandManager::Bind(ProtocolOut::CMD_MENTOR_DISPOSE_ALERT, &onDisPoseAlert);
  CommandManager::Bind(ProtocolOut::CMD_MENTOR_FINISH_ALERT, &onFinishAlert);
  CommandManager::Bind(ProtocolOut::CMD_MENTOR_TEACH, &onTeachResponse);
  CommandManager::Bind(ProtocolOut::CMD_MENTOR_CREATE, &onCreate);
  CommandManager::Bind(ProtocolOut::CMD_LOCATION_SET, &onLocationSet);
}

std::string TeacherStudentMessage::ReadAnnouncement(ByteArray& command) {
  constexpr int kMost = 30;  // as the card's field takes
  // The limit of 30 is applied to the text as it was sent, before the line breaks are taken out.
  return G::WithoutBreaks(G::ShownWords(command.ReadString(), kMost));
}

void TeacherStudentMessage::onRecommendResponse(ByteArray& command) {
  const auto model = TeacherStudentProxy::Instance();
  // Both lists are emptied whichever kind was sent, so after an answer with teachers the list of
  // students is empty, and the reverse. The leading byte picks the list to fill: 0 for teachers,
  // anything else for students.
  model->listRecommendTeachers = std::vector<Ptr<TeacherStudentInfoVO>>();
  model->listRecommendStudents = std::vector<Ptr<TeacherStudentInfoVO>>();
  const auto people = command.ReadByte() != 0 ? model->listRecommendStudents : model->listRecommendTeachers;
  for (int left = command.ReadShort(); left > 0; --left) {
    const auto person = New<TeacherStudentInfoVO>();
    person->roleID = command.ReadLong();
    person->announcement = ReadAnnouncement(command);
    person->name = G::ShownName(command.ReadString());
    person->lv = command.ReadVarint32();
    person->clan = command.ReadVarint32();
    person->isOnline = command.ReadByte() == 1;
    person->distance = static_cast<float>(command.ReadVarint32());
    people->push_back(person);
  }
  // Sent once after the loop, also for a count of 0, so that views can show an empty result.
  G::NoteSender::SendNotification(G::NotificationConstant::TS_LIST_RECOMMEND_UPDATE);
}

void TeacherStudentMessage::onMentorShipResponse(ByteArray& command) {
  // The known people must be collected before resetState, because ReadPartner takes names, levels
  // and clans from them. The request for fresh details comes last, when all partners are in place.
  const auto known = TeacherStudentProxy::Instance()->AllPeople();
  TeacherStudentProxy::Instance()->resetState();
  for (int left = command.ReadShort(); left > 0; --left) ReadPartner(command, known);
  TeacherStudentProxy::Instance()->requestMemberInfor();
}

// Name, level and clan come later: until then those that are known stay.
void TeacherStudentMessage::ReadPartner(ByteArray& command, const std::vector<Ptr<TeacherStudentInfoVO>>& known) {
  const auto model = TeacherStudentProxy::Instance();
  const auto id = command.ReadLong();
  const auto before = G::FirstWhere(known, [id](const auto& one) { return one->roleID == id; });
  // A partner who was known starts as a copy of the earlier record, and the fields sent here then
  // overwrite their part of it. Somebody new starts with default values.
  const auto person = before ? New<TeacherStudentInfoVO>(*before) : New<TeacherStudentInfoVO>();
  person->roleID = id;
  // The relation arrives with each partner but is held once in the model, so the last entry read
  // decides it.
  model->myRelation = static_cast<G::TSRelation>(command.ReadByte());
  person->createSec = command.ReadInt();
  TeacherStudentProxy::History history;
  // The braces guarantee that the byte is read before the number; in plain function arguments the
  // order would be open.
  for (int left = command.ReadShort(); left > 0; --left)
    history.push_back({command.ReadByte(), command.ReadVarint32()});
  person->announcement = ReadAnnouncement(command);
  // History is filed under the teacher's ID first and the student's second, so the player's own ID
  // changes place with the relation. Under any other relation the partner is not stored, but the
  // fields are already read, and the next entry starts at the right position.
  if (model->myRelation == G::TSRelation::Teacher) {
    model->students->push_back(person);
    model->addHistory(G::MyRole().roleid, person->roleID, std::move(history));
  } else if (model->myRelation == G::TSRelation::Student) {
    model->myTeacher = person;
    model->addHistory(person->roleID, G::MyRole().roleid, std::move(history));
  }
}

void TeacherStudentMessage::onMENTORCONFIGResponse(ByteArray& command) {
  using enum G::TSSettingHistory;
  using enum G::TSGraduateType;
  const auto model = TeacherStudentProxy::Instance();
  // Both cards must be skipped, the student's first, whatever the first one returns; otherwise the
  // numbers below would be read from the wrong position.
  const bool asStudent = SkipCard(command), asTeacher = SkipCard(command);
  if (asStudent) model->alreadySetting = Stuendt_Only;
  // With entries only in the teacher's card the result is Teacher_Only, with entries in both it is
  // Both. If neither has entries, alreadySetting keeps its value.
  if (asTeacher) model->alreadySetting = asStudent ? Both : Teacher_Only;
  // This number is not used, but it has to be read to reach the three graduation numbers.
  command.ReadVarint32();
  for (const auto grade : {Graduate_1, Graduate_2, Graduate_3}) model->addGraduateNum(grade, command.ReadVarint32());
  model->studyPoint = command.ReadVarint32();
  G::NoteSender::SendNotification(G::NotificationConstant::TS_TEACHER_STUDENT_CONFIG_UPDATE);
}

// Moves past one card without storing it and tells whether it had entries. The announcement
// follows even when the count is 0, so it is read in every case.
bool TeacherStudentMessage::SkipCard(ByteArray& command) {
  const int entries = command.ReadShort();
  for (int i = 0; i < entries; ++i) {
    command.ReadByte();
    command.ReadString();
  }
  command.ReadString();  // the announcement
  return entries > 0;
}

// Taking a student.

void TeacherStudentMessage::onStudentReceiveOpenUI(ByteArray&) {
  // A new request makes an earlier confirmation void. If the acceptance window is open, it is
  // shown again directly; otherwise the request goes through InvitationProxy, which receives the
  // function that opens the window.
  TeacherStudentProxy::Instance()->isStudentConfirm = false;
  const auto ask = [] { TeacherStudentProxy::ShowAcceptance(false); };
  if (G::UIManager::HasView("MentorAcceptView")) return ask();  // in the same window, anew
  G::InvitationProxy::Instance()->Ask(G::InvitationKind::Apprenticeship, ask);
}

void TeacherStudentMessage::onStudentConfirm(ByteArray& command) {
  // Called for a yes and a no alike, before the answer is read. Only a 1 is a yes; any other value
  // shows a tip and closes the window.
  TeacherStudentProxy::Instance()->StudentAnswered();
  if (command.ReadByte() == 1) {
    TeacherStudentProxy::ShowAcceptance(true);
    TeacherStudentProxy::Instance()->isStudentConfirm = true;
  } else {
    G::Tip(21800244);
    CloseAcceptance();
  }
}

// Both hear of it. The teacher leads the team of two.
void TeacherStudentMessage::onCreate(ByteArray& command) {
  const int deed = G::TeamProxy::Instance()->LeadsTeam() ? 21800246 : 70002211;
  // The tip joins two texts: the first depends on whether the player leads the team, the second on
  // the result byte, where 0 selects 21800167. Success or not, the window closes and the state is
  // loaded again.
  G::PopTips::ShowPopTips(G::Localized(deed) + G::Localized(command.ReadByte() != 0 ? 21800245 : 21800167));
  CloseAcceptance();
  TeacherStudentProxy::Instance()->RequestAll();
}

void TeacherStudentMessage::CloseAcceptance() {
  // Covers each place where a request can be: the confirmation flag, an invitation still waiting,
  // and the open window.
  TeacherStudentProxy::Instance()->isStudentConfirm = false;
  G::InvitationProxy::Instance()->Withdraw(G::InvitationKind::Apprenticeship);
  G::NoteSender::SendNotification(G::NotificationConstant::TS_CLOSE_ACCEPT_STUDENT);
}

// Giving power.

void TeacherStudentMessage::onStudyResponse(ByteArray& command) {
  TeacherStudentProxy::Instance()->onStudyResponse(command.ReadLong());
}

void TeacherStudentMessage::onStudyConfirmResponse(ByteArray& command) {
  const auto model = TeacherStudentProxy::Instance();
  // The flag is cleared with any answer, also a refusal, so that one request leads to at most one
  // walk to the teacher.
  const bool asked = std::exchange(model->asksForPower, false);
  if (command.ReadByte() != 1) return G::Tip(21800247);
  // Only a student who asked from this client sets off; an agreement that was not asked for here
  // changes nothing more.
  if (asked && model->myRelation == G::TSRelation::Student) model->gotoTeacher();
}

void TeacherStudentMessage::onTeachResponse(ByteArray& command) {
  const auto model = TeacherStudentProxy::Instance();
  // The server sends the new total, which replaces the old one and is not added to it.
  model->studyPoint = command.ReadVarint32();
  model->RequestAll();  // a lesson is a task, too
  model->playGivePowerAnim();
}

// Notices. None says what the relation is now.

void TeacherStudentMessage::Announce(int textId) {
  G::Tip(textId);
  TeacherStudentProxy::Instance()->RequestAll();
}

// This notice and the next two read nothing from their commands and differ only in the tip's text.
void TeacherStudentMessage::onFinishResponse(ByteArray&) { Announce(21800248); }

void TeacherStudentMessage::onDisPoseAlert(ByteArray&) { Announce(21800249); }

void TeacherStudentMessage::onFinishAlert(ByteArray&) { Announce(21800250); }

// The command's arrival alone is the signal; the model decides what follows.
void TeacherStudentMessage::onLocationSet(ByteArray&) { TeacherStudentProxy::Instance()->openGPSResponse(); }

}  // namespace Message
