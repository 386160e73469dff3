/*
 * Works the chat window, its panels, its rows and the lines that fly over the scene as a player
 * would. The tests open a tab by a note, let lines come in, press buttons, and check the nodes,
 * the input box, the tips and the packets sent. Helpers such as Rows() and Say() look for an open
 * window, so Open() has to come first. Tips() takes away what it returns, so a bare call clears
 * what came before.
 */
#include <set>

#include "config/define/ChatType.h"
#include "config/helpers/StringUtil.h"
#include "engine/assets/Sprite.h"
#include "engine/canvas/FadeGroup.h"
#include "engine/canvas/LayoutHint.h"
#include "engine/canvas/Ui.h"
#include "engine/canvas/UiRect.h"
#include "engine/device/Input.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/TextInput.h"
#include "engine/widgets/Toggle.h"
#include "features/chat/ChatNotes.h"
#include "features/chat/OwnNotes.h"
#include "features/chat/onscreen/ChatOnScreenMediator.h"
#include "features/chat/widgets/ChatRows.h"
#include "features/chat/window/ChatExtendedMediator.h"
#include "features/chat/window/ChatSettingViewUIMediator.h"
#include "features/chat/window/ChatView.h"
#include "features/circle/CircleNotes.h"
#include "features/circle/RedEnvelopeVO.h"
#include "features/friends/FriendNotes.h"
#include "features/guild/GangProxy.h"
#include "features/guild/GuildNotes.h"
#include "features/guild/widgets/GuildAnswerView.h"
#include "features/items/PropTip.h"
#include "features/items/widgets/ItemCell.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/Facade.h"
#include "gm/SettingProxy.h"
#include "hud/HudNotes.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/messages/Chat.h"
#include "net/wire/ProtocolIn.h"
#include "tests/EnterScene.h"
#include "tests/GiveGuild.h"
#include "tests/GiveItem.h"
#include "tests/GiveTeam.h"
#include "tests/GiveVip.h"
#include "tests/OpenFeature.h"
#include "tests/features/chat/ChatTest.h"
#include "ui/helpers/HeadPortrait.h"
#include "ui/helpers/Localized.h"
#include "ui/images/ExtendImage.h"
#include "ui/input/PressEventTriggers.h"
#include "ui/richtext/DynamicEmotionAnimView.h"
#include "ui/richtext/TextPic.h"
#include "ui/widgets/SlideSwitch.h"
#include "util/BuildingConfig.h"
#include "util/MaskWord.h"

namespace G::ChatWindowTests {

namespace N = NotificationConstant;

class ChatWindow : public ChatTest {
 protected:
  // The tabs count from 1 here, while the window's toggleList counts the same tabs from 0: at(3)
  // is kCampTab.
  static constexpr int kCopper = 100002, kWorldTab = 1, kTeamTab = 2, kGuildTab = 3, kCampTab = 4, kSystemTab = 6;

  ChatWindow() {
    // The masked words and the emotions may not be loaded yet, and lines that use them cannot be
    // checked before both are there.
    EXPECT_TRUE(Until([] { return MaskWord::Instance().BlMaskWords("外挂") && !Chat()._dicDynamicEmotion().empty(); }));
  }

