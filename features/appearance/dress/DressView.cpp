/*
 * Runs the dress page's strip and its countdown. Each frame reads the pointer and then refreshes
 * the time left. A press on the viewport takes hold of the strip, dragging shifts it, and the
 * release picks a page to which a routine glides over several frames. The routine and the input
 * share isHit, so a new press stops a glide. Owners call setPageNum after filling the grid and
 * hear of a finished move through pageEvent.
 */
#include "features/appearance/dress/DressView.h"

#include "config/helpers/GameApp.h"
#include "engine/device/Input.h"
#include "engine/space/Camera.h"
#include "engine/space/Physics.h"
#include "features/appearance/DressViewProxy.h"
#include "ui/UIManager.h"
#include "ui/Widgets.h"
#include "util/Span.h"

namespace G {

// The group is moved in, and tempChoose is the entry by which chooseItem later finds this item.
void DressItemView::setData(const Ref<SceneNode>& node, std::vector<Ptr<DressVO>> group, int kind,
                            const Ptr<DressVO>& vo) {
  obj = node;
  list = std::move(group);
  type = kind;
  tempChoose = vo;
}

void DressView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(m_title, "title");
  b.Part(closeBtn, "close");
  b.Part(Effects, "Effects");
  b.Part(level, "leftView/level");
  b.Part(treasureNum, "leftView/treasureNum");
  b.Part(levelUpBtn, "leftView/levelUp");
  b.Part(m_redPoint, "leftView/levelUp/RedPoint");
  b.Part(dressName, "leftView/name");
  b.Part(dressAdds, "leftView/adds");
  b.Part(dressContent, "leftView/content");
  b.Part(timeLeft, "leftView/timeLeft");
  b.Part(clothBtn, "tabs/cloth");
  b.Part(rideBtn, "tabs/ride");
  b.Part(wingBtn, "tabs/wing");
  b.Part(weaponBtn, "tabs/weapon");
  b.Part(rightView, "rightView");
  b.Part(directionBtn, "rightView/direction");
  // The parent's name matters beyond this path: checkInput compares the node that was hit with
  // "Viewport".
  b.Part(PanelMove, "rightView/Viewport/PanelMove");
  b.Part(dressesGrid, "rightView/Viewport/PanelMove/grid");
  b.Part(idGrid, "rightView/idGrid");
  b.Part(groupDressRoot, "group");
  b.Part(groupDressGrid, "group/grid");
  b.Part(timeLimitRoot, "terms");
  b.Part(weekBtn, "terms/week");
  b.Part(monthBtn, "terms/month");
  b.Part(foreverBtn, "terms/forever");
  b.Part(foreverText, "terms/forever/Text");
  b.Part(dressLimitRoot, "limits");
  b.Part(dressLimitGrid, "limits/grid");
  b.Part(conditionBtn, "condition");
  b.Part(condition_2_parent, "conditions");
  b.Part(conditionBtn1, "conditions/first");
  b.Part(conditionBtn2, "conditions/second");
  b.Part(dressItem, "Prototypes/dress");
  b.Part(idItem, "Prototypes/id");
  b.Part(groupDressItem, "Prototypes/groupDress");
  b.Part(dressLimitItem, "Prototypes/limit");
  b.Field(speed, "speed");
}

void DressView::Created() {
  BaseUIView::Created();
  // A page is as wide as the strip's parent. The width is read once, here, and page positions are
  // derived from it.
  pageWidth_ = PanelMove->Parent()->Rect()->Width();
}

void DressView::Frame() {
  checkInput();
  checkTimeLeft();
}

void DressView::setPageNum(int count) {
  constexpr int kPerPage = 9;
  // Rounds up: 9 entries give 1 page and 10 give 2. For 0 the division truncates to 0, which still
  // leaves 1 page.
  pageNum = (count - 1) / kPerPage + 1;
  currentPage = 1;
  PanelMove->Transform().SetLocalPosition({});
}

