/*
 * Fills the gift window: it binds widgets to node paths, keeps one row per friend and builds a
 * page of gifts for each tab. Rows come from templates, join a toggle group and report through
 * onRecipient or onItem when they are turned on. Both callbacks must be set before rows are made,
 * because choosing a first row can call them at once. The callbacks capture the view, so the rows
 * must not outlive it.
 */
#include "features/gifts/window/SendGiftsView.h"

#include "config/StaticGroup.h"
#include "config/define/CommonEnum.h"
#include "config/helpers/ColorUtil.h"
#include "config/records/NewItemPo.h"
#include "engine/widgets/TextInput.h"
#include "engine/widgets/ToggleGroup.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemLook.h"
#include "ui/UIViewLoader.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "ui/tabs/TabStrip.h"
#include "ui/widgets/OpenSources.h"
#include "util/DebugUtil.h"

namespace G {
namespace {

// Makes one row under the list's node. The toggle is turned off before it joins the group and
// before the listener is added, so the template's own state neither disturbs the current choice
// nor gets reported as one.
template <class Cell>
Ref<Cell> AddGiftWindowRow(const Ref<engine::ToggleGroup>& list, std::function<void(const Cell&)> choose) {
  const auto row = UIViewLoader::LoadUIView<Cell>(Cell::kTemplate);
  BaseUIView::setParent(RefTo(&row->Node()), RefTo(&list->Node()));
  row->toggle->SetOn(false);
  row->toggle->SetGroup(list);
  row->toggle->changed.Add([row, choose = std::move(choose)](bool on) {
    // Moving the choice turns one row off and another on; only the second is passed on.
    if (on) choose(*row);
  });
  return row;
}

}  // namespace

void GiftCellView::Fields(Binder& b) {
  b.Part(toggle, "");
  b.Part(btnItem, "Info/ItemButton");
  b.Part(frame, "Info/ItemButton");
  b.Part(icon, "Info/ItemButton/Item");
  b.Part(mask, "Info/ItemButton/Mask");
  b.Part(count, "Info/ItemButton/Num");
  b.Part(title, "Info/NameInfo/Title");
  b.Part(gain, "Info/Add");
  b.Part(addFriendly, "Info/AddFriendly");
  b.Part(cost, "Info/AddFriendly/Cost");
  b.Parts(markers, "Info/Nums/Count{0}", 1, 3);
}

// Stores the record first, because ShowCount and ShowGain read it. The click handler copies the
// id, so it doesn't depend on what the row holds later.
void GiftCellView::ResetValue(Row<NewItemPo> nip) {
  item = nip;
  title->SetText(ColorUtil::GetColorStringByQuality(KitLite::GetItemName(item), item->quality));
  ItemLook(icon, frame, item);
  Click(btnItem, [id = item->id] { OpenSources(id); });
  ShowCount();
  ShowGain();
}

// The gain comes from a different column for each kind: useValue2 for Gift2, useValue for
// RenqiGifts. Any other sub-type is logged and shows no gain.
void GiftCellView::ShowGain() const {
  using enum CommonEnum::PropSubType;
  const auto kind = static_cast<CommonEnum::PropSubType>(item->subType);
  if (kind != Gift2 && kind != RenqiGifts) {
    HideParts(addFriendly, gain, cost);
    return DebugUtil::log(Format("wrong item sub-type for a gift: {0}", item->subType), DebugUtil::INFO);
  }
  gain->SetText(kind == Gift2 ? Localized(21801672) + std::to_string(item->useValue2)
                              : Localized(21801673) + std::to_string(item->useValue));
  ShowPart(gain, true);
}

// Counts the bag anew without touching the rest of the row, so it can be called alone after the
// bag changes. With none held the text reads 0 and the mask goes over the icon.
void GiftCellView::ShowCount() {
  held = ItemProxy::Instance()->GetParcelItemNumByID(item->id);
  for (const auto& marker : markers) marker->SetActive(false);
  count->SetText(std::to_string(held));
  ShowPart(count, true);
  mask->SetActive(held == 0);
}

void GiftRecipientCellView::Fields(Binder& b) {
  b.Part(toggle, "");
  b.Part(head, "Info/HeadInfo");
  b.Part(title, "Info/NameInfo/Title");
  b.Part(friendly, "Info/Friendly");
}

// The record is kept because the toggle's handler passes it on as the chosen recipient.
void GiftRecipientCellView::ResetValue(const Ptr<FriendVO>& fv) {
  recipient = fv;
  title->SetText(fv->name);
  friendly->SetText(Format("{0}({1})", fv->M_FriendLy(), fv->friendly));
  SceneNodeUtil::ShowHead(head, fv->clan, fv->lv);
}

void SendGiftsView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(pages[kRenqiTab].node, "RenqiGiftView");
  b.Part(pages[kRenqiTab].list, "RenqiGiftView/GiftsList/Viewport/Content");
  b.Part(pages[kFriendTab].node, "FriendGiftView");
  b.Part(pages[kFriendTab].list, "FriendGiftView/GiftsList/Viewport/Content");
  b.Part(recipientList, "FriendList/Viewport/Content");
  b.Part(nobody, "FriendList/Nobody");
  b.Part(amountEditor, "OperaNum");
  b.Part(tabParent, "TabParentNode");
  b.Part(keypadParent, "KeyBoardNode");
  b.Part(btnClose, "Bg/CommonTitle/BtnClose");
  b.Part(btnSend, "ButtonSet/BtnSend");
  b.Part(btnPlus, "OperaNum/Add");
  b.Part(btnMinus, "OperaNum/Min");
  b.Part(btnAmount, "OperaNum/Count");
  b.Part(amount, "OperaNum/Count/Count");
  b.Part(btnFace, "FriendGiftView/Message/ButtonFace");
  b.Part(message, "FriendGiftView/Message/MessageInput");
  b.Part(friendly, "FriendGiftView/GiftsNum/Friendly");
}

