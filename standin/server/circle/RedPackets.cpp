/*
 * Lets players send packets of money to the world or to their guild, and deals them out share by
 * share. Send cuts a paid or granted sum into shares, Make adds the packet to the realm's list,
 * and Take moves one share to a taker, be it a player who asked through Rob or one of the common
 * people sent by Attract. Timed steps keep the id and look the packet up again, since the list
 * changes between them. Expiry has no timer: ListRedPackets drops old packets when it is called
 * and refunds what is left in them.
 */
#include "standin/server/circle/RedPackets.h"

#include <numeric>

#include "config/Entries.h"
#include "config/records/RedPacketPo.h"
#include "features/circle/RedEnvelopeProxy.h"
#include "features/items/ResourcePointType.h"
#include "standin/server/Belongings.h"
#include "standin/server/Dice.h"
#include "standin/server/Today.h"
#include "standin/server/guild/Guild.h"
#include "standin/server/mail/Mail.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "util/Span.h"

namespace {

using Points = G::ResourcePointType;
using Kind = G::RedEnvelopeType;
using Audience = G::RedEnvelopeSendType;
using Model = G::RedEnvelopeProxy;

struct Taker {
  std::int64_t role = 0;
  std::string name;
  int amount = 0;

  void Fields(auto& f) { f("role", role, "name", name, "amount", amount); }
};

// Shares and takers change together, in Take, so the amounts in both add up to what was dealt out.
// Make fills the fields by name, and such initializers must follow the order of declaration, so
// the two have to be changed together.
struct RedPacket {
  int id = 0, audience = 0, kind = 0, gold = 0, made = 0;
  int costItem = 0;  // of a welfare packet
  std::int64_t sender = 0;
  int guild = 0;
  std::string senderName, words;
  std::vector<int> shares;  // those still in it
  std::vector<Taker> takers;

  void Fields(auto& f) {
    f("id", id, "audience", audience, "kind", kind, "gold", gold, "made", made, "costItem", costItem, "sender", sender);
    f("guild", guild, "senderName", senderName, "words", words, "shares", shares, "takers", takers);
  }
  // Somebody without a guild has the guild id 0. A guild packet must therefore not carry 0, or all
  // of them would see it, and Send refuses to make one.
  bool IsFor(const Role& role) const { return Audience{audience} == Audience::WORLD || GuildOf(role).id == guild; }
  bool IsTakenBy(const Role& role) const {
    return G::FirstWhere(takers, [&](auto& one) { return one.role == role.id; }).role != 0;
  }
};

struct RedPackets {
  int newest = 0;
  std::vector<RedPacket> all;

  void Fields(auto& f) { f("newest", newest, "all", all); }
};

struct Taking {
  Today<std::map<int, int>> taken;  // by audience
  std::map<int, int> welfare;       // still to be sent, by the packet's item

