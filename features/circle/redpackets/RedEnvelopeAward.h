#pragma once

#include "engine/core/Values.h"
#include "features/circle/RedEnvelopeVO.h"
#include "util/Names.h"

namespace G {

class ExtendImage;
struct NewItemPo;
struct RedPacketPo;

// What a red packet pays out, as its result and its details show it.
struct RedEnvelopeAward {
  RedEnvelopeAward(RedEnvelopeType type, int costItem);

  // That of the item, else that of the currency.
  void ShowIcon(const Ref<ExtendImage>& image, int currency) const;

  Row<RedPacketPo> welfare;  // none for other types
  Row<NewItemPo> item;       // none for the types that players make
};

}  // namespace G
