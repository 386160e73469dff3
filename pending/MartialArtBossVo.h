/*
 * Boss kinds and an owner's data. BossType counts on from 1, so KuaFu is 5 and World is 7.
 */
#pragma once

#include <cstdint>
#include <string>

namespace G {

enum class BossType { NeiMen = 1, ChuE, JiangHu, TeQuan, KuaFu, State, World };

struct MartialArtBossVo {
  std::string owner;
  int clan = 0;
  std::int64_t ownerPower = 0;
  float ownerHp = 0, ownerMaxHp = 0;
};

}  // namespace G
