/*
 * Holds the widgets of the gift window, with one cell type for gifts and one for recipients. A
 * cell keeps the record it shows, so that its toggle can hand that record to the view's callbacks.
 * Gift rows live in pages indexed by tab, while the amount editor and keypad serve both.
 */
#pragma once

#include "features/friends/FriendVO.h"
#include "ui/BaseUIView.h"

namespace engine {
class TextInput;
class ToggleGroup;
}  // namespace engine

namespace G {

struct CommonWidgetData;
struct NewItemPo;

struct GiftCellView : Component {
  static constexpr char kTemplate[] = "UI/SendGifts/GiftTemplate";

  void Fields(Binder& b) override;
  void ResetValue(Row<NewItemPo> nip);
  void ShowGain() const;
  void ShowCount();  // as the bag has it

  // Set by ResetValue, which must run before ShowGain or ShowCount, as both read it.
  Row<NewItemPo> item;
  // The bag's count at the last ShowCount; it doesn't follow the bag by itself.
  int held = 0;
  Ref<Toggle> toggle;
  Ref<Button> btnItem;
  Ref<Image> frame, icon;
  // The mask is on while none are held.
  Ref<SceneNode> mask, addFriendly, cost;
  Ref<Text> count, title, gain;
  std::vector<Ref<SceneNode>> markers;
};

struct GiftRecipientCellView : Component {
  static constexpr char kTemplate[] = "UI/SendGifts/GiftRecipientTemplate";

  void Fields(Binder& b) override;
  void ResetValue(const Ptr<FriendVO>& fv);

  Ptr<FriendVO> recipient;
  Ref<Toggle> toggle;
  Ref<SceneNode> head;
  Ref<Text> title, friendly;
};

// Recipients on one side, a page of gifts for each tab on the other.
struct SendGiftsView : BaseUIView {
  static constexpr char kTemplate[] = "UI/SendGifts/SendGiftsView";
  // The values index pages and equal the tab strip's indices, so they must run from 0 without
  // gaps.
  enum Tab { kRenqiTab, kFriendTab };

  struct Page {
    Ref<SceneNode> node;
    Ref<engine::ToggleGroup> list;
    std::vector<Ref<GiftCellView>> rows;
  };

  void Fields(Binder& b) override;
  void MakeTabs(std::function<void(int tab)> select);
  void ShowPage(int tab) const;
  void ShowRecipients(const FriendList& friends, const Ptr<FriendVO>& chosen);
  // The first one is chosen.
  void MakeGiftRows(int tab, const std::vector<int>& itemIds);

  // Set this and onItem before any row is turned on: calling an empty std::function throws.
  std::function<void(const Ptr<FriendVO>&)> onRecipient;
  std::function<void(Row<NewItemPo>)> onItem;

  Ptr<CommonWidgetData> tabs;
  std::array<Page, 2> pages;
  Ref<engine::ToggleGroup> recipientList;
  // In the order of the friends last shown, and reused from one call of ShowRecipients to the
  // next.
  std::vector<Ref<GiftRecipientCellView>> recipientRows;
  Ref<SceneNode> nobody, amountEditor, tabParent, keypadParent;
  Ref<Button> btnClose, btnSend, btnPlus, btnMinus, btnAmount, btnFace;
  Ref<Text> amount, friendly;
  Ref<engine::TextInput> message;
};

}  // namespace G
