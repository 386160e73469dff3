#pragma once

#include "hud/entries/EntryButtons.h"
#include "ui/BaseUIView.h"

namespace G {

// The upper right corner: two rows of entries to activities and offers. Each row fills from the right in the order of
// the layout file, which also puts each button at the height of its row. They slide to close a gap.
class MainActivityEntryView : public BaseUIView {
 public:
  // The upper row, the lower row, and those in neither.
  Ref<Button> btnActivityCenter, btnBoss, btnDragonTower, btnArena, btnGuildDragon, btnMall, BtnRank, btnCrossServer,
      btnDarksteel, btnTorvinBoss, btnTorvinPanelBoss, btnSocial, btnCharge;
  Ref<Button> btnFirstCharge, btnEverydayFirstRecharge, btnMergeServer, btnFreeBuy, btnEverydayRecharge,
      btnNewServerChargeActivity, btnLuckDraw, btnWeekendReward, btnOperateActivity, btnLuckyRoundTable, btnWelfare,
      btnFourteenDay, btnCollect, btnSevenDay;
  Ref<Button> btnBusiness, btnGift, btnDraw, btnGrowthTask, btnDownloadPack;

  Ref<Button> btnExpand;
  Ref<SceneNode> SubGroupRecharge, SubGroupMall;  // small panels that open below the rows
  Ref<Button> btnCloseSubRecharge, btnSubCharge, btnSubVip, btnCloseSubMall, btnSubMall, btnSubScoreStore;
  Ref<Image> btnMallRedPoint, welfareRedPoint, growTaskRedPoint;
  Ref<SceneNode> TranEffectNode1Rank, wuXueCollectEffectRoot, fourteenDayEffectRoot;

  std::function<void(const Ref<SceneNode>& button)> fromCenterToPosEnd;  // a slide has ended

  // Which buttons show. None of these lays the rows out, except `showEntry`.
  void setEntryState();
  void showEntry(bool value);  // the buttons keep their places in the rows
  void showSystem(int id);
  void hideButtonByServer() const;
  void addOpen(const Ref<SceneNode>& tran);
  void delOpen(const Ref<SceneNode>& tran);
  void Place(const Ref<Button>& button, bool open);

  // The layout.
  void sortBtnsByState();
  void playTranAnim(const Ref<SceneNode>& tran);  // it leads, and the rest of its row follows
  void changeExpandState();                       // folds both rows into their switch, or unfolds them

  void showMallSub(bool value) const { SubGroupMall->SetActive(value); }
  void showRechargeSubIcon() const;
  void closeRechargeSubIcon() const { SubGroupRecharge->SetActive(false); }

  // Red points and effects.
  void showActivityCenterRedpoint(bool value) const { ShowDot(btnActivityCenter, "RedPoint", value); }
  void showGuildDragonRedpoint(bool value) const { ShowDot(btnGuildDragon, "radPoint", value); }
  void showNewServerRechargeActivityRedpoint(bool value) const {
    ShowDot(btnNewServerChargeActivity, "RedPoint", value);
  }
  void showMergeServeryRedpoint(bool value) const { ShowDot(btnMergeServer, "RedPoint", value); }
  void UpdateRedPoint() const;  // those with tests of their own, and the glows
  void loadGrowUpEffect();      // calls for the recharge

  void UpdateInternal() override;

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Enabled() override;

 private:
  struct ButtonRow {
    Vector2 first;
    std::vector<Ref<SceneNode>> order = {}, placed = {};  // the second in the order of the first

    Vector2 Slot(int index) const;
    bool Holds(const Ref<SceneNode>& button) const { return std::ranges::count(order, button) > 0; }
  };
  struct Slide {
    engine::Tween tween;
    Vector2 goal;
    float start = 0;  // game time
  };

  static bool HasRoom();
  static void ShowDot(const Ref<Button>& button, std::string_view name, bool value);
  void BindButtons(Binder& b);
  void BindSubGroups(Binder& b);
  Ref<SceneNode> ButtonOf(int feature) const;
  ButtonRow& RowOf(const Ref<SceneNode>& button) { return rows_[rows_[0].Holds(button) ? 0 : 1]; }
  void SlideTo(const Ref<SceneNode>& button, Vector2 slot, float delay);
  void stopAllFlyToToggleAnim();
  void UpdateEndTimer();

  Ref<SceneNode> group, expandArrow, growupTeXiao;
  Ref<Text> luckDrawTimer;

  std::array<ButtonRow, 2> rows_{{{.first = {-33, -33}}, {.first = {33, -99}}}};  // the upper one, and the lower
  std::unordered_map<Ref<SceneNode>, Slide> listFlyTween;                         // a button has one at most

  bool isExpand = true;

  // As they were last seen.
  int curMapUid = 0;
  EntriesSeen seen_;
};

}  // namespace G
