#pragma once

#include "ui/BaseUIView.h"

namespace G {

class AppraisalVO;
class ExtendImage;
class ItemCell;

// One prize slot of the appraisal's ring.
struct AppraisalItemView : Component {
  Ref<SceneNode> effect, normal, special, cheng;
  Ref<ItemCell> itemCell;
  Ref<ExtendImage> imgNum;
  int index = 0;

  void Fields(Binder& b) override;
  void SetIndex(int slot);
  void SetData(const AppraisalVO& vo) const;
  void SetEffectOn(int timesWon) const;
  void SetEffectoff() const;
};

// One reward for the week's number of draws.
struct AppraisalRewardItem : Component {
  Ref<ItemCell> itemCell;
  Ref<SceneNode> redPoint;
  Ref<Text> text;

  void Fields(Binder& b) override;
};

// The page of the appraisal draw: a highlight runs round a ring of prizes and stops on those that were won.
class AppraisalView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/Appraisal/AppraisalView";
  static constexpr char kFreeTimer[] = "AppraisalFreeTimer";
  static constexpr int kManyDraws = 10, kManyDrawsCost = 9;  // for the price of so many

  Ref<Text> texWish, texPlusTime, texOrder, texTimes, texFreeTimer, txtJade, texOneAppraisal, texAutoAppraisal;
  Ref<Button> btnOneAppraisal, btnFreeAppraisal, btnAutoAppraisal;
  Ref<ExtendImage> imgOneAppraisal, imgAutoAppraisal;
  Ref<SceneNode> mask;  // takes all touches while a draw is under way
  Ref<Slider> slider;
  Ref<Image> imgWish;
  std::vector<Ref<AppraisalItemView>> prizes;  // clockwise from the top left
  std::vector<Ref<AppraisalRewardItem>> rewards;

  Ref<SceneNode> sweepPanel, awardParent;
  Ref<Button> closeSweep, btnContinue;
  Ref<Text> texContinueNum, texSweepOrder;

  float tempTimer = 0.02f;  // seconds from slot to slot
  std::function<void(int reward)> onRewardPressed;
  std::function<void(int prizes)> onDrawShown;

  void Init() const;
  void SetData(const AppraisalVO& vo);
  void SetAccumulate(const AppraisalVO& vo) const;
  void SetOwn2(int count) const;
  void SetTexTimes(int draws) const;
  void SetTxtWish(int wish) const;
  void SetSlider(const AppraisalVO& vo) const;
  void SetOrder(const AppraisalVO& vo) const;
  void SetLeftTime(int seconds) const;
  void SetDrawLabels(const AppraisalVO& vo) const;
  void SetFreeTimes();
  void ShowSweepPanel() const;

  void StartAnim() { ShowDraw(); }
  void ShowDraw();

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Enabled() override;

 private:
  Routine SelectPrize();
  void HideSelect(int idx, bool first) const;
  int ShowFreeTime() const;

  std::vector<Ref<SceneNode>> grid_;  // row by row; its border is the ring
};

}  // namespace G
