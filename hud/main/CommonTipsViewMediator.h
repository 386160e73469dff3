#pragma once

#include <deque>

#include "framework/DataModelManager.h"
#include "hud/main/CommonTips.h"
#include "hud/main/CommonTipsView.h"
#include "ui/Window.h"

namespace G {

// Shows gain tips one at a time. A feature may reserve the next turn while it plays an effect of its own.
class CommonTipsViewMediator : public WindowMediator<CommonTipsView>, public IDataModel {
 public:
  CommonTipsViewMediator();
  void Reset() override;

 private:
  static constexpr char kCloseTimer[] = "CommonTipsCloseCD";

  struct Gain {
    CommonTipsType kind;
    Any body;
  };

  void OnGain(const Any& body, const Str& kind);  // a `CommonTipsType`, and what that brings
  void Admit(const Gain& gain);
  bool IsBusy() const;
  void Init(CommonTipsType kind);
  void Fill(const Gain& gain);
  void ShowMount(int dressId);
  void ShowReward(const Ptr<GetRewardTips>& tips);
  void ShowNext();
  void ShowWaiting();
  void GoOn();
  void CloseTips();
  void HideView();
  static int IdIn(const Any& body);

  bool isShowTime = false;                                // from the request for the window on
  CommonTipsType occupyType = CommonTipsType::Normalize;  // the reserved kind
  std::deque<Gain> showQueue;
};

}  // namespace G
