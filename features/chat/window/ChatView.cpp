/*
 * Shows one tab's chat as a column of rows, the newest at the bottom, with the input controls that
 * suit the tab. Lines without a row wait in two stores: waitShowChatPool feeds the top when the
 * reader reaches the oldest end, and chatPool feeds the bottom when the reader is near the newest.
 * Scrolled chooses between them, and Cull then hides rows that lie too high. ListLines starts both
 * stores afresh, so it comes first when the tab changes.
 */
#include "features/chat/window/ChatView.h"

#include "config/define/ChatType.h"
#include "engine/canvas/FadeGroup.h"
#include "engine/canvas/LayoutGroup.h"
#include "engine/canvas/UiRect.h"
#include "engine/device/Input.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Routine.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/TextInput.h"
#include "engine/widgets/Toggle.h"
#include "engine/widgets/ToggleGroup.h"
#include "features/chat/ChatVO.h"
#include "features/chat/widgets/ChatRows.h"
#include "features/guild/widgets/GuildAnswerView.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/UIManager.h"
#include "ui/helpers/CUtils.h"
#include "ui/helpers/Localized.h"
#include "ui/helpers/Notch.h"
#include "ui/helpers/Rows.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "ui/input/PointerClickListener.h"
#include "ui/input/PressEventTriggers.h"
#include "util/Text.h"

namespace G {

// Fields pairs each entry with the toggle and label of the same index, so the order counts.
// Channel slots that a tab doesn't fill are 0.
const std::array<ChatView::Tab, 7> ChatView::kTabs{{
    {ChatType::CHAT_TAB_WORLD, "ToggleWorld", {ChatType::CHAT_TYPE_CHANNEL_WORLD}},
    {ChatType::CHAT_TAB_TEAM, "ToggleTeam", {ChatType::CHAT_TYPE_CHANNEL_TEAM, ChatType::CHAT_TYPE_CHANNEL_RECRUIT}},
    {ChatType::CHAT_TAB_RAID,
     "ToggleRaid",
     {ChatType::CHAT_TYPE_CHANNEL_RAID, ChatType::CHAT_TYPE_CHANNEL_RAID_RECRUIT}},
    {ChatType::CHAT_TAB_GUILD, "ToggleGuild", {ChatType::CHAT_TYPE_CHANNEL_GUILD}},
    {ChatType::CHAT_TAB_CURRENT, "ToggleCurrent", {ChatType::CHAT_TYPE_CHANNEL_CURRENT}},
    {ChatType::CHAT_TAB_SYSTEM,
     "ToggleSystem",
     {ChatType::CHAT_TYPE_CHANNEL_SYSTEM, ChatType::CHAT_TYPE_CHANNEL_GM, ChatType::CHAT_TYPE_CHANNEL_GET_ITEM}},
    {ChatType::CHAT_TAB_KUAFU, "ToggleKuafu", {ChatType::CHAT_TYPE_CHANNEL_KUAFU}},
}};

void ChatView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(leftBG, "ChatBG/Left");
  b.Part(centerBG, "ChatBG/Center");
  b.Part(ToggleGroupTab, "Tabs");
  for (std::size_t i = 0; i < kTabs.size(); ++i) {
    const std::string path = std::string("Tabs/") + kTabs.at(i).toggle;
    b.Part(toggleList.at(i), path);
    b.Part(tabLabels_.at(i), path + "/Label");
  }
  b.Part(scrrChat, "Content/ContentBG/Scroll View");
  b.Part(guildAnswerView, "Content/GuildAnswer");
  b.Part(btnAutoPlayAudio, "Content/BtnAutoPlayAudio");
  b.Part(autoPlayMark, "Content/BtnAutoPlayAudio/Background/Checkmark");
  b.Part(chatBG, "BG");
  b.Part(txtWaiting, "BG/Text");
  b.Part(txtTips, "TxtTips");
  b.Part(nothing, "Content/Nothing");
  b.Part(input, "InputField");
  b.Part(inputHolder, "InputField/Placeholder");
  b.Part(record, "BtnPress");
  b.Part(btnClose, "BtnClose");
  b.Part(btnSend, "BtnSend");
  b.Part(btnExtended, "BtnEmotion");
  b.Part(btnKeyBoard, "BtnKeyBoard");
  b.Part(btnVoice, "BtnVoice");
  b.Part(btnJoinGuild, "BtnJoinGuild");
  b.Part(btnSpeaker, "BtnGroup/BtnLoudSpeaker");
  b.Part(btnSetting, "BtnGroup/BtnSetting");
  b.Part(btnRedEnvelope, "BtnGroup/BtnRedEnvelope");
  b.Part(btnHorn, "BtnGroup/BtnHorn");
  b.Part(simpleChatObj, "ChatSimpleText");
  b.Part(leftTemplate, "LeftChatTemplate");
  b.Part(rightTemplate, "RightChatTemplate");
  b.Part(leftRedTemplate, "LeftRedChatTemplate");
  b.Part(rightRedTemplate, "RightRedChatTemplate");
  b.Op("speakerOnClick", &ChatView::speakerOnClick);
}

