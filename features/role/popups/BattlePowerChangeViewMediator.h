#pragma once

#include "features/role/popups/BattlePowerChangeView.h"
#include "framework/DataModelManager.h"
#include "ui/Window.h"
#include "util/IdNumberVo.h"

namespace G {

// Shows the changes of the role's total power; those that come close together, as one.
class BattlePowerChangeViewMediator : public WindowMediator<BattlePowerChangeView>, public IDataModel {
 public:
  BattlePowerChangeViewMediator();
  void Reset() override {
    isWaitShow = false;
    needShow = true;
  }

 private:
  void Report(const Ptr<IdValueVO<std::int64_t, std::int64_t>>& totals);  // the old and the new
  void ShowWaiting();
  void SetCovered(bool covered);
  void OnStoryStart() { SetCovered(true); }
  void OnStoryEnd() { SetCovered(false); }
  void Place();

  bool needShow = true;  // no dialog or story covers the screen
  bool isWaitShow = false;
  std::int64_t recentNewPower = 0, recentChange = 0;
};

}  // namespace G
