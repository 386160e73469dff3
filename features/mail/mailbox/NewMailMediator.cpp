/*
 * Shows the list of mails and the selected one's title, text and attachments. Clicks send requests
 * through NewMailProxy; the server's replies change the proxy, whose notifications lead back here
 * to redraw from its `mails`. The selection lives in the proxy too, so cells, buttons and mediator
 * read the same one. Selecting a row asks for that mail's message, and ShowDetail fills in the
 * rest when it comes. MailView has to be open first, since this view is placed inside it.
 */
#include "features/mail/mailbox/NewMailMediator.h"

#include "engine/scene/Clock.h"
#include "features/items/ItemVO.h"
#include "features/mail/NewMailProxy.h"
#include "features/mail/OwnNotes.h"
#include "features/mail/mailbox/MailMediator.h"
#include "framework/Facade.h"
#include "ui/Widgets.h"
#include "util/DateTime.h"
#include "util/Text.h"

namespace G {

namespace {

// None when the entry is unreadable.
Ptr<ItemVO> MailAttachmentOf(std::string_view entry) {
  // Pieces that aren't numbers are skipped, so a count that differs from that of the pieces
  // reveals them: "12|x|1" gives 2 numbers for 3 pieces and is refused.
  const auto numbers = text::Ints(entry, '|', text::Bad::Skip);
  const auto pieces = std::ranges::count(entry, '|') + 1;
  if (std::ssize(numbers) != pieces || pieces < 2 || pieces > 3) return {};
  const auto item = New<ItemVO>();
  item->itemId = numbers.at(0);
  item->num = numbers.at(1);
  // The third piece may be missing and then counts as 1: "12|5" gives item 12, five of it, with
  // bind 1.
  item->bind = pieces == 3 ? numbers.at(2) : 1;
  return item;
}

// One offset for all dates, without daylight saving.
std::string MailDateOf(std::int64_t seconds) {
  // The offset is in seconds, so it is added before the change to milliseconds. The sum has to be
  // 64 bits wide: 1700000000 * 1000 doesn't fit in 32.
  return DateTime((seconds + Clock::Zone(0)) * 1000).Text("yyyy/M/d  HH:mm");
}

}  // namespace

void MailCellLoopItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(button, "");
  b.Part(high, "High");
  b.Part(iconRead, "MailIcon");
  b.Part(iconUnread, "MailIconUnRead");
  b.Part(giftTaken, "GiftIconDark");
  b.Part(giftWaiting, "GiftIconHigh");
  b.Part(txtTitle, "TextContent/Title");
  b.Part(txtTime, "TextContent/Time");
  b.Part(red, "MailRed");
}

void MailCellLoopItem::Created() {
  // The row is read at the time of the click, so a cell that has been given other content selects
  // the mail it shows now.
  Click(button, [this] { NewMailMediator::Instance()->SelectMail(mailIdx); });
}

void MailCellLoopItem::ScrollCellContent(const List<Any>& obj) {
  // The list hands over the row first, then the mail in it.
  mailIdx = obj.at(0).As<int>();
  const auto mail = obj.at(1).As<Ptr<SimpleMail>>();
  const auto selected = NewMailProxy::Instance().SelectedMail();
  txtTitle->SetText(mail->title);
  txtTime->SetText(MailDateOf(mail->createTime));
  ShowPart(giftTaken, mail->isFetch);
  ShowPart(giftWaiting, !mail->isFetch);
  ShowPart(iconRead, mail->isRead);
  ShowPart(iconUnread, !mail->isRead);
  ShowPart(red, !mail->isRead);
  ShowPart(high, selected && selected->mailId == mail->mailId);
}

