#pragma once

#include "framework/DataModelManager.h"
#include "framework/GameFacade.h"
#include "framework/GameProxy.h"
#include "net/messages/Chat.h"

namespace G {

// A mail without its text and attachments.
struct SimpleMail {
  int mailId = 0;
  std::string title;
  bool isFetch = false;  // its attachments are taken
  bool isRead = false;
  int createTime = 0;  // seconds since 1970
};

// The player's mailbox, as the server reports it.
class NewMailProxy : public GameProxy, public IDataModel {
 public:
  static constexpr int kNone = -1;

  static NewMailProxy& Instance() { return Module<NewMailProxy>(); }
  void Init() override;
  void Reset() override;

  bool IsRed() const { return isRed; }
  void SetIsRed(bool value);
  Ptr<SimpleMail> SelectedMail() const;
  int IdxInMails(int mailId) const;

  void SendC2SMailList();
  void Renew();  // after a lost line, with which news may have gone down
  void SendC2SMailMsg(int mailId) { Send(msg::C2SMailMsg{.idx = mailId}); }
  // Without an id: all that the server allows.
  void SendC2SFetchMail(int mailId = 0) { Send(msg::C2SFetchMail{.idx = mailId}); }
  void SendC2SDelMail(int mailId = 0) { Send(msg::C2SDelMail{.idx = mailId}); }

  bool isRequest = false;              // the list has come; changes before it are dropped
  std::vector<Ptr<SimpleMail>> mails;  // newest first
  int selectedMailIndex = kNone;       // a row of `mails`; moves with its mail

 private:
  void ResponseS2CMailTips(const msg::S2CMailTips& tips) { SetIsRed(tips.isRedTips); }
  void ResponseS2CMailList(const msg::S2CMailList& list);
  void ResponseS2CMailMsg(const msg::S2CMailMsg& reply);
  void ResponseS2CDelMail(const msg::S2CDelMail& deleted);
  void ResponseS2CAddMail(const msg::S2CAddMail& added);
  void ResponseS2CFetchMail(const msg::S2CFetchMail& fetched);

  bool isRed = false, asked_ = false;
};

}  // namespace G
