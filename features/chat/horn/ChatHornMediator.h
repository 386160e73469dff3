#pragma once

#include "ui/Window.h"

namespace G {
struct ChatInsertion;

class LongPressEventTrigger;

class ChatHornView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/Chat/ChatHornTemplate";

  Ref<Button> exitBtn, otherBtn, stallBtn, emotionBtn, sendBtn;
  Ref<TextInput> inputField;
  Ref<Text> endNumberText, hornCountText;
  Ref<LongPressEventTrigger> speakerLongPressEventTrigger;

 protected:
  void Fields(Binder& b) override;
};

// The window in which the player writes a line for the loudspeaker.
class ChatHornMediator : public WindowMediator<ChatHornView> {
 public:
  ChatHornMediator();

  static bool isMax(std::string_view str);  // longer than the loudspeaker takes
  // Records a line as long as a button is held, if the player has a loudspeaker.
  static void speakerLongPressEventTriggerOnClick(bool isStop);

 private:
  void Show();
  void InitUIEvent();
  void showHorn();
  void inputValueChangedEvent(const std::string& str);
  void Insert(const ChatInsertion& insertion);
  static bool HoldsHorn();
  void sendOnClick();
  void sendChat();
  void OnExitclick();
  void Close() { view.Close(); }
};

}  // namespace G
