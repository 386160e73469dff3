/*
 * Keeps two rows of activity buttons packed and in order. Created sorts the buttons into rows by
 * height, addOpen and delOpen decide which of them hold a place, Slot turns a place into a
 * position, and SlideTo moves a button there. UpdateInternal polls the entries' rules and, on a
 * change, runs setEntryState before sortBtnsByState, because the slides go by the places just
 * decided.
 */
#include "hud/entries/MainActivityEntryView.h"

#include "features/games/LuckDrawProxy.h"
#include "features/welfare/WelfareProxy.h"
#include "hud/entries/EntryButtons.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/Widgets.h"
#include "ui/input/GoesByTap.h"
#include "util/RateGate.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneState.h"

namespace G {

void MainActivityEntryView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(group, "Group");
  BindButtons(b);
  b.Part(btnMallRedPoint, "Group/BtnMall/RedPoint");
  b.Part(welfareRedPoint, "Group/BtnWelfare/radPoint");
  b.Part(growTaskRedPoint, "Group/BtnGrowthTask/radPoint");
  b.Part(TranEffectNode1Rank, "Group/BtnRank/EffectNode1");
  b.Part(wuXueCollectEffectRoot, "Group/btnCollect/EffectRoot");
  b.Part(fourteenDayEffectRoot, "Group/BtnFourteenDay/EffectRoot");
  b.Part(luckDrawTimer, "Group/BtnLuckDraw/Timer");
  b.Part(btnExpand, "BtnExpand");
  b.Part(expandArrow, "BtnExpand/Rotate");
  BindSubGroups(b);
  // Enabled calls the method later by this name, so the two strings must stay the same.
  b.Op("sortBtnsByState", &MainActivityEntryView::sortBtnsByState);
}

void MainActivityEntryView::BindButtons(Binder& b) {
  b.Part(btnActivityCenter, "Group/BtnActivityCenter");
  b.Part(btnBoss, "Group/BtnBoss");
  b.Part(btnDragonTower, "Group/BtnDragonTower");
  b.Part(btnArena, "Group/BtnArena");
  b.Part(btnGuildDragon, "Group/BtnGuildDragon");
  b.Part(btnMall, "Group/BtnMall");
  b.Part(btnCharge, "Group/BtnCharge");
  b.Part(BtnRank, "Group/BtnRank");
  b.Part(btnCrossServer, "Group/BtnCrossServer");
  b.Part(btnDarksteel, "Group/BtnDarksteel");
  b.Part(btnTorvinBoss, "Group/BtnTorvinBoss");
  b.Part(btnTorvinPanelBoss, "Group/BtnTorvinPanelBoss");
  b.Part(btnSocial, "Group/BtnSocial");
  b.Part(btnFirstCharge, "Group/BtnFirstCharge");
  b.Part(btnEverydayFirstRecharge, "Group/BtnEverydayFirstRecharge");
  b.Part(btnMergeServer, "Group/BtnMergeServer");
  b.Part(btnFreeBuy, "Group/BtnFreeBuy");
  b.Part(btnEverydayRecharge, "Group/BtnEverydayRecharge");
  b.Part(btnNewServerChargeActivity, "Group/BtnNewServerChargeActivity");
  b.Part(btnLuckDraw, "Group/BtnLuckDraw");
  b.Part(btnWeekendReward, "Group/BtnWeekendReward");
  b.Part(btnOperateActivity, "Group/BtnTeHui");
  b.Part(btnLuckyRoundTable, "Group/BtnLuckyRoundTable");
  b.Part(btnWelfare, "Group/BtnWelfare");
  b.Part(btnFourteenDay, "Group/BtnFourteenDay");
  b.Part(btnCollect, "Group/btnCollect");
  b.Part(btnSevenDay, "Group/BtnSevenDay");
  b.Part(btnBusiness, "Group/BtnBusiness");
  b.Part(btnGift, "Group/BtnGift");
  b.Part(btnDraw, "Group/BtnDraw");
  b.Part(btnGrowthTask, "Group/BtnGrowthTask");
  b.Part(btnDownloadPack, "Group/BtnDownloadPack");
}

