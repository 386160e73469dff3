#pragma once

#include "util/Names.h"

namespace G {

struct MartialArtBossPo;

// The pages of the boss trial, and the types of its table.
enum class BossType { NeiMen = 1, ChuE, JiangHu, TeQuan, KuaFu, State, World };

// A boss as the server last reported it.
struct MartialArtBossVo {
  int id = 0;
  std::string killer, owner;
  float hp = 0, maxHp = 0;
  int playerNum = 0;
  std::int64_t ownerPower = 0;
  int clan = 0;  // of the owner
  float ownerHp = 0, ownerMaxHp = 0;
  Row<MartialArtBossPo> configPo;  // none for a boss that the table lacks
};

}  // namespace G
