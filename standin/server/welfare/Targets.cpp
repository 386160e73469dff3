/*
 * Keeps a role's progress along several reward tracks and pays what it has earned on each. A
 * track's state sits in a struct of its own on the role; quests handed in reach it through
 * Finished, deeds through CountGrowth and purchases through Paid. A request from the client is
 * checked with Fails, which refuses it when the condition doesn't hold, before anything is noted
 * or paid. Where a period ends with earned rewards unclaimed, they go out by letter. ServeTargets
 * hooks all of this up to the server.
 */
#include "config/Entries.h"
#include "config/records/BlackIronPeriodPo.h"
#include "config/records/BlackIronRewardPo.h"
#include "config/records/BlackIronTaskPo.h"
#include "config/records/ExperiencePo.h"
#include "config/records/ExperienceRewardPo.h"
#include "config/records/GrowTaskPo.h"
#include "config/records/RechargePo.h"
#include "config/records/SevenDayPeriodPo.h"
#include "config/records/SevenDayTargetPo.h"
#include "config/records/SevenDayThemeGiftPo.h"
#include "config/records/SevenDayThemeTaskPo.h"
#include "features/items/ResourcePointType.h"
#include "features/welfare/ChengZhangProxy.h"
#include "features/welfare/ExperienceProxy.h"
#include "features/welfare/SevenDayTargetProxy.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/messages/Welfare.h"
#include "standin/server/Belongings.h"
#include "standin/server/Growth.h"
#include "standin/server/Listed.h"
#include "standin/server/Today.h"
#include "standin/server/cultivation/Cultivation.h"
#include "standin/server/dungeons/Dungeons.h"
#include "standin/server/events/Events.h"
#include "standin/server/pets/Pets.h"
#include "standin/server/quests/Quests.h"
#include "standin/server/recharge/Payments.h"
#include "standin/server/welfare/Welfare.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "util/Span.h"
#include "util/Text.h"

// What rewards a hero's deeds: the trail, the growth tasks, the targets of the first days and the season pass.

namespace {

using engine::New;
using G::All;
using G::Find;
using Deed = G::TaskFinishCondi;
using Points = G::ResourcePointType;
using namespace msg;

// Those of the listed quests that aren't handed in yet.
std::vector<int> Left(std::vector<int> quests, const std::set<int>& handedIn) {
  // The list came by value, so the caller's own stays whole, and the rest keep their order: 1, 2,
  // 3 with 2 handed in leaves 1, 3.
  std::erase_if(quests, [&](int quest) { return handedIn.contains(quest); });
  return quests;
}

// Bad::Skip matters because Finished reads para3 of target rows whatever their page type, and on a
// package page that column holds a reward instead of quests.
std::vector<int> QuestsIn(G::Cell list) { return G::text::Ints(list, '|', G::text::Bad::Skip); }

// The trail

struct Trail {
  // Must be the id of an ExperiencePo row at all times: the lookups by it are dereferenced without
  // a check.
  int stage = 1;
  std::set<int> handedIn;  // quests of the stage
  // Set when the last stage is opened. The stage number then stays where it is, so lookups by it
  // still find a row.
  bool passed = false;
  // How many have been taken. They go strictly in order, so the next one is the row with the id
  // rewards + 1.
  int rewards = 0;  // for its points

