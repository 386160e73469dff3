/*
 * Draws the chat bar: its scrolling lines, the shortcuts around them and a few timed hints. New
 * lines wait in chatPool. While the reader is near the newest line they are moved into the scroll
 * content at once; while he reads older ones, only an unread count grows until he scrolls back or
 * presses its button. Adding lines runs in a fixed order: create them, fit the content's height,
 * then switch off the text that is out of sight. Created records the folded layout, from which
 * expanding and folding are computed.
 */
#include "hud/chatbar/MainChatBarView.h"

#include "config/define/ChatType.h"
#include "config/helpers/ColorUtil.h"
#include "config/helpers/StringUtil.h"
#include "engine/canvas/Layout.h"
#include "engine/canvas/LayoutHint.h"
#include "engine/canvas/LineLayout.h"
#include "engine/space/Records.h"
#include "engine/widgets/ScrollView.h"
#include "features/chat/ChatVO.h"
#include "features/chat/widgets/ChatRows.h"
#include "features/guild/GangTreasureProxy.h"
#include "features/teams/TeamProxy.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/Widgets.h"
#include "ui/input/GoesByTap.h"
#include "ui/input/PressEventTriggers.h"
#include "ui/richtext/TextHref.h"
#include "ui/richtext/TextPic.h"
#include "util/RateGate.h"
#include "util/Text.h"
#include "world/combat/GameCDMgr.h"
#include "world/scene/SceneFunction.h"

namespace G {

// For "BtnA" this binds "BtnA/ImageOn" and "BtnA/ImageOff", of which Show leaves exactly one
// active.
void MainChatBarView::OnOff::Bind(Binder& b, std::string_view button) {
  b.Part(on, Format("{0}/ImageOn", button));
  b.Part(off, Format("{0}/ImageOff", button));
}

void MainChatBarView::OnOff::Show(bool isOn) const {
  on->SetActive(isOn);
  off->SetActive(!isOn);
}

void MainChatBarView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(gb_arenaEvent, "ArenaEvent");
  b.Part(txtArenaEvent, "ArenaEvent/Text");
  b.Part(chatMask, "BtnChat");
  b.Part(btnUnReadText, "BtnChat/BG");
  b.Part(txtUnRead, "BtnChat/BG/Text");
  b.Part(btnChatExpand, "BtnExpand");
  b.Part(btnSetting, "BtnSetting");
  b.Parts(speakers, "BtnSpeaker{0}", 1, 3);
  b.Part(scrrChat, "Scroll View");
  b.Part(viewport, "Scroll View/Viewport");
  b.Part(lines, "Scroll View/Viewport/Content");
  b.Part(viewportBG, "Scroll View/BG");
  b.Part(invitation, "Scroll View/BG/Invitation");
  BindShortcuts(b);
}

void MainChatBarView::BindShortcuts(Binder& b) {
  const auto at = [](const char* path) { return std::string("Scroll View/BG/") + path; };
  b.Part(btnSocial, at("btns/BtnSocial"));
  b.Part(btnAutoAttack, at("btns/BtnAutoAttack"));
  autoAttack.Bind(b, at("btns/BtnAutoAttack"));
  b.Part(btnCameraView, at("btns/BtnCameraView"));
  cameraView.Bind(b, at("btns/BtnCameraView"));
  b.Part(btnResume, at("btns/BtnResume"));
  b.Part(btnTakePhoto, at("BtnTakePhoto"));
  b.Part(btnAnswerQuestion, at("BtnTakePhoto/BtnAnswerQuestion"));
  b.Part(btnTeamHelp, at("BtnAutoTeamHelp"));
  b.Part(btnGuildTreasure, at("BottonBtns/BtnGuildTreasureNode/BtnGuildTreasure"));
  b.Part(btnAwardFind, at("BottonBtns/BtnAwardFind"));
  b.Part(btnSurvey, at("BottonBtns/BtnSurvey"));
  b.Part(btnBot, at("BottonBtns/BtnBot"));
  b.Part(txtBot, at("BottonBtns/BtnBot/Caption"));
  b.Part(btnBulletScreen, at("BottonBtns/BtnBulletScreen"));
  b.Part(btnDemonstration, at("BottonBtns/BtnDemonstration"));
  b.Part(btnCashCarrier, at("BottonBtns/BtnCashCarrier"));
  b.Part(redEnvelopeTip, at("BtnRedEnvelopeTip"));
  b.Part(btnRedEnvelopeTip, at("BtnRedEnvelopeTip/Button"));
  b.Part(txtRedEnvelopes, at("BtnRedEnvelopeTip/RedPoint/Text"));
  b.Part(activityGroupView, at("ActivityGroup"));
  b.Part(tipsInfoBox, at("TipsInfoBox"));
  b.Part(txtTipsInfo, at("TipsInfoBox/Text"));
}