void ChatView::Created() {
  BaseUIView::Created();
  // The resting place is measured once, before anything moves the panel. Place and the opening
  // animation both return to it.
  initX = Node().NeedRect().Anchored().x + Notch::Width();
  for (const auto& toggle : toggleList) toggle->SetGroup(ToggleGroupTab);
  input->limit = 30;
  scrrChat->moved.Add([this](Vector2 position) { Scrolled(position.y); });
  Click(btnKeyBoard, [this] { SetMode(true); });
  Click(btnVoice, [this] { speakerOnClick(); });
  Click(chatBG, [this] { scrrChat->SetVertical(0); });
}

// The tabs slide in one after another. Each starts at x = -80 and takes 0.2 s, and the delays grow
// by 0.1 s, so the seventh starts at 0.6 s and arrives at 0.8 s.
void ChatView::Enabled() {
  settling_ = false;  // its routine ended when the window was hidden
  for (float delay = 0; const auto& toggle : toggleList) {
    auto& place = toggle->Node().Transform();
    place.SetLocalPosition({-80, place.LocalPosition().y, 0});
    engine::Tween::MoveLocal(RefTo(&toggle->Node()), engine::Axis::X, -1, 0.2f, {.delay = delay, .wholeUnits = true});
    delay += 0.1f;
  }
}

void ChatView::PlayUIShowAni() {
  constexpr float kSeconds = 0.4f;
  reSetChatPos();  // it has sunk when it went
  if (onBGClick) onBGClick();
  // This has to follow reSetChatPos, which sets x to initX and would undo the 40 units the panel
  // slides in from.
  Node().NeedRect().SetAnchored({initX - 40, 0});
  canvasGroup()->alpha = 0;
  engine::Tween::Anchored(RefTo(&Node()), engine::Axis::X, initX, kSeconds);
  engine::Tween::Fade(canvasGroup(), 1, kSeconds);
}

void ChatView::Frame() {
  const auto& touches = Input::Touches();
  // Only a raised panel reacts, and only to the first finger being lifted. The check for no
  // touches must come before front() is used.
  if (originalPos || touches.empty() || touches.front().phase != engine::TouchPhase::Ended) return;
  const auto touched = [&](const Ref<SceneNode>& area) {
    return area->NeedRect().Contains(touches.front().position, UIManager::uiCamera().Get());
  };
  if (!touched(leftBG) && !touched(centerBG)) return;
  reSetChatPos();
  if (onBGClick) onBGClick();
}

// The lines come oldest first and AddOlder takes them from the back, so of 50 lines the newest 20
// get rows and 30 stay in waitShowChatPool. New lines that still waited for the former list are
// dropped.
void ChatView::ListLines(std::vector<Ptr<ChatVO>> lines) {
  constexpr int kFirstPage = 20;
  SceneNodeUtility::removeAllChild(scrrChat->content);
  scrrChat->Stop();
  scrrChat->content->NeedRect().SetAnchored({});
  chatPool.clear();
  isStopAddChat = false;
  waitShowChatPool = std::move(lines);
  AddOlder(kFirstPage);
  ShowNothing();
  ShowBadge();
  Cull();
  ScrollToNewestSoon();
}