  void Fields(auto& f) { f("stage", stage, "handedIn", handedIn, "passed", passed, "rewards", rewards); }
};

// An empty result means that the stage is ready to be opened, which is what SendTrail and
// OpenStage test for.
std::vector<int> LeftOf(const Trail& trail) {
  return Left(G::ExperienceProxy::QuestsOf(*Find<G::ExperiencePo>(trail.stage)), trail.handedIn);
}

void SendTrail(Session& session, Role& role) {
  using State = G::ExperienceProxy;
  // A role that hasn't unlocked the trail yet is told nothing, not even an empty state.
  if (!IsOpen(role, G::OpenSystemType::OPEN_SYSTEM_EXPERIENCE)) return;
  const Trail& trail = role.Of<Trail>();
  // For a passed trail the list is empty too, so the state below has to ask for passed first, or a
  // finished trail would look like one waiting to be opened.
  const auto left = trail.passed ? std::vector<int>() : LeftOf(trail);
  session.Answer(S2CLilianInfo{.experienceId = trail.stage,
                               .questIds = Listed(trail.handedIn),
                               .state = trail.passed   ? State::kFinished
                                        : left.empty() ? State::kToOpen
                                                       : State::kUnderWay});
}

void OpenStage(Session& session, Role& role, const C2SLilianOpen&) {
  Trail& trail = role.Of<Trail>();
  if (Fails(session, !trail.passed && LeftOf(trail).empty())) return;
  session.Answer(S2CLilianOpen{trail.stage});
  // Given before the stage moves on, for this is the reward of the stage being opened and not of
  // the one after it.
  Give(session, role, Find<G::ExperiencePo>(trail.stage)->reward);
  if (Find<G::ExperiencePo>(trail.stage + 1)) {
    ++trail.stage;
    // SendTrail lists these as quests of the current stage, so the old stage's must be gone before
    // it is called.
    trail.handedIn.clear();
  } else {
    // No further row: the stage isn't raised, and passed alone marks the end from now on.
    trail.passed = true;
    GiveMeridianErrands(session, role);
  }
  SendTrail(session, role);
  // The new stage's quests. LeftOf sees the raised stage and the emptied set, so it returns the
  // whole list.
  if (!trail.passed) HandOut(session, role, LeftOf(trail));
  // Comes after the stage or passed has changed, because OfTrail works out the attributes from
  // these two.
  SendStrength(session, role);
}

// Whoever asks for more than he has earned doesn't know of the last one: its answer went down with the line.
void TakeTrailReward(Session& session, Role& role, const C2SLilianExperienceAward&) {
  // A reference, so that the increase below is kept on the role.
  int& taken = role.Of<Trail>().rewards;
  const auto next = Find<G::ExperienceRewardPo>(taken + 1);
  // The points are only compared, never spent here: achievementPoint is a total to be reached.
  if (next && Held(role, Points::EXPERIENC) >= next->achievementPoint) {
    // Asked before the count goes up. With a full bag the reward stays untaken and can be asked
    // for again.
    if (!HasRoom(session, role, next->award)) return;
    ++taken;
    Give(session, role, next->award);
  }
  if (Fails(session, taken > 0)) return;
  // Read anew by the count, so it is either the reward just given or the one before. With 2 taken
  // and too few points for the third, nothing is given and the answer repeats the second.
  const auto [item, count] = G::ReadEntry<G::Reward>(Find<G::ExperienceRewardPo>(taken)->award);
  session.Answer(S2CLilianExperienceAward{.awardMsg = {{item, count}}});
}

// What an attribute gains from all opened stages of the experience trail.
int OfTrail(const Role& role, int attribute) {
  const Trail& trail = role.Of<Trail>();
  int sum = 0;
  for (const auto row : All<G::ExperiencePo>()) {
    // Relies on the rows being sorted by id. At stage 3, rows 1 and 2 count; once the trail is
    // passed, no row ends the loop.
    if (row->id >= trail.stage && !trail.passed) break;
    const auto* list = G::ByCareer(role.clan, row->lxChallengeAttr, row->txChallengeAttr, row->dcChallengeAttr,
                                   row->wlChallengeAttr, row->cyChallengeAttr, row->yfChallengeAttr);
    // The list may name several attributes, and the same one more than once; those of the type
    // asked for are added up.
    for (const auto& [type, value] : G::ReadEntries<std::pair<int, int>>(list)) sum += type == attribute ? value : 0;
  }
  return sum;
}

// The growth tasks

struct GrowthTasks {
  // By task id. Pet tasks have no use for an entry here, as DoneOf counts the pets themselves.
  std::map<int, int> done;
  // Three separate sets of ids: tasks and boxes go by the id of their row, chapters by their
  // number.
  std::set<int> taken, chapters, boxes;

