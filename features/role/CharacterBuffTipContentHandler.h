#pragma once

#include "features/items/PropTipContentHandler.h"

namespace G {

// The tip of an effect that personality values unlock: its icon and its name.
class CharacterBuffTipContentHandler : public PropTipContentHandler {
 public:
  using PropTipContentHandler::PropTipContentHandler;
  void ContentHandler() override;
};

}  // namespace G
