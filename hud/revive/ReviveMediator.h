#pragma once

#include "framework/DataModelManager.h"
#include "hud/revive/ReviveView.h"
#include "ui/Window.h"

namespace G {

// Offers the dead hero the scene's ways to revive. One of them may count down; after that the client asks for it until
// the hero lives.
class ReviveMediator : public WindowMediator<ReviveView>, public IDataModel {
 public:
  ReviveMediator();
  void Reset() override;

 private:
  // Ways that are more than a request, by id.
  static constexpr int kPaid = 2, kLeaveDungeon = 7, kStayDead = 8;
  static constexpr int kPriceParam = 92;  // the currency and the amount
  static constexpr char kCountdown[] = "ReviveMediator.Countdown", kForceRevive[] = "ForceRevive";

  void OnRevive(bool show, const Str& type);
  void OnKiller(int id);
  void OnMainScreenReady();
  void OnSceneChange();
  void OnLoadingClosed();
  static std::optional<int> HeroHp();  // none without a hero
  static bool WaitsUnseen();           // where the dead only wait, the window is hidden

  void Show(bool rebuild);
  void GenerateReviveButtons();
  void RefreshShowNums();
  void ShowKiller();
  void ShowRecommendations();
  void Close();
  void EndRevive();
  void StopTimers();

  void DoTimeController();
  void ShowTimeLeft() const;
  void DoTimer(int left);
  void CompleteTimer();
  void ForceRevive() const;

  ReviveView::Choose Chooser();
  void OnClickBtn(int way);
  static void BuyRevive();

  bool m_uiReady = false;    // the main screen is there
  bool m_showCount = false;  // a way that the scene limits is on offer

  Row<RelivePo> countedWay_;
  Ref<SceneNode> m_button;  // of that way; it goes with the window, the countdown doesn't
  int m_time = 0;           // seconds left; 0 unless it counts
};

}  // namespace G
