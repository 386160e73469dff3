/*
 * Runs the panel from which things are picked for an input box. showView remembers which box asked
 * and sets the toggles; a toggle that goes on calls Fill, which shows and fills the scroll view of
 * that tab. A press on a small emotion, a phrase or an item ends in Insert, which picks the
 * notification by the remembered box, whereas a big emotion is sent as a chat line straight away.
 * The handlers are bound when the view is fresh, before the first toggle is set.
 */
#include "features/chat/window/ChatExtendedMediator.h"

#include "config/StaticGroup.h"
#include "config/records/NewItemPo.h"
#include "engine/canvas/UiRect.h"
#include "engine/device/Input.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Toggle.h"
#include "engine/widgets/ToggleGroup.h"
#include "features/chat/ChatNotes.h"
#include "features/chat/ChatProxy.h"
#include "features/chat/OwnNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/RewardCells.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/Note.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/KitLite.h"
#include "ui/helpers/Rows.h"
#include "ui/input/PointerClickListener.h"
#include "ui/richtext/DynamicEmotionAnimView.h"
#include "ui/richtext/TextPic.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "util/Text.h"
#include "world/WorldNotes.h"

namespace G {

void ChatPhraseRow::Fields(Binder& b) {
  b.Part(button, "");
  b.Part(label, "Text");
}

void ChatExtendedView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(bg_, "Bg");
  b.Part(group_, "Bg/LeftGroupNode");
  // Toggle1 to Toggle5 follow the order of ChatExtendScrollType, which starts at 1, so the value
  // of a tab also finds its toggle.
  b.Parts(toggles, "Bg/LeftGroupNode/Toggle{0}", 1, 5);
  b.Part(emoticonScrollView, "Bg/EmoticonScrollView");
  b.Part(textScrollView, "Bg/TextScrollView");
  b.Part(equipScrollView, "Bg/EquipScrollView");
  b.Part(bigEmoticonScrollView, "Bg/BigEmoticonScrollView");
  b.Part(nothing, "Bg/Nothing");
  b.Part(listIdxTemplate, "ChatFastTermListIdx");
  b.Part(exitBtn, "BtnClose");
}

void ChatExtendedView::Created() {
  BaseUIView::Created();
  // The row is a pattern that SetTextScrollView copies, and must not show itself.
  HideParts(listIdxTemplate);
  for (const auto& toggle : toggles) toggle->SetGroup(group_);
}

// The chat window answers this with Raise.
void ChatExtendedView::Started() { NoteSender::SendNotification(NotificationConstant::CHAT_CHAT_EXTENDED_SHOW_OPENED); }

void ChatExtendedView::SetScrollViewActive(ChatExtendScrollType tab) const {
  using enum ChatExtendScrollType;
  ShowPart(emoticonScrollView, tab == EMOTION);
  // Phrases and earlier lines share one scroll view, which is filled anew on each change between
  // them.
  ShowPart(textScrollView, tab == QUICK_MESSAGE || tab == HISTORY);
  ShowPart(nothing, tab == HISTORY && ChatProxy::Instance()->listHistory.empty());
  ShowPart(equipScrollView, tab == EQUIP);
  ShowPart(bigEmoticonScrollView, tab == BIG_EMOTION);
}

// Private talks stand further to the right.
void ChatExtendedView::SourceTypeShow(ChatInputTargetUI target) const {
  using enum ChatInputTargetUI;
  using enum ChatExtendScrollType;
  // Compares enum values, so the circle's targets have to stay next to each other in
  // ChatInputTargetUI.
  const bool emotionOnly = target >= CIRCLE_UI && target <= CIRCLEMYMESSAGEINFO;
  // Set in both cases, because the same view may be opened for another box later and then needs
  // these tabs back.
  for (const auto tab : {QUICK_MESSAGE, HISTORY, EQUIP}) ShowPart(At1(toggles, static_cast<int>(tab)), !emotionOnly);
  // For the circle the panel and its close button stay where they are.
  if (emotionOnly) return;
  bg_->NeedRect().SetAnchored({target == PRIVATE_CHAT_UI ? 0 : -135.0f, -205});
  exitBtn->Node().NeedRect().SetAnchored({245, -72});
}

