/*
 * Leads a team through a row of dungeons in rising order and gives each winner a card to turn.
 * Gates holds what a player passed today and ever, and NextGate finds the next dungeon from the
 * member who is furthest behind. The captain enters through Challenge, the others reach his ground
 * through Follow. A victory comes to EndGate, which notes the progress and leaves a card waiting
 * until TurnCard pays it out, by choice or by the check every second.
 */
#include "config/Entries.h"
#include "config/records/DungeonPo.h"
#include "config/records/LongmenPo.h"
#include "config/records/NewItemPo.h"
#include "features/dungeons/DungeonType.h"
#include "standin/server/Belongings.h"
#include "standin/server/Dice.h"
#include "standin/server/Growth.h"
#include "standin/server/Tables.h"
#include "standin/server/Today.h"
#include "standin/server/dungeons/Dungeons.h"
#include "standin/server/sidedungeons/SideDungeons.h"
#include "standin/server/teams/Teams.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "util/Text.h"

// The dragon gates, which a team fights through one after the other. Behind each, everybody turns a card.

namespace {

using G::DungeonPo;
using G::Find;
using G::LongmenPo;

// Gates go by their dungeons.
struct Gates {
  // Progress is a single number, the highest dungeon id passed, with 0 for none. This works only
  // as long as later gates have higher ids.
  Today<int> passed;
  int ever = 0;
  int card = 0;  // the gate behind which one waits

  void Fields(auto& f) { f("passed", passed, "ever", ever); }
};

// The values go to the client as they stand, from 2 for NoTeam to 9 for AllPassed, so inserting
// one in the middle would change the meaning of those after it.
enum class Obstacle : std::uint8_t { NoTeam = 2, TooFew, NotCaptain, Away, WeakMember, Closed, GateBefore, AllPassed };

void Refuse(Session& session, Obstacle why, const std::string& about = "") {
  session.Answer(ProtocolOut::CMD_DRAGON_ALERT, Byte(why), about);
}

std::vector<const Role*> PartyOf(const Role& role) {
  const auto team = TeamOf(role);
  // The result is never empty: a role without a team is a party of one. NextGate needs this, as it
  // dereferences the minimum.
  return team.empty() ? std::vector{&role} : std::vector<const Role*>(team.begin(), team.end());
}

// Common people have passed what their player has.
const Gates& GatesOf(const Role& member, const Role& player) { return (member.common ? player : member).Of<Gates>(); }

G::Row<LongmenPo> NextGate(const Role& role) {
  const auto party = PartyOf(role);
  const auto passed = [&](const Role* one) { return *GatesOf(*one, role).passed; };
  // The weakest member sets the gate. With gates 10, 11 and 12, and members who have passed 12 and
  // 10, the next is 11. The table must list its gates by rising id, because the first match is
  // taken.
  const int byAll = passed(*std::ranges::min_element(party, {}, passed));
  return G::FirstWhere(G::All<LongmenPo>(), [=](const auto& gate) { return gate->dungeonID > byAll; });
}

void TellLast(Session& session, Role& role, ByteArray&) {
  const Gates& gates = role.Of<Gates>();
  const auto next = NextGate(role);
  const auto count =
      std::ranges::count_if(G::All<LongmenPo>(), [&](const auto& gate) { return gate->dungeonID <= *gates.passed; });
  // The first value is the next gate of the whole party, or 0 when none remains, while the other
  // three are the role's own.
  session.Answer(ProtocolOut::CMD_DRAGON_GETLAST, Varint{next ? next->sceneId : 0}, Varint{static_cast<int>(count)},
                 Varint{*gates.passed}, Varint{gates.ever});
}

void TellProgress(Session& session, Role& role, ByteArray&) {
  std::vector<ByteArray> rows;
  for (const Role* one : PartyOf(role)) {
    const Gates& gates = GatesOf(*one, role);
    rows.push_back(Bytes(one->id, Varint{*gates.passed}, Varint{gates.ever}));
  }
  session.Answer(ProtocolOut::CMD_DRAGON_GETTEAMPROGRESS, Byte(rows.size()), rows);
}

// Whoever was the first to pass each gate.
struct FirstTeams {
  std::map<int, std::string> names;

