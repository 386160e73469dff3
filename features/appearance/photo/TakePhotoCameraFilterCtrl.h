#pragma once

#include "engine/draw/ImageEffect.h"
#include "util/Names.h"

namespace G {

enum class TakePhotoFilterType {
  None = 31000,
  BlackWhite,
  Cartoon,
  MagicmirrorThin,
  MagicmirrorFat,
  Warm,
  Gray,
  Pale,
  OldMovie,
  OpenEye,
  DreamLand,
  Recall,
  OldPhoto,
};

// Switches the filters of a camera. Each filter is a list of image effects, which the camera's scene names.
class TakePhotoCameraFilterCtrl : public Component {
 public:
  using Effects = std::vector<Ref<ImageEffect>>;

  static inline TakePhotoFilterType s_FilterType = TakePhotoFilterType::None;

  static void SetFilterType(TakePhotoFilterType type);  // on the main camera, if there is one
  void _SetFilterType(TakePhotoFilterType type);
  void DisableAllFilter() const;
  Effects* GetMonosByType(TakePhotoFilterType type);  // null for None and for what is no filter
  static void SetFilterEnable(const Effects& list, bool value);

 protected:
  void Fields(Binder& b) override;
  void Created() override { DisableAllFilter(); }

 private:
  // In the order of the types.
  static constexpr std::array kLists{
      "m_BlackWhite", "m_Cartoon",  "m_MagicmirrorThin", "m_MagicmirrorFat", "m_Warm",   "m_Gray",
      "m_Pale",       "m_OldMovie", "m_OpenEye",         "m_DreamLand",      "m_Recall", "m_OldPhoto"};

  std::array<Effects, kLists.size()> lists_;
};

}  // namespace G