  void Fields(auto& f) { f("done", done, "taken", taken, "chapters", chapters, "boxes", boxes); }
};

// The number of pets at the time the client was last told, so that WatchPets can notice a change.
struct ToldPets {
  int count = 0;
};

// Capped at the number the task needs, which is why IsDone can compare for equality: 5 pets for a
// task that needs 3 are told as 3. A pet task is done only as long as the role's count is high
// enough.
int DoneOf(const Role& role, const G::GrowTaskPo& task) {
  const int done = task.icon == "pet" ? CountPets(role) : G::ValueOr(role.Of<GrowthTasks>().done, task.id);
  return std::min(done, task.taskConditionNum);
}

bool IsDone(const Role& role, const G::GrowTaskPo& task) { return DoneOf(role, task) == task.taskConditionNum; }

// Empty for a number that no chapter has. SendGrowthTasks ends its loop on that.
std::vector<G::Row<G::GrowTaskPo>> TasksOf(int chapter) {
  return G::Where(All<G::GrowTaskPo>(), [=](const auto& row) { return row->subtitlesId == chapter; });
}

// One opens when the one before is done.
bool IsChapterDone(const Role& role, int chapter) {
  // True for a chapter without tasks as well, so TakeGrowthReward asks separately whether there
  // are some.
  return std::ranges::all_of(TasksOf(chapter), [&](const auto& task) { return IsDone(role, *task); });
}

// The order is that of the message: id, done, reward taken, count. The full lists and the news of
// a single task share this form.
ByteArray Told(const Role& role, const G::GrowTaskPo& task) {
  return Bytes(task.id, int{IsDone(role, task)}, int{role.Of<GrowthTasks>().taken.contains(task.id)},
               DoneOf(role, task));
}

// Worked out from the tasks whose reward was taken, so a task that is done but not yet claimed
// adds nothing towards the boxes.
int Score(const GrowthTasks& growth) {
  int score = 0;
  for (const int task : growth.taken) score += Find<G::GrowTaskPo>(task)->score;
  return score;
}

void SendScore(Session& session, const Role& role) {
  constexpr Varint kNoEnd{0};
  const GrowthTasks& growth = role.Of<GrowthTasks>();
  std::vector<Varint> boxes;
  for (const int box : growth.boxes) boxes.push_back({box});
  session.Answer(ProtocolOut::CMD_REWADBOX_INFO, Varint{Score(growth)}, Varint{static_cast<int>(boxes.size())}, boxes,
                 kNoEnd);
}

void SendGrowthTasks(Session& session, Role& role) {
  // The lists below already carry the present count. Without this line WatchPets would tell the
  // pet tasks once more.
  role.Of<ToldPets>().count = CountPets(role);
  constexpr int kClosed = 0, kOpen = 1, kUnused = 0;
  bool open = true;
  // Chapters are numbered from 1 without gaps; the first number that has no tasks ends the loop.
  for (int chapter = 1; !TasksOf(chapter).empty(); ++chapter) {
    // Once false, open stays false, since the continue skips the line that sets it. With chapter 2
    // unfinished, 1 and 2 are listed and the later ones are told as closed.
    if (!open) {
      session.Answer(ProtocolOut::CMD_SUBSTASKS_INFO, chapter, kClosed);
      continue;
    }
    std::vector<ByteArray> tasks;
    for (const auto& task : TasksOf(chapter)) tasks.push_back(Told(role, *task));
    session.Answer(ProtocolOut::CMD_SUBSTASKS_INFO, chapter, kOpen, kUnused, kUnused, static_cast<int>(tasks.size()),
                   tasks);
    // Decides about the next chapter, so it must come after this one's list has been sent.
    open = IsChapterDone(role, chapter);
  }
  // The lists don't say which chapters' own rewards were taken.
  for (const int chapter : role.Of<GrowthTasks>().chapters) {
    session.Answer(ProtocolOut::CMD_GET_TASKREWARD, chapter, int{G::ChengZhangProxy::kChapterReward}, 0);
  }
  SendScore(session, role);
}

void TakeGrowthReward(Session& session, Role& role, ByteArray& command) {
  using Kind = G::ChengZhangProxy;
  // Declarators are evaluated from left to right, so this order is the order of the numbers in the
  // command and can't be changed freely.
  const int chapter = command.ReadInt(), kind = command.ReadInt(), id = command.ReadInt();
  GrowthTasks& growth = role.Of<GrowthTasks>();
  // May find nothing. That is no error yet, because a chapter's reward goes by the chapter's
  // number and leaves the id unused.
  const auto row = Find<G::GrowTaskPo>(id);
  bool given = false;
  if (kind == Kind::kTaskReward) {
    // Tasks and boxes share one table: a row with a subtitlesId above 0 is a task, one below 1 is
    // a box. The test keeps an id of one kind from being claimed as the other.
    if (Fails(session, row && row->subtitlesId > 0 && IsDone(role, *row))) return;
    given = Claim(session, role, growth.taken, id, row->taskAward);
  } else if (kind == Kind::kBoxReward) {
    if (Fails(session, row && row->subtitlesId < 1 && Score(growth) >= row->score)) return;
    given = Claim(session, role, growth.boxes, id, row->taskAward);
  } else {
    if (Fails(session, !TasksOf(chapter).empty() && IsChapterDone(role, chapter))) return;
    // The chapter's reward is read from its first task row. The check above has made sure that
    // there is one.
    given = Claim(session, role, growth.chapters, chapter, TasksOf(chapter).front()->subtitleAward);
  }
  if (!given) return;
  session.Answer(ProtocolOut::CMD_GET_TASKREWARD, chapter, kind, id);
  // A task reward raises the score and a box reward lengthens the list of boxes, so both are sent
  // again.
  SendScore(session, role);
}

void TellGrowth(Session& session, Role& role, const G::GrowTaskPo& task) {
  session.Answer(ProtocolOut::CMD_FINISH_TASK_ONE, task.subtitlesId, Told(role, task));
  if (!IsDone(role, task)) return;
  session.Answer(ProtocolOut::CMD_FINISH_TASK, task.id);
  // The task that completes a chapter opens the next one, so all the lists go down again.
  if (IsChapterDone(role, task.subtitlesId)) SendGrowthTasks(session, role);
}

void CountGrowth(Session& session, Role& role, Deed deed) {
  static constexpr std::pair<Deed, std::string_view> kIcons[] = {
      {Deed::FinishCopy, "dungeon"}, {Deed::ArenaNum, "arena"}, {Deed::KillMonster, "boss"}};
  for (const auto row : All<G::GrowTaskPo>()) {
    // A row is matched by its icon. A deed that isn't in kIcons fits no row, and the loop then
    // changes nothing.
    const bool counts = std::ranges::count(kIcons, std::pair(deed, std::string_view(row->icon.Text()))) > 0;
    // A task that is done counts no further, and a chapter after the first needs the one before it
    // done. This is asked anew for each row, so a deed that completes a chapter also counts for
    // fitting rows of the next that come later in the table.
    if (!counts || IsDone(role, *row) || (row->subtitlesId > 1 && !IsChapterDone(role, row->subtitlesId - 1))) continue;
    ++role.Of<GrowthTasks>().done[row->id];
    TellGrowth(session, role, *row);
  }
}

// Pets come in many ways.
void WatchPets(Session& session, Role& role) {
  // Stores the present number and compares the old one with it. As this runs over and over, the
  // usual case must end here without sending anything.
  if (std::exchange(role.Of<ToldPets>().count, CountPets(role)) == CountPets(role)) return;
  for (const auto row : All<G::GrowTaskPo>()) {
    if (row->icon == "pet") TellGrowth(session, role, *row);
  }
}

// The targets of the first seven days

struct Targets {
  // Unlike the quests of a theme day, these gather over the whole seven days. The steps are the
  // score rewards already taken, by index.
  std::set<int> handedIn, steps;

