#pragma once

#include "config/Entries.h"
#include "ui/Window.h"
#include "ui/lists/DynamicInfinityItem.h"

namespace G {

class DynamicInfinityListRenderer;
class ExtendImage;
class ItemIconCell;
struct AwardRetrievePo;
struct ResourcePointVO;

// A missed activity with what one find-back costs and gives.
class AwardFindItem : public DynamicInfinityItem {
 public:
  Ref<Text> texName, texNum, texCostNum;
  Ref<ExtendImage> imgCostIcon;
  std::vector<Ref<ItemIconCell>> awardList;
  Ref<Button> btnFind;

  void OnRenderer() override;

 protected:
  void Fields(Binder& b) override;

 private:
  static Reward AtOwnLevel(Reward reward);
  static void FindBack(const AwardRetrievePo& po);
};

struct AwardFindView : BaseUIView {
  static constexpr char kTemplate[] = "Template/AwardFind/AwardFind";

  Ref<DynamicInfinityListRenderer> listRenderere;
  Ref<Button> btnClose;
  Ref<Text> texTips;

  void Fields(Binder& b) override;
};

// Lists the activities that can be bought back, and closes when none is left.
class AwardFindMediator : public WindowMediator<AwardFindView> {
 public:
  AwardFindMediator();

 private:
  void Show();
  void PurseChanged(const Ptr<ResourcePointVO>& change);
  void AddSortData();
};

}  // namespace G
