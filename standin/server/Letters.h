#pragma once

class GameServer;

// What people say and write: chat comes back to whoever said it, the mailbox holds letters with gifts.
void ServeLetters(GameServer& server);
