#pragma once

namespace G {

// Schools of a role.
struct ClanType {
  static constexpr int ClanWuDang = 1;
  static constexpr int ClanEMei = 2;
  static constexpr int ClanShaoLin = 3;
  static constexpr int ClanGaiBang = 4;
  static constexpr int ClanMingJiao = 5;
};

}  // namespace G
