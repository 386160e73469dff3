/*
 * Runs the chapter panel inside the trail's window. ShowView takes over a panel that the window
 * already holds and remembers the chapter; UpdateView then redraws from ExperienceProxy, first the
 * map and then the details of the current stage. Quest changes, trail updates and the step to the
 * next chapter all end in UpdateView. The chapter shown may differ from the one the player is in,
 * and in that case only the map is drawn.
 */
#include "features/welfare/trail/ExperienceTaskMediator.h"

#include "config/StaticGroup.h"
#include "config/records/ExperiencePo.h"
#include "config/records/NewTaskPo.h"
#include "engine/motion/Tween.h"
#include "features/martial/MartialNotes.h"
#include "features/quests/QuestNotes.h"
#include "features/role/RoleAttributeType.h"
#include "features/sidedungeons/StoneRoomTaskProxy.h"
#include "features/welfare/ExperienceProxy.h"
#include "features/welfare/OwnNotes.h"
#include "features/welfare/WelfareNotes.h"
#include "features/welfare/trail/ExperienceMediator.h"
#include "features/welfare/trail/TrailLooks.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "util/Text.h"

namespace G {

ExperienceTaskMediator::ExperienceTaskMediator() : WindowMediator("EXPERIENCE_TASK_MEDIATOR") {
  namespace N = NotificationConstant;
  using Me = ExperienceTaskMediator;
  On(N::SHOW_EXPERIENCE_TASK_VIEW, &Me::ShowView);
  On(N::UPDATE_EXPERIENCE_VIEW, &Me::UpdateView, When::Live);
  // This one is not limited to When::Live, because OnQuestsChanged also updates red points, which
  // matter while the panel is closed.
  On(N::UPDATA_NEWUNSUMBITEDTASKLISTS, &Me::OnQuestsChanged);
  On(N::OPEN_EXPERIENCE_NEXT, &Me::ShowNext);
}

void ExperienceTaskMediator::ShowView(const Ptr<ExperienceTaskShowVo>& vo) {
  view.Adopt(vo->view->stagePanel);
  _contextId = vo->contextId;
  Click(view->btnOpen, [] {
    ExperienceProxy::C2SLilianOpen();
    SendNotification(NotificationConstant::CLOSE_EXPERIENCE_VIEW);
    SendNotification(NotificationConstant::SHOW_WUXUE_PANEL_VIEW,
                     GlobalPanelEnum::WuXuePanelIndex::NeiGongAssembleView);
  });
  view->ShowRole(_contextId);
  view->listTask->InitRendererList();
  // Both stay hidden until SetState, which runs later, decides about them.
  HideParts(view->tranShow, view->btnOpen);
  engine::Sequence({.onComplete = [this] { UpdateView(); }});  // once the window is laid out
}

void ExperienceTaskMediator::ShowNext() {
  // After the end of the trail there is no further chapter to step to.
  if (ExperienceProxy::Instance().isExperienceEnd()) return;
  ++_contextId;
  UpdateView();
}

void ExperienceTaskMediator::UpdateView() {
  // Some callers arrive without an open panel, and the delayed call from ShowView may come after
  // it has closed.
  if (!view) return;
  SetXueWeiItems();
  SetState();
}

// The map ends at the first stage without a place.
void ExperienceTaskMediator::SetXueWeiItems() {
  using enum ExperiencePointItem::State;
  const auto& trail = ExperienceProxy::Instance();
  std::vector<ExperienceTaskView::Stop> stops;
  for (const auto stage : ExperienceProxy::getContextExperience(_contextId)) {
    std::vector<float> place;
    // A point of "120|-45" gives the place (120, -45).
    text::EachPiece(stage->point.Text(), '|', [&](std::string_view piece) { place.push_back(text::Float(piece, 0)); });
    if (place.size() < 2) break;
    stops.push_back({stage->id,
                     stage->name().Text(),
                     {place.at(0), place.at(1)},
                     stage->id < trail.experienceId    ? Passed
                     : stage->id == trail.experienceId ? Current
                                                       : Ahead});
  }
  view->ShowMap(stops);
}

void ExperienceTaskMediator::SetState() {
  const auto& trail = ExperienceProxy::Instance();
  const auto stage = Find<ExperiencePo>(trail.experienceId);
  // The stage is missing when the player's id has no record; the details are then hidden as for a
  // foreign chapter.
  const bool inChapter = stage && stage->contextID == _contextId;
  ShowPart(view->tranShow, inChapter);
  if (!inChapter) return;
  const bool underWay = trail.state == ExperienceProxy::kUnderWay;
  ShowInfo(*stage);
  ShowPart(view->taskArea, underWay);
  ShowPart(view->btnOpen, trail.state == ExperienceProxy::kToOpen);
  ShowPart(view->TxtBg1, trail.isExperienceEnd());
  Localize(view->TxtTargetLabel, underWay ? 50000018 : 50000019);
  // The list is filled only while its area is visible.
  if (underWay) RefreshTask(*stage);
}

void ExperienceTaskMediator::ShowInfo(const ExperiencePo& stage) {
  std::string lines;
  for (const auto& [type, value] : ExperienceProxy::AttributesOf(stage)) {
    lines += Format("{0} +{1}\n", RoleAttributeType::GetRoleAttributeNameByTypeId(type), value);
  }
  view->txtAttr->SetText(lines);
  view->txtPower->SetText(std::to_string(stage.combat));
  // The reward shown is that of the chapter's last stage, not of this one. back() needs the
  // chapter to have at least one stage.
  TrailLooks::ShowReward(view->rewardItem, view->rewardName,
                         ExperienceProxy::getContextExperience(stage.contextID).back()->reward);
}

void ExperienceTaskMediator::RefreshTask(const ExperiencePo& stage) {
  std::vector<Row<NewTaskPo>> quests;
  // Each id needs a record, since ExperienceItem reads its row without a test.
  for (const int id : ExperienceProxy::QuestsOf(stage)) quests.push_back(Find<NewTaskPo>(id));
  view->listTask->SetDataProvider(std::move(quests));
}

void ExperienceTaskMediator::OnQuestsChanged() {
  UpdateView();
  RedPointMgr::UpdatePoint(RedPointType::EXPERIENCE);
  StoneRoomTaskProxy::Instance().updateRedPoint();
}

}  // namespace G
