#pragma once

#include "features/games/small/SmallGameUnit.h"

namespace G {

// A fortune stick is drawn by a tap or by shaking the device. The fortune is always the same.
class Divination : public SmallGameUnit {
 public:
  static constexpr char kTemplate[] = "UI/SmallGameView/Divination";

  Ref<SceneNode> rollSign, TitleInfoText, signCanister, handle, rollGroup, rollBg, signRight;
  std::vector<Ref<SceneNode>> sticks;
  Ref<Button> rollBarrellBtn, closeBtn, closeBtn2;
  Ref<SceneNode> signInfo;
  Ref<Text> signLevel, signName, titleText, signRiddleInfo, CloseTip;

  void Init() override;

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Enabled() override { GoOn(); }
  void Frame() override;

 private:
  enum class Step { Idle, Rattling, Drawn, Told };

  void GoOn();  // at the beginning of the step, also after the window was covered
  void ShowIdle(bool idle) const;
  void rollBarrellBtnOnClick();
  void Rattle(const Ref<SceneNode>& effect);
  Routine rollEnd();
  void moveEnd();
  Routine CloseView();

  Step step_ = Step::Idle;
  Vector3 m_oldAcceleration;
};

}  // namespace G
