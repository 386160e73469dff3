#pragma once

namespace G {

// An older numbering of the schools, which nothing uses yet. The clans of a role are those of `NewClanType`.
struct ClanType {
  static constexpr int ClanWuDang = 1;
  static constexpr int ClanEMei = 2;
  static constexpr int ClanShaoLin = 3;
  static constexpr int ClanGaiBang = 4;
  static constexpr int ClanMingJiao = 5;
};

}  // namespace G
