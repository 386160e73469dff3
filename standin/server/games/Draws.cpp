/*
 * Runs four games of chance, whose progress sits in one struct per game on the role. Requests come
 * in through the handlers that ServeDraws registers, and they check and charge before they draw. A
 * prize of the appraisal or the fortune draw is first noted in Winnings and handed over by a later
 * PayOut, so that the client can show it before it arrives. Payments feed the fortune draw, the
 * wheel and the offer together through CountPayment. When a week turns, rewards that were earned
 * but not fetched are posted to the role.
 */
#include "standin/server/games/Draws.h"

#include "config/Entries.h"
#include "config/define/SystemParamType.h"
#include "config/helpers/StringUtil.h"
#include "config/records/JinbaoshenfuPo.h"
#include "config/records/LuckDrawPo.h"
#include "config/records/LuckyChancePo.h"
#include "config/records/OpenSeverAppraisalPo.h"
#include "config/records/RechargePo.h"
#include "config/records/SystemParamPo.h"
#include "features/games/AppraisalVO.h"
#include "features/games/LuckDrawProxy.h"
#include "features/games/LuckyRoundTableProxy.h"
#include "features/items/ResourcePointType.h"
#include "net/messages/Games.h"
#include "standin/server/Belongings.h"
#include "standin/server/Dice.h"
#include "standin/server/Today.h"
#include "standin/server/events/Events.h"
#include "standin/server/recharge/Payments.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "util/Span.h"
#include "util/Text.h"

namespace {

using engine::New;
using G::Find;
using Points = G::ResourcePointType;
using namespace msg;

Dice dice(10);

// What a draw has won. The client shows it first, and whoever leaves before that has it at the next entry.
struct Winnings {
  // Entries of item and count in the text form that Give takes, as in "5|2,7|1". Empty when
  // nothing is owed.
  std::string items;

  void Fields(auto& f) { f("items", items); }
};

// Adds to what is already owed instead of replacing it. The first entry goes in bare and later
// ones bring their own comma, so 2 of item 5 and then 1 of item 7 make "5|2,7|1".
void Win(Role& role, int item, int count) {
  std::string& items = role.Of<Winnings>().items;
  items += G::Format(items.empty() ? "{0}|{1}" : ",{0}|{1}", item, count);
}

// The text is emptied before Give runs, so a second call, from the timer or from the next entry,
// does not pay the same prize again.
void PayOut(Session& session, Role& role) { Give(session, role, std::exchange(role.Of<Winnings>().items, {})); }

// The appraisal of a new server

using G::AppraisalVO;

// The wish is a plain number beside the dated fields, so it carries over from one week to the next
// while draws and rewards start anew. Rewards holds the indexes of the steps already taken.
struct Appraisals {
  Today<bool> free;  // is used up
  ThisWeek<int> draws;
  ThisWeek<std::set<int>> rewards;
  int wish = 0;