void MainChatBarView::Created() {
  BaseUIView::Created();
  // These three must be read before the bar is first expanded. Every later size is this base plus
  // an offset, so repeated toggling can't make it drift.
  vecChatExpand = btnChatExpand->Node().Rect()->Anchored();
  viewportBGMinHeight = viewportBG->Rect()->Height();
  chatMaskHeightMin = viewport->Rect()->Height();
  scrrChat->moved.Add(this, &MainChatBarView::OnScroll);
  btnChatExpand->Node().GetOrAdd<GoesByTap>()->leave = [this] {
    // Folds an expanded bar and answers true; a folded bar answers false and does nothing.
    if (isExpanded) return showChatExpand(), true;
    return false;
  };
}

void MainChatBarView::Frame() {
  // The flag is polled, and not on each frame. The button's parent is switched, so whatever else
  // sits in that node goes with it.
  if (EveryNth(15)) ShowPart(btnGuildTreasure->Node().Parent(), GangTreasureProxy::Instance().IsHaveBox);
}

void MainChatBarView::addChat(const Ptr<ChatVO>& line) {
  chatPool.push_back(line);
  // Counts also the lines that the pool drops. Were the limit 50, then 60 lines during a pause
  // would read as 60 unread, with 50 of them shown.
  ++unread;
  if (std::ssize(chatPool) > kMostLines) chatPool.pop_front();  // only the end would stay
  if (isStopAddChat) {
    ShowPart(btnUnReadText, true);
    txtUnRead->SetText(Localized(21801422) + std::to_string(unread) + Localized(21801423));
  } else {
    showLeftChat();
  }
}

void MainChatBarView::showLeftChat() {
  ShowPart(btnUnReadText, false);
  // OnScroll calls this on every movement near the newest line, so an empty pool must end here
  // without a new layout.
  if (chatPool.empty()) return;
  ShowPart(invitation, false);
  unread = 0;
  // The pool is emptied before the lines are built. A scroll event raised by the layout below then
  // finds nothing to add and can't repeat them.
  for (const auto& line : std::exchange(chatPool, {})) ShowLine(*line);
  FitLines();
  Cull();
}

// The order of the cases matters. Item lines keep the colours of their own text, while the others
// are coloured by channel. System lines, plain text and lines without a sender get no name, and a
// GM's line gets a name without the picture or buildChatName. A cross-server line with par1 = 12
// has "s12" before the name.
std::string MainChatBarView::TextOf(const ChatVO& line) {
  const int channel = line.channelId;
  const Str picture = StringUtil::getChatPicByChannel(channel);
  const std::string icon = picture.Empty() ? "" : StringUtil::buildEmotionString("@" + picture.Text(), 49, 22, 2.6f);
  const std::string message = ColorUtil::buildMsgInColor(line.messageColor1, channel).Text();
  if (channel == ChatType::CHAT_TYPE_CHANNEL_GET_ITEM) return icon + line.messageColor1;
  if (channel == ChatType::CHAT_TYPE_CHANNEL_SYSTEM || line.chatShowType == ChatType::CHAT_SHOW_TYPE_PRUE_TEXT)
    return icon + message;
  if (line.senderName.empty()) return icon + message;  // a notice
  const std::string name = ColorUtil::buildColor("[" + line.senderName + "]", "00ccff");
  if (channel == ChatType::CHAT_TYPE_CHANNEL_GM) return name + message;
  const std::string server = channel == ChatType::CHAT_TYPE_CHANNEL_KUAFU ? Format("s{0}", line.par1) : "";
  return icon + server + StringUtil::buildChatName(name, line.senderId) + message;
}

float MainChatBarView::WidthOf(const Text& label) { return ChatItemView::TextWidth(label.GetText(), label); }

