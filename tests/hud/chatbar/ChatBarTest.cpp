/*
 * Exercises the chat bar of the main screen inside an entered scene: how lines are worded, kept
 * and laid out, what the Enter key does, and the buttons and notices around the chat. Events reach
 * the bar as notifications, server messages or presses, and the tests read its widgets, the tips
 * and the commands sent. Many effects take time, so Run and Until stand between cause and check.
 */
#include "config/define/ChatType.h"
#include "config/define/MapType.h"
#include "config/helpers/StringUtil.h"
#include "config/records/AreanEventPo.h"
#include "config/records/GameSystemPo.h"
#include "config/records/ScenePo.h"
#include "engine/device/Input.h"
#include "engine/device/Preferences.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/TextInput.h"
#include "features/activities/YULActivityProxy.h"
#include "features/bosses/BossNotes.h"
#include "features/chat/ChatNotes.h"
#include "features/chat/ChatProxy.h"
#include "features/chat/ChatVO.h"
#include "features/chat/window/ChatView.h"
#include "features/games/GameNotes.h"
#include "features/pvp/PvpNotes.h"
#include "features/quests/QuestNotes.h"
#include "features/quests/guide/FristMediator.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/TeamNotes.h"
#include "hud/HudNotes.h"
#include "hud/OwnNotes.h"
#include "hud/chatbar/MainChatBarMediator.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveChat.h"
#include "tests/GiveItem.h"
#include "tests/GiveTables.h"
#include "tests/GiveTeam.h"
#include "tests/GiveVip.h"
#include "tests/Heard.h"
#include "tests/OpenFeature.h"
#include "ui/Widgets.h"
#include "ui/dialogs/MsgBoxToggleProxy.h"
#include "world/Ground.h"
#include "world/WorldNotes.h"
#include "world/characters/AutoFindVo.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneFunction.h"

namespace G {
namespace chat_bar_test {

namespace N = NotificationConstant;

class ChatBar : public GameTest {
 protected:
  ChatBar() {
    // The features are opened before the scene is entered, so that the bar comes up with their
    // buttons. The second of running time lets it appear before it is looked up.
    OpenFeatures({OpenSystemType::OPEN_SYSTEM_MAIN_UI_CENTERBOTTOM, OpenSystemType::OPEN_SYSTEM_AUTO_ATTACK,
                  OpenSystemType::OPEN_SYSTEM_ANSWER_QUESTION});
    EnterScene();
    Run(1);
    bar = View<MainChatBarView>();
  }

  // Hands over a finished message without going through the server. The 7 in par1 is what turns up
  // as "s7" in channel 1024.
  static void Say(std::string message, int channel = ChatType::CHAT_TYPE_CHANNEL_WORLD, int showType = 1) {
    Notify(N::CHAT_NEW_CHAT_RECEIVE, ChatVO::Arrived({.channelId = channel,
                                                      .par1 = 7,
                                                      .message = std::move(message),
                                                      .senderId = 42,
                                                      .senderName = "甲",
                                                      .chatShowType = showType}));
  }
  // Reads the last line and turns its markup back into plain text, so the tests can compare
  // against what a player reads.
  std::string Newest() const {
    return StringUtil::buildOriginalString(bar->scrrChat->content->Children().back()->Get<Text>()->GetText());
  }

