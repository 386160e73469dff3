#include "standin/server/Unanswered.h"

#include <algorithm>

#include "net/messages/Cultivation.h"
#include "net/messages/Equipment.h"
#include "net/messages/Games.h"
#include "net/messages/Guild.h"
#include "net/messages/GuildBattles.h"
#include "net/messages/Martial.h"
#include "net/messages/Quests.h"
#include "net/messages/SideDungeons.h"
#include "net/wire/ProtocolIn.h"

using G::ProtocolIn;
using namespace msg;

// By the folder that asks. Who answers one takes it out.
static constexpr int kUnanswered[] = {
    // features/guildbattles
    ProtocolIn::CMD_GUILDBATTLEFINAL_GETRELIVEPOINT,
    ProtocolIn::CMD_GUILDBATTLEFINAL_GETSMALLMAP,
    ProtocolIn::CMD_GUILDBATTLEFINAL_PRAISE,
    ProtocolIn::CMD_GUILDBATTLEFINAL_WAIT_ENTER,
    ProtocolIn::CMD_GUILDBATTLEFINAL_WAIT_KICKOUT,
    ProtocolIn::CMD_GUILDBATTLEFINAL_WAIT_VIEW,
    ProtocolIn::CMD_GUILDBATTLEPRE_LEAVE,
    ProtocolIn::CMD_GUILDBATTLEPRE_LEAVEWAITMAP,
    ProtocolIn::CMD_GUILDBATTLEPRE_WAIT_ENTER,
    ProtocolIn::CMD_GUILDBATTLEPRE_WAIT_VIEW,
    ProtocolIn::CMD_GUILDBATTLEPRE_WAIT_VIEWALLSCORE,
    ProtocolIn::CMD_GUILDDART_APPLY_DART,
    ProtocolIn::CMD_GUILDDART_DART_START,
    ProtocolIn::CMD_GUILDDART_DART_TRACE,
    ProtocolIn::CMD_GUILDDART_UPGRADE_DART,
    ProtocolIn::CMD_GUILDFIRE_ANSWER_RIGHT,
    ProtocolIn::CMD_GUILDFIRE_DICENUMBER,
    ProtocolIn::CMD_GUILDFIRE_DRINK,
    C2SFightRecordMsg::MessageType,
    C2SGuildBattleInfo::MessageType,
    C2SGuildBattleJoin::MessageType,
    C2SGuildBattleScoreReward::MessageType,
    C2SGuildBattleSignUp::MessageType,
    C2SSignUpMsg::MessageType,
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

bool IsUnanswered(int request) { return std::ranges::count(kUnanswered, request) > 0; }
