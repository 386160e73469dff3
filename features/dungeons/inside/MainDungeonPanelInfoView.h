#pragma once

#include "ui/BaseUIView.h"
#include "ui/lists/DynamicInfinityItem.h"

namespace G {

class DynamicInfinityListRenderer;
class GameCD;
class MainDungeonHitInfoRankView;
class MainDungeonOwnerInfoView;
class MainDungeonPanelInfoBattlePanelView;
class TopBossInfo;
struct MartialArtBossPo;
struct MsgArgs;

// A skill that the player should know of in this dungeon. Its data is the skill's id as a text.
class MainDungeonItem : public DynamicInfinityItem {
 public:
  Ref<Text> text_name;

  void OnRenderer() override;

 protected:
  void Fields(Binder& b) override;
};

// The rating, which falls from three stars to one as time passes.
class MainDungeonPanelInfoStar : public Component {
 public:
  Ref<SceneNode> stars;
  Ref<Text> txtInfo;

  void SetLimitTime(int milliseconds) { _limitTime = milliseconds / 1000; }
  void SetStar(int secondsLeft);

 protected:
  void Fields(Binder& b) override;

 private:
  void Light(int count) const;

  int _limitTime = 0;
};

// What stays on the screen inside a dungeon. It comes and goes with the main screen.
class MainDungeonPanelInfoView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/MainDungeonUI/MainDungeon_Panel_Info_Template";

  Ref<Toggle> Toggle_Time, Toggle_BattleInfo, Toggle_Cheat;
  Ref<Text> Text_Time, txtLevelHint, txtInspire, txtInspireTime;
  Ref<FadeGroup> Panel_Show, Panel_Hide, Panel_BattleInfo, Panel_Cheat;
  Ref<Button> Button_Quit, Button_Sprite, Button_NextLevel;
  Ref<SceneNode> Image_Arrow, levelHint, inspireTime, noCheats;
  Ref<DynamicInfinityListRenderer> cheats;
  Ref<MainDungeonPanelInfoBattlePanelView> view_BattlePanel;
  Ref<MainDungeonPanelInfoStar> Panel_Star;
  Ref<TopBossInfo> bossBar;
  Ref<MainDungeonOwnerInfoView> Panel_OwnerInfo;
  Ref<MainDungeonHitInfoRankView> Panel_HitInfo;

  int curTime = 0;  // the seconds shown

  void Init();
  void StartCountDownTime(int time);
  void hideTextTime();
  void SwitchMenuButton(bool active);
  void hideExit();
  void ShowBossInfo(int uid);
  int GetInspireType() const;
  void UpdateInspireTime(int times, int secondsLeft);

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Enabled() override;
  void Frame() override;

 private:
  static void Switch(FadeGroup& group, bool on);
  void ToggleTimeOnChange(bool expanded);
  void ShowTab(bool battle);
  void OnMainScreenChanged(const Any& sender, const Ptr<MsgArgs>& shown);
  void UpdateTime();
  void ShowClock(bool shown);
  void HideBoss();
  void OnInspireTick(GameCD& cooldown);
  void OnInspireEnd(GameCD& cooldown);

  int curTotalTime = 0;
  bool timed_ = false;
  Row<MartialArtBossPo> curArtBossPo;
};

}  // namespace G