  Ref<MainChatBarView> bar;
};

TEST_F(ChatBar, EnterOpensTheChatSendsALineAndLeaves) {
  // Given so that no condition for speaking stands in the line's way; a refusal would show as a
  // tip, and the tips must stay empty.
  GiveVip(1);
  MyRole().level = 20;
  GivePoint(100002, 5000);
  for (const bool down : {true, false}) Input::Key(Input::kReturn, down);
  Run(1);
  const auto field = View<ChatView>()->input;
  ASSERT_TRUE(field->HasFocus());
  field->Type("来\n");
  EXPECT_TRUE(SentCommand(ProtocolIn::CMD_GM_MSG));
  EXPECT_TRUE(field->GetText().empty() && field->HasFocus()) << "for the next line";
  // An empty line is the way out: it gives up the focus and leaves no tip.
  field->Type("\n");
  EXPECT_FALSE(field->HasFocus());
  EXPECT_EQ(Tips(), "");

  constexpr int kSystemToggle = 5;
  // The chosen channel outlasts the closing, so the next Enter opens the chat on it.
  Press(View<ChatView>()->toggleList.at(kSystemToggle));
  Press(View<ChatView>()->btnClose);
  Run(1);
  for (const bool down : {true, false}) Input::Key(Input::kReturn, down);
  Run(1);
  EXPECT_FALSE(View<ChatView>()->input->HasFocus()) << "nobody writes there, and the keys move the hero";
}

TEST_F(ChatBar, EnterAgreesToWhatAsksAndNeverPaysOnAPage) {
  // The window on top has to use up the key. If it got through to the bar as well, the chat would
  // open, so that is checked after each press.
  const auto enter = [] {
    Run(1);  // until the window stands still
    for (const bool down : {true, false}) Input::Key(Input::kReturn, down);
    Run(1);
    EXPECT_FALSE(View<ChatView>());
  };
  Notify(N::SHOW_FRIST_VIEW);
  enter();
  EXPECT_FALSE(View<FristView>());
  bool agreed = false;
  MsgBoxToggleProxy::Instance().ShowMsgBox(
      "?", [&] { agreed = true; }, {}, {}, false);
  enter();
  EXPECT_TRUE(agreed);
  Notify(N::OPEN_INSPIRE);
  enter();
  EXPECT_EQ(Tips(), "") << "it would have been bought, had there been enough gold";
}

TEST_F(ChatBar, ALineIsWordedByItsChannel) {
  // Channel, show type and expected wording. The sender is named for show type 1 but not for 2,
  // and channel 1018 leaves him out in any case.
  const std::tuple<int, int, std::string> cases[] = {
      {1011, 1, "[甲]好"}, {1018, 1, "好"}, {1011, 2, "好"}, {1024, 1, "s7[甲]好"}};
  for (const auto& [channel, showType, shown] : cases) {
    Say("好", channel, showType);
    EXPECT_EQ(Newest(), shown) << channel;
  }
  Preferences::SetInt(ChatProxy::CHAT_SETTING_WORLD, 1);
  Say("不");
  // The world channel is switched off by now, so the last line of the loop is still the newest.
  EXPECT_EQ(Newest(), "s7[甲]好");
}

TEST_F(ChatBar, KeepsThirtyLinesAndHoldsNewOnesBackFromAReader) {
  for (int i = 1; i <= 31; ++i) Say(std::to_string(i));
  // The thirty-first line pushes out the first. Nodes are named by a running number, so the oldest
  // one left is "2".
  EXPECT_EQ(bar->scrrChat->content->ChildCount(), 30);
  EXPECT_EQ(bar->scrrChat->content->Child(0)->Name(), "2");
  // A line scrolled out of sight keeps its node, and so its place, but its text is disabled.
  EXPECT_FALSE(bar->scrrChat->content->Child(0)->Get<Text>()->IsEnabled());

  // Scrolls away from the end, as someone reading older lines does. From here on new lines are
  // counted, not added.
  bar->scrrChat->SetVertical(0.8f);
  Settle();
  Say("甲");
  Say("乙");
  EXPECT_EQ(Newest(), "[甲]31");
  EXPECT_EQ(bar->txtUnRead->GetText(), TextOf(21801422) + "2" + TextOf(21801423));
  Press(bar->btnUnReadText);
  Say("丙");
  EXPECT_EQ(Newest(), "[甲]丙");
  // 31 lines, two held back and this one make 34: the lines held back were given their numbers
  // too.
  EXPECT_EQ(bar->scrrChat->content->Children().back()->Name(), "34");
  EXPECT_FALSE(bar->btnUnReadText->Node().Active());
}

TEST_F(ChatBar, AnEndlessPictureHidesNoOtherLine) {
  // 38 nines are almost 1e38. A float still holds that, its limit being about 3.4e38, but a few
  // such widths added up, or one multiplied by 4, no longer fit.
  GiveChat({.text = "<quad name=1 x=1 y=1 width=" + std::string(38, '9') + "/>"});
  GiveChat({.text = "后来"});
  Run(1);
  // The absurd width must not spread to the height of the content, or the lines after it would be
  // pushed out of sight.
  EXPECT_LT(bar->scrrChat->content->Rect()->Height(), 1000);
  EXPECT_EQ(Newest(), "[乙]后来");
  EXPECT_TRUE(bar->scrrChat->content->Children().back()->Get<Text>()->IsEnabled());
}

TEST_F(ChatBar, TheFirstLineIsThereAtTheEndOfATalk) {
  Notify(N::NPCDIALOGPANEL_STATE, true);
  Settle();
  Say("好");
  // Nothing runs between this and the check: the line that came during the talk must be in place
  // at once, not a frame later.
  Notify(N::NPCDIALOGPANEL_STATE, false);
  const auto line = bar->scrrChat->content->Children().back();
  // Brought into the viewport's own coordinates, since that is what its area is given in.
  const Vector2 at = bar->viewport->Transform().ToLocal(line->Transform().Position());
  EXPECT_TRUE(bar->viewport->Rect()->Area().Contains(at)) << at.y;
}

TEST_F(ChatBar, LinesWithBigFacesLieOneBelowTheOther) {
  Say("甲");
  Say(StringUtil::buildEmotionString("1001", 100, 100, 1));
  Say("乙");
  const auto lines = bar->scrrChat->content->Children();
  for (std::size_t i = 1; i < lines.size(); ++i) {
    // The top edge of a line may not lie above the bottom edge of the line before it; 0.1 allows
    // for rounding.
    EXPECT_LE(lines.at(i)->Rect()->Corners().at(1).y, lines.at(i - 1)->Rect()->Corners().front().y + 0.1f) << i;
  }
}

TEST_F(ChatBar, ExpandsAndCollapses) {
  const float collapsed = bar->viewport->Rect()->Height();
  // The first press adds 47 to the height and the second takes exactly that away again. Measuring
  // against the starting height also catches a change that would build up.
  for (const float more : {47, 0}) {
    Press(bar->btnChatExpand);
    Run(0.3f);
    EXPECT_FLOAT_EQ(bar->viewport->Rect()->Height(), collapsed + more);
  }
}

TEST_F(ChatBar, AMemberStopsFollowingWhereTheSceneForbidsIt) {
  GiveTeam({.id = 41, .captain = 8, .members = {{.id = 8}, {}}});
  // A copy is changed, so the scene's row in the table stays as it is for other tests.
  ScenePo scene = *SceneController::curScenePo;
  scene.funtionClose = static_cast<int>(SceneFunction::Following);
  SceneController::curScenePo = Row<ScenePo>(&scene);
  // Opening the main screen is what makes the bar look at the scene. It ends the following with 0
  // and the team's id, and without a tip.
  Notify(N::MAIN_UI_OPEN);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ORGANIZE_FOLLOW, std::uint8_t{0}, 41));
  EXPECT_EQ(Tips(), "");
  // The row points to the local copy, which ends with this test, so the static must let go of it.
  SceneController::curScenePo = nullptr;
}

