/*
 * Declares the function that sets up souls on the server.
 */
#pragma once

#include "standin/server/GameServer.h"

void ServeSouls(GameServer& server);