  void Fields(auto& f) { f("handedIn", handedIn, "steps", steps); }
};

void SendTargets(Session& session, Role& role) {
  using Event = G::SevenDayTargetProxy;
  constexpr int kPeriod = 1;
  const int day = EventDay(role);
  // Day 0 means that the event hasn't begun for this role; it is told nothing.
  if (day < 1) return;
  if (day > Event::ONE_PERIOD_DAYS) return session.Answer(S2CFindSevenDayTarget{.isEnd = true});
  const Targets& targets = role.Of<Targets>();
  SevenDayTarget week{.period = kPeriod, .score = Held(role, Points::SEVEN_DAY_SCORE), .nowDay = day};
  for (const auto& step : Find<G::SevenDayPeriodPo>(kPeriod)->ListRewards()) {
    week.sevenAwardStatus.push_back({step.Index, targets.steps.contains(step.Index)});
  }
  // Groups the rows by day and sends the days in ascending order, however the table is sorted.
  std::map<int, SevenDayToDay> days;
  for (const auto row : All<G::SevenDayTargetPo>()) {
    // On a page that isn't for tasks the status is 1 or 0, for whether the product in para1 was
    // bought.
    std::string status = std::to_string(int{role.Of<Payments>().products.contains(row->para1)});
    if (row->pageType == Event::kTaskPage) {
      const auto quests = QuestsIn(row->para3);
      std::vector<std::string> pairs;
      for (const int quest : quests)
        pairs.push_back(G::Format("{0}|{1}", quest, int{targets.handedIn.contains(quest)}));
      // Replaces that flag with a pair for each quest: 11 handed in and 12 not gives 11|1,12|0.
      status = G::text::Join(pairs, ",");
    }
    // The first row of a day creates its entry; later rows set the same number again and add their
    // page.
    days[row->day].day = row->day;
    days[row->day].sevenDayToPage.push_back({row->pageId, status});
  }
  for (const auto& [number, pages] : days) week.sevenDayToDay.push_back(pages);
  session.Answer(S2CFindSevenDayTarget{.sevenDayTarget = New<SevenDayTarget>(week)});
}

void TakeStep(Session& session, Role& role, const C2SSevenDayAward& asked) {
  const auto steps = All<G::SevenDayPeriodPo>().front()->ListRewards();
  // The range must be checked before the step is read. The position asked for is also what is
  // noted in steps, while SendTargets looks there for step.Index, so the two have to agree in the
  // table.
  if (Fails(session, asked.index >= 0 && asked.index < std::ssize(steps))) return;
  const auto& step = steps.at(asked.index);
  // The score is a threshold and isn't spent, so one score can earn several steps.
  if (Fails(session, Held(role, Points::SEVEN_DAY_SCORE) >= step.condition)) return;
  if (!Claim(session, role, role.Of<Targets>().steps, asked.index, G::Format("{0}|{1}", step.itemId, step.itemNum)))
    return;
  session.Answer(S2CSevenDayAward{asked.index});
}

// After the seven days, what is done of their quests is paid, and what is left of their steps comes by letter.
void EndTargets(Session& session, Role& role) {
  // Still true on later days, so what follows must stand being run again.
  if (EventDay(role) <= G::SevenDayTargetProxy::ONE_PERIOD_DAYS) return;
  for (const auto row : All<G::SevenDayTargetPo>()) {
    if (row->pageType == G::SevenDayTargetProxy::kTaskPage) {
      Give(session, role, EndErrands(role, QuestsIn(row->para3)));
    }
  }
  auto& taken = role.Of<Targets>().steps;
  Unclaimed left;
  for (const auto& step : All<G::SevenDayPeriodPo>().front()->ListRewards()) {
    const bool earned = Held(role, Points::SEVEN_DAY_SCORE) >= step.condition;
    // The insertion succeeds only the first time, which keeps a step from being posted twice. The
    // earned test stands first so that a step out of reach isn't marked as taken.
    if (earned && taken.insert(step.Index).second) left.Add(step.itemId, step.itemNum);
  }
  left.PostTo(role, "七日目标奖励", "七日目标已经结束，你尚未领取的奖励随信奉上。");
}

// A theme day: its quests, the reward for all of them, and three gifts. It lasts from midnight to midnight.

struct ThemeDay {
  std::set<int> handedIn, gifts;
  bool taken = false;

