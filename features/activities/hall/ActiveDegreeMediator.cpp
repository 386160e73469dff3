/*
 * Runs the live-point page: it fills entries for today's activities, orders them, and shows the
 * points on a bar with the reward boxes. Open adopts the page, then fills boxes and entries,
 * sorts, and at last scrolls to the entry to point out, since that place depends on the final
 * order. Later notifications repeat parts of this on the same view. Entries are kept by activity
 * id and hidden on days when their activity is not on.
 */
#include "features/activities/hall/ActiveDegreeMediator.h"

#include "config/StaticGroup.h"
#include "config/records/GameSystemPo.h"
#include "config/records/LivePointBoxPo.h"
#include "engine/canvas/Layout.h"
#include "engine/canvas/LineLayout.h"
#include "engine/widgets/ScrollView.h"
#include "features/activities/ActivityId.h"
#include "features/activities/ActivityNotes.h"
#include "features/activities/OwnNotes.h"
#include "features/activities/YULActivityLivePointBoxProxy.h"
#include "features/activities/YULActivityProxy.h"
#include "features/activities/hall/ActiveDegreeBoxView.h"
#include "features/activities/hall/ActiveDegreeItemView.h"
#include "features/activities/hall/YULActivityUIMediator.h"
#include "features/quests/QuestNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "ui/UIManager.h"
#include "ui/Widgets.h"
#include "ui/widgets/CommonProgressBar.h"

namespace G {

namespace N = NotificationConstant;

void ActiveDegreeView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(rect, "Scroll View");
  b.Part(parent, "Scroll View/Viewport/Content");
  b.Part(child, "Child");
  b.Part(childPool, "ChildPool");
  b.Parts(listBoxView, "Box{0}", 1, kBoxes);
  b.Part(txtActiveDegree, "ActiveBig/TxtActiveDegree");
  b.Part(progressBar, "Progress");
  b.Part(btnCalendar, "BtnCalendar");
  b.Part(btnTips, "BtnTips");
}

void ActiveDegreeView::updateItemView(const Ptr<ActivityVO>& vo) {
  // getChild runs only when this activity has no entry yet; otherwise the present one is filled
  // again.
  dicItemView.Show(vo, [this] { return getChild(); });
}

Ref<SceneNode> ActiveDegreeView::getChild() const {
  const auto list = RefTo(&parent->Node());
  if (childPool->ChildCount() == 0) return SceneNode::Copy(RefTo(&child->Node()), list);
  const auto spare = childPool->Child(0);
  // Moving the spare node to the list also takes it out of the pool, so the next call finds a
  // different first child or makes a copy.
  spare->SetParent(list, false);
  return spare;
}

void ActiveDegreeView::PointOut(int activityId) const {
  // The loop also puts out the light of an entry pointed out earlier, so at most the wanted
  // activity's entry stays lit.
  for (const auto& one : dicItemView.All()) {
    one->Node().Get<ActiveDegreeItemView>()->ShowEffect(one->data->id == activityId);
  }
  const auto entry = dicItemView.Find(activityId);
  if (!entry) return;
  engine::Layout::Now(parent->Node().Rect());  // a list without its height yet would spring back
  SceneNode& node = entry->Node();
  // Hidden entries take no room in the column, so only active ones placed before this one are
  // counted.
  const auto above = std::ranges::count_if(dicItemView.All(), [&](const auto& other) {
    return other->Node().Active() && other->Node().Index() < node.Index();
  });
  Vector3 place = parent->Node().Transform().LocalPosition();
  // With a top padding of 10, a spacing of 5, entries 100 high and 3 active ones above, the
  // content moves to 10 + 3 * 105 = 325. This takes the entries to be equally high.
  place.y = parent->padding.top + static_cast<float>(above) * (parent->spacing + node.NeedRect().SizeDelta().y);
  parent->Node().Transform().SetLocalPosition(place);
}

void ActiveDegreeView::setBoxData(const std::vector<Ptr<ActiveDegreeBoxVO>>& boxes) const {
  // A list of another length changes nothing, which keeps the indexing below within both lists.
  if (boxes.size() != kBoxes) return;
  for (int i = 0; i < kBoxes; ++i) listBoxView.at(i)->setData(boxes.at(i));
}

void ActiveDegreeView::setActiveDegree(int points, float rate) const {
  txtActiveDegree->SetText(std::to_string(points));
  progressBar->SetChangeType(ValueChangeType::Uniform, 0.5f);
  progressBar->SetDest(0, rate);
}

ActiveDegreeMediator::ActiveDegreeMediator() : WindowMediator("ActiveDegreeMediator") {
  On(N::ACTIVE_DEGREE_VIEW_OPEN, &ActiveDegreeMediator::Open);
  On(N::ACTIVITY_NUMER_UPDATE, &ActiveDegreeMediator::CountsChanged, When::Active);
  On(N::UPDATE_ACTIVITY_STATE, &ActiveDegreeMediator::CountsChanged, When::Active);
  On(N::TAKE_ACTIVE_DEGREE_REWARD, &ActiveDegreeMediator::CountsChanged, When::Active);
  On(N::ACTIVE_DEGREE_BOX_STATE_UPDATE, &ActiveDegreeMediator::ShowBoxes, When::Active);
  On(N::FINISH_FIRST_STONE_ROOM_TASK, &ActiveDegreeMediator::FindTorvinDaoAndActive, When::Live);
  // This one has no condition on the view, and its handler uses none: newly opened activities are
  // announced even when the page was never shown.
  On(N::ROLE_ATTRIBUTE_UPDATE_LEVEL, &ActiveDegreeMediator::AnnounceOpened);
}

