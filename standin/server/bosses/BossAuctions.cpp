/*
 * Auctions off what fallen bosses leave and lists the guild bosses with the damage of the guilds.
 * Auction puts lots into the realm's AuctionHouse, where all roles see the same ones. Bid takes
 * the gold at once and pays back whoever is outbid, and Sell posts the piece to the buyer, either
 * from Bid at the highest price or from CloseLots when the time is up. Lots that have ended stay
 * listed for a while before CloseLots drops them.
 */
#include "config/Entries.h"
#include "config/records/ChallengeBossPo.h"
#include "config/records/DungeonPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewMonsterPo.h"
#include "features/items/ResourcePointType.h"
#include "standin/server/Belongings.h"
#include "standin/server/Tables.h"
#include "standin/server/bosses/Bosses.h"
#include "standin/server/dungeons/Dungeons.h"
#include "standin/server/guild/Guild.h"
#include "standin/server/mail/Mail.h"
#include "util/Lists.h"
#include "util/Span.h"

namespace {

constexpr int kGold = G::ResourcePointType::GOLDINGOT;
constexpr int kCheapest = 50, kDearest = 500, kStep = 10;  // what a piece can be had for

// The bosses.

ByteArray DescribeGuild(const Guild& guild, const Ground& ground) {
  // The run counts damage by body, while a guild knows its members by id, so the sum goes over the
  // people and joins the two.
  std::int64_t damage = 0;
  for (const auto& one : People()) {
    if (guild.members.contains(one->id)) damage += G::ValueOr(ground.run.dealt, one->body);
  }
  return Bytes(std::int64_t{guild.id}, guild.name, damage);
}

void ListGuildBosses(Session& session, Role& role, ByteArray&) {
  std::vector<ByteArray> dungeons;
  for (const auto row : G::All<G::ChallengeBossPo>()) {
    const auto ground = CommonDungeon(row->dungeonId);
    std::vector<ByteArray> guilds;
    // Without a ground, nobody is fighting there: the list of guilds stays empty, and the number
    // present is 0.
    if (ground) {
      for (const auto& [id, guild] : EachGuild()) guilds.push_back(DescribeGuild(guild, *ground));
    }
    const auto present = ground ? Present(*ground) : std::vector<Role*>();
    // The second test is needed because both pointers can be null, which would make a role without
    // a ground seem to be in that dungeon.
    dungeons.push_back(Bytes(Varint{row->dungeonId}, HealthOf(*G::Find<G::DungeonPo>(row->dungeonId)),
                             Varint{static_cast<int>(present.size())}, Byte(ground == role.ground && ground),
                             Short(guilds.size()), guilds));
  }
  session.Answer(ProtocolOut::CMD_RAID_GUILD_BOSS2_MSG, Short(dungeons.size()), dungeons);
}

// What they leave.

struct Lot {
  int id = 0, item = 0, count = 0, boss = 0;
  int begins = 0, ends = 0, sold = 0;  // in seconds; 0 until it is sold
  // A bidder of 0 means that nobody has bid yet; bid and bidAt mean something only after that.
  std::int64_t bidder = 0;
  int bid = 0, bidAt = 0;

  void Fields(auto& f) {
    f("id", id, "item", item, "count", count, "boss", boss, "begins", begins, "ends", ends, "sold", sold);
    f("bidder", bidder, "bid", bid, "bidAt", bidAt);
  }
};

struct AuctionHouse {
  std::vector<Lot> lots;