  void Fields(auto& f) { f("free", free, "draws", draws, "rewards", rewards, "wish", wish); }
};

// The first row is the one in use, so the table needs at least one.
G::Row<G::OpenSeverAppraisalPo> AppraisalRow() { return G::All<G::OpenSeverAppraisalPo>().front(); }

// 0 tells the client that the free draw can be had now. The flag says that it is used up, not that
// it is there.
int SecondsToFreeDraw(const Role& role) { return *role.Of<Appraisals>().free ? SecondsToNextDay() : 0; }

// How many draws each reward step needs: "10|30" gives 10 for step 0 and 30 for step 1. The same
// index picks the reward in AppraisalRewards.
std::vector<int> DrawsForRewards() { return G::text::Ints(AppraisalRow()->cumulativeFrequency, '|'); }

// Has five entries, in the order of the steps. DrawsForRewards must list five as well, since both
// are read with at() under one index and a missing entry throws.
std::vector<G::Cell> AppraisalRewards() {
  const auto row = AppraisalRow();
  return {row->cumulativeReward1, row->cumulativeReward2, row->cumulativeReward3, row->cumulativeReward4,
          row->cumulativeReward5};
}

engine::Ptr<GetOpenServerAppraisal> AppraisalState(const Role& role) {
  const Appraisals& own = role.Of<Appraisals>();
  GetOpenServerAppraisal state{AppraisalRow()->id, own.wish, *own.draws};
  for (int i = 0; const int needed : DrawsForRewards()) {
    // The step's index is the key in the set of taken rewards. Taken is tested before the draws,
    // as a taken step still meets its count and would otherwise show as ready again.
    const bool taken = (*own.rewards).contains(i++);
    state.rewards.push_back(taken                  ? AppraisalVO::kTaken
                            : *own.draws >= needed ? AppraisalVO::kReady
                                                   : AppraisalVO::kNotYet);
  }
  return New<GetOpenServerAppraisal>(state);
}

// The time left goes out in whole hours, and the division drops the rest.
S2CGetOpenServerAppraisal TellAppraisal(const Role& role, const C2SGetOpenServerAppraisal&) {
  return {SecondsToNextWeek() / G::span::kHour, false, AppraisalState(role)};
}

// Each draw brings the best prize nearer, which comes at the latest with a full wish.
int DrawSlot(Appraisals& own) {
  // With 10 for each draw, 99 draws without the best prize bring the wish to 990, and the
  // hundredth reaches 1000 and takes slot 0 without a roll.
  constexpr int kFullWish = 1000, kEachDraw = 10, kBest = 0;
  own.wish += kEachDraw;
  const int slot = own.wish >= kFullWish ? kBest : dice(0, AppraisalVO::kSlots - 1);
  // A best prize that came by luck empties the wish just as a full one does.
  if (slot == kBest) own.wish = 0;
  return slot;
}

// The order matters: the count and the room are checked before the free draw is used up or
// anything is paid, so a refusal there costs the player nothing.
void Appraise(Session& session, Role& role, const C2SDoAppraisalReady& asked) {
  constexpr int kMany = 10, kPriceOfMany = 9;
  const AppraisalVO appraisal{AppraisalRow()};
  Appraisals& own = role.Of<Appraisals>();
  if (asked.count != 1 && asked.count != kMany) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!HasRoom(session, role)) return;
  // The count is tested first, so a draw of ten leaves the free one untouched. The exchange marks
  // it as used and returns what it was before, which makes the first single draw of the day free
  // and the next one paid.
  const bool isFree = asked.count == 1 && !std::exchange(*own.free, true);
  const auto& [token, price] = appraisal.Token();
  // Ten draws cost as much as nine: at a price of 20 that is 180 instead of 200.
  if (!isFree && !Pay(session, role, token, price * (asked.count == 1 ? 1 : kPriceOfMany))) return;
  // Hands over what an earlier draw still owes, before the loop adds the new prizes to the same
  // text.
  PayOut(session, role);
  S2CDoAppraisalReady won;
  for (int i = 0; i < asked.count; ++i) {
    // The slot is an index into the prize list, so the best prize has to stand first there.
    const auto& [item, count, kind, place] = appraisal.GetPrize().at(DrawSlot(own));
    won.rewardType.push_back(kind);
    won.rewardItemId.push_back(place);
    Win(role, item, count);
  }
  *own.draws += asked.count;
  // The prizes are only shown here. They stay in Winnings until the client asks for them, which
  // GrantAppraisal answers.
  session.Answer(won);
}

// The second half of a draw: it pays what Appraise has noted and sends the new counts. Without a
// draw before it there is nothing to pay, and it just refreshes the client.
void GrantAppraisal(Session& session, Role& role, const C2SDoAppraisal&) {
  PayOut(session, role);
  session.Answer(S2CDoAppraisal{AppraisalState(role), SecondsToFreeDraw(role)});
}

// The bounds are tested before at() reads the threshold, so an index out of range is refused and
// does not throw.
void TakeAppraisalReward(Session& session, Role& role, const C2SGetReward& asked) {
  const auto rewards = AppraisalRewards();
  Appraisals& own = role.Of<Appraisals>();
  if (asked.index < 0 || asked.index >= std::ssize(rewards) || *own.draws < DrawsForRewards().at(asked.index)) {
    return session.Refuse(ErrorCode::ERR_APPRAISAL_UNCANREWARD);
  }
  // Claim gets the week's set of taken steps along with the reward, and the client hears of
  // success only when Claim returns true.
  if (Claim(session, role, *own.rewards, asked.index, rewards.at(asked.index))) {
    session.Answer(S2CGetReward{AppraisalRow()->id, asked.index});
  }
}

// What a week's draws have earned, and nobody has fetched.
void EndAppraisal(Role& role, const int& draws) {
  // The week has already turned, so the taken steps come from the last week's set. No set counts
  // as nothing taken.
  const auto taken = role.Of<Appraisals>().rewards.TakeLast().value_or(std::set<int>());
  Unclaimed left;
  for (int i = 0; const int needed : DrawsForRewards()) {
    // The draws are those of the ended week, handed in by OnTurn. With 30 of them and steps at 10,
    // 30 and 50, the first two count as earned.
    left.Add(taken, i, draws >= needed, AppraisalRewards().at(i));
    ++i;
  }
  left.PostTo(role, "鉴宝奖励", "上周你尚有鉴宝奖励未领，特此送上。");
}

