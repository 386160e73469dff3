#pragma once

#include "net/wire/ByteArray.h"

namespace Message {

// What the server tells of the older welfare tracks and of questionnaires.
class WelfareMessage {
 public:
  static void CMD_LEVELGIFT_REWARD(G::ByteArray& command);
  static void CMD_ONLINE_AWARD_INFO(G::ByteArray& command);
  static void CMD_ONLINE_REWARD_INFI(G::ByteArray& command);
  static void AnswerInfo(G::ByteArray& command);  // the missed activities
  static void CMD_AWARDRETRIEVE_GET(G::ByteArray& command);
  static void questionNaire(G::ByteArray& command);
  static void CMD_QUESTIONNAIRE_COMMIT(G::ByteArray& command);

  // Of a sign-in that the clock-in has replaced.
  static void Award(G::ByteArray&) {}
  static void CMD_CHECKIN_EXTRAMESSAGE(G::ByteArray&) {}
  static void CMD_DAILY_SOLAR_REWARD(G::ByteArray&) {}
};

}  // namespace Message
