#pragma once

#include <deque>

#include "hud/chatbar/ActivityGroupView.h"
#include "ui/BaseUIView.h"

namespace engine {
class ColumnLayout;
}

namespace G {

class LongPressEventTrigger;
struct ChatVO;

// The latest lines of the chat at the bottom of the main screen, and the shortcuts around them.
class MainChatBarView : public BaseUIView {
 public:
  static constexpr int kMostLines = 30;
  enum class btnEnum { Social, AutoAttack, Guild, TeamHelp };

  // Two pictures of which one shows.
  struct OnOff {
    Ref<SceneNode> on, off;

    void Bind(Binder& b, std::string_view button);
    void Show(bool isOn) const;
  };

  Ref<ScrollView> scrrChat;
  Ref<SceneNode> chatMask, viewport, viewportBG;
  Ref<SceneNode> invitation;  // until somebody has said something
  Ref<Button> btnChatExpand, btnUnReadText, btnSetting;
  Ref<Text> txtUnRead;
  std::vector<Ref<LongPressEventTrigger>> speakers;  // team, guild, world
  Ref<Button> btnSocial, btnAutoAttack, btnCameraView, btnResume, btnTakePhoto, btnAnswerQuestion, btnTeamHelp;
  Ref<Button> btnGuildTreasure, btnAwardFind, btnSurvey, btnBot, btnBulletScreen, btnDemonstration, btnCashCarrier;
  OnOff autoAttack, cameraView;
  Ref<Text> txtBot;
  Ref<SceneNode> redEnvelopeTip;
  Ref<Button> btnRedEnvelopeTip;
  Ref<Text> txtRedEnvelopes;
  Ref<ActivityGroupView> activityGroupView;
  Ref<SceneNode> gb_arenaEvent, tipsInfoBox;
  Ref<Text> txtArenaEvent, txtTipsInfo;

  Event<> onChatTextClickEvent;

  // The lines. While the player reads older ones, new ones are held back and counted.
  void addChat(const Ptr<ChatVO>& line);
  void showLeftChat();
  void showChatExpand();  // or collapses it again
  void resetChatMask() const;

  // The shortcuts.
  void showAnswerQuestion(int seconds);
  void showBotLeftTime(bool inBot, int left, int total) const;
  void showRedEnvelopeBtn(int count);
  void showRedPacketAnim(bool start);  // shakes its button every few seconds
  void loadRedEnvelopeEffect();
  void setActivityItems(const ActivityNotices& notices) const { activityGroupView->setData(notices); }
  void setDemonstrationBtn(bool show) const;
  void showBtnsInPos(btnEnum index, bool show) const;  // only the first two
  void UpdateAutoTeamHelpState() const;
  // As the scene and the role allow. The main screen takes that button along when it hides the bar.
  static void ShowAutoAttack(const Ref<SceneNode>& button);

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Frame() override;

 private:
  static constexpr float kExpandBy = 47;

  void BindShortcuts(Binder& b);
  static std::string TextOf(const ChatVO& line);
  static float WidthOf(const Text& label);
  void ShowLine(const ChatVO& line);
  void FitLines();
  void OnScroll(Vector2 position);
  void Cull() const;

  Ref<ColumnLayout> lines;
  std::deque<Ptr<ChatVO>> chatPool;  // of the lines that wait, the newest
  int unread = 0;
  bool isStopAddChat = false, isExpanded = false;

  // As the template has them.
  Vector2 vecChatExpand;
  float viewportBGMinHeight = 0, chatMaskHeightMin = 0;
  Vector3 localPos;  // of the quiz button

  Tween shakeScale, shakePos;
  AttentionEffect redEnvelopeEffect;
};

}  // namespace G