void ChatExtendedView::showEmotionList(const ChatMarkup::Emotions& emotions, bool big,
                                       const std::function<void(const std::string&)>& chosen) {
  const auto grid = (big ? bigEmoticonScrollView : emoticonScrollView)->content;
  for (const auto& [key, frames] : emotions) {
    // The kind is tested first, and insert runs just for a key of the wanted kind. The other way
    // round, a call for small emotions would also mark the big ones as present, and they would
    // never get a cell.
    if ((text::Int(key) > ChatMarkup::kLastSmallEmotion) != big || !dicAnim.insert(key).second) continue;
    const auto cell = SceneNode::Copy(ResourcesMgr::Load<SceneNode>(DynamicEmotionAnimView::kTemplate), grid);
    cell->SetName(key);
    cell->Get<DynamicEmotionAnimView>()->setSprite(frames);
    // The cell keeps the handler of the call that made it; a later call with another one does not
    // change it.
    Click(cell, [chosen, key] { chosen(key); });
  }
}

ChatExtendedMediator::ChatExtendedMediator() : WindowMediator("ChatExtendedMediator") {
  namespace N = NotificationConstant;
  using Me = ChatExtendedMediator;
  On(N::CHAT_CHAT_EXTENDED_SHOW, &Me::ShowFor);
  On(N::CHAT_CHAT_EXTENDED_SHOW_INDEX, &Me::ShowTab);
  On(N::POINTER_ON_NONE_UI, &Me::Close);
  On(N::CHAT_CHAT_EXTEND_CLOSE, &Me::Close);
  On(N::CHAT_HORN_UI_SEND_CLICK, &Me::Close);
  On(N::OPEN_NPCDIALOGPANEL_STATE, &Me::Close);
}

// Works in the callback, since the view is there only once Open hands it over.
void ChatExtendedMediator::showView(Tab tab, ChatInputTargetUI target) {
  view.Open({.path = ChatExtendedView::kTemplate}, [this, tab, target](ChatExtendedView& v, bool fresh) {
    // Must come before the toggles are set, as their change is what fills the tab.
    if (fresh) InitUIEvent();
    sourceType = target;
    v.SetScrollViewActive(tab);
    // The toggles count from 1: for HISTORY, which is 3, the third goes on and the others go off.
    for (int number = 1; const auto& toggle : v.toggles) toggle->SetOn(Tab{number++} == tab);
    // Done for whichever tab was asked for, so the small emotions do not depend on a toggle
    // changing. Calling it again is cheap, as emotions with a cell are skipped.
    SetEmoticonScrollView();
    v.SourceTypeShow(target);
  });
}

void ChatExtendedMediator::InitUIEvent() {
  for (int number = 1; const auto& toggle : view->toggles) {
    // The number is taken while the handler is made, so each toggle holds its own tab and not the
    // last count.
    toggle->changed.Add([this, tab = Tab{number++}](bool on) {
      if (on) Fill(tab);
    });
  }
  Click(view->exitBtn, [this] { OnExitclick(); });
}

void ChatExtendedMediator::Fill(Tab tab) {
  const auto chat = ChatProxy::Instance();
  std::vector<std::pair<std::string, std::string>> lines;
  // Needed here too, because a press on a toggle comes straight to Fill without passing showView.
  view->SetScrollViewActive(tab);
  switch (tab) {
    case Tab::EMOTION:
      return SetEmoticonScrollView();
    case Tab::QUICK_MESSAGE:
      for (const auto& phrase : ChatProxy::fastTermList()) lines.emplace_back(phrase, phrase);
      return SetTextScrollView(lines);
    case Tab::HISTORY:
      // The row shows the value, but the id is what goes into the box. For a phrase above the two
      // are the same.
      for (const auto& entered : chat->listHistory) lines.emplace_back(entered.value, entered.id);
      return SetTextScrollView(lines);
    case Tab::EQUIP:
      return setEquipScrollView();
    case Tab::BIG_EMOTION:
      return view->showEmotionList(chat->_dicDynamicEmotion(), true,
                                   [this](const auto& key) { onBigEmotionClick(key); });
  }
}

void ChatExtendedMediator::SetEmoticonScrollView() {
  view->showEmotionList(ChatProxy::Instance()->_dicDynamicEmotion(), false,
                        [this](const auto& key) { Insert(ChatInput::kEmotion, key); });
}

