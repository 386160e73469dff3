#pragma once

#include "features/items/PropTipContentHandler.h"

namespace G {

// A skill in the item tip: what it does and how long it cools down.
class SkillTipContentHandler : public PropTipContentHandler {
 public:
  using PropTipContentHandler::PropTipContentHandler;
  void ContentHandler() override;
};

}  // namespace G
