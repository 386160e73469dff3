#pragma once

class GameServer;
class Session;
struct Role;

// Pets are summoned, joined by their contracts, raised, and put into the team.
void ServePets(GameServer& server);

void SendPets(Session& session, const Role& role);
