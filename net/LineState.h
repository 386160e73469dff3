#pragma once

#include "engine/core/EnumNames.h"

namespace G {

// Where the client stands with the game server.
enum class LineState {
  Closed,      // nobody wants a line
  Connecting,  // for a login
  SigningIn,   // the account is asked for, and may have to queue
  SignedIn,    // the player chooses a role
  Playing,     // a role is in the game
  Lost,        // the line is taken up again
  Returning,   // it is back: the scene, or the role, is asked for anew
  Leaving,     // on the way to the login
};

constexpr auto EnumTable(LineState) {
  using enum LineState;
  return std::to_array<engine::EnumEntry<LineState>>({{Closed, "Closed"},
                                                      {Connecting, "Connecting"},
                                                      {SigningIn, "SigningIn"},
                                                      {SignedIn, "SignedIn"},
                                                      {Playing, "Playing"},
                                                      {Lost, "Lost"},
                                                      {Returning, "Returning"},
                                                      {Leaving, "Leaving"}});
}

}  // namespace G