  static Ref<ChatView> Open(int tab) {
    Notify(N::MAIN_UI_CHAT_SHOW, tab);
    Run(0.5f);
    return View<ChatView>();
  }
  static Ref<SceneNode> Rows() { return View<ChatView>()->scrrChat->content; }
  static std::string LineAt(int i) { return Rows()->Child(i)->Get<ChatItemView>()->data->message; }
  // The lines come within one frame, so the window meets them as one batch. Their texts are
  // numbers, which lets LineAt() tell which line a row holds.
  static void Hear(int from, int to) {
    InOneFrame([=] {
      for (int i = from; i <= to; ++i) GiveChat({.text = std::to_string(i)});
    });
  }
  static int NodesBelow(const Ref<SceneNode>& node) {
    int count = 1;
    for (const auto& child : node->Children()) count += NodesBelow(child);
    return count;
  }
  // Replaces what is in the box; pressing btnSend without Say() tries the text that was left
  // there.
  static void Say(std::string_view text) {
    View<ChatView>()->input->SetText(text);
    Press(View<ChatView>()->btnSend);
  }
  static void ChooseTab(ChatExtendScrollType tab) {
    Press(View<ChatExtendedView>()->toggles.at(static_cast<int>(tab) - 1));
  }
};

TEST_F(ChatWindow, ALineWithAnEmotionAndAnItemGoesToTheWireAndComesBackAsALink) {
  GiveGuild();
  GiveItem(kSword, 1, 103);
  GiveItem(101001, 2, 104);
  const auto window = Open(kGuildTab);
  Type(window->input, "看");
  Press(window->btnExtended);
  const auto panel = View<ChatExtendedView>();
  EXPECT_EQ(window->Node().NeedRect().Anchored().y, 200);
  const auto emotion = panel->emoticonScrollView->content->Child(0);
  Press(emotion);
  ChooseTab(ChatExtendScrollType::EQUIP);
  Press(panel->equipScrollView->content->Child(0));
  // The emotion stands in the box as a code between # and kCodeEnd, and the item follows with a
  // bracket. A second item is refused with a tip, the same one again is passed over in silence.
  const std::string typed = window->input->GetText();
  EXPECT_TRUE(typed.starts_with(Format("看#{0}{1}[", emotion->Name(), Chat().kCodeEnd))) << typed;
  Press(panel->equipScrollView->content->Child(1));
  EXPECT_EQ(Tips(), TextOf(21800805));
  Press(panel->equipScrollView->content->Child(0));
  EXPECT_EQ(Tips(), "") << "it is there already";
  EXPECT_EQ(window->input->GetText(), typed);

  Press(window->btnSend);
  EXPECT_FALSE(View<ChatExtendedView>());
  EXPECT_EQ(window->Node().NeedRect().Anchored().y, 0);
  EXPECT_EQ(window->input->GetText(), "");
  // The fields must be read in wire order, so the long between channel and text is read and
  // dropped. On the wire the item is named by its key.
  const auto sent = SentCommand(ProtocolIn::CMD_GM_MSG);
  EXPECT_EQ(sent->ReadInt(), kGuild);
  sent->ReadLong();
  const std::string wire = sent->ReadString(), key = Format("{0}721", MyRole().userId);
  EXPECT_NE(wire.find("&" + key + "-"), std::string::npos) << wire;

  GiveChat({.channel = kGuild, .text = wire, .sender = TestRole::kId});
  const auto bubble = Rows()->Child(0)->Get<PlayerChatBubble>();
  EXPECT_FALSE(bubble->data->left);
  EXPECT_NE(bubble->text->GetText().find("width=1.4"), std::string::npos);
  EXPECT_TRUE(bubble->Node().Below<DynamicEmotionAnimView>()->Node().Get<Image>()->GetSprite());
  bubble->text->onHrefClick.Raise(Format("2.{0}.{1}.0.0", TestRole::kId, key));
  EXPECT_TRUE(View<PropTip>());

  // The history gives back the typed form, not the wire form, so the line can be sent again.
  Notify(N::CHAT_CHAT_EXTENDED_SHOW_INDEX, ChatExtendScrollType::HISTORY);
  Press(View<ChatExtendedView>()->textScrollView->content->Child(0));
  EXPECT_EQ(window->input->GetText(), typed);
}

TEST_F(ChatWindow, AnOperatorsShortcutRunsInPlaceOfItsLineInAReleaseBuildToo) {
  // Level 20 and 500 copper are enough for an ordinary world line, so if the typed text stays
  // unsent it is because the shortcut took its place.
  GiveVip(1);
  GiveRole({.level = 20});
  GivePoint(kCopper, 500);
  Open(0);
  BuildingConfig::isDebug = false;
  Say("-tz 1001");
  // The flag is shared by the whole process and is set back before the checks, so that later tests
  // find it true again.
  BuildingConfig::isDebug = true;
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GM_MSG, kWorld, std::int64_t{0}, "-task 1001", 0));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_GM_MSG));
}

