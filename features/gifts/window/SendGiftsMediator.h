#pragma once

#include "features/gifts/window/SendGiftsView.h"
#include "ui/Window.h"
#include "ui/keyboard/SmallKeyboardKeyValue.h"

namespace G {
struct ChatInsertion;

// Lets the player choose an online friend, a gift and an amount, and sends it.
class SendGiftsMediator : public WindowMediator<SendGiftsView> {
 public:
  SendGiftsMediator();

 private:
  // What the player has chosen in one window.
  struct Choice {
    Ptr<FriendVO> recipient;
    Row<NewItemPo> item;
    int tab = SendGiftsView::kFriendTab;
    int amount = 0;
  };

  static std::vector<int> GiftsOf(int tab);

  void OpenSendGiftsView(const Ptr<FriendVO>& fv);
  void Show();
  void Bind();
  void ReadLimits();
  void ShowRecipients();
  void BagChanged();
  void ShowCounts();
  void ShowTab(int tab);
  void OnFriChanged(const Ptr<FriendVO>& fv);
  void OnItemChanged(Row<NewItemPo> nip);

  bool OnFriendTab() const { return choice_.tab == SendGiftsView::kFriendTab; }
  bool CheckIsSelected() const;
  bool SameSex() const;
  bool SuitsRecipient() const;

  void SetAmount(int amount);
  void PreviewFriendliness() const;
  void Want(std::int64_t amount);
  void Plus();
  void Minus();
  void OpenKeypad();
  void OnKey(SmallKeyboardKeyValue::KeyValue key, const Str& source);
  void SendItemPlus();
  void ReceiveItemPlus();

  void Append(const ChatInsertion& insertion);
  void Send();
  void SendFriendGift();

  Ptr<FriendVO> m_selectFv;  // whom the window was last opened for
  int useItemMax = 0, receiveItemMax = 0;
  Choice choice_;
};

}  // namespace G
