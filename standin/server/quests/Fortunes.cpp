/*
 * Keeps two independent stores for each role: a chain of fortune steps with a reward for each, and
 * a few pieces of hearsay that can be paid for and answered. The fortune step under way isn't
 * stored but worked out from the counts, and AdvanceFortune moves it on when a deed fits. TellLuck
 * has to run at entry before anything else touches the chain, as it makes the first draw. Hearsay
 * is gathered on the first listing of a day and after each renewal, and a paid piece stays in its
 * slot until it is answered.
 */
#include "standin/server/quests/Fortunes.h"

#include "config/define/SystemParamType.h"
#include "config/records/FortunePo.h"
#include "config/records/HearsayPo.h"
#include "config/records/SystemParamPo.h"
#include "features/quests/PersonLuckFortuneVO.h"
#include "features/quests/RumorProxy.h"
#include "standin/server/Belongings.h"
#include "standin/server/Today.h"
#include "standin/server/activities/Activities.h"
#include "util/Lists.h"

namespace {

using G::ITriggerTask;

// What is done of each step, and which fortune rewards it.
struct Luck {
  // Both arrays go by step: done counts the deeds, fortunes holds the id of the row that pays for
  // it. A draws of 0 means that nothing has been drawn yet.
  std::array<int, G::PersonLuckFortuneVO::kSteps> done{}, fortunes{};
  int draws = 0, chains = 0, status = ITriggerTask::kOffered;

  void Fields(auto& f) { f("done", done, "fortunes", fortunes, "draws", draws, "chains", chains, "status", status); }
};

// In the order of the table, which is the order of the steps. It needs at least as many rows as
// done has places, since both are read with the same index.
std::vector<G::Row<G::NewTaskPo>> Steps() {
  return G::Where(G::All<G::NewTaskPo>(), [](auto row) { return G::TaskType{row->taskType} == G::TaskType::Fortune; });
}

// The first step whose count is short of its need. With needs of 1, 3 and 1 and counts of 1, 2 and
// 0 that is step 1; when all are met it is the size of done, which is no valid step.
int StepOf(const Luck& luck) {
  const auto steps = Steps();
  int step = 0;
  while (step < std::ssize(luck.done) && luck.done.at(step) >= steps.at(step)->taskCondtionNum) ++step;
  return step;
}

// Nothing is random: the draw follows from how many there have been. With 10 fortunes the first
// draw takes places 2, 3 and 6, the second 4, 5 and 8. The counts and the status start afresh,
// while chains is kept.
void DrawLuck(Luck& luck) {
  const auto fortunes = G::All<G::FortunePo>();
  ++luck.draws;
  for (int i = 0; i < std::ssize(luck.fortunes); ++i) {
    luck.fortunes.at(i) = fortunes.at((luck.draws * 2 + i * i) % fortunes.size())->id;
  }
  luck.done = {};
  luck.status = ITriggerTask::kOffered;
}

// Three numbers go out for each step: the quest, its count and its fortune.
void TellLuck(Session& session, Role& role) {
  Luck& luck = role.Of<Luck>();
  if (luck.draws == 0) DrawLuck(luck);
  const auto steps = Steps();
  std::vector<Varint> numbers;
  for (int i = 0; i < std::ssize(luck.done); ++i) {
    numbers.insert(numbers.end(), {{steps.at(i)->id}, {luck.done.at(i)}, {luck.fortunes.at(i)}});
  }
  session.Answer(ProtocolOut::CMD_FORTUNE_INFO, numbers, Varint{luck.chains}, Varint{luck.status});
}

// The first draw must have been made by now. Were it left to the TellLuck below, it would put the
// status back to offered.
void BeginLuck(Session& session, Role& role, ByteArray&) {
  Luck& luck = role.Of<Luck>();
  if (luck.status == ITriggerTask::kRunning) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // A finished chain has all its counts full, so without a new draw StepOf would point past the
  // last step.
  if (luck.status == ITriggerTask::kFinished) DrawLuck(luck);
  luck.status = ITriggerTask::kRunning;
  TellLuck(session, role);
}

void RedrawLuck(Session& session, Role& role, ByteArray&) {
  Luck& luck = role.Of<Luck>();
  // Once the chain is running, its fortunes can't be exchanged for a price any more.
  if (luck.status != ITriggerTask::kOffered) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!Pay(session, role, G::Param(G::SystemParamType::Fortune_Fresh_Cost))) return;
  DrawLuck(luck);
  TellLuck(session, role);
}