// The refusals come one after the other: no text, 499 copper of the 500 needed, level 19 of 20.
// The refused text stays in the box, so pressing the button is enough to try again, and its line
// break goes out as a space.
TEST_F(ChatWindow, ARefusedLineStaysInTheBox) {
  GiveVip(1);
  const auto window = Open(0);
  Say("");
  EXPECT_EQ(Tips(), TextOf(21800809));
  GivePoint(kCopper, 499);
  Tips();
  Say("甲\n乙");
  EXPECT_EQ(Tips(), TextOf(21800804) + "500");
  GivePoint(kCopper, 500);
  GiveRole({.level = 19});
  Tips();
  Press(window->btnSend);
  EXPECT_EQ(Tips(), TextOf(12401011) + TextOf(21800310) + "20" + TextOf(21800311));
  GiveRole({.level = 20});
  Press(window->btnSend);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GM_MSG, kWorld, std::int64_t{0}, "甲 乙", 0, 0));
  // The limit is 30 characters: the last of the 31 is cut off, and the line is not sent.
  Say(std::string(31, 'a'));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_GM_MSG));
  EXPECT_EQ(window->input->GetText(), std::string(30, 'a'));
}

TEST_F(ChatWindow, ALineThatCannotGoOutStaysInTheBox) {
  const auto window = Open(kTeamTab);
  // Every failed try adds a row, so after two tries there are two. Nothing went out, so no waiting
  // time starts for the channel.
  for (int i = 1; i <= 2; ++i) {
    Say("集合");
    EXPECT_EQ(Tips(), TextOf(21800345));
    EXPECT_EQ(Rows()->ChildCount(), i);
  }
  EXPECT_EQ(window->input->GetText(), "集合");
  EXPECT_FALSE(Chat().isInChatCD(kTeam));

  Type(window->input, std::string(28, 'a'));
  // An insertion of kind 1 goes in whole or not at all, while kind 2 is cut to fit: after 28
  // characters the limit of 30 leaves room for two of its three.
  Notify(N::EXTENDED_CHAT_SET_INPUT_TEXT, ChatInsertion{1, "12"});
  EXPECT_EQ(Tips(), Localized(21800797, 30));
  EXPECT_EQ(window->input->GetText(), std::string(28, 'a'));
  Notify(N::EXTENDED_CHAT_SET_INPUT_TEXT, ChatInsertion{2, "bcd"});
  EXPECT_EQ(window->input->GetText(), std::string(28, 'a') + "bc");
}

TEST_F(ChatWindow, OldLinesComeInPagesAndNewOnesWaitForTheReader) {
  // Of the 45 world lines the last 20 are shown first, from 26 to 45; the guild line belongs to
  // another tab. A row out of sight is switched off but keeps its place.
  Hear(1, 45);
  GiveChat({.channel = kGuild, .text = "帮"});
  const auto window = Open(kWorldTab);
  ASSERT_EQ(Rows()->ChildCount(), 20);
  EXPECT_EQ(LineAt(0), "26");
  EXPECT_FALSE(Rows()->Child(0)->Active());
  EXPECT_TRUE(Rows()->Child(19)->Active());
  window->scrrChat->moved.Raise({0, 1.1f});
  EXPECT_EQ(LineAt(0), "5");
  window->scrrChat->moved.Raise({0, 1.2f});
  EXPECT_EQ(LineAt(0), "1");

  // Away from the bottom new lines are counted and not added, so the 45 rows stay until the button
  // takes the three in.
  window->scrrChat->SetVertical(0.9f);
  Hear(46, 48);
  EXPECT_EQ(Rows()->ChildCount(), 45);
  EXPECT_EQ(window->txtWaiting->GetText(), TextOf(21801422) + "3" + TextOf(21801423));
  Press(window->chatBG);
  EXPECT_EQ(LineAt(45) + LineAt(47), "4648");
  EXPECT_FALSE(window->chatBG->Active());

  window->scrrChat->SetVertical(0.9f);
  Hear(49, 160);
  Press(window->chatBG);
  Hear(161, 162);
  EXPECT_EQ(Rows()->ChildCount(), 100);
  EXPECT_EQ(LineAt(99), "162");
}

