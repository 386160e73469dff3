#pragma once

#include "features/activities/ActivityId.h"
#include "net/messages/Guild.h"
#include "standin/server/activities/Activities.h"

struct GuildMember {
  int rank = 4;    // of the guild's four
  int joined = 0;  // in seconds
  ThisWeek<int> gold, tasks;

  void Fields(auto& f) { f("rank", rank, "joined", joined, "gold", gold, "tasks", tasks); }
};

// One member's luck, of which each has a share.
struct GuildChest {
  int kind = 0, made = 0;  // in seconds
  std::string giver;
  std::set<std::int64_t> taken;  // by whom

  void Fields(auto& f) { f("kind", kind, "made", made, "giver", giver, "taken", taken); }
};

struct Guild {
  int id = 0;  // 0 for none
  std::string name, declaration, notice;
  int level = 1;
  std::int64_t gold = 0;
  std::map<std::int64_t, GuildMember> members;
  std::set<std::int64_t> applicants;
  std::map<int, int> powers;                   // by rank, as far as they were changed
  std::vector<msg::GuildDonateMsg> donations;  // the newest first
  std::vector<msg::GuildHelpInfoMsg> pleas;    // of members who lack a fragment
  std::map<int, std::int64_t> pleaders;        // by plea, as names change
  int newestPlea = 0;
  std::vector<msg::DonorRecordMsg> gifts;  // the newest first
  std::vector<GuildChest> chests;
  std::map<std::string, int> luck;                     // chests by giver
  ThisWeek<std::map<int, msg::GuildTask>> tasks;       // by grade
  ThisOpening<int, G::ActivityId::kGuildLord> bosses;  // beaten one after the other
  std::map<int, int> records, bestRecords;             // the seconds that each took last, and at the quickest

  void Fields(auto& f) {
    f("id", id, "name", name, "declaration", declaration, "notice", notice, "level", level, "gold", gold);
    f("members", members, "applicants", applicants, "powers", powers, "donations", donations, "pleas", pleas,
      "pleaders", pleaders);
    f("newestPlea", newestPlea, "gifts", gifts, "chests", chests, "luck", luck, "tasks", tasks, "bosses", bosses);
    f("records", records, "bestRecords", bestRecords);
  }
};

// Guilds of players and common people. They take everybody whom their leader lets in.
void ServeGuild(GameServer& server);

const Guild& GuildOf(const Role& role);  // the empty one of id 0 for whoever is in none

// For the guild's own files.

const std::map<int, Guild>& EachGuild();
Guild* KnownGuild(int id);                                       // none when it has ended
Guild* MyGuild(const Role& role);                                // none for whoever is in none
Guild* OwnGuild(Session& session, const Role& role);             // and a refusal
Guild* OwnGuild(Session& session, const Role& role, int right);  // also for whoever lacks the right
void TellGuild(const Guild& guild, const auto&... parts) {
  for (const auto& [id, member] : guild.members) Tell(id, parts...);
}
void Appoint(Guild& guild, std::int64_t id, int rank);

// Donations, skills, chests, levels, and help with fragments.
void ServeGuildWelfare(GameServer& server);
void DescribeWelfare(const Role& role, msg::LoginGuildMsg& login);
void AddGold(Guild& guild, int gold);
void AddChest(Guild& guild, int kind, const std::string& giver);

void ServeGuildTasks(GameServer& server);
void ServeGuildBoss(GameServer& server);

void ServeGuildQuiz(GameServer& server);
void HearAnswer(Session& session, Role& role, const std::string& words);  // that were said to the guild