bool ActiveDegreeMediator::EarnsLivePoints(const GameSystemPo& row) {
  return row.livePoint != 0 && row.pageType == ActivityVO::kNormalPage;
}

// Each box takes the same part of the bar, whatever it needs.
float ActiveDegreeMediator::RateOf(int points, const std::vector<Ptr<ActiveDegreeBoxVO>>& boxes) {
  constexpr int kBoxes = ActiveDegreeView::kBoxes;
  if (boxes.size() != kBoxes) return 0;
  // From the last threshold on the bar is full. This also leaves the loop with only the points
  // below that threshold.
  if (points >= boxes.back()->po->needLivePoint) return 1;
  for (int i = 0, from = 0; i < kBoxes; ++i) {
    const int to = boxes.at(i)->po->needLivePoint;
    if (from <= points && points < to) {
      // Thresholds 10, 30, 60, 100, 150 and 45 points give i = 2, from = 30 and to = 60, so (2 +
      // 15 / 30) / 5 = 0.5. Two equal thresholds cannot divide by zero, because no number of
      // points lies between them.
      return (static_cast<float>(i) + static_cast<float>(points - from) / static_cast<float>(to - from)) / kBoxes;
    }
    from = to;
  }
  return 0;
}

void ActiveDegreeMediator::OpenReminders() {
  const auto timed = YULActivityProxy::Instance()->getListTimeActivity();
  const List<Ptr<ActivityVO>> allowed = YULActivityProxy::getListActivityInLv(MyRole().level, timed);
  SendNotification(N::OPEN_ACTIVITY_NOTIFY_VIEW, allowed);
}

void ActiveDegreeMediator::Open(const Ref<SceneNode>& page) {
  // The handlers are attached only when Adopt answers true; the rest of Open runs each time the
  // page is asked for.
  if (view.Adopt(page)) Bind();
  ShowBoxes();
  ShowEntries();
  view->dicItemView.Sort(YULActivityProxy::getDailyScore);
  // The wanted id is taken and set back to 0 in one step, so a later opening of the page does not
  // point out the same activity again.
  view->PointOut(std::exchange(YULActivityUIMediator::HighActivityId, 0));
}

void ActiveDegreeMediator::Bind() {
  Click(view->btnCalendar, [] { SendNotification(N::UI_YULACTIVITY_PANEL_ACTIVITY_WEEK_OPEN_NEW); });
  Click(view->btnTips, OpenReminders);
  view->rect->moved.Add([](Vector2) { SendNotification(N::ClOSE_NEW_GUIDE, false); });
}

// Rewards wait until somebody looks at them.
void ActiveDegreeMediator::CountsChanged() {
  const auto hall = UIManager::GetUI("YULActivityUITemplate");
  // A hall that exists but is not open stops the refresh, since filling an entry would already
  // start taking its reward.
  if (hall && !UIManager::IsOpen(hall)) return;
  view->dicItemView.Sort(YULActivityProxy::getDailyScore);
  ShowEntries();
}

void ActiveDegreeMediator::ShowEntries() {
  const auto hall = YULActivityProxy::Instance();
  // The list is brought up to date with the role's level before it is read below.
  hall->updateListActivityByLv();
  for (const auto& vo : hall->getTodayList()) {
    if (vo->isRequireLvMeet && EarnsLivePoints(*vo->gameSystemPo)) view->updateItemView(vo);
  }
  for (const auto& entry : view->dicItemView.All()) {
    const int id = entry->data->id;
    // Entries are never removed, so one left from another day is hidden here. The training path is
    // left out, because its visibility follows the stone room and not the day.
    if (id != ActivityId::kTrainingPath) ShowPart(entry, YULActivityProxy::isTodayActivity(id));
  }
}

void ActiveDegreeMediator::ShowBoxes() {
  const auto model = YULActivityLivePointBoxProxy::Instance();
  const auto& boxes = model->getListActiveBox();
  // Until box data is there, the boxes, the points and the bar keep what they show.
  if (boxes.empty()) return;
  view->setBoxData(boxes);
  view->setActiveDegree(model->LivePointToday, RateOf(model->LivePointToday, boxes));
}

void ActiveDegreeMediator::FindTorvinDaoAndActive() {
  // The entry shows at once, without waiting for its next fill, where ShowPeculiarities decides
  // again from the stone id.
  ShowPart(view->dicItemView.Find(ActivityId::kTrainingPath), true);
}

void ActiveDegreeMediator::AnnounceOpened() {
  const auto& role = MyRole();
  for (const auto& row : All<GameSystemPo>()) {
    // A jump over several levels announces what lies between: from 9 to 12 it covers opening
    // levels 10, 11 and 12, but not 9, which was announced before or was already open.
    const bool opened = role.lastLevel < row->openLv && row->openLv <= role.level;
    if (opened && EarnsLivePoints(*row)) SendNotification(N::UPDATE_ACTIVITY_NORMAL_OPEN, row->id);
  }
}

}  // namespace G
