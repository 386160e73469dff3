#pragma once

#include "features/events/newarea/NewAreaPage.h"
#include "ui/lists/DynamicInfinityItem.h"

namespace G {

class DynamicInfinityListRenderer;

// What the rows of the spending, function and investment rewards have. Each is bound to a `Ptr<ItemDataPo>`.
struct NewAreaRewardRow : DynamicInfinityItem {
  Ref<Text> titleText, txtDes;
  Ref<Text> weiDaDao;  // not reached, or taken
  Ref<SceneNode> iconFather;
  Ref<Button> lingQuBtn;

  // Gives the list a row for each reward of the activity.
  static void Fill(DynamicInfinityListRenderer& list, Row<StartSLabelPo> po);

  void Fields(Binder& b) override;

 protected:
  // `describedBy` is the id of the activity that lends its subtitle.
  void ShowReward(const ItemDataPo& row, int describedBy, const NewAreaCellLook& look = {});
  void OfferClaim(bool ready, int kind, const std::string& key);
};

}  // namespace G
