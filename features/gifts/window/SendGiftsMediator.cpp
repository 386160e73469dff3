/*
 * Runs the window for giving items to online friends. Recipient, item, amount and tab live in
 * choice_, and the handlers for rows, tabs, buttons and keypad change it, mostly through
 * SetAmount, which keeps the text and the friendliness preview in step. On the friend tab each
 * change made through Want also asks the server for the limits, and ReceiveItemPlus lowers the
 * amount if the answer demands it. Send checks the choice and leaves the rest to SendGiftsProxy;
 * the amount and the words are cleared once the bag shows that the gift has gone.
 */
#include "features/gifts/window/SendGiftsMediator.h"

#include "config/helpers/StringUtil.h"
#include "config/records/NewItemPo.h"
#include "config/records/SystemParamPo.h"
#include "engine/widgets/TextInput.h"
#include "features/chat/ChatInput.h"
#include "features/chat/ChatNotes.h"
#include "features/friends/FriendFunctionProxy.h"
#include "features/friends/FriendNotes.h"
#include "features/gifts/OwnNotes.h"
#include "features/gifts/SendGiftsProxy.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "ui/UiNotes.h"
#include "ui/Widgets.h"
#include "ui/keyboard/SmallKeyboardKeyValue.h"
#include "ui/tabs/TabStrip.h"
#include "util/DebugUtil.h"
#include "util/MaskWord.h"
#include "util/Text.h"
#include "world/characters/CharacterVo.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {
namespace {

constexpr auto kGiftKeypad = SmallKeyboardKeyValue::KeySources::ZengSongLiWu;
constexpr int kGiftLimitsParam = 176, kRenqiGiftsParam = 185, kFriendGiftsParam = 229;

}  // namespace

SendGiftsMediator::SendGiftsMediator() : WindowMediator("SendGiftsMediator") {
  namespace N = NotificationConstant;
  On(N::ROLE_OPERATION_VIEW_OPEN_SEND_GIFTS_VIEW, &SendGiftsMediator::OpenSendGiftsView);
  On(N::SMALL_KEYBOARD_VIEW_SEND, &SendGiftsMediator::OnKey, When::Live);
  On(N::UPDATE_PARCEL_ITEM, &SendGiftsMediator::BagChanged);
  On(N::REFRESH_SEND_GIFTS_VIEW, &SendGiftsMediator::ShowRecipients, When::Live);
  On(N::EXTENDED_CHAT_SEND_GIFT_INPUT_TEXT, &SendGiftsMediator::Append, When::Live);
  On(N::FRIEND_SEND_ITEM_PLUS, &SendGiftsMediator::SendItemPlus, When::Live);
  On(N::FRIEND_RECEIVE_ITEM_PLUS, &SendGiftsMediator::ReceiveItemPlus, When::Live);
}

std::vector<int> SendGiftsMediator::GiftsOf(int tab) {
  if (tab == SendGiftsView::kRenqiTab) return StringUtil::SplitInt1(Param(kRenqiGiftsParam));
  std::vector<int> ids;
  for (const auto& entry : StringUtil::SplitToList1(Param(kFriendGiftsParam).Text())) {
    // Only the first field of an entry is the item id. Empty entries are skipped, as front() needs
    // at least one field.
    if (!entry.empty()) ids.push_back(text::Int(entry.front(), 0));
  }
  return ids;
}

void SendGiftsMediator::OpenSendGiftsView(const Ptr<FriendVO>& fv) {
  // Asking again for somebody who has left would keep the other friends off the list.
  const bool gone = m_selectFv && !FindFriend(FriendFunctionProxy::Instance()->M_OnLineFriend, m_selectFv->id);
  // Opening without a friend keeps the one asked for earlier, as long as he is still online.
  if (fv || gone) m_selectFv = fv;
  Show();
}

