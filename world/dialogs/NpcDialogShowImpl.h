#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

struct CharacterVo;
struct NewLinesPo;
struct NewTaskPo;

// One line of a dialog: who speaks, the text, and the seconds until it goes on by itself.
class NpcDialogShowImpl : public Component {
 public:
  Ref<Text> m_TxtName, m_TxtInfo, m_TxtLastTime;
  Ref<TextureImage> m_RawImage;

  // The two answers of a quest that asks for a choice; none for all other quests.
  static std::vector<std::string> Choices(Row<NewTaskPo> quest, int eventId);

  // `move2Next` runs in every frame after the countdown, until the next line or `Reset`.
  void SetData(const NewLinesPo& line, Row<NewTaskPo> quest, std::function<void()> move2Next);
  void Reset() { _move2NextCall = {}; }

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Frame() override;
  void LateFrame() override;

 private:
  static constexpr float kLineSeconds = 6;
  static constexpr Vector2 vec2ImgSize{512, 512}, kTextureSize{1024, 1024};

  void ShowPlayer(const CharacterVo& looks) const;
  static std::string TextOf(const NewLinesPo& line, Row<NewTaskPo> quest);

  float _lastTime = 0;
  std::function<void()> _move2NextCall;
};

}  // namespace G
