#pragma once

#include "ui/BaseUIView.h"
#include "util/Format.h"

namespace engine {
class Text;
}

namespace G {

// A line of text that rises in the middle of the screen and fades away.
class Poptip : public BaseUIView {
 public:
  Ref<Text> text;

 protected:
  void Fields(Binder& b) override;
  void Created() override;
};

// Floating tips. They wait for their turn: a new one rises every 0.3 seconds and pushes the older ones up.
class PopTips {
 public:
  static void ShowPopTips(const Str& text);
  static void ShowItems(int itemId, int num, bool ignoreLevel = false);
  static bool JudgeArriveLevel();
  static void update();  // every frame

  // The localized text of that id.
  static std::string TextOf(int textId);
};

// Floats a localized text, filled with the arguments.
template <class... Args>
void Tip(int textId, const Args&... args) {
  PopTips::ShowPopTips(Format(PopTips::TextOf(textId), args...));
}

}  // namespace G