TEST_F(ChatWindow, TenThousandLinesLeaveAsManyNodesAsTwoHundred) {
  const auto window = Open(kWorldTab);
  const auto nodesOnScreen = [&] {
    Run(0.2f);
    return NodesBelow(window->Node().Parent()->Parent());
  };
  // After 200 lines the cap of 100 rows is reached, which makes this the count that later lines
  // must not change.
  Hear(1, 200);
  const int nodes = nodesOnScreen();
  for (int heard = 200; heard < 10'000; heard += 200) Hear(heard + 1, heard + 200);
  EXPECT_EQ(nodesOnScreen(), nodes);
  EXPECT_EQ(LineAt(99), "10000");
}

TEST_F(ChatWindow, AShortListKeepsTakingLines) {
  Open(kWorldTab);
  // Lines that come one by one to a short list must get their rows at once and not wait as if the
  // reader had scrolled away.
  for (int i = 1; i <= 12; ++i) {
    Hear(i, i);
    Run(0.2f);
    ASSERT_EQ(Rows()->ChildCount(), i);
  }
}

TEST_F(ChatWindow, ALineOfAbsurdSizeCostsThatLineOnly) {
  EnterScene();
  Open(kGuildTab);
  for (const auto& line : {std::string(5000, 'a'), StringUtil::buildEmotionString("1", 23, 23, 1e6f)}) {
    Chat().receiveNotice(kGuild, line);
    Run(0.3f);
    // The plain line makes the absurd one the last row but one, and shows that the window still
    // takes lines.
    Chat().receiveNotice(kGuild, "甲");
    Run(0.3f);
    const auto row = Rows()->Child(Rows()->ChildCount() - 2);
    EXPECT_TRUE(row->Active());
    EXPECT_LT(row->NeedRect().Height(), 1000);
    Notify(N::CHAT_ON_SCREEN_SHOW, FlyingLine{line, false});
    Settle();
    EXPECT_EQ(View<ChatOnScreenView>()->flying.back()->length, 10000);
  }
}

TEST_F(ChatWindow, TheSideButtonsLeadToTheirWindows) {
  Heard horn(N::CHAT_CHAT_HORN_SHOW), guild(N::GANG_VIEW_OPEN_CREATE_UI);
  const auto window = Open(kGuildTab);
  Press(window->btnJoinGuild);
  EXPECT_EQ(Tips(), TextOf(22500474));
  Press(window->btnHorn);
  EXPECT_TRUE(Tips().starts_with(TextOf(21800808)));
  EXPECT_EQ(horn.Times(), 1);
  UIManager::HideUI("ChatHornTemplate");
  OpenFeature(OpenSystemType::OPEN_SYSTEM_GUILD_MAIN);
  Press(window->btnJoinGuild);
  EXPECT_EQ(guild.Times(), 1);
}

TEST_F(ChatWindow, EachKindOfLineHasItsRow) {
  Heard heads(N::ROLE_OPERATION_VIEW_SHOW), packets(N::RED_ENVELOPE_UI_OPEN);
  GiveGuild();
  Open(kGuildTab);
  GiveChat({.channel = kGuild, .text = std::string(80, 'a'), .seconds = 6, .voiceKey = "k"});
  const auto spoken = Rows()->Child(0)->Get<PlayerChatBubble>();
  Run(0.2f);
  EXPECT_EQ(spoken->txtName->GetText() + spoken->txtSeconds->GetText(), "乙6");
  EXPECT_EQ(spoken->text->Node().Get<engine::LayoutHint>()->Preferred(), (Vector2{240, 69}));
  // 80 letters wrap at a width of 240 and become 69 high; the row adds 35, 10 and 40 to that, 154
  // in all.
  EXPECT_EQ(spoken->Node().NeedRect().Height(), 35 + 69 + 10 + 40);
  EXPECT_EQ(spoken->Node().Below<HeadPortrait>()->Node().Find("Head")->Get<Image>()->GetSprite()->name, "clan_3");
  Press(spoken->headRoot);
  EXPECT_EQ(heads.Take<std::int64_t>(), std::vector<std::int64_t>{8});

  // Both types make a red bubble, but type 3 shows a fixed text where type 4 shows the message.
  // The notice after them has its white turned into a dark colour.
  for (const int type : {3, 4})
    Chat().receiveChat({.channelId = kGuild, .message = "口令", .senderId = 9, .clan = 1, .chatShowType = type});
  Chat().receiveNotice(kGuild, "<color=#FFFFFF>" + std::string(70, 'a') + "</color>");
  Settle();
  EXPECT_EQ(Rows()->Child(1)->Get<RedChatBubble>()->text->GetText(), TextOf(21800033));
  EXPECT_EQ(Rows()->Child(2)->Get<RedChatBubble>()->text->GetText(), "口令");
  Press(Rows()->Child(2)->Get<RedChatBubble>()->chatBG);
  EXPECT_EQ(packets.Take<RedEnvelopeSendType>(), std::vector{RedEnvelopeSendType::GUILD});
  EXPECT_NE(Rows()->Child(3)->Get<TextPic>()->GetText().find("#3D3D3DFF"), std::string::npos);
  EXPECT_EQ(Rows()->Child(3)->NeedRect().Height(), 46);
}

TEST_F(ChatWindow, ASpeakerOfAnotherServerIsKnownToTheCircleAlone) {
  Heard heads(N::ROLE_OPERATION_VIEW_SHOW), circles(N::SHOW_OTHER_CIRCLE);
  Open(ChatType::CHAT_TAB_KUAFU);
  Receive(msg::S2CKuafuChatMsg{New<msg::KuafuChatMsg>(
      msg::KuafuChatMsg{.roleId = 9, .clan = 4, .name = "丙", .vipLv = 6, .serverId = 12, .content = "好"})});
  Press(Rows()->Child(0)->Get<PlayerChatBubble>()->headRoot);
  EXPECT_EQ(heads.Times(), 0);
  EXPECT_EQ(circles.Times(), 1);
}

TEST_F(ChatWindow, TheBottomFollowsTheTab) {
  GiveRole({.camp = 0, .level = 40});
  struct Case {
    int tab, channel;
    bool input, join;
    int notice;
  };
  // The role has neither guild nor camp, so neither tab lets it write. The team tab must come
  // last: it is left open, and the audio button below switches the setting of the open tab.
  for (const auto& each : {Case{kGuildTab, kGuild, false, true, 0}, Case{kSystemTab, kSystem, false, false, 21801425},
                           Case{kCampTab, 1020, false, false, 21801424}, Case{kTeamTab, kTeam, true, false, 0}}) {
    SCOPED_TRACE(each.tab);
    const auto window = Open(each.tab);
    EXPECT_EQ(Chat().sendChannel, each.channel);
    EXPECT_EQ(window->input->Node().Active(), each.input);
    EXPECT_EQ(window->btnJoinGuild->Node().Active(), each.join);
    EXPECT_EQ(window->txtTips->GetText(), each.notice ? TextOf(each.notice) : "");
  }
  Press(View<ChatView>()->btnAutoPlayAudio);
  EXPECT_EQ(engine::Preferences::Int("AUTO_PLAY_AUDIO_TEAM"), 1);
  EXPECT_EQ(engine::Preferences::Int("AUTO_PLAY_AUDIO_GUILD"), 2);
}

TEST_F(ChatWindow, TheTeamTabWantsATeam) {
  const auto window = Open(kTeamTab);
  window->input->selected.Raise();
  window->input->selected.Raise();
  EXPECT_EQ(Tips(), TextOf(21800345));
  EXPECT_EQ(Rows()->ChildCount(), 1);
  Press(window->toggleList.at(0));
  Press(window->btnVoice);
  EXPECT_TRUE(window->btnKeyBoard->Node().Active()) << "the way back to the keyboard";
  Press(window->toggleList.at(1));
  EXPECT_TRUE(window->input->Node().Active());
  EXPECT_FALSE(window->btnVoice->Node().Active()) << "nobody would hear it";
  // btnVoice is hidden on this tab, so speaking is switched on by a direct call.
  window->speakerOnClick();
  Press(window->record);
  EXPECT_EQ(Tips(), TextOf(21800345));
  GiveTeam();
  // Press and release are split, because recording lasts as long as the button is held.
  engine::Ui::Press(RefTo(&window->record->Node()));
  EXPECT_TRUE(Chat().IsRecording());
  engine::Ui::Release(RefTo(&window->record->Node()));
  EXPECT_FALSE(Chat().IsRecording());
}

TEST_F(ChatWindow, TheQuizShowsOnTheGuildTabAlone) {
  GiveGuild();
  const auto window = Open(kGuildTab);
  EXPECT_TRUE(SentCommand(ProtocolIn::CMD_GUILD_ANSWER_INFO));
  GangProxy::Instance()->currentStep = 1;
  GangProxy::Instance()->guildAnswerPrepare(5);
  EXPECT_EQ(window->guildAnswerView->cg->alpha, 1);
  GiveChat({.channel = kGuild, .text = "琴"});
  Run(0.5f);
  // Corners run from bottom left by way of top left, so the top of the row is held against the
  // bottom of the quiz.
  const auto quiz = window->guildAnswerView->Node().NeedRect().Corners(), row = Rows()->Child(0)->NeedRect().Corners();
  EXPECT_LE(row.at(1).y, quiz.at(0).y) << "the first line stands below it";
  Press(window->toggleList.front());
  EXPECT_EQ(window->guildAnswerView->cg->alpha, 0);
}

TEST_F(ChatWindow, WhoeverWritesGoesOnOnTheNextTab) {
  GiveGuild();
  const auto window = Open(kWorldTab);
  Press(window->toggleList.at(3));
  EXPECT_FALSE(window->input->HasFocus()) << "a reader keeps the keys";
  Press(window->input);
  ASSERT_TRUE(window->input->HasFocus());
  // The focus follows to the next tab because the box had it. On the team tab it must come without
  // the tip that selecting the box raises there.
  Press(window->toggleList.at(1));
  EXPECT_TRUE(window->input->HasFocus());
  EXPECT_EQ(Tips(), "") << "he has only looked at the team";
}

TEST_F(ChatWindow, ABigEmotionIsSentAtOnceFromTheChatWindowAlone) {
  GiveGuild();
  Open(kGuildTab);
  Heard horn(N::EXTENDED_CHAT_HORN_SET_INPUT_TEXT);
  // Opened for the horn, the panel sends its insertions to the horn's note and refuses a big
  // emotion.
  Notify(N::CHAT_CHAT_EXTENDED_SHOW, ChatInputTargetUI::HORN_UI);
  const auto panel = View<ChatExtendedView>();
  ChooseTab(ChatExtendScrollType::QUICK_MESSAGE);
  Press(panel->textScrollView->content->Child(0));
  EXPECT_EQ(ChatInput::Inserted(horn.Take<ChatInsertion>().at(0)), Chat().fastTermList().back());
  ChooseTab(ChatExtendScrollType::BIG_EMOTION);
  const auto big = panel->bigEmoticonScrollView->content->Child(0);
  Tips();
  Press(big);
  EXPECT_EQ(Tips(), TextOf(21800803));
  // Showing the panel by index makes the chat window its target, and the same button now sends at
  // once. The line does not enter the history, and a second press straight after sends nothing.
  Notify(N::CHAT_CHAT_EXTENDED_SHOW_INDEX, ChatExtendScrollType::BIG_EMOTION);
  Press(big);
  const auto sent = SentCommand(ProtocolIn::CMD_GM_MSG);
  sent->ReadInt();
  sent->ReadLong();
  GiveChat({.channel = kGuild, .text = sent->ReadString()});
  EXPECT_EQ(Rows()->Child(0)->Get<PlayerChatBubble>()->text->Node().Get<engine::LayoutHint>()->Preferred().y, 100);
  EXPECT_TRUE(Chat().listHistory.empty());
  Press(big);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_GM_MSG));
}