void SendGiftsMediator::Show() {
  view.Open({.path = SendGiftsView::kTemplate, .history = true}, [this](auto&, bool fresh) {
    if (fresh) Bind();
    const FriendList& friends = FriendFunctionProxy::Instance()->M_OnLineFriend;
    // The friend asked for goes first, then the choice from before, and last the first friend
    // online.
    if (m_selectFv) {
      choice_.recipient = m_selectFv;
    } else if (!choice_.recipient && !friends.empty()) {
      choice_.recipient = friends.front();
    }
    ShowRecipients();
    // Comes after ShowRecipients, which drops a recipient who has left; the tip tells an empty
    // list from a lost choice.
    if (!choice_.recipient) Tip(view->recipientRows.empty() ? 21801677 : 22500328);
    TabStrip::SetSelectedByIndex(view->tabs, SendGiftsView::kFriendTab);
  });
  ReadLimits();
}

void SendGiftsMediator::Bind() {
  // A new page has nothing chosen yet, so the choice kept from an earlier page must go before the
  // callbacks can use it.
  choice_ = {};
  view->onRecipient = std::bind_front(&SendGiftsMediator::OnFriChanged, this);
  view->onItem = std::bind_front(&SendGiftsMediator::OnItemChanged, this);
  view->MakeTabs([this](int tab) { ShowTab(tab); });
  Click(view->btnClose, [this] {
    SendNotification(NotificationConstant::CHAT_CHAT_EXTEND_CLOSE);
    view.Close();
  });
  Click(view->btnSend, [this] { Send(); });
  Click(view->btnPlus, [this] { Plus(); });
  Click(view->btnMinus, [this] { Minus(); });
  Click(view->btnAmount, [this] { OpenKeypad(); });
  Click(view->btnFace,
        [] { SendNotification(NotificationConstant::CHAT_CHAT_EXTENDED_SHOW, ChatInputTargetUI::SEND_GIFT_UI); });
  SetAmount(0);
}

void SendGiftsMediator::ReadLimits() {
  const auto entries = StringUtil::SplitToList1(Param(kGiftLimitsParam).Text());
  if (entries.empty()) return;
  const auto& limits = entries.front();
  // The second and third fields are the limits for using and receiving. If the entry is too short
  // for one, that limit keeps its value.
  if (limits.size() > 1) useItemMax = text::Int(limits.at(1));
  if (limits.size() > 2) receiveItemMax = text::Int(limits.at(2));
}

// Whom the window was opened for comes first. Once the chosen one has left, nobody gets the gift by mistake.
void SendGiftsMediator::ShowRecipients() {
  FriendList friends = FriendFunctionProxy::Instance()->M_OnLineFriend;
  if (const auto asked = m_selectFv ? FindFriend(friends, m_selectFv->id) : Ptr<FriendVO>()) {
    const auto place = std::ranges::find(friends, asked);
    // Moves the asked friend to the front and keeps the others in order: with C asked for, A B C D
    // becomes C A B D.
    std::rotate(friends.begin(), place, place + 1);
  }
  const auto chosen = choice_.recipient ? FindFriend(friends, choice_.recipient->id) : Ptr<FriendVO>();
  if (!chosen) OnFriChanged({});
  view->ShowRecipients(friends, chosen);
}

void SendGiftsMediator::BagChanged() {
  // Goes before the check for the window, so words that wait for their gift are sent even after it
  // has been closed.
  SendGiftsProxy::Instance()->BagChanged();
  if (view) ShowCounts();
}

// The amount and the words are done with once the gift has left the bag.
void SendGiftsMediator::ShowCounts() {
  for (const auto& page : view->pages) {
    for (const auto& row : page.rows) {
      // Read before ShowCount renews it. A fall from 5 to 3 on the chosen item means the gift
      // went; a rise or another item's change leaves the input alone.
      const int before = row->held;
      row->ShowCount();
      if (row->item != choice_.item || row->held >= before) continue;
      SetAmount(0);
      if (OnFriendTab()) view->message->SetText("");
    }
  }
}

