#pragma once

#include "features/chat/window/ChatView.h"
#include "ui/Window.h"

namespace G {
struct ChatInsertion;

enum class ChatInputTargetUI;

// Opens the chat window on a tab, keeps it up to date, and sends what the player writes or speaks in it.
class ChatMediator : public WindowMediator<ChatView> {
 public:
  ChatMediator();

  void SetListShowIdx(int n) const;  // the n-th tab, from 1

 private:
  static void ShowHorn();
  static void JoinGuild();
  static bool LacksTeam();
  static void playerOnClick(const std::string& role);
  static void PlayVoice(const Ref<SceneNode>& row);
  static void StartRecording();
  static bool PassesChannel(int channel);
  static const char* AutoPlayKey();

  void Show(int tab);
  void Hide() { view.Close(true, true); }
  void Bind();
  void SelectTab(const ChatView::Tab& tab);
  void ShowChatViewUI(int tab, int channel);
  void ShowBottom();
  void SetAutoPlay(bool on);
  void OnLine(const Ptr<ChatVO>& vo);
  void Insert(const ChatInsertion& insertion);
  void InputSelected();
  void sendOnClick();
  void StopRecording();
  void ShowQuiz();
  void Raise() { view->moveUp(); }
  void PutBack() { view->reSetChatPos(); }

  bool writes_ = false;   // the player has begun to, and goes on so on the next tab
  bool focuses_ = false;  // the window does, not the player
};

}  // namespace G