void MainActivityEntryView::BindSubGroups(Binder& b) {
  b.Part(SubGroupRecharge, "SubGroupRecharge");
  b.Part(btnCloseSubRecharge, "SubGroupRecharge/BtnCloseSubRecharge");
  b.Part(btnSubCharge, "SubGroupRecharge/BG/BtnCharge");
  b.Part(btnSubVip, "SubGroupRecharge/BG/BtnVip");
  b.Part(SubGroupMall, "SubGroupMall");
  b.Part(btnCloseSubMall, "SubGroupMall/BtnCloseSubMall");
  b.Part(btnSubMall, "SubGroupMall/BG/BtnSubMall");
  b.Part(btnSubScoreStore, "SubGroupMall/BG/BtnSubScoreStore");
}

void MainActivityEntryView::Created() {
  BaseUIView::Created();
  for (const auto& panel : {SubGroupRecharge, SubGroupMall}) panel->GetOrAdd<GoesByTap>();  // for the back key
  btnCloseSubRecharge->clicked.Add([this] { closeRechargeSubIcon(); });
  btnCloseSubMall->clicked.Add([this] { showMallSub(false); });
  btnExpand->clicked.Add([this] { changeExpandState(); });
  for (const auto& button : group->Children()) {
    for (ButtonRow& row : rows_) {
      // The height is compared exactly: -33 is the upper row and -99 the lower. A button at
      // another height joins neither, and is then only shown or hidden, without being moved by the
      // layout.
      if (button->Rect()->Anchored().y == row.first.y) row.order.push_back(button);
    }
  }
}

// What has come while they were hidden stands in its place at once.
void MainActivityEntryView::Enabled() {
  for (const ButtonRow& row : rows_) {
    for (int i = 0; const auto& button : row.placed) {
      // The index advances even for a button that is still on the move, so those after it get
      // their own slots and not its slot.
      const Vector2 slot = row.Slot(i++);
      if (!Tween::IsTweening(button)) button->Rect()->SetAnchored(slot);
    }
  }
  CallLater("sortBtnsByState", 1);
}

// In an arena the growth entries bring none of these along.
bool MainActivityEntryView::HasRoom() { return SceneController::sceneState != SceneState::Arena && ShowsEntries(); }

void MainActivityEntryView::UpdateInternal() {
  if (EveryNth(kEntryPollFrames)) {
    auto conditions = DueEntries(EntryStrip::Activities);
    // Room counts as one more condition, so that entering or leaving an arena also leads to a new
    // layout when no entry's rule has changed.
    conditions.push_back(HasRoom());
    if (seen_.Changed(std::move(conditions))) {
      setEntryState();
      sortBtnsByState();
      WelfareProxy::Instance()->SetWelfwareRedPoint();  // its tabs come and go
    }
    UpdateRedPoint();
    UpdateEndTimer();
  }
  // The exchange stores the new map and returns the old one, so the panels are closed once per
  // change of map.
  if (std::exchange(curMapUid, SceneController::curMapUid) != SceneController::curMapUid) {
    showMallSub(false);
    closeRechargeSubIcon();
  }
}

void MainActivityEntryView::addOpen(const Ref<SceneNode>& tran) {
  // RowOf answers with the lower row for a button that is in neither, hence the test with Holds.
  // The count keeps a button that is already open from taking a second place.
  if (ButtonRow& row = RowOf(tran); row.Holds(tran) && std::ranges::count(row.placed, tran) == 0) {
    row.placed.push_back(tran);
    // Sorts by position in the layout order, not by time of opening. With the order A, B, C and A
    // and C placed, opening B gives A, B, C, and C moves on by one slot.
    std::ranges::sort(row.placed, {}, [&](const auto& button) { return std::ranges::find(row.order, button); });
  }
  tran->SetActive(true);
}

