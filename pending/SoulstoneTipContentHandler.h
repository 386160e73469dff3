/*
 * Holds one static compare action, shared by all who set or call it.
 */
#pragma once

#include "features/items/PropTipPane.h"

namespace G {

class SoulstoneTipContentHandler {
 public:
  static inline PropTipPane::CompareAction compareTipExtContentAction;
};

}  // namespace G
