#pragma once

namespace G {

// Whom a player may attack: a character's `pkMode`.
struct ePkModeType {
  static constexpr int PK_PEACE = 1, PK_GUILD = 2, PK_KILL = 3, PK_TEAM = 4;
};

}  // namespace G
