#pragma once

// Whether the other end of a connection within this machine is a program of the user who runs the server: nobody else
// plays his roles, or deletes them.
bool IsOwnUser(int peerPort, int ownPort);
