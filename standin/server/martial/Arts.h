#pragma once

#include "net/messages/Cultivation.h"
#include "standin/server/GameServer.h"
#include "standin/server/Role.h"

// The books of martial arts that a role owns, and the slots and meridians that they lie in.
struct Arts {
  std::map<std::int64_t, msg::MartialSkillMsg> books;
  std::map<int, std::int64_t> worn;          // by slot; 0: taken off
  std::map<int, int> raised;                 // how far the slots are raised; those that aren't named are new
  std::map<int, msg::S2CMeridianInfo> flow;  // the open meridians, with their arts
  int tried = 0;                             // the one that its player last fought for

  int LevelOf(int slot) const;
  bool IsPlaced(std::int64_t book) const;

  void Fields(auto& f) { f("books", books, "worn", worn, "raised", raised, "flow", flow); }
};

Arts& ArtsOf(Role& role);  // with the slots that its level has opened

void ServeArts(GameServer& server);
