#pragma once

#include <deque>

#include "ui/Window.h"

namespace G {

class TextPic;
struct FlyingLine;

// A line that flies from right to left, and is gone when it has crossed the screen.
class ChatOnScreenItemView : public Component {
 public:
  Ref<TextPic> label;
  int speed = 0;  // units a second
  int posY = 0;   // its lane
  float length = 0;

  void setData(int speedX, float width, int x, int y);
  float RightEdge() const;

 protected:
  void Fields(Binder& b) override;
  void Frame() override;
};

class ChatOnScreenView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/Chat/ChatOnScreen/ChatOnScreenTemplate";
  static constexpr int line = 30;  // lanes

  std::vector<Ref<ChatOnScreenItemView>> flying;  // oldest first
  std::function<void()> eachFrame;

  void addItem(std::string text);

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Frame() override;

 private:
  int NextLane();
  int StartIn(int lane, float width) const;

  Ref<ChatOnScreenItemView> chatOnSreenItemTemplate;
  std::vector<int> randOutListY;  // the lanes that this round hasn't used
};

// Lets chat lines and short texts fly over the scene.
class ChatOnScreenMediator : public WindowMediator<ChatOnScreenView> {
 public:
  ChatOnScreenMediator();

 private:
  void Closed() override { queChatOnScreen.clear(); }
  void Show(const FlyingLine& line);
  void addChat(std::string text);
  void playAnim();

  std::deque<std::string> queChatOnScreen;  // here, so that none is lost while the window loads
};

}  // namespace G
