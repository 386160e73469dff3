#pragma once

#include "hud/entries/EntryButtons.h"
#include "hud/entries/MainEntry.h"
#include "hud/main/StrongerEntry.h"
#include "ui/BaseUIView.h"
#include "util/RateGate.h"

namespace G {

class CommonProgressBar;
class ExtendImage;
class TouchAreaController;
struct RedPoint;

// The root of the heads-up display. Its areas have controllers of their own.
class MainView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/Main/MainView";
  using Group = SceneGroup;
  static bool Shows(Group group) { return SceneShows(group); }
  static bool IsInFront();  // no window lies over it
  // Clears the windows away. The boards of a run go on, and a battle that was found waits for the player's answer.
  static void Uncover(std::vector<std::string> kept = {});

  Ref<Button> btnSwitchFunction, btnHorse, btnBag, btnTempBag, btnAdjustView, btnFriend, btnMail, btnBoss, btnWuzhe;
  Ref<Button> btnExpTask, btnMeridiansTask, btnSystemOpen, btnSevenTarget;
  Ref<Button> btnBecomeStronger, btnStronger, btnCloseStronger;
  Ref<Button> btnLuckyChance, btnFirstRecharge, btnCloseFirstTips;
  Ref<SceneNode> strongerPanel, strongerList, firstTips, sevenTargetEffectRoot;
  Ref<ScrollView> strongerScroll;
  Ref<Image> imgSevenTargetRedPoint;
  Ref<SceneNode> firstRechargeTips, stoneRoomPanel;  // each fills itself
  Ref<TouchAreaController> touchController;

  Event<> onMainUIReady;  // in its first frame
  Event<bool> onStateChangeHandler;
  std::function<void(int)> viewPlayAnim;       // the panels come (1) or fold (0)
  std::function<void(bool)> actionMainUIAnim;  // the skills come back, or make room

  bool IsSkillControl = true;              // the lower right corner shows the skills, not the growth entries
  std::vector<FunctionList> functionList;  // what the last scan has found

  // It stays where it is while windows come and go above it.
  void PlayUIShowAni() override { showTransparent(false); }
  void PlayUIHideAni() override;

  void switchToFunction(bool iskillControl);
  void showExp(std::int64_t exp, int expMax);
  void showTransparent(bool isTransparent);
  bool touchInThumb(Vector2 position) const;  // points of the screen
  bool touchInSkill(Vector2 position) const;

  // The entry buttons.
  void setEntryState();
  void showEntry(bool value);  // the bag; hiding it also puts the switch back
  void checkTempBag();
  void showTempBag(bool value);
  void ShowExpTaskBtn();
  void RefreshExpTaskBtn();
  void ShowMeridiansTaskBtn();
  void RefreshMeridiansTaskBtn();
  void ShowStoneRoomPanel(bool show);  // hides it in either case
  void showBtnMail(bool value);
  void showFriend(bool value);
  void showRedPoint(std::string_view path, bool value) const;
  void showBackpackRedPoint(bool value) const { showRedPoint("CenterBottom/BtnBag/RedPoint", value); }
  void setFriendRedPoint(bool value) const { showRedPoint("CenterBottom/BtnFriend/RedPoint", value); }

  // The notice of the next feature, which breathes while its reward waits.
  void showSystemOpen();

  // The scan for ways to become stronger. True when there are any.
  bool IsStrongerActive();
  bool UpdateBecomeStrongerRedPoint();  // only after a change of red points

  // The two offers, with their countdowns. The lucky chance waits for the end of the first recharge.
  void SetFirstRechargeState();
  void SetLuckyChenceState();

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Enabled() override { Announce(true); }
  void Started() override;
  void Frame() override;
  void Disabled() override { Announce(false); }
  void Destroyed() override;

 private:
  static constexpr int kSwitchIcons = 4;

  struct Offer {
    Ref<SceneNode> effectRoot;
    Ref<Text> timer;
  };

  void BindSwitch(Binder& b);
  void BindStronger(Binder& b);
  void BindOffers(Binder& b);
  void BindEntries(Binder& b);
  void Announce(bool shown);
  void CountRedPointChange(const RedPoint&) { ++lastRedPointChangeTime; }
  void Poll();
  void TurnSwitch(float seconds);

  void ShowOffers();
  void ShowQuestPanel() const;
  void ShowChatBar();

  static std::vector<int> Conditions();
  static bool HasTempItems();
  static bool IsFirstRechargeOffered();
  static bool IsLuckyChanceOffered();
  static bool ShowOffer(const Ref<Button>& button, const Offer& offer, bool shown, std::string_view effect,
                        float scale);
  bool TickFirstRecharge();
  bool TickLuckyChance();

  Ref<CommonProgressBar> progress;
  Ref<SceneNode> joyStickTouch, joyStickThumb, joyStickBG, joyStickBG1;
  Ref<SceneNode> rightBottomArea, growthEntry, destInfo, taskPanel;
  Ref<SceneNode> centerBottom, chatBar, chatButtons, btnAutoAttack;
  Ref<SceneNode> becomeStrongerEffectRoot, strongerRedPoint;
  Offer firstRecharge, luckyChance;

  Ref<SceneNode> switchImage;
  Ref<Image> switchBg, moreGround;
  Ref<Text> txtMore;
  std::vector<Ref<SceneNode>> switchIcons, skillMarkers, growthMarkers;

  Ref<Image> systemOpenIcon, systemOpenTitle;
  Ref<Text> systemOpenText;
  std::vector<Ref<SceneNode>> systemOpenEffectRoots;

  Ref<Text> expTaskProgress, meridiansProgress;
  Ref<ExtendImage> expTaskName, imgMeridians;

  engine::Tween teampBagAnimSeq, systemOpenSeq, systemOpenSeq1;

  // As the last poll saw them.
  EntriesSeen seen_;

  std::vector<FunctionList> dueWays_;
  RateGate seconds_;

  int lastRedPointChangeTime = 0;  // changes since the last scan
  bool showFirstTips = false;      // the reminder has had its one turn
};

}  // namespace G