void SendGiftsMediator::ShowTab(int tab) {
  choice_.tab = tab;
  const auto& rows = view->pages.at(tab).rows;
  // The rows are made on the first visit to a tab. The reference to them is taken before that, so
  // the loop below sees the new ones.
  if (rows.empty()) view->MakeGiftRows(tab, GiftsOf(tab));
  // Stays empty if no toggle is on, and then the other page's item is dropped from the choice.
  Row<NewItemPo> marked;
  for (const auto& row : rows) {
    row->ShowCount();
    if (row->toggle->IsOn()) marked = row->item;
  }
  // What is sent is what this page shows as chosen, not the other page's gift.
  if (marked != choice_.item) OnItemChanged(marked);
  view->ShowPage(tab);
}

void SendGiftsMediator::OnFriChanged(const Ptr<FriendVO>& fv) {
  // Compared by id, since a renewed list may bring another object for the same friend; his amount
  // is then kept. This must be worked out before the recipient is replaced.
  const bool same = fv && choice_.recipient && fv->id == choice_.recipient->id;
  choice_.recipient = fv;
  SetAmount(same ? choice_.amount : 0);
}

void SendGiftsMediator::OnItemChanged(Row<NewItemPo> nip) {
  choice_.item = nip;
  SetAmount(0);
}

bool SendGiftsMediator::CheckIsSelected() const {
  if (choice_.recipient && choice_.item) return true;
  Tip(choice_.recipient ? 21801684 : 21801683);
  return false;
}

// Needs a recipient, so callers check for one first.
bool SendGiftsMediator::SameSex() const {
  return choice_.recipient->sex == SceneController::CurrentHero()->characterVo->gendar;
}

// Needs both a recipient and an item. For a recipient of the hero's own sex 104011 suits and
// 104012 doesn't; for the other sex it is the reverse.
bool SendGiftsMediator::SuitsRecipient() const {
  constexpr int kForSameSex = 104011;
  constexpr std::array kForOtherSex{104012, 104013};
  return SameSex() ? choice_.item->id == kForSameSex : std::ranges::count(kForOtherSex, choice_.item->id) > 0;
}

void SendGiftsMediator::SetAmount(int amount) {
  choice_.amount = amount;
  view->amount->SetText(std::to_string(amount));
  if (OnFriendTab()) PreviewFriendliness();
}

void SendGiftsMediator::PreviewFriendliness() const {
  const bool suits = choice_.recipient && choice_.item && SuitsRecipient();
  // Multiplied in 64 bits: a value of 100000 times 30000 pieces is 3000000000, more than a 32-bit
  // int can hold.
  const std::int64_t gain = suits ? std::int64_t{choice_.item->useValue2} * choice_.amount : 0;
  view->friendly->SetText(suits ? Localized(21801678) + std::to_string(gain) : "");
}

// Takes 64 bits so that a typed digit can't overflow before the bag check. A smaller amount passes
// without that check, so the player can still go down when the bag holds less than was chosen. The
// cast is in range because the amount is capped by the bag or by the current amount.
void SendGiftsMediator::Want(std::int64_t amount) {
  const bool grows = amount > choice_.amount;
  if (grows && amount > ItemProxy::Instance()->GetParcelItemNumByID(choice_.item->id)) return Tip(70002201);
  SetAmount(static_cast<int>(amount));
  if (!OnFriendTab()) return;
  // Not within the tap: the next one would have to wait for the answer.
  After(view->btnPlus, 0, [] { SendNotification(NotificationConstant::FRIEND_SEND_ITEM_PLUS); });
}

void SendGiftsMediator::Plus() {
  if (CheckIsSelected()) Want(std::int64_t{choice_.amount} + 1);
}

void SendGiftsMediator::Minus() {
  if (CheckIsSelected()) choice_.amount > 0 ? Want(choice_.amount - 1) : Tip(21801679);
}

void SendGiftsMediator::OpenKeypad() {
  if (!CheckIsSelected()) return;
  // Typed digits are appended to the amount, so entry starts from 0.
  SetAmount(0);
  SendNotification(NotificationConstant::SMALL_KEYBOARD_VIEW_SHOW, view->keypadParent, EnumName(kGiftKeypad));
}

