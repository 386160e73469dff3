#pragma once

#include <deque>

#include "ui/Window.h"
#include "util/IdNumberVo.h"

namespace G {

// A message that scrolls through the bar from right to left, and goes a second after it has left it.
class HornAnim : public Component {
 public:
  void playAnim(const std::string& s);

 protected:
  void Frame() override;

 private:
  static constexpr float speed = 40;  // units a second
  static constexpr float barWidth = 450;

  float moveLeft = 0;  // the way still to go
  bool startMove = false;
};

class HornView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/Horn/HornBarTemplate";
  Ref<SceneNode> contentMask;  // holds one message at most
  Ref<Text> txtName;
  // While no message is on its way: each frame, and when the bar may go.
  std::function<void()> onFree, onMayHide;

  void Play(const std::string& name, const std::string& s) const;

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Enabled() override;
  void Frame() override;

 private:
  bool IsFree() const { return contentMask->ChildCount() == 0; }
  void checkEmptyAndHide();

  Ref<SceneNode> hornAnimTemplate;
};

// Shows loudspeaker lines and announcements in the bar, one at a time.
class HornMediator : public WindowMediator<HornView> {
 public:
  using Post = IdValueVO<std::string, std::string, bool>;  // name, text, whether it jumps the queue
  static constexpr std::size_t kMostWaiting = 100;

  HornMediator();

  // Queues a message, for whenever the bar is there next.
  void setData(std::string name, std::string content) { addHorn({std::move(name), std::move(content), false}); }

 private:
  void Closed() override { listHorn.clear(); }
  void OnPost(const Ptr<Post>& post);
  void addHorn(Post post);
  void PlayNext();

  std::deque<Post> listHorn;  // here, so that none is lost while the bar loads
};

}  // namespace G
