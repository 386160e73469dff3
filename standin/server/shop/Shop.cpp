
/*
 * Serves the shops of a role: score goods, a market that also buys, the mall, packs, grouped
 * offers, the currency exchange and the money tree. Most purchases run through Buy, which checks
 * the row, takes the payment, notes the purchase and only then gives the goods; the handler around
 * it answers with the new count. What a role bought lies in Purchases and what it sold in Sales,
 * both under the id of the row, and Bought reads them against the current day or week. ServeShop
 * ties the handlers to their commands.
 */
#include "config/Entries.h"
#include "config/records/CommerceShopPo.h"
#include "config/records/LimitShopPo.h"
#include "config/records/MoneyTreePo.h"
#include "config/records/MoonShopPo.h"
#include "config/records/NewLimitShopPo.h"
#include "config/records/RmbShopPo.h"
#include "config/records/ScoreShopPo.h"
#include "config/records/SystemParamPo.h"
#include "features/items/ResourcePointType.h"
#include "features/shop/CurrencyExchangeProxy.h"
#include "features/shop/StoreProxy.h"
#include "net/messages/Welfare.h"
#include "standin/server/Belongings.h"
#include "standin/server/Dice.h"
#include "standin/server/Today.h"
#include "standin/server/chat/FreeLines.h"
#include "standin/server/recharge/Payments.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "util/Text.h"

// The shops sell what their tables list.

namespace {

using Points = G::ResourcePointType;

// The count holds only for the period stored beside it. Bought treats it as zero once the period
// of the row has moved on, so nothing has to reset it at midnight.
struct Purchase {
  int period = 0, count = 0;

  void Fields(auto& f) { f("period", period, "count", count); }
};
// The key is the id of the row without its table. All tables sold through Buy share this map, so
// their ids must not overlap.
struct Purchases {
  std::map<int, Purchase> byRow;

  void Fields(auto& f) { f("byRow", byRow); }
};
// A type of its own keeps sales apart from purchases, so selling an item doesn't use up the limit
// for buying it.
struct Sales : Purchases {};  // to the chamber of commerce

// The day or week for which the limit of an offer counts.
int Period(const auto& row) {
  // The tables name this column differently, and some may have neither. The requires tests pick
  // what exists at compile time; without a column, or with another value, the period is 0 and the
  // count never lapses.
  enum { kDaily = 1, kWeekly = 2 };
  int limit = 0;
  if constexpr (requires { row.limitType; }) limit = row.limitType;
  if constexpr (requires { row.limitTimeType; }) limit = row.limitTimeType;
  return limit == kDaily ? GameDay() : limit == kWeekly ? GameWeek() : 0;
}

template <class Trades = Purchases>
int Bought(const Role& role, const auto& row) {
  // Three bought on day 10 read as 3 on that day and as 0 on day 11, because the stored period no
  // longer matches.
  const Purchase last = G::ValueOr(role.Of<Trades>().byRow, row.id);
  return last.period == Period(row) ? last.count : 0;
}

// Some goods are for one school, others from a level on.
bool IsFor(const Role& role, const auto& row) {
  // A jobType of 0 is for every school. Tables without the column sell to everyone.
  if constexpr (requires { row.jobType; }) return row.jobType == 0 || row.jobType == role.clan;
  return true;
}
bool IsAbove(const Role& role, const auto& row) {
  constexpr int kByLevel = 1;
  // The level in param matters only when openType is 1; with other values param is ignored here.
  if constexpr (requires { row.openType; }) return row.openType == kByLevel && role.level < row.param;
  return false;
}

// False, and a refusal, when it can't be had.
template <class Po>
bool Buy(Session& session, Role& role, int id, int count) {
  const auto row = G::Find<Po>(id);
  // Tables without oneTimeMaxNum sell one piece at a time, so a greater count is refused.
  int most = 1;
  if constexpr (requires { row->oneTimeMaxNum; }) most = row ? row->oneTimeMaxNum : 0;
  if (!row || count < 1 || count > most || !IsFor(role, *row)) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL), false;
  }
  if (IsAbove(role, *row)) return session.Refuse(ErrorCode::ERR_LACK_LEVEL), false;
  // This already includes the pieces asked for. With a limit of 5 and 3 bought, 2 more make 5 and
  // pass, while 3 more make 6 and are refused. A limitNum of 0 means no limit.
  const int bought = Bought(role, *row) + count;
  if (row->limitNum > 0 && bought > row->limitNum) {
    return session.Refuse(ErrorCode::ERR_LIMITSHOP_BUYNUM_NOTENOUGH), false;
  }
  // Room is checked before the payment, since nothing after Pay can refuse and hand the money
  // back.
  if (!HasRoom(session, role)) return false;
  // An actualPrice is taken once, in gold ingots, without regard to count. Otherwise the price is
  // per piece, and jade has its own way of paying.
  if constexpr (requires { row->actualPrice; }) {
    if (!Pay(session, role, Points::GOLDINGOT, row->actualPrice)) return false;
  } else if (row->resourceType == Points::JADE) {
    if (!PayWithJade(session, role, row->price * count)) return false;
  } else if (!Pay(session, role, row->resourceType, row->price * count)) {
    return false;
  }
  // This replaces the entry instead of adding to it: bought already holds the earlier pieces of
  // the same period, and those of an older one are dropped.
  role.Of<Purchases>().byRow[id] = {Period(*row), bought};
  // An award is given whole, while Num is the size of one piece: a Num of 10 bought 3 times gives
  // 30.
  if constexpr (requires { row->award; }) {
    Give(session, role, row->award);
  } else if constexpr (requires { row->Num; }) {
    Give(session, role, row->itemId, row->Num * count);
  } else {
    Give(session, role, row->itemId, count);
  }
  return true;
}

