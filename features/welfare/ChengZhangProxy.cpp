/*
 * Keeps the growth chapters with their tasks and the state of the reward boxes. initZhangJieData
 * builds the catalogue from the configuration, while AllData holds the progress that is handed in.
 * The two are keyed differently: names and shown levels go by a chapter's position in GrrowUpId,
 * AllData by the chapter's id. ResponsLingQuData asks for a reward and SetLingQuData records one
 * as taken. Changes of progress are announced by notifications, so views can redraw from here.
 */
#include "features/welfare/ChengZhangProxy.h"

#include "config/StaticGroup.h"
#include "config/records/GrowTaskPo.h"
#include "config/records/SubtitlesPo.h"
#include "engine/device/Preferences.h"
#include "features/role/RoleInfoProxy.h"
#include "features/welfare/OwnNotes.h"
#include "features/welfare/WelfareNotes.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "util/Numbers.h"

namespace G {

void ChengZhangProxy::Reset() {
  AllData.clear();
  ClearCatalogue();
}

void ChengZhangProxy::ClearCatalogue() {
  GTPList.clear();
  GrrowUpId.clear();
  GrowTaskNameDic.clear();
  GrowTaskShoWLv.clear();
}

void ChengZhangProxy::initZhangJieData() {
  ClearCatalogue();
  std::ranges::copy(All<GrowTaskPo>(), std::back_inserter(GTPList));
  for (const auto& task : GTPList) {
    // Rows with an id below 1 are the boxes, and a chapter counts once, where it first appears.
    // Ids 3, 3, 0, 5 give GrrowUpId 3, 5 at positions 0 and 1.
    if (task->subtitlesId < 1 || std::ranges::count(GrrowUpId, task->subtitlesId) > 0) continue;
    const int index = static_cast<int>(GrrowUpId.size());
    GrrowUpId.push_back(task->subtitlesId);
    // A chapter without a subtitle row still takes up its position, but has no name or level
    // there.
    if (const auto chapter = Find<SubtitlesPo>(task->subtitlesId)) {
      GrowTaskNameDic[index] = chapter->subTitle().Text();
      GrowTaskShoWLv[index] = chapter->showLv().Text();
    }
  }
}

std::vector<Row<GrowTaskPo>> ChengZhangProxy::Boxes() const {
  return Where(GTPList, [](const auto& row) { return row->subtitlesId < 1; });
}

bool ChengZhangProxy::IsOpen(int chapter) const {
  const auto* known = AllData.Find(chapter);
  return known && known->open != 0;
}

ChengZhangRengWuVo ChengZhangProxy::TaskOf(int chapter, int taskId) const {
  const auto* known = AllData.Find(chapter);
  return known ? FirstWhere(known->ChengZhangVoList, [=](const auto& task) { return task.taskId == taskId; })
               : ChengZhangRengWuVo();
}

Claim ChengZhangProxy::ChapterReward(int chapter) const {
  if (!IsOpen(chapter)) return Claim::NotYet;
  // IsOpen has found the chapter, so At can't miss it.
  const auto& known = AllData.At(chapter);
  if (known.rewardState == 0) return Claim::Taken;
  const bool done = std::ranges::all_of(known.ChengZhangVoList, &ChengZhangRengWuVo::IsFinished);
  // all_of is true for an empty list, so a chapter whose tasks are unknown has to be ruled out
  // separately.
  return done && !known.ChengZhangVoList.empty() ? Claim::Ready : Claim::NotYet;
}

bool ChengZhangProxy::HasReward(int chapter) const {
  return ChapterReward(chapter) == Claim::Ready || (IsOpen(chapter) && HasTaskReward(AllData.At(chapter)));
}

bool ChengZhangProxy::HasTaskReward(const ChengZhangZhangJieVO& chapter) {
  return std::ranges::any_of(chapter.ChengZhangVoList, [](const auto& task) { return task.Reward() == Claim::Ready; });
}

void ChengZhangProxy::isHaveRedPoint() const {
  // Looks at the rewards of tasks alone; HasReward counts the chapter's own reward as well.
  const bool waits = std::ranges::any_of(AllData, [](const auto& known) { return HasTaskReward(known.second); });
  SendNotification(NotificationConstant::GROWTASK_RED_POINT, waits ? 1 : 0);
}

int ChengZhangProxy::getLeftTime() const { return std::max(ToInt(boxesEnd_.GetRemainSec()), 0); }

void ChengZhangProxy::ResponsLingQuData(int subtitlesId, int type, int taskId) {
  Request(ProtocolIn::CMD_GET_TASKREWARD, subtitlesId, type, taskId);
}

// The server doesn't tell which chapters' rewards were taken, so the device remembers it.
std::string ChengZhangProxy::TakenKey(int chapter) { return Format("{0}_GrowthChapter{1}", MyRole().roleid, chapter); }

void ChengZhangProxy::SetChengZhangData(ChengZhangZhangJieVO chapter) {
  // The device's mark overrides the state handed in. The key holds role and chapter, such as
  // 7_GrowthChapter3, so characters on one device don't share marks.
  if (engine::Preferences::Has(TakenKey(chapter.subtitlesId))) chapter.rewardState = 0;
  AllData.Set(chapter.subtitlesId, std::move(chapter));
  SendNotification(NotificationConstant::TABALLDOWN);
}

void ChengZhangProxy::UpdateData(int taskId) {
  // If no known chapter has the task, nothing changes and no notification is sent.
  InEachChapter(taskId, [=, this](ChengZhangRengWuVo& task) {
    task.finishState = ChengZhangRengWuVo::kFinished;
    isHaveRedPoint();  // its reward may be taken already
    SendNotification(NotificationConstant::TABALLDOWN);
    SendNotification(NotificationConstant::GROWTHTASK_FINISH, taskId);
  });
}

void ChengZhangProxy::UpdateOneTask(const ChengZhangRengWuVo& task) {
  InEachChapter(task.taskId, [&](ChengZhangRengWuVo& kept) {
    kept = task;
    SendNotification(NotificationConstant::TABALLDOWN);
  });
}

// Runs `change` once in each chapter that holds the task, on its first match there. `change` must
// not add or remove chapters, since the loop is still walking AllData.
void ChengZhangProxy::InEachChapter(int taskId, const std::function<void(ChengZhangRengWuVo&)>& change) {
  for (auto& [id, chapter] : AllData) {
    const auto task = std::ranges::find(chapter.ChengZhangVoList, taskId, &ChengZhangRengWuVo::taskId);
    if (task != chapter.ChengZhangVoList.end()) change(*task);
  }
}

void ChengZhangProxy::SetLingQuData(int subtitlesId, int type, int taskId) {
  if (type == kTaskReward) {
    // The chapter's id isn't needed here, as the task is looked up in all chapters.
    InEachChapter(taskId, [](ChengZhangRengWuVo& task) { task.rewardStat = 1; });
    return SendNotification(NotificationConstant::STRONGAWARDLINGQU, taskId);
  }
  if (type == kChapterReward) {
    // Written even if the chapter isn't in AllData yet; SetChengZhangData finds the mark when it
    // comes.
    engine::Preferences::SetInt(TakenKey(subtitlesId), 1);
    if (auto* chapter = AllData.Find(subtitlesId)) chapter->rewardState = 0;
  }
  SendNotification(NotificationConstant::STRONZHANGJIEGAWARDLINGQU, subtitlesId);
}

void ChengZhangProxy::updateRewadBoxInfo(int score, std::vector<int> taskIdList, int leftTime) {
  _score = score;
  _taskIdList = std::move(taskIdList);
  // Starts the countdown in seconds that getLeftTime reads, where it is held at 0 once it has run
  // out.
  boxesEnd_.SetDelay(static_cast<float>(leftTime));
  SendNotification(NotificationConstant::UPDATEGROWTASK);
}

void ChengZhangProxy::updateRewadTask(int taskId) {
  // Adds one task to the list, whereas updateRewadBoxInfo replaces it whole.
  _taskIdList.push_back(taskId);
  SendNotification(NotificationConstant::UPDATEGROWTASK);
}

}  // namespace G
