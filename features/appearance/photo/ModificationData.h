#pragma once

#include "engine/core/Math.h"
#include "features/appearance/photo/PhotoTemplate.h"
#include "ui/helpers/KitLite.h"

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

// A sticker at one moment.
struct StickerState {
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
  static StickerState Of(const Data::PtPhotoDecorateTemplate& temp);  // zero where it lacks a field
};

// A step of the edit history.
class ModificationData : public StickerState, public Object, public ILinkNode {
 public:
  explicit ModificationData(StickerState state = {}) : StickerState(std::move(state)) {}

  ILinkNode* GetNext() const override { return next.Get(); }
  void SetNext(ILinkNode* value) override { next = dynamic_cast<ModificationData*>(value); }
  ILinkNode* GetPrev() const override { return prev.Get(); }
  void SetPrev(ILinkNode* value) override { prev = dynamic_cast<ModificationData*>(value); }

 private:
  Ref<ModificationData> prev, next;
};

}  // namespace G
