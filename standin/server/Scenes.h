#pragma once

#include <functional>

#include "net/Request.h"

class GameServer;
class Session;
struct Creature;
struct Role;

// A village with its errands, and the way to the city. Each role is alone in them but for a stranger.
void ServeScenes(GameServer& server);

// Tells the client all about the role of its session, answers with `reply`, and sends it to where the role stands.
void EnterGame(Session& session, const std::function<void()>& reply);
// On a new line, for a client that still has the scene.
void ResumeGame(Session& session);

void GoTo(Session& session, Role& role, int scene, engine::Vector3 place);

// One that has come back to life, or just to its place.
void SendCreature(Session& session, const Creature& creature);
// Where people arrive in a scene.
engine::Vector3 Arrival(int scene);

// Places as they go over the wire.
G::Varint Hundredth(float part);
G::ByteArray Hundredths(engine::Vector3 place);
