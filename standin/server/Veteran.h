#pragma once

class GameServer;
class Session;

// The order "promote" makes a veteran of the role: from its next entry on, all is open to it and every event runs.
void ServeVeterans(GameServer& server);

// What a veteran is told unasked at the entry.
void SendCareer(Session& session);
