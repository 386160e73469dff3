#pragma once

#include <deque>

#include "ui/Window.h"

namespace G {

class TextPic;

// Shows announcements one at a time, and closes after the last.
class SystemBroadcastView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/SystemBroadcast/SystemBroadcastTemplate";
  Ref<FadeGroup> bg;
  Ref<TextPic> txtContent;

  void addContent(std::string_view s);

 protected:
  void Fields(Binder& b) override;
  void Started() override;
  void Frame() override;

 private:
  static constexpr float kShownSeconds = 5, kFadeSeconds = 0.5f;

  void checkContent();
  void showContent(const std::string& s);
  void EndContent();

  std::deque<std::string> queContent;
  bool isInAnim = false;
};

// Hands the announcements of all features to the banner.
class SystemBroadcastViewMediator : public WindowMediator<SystemBroadcastView> {
 public:
  SystemBroadcastViewMediator();

 private:
  void Announce(const std::string& text);

  std::vector<std::string> waiting_;  // while the window loads
};

}  // namespace G