void MailFunctionView::Fields(Binder& b) {
  // Also the most attachments that can be shown, as ShowAttachments fills no more than these
  // slots.
  constexpr int kSlots = 8;
  BaseUIView::Fields(b);
  b.Part(btnGet, "MailContent/ButtonSet/ButtonGet/Can");
  b.Part(btnGetAll, "Bg/Bg1/ButtonGetAll/Can");
  b.Part(btnDeleteAll, "Bg/Bg1/ButtonDeleteAll/Can");
  b.Part(btnDelete, "MailContent/ButtonSet/ButtonTrash");
  b.Part(txtTitle, "MailContent/ContentTitle/Image/Text");
  b.Part(textView, "Bg/Bg2/Scroll View");
  b.Part(txtContent, "Bg/Bg2/Scroll View/Viewport/Content/Content");
  b.Part(hasMail, "MailContent");
  b.Part(noMail, "NullMail");
  b.Part(choose, "MailContent/Choose");
  b.Rows<MailCellLoopItem>(list, "Bg/Bg1/MailList/Loop Vertical Scroll Rect");
  b.Part(goFetch, "MailContent/GoFetch");
  b.EachChild(slots, "MailContent/Items", kSlots);
}

void MailFunctionView::ShowAttachments(std::string_view drops) {
  std::vector<Ptr<ItemVO>> items;
  text::EachPiece(drops, ',', [&](std::string_view entry) {
    // A refused entry leaves no gap, as the next readable one takes its slot.
    if (const auto item = MailAttachmentOf(entry)) items.push_back(item);
  });
  // Goes through every slot, not just the filled ones, to hide what a mail with more attachments
  // left. SelectNull relies on this when it passes an empty text.
  for (std::size_t i = 0; i < slots.size(); ++i) {
    ShowPart(slots.at(i), i < items.size());
    if (i < items.size()) slots.at(i)->UpdateItemByVo(items.at(i));
  }
}

NewMailMediator::NewMailMediator() : WindowMediator(NAME) {
  namespace N = NotificationConstant;
  using Me = NewMailMediator;
  On(N::MAIL_OPEN, &Me::Show);
  On(N::MAIL_CLOSE, &Me::Close);
  // The handlers from here on use `view` unchecked, hence When::Live. Show has to hear its
  // notification while there is no view yet.
  On(N::MAIL_INIT_FINISHED, &Me::InitPanel, When::Live);
  On(N::MAIL_DETAIL_REFRESH, &Me::ShowDetail, When::Live);
  On(N::MAIL_AMOUNT_CHANGE, &Me::AmountChanged, When::Live);
  On(N::MAIL_DETAIL_UPDATE_ON_ADD_UPDATE, &Me::MailsChanged, When::Live);
}

Ref<NewMailMediator> NewMailMediator::Instance() {
  return Ref<NewMailMediator>(dynamic_cast<NewMailMediator*>(Facade::RetrieveMediator(NAME).Get()));
}

void NewMailMediator::SelectMail(int row) {
  auto& model = NewMailProxy::Instance();
  // Selected at once, so the highlight moves before the server answers. Title, text and
  // attachments stay those of the last mail until ShowDetail runs.
  model.selectedMailIndex = row;
  RefreshList();
  if (const auto mail = model.SelectedMail()) model.SendC2SMailMsg(mail->mailId);
}

void NewMailMediator::Show() {
  view.Open({.path = MailFunctionView::kTemplate}, [this](MailFunctionView& v, bool) {
    // Not by its path in the scene, where the last frame may still be fading.
    const auto frame = UIManager::GetUI("MailView");
    if (!frame) return view.Close();
    BaseUIView::setParent(view.Node(), dynamic_cast<MailView&>(*frame).groupNode);
    // The proxy may still hold a selection from the last visit, whose text this view doesn't have.
    SelectNull();
    BindButtons();
    // A list that has already come is drawn right away. Otherwise the view stays hidden until
    // MAIL_INIT_FINISHED runs InitPanel, which makes it active again.
    if (NewMailProxy::Instance().isRequest) return InitPanel();
    v.Node().SetActive(false);
    NewMailProxy::Instance().SendC2SMailList();
  });
}

void NewMailMediator::BindButtons() {
  auto& model = NewMailProxy::Instance();
  // Counts on a selected mail. SelectNull therefore hides this button and btnDelete whenever it
  // clears the selection.
  ClickEnabled(view->btnGet, [&model] { model.SendC2SFetchMail(model.SelectedMail()->mailId); });
  ClickEnabled(view->btnDelete, [&model] {
    // Until the text of a newly selected mail comes, the button is still that of the last one.
    if (const auto mail = model.SelectedMail(); mail->isFetch) model.SendC2SDelMail(mail->mailId);
  });
  ClickEnabled(view->btnGetAll, [&model] { model.SendC2SFetchMail(); });
  ClickEnabled(view->btnDeleteAll, [&model] { model.SendC2SDelMail(); });
}

