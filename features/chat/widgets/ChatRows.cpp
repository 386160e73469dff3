/*
 * Turns chat lines into rows by copying a template node and filling the copy from one ChatVO. A
 * text row measures its own text and sets its size at once, while a bubble goes through Fill for
 * text, name and head before its own kind adds voice, marks or a red packet. The row keeps its
 * line in data, which the press handlers read later. ChatBubbleFit works apart from this, through
 * component callbacks: Started sizes the bubble from its text, and Frame passes a changed height
 * up to the row.
 */
#include "features/chat/widgets/ChatRows.h"

#include "config/define/ChatType.h"
#include "config/helpers/ColorUtil.h"
#include "config/helpers/StringUtil.h"
#include "engine/canvas/LayoutHint.h"
#include "engine/canvas/LineLayout.h"
#include "engine/canvas/UiRect.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Binder.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Text.h"
#include "features/appearance/DecorateOverProxy.h"
#include "features/chat/ChatVO.h"
#include "features/chat/VoiceMgr.h"
#include "features/circle/CircleNotes.h"
#include "features/circle/CircleProxy.h"
#include "features/circle/RedEnvelopeVO.h"
#include "features/friends/FriendNotes.h"
#include "features/role/NewClanType.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/Note.h"
#include "login/UserPersistentData.h"
#include "ui/helpers/HeadPortrait.h"
#include "ui/helpers/Localized.h"
#include "ui/helpers/Rows.h"
#include "ui/images/ExtendImage.h"
#include "ui/input/PointerClickListener.h"
#include "ui/richtext/TextPic.h"
#include "util/Format.h"
#include "util/Numbers.h"
#include "util/Text.h"

