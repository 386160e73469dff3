/*
 * Checks avatar frames, chat bubbles, the decoration level, and the windows that break decorations
 * down or sell them. A press yields at most a request, so the tests play the server themselves:
 * they read the request, then send the answer and the changed items or points. The order of those
 * messages matters, because a page may have to cope with a lost answer or with items that change
 * first. What is worn lives in a shared proxy, which the pages and the portrait images draw on.
 */
#include "engine/assets/Sprite.h"
#include "engine/canvas/Ui.h"
#include "engine/widgets/Slider.h"
#include "features/appearance/AppearanceNotes.h"
#include "features/appearance/DecorateKindProxy.h"
#include "features/appearance/DecorateOverProxy.h"
#include "features/appearance/decoration/DecorateExchangeMediator.h"
#include "features/appearance/decoration/DecorateKindMediator.h"
#include "features/appearance/decoration/DecorateMediator.h"
#include "features/appearance/decoration/DecorateOverMediator.h"
#include "features/appearance/decoration/DecorateResolveMediator.h"
#include "features/appearance/decoration/DecorateTipMediator.h"
#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemCell.h"
#include "features/role/RoleNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/messages/Appearance.h"
#include "net/messages/Items.h"
#include "net/messages/Role.h"
#include "tests/GameTest.h"
#include "tests/GiveItem.h"
#include "tests/GiveRole.h"
#include "tests/Heard.h"
#include "tests/OpenFeature.h"
#include "ui/Widgets.h"
#include "ui/dialogs/MessageBoxView.h"
#include "ui/widgets/CommonProgressBar.h"

namespace G::DecorationTests {

namespace N = NotificationConstant;
using F = OpenSystemType;

class Decorations : public GameTest {
 protected:
  // Decorations and the items that unlock them have separate ids: requests to the server carry the
  // first, the bag holds the second.
  static constexpr int kBamboo = 1, kPlum = 2, kCloud = 11, kBambooItem = 108001, kPlumItem = 108002;
  static constexpr int kCloudItem = 108011;
  // Tab numbers, in the order the window holds them.
  enum { kOverview, kFrames, kBubbles };

  // No feature is opened here, so that a test can leave some tabs closed.
  Decorations() {
    GiveRole();
    GiveBagCells(20);
  }

  static void OpenAll() {
    OpenFeatures({F::OPEN_SYSTEM_DECORATE, F::OPEN_SYSTEM_DECORATE_PHOTO, F::OPEN_SYSTEM_DECORATE_POP});
  }
  // As the role window does.
  static Ref<DecorateView> Open(int tab) {
    const auto window = UIManager::ShowUI({.path = DecorateView::kTemplate});
    // The tab is announced before the window is shown, because the second note carries the
    // window's node and no tab.
    Notify(N::SET_DECORATE_TAB_PAGE, tab);
    Notify(N::SHOW_DECORATE_VIEW, RefTo(&window->Node()));
    return View<DecorateView>();
  }
  static void Update(msg::DecoMsg deco) { Receive(msg::S2CDecoMsgUpdate{New<msg::DecoMsg>(deco)}); }
  // A value with a next step reads like "8>16". At the top, or before unlocking, the arrow is
  // hidden and the value stands alone.
  static std::string Read(const Ref<DecorateAttItemView>& row) {
    return row->TxtValue->GetText() + (row->GobjNext->Active() ? ">" + row->TxtNextValue->GetText() : "");
  }
  static std::string Read(const Ref<SceneNode>& grid, int i) {
    return Read(grid->Child(i)->Get<DecorateAttItemView>());
  }
  static std::string Drawn(const Ref<ExtendImage>& image) {
    // The sprite may arrive some frames after it was asked for, so time runs first. An image
    // without one reads as an empty string.
    Run(0.3f);
    return image->GetSprite() ? image->GetSprite()->name : "";
  }
  static bool Lights(int point) {
    // Red points may light with a delay, so this waits for a while instead of looking once.
    return Until([point] { return RedPointMgr::IsRedPointActive(point); }, 2);
  }
  static std::string Short(int nameId) { return Localized(24000301, TextOf(nameId)); }