// Works in any status, and what was done of the chain is lost with the draw.
void DropLuck(Session& session, Role& role, ByteArray&) {
  DrawLuck(role.Of<Luck>());
  TellLuck(session, role);
}

// Hearsay by its slot, and ventures by when they began.
struct News {
  // slots leads from a slot to a hearsay id, states from that id to how far it has come, and
  // ventures from the id to the second of its start.
  std::map<int, int> slots, states, ventures;
  // How often the news was renewed today; it also chooses the piece that Gather takes.
  Today<int> fresh;
  Today<bool> gathered;

  void Fields(auto& f) {
    f("slots", slots, "states", states, "ventures", ventures, "fresh", fresh, "gathered", gathered);
  }
};

constexpr int kSlotsOfNews = 3, kFreshNews = 5;

// Of each who has news to tell the next piece, unless the last one has been paid for.
void Gather(News& news) {
  // Each teller once, in the order of the table, so slot 1 belongs to the first of them, and fewer
  // than three tellers give fewer slots.
  std::vector<int> tellers;
  for (const auto row : G::All<G::HearsayPo>()) {
    if (std::ranges::count(tellers, row->cwNpcId) == 0) tellers.push_back(row->cwNpcId);
  }
  for (int slot = 1; slot <= std::min(kSlotsOfNews, static_cast<int>(tellers.size())); ++slot) {
    const auto pieces = G::Where(G::All<G::HearsayPo>(),
                                 [=, teller = tellers.at(slot - 1)](auto row) { return row->cwNpcId == teller; });
    // Creates the slot if it is new or was emptied by an answer.
    int& piece = news.slots[slot];
    if (G::ValueOr(news.states, piece) == G::RumorV2Svo::kActive) continue;
    // With three pieces the renewals 0 to 5 bring the places 0, 1, 2, 0, 1 and 2.
    piece = pieces.at(*news.fresh % pieces.size())->id;
  }
}

void TellNews(Session& session, Role& role) {
  News& news = role.Of<News>();
  // The exchange lets the first listing of the day gather, and the later ones show what is there.
  if (!std::exchange(*news.gathered, true)) Gather(news);
  std::vector<Varint> entries;
  for (const auto& [slot, id] : news.slots) entries.insert(entries.end(), {{id}, {slot}, {news.states[id]}});
  session.Answer(ProtocolOut::CMD_HEARSAY_LIST, Varint{0}, Varint{0}, Varint{kFreshNews - *news.fresh},
                 Short(news.slots.size()), entries);
}

void RenewNews(Session& session, Role& role, ByteArray&) {
  News& news = role.Of<News>();
  if (*news.fresh >= kFreshNews) return session.Refuse(ErrorCode::ERR_ACTIVITY_MAX_TIMES);
  const auto isPaid = [&](const auto& slot) { return G::ValueOr(news.states, slot.second) == G::RumorV2Svo::kActive; };
  // Empty slots are let through, so after answering everything the player can fill them again.
  if (!news.slots.empty() && std::ranges::all_of(news.slots, isPaid)) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);  // none would change
  }
  // Counted before the gathering, which would otherwise pick the same pieces again.
  ++*news.fresh;
  Gather(news);
  TellNews(session, role);
}

