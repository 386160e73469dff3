/*
 * Drives the NPC dialog and the smaller remark box by notifications, taps and passing time, and
 * checks the lines shown, the commands sent and the notifications raised. A quest's dialog ends in
 * a command to the server, a scenario's in a STORY_TALK_FINISHED message, and a remark just makes
 * room for the next in the queue. The tests with Heard or Story set them up before the dialog
 * opens, since they record only what comes later.
 */
#include "config/define/MsgType.h"
#include "config/records/CareerPo.h"
#include "config/records/NewLinesPo.h"
#include "config/records/NewTaskPo.h"
#include "engine/widgets/TextureImage.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/QuestNotes.h"
#include "framework/MessagerMgr.h"
#include "tests/EditRow.h"
#include "tests/GiveTables.h"
#include "tests/world/dialogs/DialogTest.h"
#include "ui/UIClean.h"
#include "ui/UIManager.h"
#include "world/OwnNotes.h"
#include "world/WorldNotes.h"
#include "world/camera/CameraController.h"
#include "world/dialogs/NpcMiniDialogMediator.h"

namespace G {
namespace npc_dialog_test {

namespace N = NotificationConstant;
using Q = TestQuest;

// The first is a dialog for OpenScenario, the next two are dialogs for the remark box, and the
// last is a quest whose dialog ends in a choice.
constexpr int kGreeting = 5600020, kWarning = 5600050, kShortRemark = 5600060, kChoiceQuest = 5510090;

// Counts the finished talks from its construction on. A talk that ended twice would show as 2,
// which a mere flag would hide.
struct Story : Object {
  Story() { MessagerMgr::getInstance().addMessageLister(this, MsgType::STORY_TALK_FINISHED, {this, &Story::GoOn}); }
  void GoOn(const Any&, const Ptr<MsgArgs>&) { ++talks; }
  int talks = 0;
};

// Opens the same panel in two ways: for a quest, whose end is seen in the sent commands, and for a
// scenario, whose end is seen by Story.
class NpcDialog : public DialogTest {
 protected:
  NpcDialog() { StopTracker(); }

  // With the quest's script on its dialog, the second action.
  static void OpenQuest(int id, bool isAuto = false) {
    GiveQuests({{.id = id}});
    // Actions count from 0, so 1 is the second. Both settings are made before the notification, so
    // that the dialog finds them when it opens.
    NewTaskFinishCondi::Get(id)->SetActionProcess(1);
    NewTaskFinishCondi::Get(id)->UpdateAutoExec(isAuto);
    Notify(N::OPEN_NPCDIALOGPANEL, Find<NewTaskPo>(id));
  }
  static void OpenScenario(int dialog, int backdrop) {
    Notify(N::OPEN_NPCDIALGOPANEL_BY_SCENARIO, List<int>{dialog, backdrop});
  }
};

TEST_F(NpcDialog, TheLastLineMovesTheQuestOnAndGivesTheSceneBack) {
  EditRow<NewTaskPo>(Q::kTalk).noticeId = 0;  // no chapter's title follows
  // They listen before the dialog opens, or the first true would be missed. One open and one close
  // give exactly {true, false}.
  Heard requested(N::OPEN_NPCDIALOGPANEL_STATE), shown(N::NPCDIALOGPANEL_STATE);
  // The camera and the Dynamic layer are switched off by hand, so finding both on at the end shows
  // that the closing dialog brings them back.
  CameraController::instance->SetEnabled(false);
  HideParts(UIManager::GetCanvasLayer(CanvasLayerOption::Dynamic));
  OpenQuest(Q::kTalk);
  EXPECT_EQ(Panel()->GetShowImpl().m_TxtName->GetText(), TextOf(10950007));
  // Longer than a quest that runs by itself stays on its first line (under 6.5 seconds), so the
  // line still standing here shows that this one waits for a tap.
  Run(7);
  EXPECT_EQ(Line(), TextOf(11330901));
  EXPECT_EQ(Panel()->GetShowImpl().m_TxtLastTime->GetText(), TextOf(70002046));
  EXPECT_TRUE(Panel()->GetShowImpl().m_RawImage->GetTexture());
  EXPECT_EQ(Panel()->GetShowImpl().m_RawImage->Node().Rect()->Size(), (Vector2{512, 512}));

  // This press turns to the second line. Next presses again right after it, which must neither
  // turn the page nor end the talk; the Next after that comes kFade later and does end it.
  Press(Panel()->m_GoNextClick);
  Next();  // too soon
  EXPECT_EQ(Line(), TextOf(11330902));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_TASK_NOTIFY));
  Next();
  EXPECT_FALSE(Panel());
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TASK_NOTIFY, 701, Q::kTalk));
  EXPECT_EQ(requested.Take<bool>(), (std::vector{true, false}));
  EXPECT_EQ(shown.Take<bool>(), (std::vector{true, false}));
  EXPECT_TRUE(CameraController::instance->IsEnabled());
  EXPECT_TRUE(UIManager::GetCanvasLayer(CanvasLayerOption::Dynamic)->Node().Active());
}