void MainChatBarView::ShowLine(const ChatVO& line) {
  constexpr int kLinksOfBar = 2;
  constexpr float kBigEmotionHeight = 100;
  SceneNode& content = lines->Node();
  // Numbers go on from the last line's name, because the child count stops growing at the limit
  // and would repeat names. If 50 were the limit, the children after 60 lines would be 11 to 60,
  // and the next 61.
  const int last = content.ChildCount() > 0 ? text::Int(content.Child(content.ChildCount() - 1)->Name()) : 0;
  const auto node = SceneNode::Copy(ResourcesMgr::Load<SceneNode>("UI/MainUI/TxtChatTemplate"), RefTo(&content));
  node->SetName(std::to_string(last + 1));
  if (line.channelId == ChatType::CHAT_TYPE_CHANNEL_RECRUIT) node->Get<TextHref>()->source = kLinksOfBar;
  const auto label = node->Get<TextPic>();
  label->SetText(TextOf(line));
  // Passes the click on to the view's own event, so listeners needn't know the single lines.
  label->onTextClickEvent.Add([this] { onChatTextClickEvent.Raise(); });
  const auto hint = node->Get<LayoutHint>();
  if (StringUtil::containBigEmotion(label->GetText())) {
    hint->SetPreferredHeight(kBigEmotionHeight);
    label->SetAlignment(TextAnchor::LowerLeft);
  } else {
    // One row for each full minimum width, plus one. With a minimum of 300 by 20, a text 650 wide
    // gives 1 + 2 = 3 rows, so 60. A width of exactly 300 already gives two rows.
    hint->SetPreferredHeight(hint->Min().y * (1 + std::trunc(WidthOf(*label) / hint->Min().x)));
  }
  // One line in, at most one out: the oldest goes.
  if (content.ChildCount() > kMostLines) Destroy(content.Child(0));
}

void MainChatBarView::FitLines() {
  float height = 0;
  // Spacing is added after the last line too: three lines of 20 with a spacing of 5 make 75.
  for (const auto& line : lines->Node().Children()) height += line->Get<LayoutHint>()->Preferred().y + lines->spacing;
  lines->Node().Rect()->SetHeight(height);
  // Once the lines fill the folded bar, they are set against its lower edge, where the newest one
  // belongs.
  if (height >= chatMaskHeightMin) {
    lines->alignment = TextAnchor::LowerLeft;
    lines->Changed();
  }
  engine::Layout::Now(lines->Node().Rect());  // the new lines have no place yet
  scrrChat->Stop();                           // or it would glide away from the newest line
  // Zero is the end with the newest line, the same end from which OnScroll measures.
  scrrChat->SetPosition({});
}

void MainChatBarView::OnScroll(Vector2 position) {
  const bool scrolls = lines->Node().Rect()->Height() > viewport->Rect()->Height();  // what fits counts as at the top
  // Beyond 0.2 from the newest line the reader counts as reading older ones, and addChat holds new
  // lines back. Coming back below it shows the waiting lines at once.
  isStopAddChat = scrolls && position.y > 0.2f;
  if (!isStopAddChat) showLeftChat();
  Cull();
}

// Lines out of sight, also of the expanded bar's, aren't drawn.
void MainChatBarView::Cull() const {
  const SceneNode& content = lines->Node();
  // Walks from the newest line upwards. With the content at 0, heights of 20 and a spacing of 5,
  // the lines span 0 to 20, 25 to 45 and so on.
  float bottom = content.Rect()->Anchored().y;
  for (int i = content.ChildCount() - 1; i >= 0; --i) {
    const float top = bottom + content.Child(i)->Rect()->Height();
    // Only the text is switched off, so the node keeps the height that this walk and the layout
    // need. The range is that of the expanded bar even when it is folded, so expanding needs no
    // new pass.
    content.Child(i)->Get<Text>()->SetEnabled(top >= 0 && bottom <= chatMaskHeightMin + kExpandBy);
    bottom = top + lines->spacing;
  }
}

void MainChatBarView::showChatExpand() {
  constexpr float kSeconds = 0.2f;
  // The state flips at once, while the tweens still run. A press in mid-motion therefore heads for
  // the other end, with targets that come from the recorded base and not from the present size.
  const bool expand = isExpanded = !isExpanded;
  const float more = expand ? kExpandBy : 0;
  ShowPart(speakers.back(), false);
  const auto button = RefTo(&btnChatExpand->Node());
  Tween::Rotate(button, {0, 0, expand ? 180.0f : 0}, kSeconds);
  Tween::Anchored(button, vecChatExpand + Vector2{0, more}, kSeconds);
  Tween::Size(viewport, {viewport->Rect()->SizeDelta().x, chatMaskHeightMin + more}, kSeconds);
  Tween::Size(viewportBG, {viewportBG->Rect()->SizeDelta().x, viewportBGMinHeight + more}, kSeconds);
}

void MainChatBarView::resetChatMask() const {
  // Off and then on: the mask ends enabled whatever it was before, and is set up anew.
  for (const bool on : {false, true}) chatMask->Get<Mask>()->SetEnabled(on);
}

