#pragma once

namespace G {

// Where a scene forbids it: tells the server, and takes the caption away without a word.
void StopFollowing(int teamId);

}  // namespace G
