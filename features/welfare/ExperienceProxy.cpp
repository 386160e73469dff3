/*
 * Runs the trail, a chain of stages with quests, and a ladder of rewards that experience points
 * unlock. The stage message sets the current stage, its state and the completed quests. A reward's
 * status is worked out by StatusOf from the points and the id of the last reward received, which
 * is kept in the device's preferences. OnAward moves that id forward and uses the items in the
 * reply to find the right reward when the two sides differ.
 */
#include "features/welfare/ExperienceProxy.h"

#include "config/Entries.h"
#include "config/StaticGroup.h"
#include "config/define/CommonEnum.h"
#include "config/records/ExperiencePo.h"
#include "config/records/ExperienceRewardPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewTaskPo.h"
#include "engine/device/Preferences.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/TaskVO.h"
#include "features/role/RoleInfoProxy.h"
#include "features/welfare/WelfareNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/ElfProxy.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Welfare.h"
#include "ui/UIManager.h"
#include "util/Format.h"
#include "util/Lists.h"

namespace G {

void ExperienceProxy::Init() {
  On(&ExperienceProxy::OnStage);
  On(&ExperienceProxy::OnOpened);
  On(&ExperienceProxy::OnAward);
  DataModelManager::RegisterDataModel(this);
}

void ExperienceProxy::Reset() {
  experienceId = experienceUnlockId = contextId = 0;
  state = kUnderWay;
  // No list is not the same as an empty one: until a stage message brings it, no quest counts as
  // complete and AddTaskCompleteList ignores what it is given.
  _questIds.reset();
}

std::vector<Row<ExperiencePo>> ExperienceProxy::getContextExperience(int contextID) {
  return Where(All<ExperiencePo>(), [contextID](auto stage) { return stage->contextID == contextID; });
}

std::vector<int> ExperienceProxy::QuestsOf(const ExperiencePo& stage) {
  return text::Ints(stage.task, '|', text::Bad::Skip);
}

std::vector<std::pair<int, int>> ExperienceProxy::AttributesOf(const ExperiencePo& stage) {
  return ReadEntries<std::pair<int, int>>(ByCareer(MyRole().clan, stage.lxChallengeAttr, stage.txChallengeAttr,
                                                   stage.dcChallengeAttr, stage.wlChallengeAttr, stage.cyChallengeAttr,
                                                   stage.yfChallengeAttr));
}

void ExperienceProxy::GetProgress(int& cur, int& max) const {
  const auto stages = getContextExperience(contextId);
  const auto current = std::ranges::find(stages, experienceId, [](auto stage) { return stage->id; });
  // Counts from 1, and gives 0 when the current stage is not in the context. The third of five
  // stages gives cur 3 and max 5.
  cur = current == stages.end() ? 0 : static_cast<int>(current - stages.begin()) + 1;
  max = static_cast<int>(stages.size());
}

bool ExperienceProxy::isTaskComplete(int taskId) const {
  return _questIds && std::ranges::count(*_questIds, taskId) > 0;
}

void ExperienceProxy::AddTaskCompleteList(int taskId) {
  if (_questIds && !isTaskComplete(taskId)) _questIds->push_back(taskId);
}

void ExperienceProxy::C2SLilianOpen() { Send(msg::C2SLilianOpen{}); }

bool ExperienceProxy::IsShowRed() const {
  // A stage to open or a reward to take is enough by itself; only otherwise are the stage's quests
  // looked at. There a quest that is not held has a progress of 0, and an id without a row is
  // passed over.
  if (state == kToOpen || HasReward()) return true;
  const auto stage = G::Find<ExperiencePo>(experienceId);
  if (isExperienceEnd() || !stage) return false;
  return std::ranges::any_of(QuestsOf(*stage), [](int questId) {
    const auto row = G::Find<NewTaskPo>(questId);
    const auto quest = NewTaskProxy::Instance()->GetTaskVO(questId);
    return row && (quest ? quest->condition : 0) >= NewTaskProxy::GetTaskCondtionNum(row);
  });
}

void ExperienceProxy::SetRedPoint(int pointId, bool show) {
  // An id has to be in flags_ beforehand; an unknown one is reported by name instead of being
  // added silently.
  if (!flags_.contains(pointId))
    throw Fault(Format("检查红点数据初始化 experienceProxy redPointId is null redPointId={0}", pointId));
  flags_.at(pointId) = show;
  SendNotification(NotificationConstant::REFRESH_REDPOINT);
}

void ExperienceProxy::RefreshExperienceTab1RedPoint() {
  SetRedPoint(ExperienceTab1, NewTaskProxy::Instance()->GetCanReceiveExperienceTask());
}

void ExperienceProxy::RefreshExperienceTab2RedPoint() { SetRedPoint(ExperienceTab2, HasReward()); }

int ExperienceProxy::GetExperiencePoint() {
  return ResourcePointProxy::Instance()->getPoint(ResourcePointType::EXPERIENC);
}

// The role's id is part of the key, so several roles on one device each keep their own progress.
std::string ExperienceProxy::ReceivedKey() { return std::to_string(MyRole().roleid) + "_TrailReward"; }

int ExperienceProxy::CurRecAwardId() { return engine::Preferences::Int(ReceivedKey()); }

void ExperienceProxy::SetCurRecAwardId(int id) { engine::Preferences::SetInt(ReceivedKey(), id); }

ExperienceProxy::Rewards ExperienceProxy::ListReward() {
  // The statuses are a snapshot; after the points or the saved id change, the list has to be
  // fetched again.
  Rewards rewards;
  for (const auto row : All<ExperienceRewardPo>()) rewards.push_back({row, StatusOf(*row)});
  return rewards;
}

// The points or what was received have changed.
void ExperienceProxy::SyncListReward() {
  RefreshExperienceTab2RedPoint();
  RedPointMgr::UpdatePoint(RedPointType::EXPERIENCE);
}

std::optional<ExperienceTaskRewardVo> ExperienceProxy::GetExperienceRewardVo(int id) {
  const auto row = G::Find<ExperienceRewardPo>(id);
  return row ? std::optional(ExperienceTaskRewardVo{row, StatusOf(*row)}) : std::nullopt;
}

ExperienceProxy::Rewards ExperienceProxy::AssignmentExperienceRewardList() {
  constexpr std::size_t kAlways = 5;
  int more = 3;
  Rewards shown;
  for (const auto& reward : ListReward()) {
    // The order of the tests matters, since `more` is used up only by rewards that fail the first
    // two. With the first 7 of 12 taken, those 7 pass and then 8, 9 and 10. With 2 taken, the
    // first five pass by size and then 6, 7 and 8.
    if (shown.size() < kAlways || reward.status == Claim::Taken || more-- > 0) shown.push_back(reward);
  }
  return shown;
}

ExperienceTaskRewardVo ExperienceProxy::GetNextVo() {
  const Rewards rewards = ListReward();
  // The saved id serves as a position in the list, so the reward ids have to run 1, 2, 3 in table
  // order: a saved 4 leads to the fifth. The cap means that the last reward comes back once it has
  // been received, so callers must look at its status.
  return At1(rewards, std::min(CurRecAwardId() + 1, static_cast<int>(rewards.size())), ExperienceTaskRewardVo());
}

void ExperienceProxy::RecExperienceTaskReward() {
  // Looks up the reward being received by the saved id, so it must run before that id moves on.
  const auto next = GetNextVo();
  if (next.po && next.status != Claim::Taken && IsMeridianChart(ReadEntry<Reward>(next.po->award).itemId))
    ElfProxy::OpenUIByID(Window_ID::NEIGONGASSEMBLE);
}

void ExperienceProxy::C2SLilianExperienceAward() { Send(msg::C2SLilianExperienceAward{}); }

bool ExperienceProxy::IsMeridianChart(int itemId) {
  const auto item = G::Find<NewItemPo>(itemId);
  return item && CommonEnum::PropSubType{item->subType} == CommonEnum::PropSubType::JingMaiTuPu;
}

// Takes the player to where a chart that the stage gave is used.
void ExperienceProxy::checkReward(int stageId) {
  const auto stage = G::Find<ExperiencePo>(stageId);
  if (!stage) return;
  const int itemId = ReadEntry<Reward>(stage->reward).itemId;
  // The chart must still be in the bag; one that has been used opens no window.
  if (IsMeridianChart(itemId) && ItemProxy::Instance()->GetParcelItemNumByID(itemId) > 0)
    ElfProxy::OpenUIByID(Window_ID::NEIGONGASSEMBLE);
}

Claim ExperienceProxy::StatusOf(const ExperienceRewardPo& reward) {
  // Points decide first, whatever the saved id says. With enough points and a saved id of 3,
  // reward 3 is Taken and reward 4 is Ready.
  if (GetExperiencePoint() < reward.achievementPoint) return Claim::NotYet;
  return CurRecAwardId() < reward.id ? Claim::Ready : Claim::Taken;
}

void ExperienceProxy::OnStage(const msg::S2CLilianInfo& info) {
  state = info.state;
  // Here experienceId is still the former stage, so this must stand before the assignment below.
  // An id of 0 means that no stage was known, and the first message after a reset therefore opens
  // no window.
  if (experienceId != 0 && (isExperienceEnd() || info.experienceId > experienceId)) checkReward(experienceId);
  experienceId = info.experienceId;
  // While stage 5 is under way the last unlocked one is 4; from kToOpen on it is 5.
  experienceUnlockId = state >= kToOpen ? experienceId : experienceId - 1;
  _questIds = text::Ints(info.questIds.Text(), ',', text::Bad::Skip);
  // An id without a row leaves the former context in place.
  if (const auto stage = G::Find<ExperiencePo>(experienceId)) contextId = stage->contextID;
  SendNotification(NotificationConstant::UPDATE_EXPERIENCE_VIEW);
  RedPointMgr::UpdatePoint(RedPointType::EXPERIENCE);
  ++SystemOpenProxy::Instance()->StateChangeTime;
  RedPointMgr::UpdatePoint(RedPointType::WUZHE);
}

// The items come by messages of their own. Replies that were lost are made up for, and the last one may come again.
void ExperienceProxy::OnAward(const msg::S2CLilianExperienceAward& reply) {
  // Becomes true when the reply fits a reward already taken and no later one that is ready, which
  // marks it as a repeat. A ready match wins over a taken one. If nothing matches, it stays false
  // and the reward after the saved id counts as received.
  bool again = false;
  for (const auto& [row, status] : ListReward()) {
    const auto award = ReadEntry<Reward>(row->award);
    const bool given = std::ranges::any_of(
        reply.awardMsg, [&](const auto& item) { return item.itemId == award.itemId && item.count == award.itemNum; });
    if (!given || status == Claim::NotYet) continue;  // a later one may be like it
    again = status == Claim::Taken;
    if (again) continue;
    // One below the match, so that GetNextVo returns the match itself. With a saved id of 3 and a
    // reply that fits reward 6, it becomes 5 here and 6 further down, and rewards 4 and 5 then
    // count as received.
    SetCurRecAwardId(row->id - 1);
    break;
  }
  if (again) return;
  const auto received = GetNextVo();
  if (!received.po) return;
  const auto trail = UIManager::GetUI("ExperienceView");
  if (trail && trail->Node().Active()) RecExperienceTaskReward();  // a late answer takes nobody out of another window
  // Saved only after the window has been dealt with, which needs the old id, and before the
  // refresh below, so that it works with the new one.
  SetCurRecAwardId(received.po->id);
  SyncListReward();
  ++SystemOpenProxy::Instance()->StateChangeTime;  // the trail's entry may have waited for its last reward
}

void ExperienceProxy::OnOpened(const msg::S2CLilianOpen&) { ++SystemOpenProxy::Instance()->StateChangeTime; }

}  // namespace G