  void Fields(auto& f) { f("names", names); }
};

void TellFirstTeam(Session& session, Role&, ByteArray& command) {
  const int gate = command.ReadInt();
  session.Answer(ProtocolOut::CMD_DRAGON_GETFIRSTTEAMINFO, Varint{gate},
                 G::ValueOr(Realm().Of<FirstTeams>().names, gate));
}

void Challenge(Session& session, Role& role, ByteArray&) {
  const auto team = TeamOf(role);
  const auto next = NextGate(role);
  // This comes before the questions about the team, so a player without one also hears that all is
  // passed. The command isn't read: the gate follows from progress alone.
  if (!next) return Refuse(session, Obstacle::AllPassed);
  if (team.empty()) return Refuse(session, Obstacle::NoTeam);
  if (!LeadsTeam(role)) return Refuse(session, Obstacle::NotCaptain);
  const auto dungeon = Find<DungeonPo>(next->dungeonID);
  if (std::ssize(team) < dungeon->minPlayer) return Refuse(session, Obstacle::TooFew);
  for (const Role* one : team) {
    // The name goes along so that the captain can see who is below the level.
    if (one->level < dungeon->needLv) return Refuse(session, Obstacle::WeakMember, one->name);
  }
  EnterDungeon(session, role, dungeon->id);
}

// After the captain, who has gone ahead.
void Follow(Session& session, Role& role, int gate) {
  // Needs a team, which EnterGate has checked; its first member is taken for the captain.
  const Role& captain = *TeamOf(role).front();
  const bool fights = captain.ground && captain.ground->run.dungeon == gate && !captain.ground->run.over;
  if (!fights) return Refuse(session, Obstacle::NotCaptain);
  // Handing over the captain's own ground brings the member into the same fight instead of a new
  // one.
  if (MayEnter(session, role, gate)) GoAside(role, captain.scene, Arrival(captain.scene), captain.ground);
}

void EnterGate(Session& session, Role& role, ByteArray& command) {
  const int gate = command.ReadInt();
  if (!TeamOf(role).empty() && !LeadsTeam(role)) return Follow(session, role, gate);
  // The number sent only serves to bar skipping ahead. A lower one passes, and Challenge still
  // opens the next gate. A role without a team gets its refusal there too.
  if (const auto next = NextGate(role); next && gate > next->dungeonID) return Refuse(session, Obstacle::GateBefore);
  Challenge(session, role, command);
}

void Invite(Session& session, Role& role) {
  constexpr std::uint8_t kAsks = 1;
  session.Answer(ProtocolOut::CMD_DRAGON_ENTERGATE, kAsks, Varint{TeamOf(role).front()->ground->run.dungeon});
}

void EndGate(Session& session, Role& role, bool won) {
  Gates& gates = role.Of<Gates>();
  if (won) {
    gates.card = DungeonOf(role).id;
    std::vector<std::string> names;
    for (const Role* one : Present(*role.ground)) names.push_back(one->name);
    // try_emplace leaves an existing entry alone, so the first winners keep their place.
    Realm().Of<FirstTeams>().names.try_emplace(gates.card, G::text::Join(names, "、"));
    *gates.passed = std::max(*gates.passed, gates.card);
    // A member who helps others through a lower gate must not fall back: 12 stays 12 after a
    // victory at 10. The same goes for today's progress above.
    gates.ever = std::max(gates.ever, gates.card);
  }
  TellEnd(session, role, won);
}

void TurnCard(Session& session, Role& role, int card) {
  const int gate = role.Of<Gates>().card;
  const auto row = G::FirstWhere(G::All<LongmenPo>(), [=](const auto& one) { return one->dungeonID == gate; });
  static Dice dice(13);
  auto prizes = row ? G::ReadEntries<G::Reward>(row->freward) : std::vector<G::Reward>();
  // Without a row for the gate the list of prizes is empty, and every card number is refused here.
  // Cards count from 1.
  if (card < 1 || card > std::ssize(prizes)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // Shuffled only now, so the number of the card says nothing about the prize behind it.
  dice.Shuffle(prizes);
  const auto& prize = G::At1(prizes, card);
  // Cleared before the prize is given, so that one victory pays one card.
  role.Of<Gates>().card = 0;
  Give(session, role, prize.itemId, prize.itemNum);
  Show(role, Packet(ProtocolOut::CMD_DRAGON_SELECTONE, role.id, Varint{gate}, Byte(card)));
  Show(role, Packet(ProtocolOut::CMD_DRAGON_DROPINFO, role.id,
                    G::Format("{0}×{1}", TextOf(Find<G::NewItemPo>(prize.itemId)->nameId), prize.itemNum)));
}

void ChooseCard(Session& session, Role& role, ByteArray& command) {
  // The first number isn't used but stands before the card and has to be read.
  command.ReadInt();
  TurnCard(session, role, command.ReadByte());
}

// Whoever has gone without a choice gets the first.
void TurnLeftCard(Session& session, Role& role) {
  const int gate = role.Of<Gates>().card;
  // While the player is still on the ground of the gate he may choose for himself; once he is in
  // another dungeon the card is turned for him.
  if (gate != 0 && role.there && role.ground->run.dungeon != gate) TurnCard(session, role, 1);
}

void TellHealth(Session& session, Role& role, ByteArray&) {
  for (const Creature& one : role.ground->creatures) {
    const int most = StrengthOf(one, kLife);
    if (most == 0) continue;
    // Health goes out as a percentage, 300 of 1200 as 25. The wide 100 keeps the product from
    // overflowing, and creatures without a maximum are skipped above to avoid dividing by zero.
    session.Answer(ProtocolOut::CMD_DRAGON_BOSSHPINFO, Varint{one.row}, Short(std::int64_t{100} * one.health / most));
  }
}

}  // namespace

void ServeDragonGates(GameServer& server) {
  constexpr int kSecond = 1000;
  AddKind(G::DungeonType::DragonGate, {.ended = EndGate, .invited = Invite});
  server.OnRole({{ProtocolIn::CMD_DRAGON_BOSSHPINFO, TellHealth},
                 {ProtocolIn::CMD_DRAGON_CHALLENGE, Challenge},
                 {ProtocolIn::CMD_DRAGON_ENTERGATE, EnterGate},
                 {ProtocolIn::CMD_DRAGON_GETFIRSTTEAMINFO, TellFirstTeam},
                 {ProtocolIn::CMD_DRAGON_GETLAST, TellLast},
                 {ProtocolIn::CMD_DRAGON_GETTEAMPROGRESS, TellProgress},
                 {ProtocolIn::CMD_DRAGON_SELECTONE, ChooseCard}});
  server.Every(kSecond, TurnLeftCard);
}
