#pragma once

#include "engine/scene/Component.h"
#include "features/guild/GuildAnswerVO.h"
#include "util/Names.h"
#include "util/RateGate.h"

namespace engine {
class FadeGroup;
}

namespace G {

// The guild's quiz in the chat window: the wait for a question, the question with its countdown, or the answer. Who
// answers stands still.
class GuildAnswerView : public Component {
 public:
  Ref<Text> txtContent, txtTime, txtReveal;
  Ref<Image> slider;
  Ref<SceneNode> tranCount, tranReveal;
  Ref<engine::FadeGroup> cg;
  std::function<void()> countTimeEnd;

  void showView(const GuildAnswerVO& vo);
  void setTransparent(bool value) const;  // it goes on counting

 protected:
  void Fields(Binder& b) override;
  void Enabled() override;

 private:
  void showPlayer(std::string_view names) const;
  void startTimeCount();
  Routine CountTime();
  void ShowTime() const;

  float countTime = 0;
  float end_ = 0;  // of the question
  RateGate ends_;
};

}  // namespace G
