/*
 * Ties the task list and its chest to one page, with a separate item type for each although both
 * are filled from the same message type.
 */
#pragma once

#include "features/events/mergeserver/MergeServerPage.h"

namespace G {

struct MergeServerPowerUpItem : MergeServerTaskItem {
  void setData(const msg::HefuPowerUpMsg& task) const;
};

struct MergeServerPowerUpAwardItem : MergeServerChest {
  void SetData(const msg::HefuPowerUpMsg& chest) const;
};

struct MergeServerPowerUpView : MergeServerPageView {
  static constexpr char kTemplate[] = "Template/MergeServer/MergeServerPowerUpView";

  Ref<MergeServerPowerUpItem> powerItem;
  Ref<SceneNode> numRoot;
  Ref<MergeServerPowerUpAwardItem> awardItem;

  void Fields(Binder& b) override;
};

// Tasks of growth, and a chest for doing them all.
class MergeServerPowerUpMediator : public MergeServerPageMediator<MergeServerPowerUpView> {
 public:
  MergeServerPowerUpMediator();

 private:
  // Splits the entries by config type, so a new type other than kChest would be listed as a task.
  void Fill() override;
};

}  // namespace G
