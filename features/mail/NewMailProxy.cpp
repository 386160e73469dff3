/*
 * Keeps the client's copy of the mailbox in step with the server and tells the windows of changes
 * by notification. A list reply replaces all headers and sets isRequest; until then, replies about
 * single mails are dropped. Later replies edit `mails` and keep selectedMailIndex on its mail, or
 * clear it when that mail is deleted. Texts and attachments aren't kept here but passed on in
 * MAIL_DETAIL_REFRESH.
 */
#include "features/mail/NewMailProxy.h"

#include "features/chat/ChatMarkup.h"
#include "features/mail/OwnNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "net/ReconnectProxy.h"

namespace G {

namespace {

SimpleMail MailHeaderOf(const auto& mail) {
  return {.mailId = mail.idx,
          .title = std::string(mail.title.Text()),
          .isFetch = mail.isFetch == 1,
          .isRead = mail.isRead == 1,
          .createTime = mail.createDttm};
}

}  // namespace

void NewMailProxy::Init() {
  On(&NewMailProxy::ResponseS2CMailTips);
  On(&NewMailProxy::ResponseS2CMailList);
  On(&NewMailProxy::ResponseS2CMailMsg);
  On(&NewMailProxy::ResponseS2CDelMail);
  On(&NewMailProxy::ResponseS2CAddMail);
  On(&NewMailProxy::ResponseS2CFetchMail);
  DataModelManager::RegisterDataModel(this);
  ReconnectProxy::Renew().Add(this, &NewMailProxy::Renew);
}

void NewMailProxy::Reset() {
  isRequest = asked_ = false;
  // Goes through the setter so that a lit red point is updated too.
  SetIsRed(false);
  mails.clear();
}

void NewMailProxy::SendC2SMailList() {
  // Lets Renew repeat the request after a lost line, but only if the list has been asked for since
  // the last Reset.
  asked_ = true;
  Send(msg::C2SMailList{});
}

void NewMailProxy::Renew() {
  if (asked_) SendC2SMailList();
}

void NewMailProxy::SetIsRed(bool value) {
  // The new value is stored before UpdatePoint runs, so a check made from there already sees it.
  // An unchanged value updates nothing.
  if (std::exchange(isRed, value) != value) RedPointMgr::UpdatePoint(RedPointType::MAIL_UNREAD);
}

Ptr<SimpleMail> NewMailProxy::SelectedMail() const {
  // The upper bound matters as well as kNone: Reset empties `mails` without touching the index.
  if (selectedMailIndex < 0 || selectedMailIndex >= std::ssize(mails)) return {};
  return mails.at(selectedMailIndex);
}

int NewMailProxy::IdxInMails(int mailId) const {
  const auto found = std::ranges::find_if(mails, [&](const auto& mail) { return mail->mailId == mailId; });
  return found == mails.end() ? kNone : static_cast<int>(found - mails.begin());
}

void NewMailProxy::ResponseS2CMailList(const msg::S2CMailList& list) {
  // Taken before the list is cleared. Rows may differ in the new list, so the selection is found
  // again by mail id, and becomes kNone if that mail is gone.
  const auto selected = SelectedMail();
  mails.clear();
  for (const auto& part : list.mailPart) mails.push_back(New<SimpleMail>(MailHeaderOf(part)));
  std::ranges::stable_sort(mails, std::greater(), [](const auto& mail) { return mail->createTime; });
  selectedMailIndex = selected ? IdxInMails(selected->mailId) : kNone;
  isRequest = true;
  SendNotification(NotificationConstant::MAIL_INIT_FINISHED);
}

void NewMailProxy::ResponseS2CMailMsg(const msg::S2CMailMsg& reply) {
  if (!isRequest) return;
  const auto& mail = *reply.mailMsg;
  const int at = IdxInMails(mail.idx);
  if (at == kNone) return;
  *mails.at(at) = MailHeaderOf(mail);
  // The player has gone on to another mail: only this one's row changes.
  if (at != selectedMailIndex) return SendNotification(NotificationConstant::MAIL_DETAIL_UPDATE_ON_ADD_UPDATE, false);
  SendNotification(NotificationConstant::MAIL_DETAIL_REFRESH,
                   MailDetail{ChatMarkup::Announced(mail.content.Text()), mail.drops.Text()});
}

void NewMailProxy::ResponseS2CDelMail(const msg::S2CDelMail& deleted) {
  if (!isRequest) return;
  for (const int mailId : deleted.idx) {
    const int at = IdxInMails(mailId);
    if (at == kNone) continue;
    mails.erase(mails.begin() + at);
    // Rows below the deleted one move up: with row 3 selected, deleting row 1 makes it row 2.
    if (at < selectedMailIndex) {
      --selectedMailIndex;
    } else if (at == selectedMailIndex) {
      selectedMailIndex = kNone;
      SendNotification(NotificationConstant::MAIL_DETAIL_UPDATE_ON_ADD_UPDATE, true);
    }
  }
  SendNotification(NotificationConstant::MAIL_AMOUNT_CHANGE);
}

void NewMailProxy::ResponseS2CAddMail(const msg::S2CAddMail& added) {
  if (!isRequest) return;
  const auto mail = New<SimpleMail>(MailHeaderOf(*added.mailPart));
  // Finds the first mail that isn't newer, which keeps the order without sorting. With times 90,
  // 70 and 50, a new mail of 70 goes to row 1, ahead of its equal.
  const auto at = std::ranges::find_if(mails, [&](const auto& other) { return other->createTime <= mail->createTime; });
  // A selection at or below the new row moves down with its mail. kNone stays, as -1 is less than
  // any row.
  if (at - mails.begin() <= selectedMailIndex) ++selectedMailIndex;
  mails.insert(at, mail);
  SendNotification(NotificationConstant::MAIL_AMOUNT_CHANGE);
}

void NewMailProxy::ResponseS2CFetchMail(const msg::S2CFetchMail& fetched) {
  if (!isRequest) return;
  bool selected = false;
  for (const auto& entry : fetched.fetchMail) {
    const int at = IdxInMails(entry.idx);
    if (at == kNone) continue;
    mails.at(at)->isFetch = entry.isFetch == 1;
    mails.at(at)->isRead = entry.isRead == 1;
    if (at == selectedMailIndex) selected = true;
  }
  // Sent once for the whole batch, so the selected mail's text is asked for again at most once.
  SendNotification(NotificationConstant::MAIL_DETAIL_UPDATE_ON_ADD_UPDATE, selected);
}

}  // namespace G
