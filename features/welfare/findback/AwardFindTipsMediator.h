#pragma once

#include "ui/Window.h"

namespace G {

class ExtendImage;
struct AwardRetrievePo;

struct AwardFindTipsView : BaseUIView {
  static constexpr char kTemplate[] = "Template/AwardFind/AwardFindTips";

  Ref<Text> texActivityName, texActivityNum, texFindNum, texCostNum, texCostName;
  Ref<ExtendImage> imgCostIcon;
  Ref<Button> btnClose, btnReduce, btnAdd, btnCancel, btnFind;

  void Fields(Binder& b) override;
};

// Asks how many find-backs to buy, beginning with as many as the player can pay.
class AwardFindTipsMediator : public WindowMediator<AwardFindTipsView> {
 public:
  AwardFindTipsMediator();

 private:
  void Show(int retrieveId);
  void BindButtons();
  void PurseChanged();
  void Choose(int number);
  void Buy();

  Row<AwardRetrievePo> po;
  int findNum = 1, maxNum = 0;
};

}  // namespace G