void ChatView::showNewChat(const Ptr<ChatVO>& vo) {
  chatPool.push_back(vo);
  // A reader who stays away from the newest end can't make the pool grow without bound: past
  // maxChat the oldest waiting line is lost and never gets a row.
  if (std::ssize(chatPool) > ChatType::maxChat) chatPool.pop_front();
  if (!isStopAddChat) {
    AddWaiting();
    Cull();
    ScrollToNewestSoon();
  }
  ShowBadge();
}

void ChatView::addChat(const Ptr<ChatVO>& vo, bool setAsLast) const {
  // These two colours can't be read on the window's light ground.
  vo->messageColor2 = text::Replaced(std::move(vo->messageColor2), "<color=#56ff66>", "<color=#006a02>");
  vo->messageColor2 = text::Replaced(std::move(vo->messageColor2), "<color=#FFFFFF>", "<color=#3D3D3DFF>");
  // CreateRow picks the left or right template by this flag, so it is set before the row is made.
  vo->left = vo->senderId != MyRole().roleid;
  SceneNode& row = CreateRow(vo)->Node();
  row.SetName(std::to_string(vo->uIndex));
  row.SetParent(scrrChat->content, false);
  if (!setAsLast) row.ToFirst();
}

Ref<Component> ChatView::CreateRow(const Ptr<ChatVO>& vo) const {
  switch (vo->chatShowType) {
    case ChatType::CHAT_SHOW_TYPE_PRUE_TEXT:
    case ChatType::CHAT_SHOW_TYPE_GM:
      return ChatTextRow::Create(simpleChatObj, vo);
    case ChatType::CHAT_SHOW_TYPE_REDENVELOPE:
    case ChatType::CHAT_SHOW_TYPE_REDENVELOPE_KEY:
      return RedChatBubble::Create(vo->left ? leftRedTemplate : rightRedTemplate, vo,
                                   vo->chatShowType == ChatType::CHAT_SHOW_TYPE_REDENVELOPE_KEY, vo->left);
    default:
      return PlayerChatBubble::Create(vo->left ? leftTemplate : rightTemplate, vo);
  }
}

void ChatView::AddOlder(int most) {
  for (; most > 0 && !waitShowChatPool.empty(); --most) {
    addChat(waitShowChatPool.back(), false);
    waitShowChatPool.pop_back();
  }
}

void ChatView::AddWaiting() {
  if (chatPool.empty()) return;
  // The pool is emptied before the first row is built, so no line gets two rows, and the badge
  // finds nothing left to count.
  for (const auto& vo : std::exchange(chatPool, {})) addChat(vo, true);
  while (scrrChat->content->ChildCount() > ChatType::maxChat) Destroy(scrrChat->content->Child(0));
  ShowNothing();
}

void ChatView::ShowBadge() const {
  chatBG->SetActive(!chatPool.empty());
  if (!chatPool.empty())
    txtWaiting->SetText(Localized(21801422) + std::to_string(chatPool.size()) + Localized(21801423));
}

void ChatView::ShowNothing() const { ShowPart(nothing, scrrChat->content->ChildCount() == 0); }

// A list that fits reports its oldest end, though the reader hasn't moved.
void ChatView::Scrolled(float y) {
  constexpr int kPage = 21;
  constexpr float kNearNewest = 0.2f;
  // While new rows settle, the list moves by itself. Taking that for the reader's scrolling could
  // load older lines or hold back new ones.
  if (settling_) return Cull();
  const bool moves = scrrChat->content->NeedRect().Height() > scrrChat->ViewSize().y;
  if (y > 1 || (y == 1 && moves)) {  // a wheel gets no further than the end
    AddOlder(kPage);
  } else {
    // Position 0 is the newest end and 1 the oldest. In a list longer than its view, 0.3 holds new
    // lines back and 0.1 lets them in. A list that fits never holds them back.
    isStopAddChat = y > kNearNewest && moves;
    if (!isStopAddChat) AddWaiting();
    ShowBadge();
  }
  Cull();
}

void ChatView::ScrollToNewestSoon() {
  // The exchange marks the list as settling and tells whether it already was, so several lines in
  // quick succession share one routine. A hidden window returns before the mark is set, since no
  // routine would run to clear it.
  if (!Node().ActiveInScene() || std::exchange(settling_, true)) return;
  After(RefTo(this), 0.1f, [this] {
    // The mark is cleared after the jump, so a move reported during it is only culled.
    scrrChat->SetVertical(0);
    settling_ = false;
  });
}

