#pragma once

class GameServer;

// The imperial examination, the world's question and the survey.
void ServeQuizzes(GameServer& server);