  DecorateOverProxy& model = DecorateOverProxy::Instance();
};

TEST_F(Decorations, AFrameIsUnlockedWornAndRaised) {
  OpenAll();
  // The slot is kept so that the later call can lower this same stack instead of adding another.
  const int slot = GiveItem(kPlumItem, 3);
  EXPECT_TRUE(Lights(RedPointType::DECORATE_PHOTO));
  Open(kFrames);
  const auto page = View<DecoratePhotoView>();
  EXPECT_EQ(page->TxtName->GetText(), TextOf(10708002)) << "what can be unlocked comes first";
  EXPECT_EQ(Read(page->AttrGrid, 1), "8");
  Press(page->BtnUnlock);
  EXPECT_EQ(Sent<msg::C2SUnlockDeco>()->decoId, kPlum);

  // One of the three is spent on unlocking. The bag changes first and the decoration follows, as
  // two separate messages.
  GiveItem(kPlumItem, 2, slot);
  Update({kPlum, 0, 0});
  EXPECT_EQ(Read(page->AttrGrid, 1), "8>16");
  EXPECT_EQ(Read(page->AttrPower), "128>256");
  Press(page->BtnDecorate);
  EXPECT_EQ(Sent<msg::C2SUpDeco>()->decoId, kPlum);
  Update({kPlum, 0, 1});
  EXPECT_TRUE(page->Entry(0)->GobjAlreadyWear->Active());
  // It is worn already, so a second press must send nothing.
  Press(page->BtnDecorate);
  EXPECT_FALSE(Sent<msg::C2SUpDeco>());
  Press(page->BtnUp);
  EXPECT_EQ(Sent<msg::C2SUpGrade>()->decoId, kPlum);

  // Grade 5 is the top. Power grows by 128 a grade, from 128 at grade 0 to 256 at grade 1 and 768
  // here, and no next value is shown.
  Update({kPlum, 5, 1});
  EXPECT_EQ(page->TxtName->GetText(), TextOf(10708002)) << "it stays chosen, though others come first now";
  // The frame not yet owned has moved to the front. Without its item, unlocking names what is
  // lacking and sends nothing.
  Press(page->Entry(0)->toggle);
  Press(page->BtnUnlock);
  EXPECT_EQ(Tips(), Short(10708001));
  EXPECT_FALSE(Sent<msg::C2SUnlockDeco>());
  Press(page->Entry(1)->toggle);
  EXPECT_EQ(Read(page->AttrPower), "768");
  EXPECT_TRUE(page->litStars.back()->ActiveInScene());
  EXPECT_FALSE(page->BtnUp->Node().Active());
}

TEST_F(Decorations, TheFrameOfAnItemThatIsUsedIsChosenOnce) {
  OpenAll();
  // The wish is used up by the first opening, so the second falls back to the first frame in the
  // list.
  DecoratePhotoProxy::Instance().wantedItem = kPlumItem;
  for (const int name : {10708002, 10708001}) {
    Open(kFrames);
    EXPECT_EQ(View<DecoratePhotoView>()->TxtName->GetText(), TextOf(name));
  }
}

TEST_F(Decorations, AFrameRunsOutWhileItIsWorn) {
  OpenAll();
  // Id 999 has no decoration behind it and must not disturb the other two.
  Receive(msg::S2CDecoMsgs{1, {{kBamboo, 2, 1}, {kCloud, 0, 1}, {999, 0, 1}}});
  const auto window = Open(kOverview);
  const auto overview = View<DecorateOverView>();
  EXPECT_EQ(Drawn(overview->EImgPhoto), "frame_bamboo");
  EXPECT_EQ(Drawn(overview->EImgPop), "bubble_cloud");
  EXPECT_EQ(overview->TxtPower->GetText(), "271");

  Heard changed(N::UPDATE_DECORATE_PHOTO_VIEW);
  // Being taken off is not acted on by itself: no note goes out and the frame still counts as
  // worn.
  Update({kBamboo, 2, 0});
  EXPECT_EQ(changed.Times(), 0);
  EXPECT_EQ(model.CurDecoIngPhotoId, kBamboo);

  // A full list replaces what was held, so the missing bamboo frame is gone and nothing is worn in
  // its place. The power falls from 271 to 106, the part that was the cloud's.
  Receive(msg::S2CDecoMsgs{1, {{kCloud, 0, 1}}});
  EXPECT_EQ(model.CurDecoIngPhotoId, 0);
  Press(window->Tab(kFrames)->ToggleSelf);
  EXPECT_FALSE(View<DecorateOverView>());
  EXPECT_TRUE(View<DecoratePhotoView>()->Entry(0)->GobjMask->Active());
  Press(window->Tab(kBubbles)->ToggleSelf);
  EXPECT_TRUE(View<DecoratePopView>()->Entry(0)->GobjAlreadyWear->Active());
  Press(window->Tab(kOverview)->ToggleSelf);
  EXPECT_EQ(View<DecorateOverView>()->TxtPower->GetText(), "106");
}

TEST_F(Decorations, TheLevelRisesToItsTop) {
  OpenAll();
  Open(kOverview);
  const auto page = View<DecorateOverView>();
  EXPECT_EQ(Read(page->GobjAttrGrid, 1), "0>15");
  Press(page->BtnUp);
  EXPECT_EQ(Tips(), Short(10700077));
  // 150 points are enough for the first level, so the red point lights and the press now sends a
  // request.
  Receive(msg::S2CPointMsg{.pointId = ResourcePointType::DECORATE_POINT, .num = 150});
  EXPECT_TRUE(Lights(RedPointType::DECORATE_OVER));
  Press(page->BtnUp);
  EXPECT_TRUE(Sent<msg::C2SUpLevel>());

  Receive(msg::S2CUpLevel{1});
  EXPECT_EQ(Read(page->AttItemPower), "215>485");
  EXPECT_EQ(Read(page->AttItemLevel), "1>2");
  // The next level costs 250. The 150 are still there because the test has not lowered them.
  EXPECT_EQ(page->TxtValueProgress->GetText(), "150/250");

  GivePoint(ResourcePointType::DECORATE_POINT, 0);
  Receive(msg::S2CUpLevel{2});
  // Level 2 is the last, so no next value follows, and the bar is full even with no points left.
  EXPECT_EQ(Read(page->GobjAttrGrid, 0), "450");
  Run(2);
  EXPECT_EQ(page->SderProgress->Node().Get<Slider>()->Value(), 1);
}

TEST_F(Decorations, ALevelWhoseAnswerWentDownWithTheLineShowsOnceItIsBack) {
  OpenAll();
  GivePoint(ResourcePointType::DECORATE_POINT, 150);
  Open(kOverview);
  const auto page = View<DecorateOverView>();
  Press(page->BtnUp);
  // The answer to the press never comes. The level arrives with the full list instead, and the
  // open page has to follow it.
  Receive(msg::S2CDecoMsgs{.level = 1});
  GivePoint(ResourcePointType::DECORATE_POINT, 20);
  EXPECT_EQ(Read(page->AttItemLevel), "1>2");
  EXPECT_EQ(page->TxtValueProgress->GetText(), "20/250");
}

TEST_F(Decorations, AClosedTabGivesWayToTheFirstOpenOne) {
  OpenFeature(F::OPEN_SYSTEM_DECORATE_PHOTO);
  // Only the frames are open, so asking for the bubbles leads there, and the overview's tab is
  // hidden.
  EXPECT_FALSE(Open(kBubbles)->Tab(kOverview)->Node().Active());
  EXPECT_TRUE(View<DecoratePhotoView>());
}

TEST_F(Decorations, AreBrokenDownAndBought) {
  OpenAll();
  GiveItem(kCloudItem, 1);
  const int bamboo = GiveItem(kBambooItem, 3);
  Heard closeButton(N::SET_ROLE_BTN_CLOSE_ACTIVE);
  Open(kOverview);
  const auto overview = View<DecorateOverView>();
  Press(overview->BtnResolve);
  const auto resolve = View<DecorateResolveView>();
  EXPECT_FALSE(resolve->BtnResolve->interactable) << "nothing is chosen yet";
  // Presses a cell, waits and lets go. Whether the tip is up is read before the release, because
  // letting go closes it.
  const auto hold = [&](int cell, float seconds) {
    const auto touch = resolve->Entry(cell)->Node().Find("Touch");
    EXPECT_TRUE(Ui::Press(touch)) << "the item lies before it";
    Run(seconds);
    const bool tipped = bool(View<DecorateTipView>());
    Ui::Release(touch);
    return tipped;
  };
  // Each item has a cell of its own, four in all. Cell 1 is tapped twice and so ends unchosen,
  // which leaves the cloud and two bamboos.
  for (const int cell : {0, 1, 2, 3, 1}) hold(cell, 0.1f);
  // A long hold shows the tip and does not choose the cell, so the yield stays at 35.
  EXPECT_TRUE(hold(1, 1.5f));
  EXPECT_FALSE(View<DecorateTipView>());
  EXPECT_EQ(resolve->TxtAddNum->GetText(), "35");
  Press(resolve->BtnResolve);
  Press(View<MessageBoxView>()->btnOk);
  // One request goes out for each kind, with the chosen items of that kind counted together.
  for (const auto& [id, count] : {std::pair{kBamboo, 2}, {kCloud, 1}}) {
    const auto sent = Sent<msg::C2SDisperseDeco>()->disperseDecoMsg.at(0);
    EXPECT_EQ(std::pair(sent.decoId, sent.count), std::pair(id, count));
  }
  GivePoint(ResourcePointType::DECORATE_ESSENCE, 130);
  // The answers clear the choice even though the bag has not changed yet.
  for (const int id : {kBamboo, kCloud}) Receive(msg::S2CDisperseDeco{{{.decoId = id}}});
  EXPECT_EQ(resolve->TxtAddNum->GetText(), "0");
  EXPECT_EQ(resolve->TxtNum->GetText(), "130");
  hold(1, 0.1f);
  const std::string yield = resolve->TxtAddNum->GetText();
  EXPECT_NE(yield, "0");
  Press(resolve->BtnResolve);
  // The bag changes while the question is still open. The choice must survive, and exactly one
  // item must be sent.
  GiveItem(kBambooItem, 1);
  EXPECT_EQ(resolve->TxtAddNum->GetText(), yield) << "a new one leaves the choice";
  Press(View<MessageBoxView>()->btnOk);
  EXPECT_EQ(Sent<msg::C2SDisperseDeco>()->disperseDecoMsg.at(0).count, 1);
  GiveItem(kBambooItem, 2, bamboo);
  EXPECT_EQ(resolve->TxtAddNum->GetText(), "0") << "it is gone though the answer was lost; the others were spared";
  hold(1, 0.1f);
  // The stack now holds another kind in the same number, so comparing totals would miss that the
  // chosen item has gone.
  GiveItem(kCloudItem, 2, bamboo);
  EXPECT_EQ(resolve->TxtAddNum->GetText(), "0") << "as many others have come";
  GivePoint(ResourcePointType::DECORATE_ESSENCE, 131);
  EXPECT_EQ(resolve->TxtNum->GetText(), "131");

  Press(resolve->BtnGoExchange);
  const auto shop = View<DecorateExchangeView>();
  Press(shop->Entry(1)->toggle);
  // The count starts at 1 and does not go below it, so this ends at 3. At 60 apiece that is 180,
  // red because 131 are held; two cost 120 and can be bought.
  for (const auto& button : {shop->BtnSub, shop->BtnAdd, shop->BtnAdd}) Press(button);
  EXPECT_EQ(shop->TxtPrice->GetText(), "<color=#FF0000FF>180</color>");
  Press(shop->BtnBuy);
  EXPECT_EQ(Tips(), Short(10700078));
  Press(shop->BtnSub);
  Press(shop->BtnBuy);
  Press(View<MessageBoxView>()->btnOk);
  const auto bought = Sent<msg::C2SBuyDeco>();
  EXPECT_EQ(std::pair(bought->decoId, bought->count), std::pair(kCloud, 2));
  GivePoint(ResourcePointType::DECORATE_ESSENCE, 10);
  Receive(msg::S2CBuyDeco{kCloud, 2});
  EXPECT_EQ(shop->Money->TxtMoney->GetText(), "10");

  EXPECT_FALSE(overview->CanvasPhoto->Active());
  Press(shop->BtnClose);
  EXPECT_TRUE(overview->CanvasPhoto->Active());
  // The role window's close button is switched off and on again twice, as two windows were opened
  // from the overview.
  EXPECT_EQ(closeButton.Take<bool>(), (std::vector{false, true, false, true}));
}

TEST_F(Decorations, AnImageGetsTheFrameOfTheRoleItWasLastGiven) {
  const auto image = SceneNode::Make("portrait")->Add<ExtendImage>();
  DecorateOverProxy::SetDecoIconByRoleId(5, image, {});
  DecorateOverProxy::SetDecoIconByRoleId(6, image, {});
  Settle();
  EXPECT_EQ(Sent<msg::C2SFindRoleData>()->fieldMap.at(1).key, 34);
  // This reply lacks field 34, which the image's own request asked for, so it must not be taken as
  // the answer.
  Receive(msg::S2CFindRoleData{.roleId = 6, .name = "asked for by a window"});
  Receive(msg::S2CFindRoleData{.roleId = 6, .photoFrame = kPlum, .chatFrame = kCloud, .fieldMap = {{34, 1}}});
  // The late answer for role 5 must not overwrite the frame of role 6, the one the image was given
  // last.
  Receive(msg::S2CFindRoleData{.roleId = 5, .photoFrame = kBamboo, .fieldMap = {{34, 1}}});
  EXPECT_EQ(Drawn(image), "frame_plum");
}

}  // namespace G::DecorationTests
