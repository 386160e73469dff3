#pragma once

#include "standin/server/People.h"
#include "util/Cell.h"

struct Creature;
struct Stack;

// Experience, levels, what they open, and how strong they and all else make a role.

constexpr int kHighestLevel = 90;
constexpr int kLife = 6, kAttack = 9, kDefence = 10;  // attributes

int Strength(const Role& role, int attribute);
// What a feature adds to it, the module of `G::PowerType` whose power that is, and the power of its passive skills.
// After a change, `SendStrength`.
void AddStrength(int (*part)(const Role& role, int attribute), int module = -1,
                 int (*skills)(const Role& role) = nullptr);
int Part(G::Cell attributes, int wanted);           // the one of "attribute|value,attribute|value"
std::map<int, int> AttributesOf(const Role& role);  // all that a role's pages list

// What the last step gives that all levels have reached.
int OfSteps(const auto& steps, int lowest, int attribute) {
  int given = 0;
  for (const auto& step : steps) given = step->needTarget > lowest ? given : Part(step->percentAtb, attribute);
  return given;
}

int OfPiece(const Stack& piece, int attribute);            // what equipment gives by itself and by its stars
int Enhanced(const Role& role, int position, int own);     // what that becomes in a position, counted from 0
std::vector<msg::KvIntInt> EntriesOf(const Stack& piece);  // simple equipment has none
int LevelOf(const Creature& creature);
int StateLevel(const Role& role);  // 0 until its page opens
// Whom the beasts of a level are made for, and what is recommended there.
struct Hero {
  int level, power, life, attack, defence;
};
Hero HeroAt(int level);
// Of its level, unless its row says otherwise. People of the tables have no life to lose.
int StrengthOf(const Creature& creature, int attribute);
int PowerOf(const Role& role);
int PowerOf(const Role& role, int module);
void SendStrength(Session& session, const Role& role);
int ToldPower(const Role& role);  // what that sent last: for who looks again and again
void GiveExperience(Session& session, Role& role, int gain);
std::string WithShare(const Role& role, G::Cell award, int share);  // whose experience is no less than that (Pay.h)
// Days since it opened. It is past its first guild battle, and still in the first days' ranking.
int WorldAge();
int OpenDay();                                   // the same as the clients are told it: theirs begins a day later
int OpenDate();                                  // the same, counted from midnight to midnight
void DoubleExperience(Role& role, int minutes);  // of beasts
void TellSpurt(const Role& role);                // its buff, if it lasts
int ExperienceOfPrey(const Role& role, const Creature& prey);
void OnLevelUp(GameServer::Act tell);
void OnPower(GameServer::Act tell);  // has changed: for what would cost too much to follow
bool IsOpen(const Role& role, int feature);
