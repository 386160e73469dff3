/*
 * Follows red packets from sending through the list and the taking to the details, with the test
 * in the server's place. Give fills the list the proxy keeps, GiveTaken sets how many have been
 * taken, and ConfirmTake answers a take; the views are then read back as short strings. A take is
 * confirmed only for a packet given before, so Give comes first. Packets for the world and for the
 * guild share one list but have their own tabs and limits.
 */
#include "config/define/ChatType.h"
#include "engine/assets/Sprite.h"
#include "engine/canvas/Ui.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/TextInput.h"
#include "features/circle/CircleNotes.h"
#include "features/circle/OwnNotes.h"
#include "features/circle/RedEnvelopeProxy.h"
#include "features/circle/redpackets/RedEnvelopeBroadcastMediator.h"
#include "features/circle/redpackets/RedEnvelopeDetailMediator.h"
#include "features/circle/redpackets/RedEnvelopeEndMediator.h"
#include "features/circle/redpackets/RedEnvelopeSendView.h"
#include "features/circle/redpackets/RedEnvelopeTakeMediator.h"
#include "features/circle/redpackets/RedEnvelopeView.h"
#include "features/guild/GangProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/shop/PayOrPrompt.h"
#include "features/shop/ShopNotes.h"
#include "hud/chatbar/MainChatBarView.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveGuild.h"
#include "tests/GiveItem.h"
#include "tests/GiveRole.h"
#include "tests/Heard.h"
#include "tests/OpenFeature.h"
#include "ui/Widgets.h"
#include "ui/input/PressEventTriggers.h"
#include "ui/keyboard/SmallKeyboardMediator.h"
#include "ui/look/Skin.h"
#include "util/MaskWord.h"
#include "world/camera/CameraController.h"

namespace G {
namespace {

class RedPackets : public GameTest {
 protected:
  using Lines = std::vector<std::string>;
  using Key = SmallKeyboardKeyValue::KeyValue;
  using enum RedEnvelopeType;
  using enum RedEnvelopeSendType;
  using enum RedEnvelopeStateType;

  static constexpr int kAdd = ProtocolIn::CMD_REDPACKET_ADD, kRob = ProtocolIn::CMD_REDPACKET_ROB;
  static constexpr int kWelfareItem = 102401, kWelfareCost = 102402;

  // The defaults make an untaken packet for the world, so {1} is enough. Tests also fill it by
  // position, which ties them to the order of the fields. Takers are written as "丙|7,丁|1500".
  struct Packet {
    int id = 1;
    RedEnvelopeType type = NORMAL;
    RedEnvelopeSendType to = WORLD;
    RedEnvelopeStateType status = UNTAKE;
    std::string takers = {};
    int costItem = 0;
    std::string key = "芝麻";
  };

  RedPackets() { GiveRole({.level = 40}); }