template <class Po>
ByteArray Counts(const Role& role) {
  // The number of rows comes first, then id and count for every row, also for those never bought.
  ByteArray counts = Bytes(Short(G::All<Po>().size()));
  for (const auto row : G::All<Po>()) G::RequestWriter::Put(counts, Bytes(Varint{row->id}, Varint{Bought(role, *row)}));
  return counts;
}

void ListScoreGoods(Session& session, Role& role, ByteArray&) {
  session.Answer(ProtocolOut::CMD_INTEGRAL_SHOP_OPEN, Counts<G::ScoreShopPo>(role));
}

void BuyScoreGoods(Session& session, Role& role, ByteArray& command) {
  const int id = command.ReadInt(), count = command.ReadInt();
  // Buy has already told the client why it refused, so the handler just leaves. Once it succeeds
  // the row surely exists, and Find can be dereferenced below.
  if (!Buy<G::ScoreShopPo>(session, role, id, count)) return;
  session.Answer(ProtocolOut::CMD_INTEGRAL_SHOP_BUY, Varint{id}, Varint{Bought(role, *G::Find<G::ScoreShopPo>(id))});
}

void TellTotal(Session& session, Role& role, ByteArray& command) {
  const int point = command.ReadInt();
  session.Answer(ProtocolOut::CMD_POINT_CUMULATE, Varint{point}, Gained(role, point));
}

void ListMarket(Session& session, Role& role, ByteArray&) {
  std::vector<ByteArray> goods;
  for (const auto row : G::All<G::CommerceShopPo>()) {
    // Each row carries both counts, bought and sold, because the two limits run separately.
    goods.push_back(
        Bytes(Varint{row->id}, Varint{row->price}, Varint{Bought(role, *row)}, Varint{Bought<Sales>(role, *row)}));
  }
  session.Answer(ProtocolOut::CMD_COMMERCE_SHOP_PRE, Short(goods.size()), goods);
}

// The market buys at the price at which it sells.
bool SellOnMarket(Session& session, Role& role, int id, int count) {
  const auto row = G::Find<G::CommerceShopPo>(id);
  const int sold = row ? Bought<Sales>(role, *row) + count : 0;
  if (!row || count < 1 || (row->limitNum > 0 && sold > row->limitNum)) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL), false;
  }
  // The goods themselves are the payment here: Pay takes the item from the role, and a role that
  // has too few gets no money.
  if (!Pay(session, role, row->itemId, count)) return false;
  role.Of<Sales>().byRow[id] = {Period(*row), sold};
  Give(session, role, row->resourceType, row->price * count);
  return true;
}

void TradeOnMarket(Session& session, Role& role, ByteArray& command) {
  const bool sells = command.ReadBool();
  // The short isn't used but must be read, or id and count would be taken from the wrong bytes.
  command.ReadShort();
  const int id = command.ReadInt(), count = command.ReadInt();
  if (!(sells ? SellOnMarket : Buy<G::CommerceShopPo>)(session, role, id, count)) return;
  const auto row = G::Find<G::CommerceShopPo>(id);
  session.Answer(ProtocolOut::CMD_COMMERCE_SHOP_TRADE, std::uint8_t{1}, std::int16_t{1}, Varint{id},
                 Varint{Bought(role, *row)}, Varint{Bought<Sales>(role, *row)});
}