  void Fields(auto& f) { f("taken", taken, "welfare", welfare); }
};

int CurrencyOf(const RedPacket& packet) { return Kind{packet.kind} == Kind::WELFARE ? Points::JADE : Points::COPPER; }

ByteArray Told(const RedPacket& packet, const Role& to) {
  using State = G::RedEnvelopeStateType;
  // Having taken comes before being empty, so whoever got the last share is told that he took one.
  const State state = packet.IsTakenBy(to) ? State::ALREADYTAKE : packet.shares.empty() ? State::EMPTY : State::UNTAKE;
  Taker worst, best;
  std::string takers;
  for (const Taker& taker : packet.takers) {
    // Role 0 marks that nobody was seen yet. In a tie the earlier taker stays, for the best as
    // well.
    if (worst.role == 0 || taker.amount < worst.amount) worst = taker;
    if (taker.amount > best.amount) best = taker;
    takers += G::Format(takers.empty() ? "{0}|{1}" : ",{0}|{1}", taker.name, taker.amount);
  }
  return Bytes(Byte(packet.audience), Byte(packet.kind), packet.sender, packet.senderName, Varint{packet.id},
               Varint{packet.costItem}, Varint{packet.gold}, worst.name, Varint{worst.amount}, best.name,
               Varint{best.amount}, packet.words, packet.words, Varint{static_cast<int>(state)}, takers,
               Varint{packet.made}, Varint{0}, std::int64_t{packet.made + G::span::kDay});
}

void Show(Session& session, const Role& role, const RedPacket& packet) {
  session.Answer(ProtocolOut::CMD_REDPACKET_INFO, std::int16_t{1}, Told(packet, role));
}

// Whoever joins a guild sees those that he may still take.
void ShowAll(Session& session, Role& role) {
  for (const RedPacket& packet : Realm().Of<RedPackets>().all) {
    if (packet.IsFor(role)) Show(session, role, packet);
  }
}

void SendTaken(Session& session, const Role& role) {
  const auto taken = *std::as_const(role.Of<Taking>().taken);
  session.Answer(ProtocolOut::CMD_ROLE_REDPACKET_INFO, Varint{G::ValueOr(taken, 0)}, Varint{G::ValueOr(taken, 1)});
}

void SendWelfare(Session& session, const Role& role) {
  std::vector<ByteArray> grants;
  for (const auto& [item, count] : role.Of<Taking>().welfare) {
    const std::int64_t now = NowInSeconds();
    // Asking for an unknown grant in Send leaves an entry of 0 behind, which is skipped here like
    // one used up.
    if (count > 0) grants.push_back(Bytes(std::int64_t{item}, Varint{item}, now, now + G::span::kDay, Varint{count}));
  }
  session.Answer(ProtocolOut::CMD_ROLE_REDPACKETITEM_INFO, Short(grants.size()), grants);
}

// Even shares, or as luck will have it.
std::vector<int> Share(int sum, int count, bool even) {
  static Dice dice(9);
  std::vector<int> shares;
  // Each draw stays below twice the fair share of what is left, so everyone after it can still get
  // 1, provided that the sum was no smaller than the count. With 100 for 3, the first draw is at
  // most 65 and leaves 35 for two.
  for (; count > 1; --count) {
    const int fair = sum / count;
    shares.push_back(even ? fair : dice(1, std::max(fair * 2 - 1, 1)));
    sum -= shares.back();
  }
  // The last share is the remainder, so the sum comes out exactly: 100 in 3 even shares gives 33,
  // 33 and 34.
  shares.push_back(sum);
  return shares;
}

// The reference holds only until the list changes again, so later steps keep the id. Shares are in
// the currency handed out, while gold is what was paid, or 0 for welfare.
RedPacket& Make(const Role& sender, Audience audience, Kind kind, int gold, std::vector<int> shares,
                const std::string& words) {
  auto& [newest, all] = Realm().Of<RedPackets>();
  all.push_back({.id = ++newest,
                 .audience = static_cast<int>(audience),
                 .kind = static_cast<int>(kind),
                 .gold = gold,
                 .made = NowInSeconds(),
                 .sender = sender.id,
                 .guild = GuildOf(sender).id,
                 .senderName = sender.name,
                 .words = words,
                 .shares = std::move(shares)});
  return all.back();
}

// Null once the packet is gone. The pointer leads into the list and must not be kept past the next
// Make or ListRedPackets.
RedPacket* PacketOf(int id) {
  auto& all = Realm().Of<RedPackets>().all;
  const auto found = std::ranges::find(all, id, &RedPacket::id);
  return found == all.end() ? nullptr : &*found;
}

// Needs a share to be left, which both callers check first. It deals from the back, so the first
// taker gets the remainder that Share put there.
int Take(RedPacket& packet, const Role& taker) {
  const int amount = packet.shares.back();
  packet.shares.pop_back();
  packet.takers.push_back({taker.id, taker.name, amount});
  return amount;
}

// One after the other, some of the common people take their share.
void Attract(Session& session, int id) {
  constexpr int kPause = 1500;
  session.After(kPause, [&session, id] {
    // During the pause the packet may have expired or been emptied, and then the chain ends here.
    RedPacket* packet = PacketOf(id);
    if (!packet || packet->shares.empty()) return;
    const auto& people = People();
    const auto next = std::ranges::find_if(people, [&](const auto& one) {
      return one->common && one->id != packet->sender && packet->IsFor(*one) && !packet->IsTakenBy(*one);
    });
    if (next == people.end()) return;
    Take(*packet, **next);
    Attract(session, id);
  });
}

// Somebody who was given to gives in turn.
void Return(Session& session, const Role& role, Audience audience) {
  constexpr int kPause = 6000, kShares = 10;
  session.After(kPause, [&session, &role, audience] {
    const auto others = Others(role);
    const auto giver = std::ranges::find_if(others, [&](const Role* one) {
      return one->common && (audience == Audience::WORLD || GuildOf(*one).id == GuildOf(role).id);
    });
    if (giver == others.end()) return;
    constexpr int kGold = Model::MinGoldLuck;
    const RedPacket& packet =
        Make(**giver, audience, Kind::LUCK, kGold, Share(kGold * G::kCopperPerGold, kShares, false), "礼尚往来！");
    Attract(session, packet.id);
  });
}

// Checks and payment come before Make, so a refused command leaves no packet. Each read moves on
// through the command, so the unused string has to be read too, to reach the id of the grant.
void Send(Session& session, Role& role, ByteArray& command) {
  constexpr Varint kUnread{0};
  const Audience audience{command.ReadInt()};
  const Kind kind{command.ReadInt()};
  const int gold = command.ReadInt(), count = command.ReadInt();
  const std::string words = command.ReadString();
  command.ReadString();
  const int granted = static_cast<int>(command.ReadLong());
  if (audience == Audience::GUILD && GuildOf(role).id == 0) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  int id = 0;
  if (kind == Kind::WELFARE) {
    int& left = role.Of<Taking>().welfare[granted];
    const auto row = G::Find<G::RedPacketPo>(granted);
    if (!row || left < 1) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
    --left;
    // The row gives the whole amount and the size of a share: 500 in shares of 50 make 10 of them.
    // A remainder is dropped.
    const int share = G::ReadEntry<G::Reward>(row->AwardItem).itemNum;
    RedPacket& packet =
        Make(role, audience, kind, 0, std::vector<int>(static_cast<std::size_t>(row->AwardNum / share), share), words);
    packet.costItem = row->RequireItem;
    id = packet.id;
    SendWelfare(session, role);
  } else {
    const bool sized = gold >= Model::getMinGoldByType(kind) && count >= Model::getMinNumByType(kind) &&
                       count <= Model::getMaxNumByType(kind);
    if (!sized || Model::getMinGoldByType(kind) == 0) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
    if (!Pay(session, role, Points::GOLDINGOT, gold)) return;
    id = Make(role, audience, kind, gold, Share(gold * G::kCopperPerGold, count, kind == Kind::NORMAL), words).id;
  }
  session.Answer(ProtocolOut::CMD_REDPACKET_ADD, words, role.id, kUnread, kUnread, kUnread, Varint{id});
  Show(session, role, *PacketOf(id));
  Attract(session, id);
  if (kind != Kind::WELFARE) Return(session, role, audience);
}

void Rob(Session& session, Role& role, ByteArray& command) {
  RedPacket* packet = PacketOf(command.ReadInt());
  command.ReadInt();
  command.ReadInt();
  // Only this kind is opened by its words. They come last in the command and are compared when all
  // other checks have passed.
  const bool secret = packet && Kind{packet->kind} == Kind::KEY;
  if (!packet || !packet->IsFor(role) || packet->IsTakenBy(role) || packet->shares.empty() ||
      (secret && command.ReadString() != packet->words)) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  // Each audience has its own count, under the same limit. A taker refused here leaves the share
  // in the packet.
  int& taken = (*role.Of<Taking>().taken)[packet->audience];
  if (taken >= Model::maxWorldTaked) return session.Refuse(ErrorCode::ERR_ACTIVITY_MAX_TIMES);
  ++taken;
  const int item = CurrencyOf(*packet), amount = Take(*packet, role);
  session.Answer(ProtocolOut::CMD_REDPACKET_ROB, Varint{packet->id}, Varint{packet->audience}, Varint{packet->kind},
                 G::Format("{0}|{1}", item, amount), packet->senderName);
  Show(session, role, *packet);
  SendTaken(session, role);
  Give(session, role, item, amount);
}

// What nobody has taken goes back to its sender.
void Refund(const RedPacket& packet) {
  // An emptied packet adds up to 0 and sends no mail. The rest is in the currency of the shares,
  // so a sender who paid in gold gets copper back.
  const int rest = std::reduce(packet.shares.begin(), packet.shares.end());
  Role* sender = Known(packet.sender);
  if (rest == 0 || !sender || sender->common) return;
  Post(*sender, "红包退还", "红包未被领完，余额退还给你。", G::Format("{0}|{1}", CurrencyOf(packet), rest));
}

}  // namespace

