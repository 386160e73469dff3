/*
 * Exercises the forge window: enhancing positions, raising stars, quality and tier, refining and
 * washing entries, and making pieces from recipes. A test opens a tab, presses buttons, reads the
 * request that went out, then plays the server with Reply, Receive or Give and checks what the
 * page shows. Much of it is about timing: a step must not be sent twice while its answer is
 * pending, and a delayed or confirmed action must not hit a piece that has changed meanwhile.
 * Requests and tips are used up when read, so the order of the checks matters.
 */
#include "config/records/NewItemPo.h"
#include "engine/widgets/LoopList.h"
#include "features/equipment/EquipMakeVO.h"
#include "features/equipment/EquipProxy.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/equipment/OwnNotes.h"
#include "features/equipment/forge/EnhancementSuitMediator.h"
#include "features/equipment/forge/EquipEntryItem.h"
#include "features/equipment/forge/EquipMadeMediator.h"
#include "features/equipment/forge/EquipMediator.h"
#include "features/equipment/forge/EquipPowerMediator.h"
#include "features/equipment/forge/EquipReceiveMediator.h"
#include "features/equipment/forge/EquipRefineMediator.h"
#include "features/equipment/forge/EquipUpMediator.h"
#include "features/equipment/forge/EquipWashMediator.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/martial/MartialNotes.h"
#include "hud/redpoints/RedPointItem.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/Asked.h"
#include "net/wire/ProtocolOut.h"
#include "tests/GiveVip.h"
#include "tests/Heard.h"
#include "tests/features/equipment/EquipmentTest.h"
#include "tests/features/items/CellLooks.h"
#include "ui/dialogs/MessageBoxView.h"
#include "ui/tabs/TabStrip.h"

namespace G::equipment_test {

using looks::Seen;

class Forge : public EquipmentTest {
 protected:
  using Tab = GlobalPanelEnum::EquipMadeIndex;
  using Step = std::array<int, 3>;  // slot, kind and entry
  // The ring's worn slot is 3000 plus its position kRing, 6.
  static constexpr int kHelmet = 4, kRingSlot = 3006;