TEST_F(ChatWindow, OpensWithItsPanelWhoseClosingPutsItBack) {
  GiveTeam();
  Chat().openChatAndChatExtend(static_cast<int>(ChatExtendScrollType::QUICK_MESSAGE), kTeamTab);
  Run(0.5f);
  const auto window = View<ChatView>();
  EXPECT_EQ(Chat().sendChannel, kTeam);
  Press(View<ChatExtendedView>()->textScrollView->content->Child(0));
  EXPECT_EQ(window->input->GetText(), Chat().fastTermList().back());
  EXPECT_EQ(window->Node().NeedRect().Anchored().y, 200);
  Press(View<ChatExtendedView>()->exitBtn);
  EXPECT_FALSE(View<ChatExtendedView>());
  EXPECT_EQ(window->Node().NeedRect().Anchored().y, 0);
  // Nor does it stay where its going has left it.
  Press(window->btnClose);
  // Gives the window time to close, so that the next Open() shows whether its position is reset.
  Run(0.5f);
  EXPECT_EQ(Open(kWorldTab)->Node().NeedRect().Anchored().y, 0);
}

TEST_F(ChatWindow, SettingsAreStoredAtOnce) {
  Press(Open(kWorldTab)->btnSetting);
  const auto panel = View<ChatSettingViewUI>();
  Press(panel->guildObj);
  Press(panel->recruitObj);
  Press(panel->obj2->Child(0));
  Run(0.2f);
  EXPECT_FALSE(Chat().isChatSettingActive(kGuild));
  EXPECT_TRUE(Chat().isChatSettingActive(kWorld));
  EXPECT_FALSE(Facade::Proxy<SettingProxy>()->SettingModel->bInvitation_Team);
  EXPECT_EQ(engine::Preferences::Int(ChatProxy::CHAT_SETTING_SYSTEM_ME), 1);
  // Opening the extended panel closes the settings. Reopened, they show the stored choice, and
  // obj2 has not gained a second child.
  Notify(N::CHAT_CHAT_EXTENDED_SHOW, ChatInputTargetUI::CHAT_UI);
  EXPECT_FALSE(View<ChatSettingViewUI>());
  Notify(N::CHAT_CHAT_SETTING_SHOW);
  EXPECT_FALSE(View<ChatSettingViewUI>()->guildObj->IsOn());
  EXPECT_EQ(panel->obj2->ChildCount(), 1);
  Press(panel->btnClose);
  EXPECT_FALSE(View<ChatSettingViewUI>());
}

