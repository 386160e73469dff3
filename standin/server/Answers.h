#pragma once

class GameServer;

// The least answers to the requests without which a window doesn't come or stays empty. Nothing is kept.
void ServeAnswers(GameServer& server);
