/*
 * Turns a role's kills in an activity dungeon into points, and points into chests and task awards,
 * all kept in that role's Campaign. Enter sends the role in, and the dungeon's hooks then call
 * Describe on arrival, CountKill for a kill and End at the close. CountKill marks chests as due,
 * OpenChest hands one out on request, and PostChests mails those still due. Watch checks every
 * second whether the campaign is finished, and EndDay does the mailing when the day's score turns
 * over.
 */
#include "config/records/CommonTaskPo.h"
#include "features/dungeons/DungeonType.h"
#include "features/pvp/TigerDragonProxy.h"
#include "net/messages/Pvp.h"
#include "standin/server/Belongings.h"
#include "standin/server/Today.h"
#include "standin/server/activities/Activities.h"
#include "standin/server/dungeons/Dungeons.h"
#include "standin/server/mail/Mail.h"
#include "standin/server/pvp/Pvp.h"
#include "util/Text.h"

// The tiger-dragon battle: each soldier of the other camp that falls yields points, and the points open chests.

namespace {

using Rules = G::TigerDragonProxy;
using namespace msg;

struct Campaign {
  Today<int> score, kills;
  Today<std::set<int>> chests, tasks;  // taken; rewarded
  std::set<int> due;                   // chests that are reached and not taken

  void Fields(auto& f) { f("score", score, "kills", kills, "chests", chests, "tasks", tasks, "due", due); }
};

enum TaskKind { kKills = 1, kScore };

std::vector<CampBattleTask> TasksOf(const Role& role) {
  const Campaign& campaign = role.Of<Campaign>();
  std::vector<CampBattleTask> tasks;
  for (const auto task : G::All<G::CommonTaskPo>()) {
    // Passes over rows that the battle's own lookup does not return for their id.
    if (Rules::GetCommonTaskPoByTaskId(task->taskId) != task) continue;
    const int done = task->taskType == kKills ? *campaign.kills : *campaign.score;
    // Progress stops at the goal: 25 kills for a task of 20 show as 20.
    tasks.push_back({task->taskId, std::min(done, task->count)});
  }
  return tasks;
}

void SendChests(Session& session, Role& role) {
  const auto& taken = *role.Of<Campaign>().chests;
  session.Answer(S2CCampBattleMsg{taken.contains(1), taken.contains(2), taken.contains(3)});
}

void SendCampaign(Session& session, Role& role) {
  session.Answer(S2CCampBattleScore{*role.Of<Campaign>().score});
  SendChests(session, role);
  session.Answer(S2CCampBattleTask{TasksOf(role)});
}

void Enter(Session& session, Role& role, const C2SJoinCampBattle&) {
  constexpr int kDungeon = 17;
  if (!IsUnderWay(Rules::kActivity)) return session.Refuse(ErrorCode::ERR_ACTIVITY_NOT_OPEN);
  EnterDungeon(session, role, Rules::GetCampBattlePoByType(kDungeon)->value);
}

void Describe(Session& session, Role& role) {
  session.Answer(S2CCampBattleScore{*role.Of<Campaign>().score});
  session.Answer(S2CJoinCampBattle{TasksOf(role)});
}

void CountCampaign(Session& session, Role& role, bool over) {
  // A visit without a point is not counted as a fight.
  if (*role.Of<Campaign>().score > 0) CountFight(session, role, Rules::kActivity, over);
}

void CountKill(Session& session, Role& role) {
  constexpr int kWorth = 10;
  Campaign& campaign = role.Of<Campaign>();
  ++*campaign.kills;
  *campaign.score = std::min(*campaign.score + kWorth, Rules::ScoreCap());
  // Goes over all chests after each kill. The set ignores those already due, and the test for
  // taken ones keeps an opened chest from being mailed too.
  for (int chest = 1; chest <= Rules::kChests; ++chest) {
    if (*campaign.score >= Rules::Threshold(chest) && !campaign.chests->contains(chest)) campaign.due.insert(chest);
  }
  session.Answer(S2CCampBattleScore{*campaign.score});
  for (const CampBattleTask& task : TasksOf(role)) {
    session.Answer(S2CCampBattleTaskProgress{engine::New<CampBattleTask>(task)});
    const auto row = Rules::GetCommonTaskPoByTaskId(task.taskId);
    // The insert succeeds once per task and day, so later kills don't pay the award again.
    if (task.progress >= row->count && campaign.tasks->insert(task.taskId).second) Give(session, role, row->award);
  }
}

// Whoever has all points has won, however the time ran out.
void End(Session& session, Role& role, bool) {
  TellEnd(session, role, *role.Of<Campaign>().score >= Rules::ScoreCap());
}

void OpenChest(Session& session, Role& role, const C2SCampBattleAward& asked) {
  Campaign& campaign = role.Of<Campaign>();
  const bool exists = asked.type >= 1 && asked.type <= Rules::kChests;
  // The range is tested first, so Threshold gets existing chests alone.
  if (!exists || *campaign.score < Rules::Threshold(asked.type)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!Claim(session, role, *campaign.chests, asked.type, Rules::Contents(asked.type))) return;
  // Otherwise PostChests would mail it as well.
  campaign.due.erase(asked.type);
  SendChests(session, role);
}

// Nobody gets to them once the battle has closed.
void PostChests(Role& role) {
  Campaign& campaign = role.Of<Campaign>();
  if (campaign.due.empty()) return;
  std::vector<std::string> gifts;
  // Empties the set before mailing, so that Watch finds nothing to post a second later.
  for (const int chest : std::exchange(campaign.due, {})) {
    // Marks a mailed chest as taken while its own day's score stands. After the turn of the day
    // the score starts anew, and the new day's chest must stay open to him.
    if (*campaign.score >= Rules::Threshold(chest)) campaign.chests->insert(chest);
    gifts.emplace_back(Rules::Contents(chest).Text());
  }
  Post(role, "龙虎斗奖励", "战场已经关闭，这是你未领取的宝箱。", G::text::Join(gifts, ","));
}

// Whoever hasn't been back since. The next battle has chests of its own.
void EndDay(Role& role, const int&) { PostChests(role); }

// Until the battle closes he may come back for points and chests.
void Watch(Session& session, Role& role) {
  const Campaign& campaign = role.Of<Campaign>();
  const bool closed = !IsUnderWay(Rules::kActivity);
  if (closed || (*campaign.score == Rules::ScoreCap() && campaign.due.empty())) CountCampaign(session, role, true);
  // While IsAside holds the chests stay due, and a later call posts them.
  if (closed && !IsAside(role)) PostChests(role);
}

}  // namespace

void ServeCampBattle(GameServer& server) {
  AddKind(G::DungeonType::Activity, {.arrived = Describe, .killed = CountKill, .ended = End});
  server.OnRole(Enter);
  server.OnRole(OpenChest);
  server.Follow(SendCampaign);
  server.Every(1000, Watch);
  OnTurn(server, &Campaign::score, EndDay);
  server.OnDeparture([](Session& session, Role& role) { CountCampaign(session, role, false); });
}
