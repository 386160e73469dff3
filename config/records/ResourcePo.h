/*
 * Reads a model resource from a config row and splits its asset path for callers. Load stores the
 * path in profab, and the three path accessors all derive from that one cell, so they agree with
 * each other.
 */
#pragma once

#include "config/Record.h"
#include "engine/core/Files.h"

namespace G {

// One row per model resource.
struct ResourcePo {
  static constexpr char ASSET_NAME[] = "Resource";

  int id = 0;
  Cell nameId, profab, bonePath;
  int type = 0, animation = 0, visualTime = 0;
  Cell horsePos, horseRide;
  int horseNameHeight = 0, damageHeight = 0, cameraHeight = 0, footstepSound = 0;
  Cell appearanceCameraHeight, appearanceCameraDistance, dazzleScale;

  void Load(const F::Cells* row) {
    ReadRow(row, id, nameId, profab, bonePath, type, animation, visualTime, horsePos, horseRide, horseNameHeight,
            damageHeight, cameraHeight, footstepSound, appearanceCameraHeight, appearanceCameraDistance, dazzleScale);
  }

  Cell resPath() const { return profab; }
  // The path's last component and what stands before it.
  std::string_view resName() const { return engine::Files::NameOf(profab.Text()); }
  // Like resName, this returns a view that owns no characters, so it must not be kept longer than
  // the text it points into. For a path a/b/c the name is c.
  std::string_view resFolder() const { return engine::Files::FolderOf(profab.Text()); }
};

}  // namespace G
