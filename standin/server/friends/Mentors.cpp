/*
 * Runs the bond between teacher and student: finding a partner, the rite, counted tasks, lessons,
 * and the end by quitting or graduating. Each player keeps a Bond for each partner in Mentoring,
 * while common roles hold none, so what is read from the other side may be missing. The rite goes
 * from AskToLearn through the student's vote and Bow to TakeStudent, and ends in Unite. A lesson
 * goes from Invite through Meet to PassOn and Teach. Timers and hooks set up in ServeMentors count
 * the tasks, by which GradeOf decides on graduating.
 */
#include "standin/server/friends/Mentors.h"

#include "config/records/ApprenticePo.h"
#include "config/records/NewLvConfigPo.h"
#include "config/records/SystemParamPo.h"
#include "features/items/ResourcePointType.h"
#include "standin/server/Belongings.h"
#include "standin/server/Growth.h"
#include "standin/server/Tables.h"
#include "standin/server/Today.h"
#include "standin/server/activities/Activities.h"
#include "standin/server/dungeons/Dungeons.h"
#include "standin/server/friends/Friends.h"
#include "standin/server/guild/Guild.h"
#include "standin/server/teams/Teams.h"
#include "util/Lists.h"
#include "util/Span.h"

namespace {

using Points = G::ResourcePointType;

constexpr std::uint8_t kNo = 0, kYes = 1;
constexpr std::size_t kMostStudents = 2;
constexpr int kGreatest = 3;  // of the lessons

// The values are matched with taskType in the ApprenticePo rows, sent to the client and stored as
// keys in Bond, so their order can't change. SameGuild and Closeness are worked out when asked
// for; the others are counted.
enum Task { Together = 1, Dungeon, Lesson, Activity, SameGuild, Closeness };

// By which the server finds a partner, as the client writes it.
struct Card {
  std::map<int, std::string> entries;
  std::string words;

  void Fields(auto& f) { f("entries", entries, "words", words); }
};

// One side's record of one partner. Unite starts it afresh and Part erases it, with the counts and
// the level.
struct Bond {
  int since = 0;
  int level = 0;             // that a common student has reached by lessons
  std::map<int, int> tasks;  // how far they have come with each kind

  void Fields(auto& f) { f("since", since, "level", level, "tasks", tasks); }
};

// Of players alone: common people have any number of teachers and students.
struct Mentoring {
  // One flag for all the bonds, so nobody is teacher and student at once. It has a meaning only
  // while there are bonds.
  bool teaches = false;
  std::map<std::int64_t, Bond> bonds;  // with the students, or the teacher
  std::array<int, 3> graduates{};      // by grade
  std::array<Card, 2> cards;           // to find a teacher, to find students
  Today<int> lessons;
  // Holds a single notice, the latest; 0 means none.
  int unheard = 0;  // what became of a bond while nobody was there to hear it

