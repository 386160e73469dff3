#pragma once

#include "features/pvp/YULActivityBattleProxy.h"
#include "features/pvp/battlefield/YULActivityBattleMatchingView.h"
#include "framework/DataModelManager.h"
#include "ui/Window.h"

namespace G {

// Counts the time of a matching, and for the two battlefields runs the ready check that follows. For the guide it plays
// a match that isn't there.
class YULActivityPanelBattleMatchingMediator : public WindowMediator<YULActivityBattleMatchingView>, public IDataModel {
 public:
  static constexpr char NAME[] = "YULActivityPanelBattleMatchingMediator";

  YULActivityPanelBattleMatchingMediator();
  ~YULActivityPanelBattleMatchingMediator() override { YULActivityBattleProxy::LeaveQueues(); }
  void Reset() override;

 private:
  using Tick = void (YULActivityPanelBattleMatchingMediator::*)();

  static constexpr int kMostMatchingSeconds = 540, kReadySeconds = 20;
  static constexpr char kTimer[] = "YULActivityPanelBattleMatchingMediator.Timer";

  // One thing is counted at a time: the matching, the player's answer, or the wait for the others.
  void StartTimer(Tick tick);
  static void StopTimer();

  bool IsBusyFor(const std::optional<MatchingKind>& kind) const;
  void OnMatching(const std::optional<MatchingKind>& kind);
  void OnMatchingEnded(const std::optional<MatchingKind>& kind);
  void OnPractice();
  void OnRestart();
  void ShowUI();
  void InitView();
  void Closed() override;
  void CloseUI();
  void OnReconnected();
  void OnSceneLeft();
  void HideUI();

  void OnUpdateTimer();
  void GoOnMatchingTime();
  void EndBattleMatching() const;
  bool IsReadying() const;
  void LeaveMatching();
  void CancelEveryMatching();

  void PlayReadyAnimation();
  void ShowReadyUI();
  void ShowReadyTime();
  void OnUpdateReadyTimer();
  void Accept();
  void Refuse();

  void OnArenaReady(std::int64_t roleId);
  void OnArenaRefused(std::int64_t roleId);
  void OnMingGuangReady(std::int64_t roleId);
  void StartWaiting();
  void ShowWaitTime();
  void OnUpdateWaitTimer();

  engine::Routine Practise();
  void OnJiaUpdateWaitTimer();

  MatchingKind curType = MatchingKind::None;
  MatchingKind search_ = MatchingKind::None;  // the team's, which a battle's queue has covered
  int curTime = 0;                            // seconds spent matching
  int readyTime = kReadySeconds;              // seconds left to answer or to wait
  bool isWaitingTime = false;                 // the player has been confirmed as ready
  bool isShowSSDReadyUI = false;              // the arena's fighters have been shown, and nobody has closed the window
  bool isShowJia = false;                     // it is the practice
  bool isShowReady = false;                   // the match was found while the window loaded
  std::set<std::int64_t> ready_;              // fighters of the arena, whom the window may show later
};

}  // namespace G
