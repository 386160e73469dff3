#pragma once

#include "util/Names.h"

namespace G {

// Small helpers that several windows share.
class Util_NAD {
 public:
  static inline bool ShowNADLog = false;
  static void LogNad(std::string_view str);

  // Of a digit; any other number is written as it is.
  static std::string NumToChinese(int index);
  static std::string NumToRome(int index);
  static std::string SetStringColor(std::string_view content, std::string_view colorStr);
  static std::string LineFeed(std::string str);
  static bool IsHasCHZN(std::string_view inputData);  // some character is Chinese
  static bool IsAllCN(std::string_view input);
  static std::string GetHeadIconByClan(int clan);  // empty for an unknown clan
  static void SetGOLayer(const Ref<SceneNode>& go, std::string_view layerName);

  static int GetItemNumByItemID(int itemid);
  static int GetMoneyNumByType(int ResourceTypeID);
  static bool canPutinBackpack();  // else the player is told
  // A click shows where to get what is missing now of the cost, one piece at least.
  static void SetItemCellViewOnClick(const Ref<SceneNode>& go, int id, int CostNum);
  // Offers the item for sale, or says that it comes from nowhere.
  static void SHOW_QUICK_BUY_VIEW(int itemid, int num);

  // Puts each part of a weapon on its bone. `failed` comes in place of `callBack` when the weapon can't be had, and
  // neither of them once the model has gone.
  static void bindWeapon(const Ref<SceneNode>& go, int resId, std::function<void()> callBack = {},
                         std::function<void()> failed = {});
  // `callBack` also comes without the controller, but not for a model without an animator.
  static void bindAnimationController(const Ref<SceneNode>& go, std::string_view path,
                                      std::function<void()> callBack = {});
};

}  // namespace G