void SendGiftsMediator::OnKey(SmallKeyboardKeyValue::KeyValue key, const Str& source) {
  using enum SmallKeyboardKeyValue::KeyValue;
  // The keypad's notification names its source, and keys meant for another window are ignored.
  if (!(source == EnumName(kGiftKeypad)) || !CheckIsSelected()) return;
  if (key == Sure) return;
  if (key == Back || key == Null) {
    // Back drops the last digit, 123 to 12, and Null clears the amount.
    SetAmount(key == Back ? choice_.amount / 10 : 0);
  } else if (key != Zero || choice_.amount > 0) {
    Want(std::int64_t{choice_.amount} * 10 + static_cast<int>(key));
  }
}

void SendGiftsMediator::SendItemPlus() {
  if (!choice_.recipient || !choice_.item) return;
  SendGiftsProxy::Instance()->SendFriendItemPlus(choice_.recipient->id, choice_.item->id);
}

void SendGiftsMediator::ReceiveItemPlus() {
  const auto report = SendGiftsProxy::Instance()->friendGiftNum;
  const bool isChosen = report && choice_.recipient && choice_.item && report->roldId == choice_.recipient->id &&
                        report->itemId == choice_.item->id;
  if (!isChosen) return;  // he has gone on to another one
  // With 5 left to receive and 2 left to use, left is 2: an amount of 4 drops to 2 with the tip
  // for the use limit. On a tie the receive limit is named.
  const int toReceive = receiveItemMax - report->receiveLimit, toUse = useItemMax - report->uselimit;
  const int left = std::max(std::min(toReceive, toUse), 0);
  // With nothing left the tip appears even if the amount is already 0.
  if (left > 0 && choice_.amount <= left) return;
  // Set directly and not through Want, which would ask the server again.
  SetAmount(left);
  Tip(toReceive <= toUse ? 22500329 : 22500330);
}

void SendGiftsMediator::Append(const ChatInsertion& insertion) {
  if (insertion.kind != ChatInput::kEmotion && insertion.kind != ChatInput::kText) {
    return DebugUtil::log("wrong type of type", DebugUtil::INFO);
  }
  // The length is tested on the joined text, so an insertion that is too long is dropped whole;
  // the insertion itself then needs no limit of its own.
  const std::string longer = view->message->GetText() + ChatInput::Inserted(insertion);
  if (!ChatInput::isByteCountValue(longer)) return;
  ChatInput::InsertIfFits(*view->message, insertion, std::numeric_limits<int>::max());
}

void SendGiftsMediator::Send() {
  if (!CheckIsSelected()) return;
  // Checked here because 0 is a normal state: it is the amount after a change of item or a
  // finished gift.
  if (choice_.amount == 0) return Tip(21801680);
  // As many again would go with a second touch: the amount falls to 0 once they have left the bag.
  if (SendGiftsProxy::Instance()->IsGiving()) return Tip(22500103);
  if (OnFriendTab()) return SendFriendGift();
  SendGiftsProxy::Instance()->SendToSendGifts(choice_.item->id, choice_.amount, choice_.recipient->id);
}

void SendGiftsMediator::SendFriendGift() {
  // The tip depends on the recipient's sex, as each case has its own fitting items.
  if (!SuitsRecipient()) return Tip(SameSex() ? 21801681 : 21801682);
  if (MaskWord::Instance().BlMaskWords(view->message->GetText())) return;
  // The friend may have gone offline since he was chosen, so the current list is asked once more.
  if (!FindFriend(FriendFunctionProxy::Instance()->M_OnLineFriend, choice_.recipient->id)) return Tip(22500328);
  // This just parks the gift and asks about the friendship; the bag changes later, and until then
  // the amount and the words stay in the window.
  SendGiftsProxy::Instance()->Offer(choice_.recipient->id,
                                    {choice_.item->id, choice_.amount, view->message->GetText()});
}

}  // namespace G
