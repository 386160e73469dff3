#pragma once

#include "framework/DataModelManager.h"
#include "framework/GameFacade.h"
#include "net/Asked.h"
#include "util/OrderedMap.h"

namespace msg {
struct S2CDrawData;
struct S2CDrawFood;
struct S2CFood;
struct S2CUseFood;
}  // namespace msg

namespace G {

struct FoodPo;
struct NewItemPo;

// The foods that raise attributes: how often each has been eaten and may be, and the draws on their wheel.
class FoodProxy : public GameProxy, public IDataModel {
 public:
  struct FoodUseLimit {
    int level = 0, maxUseCount = 0;
    friend auto operator<=>(const FoodUseLimit&, const FoodUseLimit&) = default;
  };
  struct FoodLimitInfo {
    int nowUseCount = 0;
    FoodUseLimit nowUseLimit;
    std::optional<FoodUseLimit> nextUseLimit;
    bool IsReached() const { return nowUseCount >= nowUseLimit.maxUseCount; }
  };
  // What one portion adds.
  struct FoodEffect {
    int attributeId = 0;
    std::string attributeName;
    bool isPercent = false;
    float value = 0;
  };
  static std::string ShownValue(bool isPercent, float value);  // "30" or "0.25%"

  static FoodProxy& Instance() { return Module<FoodProxy>(); }
  void Init() override;
  void Reset() override;

  static constexpr int kNone = -1;
  int restFoodDrawCount = 0;
  bool isInDrawAnima = false;  // gained food isn't announced meanwhile
  int drawFood = 0;            // 0 until the server has drawn, `kNone` when it refuses

  static bool IsSystemOpen();
  static bool isShowRedFood();

  // All by the food's item id.
  const OrderedMap<int, Row<FoodPo>>& FoodPoDic();
  int Eaten(int foodId) const;
  std::vector<Row<NewItemPo>> GetUserFoods();
  FoodLimitInfo GetFoodLimitInfo(int foodId);
  std::vector<FoodEffect> GetFoodEffect(int foodId);
  bool IsRed(int foodId) const;
  void UpdateFoodRedPoint(int id);
  void UpdateRedPoints();

  static void SendC2SFood();
  static void SendC2SUseFood(int foodItemId);
  void SendC2SDrawFood();

 private:
  void CreateFoodPo();
  void OnFoods(const msg::S2CFood& foods);
  void OnEaten(const msg::S2CUseFood& food);
  void OnDrawCount(const msg::S2CDrawData& draws);
  void OnDrawn(const msg::S2CDrawFood& drawn);

  OrderedMap<int, Row<FoodPo>> foodPoDic;
  std::map<int, int> foodVoDic;  // the portions eaten
  std::map<int, bool> foodRedPointDic;
  Asked<> draw_{[this] { drawFood = kNone; }};
};

}  // namespace G
