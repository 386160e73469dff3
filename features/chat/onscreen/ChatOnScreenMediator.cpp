/*
 * Sends lines of text across the screen at random speeds, spread over 30 lanes. Show queues a
 * text, and each frame the view first drops finished lines from its list and then lets playAnim
 * start waiting ones while there is room. addItem measures the text, picks a lane and a speed and
 * places the copy behind the last line in that lane. From there each item moves by itself and
 * destroys its node when it has crossed.
 */
#include "features/chat/onscreen/ChatOnScreenMediator.h"

#include "engine/canvas/UiRect.h"
#include "engine/scene/Clock.h"
#include "features/chat/ChatNotes.h"
#include "features/chat/widgets/ChatRows.h"
#include "features/teams/TeamProxy.h"
#include "ui/helpers/Rows.h"
#include "ui/richtext/TextPic.h"
#include "util/Numbers.h"
#include "util/RandomUtil.h"
#include "world/scene/SceneController.h"

namespace G {

void ChatOnScreenItemView::Fields(Binder& b) { b.Part(label, ""); }

void ChatOnScreenItemView::setData(int speedX, float width, int x, int y) {
  // Half of what is passed in: the 200 to 600 that addItem draws become 100 to 300 units a second.
  speed = speedX / 2;
  posY = y;
  length = width;
  auto& rect = Node().NeedRect();
  rect.SetSize({width, 50});
  rect.SetAnchored({static_cast<float>(x), static_cast<float>(y)});
}

float ChatOnScreenItemView::RightEdge() const { return Node().NeedRect().Anchored().x + length / 2; }

void ChatOnScreenItemView::Frame() {
  // Lines start around 0 and move towards negative x, so one is gone when its right edge lies a
  // full parent width to the left.
  if (RightEdge() <= -Node().Parent()->NeedRect().Width()) return Destroy(RefTo(&Node()));
  auto& rect = Node().NeedRect();
  rect.SetAnchored(rect.Anchored() - Vector2{static_cast<float>(speed) * Clock::DeltaTime(), 0});
}

void ChatOnScreenView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(chatOnSreenItemTemplate, "ChatOnScreeItemTemplate");
}

void ChatOnScreenView::Created() {
  BaseUIView::Created();
  HideParts(chatOnSreenItemTemplate);
}

void ChatOnScreenView::Frame() {
  // References to destroyed items turn empty. They have to go before eachFrame, since playAnim
  // counts this list and StartIn reads through its entries.
  std::erase_if(flying, [](const auto& item) { return !item; });
  if (eachFrame) eachFrame();
}

void ChatOnScreenView::addItem(std::string text) {
  const auto item =
      SceneNode::Copy(RefTo(&chatOnSreenItemTemplate->Node()), RefTo(&Node()))->Get<ChatOnScreenItemView>();
  item->label->SetText(ChatItemView::WithEmotionSize(std::move(text), "x=40 y=40 width=1.1"));
  const float width = ChatItemView::TextWidth(item->label->GetText(), *item->label);
  const int speed = RandomUtil::getRandomInt(200, 600), lane = NextLane();
  item->setData(speed, width, StartIn(lane, width), lane);
  // The template is hidden in Created, so its copy has to be shown, and that after it has been
  // placed.
  ShowPart(item, true);
  flying.push_back(item);
}

int ChatOnScreenView::NextLane() {
  constexpr int kLowest = 100, kHeight = 440;
  if (randOutListY.empty()) {
    // Whole-number division makes the lanes 14 apart: 100, 114 and so on up to 506. The list is
    // refilled only when it is empty, which spreads the lines over the lanes.
    for (int i = 0; i < line; ++i) randOutListY.push_back(kLowest + i * (kHeight / line));
  }
  return RandomUtil::randomOutList(randOutListY, randOutListY);
}

int ChatOnScreenView::StartIn(int lane, float width) const {
  constexpr int kGap = 50;
  const auto last =
      std::ranges::find(flying.rbegin(), flying.rend(), lane, [](const auto& item) { return item->posY; });
  if (last == flying.rend()) return ToInt(width) / 2;
  // The middle at which the new line would just touch the last one. If that one's right edge is at
  // 80 and the new line is 200 wide, this is 180; with the gap it starts at 230, its left edge at
  // 130.
  const int touching = ToInt(width / 2 + (*last)->RightEdge());
  return touching < 1 ? 0 : touching + kGap;
}

ChatOnScreenMediator::ChatOnScreenMediator() : WindowMediator("ChatOnScreenMediator") {
  On(NotificationConstant::CHAT_ON_SCREEN_SHOW, &ChatOnScreenMediator::Show);
}

void ChatOnScreenMediator::Show(const FlyingLine& line) {
  view.Keep({.path = ChatOnScreenView::kTemplate, .layer = CanvasLayerOption::System},
            [this](ChatOnScreenView& v, bool) { v.eachFrame = [this] { playAnim(); }; });
  // Without a scene the text is dropped, not queued. Talk also needs the player's team setting,
  // other texts don't.
  if (SceneController::Instance() && (!line.isTalk || TeamProxy::IsDamMuEnable())) addChat(line.text);
}

void ChatOnScreenMediator::addChat(std::string text) {
  constexpr std::size_t kMostWaiting = 200;
  // When 200 are waiting, the oldest makes room for the new one.
  if (queChatOnScreen.size() >= kMostWaiting) queChatOnScreen.pop_front();
  queChatOnScreen.push_back(std::move(text));
}

void ChatOnScreenMediator::playAnim() {
  // Stops once 31 lines are flying; the rest wait until some have crossed. The text is popped
  // after addItem has copied it.
  for (; !queChatOnScreen.empty() && std::ssize(view->flying) <= ChatOnScreenView::line; queChatOnScreen.pop_front())
    view->addItem(queChatOnScreen.front());
}

}  // namespace G
