
/*
 * Keeps one shared ground for each guild whose member has come in while the activity is open, and
 * leads it through numbered states: questions, dice, their result, prizes. Enter lights the fire
 * on demand, the arrival handler shows it to the newcomer, and Answer, Drink and Roll change the
 * Guest and Fire records. Watch runs once a second, compares the state by the clock with the
 * stored one, and on a change tells the guests and pays out. Functions that dereference FireOf
 * unchecked need a role who stands on a fire's ground. When the time is up, Watch disperses the
 * grounds and empties the map.
 */
#include "config/records/GameSystemPo.h"
#include "config/records/QuestionBankPo.h"
#include "config/records/SystemParamPo.h"
#include "features/activities/ActivityId.h"
#include "features/guildbattles/FactionBonfireProxy.h"
#include "features/items/ResourcePointType.h"
#include "net/messages/GuildBattles.h"
#include "standin/server/Belongings.h"
#include "standin/server/Dice.h"
#include "standin/server/Pay.h"
#include "standin/server/Tables.h"
#include "standin/server/activities/Activities.h"
#include "standin/server/guildbattles/GuildBattles.h"
#include "standin/server/teams/Teams.h"
#include "util/Lists.h"
#include "util/Text.h"

// The guild's bonfire: whoever sits there gains experience, answers questions, drinks, and rolls the dice at the end.