TEST_F(ChatBar, TheAutoAttackButtonSwitchesAndShowsIt) {
  for (const bool on : {true, false}) {
    Press(bar->btnAutoAttack);
    Run(1);
    EXPECT_EQ(bar->autoAttack.on->Active(), on);
  }
}

TEST_F(ChatBar, TheQuizButtonStaysForAMinute) {
  // Notice 2 does not concern the quiz; notice 1 brings the button.
  Notify(N::GAME_NOTICE_ADD, 2);
  EXPECT_FALSE(bar->btnAnswerQuestion->Node().Active());
  Notify(N::GAME_NOTICE_ADD, 1);
  // Still there after 59 seconds and gone after 61, which puts the minute between the two checks.
  Run(59);
  EXPECT_TRUE(bar->btnAnswerQuestion->Node().Active());
  Run(2);
  EXPECT_FALSE(bar->btnAnswerQuestion->Node().Active());
}

TEST_F(ChatBar, WhoeverAnswersTheQuizOnHisWayGoesOnAfterwards) {
  const auto hero = EnterScene({.id = TestScene::kVillage});
  const Vector3 goal = hero->Position() + Vector3::Forward * 20;
  SceneController::autoFindRoad(
      {.findType = MapType::TYPE_POINT, .sceneId = TestScene::kVillage, .targetPos = goal, .taskId = 1});
  // The hero must be on his way first, or standing still later would prove nothing.
  ASSERT_TRUE(Until([&] { return hero->currentStatus() == CharacterStatusType::MOVE; }, 2));
  Receive(ProtocolOut::CMD_ANSWER_ATTR, "西岳是哪座山", "华山", "泰山", "衡山", "恒山");
  Press(bar->btnAnswerQuestion);
  const Vector3 here = hero->Position();
  Run(5);
  // Five seconds without a step: the walk is held up while the quiz is open.
  EXPECT_EQ(hero->Position(), here);
  // Closing the windows is enough to send him on; the goal is not given again.
  UIManager::CleanAllUIExcept();
  EXPECT_TRUE(Until([&] { return GroundDistance(hero->Position(), goal) < 2; }, 20));
}

