#pragma once

#include <deque>

#include "config/KLocalization.h"
#include "ui/BaseUIView.h"
#include "util/Format.h"
#include "util/Singleton.h"

namespace engine {
class Text;
}

namespace G {

// A line of text that rises and fades away.
class Poptip : public BaseUIView {
 public:
  Ref<FadeGroup> cg;
  Ref<Text> text;

 protected:
  void Fields(Binder& b) override;
  void Created() override;
};

// Floating tips. They wait for their turn: a new one rises every 0.3 seconds and pushes the older ones up.
class PopTips : public Singleton<PopTips> {
 public:
  static void ShowPopTips(const Str& text);
  static void ShowItems(int itemId, int num, bool ignoreLevel = false);
  static bool JudgeArriveLevel();
  static bool IsBeingDrawn(int itemId);  // a draw must not give away what it brings before its animation does
  static bool HasWaiting() { return !Instance().m_popList.empty(); }
  static void update();  // every frame

 private:
  static constexpr std::size_t kMostWaiting = 20;
  static constexpr float SPEED = 180;  // units a second
  static constexpr float GAP = 54;     // between two tips

  struct PoptipData {
    std::string text;
    int itemId = -1;  // -1: a plain text
    int itemNum = -1;
  };

  void Queue(PoptipData tip);
  void Show(const PoptipData& next);
  void Rise();

  std::vector<Ref<Poptip>> poptipList;  // on screen, oldest first
  std::deque<PoptipData> m_popList;
  int m_popCD = 0;  // frames until the next one
  Ref<SceneNode> m_parent;
};

// Floats a localized text, filled with the arguments.
template <class... Args>
void Tip(int textId, const Args&... args) {
  PopTips::ShowPopTips(Format(KLocalization::GetLocalString(textId), args...));
}

}  // namespace G