// Hides the rows that lie above the window. A tall one may never fit in whole, so its lowest part counts.
void ChatView::Cull() const {
  constexpr float kBand = 640, kSpacing = 4, kTallRow = 160;
  // The walk goes from the newest row upwards, with `bottom` as the lower edge of the current one.
  // From 0, rows 100 high take 104 each: the sixth ends at 624 and shows, the seventh would end at
  // 728 and is hidden. A row 300 high counts as 160, so it shows while its lower edge is at 480 or
  // less.
  float bottom = scrrChat->content->NeedRect().Anchored().y;
  for (const auto& row : scrrChat->content->Children() | std::views::reverse) {
    const float height = row->NeedRect().Height() + kSpacing;
    row->SetActive(bottom + std::min(height, kTallRow) <= kBand);
    bottom += height;
  }
}

// The guild tab without a guild offers the join button in place of the inputs. The system tab, and
// the camp tab without a camp, show a tip instead. The horn tab leaves everything as it was.
void ChatView::setBottomContent(int tab, bool haveCamp, bool haveGuild) {
  if (tab == ChatType::CHAT_TAB_HORN) return;
  const bool noGuild = tab == ChatType::CHAT_TAB_GUILD && !haveGuild,
             noCamp = tab == ChatType::CHAT_TAB_CAMP && !haveCamp;
  const bool readOnly = noCamp || tab == ChatType::CHAT_TAB_SYSTEM;
  speaks_ = tab != ChatType::CHAT_TAB_TEAM && tab != ChatType::CHAT_TAB_KUAFU;
  // A tab without voices forces the keyboard. Nothing here turns it back, so the keyboard stays on
  // later tabs until SetMode changes it. ShowInputs reads both flags, so it comes after them.
  isInKeyBoard |= !speaks_;
  ShowInputs(!noGuild && !readOnly);
  ShowPart(btnJoinGuild, noGuild);
  ShowPart(txtTips, readOnly);
  txtTips->SetText(readOnly ? Localized(noCamp ? 21801424 : 21801425) : "");
}

void ChatView::SetMode(bool keyboard) {
  isInKeyBoard = keyboard;
  ShowInputs(true);
}

void ChatView::ShowInputs(bool shown) const {
  ShowPart(record, shown && !isInKeyBoard);
  ShowPart(btnKeyBoard, shown && !isInKeyBoard);
  ShowPart(btnVoice, shown && isInKeyBoard && speaks_);
  ShowPart(input, shown && isInKeyBoard);
  ShowPart(btnExtended, shown && isInKeyBoard);
  ShowPart(btnSend, shown && isInKeyBoard);
  HideParts(btnSpeaker);
}

// The oldest lines begin below it.
void ChatView::ShowQuiz(bool shown) const {
  guildAnswerView->setTransparent(!shown);
  const auto rows = scrrChat->content->Get<engine::LayoutGroup>();
  rows->padding.top = shown ? guildAnswerView->Node().NeedRect().Height() : 0;
  // The padding is written straight into the group, which has to be told before it lays the rows
  // out again.
  rows->Changed();
}

void ChatView::ColourTabs() const {
  for (std::size_t i = 0; i < toggleList.size(); ++i) {
    // The parsed colour is used without a check, so both texts must remain valid colours.
    tabLabels_.at(i)->SetColor(*CUtils::TryParseHtmlString(toggleList.at(i)->IsOn() ? "#B6752FFF" : "#E3D5EAFF"));
  }
}

// Raised, the panel hangs from the lower left corner, 200 units up; otherwise it is centred on the
// left edge. The position is measured from anchors and pivot, so it is set after them.
void ChatView::Place(bool raised) {
  const Vector2 corner{0, raised ? 0 : 0.5f};
  auto& rect = Node().NeedRect();
  rect.SetAnchors(corner, corner);
  rect.SetPivot(corner);
  rect.SetAnchored({initX, raised ? 200.0f : 0});
  originalPos = !raised;
}

}  // namespace G
