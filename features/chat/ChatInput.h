#pragma once

#include "engine/core/Any.h"
#include "engine/core/Values.h"
#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// The input boxes that the extension panel writes to: the body of "CHAT_CHAT_EXTENDED_SHOW".
enum class ChatInputTargetUI {
  CHAT_UI = 1,
  HORN_UI,
  SEND_GIFT_UI,
  PRIVATE_CHAT_UI,
  PET_ISLAND,
  CIRCLE_UI,
  EDITORCIRCLE_UI,
  CIRCLEMYMESSAGEINFO,
  MARRY_UI,
};

// What the extension panel adds to a box: an emotion or a text.
struct ChatInsertion {
  int kind;
  std::string text;
};

// What the windows in which the player writes have in common.
class ChatInput {
 public:
  enum Kind { kEmotion = 1, kText };

  // As the box writes it; nothing for another kind.
  static std::string Inserted(const ChatInsertion& insertion);
  // Adds it, unless the box would then hold more than `most` characters, which it may tell, or a second item.
  static void InsertIfFits(TextInput& box, const ChatInsertion& insertion, int most, bool tells = true);
  // Whether it is at most 60 long, a Chinese character counting one and a Latin letter a half. Says so if not.
  static bool isByteCountValue(std::string_view text);
  // Whether the player has the copper and the level that the channel asks for. Says why not.
  static bool MaySpeakOn(int channel);

  static int HornItem();  // what a line on the loudspeaker costs
  static void TellHornCost();
};

}  // namespace G
