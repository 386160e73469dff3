#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace msg {
struct S2CTrailEnd;
struct TrailEndPlayerMsg;
}  // namespace msg

namespace G {

class ExtendImage;
class LevelIcon;
struct DeathFightPlayer;

// One fighter's line of the result.
struct DeathFightResultSlot : Component {
  Ref<ExtendImage> imgHead, imgFrame;
  Ref<LevelIcon> levelIcon;
  Ref<Text> txtName, txtKill, txtBeKill, txtScore;

  void Fields(Binder& b) override;
  void Show(const DeathFightPlayer& fighter, const msg::TrailEndPlayerMsg& tally);
};

struct DeathFightResultView : BaseUIView {
  static constexpr char kTemplate[] = "Template/DeathFight/DeathFightResultView";

  Ref<SceneNode> successGo, failGo;
  Ref<Text> txtLeftCount, txtRightCount;
  std::vector<Ref<DeathFightResultSlot>> leftPlayers, rightPlayers;  // the player's side is the left one
  Ref<Button> btnConfirm, btnQuit;

  void Fields(Binder& b) override;
};

// Shows how a fight of the trial has ended, until the server takes the player out of its scene.
class DeathFightResultMediator : public WindowMediator<DeathFightResultView> {
 public:
  DeathFightResultMediator();

 private:
  void Show(const Ptr<msg::S2CTrailEnd>& end);
  void Fill(const msg::S2CTrailEnd& end);
  void FillSide(const msg::S2CTrailEnd& end, bool ours);
  void Close() { view.Close(); }
};

}  // namespace G
