/*
 * Keeps the foods by item id, how often each was eaten, and which have a red point. The handlers
 * registered in Init store what the server sends, refresh the points and notify the listeners. A
 * food's point is lit while the bag holds some of it and the limit for the role's level isn't
 * reached. The table is built on first use, which also works out the points, and again after
 * Reset.
 */
#include "features/bag/FoodProxy.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/FoodPo.h"
#include "config/records/NewItemPo.h"
#include "features/bag/OwnNotes.h"
#include "features/items/ItemProxy.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Bag.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

void FoodProxy::Init() {
  On(&FoodProxy::OnFoods);
  On(&FoodProxy::OnEaten);
  On(&FoodProxy::OnDrawCount);
  On(&FoodProxy::OnDrawn);
  DataModelManager::RegisterDataModel(this);
}

void FoodProxy::Reset() {
  foodPoDic.clear();
  foodVoDic.clear();
  foodRedPointDic.clear();
  restFoodDrawCount = drawFood = 0;
  isInDrawAnima = false;
}

bool FoodProxy::IsSystemOpen() { return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_FOOD); }

bool FoodProxy::isShowRedFood() {
  const FoodProxy& model = Instance();
  const auto isLit = [](const auto& point) { return point.second; };
  // Reads the stored points as they are and doesn't build the table; a draw that is left lights
  // the sign by itself.
  return IsSystemOpen() && (model.restFoodDrawCount > 0 || std::ranges::any_of(model.foodRedPointDic, isLit));
}

const OrderedMap<int, Row<FoodPo>>& FoodProxy::FoodPoDic() {
  if (foodPoDic.empty()) CreateFoodPo();
  return foodPoDic;
}

void FoodProxy::CreateFoodPo() {
  // All rows go in before the first point is worked out, because UpdateFoodRedPoint comes back
  // through FoodPoDic and has to find the map filled.
  for (const auto food : All<FoodPo>()) foodPoDic.Set(food->itemId, food);
  for (const auto& [itemId, food] : foodPoDic) UpdateFoodRedPoint(itemId);  // an empty table isn't built for ever
}

std::vector<Row<NewItemPo>> FoodProxy::GetUserFoods() {
  std::vector<Row<NewItemPo>> foods;
  for (const auto& [itemId, food] : FoodPoDic()) foods.push_back(Find<NewItemPo>(itemId));
  return foods;
}

// Below the level of the first step, that step is both the present and the next one.
FoodProxy::FoodLimitInfo FoodProxy::GetFoodLimitInfo(int foodId) {
  std::vector<FoodUseLimit> steps;
  for (const auto& step : StringUtil::SplitToList1(FoodPoDic().At(foodId)->useLimit)) {
    steps.push_back(step.size() < 2 ? FoodUseLimit() : FoodUseLimit{text::Int(step.at(0)), text::Int(step.at(1))});
  }
  std::ranges::sort(steps);

  FoodLimitInfo info{.nowUseCount = Eaten(foodId)};
  if (steps.empty()) return info;
  // With steps at levels 10, 20 and 30, a role of level 20 has 20 as its present step and 30 as
  // the next. At level 5 both are 10, and at level 30 the next one isn't set. The search relies on
  // the sorting above.
  const auto next = std::ranges::upper_bound(steps, MyRole().level, {}, &FoodUseLimit::level);
  info.nowUseLimit = next == steps.begin() ? *next : *std::prev(next);
  if (next != steps.end()) info.nextUseLimit = *next;
  return info;
}

std::vector<FoodProxy::FoodEffect> FoodProxy::GetFoodEffect(int foodId) {
  std::vector<FoodEffect> effects;
  for (const auto& pair : StringUtil::SplitToList1(FoodPoDic().At(foodId)->attribute)) {
    const int id = text::Int(pair.at(0));
    effects.push_back({id, RoleAttributeType::GetRoleAttributeNameByTypeId(id),
                       RoleAttributeType::GetRoleAttributeIsPercentByTypeId(id), text::Float(pair.at(1))});
  }
  return effects;
}

std::string FoodProxy::ShownValue(bool isPercent, float value) {
  // Percents are kept in hundredths: 250 is shown as 2.5%, while a plain 250 stays 250.
  return isPercent ? Format("{0}%", value / 100) : Format("{0}", value);
}

int FoodProxy::Eaten(int foodId) const { return ValueOr(foodVoDic, foodId); }

bool FoodProxy::IsRed(int foodId) const { return ValueOr(foodRedPointDic, foodId); }

void FoodProxy::UpdateFoodRedPoint(int id) {
  // An id outside the table is passed over, since GetFoodLimitInfo looks it up with At.
  if (!FoodPoDic().Find(id)) return;
  const auto stack = ItemProxy::Instance()->GetParcelItemVOByID(id);
  const bool on = stack && stack->num > 0 && !GetFoodLimitInfo(id).IsReached();
  const auto [point, isNew] = foodRedPointDic.try_emplace(id, on);
  // A new point is always reported, an old one only when it changes. The exchange stores the new
  // value while it compares, so it can't be left out.
  if (isNew || std::exchange(point->second, on) != on) SendNotification(NotificationConstant::CHANGE_FOOD_REDPOINT, id);
  RedPointMgr::UpdatePoint(RedPointType::FOOD);
}

void FoodProxy::UpdateRedPoints() {
  for (const auto& [itemId, food] : FoodPoDic()) UpdateFoodRedPoint(itemId);
}

void FoodProxy::SendC2SFood() { Send(msg::C2SFood::MessageType); }
void FoodProxy::SendC2SUseFood(int foodItemId) { Send(msg::C2SUseFood{.foodItemId = foodItemId}); }
void FoodProxy::SendC2SDrawFood() {
  draw_.Begin();
  Send(msg::C2SDrawFood{});
}

void FoodProxy::OnFoods(const msg::S2CFood& foods) {
  // Otherwise the first UpdateFoodRedPoint in the loop would build the table and work out the
  // other points while the counts are only partly filled.
  if (foodPoDic.empty()) CreateFoodPo();
  foodVoDic.clear();
  for (const auto& food : foods.foodMsg) {
    foodVoDic[food.foodItemId] = food.useCount;
    UpdateFoodRedPoint(food.foodItemId);
  }
  // Goes out without an id, as many counts may have changed; OnEaten names its one food.
  SendNotification(NotificationConstant::FOOD_USECOUNT_RESPONSE);
}

void FoodProxy::OnEaten(const msg::S2CUseFood& food) {
  foodVoDic[food.foodItemId] = food.useCount;
  UpdateFoodRedPoint(food.foodItemId);
  SendNotification(NotificationConstant::FOOD_USECOUNT_RESPONSE, food.foodItemId);
}

void FoodProxy::OnDrawCount(const msg::S2CDrawData& draws) {
  restFoodDrawCount = draws.canDrawCount;
  // The number of draws is part of isShowRedFood, so the point is refreshed once the new number is
  // stored.
  RedPointMgr::UpdatePoint(RedPointType::FOOD);
  SendNotification(NotificationConstant::CHANGE_FOOD_REDPOINT);
}

void FoodProxy::OnDrawn(const msg::S2CDrawFood& drawn) {
  draw_.Take();
  drawFood = drawn.foodItemId;
}

}  // namespace G
