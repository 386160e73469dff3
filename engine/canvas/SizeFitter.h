/*
 * Declares a widget that decides for each axis separately whether the length is left alone or
 * taken from the layout; index 0 is horizontal, index 1 vertical.
 */
#pragma once

#include "engine/core/EnumNames.h"
#include "engine/scene/Component.h"

namespace engine {

// Gives its node the size that its content wants.
class SizeFitter : public Widget {
 public:
  enum class Fit { Free, Min, Preferred };

  Fit Horizontal() const { return fits_[0]; }
  Fit Vertical() const { return fits_[1]; }
  void SetFits(Fit horizontal, Fit vertical);

 protected:
  void Fields(Binder& b) override;
  bool Arranges() const override { return true; }
  void Arrange(int axis) override;

 private:
  // Free on both axes until set, so a new fitter changes no size.
  std::array<Fit, 2> fits_{Fit::Free, Fit::Free};
};

constexpr auto EnumTable(SizeFitter::Fit) {
  using enum SizeFitter::Fit;
  return std::to_array<EnumEntry<SizeFitter::Fit>>({{Free, "Free"}, {Min, "Min"}, {Preferred, "Preferred"}});
}

}  // namespace engine
