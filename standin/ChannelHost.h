#pragma once

// Answers in place of the host of whichever channel the client picks. Its player is "u1", with the token "t1".
void HostChannels();
