/*
 * Answers the client's shop commands: it lists the goods of the config tables together with what
 * the role has bought of them, sells them, and exchanges currencies. A purchase goes through
 * `Buy`, which checks the row, the limit and the room, takes the price, counts the purchase and
 * hands over the goods; the handler then answers with the new count. The counts are kept with the
 * role in `Purchases`, which the lists read back through `Bought`. The handlers are reached
 * through the table in `ServeShop`.
 */
#include "config/records/CommerceShopPo.h"
#include "config/records/LimitShopPo.h"
#include "config/records/MoonShopPo.h"
#include "config/records/RmbShopPo.h"
#include "config/records/ScoreShopPo.h"
#include "features/items/ResourcePointType.h"
#include "features/shop/CurrencyExchangeProxy.h"
#include "features/shop/StoreProxy.h"
#include "net/ErrorCode.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/server/Belongings.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "util/Text.h"

// The shops sell what their tables list.

namespace {

using G::ByteArray;
using G::ProtocolIn;
using G::ProtocolOut;
using G::Varint;
using Points = G::ResourcePointType;

// The key is the row's id alone, without the table it comes from.
struct Purchases {
  std::map<int, int> counts;  // by row

  void Fields(auto& f) { f("counts", counts); }
};

int Bought(const Role& role, int row) { return G::ValueOr(role.Of<Purchases>().counts, row); }

// False, and a refusal, when it can't be had.
template <class Po>
bool Buy(Session& session, Role& role, int id, int count) {
  // A count below one is refused here, as a negative one would turn the price and the tally
  // around.
  const auto row = G::Find<Po>(id);
  if (!row || count < 1) return session.Refuse(G::ErrorCode::ERR_CONDITION_FAIL), false;
  // A limit of 0 means none. With a limit of 5 and 3 already bought, 2 more pass, since 5 is not
  // above 5, but 3 more are refused.
  if (row->limitNum > 0 && Bought(role, id) + count > row->limitNum) {
    return session.Refuse(G::ErrorCode::ERR_LIMITSHOP_BUYNUM_NOTENOUGH), false;
  }
  // Room is checked before payment, so that a role with no room for the goods isn't charged.
  if (!HasRoom(session, role) || !Pay(session, role, row->resourceType, row->price * count)) return false;
  role.Of<Purchases>().counts[id] += count;
  // The fields of the table's row type decide at compile time what is handed over, so tables
  // without `award` or `Num` still compile. `award` comes first if a row has both.
  if constexpr (requires { row->award; }) {
    Give(session, role, row->award);
  } else if constexpr (requires { row->Num; }) {
    // The row sells bundles: with a `Num` of 10, a count of 3 gives 30 items.
    Give(session, role, row->itemId, row->Num * count);
  } else {
    Give(session, role, row->itemId, count);
  }
  return true;
}

// Writes the number of rows as a short, then id and bought count for each row, also for those the
// role has never bought.
template <class Po>
ByteArray Counts(const Role& role) {
  ByteArray counts = Bytes(static_cast<std::int16_t>(G::All<Po>().size()));
  for (const auto row : G::All<Po>())
    G::RequestWriter::Put(counts, Bytes(Varint{row->id}, Varint{Bought(role, row->id)}));
  return counts;
}

void ListScoreGoods(Session& session, Role& role, ByteArray&) {
  session.Answer(ProtocolOut::CMD_INTEGRAL_SHOP_OPEN, Counts<G::ScoreShopPo>(role));
}

void BuyScoreGoods(Session& session, Role& role, ByteArray& command) {
  const int id = command.ReadInt(), count = command.ReadInt();
  if (!Buy<G::ScoreShopPo>(session, role, id, count)) return;
  session.Answer(ProtocolOut::CMD_INTEGRAL_SHOP_BUY, Varint{id}, Varint{Bought(role, id)});
}

void TellTotal(Session& session, Role& role, ByteArray& command) {
  const int point = command.ReadInt();
  session.Answer(ProtocolOut::CMD_POINT_CUMULATE, Varint{point}, std::int64_t{Held(role, point)});
}

void ListMarket(Session& session, Role& role, ByteArray&) {
  std::vector<ByteArray> goods;
  for (const auto row : G::All<G::CommerceShopPo>()) {
    goods.push_back(Bytes(Varint{row->id}, Varint{row->price}, Varint{Bought(role, row->id)}, Varint{0}));
  }
  session.Answer(ProtocolOut::CMD_COMMERCE_SHOP_PRE, static_cast<std::int16_t>(goods.size()), goods);
}

void TradeOnMarket(Session& session, Role& role, ByteArray& command) {
  const bool sells = command.ReadBool();
  // Read only to move past it, as the id and the count come after it.
  command.ReadShort();
  const int id = command.ReadInt(), count = command.ReadInt();
  if (sells) return session.Refuse(G::ErrorCode::ERR_CONDITION_FAIL);
  if (!Buy<G::CommerceShopPo>(session, role, id, count)) return;
  session.Answer(ProtocolOut::CMD_COMMERCE_SHOP_TRADE, std::uint8_t{1}, std::int16_t{1}, Varint{id},
                 Varint{Bought(role, id)}, Varint{0});
}

void ListMall(Session& session, Role& role, ByteArray&) {
  constexpr std::uint8_t kNoMonthCard = 0;
  // Each of the two lists brings its own length, so the second can follow the first directly.
  session.Answer(ProtocolOut::CMD_MALL_PRE, Counts<G::RmbShopPo>(role), Counts<G::MoonShopPo>(role), kNoMonthCard);
}

void BuyInMall(Session& session, Role& role, ByteArray& command) {
  // The declarations read the command from left to right, in its wire order. As arguments of one
  // call the reads could happen in any order.
  const int kind = command.ReadByte(), id = command.ReadInt(), count = command.ReadShort();
  // Any kind other than `kMoonShop` buys from the `RmbShopPo` table.
  const auto buy = kind == G::StoreProxy::kMoonShop ? Buy<G::MoonShopPo> : Buy<G::RmbShopPo>;
  if (!buy(session, role, id, count)) return;
  session.Answer(ProtocolOut::CMD_MALL_TRADE, static_cast<std::uint8_t>(kind), Varint{id}, Varint{Bought(role, id)});
}

void ListPacks(Session& session, Role& role, ByteArray&) {
  std::vector<std::string> packs;
  // Rows 3 and 4, bought once and not at all, become "3|1,4|0".
  for (const auto row : G::All<G::LimitShopPo>()) packs.push_back(G::Format("{0}|{1}", row->id, Bought(role, row->id)));
  session.Answer(ProtocolOut::CMD_MALL_SHOP_INFO, G::text::Join(packs, ","));
}

void BuyPack(Session& session, Role& role, ByteArray& command) {
  if (!Buy<G::LimitShopPo>(session, role, command.ReadInt(), 1)) return;
  session.Answer(ProtocolOut::CMD_MALL_SHOP_BUY, std::uint8_t{1});
  // Sends the new counts after the answer. `ListPacks` doesn't read the command, so it doesn't
  // matter that its bytes are used up.
  ListPacks(session, role, command);
}

void Exchange(Session& session, Role& role, ByteArray& command) {
  using enum G::ExchangeType;
  const auto type = static_cast<G::ExchangeType>(command.ReadInt());
  // A negative count becomes 0, or the exchange would run backwards.
  const int count = std::max(command.ReadInt(), 0);
  if (!Pay(session, role, type == GoldToCopper ? Points::GOLDINGOT : Points::SILVERINGOT, count)) return;
  Give(session, role, type == SilverToGold ? Points::GOLDINGOT : Points::COPPER,
       count * G::CurrencyExchangeProxy::Rate(type));
  session.Answer(ProtocolOut::CMD_ROLE_CURRENCY_TRANSFORM);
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
  });
}