void NewMailMediator::InitPanel() {
  view->Node().SetActive(true);
  AmountChanged();
  // After a lost line: its gifts may be taken meanwhile.
  if (const auto mail = NewMailProxy::Instance().SelectedMail()) NewMailProxy::Instance().SendC2SMailMsg(mail->mailId);
}

void NewMailMediator::AmountChanged() {
  // The list still has its old count here, as RefreshList sets the new rows later. Going from 10
  // mails to 8 gives 2 and clears the cells; going to 9 gives 1 and only refreshes them, and
  // growth gives a negative number.
  ShowMails(view->list->Count() - std::ssize(NewMailProxy::Instance().mails) >= 2);
}

void NewMailMediator::MailsChanged(bool selectedToo) {
  auto& model = NewMailProxy::Instance();
  if (!selectedToo) {
    RefreshList();
  } else if (const auto mail = model.SelectedMail()) {
    // The list isn't redrawn yet: the reply leads to ShowDetail, which does that along with the
    // text.
    model.SendC2SMailMsg(mail->mailId);
  } else {
    // The selected mail was deleted. The list follows with MAIL_AMOUNT_CHANGE, which the proxy
    // sends after the whole batch.
    SelectNull();
  }
  UpdateAllButtons();
}

void NewMailMediator::ShowMails(bool rebuild) {
  const auto& model = NewMailProxy::Instance();
  ShowPart(view->hasMail, !model.mails.empty());
  ShowPart(view->noMail, model.mails.empty());
  if (!model.SelectedMail()) SelectNull();
  RefreshList(rebuild);
  UpdateAllButtons();
}

void NewMailMediator::ShowDetail(const MailDetail& detail) {
  const auto mail = NewMailProxy::Instance().SelectedMail();
  if (!mail) return;
  ShowPart(view->choose, false);
  view->txtTitle->SetText(mail->title);
  // Compared before the new text is set. The same text coming again, as after taking the gifts,
  // leaves the player's scroll position alone.
  if (view->txtContent->GetText() != detail.text) view->textView->SetVertical(1);
  view->txtContent->SetText(detail.text);
  view->ShowAttachments(detail.gifts);
  // A mail offers either its gifts or its deletion, never both.
  ShowPart(view->btnGet, !mail->isFetch);
  ShowPart(view->btnDelete, mail->isFetch);
  ShowPart(view->goFetch, mail->isFetch);
  // The reply has also renewed the mail's header in the proxy, so its row may need other icons.
  RefreshList();
  UpdateAllButtons();
}

void NewMailMediator::RefreshList(bool rebuild) {
  if (rebuild) view->list->ClearCells();
  view->list->SetRows(NewMailProxy::Instance().mails);
  view->list->RefreshCells();
}

void NewMailMediator::UpdateAllButtons() {
  const auto& mails = NewMailProxy::Instance().mails;
  const auto canTake = [](const auto& mail) { return !mail->isFetch; };
  // Stricter than the button for a single mail, which asks only for isFetch: here the mail must be
  // read as well.
  const auto canDelete = [](const auto& mail) { return mail->isFetch && mail->isRead; };
  view->btnGetAll->interactable = std::ranges::any_of(mails, canTake);
  view->btnDeleteAll->interactable = std::ranges::any_of(mails, canDelete);
}

void NewMailMediator::SelectNull() {
  // Changes the proxy and not just this view, so SelectedMail is empty for the cells too and none
  // is highlighted at the next refresh.
  NewMailProxy::Instance().selectedMailIndex = NewMailProxy::kNone;
  view->txtTitle->SetText("");
  view->txtContent->SetText("");
  view->ShowAttachments("");
  HideParts(view->btnGet, view->btnDelete, view->goFetch);
  ShowPart(view->choose, true);
}

}  // namespace G
