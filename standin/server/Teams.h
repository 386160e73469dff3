#pragma once

class GameServer;

// Whoever is invited, called or applied to comes along at once, and stays until the player leaves.
void ServeTeams(GameServer& server);