// Only echoes the choice back; nothing is kept on the role.
S2CAutoUseOpenAppraisal SetAutoUse(const Role&, const C2SAutoUseOpenAppraisal& asked) { return {asked.isAutoUse}; }

// The fortune draw of the week

struct Treasury {
  static constexpr int kActivity = 1;

  // The count of draws is also the index of the next tier. What was paid decides which rewards can
  // be claimed, not whether a draw is allowed.
  ThisWeek<int> draws, paid;  // yuan
  ThisWeek<std::set<int>> rewards;

  void Fields(auto& f) { f("draws", draws, "paid", paid, "rewards", rewards); }
};

// Shared by the whole realm, the oldest first.
struct Winners {
  std::vector<ZhaocaiRecordMsg> latest;

  void Fields(auto& f) { f("latest", latest); }
};

// Each can be drawn once, from the first to the last. None when all are.
G::Row<G::LuckDrawPo> NextTier(const Role& role) {
  // After 2 draws the tier at index 2 is next. Once the count reaches the number of tiers the row
  // is empty, and callers must test it.
  const auto tiers = G::All<G::LuckDrawPo>();
  const auto done = static_cast<std::size_t>(*role.Of<Treasury>().draws);
  return done < tiers.size() ? tiers.at(done) : G::Row<G::LuckDrawPo>();
}

std::vector<JinbaoShenfuList> TreasuryRewards(const Role& role) {
  using Draw = G::LuckDrawProxy;
  // Completes the two states of LuckDrawProxy. It is tested first, as a claimed reward still meets
  // its price.
  constexpr int kClaimed = 2;
  const int paid = *role.Of<Treasury>().paid;
  const std::set<int> taken = *role.Of<Treasury>().rewards;
  std::vector<JinbaoShenfuList> rewards;
  for (const auto& row : Draw::GetJinbaoshenfuPos(Treasury::kActivity)) {
    rewards.push_back({row->id, taken.contains(row->id) ? kClaimed
                                : paid >= row->price    ? Draw::kClaimable
                                                        : Draw::kNotMet});
  }
  return rewards;
}

S2CZhaocaijinbaoInfo TellTreasury(const Role& role, const C2SGetZhaocaijinbaoInfo&) {
  const auto tier = NextTier(role);
  // When all tiers are drawn the id is 0, but the records shown are those of the last tier, so the
  // list does not go blank.
  const int id = tier ? tier->id : 0, shown = tier ? id : G::All<G::LuckDrawPo>().back()->id;
  return {.id = Treasury::kActivity,
          .luckId = id,
          .endPlusTime = SecondsToNextWeek(),
          .chargeValue = *role.Of<Treasury>().paid,
          .shenfulist = TreasuryRewards(role),
          .record = G::Where(Realm().Of<Winners>().latest, [shown](const auto& won) { return won.luckId == shown; })};
}

// Picks one of the listed texts and only then turns it into a number.
float DrawMultiple(const G::LuckDrawPo& tier) {
  const auto multiples = G::StringUtil::SplitOften1(tier.multiple);
  return G::text::Float(dice.Of(multiples));
}

// The common people have tried their luck, too.
void FillWinners() {
  // Runs only while the list is empty, so real winners are not mixed with new ones at the next
  // entry. Each common person gets a roll of one in three for each tier.
  constexpr int kSome = 3;
  auto& latest = Realm().Of<Winners>().latest;
  if (!latest.empty()) return;
  for (const auto tier : G::All<G::LuckDrawPo>()) {
    for (const auto& one : People()) {
      if (one->common && dice(1, kSome) == 1) latest.push_back({one->name, tier->id, DrawMultiple(*tier)});
    }
  }
}

