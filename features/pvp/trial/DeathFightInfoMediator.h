#pragma once

#include "engine/motion/Tween.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/lists/LoopItem.h"

namespace msg {
struct S2CTrailBuffMsg;
struct S2CTrailKillMsg;
}  // namespace msg

namespace G {

class GameCD;

// A line of the feed.
struct DeathFightKillItem : LoopItem {
  Ref<Text> txt;

  void Fields(Binder& b) override;
  void ScrollCellContent(const List<Any>& obj) override;
};

class DeathFightInfoView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/DeathFight/DeathFightInfoView";
  static constexpr int kReadyAt = 7;  // seconds before the fight: "ready", then five digits and "start"

  Ref<Text> txtTime, txtLeftKill, txtRightKill, txtBuffCount;
  Ref<LoopList> loopVerticalScrollRect;
  Ref<SceneNode> Log, countDown, countDownReady, countDownStart, Mask;
  std::vector<Ref<SceneNode>> countDownNums;

  void ShowFeed(const std::vector<std::string>& lines);
  void ShowCountDown(int secondsLeft);

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Frame() override;
  void Destroyed() override {
    BaseUIView::Destroyed();
    systemOpenSeq.Kill();
  }

 private:
  engine::Tween systemOpenSeq;
  std::int64_t nowServerTimeS = 0;  // the second last shown
};

// Inside the trial: the count-down to the fight, the time left, both camps' kills, and a feed of kills and buffs.
class DeathFightInfoMediator : public WindowMediator<DeathFightInfoView> {
 public:
  DeathFightInfoMediator();

 private:
  static Str NameOf(std::int64_t roleId);  // in the colour of the fighter's side; none for a stranger

  void Show(int secondsToFight);
  void StartCountDown(int seconds);
  void OnCountDownTick(GameCD& countDown);
  void OnCountDownEnd(GameCD&);
  void OnKill(const Ptr<msg::S2CTrailKillMsg>& kill);
  void OnBuff(const Ptr<msg::S2CTrailBuffMsg>& buff);
  void AddLine(std::string line);
  void ShowKills();
  void ShowBuffCount();
  void Close() { view.Close(); }

  std::vector<std::string> info;  // the feed
};

}  // namespace G