  void Fields(auto& f) { f("lots", lots); }
};

std::vector<Lot>& Lots() { return Realm().Of<AuctionHouse>().lots; }

ByteArray DescribeLot(const Lot& lot) {
  constexpr std::uint8_t kOfBosses = 1, kNoBid = 0, kBid = 1;
  constexpr std::int16_t kOneItem = 1;
  const auto offer = Bytes(Varint{lot.id}, kOfBosses, Varint{lot.boss}, kOneItem, Varint{lot.item}, Varint{lot.count},
                           Varint{kGold}, Varint{kCheapest}, Varint{kDearest}, Varint{kStep});
  const auto times = Bytes(lot.begins, lot.ends, lot.sold);
  const Role* bidder = Known(lot.bidder);
  // A lot without a known bidder ends with this mark, and the fields about the bidder, the guild
  // and the bid are left out.
  if (!bidder) return Bytes(offer, times, kNoBid);
  const Guild& guild = GuildOf(*bidder);
  return Bytes(offer, times, kBid, bidder->id, bidder->name, std::int64_t{guild.id}, guild.name, Varint{lot.bid},
               lot.bidAt);
}

void ListLots(Session& session, Role&) {
  std::vector<ByteArray> lots;
  for (const Lot& lot : Lots()) lots.push_back(DescribeLot(lot));
  session.Answer(ProtocolOut::CMD_SERVER_AUC_MSG, Short(lots.size()), lots);
}

void Sell(Lot& lot) {
  // Setting the time closes the lot: Bid refuses it from now on, and CloseLots passes over it, so
  // the piece is posted once.
  lot.sold = NowInSeconds();
  if (Role* buyer = Known(lot.bidder)) {
    Post(*buyer, "竞拍成功", "恭喜竞得首领拍品，请查收。", std::to_string(lot.item) + "|" + std::to_string(lot.count));
  }
}

// With what holds now, as others bid while he made up his mind.
void RefuseBid(Session& session, Role& role, const char* why) {
  session.Answer(ProtocolOut::CMD_ERROR_MESSAGE, why);
  ListLots(session, role);
}

// Whoever is outbid has the money back at once.
void Bid(Session& session, Role& role, ByteArray& command) {
  constexpr std::uint8_t kDone = 1;
  const int id = command.ReadInt(), bid = command.ReadInt();
  const auto lot = std::ranges::find(Lots(), id, &Lot::id);
  // The end is tested here as well, as CloseLots may not have run yet when the time is up. From
  // the very second of the end, bids are refused.
  if (lot == Lots().end() || lot->sold != 0 || NowInSeconds() >= lot->ends) {
    return RefuseBid(session, role, "该拍品的竞拍已结束");
  }
  if (lot->bidder == role.id) return RefuseBid(session, role, "你已是出价最高者");
  // The first bid has to reach 50. After that it takes a step more, up to the highest price: after
  // 120 at least 130, after 495 only 500. A lot at 500 is sold at once, so there is no bid left to
  // beat.
  const int least = lot->bidder == 0 ? kCheapest : std::min(lot->bid + kStep, kDearest);
  if (bid < least) return RefuseBid(session, role, "已有人抢先出价，请重新出价");
  if (bid > kDearest) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // The new bidder pays first. If that fails, the lot is untouched and the earlier bid still
  // stands.
  if (!Pay(session, role, kGold, bid)) return;
  // This has to come before the lot is overwritten below, since the lot still holds the earlier
  // bidder and the sum to give back.
  if (Role* outbid = Known(lot->bidder)) {
    const std::string name = TextOf(G::Find<G::NewItemPo>(lot->item)->nameId);
    Post(*outbid, "竞拍被超过", "有人对" + name + "出价更高，您的元宝已退回。",
         std::to_string(kGold) + "|" + std::to_string(lot->bid));
  }
  lot->bidder = role.id;
  lot->bid = bid;
  lot->bidAt = NowInSeconds();
  if (bid == kDearest) Sell(*lot);
  session.Answer(ProtocolOut::CMD_SERVER_AUC_PAY, Varint{id}, kDone);
}

void CloseLots(Session&, Role&) {
  // Lots are kept by their end, whether sold or not, so those nobody wanted go the same way.
  std::erase_if(Lots(), [](const Lot& lot) { return lot.ends + G::span::kDay < NowInSeconds(); });
  for (Lot& lot : Lots()) {
    // A lot without a bidder keeps 0 as its time of sale, even after its end. For the others Sell
    // sets that time, so running this again does nothing more.
    if (lot.sold == 0 && lot.bidder != 0 && NowInSeconds() >= lot.ends) Sell(lot);
  }
}

}  // namespace

void Auction(const G::DungeonPo& dungeon) {
  constexpr int kLasts = 1800;
  for (const auto& [item, count] : G::ReadEntries<G::Reward>(dungeon.auctionDrop)) {
    // Lots are added at the back, so the last one has the highest number in the list. Once the
    // list is empty, the count starts over at 1.
    const int id = Lots().empty() ? 1 : Lots().back().id + 1;
    Lots().push_back({.id = id,
                      .item = item,
                      .count = count,
                      .boss = BossOf(dungeon),
                      .begins = NowInSeconds() - 1,
                      .ends = NowInSeconds() + kLasts});
  }
}

void ServeBossAuctions(GameServer& server) {
  constexpr int kSecond = 1000;
  server.OnRole({{ProtocolIn::CMD_RAID_GUILD_BOSS2_MSG, ListGuildBosses},
                 {ProtocolIn::CMD_SERVER_AUC_MSG, [](Session& s, Role& role, ByteArray&) { ListLots(s, role); }},
                 {ProtocolIn::CMD_SERVER_AUC_PAY, Bid}});
  server.Every(kSecond, CloseLots);
}
