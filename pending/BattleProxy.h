#pragma once

namespace G {

class BattleProxy {
 public:
  static void ResetInBattle() {}
};

}  // namespace G
