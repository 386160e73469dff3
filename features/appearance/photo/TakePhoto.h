#pragma once

#include "config/StaticGroup.h"
#include "config/records/DecoratePo.h"

// The kinds and choices of the photo mode.
namespace G {

enum class TakePhotoMenu { Weather = 1, Action = 2, Decorate = 3 };
enum class TakePhotoVisiblePlayerEnum { None = 0, FQ = 1, JY = 2, BZ = 4, HY = 8 };  // flags
enum class TakePhotoNotifiyType { ActiveInput };  // comes with the label that was touched

// The column `type` of "Decorate".
enum class TakePhotoType {
  Weather = 11,
  SingleAction = 21,
  MultiAction = 22,
  Fanli = 30,
  Filter = 31,
  Effect = 32,
  Frame = 33,
  Ticket = 34,  // a picture sticker
  Mark = 35,    // a sticker with words
  Template = 36,
};

// Raises when the table lacks it.
inline Row<DecoratePo> PhotoDecoration(int id) {
  const auto row = Find<DecoratePo>(id);
  if (!row) throw Fault(Fault::Kind::None, "DecoratePo null " + std::to_string(id));
  return row;
}

}  // namespace G
