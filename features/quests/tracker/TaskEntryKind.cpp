/*
 * Holds the table that tells, for each kind of quest entry, how its name and description are made,
 * what a click does, how long the pause after it lasts and which traits it has. TaskEntryKind::Of
 * finds the row for a key, and the caller then goes through the function pointers in it, handing
 * each the quest. These functions keep no state: texts come from the config row and the counters
 * of the quest, and clicks end in KitLite, in the script of the quest or in a notification.
 */
#include "features/quests/tracker/TaskEntryKind.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/GameSystemPo.h"
#include "config/records/NewTaskPo.h"
#include "features/activities/YULActivityProxy.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/OwnNotes.h"
#include "features/quests/QuestNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/KitLite.h"

namespace G {
namespace TaskEntries {
namespace {

using Quest = TaskEntryKind::Quest;

template <class T>
const T& QuestAs(const Quest& quest) {
  // Raises when a key is paired with a quest of another class, so a wrong row in the table shows
  // up at once. The reference is valid only as long as the quest lives.
  if (const auto* typed = dynamic_cast<const T*>(&*quest)) return *typed;
  throw Fault(Fault::Kind::Cast, "the entry shows another kind of quest");
}

// Names.

std::string Name(const Quest& quest) { return std::string(quest->GetNewTaskPo()->name().Text()); }

std::string ParsedName(const Quest& quest) { return KitLite::ParseColorString(Name(quest)); }

std::string NameWithRound(const Quest& quest, int done, int rounds) {
  // Names the round now being played, not the number finished: with 3 of 10 done it reads
  // "(4/10)".
  return Format("{0}({1}/{2})", Name(quest), done + 1, rounds);
}

std::string NameWithPass(const Quest& quest, int passes) {
  return NameWithRound(quest, QuestAs<TaskVO>(quest).finishNum, passes);
}

std::string FortuneName(const Quest& quest) {
  constexpr int kSteps = PersonLuckFortuneVO::kSteps;
  const int step = QuestAs<PersonLuckFortuneVO>(quest).GetCurrentActiveIndex();
  // The index starts at 0 and is held at kSteps - 1, since NameWithRound adds 1. Without the limit
  // a finished chain would show a step beyond the last.
  return NameWithRound(quest, std::min(step, kSteps - 1), kSteps);
}

std::string SchoolName(const Quest& quest) {
  // Other types under this key have no rounds to show. The type is tested before NameWithPass,
  // which raises for a quest that is no TaskVO.
  return quest->GetTaskType() == TaskType::Shi ? NameWithPass(quest, 10) : Name(quest);
}

std::string RingName(const Quest& quest) { return NameWithPass(quest, 10); }

std::string GuildDailyName(const Quest& quest) { return NameWithPass(quest, 100); }

std::string PracticeName(const Quest& quest) {
  constexpr int kPracticeActivity = 5151;
  return NameWithPass(quest, Find<GameSystemPo>(kPracticeActivity)->maxTimes);
}

// Descriptions.

std::string Bare(const Quest& quest) { return std::string(quest->GetNewTaskPo()->taskDesc().Text()); }

std::string Counted(const Quest& quest) { return Bare(quest) + quest->GetConditionProcess(); }

// Only the config text goes through the colour parser; the progress is appended as it comes.
std::string Parsed(const Quest& quest) { return KitLite::ParseColorString(Bare(quest)) + quest->GetConditionProcess(); }

// "type|count"
std::string BountyTarget(std::string_view target) {
  constexpr int kWords[] = {21801508, 21801509, 21801510, 21801511, 21801512, 21801513};
  constexpr int kWithOwnUnit = 4;
  const auto pieces = StringUtil::Split(target, '|');
  const int type = text::Int(pieces.at(0));
  // Types count from 1 and the table from 0, so type 2 takes kWords[1]. A new type needs its word
  // in kWords before the config may use it.
  if (type < 1 || type > std::ssize(kWords)) throw Fault("需要扩展");
  // For "2|5" the line is made of text 21801509, the count 5 and text 21800051. Type 4 alone ends
  // with 21801507.
  return Format("<color=#76D556>{0}{1}{2}</color>\n", KLocalization::GetLocalString(kWords[type - 1]), pieces.at(1),
                KLocalization::GetLocalString(type == kWithOwnUnit ? 21801507 : 21800051));
}

// Puts a heading first, then one line for each comma-separated target in para2, then the progress.
// With a condition of 1 and a taskCondtionNum of 3, "1/3" is set into text 22500437.
std::string Bounty(const Quest& quest) {
  const auto row = quest->GetNewTaskPo();
  std::string lines = Format("{0}\n", KLocalization::GetLocalString(22500436));
  text::EachPiece(row->para2.Text(), ',', [&](std::string_view target) { lines += BountyTarget(target); });
  const std::string progress = Format("{0}/{1}", QuestAs<TaskVO>(quest).condition, row->taskCondtionNum);
  return lines + Format(KLocalization::GetLocalString(22500437), progress) + '\n';
}

// Clicks.

void Start(const Quest& quest) { KitLite::StartTriggerTaskItemImplByManuallyClick(quest); }

void AskScript(const Quest& quest) {
  const auto script = NewTaskFinishCondi::Get(quest->GetID());
  // A script that does not take clicks at the moment leaves the quest to the common start, and the
  // stack below is then not touched here.
  if (!script->GetClickDoingEnable()) return Start(quest);
  script->DefaultClickDoing();
  NewTaskProxy::Instance()->StackNewTaskAutoExecInterruptByStory.clear();
}

void FollowMainLine(const Quest& quest) {
  AskScript(quest);
  // Cleared after the click but before the notification, so that lists refreshed by it already
  // find the new state.
  NewTaskFinishCondi::Get(quest->GetID())->SetGainNewEffectState(false);
  NoteSender::SendNotification(NotificationConstant::UPDATA_NEWUNSUMBITEDTASKLISTS);
}

// A finished chain stays until the server takes it back.
void FollowFortune(const Quest& quest) {
  if (!QuestAs<PersonLuckFortuneVO>(quest).IsAllComplete3()) return Start(quest);
  NoteSender::SendNotification(NotificationConstant::OPEN_PERSONLUCKPANEL);
}

void StartBounty(const Quest& quest) {
  const auto row = quest->GetNewTaskPo();
  if (!YULActivityProxy::IsActivityOpen(row->HuoDongID, true)) return;
  // Both limits belong to the range: with 30 and 40, levels 30 and 40 may start, 29 and 41 get the
  // tip. A closed activity has returned before this, so it brings no tip about the level.
  if (MyRole().level < row->minLv || MyRole().level > row->maxLv) return Tip(21800475);
  Start(quest);
}

void OpenHearsay(const Quest&) { NoteSender::SendNotification(NotificationConstant::OPEN_RUMORV2PANEL); }

}  // namespace
}  // namespace TaskEntries

const TaskEntryKind& TaskEntryKind::Of(CacheVars key) {
  using namespace TaskEntries;
  using C = CacheVars;
  // The values go to the fields of TaskEntryKind by position: key, name, description, click,
  // pause, traits. Moving or inserting a field there means changing the rows here. Traits are bits
  // joined by |, so kMarker | kFlyShoes | kScolds is 7, and Has tests one of them. With a pause of
  // 0 no click is held back.
  static constexpr TaskEntryKind kKinds[] = {
      {C::MultiNewTaskMainLineItem, Name, Parsed, FollowMainLine, 2, kMarker | kFlyShoes},
      {C::MultiNewTaskFortuneItem, FortuneName, Counted, FollowFortune, 1, kMarker | kFlyShoes},
      {C::MultiNewTaskShiMenItem, SchoolName, Counted, Start, 1, kMarker | kFlyShoes | kScolds},
      {C::MultiNewTaskRewardItem, Name, Bounty, StartBounty, 1, kMarker},
      {C::MultiNewTaskBranchItem, Name, Parsed, Start, 1, kFlyShoes},
      {C::MultiNewTaskWuZhengRingItem, RingName, Bare, Start, 1, kMarker | kFlyShoes | kScolds},
      {C::MultiNewTaskZhuRongZhenHuoItem, Name, Counted, Start, 1, kMarker | kFlyShoes | kScolds},
      {C::MultiNewTaskGuildDailyItem, GuildDailyName, Counted, Start, 1, kMarker | kFlyShoes},
      {C::MultiNewTaskGuildTypeItem, ParsedName, Counted, AskScript, 1, kMarker | kFlyShoes},
      {C::MultiNewTaskMarryItem, Name, Parsed, Start, 1, kFlyShoes},
      {C::MultiNewTaskRushItem, Name, Parsed, Start, 1, kFlyShoes | kScolds},
      {C::MultiNewTaskSimulationItem, Name, Bare, OpenHearsay, 0, kFixed},
      {C::MultiNewTaskPracticeItem, PracticeName, Counted, Start, 1, kMarker | kFlyShoes | kScolds},
  };
  const auto found = std::ranges::find(kKinds, key, &TaskEntryKind::key);
  if (found == std::end(kKinds)) throw Fault(Fault::Kind::Cast, Format("{0} is no entry of a quest", EnumName(key)));
  // The table is static, so callers may keep the reference.
  return *found;
}

}  // namespace G
