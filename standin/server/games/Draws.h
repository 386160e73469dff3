#pragma once

class GameServer;

// Draws and offers: the appraisal, the fortune draw, the lucky wheel and the lucky offer.
void ServeDraws(GameServer& server);
