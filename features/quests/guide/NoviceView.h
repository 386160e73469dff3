#pragma once

#include "ui/BaseUIView.h"
#include "world/effects/EffectSlot.h"

namespace G {

class NoviceFocusEffect;
struct NewbiePo;

// How much a step forces the player.
struct NoviceType {
  static constexpr int NoneForce = 0, NoneForce1 = 4;  // no mask; it ends by itself
  static constexpr int Force = 1;
  static constexpr int HalfForce = 2;  // the third tap on the mask skips it
  static constexpr int NoForce = 3;    // the first one does
};

// The text of a step, with an arrow to its target and the guide's figure.
class NoviceMessageBox : public Component {
 public:
  static constexpr char kTemplate[] = "UI/NoviceView/NoviceMessageBox";

  Ref<SceneNode> m_jiantou, m_messageBg, m_girl;
  Ref<Text> m_msgText;

  void SetMessagePos(const SceneNode& target, int triggering) const;
  void DoBgTweener(bool open, const std::string& message = {});

 protected:
  void Fields(Binder& b) override;

 private:
  static constexpr Vector3 m_textLeftPos{-50, 0, 0}, m_textRightPos{50, 0, 0};
  static constexpr Vector3 m_girlLeftPos{-130, 20, 0}, m_girlRightPos{130, 20, 0};
  static constexpr Vector3 m_girlLeftEula{0, 180, 0}, m_girlRightEula{};

  // From the target to the box, and the arrow's turn.
  struct Side {
    Vector2 way;
    Vector3 turn;
  };
  static Side SideFor(Vector2 target, const Rect& screen, bool alwaysAbove);

  Tween m_bgT, m_girlT;
};

// One step of the walkthrough: finds its target by path, masks the rest, and waits until the player uses it.
class NoviceView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/NoviceView/NoviceView";
  static constexpr int ClickMax = 3;
  static constexpr float NoviceTime = 3;

  Ref<SceneNode> m_mask, m_bigMask;
  Ref<NoviceMessageBox> m_messageBox;  // from the first step with a text on
  std::function<void(int group, int step, int buriedPointId, int jumpOver)> m_actClicked;  // a step has ended

  void StartDoNovice(Row<NewbiePo> np);  // ignored while one is shown
  void ResetLayer();                     // ends it

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void FixedFrame() override;

 private:
  static Routine ShowAtFrameEnd(Ref<NoviceView> view, Row<NewbiePo> np);
  void ShowStep(Row<NewbiePo> np);
  bool FindTarget();
  bool UsesMask() const;
  void ShowMessage();
  void PlaceMessage() const;
  void PlayEffects();
  void Listen();
  void ResetToggleLayer(bool isOn);
  bool IsTargetLost() const;
  void CountTap();

  Ref<NoviceFocusEffect> m_focus;
  Row<NewbiePo> m_np;
  Ref<SceneNode> m_selectedObj;
  std::function<void()> stopListening_;  // none for a target without a known event
  std::vector<EffectSlot> m_effctsDic;
  RoutineHandle m_timerCounter;
  int ClickCount = 0, m_jumpOver = 0;
  bool m_isDoing = false;
};

// Hears the clicks on a target beside its own handler.
class NoviceClickCatcher : public Component {
 public:
  Event<> clicked;

 protected:
  bool PointerEvent(PointerKind kind, PointerData& data) override;
};

}  // namespace G
