#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class ExtendImage;
struct DeathFightPlayerMatch;
enum class TrialReadyResult;

// The place of one player in the ready check.
struct DeathFightReadySlot : Component {
  Ref<SceneNode> goName, goJob, noPlayer;
  Ref<ExtendImage> imgJob, imgFace;
  Ref<Text> txtName;

  void Fields(Binder& b) override;
  void Show(const DeathFightPlayerMatch& player);
  void SetTaken(bool taken);
};

struct DeathFightReadyView : BaseUIView {
  static constexpr char kTemplate[] = "Template/DeathFight/DeathFightReadyView";

  Ref<SceneNode> goOtherReady;  // waits for the others: the player's own confirmation goes out unasked
  Ref<Text> txtReadyTime, txtError;
  std::vector<Ref<DeathFightReadySlot>> teammates, enemys;
  std::function<void()> eachFrame;

  void Fields(Binder& b) override;
  void Frame() override {
    if (eachFrame) eachFrame();
  }
  void ShowPlayers(const std::vector<DeathFightPlayerMatch>& players);
};

// The trial's ready check: who has confirmed, and how it ends. Once the ready time is over it keeps asking the server
// to be let in.
class DeathFightReadyMediator : public WindowMediator<DeathFightReadyView> {
 public:
  DeathFightReadyMediator();

 private:
  static constexpr float kErrorAfter = 3, kGiveUpAfter = 30;  // seconds of retrying

  void Show();
  void CountDown();
  void Retry();
  void OnConfirmation(const Any& own);
  void OnResult(TrialReadyResult result);
  void CloseWith(const Str& tip);
  void Close() { view.Close(); }
  void OnReconnected();

  bool IsError = false;            // the ready time is over
  std::int64_t nowServerTime = 0;  // the second last shown
  float errorTime = 0, reTryTime = 1;
};

}  // namespace G
