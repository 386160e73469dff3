/*
 * Takes what a player says and delivers it, either over a channel to every session that may hear
 * it or privately between two roles. Say reads the command, lets PaysFor settle the price, then
 * has Call or Talk build one packet that goes unchanged to each listener. Lines of the world and
 * the guilds also enter the shared list of late lines, from which Repeat serves whoever enters
 * afterwards. ServeChat ties these steps to commands, logins and entries.
 */
#include "net/messages/Chat.h"

#include <deque>
#include <set>

#include "config/StaticGroup.h"
#include "config/define/ChatType.h"
#include "config/records/ChatPo.h"
#include "config/records/SystemParamPo.h"
#include "features/items/ResourcePointType.h"
#include "standin/server/Belongings.h"
#include "standin/server/Looks.h"
#include "standin/server/Scenes.h"
#include "standin/server/appearance/Appearance.h"
#include "standin/server/chat/FreeLines.h"
#include "standin/server/friends/Friends.h"
#include "standin/server/guild/Guild.h"
#include "standin/server/recharge/Payments.h"
#include "standin/server/teams/Teams.h"

// What people say, and who hears it.

namespace {

using G::ChatType;

constexpr Varint kNone{0};

struct Line {
  std::string words;
  int seconds = 0;  // of a voice, whose key follows
  std::string voice;
};

// Plain text ends in a single zero. Only a voice has bytes after its seconds, so whoever reads
// this must look at the seconds first.
ByteArray Voice(const Line& line) {
  return line.seconds == 0 ? Bytes(kNone) : Bytes(Varint{line.seconds}, ByteArray().WriteBytes(line.voice));
}

// On a channel.

G::GamePacket Call(const Role& role, int channel, const Line& line) {
  const Clothes worn = ClothesOf(role);
  return Packet(ProtocolOut::CMD_GM_MSG_CALLBACK, role.name, role.id, Varint{role.clan}, Varint{role.gender},
                Varint{role.level}, Varint{kNoCamp}, Varint{channel}, line.words, Varint{worn.frame},
                Varint{worn.bubble}, Voice(line));
}

// The last lines of the world and the guilds, for whoever signs in later.
struct Said {
  std::int64_t speaker;
  int guild;  // 0 for the world
  G::GamePacket line;
  std::set<std::int64_t> heard;  // by whom
};
// The oldest is at the front. The list lives in memory only.
std::deque<Said> lately;

// A guild line from somebody without a guild has guild 0 as well, so the channel is tested too;
// otherwise it would be kept as a line of the world. The thirty-first line pushes out the first.
void Remember(const Role& role, int channel, const G::GamePacket& line, const std::set<std::int64_t>& heard) {
  constexpr std::size_t kMost = 30;
  const int guild = channel == ChatType::CHAT_TYPE_CHANNEL_GUILD ? GuildOf(role).id : 0;
  if (guild == 0 && channel != ChatType::CHAT_TYPE_CHANNEL_WORLD) return;
  lately.push_back({role.id, guild, line, heard});
  if (lately.size() > kMost) lately.pop_front();
}

void Repeat(Session& session, Role& role) {
  for (auto& [speaker, guild, line, heard] : lately) {
    // Only the speaker's id is kept, so the role is looked up anew, and its line is passed over if
    // nobody is known by that id.
    const Role* one = Known(speaker);
    const bool isFor = one && Hears(role, *one) && (guild == 0 || guild == GuildOf(role).id);
    // The insertion succeeds only for a role not yet in the set, so nobody gets a line twice. It
    // comes after the test, so a line withheld now is not marked as heard.
    if (isFor && heard.insert(role.id).second) session.Send(line);
  }
}

bool IsOn(const Role& listener, const Role& role, int channel) {
  switch (channel) {
    case ChatType::CHAT_TYPE_CHANNEL_TEAM:
      return std::ranges::count(TeamOf(role), &listener) > 0;
    case ChatType::CHAT_TYPE_CHANNEL_RAID:
      return std::ranges::count(RaidOf(role), &listener) > 0;
    case ChatType::CHAT_TYPE_CHANNEL_GUILD:
      // Id 0 means no guild. Without the first test, all who have none would hear each other.
      return GuildOf(role).id != 0 && GuildOf(role).id == GuildOf(listener).id;
    case ChatType::CHAT_TYPE_CHANNEL_CURRENT:
      return listener.ground == role.ground;
    // The world, the horn and any channel without a case reach everybody.
    default:
      return true;
  }
}

// False after a refusal.
bool PaysFor(Session& session, Role& role, int channel) {
  constexpr int kWorldCostParam = 303, kHornParam = 34;
  const bool world = channel == ChatType::CHAT_TYPE_CHANNEL_WORLD, horn = channel == ChatType::CHAT_TYPE_CHANNEL_HORN;
  FreeLines& lines = role.Of<FreeLines>();
  // On other channels this refers to the horn's count too, so the channel must be tested before
  // the count is used. A free line returns ahead of both the level and the price.
  if (int& free = world ? lines.world : lines.horn; (world || horn) && free > 0) {
    --free;
    return true;
  }
  const auto row = G::Find<G::ChatPo>(channel);
  if (row && role.level < row->lv) {
    session.Refuse(ErrorCode::ERR_LACK_LEVEL);
    return false;
  }
  if (!world && !horn) return true;
  // For the world the parameter is the amount of copper; for the horn it names what is paid with,
  // and the amount is one.
  return world ? Pay(session, role, G::ResourcePointType::COPPER, G::ParamInt(kWorldCostParam))
               : Pay(session, role, G::ParamInt(kHornParam), 1);
}

// Between two.

ByteArray Speaker(const Role& role) {
  return Bytes(role.id, role.name, Varint{role.level}, Varint{role.clan}, Varint{kNoCamp},
               std::int64_t{GuildOf(role).id}, GuildOf(role).name);
}

void Talk(const Role& role, const Role& other, const Line& line) {
  const auto adorned = [](const Role& one) {
    const Clothes worn = ClothesOf(one);
    return Bytes(Varint{worn.frame}, Varint{worn.bubble});
  };
  const auto packet = Packet(ProtocolOut::CMD_SEND_PRIVATE_MSG, Speaker(role), adorned(role), Speaker(other),
                             line.words, adorned(other), Now(), Voice(line));
  // Both sides get the same packet, and a side without a session is passed over.
  for (const Role* one : {&role, &other}) {
    const SessionPtr session = Online(one->id);
    if (session && Hears(*one, role)) session->Send(packet);
  }
}

void Say(Session& session, Role& role, ByteArray& command) {
  constexpr int kMoment = 1200;
  const int channel = command.ReadInt();
  const std::int64_t receiver = command.ReadLong();
  // Initializers in braces run from left to right, which keeps the reads in the order of the
  // command: words, then seconds.
  Line line{.words = command.ReadString(), .seconds = command.ReadInt()};
  if (line.seconds != 0) line.voice = command.ReadBytes();
  if (!PaysFor(session, role, channel)) return;
  if (receiver == 0) {
    const auto call = Call(role, channel, line);
    std::set<std::int64_t> heard;
    for (const SessionPtr& listener : Playing()) {
      const Role& other = *listener->role;
      // The speaker gets his own line back whatever Hears and IsOn would say.
      if (&other == &role || (Hears(other, role) && IsOn(other, role, channel))) {
        listener->Send(call);
        heard.insert(other.id);
      }
    }
    if (line.seconds == 0) Remember(role, channel, call, heard);  // a voice would sound as soon as one is there
    if (channel == ChatType::CHAT_TYPE_CHANNEL_GUILD) HearAnswer(session, role, line.words);
    return;
  }
  const Role* other = Known(receiver);
  if (!other || !IsOnline(*other)) return session.Refuse(ErrorCode::ERR_TARGET_PLAYER_OFFLINE);
  Talk(role, *other, line);
  // The answer holds on to both roles without copying them, so they must still exist when it is
  // given.
  if (other->common) session.After(kMoment, [&role, other] { Talk(*other, role, {"好，一言为定！"}); });
}

void SayAbroad(Session&, Role& role, const msg::C2SKuafuChatMsg& asked) {
  constexpr int kServer = 1;
  // Nothing is charged here and nothing is remembered for later entries.
  const msg::KuafuChatMsg line{role.id, role.clan, role.name, VipLevel(role), kServer, asked.content};
  for (const SessionPtr& listener : Playing()) {
    if (Hears(*listener->role, role)) listener->Answer(msg::S2CKuafuChatMsg{engine::New<msg::KuafuChatMsg>(line)});
  }
}

// A friend asks a player along once: his words stay on the device.
struct AskedAlong {
  bool once = false;

  void Fields(auto& f) { f("once", once); }
};

// Some have a word for whoever is known.
void Greet(Session& session, Role& role) {
  if (!role.veteran) return;
  // The exchange returns the old value and leaves true behind, so this is said at the first
  // greeting only, while the two lines below come with each login. They go to this session alone
  // and skip Remember.
  if (!std::exchange(role.Of<AskedAlong>().once, true)) Talk(*Known(9002), role, {"今晚可有空同去练功？"});
  session.Send(Call(*Known(9003), ChatType::CHAT_TYPE_CHANNEL_WORLD, {"襄阳城外的桃花开了，可有人同去赏花？"}));
  session.Send(Call(*Known(9006), ChatType::CHAT_TYPE_CHANNEL_WORLD, {"华山论剑还差一位，满六十级的侠士速来！"}));
}

}  // namespace

void ServeChat(GameServer& server) {
  server.OnRole({{ProtocolIn::CMD_GM_MSG, Say}});
  server.OnRole(SayAbroad);
  server.OnLogin([](Session&, Role& role) {  // to a client that shows none of them
    for (Said& said : lately) said.heard.erase(role.id);
  });
  server.OnEntry(Repeat);
  server.OnLogin(Greet);
}
