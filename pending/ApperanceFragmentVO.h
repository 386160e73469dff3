/*
 * Holds one item row, for which a declaration of NewItemPo is enough.
 */
#pragma once

#include "util/Names.h"

namespace G {

struct NewItemPo;

struct ApperanceFragmentVO {
  Row<NewItemPo> itemPo;
};

}  // namespace G