  void Fields(auto& f) { f("handedIn", handedIn, "gifts", gifts, "taken", taken); }
};
struct ThemeDays {
  // Today's state is reached through this wrapper, and ServeTargets ties EndTheme to its turn,
  // which receives the day that is over.
  ThisDate<ThemeDay> today;

  void Fields(auto& f) { f("today", today); }
};

// What is done, and wasn't handed in or fetched by midnight. Its quests make way for those of the next day.
void EndTheme(Role& role, const ThemeDay& last) {
  Unclaimed left;
  for (const auto row : All<G::SevenDayThemeTaskPo>()) {
    std::vector<int> open = Left(QuestsIn(row->taskId), last.handedIn);
    // Asked before EndErrands gets the same quests. With 1 handed in and 2 and 3 done, the reward
    // for all is due; with 3 undone it isn't. If none is left open, this is true as well.
    const bool all = std::ranges::all_of(open, [&](int quest) { return IsDone(role, quest); });
    left.Add({}, row->id, true, EndErrands(role, open));
    left.Add({}, row->id, all && !last.taken, row->itemId);
  }
  left.PostTo(role, "主题日奖励", "昨日主题活动你尚有奖励未领，随信奉上。");
}

// A theme goes by the calendar date, like ThisDate, whereas EventDay counts game days. The
// difference of the two counts is passed on as the shift.
auto ThemeOf(const Role& role) { return RowOfDay<G::SevenDayThemeTaskPo>(role, GameDay() - CalendarDay()); }

void SendTheme(Session& session, Role& role) {
  if (EventDay(role) < 1) return;
  const auto row = ThemeOf(role);
  const ThemeDay& today = *role.Of<ThemeDays>().today;
  const auto gift = [&](int type) {
    // Each theme needs an offer of the types 1 to 3, since the row found is dereferenced without a
    // check.
    const auto offer = G::FirstWhere(All<G::SevenDayThemeGiftPo>(),
                                     [&](const auto& one) { return one->day == row->id && one->type == type; });
    return New<SevenDayThemeGift>(offer->id, int{today.gifts.contains(offer->id)});
  };
  session.Answer(S2CSevenDayTheme{row->id, New<SevenDayThemeTask>(Listed(today.handedIn, "|"), int{today.taken}),
                                  gift(1), gift(2), gift(3)});
}

void TakeThemeReward(Session& session, Role& role, const C2SGetAllTaskAward&) {
  ThemeDay& today = *role.Of<ThemeDays>().today;
  const auto row = ThemeOf(role);
  // Quests must be handed in here; being done isn't enough, as it is for the letter that EndTheme
  // writes.
  const bool due = EventDay(role) > 0 && !today.taken && Left(QuestsIn(row->taskId), today.handedIn).empty();
  if (Fails(session, due) || !HasRoom(session, role)) return;
  today.taken = true;
  Give(session, role, row->itemId);
  SendTheme(session, role);
}

void BuyThemeGift(Session& session, Role& role, const C2SBuyThemeGift& asked) {
  enum { kForGold = 1, kForJade };
  const auto row = Find<G::SevenDayThemeGiftPo>(asked.giftId);
  auto& bought = role.Of<ThemeDays>().today->gifts;
  // The row is tested first, because an unknown gift id finds none. Gifts of other days' themes
  // are refused.
  const bool offered = row && EventDay(role) > 0 && row->day == ThemeOf(role)->id;
  // Type 3 is above kForJade and so refused: such gifts come through Paid. Room is asked for last,
  // and before paying, so that nobody is charged for a gift that doesn't fit.
  if (Fails(session, offered && row->type <= kForJade && !bought.contains(row->id)) || !HasRoom(session, role)) return;
  if (!Pay(session, role, row->type == kForGold ? Points::GOLDINGOT : Points::SILVERINGOT, row->price)) return;
  // The result can be left alone, since the check above has already ruled out a gift bought
  // before.
  Claim(session, role, bought, row->id, row->itemId);
  SendTheme(session, role);
}

// The season pass

struct Pass {
  ThisWeek<std::map<int, int>> done;  // by quest
  int free = 0, paid = 0;             // up to which level the rewards are taken
  bool bought = false;                // for this season
  // 0 until BeginSeason has run once. The first season is number 1, so 0 can't be mistaken for
  // one.
  int season = 0;                     // that it has last seen