namespace {

using State = G::FactionBonfireProxy::BonFireState;
using Points = std::array<int, 3>;  // of the three dice

constexpr int kSecond = 1000;

// The -1 matches no state by the clock, as those start at 0, so a fresh guest counts as not having
// answered. Dice that are all zero mean that it hasn't thrown yet.
struct Guest {
  int right = 0, answered = -1;  // the last question that it has answered
  bool drunk = false;
  Points dice{};
};

// The state is the one that Watch has last acted on, or that was current when the fire was lit. It
// may lag behind the clock until the next tick.
struct Fire {
  std::shared_ptr<Ground> ground;
  int state = -1, bonus = 0;  // in hundredths of a percent
  std::size_t people = 0;     // as all were told last
  bool raided = false;
  std::map<std::int64_t, Guest> guests;
};

std::map<int, Fire> fires;  // by guild

// The order matters: each value is used as the index of a field within the one parameter row that
// Param reads.
enum Rule { kInterval, kDrinkBonus, kHighestBonus, kDrinkPrice, kRightForDice };
int Param(Rule field) {
  constexpr int kRules = 147;
  return G::ParamInt(kRules, field);
}

// The guild number alone isn't enough, so the grounds are compared too: a role on another ground
// of the same guild is not at the fire. Null for a role without a ground.
Fire* FireOf(const Role& role) {
  const auto found = fires.find(role.ground ? role.ground->guild : 0);
  const bool there = found != fires.end() && found->second.ground == role.ground;
  return there ? &found->second : nullptr;
}

// The timeline, in seconds since the fire was lit.

int SecondsLeft() {
  // Rounds up, so that 0 comes only when the time has really run out: with 1,500 ms left it gives
  // 2, with 1 ms left still 1. Watch takes 0 as the sign to close the fires.
  const auto hours = OpeningNow(G::ActivityId::kGuildBonfire);
  return hours ? static_cast<int>((hours->ends - Now() + kSecond - 1) / kSecond) : 0;
}

// Counted back from the planned length, so all fires share one timeline, however late a guild's
// first member comes in. Once the activity is closed, this equals the whole length.
int Elapsed() { return G::Find<G::GameSystemPo>(G::ActivityId::kGuildBonfire)->lastTime - SecondsLeft(); }

const std::vector<int>& Moments() {
  constexpr int kParam = 166;
  static const std::vector<int> moments = G::text::Ints(G::Param(kParam), '|');
  return moments;
}

// The state is the number of moments already reached. With moments 60|90, second 59 gives 0,
// second 60 gives 1 and second 90 gives 2. The moments have to be in ascending order for this
// search.
int StateNow() {
  const auto next = std::ranges::upper_bound(Moments(), Elapsed());
  return static_cast<int>(next - Moments().begin());
}

// A state lasts until the moment with its own number. The last state has no such moment and gives
// 0.
int SecondsOfState(int state) { return state < std::ssize(Moments()) ? Moments().at(state) - Elapsed() : 0; }

// The questions.

G::Row<G::QuestionBankPo> Question(int number) {
  // Numbers start at 1 and wrap round: with 8 guild questions, number 9 is the first one again.
  // There must be at least one, as their count is the divisor.
  const auto all = G::Where(G::All<G::QuestionBankPo>(), [](const auto& row) { return row->isGuildQuestion == 1; });
  return all.at((number - 1) % all.size());
}

constexpr int kMembers = 12803085, kLevel = 12803084;

// Two questions ask about the guild itself, so their answers are taken from it at the moment of
// the call and may change while the question is open. The others have a fixed text.
std::string RightAnswer(const Guild& guild, const G::QuestionBankPo& question) {
  if (question.questionId == kLevel) return std::to_string(guild.level);
  if (question.questionId == kMembers) return std::to_string(guild.members.size());
  return TextOf(question.answerId);
}

// What the guests are told.

void TellState(Session& session, Role& role) {
  Fire& fire = *FireOf(role);
  // Past the dice result a state has no countdown or question, so its number goes out alone.
  if (fire.state > State::DiceResult) return session.Answer(ProtocolOut::CMD_GUILDFIRE_STATE, fire.state);
  const bool asks = fire.state >= State::Question1 && fire.state <= State::Question10;
  const auto question = asks ? Question(fire.state) : nullptr;
  const Guild& guild = GuildOf(role);
  session.Answer(ProtocolOut::CMD_GUILDFIRE_STATE, fire.state, SecondsOfState(fire.state), fire.guests[role.id].right,
                 question ? question->id : 0,
                 question && question->questionId == kMembers ? RightAnswer(guild, *question) : "");
}

void TellFire(Session& session, Role& role) {
  const Fire& fire = *FireOf(role);
  // The head count is taken afresh here, not from fire.people. States outside the questions are
  // squeezed into 0 to Question10, so a later one is reported as Question10.
  session.Answer(ProtocolOut::CMD_GUILDFIRE_LEFTTIME, SecondsLeft(), static_cast<int>(Present(*role.ground).size()),
                 fire.bonus, std::clamp(fire.state, 0, int{State::Question10}));
}

// What they do.

Points Throw() {
  // Static, so that successive throws go on with one Dice instead of starting a new one with the
  // same argument each time.
  static Dice dice(7);
  return {dice(1, 6), dice(1, 6), dice(1, 6)};
}

// Common members sit there already, and know the answers.
void Light(const Guild& guild, const std::shared_ptr<Ground>& ground) {
  // A fire lit late starts in the current state, so Watch won't announce that state or pay for it;
  // the guests learn of it on arrival. The ground must get its guild number as well, or FireOf
  // would never find this fire.
  Fire& fire = fires[guild.id] = {.ground = ground, .state = StateNow()};
  ground->guild = guild.id;
  float aside = -2;
  for (const auto& [id, member] : guild.members) {
    Role* one = Known(id);
    if (!one || !one->common || one->camp != 0 || IsAwayWithPlayer(*one)) continue;
    // They get just enough right answers to be allowed the dice, and their throw is made in
    // advance. It shows among the results later without any request from them.
    fire.guests[id] = {.right = Param(kRightForDice), .dice = Throw()};
    Settle(*one, ground->scene, Arrival(ground->scene) + engine::Vector3{aside, 0, 3}, ground);
    aside = -aside;
  }
}

void Enter(Session& session, Role& role, ByteArray&) {
  constexpr int kSceneParam = 168;
  const Guild* guild = OwnGuild(session, role);
  if (!guild) return;
  if (!IsUnderWay(G::ActivityId::kGuildBonfire)) return session.Refuse(ErrorCode::ERR_ENTER_BONFIRE_FIRE);
  // A member who is already at the fire gets the figures again and isn't moved.
  if (FireOf(role)) return TellFire(session, role);
  if (IsAside(role)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // The first member to come lights the fire, and those after him join the same ground.
  if (!fires.contains(guild->id)) Light(*guild, OpenGround(G::ParamInt(kSceneParam)));
  const auto& ground = fires.at(guild->id).ground;
  GoAside(role, ground->scene, Arrival(ground->scene), ground);
}

void Answer(Session&, Role& role, ByteArray& command) {
  const int number = command.ReadInt();
  command.ReadInt();  // whether the client holds it for right
  const std::string answer = command.ReadString();
  Fire* fire = FireOf(role);
  // An answer counts only while its question is the current state, so one that comes late, after
  // Watch has moved on, is dropped without a reply.
  if (!fire || number != fire->state || number > State::Question10) return;
  Guest& guest = fire->guests[role.id];
  // The number is stored before the answer is judged, so a wrong first try uses up the question
  // too, and a second one changes nothing and is told to nobody.
  if (std::exchange(guest.answered, number) == number) return;
  const auto question = Question(number);
  guest.right += answer == RightAnswer(GuildOf(role), *question);
  for (const Role* one : Present(*role.ground)) {
    if (one != &role) Tell(one->id, msg::S2CGuildFireAnswer{question->id, role.id, role.name, answer});
  }
}

// 0 when nothing is in the way of a drink.
int Obstacle(const Role& role, const Fire& fire) {
  enum { kHasDrunk = 1, kNoMoreBonus, kTooPoor };
  // The checks go in this order, and the first that fails is the reason that the client gets.
  // ValueOr reads without adding a guest to the map.
  if (G::ValueOr(fire.guests, role.id).drunk) return kHasDrunk;
  if (fire.bonus >= Param(kHighestBonus)) return kNoMoreBonus;
  return Held(role, G::ResourcePointType::COPPER) < Param(kDrinkPrice) ? kTooPoor : 0;
}

void Drink(Session& session, Role& role, ByteArray&) {
  enum { kRefused, kDone };
  Fire* fire = FireOf(role);
  if (!fire) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (const int reason = Obstacle(role, *fire)) {
    return session.Answer(ProtocolOut::CMD_GUILDFIRE_DRINK, int{kRefused}, reason);
  }
  // The result needn't be looked at, as Obstacle has just made sure that the price can be paid.
  Pay(session, role, G::ResourcePointType::COPPER, Param(kDrinkPrice));
  fire->guests[role.id].drunk = true;
  fire->bonus += Param(kDrinkBonus);
  session.Answer(ProtocolOut::CMD_GUILDFIRE_DRINK, int{kDone}, 0);
  ShowOn(*role.ground, Packet(ProtocolOut::CMD_GUILDFIRE_DRINK_RATE, role.name, fire->bonus));
  // The bonus belongs to the whole fire, not to the one who drank, so everybody present gets the
  // new figure.
  TellEach(*role.ground, TellFire);
}

void Roll(Session& session, Role& role, ByteArray&) {
  Fire* fire = FireOf(role);
  const bool may = fire && fire->state == State::Dice && fire->guests[role.id].right >= Param(kRightForDice);
  if (!may) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  Points& dice = fire->guests[role.id].dice;
  // Points are thrown once and kept, so another request in the same state returns the same three
  // numbers.
  if (dice.front() == 0) dice = Throw();
  session.Answer(ProtocolOut::CMD_GUILDFIRE_DICENUMBER, dice.at(0), dice.at(1), dice.at(2));
}

// The best of the others.
void TellRolls(Session& session, Role& role) {
  std::vector<std::pair<int, const Role*>> rolls;
  const Fire& fire = *FireOf(role);
  const auto points = [](const Points& dice) { return dice.at(0) + dice.at(1) + dice.at(2); };
  for (const auto& [id, guest] : fire.guests) {
    if (id != role.id && guest.dice.front() > 0 && Known(id)) rolls.push_back({points(guest.dice), Known(id)});
  }
  // The highest sum comes first. Equal sums stay in the order of the role ids, since the map was
  // walked that way and the sort is stable.
  std::ranges::stable_sort(rolls, std::greater(), [](const auto& roll) { return roll.first; });
  std::vector<ByteArray> rows;
  for (const auto& [sum, one] : rolls) {
    const Points& dice = fire.guests.at(one->id).dice;
    rows.push_back(Bytes(one->name, dice.at(0), dice.at(1), dice.at(2)));
  }
  session.Answer(ProtocolOut::CMD_GUILDFIRE_DICERANK, 0, static_cast<int>(rows.size()), rows);
}

// More for each right answer, and for each point of the dice. Who has just lost his line has it as he is back.
void Reward(const Fire& fire) {
  constexpr int kEach = 10;
  for (const auto& [id, guest] : fire.guests) {
    Role* role = Known(id);
    // Guests who have left the ground by now get nothing, however well they answered.
    if (!role || role->ground != fire.ground) continue;
    const int points = guest.right + guest.dice.at(0) + guest.dice.at(1) + guest.dice.at(2);
    // The points are copied, since the fire may be gone when this runs. With 5 right answers and
    // dice 3, 4 and 6 that is 18 points, so 180. The contribution is given even on a later day,
    // but the activity is counted only on the day it took place.
    TellOnceThere(*role, [points, day = GameDay()](Session& session, Role& rewarded) {
      Give(session, rewarded, G::ResourcePointType::GAMGCONTRIBUTION, points * kEach);
      if (day == GameDay()) CountActivity(session, rewarded, G::ActivityId::kGuildBonfire);
    });
  }
}

void Warm(Session& session, Role& role) {
  constexpr int kWhole = 10'000;
  const int gain = pay::ShareOfLevel(role.level, pay::kWarmth);
  // With a gain of 200 and a bonus of 1,500, which is 15 percent, this gives 200 + 30 = 230. The
  // division comes last, so small bonuses aren't rounded away early.
  Give(session, role, G::ResourcePointType::EXPERIENCE, gain + gain * FireOf(role)->bonus / kWhole);
}

constexpr int kRobber = 204011101;

// Once the prizes are given, robbers come for them. They see whoever stands at the fire.
void ShareSpoils(Role& killer, int) {
  constexpr int kContribution = 5;
  // This happens at every kill, so whoever stays for all eight robbers gets the contribution eight
  // times, no matter who strikes.
  TellEach(*killer.ground, [](Session& session, Role& role) {
    Give(session, role, G::ResourcePointType::GAMGCONTRIBUTION, kContribution);
    CountActivity(session, role, G::ActivityId::kBonfireRobbers);
  });
  const auto stands = [](const Creature& one) { return one.row == kRobber && one.health > 0; };
  if (std::ranges::any_of(killer.ground->creatures, stands)) return;
  // Nobody need come any more.
  TellGuild(GuildNumbered(killer.ground->guild), ProtocolOut::CMD_ACTIVITY_CLOSE,
            Varint{G::ActivityId::kBonfireRobbers});
}

void Raid(Fire& fire) {
  constexpr int kRobbers = 8;
  constexpr float kApart = 3, kAway = 4;
  fire.raided = true;
  fire.ground->killed = ShareSpoils;
  ShowOn(*fire.ground, Packet(ProtocolOut::CMD_MARQUEE_MSG, "强盗来袭，就在篝火后面"));
  for (int i = 0; i < kRobbers; ++i) {
    // Two rows of four: aside runs through -4.5, -1.5, 1.5 and 4.5, and the second row stands 3
    // further back. Robber 5, for example, gets -1.5 aside and 4 + 3 = 7 behind.
    const float aside = static_cast<float>(i % 4) * kApart - 1.5f * kApart, behind = static_cast<float>(i / 4) * kApart;
    AddCreature(*fire.ground,
                {.row = kRobber, .place = Arrival(fire.ground->scene) + engine::Vector3{aside, 0, kAway + behind}});
  }
}

void CountPeople(Fire& fire) {
  const std::size_t people = Present(*fire.ground).size();
  // Tells the guests only when the number differs from the one told last, not at every tick.
  if (std::exchange(fire.people, people) != people) TellEach(*fire.ground, TellFire);
}

void Watch() {
  const bool over = SecondsLeft() == 0;
  for (auto& [guild, fire] : fires) {
    if (over) {
      Disperse(*fire.ground);
      continue;
    }
    CountPeople(fire);
    if (!fire.raided && IsUnderWay(G::ActivityId::kBonfireRobbers)) Raid(fire);
    // What follows runs once per change. The rolls go out before the state that shows them, and
    // the prizes after the guests have been told of theirs.
    if (std::exchange(fire.state, StateNow()) == StateNow()) continue;
    if (fire.state == State::DiceResult) TellEach(*fire.ground, TellRolls);
    TellEach(*fire.ground, TellState);
    if (fire.state == State::SendAward) Reward(fire);
  }
  // Cleared after the loop, once each ground has been dispersed, so that the next opening starts
  // with new fires.
  if (over) return fires.clear();
  // Experience comes at whole multiples of the interval, which must not be 0. This counts on Watch
  // running once in each second.
  if (Elapsed() % Param(kInterval) != 0) return;
  for (const auto& [guild, fire] : fires) TellEach(*fire.ground, Warm);
}

}  // namespace

void ServeBonfire(GameServer& server) {
  server.OnRole({{ProtocolIn::CMD_GUILDFIRE_ANSWER_RIGHT, Answer},
                 {ProtocolIn::CMD_GUILDFIRE_DICENUMBER, Roll},
                 {ProtocolIn::CMD_GUILDFIRE_DRINK, Drink},
                 {ProtocolIn::CMD_GUILDFIRE_ENTER_LAND, Enter}});
  server.OnArrival([](Session& session, Role& role) {
    Fire* fire = FireOf(role);
    if (!fire) return;
    TellFire(session, role);
    // Indexing the map also makes a newcomer a guest, which is what later puts him in line for the
    // reward.
    if (fire->guests[role.id].answered != fire->state) TellState(session, role);  // else it would be asked again
  });
  EachSecond(server, Watch);
}
