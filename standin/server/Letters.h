#pragma once

class GameServer;
class Session;
struct Role;

// What people say and write: chat comes back to whoever said it, the mailbox holds letters with gifts.
void ServeLetters(GameServer& server);
// Whether a letter waits to be read.
void TellUnread(Session& session, const Role& role);