  void Fields(auto& f) { f("done", done, "free", free, "paid", paid, "bought", bought, "season", season); }
};

constexpr int kSeason = 1;  // all have the same rewards
constexpr int kSeasonWeeks = 4;

// Weeks 0 to 3 make season 1, and week 4 begins season 2.
int SeasonNumber() { return GameWeek() / kSeasonWeeks + 1; }

int SecondsToNextSeason() {
  constexpr int kWeek = 7 * G::span::kDay;
  // The rest of this week and the whole weeks after it. In week 5, 4 - 1 - 5 % 4 leaves 2 of them;
  // in week 7, the last of its season, none.
  return SecondsToNextWeek() + (kSeasonWeeks - 1 - GameWeek() % kSeasonWeeks) * kWeek;
}

G::Row<G::BlackIronRewardPo> PassLevel(int level) {
  // Finds nothing above the highest level, which is how PassOf comes to its end.
  return G::FirstWhere(All<G::BlackIronRewardPo>(),
                       [=](const auto& row) { return row->period == kSeason && row->ironLv == level; });
}

BlackironRewardMsg PassOf(const Role& role) {
  const Pass& pass = role.Of<Pass>();
  BlackironRewardMsg state{.exp = Held(role, Points::DARKSTEEL_EXP),
                           .receiveLevel = pass.free,
                           .receiveRechargeLevel = pass.paid,
                           .rechargeState = pass.bought};
  // The level isn't stored but climbed anew from the points. If levels 1 and 2 need 100 and 200,
  // 350 points make level 2 with 50 towards the third. At the highest level the rest simply stays
  // in exp.
  for (auto next = PassLevel(1); next && state.exp >= next->needExp; next = PassLevel(state.level + 1)) {
    state.exp -= next->needExp;
    ++state.level;
  }
  return state;
}

int PassProduct() { return All<G::BlackIronPeriodPo>().front()->rechargeId; }

void PostPassRewards(Role& role) {
  Pass& pass = role.Of<Pass>();
  // Worked out from the points still held, so this has to run before BeginSeason takes them away.
  const int level = PassOf(role).level;
  // The loops below raise the counters as they add, so no level is posted twice. Each level they
  // pass has a row, because PassOf climbed by those rows.
  Unclaimed left;
  while (pass.free < level) left.Add({}, 0, true, PassLevel(++pass.free)->reward1);
  while (pass.bought && pass.paid < level) left.Add({}, 0, true, PassLevel(++pass.paid)->reward2);
  left.PostTo(role, "玄铁令奖励", "上赛季已经结束，你尚未领取的奖励随信奉上。");
}

// Each season begins from nothing. What is left of the last one's rewards comes by letter.
void BeginSeason(Session& session, Role& role) {
  Pass& pass = role.Of<Pass>();
  // Noted at once, so that a second call within the same season ends on the next line.
  const int last = std::exchange(pass.season, SeasonNumber());
  if (last == SeasonNumber()) return;
  // Needs last season's points, counters and purchase, all of which are cleared further down.
  if (last != 0) PostPassRewards(role);
  // A pass bought before the role's first season here is honoured; with any later season it has to
  // be bought again.
  pass.bought = last == 0 && role.Of<Payments>().products.contains(PassProduct());
  // On first sight there is no earlier season to clear away, so points gathered up to now are
  // kept.
  if (last == 0) return;
  pass.free = pass.paid = 0;
  // Paying exactly what is held brings the points to zero.
  Pay(session, role, Points::DARKSTEEL_EXP, Held(role, Points::DARKSTEEL_EXP));
}

void SendPass(Session& session, Role& role) {
  if (!IsOpen(role, G::OpenSystemType::OPEN_DARKSTEEL)) return;
  // Must come before PassOf, or the client would get last season's level and counters.
  BeginSeason(session, role);
  // Two ends are told: this inner one is that of the week, after which the counts of the quests
  // begin anew, and the outer one below is that of the season.
  BlackironMsg pass{
      .period = kSeason, .endTime = SecondsToNextWeek(), .blackironRewardMsg = New<BlackironRewardMsg>(PassOf(role))};
  const auto& done = *role.Of<Pass>().done;
  for (const auto row : All<G::BlackIronTaskPo>()) {
    if (row->period != kSeason) continue;
    const int times = G::ValueOr(done, row->taskId);
    pass.blackironTaskMsg.push_back({row->taskId, times});
  }
  session.Answer(S2CBlackironMsg{.endTime = SecondsToNextSeason(), .blackironMsg = New<BlackironMsg>(pass)});
}

std::vector<int> PassErrands(const Role& role) {
  std::vector<int> quests;
  const auto done = *role.Of<Pass>().done;
  for (const auto row : All<G::BlackIronTaskPo>()) {
    // A quest may be asked for several times a week: with a doneNum of 3 it is listed until the
    // third time is counted.
    const bool isLeft = row->period == kSeason && G::ValueOr(done, row->taskId) < row->doneNum;
    if (isLeft && role.level >= row->taskLv) quests.push_back(row->taskId);
  }
  return IsOpen(role, G::OpenSystemType::OPEN_DARKSTEEL) ? quests : std::vector<int>();
}

void TakePassRewards(Session& session, Role& role, const C2SGetBlackironRewardMsg&) {
  const auto state = PassOf(role);
  Pass& pass = role.Of<Pass>();
  // Fixed before the loops run. Without the purchase only the free rewards are handed over, and
  // the paid ones wait.
  const bool paid = state.rechargeState == 1 && pass.paid < state.level;
  // Room matters only when something is due. Otherwise the request is simply answered with the
  // state as it is.
  if ((pass.free < state.level || paid) && !HasRoom(session, role)) return;
  while (pass.free < state.level) Give(session, role, PassLevel(++pass.free)->reward1);
  while (paid && pass.paid < state.level) Give(session, role, PassLevel(++pass.paid)->reward2);
  // Worked out again, because the copy in state still has the counters from before the rewards.
  session.Answer(S2CGetBlackironRewardMsg{New<BlackironRewardMsg>(PassOf(role))});
}

// Payments and quests

void Paid(Session& session, Role& role, const G::RechargePo& product) {
  for (const auto row : All<G::SevenDayTargetPo>()) {
    // On a package page para1 is the product and para3 the reward, where a task page has its
    // quests.
    if (row->pageType == G::SevenDayTargetProxy::kPackagePage && row->para1 == product.KeyID) {
      Give(session, role, row->para3);
    }
  }
  for (const auto row : All<G::SevenDayThemeGiftPo>()) {
    constexpr int kForMoney = 3;
    // For gifts of this type the price column holds the id of a product; for the other two it is
    // the amount that BuyThemeGift charges.
    if (row->type != kForMoney || row->price != product.KeyID) continue;
    role.Of<ThemeDays>().today->gifts.insert(row->id);
    Give(session, role, row->itemId);  // though the bag be full: it is paid for
  }
  if (product.KeyID != PassProduct()) return;
  role.Of<Pass>().bought = true;
  SendPass(session, role);
}

void Finished(Session& session, Role& role, int quest) {
  // A quest may belong to several tracks at once, so each of them is asked and none ends the
  // method early.
  const auto isIn = [=](G::Cell list) { return std::ranges::count(QuestsIn(list), quest) > 0; };
  Trail& trail = role.Of<Trail>();
  if (!trail.passed && isIn(Find<G::ExperiencePo>(trail.stage)->task)) {
    trail.handedIn.insert(quest);
    SendTrail(session, role);
  }
  if (std::ranges::any_of(All<G::SevenDayTargetPo>(), [&](auto row) { return isIn(row->para3); })) {
    role.Of<Targets>().handedIn.insert(quest);
  }
  if (std::ranges::any_of(All<G::SevenDayThemeTaskPo>(), [&](auto row) { return isIn(row->taskId); })) {
    role.Of<ThemeDays>().today->handedIn.insert(quest);
    SendTheme(session, role);
  }
  const auto ofPass = [&](auto row) { return row->period == kSeason && row->taskId == quest; };
  if (std::ranges::any_of(All<G::BlackIronTaskPo>(), ofPass)) {
    // Counted and not just noted, as the same quest can be finished several times a week.
    // PassErrands below then hands it out again if some are left.
    ++(*role.Of<Pass>().done)[quest];
    SendPass(session, role);
    HandOut(session, role, PassErrands(role));
  }
}

// What the role's level, its day and the last ones bring.
void GiveErrands(Session& session, Role& role) {
  const Trail& trail = role.Of<Trail>();
  std::vector<int> quests;
  const auto add = [&](const std::vector<int>& more) { quests.insert(quests.end(), more.begin(), more.end()); };
  if (!trail.passed && IsOpen(role, G::OpenSystemType::OPEN_SYSTEM_EXPERIENCE)) add(LeftOf(trail));
  const int day = EventDay(role);
  for (const auto row : All<G::SevenDayTargetPo>()) {
    // Quests of earlier days stay open, so on day 3 those of days 1 to 3 are handed out.
    const bool asks = row->pageType == G::SevenDayTargetProxy::kTaskPage && row->day <= day;
    if (asks && day <= G::SevenDayTargetProxy::ONE_PERIOD_DAYS) {
      add(Left(QuestsIn(row->para3), role.Of<Targets>().handedIn));
    }
  }
  // Before the event begins there is no theme either, although ThemeOf would still be able to name
  // one.
  if (day > 0) add(Left(QuestsIn(ThemeOf(role)->taskId), role.Of<ThemeDays>().today->handedIn));
  add(PassErrands(role));
  if (!quests.empty()) HandOut(session, role, quests);
  Advance(session, role);  // some are done already
}

}  // namespace

