/*
 * Sets up the role for chat tests and gives them short access to the chat proxy, to its newest
 * line and to a line's fields as one string.
 */
#pragma once

#include "engine/device/Preferences.h"
#include "features/chat/ChatProxy.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/GameTest.h"
#include "tests/GiveChat.h"
#include "tests/Heard.h"
#include "util/Format.h"

// A role of level 40, and the chat.
class ChatTest : public GameTest {
 protected:
  static constexpr int kPrivate = 1010, kWorld = 1011, kTeam = 1012, kNearby = 1015, kHorn = 1016, kRecruit = 1017,
                       kSystem = 1018, kGuild = 1019, kRaid = 1021, kGm = 1022, kRaidRecruit = 1023, kServers = 1024;
  static constexpr int kSword = 104001;

  ChatTest() { GiveRole({.gender = 2, .clan = 5, .camp = 3, .level = 40}); }

  static G::ChatProxy& Chat() { return *G::ChatProxy::Instance(); }
  // Needs at least one line in the list: with none the index is out of range.
  static const G::ChatVO& Last() { return *Chat().chatPoList.at(Chat().chatPoList.size() - 1); }
  // Joins fifteen fields with ^, so that one comparison covers them; expected strings depend on
  // this order.
  static std::string Fields(const G::ChatVO& line) {
    return G::Format("{0}^{1}^{2}^{3}^{4}^{5}^{6}^{7}^{8}^{9}^{10}^{11}^{12}^{13}^{14}", line.channelId, line.par1,
                     line.message, line.senderId, line.senderName, line.lv, line.vip, line.voiceID, line.clan,
                     line.gender, line.chatShowType, line.voiceSec, line.faction, line.decoPhotoId, line.decoPopId);
  }
};
