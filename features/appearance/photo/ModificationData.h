#pragma once

#include "engine/core/Math.h"
#include "features/appearance/photo/PhotoTemplate.h"

namespace G {

// What the stickers report, with their states before and after.
enum class PhotoModificationType {
  MovePosition,
  Delete,
  Mirror,
  ScaleAndRotate,
  TxtChange,
  CreateNew,
  UseFilter,
  UseEffect,
};

// What the history sends: a state to take on, or that it has grown.
enum class StepModify { Apply, Update };

// A sticker at one moment.
struct ModificationData {
  PhotoModificationType MType{};
  int HashCode = 0;  // of its operator
  int ID = 0;
  std::string PicName;
  bool IsActive = false;
  Vector3 Position;
  float MirrorX = 0;
  Quaternion Rotation{0, 0, 0, 0};
  float TargetW = 0, TargetH = 0;
  std::string Txt;
  float TxtScale = 0;

  Data::PtPhotoDecorateTemplate Trans2PtStruct() const;
  static ModificationData Of(const Data::PtPhotoDecorateTemplate& temp);  // zero where it lacks a field

  friend bool operator==(const ModificationData&, const ModificationData&) = default;
};

}  // namespace G
