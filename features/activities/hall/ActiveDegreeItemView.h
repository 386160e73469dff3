#pragma once

#include "features/activities/hall/ActivityEntry.h"

namespace G {

class RedPointItem;

// The entry of an activity that earns live points.
class ActiveDegreeItemView : public ActivityEntry {
 public:
  Ref<Text> txtActivePoint;
  Ref<SceneNode> effect;  // points the entry out
  Ref<SceneNode> GobjEffectGetRewardNode, GobjEffectFinishRewardNode;
  Ref<RedPointItem> redPoint;

  void setData(const Ptr<ActivityVO>& vo) override;
  void ShowEffect(bool isShow) const;

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Frame() override;
  void onTakeRewardClick() override;

 private:
  static constexpr char EFFECT_GET_REWARD_NAME[] = "ui_giftbox_01", EFFECT_FINISH_REWARD_NAME[] = "ui_giftbox_02";
  static constexpr char TIMER_TAKE_REWARD_DELAY_KEY[] = "ActiveDegressItemView.TimerTakeRewardDelay";
  static constexpr float TIMER_TAKE_REWARD_DELAY_TIME = 0.3f;

  static bool Waits(const ActivityVO& activity);  // for its reward to be taken
  void setActivityState();
  void ShowPeculiarities();
  void OfferToGuide(int guideId) const;
  void ClipGift() const;
};

}  // namespace G