// The last one stands on top.
void ChatExtendedMediator::SetTextScrollView(const std::vector<std::pair<std::string, std::string>>& shownAndInserted) {
  const int count = static_cast<int>(shownAndInserted.size());
  FillRows(view->textScrollView->content, RefTo(&view->listIdxTemplate->Node()), count, [&](SceneNode& node, int i) {
    const auto& line = shownAndInserted.at(count - 1 - i);
    const auto row = node.Get<ChatPhraseRow>();
    row->label->SetText(line.first);
    // Copies the text, because line refers to a list that is gone by the time of the press.
    Click(row->button, [this, text = line.second] { Insert(ChatInput::kText, text); });
  });
}

void ChatExtendedMediator::setEquipScrollView() {
  const auto items = ItemProxy::Instance()->getChatShowItemList();
  FillItemCells(view->equipScrollView->content, std::ssize(items), [&](ItemCell& cell, int i) {
    cell.UpdateItemCell(items.at(i));
    // Holds its own copy of the entry, as items ends with this method. The placeholder is asked
    // for at the press.
    cell.onClickAction = [this, item = items.at(i)](const Any&) {
      Insert(ChatInput::kText, ChatProxy::Instance()->PlaceholderOf(item));
    };
  });
}

// Sends at once and leaves the input box alone, so it has to make the checks that otherwise come
// with the send button: cooldown and the right to speak on the channel.
void ChatExtendedMediator::onBigEmotionClick(const std::string& key) const {
  // The channel below belongs to the chat window, so a request from another box is turned down
  // with a tip.
  if (sourceType != ChatInputTargetUI::CHAT_UI) return Tip(21800803);
  const int channel = ChatProxy::Instance()->sendChannel;
  if (ChatProxy::isInChatCD(channel) || !ChatInput::MaySpeakOn(channel)) return;
  // The line is the mark followed by the key: key 120 goes out as "#120".
  ChatProxy::Instance()->sendChat("#" + key, channel, false, 0, false);
  ChatProxy::startChatCD(channel);
}

void ChatExtendedMediator::Insert(ChatInput::Kind kind, const std::string& text) const {
  namespace N = NotificationConstant;
  // Found by the number of the target, counted from 1, so the order here has to follow
  // ChatInputTargetUI. A new target needs its entry in the same place.
  static constexpr std::array<NoteName<ChatInsertion>, 9> kByTarget{N::EXTENDED_CHAT_SET_INPUT_TEXT,
                                                                    N::EXTENDED_CHAT_HORN_SET_INPUT_TEXT,
                                                                    N::EXTENDED_CHAT_SEND_GIFT_INPUT_TEXT,
                                                                    N::EXTENDED_CHAT_PRIVATE_SET_INPUT_TEXT,
                                                                    N::EXTENDED_CHAT_KNIGHT_SET_INPUT_TEXT,
                                                                    N::EXTENDED_CHAT_CIRCLE_SET_INPUT_TEXT,
                                                                    N::EXTENDED_CHAT_EDITORCIRCLE_SET_INPUT_TEXT,
                                                                    N::EXTENDED_CHAT_MYMESSAGEINFO_SET_INPUT_TEXT,
                                                                    N::EXTENDED_CHAT_MARRY_SET_INPUT_TEXT};
  // This target takes emotions and drops phrases and items without a word.
  if (sourceType == ChatInputTargetUI::PET_ISLAND && kind != ChatInput::kEmotion) return;
  const auto target = At1(kByTarget, static_cast<int>(sourceType), NoteName<ChatInsertion>());
  // A target outside the table yields an empty name, and nothing is sent.
  if (target.name) SendNotification(target, ChatInsertion{kind, text});
}

// Besides closing, this asks the chat window to go back to its place, which the other ways of
// closing leave to the notice from Closed.
void ChatExtendedMediator::OnExitclick() {
  Close();
  SendNotification(NotificationConstant::CHAT_RESET_CHAT_VIEW_POSITION);
}

// Windows that have made room for it come back, however it has gone.
void ChatExtendedMediator::Closed() { SendNotification(NotificationConstant::CHAT_CHAT_EXTENDED_HIDDEN); }

}  // namespace G
