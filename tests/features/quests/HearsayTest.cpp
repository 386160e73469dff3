/*
 * The tests play both the server and the player of the hearsay feature: a list arrives through
 * GiveHearsay, a talk, a press or a notification follows, and the sent command, RumorProxy or the
 * widgets are checked. A rumour becomes active through the server's answer to a query, not through
 * the press that asks for it. One test opens the full window, while others build a single widget
 * with Make under a holder on the game canvas. RumorProxy is one shared instance, and a logout
 * clears its rumours.
 */
#include "features/quests/OwnNotes.h"
#include "features/quests/QuestNotes.h"
#include "features/quests/RumorProxy.h"
#include "features/quests/hearsay/RumorItems.h"
#include "features/quests/hearsay/RumorMediator.h"
#include "features/shop/ShopNotes.h"
#include "resource/bundles/AssetProxy.h"
#include "tests/GiveItem.h"
#include "tests/world/dialogs/DialogTest.h"
#include "ui/UIManager.h"
#include "world/characters/AutoFindVo.h"
#include "world/scene/SceneController.h"

namespace G {
namespace hearsay_test {

namespace N = NotificationConstant;

constexpr int kMusic = 301, kHerbs = 302, kUnknown = 999;
constexpr int kWatchman = 201001390, kHerbalist = 201001391, kCoins = 100002;

class Hearsay : public DialogTest {
 protected:
  static RumorProxy& Rumors() { return *RumorProxy::Instance(); }
  // With state 1 the NPC offers a menu; with state 0 the entry is listed but still has to be paid
  // for.
  static ByteArray Entry(int id, int slot, int state) { return Bytes(Varint{id}, Varint{slot}, Varint{state}); }
  static void GiveHearsay(const std::vector<ByteArray>& entries) {
    // The 16-bit count is taken from the vector, so it agrees with the entries behind it. Of the
    // numbers before it, 12 comes out again as the refresh time and 3 as the count that is left.
    Receive(ProtocolOut::CMD_HEARSAY_LIST, Varint{11}, Varint{12}, Varint{3}, static_cast<std::int16_t>(entries.size()),
            entries);
  }
  static Ref<SceneNode> Holder() {
    return SceneNode::Make("Holder", RefTo(&UIManager::GetCanvasLayer(CanvasLayerOption::Game)->Node()));
  }
  template <class Item>
  static Ref<Item> Make() {
    // The path is built from the type's short name, so Item has to be named like its asset.
    const auto source = ResourcesMgr::Load<SceneNode>(Format("UI/Rumor/{0}", ShortName<Item>()));
    return SceneNode::Copy(source, Holder())->template Get<Item>();
  }
};

TEST_F(Hearsay, IsAnsweredAtItsNpc) {
  TalkTo(kWatchman);
  EXPECT_FALSE(Panel());

  Heard refresh(N::UPDATE_REFRESHTIME), left(N::UPDATE_RUMORLEFTCOUNT);
  // The unknown entry stands first: if its failure ended the reading of the list, the music entry
  // behind it would be lost too.
  GiveHearsay({Entry(kUnknown, 1, 0), Entry(kMusic, 2, 1)});
  EXPECT_NE(TakeCaught(), 0u);
  EXPECT_EQ(refresh.Take<List<int>>().at(0).at(0), 12);
  EXPECT_EQ(left.Take<int>(), std::vector{3});

  TalkTo(kWatchman);
  EXPECT_EQ(Line(), TextOf(11330105));
  EXPECT_EQ(Menu(), (Texts{TextOf(11330123), TextOf(11330124)}));
  Choose(1);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_HEARSAY_CHOOSE, kMusic, 2));
  EXPECT_FALSE(Panel());
  Receive(ProtocolOut::CMD_HEARSAY_CHOOSE, Varint{kMusic});
  EXPECT_TRUE(Rumors().ListRumorV2.empty());

  GiveHearsay({Entry(kMusic, 1, 0)});
  TalkTo(kWatchman);
  EXPECT_EQ(Line(), TextOf(11330105));
  EXPECT_EQ(Menu(), Texts{}) << "nobody has paid for it";
}

TEST_F(Hearsay, IsBoughtInItsWindowAndLeadsToItsNpc) {
  Notify(N::OPEN_RUMORV2PANEL);
  EXPECT_TRUE(SentCommand(ProtocolIn::CMD_HEARSAY_LIST));
  GiveHearsay({Entry(kMusic, 2, 0)});
  GivePoint(kCoins, 1000);
  Run(0.5f);
  const auto panel = View<RumorPanel>();
  EXPECT_EQ(panel->txtLeft->GetText(), "3");
  // The server numbers the slots from 1 and the vector from 0, so the entry sent with slot 2 is
  // at(1).
  Press(panel->slots.at(1)->m_Btn);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_HEARSAY_QUERY, kMusic));
  EXPECT_FALSE(panel->news.at(1)->Node().Active());
  Receive(ProtocolOut::CMD_HEARSAY_QUERY, Varint{kMusic}, Varint{1});
  Press(panel->news.at(1));
  Run(1);
  EXPECT_EQ(SceneController::autoFindVo->monsterId, kWatchman);
  EXPECT_FALSE(View<RumorPanel>());
}

