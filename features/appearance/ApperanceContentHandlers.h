#pragma once

#include "features/items/PropTipContentHandler.h"

namespace G {

// The tip of a fragment: how often it was used, and what the next use gives.
class ApperanceFragmentContentHandler : public PropTipContentHandler {
 public:
  using PropTipContentHandler::PropTipContentHandler;
  void ContentHandler() override;
};

// The tip of a passive skill that a level of appearance unlocks.
class ApperancePSkillContentHandler : public PropTipContentHandler {
 public:
  static constexpr char kAtlas[] = "AppearanceSkill";

  using PropTipContentHandler::PropTipContentHandler;
  void ContentHandler() override;
};

}  // namespace G
