#include "net/OpenQuestions.h"

#include "engine/Engine.h"
#include "engine/scene/Clock.h"
#include "net/NetworkProxy.h"
#include "net/messages/Cultivation.h"
#include "net/messages/Events.h"
#include "net/messages/Guild.h"
#include "net/messages/GuildBattles.h"
#include "net/messages/Pets.h"
#include "net/messages/Pvp.h"
#include "net/messages/Recharge.h"
#include "net/messages/Role.h"
#include "net/messages/SideDungeons.h"
#include "net/messages/Welfare.h"
#include "net/transport/GameNetworkAdapter.h"
#include "net/transport/GamePacket.h"
#include "net/wire/ProtocolIn.h"
#include "ui/helpers/AtWindow.h"

namespace G {

// Commands are negative: they have numbers of their own.
//
// The pages take these answers at any time: each stays where the player has scrolled to, and keeps what he has chosen.
static constexpr int kAlwaysAskedAnew[] = {
    msg::C2SFindGuild::MessageType,
    msg::C2SFindGuildApplyMember::MessageType,
    msg::C2SFindGuildMember::MessageType,
    msg::C2SFindPetPower::MessageType,
    msg::C2SGetInernalForceInfo::MessageType,
    msg::C2SGetOneSprintServerType::MessageType,
    msg::C2SGetOneSprintType::MessageType,
    msg::C2SGuildDonateList::MessageType,
    msg::C2SGuildTaskList::MessageType,
    msg::C2SHefuPowerRank::MessageType,
    msg::C2SKuafuBattleMsg::MessageType,
    msg::C2SModulePower::MessageType,
    msg::C2SRotatePowerRankNowMsg::MessageType,
    msg::C2SRotateTodayPayNowMsg::MessageType,
    msg::C2SShengong::MessageType,
    msg::C2STrailMsg::MessageType,
    msg::S2CWeekendMsg::MessageType,  // asked with the answer's record
    -ProtocolIn::CMD_ARENA_BOXINFO,
    -ProtocolIn::CMD_KNIGHT_ISLAND_PRE,
    -ProtocolIn::CMD_ONLINE_AWARD_INFO,
    -ProtocolIn::CMD_ORGANIZE_NEARBY_ROLE,
    -ProtocolIn::CMD_POINT_QUERY,
};

// These begin a list anew, or bring other people: once is enough.
static constexpr int kAskedUntilAnswered[] = {
    msg::C2SChallengeRank::MessageType,
    msg::C2SFightRecordMsg::MessageType,
    msg::C2SFindGuildDeclaration::MessageType,
    msg::C2SFindGuildList::MessageType,
    msg::C2SFindRankList::MessageType,
    msg::C2SGetPetResetItem::MessageType,
    msg::C2SKuafuGuildKillRankMsg::MessageType,
    msg::C2SKuafuMobaiRankMsg::MessageType,
    msg::C2SKuafuPlayerKillRankMsg::MessageType,
    msg::C2SSignUpMsg::MessageType,
    msg::C2STorvinBossCDMsg::MessageType,
    -ProtocolIn::CMD_DRAGON_GETFIRSTTEAMINFO,
    -ProtocolIn::CMD_DRAGON_GETLAST,
    -ProtocolIn::CMD_DRAGON_GETTEAMPROGRESS,
    -ProtocolIn::CMD_FRIEND_RECOMMEND,
    -ProtocolIn::CMD_FRIEND_ROLENAME_SEARCH,
    -ProtocolIn::CMD_FRIEND_ZONE_QUERY_PRESENTSLOTS_POS,
    -ProtocolIn::CMD_FRIEND_ZONE_QUREY_ONE,
    -ProtocolIn::CMD_GROUP_GETROLELIST,
    -ProtocolIn::CMD_GROUP_LIST,
    -ProtocolIn::CMD_HEARSAY_LIST,
    -ProtocolIn::CMD_MENTOR_RECOMMEND,
    -ProtocolIn::CMD_ORGANIZE_GETROLELIST,
    -ProtocolIn::CMD_ORGANIZE_LIST,
};

struct OpenQuestion {
  Ptr<GamePacket> packet;
  std::string bytes;
  int kind;
  float since;

  bool IsSame(const OpenQuestion& other) const { return kind == other.kind && bytes == other.bytes; }
};

static engine::EngineStatic<std::vector<OpenQuestion>> openQuestions;

int OpenQuestions::KindOf(const GamePacket& packet) { return packet.id != 0 ? packet.id : -packet.CommandId(); }

void OpenQuestions::Note(const Ptr<GamePacket>& sent) {
  constexpr float kAhead = 1;  // seconds that a window may ask before it comes into sight
  constexpr std::size_t kMost = 48;
  const int kind = KindOf(*sent);
  const bool once = std::ranges::count(kAskedUntilAnswered, kind) > 0;
  if (!once && std::ranges::count(kAlwaysAskedAnew, kind) == 0) return;
  const float now = Clock::RealTime();
  auto& open = *openQuestions;
  if (!IsAtWindow()) std::erase_if(open, [=](const auto& one) { return now - one.since > kAhead; });
  F::IO::ByteStream bytes;
  GameNetworkAdapter().Serialize(*sent, bytes);
  const OpenQuestion question{sent, bytes.Bytes(), kind, now};
  const bool waits = once && NetworkProxy::Instance().connected();  // for an answer of its own
  if (!waits) std::erase_if(open, [&](const auto& one) { return one.IsSame(question); });
  open.push_back(question);
  if (open.size() > kMost) open.erase(open.begin());
}

// That to a message has the next id, that to a command the same one. They come in the order of their questions.
void OpenQuestions::Hear(const GamePacket& answer) {
  const int kind = KindOf(answer), asked = kind > 0 ? kind - 1 : kind;
  if (std::ranges::count(kAskedUntilAnswered, asked) == 0) return;
  auto& open = *openQuestions;
  const auto oldest = std::ranges::find(open, asked, &OpenQuestion::kind);
  if (oldest != open.end()) open.erase(oldest);
}

void OpenQuestions::Refused() {
  std::erase_if(*openQuestions, [](const auto& one) { return std::ranges::count(kAskedUntilAnswered, one.kind) > 0; });
}

void OpenQuestions::AskAnew() {
  if (!IsAtWindow()) return Forget();
  const auto open = std::exchange(*openQuestions, {});
  for (auto one = open.begin(); one != open.end(); ++one) {
    const bool comesAgain = std::any_of(one + 1, open.end(), [&](const auto& later) { return later.IsSame(*one); });
    if (!comesAgain) NetworkProxy::Instance().Send(one->packet);
  }
}

void OpenQuestions::Forget() { openQuestions->clear(); }

}  // namespace G
