#pragma once

#include "hud/chatbar/MainChatBarView.h"
#include "ui/Window.h"

namespace G {
enum class GameNotice;

struct MartialArtBossPo;

// Keeps the chat bar in step with the features that have a button on it, and turns its presses into their openings.
class MainChatBarMediator : public WindowMediator<MainChatBarView> {
 public:
  static constexpr char NAME[] = "MainChatBarMediator";
  enum class HornType { World = 1, Team, Guild };

  MainChatBarMediator();

  void showChat(const Ptr<ChatVO>& line);  // whatever the settings say of its channel
  static void onSellClick();
  // Records for the guild, the team or the world.
  static void voiceSend(bool stop, int channel);
  static bool hornStateValidate(HornType horn);  // the role has somebody to speak to
  static void hornSendTip(HornType horn);        // says that it hasn't

 private:
  void Show(const Ref<SceneNode>& bar);
  void BindChat();
  void BindShortcuts();

  void OnAllLoaded();
  void OnChat(const Ptr<ChatVO>& line);
  void ShowOrHide(bool shown);
  void OnFeaturePlaced(int feature);
  void OnGameNotice(GameNotice notice);
  void OnQuizAnswered() { view->showAnswerQuestion(0); }
  void OnNoticeGone(int id) { view->activityGroupView->delItemView(id); }
  void OnDungeonLeft() { view->tipsInfoBox->SetActive(false); }

  void ShowEntries();
  void ShowAutoAttackState();
  void ShowCameraView();
  void ShowBotting();
  void ShowNotices();
  void ShowRedEnvelopes();
  void ShowArenaEvent(int id);
  void ShowBossTrialTip(Row<MartialArtBossPo> boss);

  static void OnAutoAttackClick();
  static void OnCameraViewClick();
  void OnQuizClick();

  RoutineHandle arenaEventEnd;
};

}  // namespace G
