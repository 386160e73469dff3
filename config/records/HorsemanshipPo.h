/*
 * Loads a horsemanship step's rank, star point, cost and attributes; hp, attack and defense have
 * int columns apart from the attribute cell.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per horsemanship step.
struct HorsemanshipPo {
  static constexpr char ASSET_NAME[] = "Horsemanship";

  int id = 0, rank = 0, starPoint = 0;
  Cell cost, attribute;
  int hp = 0, attack = 0, defense = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, rank, starPoint, cost, attribute, hp, attack, defense); }
};

}  // namespace G