TEST_F(Hearsay, WaitsForAQuestThatEndsElsewhere) {
  GiveHearsay({Entry(kMusic, 1, 1)});
  // The entry is paid for, yet a held hearsay quest answers the talk with a tip instead of the
  // menu.
  GiveQuests({{.id = TestQuest::kHearsay}});
  TalkTo(kWatchman);
  EXPECT_EQ(Tips(), TextOf(22500318));
  EXPECT_FALSE(Panel());
}

TEST_F(Hearsay, ASlotIsQueriedForItsPrice) {
  Heard exchange(N::OPEN_PE_SILVER), active(N::UPDATE_ONERUMOR_ACTIVE);
  const auto slot = Make<RumorWItem>();
  slot->Index = 2;
  Settle();
  EXPECT_TRUE(slot->m_GoFinish->Active());

  GiveHearsay({Entry(kHerbs, 1, 0), Entry(kMusic, 2, 0)});
  // The price is 1000, so 960 leaves 40 missing: the text turns red and the press asks for an
  // exchange instead of sending a query.
  GivePoint(kCoins, 960);
  EXPECT_EQ(slot->m_Txt->GetText(), "<color=#ff0000>1000</color>");
  Press(slot->m_Btn);
  const auto lack = exchange.Take<MoneyLack>().at(0);
  EXPECT_EQ(lack.missing, 40);
  EXPECT_FALSE(lack.whenExchanged) << "the player asks again himself";
  UIManager::HideUI("CurrencyExchangeView");
  GivePoint(kCoins, 1000);
  EXPECT_EQ(slot->m_Txt->GetText(), "1000");
  Press(slot->m_Btn);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_HEARSAY_QUERY, kMusic));

  EXPECT_FALSE(Rumors().HasActiveV2Svo());
  Receive(ProtocolOut::CMD_HEARSAY_QUERY, Varint{kMusic}, Varint{1});
  EXPECT_TRUE(Rumors().HasActiveV2Svo());
  // The notification carries the slot, 2, and not the id of the rumour.
  EXPECT_EQ(active.Take<int>(), std::vector{2});
  EXPECT_FALSE(slot->m_GoContent->Active());
  Press(slot->m_Btn);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_HEARSAY_QUERY));
}

TEST_F(Hearsay, VenturesRunOutAndALogoutForgetsAll) {
  constexpr int kSecond = kNow / 1000, kLife = 30 * 60;
  // Each venture is an id with its start in seconds. Music began 1790 seconds ago and has 10 of
  // its 1800 left, so it sorts behind the herbs and is gone after Run(10).
  Receive(ProtocolOut::CMD_VENTURE_INFO, std::int16_t{2}, Varint{kMusic}, Varint{kSecond - kLife + 10}, Varint{kHerbs},
          Varint{kSecond});
  EXPECT_EQ(Rumors().GetSortedRumSvos(true), (std::vector{Rumors().GetRumor(kHerbs), Rumors().GetRumor(kMusic)}));
  Run(10);
  EXPECT_EQ(Rumors().GetSortedRumSvos(false), std::vector{Rumors().GetRumorByNpcId(kHerbalist)});

  GiveHearsay({Entry(kMusic, 1, 0)});
  LogOut();
  EXPECT_FALSE(Rumors().GetRumor(kHerbs));
  EXPECT_FALSE(Rumors().GetV2SvoByIndex(1));
}

TEST_F(Hearsay, ACardSlidesOpenAndShut) {
  Heard guide(N::START_DO_NOVICE);
  const auto card = Make<RumorTitleItem>();
  card->m_ParentStatic = Holder();
  card->m_ParentDyn = Holder();
  card->m_ParentDyn->Transform().SetLocalPosition({0, 500, 0});  // the open card hangs far below it
  card->SetData(IRumor(kMusic));
  EXPECT_EQ(card->m_TxtTarget->GetText(), TextOf(11330132));
  Settle();
  // The first press opens the card, which moves to the dynamic parent at -500; the second puts it
  // back under the static one at -130. The guide is heard once for both presses.
  for (const auto& [y, parent] : {std::pair(-500, card->m_ParentDyn), {-130, card->m_ParentStatic}}) {
    Press(card->m_BtnShow);
    Run(0.5f);
    EXPECT_EQ(card->Node().Rect()->Anchored().y, y);
    EXPECT_EQ(card->Node().Parent(), parent);
    EXPECT_EQ(card->m_GoMask->Active(), card->isOpen);
  }
  EXPECT_EQ(guide.Take<int>(), std::vector{457});
}

TEST_F(Hearsay, ALineLeadsToItsNpc) {
  Heard closed(N::CLOSE_RUMORPANEL);
  const auto item = Make<RumorItem>();
  item->SetData(New<IRumor>(kHerbs));
  EXPECT_EQ(item->m_Value->GetText(), TextOf(11330126));
  item->StartRoutine(RumorItem::_GotoNpcHandler(item->m_RumorSvo));
  Run(0.4f);
  EXPECT_EQ(SceneController::autoFindVo->monsterId, kHerbalist);
  EXPECT_EQ(closed.Times(), 1);
}

}  // namespace hearsay_test
}  // namespace G
