/*
 * Keeps one fixed list of request numbers and tells whether a given number is in it. Some entries
 * are ProtocolIn constants, others the MessageType of a message struct; both are compared as plain
 * ints.
 */
#include "standin/server/Unanswered.h"

#include <algorithm>

#include "net/messages/Cultivation.h"
#include "net/messages/Equipment.h"
#include "net/messages/Games.h"
#include "net/messages/Guild.h"
#include "net/messages/Martial.h"
#include "net/messages/Quests.h"
#include "net/messages/SideDungeons.h"
#include "net/wire/ProtocolIn.h"

using G::ProtocolIn;
using namespace msg;

// By the folder that asks. Who answers one takes it out.
static constexpr int kUnanswered[] = {
    // features/sidedungeons
    ProtocolIn::CMD_DRAGON_BOSSHPINFO,
    ProtocolIn::CMD_DRAGON_CHALLENGE,
    ProtocolIn::CMD_DRAGON_ENTERGATE,
    ProtocolIn::CMD_DRAGON_GETFIRSTTEAMINFO,
    ProtocolIn::CMD_DRAGON_GETLAST,
    ProtocolIn::CMD_DRAGON_GETTEAMPROGRESS,
    ProtocolIn::CMD_DRAGON_LEAVESCENE,
    ProtocolIn::CMD_DRAGON_SELECTONE,
    ProtocolIn::CMD_MYSTERY_CHOSEBOX,
    ProtocolIn::CMD_SHENBING_CHOUJIANG,
    ProtocolIn::CMD_SHENBING_CHOUJIANG_GRAB_ALL,
    C2SRedeemEquip::MessageType,
    C2SStoneroomTaskOpen::MessageType,
};

// Goes through the whole list, so neither the order of entries nor a repeated one changes the
// result.
bool IsUnanswered(int request) { return std::ranges::count(kUnanswered, request) > 0; }