  void Fields(auto& f) {
    f("teaches", teaches, "bonds", bonds, "graduates", graduates, "cards", cards, "lessons", lessons, "unheard",
      unheard);
  }
};

// Before the messenger of teachers and students.
struct Rite {
  // Stands on the teacher's side: Bow sets it when the student agrees, and TakeStudent uses it up.
  std::int64_t willing = 0;  // to become a student of this role
  bool asked = false;        // by a common teacher
};

// Fields 0 and 1 bound the level of a student, 2 is the least for a teacher and 8 the least for
// graduating. Field 6 is no level but the energy that Quit costs.
int LevelOf(int field) {
  constexpr int kLevelsParam = 192;
  return G::ParamInt(kLevelsParam, field);
}

// Any bond rules it out, so a student has one teacher at most and a teacher can't become a
// student.
bool MayLearn(const Role& role) {
  return role.level >= LevelOf(0) && role.level <= LevelOf(1) && role.Of<Mentoring>().bonds.empty();
}

bool MayTeach(const Role& role) {
  const auto& mine = role.Of<Mentoring>();
  // Without bonds the level decides. With bonds the role must already be a teacher with room left:
  // one student allows a second, two allow no third, and a student with a teacher is turned down.
  return mine.bonds.empty() ? role.level >= LevelOf(2) : mine.teaches && mine.bonds.size() < kMostStudents;
}

bool AreClose(const Role& one, const Role& other) {
  constexpr float kReach = 5;
  // Roles without a ground are never close, even if both have none.
  return one.ground && one.ground == other.ground && Distance(one.place, other.place) < kReach;
}

// The other one in a team of two.
Role* PartnerOf(const Role& role) {
  const auto team = TeamOf(role);
  // The comparison serves as the index: if the role is first, true picks place 1, otherwise false
  // picks place 0. Any other size of team gives null.
  return team.size() == 2 ? team.at(team.front() == &role) : nullptr;
}

// What they have done.

// The same for both: what either of them has counted with the other.
int Progress(const Role& role, const Role& other, const Bond& bond, int task) {
  // Gives 1 or 0. Two roles without a guild share the id 0, which mustn't count as the same guild.
  if (task == SameGuild) return GuildOf(role).id != 0 && GuildOf(role).id == GuildOf(other).id;
  if (task == Closeness) return Friendliness(role, other);
  // A partner without a bond, such as a common role, counts as an empty one, so the role's own
  // numbers stand.
  const Bond theirs = G::ValueOr(other.Of<Mentoring>().bonds, role.id);
  // The larger count, not the sum, since both sides count the same deeds: 5 dungeons here and 3
  // there make 5.
  return std::max(G::ValueOr(bond.tasks, task), G::ValueOr(theirs.tasks, task));
}

// Counts rows of the table, not kinds of task: a kind with several rows counts once for each
// needValue it has reached.
int TasksMet(const Role& role, const Role& other, const Bond& bond) {
  return static_cast<int>(std::ranges::count_if(G::All<G::ApprenticePo>(), [&](const auto& row) {
    return Progress(role, other, bond, row->taskType) >= row->needValue;
  }));
}

// With whoever of them is in the role's team.
void Count(Role& role, Task task, int by = 1) {
  // Writes the role's own side only; the partner counts for himself when his own event or timer
  // comes.
  const auto team = TeamOf(role);
  for (auto& [id, bond] : role.Of<Mentoring>().bonds) {
    if (std::ranges::count(team, id, &Role::id) > 0) bond.tasks[task] += by;
  }
}

int LessonsLeft(const Role& role) {
  constexpr int kEachDay = 3;
  // The number used can pass 3, so it is cut off at 0: a student who has used two and then gets a
  // lesson that costs two stands at 4.
  return std::max(kEachDay - *role.Of<Mentoring>().lessons, 0);
}

// What the client is told.

std::string WordsOf(const Role& role, int side) {
  // The side is an index into cards: 0 for the one that looks for a teacher, 1 for the one that
  // looks for students.
  const std::string& words = role.Of<Mentoring>().cards.at(static_cast<std::size_t>(side)).words;
  return role.common ? "寻一良伴，共习武艺" : words;
}

void TellBonds(Session& session, Role& role, ByteArray&) {
  const auto& mine = role.Of<Mentoring>();
  std::vector<ByteArray> bonds;
  for (const auto& [id, bond] : mine.bonds) {
    // Needs each bond to lead to a known role; the removal hook in ServeMentors keeps this true by
    // ending the bonds of whoever is removed.
    const Role& other = *Known(id);
    // A map, so that several rows of one kind give the client one counter.
    std::map<int, int> tasks;
    for (const auto row : G::All<G::ApprenticePo>()) {
      tasks[row->taskType] = Progress(role, other, bond, row->taskType);
    }
    std::vector<ByteArray> counters;
    for (const auto& [task, done] : tasks) counters.push_back(Bytes(Byte(task), Varint{done}));
    // The partner's words come from the opposite card: a teacher sees what the student wrote to
    // find a teacher.
    bonds.push_back(Bytes(id, std::uint8_t{mine.teaches}, bond.since, Short(counters.size()), counters,
                          WordsOf(other, !mine.teaches)));
  }
  session.Answer(ProtocolOut::CMD_MENTORSHIP, Short(bonds.size()), bonds);
}

// The two cards and the three grades go out without a count, as their number is fixed. Only the
// entries of a card have one.
void TellCards(Session& session, Role& role) {
  const auto& mine = role.Of<Mentoring>();
  std::vector<ByteArray> cards;
  for (const Card& card : mine.cards) {
    std::vector<ByteArray> entries;
    for (const auto& [key, value] : card.entries) entries.push_back(Bytes(Byte(key), value));
    cards.push_back(Bytes(Short(entries.size()), entries, card.words));
  }
  std::vector<Varint> graduates;
  for (const int count : mine.graduates) graduates.push_back({count});
  session.Answer(ProtocolOut::CMD_MENTORCONFIG, cards, Varint{0}, graduates, Varint{LessonsLeft(role)});
}

// Finding each other.

void KeepCard(Session&, Role& role, ByteArray& command) {
  Card& card = role.Of<Mentoring>().cards.at(command.ReadByte() != 0);
  // The command brings the whole card, so entries that it no longer has must go.
  card.entries.clear();
  for (int left = command.ReadShort(); left > 0; --left) {
    // The key is read in a statement of its own. Within one assignment the right side is evaluated
    // first, and the text would be read before its key.
    const int key = command.ReadByte();
    card.entries[key] = command.ReadString();
  }
  card.words = command.ReadString();
}

void Recommend(Session& session, Role& role, ByteArray& command) {
  const bool students = command.ReadInt() != 0;
  std::vector<ByteArray> people;
  for (const Role* other : Others(role)) {
    if (!IsOnline(*other) || RelationTo(role, *other) == Relation::Black) continue;
    // Leaves out present partners and whoever couldn't enter a bond now. When looking for
    // students, MayLearn decides, and the words are those of their card for finding a teacher.
    if (role.Of<Mentoring>().bonds.contains(other->id) || !(students ? MayLearn(*other) : MayTeach(*other))) continue;
    people.push_back(Bytes(other->id, WordsOf(*other, !students), other->name, Varint{other->level},
                           Varint{other->clan}, kYes, Varint{0}));
  }
  session.Answer(ProtocolOut::CMD_MENTOR_RECOMMEND, std::uint8_t{students}, Short(people.size()), people);
}

// The rite: the teacher, who leads the two, asks; the student agrees; the teacher confirms.

void TellOfBond(Role& role, int notice) {
  const SessionPtr session = Online(role.id);
  if (!session) {
    // Kept until the arrival hook sends it; a later notice takes the place of an earlier one.
    role.Of<Mentoring>().unheard = notice;
  } else if (notice == ProtocolOut::CMD_MENTOR_CREATE) {
    session->Answer(notice, kYes);
  } else {
    session->Answer(notice);
  }
}

// Writes the bond for each side that is a player and then tells him. It doesn't check whether the
// two may be bound; that has to be done before. A bond starts with no tasks and level 0.
void Unite(Role& teacher, Role& student) {
  for (const auto& [role, other] : {std::pair(&teacher, &student), {&student, &teacher}}) {
    if (role->common) continue;
    auto& mine = role->Of<Mentoring>();
    mine.teaches = role == &teacher;
    mine.bonds[other->id] = {.since = NowInSeconds()};
    TellOfBond(*role, ProtocolOut::CMD_MENTOR_CREATE);
  }
}

// Runs when the student agrees. A common teacher can't confirm, so the bond is made at once. With
// a player the teacher only remembers who is willing, and both are told, until TakeStudent.
void Bow(Role& teacher, Role& student) {
  if (teacher.common) return Unite(teacher, student);
  teacher.Of<Rite>().willing = student.id;
  for (const std::int64_t id : {teacher.id, student.id}) Tell(id, ProtocolOut::CMD_MENTOR_VOTE, kYes);
}

// Sent by the future teacher, who must lead the team of two; the partner is the one to learn.
void AskToLearn(Session& session, Role& role, ByteArray&) {
  Role* student = PartnerOf(role);
  if (!student || !LeadsTeam(role) || !MayTeach(role) || !MayLearn(*student)) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  // An earlier yes is dropped, so that it can't be confirmed in place of the answer to this new
  // question.
  role.Of<Rite>().willing = 0;
  Ask(role, *student, Packet(ProtocolOut::CMD_MENTOR_UI), Bow);
}

// The teacher may think better of it, whatever the student has said.
void CallOff(Role& teacher, Role& student) {
  // Covers both stages. If the student has agreed, clearing willing is enough; if the question is
  // still open, it is declined in his name. If there was neither, he isn't told.
  const bool agreed = std::exchange(teacher.Of<Rite>().willing, 0) == student.id;
  if (agreed || Decline(student, teacher.id, Bow)) Tell(student.id, ProtocolOut::CMD_MENTOR_VOTE, kNo);
}

void AnswerTeacher(Session& session, Role& role, ByteArray& command) {
  const bool agrees = command.ReadByte() == kYes;
  Role* other = PartnerOf(role);
  // Without a partner there is nothing to turn down, so a no passes quietly while a yes is
  // refused.
  if (!other) return agrees ? session.Refuse(ErrorCode::ERR_CONDITION_FAIL) : void();
  if (LeadsTeam(role) && !agrees) return CallOff(role, *other);
  std::int64_t& willing = other->Of<Rite>().willing;
  // The student may take back his yes as long as the teacher hasn't confirmed it. The question is
  // no longer open then, so Decline isn't called.
  const bool recants = !agrees && willing == role.id;
  if (recants) willing = 0;
  if (recants || (agrees ? Agree(role, other->id, Bow) : Decline(role, other->id, Bow))) {
    // Only a no is passed on here; a yes has been told by Bow.
    if (!agrees) Tell(other->id, ProtocolOut::CMD_MENTOR_VOTE, kNo);
  } else {
    session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
}

void TakeStudent(Session& session, Role& role, ByteArray& command) {
  Role* student = PartnerOf(role);
  // Taken before the checks, so a yes serves for one attempt, even one that fails.
  const std::int64_t willing = std::exchange(role.Of<Rite>().willing, 0);
  // The partner, the one who agreed and the one named in the command must be the same. Both are
  // checked again, since levels and bonds may have changed since the question.
  if (!student || student->id != willing || command.ReadLong() != willing || !MayTeach(role) || !MayLearn(*student)) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  Unite(role, *student);
}

// Lessons, face to face.

int CostOf(int lesson) { return lesson == kGreatest ? 2 : 1; }

// Gives a lesson of kind 1 to 3 without checking anything; PassOn and Meet decide whether it may
// take place. Each side that has a session pays for it from his own lessons of the day.
void Teach(Role& teacher, Role& student, int kind) {
  constexpr int kShare = 25, kThanks = 50, kCloser = 20;
  for (const auto& [role, other] : {std::pair(&teacher, &student), {&student, &teacher}}) {
    const SessionPtr session = Online(role->id);
    // Has to come before the bond is fetched, because at() throws for a role that holds none.
    if (!session) continue;
    auto& mine = role->Of<Mentoring>();
    Bond& bond = mine.bonds.at(other->id);
    *mine.lessons += CostOf(kind);
    ++bond.tasks[Lesson];
    // A common student rises by kind, but not above the teacher: from 48 with kind 3 and a teacher
    // of 50 he reaches 50. The bond keeps the level so that it can be restored on entry.
    if (student.common) bond.level = student.level = std::min(student.level + kind, teacher.level);
    session->Answer(ProtocolOut::CMD_MENTOR_TEACH, Varint{LessonsLeft(*role)});
    if (role == &teacher) Give(*session, *role, Points::CHIVALROUS, kThanks * kind);
    // Multiplied before dividing, to lose less in rounding: with 1000 for the level, kind 3 gives
    // 3000 / 25 = 120.
    if (role == &student) GiveExperience(*session, *role, G::Find<G::NewLvConfigPo>(role->level)->exp * kind / kShare);
  }
  // It is enough that one of them holds the other as a friend. Kind 3 then adds 60 on both sides.
  if (RelationTo(teacher, student) == Relation::Friend || RelationTo(student, teacher) == Relation::Friend) {
    GrowCloser(teacher, student, kCloser * kind);
  }
}

// A common student comes over and asks back, as a player's client does. A common teacher waits for the student.
void Meet(Role& asker, Role& other) {
  constexpr engine::Vector3 kStep{2, 0, 0};  // nearer is taken
  const bool teaches = asker.Of<Mentoring>().teaches;
  // The branches depend on who has to come: a common student is brought to the teacher, a common
  // teacher who is near teaches at once, and otherwise the asker just hears a yes.
  if (other.common && teaches) {
    Settle(other, asker.scene, asker.place + kStep, asker.ground);
    if (Distance(other.place, asker.place) > kStep.x) MoveTo(other, asker.place + kStep);  // where somebody stands
    Tell(asker.id, ProtocolOut::CMD_MENTOR_STUDY, other.id);
  } else if (other.common && AreClose(asker, other)) {
    Teach(other, asker, 1);
  } else {
    Tell(asker.id, ProtocolOut::CMD_MENTOR_STUDY_RESPONSE, kYes, other.id);
  }
}

// None, and a refusal, for strangers, who is away, and without a lesson left.
Role* Partner(Session& session, const Role& role, std::int64_t id) {
  Role* other = Known(id);
  // The lessons are those of the role who calls, not of the partner. A partner who is away gets an
  // error of his own, so that the client can tell the two cases apart.
  if (other && role.Of<Mentoring>().bonds.contains(id) && LessonsLeft(role) > 0 && !IsFighting(*other)) {
    if (IsOnline(*other)) return other;
    session.Refuse(ErrorCode::ERR_TARGET_PLAYER_OFFLINE);
  } else {
    session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  return nullptr;
}

void Invite(Session& session, Role& role, ByteArray& command) {
  if (Role* other = Partner(session, role, command.ReadLong())) {
    Ask(role, *other, Packet(ProtocolOut::CMD_MENTOR_STUDY, role.id), Meet);
  }
}

void AnswerInvitation(Session& session, Role& role, ByteArray& command) {
  const bool agrees = command.ReadByte() == kYes;
  const std::int64_t inviter = command.ReadLong();
  Role* other = Known(inviter);
  // A common role asks through Meet, which leaves no open question for Agree or Decline to find.
  // The bond is therefore checked here, and a no needs no reply.
  if (other && other->common) {
    return agrees && role.Of<Mentoring>().bonds.contains(inviter) ? Meet(role, *other) : void();
  }
  const bool asked = agrees ? Agree(role, inviter, Meet) : Decline(role, inviter, Meet);
  if (!asked) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!agrees) Tell(inviter, ProtocolOut::CMD_MENTOR_STUDY_RESPONSE, kNo, role.id);
}

void PassOn(Session& session, Role& role, ByteArray& command) {
  constexpr int kTwoMinds = 2, kAcquainted = 1800;
  const int kind = command.ReadByte();
  Role* student = Partner(session, role, command.ReadLong());
  if (!student) return;
  auto& mine = role.Of<Mentoring>();
  // Partner has made sure of the bond, so at() can't throw here.
  const int together = Progress(role, *student, mine.bonds.at(student->id), Together);
  // Kind 2 needs 1800 of time together, which is 360 rounds of the timer at 5 each. Kind 3 costs
  // two lessons, so one left isn't enough.
  const bool ready = (kind != kTwoMinds || together >= kAcquainted) && LessonsLeft(role) >= CostOf(kind);
  if (!mine.teaches || !ready || kind < 1 || kind > kGreatest || !AreClose(role, *student)) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  Teach(role, *student, kind);
}

// The end.

void Part(Role& role, Role& other) {
  // Both sides go in one step. Erasing where there is no entry does nothing, so common roles need
  // no special case.
  role.Of<Mentoring>().bonds.erase(other.id);
  other.Of<Mentoring>().bonds.erase(role.id);
}

void Quit(Session& session, Role& role, ByteArray& command) {
  Role* other = Known(command.ReadLong());
  if (!other || !role.Of<Mentoring>().bonds.contains(other->id)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // Paid first: if the energy is lacking, the bond stays as it is.
  if (!Pay(session, role, Points::ENERGY, LevelOf(6))) return;
  Part(role, *other);
  TellOfBond(*other, ProtocolOut::CMD_MENTOR_DISPOSE_ALERT);
}

// The grade by the tasks that are met; 0 for none.
int GradeOf(const Role& role, const Role& other, const Role& student) {
  constexpr std::array kTasks{4, 6, 8};
  const auto& bonds = role.Of<Mentoring>().bonds;
  // The bond is looked up on the side of role, which therefore has to be the player when the other
  // one is common.
  const auto bond = bonds.find(other.id);
  if (bond == bonds.end() || student.level < LevelOf(8)) return 0;
  // Gives how many of the steps have been reached: 3 tasks give 0, 4 or 5 give 1, 6 or 7 give 2,
  // and 8 or more give 3.
  return static_cast<int>(std::ranges::upper_bound(kTasks, TasksMet(role, other, bond->second)) - kTasks.begin());
}

void Graduate(Session& session, Role& role, ByteArray& command) {
  constexpr int kThanks = 500;
  Role* student = Known(command.ReadLong());
  const int grade = student && role.Of<Mentoring>().teaches ? GradeOf(role, *student, *student) : 0;
  if (grade == 0) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // The grade had to be worked out before this, as the bond and its counts are gone afterwards.
  Part(role, *student);
  // Grades start at 1, so grade 1 is counted in the first place of the array.
  ++G::At1(role.Of<Mentoring>().graduates, grade);
  Give(session, role, Points::CHIVALROUS, kThanks * grade);
  session.Answer(ProtocolOut::CMD_MENTOR_FINISH);
  TellOfBond(*student, ProtocolOut::CMD_MENTOR_FINISH_ALERT);
}

// A common teacher who leads a student to the messenger does there what a player would.
void VisitMessenger(Session&, Role& role) {
  constexpr int kMessenger = 201003830;
  constexpr float kReach = 10;
  Rite& rite = role.Of<Rite>();
  Role* teacher = PartnerOf(role);
  const auto messenger = G::FirstWhere(PlacedIn(role.scene), [](const Placed& one) { return one.row == kMessenger; });
  // If the messenger isn't in this scene, the search gives a row of 0, and its place mustn't be
  // used.
  const bool there = messenger.row != 0 && Distance(messenger.place, role.place) < kReach;
  if (!teacher || !teacher->common || LeadsTeam(role) || !there) {
    // Away from the messenger the question is forgotten, so the teacher asks again on the next
    // visit.
    rite.asked = false;
  } else if (GradeOf(role, *teacher, role) > 0) {
    Part(role, *teacher);
    Tell(role.id, ProtocolOut::CMD_MENTOR_FINISH_ALERT);
  } else if (MayLearn(role) && MayTeach(*teacher) && !std::exchange(rite.asked, true)) {
    // Asked once for each visit, though the timer comes round again and again: the flag is set
    // last in the condition, only when both may enter a bond.
    Ask(*teacher, role, Packet(ProtocolOut::CMD_MENTOR_UI), Bow);
  }
}

}  // namespace

void ServeMentors(GameServer& server) {
  constexpr int kGlance = 5000;
  server.OnRole(
      {{ProtocolIn::CMD_MENTORCONFIG, [](Session& session, Role& role, ByteArray&) { TellCards(session, role); }},
       {ProtocolIn::CMD_MENTORSHIP, TellBonds},
       {ProtocolIn::CMD_MENTOR_CREATE, TakeStudent},
       {ProtocolIn::CMD_MENTOR_DISPOSE, Quit},
       {ProtocolIn::CMD_MENTOR_EXPECT, KeepCard},
       {ProtocolIn::CMD_MENTOR_FINISH, Graduate},
       {ProtocolIn::CMD_MENTOR_RECOMMEND, Recommend},
       {ProtocolIn::CMD_MENTOR_STUDY, Invite},
       {ProtocolIn::CMD_MENTOR_STUDY_RESPONSE, AnswerInvitation},
       {ProtocolIn::CMD_MENTOR_TEACH, PassOn},
       {ProtocolIn::CMD_MENTOR_UI, AskToLearn},
       {ProtocolIn::CMD_MENTOR_VOTE, AnswerTeacher},
       {ProtocolIn::CMD_LOCATION_SET,
        [](Session& session, Role&, ByteArray&) { session.Answer(ProtocolOut::CMD_LOCATION_SET); }}});
  server.Follow(TellCards);  // lessons come back with the day
  server.Every(kGlance, VisitMessenger);
  // Adds 5 on each round, for those bonds whose partner is in the team.
  server.Every(kGlance, [](Session&, Role& role) { Count(role, Together, kGlance / 1000); });
  OnAnyVictory([](Session&, Role& role, const G::DungeonPo&) { Count(role, Dungeon); });
  OnActivity([](Session&, Role& role, int) { Count(role, Activity); });
  server.OnEntry([](Session&, Role& role) {
    // Restores what a common student has learnt, as it is kept in the player's bond. The larger
    // level wins, so nobody is lowered; a bond without such lessons holds 0 and changes nothing.
    for (const auto& [id, bond] : role.Of<Mentoring>().bonds) Known(id)->level = std::max(Known(id)->level, bond.level);
  });
  server.OnArrival([](Session&, Role& role) {
    // Cleared before it is told, because TellOfBond stores the notice again if there is still no
    // session.
    if (const int notice = std::exchange(role.Of<Mentoring>().unheard, 0)) TellOfBond(role, notice);
  });
  server.OnRemoval([](Role& role) {
    for (Role* other : Others(role)) {
      // Ending these bonds is what allows TellBonds and the entry hook to use Known without a
      // check.
      if (!other->Of<Mentoring>().bonds.contains(role.id)) continue;
      Part(role, *other);
      TellOfBond(*other, ProtocolOut::CMD_MENTOR_DISPOSE_ALERT);
    }
  });
  server.OnPromotion([](Role& role) {
    auto& mine = role.Of<Mentoring>();
    mine.teaches = true;
    // The time together is just enough for kind 2, which asks for 1800.
    mine.bonds[kStudent] = {.since = NowInSeconds() - G::span::kDay,
                            .tasks = {{Together, 1800}, {Dungeon, 5}, {Lesson, 2}, {Activity, 4}}};
    // Two graduates of the first grade; the other grades stay at 0.
    mine.graduates = {2};
  });
}
