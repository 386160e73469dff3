#pragma once

#include "features/welfare/fourteendays/FourteenDayLeaves.h"
#include "ui/BaseUIView.h"

namespace G {

// The days as an accordion: one leaf at most is open. The strip follows the finger and glides out.
class FourteenDayView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/FourteenDay/FourteenDayView";

  Ref<ScrollView> loop;
  Ref<FourteenDayItemView> itemTemplate;
  Ref<FourteenDaySignView> signTemplate;
  Ref<Button> btnClose;
  std::vector<Ref<IFourteenDay>> listRewardItem;

  // The leaves are made once: a later list of another length changes nothing.
  void SetData(const std::vector<Ptr<FourteenDayVO>>& days);
  void MoveToDay(int day);  // from 1; an open leaf stays

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Frame() override;
  bool PointerEvent(PointerKind kind, PointerData& data) override;

 private:
  static constexpr float kNarrow = 110, kWide = 670, kWideChild = 596;

  struct Snap {
    Vector2 from, to;
    float time = 0;
  };

  static bool IsOpen(const IFourteenDay& leaf);
  void Tap(int index);
  Routine PlayAnim(int index);
  void Widen(const IFourteenDay& leaf, float by) const;
  void SetWidth(const IFourteenDay& leaf, float width) const;
  UiRect& Strip() const;
  void Shift(float by) const;
  void StartMoveItem(int index);
  void SnapTo(float offset);
  void StepSnap();
  void StepGlide();

  std::optional<Snap> snap_;
  float dragSpeed = 0, dir = 1;
  bool isDrag = false, stopMove = true;
};

}  // namespace G
