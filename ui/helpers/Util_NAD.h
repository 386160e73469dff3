#pragma once

#include "util/Names.h"

namespace G {

// Small helpers that several windows share.
class Util_NAD {
 public:
  static inline bool ShowNADLog = false;
  static void LogNad(std::string_view str);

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