void ListMall(Session& session, Role& role, ByteArray&) {
  constexpr std::uint8_t kNoMonthCard = 0;
  session.Answer(ProtocolOut::CMD_MALL_PRE, Counts<G::RmbShopPo>(role), Counts<G::MoonShopPo>(role), kNoMonthCard);
}

void BuyInMall(Session& session, Role& role, ByteArray& command) {
  const int kind = command.ReadByte(), id = command.ReadInt(), count = command.ReadShort();
  // Any kind other than the moon shop falls to the RmbShopPo table. The count below must come from
  // the same table as the purchase.
  const bool moon = kind == G::StoreProxy::kMoonShop;
  if (!(moon ? Buy<G::MoonShopPo> : Buy<G::RmbShopPo>)(session, role, id, count)) return;
  const int bought = moon ? Bought(role, *G::Find<G::MoonShopPo>(id)) : Bought(role, *G::Find<G::RmbShopPo>(id));
  session.Answer(ProtocolOut::CMD_MALL_TRADE, Byte(kind), Varint{id}, Varint{bought});
}

void ListPacks(Session& session, Role& role, ByteArray&) {
  std::vector<std::string> packs;
  for (const auto row : G::All<G::LimitShopPo>()) {
    const int bought = Bought(role, *row);
    // The last field is what remains of serverLimitNum after this role's own purchases: with 100
    // and 2 bought it says 98. It stops at 0.
    packs.push_back(G::Format("{0}|{1}|0|{2}", row->id, bought, std::max(row->serverLimitNum - bought, 0)));
  }
  session.Answer(ProtocolOut::CMD_MALL_SHOP_INFO, G::text::Join(packs, ","));
}

void BuyPack(Session& session, Role& role, ByteArray& command) {
  if (!Buy<G::LimitShopPo>(session, role, command.ReadInt(), 1)) return;
  session.Answer(ProtocolOut::CMD_MALL_SHOP_BUY, std::uint8_t{1});
  ListPacks(session, role, command);
}

// Of each group, the first that is still to be had.
std::map<int, G::Row<G::NewLimitShopPo>> Offers(const Role& role) {
  std::map<int, G::Row<G::NewLimitShopPo>> offers;
  for (const auto row : G::All<G::NewLimitShopPo>()) {
    // Skipping here, before the group is touched, leaves a group that is sold out off the list
    // altogether. A row without a limit never runs out and so hides the later ones of its group.
    if (row->limitNum > 0 && Bought(role, *row) >= row->limitNum) continue;
    auto& offer = offers[row->group];
    // The lookup has just made an empty row for a new group, which any offer replaces. After that
    // the lowest sequence wins, whatever the order of the table.
    if (!offer || row->sequence < offer->sequence) offer = row;
  }
  return offers;
}

void ListOffers(Session& session, Role& role) {
  std::vector<ByteArray> offers;
  for (const auto& [group, row] : Offers(role)) offers.push_back(Bytes(Varint{group}, Varint{row->id}));
  session.Answer(ProtocolOut::CMD_NEWLIMITSHOP_INFO, Varint{static_cast<int>(offers.size())}, offers);
}

void BuyOffer(Session& session, Role& role, ByteArray& command) {
  // The client names a group, not a row. A group with nothing left becomes id 0 and is left to
  // Buy, which refuses ids that its table lacks.
  const auto offer = G::ValueOr(Offers(role), command.ReadInt());
  if (Buy<G::NewLimitShopPo>(session, role, offer ? offer->id : 0, 1)) ListOffers(session, role);
}

void Exchange(Session& session, Role& role, ByteArray& command) {
  using enum G::ExchangeType;
  const auto type = static_cast<G::ExchangeType>(command.ReadInt());
  const int count = command.ReadInt();
  // The range test relies on SilverToCopper being the lowest type and SilverToGold the highest.
  if (count < 1 || type < SilverToCopper || type > SilverToGold) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  const bool paid = type == SilverToCopper
                        ? PayWithJade(session, role, count)
                        : Pay(session, role, type == GoldToCopper ? Points::GOLDINGOT : Points::SILVERINGOT, count);
  if (!paid) return;
  Give(session, role, type == SilverToGold ? Points::GOLDINGOT : Points::COPPER,
       count * G::CurrencyExchangeProxy::Rate(type));
  session.Answer(ProtocolOut::CMD_ROLE_CURRENCY_TRANSFORM);
}