TEST_F(NpcDialog, AQuestThatRunsByItselfNeedsNoTap) {
  constexpr int kReport = 5500950;
  OpenQuest(kReport, true);
  // At 5.5 seconds the countdown reads 0 with the first line still up. One second later, at 6.5,
  // the second line is there, and after another 6.5, at 13 in all, the command has gone out
  // without a single tap.
  Run(5.5f);
  EXPECT_EQ(Line(), TextOf(11330903));
  EXPECT_EQ(Panel()->GetShowImpl().m_TxtLastTime->GetText(), Format(TextOf(70002043), 0));
  Run(1);
  EXPECT_EQ(Line(), TextOf(11330904));
  Run(6.5f);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TASK_NOTIFY, 701, kReport));
}

TEST_F(NpcDialog, SkippingMovesTheQuestOnAndClosingDoesNot) {
  // Both notifications close the dialog without telling the server. They differ in the quest's
  // script: the first leaves it active, so the talk can be taken up again, and the second removes
  // it.
  for (const auto& [close, keepsScript] : {std::pair<std::string_view, bool>(N::CLOSE_NPCDIALOGPANEL, true),
                                           {N::CLOSE_NPCDIALOGPANEL_DELETECONDI, false}}) {
    OpenQuest(Q::kTalk);
    Notify(close);
    Run(kFade);
    EXPECT_FALSE(Panel());
    EXPECT_EQ(NewTaskFinishCondi::IsNewTaskCondiActive(Q::kTalk), keepsScript);
    EXPECT_FALSE(SentCommand(ProtocolIn::CMD_TASK_NOTIFY));
  }
  // Closing the front window through UIClean counts as a skip, not as a plain close: it sends the
  // same command as the skip button.
  const std::function<void()> skips[] = {[&] { Press(Panel()->m_GoBtnSkip); }, &UIClean::CloseFront};
  for (const auto& skip : skips) {
    OpenQuest(Q::kTalk);
    skip();
    Run(kFade);
    EXPECT_TRUE(WasSent(ProtocolIn::CMD_TASK_NOTIFY, 701, Q::kTalk));
  }

  // This quest's dialog hides the skip button, so the shortcut above is not on offer for every
  // quest.
  OpenQuest(Q::kShop);
  EXPECT_FALSE(Panel()->m_GoBtnSkip->Active());
}

TEST_F(NpcDialog, AChoiceIsSentInPlaceOfTheEnd) {
  GiveQuests({{.id = kChoiceQuest}});
  Notify(N::OPEN_NPCDIALOGPANEL, Find<NewTaskPo>(kChoiceQuest));
  EXPECT_EQ(Line(), "这袋银子，是物归原主还是据为己有？");
  EXPECT_EQ(Menu(), (Texts{"物归原主", "据为己有"}));
  EXPECT_FALSE(Panel()->m_GoBtnSkip->Active());
  // Entries count from 0, so this takes the second, for which the command carries 2. The usual
  // CMD_TASK_NOTIFY is not what ends this talk.
  Choose(1);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_VENTURE_TASK_NOTIFY, 795, 5600030, 2));
  EXPECT_FALSE(Panel());
  // The action still stands at 0 after the choice: sending it does not move the script on in the
  // client.
  EXPECT_EQ(NewTaskFinishCondi::Get(kChoiceQuest)->GetActionProcess(), 0);
}

TEST_F(NpcDialog, AStoryWaitsForItsLines) {
  const Story story;
  OpenScenario(kGreeting, 1);
  EXPECT_TRUE(Panel()->m_GoBlackMask->Active());
  EXPECT_FALSE(Panel()->m_GoBtnSkip->Active());
  // The line contains the player's career, so the expected text takes the name from the record of
  // career 1 instead of spelling it out.
  EXPECT_EQ(Line(), Find<CareerPo>(1)->name().Text() + "的云中鹤，<color=#00ff00>久仰</color>！");
  Next();
  EXPECT_EQ(Panel()->GetShowImpl().m_TxtName->GetText(), "云中鹤");
  // A talk with an NPC in the middle of a story must not replace it: the story's second line is
  // still up afterwards.
  TalkTo(OpenNpcDialogMenu::Treasure);
  EXPECT_EQ(Line(), "在下云中鹤，前来讨教。");
  // After the greeting it takes three taps to finish. The second still reports nothing, and the
  // third reports the end exactly once.
  Next();
  EXPECT_EQ(story.talks, 0);
  Next();
  EXPECT_EQ(story.talks, 1);
}

