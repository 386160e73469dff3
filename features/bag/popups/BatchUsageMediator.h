#pragma once

#include "features/items/ItemVO.h"
#include "ui/Window.h"

namespace G {

class ItemCell;
struct StackToUse;

struct BatchUsageView : BaseUIView {
  static constexpr char kTemplate[] = "Template/BagPack/BatchUsageView";

  Ref<Button> btnClose, btnAdd, btnSub, btnUse;
  Ref<ItemCell> itemCell;
  Ref<Text> txtName, txtNum;
  Ref<Slider> m_slider;

  void Fields(Binder& b) override;
};

// Asks how many of a stack to use. Chests go on to the choice of their reward.
class BatchUsageMediator : public WindowMediator<BatchUsageView> {
 public:
  BatchUsageMediator();

 private:
  void ShowView(const StackToUse& use);
  void CloseView() { view.Close(); }
  void AddEvent();
  void UpdateView();
  void OnSliderValueChangeHandle(float value);
  void MoveSlider(int count);
  void SetCount(int count);
  void OnUseClick();

  Ptr<ItemVO> itemVo;
  int m_selectNum = 1;
};

}  // namespace G
