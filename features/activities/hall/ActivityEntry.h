#pragma once

#include "engine/scene/Component.h"
#include "features/activities/ActivityVO.h"

namespace G {

class ExtendImage;

// What the entries of the hall's two lists have in common. A tap beside its buttons opens the activity's details.
class ActivityEntry : public Component {
 public:
  Ref<ExtendImage> imgIcon, imgTag;
  Ref<Text> txtName, txtProgress, txtCompleted;
  Ref<Button> btnGoTo, btnTakeReward, btnDetail;
  Ref<SceneNode> rewardParent, txtRecommend;
  std::vector<Ref<SceneNode>> star;
  Ptr<ActivityVO> data;
  float movedAt = -1;  // to where a finger may have meant the entry before it

  virtual void setData(const Ptr<ActivityVO>& vo);

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  virtual void onTakeRewardClick() = 0;
  // A reward that waits is taken without a tap, but not asked for again while the answer is out.
  void TakeWaitingReward();
  void setUIGray(bool gray);

 private:
  void setTag(int tag);
  void setStar(int count);
  void showReward();
  void onGoToClick() const;

  bool isGray = false;
};

// The entries that a list has made so far. None is ever removed.
class ActivityEntries {
 public:
  const std::vector<Ref<ActivityEntry>>& All() const { return entries_; }
  Ref<ActivityEntry> Find(int id) const;
  // Fills the activity's entry, which is the node that `make` answers the first time.
  void Show(const Ptr<ActivityVO>& vo, const std::function<Ref<SceneNode>()>& make);
  void Sort(int (*score)(const ActivityVO& vo));  // the highest first

 private:
  std::vector<Ref<ActivityEntry>> entries_;
  bool sorted_ = false;
};

}  // namespace G