TEST_F(NpcDialog, ADialogWithoutLinesCanBeSkipped) {
  const Story story;
  OpenScenario(9, 0);
  // Opening the dialog raises a fault that is caught on the way. The panel is up nevertheless, and
  // its skip button still has to end the story, or whatever waits for the message would wait for
  // good.
  EXPECT_NE(TakeCaught(), 0u);
  // The backdrop 0 leaves the black mask off, while the story above passes 1 and gets it.
  EXPECT_FALSE(Panel()->m_GoBlackMask->Active());
  Press(Panel()->m_GoBtnSkip);
  Run(kFade);
  EXPECT_EQ(story.talks, 1);
}

TEST_F(NpcDialog, OtherWindowsAreNeverLeftHidden) {
  Heard requested(N::OPEN_NPCDIALOGPANEL_STATE);
  const std::vector backAgain{true, false};
  // Each opening asks the other windows to go with true, and each way out has to answer with
  // false. Tried here are a notification without a body, an NPC number that leads to a caught
  // fault, and a cleanup of all windows while a dialog is open.
  Notify(N::OPEN_NPCDIALOGPANEL_BY_NPC_NET);
  EXPECT_EQ(requested.Take<bool>(), backAgain);
  TalkTo(9);
  EXPECT_NE(TakeCaught(), 0u);
  EXPECT_EQ(requested.Take<bool>(), backAgain);
  TalkTo(OpenNpcDialogMenu::Treasure);
  UIManager::CleanAllUIExcept();
  EXPECT_EQ(requested.Take<bool>(), backAgain);
}

// Reads the remark box, which is empty once no remark is left, so Remark needs one that is
// playing.
class Remarks : public DialogTest {
 protected:
  static Ref<NpcMiniDialogPanel> Box() { return View<NpcMiniDialogPanel>(); }
  static std::string Remark() { return Box()->m_TxtInfo->GetText(); }
};

TEST_F(Remarks, PlayByThemselvesOneAfterAnother) {
  Heard tracker(N::CHANGE_NEWTASKPANEL_SHOW_HIDE);
  Notify(N::OPEN_NPCMINIDIALOGPANEL, kWarning);
  // Waits behind the first dialog: its line, 11330135, comes only after the three lines of
  // kWarning.
  Notify(N::OPEN_NPCMINIDIALOGPANEL, kShortRemark);
  // Counted from the requests, the checks fall at 4.5, 5.5, 12.5, 14.5 and 18 seconds. The lines
  // last differently long, so a change of their durations in the content can break these steps.
  Run(4.5f);
  EXPECT_EQ(Remark(), TextOf(11330106));
  EXPECT_EQ(Box()->m_GoContainer->Transform().LocalPosition().x, 0);
  Run(1);
  EXPECT_EQ(Box()->m_TxtName->GetText(), "云中鹤");
  EXPECT_EQ(Remark(), TextOf(11330107));
  Run(7);
  EXPECT_EQ(Remark(), TextOf(11330108));
  Run(2);
  EXPECT_EQ(Remark(), TextOf(11330135));
  Run(3.5f);
  EXPECT_FALSE(Box());
  // One pair for each dialog: the tracker goes when a dialog starts and comes back when it ends,
  // even with another one waiting.
  EXPECT_EQ(tracker.Take<bool>(), (std::vector{false, true, false, true}));
}

TEST_F(Remarks, FaultyOnesDoNotHoldUpTheQueue) {
  // Dialog 7 has a speaker that is no number, and dialog 9, asked for below, has no row at all.
  // Only 8 is whole, and it is queued last, so its line can show within the second only if both
  // others are dropped at once.
  GiveTable<NewLinesPo>(R"([1, 7, 0, "nobody", 10950007, 1, 11330106, "", "0,0,0", "0,0,0", "1,1,1", 60],
                           [2, 8, 0, "201001201", 10950007, 1, 11330108, "", "0,0,0", "0,0,0", "1,1,1", 60])");
  for (const int dialog : {7, 9, 8}) Notify(N::OPEN_NPCMINIDIALOGPANEL, dialog);
  Run(1);
  EXPECT_NE(TakeCaught(), 0u);
  EXPECT_EQ(Remark(), TextOf(11330108));
}

TEST_F(Remarks, AnNpcGreetsOnceAndALogoutEndsAll) {
  const int npc = NpcOf(OpenNpcDialogMenu::WuZheng);
  Notify(N::SHOW_MONSTER_NEWLINE_MSG, npc);
  EXPECT_EQ(Remark(), TextOf(11330135));
  // Long enough for the greeting to end. The box staying away after the second request then means
  // that the NPC does not greet again, not that the remark is still playing.
  Run(4);
  Notify(N::SHOW_MONSTER_NEWLINE_MSG, npc);
  EXPECT_FALSE(Box());

  // One remark plays and one waits when the logout comes. Neither the first may stay nor the
  // second follow in the five seconds after it.
  for (const int dialog : {kShortRemark, kWarning}) Notify(N::OPEN_NPCMINIDIALOGPANEL, dialog);
  LogOut();
  Run(5);
  EXPECT_FALSE(Box());
}

}  // namespace npc_dialog_test
}  // namespace G
