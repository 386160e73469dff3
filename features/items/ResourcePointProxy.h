#pragma once

#include "features/items/ResourcePointType.h"
#include "framework/EmberFacade.h"

namespace G {

struct IdNumberVo;
struct ItemVO;

// One point's new values; as a `Ptr`, the body of "RESOURCEPOINT_UPDATA".
struct ResourcePointVO {
  int Id = 0;
  int value = 0;
  std::int64_t historicalResourcePoint = 0;
};

// What the player has of each point that the client keeps.
struct AllResourcePointVO {
  int Experience = 0, Copper = 0, Silveringot = 0, Goldingot = 0, Jade = 0, Gamgcontribution = 0, Militaryexploits = 0,
      Chivalrous = 0, Clancontribution = 0, Seal = 0, Experienc = 0, Enegry = 0, DoubleExp = 0, LimitlessScore = 0,
      Gangfunds = 0, DaiZhongTian = 0, NeiLi = 0, WuXueXiuWei = 0, Cheats = 0, HuaLi = 0, JingChun = 0, XuanCai = 0,
      Qi = 0, Pet_Exchange_Point = 0, SEVEN_DAY_SCORE = 0, State_Exp = 0, HorseExp = 0, HorseGradeExp = 0,
      SoulCrystal = 0, DecoratePoint = 0, DecorateEssence = 0, TranquilPowder = 0, Carnival = 0, VipExp = 0,
      DarksteelExp = 0, WuXueFragment = 0, TigerDragonScore = 0, HefuActivePoint = 0, AtlasRenmai = 0, AtlasDumai = 0,
      AtlasChongmai = 0, AtlasDaimai = 0, AtlasYangwei = 0, AtlasYinwei = 0, AtlasYangqiao = 0, AtlasYinqiao = 0;
};

// The player's currencies and other counted resources, as the server last sent them.
class ResourcePointProxy : public ModelProxy {
 public:
  static Ref<ResourcePointProxy> Instance() { return EmberFacade::Proxy<ResourcePointProxy>(); }
  ResourcePointProxy() : ModelProxy("ResourcePointProxy") {}
  void Reset() override;

  AllResourcePointVO allResourcePointVo;
  int goldCoin = 0, silverCoin = 0, goldBullion = 0, bindgoldBullion = 0;  // as the currency widget last heard them

  // 0 for what is not kept.
  int getPoint(int id) const;
  std::int64_t gethistoricalResourcePoint(int id) const;  // all that was ever gained

  // None without an item row.
  static Str getPointName(int id);
  static void receiveResourceTips(int resourceId, int num);  // tells the gain in a line of text

  // Of an item or a point. Only the lack of copper has a prompt.
  static bool IsItemEnough(int id, int need, bool isShowNeedTips);
  // False for none.
  static bool IsItemEnough(const List<Ptr<IdNumberVo>>& cost, bool isShowNeedTips);
  static bool IsItemEnough(const List<Ptr<ItemVO>>& cost);

  // Shows the gain, which it takes from the value still stored.
  void UpdatePoint(int pointid, int pointNum, std::int64_t historicalResourcePoint, int source) const;
  void SetNumById(int id, int value, std::int64_t historicalResourcePoint);
  static void updateAllPoint();

 private:
  using Type = ResourcePointType;
  struct Point {
    int id;
    int AllResourcePointVO::*field;
    bool hasHistory = false;
  };

  static const Point* FindPoint(int id);
  static bool IsSilent(int id) { return id == Type::HorseExp || id == Type::HorseGradeExp; }
  static void SetRoleExperience(int value);
  static void ReportGain(int id, int gain);
  static void TellFeatures(int id, int value);

  std::unordered_map<int, std::int64_t> allHistoricalResourcePointVo;
};

}  // namespace G