int StagesOfTrail(const Role& role) {
  const Trail& trail = role.Of<Trail>();
  // A stage counts as soon as its quests are handed in, even if it isn't opened yet: at stage 3
  // this gives 2 while quests are left and 3 after that. OfTrail, in contrast, waits for the
  // opening.
  return trail.stage - (trail.passed || LeftOf(trail).empty() ? 0 : 1);
}

bool HasPassedTrail(const Role& role) { return role.Of<Trail>().passed; }

void ServeTargets(GameServer& server) {
  server.OnRole({{ProtocolIn::CMD_GET_TASKREWARD, TakeGrowthReward}});
  server.OnRole(OpenStage);
  server.OnRole(TakeTrailReward);
  server.OnRole(TakeStep);
  server.OnRole(TakeThemeReward);
  server.OnRole(BuyThemeGift);
  server.OnRole(TakePassRewards);
  server.OnEntry(SendGrowthTasks);
  for (const auto tell : {SendTrail, SendTargets, SendTheme}) server.Follow(tell);
  server.OnDay(EndTargets);
  OnTurn(server, &ThemeDays::today, EndTheme);
  // SendPass stands first, so a new season has begun before GiveErrands looks at the quests.
  for (const auto act : {SendPass, GiveErrands}) {
    server.OnDay(act);
    OnLevelUp(act);
  }
  // Theme days change at midnight, so their quests need a round of their own besides that of the
  // game day.
  server.OnMidnight(GiveErrands);
  OnPayment(Paid);
  OnFinished(Finished);
  OnDeed(CountGrowth);
  OnAnyVictory(
      [](Session& session, Role& role, const G::DungeonPo&) { Advance(session, role, Deed::ActivityTypeNum, 0); });
  server.Every(1000, WatchPets);
  constexpr int kPowerOfTrail = 1400;
  AddStrength(OfTrail, kPowerOfTrail);
  server.OnPromotion([](Role& role) {
    // A promoted role is put in the middle of things: the second stage of the trail with two
    // quests handed in, and growth task 101 already claimed.
    role.Of<Trail>() = {.stage = 2, .handedIn = {5560110, 5560120}};
    role.Of<GrowthTasks>() = {.done = {{101, 1}, {102, 3}}, .taken = {101}};
    role.points[Points::EXPERIENC] = 30;
    role.points[Points::DARKSTEEL_EXP] = 350;
    role.points[Points::SEVEN_DAY_SCORE] = 120;
  });
}
