#pragma once

#include <array>
#include <deque>

#include "ui/BaseUIView.h"

namespace G {

class ChatTextRow;
class GuildAnswerView;
class LongPressEventTrigger;
class PlayerChatBubble;
class RedChatBubble;
struct ChatVO;

// The large chat panel: tabs, the lines of one of them, and the box to write in.
class ChatView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/Chat/ChatTemplate";

  // In the order of `toggleList`. A tab sends on its first channel.
  struct Tab {
    int number;
    const char* toggle;
    std::array<int, 3> channels;
  };
  static const std::array<Tab, 7> kTabs;

  std::array<Ref<Toggle>, 7> toggleList;
  Ref<engine::ToggleGroup> ToggleGroupTab;
  Ref<ScrollView> scrrChat;
  Ref<SceneNode> chatBG;  // the badge for lines that wait
  Ref<Text> txtWaiting, txtTips, inputHolder;
  Ref<SceneNode> nothing;  // stands where nobody has said anything
  Ref<TextInput> input;
  Ref<LongPressEventTrigger> record;
  Ref<Button> btnClose, btnSend, btnExtended, btnKeyBoard, btnVoice, btnSpeaker, btnSetting, btnRedEnvelope, btnHorn,
      btnJoinGuild;
  Ref<Button> btnAutoPlayAudio;
  Ref<SceneNode> autoPlayMark;
  Ref<GuildAnswerView> guildAnswerView;
  std::function<void()> onBGClick;  // a touch has put it back
  // For rows that don't answer their own clicks. A voice row bears the key of its clip as its name.
  std::function<void(const std::string& role)> onPlayerHeadClick;
  std::function<void(const Ref<SceneNode>& row)> onVoiceClick;

  // In place of all rows: the newest of these, which come oldest first.
  void ListLines(std::vector<Ptr<ChatVO>> lines);
  // It waits while the reader is away from the newest end.
  void showNewChat(const Ptr<ChatVO>& vo);
  void setBottomContent(int tab, bool haveCamp, bool haveGuild);
  void ShowQuiz(bool shown) const;
  void ColourTabs() const;
  void speakerOnClick() { SetMode(false); }

  // Out of the way of the extension panel, and back.
  void moveUp() { Place(true); }
  void reSetChatPos() { Place(false); }
  bool IsRaised() const { return !originalPos; }
  void PlayUIShowAni() override;

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Enabled() override;
  void Frame() override;

 private:
  void addChat(const Ptr<ChatVO>& vo, bool setAsLast) const;
  Ref<Component> CreateRow(const Ptr<ChatVO>& vo) const;
  void AddOlder(int most);
  void AddWaiting();
  void ShowBadge() const;
  void ShowNothing() const;
  void Scrolled(float y);
  void ScrollToNewestSoon();
  void Cull() const;
  void SetMode(bool keyboard);
  void ShowInputs(bool shown) const;
  void Place(bool raised);

  Ref<ChatTextRow> simpleChatObj;
  Ref<PlayerChatBubble> leftTemplate, rightTemplate;
  Ref<RedChatBubble> leftRedTemplate, rightRedTemplate;
  std::array<Ref<Text>, 7> tabLabels_;
  Ref<SceneNode> leftBG, centerBG;
  std::deque<Ptr<ChatVO>> chatPool;           // new lines that wait
  std::vector<Ptr<ChatVO>> waitShowChatPool;  // old lines without a row, oldest first
  float initX = 0;
  bool isInKeyBoard = true, isStopAddChat = false, originalPos = true;
  bool speaks_ = true;     // its channel carries voices
  bool settling_ = false;  // new rows are still finding their sizes, which moves the list
};

}  // namespace G
