#pragma once

#include "ui/Window.h"
#include "util/Cell.h"

namespace G {

struct QtePo;

// One thing to tap in a quick-time event, inside a ring that drains with the time left.
class StoryQteButton : public Component {
 public:
  Ref<Button> button;
  Ref<Image> image, ring;

  void Show(const QtePo& event, const std::string& normalPic, const std::string& pressedPic);
  void AdvanceEffect(float seconds);
  void Spend();
  bool IsSpent() const;

 protected:
  void Fields(Binder& b) override;
  bool PointerEvent(PointerKind kind, PointerData& data) override;

 private:
  Ref<Sprite> pressed_;
  Ref<SceneNode> idleEffect_;
};

class UIStoryQTEView : public BaseUIView {
 public:
  static constexpr char kPath[] = "UI/Story/UIStoryQTEView";

  Ref<StoryQteButton> m_BtnObj;  // the pattern
  Ref<Image> m_Tip;
  std::vector<Ref<StoryQteButton>> m_Btns;
  std::function<void()> m_Update;

  void Clear();
  Ref<StoryQteButton> AddButton(Vector3 place);

 protected:
  void Fields(Binder& b) override;
  void Frame() override;
};

// Runs a quick-time event, in real time while the story is slowed. Tapped or timed out, it ends alike.
class UIStoryQTEMediator : public WindowMediator<UIStoryQTEView> {
 public:
  UIStoryQTEMediator();

 private:
  static Vector3 getPosByStr(Cell text);
  void showView(int qteId);
  void Build();
  void AddButtons();
  void ShowHint();
  void Update();
  Routine Resolve(Ref<StoryQteButton> button);
  Routine PlayClickEffect(Ref<StoryQteButton> button);
  Routine QTEFailed();
  void End();
  void Resume();

  Row<QtePo> event_;
  Ref<SceneNode> m_clickEffect;     // one at a time
  std::optional<float> m_waitTime;  // seconds left, while a limit runs
};

}  // namespace G