// They last a day.
void ListRedPackets(Session& session, Role& role) {
  auto& all = Realm().Of<RedPackets>().all;
  // The condition runs once for each packet, so its refund is posted once too. A packet exactly a
  // day old still stays.
  std::erase_if(all, [](const RedPacket& packet) {
    const bool over = packet.made + G::span::kDay < NowInSeconds();
    if (over) Refund(packet);
    return over;
  });
  std::vector<ByteArray> told;
  for (const RedPacket& packet : all) {
    if (packet.IsFor(role)) told.push_back(Told(packet, role));
  }
  // One alone would be news about that one, and the others stay.
  if (told.size() == 1) session.Answer(ProtocolOut::CMD_REDPACKET_INFO, Short(0));
  session.Answer(ProtocolOut::CMD_REDPACKET_INFO, Short(told.size()), told);
  SendTaken(session, role);
  SendWelfare(session, role);
}

void ServeRedPackets(GameServer& server) {
  server.OnRole({{ProtocolIn::CMD_REDPACKET_ADD, Send}, {ProtocolIn::CMD_REDPACKET_ROB, Rob}});
  server.OnDay(ListRedPackets);
  server.Follow(ShowAll);
  server.OnPromotion([](Role& role) {
    // This sets the number to 2 and doesn't add to what is left.
    for (const auto row : G::All<G::RedPacketPo>()) role.Of<Taking>().welfare[row->id] = 2;
  });
}