void MainActivityEntryView::delOpen(const Ref<SceneNode>& tran) {
  std::erase(RowOf(tran).placed, tran);
  tran->SetActive(false);
}

void MainActivityEntryView::Place(const Ref<Button>& button, bool open) {
  const auto node = RefTo(&button->Node());
  open ? addOpen(node) : delOpen(node);
}

void MainActivityEntryView::showEntry(bool value) {
  for (const ButtonRow& row : rows_) {
    // Only the visibility changes here. `placed` stays as it is, so the buttons have their slots
    // when setEntryState shows them again.
    for (const auto& button : row.order) button->SetActive(value);
  }
  if (!value) HideParts(SubGroupRecharge, SubGroupMall);
  sortBtnsByState();
}

Vector2 MainActivityEntryView::ButtonRow::Slot(int index) const {
  constexpr float kPitch = 60, kEnd = -687;  // beyond lies the role's portrait: a long row moves together
  // Counting at least two buttons keeps the divisor from being zero. The upper row has 654 units
  // from -33 to -687: 11 buttons need 10 steps and keep the pitch of 60, while 12 need 11 steps
  // and close up to about 59.5. The lower row, starting at 33, keeps 60 up to 13 buttons.
  const auto steps = static_cast<float>(std::max<std::size_t>(placed.size(), 2) - 1);
  return {first.x - std::min(kPitch, (first.x - kEnd) / steps) * static_cast<float>(index), first.y};
}

void MainActivityEntryView::sortBtnsByState() {
  // Each visible button leads once, so all of those in a row end up starting at once. If A and B
  // are sorted at time 10, A's turn starts A at 10 and B at 10.5; B's turn then brings B forward
  // to 10, and leaves A alone because its slide starts earlier than the one now asked for.
  for (const auto& button : group->Children()) {
    if (button->ActiveInScene()) playTranAnim(button);
  }
}

void MainActivityEntryView::playTranAnim(const Ref<SceneNode>& tran) {
  constexpr float kFollowAfter = 0.5f;
  const ButtonRow& row = RowOf(tran);
  for (int i = 0; const auto& button : row.placed) SlideTo(button, row.Slot(i++), button == tran ? 0 : kFollowAfter);
}

void MainActivityEntryView::SlideTo(const Ref<SceneNode>& button, Vector2 slot, float delay) {
  constexpr float kCloseEnough = 2, kSeconds = 1;
  const float start = Clock::Time() + delay;
  Slide& slide = listFlyTween[button];
  // A slide to the same slot that starts no later than the new one would is left to run. Without
  // this, repeated layouts would restart it over and over and the button would arrive late.
  if (slide.tween && slide.goal == slot && slide.start <= start) return;
  slide.tween.Kill();
  // Tested after the old slide has been stopped, so a button that is already in place stays there.
  // It gets no new slide, and fromCenterToPosEnd is not called for it.
  if (Distance(button->Rect()->Anchored(), slot) < kCloseEnough) return;
  const auto arrive = [this, button] {
    if (fromCenterToPosEnd) fromCenterToPosEnd(button);
  };
  slide = {Tween::Anchored(button, slot, kSeconds, {.delay = delay, .onComplete = arrive}), slot, start};
}

void MainActivityEntryView::stopAllFlyToToggleAnim() {
  for (const auto& [button, slide] : listFlyTween) slide.tween.Kill();
}

