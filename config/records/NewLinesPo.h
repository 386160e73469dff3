#pragma once

#include "config/Record.h"

namespace G {

// One row per spoken line.
struct NewLinesPo {
  static constexpr char ASSET_NAME[] = "NewLines";

  int id = 0, eventId = 0, linesType = 0;
  Cell npcIcon;
  int npcNameId = 0, textOrder = 0, linesId = 0;
  Cell voice, position, rotation, scale;
  int duringSec = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, eventId, linesType, npcIcon, npcNameId, textOrder, linesId, voice, position, rotation, scale,
            duringSec);
  }

  LOCAL_TEXT(npcName, npcNameId)

  Str lines() const { return lines_.None() ? KLocalization::GetLocalString(linesId) : lines_; }

  // Makes this the line of an NPC that stands in no table. The last three are views into the table.
  void Simulation(int nameId, std::string icon, Str text, Cell place, Cell turn, Cell size) {
    icon_ = New<const std::string>(std::move(icon));
    npcNameId = nameId;
    npcIcon = *icon_;
    lines_ = std::move(text);
    position = place;
    rotation = turn;
    scale = size;
  }

 private:
  Str lines_;
  Ptr<const std::string> icon_;
};

}  // namespace G