TEST_F(ChatWindow, LinesFlyOverTheSceneInLanesAndTheRestWait) {
  EnterScene();
  GiveTeam();
  InOneFrame([] {
    for (int i = 1; i <= 35; ++i) GiveChat({.channel = kTeam, .text = std::to_string(i)});
  });
  const auto screen = View<ChatOnScreenView>();
  Settle();
  // The first 30 take a lane each and one more already flies, so 4 of the 35 wait.
  ASSERT_EQ(screen->flying.size(), 31);
  const auto& first = *screen->flying.front();
  EXPECT_EQ(first.label->GetText(), "1");
  const auto corners = first.Node().NeedRect().Corners(), edges = screen->Node().NeedRect().Corners();
  EXPECT_GT(corners.at(2).x, edges.at(2).x - 30) << "it comes in at the right edge";
  EXPECT_LT(corners.at(1).y, edges.at(1).y);
  std::set<int> lanes;
  for (int i = 0; i < 30; ++i) lanes.insert(screen->flying.at(i)->posY);
  EXPECT_EQ(lanes.size(), 30);
  EXPECT_TRUE(Until([&] { return screen->flying.back()->label->GetText() == "35"; }, 13));
  EXPECT_TRUE(Until([&] { return screen->flying.empty(); }, 14));

  // The setting stops lines of the team channel, but not one sent by the note, which is why
  // exactly one flies.
  Facade::Proxy<SettingProxy>()->SetbBulletScreen_Team(false);
  GiveChat({.channel = kTeam});
  Notify(N::CHAT_ON_SCREEN_SHOW, FlyingLine{"答对了", false});
  ASSERT_EQ(screen->flying.size(), 1);
  const auto label = screen->flying.front()->label;
  EXPECT_EQ(label->GetText(), "答对了");
  EXPECT_LT(label->PreferredHeight(), 2.0f * label->FontSize()) << "on one line";
}

TEST_F(ChatWindow, LinesThatWaitToFlyEndWithTheirScreen) {
  EnterScene();
  GiveTeam();
  InOneFrame([] {
    for (int i = 1; i <= 40; ++i) GiveChat({.channel = kTeam, .text = std::to_string(i)});
  });
  Settle();
  // With 31 flying at once, as in the test above, 9 of the 40 still wait here. They must go with
  // the screen, or they would turn up on the new one.
  UIManager::HideUI(View<ChatOnScreenView>()->uiAssetName(), true, false);
  Notify(N::CHAT_ON_SCREEN_SHOW, FlyingLine{"答对了", false});
  Settle();
  const auto screen = View<ChatOnScreenView>();
  ASSERT_EQ(screen->flying.size(), 1);
  EXPECT_EQ(screen->flying.front()->label->GetText(), "答对了");
}

}  // namespace G::ChatWindowTests