// The client names the tier it means. After a draw the next tier is due, so a request repeated for
// the old one is refused and not charged.
void DrawFortune(Session& session, Role& role, const C2SDoZhaocaijinbao& asked) {
  constexpr int kMostWinners = 60, kUntilItRests = 2500;  // milliseconds
  const auto tier = NextTier(role);
  if (!tier || tier->id != asked.luckId) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  const auto [item, count] = G::ReadEntry<G::Reward>(tier->item);
  // Checked before the ingots are paid, as they go first and would be gone if the item then turned
  // out to be missing.
  if (Held(role, item) < count) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!Pay(session, role, Points::SILVERINGOT, tier->price) || !Pay(session, role, item, count)) return;
  const float multiple = DrawMultiple(*tier);
  // Counted before the answers go out, so that TellTreasury already names the next tier.
  ++*role.Of<Treasury>().draws;
  // The multiple applies to the whole price, and the fraction is cut off: a price of 88 at 1.5
  // wins 132, and one of 25 at 1.5 wins 37.
  Win(role, Points::SILVERINGOT, static_cast<int>(static_cast<float>(tier->price) * multiple));
  session.Answer(S2CDoZhaocaijinbao{tier->id, multiple});
  session.Answer(TellTreasury(role, {}));
  // The prize waits 2.5 seconds, until the client's wheel has come to rest. It is already in
  // Winnings by then, so it is not lost if this call does not come. The record is copied into the
  // call, but session and role are held by reference.
  session.After(kUntilItRests, [&session, &role, won = ZhaocaiRecordMsg{role.name, tier->id, multiple}] {
    PayOut(session, role);
    auto& latest = Realm().Of<Winners>().latest;
    latest.push_back(won);
    // One came in, so at most one goes out, and it is the oldest.
    if (latest.size() > kMostWinners) latest.erase(latest.begin());
    for (const SessionPtr& player : Playing()) player->Answer(S2CBroadZhaocaiReward{New<ZhaocaiRecordMsg>(won)});
    if (!NextTier(role)) session.Answer(TellTreasury(role, {}));  // he hears news of the next tier alone
  });
}

// Here the key of a taken reward is the id of its row, not an index as in the appraisal. An
// unknown id is refused like one that is not yet paid for.
void TakeTreasuryReward(Session& session, Role& role, const C2SGetjinbaoshenfuReward& asked) {
  const auto row = Find<G::JinbaoshenfuPo>(asked.shenfuId);
  Treasury& own = role.Of<Treasury>();
  if (!row || *own.paid < row->price) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (Claim(session, role, *own.rewards, row->id, row->reward)) {
    session.Answer(S2CGetjinbaoshenfuReward{TreasuryRewards(role)});
  }
}

// What a week's payments have earned, and nobody has fetched.
void EndTreasury(Role& role, const int& paid) {
  const auto taken = role.Of<Treasury>().rewards.TakeLast().value_or(std::set<int>());
  Unclaimed left;
  for (const auto& row : G::LuckDrawProxy::GetJinbaoshenfuPos(Treasury::kActivity)) {
    // Uses the same test as TakeTreasuryReward, but on the ended week's sum that OnTurn hands in.
    left.Add(taken, row->id, paid >= row->price, row->reward);
  }
  left.PostTo(role, "招财进宝奖励", "上周你尚有充值所得的神符未领，特此送上。");
}

// The lucky wheel, which gives back a part of the next payment

struct Wheel {
  // Turned and exchanged are kept apart because the rate is won first and used later, by a
  // payment.
  ThisWeek<int> rate;  // percent
  ThisWeek<bool> turned, exchanged;

  void Fields(auto& f) { f("rate", rate, "turned", turned, "exchanged", exchanged); }
};

void TellWheel(Session& session, const Role& role) {
  constexpr Varint kOpen{1};
  const Wheel& wheel = role.Of<Wheel>();
  session.Answer(ProtocolOut::CMD_LUCKYWHEEL_INFO, kOpen, Varint{*wheel.turned}, Varint{*wheel.rate},
                 Varint{*wheel.exchanged});
}

