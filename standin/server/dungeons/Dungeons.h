#pragma once

#include "standin/server/Scenes.h"

namespace G {
struct DungeonPo;
}

// Fights against the beasts of a scene of their own. A dungeon is won when nobody is left in it who can be beaten, and
// lost when its time is up. Who has fallen gets up in the city; when all have, it closes soon.
void ServeDungeons(GameServer& server);

// What a kind of dungeon does in its own way, mostly for each player in it. All that it leaves out goes as in any
// other.
struct DungeonKind {
  int (*obstacle)(const G::DungeonPo& dungeon) = nullptr;           // why it is closed now; 0 when it isn't
  bool (*common)(const G::DungeonPo& dungeon) = nullptr;            // whoever enters meets those who are there already
  void (*prepare)(Ground& ground) = nullptr;                        // before anybody comes
  int stages = 1;                                                   // once one is cleared, all rise for the next
  GameServer::Act arrived = nullptr;                                // what the panels show; at each stage anew
  GameServer::Act killed = nullptr;                                 // one beast less
  GameServer::Act cleared = nullptr;                                // a stage, and the next follows
  void (*ended)(Session& session, Role& role, bool won) = nullptr;  // in place of `TellEnd`
  bool (*pays)(const Role& role, const G::DungeonPo&) = nullptr;    // whether the award is due; none: always
  GameServer::Act left = nullptr;                                   // what is due to whoever goes before the end
  GameServer::Act returned = nullptr;  // what whoever comes back after the end may have missed
  GameServer::Act invited = nullptr;   // asks a player of the team in a way of its own
};
void AddKind(int type, DungeonKind kind);  // a `G::DungeonType`

// With the common people of the team that the role leads, and its players: those who are ready or have fought beside
// the role until now come along, all others are asked. Refused when the dungeon's row forbids it, and inside another
// that isn't over.
bool MayEnter(Session& session, const Role& role, int id);  // or a refusal
void EnterDungeon(Session& session, Role& role, int id);
int TeamFor(const G::DungeonPo& dungeon);       // how many its bosses are meant for
std::shared_ptr<Ground> CommonDungeon(int id);  // none while nobody fights there
void EndDungeon(Ground& ground, bool won);
void TellEnd(Session& session, const Role& role, bool won, std::string_view award);
void TellEnd(Session& session, const Role& role, bool won);  // with what the run has brought it
const G::DungeonPo& DungeonOf(const Role& role);             // that it is in
std::string AwardOf(const Role& role, const G::DungeonPo& dungeon);

// What a victory yields besides the award, whatever the kind.
using Reward = void (*)(Session& session, Role& role, const G::DungeonPo& dungeon);
void OnAnyVictory(Reward reward);
