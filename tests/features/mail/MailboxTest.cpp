/*
 * Plays the server to the mailbox window: messages are fed in with Receive, buttons are pressed,
 * and the requests that went out are checked along with what is shown. Opening asks for the mail
 * list, selecting a row asks for that mail's text, and taking or deleting changes the window when
 * the reply comes. The mails and the selection live in the NewMailProxy singleton, so they outlast
 * the window. Rows are addressed by position and messages by mail id, which makes the display
 * order matter to the tests.
 */
#include "engine/canvas/Ui.h"
#include "engine/canvas/UiRect.h"
#include "engine/widgets/ScrollView.h"
#include "features/items/ItemVO.h"
#include "features/mail/MailNotes.h"
#include "features/mail/NewMailProxy.h"
#include "features/mail/OwnNotes.h"
#include "features/mail/mailbox/MailMediator.h"
#include "features/mail/mailbox/NewMailMediator.h"
#include "hud/redpoints/RedPointChecker.h"
#include "tests/GameTest.h"
#include "ui/Widgets.h"

namespace G {

class MailboxWindow : public GameTest {
 protected:
  // Shown as 8, 9, 7.
  static Ref<MailFunctionView> Open() {
    // The window isn't there right after the notification; it appears once the list has been
    // received.
    Notify(NotificationConstant::MAIL_VIEW_OPEN);
    EXPECT_FALSE(View<MailFunctionView>());
    EXPECT_TRUE(Sent<msg::C2SMailList>());
    // The ids arrive as 7, 8, 9 with the times 0, 300, 200, so newest first gives 8, 9, 7.
    Receive(msg::S2CMailList{{{.idx = 7, .title = "旧", .isFetch = 1},
                              {.idx = 8, .title = "新", .isRead = 2, .createDttm = 300},
                              {.idx = 9, .title = "中", .createDttm = 200}}});
    return View<MailFunctionView>();
  }
  static Ref<MailCellLoopItem> RowAt(int i) {
    return View<MailFunctionView>()->list->Cells().at(i)->Get<MailCellLoopItem>();
  }
  static void ReceiveText(int id, const char* drops, int isFetch = 0) {
    Receive(msg::S2CMailMsg{New<msg::MailMsg>(msg::MailMsg{id, "题", "文", drops, isFetch, 1, 200})});
  }
  static void Add(int id, int time) {
    Receive(msg::S2CAddMail{New<msg::MailPart>(msg::MailPart{id, "加", 0, 0, time})});
  }
  // Nothing separates the ids, so "109" stands for mail 10 followed by mail 9.
  static std::string Ids() {
    std::string ids;
    for (const auto& mail : NewMailProxy::Instance().mails) ids += std::to_string(mail->mailId);
    return ids;
  }
  // Gives id, count and bind of the slots in view, with a trailing space after each. Hidden slots
  // are skipped, so an item left over in one doesn't count.
  static std::string Attachments() {
    std::string shown;
    for (const auto& slot : View<MailFunctionView>()->slots) {
      if (Shown(slot)) shown += Format("{0}x{1}:{2} ", slot->itemVo->itemId, slot->itemVo->num, slot->itemVo->bind);
    }
    return shown;
  }
  static bool Shown(const Ref<Component>& part) { return part->Node().ActiveInScene(); }
};

TEST_F(MailboxWindow, AMailIsReadEmptiedAndDeleted) {
  const auto v = Open();
  EXPECT_EQ(Ids(), "897");
  // Mail 7 came without a time, and second 0 is told eight hours ahead of UTC.
  EXPECT_EQ(RowAt(2)->txtTime->GetText(), "1970/1/1  08:00");
  // Row 0 is mail 8, whose isRead of 2 still leaves the red mark on.
  EXPECT_TRUE(RowAt(0)->red->Active());
  EXPECT_FALSE(v->btnDeleteAll->interactable);

  Press(RowAt(1)->button);
  EXPECT_EQ(Sent<msg::C2SMailMsg>()->idx, 9);
  // A drop is id, count and bind; where the third part is missing, as in 100001|5, bind becomes 1.
  ReceiveText(9, "100001|5,100002|1|0");
  EXPECT_EQ(v->txtTitle->GetText() + v->txtContent->GetText(), "题文");
  EXPECT_EQ(Attachments(), "100001x5:1 100002x1:0 ");
  EXPECT_TRUE(RowAt(1)->high->Active() && !RowAt(1)->red->Active() && !Shown(v->btnDelete));

  Press(v->btnGet);
  EXPECT_EQ(Sent<msg::C2SFetchMail>()->idx, 9);
  Receive(msg::S2CFetchMail{{{9, 1, 1}}});
  // A taken mail is asked for again, and the new text with isFetch 1 is what swaps the get button
  // for the fetched mark.
  EXPECT_EQ(Sent<msg::C2SMailMsg>()->idx, 9);
  ReceiveText(9, "100001|5", 1);
  EXPECT_TRUE(v->goFetch->Active() && !Shown(v->btnGet));

  Press(v->btnDelete);
  EXPECT_EQ(Sent<msg::C2SDelMail>()->idx, 9);
  Receive(msg::S2CDelMail{{9}});
  EXPECT_EQ(v->list->Count(), 2);
  EXPECT_EQ(v->txtContent->GetText() + Attachments(), "");
}

TEST_F(MailboxWindow, ShowsTheReadableAttachmentsThatFit) {
  Open();
  Press(RowAt(1)->button);
  // The first three entries have no count, no numeric id and no content, so they are skipped. Nine
  // readable ones follow, and the ninth finds no slot.
  ReceiveText(9, "100001,x|1|1,,100001|1,100002|2,100003|3,100004|4,100005|5,100001|6,100002|7,100003|8,100004|9");
  EXPECT_EQ(Attachments(), "100001x1:1 100002x2:1 100003x3:1 100004x4:1 100005x5:1 100001x6:1 100002x7:1 100003x8:1 ");
}

TEST_F(MailboxWindow, ALongLetterScrollsFromItsBeginning) {
  const auto v = Open();
  std::string text;
  for (int i = 1; i <= 30; ++i) text += Format("{0}\n", i);
  const auto read = [&](int row, int id) {
    Press(RowAt(row)->button);
    Receive(msg::S2CMailMsg{New<msg::MailMsg>(msg::MailMsg{id, "题", text + std::to_string(id), "", 0, 1, 200})});
    Settle();
    const auto top = [](const SceneNode& node) { return node.Rect()->Corners().at(1).y; };
    // True when the text begins no higher than the top edge of its view, so that the first line
    // isn't cut off.
    return top(v->txtContent->Node()) <= top(v->textView->Node());
  };
  EXPECT_TRUE(read(1, 9));
  // Unless the text is taller than the view, the scroll checks would prove nothing.
  EXPECT_GT(v->textView->content->NeedRect().Height(), v->textView->ViewSize().y);
  // Leaves the first letter scrolled, so the second one has to reset the position itself.
  v->textView->SetVertical(0);
  EXPECT_TRUE(read(0, 8));
}

TEST_F(MailboxWindow, ALostLineIsFollowedByTheWholeList) {
  NewMailProxy::Instance().Renew();
  Settle();
  EXPECT_FALSE(Sent<msg::C2SMailList>()) << "nobody has looked at it yet";
  Open();
  Press(RowAt(1)->button);
  NewMailProxy::Instance().Renew();
  Settle();
  EXPECT_TRUE(Sent<msg::C2SMailList>());
  // Drops the request that the press on the row sent, so the last check can be met only by a new
  // one.
  ForgetSent();
  Receive(msg::S2CMailList{{{.idx = 9, .title = "中"}, {.idx = 10, .title = "新", .createDttm = 400}}});
  EXPECT_EQ(Ids(), "109");
  EXPECT_EQ(NewMailProxy::Instance().SelectedMail()->mailId, 9);
  EXPECT_EQ(Sent<msg::C2SMailMsg>()->idx, 9) << "its gifts may be taken meanwhile";
}

TEST_F(MailboxWindow, TheListStaysWhereItWasScrolledToWhenItComesAnew) {
  const auto v = Open();
  msg::S2CMailList many;
  for (int i = 1; i <= 30; ++i) many.mailPart.push_back({.idx = i, .title = "题", .createDttm = i});
  Receive(many);
  // A position in the middle tells a kept one from a reset to either end.
  v->list->SetVertical(0.5f);
  Receive(many);
  EXPECT_NEAR(v->list->Position().y, 0.5f, 0.01f);
}

TEST_F(MailboxWindow, TheSelectionStaysWithItsMail) {
  const auto v = Open();
  Press(RowAt(1)->button);
  // Mail 1 ties with mail 9 at 200 and goes before it, while mail 2 at 100 lands between 9 and 7.
  // The selected mail thereby moves from row 1 to row 2.
  Add(1, 200);
  Add(2, 100);
  EXPECT_EQ(Ids(), "81927");
  EXPECT_EQ(NewMailProxy::Instance().SelectedMail()->mailId, 9);

  // Mail 9 is selected, so a late text for mail 8 isn't shown, yet it clears the red mark of mail
  // 8.
  ReceiveText(8, "100001|5");
  EXPECT_EQ(v->txtContent->GetText() + Attachments(), "");
  EXPECT_FALSE(RowAt(0)->red->Active());

  // Id 5 isn't in the list and is passed over; the removals before mail 9 bring it from row 2 to
  // row 0.
  Receive(msg::S2CDelMail{{8, 5, 1, 7}});
  EXPECT_EQ(NewMailProxy::Instance().SelectedMail()->mailId, 9);
}

TEST_F(MailboxWindow, TakesAndDeletesAllAndReopensWithoutAsking) {
  const auto v = Open();
  Press(v->btnGetAll);
  // The index 0 stands for all mails, in taking as in deleting.
  EXPECT_EQ(Sent<msg::C2SFetchMail>()->idx, 0);
  Receive(msg::S2CFetchMail{{{8, 1, 1}, {9, 1, 0}}});
  EXPECT_FALSE(v->btnGetAll->interactable);
  Press(v->btnDeleteAll);
  EXPECT_EQ(Sent<msg::C2SDelMail>()->idx, 0);
  Receive(msg::S2CDelMail{{7, 8, 9}});

  Press(View<MailView>()->btnClose);
  Run(1);
  EXPECT_FALSE(v || View<MailView>());
  Notify(NotificationConstant::MAIL_VIEW_OPEN);
  // The proxy still knows that the list is empty, so this time the window is there at once and no
  // request is needed.
  EXPECT_TRUE(View<MailFunctionView>()->noMail->ActiveInScene());
  EXPECT_FALSE(Sent<msg::C2SMailList>());
}

TEST_F(MailboxWindow, AMailWithItsAttachmentsIsNotDeletedByTheLastOnesButton) {
  const auto v = Open();
  Press(RowAt(2)->button);
  // Mail 7 is already emptied, so its text brings up the delete button. Mail 9 is selected next,
  // but its text hasn't come, and a press must not delete it with its gifts.
  ReceiveText(7, "", 1);
  Press(RowAt(1)->button);
  Press(v->btnDelete);
  EXPECT_FALSE(Sent<msg::C2SDelMail>());
}

TEST_F(MailboxWindow, ReopenedWhileItFadesItKeepsItsMails) {
  Open();
  engine::Ui::Click(RefTo(&View<MailView>()->btnClose->Node()));
  // No time passes between the click and this, so the closing is still under way; Run then
  // outlasts it.
  Notify(NotificationConstant::MAIL_VIEW_OPEN);
  Run(1);
  ASSERT_TRUE(View<MailFunctionView>());
  EXPECT_EQ(View<MailFunctionView>()->Node().Parent(), View<MailView>()->groupNode);
}

TEST_F(MailboxWindow, OnlyTheTipCountsUntilTheListComes) {
  Receive(msg::S2CMailList{{{7, "旧", 1, 0, 0}}});
  Receive(msg::S2CMailTips{true});
  EXPECT_TRUE(RedPointChecker::CheckPoint(401));
  LogOut();
  SignIn();
  EXPECT_FALSE(RedPointChecker::CheckPoint(401));
  // Before the list has come, an added mail isn't kept.
  Add(1, 200);
  EXPECT_EQ(Ids(), "");
}

}  // namespace G
