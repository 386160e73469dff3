/*
 * Plain character numbers and a title, all 0 or empty until filled in.
 */
#pragma once

namespace G {

struct CharacterVo {
  int batHp = 0, state = 0;
  int id = 0, batHpMax = 0, title = 0, titleNo = 0;
  std::string titleName;
};

}  // namespace G
