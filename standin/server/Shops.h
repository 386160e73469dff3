#pragma once

class GameServer;

// The shops sell what their tables list.
void ServeShops(GameServer& server);
