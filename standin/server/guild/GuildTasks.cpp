/*
 * Guild members take quests from a shared board, with a weekly limit for the guild on each grade
 * and a daily one for each member. TakeTask counts a task as accepted, Finish adds to the member's
 * and the guild's counts, and TakeChest opens chests once the guild's total has reached their
 * thresholds. EndWeek posts what was left unopened. The grade in hand isn't stored but found from
 * the quests that a role holds.
 */
#include "config/records/GuildTaskPo.h"
#include "config/records/NewTaskPo.h"
#include "standin/server/Belongings.h"
#include "standin/server/events/Events.h"
#include "standin/server/guild/Guild.h"
#include "standin/server/quests/Quests.h"
#include "util/Lists.h"
#include "util/Text.h"

// The board of the guild's tasks, of three grades. Each is a quest, and chests wait for what all have done together.

namespace {

using namespace msg;

constexpr int kLowest = 3, kHighest = 5;  // grades, in stars

struct GuildWork {
  Today<int> done;
  ThisWeek<int> chests;  // a bit for each that was taken

  void Fields(auto& f) { f("done", done, "chests", chests); }
};

// taskType holds settings here: rows 5 to 7 the weekly limits of grades 3 to 5, row 8 the daily
// limit, row 9 the thresholds, and the rows after it the chests.
G::Cell Setting(int row) { return G::Find<G::GuildTaskPo>(row)->taskType; }

int EachWeek(int star) {
  constexpr int kRows = 2;
  return G::text::Int(Setting(star + kRows));
}

G::Row<G::NewTaskPo> QuestOf(int star) {
  const auto type = static_cast<int>(G::TaskType::GuildTask10) + star - kLowest;
  return G::FirstWhere(G::All<G::NewTaskPo>(), [=](const auto& row) { return row->taskType == type; });
}

int HeldBy(const Role& role) {
  for (int star = kLowest; star <= kHighest; ++star) {
    if (const auto quest = QuestOf(star); quest && Has(role, quest->id)) return star;
  }
  return 0;
}

GuildTask& TaskOf(Guild& guild, int star) {
  GuildTask& task = (*guild.tasks)[star];
  // A grade that is asked for the first time gets a new entry here, so even reading can change the
  // guild.
  task.star = star;
  return task;
}

constexpr int kThresholdsRow = 9;  // the chests follow it
std::vector<int> Thresholds() { return G::text::Ints(Setting(kThresholdsRow), '|'); }

int DoneBy(Guild& guild) {
  int done = 0;
  for (int star = kLowest; star <= kHighest; ++star) done += TaskOf(guild, star).finishNum;
  return done;
}

S2CGuildTaskList ListTasks(Guild& guild) { return {{TaskOf(guild, 3), TaskOf(guild, 4), TaskOf(guild, 5)}}; }

void TellOwn(Session& session, const Role& role) {
  session.Answer(S2CGuildMemberTask{
      .guildId = GuildOf(role).id, .star = HeldBy(role), .completeCount = *role.Of<GuildWork>().done});
}

void ShowBoard(Session& session, Role& role, const C2SGuildTaskList&) {
  Guild* guild = OwnGuild(session, role);
  if (!guild) return;
  session.Answer(ListTasks(*guild));
  TellOwn(session, role);
  session.Answer(S2CGuildTaskProcessPrize{*role.Of<GuildWork>().chests});
}

void TakeTask(Session& session, Role& role, const C2SGuildTaskAccept& asked) {
  constexpr int kDailyRow = 8;
  Guild* guild = OwnGuild(session, role);
  if (!guild) return;
  // Tested first, because TaskOf would make an entry for a number that is no grade.
  const bool known = asked.star >= kLowest && asked.star <= kHighest;
  const bool left = known && TaskOf(*guild, asked.star).acceptNum < EachWeek(asked.star) &&
                    *role.Of<GuildWork>().done < G::text::Int(Setting(kDailyRow));
  if (!left || HeldBy(role) != 0) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  ++TaskOf(*guild, asked.star).acceptNum;
  HandOut(session, role, {QuestOf(asked.star)->id});
  session.Answer(S2CGuildTaskAccept{asked.star});
}

void Finish(Session& session, Role& role, int quest) {
  const auto done = [=](int star) { return QuestOf(star) && QuestOf(star)->id == quest; };
  // A quest of none of the grades gives 0 and is left out.
  const int star = done(3) ? 3 : done(4) ? 4 : done(5) ? 5 : 0;
  if (star == 0) return;
  ++*role.Of<GuildWork>().done;
  TellOwn(session, role);
  Guild* guild = MyGuild(role);
  // Whoever has no guild by now still gets his own count, but adds nothing to a guild's.
  if (!guild) return;
  ++TaskOf(*guild, star).finishNum;
  ++*guild->members.at(role.id).tasks;
  TellGuild(*guild, ListTasks(*guild));
}

void TakeChest(Session& session, Role& role, const C2SGuildTaskProcessPrize& asked) {
  Guild* guild = OwnGuild(session, role);
  if (!guild) return;
  const auto thresholds = Thresholds();
  int& taken = *role.Of<GuildWork>().chests;
  // process counts from 1 and the bits from 0: process 2 is bit 1 and row 11, and turns taken from
  // 1 into 3.
  const int place = asked.process - 1;
  const bool reached = place >= 0 && place < std::ssize(thresholds) && DoneBy(*guild) >= thresholds.at(place);
  if (!reached || (taken >> place & 1) != 0) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // Asked before the bit is set, or a lack of room would cost him the chest.
  if (!HasRoom(session, role)) return;
  taken |= 1 << place;
  Give(session, role, Setting(kThresholdsRow + asked.process));
  session.Answer(S2CGuildTaskProcessPrize{taken});
}

// The chests that a week's work has opened, and a member hasn't.
void EndWeek() {
  for (const auto& [id, guild] : EachGuild()) {
    const auto last = KnownGuild(id)->tasks.TakeLast();
    if (!last) continue;
    int done = 0;
    for (const auto& [star, task] : *last) done += task.finishNum;
    for (const auto& [member, state] : guild.members) {
      Role* role = Known(member);
      if (!role || role->common) continue;
      const int taken = role->Of<GuildWork>().chests.TakeLast().value_or(0);
      Unclaimed left;
      for (int place = 0; const int needed : Thresholds()) {
        // With thresholds 20, 40 and 60, 45 done and taken at 1, only the second is posted: the
        // first was taken, and the third wasn't reached.
        left.Add({}, place, done >= needed && (taken >> place & 1) == 0, Setting(kThresholdsRow + 1 + place));
        ++place;
      }
      left.PostTo(*role, "帮会任务奖励", "上周你尚有帮会任务宝箱未领，特此送上。");
    }
  }
}

// The others do their part, and leave the players theirs.
void LetMatesWork(Session&, Role& role) {
  const auto mate = [](const auto& entry) { return Known(entry.first)->common; };
  Guild* guild = MyGuild(role);
  if (!guild || std::ranges::none_of(guild->members, mate)) return;
  GuildTask& task = TaskOf(*guild, kLowest);
  // acceptNum counts the players' tasks too, so with 25 a week the mates stop once 12 are taken,
  // no matter by whom.
  if (task.acceptNum >= EachWeek(kLowest) / 2) return;
  ++task.acceptNum;
  ++task.finishNum;
  TellGuild(*guild, ListTasks(*guild));
}

}  // namespace

void ServeGuildTasks(GameServer& server) {
  constexpr int kWhile = 180'000;
  server.OnRole(ShowBoard);
  server.OnRole(TakeChest);
  server.OnRole(TakeTask);
  server.Every(kWhile, LetMatesWork);
  server.OnTurn(GameWeek, EndWeek);
  OnFinished(Finish);
  server.OnPromotion([](Role& role) { TaskOf(*MyGuild(role), kLowest) = {kLowest, 12, 11}; });
}
