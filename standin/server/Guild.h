#pragma once

#include "net/messages/Guild.h"
#include "standin/server/People.h"

struct GuildMember {
  int rank = 4;    // of the guild's four
  int joined = 0;  // in seconds

  void Fields(auto& f) { f("rank", rank, "joined", joined); }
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

  void Fields(auto& f) {
    f("id", id, "name", name, "declaration", declaration, "notice", notice, "level", level, "gold", gold);
    f("members", members, "applicants", applicants, "powers", powers, "donations", donations, "pleas", pleas);
  }
};

// Guilds of players and common people. They take everybody whom their leader lets in.
void ServeGuild(GameServer& server);

const Guild& GuildOf(const Role& role);  // the empty one of id 0 for whoever is in none
