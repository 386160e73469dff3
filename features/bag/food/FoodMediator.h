/*
 * Declares the controller that turns notes about foods, items and levels into redraws of the food
 * page, with the chosen food as the state its methods share.
 */
#pragma once

#include "features/bag/food/FoodView.h"
#include "features/items/ItemVO.h"
#include "ui/Window.h"

namespace G {

// The food page of the role's window. Keeps the red points of the foods current, too.
class FoodMediator : public WindowMediator<FoodView> {
 public:
  FoodMediator();

 private:
  void showView(const Ref<SceneNode>& page);
  void Hide() { view->Node().SetActive(false); }
  void Bind();
  void updateFoodList();
  void updateFoodInfoList() const;
  void updateFoodUseCount() const;
  void updateFoodNum() const;
  void updateEffect(int eaten) const;
  void UpdateSelect() const;
  void UpdateRed();
  void drawOnClick() const;
  void ShowSummary(bool shown) const;
  void ShowAllInfo() const;
  static ItemVO::Attributes Gains();

  void OnPicked(const Row<NewItemPo>& food);
  void OnEaten(const std::optional<int>& foodId);
  void OnLevelUp();
  void OnItemsChanged(const ItemList& items);
  void OnItemChanged(const Ptr<ItemVO>& item);

  // Null until a food is picked or the wheel is first filled from a list that is not empty.
  Row<NewItemPo> nowSelectedFoodPo;
};

}  // namespace G