  static void Give(const std::vector<Packet>& packets) {
    std::vector<ByteArray> records;
    for (const Packet& p : packets) {
      // Here the target comes before the type, both as single bytes, while a confirmed take has
      // Varints with the id in front. 甲 with 400,000 is the worst share and 乙 with 600,000 the
      // best, so the worst goes first on the wire.
      records.push_back(Bytes(static_cast<std::uint8_t>(p.to), static_cast<std::uint8_t>(p.type), std::int64_t{77},
                              Format("主{0}", p.id), Varint{p.id}, Varint{p.costItem}, Varint{1'000}, "甲",
                              Varint{400'000}, "乙", Varint{600'000}, p.key, "吉祥", Varint{static_cast<int>(p.status)},
                              p.takers, Varint{300}, Varint{1}, std::int64_t{900}));
    }
    // A single record is merged into the list, replacing one with the same id; an empty message
    // clears the list.
    Receive(ProtocolOut::CMD_REDPACKET_INFO, static_cast<std::int16_t>(records.size()), records);
  }
  static void GiveTaken(int world, int guild) {
    Receive(ProtocolOut::CMD_ROLE_REDPACKET_INFO, Varint{world}, Varint{guild});
  }
  // The take is text with parts split by "|", and the second is the amount: "100002|600|1" shows
  // 600.
  static void ConfirmTake(int id, RedEnvelopeSendType to, RedEnvelopeType type, const char* take, const char* sender) {
    Receive(kRob, Varint{id}, Varint{static_cast<int>(to)}, Varint{static_cast<int>(type)}, take, sender);
  }

  static Ref<RedEnvelopeView> OpenList(RedEnvelopeSendType tab) {
    Notify(NotificationConstant::RED_ENVELOPE_UI_OPEN, tab);
    return View<RedEnvelopeView>();
  }
  static Ref<RedEnvelopeItemView> Entry(int place) {
    return View<RedEnvelopeView>()->scrrRedEnvelop->content->Child(place)->Get<RedEnvelopeItemView>();
  }
  // The ids as listed, with a dash for each joint.
  static std::string Listed() {
    std::string ids;
    for (const auto& entry : View<RedEnvelopeView>()->Node().AllBelow<RedEnvelopeItemView>()) {
      // An active joint ties an entry to the one before it, so " 6-4" means that 4 is joined to 6.
      ids += (entry->joint->Active() ? "-" : " ") + std::to_string(entry->id);
    }
    return ids;
  }

  static Ref<RedEnvelopeSendView> OpenSending(RedEnvelopeSendType to) {
    // The list opens on the world's tab in either case; the button pressed decides where the
    // packet goes.
    const auto list = OpenList(WORLD);
    Press(to == GUILD ? list->btnGuild : list->btnWorld);
    return View<RedEnvelopeSendView>();
  }
  // Number of packets, gold, then the money shown.
  static std::string Amounts(const Ref<RedEnvelopeSendView>& v) {
    return Format("{0} {1} {2}", v->num->text->GetText(), v->gold->text->GetText(), v->txtMoney->GetText());
  }
  static void TypeInto(const Ref<RedEnvelopeAmount>& amount, const std::vector<Key>& keys) {
    Press(amount->field);
    for (const Key key : keys) {
      for (const auto& button : View<SmallKeyboardView>()->Node().AllBelow<SmallKeyView>()) {
        // Sure may close the keyboard while the loop still runs, hence the check of the button.
        // For the same reason Sure has to be the last key.
        if (button && button->m_keyValue == key) Press(button);
      }
    }
    // Without Sure the keyboard is closed here, which leaves the typed number unconfirmed.
    if (const auto keyboard = View<SmallKeyboardView>()) Press(keyboard->m_btnClose);
  }

  static std::string SpriteOf(const Ref<Image>& image) {
    // The sprite may come later than the texts, so its name can't be read at once.
    EXPECT_TRUE(Until([&] { return bool(image->GetSprite()); }));
    return image->GetSprite()->name;
  }
  // Owner, best, worst, then the takers.
  static Lines Details() {
    const auto v = View<RedEnvelopeDetailView>();
    Run(1);
    std::vector shares{v->owner, v->best, v->worst};
    for (const auto& row : v->Node().AllBelow<RedEnvelopeDetailItem>()) shares.push_back(row->share);
    Lines lines;
    for (const auto& share : shares) {
      lines.push_back(Format("{0} {1} {2}", share.name->GetText(), share.value->GetText(), SpriteOf(share.icon)));
    }
    return lines;
  }
};

TEST_F(RedPackets, GoFromSendingThroughTakingToTheirDetails) {
  GivePoint(ResourcePointType::GOLDINGOT, 1000);
  const auto send = OpenSending(WORLD);
  EXPECT_FALSE(send->guild.tabs->Active());
  EXPECT_EQ(Amounts(send), "10 100 20000");
  Press(send->gold->plus);
  // The 3 is dropped when the keyboard closes, so the packet goes out with the 10 from before.
  TypeInto(send->num, {Key::Three});  // too few, and never confirmed
  Type(send->input, "吉祥");
  Press(send->btnSend);
  EXPECT_TRUE(WasSent(kAdd, 0, 1, 200, 10, "吉祥", "吉祥", std::int64_t{0}));
  // A second click before the window has closed must not pay for a second packet.
  engine::Ui::Click(send->btnSend);
  Run(1);
  EXPECT_FALSE(SentCommand(kAdd));
  EXPECT_FALSE(send);

  // Both a stranger's packet and the own are reported, but only one tip may appear.
  for (const std::int64_t sender : {std::int64_t{5}, TestRole::kId}) {
    Receive(kAdd, "", sender, Varint{1}, Varint{2}, Varint{3}, Varint{7});
  }
  EXPECT_EQ(Tips(), TextOf(22000008));
  Give({{.id = 7}});
  EXPECT_EQ(Entry(0)->txtBlessing->GetText() + Entry(0)->txtCloseOwner->GetText(), "吉祥主7");
  Press(Entry(0));
  EXPECT_TRUE(WasSent(kRob, 7, 0, 1, "芝麻"));

  ConfirmTake(7, WORLD, NORMAL, "100002|600|1", "主7");
  const auto result = View<RedEnvelopeEndView>();
  EXPECT_EQ(result->goldNum->GetText(), "600");
  EXPECT_EQ(result->txtName->GetText(), "来自主7的红包");
  EXPECT_EQ(result->pannel->Transform().LocalScale().x, 0);
  Run(0.5f);
  EXPECT_EQ(result->pannel->Transform().LocalScale().x, 1);
  EXPECT_EQ(result->redBag->GetColor().a, 0);
  // Only a packet with a password puts a line in the chat.
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_GM_MSG));
  Press(result->btnClose);

