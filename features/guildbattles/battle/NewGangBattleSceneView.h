#pragma once

#include <deque>

#include "engine/widgets/LoopList.h"
#include "features/guild/GangVO.h"
#include "features/guildbattles/widgets/GuildBattleView.h"
#include "ui/lists/LoopItem.h"

namespace G {

class ExtendImage;
struct GangBattlePlayer;

class NewGangBattleSceneLoopItem : public LoopItem {
 public:
  Ref<Text> txtName, txtScore;

  void ScrollCellContent(const List<Any>& obj) override;

 protected:
  void Fields(Binder& b) override;
};

// The panel of the running battle. It plays the kills one after the other, and keeps the clocks.
class NewGangBattleSceneView : public GuildBattleView {
 public:
  static constexpr char kTemplate[] = "Template/NewGangBattle/NewGangBattleSceneView";

  // The killer or the victim.
  struct Portrait {
    Ref<ExtendImage> frame, head;
    Ref<Text> name;
    Ref<Sprite> plainFrame;  // the template's own
  };

  Ref<Button> btnDetail, btnDetail2, btnGetReward;
  Ref<SceneNode> rewardEffect;
  Ref<LoopList> scrollRect;
  Ref<Text> txtMyRank, txtMyScore, txtReward;

  Ref<SceneNode> killPanel, killNumberParent, killNumber, killBlue, killRed;
  Portrait killer, victim;
  Ref<Image> killArrow;

  void AddKillInfo(const GangKill& kill) { gangKillQueue.push_back(kill); }
  void CountDownToStart();  // during the first seconds of either half
  void ShowPlayerCounts();
  void FoldPlayers();  // or unfolds them

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Frame() override;

 private:
  static constexpr float kKillSeconds = 2;

  void PlayKills();
  void ShowKill(const GangKill& kill);
  static void ShowPortrait(const Portrait& portrait, const GangBattlePlayer& player);
  void ShowCountDown(int seconds);
  void ShowTimeLeft();
  static int SecondOfDay();

  std::deque<GangKill> gangKillQueue;
  float time = 0;                // left for the kill that is shown
  std::array<int, 2> starts_{};  // of the halves, in seconds of the day
  int halfLength_ = 0;
};

}  // namespace G
