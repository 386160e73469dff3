#pragma once

#include "framework/ModelProxy.h"
#include "ui/Window.h"

namespace G {

class Timer;

// Frames a story like a film: two black curtains, a line of text on the lower one, and a button to skip.
class StoryView : public BaseUIView {
 public:
  static constexpr char kPath[] = "UI/Story/StoryView";

  Ref<Button> btnSkip;
  Ref<Image> blackCurtainUp, blackCurtainDown;
  Ref<Text> txtTalk;

  void startEffect();  // the curtains come in
  void showStoryTalk(const std::string& content, float time);
  void BtnOnClick() { ClearTalk(); }

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Disabled() override { ClearTalk(); }

 private:
  static void SlideIn(SceneNode& curtain, float restY, float from);
  void ClearTalk();

  Ptr<Timer> timer;            // of the line
  float upY_ = 0, downY_ = 0;  // where the curtains rest
};

class StoryViewProxy : public ModelProxy {
 public:
  StoryViewProxy() : ModelProxy("StoryViewProxy") {}
  void Reset() override {}
};

class StoryViewMediator : public WindowMediator<StoryView> {
 public:
  StoryViewMediator();

 private:
  void showView();
  void hideView();
  void Skip();
  void HideCurtains();
  void ShowTalk(const List<std::string>& talk);  // the line, and its milliseconds
};

}  // namespace G
