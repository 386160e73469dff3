#pragma once

#include <string>

class GameServer;

// Sign-in, and the roles of each account.
void ServeAccounts(GameServer& server);

// For the authentication page: a token with which the user signs in once more on the game server.
std::string IssueToken(const std::string& user);

// Roles, and what they have done to their world, outlast the server in a file for its owner alone.
void LoadWorld(const std::string& file);
void SaveWorld();