namespace G {

// Adds the width of the plain text to that of its emotions and keeps the sum between 1 and 10000.
// A sum below 1, as for an empty text, gives 1, so that no caller sizes a label to nothing.
float ChatItemView::TextWidth(std::string_view text, const Text& label) {
  constexpr float kLongest = 10000;
  const float width = StringUtil::calTextWidth(StringUtil::buildOriginalString(text), label.FontSize()) +
                      StringUtil::calEmotoinLength(text, static_cast<float>(label.FontSize()));
  return width >= 1 ? std::min(width, kLongest) : 1;
}

// Looks for this exact run of attributes, so a picture tag written with other numbers keeps its
// size.
std::string ChatItemView::WithEmotionSize(std::string text, std::string_view size) {
  return text::Replaced(std::move(text), "x=23 y=23 width=1.3", size);
}

void ChatTextRow::Fields(Binder& b) {
  b.Part(label, "");
  b.Part(size_, "");
}

Ref<ChatTextRow> ChatTextRow::Create(const Ref<ChatTextRow>& template_, const Ptr<ChatVO>& vo) {
  constexpr float kWidth = 342, kLineHeight = 23;
  const auto row = SceneNode::Copy(RefTo(&template_->Node()))->Get<ChatTextRow>();
  if (vo->chatShowType == ChatType::CHAT_SHOW_TYPE_GM) {
    // A line of an operator carries the name in brackets in place of the channel's picture.
    row->label->SetText(ColorUtil::buildColor(Format("[{0}]", vo->senderName), "00ccff") +
                        ColorUtil::buildMsgInColor(vo->messageColor2, vo->channelId).Text());
  } else {
    const Str mark = StringUtil::getChatPicByChannel(vo->channelId);
    const auto picture = [&] { return StringUtil::buildEmotionString("@" + mark.Text(), 49, 22, 2.8f); };
    // A channel without a mark gets the message alone; the picture is built just when there is a
    // mark.
    row->label->SetText((mark.Empty() ? "" : picture()) + vo->messageColor2);
  }
  // Measured from the label and not from the message, so the text has to be set before, mark
  // included. A width of 341 gives 1 line, 342 already gives 2, and 700 gives trunc(2.04) + 1 = 3
  // lines, which makes the row 69 high.
  const float lines = std::trunc(TextWidth(row->label->GetText(), *row->label) / kWidth) + 1;
  row->size_->SetPreferred({kWidth, lines * kLineHeight});
  row->setData(vo);
  row->show(true);
  return row;
}

void ChatBubble::Fields(Binder& b) {
  b.Part(headRoot, "Root/HeadRoot");
  b.Part(chatBG, "Root/ChatBG");
  b.Part(text, "Root/ChatBG/Text");
  b.Part(txtName, "Root/TxtName");
}

// The caller makes the head, because the kinds of bubble use different ones; here it moves under
// headRoot. The kinds call this before they touch their own parts, since it sets data and the
// text.
void ChatBubble::Fill(const Ptr<ChatVO>& vo, const Ref<SceneNode>& head) {
  setData(vo);
  text->SetText(WithEmotionSize(vo->messageColor2, "x=23 y=23 width=1.4"));
  txtName->SetText(vo->senderName);
  head->SetParent(RefTo(&headRoot->Node()), false);
  ShowPart(headRoot, !NewClanType::GetClanName(vo->clan).Empty());  // else it has no picture to press
  // The player's own head gets no handler. The others look up data at the press, not now.
  if (vo->senderId != MyRole().roleid) Click(headRoot, [this] { ShowSpeaker(); });
  show(true);
}

// Of another server only the friends' circle knows the roles.
void ChatBubble::ShowSpeaker() const {
  const auto saved = UserPersistentData::Get();
  // Zero or the player's own server leads to the role window. Without saved login data zero alone
  // counts as the own server, and any other number leads to the circle.
  if (data->par1 == 0 || (saved && data->par1 == saved->newServerId)) {
    return NoteSender::SendNotification(NotificationConstant::ROLE_OPERATION_VIEW_SHOW, data->senderId);
  }
  NoteSender::SendNotification(NotificationConstant::SHOW_OTHER_CIRCLE,
                               New<SendGetSomeOneSaysRequestVO>(
                                   CircleProxy::PostsOf(data->senderId, std::to_string(data->par1), data->senderName)));
}

void PlayerChatBubble::Fields(Binder& b) {
  b.Part(btnVoice, "");
  // This override replaces the one of the base, so without this call the head, background, text
  // and name would stay unbound.
  ChatBubble::Fields(b);
  b.Part(hornRoot, "Root/HornRoot");
  b.Part(horn, "Root/HornRoot/Horn");
  b.Part(txtSeconds, "Root/HornRoot/Text");
  b.Part(husband, "Root/Husbend");
  b.Part(wife, "Root/Wife");
}

Ref<PlayerChatBubble> PlayerChatBubble::Create(const Ref<PlayerChatBubble>& template_, const Ptr<ChatVO>& vo,
                                               bool marry) {
  constexpr int kMale = 1;
  const auto bubble = SceneNode::Copy(RefTo(&template_->Node()))->Get<PlayerChatBubble>();
  const auto head = HeadPortrait::CreatHead(false, 1);
  head->SetHead(vo->clan, vo->lv);
  bubble->Fill(vo, RefTo(&head->Node()));
  // Comes after Fill, because it reads the voice from data.
  bubble->ShowVoice();
  // Any gender other than 1 counts as wife; without marry both marks are switched off, whatever
  // the template shows.
  bubble->husband->SetActive(marry && vo->gender == kMale);
  bubble->wife->SetActive(marry && vo->gender != kMale);
  DecorateOverProxy::SetDecoIcon(head->headBg, vo->decoPhotoId, false);
  DecorateOverProxy::SetDecoIcon(bubble->chatBG, vo->decoPopId, false, Image::Type::Sliced);
  return bubble;
}

void PlayerChatBubble::ShowVoice() {
  // A written line has either an empty id or kNoVoice, so both have to be ruled out.
  const bool spoken = !data->voiceID.empty() && data->voiceID != ChatVO::kNoVoice;
  btnVoice->SetEnabled(spoken);
  hornRoot->SetActive(spoken);
  if (!spoken) return;
  txtSeconds->SetText(std::to_string(data->voiceSec));
  const auto layout = chatBG->Node().GetOrAdd<engine::ColumnLayout>();
  layout->padding.top = 35;
  // The padding was changed in place, so the layout has to be told.
  layout->Changed();
  Click(btnVoice, [this] {
    VoiceMgr::httpGetVoice(data->voiceID);
    PulseHorn();
  });
}

void PlayerChatBubble::PulseHorn() const {
  // One round takes 0.45 seconds: a wait, growing to 1.2 and shrinking back, 0.15 each. Five
  // rounds last 2.25 seconds, whatever the length of the clip.
  constexpr float kStep = 0.15f;
  engine::Sequence({.loops = 5})
      .Wait(kStep)
      .Append(engine::Tween::Scale(horn, {1.2f, 1.2f, 1.2f}, kStep))
      .Append(engine::Tween::Scale(horn, {1, 1, 1}, kStep));
}

Ref<RedChatBubble> RedChatBubble::Create(const Ref<RedChatBubble>& template_, const Ptr<ChatVO>& vo, bool key,
                                         bool left) {
  const auto bubble = SceneNode::Copy(RefTo(&template_->Node()))->Get<RedChatBubble>();
  // Lines from outside the guild channel open the world's envelopes.
  const auto type =
      vo->channelId == ChatType::CHAT_TYPE_CHANNEL_GUILD ? RedEnvelopeSendType::GUILD : RedEnvelopeSendType::WORLD;
  bubble->Fill(vo, LittleHead::createLittleHeadIcon(vo->lv, vo->clan, left));
  // Has to follow Fill, which has just put the line's own text there.
  if (!key) bubble->text->SetText(Localized(21800033));
  Click(bubble->chatBG, [type] { NoteSender::SendNotification(NotificationConstant::RED_ENVELOPE_UI_OPEN, type); });
  return bubble;
}

void ChatBubbleFit::Fields(Binder& b) {
  b.Part(bg, "");
  b.Part(text_, "Text");
  b.Part(textSize_, "Text");
}

void ChatBubbleFit::Started() {
  constexpr float kWidest = 240;
  // The extra unit keeps a rounding error from breaking the last word. A text of 500 becomes 501
  // and gets 1 + trunc(2.09) = 3 lines of width 240; one of 239 becomes 240 and still fits on one.
  const float width = std::ceil(ChatItemView::TextWidth(text_->GetText(), *text_)) + 1;
  const float lines = width <= kWidest ? 1 : 1 + std::trunc(width / kWidest);
  textSize_->SetPreferred({std::min(width, kWidest), textSize_->Min().y * lines});
  // Stands between the two sizes on purpose: it replaces the text's height, which the sum below
  // then takes over.
  if (StringUtil::containBigEmotion(text_->GetText())) FitBigEmotion();
  // Else its picture would ask for its own size.
  const auto& padding = Node().Get<engine::ColumnLayout>()->padding;
  Node().GetOrAdd<engine::LayoutHint>()->SetPreferred(
      textSize_->Preferred() + Vector2{padding.left + padding.right, padding.top + padding.bottom});
}

void ChatBubbleFit::FitBigEmotion() const {
  const auto root = Node().Parent();
  // A big emotion stands without a bubble behind it.
  bg->SetEnabled(false);
  text_->SetAlignment(engine::TextAnchor::LowerLeft);
  textSize_->SetPreferredHeight(100);
  // The side is told by the name of the copied head, so renaming that template or its copy leaves
  // the bubble where it was.
  if (root->Find("HeadRoot/LittleHeadBGRightTemplate(Clone)")) {
    Node().NeedRect().SetAnchored({180, 37});
  } else if (root->Find("HeadRoot/LittleHeadBGTemplate(Clone)")) {
    Node().NeedRect().SetAnchored({16, 37});
  }
}

// Not in `RectChanged`, which runs in the middle of the layout.
void ChatBubbleFit::Frame() {
  constexpr float kNameHeight = 40;
  // However often the rectangle has changed since the last frame, the height is passed on once.
  if (!std::exchange(resized_, false)) return;
  // The row is two levels up. A bubble 60 high makes it 100, with 40 for the name.
  Node().Parent()->Parent()->GetOrAdd<engine::LayoutHint>()->SetPreferredHeight(Node().NeedRect().Height() +
                                                                                kNameHeight);
}

}  // namespace G