// The free shake goes by the hours since the last one, the paid ones by their number today.
struct Shakes {
  std::int64_t freeOne = 0;  // when it was taken
  Today<int> paid;

  void Fields(auto& f) { f("freeOne", freeOne, "paid", paid); }
};

msg::S2CMoneyTree MoneyTree(const Role& role, const msg::C2SMoneyTree&) {
  constexpr int kFreeHoursParam = 544;
  const Shakes& shakes = role.Of<Shakes>();
  // The parameter is in hours and the clock in milliseconds. The product is widened first, since
  // an int would overflow from 597 hours on.
  const bool free = Now() - shakes.freeOne >= std::int64_t{G::ParamInt(kFreeHoursParam)} * 3'600'000;
  return {.isFree = free, .lastFreeRefreshTime = shakes.freeOne, .payNum = *shakes.paid};
}

int Multiple(const G::MoneyTreePo& shake) {
  static Dice dice(7);
  int drawn = dice(0, 99);
  // Each percentage is a slice of the draw from 0 to 99. With 5, 10 and 20 percent, 0 to 4 give
  // fivefold, 5 to 14 threefold, 15 to 34 double, and the rest the plain reward.
  for (const auto [multiple, percent] :
       {std::pair{5, shake.fivePercent}, {3, shake.threePercent}, {2, shake.twoPercent}}) {
    if ((drawn -= percent) < 0) return multiple;
  }
  return 1;
}

void Shake(Session& session, Role& role, const msg::C2SUseMoneyTree& asked) {
  constexpr int kFree = 1;
  Shakes& shakes = role.Of<Shakes>();
  const bool free = asked.type == kFree;
  // Row 1 is the free shake; the first paid one of the day takes row 2, the next row 3. When the
  // table has no further row, the shake is refused, which caps the paid ones.
  const auto row = G::Find<G::MoneyTreePo>(free ? 1 : *shakes.paid + 2);
  if (!row || row->vip > VipLevel(role) || (free && !MoneyTree(role, {}).isFree))
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!Pay(session, role, row->cost)) return;
  // The shake is noted only after the payment went through, so a refused one costs neither the
  // free turn nor a paid one.
  free ? void(shakes.freeOne = Now()) : void(++*shakes.paid);
  const int multiple = Multiple(*row);
  const int percent = 100 + VipAllowance(role, G::VipSVO::Function::MoneyTree);
  for (const auto& [item, count] : G::ReadEntries<G::Reward>(row->condition)) {
    // The division comes last, so that little is lost to rounding: 1000 at threefold and 120
    // percent give 3600.
    Give(session, role, item, count * multiple * percent / 100);
  }
  if (multiple > 1) ++role.Of<FreeLines>().horn;
  session.Answer(msg::S2CUseMoneyTree{asked.type, multiple});
}

}  // namespace

void ServeShop(GameServer& server) {
  server.OnRole({
      {ProtocolIn::CMD_COMMERCE_SHOP_PRE, ListMarket},
      {ProtocolIn::CMD_COMMERCE_SHOP_TRADE, TradeOnMarket},
      {ProtocolIn::CMD_INTEGRAL_SHOP_BUY, BuyScoreGoods},
      {ProtocolIn::CMD_INTEGRAL_SHOP_OPEN, ListScoreGoods},
      {ProtocolIn::CMD_MALL_SHOP_BUY, BuyPack},
      {ProtocolIn::CMD_MALL_SHOP_INFO, ListPacks},
      {ProtocolIn::CMD_POINT_CUMULATE, TellTotal},
      {ProtocolIn::CMD_ROLE_CURRENCY_TRANSFORM, Exchange},
      {ProtocolIn::CMD_MALL_TRADE, BuyInMall},
      {ProtocolIn::CMD_MALL_PRE, ListMall},
      {ProtocolIn::CMD_NEWLIMITSHOP_BUY, BuyOffer},
  });
  server.OnRole(MoneyTree);
  server.OnRole(Shake);
  // No command above asks for the offers, so the client learns them from here and again after each
  // BuyOffer.
  server.Follow(ListOffers);
  server.Follow([](Session& session, Role& role) { session.Answer(MoneyTree(role, {})); });
}
