/*
 * Switches image effects on a camera so that the effects of one filter at most are on. A type
 * becomes an index into the lists, which the scene fills by name, and the last type set is shared
 * by all cameras through a static.
 */
#include "features/appearance/photo/TakePhotoCameraFilterCtrl.h"

#include "engine/scene/Binder.h"
#include "engine/space/Camera.h"

namespace G {

void TakePhotoCameraFilterCtrl::SetFilterType(TakePhotoFilterType type) {
  if (const auto camera = Camera::Main()) camera->Node().GetOrAdd<TakePhotoCameraFilterCtrl>()->_SetFilterType(type);
}

void TakePhotoCameraFilterCtrl::_SetFilterType(TakePhotoFilterType type) {
  // Off before on, so an effect that two filters share ends up on.
  DisableAllFilter();
  if (const Effects* list = GetMonosByType(type)) SetFilterEnable(*list, true);
  s_FilterType = type;
}

void TakePhotoCameraFilterCtrl::DisableAllFilter() const {
  for (const Effects& list : lists_) SetFilterEnable(list, false);
}

TakePhotoCameraFilterCtrl::Effects* TakePhotoCameraFilterCtrl::GetMonosByType(TakePhotoFilterType type) {
  using enum TakePhotoFilterType;
  if (type < BlackWhite || type > OldPhoto) return nullptr;
  // The lists start at BlackWhite, 31001, so Cartoon, 31002, is at index 1.
  return &lists_.at(static_cast<int>(type) - static_cast<int>(BlackWhite));
}

void TakePhotoCameraFilterCtrl::SetFilterEnable(const Effects& list, bool value) {
  for (const auto& effect : list) {
    // A list may have empty places.
    if (effect) effect->SetEnabled(value);
  }
}

void TakePhotoCameraFilterCtrl::Fields(Binder& b) {
  // Pairs by position, so names, lists and enum must keep one order.
  for (std::size_t i = 0; i < kLists.size(); ++i) b.Field(lists_.at(i), kLists.at(i));
}

}  // namespace G
