#pragma once

class GameServer;
struct Role;

// The imperial examination, the world's question and the survey.
void ServeQuizzes(GameServer& server);

int ExamScore(const Role& role, int stage);  // of today
