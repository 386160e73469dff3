#pragma once

#include "features/items/PropTipContentHandler.h"

namespace G {

// The artifact at the step that is its data; step 0 shows the first one, without the button.
class ArtifactTipContentHandler : public PropTipContentHandler {
 public:
  using PropTipContentHandler::PropTipContentHandler;
  void ContentHandler() override;

 private:
  static std::string Attributes(int step);
};

}  // namespace G
