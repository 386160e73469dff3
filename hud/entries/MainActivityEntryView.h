#pragma once

#include "ui/BaseUIView.h"

namespace G {

// The upper right corner: two rows of entries to activities and offers. Each row fills from the right in a fixed
// order, and its buttons slide to close a gap.
class MainActivityEntryView : public BaseUIView {
 public:
  // The upper row, the lower row, and those in neither.
  Ref<Button> btnActivityCenter, btnBoss, btnDragonTower, btnArena, btnGuildDragon, btnMall, BtnRank, btnCrossServer,
      btnDarksteel, btnTorvinBoss, btnTorvinPanelBoss, btnSocial;
  Ref<Button> btnFirstCharge, btnEverydayFirstRecharge, btnMergeServer, btnFreeBuy, btnEverydayRecharge,
      btnNewServerChargeActivity, btnLuckDraw, btnWeekendReward, btnOperateActivity, btnLuckyRoundTable, btnWelfare,
      btnFourteenDay, btnCollect, btnSevenDay;
  Ref<Button> btnBusiness, btnGift, btnDraw, btnGrowthTask, btnDownloadPack;

  Ref<Image> welfareRedPoint, growTaskRedPoint;
  Ref<SceneNode> TranEffectNode1Rank;

  std::function<void(const Ref<SceneNode>& button)> fromCenterToPosEnd;  // a slide has ended

  static constexpr int kLastRankingDay = 8;  // after the server has opened, of the ranking behind `btnSevenDay`

  // Which buttons show. None of these lays the rows out, except `HideEntries`.
  static bool OffersFirstRecharge();
  static bool OffersFreeBuy();
  static bool HasRechargeGoals();
  void setEntryState();
  void HideEntries();  // the buttons keep their places in the rows
  void showSystem(int id);
  void hideButtonByServer() const;
  void addOpen(const Ref<SceneNode>& tran);
  void delOpen(const Ref<SceneNode>& tran);
  void Place(const Ref<Button>& button, bool open);

  // The layout.
  void sortBtnsByState();
  void playTranAnim(const Ref<SceneNode>& tran);  // it leads, and the rest of its row follows

  // Red points and effects.
  void UpdateRedPoint() const;  // of the bosses and the lucky wheel
  void updateOpreateActivityRedPoint();

  void UpdateInternal() override;
  void UpdatePerSecond() override { UpdateRedPoint(); }

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Enabled() override;

 private:
  enum Shelf { kUpper, kLower, kNoRow };

  struct Entry {
    Ref<Button> MainActivityEntryView::*button;
    const char* name;
    Shelf shelf;
    bool (*shows)() = nullptr;  // without a rule, `showSystem` or the template decides
    bool glows = false;         // for as long as it shows
  };
  static std::span<const Entry> Entries();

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

  static void ShowDot(const Ref<Button>& button, std::string_view name, bool value);
  Ref<SceneNode> ButtonOf(int feature) const;
  ButtonRow& RowOf(const Ref<SceneNode>& button) { return rows_[rows_[kUpper].Holds(button) ? kUpper : kLower]; }
  void SlideTo(const Ref<SceneNode>& button, Vector2 slot, float delay);
  void updateEffect() const;
  void UpdateEndTimer();

  Ref<SceneNode> group, wuXueCollectEffectRoot, fourteenDayEffectRoot;
  Ref<Text> luckDrawTimer;

  std::array<ButtonRow, 2> rows_{{{.first = {-33, -33}}, {.first = {33, -99}}}};
  std::unordered_map<Ref<SceneNode>, Slide> listFlyTween;  // a button has one at most

  // As they were last seen.
  int systemOpenStateChangeTime = 0;
  float opreateActivityLastStateChangeTime = 0;
};

}  // namespace G
