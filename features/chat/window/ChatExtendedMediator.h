#pragma once

#include <set>

#include "features/chat/ChatInput.h"
#include "features/chat/ChatMarkup.h"
#include "ui/Window.h"

namespace G {

class TextPic;
struct ItemVO;

enum class ChatExtendScrollType { EMOTION = 1, QUICK_MESSAGE, HISTORY, EQUIP, BIG_EMOTION };

// A phrase, or a line sent before.
struct ChatPhraseRow : Component {
  Ref<Button> button;
  Ref<TextPic> label;

  void Fields(Binder& b) override;
};

class ChatExtendedView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/Chat/ChatExtendedTemplate";

  Ref<Button> exitBtn;
  std::vector<Ref<Toggle>> toggles;  // by tab
  Ref<ScrollView> emoticonScrollView, textScrollView, equipScrollView, bigEmoticonScrollView;
  Ref<ChatPhraseRow> listIdxTemplate;
  Ref<SceneNode> nothing;  // stands where the player has said nothing yet

  void SetScrollViewActive(ChatExtendScrollType tab) const;
  void SourceTypeShow(ChatInputTargetUI target) const;
  // Adds those of the kind that have no cell yet: their pictures come one by one.
  void showEmotionList(const ChatMarkup::Emotions& emotions, bool big,
                       const std::function<void(const std::string&)>& chosen);

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Started() override;

 private:
  Ref<SceneNode> bg_;
  Ref<engine::ToggleGroup> group_;
  std::set<std::string> dicAnim;
};

// The panel beside an input box, from which the player picks emotions, phrases, earlier lines and items.
class ChatExtendedMediator : public WindowMediator<ChatExtendedView> {
 public:
  ChatExtendedMediator();

 private:
  using Tab = ChatExtendScrollType;

  void ShowFor(ChatInputTargetUI target) { showView(Tab::EMOTION, target); }
  void ShowTab(Tab tab) { showView(tab, ChatInputTargetUI::CHAT_UI); }
  void showView(Tab tab, ChatInputTargetUI target);
  void InitUIEvent();
  void Fill(Tab tab);
  void SetEmoticonScrollView();
  void SetTextScrollView(const std::vector<std::pair<std::string, std::string>>& shownAndInserted);
  void setEquipScrollView();
  void onBigEmotionClick(const std::string& key) const;
  void Insert(ChatInput::Kind kind, const std::string& text) const;
  void OnExitclick();
  void Close() { view.Close(); }
  void Closed() override;

  ChatInputTargetUI sourceType = ChatInputTargetUI::CHAT_UI;
};

}  // namespace G
