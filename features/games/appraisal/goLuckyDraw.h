#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// An appraisal wheel that plays on the device alone, with tokens and jade of its own. Its template sets the parts and
// wires the controls to the operations.
class goLuckyDraw : public Component {
 public:
  int index = 23;  // the box of the last draw
  Ref<Image> transparentBox;
  std::vector<Ref<SceneNode>> boxList, chooseBoxList;
  std::vector<Ref<SceneNode>> prizeList;  // the first child of each marks it as drawn
  Ref<Button> btnCancel;
  Ref<Toggle> togUseJade;  // once the tokens are used up
  int token = 10, jade = 10;
  bool cancel = false;
  Ref<Text> texEndTimer;

  void StartLuckyDraw();
  void StartAuto();
  void CancelAuto();
  void chooseIndex(int box);  // where `Move` is to end
  Routine Move();

 protected:
  void Fields(Binder& b) override;
  void Started() override;

 private:
  static constexpr int kBoxes = 14;

  Routine Auto();
  bool CanPay() const;
  bool RequireStake() const;
  void HideMarks() const;
  void MoveTo(const SceneNode& box, float seconds) const;
  void ShowTime(int seconds) const;

  RoutineHandle auto_;
};

}  // namespace G