// Lets the button jump in, pulse and vanish when the time is up. An answered question passes 0,
// which takes the same way with a timer of no length, whose end hides the button.
void MainChatBarView::showAnswerQuestion(int seconds) {
  const auto button = RefTo(&btnAnswerQuestion->Node());
  button->SetActive(true);
  // Recorded only once, with zero meaning not yet. A later call may find the button in the middle
  // of its jump, and that place mustn't become its home.
  if (localPos == Vector3::Zero) localPos = button->Transform().LocalPosition();
  // Running tweens would go on moving the button away from the place set below.
  Tween::KillAll(button);
  button->Transform().SetLocalPosition(localPos);
  // The jump is given a world position, so the button is put in its place first to read it, and
  // only then moved 190 to the left to start.
  const Vector3 home = button->Transform().Position();
  button->Transform().SetLocalPosition(localPos - Vector3{190, 0, 0});
  Tween::Jump(button, home, 10, 2, 0.5f);
  button->Transform().SetLocalScale(Vector3::One);
  // The delay equals the length of the jump, so the pulse starts as that ends. The loops follow
  // the seconds, so 20 seconds give 20, and are kept at one or more for an input of 0.
  Tween::Punch(button, Vector3::One * 0.05f, 1, 1, 1, {.delay = 0.5f, .loops = std::max(seconds, 1)});
  GameCDMgr::getInstance()
      .startCDTimer(GameCDMgr::answerQuestionAnimCD, static_cast<float>(seconds))
      ->addTimeEndListener(RefTo(this), [button](GameCD&) { ShowPart(button, false); });
}

void MainChatBarView::showBotLeftTime(bool inBot, int left, int total) const {
  // While botting this reads like "35/120"; otherwise it is a fixed caption.
  txtBot->SetText(inBot ? Format("{0}/{1}", left, total) : Localized(21801480));
}

void MainChatBarView::ShowAutoAttack(const Ref<SceneNode>& button) {
  // The scene's ban comes before the unlocked state. If neither case applies, the button is left
  // as it was.
  if (SceneForbids(SceneFunction::AutoBattle)) {
    ShowPart(button, false);
  } else if (SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_AUTO_ATTACK)) {
    ShowPart(button, true);
  }
}

void MainChatBarView::showRedEnvelopeBtn(int count) {
  // Stops a running shake first, so the tip is back at its resting place whether it is then shown
  // or hidden.
  showRedPacketAnim(false);
  redEnvelopeTip->SetActive(count >= 1);
  txtRedEnvelopes->SetText(std::to_string(count));
}

void MainChatBarView::showRedPacketAnim(bool start) {
  shakeScale.Kill();
  shakePos.Kill();
  // Killing a shake can leave the tip anywhere along its motion, so scale and position are put
  // back by hand, also before a new start.
  redEnvelopeTip->Transform().SetLocalScale(Vector3::One);
  redEnvelopeTip->Rect()->SetAnchored({355, 220});
  if (!start) return;
  const auto everyFewSeconds = [this](const Tween& shake) -> Tween {
    // Each sequence shakes, waits and repeats without end, so its handle must be kept for Kill.
    // Scale and position get one each, so they run side by side.
    return Sequence({.delay = 0.05f, .loops = -1, .thereAndBack = true, .target = redEnvelopeTip})
        .Append(shake)
        .Wait(3);
  };
  shakeScale = everyFewSeconds(Tween::Punch(redEnvelopeTip, Vector3::One * 0.01f, 1, 20));
  shakePos = everyFewSeconds(Tween::Shake(redEnvelopeTip, 1, 2, 20, 5, false));
}

void MainChatBarView::loadRedEnvelopeEffect() {
  // May be called repeatedly, since the effect loads itself only once.
  redEnvelopeEffect.Load(RefTo(this), RefTo(&btnRedEnvelopeTip->Node()));
}

void MainChatBarView::setDemonstrationBtn(bool show) const { ShowPart(btnDemonstration, show); }

void MainChatBarView::showBtnsInPos(btnEnum index, bool show) const {
  // Only these two buttons can be switched this way; other values do nothing.
  if (index == btnEnum::Social) ShowPart(btnSocial, show);
  if (index == btnEnum::AutoAttack) ShowPart(btnAutoAttack, show);
}

void MainChatBarView::UpdateAutoTeamHelpState() const {
  autoAttack.Show(TeamProxy::Instance()->GetTeamSupportSVO().IsAuto == 1);
}

}  // namespace G
