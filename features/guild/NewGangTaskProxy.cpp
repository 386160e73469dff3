/*
 * Keeps the board of guild tasks in step with the server and decides when its red point lights.
 * The grades and chests are built from GuildTaskPo rows on first use, and replies then lay their
 * counts over them. Each reply that changes the board is stored, told to the windows and ends with
 * an update of GANG_TASK, because IsRed reads that state.
 */
#include "features/guild/NewGangTaskProxy.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/GuildTaskPo.h"
#include "features/guild/GangProxy.h"
#include "features/guild/GuildNotes.h"
#include "features/guild/OwnNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "net/messages/Guild.h"
#include "ui/helpers/CUtils.h"
#include "util/Text.h"

namespace G {

void NewGangTaskProxy::Init() {
  On(&NewGangTaskProxy::OnGuild);
  On(&NewGangTaskProxy::OnTaskList);
  On(&NewGangTaskProxy::OnAccepted);
  On(&NewGangTaskProxy::OnMemberTask);
  On(&NewGangTaskProxy::OnChestsTaken);
  DataModelManager::RegisterDataModel(this);
}

// Clearing the lists drops their counts too; the next access rebuilds both from the table with
// zeros.
void NewGangTaskProxy::Reset() {
  dicGangTaskInfos.clear();
  dicGangTaskProgress.clear();
  TodayFinishNum = GangFinishTaskNum = 0;
  isTaskRefreshRed = true;
}

std::vector<NewGangTaskInfo>& NewGangTaskProxy::DicGangTaskInfos() {
  constexpr int kLowestStar = 3, kGrades = 3, kRewardRows = 2, kWeeklyRows = 5;
  // Starts at the present size, so a full list passes untouched. The rows run with the grade: star
  // 4 is i = 1 and reads its rewards from row 3 and its weekly total from row 6.
  for (int i = static_cast<int>(dicGangTaskInfos.size()); i < kGrades; ++i) {
    dicGangTaskInfos.push_back({.star = kLowestStar + i,
                                .itemsInfo = Setting(kRewardRows + i),
                                .totalWeekNum = text::Int(Setting(kWeeklyRows + i), 0)});
  }
  return dicGangTaskInfos;
}

std::vector<NewGangTaskProgress>& NewGangTaskProxy::DicGangTaskProgress() {
  constexpr int kThresholdsRow = 9, kChestRows = 10;
  if (!dicGangTaskProgress.empty()) return dicGangTaskProgress;
  // Reward rows follow the thresholds in order: the first threshold takes row 10, the second row
  // 11.
  for (int row = kChestRows; const int threshold : StringUtil::SplitInt1(Setting(kThresholdsRow))) {
    dicGangTaskProgress.push_back({.needFinishCount = threshold, .itemsInfo = Setting(row++)});
  }
  return dicGangTaskProgress;
}

int NewGangTaskProxy::RestGetChance() const {
  constexpr int kDailyRow = 8;
  return text::Int(Setting(kDailyRow), 0) - TodayFinishNum;
}

bool NewGangTaskProxy::IsRed() {
  if (!GangProxy::IsJoinGuild()) return false;
  if (RestGetChance() > 0 && isTaskRefreshRed && HasTaskOnOffer()) return true;
  // A chest is due as soon as its threshold is reached: 10 finished tasks light a chest for 10
  // until it is marked as taken.
  return std::ranges::any_of(DicGangTaskProgress(), [this](const auto& chest) {
    return chest.needFinishCount <= GangFinishTaskNum && !chest.isGet;
  });
}

void NewGangTaskProxy::SendC2SGuildTaskList() { Send(msg::C2SGuildTaskList{}); }

void NewGangTaskProxy::SendC2SGuildTaskAccept(int star) {
  accept_.Begin();
  Send(msg::C2SGuildTaskAccept{.star = star});
}

void NewGangTaskProxy::SendC2SGuildTaskProcessPrize(int count) {
  const auto& chests = DicGangTaskProgress();
  const auto chest = std::ranges::find(chests, count, &NewGangTaskProgress::needFinishCount);
  // The request carries the chest's place counted from 1, not the threshold: of 10, 20 and 30, a
  // count of 20 sends 2. An unknown threshold sends 0.
  Send(msg::C2SGuildTaskProcessPrize{.process =
                                         chest == chests.end() ? 0 : static_cast<int>(chest - chests.begin()) + 1});
}

// Chests wait to be taken before anybody looks at the board.
void NewGangTaskProxy::OnGuild(const msg::S2CLoginGuild& login) {
  if (login.loginGuildMsg) SendC2SGuildTaskList();
}

void NewGangTaskProxy::OnTaskList(const msg::S2CGuildTaskList& list) {
  bool newWeek = false;
  for (const auto& sent : list.task) {
    auto* grade = Grade(sent.star);
    if (!grade) continue;
    // Must compare before the next line overwrites the old count. A fall, say from 5 to 0, is
    // taken as a new week; after Reset the held count is 0, so the first list doesn't pass for
    // one.
    newWeek |= sent.acceptNum < grade->gangGetNum;
    grade->gangGetNum = sent.acceptNum;
    grade->totalGangFinishNum = sent.finishNum;
  }
  SendNotification(NotificationConstant::UPDATE_NEW_GANG_TASK_INFO);
  int finished = 0;
  for (const auto& grade : DicGangTaskInfos()) finished += grade.totalGangFinishNum;
  if (std::exchange(GangFinishTaskNum, finished) != finished) {
    SendNotification(NotificationConstant::UPDATE_NEW_GANG_TASK_PROGRESS);
  }
  if (newWeek) SendNotification(NotificationConstant::REFRESH_NEW_GANG_TASK_NUM);
  RedPointMgr::UpdatePoint(RedPointType::GANG_TASK);
}

void NewGangTaskProxy::OnAccepted(const msg::S2CGuildTaskAccept& reply) {
  accept_.Take();
  UpdateGetTaskStar(reply.star);
  if (auto* grade = Grade(reply.star)) ++grade->gangGetNum;
  SendNotification(NotificationConstant::CLOSE_NEW_GANG_TASK_VIEW);
  SendNotification(NotificationConstant::GANG_VIEW_CLOSE_GANG_UI);
  RedPointMgr::UpdatePoint(RedPointType::GANG_TASK);
}

void NewGangTaskProxy::OnMemberTask(const msg::S2CGuildMemberTask& mine) {
  UpdateGetTaskStar(mine.star);
  TodayFinishNum = mine.completeCount;
  SendNotification(NotificationConstant::UPDATE_NEW_GANG_TASK_INFO);
  RedPointMgr::UpdatePoint(RedPointType::GANG_TASK);
}

void NewGangTaskProxy::OnChestsTaken(const msg::S2CGuildTaskProcessPrize& taken) {
  // Places count from 0 here, though the request for a chest counts from 1.
  for (int bit = 0; auto& chest : DicGangTaskProgress()) chest.isGet = CUtils::GetPosStatus(taken.prize, bit++);
  SendNotification(NotificationConstant::UPDATE_NEW_GANG_TASK_PROGRESS);
  RedPointMgr::UpdatePoint(RedPointType::GANG_TASK);
}

Str NewGangTaskProxy::Setting(int row) {
  const auto setting = Find<GuildTaskPo>(row);
  return setting ? Str(setting->taskType) : Str();
}

NewGangTaskInfo* NewGangTaskProxy::Grade(int star) {
  auto& grades = DicGangTaskInfos();
  const auto grade = std::ranges::find(grades, star, &NewGangTaskInfo::star);
  // Points into the list, so it holds only until Reset clears it.
  return grade == grades.end() ? nullptr : &*grade;
}

void NewGangTaskProxy::UpdateGetTaskStar(int star) {
  using enum NewGangTaskInfo::Held;
  // Star 4 makes grade 4 This and grades 3 and 5 Another; a star off the board, such as 0, makes
  // all of them None.
  const auto others = Grade(star) ? Another : None;
  for (auto& grade : DicGangTaskInfos()) grade.getState = grade.star == star ? This : others;
}

// Of a grade below that of the task which the player has.
bool NewGangTaskProxy::HasTaskOnOffer() {
  for (const auto& grade : DicGangTaskInfos()) {
    // Grades rise, so the walk ends at the one held: with a task of star 4, only star 3 can still
    // be on offer.
    if (grade.getState == NewGangTaskInfo::Held::This) return false;
    if (grade.restNumt() > 0) return true;
  }
  return false;
}

}  // namespace G
