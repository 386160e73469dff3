#pragma once

namespace G {

struct CharacterVo {
  int batHp = 0, state = 0;
};

}  // namespace G