// Calls back for each item whose chosen dress has this id; items without a chosen dress are passed
// over.
void DressView::chooseItem(int id, const std::function<void(DressItemView&)>& onChooseItem) const {
  if (!onChooseItem) return;
  for (const auto& item : dressesGrid->AllBelow<DressItemView>()) {
    if (item->tempChoose && item->tempChoose->dressId == id) onChooseItem(*item);
  }
}

void DressView::checkInput() {
  constexpr float kReach = 2000;
  const Vector2 pointer = Input::Pointer();
  if (Input::MousePressed(0)) {
    const auto ray = UIManager::uiCamera()->ScreenRay(pointer);
    const auto hit = Physics::Ray(ray.from, ray.direction, kReach);
    // Only the press has to land on the viewport. After that isHit keeps the hold until the
    // release, even if the pointer leaves it.
    if (hit && hit->node->Name() == "Viewport") {
      firstX_ = lastX_ = pointer.x;
      isHit = true;
    }
  }
  if (isHit && Input::MouseHeld(0)) Drag(pointer.x);
  if (isHit && Input::MouseReleased(0)) Release(pointer.x);
}

void DressView::Drag(float pointerX) {
  // Adds the way since the last frame, and the exchange stores the pointer for the next one.
  const float x = PanelMove->Transform().LocalPosition().x + pointerX - std::exchange(lastX_, pointerX);
  const float rightLimit = static_cast<float>(pageNum - 2) * pageWidth_;
  if (x >= PlaceOf(pageNum) && x < rightLimit) SetStripX(x);
}

void DressView::Release(float pointerX) {
  constexpr float kLeastSwipe = 10;
  isHit = false;
  const float way = pointerX - firstX_;
  // Pulling to the right goes back a page and to the left goes on. A way of 10 or less either side
  // gives step 0, so the strip glides back to the current page.
  const int step = way > kLeastSwipe ? -1 : way < -kLeastSwipe ? 1 : 0;
  moveToPage(std::clamp(currentPage + step, 1, std::max(pageNum, 1)));
}

void DressView::moveToPage(int page) {
  if (page >= 1 && page <= pageNum) StartRoutine(moveToPos(page));
}

Routine DressView::moveToPos(int page) {
  const float target = PlaceOf(page);
  // The loop ends while a bit more than one step remains, so no step passes the target. At speed 5
  // it runs on from 5.5 upwards, and the rest is closed by the exact placing below.
  for (float x = PanelMove->Transform().LocalPosition().x; std::abs(x - target) >= speed * 1.1f;) {
    x += x < target ? speed : -speed;
    SetStripX(x);
    co_await NextFrame();
    // The finger has taken the strip again. currentPage keeps its old value and pageEvent stays
    // silent; the coming release starts a glide of its own.
    if (isHit) co_return;
  }
  SetStripX(target);
  currentPage = page;
  if (pageEvent) pageEvent(page);
}

void DressView::SetStripX(float x) {
  const Vector3 at = PanelMove->Transform().LocalPosition();
  PanelMove->Transform().SetLocalPosition({x, at.y, at.z});
}

void DressView::checkTimeLeft() {
  const bool ends = chooseVo && chooseVo->po && chooseVo->IsTimeLimited();
  const std::int64_t left = ends ? chooseVo->deadLine - GameApp::getSreverSecond() : 0;
  // With no choice, no time limit or the time run out, the line is emptied. As this runs each
  // frame, it vanishes by itself at the deadline.
  if (left <= 0) return timeLeft->SetText("");
  const std::string hours = std::to_string(left % span::kDay / span::kHour) + Localized(21800052);
  // From a day upwards it shows days and hours, below that hours and minutes: 93600 seconds are 1
  // day and 2 hours, 5400 are 1 hour and 30 minutes.
  const std::string time = left >= span::kDay
                               ? std::to_string(left / span::kDay) + Localized(21800053) + hours
                               : hours + std::to_string(left % span::kHour / span::kMinute) + Localized(21800051);
  timeLeft->SetText(Localized(21800829) + time);
}

}  // namespace G
