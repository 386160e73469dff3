#pragma once

#include "hud/entries/EntryButtons.h"
#include "ui/BaseUIView.h"

namespace G {

class ExtendImage;
struct ActivityNotifyMessageVo;

// An activity that has begun. A tap takes the player there.
class MainActivityTipItem : public Component {
 public:
  Ref<Button> btn;
  Ref<ExtendImage> icon, imgActivity;
  Ref<SceneNode> effectRoot;

  void setData(const Ptr<ActivityNotifyMessageVo>& vo);
  void onItemClick() const;

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  Ptr<ActivityNotifyMessageVo> data;
};

// At the right edge, in the open world: the tips of running activities, and four fixed entries.
class MainActivityTipsView : public BaseUIView {
 public:
  Ref<SceneNode> layout, sprintEffectRoot;
  Ref<MainActivityTipItem> activityTemplate;
  Ref<Button> btnSsFeQdActivity, btnSprint, btnExcitingActivity, btnRotateActivityPlan;
  Ref<ExtendImage> btnSprintIcon, btnSprintDes;
  bool isSkill = true;  // the lower right corner shows the skills

  void setEntryState();
  void StartMove(bool toSkill);  // it makes room for the growth entries
  void ResetPos();

  void UpdateInternal() override;

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  void ShowSprint() const;
  static void CheckGangBattleTip();

  engine::Tween moveTween;
  float initX = 0;
  EntriesSeen seen_;
};

}  // namespace G
