#pragma once

#include "framework/Notification.h"
#include "util/Cell.h"
#include "util/Names.h"

namespace G {

// All that tells photo frames from chat bubbles.
struct DecorateKind {
  static const DecorateKind kPhoto, kPop;

  int type;  // in the table "Deco"
  int itemSubType;
  int feature, redPoint;
  NoteName<Ref<SceneNode>> show;
  NoteName<> update, hide;  // the notifications of its page
};

// What a decoration or a level of the collection gives the player's role.
struct DecorateAttributes {
  std::vector<std::string> AttributeNames;
  std::vector<int> AttributeValues;
  int Power = 0;

  static DecorateAttributes Of(Cell attribute);  // "id|value,id|value"
};

}  // namespace G