void TurnWheel(Session& session, Role& role, ByteArray&) {
  Wheel& wheel = role.Of<Wheel>();
  // The flag is set by the test itself, so a second turn in the same week is refused and the rate
  // stays.
  if (std::exchange(*wheel.turned, true)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // Draws twice: first a slot, then one of the rates within it. From "5|10,20|30" it may take
  // "20|30" and then 30.
  const auto slots = G::StringUtil::Split(G::Param(G::SystemParamType::Lucky_Round_Table).Text(), ',');
  const auto rates = G::text::Ints(dice.Of(slots), '|');
  *wheel.rate = dice.Of(rates);
  session.Answer(ProtocolOut::CMD_LUCKYWHEEL_START, Varint{*wheel.rate});
  TellWheel(session, role);
}

// The lucky offer, another one each day

struct Chance {
  // A moment, not a length of time, so the offer runs on while the player is away.
  Today<int> ends;  // its second, 0 until the player has looked
  // Set both when the offer is bought and when its time is up.
  Today<bool> closed;

  void Fields(auto& f) { f("ends", ends, "closed", closed); }
};

// The offers take turns by the day: with 7 of them, day 9 shows the one at index 2. A closed offer
// gives an empty row, which callers must test.
G::Row<G::LuckyChancePo> ChanceOf(const Role& role) {
  if (*role.Of<Chance>().closed) return {};
  const auto offers = G::All<G::LuckyChancePo>();
  return offers.at(static_cast<std::size_t>(GameDay()) % offers.size());
}

void CloseChance(Session& session, Role& role, int reason) {
  *role.Of<Chance>().closed = true;
  session.Answer(S2CCloseLuckyChance{reason});
}

void TellChance(Session& session, Role& role) {
  constexpr int kTooLate = 1, kSecond = 1000;
  const auto offer = ChanceOf(role);
  // That it was bought may have gone down with the line.
  if (!offer) return session.Answer(S2CCloseLuckyChance{kTooLate});
  // While the offer has not been looked at, ends is 0 and left is a large negative number. That is
  // why ends is tested before left is used.
  const int ends = *role.Of<Chance>().ends, left = ends - NowInSeconds();
  if (ends != 0 && left <= 0) return CloseChance(session, role, kTooLate);
  session.Answer(S2CRefreshLuckyChance{.plusTime = ends == 0 ? 0 : left, .luckyChanceId = offer->id});
  // The timer comes back to this method, which then finds the time run out and closes the offer.
  // With 30 seconds left it waits 30000 milliseconds.
  if (ends != 0) session.After(left * kSecond, [&session, &role] { TellChance(session, role); });
}

void LookAtChance(Session& session, Role& role, const C2SOpenLuckyChance&) {
  const auto offer = ChanceOf(role);
  if (!offer) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // A reference, so the first look writes the end into the role. Looking again finds it set and
  // does not prolong the offer.
  int& ends = *role.Of<Chance>().ends;
  if (ends == 0) ends = NowInSeconds() + offer->countDown;
  TellChance(session, role);
}

// What a payment does for all of them.
void CountPayment(Session& session, Role& role, const G::RechargePo& product) {
  constexpr int kBought = 2, kPercent = 100;
  const int yuan = G::text::Int(product.price);
  *role.Of<Treasury>().paid += yuan;
  session.Answer(TellTreasury(role, {}));
  // Only the product that belongs to today's offer buys it, and it does so even if the player has
  // not looked at the offer yet. Closing it keeps a second payment from bringing the item again.
  if (const auto offer = ChanceOf(role); offer && offer->rechargeKeyID == product.KeyID) {
    Give(session, role, offer->itemId);
    CloseChance(session, role, kBought);
  }
  Wheel& wheel = role.Of<Wheel>();
  // The rate is tested first, so a payment whose rate has no slot does not use up the week's
  // exchange.
  if (G::LuckyRoundTableProxy::calSlotByRate(*wheel.rate) > 0 && !std::exchange(*wheel.exchanged, true)) {
    // Divided last, as a rate below 100 would become 0 in whole numbers. For 30 yuan at 20 percent
    // this gives 6 times kJade.
    Give(session, role, Points::SILVERINGOT, yuan * kJade * *wheel.rate / kPercent);
    TellWheel(session, role);
  }
}

void TellDraws(Session& session, Role& role) {
  FillWinners();
  // Pays what a player won but left before receiving.
  PayOut(session, role);
  session.Answer(S2COpenServerAppraisal{{{AppraisalRow()->id}}, SecondsToFreeDraw(role)});
  session.Answer(S2CZhaocaijinbao{{Treasury::kActivity}});
  TellWheel(session, role);
  TellChance(session, role);
}

}  // namespace

void ServeDraws(GameServer& server) {
  server.OnRole(TellAppraisal);
  server.OnRole(Appraise);
  server.OnRole(GrantAppraisal);
  server.OnRole(TakeAppraisalReward);
  server.OnRole(SetAutoUse);
  server.OnRole(TellTreasury);
  server.OnRole(DrawFortune);
  server.OnRole(TakeTreasuryReward);
  server.OnRole(LookAtChance);
  server.OnRole({{ProtocolIn::CMD_LUCKYWHEEL_START, TurnWheel}});
  OnPayment(CountPayment);
  server.OnDay(TellDraws);
  // The handler gets the ended week's value of the field named here, and fetches the matching set
  // of rewards itself.
  OnTurn(server, &Appraisals::draws, EndAppraisal);
  OnTurn(server, &Treasury::paid, EndTreasury);
  server.OnPromotion([](Role& role) {
    constexpr int kToken = 107902, kCharm = 107901;
    Pack(role, {{kToken, 12}, {kCharm, 4}});
  });
}
