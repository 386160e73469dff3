#pragma once

#include <functional>

class GameServer;
class Session;

// A village with one errand, and the way to the city. Each role is alone in them but for a stranger.
void ServeScenes(GameServer& server);

// Tells the client all about the role of its session, answers with `reply`, and sends it to where the role stands.
void EnterGame(Session& session, const std::function<void()>& reply);
// On a new line, for a client that still has the scene.
void ResumeGame(Session& session);
