#pragma once

#include "features/items/ItemVO.h"
#include "ui/BaseUIView.h"

namespace G {

class ItemCell;
struct WuXueVo;

// A gained item that is offered for use.
struct GetItemVo {
  Ptr<ItemVO> itemVo;  // of a martial art, only its item id
  int getItemNum = 1;
  Ptr<WuXueVo> wuXueVo;
  int positionId = 0;  // the skill slot that the martial art is meant for
};

// The pop-up that rises from the bag's button. Equipment and martial arts count down to their use.
class QuickUseView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/QuickUse/QuickUse";

  Ref<Button> btnClose, btnQuickUse;
  Ref<Text> txtItemName, textTime;
  Ref<ItemCell> itemCell;
  std::function<void()> hideAction, useAction;

  void UpdateView(const GetItemVo& offer);
  void setAlpha(bool value);
  void StopUpdate() { waitSeconds = 0; }
  void PlayUIShowAni() override;
  void PlayUIHideAni() override;

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Frame() override;

 private:
  static constexpr int kGuidedItem = 105194;
  static constexpr Vector3 kSmall{0.2f, 0.2f, 0.2f};

  void BtnQuickUseOnClick();
  void Fly(Vector3 to, Vector3 scale, float opacity, std::function<void()> landed);
  void StartGuides() const;
  static void SendNovice();

  Row<NewItemPo> offered_;
  Vector3 bagPackWorldPos;
  Vector3 restPos_;     // in its layer
  int waitSeconds = 0;  // 0 while nothing counts down
  float m_time = 0;     // of the countdown's last step
  bool opaque_ = true;
  Tween move_, scale_, fade_;
  bool rising_ = false;
};

}  // namespace G
