/*
 * Reads one skill seat and turns its upEffect cell into pairs of numbers when they are asked for.
 * The list lives in the row, so the returned reference must not outlast it.
 */
#pragma once

#include "config/Entries.h"
#include "config/Record.h"
#include "util/Lazy.h"

namespace G {

// One row per skill seat.
struct SkillSeatPo {
  static constexpr char ASSET_NAME[] = "SkillSeat";

  int id = 0, career = 0, seat = 0, nameId = 0, defaultSkill = 0, needLv = 0;
  Cell upEffect;

  void Load(const F::Cells* row) { ReadRow(row, id, career, seat, nameId, defaultSkill, needLv, upEffect); }

  LOCAL_TEXT(name, nameId)

  const std::vector<IdValueVO<int, int>>& upEffectList() const {
    return upEffectList_.Get([this] { return ReadEntries<IdValueVO<int, int>>(upEffect); });
  }

 private:
  Lazy<std::vector<IdValueVO<int, int>>> upEffectList_;
};

}  // namespace G
