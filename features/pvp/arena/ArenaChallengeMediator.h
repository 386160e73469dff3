/*
 * Declares the widgets of the challenge tab and the mediator that fills them and opens the way to
 * a fight. The view takes a clan and a callback for its flicker, runs it as a routine and keeps a
 * flag that tells callers whether a match is being shown. The mediator adopts no widget itself; it
 * works through the view and can hang per-frame work on it.
 */
#pragma once

#include "engine/scene/Routine.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class ExtendImage;

class ArenaChallengeView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/Arena/ArenaChallengeView";

  Ref<Button> btnChallenge, btnOpenBuy, btnVip;
  Ref<Text> txtTime, txtChallengeCount, txtGrade, txtTotalCount, txtTotalWinCount, txtReward;
  Ref<ExtendImage> icon, iconStar, rewardIcon;

  Ref<ExtendImage> imgRole, imgRoleIcon, imgRoleIconStar;
  Ref<Text> txtRoleName, txtRoleWinRate;
  Ref<SceneNode> objMatch;
  Ref<ExtendImage> imgMatch, imgMatchIcon, imgMatchIconStar, imgNoMatch;
  Ref<Text> txtMatchName, txtMatchWinRate;

  Ref<Toggle> toggleAutoBattle;
  Ref<Text> txtAutoBattle;
  // Run once per frame by Frame; while it is empty the frame passes without work, so it may be
  // left unset.
  std::function<void()> eachFrame;

  static void ShowBust(ExtendImage& image, int clan);
  // Flicks through the clans and comes to rest on the opponent's; no touch reaches the screen meanwhile.
  void PlayMatch(int clan, std::function<void()> done);
  bool IsMatching() const { return matching_; }

 protected:
  void Fields(Binder& b) override;
  void Started() override;
  void Frame() override {
    if (eachFrame) eachFrame();
  }
  // A view that is disabled in mid-flicker goes through EndMatch too, and so doesn't depend on the
  // routine reaching its end.
  void Disabled() override { EndMatch(); }

 private:
  Routine playMatchAni(int clan, std::function<void()> done);
  void EndMatch();

  bool matching_ = false;
};

// The arena's first tab: the player's record, and the way into the next fight.
class ArenaChallengeMediator : public WindowMediator<ArenaChallengeView> {
 public:
  ArenaChallengeMediator();

 private:
  static std::string WeekText();
  static std::string WinRateText(int wins, int fights);
  static void onBtnChallengeClick();
  static void onToggleAutoBattleClick(bool isOn);

  void showView(const Ref<SceneNode>& page);
  void addEvent();
  void updateChallenge();
  void matchChallenge();
  void AwaitNextMatch();
};

}  // namespace G
