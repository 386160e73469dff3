#pragma once

#include "standin/server/People.h"

// One of a scene's own.
struct Creature {
  int id = 0, row = 0;
  engine::Vector3 home, place;
  float turn = 0;
  int interval = 0;  // milliseconds until it is back
  int health = 0;
  int level = 0;                       // in place of its row's
  int team = 1;                        // how many a boss is meant for
  int camp = 0;                        // on whose side it stands; 0 for nobody's
  bool safe = false;                   // nobody strikes it
  std::int64_t prey = 0;               // whom it hunts; 0 for nobody
  std::int64_t busyUntil = 0;          // with a blow, or being dead
  std::map<int, std::int64_t> struck;  // how hard, by character, since it last rose
  struct {
    int doubled = 0;        // how often, with its blows
    std::int64_t next = 0;  // when they are doubled again
  } wrath;                  // at one who fights alone what is meant for a team
};

// What is counted in a scene.
struct Run {
  int dungeon = 0;  // 0 for none
  int stage = 0, kills = 0;
  std::int64_t began = 0, ends = 0;  // it ends at that time, and once it is over, it closes then; 0 for never
  std::int64_t next = 0;             // when the next stage begins; 0 unless one is cleared
  std::int64_t closes = 0;           // because all have fallen; 0 while somebody stands
  bool over = false;
  int took = 0;                                         // seconds, once it is over
  std::map<int, int> inspired;                          // by how many percent a character strikes harder
  std::map<int, int> guarded;                           // and parries better
  std::map<int, int> hardened;                          // of common people: by how many percent one has more life
  std::set<std::int64_t> yielded;                       // who has given up
  std::array<int, 2> points{};                          // of two sides
  std::map<int, std::int64_t> dealt, suffered, healed;  // by character
  std::map<int, std::set<int>> strikers;                // by character: who has struck it since it last stood up
  bool forNothing = false;                              // its beasts pay nobody
};

// A scene as all find it who are there.
struct Ground {
  int scene = 0, uid = 0;
  int guild = 0;                                     // whose members alone come there; 0 for all
  bool closed = false;                               // to those who would follow a teammate
  bool duels = false;                                // where people fight each other, without their companions
  std::function<bool(const Role& follower)> admits;  // whom of them it is open to; none: to all
  std::vector<Creature> creatures;
  std::function<void(Session& session, Role& role)> arrived;  // what a client is told once it has loaded it
  // Where its transmit points lead, unless it is where all can meet.
  std::function<void(Session& session, Role& role)> gate;
  Run run;
  // What its feature does when a creature of that row or somebody has fallen, and each second while a player is there.
  std::function<void(Role& killer, int row)> killed;
  std::function<void(Role& fallen, int by)> fell;
  std::function<void()> watch;
  std::function<void(Session& session, Role& role)> left;  // who goes back from it
  // Where the fallen get up again, in a battle that goes on. Without it they are out of it.
  std::function<engine::Vector3(const Role& fallen)> rally;
};

// Village, city and all other scenes, and who walks, rides and jumps in them.
void ServeScenes(GameServer& server);

// Tells the client all about the role of its session, answers with `reply`, and sends it to where the role stands.
void EnterGame(const GameServer& server, Session& session, const std::function<void()>& reply);
// The same on a new line, for a client that still has the scene.
void ResumeGame(const GameServer& server, Session& session);

// Whoever is off line finds himself there once he is back.

// Where all can meet.
void GoTo(Role& role, int scene, engine::Vector3 place);
// Within its scene, at once.
void MoveTo(Role& role, engine::Vector3 place);
std::shared_ptr<Ground> CommonGround(int scene);
// A scene for those alone who are led there. They come back to where they were before.
std::shared_ptr<Ground> OpenGround(int scene);
void GoAside(Role& role, int scene, engine::Vector3 place, const std::shared_ptr<Ground>& ground);
// Into a fight that the others of its team don't share.
void GoAlone(Role& role, int scene, engine::Vector3 place, const std::shared_ptr<Ground>& ground);
void GoBack(Role& role);
// Whether it may come after the other one, wherever that is.
bool MayFollow(const Role& role, const Role& other);
bool IsAside(const Role& role);
// Into a scene to which no transmit point leads: whoever wants to go there is handed to `enter`.
void OpenWay(int scene, void (*enter)(Session& session, Role& role, int scene));
// Where people arrive in a scene.
engine::Vector3 Arrival(int scene);
// Without a client: common people just stand there.
void Settle(Role& role, int scene, engine::Vector3 place, std::shared_ptr<Ground> ground = {});

std::vector<Role*> Present(const Ground& ground);
std::vector<SessionPtr> PlayersOn(const Ground& ground);
void TellEach(const Ground& ground, const std::function<void(Session& session, Role& role)>& tell);
Role* WithBody(const Ground& ground, int body);  // none for a creature

// To the clients of all who see the role, its own included.
void Show(const Role& role, const G::GamePacket& packet);
void ShowOthers(const Role& role, const G::GamePacket& packet);
// As it is now, to all who see it.
void ShowChanged(const Role& role);
// The companion beside it, when it is called and before it goes.
void ShowEscort(const Role& role);
void HideEscort(const Role& role);
void ShowCreature(const Ground& ground, const Creature& creature);
Creature& AddCreature(Ground& ground, Creature one);  // at its place
void RemoveCreature(Ground& ground, int id);
void ShowOn(const Ground& ground, const G::GamePacket& packet);
// What a role sends flying with an art, for as many milliseconds.
void ShowShot(Session& session, const Role& role, int skill, engine::Vector3 goal, int speed, int life);

// Places as they go over the wire.
Varint Hundredth(float part);
ByteArray Hundredths(engine::Vector3 place);