void MainActivityEntryView::changeExpandState() {
  constexpr float kSeconds = 0.1f;
  constexpr Vector3 kTurned{0, 0, 180};
  isExpand = !isExpand;
  // The slides would otherwise go on pulling the buttons to their slots while the fold moves them
  // to the switch.
  stopAllFlyToToggleAnim();
  // Sets the angle the turn starts from, so that a click during an earlier turn doesn't begin from
  // somewhere in between.
  expandArrow->Transform().SetEuler(isExpand ? kTurned : Vector3());
  Tween::Rotate(expandArrow, isExpand ? Vector3() : kTurned, kSeconds);
  for (const ButtonRow& row : rows_) {
    for (int i = 0; const auto& button : row.placed) {
      if (isExpand) {
        // Folding has shrunk the button to nothing, and on the way back only its position is
        // animated.
        button->Transform().SetLocalScale(Vector3::One);
        Tween::Anchored(button, row.Slot(i++), kSeconds);
      } else {
        Tween::Move(button, btnExpand->Node().Transform().Position(), kSeconds);
        Tween::Scale(button, {}, kSeconds);
      }
    }
  }
}

// Below its button, which has no fixed place, but beside the list of quests.
void MainActivityEntryView::showRechargeSubIcon() const {
  constexpr float kLeftmost = -660;
  const auto panel = SubGroupRecharge->Rect();
  // A button at -700 would put the panel too far left, so it opens at -660; one at -153 has it
  // open at -153. The panel keeps its own height.
  panel->SetAnchored({std::max(btnCharge->Node().Rect()->Anchored().x, kLeftmost), panel->Anchored().y});
  SubGroupRecharge->SetActive(true);
  if (const auto dot = btnCharge->Node().Find("radPoint")) ShowDot(btnSubCharge, "radPoint", dot->ActiveInScene());
}

void MainActivityEntryView::ShowDot(const Ref<Button>& button, std::string_view name, bool value) {
  ShowPart(button->Node().Find(name), value);
}

void MainActivityEntryView::UpdateRedPoint() const { ShowEntrySigns(EntryStrip::Activities, Node()); }

void MainActivityEntryView::loadGrowUpEffect() {
  if (growupTeXiao) return;
  AssetProxy::LoadEffectAsync("ui", "UI_notice01", [self = RefTo(this)](const Ref<Object>& asset) {
    const Ref<SceneNode> effect(dynamic_cast<SceneNode*>(asset.Get()));
    // Tested again because loading takes time: the view may be gone by now, or an earlier request
    // may already have made the copy.
    if (!self || !effect || self->growupTeXiao) return;
    const auto copy = self->growupTeXiao = SceneNode::Copy(effect, RefTo(&self->btnCharge->Node()));
    copy->Transform().SetLocalPosition({});
    if (copy->ChildCount() > 0) copy->Child(0)->Transform().SetLocalPosition({});
    copy->SetActive(true);
  });
}

void MainActivityEntryView::UpdateEndTimer() {
  const int left = LuckDrawProxy::Instance().ZhaocaijinbaoEndTimer();
  // Hours are not limited to a day: 45296 seconds give 12, 34 and 56, and 100 hours give 100.
  luckDrawTimer->SetText(Format("{0}:{1}:{2}", left / 3600, left / 60 % 60, left % 60));
}

void MainActivityEntryView::setEntryState() {
  if (!HasRoom()) return showEntry(false);
  for (const MainEntry& entry : EntriesOf(EntryStrip::Activities)) {
    if (entry.HasRule()) Place(Find<Button>(entry.button), entry.IsDue());
  }
  ShowPart(btnExpand, false);
  // Comes last, because Place may just have switched on a button that the server has closed.
  hideButtonByServer();
}

Ref<SceneNode> MainActivityEntryView::ButtonOf(int feature) const {
  return group->Find(SystemOpenProxy::getPathByKey(feature));
}

void MainActivityEntryView::showSystem(int id) {
  // A feature without a button in this group is passed over, so any feature's id may be given.
  if (const auto button = ButtonOf(id)) SystemOpenProxy::isSystemOpen(id) ? addOpen(button) : delOpen(button);
}

void MainActivityEntryView::hideButtonByServer() const {
  for (const int id : SystemOpenProxy::Instance()->getListServerCloseSystem()) ShowPart(ButtonOf(id), false);
}

}  // namespace G
