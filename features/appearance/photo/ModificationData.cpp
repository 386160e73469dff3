/*
 * Turns the state of a sticker into the stored template and back. Kind of change, operator and
 * visibility are not stored, so they don't survive the trip.
 */
#include "features/appearance/photo/ModificationData.h"

namespace G {

Data::PtPhotoDecorateTemplate ModificationData::Trans2PtStruct() const {
  // Filled by place: the order must match the fields of PtPhotoDecorateTemplate, or values would
  // land in the wrong ones.
  return {ID,         PicName,    Position.x, Position.y, Position.z, MirrorX, Rotation.x,
          Rotation.y, Rotation.z, Rotation.w, TargetW,    TargetH,    Txt,     TxtScale};
}

ModificationData ModificationData::Of(const Data::PtPhotoDecorateTemplate& temp) {
  // A restored sticker starts as active, while MType and HashCode keep their defaults.
  return {.ID = temp.ID.value_or(0),
          .PicName = temp.PicName.value_or(""),
          .IsActive = true,
          .Position = {temp.PosX.value_or(0), temp.PosY.value_or(0)},
          .MirrorX = temp.MirrorX.value_or(0),
          .Rotation = {temp.QuaternionX.value_or(0), temp.QuaternionY.value_or(0), temp.QuaternionZ.value_or(0),
                       temp.QuaternionW.value_or(0)},
          .TargetW = temp.TargetW.value_or(0),
          .TargetH = temp.TargetH.value_or(0),
          .Txt = temp.Txt.value_or(""),
          .TxtScale = temp.TxtScale.value_or(0)};
}

}  // namespace G