// The strip's index is handed on as the tab, so the names must stay in the order of the Tab enum.
// The data is complete before CreateTabTips reads it.
void SendGiftsView::MakeTabs(std::function<void(int tab)> select) {
  tabs = New<CommonWidgetData>();
  tabs->M_NameList = {Localized(21801675), Localized(21801676)};
  tabs->m_axis = TabAxis::Horizontal;
  tabs->m_hasPreAndLastImage = true;
  tabs->m_showBackGround = false;
  tabs->m_imageSize = {110, 44};
  tabs->m_imageSpaceing = {5, 0};
  tabs->m_colorClick = "<color=#FFEAC6FF>";
  tabs->m_actClickBtn = [select = std::move(select)](const auto&, int index, bool selected) {
    if (selected) select(index);
  };
  setParent(TabStrip::CreateTabTips(tabs), tabParent);
}

void SendGiftsView::ShowPage(int tab) const {
  const bool renqi = tab == kRenqiTab;
  pages[kRenqiTab].node->SetActive(renqi);
  pages[kFriendTab].node->SetActive(!renqi);
  // Both pages share one amount editor and one keypad, which are moved to fit the page instead of
  // being made twice.
  amountEditor->Transform().SetLocalPosition(renqi ? Vector3{95, -248, 0} : Vector3{295, -125, 0});
  keypadParent->Transform().SetLocalPosition(renqi ? Vector3{100, -80, 0} : Vector3{280, 55, 0});
}

// Reuses rows: with five rows and three friends, two are destroyed; with six friends, one is
// added. If the chosen friend isn't in the list, no row ends up on.
void SendGiftsView::ShowRecipients(const FriendList& friends, const Ptr<FriendVO>& chosen) {
  ShowPart(nobody, friends.empty());
  // A reused row may now stand for another friend, so all are turned off before the chosen one is
  // turned on.
  for (const auto& row : recipientRows) row->toggle->SetOn(false);
  for (; recipientRows.size() > friends.size(); recipientRows.pop_back()) {
    engine::Destroy(RefTo(&recipientRows.back()->Node()));
  }
  while (recipientRows.size() < friends.size()) {
    recipientRows.push_back(AddGiftWindowRow<GiftRecipientCellView>(
        recipientList, [this](const auto& row) { onRecipient(row.recipient); }));
  }
  for (std::size_t i = 0; i < friends.size(); ++i) {
    recipientRows.at(i)->ResetValue(friends.at(i));
    // The row must already hold its friend here, since turning it on reports row.recipient.
    if (friends.at(i) == chosen) recipientRows.at(i)->toggle->SetOn(true);
  }
}

// Adds to the page without clearing it, so a second call for a tab would list its gifts twice. An
// id without a record is skipped, and a tab outside the array throws.
void SendGiftsView::MakeGiftRows(int tab, const std::vector<int>& itemIds) {
  Page& page = pages.at(tab);
  for (const int id : itemIds) {
    const auto item = G::Find<NewItemPo>(id);
    if (!item) continue;
    page.rows.push_back(AddGiftWindowRow<GiftCellView>(page.list, [this](const auto& row) { onItem(row.item); }));
    page.rows.back()->ResetValue(item);
  }
  if (!page.rows.empty()) page.rows.front()->toggle->SetOn(true);
}

}  // namespace G