  // Once taken, pressing the entry opens the details instead of asking to take it again.
  Give({{.id = 7, .status = ALREADYTAKE, .takers = "丙|7,丁|1500"}});
  EXPECT_EQ(Entry(0)->txtState->GetText(), TextOf(21801398));
  EXPECT_FALSE(Entry(0)->tranClose->Node().Active());
  Press(Entry(0));
  EXPECT_EQ(Details(),
            (Lines{"主7 1,000 100004", "乙 600,000 100002", "甲 400,000 100002", "丙 7 100002", "丁 1,500 100002"}));
  EXPECT_EQ(View<RedEnvelopeDetailView>()->txtKey->GetText(), "吉祥");
}

TEST_F(RedPackets, AreListedNewestFirst) {
  Heard added(NotificationConstant::RED_ENVELOPE_NEW_RED_ADD);
  Give({{1}, {2}, {3, LUCK, GUILD}, {4}, {5}});
  const auto list = OpenList(GUILD);
  EXPECT_EQ(Listed(), " 3");
  OpenList(WORLD);
  Give({{6}});
  Give({{.id = 4, .status = EMPTY}});
  // Four entries are joined and the fifth stands apart; when 5 is deleted, the four left are all
  // joined. The update of 4 leaves it in its place.
  EXPECT_EQ(Listed(), " 6-5-4-2 1");
  // Only 6 counts as new: neither the first five, given together, nor the change to 4 raises the
  // notice.
  EXPECT_EQ(added.Times(), 1);
  EXPECT_EQ(Entry(2)->txtState->GetText(), TextOf(21801650));
  Press(Entry(2));
  EXPECT_EQ(Tips(), TextOf(21800491));

  Receive(ProtocolOut::CMD_REDPACKET_DEL, Varint{5});
  EXPECT_EQ(Listed(), " 6-4-2-1");
  Notify(NotificationConstant::RED_ENVELOPE_UPDATE_ONE, New<RedEnvelopeVO>(RedEnvelopeVO{.id = 6, .gold = 2'500}));
  EXPECT_EQ(SpriteOf(Entry(0)->tranClose), "red_close_yellow");
  Press(list->tgGuild);
  EXPECT_EQ(Listed(), " 3");
  Press(list->tgWorld);
  EXPECT_EQ(Listed(), " 6-4-2-1");
  Give({});
  EXPECT_EQ(Listed(), "");
}

TEST_F(RedPackets, AreTakenOnlyWithinTheLimits) {
  const auto take = [](int id) {
    RedEnvelopeProxy::Instance()->takeRedEnvelope(id);
    Settle();
    return SentCommand(kRob) ? "sent" : Tips();
  };
  Give({{1}, {2, LUCK, GUILD}});
  EXPECT_EQ(take(2), TextOf(21800485));
  GiveGuild();
  // The limit is 20 for each target. With 19 taken one more may go, with 20 none, and the counts
  // are swapped below to show that neither holds up the other.
  GiveTaken(19, 20);
  EXPECT_EQ(take(1), "sent");
  EXPECT_EQ(take(2), TextOf(21800486));
  GiveTaken(20, 19);
  EXPECT_EQ(take(1), TextOf(21800484));
  EXPECT_EQ(take(2), "sent");
  GangProxy::Instance()->SelfQuitGang();
  GiveGuild();
  // The world's packet is still untaken but its limit is used up, while the guild's count of 19
  // would let packet 2 through. So 0 proves that packet 2 is gone.
  EXPECT_EQ(RedEnvelopeProxy::Instance()->getUnTakedRed(), 0)
      << "the next guild can't take what the last one was given";
}

TEST_F(RedPackets, ShowOnTheChatBarAndTheGuildsPointUntilLogout) {
  OpenFeature(OpenSystemType::OPEN_SYSTEM_MAIN_UI_CENTERBOTTOM);
  EnterScene();
  GiveGuild();
  const auto bar = View<MainChatBarView>();
  Give({{1}, {2}, {3}, {4, NORMAL, GUILD, EMPTY}});
  Give({{5, LUCK, GUILD}});
  EXPECT_TRUE(Until([] { return RedPointMgr::IsRedPointActive(RedPointType::GANG_RED_PECKET); }));
  GiveTaken(18, 20);
  EXPECT_TRUE(Until([] { return !RedPointMgr::IsRedPointActive(RedPointType::GANG_RED_PECKET); }));
  GiveTaken(18, 5);
  // What can still be taken is counted, not what lies there: of three packets for the world 20 -
  // 18 = 2 are left, and the guild's one makes 3.
  EXPECT_EQ(bar->txtRedEnvelopes->GetText(), "3");
  // With the world's limit reached, the button has to pass over 1 to 3 and take the guild's 5.
  GiveTaken(20, 5);
  Press(bar->btnRedEnvelopeTip);
  EXPECT_TRUE(WasSent(kRob, 5, 1, 2, "芝麻"));
  Give({{5, LUCK, GUILD, ALREADYTAKE}});
  EXPECT_FALSE(bar->redEnvelopeTip->Active());
  EXPECT_TRUE(Until([] { return !RedPointMgr::IsRedPointActive(RedPointType::GANG_RED_PECKET); }));

  LogOut();
  EXPECT_FALSE(RedEnvelopeProxy::Instance()->getRedEnvelop(1));
}

TEST_F(RedPackets, WithAPasswordAskForItAndSayItInChat) {
  GiveGuild();
  Give({{8, KEY, GUILD}});
  OpenList(GUILD);
  EXPECT_TRUE(Entry(0)->key->Active());
  Press(Entry(0));
  const auto ask = View<RedEnvelopeTakeView>();
  EXPECT_EQ(ask->inputKey->GetText(), "芝麻");
  // The field comes filled with the password. A wrong one is turned down before anything is sent.
  ask->inputKey->SetText("绿豆");
  Press(ask->btnTake);
  EXPECT_EQ(Tips(), TextOf(21801104));
  EXPECT_FALSE(SentCommand(kRob));
  ask->inputKey->SetText("芝麻");
  Press(ask->btnTake);
  EXPECT_TRUE(WasSent(kRob, 8, 1, 3, "芝麻"));
  EXPECT_FALSE(ask);

  // Packet 9 was never given, so its confirmation opens nothing.
  ConfirmTake(9, GUILD, KEY, "0|5", "");
  EXPECT_FALSE(View<RedEnvelopeEndView>());
  // An amount below zero is shown as 0, and without a sender the line that names him stays hidden.
  ConfirmTake(8, GUILD, KEY, "0|-5", "");
  EXPECT_EQ(View<RedEnvelopeEndView>()->goldNum->GetText(), "0");
  EXPECT_FALSE(View<RedEnvelopeEndView>()->txtName->Node().ActiveInScene());
  const auto line = SentCommand(ProtocolIn::CMD_GM_MSG);
  EXPECT_EQ(line->ReadInt(), ChatType::CHAT_TYPE_CHANNEL_GUILD);
  // The number between channel and words has to be read to get to the words.
  line->ReadLong();
  EXPECT_EQ(line->ReadString(), "芝麻");
}

TEST_F(RedPackets, APasswordThatIsACommandIsNotSaid) {
  // Chat lines go out as CMD_GM_MSG, so a password that starts with "-" would run as a command of
  // whoever took the packet. A space in front must not get it through. The take itself still shows
  // its result.
  for (const char* command : {"-addMail 77 100003", " -addMail 77 100003"}) {
    Give({{8, KEY, WORLD, UNTAKE, "", 0, command}});
    ConfirmTake(8, WORLD, KEY, "0|5", "");
    EXPECT_TRUE(View<RedEnvelopeEndView>());
    EXPECT_FALSE(SentCommand(ProtocolIn::CMD_GM_MSG));
  }
}

TEST_F(RedPackets, OfWelfareShowTheirAwardAndNoBlessing) {
  Give({{1, WELFARE, GUILD, EMPTY, "丙|7", kWelfareCost}, {2, KEY, GUILD, EMPTY}});
  OpenList(GUILD);
  EXPECT_EQ(SpriteOf(Entry(1)->tranOpen), "red_open_purple");
  // Only the first of these has been shown here, so the others are looked up by name.
  for (const auto paper : {"red_open_purple", "red_open_yellow", "red_close_purple", "red_close_yellow"}) {
    EXPECT_TRUE(Skin::OfSprite(paper)) << paper;
  }
  Press(Entry(1)->btnDetail);
  // For welfare the award item sets the numbers: the owner's 1,000 becomes 3000 and the 7 of 丙
  // becomes 150. Best and worst stay as sent.
  EXPECT_EQ(Details(), (Lines{"主1 3000 100005", "乙 600,000 100005", "甲 400,000 100005", "丙 150 100005"}));
  const auto details = View<RedEnvelopeDetailView>();
  EXPECT_FALSE(details->keyBG->Active());
  Press(details->btnClose);

  Press(Entry(0)->btnDetail);
  // Nobody is listed as a taker, so only owner, best and worst remain.
  EXPECT_EQ(Details().size(), 3);
  const auto keyed = View<RedEnvelopeDetailView>();
  EXPECT_TRUE(keyed->keyBG->Active());
  EXPECT_EQ(keyed->txtK->GetText() + keyed->txtKey->GetText(), TextOf(21801648) + "芝麻");

  ConfirmTake(1, GUILD, WELFARE, "0|150", "");
  EXPECT_EQ(SpriteOf(View<RedEnvelopeEndView>()->img), "100005");
}

TEST_F(RedPackets, AreSizedByStepperAndKeyboard) {
  using enum Key;
  const auto v = OpenSending(WORLD);
  Press(v->num->minus);
  EXPECT_EQ(Tips(), TextOf(21801653));
  TypeInto(v->num, {Three, Five, Sure});
  // A normal packet shows the average share: 100 gold are worth 200,000, and divided by 35 that is
  // 5714, rounded down.
  EXPECT_EQ(Amounts(v), "35 100 5714");
  // A leading zero can't start a number, so it goes behind the 35. The 350 is held at the most
  // allowed, 100, and the 7 changes nothing.
  TypeInto(v->num, {Zero, Seven});
  EXPECT_EQ(Amounts(v), "100 100 2000");
  EXPECT_EQ(Tips(), TextOf(21801654));

  Press(v->world.key);
  // With a password the whole sum is shown, not the share: 500 * 2000 = 1000000.
  EXPECT_EQ(Amounts(v), "10 500 1000000");
  EXPECT_EQ(v->hint->GetText(), TextOf(21800033)) << "what is sent without words";
  EXPECT_EQ(v->txtMoneyLabel->GetText(), TextOf(21801651));
  TypeInto(v->gold, {Back});
  EXPECT_EQ(Amounts(v), "10 50 100000");
  // Confirming raises the 50 to the least allowed, 500. Holding plus then adds four steps of 100;
  // from 50 such steps would not meet 900.
  TypeInto(v->gold, {Sure});
  engine::Ui::Press(RefTo(&v->gold->plus->Node()));
  Run(2);
  engine::Ui::Release(RefTo(&v->gold->plus->Node()));
  EXPECT_EQ(Amounts(v), "10 900 1800000");
  for (int i = 0; i < 3; ++i) {
    engine::Ui::Press(RefTo(&v->gold->minus->Node()));
    Run(0.15f);
    engine::Ui::Release(RefTo(&v->gold->minus->Node()));
    Run(0.1f);
  }
  EXPECT_EQ(Amounts(v), "10 600 1200000") << "an unhurried tap counts, too";
  TypeInto(v->gold, std::vector(6, Nine));
  EXPECT_EQ(Amounts(v), "10 99999 199998000");

  // There is enough gold for the least packet of 500, so it isn't for want of gold that nothing is
  // sent.
  GivePoint(ResourcePointType::GOLDINGOT, 1000);
  TypeInto(v->gold, {Six, Zero});
  Press(v->btnSend);
  EXPECT_FALSE(SentCommand(kAdd)) << "nobody pays more than he has typed";
}

TEST_F(RedPackets, AreCheckedBeforeTheyAreSent) {
  // The masked words may load late; until they are there, the check of 卖外挂 below would fail.
  ASSERT_TRUE(Until([] { return MaskWord::Instance().BlMaskWords("外挂"); }));
  const auto v = OpenSending(GUILD);
  EXPECT_TRUE(View<RedEnvelopeView>()->tgGuild->IsOn()) << "there the packet will lie";
  v->input->SetText(std::string(21, 'a'));
  Press(v->btnSend);
  EXPECT_EQ(Tips(), TextOf(21801102) + "20" + TextOf(21801103));
  // Twenty letters pass, and the next check, for a guild, stops the packet. The window stays open,
  // so the words aren't lost.
  v->input->SetText(std::string(20, 'a'));
  Press(v->btnSend);
  EXPECT_EQ(Tips(), TextOf(21800485));
  ASSERT_TRUE(v);

  const auto send = [](RedEnvelopeType type, int gold, const char* words) {
    // The call takes no target; the packets expected below all carry 1, the guild's.
    RedEnvelopeProxy::Instance()->sendRedEnvelope(type, 12, gold, words);
    Settle();
  };
  GiveGuild();
  GivePoint(ResourcePointType::GOLDINGOT, 550);
  send(KEY, 499, "");
  EXPECT_EQ(Tips(), TextOf(21800489) + "500" + TextOf(21800490));
  GivePoint(ResourcePointType::GOLDINGOT, 50);
  // 60 is both below the least of 100 and more than the 50 owned. The least has to be checked
  // first, or the player would be led to buy gold for a packet that can't be sent.
  send(NORMAL, 60, "");
  EXPECT_EQ(Tips(), TextOf(21800489) + "100" + TextOf(21800490)) << "no money is exchanged for it";
  GivePoint(ResourcePointType::GOLDINGOT, 550);
  send(KEY, 500, "卖外挂");
  EXPECT_TRUE(WasSent(kAdd, 1, 3, 500, 12, "卖**", "卖**", std::int64_t{0}));
  // Blank words count as none and are replaced by a set text, which differs by type: a LUCK packet
  // gets another one below.
  send(NORMAL, 100, " ");
  EXPECT_TRUE(WasSent(kAdd, 1, 1, 100, 12, TextOf(21800488), TextOf(21800488), std::int64_t{0}));

  Heard lacking(NotificationConstant::HANDLER_GOLD_NOT_HAVE);
  send(LUCK, 600, "");
  EXPECT_EQ(Tips(), TextOf(21800451));
  EXPECT_FALSE(SentCommand(kAdd));
  const auto prompt = lacking.Take<Ptr<GoldNotHaveMessage>>().at(0);
  // The prompt names the full price, not the 50 lacking. Its ActionBuy goes on with the packet
  // held back, once the 600 are there.
  EXPECT_EQ(prompt->GoldNeedNum, 600);
  GivePoint(ResourcePointType::GOLDINGOT, 600);
  prompt->ActionBuy();
  Settle();
  EXPECT_TRUE(WasSent(kAdd, 1, 2, 600, 12, TextOf(21800033), TextOf(21800033), std::int64_t{0}));
}

TEST_F(RedPackets, OfWelfareAreChosenAndSentForFree) {
  const auto grant = [](std::int64_t index, int item, int count) {
    return Bytes(index, Varint{item}, std::int64_t{1}, kNow / 1000 + 7200, Varint{count});
  };
  GiveGuild();
  const auto v = OpenSending(GUILD);
  Press(v->tgWelfare);
  EXPECT_TRUE(v->welfareHint->ActiveInScene());
  Press(v->guild.luck);
  // There is one entry for each grant, whatever its count, or this one would ask for two billion.
  // The second message adds to the first.
  Receive(ProtocolOut::CMD_ROLE_REDPACKETITEM_INFO, std::int16_t{1}, grant(30, kWelfareItem, 2'000'000'000));
  Receive(ProtocolOut::CMD_ROLE_REDPACKETITEM_INFO, std::int16_t{2}, grant(31, kWelfareItem, 2), grant(32, 999, 1));
  Press(v->tgWelfare);
  ASSERT_EQ(v->listItemView.size(), 3);
  const auto first = v->listItemView.front();
  Run(1.1f);
  EXPECT_EQ(first->txtName->GetText() + first->txtCount->GetText(), "帮会福利红包内含3000个");
  // 7200 seconds less the one just run is 01:59:58 or so; leaving out the last digit allows for
  // slow frames.
  EXPECT_TRUE(first->txtTime->GetText().starts_with("01:59:5")) << first->txtTime->GetText();

  Press(v->btnSend);
  EXPECT_EQ(Tips(), TextOf(70003015));
  Press(first);
  Press(v->listItemView.back());
  EXPECT_FALSE(first->toggle->IsOn());
  Press(v->btnSend);
  // Gold and number are 0, and the last value, 0 for bought packets, names the grant.
  EXPECT_TRUE(WasSent(kAdd, 1, 4, 0, 0, TextOf(21800033), TextOf(21800033), std::int64_t{32}));
}

TEST_F(RedPackets, AreAnnouncedByABarThatLeadsToThem) {
  const auto announce = [] {
    Notify(NotificationConstant::RED_ENVELOPE_BROADCAST_UI_OPEN, New<RedEnvelopeBroadCastVO>("甲", "吉祥", GUILD));
    return View<RedEnvelopeBroadcastView>();
  };
  const auto zoom = [](CameraDistanceType distance) {
    CameraController::instance->setCameraDistanceState(distance);
    Run(2);
  };
  EnterScene();
  // A new packet brings up the bar by itself, without the notice that announce sends.
  Give({{.id = 9, .to = GUILD}});
  EXPECT_EQ(View<RedEnvelopeBroadcastView>()->txt->GetText(), "[主9]:吉祥");
  // While the camera is near, the bar waits at 1000, off to the side; going far brings it back to
  // 0.
  zoom(CameraDistanceType::near);
  const auto bar = announce();
  EXPECT_EQ(bar->txt->GetText(), "[甲]:吉祥");
  EXPECT_EQ(bar->Node().Rect()->Anchored().x, 1000);
  zoom(CameraDistanceType::far);
  EXPECT_EQ(bar->Node().Rect()->Anchored().x, 0);

  announce();
  // The bar is still there after 14 seconds and gone by 16.8. Its icon changes size, so the test
  // waits for a moment near full size.
  Run(14);
  ASSERT_TRUE(bar);
  EXPECT_TRUE(Until([&] { return bar->icon->Transform().LocalScale().x > 0.97f; }, 0.8f));
  Run(2);
  EXPECT_FALSE(bar);

  Press(announce());
  EXPECT_TRUE(View<RedEnvelopeView>()->tgGuild->IsOn());
  Run(1);
  EXPECT_FALSE(View<RedEnvelopeBroadcastView>());
}

}  // namespace
}  // namespace G
