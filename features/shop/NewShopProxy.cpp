/*
 * Turns the rows of the shop tables into offers, each with its goods, the bought count and a
 * verdict on whether this role can buy it. The lists for display and the lookup by item both start
 * from these offers and so judge by the same rules. The bought counts live in StoreProxy,
 * CommerceViewProxy and ShopViewProxy and are as fresh as the server's last answers, which
 * RequestCounts asks for. A chosen entry then buys itself, by the way that its shop type calls
 * for.
 */
#include "features/shop/NewShopProxy.h"

#include "config/StaticGroup.h"
#include "config/helpers/GameDate.h"
#include "config/records/CommerceShopPo.h"
#include "config/records/RmbShopPo.h"
#include "config/records/ScoreShopPo.h"
#include "features/dungeons/DragonTowerProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/role/RoleInfoProxy.h"
#include "features/shop/CommerceViewProxy.h"
#include "features/shop/OwnNotes.h"
#include "features/shop/ShopNotes.h"
#include "features/shop/ShopViewProxy.h"
#include "features/shop/StoreProxy.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/PopTips.h"
#include "util/DebugUtil.h"
#include "util/Lists.h"
#include "util/Span.h"
#include "util/TimerMgr.h"

namespace G {

constexpr int kRandomShopGoods = 1;

// Goods of clan 0 suit every clan.
static bool IsShopGoodsOfOtherClan(int clan) { return clan != 0 && clan != MyRole().clan; }

void NewShopData::Buy(int count) const {
  namespace N = NotificationConstant;
  // Mall goods are asked for directly. Commerce goods go by note, and so pass the check for
  // backpack room in CommerceViewCommand.
  switch (shopType) {
    case NewShopType::Yubi:
    case NewShopType::YuanBao:
      return Request(ProtocolIn::CMD_MALL_TRADE, std::uint8_t{StoreProxy::kRmbShop}, goods.id, count);
    case NewShopType::Money:
      return NoteSender::SendNotification(N::COMMERCETOTALVIEW_SEND_BUY, List<int>{goods.id, count});
    case NewShopType::Discount:
    case NewShopType::Score:
      return NoteSender::SendNotification(N::SHOPVIEW_CMD_INTEGRAL_SHOP_BUY, List<int>{goods.id, count});
  }
}

// Anew when a day's limits begin: the player may be online, and buy without a look at the shop.
void NewShopProxy::RequestCounts() {
  // The date of this request is captured by value. The timer compares it with the current one, and
  // once they differ RequestCounts runs again and captures the new date.
  const auto renew = [asked = GameDate()] {
    if (GameDate() != asked) RequestCounts();
  };
  TimerMgr::Instance()->CreateTimerByTime("ShopCounts", renew, span::kMinute, 0);
  Request(ProtocolIn::CMD_MALL_PRE);  // the goods can be seen meanwhile, so no wheel covers them
  CommerceViewProxy::CMD_COMMERCE_SHOP_PRE();
  SendNotification(NotificationConstant::SHOPVIEW_CMD_INTEGRAL_SHOP_OPEN);
}

void NewShopProxy::SetSelectValueInfo(NewShopType type, int scoreTab) {
  shopType = type;
  // A scoreTab of -1 means that no tab was chosen, and gives tab 1.
  selectedScoreType = scoreTab == -1 ? 1 : scoreTab;
}

NewShopProxy::GoodsList NewShopProxy::GetRmbShopList(int resourceId) { return Listed(MallOffers(resourceId)); }

NewShopProxy::GoodsList NewShopProxy::GetMoneyShopList() { return Listed(CommerceOffers()); }

NewShopProxy::GoodsList NewShopProxy::GetScoreShopData(int tab) { return Listed(ScoreOffers(tab)); }

std::vector<int> NewShopProxy::GetScoreTypes() {
  std::vector<int> tabs;
  for (const auto row : All<ScoreShopPo>()) {
    // Tabs keep the order in which the table first names them: rows of tabs 2, 1, 2 and 16 give 2,
    // 1. The discount tab is left out, as the shop shows it as a tab of its own.
    if (row->tab != kDiscountTab && std::ranges::count(tabs, row->tab) == 0) tabs.push_back(row->tab);
  }
  return tabs;
}

Str NewShopProxy::GetTypeName(int tab) {
  const auto first = FirstWhere(All<ScoreShopPo>(), [tab](auto row) { return row->tab == tab; });
  return first ? first->shopName() : "";
}

Ptr<NewShopData> NewShopProxy::GetNewShopDataByItemAndType(int itemId, NewShopType type, int subType) {
  // An item can have several rows. If the first is sold out and the second available, the player
  // sees the tip of the first and the caller still gets the second.
  for (const auto& [data, verdict, isListed] : OffersOf(type, subType)) {
    if (data->goods.itemId != itemId) continue;
    if (verdict == Verdict::Available) return data;
    ShowError(verdict);
  }
  // Also reached when the shop has no row for the item; then no tip has been shown, and this log
  // entry is the only sign.
  DebugUtil::log(Format("购买失败！{0}", itemId), DebugUtil::ERROR);
  return {};
}

NewShopProxy::Offers NewShopProxy::MallOffers(int resourceId) {
  // Any resource but silver ingots is filed under YuanBao.
  const auto type = resourceId == ResourcePointType::SILVERINGOT ? NewShopType::Yubi : NewShopType::YuanBao;
  Offers offers;
  for (const auto row : All<RmbShopPo>()) {
    if (row->resourceType != resourceId) continue;
    // Goods without a limit show 0 bought, whatever the server has counted.
    const int bought = row->limitNum == 0 ? 0 : ValueOr(StoreProxy::Instance()->rmbShopPoList, row->id);
    // Goods of another clan are kept but not listed, so that the lookup by item can still give the
    // clan as the reason.
    offers.push_back({New<NewShopData>(type, ShopGoods::Of(*row), bought), CheckBuyRmbShop(*row, bought),
                      !IsShopGoodsOfOtherClan(row->jobType)});
  }
  return offers;
}

NewShopProxy::Offers NewShopProxy::CommerceOffers() {
  Offers offers;
  for (const auto row : All<CommerceShopPo>()) {
    const auto& today = CommerceViewProxy::Instance()->GetDataByID(row->id);
    ShopGoods goods = ShopGoods::Of(*row);
    // The server's price goes before the one in the table, and 0 means that it has sent none: with
    // 500 in the table and 450 sent, the goods cost 450.
    if (today.m_iPrice > 0) goods.price = today.m_iPrice;
    // A limitNum of 0 isn't "no limit" here, as it is in the other shops: 0 bought already reaches
    // it, and the goods are sold out.
    offers.push_back({New<NewShopData>(NewShopType::Money, goods, today.m_iBuyNum),
                      today.m_iBuyNum >= row->limitNum ? Verdict::SoldOut : Verdict::Available});
  }
  return offers;
}

NewShopProxy::Offers NewShopProxy::ScoreOffers(int tab) {
  Offers offers;
  for (const auto row : All<ScoreShopPo>()) {
    if (row->tab != tab) continue;
    const int bought = row->limitNum == 0 ? 0 : ValueOr(ShopViewProxy::Instance()->Dic_BuyNum, row->id);
    // Rows of the discount tab are filed under Score too. Buy sends the same note for both types.
    offers.push_back({New<NewShopData>(NewShopType::Score, ShopGoods::Of(*row), bought, false, row->discount),
                      CheckScoreShop(*row, bought)});
  }
  return offers;
}

NewShopProxy::Offers NewShopProxy::OffersOf(NewShopType type, int subType) {
  static constexpr std::array kTabOfSubType{1, 2, 3, 4};
  switch (type) {
    case NewShopType::Yubi:
      return MallOffers(ResourcePointType::SILVERINGOT);
    case NewShopType::YuanBao:
      return MallOffers(ResourcePointType::GOLDINGOT);
    case NewShopType::Money:
      return CommerceOffers();
    case NewShopType::Score:
      // Sub-types count from 0 and tabs from 1, so BangGong, which is 0, becomes tab 1.
      // kDiscountTab is already a tab and passes unchanged.
      return ScoreOffers(subType == kDiscountTab ? kDiscountTab : At1(kTabOfSubType, subType + 1, 0));
    // Discount ends here without offers; its goods are found with type Score and kDiscountTab as
    // the sub-type.
    default:
      return {};
  }
}

NewShopProxy::GoodsList NewShopProxy::Listed(const Offers& offers) {
  GoodsList list;
  // Two passes keep the table order within each half: sold out A, available B, too high a level C
  // and available D become B, D, A. Any other verdict drops the offer.
  for (const Verdict shown : {Verdict::Available, Verdict::SoldOut}) {
    for (const auto& [data, verdict, isListed] : offers) {
      if (verdict != shown || !isListed) continue;
      // The offers are const, but the entry behind the pointer isn't, so the mark is set on the
      // very entry that goes into the list.
      data->isReachMax = verdict == Verdict::SoldOut;
      list.push_back(data);
    }
  }
  return list;
}

NewShopProxy::Verdict NewShopProxy::CheckBuyRmbShop(const RmbShopPo& po, int buyNum) {
  using enum Verdict;
  constexpr int kByTowerFloor = 5;
  // The order of the tests decides which reason the player is told: sold-out goods of another clan
  // report SoldOut, not Career.
  if (po.limitNum != 0 && buyNum >= po.limitNum) return SoldOut;
  if (IsShopGoodsOfOtherClan(po.jobType)) return Career;
  // Random goods count as drawn once the server has sent a count for them, even 0. That is why the
  // key is tested and not the count.
  if (po.itemType == kRandomShopGoods && !StoreProxy::Instance()->rmbShopPoList.contains(po.id)) return NotDrawn;
  // CheckOpening doesn't know this condition and would let the row pass as available.
  if (po.openType == kByTowerFloor && DragonTowerProxy::Instance().NowFinishTower() < po.param) return Tower;
  return CheckOpening(po.openType, po.param).value_or(Available);
}

NewShopProxy::Verdict NewShopProxy::CheckScoreShop(const ScoreShopPo& po, int buyNum) {
  using enum Verdict;
  if (po.limitNum != 0 && buyNum >= po.limitNum) return SoldOut;
  if (po.itemType == kRandomShopGoods && !ShopViewProxy::Instance()->Dic_BuyNum.contains(po.id)) return NotDrawn;
  return CheckOpening(po.openType, po.param).value_or(IsShopGoodsOfOtherClan(po.careerId) ? Career : Available);
}

// None for a row without such a condition.
std::optional<NewShopProxy::Verdict> NewShopProxy::CheckOpening(int openType, int param) {
  using enum Verdict;
  enum { kByLevel = 1, kByCultivation = 3, kByPower = 4 };
  // Reaching the value is enough: level 50 satisfies a param of 50. The comparison is made in 64
  // bits, so that a large power isn't cut.
  const auto needs = [param](std::int64_t value, Verdict lacking) { return value >= param ? Available : lacking; };
  switch (openType) {
    case kByLevel:
      return needs(MyRole().level, Level);
    case kByCultivation:
      return needs(ResourcePointProxy::Instance()->getPoint(ResourcePointType::WUXUEXIUWEI), Cultivation);
    case kByPower:
      return needs(MyRole().totalPower, Power);
    default:
      return {};
  }
}

void NewShopProxy::ShowError(Verdict verdict) {
  using enum Verdict;
  static const std::map<Verdict, const char*> kTips{
      {SoldOut, "已达到当日购买上限"},         {NotDrawn, "当日未随机到的商品，请等待次日刷新"},
      {Level, "未达到购买等级，请先提升等级"}, {Cultivation, "未达到购买武学修为，请先提升武学修为"},
      {Power, "战力未达到，请先提升战力"},     {Career, "非此职业装备"},
  };
  // A verdict without an entry, such as Tower, gives null and shows nothing.
  if (const char* tip = ValueOr(kTips, verdict)) PopTips::ShowPopTips(tip);
}

}  // namespace G
