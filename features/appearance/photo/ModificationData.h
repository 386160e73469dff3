#pragma once

#include "engine/core/Math.h"
#include "features/appearance/photo/PhotoTemplate.h"

namespace G {

// What the stickers report, with their state, or with those before and after.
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

// What the history sends: a step to take on, or that it has grown.
enum class StepModify { Apply, Update };

// A sticker at one moment: a step of the edit history.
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
};

}  // namespace G
