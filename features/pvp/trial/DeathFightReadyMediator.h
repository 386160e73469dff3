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

  Ref<SceneNode> goSelfReady, goOtherReady;  // whom the check waits for
  Ref<Text> txtReadyTime, txtCancel, txtError;
  std::vector<Ref<DeathFightReadySlot>> teammates, enemys;
  Ref<Button> btnConfirm, btnCancel;
  std::function<void()> eachFrame;

  void Fields(Binder& b) override;
  void Frame() override {
    if (eachFrame) eachFrame();
  }
  void ShowReady(bool isPlayerReady);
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
  void OnConfirmation(const std::optional<bool>& own);
  void OnResult(TrialReadyResult result);
  void CloseWith(const Str& tip);
  void Close() { view.Close(); }
  void OnReconnected();

  bool isPlayerReady = false;
  bool IsError = false;            // the ready time is over
  std::int64_t nowServerTime = 0;  // the second last shown
  float errorTime = 0, reTryTime = 1;
};

}  // namespace G