TEST_F(ChatBar, ANewArenaEventGetsItsFullTime) {
  GiveTable<AreanEventPo>("[1,21800226,0,2,0],[2,21800763,0,1,0]");
  // Event 1 is repeated after 2.5 seconds, and 5 seconds after the repeat it is still on show.
  // Event 2 arrives in between and must not replace its text.
  for (const int event : {1, 1, 2}) {
    Notify(N::BATTLE_ARENA_EVENT, event);
    Run(2.5f);
  }
  EXPECT_TRUE(bar->gb_arenaEvent->Active());
  EXPECT_EQ(bar->txtArenaEvent->GetText(), TextOf(22500612) + TextOf(21800226));
  // 6.5 seconds after the repeat the notice is gone.
  Run(1.5f);
  EXPECT_FALSE(bar->gb_arenaEvent->Active());
}

TEST_F(ChatBar, ATeamsNoticeHasOneEntryUntilItIsCleared) {
  const auto entries = bar->activityGroupView->Node().Find("Parent");
  // The same type and id twice: the second notice joins the first instead of adding an entry.
  for (int i = 0; i < 2; ++i) YULActivityProxy::Instance()->addNotifyMessageByType(NotifyMessageType::Team, 0);
  ASSERT_EQ(entries->ChildCount(), 1);
  Heard team(N::OPEN_TEAMPLATPANEL);
  Press(entries->Child(0)->Find("Button"));
  EXPECT_EQ(team.Times(), 1);
  YULActivityProxy::Instance()->clearNotifyMessage(NotifyMessageType::Team, 0);
  EXPECT_EQ(entries->ChildCount(), 0);
}

TEST_F(ChatBar, AnActivitysEntryNamesItAndCanBeClosed) {
  constexpr int kActivity = 5102;
  int tapped = 0, closed = 0;
  ActivityNotifyMessageVo notice{.id = kActivity, .action = [&](int id) { tapped = id; }};
  // Set before the notice is handed to New, which makes its own copy; a later change here would
  // not reach the entry.
  notice.closeAction = [&] { ++closed; };
  bar->activityGroupView->createActivityItemView(New<ActivityNotifyMessageVo>(notice));
  const auto entry = bar->activityGroupView->Node().Find("Parent")->Child(0)->Get<ActivityGroupItemView>();
  EXPECT_EQ(entry->txtName->GetText(), Find<GameSystemPo>(kActivity)->name().Text());
  Press(entry->btn);
  Press(entry->btnClose);
  // The tap passes the activity's id on, and the cross runs its own action once, without counting
  // as a tap.
  EXPECT_EQ(std::tuple(tapped, closed), std::tuple(kActivity, 1));
}

TEST_F(ChatBar, WhoHasNobodyToSpeakToIsToldSoOnce) {
  for (const int channel : {ChatType::CHAT_TYPE_CHANNEL_TEAM, ChatType::CHAT_TYPE_CHANNEL_GUILD}) {
    // False starts a recording and true ends it. Without a team or guild the start is refused, and
    // the end that follows must not add a second tip.
    for (const bool stop : {false, true}) MainChatBarMediator::voiceSend(stop, channel);
    EXPECT_EQ(Tips(), TextOf(channel == ChatType::CHAT_TYPE_CHANNEL_TEAM ? 21800355 : 21800356));
  }
  // The world channel needs no team or guild, so here the recording does begin.
  MainChatBarMediator::voiceSend(false, ChatType::CHAT_TYPE_CHANNEL_WORLD);
  EXPECT_TRUE(ChatProxy::Instance()->IsRecording());
}

}  // namespace chat_bar_test
}  // namespace G