// "point|amount" for each slot.
void AskAround(Session& session, Role& role, ByteArray& command) {
  constexpr int kPrices = 478;
  const int id = command.ReadInt();
  News& news = role.Of<News>();
  // A piece that is in none of his slots can't be asked about.
  const auto slot = std::ranges::find(news.slots, id, [](const auto& entry) { return entry.second; });
  if (slot == news.slots.end()) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // Slots count from 1 and the prices from 0, so the parameter needs an entry for every slot.
  const auto price = G::ReadEntries<G::Reward>(G::Param(kPrices)).at(slot->first - 1);
  // Asking again about a piece already paid for costs nothing and gets the same answer.
  if (news.states[id] == G::RumorV2Svo::kUnqueried && !Pay(session, role, price.itemId, price.itemNum)) return;
  news.states[id] = G::RumorV2Svo::kActive;
  session.Answer(ProtocolOut::CMD_HEARSAY_QUERY, Varint{id}, Varint{G::RumorV2Svo::kActive});
}

void TellVentures(Session& session, Role& role) {
  std::vector<Varint> ventures;
  for (const auto& [id, start] : role.Of<News>().ventures) ventures.insert(ventures.end(), {{id}, {start}});
  // Two numbers for each venture, hence the half.
  session.Answer(ProtocolOut::CMD_VENTURE_INFO, Short(ventures.size() / 2), ventures);
}

// Whom the news is about thanks for an open ear: a venture begins.
void AnswerNews(Session& session, Role& role, ByteArray& command) {
  constexpr int kListens = 1;
  static constexpr char kThanks[] = "100001|2000,101001|2";
  const int id = command.ReadInt(), answer = command.ReadInt();
  News& news = role.Of<News>();
  if (news.states[id] != G::RumorV2Svo::kActive) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // The slot stays empty until the next gathering, and with the state gone the same piece has to
  // be paid for if it returns.
  std::erase_if(news.slots, [=](const auto& entry) { return entry.second == id; });
  news.states.erase(id);
  session.Answer(ProtocolOut::CMD_HEARSAY_CHOOSE, Varint{id});
  // Any other answer uses the news up without a venture or a gift.
  if (answer != kListens) return;
  news.ventures[id] = NowInSeconds();
  TellVentures(session, role);
  Give(session, role, kThanks);
}

}  // namespace

// Null unless the chain is running. The step is valid because AdvanceFortune ends the running
// status together with the last step.
G::Row<G::NewTaskPo> FortuneQuest(const Role& role) {
  const Luck& luck = role.Of<Luck>();
  return luck.status == ITriggerTask::kRunning ? Steps().at(StepOf(luck)) : nullptr;
}

void AdvanceFortune(Session& session, Role& role, G::TaskFinishCondi deed, int of) {
  constexpr int kActivity = 5112;
  const auto quest = FortuneQuest(role);
  // The object must match exactly; there is no value here that stands for any.
  if (!quest || G::TaskFinishCondi{quest->taskCondition} != deed || quest->para1 != of) return;
  Luck& luck = role.Of<Luck>();
  const int step = StepOf(luck);
  if (++luck.done.at(step) >= quest->taskCondtionNum) {
    Give(session, role, G::Find<G::FortunePo>(luck.fortunes.at(step))->award);
  }
  // Worked out again after the count has gone up, so it is true just when this deed completed the
  // last step.
  const bool isLast = StepOf(luck) == std::ssize(luck.done);
  if (isLast) ++luck.chains;
  // At the end the client hears twice: first the full counts with the chain still running, then
  // that it is finished.
  TellLuck(session, role);
  if (!isLast) return;
  luck.status = ITriggerTask::kFinished;
  TellLuck(session, role);
  CountActivity(session, role, kActivity);
}

void ServeFortunes(GameServer& server) {
  server.OnRole({
      {ProtocolIn::CMD_FORTUNE_ACC, BeginLuck},
      {ProtocolIn::CMD_FORTUNE_DROP, DropLuck},
      {ProtocolIn::CMD_FORTUNE_REFRESH, RedrawLuck},
      {ProtocolIn::CMD_HEARSAY_CHOOSE, AnswerNews},
      {ProtocolIn::CMD_HEARSAY_LIST, [](Session& s, Role& role, ByteArray&) { TellNews(s, role); }},
      {ProtocolIn::CMD_HEARSAY_QUERY, AskAround},
      {ProtocolIn::CMD_HEARSAY_REFRESH, RenewNews},
  });
  server.OnEntry(TellLuck);
  server.OnEntry(TellVentures);
  server.OnDay(TellNews);
}
