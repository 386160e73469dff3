/*
 * Queues posted messages and scrolls them through a bar one by one. OnPost fills the queue and
 * asks for the bar; the bar reports each frame in which contentMask has no child, and PlayNext
 * answers with the next message. HornAnim moves its own node and destroys it at the end, which is
 * what makes the bar free again. A slower timer closes the bar once the queue is empty too.
 */
#include "features/chat/horn/HornMediator.h"

#include "config/helpers/ShownName.h"
#include "engine/scene/Clock.h"
#include "features/chat/ChatNotes.h"
#include "features/chat/widgets/ChatRows.h"
#include "features/role/RoleInfoProxy.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/Widgets.h"
#include "ui/dialogs/Floats.h"
#include "ui/richtext/TextPic.h"
#include "world/story/StoryMgr.h"

namespace G {

void HornAnim::playAnim(const std::string& s) {
  const auto textPic = Node().Get<TextPic>();
  textPic->SetText(s);
  const float width = ChatItemView::TextWidth(textPic->GetText(), *textPic);
  auto& rect = Node().NeedRect();
  rect.SetWidth(width);
  // The position is that of the text's middle. A text 200 wide starts at 550, with its left edge
  // at 450, the bar's width. After 650 units, or 16.25 seconds at speed 40, its right edge is at
  // 0.
  rect.SetAnchored({width / 2 + barWidth, 0});
  moveLeft = width + barWidth;
  After(RefTo(this), 0.2f, [this] { startMove = true; });
}

void HornAnim::Frame() {
  if (!startMove) return;
  if (moveLeft <= 0) {
    // Cleared so that the next frames don't ask for the destruction again. During the last second
    // the node is still a child, so the next message waits.
    startMove = false;
    return Destroy(RefTo(&Node()), 1);
  }
  const float step = speed * Clock::DeltaTime();
  auto& rect = Node().NeedRect();
  rect.SetAnchored(rect.Anchored() - Vector2{step, 0});
  moveLeft -= step;
}

void HornView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(contentMask, "ContentMask");
  b.Part(txtName, "TxtName");
  b.Field(hornAnimTemplate, "hornAnimTemplate");
  b.Op("checkEmptyAndHide", &HornView::checkEmptyAndHide);
}

void HornView::Created() {
  BaseUIView::Created();
  if (!hornAnimTemplate) hornAnimTemplate = ResourcesMgr::Load<SceneNode>("UI/Horn/HornAnimTemplate");
}

void HornView::Enabled() {
  BaseUIView::Enabled();
  // Ends the calls of an earlier showing, so that a bar enabled again doesn't run two timers.
  StopCalls();
  CallEvery("checkEmptyAndHide", 1, 0.05f);
}

void HornView::Frame() {
  if (StoryMgr::isPlayingCG) {
    Node().Rect()->SetAnchored({0, 1000});  // out of sight
  } else {
    Floats::Put(Floating::Announcement, Node(), {0, -110});
  }
  if (IsFree() && onFree) onFree();
}

void HornView::checkEmptyAndHide() {
  if (IsFree() && onMayHide) onMayHide();
}

void HornView::Play(const std::string& name, const std::string& s) const {
  txtName->SetText("[" + name + "]");
  SceneNode::Copy(hornAnimTemplate, contentMask)->Add<HornAnim>()->playAnim(s);
}

HornMediator::HornMediator() : WindowMediator("HornMediator") {
  On(NotificationConstant::HORN_UI_SHOW, &HornMediator::OnPost);
}

void HornMediator::OnPost(const Ptr<Post>& post) {
  constexpr int kLeastLevel = 2;
  if (MyRole().level < kLeastLevel) return;
  // Queued before the bar is asked for, so the message is already waiting when the first free
  // frame calls PlayNext.
  addHorn(*post);
  view.Keep({.path = HornView::kTemplate, .layer = CanvasLayerOption::Overlay}, [this](HornView& v, bool) {
    v.onFree = [this] { PlayNext(); };
    v.onMayHide = [this] {
      // The bar is also free for a moment between two messages; the queue check keeps it from
      // closing then.
      if (listHorn.empty()) view.Close();
    };
  });
}

void HornMediator::addHorn(Post post) {
  post.value1 = WithoutBreaks(std::move(post.value1));  // the bar has one row
  // Messages that jump the queue go to the very front, so of two such the later one plays first.
  const auto place = post.value2 ? listHorn.begin() : listHorn.end();
  listHorn.insert(place, std::move(post));
  // The last in line falls out. With 100 waiting, that is the new message itself if it is an
  // ordinary one; one that jumps the queue pushes out the last of the others.
  if (listHorn.size() > kMostWaiting) listHorn.pop_back();
}

void HornMediator::PlayNext() {
  if (listHorn.empty()) return;
  const Post next = std::move(listHorn.front());
  listHorn.pop_front();
  view->Play(next.id, next.value1);
}

}  // namespace G
