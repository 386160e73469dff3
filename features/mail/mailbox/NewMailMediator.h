#pragma once

#include "engine/widgets/LoopList.h"
#include "features/items/widgets/ItemIconCell.h"
#include "ui/Window.h"
#include "ui/lists/LoopItem.h"

namespace G {

struct MailDetail;

class MailCellLoopItem : public LoopItem {
 public:
  Ref<Button> button;
  Ref<SceneNode> high, iconRead, iconUnread, giftTaken, giftWaiting, red;
  Ref<Text> txtTitle, txtTime;
  int mailIdx = -1;  // the row, not the mail's id

  void ScrollCellContent(const List<Any>& obj) override;

 protected:
  void Fields(Binder& b) override;
  void Created() override;
};

class MailFunctionView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/Mail/MailFunctionView";

  Ref<Button> btnGet, btnGetAll, btnDelete, btnDeleteAll;
  Ref<Text> txtTitle, txtContent;
  Ref<engine::ScrollView> textView;
  Ref<SceneNode> hasMail, noMail, choose, goFetch;
  Ref<LoopList> list;
  std::vector<Ref<ItemIconCell>> slots;

  // "id|count|bind,id|count". Unreadable entries and those beyond the last slot are left out.
  void ShowAttachments(std::string_view drops);

 protected:
  void Fields(Binder& b) override;
};

// The list of mails and the one being read. A click only asks the server; its replies change what is shown.
class NewMailMediator : public WindowMediator<MailFunctionView> {
 public:
  static constexpr char NAME[] = "NEW_MAIL_MEDIATOR";

  NewMailMediator();
  static Ref<NewMailMediator> Instance();

  void SelectMail(int row);

 private:
  void Show();
  void Close() { view.Close(); }
  void BindButtons();
  void InitPanel();
  void AmountChanged();
  void MailsChanged(bool selectedToo);
  void ShowMails(bool rebuild);
  void ShowDetail(const MailDetail& detail);
  void RefreshList(bool rebuild = false);
  void UpdateAllButtons();
  void SelectNull();
};

}  // namespace G
