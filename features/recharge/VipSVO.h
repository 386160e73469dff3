#pragma once

#include "util/Names.h"

namespace G {

struct Reward;
struct VipPo;

// One VIP level: its privileges and its gifts.
class VipSVO {
 public:
  enum class Function {
    OneKeyStrength = 1,
    GemQuick = 2,
    MallBuyMaxCount = 3,
    OneYuanTicket = 4,
    SixYuanTicket = 5,
    TwelveYuanTicket = 6,
    AutoAddMatFun = 7,
    Yuanbao2Coin = 8,
    TorvinOnekey = 9,
    RoleJinjieMaxCount = 10,
    TitleOpen = 11,
    AutoAddRonglian = 12,
    ShanghuiBuyMaxCount = 13,
    BagMaxCount = 14,
    ExclusiveMount = 15,
    WorldChannelChat = 16,
    CreateGang = 17,
    PunishReduce = 18,
    HuaShanReduce = 19,
    ShengSiTaiReduce = 20,
    CampReduce = 21,
    CampBattle = 22,
    CampDefance = 23,
    ChatRestriction = 24,
    ChuETimes = 25,
    ChuEDouble = 26,
    YungCount = 27,
    GangTreasureLimit = 28,
    GangTreasureOneKey = 29,
    DaZuoTai = 30,
    MoneyTree = 31,
    ChallengeBuyCount = 32,
    ChallengeDouble = 33,
    LimitGift = 34,
    ArenaExtra = 35,
    ExpTrial = 36,
    MoneyTreeExtra = 37,
    ShenBingDao = 38,
    BiLuoDao = 39,
    ZiYanDao = 40,
    ParcelExtra = 41,
  };

  struct VipFun {
    Function func{};
    int param0 = 0, param1 = 0;
  };

  explicit VipSVO(Row<VipPo> po);
  explicit VipSVO(int lv);  // raises when the table has no such level

  Row<VipPo> PO;
  bool BuyState = false;  // of the exclusive pack

  int GetLv() const;

  // The first entry of a privilege, or the first one that is about that item.
  std::optional<VipFun> GetKey(Function key) const;
  std::optional<VipFun> GetKey(Function key, int itemId) const;
  bool ContainKey(Function key) const { return GetKey(key).has_value(); }
  bool ContainKeyItemId(Function key, int itemId) const { return GetKey(key, itemId).has_value(); }

  // Whether this level by itself grants it. Each test knows one kind of privilege and refuses the others.
  bool GetOpenFunState(Function fun) const;                           // a switch
  bool GetOpenFunState2(Function fun) const;                          // a ticket
  bool GetOpenFunState(Function fun, int& addNum) const;              // an extra count
  bool GetOpenFunState(Function fun, int itemId, int& addNum) const;  // extra purchases of an item

  std::vector<Reward> ParsePackages() const;  // the exclusive pack, as the player's school gets it
  std::vector<Reward> ParsePackagesEveryDay() const;
  std::vector<Reward> ParseLvFree() const;
  std::vector<std::string> GetFunDescriptionList() const;  // lines of rich text

 private:
  enum class Kind { Switch, Ticket, Counted, Item, Value };

  static Kind KindOf(Function fun);
  static Row<VipPo> RowOf(int lv);
  void CreateFuns();

  std::vector<VipFun> funs;
};

}  // namespace G
