#pragma once

#include "features/shop/NewShopType.h"
#include "framework/GameFacade.h"

namespace G {

struct CommerceShopPo;
struct RmbShopPo;
struct ScoreShopPo;

// What the rows of all three shop tables have.
struct ShopGoods {
  enum Limit { kUnlimited, kDaily, kWeekly };

  int id = 0, itemId = 0, resourceType = 0, price = 0, oneTimeMaxNum = 0, limitType = 0, limitNum = 0;

  static ShopGoods Of(const auto& row) {
    return {row.id, row.itemId, row.resourceType, row.price, row.oneTimeMaxNum, row.limitType, row.limitNum};
  }
  std::int64_t Cost(int count) const { return std::int64_t{price} * count; }
};

// An entry of a list of goods.
struct NewShopData {
  NewShopType shopType = NewShopType::Score;  // through which it is bought
  ShopGoods goods;
  int buyCount = 0;  // so far
  bool isReachMax = false;
  int discount = 0;  // in tenths of the usual price

  void Buy(int count) const;
};

// Joins the shop tables with the bought counts: what is on sale for this role, and why the rest is not.
class NewShopProxy : public GameProxy, public IDataModel {
 public:
  using GoodsList = std::vector<Ptr<NewShopData>>;  // what can be bought, then what is sold out
  enum class Verdict { Available, SoldOut, NotDrawn, Level, Cultivation, Power, Career, Tower };
  static constexpr int kDiscountTab = 16;

  static NewShopProxy& Instance() { return Module<NewShopProxy>(); }
  void Init() override { DataModelManager::RegisterDataModel(this); }
  void Reset() override { SetSelectValueInfo(NewShopType::Discount, -1); }

  NewShopType shopType = NewShopType::Discount;  // the tab that the window opens on
  int selectedScoreType = 1;                     // a tab of the score table
  void SetSelectValueInfo(NewShopType type, int scoreTab);

  static void RequestCounts();  // what the player has bought, in all shops

  static GoodsList GetRmbShopList(int resourceId);
  static GoodsList GetMoneyShopList();
  static GoodsList GetScoreShopData(int tab);
  static std::vector<int> GetScoreTypes();
  static Str GetTypeName(int tab);
  // The first offer of the item that can be bought, or none. Tells the player why each one before it can't.
  static Ptr<NewShopData> GetNewShopDataByItemAndType(int itemId, NewShopType type, int subType);

 private:
  struct Offer {
    Ptr<NewShopData> data;
    Verdict verdict;
    bool isListed = true;
  };
  using Offers = std::vector<Offer>;

  static Offers MallOffers(int resourceId);
  static Offers CommerceOffers();
  static Offers ScoreOffers(int tab);
  static Offers OffersOf(NewShopType type, int subType);
  static GoodsList Listed(const Offers& offers);

  static Verdict CheckBuyRmbShop(const RmbShopPo& po, int buyNum);
  static Verdict CheckScoreShop(const ScoreShopPo& po, int buyNum);
  static std::optional<Verdict> CheckOpening(int openType, int param);
  static void ShowError(Verdict verdict);
};

}  // namespace G
