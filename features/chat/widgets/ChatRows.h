#pragma once

#include "engine/core/Values.h"
#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class ExtendImage;
class TextPic;
struct ChatVO;

// A row of a chat list.
class ChatItemView : public Component {
 public:
  Ptr<ChatVO> data;

  void setData(const Ptr<ChatVO>& vo) { data = vo; }
  void show(bool value) const { Node().SetActive(value); }

  // Of what a reader sees, in the label's font.
  static float TextWidth(std::string_view text, const Text& label);
  // With the emotions in another size, such as "x=40 y=40 width=1.1".
  static std::string WithEmotionSize(std::string text, std::string_view size);
};

// A line of the game or of an operator: text alone.
class ChatTextRow : public ChatItemView {
 public:
  Ref<TextPic> label;

  static Ref<ChatTextRow> Create(const Ref<ChatTextRow>& template_, const Ptr<ChatVO>& vo);

 protected:
  void Fields(Binder& b) override;

 private:
  Ref<engine::LayoutHint> size_;
};

// A line in a speech bubble, beside the head of its speaker.
class ChatBubble : public ChatItemView {
 public:
  Ref<Button> headRoot;
  Ref<ExtendImage> chatBG;
  Ref<TextPic> text;
  Ref<Text> txtName;

 protected:
  void Fields(Binder& b) override;
  void Fill(const Ptr<ChatVO>& vo, const Ref<SceneNode>& head);

 private:
  void ShowSpeaker() const;
};

// What a player has written or spoken. The template decides on which side it stands.
class PlayerChatBubble : public ChatBubble {
 public:
  Ref<Button> btnVoice;
  Ref<SceneNode> hornRoot, horn, husband, wife;
  Ref<Text> txtSeconds;

  // The caller names and places it. marry: with the mark of husband or wife.
  static Ref<PlayerChatBubble> Create(const Ref<PlayerChatBubble>& template_, const Ptr<ChatVO>& vo,
                                      bool marry = false);
  void PulseHorn() const;

 protected:
  void Fields(Binder& b) override;

 private:
  void ShowVoice();
};

// A red packet. key: the line's own text is its password, and is shown.
class RedChatBubble : public ChatBubble {
 public:
  static Ref<RedChatBubble> Create(const Ref<RedChatBubble>& template_, const Ptr<ChatVO>& vo, bool key, bool left);
};

// Sizes a bubble to its text, and the row to the bubble.
class ChatBubbleFit : public Component {
 protected:
  void Fields(Binder& b) override;
  void Started() override;
  void RectChanged() override { resized_ = true; }
  void Frame() override;

 private:
  void FitBigEmotion() const;

  Ref<Image> bg;
  Ref<TextPic> text_;
  Ref<engine::LayoutHint> textSize_;
  bool resized_ = false;
};

}  // namespace G
