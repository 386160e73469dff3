#pragma once

#include "framework/EmberFacade.h"
#include "framework/ModelProxy.h"
#include "ui/widgets/Claim.h"

namespace G {

struct LevelGiftVO {
  int id = 0;
  int level = 0;
  std::string AwardString;  // "item|count,item"
  Claim state = Claim::NotYet;
};

// The gifts at set levels. The track is switched off: the server is still asked, but nothing fills the list.
class Welfare_Panel_LevelGiftProxy : public ModelProxy {
 public:
  Welfare_Panel_LevelGiftProxy() : ModelProxy("Welfare_Panel_LevelGiftProxy") {}
  static Ref<Welfare_Panel_LevelGiftProxy> Instance() { return EmberFacade::Proxy<Welfare_Panel_LevelGiftProxy>(); }
  void Reset() override;

  std::vector<Ptr<LevelGiftVO>> LevelGiftDataList;
  bool redPoint = false;

  void setData(const std::string& idState);  // the ids of the claimed ones: "1,2"
  static void RequestLevelRward();
  void RequestGetLevelRward(int id);

 private:
  void rankItemData();
};

}  // namespace G
