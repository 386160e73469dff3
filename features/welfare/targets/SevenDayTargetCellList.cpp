/*
 * Shows a strip of reward steps with a progress line running through the cells. RefreshData turns
 * the steps into cells and moves the strip to the one that matters now. Separately, UpdateProgress
 * sets a target for the line, and Frame moves displayPoint towards it while ShowLine shares the
 * points out among the cells. A cell asks SevenDayTargetProxy whether its step is ready or taken,
 * rather than keeping that state itself.
 */
#include "features/welfare/targets/SevenDayTargetCellList.h"

#include "config/StaticGroup.h"
#include "config/records/NewItemPo.h"
#include "engine/canvas/Layout.h"
#include "features/items/Costs.h"
#include "features/items/widgets/ItemLook.h"
#include "features/martial/WuXueTips.h"
#include "features/welfare/SevenDayTargetProxy.h"
#include "net/messages/Welfare.h"
#include "ui/Widgets.h"
#include "ui/helpers/NADUtils.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "ui/widgets/OpenSources.h"

namespace G {

void SevenDayTargetCell::Fields(Binder& b) {
  b.Part(imgFill, "imgLineColor");
  b.Part(imgItemQuality, "imgQuality");
  b.Part(imgItemIcon, "imgIcon");
  b.Part(txtItemCount, "Count");
  b.Part(imgSelect, "imgSelect");
  b.Part(imgMask, "imgMask");
  b.Part(imgRedPoint, "imgRedPoint");
  b.Part(txtNeedNum, "txtNeedNum");
}

void SevenDayTargetCell::Created() {
  imgSelect->SetActive(false);
  Node().Transform().SetLocalScale({0.8f, 0.8f, 1});
  Click(imgItemQuality, [this] { OnCellClick(); });
}

void SevenDayTargetCell::SetTargetVo(const SevenDayTargetVo& step) {
  // Stored first, because the checks and showNum below read it.
  step_ = step;
  // If the item isn't found, the picture and count stay as they were, while the mask, need and red
  // point are still updated.
  if (const auto item = Find<NewItemPo>(step.itemId)) {
    ShowSprite(imgItemIcon, item->atlas.Text(), item->icon.Text());
    ItemLook({}, imgItemQuality, item);
    txtItemCount->SetText(std::to_string(step.itemNum));
  }
  imgMask->SetActive(IsTaken());
  showNum();
  imgRedPoint->SetActive(GetIsNeedGetAward());
}

bool SevenDayTargetCell::GetIsNeedGetAward() const {
  const auto& model = SevenDayTargetProxy::Instance();
  // Index is a position from 0 in the proxy's list. The bounds check comes first, as the list may
  // be shorter than the strip.
  return step_.Index < std::ssize(model.Steps()) && model.IsStepReady(model.Steps().at(step_.Index));
}

bool SevenDayTargetCell::IsTaken() const {
  const auto& steps = SevenDayTargetProxy::Instance().Steps();
  return step_.Index < std::ssize(steps) && steps.at(step_.Index).status;
}

void SevenDayTargetCell::showNum() const {
  txtNeedNum->SetText(CostText(SevenDayTargetProxy::Points(), step_.condition, "39779B", "D83028", CountForm::Short));
}

// A click claims the reward if it is ready, and otherwise tells about the item. The request
// carries the index of the proxy's entry, not the position Index used to find it.
void SevenDayTargetCell::OnCellClick() const {
  if (GetIsNeedGetAward()) {
    return SevenDayTargetProxy::SendC2SSevenDayAward(SevenDayTargetProxy::Instance().Steps().at(step_.Index).index);
  }
  const auto item = Find<NewItemPo>(step_.itemId);
  if (item && NADUtils::IsWuXue(item->subType)) return WuXueTips::Show(item, item->useValue3, item->useValue2);
  OpenSources(step_.itemId);
}

void SevenDayTargetCellList::Fields(Binder& b) {
  b.Part(template_, "SevenDayTargetCell");
  b.Part(parent, "List");
}

void SevenDayTargetCellList::RefreshData() {
  // Emptied first so that cell i always belongs to step i, on which the fill of the line relies.
  cells.clear();
  FillRows(parent, template_, static_cast<int>(steps_.size()), [this](SceneNode& node, int i) {
    cells.push_back(node.Get<SevenDayTargetCell>());
    cells.back()->SetTargetVo(steps_.at(i));
  });
  LockOnTarget();
}

// To the first step that can be taken, else to the next to be reached.
void SevenDayTargetCellList::LockOnTarget() const {
  constexpr int kInView = 4;
  constexpr float kCellWidth = 76;
  // With needs of 20, 40 and 60, 40 points and nothing to claim, this settles on the second step,
  // since a need equal to the points still counts as ahead. If all needs are below the points, it
  // goes to the first.
  auto index = std::ranges::find_if(cells, [](const auto& cell) { return cell->GetIsNeedGetAward(); }) - cells.begin();
  if (index == std::ssize(cells)) {
    const auto ahead = [](const auto& step) { return step.condition >= SevenDayTargetProxy::Points(); };
    const auto next = std::ranges::find_if(steps_, ahead);
    index = next == steps_.end() ? 0 : next - steps_.begin();
  }
  engine::Layout::Now(parent->Rect());  // the strip can't be moved beyond its end
  // With 7 cells and index 5, the first in view is 3 and the strip moves to -228. With fewer than
  // four cells the outer max keeps it at 0.
  const int first = std::max(std::min(static_cast<int>(index), parent->ChildCount() - kInView), 0);
  parent->Transform().SetLocalPosition({-kCellWidth * static_cast<float>(first), 0, 0});
}

// Reaching the last step fills the line to its very end: with a last need of 100, 99 points stay
// 99, but 100 become 150.
float SevenDayTargetCellList::TargetPoint() const {
  if (steps_.empty() || targetPoint < static_cast<float>(steps_.back().condition)) return targetPoint;
  return static_cast<float>(steps_.back().condition + kBeyondLast);
}

// The line jumps to its first value and to any lower one.
void SevenDayTargetCellList::Frame() {
  constexpr float kPointsPerSecond = 6;
  const float target = TargetPoint();
  if (target == displayPoint) return;
  // At 6 points a second, going from 10 to 40 takes five seconds. The min stops the line from
  // overshooting.
  ShowLine(displayPoint < 0 ? target : std::min(displayPoint + kPointsPerSecond * Clock::DeltaTime(), target));
}

void SevenDayTargetCellList::ShowLine(float point) {
  displayPoint = point;
  // The steps can be replaced before RefreshData has rebuilt the cells, so the shorter of the two
  // sets the limit.
  for (int i = 0; i < std::min(std::ssize(cells), std::ssize(steps_)); ++i) {
    cells.at(i)->imgFill->SetFillAmount(FillOf(i, point));
  }
}

// A step's stretch reaches halfway to its neighbours, and is half full at the step's own need.
float SevenDayTargetCellList::FillOf(int i, float point) const {
  const int need = steps_.at(i).condition;
  const auto halfwayTo = [&](int other) { return (need + steps_.at(other).condition) / 2; };
  const auto from = static_cast<float>(i == 0 ? 0 : halfwayTo(i - 1));
  const auto middle = static_cast<float>(need);
  const auto to = static_cast<float>(i + 1 == std::ssize(steps_) ? need + kBeyondLast : halfwayTo(i + 1));
  // For needs of 20, 40 and 60, the second stretch runs from 30 to 50: 35 points fill a quarter,
  // 45 three quarters. The last runs from 50 to 110. Where two neighbours have the same need,
  // these returns also keep Remap from getting a range of no width.
  if (point < from) return 0;
  if (point >= to) return 1;
  return point < middle ? ComponentExtensions::Remap(point, from, middle, 0, 0.5f)
                        : ComponentExtensions::Remap(point, middle, to, 0.5f, 1);
}

}  // namespace G
