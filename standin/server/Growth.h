#pragma once

class GameServer;
class Session;
struct Creature;
struct Role;
struct Stack;

// Experience, levels, what they open, and how strong they and the equipment make a role.

constexpr int kLife = 6, kAttack = 9, kDefence = 10;  // attributes

int Strength(const Role& role, int attribute);
int OfPiece(const Stack& piece, int attribute);  // what equipment gives by itself and by its stars
// Of its level, unless its row says otherwise. People have no life to lose.
int StrengthOf(const Creature& creature, int attribute);
int PowerOf(const Role& role);
void SendStrength(Session& session, const Role& role);
void GiveExperience(Session& session, Role& role, int gain);
// All that the role's level has opened.
void SendFeatures(Session& session, const Role& role);
// Into the slots that the level has opened.
void SendArts(Session& session, Role& role);
void SendCrafts(Session& session, const Role& role);
// Arts are taken off and put on, crafts learned and used.
void ServeGrowth(GameServer& server);
