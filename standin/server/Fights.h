#pragma once

class GameServer;
class Session;
struct Role;

// Blows, death, loot and revival. Beasts pursue whoever struck them, and some whoever comes near.
void ServeFights(GameServer& server);

// Out of death, with a share of the health.
void Rise(Session& session, Role& role, int percent);
void Heal(Session& session, Role& role, int health);
