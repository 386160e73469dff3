#pragma once

#include "framework/DataModelManager.h"
#include "ui/Window.h"

namespace G {

struct GameSystemPo;

class ActivityOpenTipsView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/ActivityOpenTips/ActivityOpenTips";

  Ref<Button> btnClose, btnOk;
  Ref<Text> txtTitle, txtMsg;

 protected:
  void Fields(Binder& b) override;
};

// Tells of the activities that have begun, one after the other, and offers to go there.
class ActivityOpenTipsMediator : public WindowMediator<ActivityOpenTipsView>, public IDataModel {
 public:
  ActivityOpenTipsMediator();
  void Reset() override { waiting_.clear(); }

 private:
  static bool IsTakingPart(int id);
  static bool IsSilentHere(const GameSystemPo& activity);

  void Show(int id);
  void OfferNext();
  void Ask();
  void Fill();
  void Withdraw(int id);
  void OnSceneChange(int sceneId);
  void Go();

  Row<GameSystemPo> activityPo;  // on show
  std::vector<Row<GameSystemPo>> waiting_;
};

}  // namespace G