  template <class Page>
  static Ref<Page> Open(Tab tab, int position = 0) {
    Notify(NotificationConstant::SHOW_EQUIP_VIEW, tab);
    // Position 0 keeps whatever the window selects by itself. The click has to follow the
    // notification, since the slots belong to the window that it opens.
    if (position != 0) Press(Slot(position)->btnClick);
    return View<Page>();
  }
  // Positions count from 1, the list from 0.
  static Ref<EquipSlotItem> Slot(int position) { return View<EquipView>()->group->listItem.at(position - 1); }
  static int Level(int position) { return EquipProxy::Instance().GetEquipPowerVO(position)->lv; }
  // Takes the next upgrade request, or an all-zero step if there is none, so comparing with Step{}
  // means that nothing was sent. The kinds in use are 0 for a star, 1 for quality, 2 for a tier, 3
  // for washing, 4 for keeping the washed entry and 5 for refining.
  static Step SentStep() {
    const auto sent = Sent<msg::C2SEquipUp>();
    return sent ? Step{sent->idx, sent->upType, sent->entryIdx} : Step{};
  }
  static void Reply(int upType, const Piece& piece) {
    Receive(msg::S2CEquipUp{.upType = upType, .item = New<msg::RoleItem>(msg::RoleItem(piece))});
  }
  // "now>next" of each row.
  static std::string Values(const std::vector<Ref<EquipAttrUpItem>>& rows) {
    std::string text;
    for (const auto& row : rows) {
      // Hidden rows are skipped, and each shown row ends with a space, which expected strings have
      // to include.
      if (row->IsLive()) text += Seen(row->txtNow) + ">" + Seen(row->txtNext) + " ";
    }
    return text;
  }
  // Washed results line up with the entries by index: {{0, 0}, {3, 60}} means no result for the
  // first entry and a waiting one for the second.
  static Piece Ring(Piece::Pairs entries, Piece::Pairs washed = {}) {
    return {.id = kOrangeRing, .slot = kRingSlot, .entries = std::move(entries), .washed = std::move(washed)};
  }
  static Ref<EquipWashView> OpenWash(const Piece& ring) {
    Give(ring);
    // The piece must be worn before the page opens, as the row of its second entry is pressed at
    // once. That is why later steps carry entry index 1.
    Press(Open<EquipRefineView>(Tab::RefineWash, kRing)->entryRows.at(1)->btnWash);
    return View<EquipWashView>();
  }
  static std::string Recipes(const EquipMadeView& page) {
    std::string text;
    for (const auto& cell : page.loop->Cells()) {
      const auto row = cell->Get<EquipBuildTabItem>();
      // "*" marks a chosen row and "!" one with a red point, so "name*! " is both.
      text += row->txtNames.front()->GetText() + (row->bigChosen->Active() || row->smallChosen->Active() ? "*" : "") +
              (row->redPoint1->Active() || row->redPoint2->Active() ? "! " : " ");
    }
    return text;
  }
};

TEST_F(Forge, TabsFollowTheirFeaturesAndShowTheirPages) {
  // The gem feature has not been opened, so the request ends in a tip and no window appears.
  Notify(NotificationConstant::SHOW_EQUIP_VIEW, Tab::Gem);
  EXPECT_EQ(Tips(), TextOf(21800788));
  EXPECT_FALSE(View<EquipView>());

  OpenFeatures({OpenSystemType::OPEN_SYSTEM_SUIT, OpenSystemType::OPEN_SYSTEM_ROLE_LEVELUP});
  // The listeners must exist before the window opens, or a notice sent during opening would be
  // missed.
  Heard suit(NotificationConstant::SHOW_WUXUE_SUIT_VIEW), closed(NotificationConstant::CLOSE_EQUIP_WASH);
  const auto window = Open<EquipView>(Tab::WuXueSuitView);
  const auto& tabs = window->cwd->M_TabObjList;
  // The suit tab does without the equipment slots, and the first tab stays hidden while just two
  // features are open.
  EXPECT_FALSE(window->group->IsLive() || tabs.at(0)->Active());
  Press(tabs.at(6));
  // Opening on the suit tab and pressing a tab add up to a single notice.
  EXPECT_EQ(suit.Times(), 1);
  Press(tabs.at(3));
  EXPECT_EQ(window->txtTitle->GetText(), TextOf(19911338));
  EXPECT_EQ(Slot(kRing)->redPoint->PointId, RedPointType::EQUIP_LEVELUP_RING);
  EXPECT_TRUE(window->group->IsLive() && View<EquipUpView>());
  Press(window->btnClose);
  EXPECT_EQ(closed.Times(), 1);
  EXPECT_FALSE(View<EquipUpView>());
}

TEST_F(Forge, APositionIsEnhanced) {
  Give({kGreenSword, 3001});
  const auto page = Open<EquipPowerView>(Tab::Power, kArms);
  // Level, percentage and flat value, each as now>next.
  EXPECT_EQ(Values(page->attrUpList), "0>1 0%>10% 0>10 ");
  GivePoint(kCopper, 100);
  // The stone is still lacking, so its cost is red while the copper just received is shown in
  // white.
  EXPECT_EQ(Seen(page->costItemList.at(0)->txtItemCount), "<color=#C70C19FF>0/1</color>");
  EXPECT_EQ(Seen(page->costItemList.at(1)->txtItemCount), "<color=#FFFFFFFF>100</color>");
  GiveItem(kStone);
  EXPECT_TRUE(Slot(kArms)->select->Active());
  Press(page->btnPower);
  EXPECT_EQ(Sent<msg::C2SEquipSlotEnhance>()->pos, kArms);

  Receive(msg::S2CEquipSlot{.equipSlot = {{.pos = kArms, .lv = 3}}});
  // With the page open, levels climb step by step, so time has to pass before level 3 is shown.
  Run(1);
  // Level 3 is the last one here: each row has "-" as its next value, and the cost gives way to
  // the notice.
  EXPECT_EQ(Values(page->attrUpList) + Seen(Slot(kArms)->txtLv), "3>- 30%>- 30>- +3");
  EXPECT_TRUE(page->maxTips->Active() && !page->cost->Active());
}

TEST_F(Forge, AllAreEnhancedAtOnceOnlyWhileOneCanBe) {
  OpenFeatures({OpenSystemType::OPEN_SYSTEM_FORGE_MAIN, OpenSystemType::OPEN_SYSTEM_POWER});
  Give({kGreenSword, 3001});
  const auto page = Open<EquipPowerView>(Tab::Power, kArms);
  // The material is what greys the label; reaching VIP 1 takes it away.
  EXPECT_TRUE(page->txtAutoPower->GetMaterial());
  GiveVip(1);
  EXPECT_FALSE(page->txtAutoPower->GetMaterial()) << "no longer grey";
  // Throws away tips from the setup, so that the next read sees the one caused by the press.
  Tips();
  Press(page->btnAutoPower);
  EXPECT_EQ(Tips(), "没有可强化的装备");
  GivePoint(kCopper, 100);
  GiveItem(kStone);
  Run(3.1f);
  Press(page->btnAutoPower);
  const auto sent = Sent<msg::C2SEquipSlotEnhance>();
  // Type 1 asks for enhancing in bulk, yet the request still names a position.
  EXPECT_EQ(std::pair(sent->type, sent->pos), std::pair(1, kArms));
}

TEST_F(Forge, LevelsRiseInTurnsWhileThePageIsShownAndElseAtOnce) {
  // No page is open yet, so the level applies at once.
  Receive(msg::S2CEquipSlot{.equipSlot = {{.pos = kRing, .lv = 2}}});
  EXPECT_EQ(Level(kRing), 2);
  Open<EquipPowerView>(Tab::Power);
  // Keeping the message within one frame lets the test see the first step.
  InOneFrame([] { Receive(msg::S2CEquipSlot{.equipSlot = {{.pos = kArms, .lv = 1}, {.pos = kHelmet, .lv = 2}}}); });
  // Pairs are helmet and arms. The levels rise in rounds, one step per position: helmet 1, arms 1,
  // then helmet 2. The helmet leads although the message names the arms first.
  for (const auto& levels : {std::pair(1, 0), {1, 1}, {2, 1}}) {
    EXPECT_TRUE(Until([&] { return std::pair(Level(kHelmet), Level(kArms)) == levels; }, 0.3f));
  }
  Run(1);

  // Two messages in the same frame leave several steps waiting. Turning to another tab must settle
  // them immediately: 3 + 3 + 3 = 9.
  InOneFrame([] {
    Receive(msg::S2CEquipSlot{.equipSlot = {{.pos = kClothes, .lv = 3}, {.pos = kArms, .lv = 3}}});
    Receive(msg::S2CEquipSlot{.equipSlot = {{.pos = kRing, .lv = 3}}});
  });
  Open<EquipRefineView>(Tab::RefineWash);
  EXPECT_EQ(Level(kClothes) + Level(kArms) + Level(kRing), 9);
  // Gives a leftover step the time to move the highlight, which must stay on the helmet.
  Run(1);
  EXPECT_TRUE(Slot(kHelmet)->select->Active()) << "the slots are the refine page's now";
}

// Each level's glow ends while the next one plays, on uneven frames at any moment.
TEST_F(Forge, NoGlowIsHiddenWhileItPlays) {
  const auto root = Open<EquipPowerView>(Tab::Power)->effectRoot;
  msg::S2CEquipSlot risen;
  // Six positions with three levels each queue 18 rises, so glows follow one another closely.
  for (int position = 1; position <= kRing; ++position) risen.equipSlot.push_back({.pos = position, .lv = 3});
  Receive(risen);
  for (int frame = 0; frame < 120; ++frame) {
    // Two frame lengths keep the end of a glow from falling on the same point of a frame each
    // time; 120 frames cover about 2.1 s.
    engine::Engine::Current().Step(frame % 3 == 0 ? 0.020f : 0.0166f);
    // A hidden root is acceptable only while it is empty, since hiding it with a child would hide
    // a playing glow.
    EXPECT_TRUE(root->Active() || root->ChildCount() == 0) << frame;
  }
}

TEST_F(Forge, TheSuitGoesByTheLowestLevel) {
  const auto page = Open<EquipPowerView>(Tab::Power);
  const auto shown = [&](std::vector<int> levels) {
    // Fills positions from 1 upwards; positions beyond the list keep their level.
    for (int position = 1; const int lv : levels) EquipProxy::Instance().SetEquipPowerVO(position++, lv);
    Press(page->btnSuit);
    const auto suit = View<EnhancementSuitView>();
    const auto text = Seen(suit->current->txtEffectValue) + " " + Seen(suit->next->nextText);
    // Closes the window so that the next call reads a fresh one.
    Press(suit->mask);
    return text;
  };
  // Two of eight positions have reached level 1, and the lowest is 0, so no bonus is in force.
  EXPECT_EQ(shown({1, 2, 0}), "- 2/8");
  // The lowest level is 1, which gives the first bonus. The next one counts the positions at level
  // 3, and there are three of them.
  EXPECT_EQ(shown({1, 2, 3, 3, 3, 2, 2, 2}), "+100\n 3/8");
  // With no higher bonus left, the count stays at 8/8.
  EXPECT_EQ(shown({3, 3, 3, 3, 3, 3, 3, 3}), "+400\n+30\n 8/8");
}

TEST_F(Forge, StarsComeBeforeQuality) {
  Give({.id = kOrangeRing, .slot = kRingSlot, .star = 2, .base = {{9, 112}}});
  const auto page = Open<EquipUpView>(Tab::QualityUp, kRing);
  // Just the end is compared: the row for the stars, then a value that would rise from 112 to 135
  // with the next star.
  EXPECT_TRUE(Values(page->attrRows).ends_with(" 2>2 +112>+135 "));
  Press(page->btnUp);
  EXPECT_EQ(Tips(), TextOf(21801355));
  GiveItem(kCrystal, 5);
  Press(page->btnUp);
  EXPECT_EQ(SentStep(), (Step{kRingSlot, 0, 0}));
  // An answer to another kind of step brings the same two stars. It must not count as the answer
  // to the pending star step.
  Reply(5, {.id = kOrangeRing, .slot = kRingSlot, .star = 2, .base = {{9, 112}}});  // was refined before
  Press(page->btnUp);
  EXPECT_EQ(SentStep(), Step{}) << "the next one costs more than the page says yet";

  Reply(0, {.id = kOrangeRing, .slot = kRingSlot, .star = 3, .base = {{9, 135}}});
  // At three stars the next step is one of quality, so the page previews the red ring and the
  // request below changes from kind 0 to kind 1.
  EXPECT_TRUE(Values(page->attrRows).ends_with(" 2>3 +135>+150 "));
  EXPECT_EQ(page->preview->cell->itemVo->itemId, kRedRing);
  Press(page->btnUp);
  EXPECT_EQ(SentStep(), (Step{kRingSlot, 1, 0}));

  // The red ring cannot be raised further, so cost and preview disappear.
  Reply(0, {.id = kRedRing, .slot = kRingSlot, .star = 1});
  EXPECT_EQ(Seen(page->maxTips), "已达到最高品质！");
  EXPECT_FALSE(page->cost->Active() || page->preview->IsLive());
}

TEST_F(Forge, ATierStepNeedsTheLevelAndIsSentOnceForThePieceThatWasChosen) {
  Give(Ring({}));
  GiveItem(kOre, 20);
  const auto page = Open<EquipUpView>(Tab::LevelUp, kRing);
  // At level 30 the role could not wear the result, so the press ends in a tip and the materials
  // are not touched.
  Press(page->btnUp);
  EXPECT_EQ(Tips(), "升阶后穿戴等级不足！");

  GiveRole({.level = 81});
  Press(page->btnUp);
  // The request waits for an effect: nothing leaves at once, and after 2 s the two presses have
  // led to exactly one step.
  Press(page->btnUp);
  EXPECT_EQ(SentStep(), Step{});
  Run(2);
  EXPECT_EQ(SentStep(), (Step{kRingSlot, 2, 0}));
  EXPECT_EQ(SentStep(), Step{});
  Press(page->btnUp);
  Run(2);
  EXPECT_EQ(SentStep(), Step{}) << "nobody has seen yet what the next one needs";

  // Refusing the open request lets the button work again.
  AnyAsked::Refused();
  Press(page->btnUp);
  // The ring changes during the effect. The delayed step was meant for the earlier piece, so it
  // must be dropped instead of sent for the same slot.
  Give(Ring({{1, 5}}));
  Run(2);
  EXPECT_EQ(SentStep(), Step{});
}

TEST_F(Forge, RefiningRepeatsUntilTheCap) {
  Give(Ring({{0, 0}, {2, 35}}));
  GiveItem(kStone, 30);
  const auto page = Open<EquipRefineView>(Tab::RefineWash, kRing);
  // Compared as raw text with its colour markup, so a change from red to normal is noticed even if
  // the number stays the same.
  const auto price = [&] { return page->costCells.at(1)->txtItemCount->GetText(); };
  const std::string lacking = price();
  GivePoint(kCopper, 5000);
  EXPECT_NE(price(), lacking) << "it is no longer red";
  const auto row = page->entryRows.at(1);
  // An entry of {0, 0} hides its row but keeps its place, so the second entry stays in row 1.
  EXPECT_FALSE(page->entryRows.at(0)->IsLive());
  Press(page->btnRefine);
  Run(0.35f);
  EXPECT_EQ(Seen(page->txtRefine), TextOf(19911328));
  // Refining repeats, but each round waits for its answer: one step is out and no second one
  // follows it.
  for (const Step& step : {Step{kRingSlot, 5, 0}, Step{}}) EXPECT_EQ(SentStep(), step);

  // Give updates the worn piece, and the reply lets the repetition go on. 40 of 80 fills the bar
  // to one half, with 5 as the next gain.
  Give(Ring({{0, 0}, {2, 40}}));
  Reply(5, Ring({{0, 0}, {2, 40}}));
  EXPECT_EQ(Seen(row->txtAttrValue) + " " + Seen(row->txtAttrUp), "40/80 5");
  EXPECT_FLOAT_EQ(row->imgValue->FillAmount(), 0.5f);
  // At 80 of 80 there is no further gain. The repetition has to stop by itself, explain why in a
  // tip and put the button's first label back.
  Give(Ring({{0, 0}, {2, 80}}));
  EXPECT_EQ(Seen(row->txtAttrUp), "-");
  Run(1);
  EXPECT_EQ(Tips(), TextOf(19911005));
  EXPECT_EQ(page->txtRefine->GetText(), TextOf(19911327));
  EXPECT_TRUE(page->maxLvTips->Active());
}

TEST_F(Forge, RefiningEndsWhenThePlayerTurnsToSomethingElse) {
  Give({.id = kRedSword, .slot = 3001, .entries = {{1, 5}}});
  Give(Ring({{1, 5}, {2, 35}}));
  GiveItem(kStone, 30);
  GivePoint(kCopper, 5000);
  const auto page = Open<EquipRefineView>(Tab::RefineWash, kRing);
  // Both ways of turning away happen while a step is unanswered. The answer that then arrives must
  // not start another round on the new piece or behind the wash window.
  const std::pair<const char*, std::function<void()>> cases[] = {
      {"another piece", [] { Press(Slot(kArms)->btnClick); }},
      {"washing", [&] { Press(page->entryRows.at(0)->btnWash); }}};
  for (const auto& [what, turn] : cases) {
    Press(page->btnRefine);
    // Checks the kind alone, 5 for refining. Reading it also uses the request up, so the check
    // after the turn sees just what follows.
    EXPECT_EQ(SentStep().at(1), 5);
    turn();
    Receive(msg::S2CEquipUp{.upType = 5});
    Run(1);
    EXPECT_EQ(SentStep(), Step{}) << what;
    EXPECT_EQ(page->txtRefine->GetText(), TextOf(19911327));
  }
}

TEST_F(Forge, AWashedEntryWaitsAndIsKept) {
  GiveItem(kOre, 9);
  const auto window = OpenWash(Ring({{1, 5}, {2, 35}}));
  EXPECT_FALSE(window->btnSave->IsLive());
  Press(window->btnWash);
  // The second press meets an open request: it yields a tip and no second step.
  Press(window->btnWash);
  EXPECT_EQ(SentStep(), (Step{kRingSlot, 3, 1}));
  EXPECT_EQ(Tips(), TextOf(22500103));

  // The result is waiting beside the current entry and has replaced nothing yet.
  Reply(3, Ring({{1, 5}, {2, 35}}, {{0, 0}, {3, 60}}));
  EXPECT_EQ(Seen(window->newEntry->txtAttrValue), "60/1000");
  Run(1);
  // Washing again would discard the waiting result, so the window asks first. Closing the question
  // does nothing, while btnOk keeps the result with kind 4.
  Press(window->btnWash);
  Press(View<MessageBoxView>()->btnClose);
  EXPECT_EQ(SentStep(), Step{}) << "closed, it neither washes nor replaces";
  Press(window->btnWash);
  Press(View<MessageBoxView>()->btnOk);
  EXPECT_EQ(SentStep(), (Step{kRingSlot, 4, 1}));

  Reply(4, Ring({{1, 5}, {3, 60}}));
  EXPECT_EQ(Seen(window->curEntry->txtAttrValue), "60/1000");
  // After keeping, the button stays for a moment but cannot be pressed; it goes away within 2 s.
  EXPECT_TRUE(window->btnSave->IsLive() && !window->btnSave->IsInteractable());
  Run(2);
  EXPECT_FALSE(window->btnSave->IsLive());
}

TEST_F(Forge, AnEntryThatNobodyHasSeenIsNeitherKeptNorWashedAway) {
  GiveItem(kOre, 9);
  const auto window = OpenWash(Ring({{1, 5}, {2, 35}}, {{0, 0}, {2, 60}}));
  Press(window->btnWash);
  EXPECT_EQ(SentStep(), (Step{kRingSlot, 3, 1}));
  // A late refining answer repeats the old result of 60. It says nothing about the pending wash,
  // so neither button may act on an entry that is about to be overwritten.
  Reply(5, Ring({{1, 5}, {2, 35}}, {{0, 0}, {2, 60}}));  // was refined before
  Run(3);
  Press(window->btnWash);
  Press(window->btnSave);
  EXPECT_EQ(SentStep(), Step{});
  // Now the wash itself is answered and the 70 is on show, so it can be kept.
  Reply(3, Ring({{1, 5}, {2, 35}}, {{0, 0}, {2, 70}}));
  Press(window->btnSave);
  EXPECT_EQ(SentStep(), (Step{kRingSlot, 4, 1}));
  // While keeping is pending, both buttons stay without effect.
  Press(window->btnSave);
  Press(window->btnWash);
  EXPECT_EQ(SentStep(), Step{});
}

TEST_F(Forge, AWorseEntryAsksFirstAndTheAnswerHoldsOnlyForThatPiece) {
  const auto window = OpenWash(Ring({{2, 5}, {1, 35}}, {{0, 0}, {2, 60}}));
  // Keeping this result needs a confirmation, and one confirmation sends one step.
  Press(window->btnSave);
  Press(View<MessageBoxView>()->btnOk);
  EXPECT_EQ(SentStep(), (Step{kRingSlot, 4, 1}));
  AnyAsked::Refused();
  Press(window->btnSave);
  // The ring in the slot is replaced while the question is open. The late yes must not reach the
  // new ring, and the wash window closes because its piece is gone.
  Give({.id = kRedRing, .slot = kRingSlot});
  Press(View<MessageBoxView>()->btnOk);
  EXPECT_EQ(SentStep(), Step{});
  EXPECT_FALSE(View<EquipWashView>());
}

TEST_F(Forge, RecipesFoldByPosition) {
  GiveRecipes();
  // Six crystals pay for the simpler ring recipe and for no other, so red points appear on the
  // rings alone.
  GiveItem(kCrystal, 6);
  const auto page = Open<EquipMadeView>(Tab::Made);
  const auto legs = TextOf(22500688), ring = TextOf(22500691);
  // The legs are unfolded with their recipe chosen and the rings are folded. The weapon recipe is
  // absent, as it is for another school.
  EXPECT_EQ(Recipes(*page), Format("{0}* 0阶{0}* {1}! ", legs, ring));
  // Pressing the ring heading folds the legs and chooses the first ring recipe. The second one has
  // no "!", since it needs 20 crystals.
  Press(page->loop->Cells().at(2));
  EXPECT_EQ(Recipes(*page), Format("{0} {1}*! 0阶{1}*! 1阶{1} ", legs, ring));
  EXPECT_EQ(Seen(page->preItemList.at(0)->txtRate) + Seen(page->preItemList.at(1)->txtRate), "66.66667%33.33334%");
  const auto isTooHigh = [&] { return page->texLevel->GetText().starts_with("<color=#FF0000>"); };
  EXPECT_FALSE(isTooHigh());
  Press(page->loop->Cells().at(3));
  // The second ring recipe needs a higher level than the role's 30, which colours the level red.
  EXPECT_TRUE(isTooHigh());
  // Pressing the open heading folds it without dropping the choice: the cost still shows the 20
  // crystals of the second ring recipe.
  Press(page->loop->Cells().at(1));
  EXPECT_EQ(Recipes(*page), Format("{0} {1}*! ", legs, ring));
  EXPECT_EQ(Seen(page->listSlotItem.at(0)->txtItemCount), "<color=#FF0000>20</color>");
  Press(page->btnMake);
  EXPECT_EQ(Tips(), TextOf(21801355));

  LogOut();
  SignIn();
  // For a role of clan 2 the weapon recipe applies and comes first, so its product is the one
  // previewed.
  GiveRole({.clan = 2});
  EXPECT_EQ(Open<EquipMadeView>(Tab::Made)->preItemList.at(0)->itemCell->itemPo->id, kRedSword);
}

TEST_F(Forge, MakingAsksAfterItsEffectAndCanBeLeftWithoutAResult) {
  GiveRecipes();
  GiveBagCells(10);
  GiveItem(kCrystal, 30);
  const auto page = Open<EquipMadeView>(Tab::Made);
  const auto make = [&] {
    Press(page->btnMake);
    // Nothing may be sent before the effect has played; the request follows within 2 s and names
    // recipe 4, the leggings.
    EXPECT_FALSE(Sent<msg::C2SEquipMake>());
    Run(2);
    EXPECT_EQ(Sent<msg::C2SEquipMake>()->templateId, 4);
    return View<EquipReceiveView>();
  };
  const auto receipt = make();
  Receive(ProtocolOut::CMD_EQUIP_REBUILD, std::uint8_t{1}, Varint{kOrangeRing});
  ASSERT_TRUE(Until([&] { return receipt->receiveGroup->Active(); }));
  EXPECT_EQ(Seen(receipt->txtName), TextOf(10704006));
  // A touch right after the result appears is ignored, and half a second later it closes the
  // receipt.
  Press(receipt->closeArea);
  EXPECT_TRUE(receipt) << "a hasty touch would leave it unread";
  Run(0.5f);
  Press(receipt->closeArea);
  EXPECT_FALSE(receipt);

  // Touching the effect leaves the window before a result has come.
  Press(make()->imgEffect);
  EXPECT_FALSE(View<EquipReceiveView>());
  // Success without an item and a result of 2 with one both have nothing to show, so the window
  // closes in either case.
  for (const auto& [made, item] : {std::pair<std::uint8_t, int>{1, 0}, {2, kOrangeRing}}) {
    make();
    Receive(ProtocolOut::CMD_EQUIP_REBUILD, made, Varint{item});
    EXPECT_FALSE(View<EquipReceiveView>());
  }
  Tips();
  Give({kFinestLeggings, 3003});
  Press(page->btnMake);
  EXPECT_EQ(Tips(), TextOf(21801355));
}

TEST_F(Forge, LegacyResultsBecomeTips) {
  for (const auto& [command, result, tip] : {std::tuple(7027, 1, 21800207),
                                             {7027, 0, 0},
                                             {7020, 2, 21800208},
                                             {7062, 0, 21800199},
                                             {7062, 1, 0},
                                             {7064, 1, 22500007},
                                             {7064, 0, 0}}) {
    // The same four fields go to each command. A tip of 0 in the table means that the result must
    // pass silently, and which result is silent differs: 0 for 7027, but 1 for 7062.
    Receive(command, static_cast<std::uint8_t>(result), Varint{5}, Varint{6});
    EXPECT_EQ(Tips(), tip == 0 ? "" : TextOf(tip)) << command;
  }
}

TEST_F(Forge, OlderRecipesOfWeaponsGoByClan) {
  EquipMakeVO weapons{kArms};
  weapons.Init();
  EXPECT_EQ(weapons.GetFinalProduct(weapons.id)->itemId, 104004);
  EXPECT_EQ(weapons.GetCostList().at(1)->itemId, kStone);
  EXPECT_FALSE(weapons.GetFinalProduct(1));
  EXPECT_EQ(EquipMakeVO{kRing}.GetListData().size(), 1);
}

}  // namespace G::equipment_test
