#include "config/records/SystemParamPo.h"
#include "config/records/TeamPo.h"
#include "standin/server/Belongings.h"
#include "standin/server/dungeons/Dungeons.h"
#include "standin/server/friends/Friends.h"
#include "standin/server/teams/Parties.h"

// Strangers and players who look for each other.

namespace teams {

namespace {

// One who is in no player's team.
Role* StrangerFor(const Party& team, const Role& role) {
  const auto others = Others(role);
  const auto found = std::ranges::find_if(others, [&](const Role* other) {
    return other->common && IsOnline(*other) && team.Fits(*other) && RelationTo(role, *other) == Relation::None &&
           !ObstacleTo(team, *other);
  });
  return found == others.end() ? nullptr : *found;
}

bool TakeStranger(const Role& role) {
  Party& team = *PartyOf(role);
  Role* stranger = StrangerFor(team, role);
  if (!stranger) return false;
  Admit(team, *stranger);
  return true;
}

// They come at once when the captain calls for help.
void FillUp(Session& session, Role& role, ByteArray&) {
  if (!PartyOf(role)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  while (TakeStranger(role)) {
  }
}

void Seek(Session& session, Role& role, ByteArray& command) {
  command.ReadInt();
  Party* team = LedBy(session, role);
  if (!team) return;
  team->seeks = command.ReadInt() != 0;
  Update(*team);
}

bool Suits(const Party& team, const Role& role) {
  const Offer& offer = role.Of<Offer>();
  const bool wanted = team.seeks && (!offer.searches || offer.target == team.target);
  return !team.raid && !team.IsFull() && team.Fits(role) &&
         (wanted || (!offer.searches && Known(team.Captain())->common));
}

// Whoever finds no team for his target leads one himself, to which strangers come.
void Gather(Session& session, Role& role) {
  Offer& offer = role.Of<Offer>();
  if (!offer.searches) return;
  offer.stands = false;
  Party& team = Found(session, role, false);
  team.target = offer.target;
  if (const auto target = G::Find<G::TeamPo>(offer.target)) team.lowest = target->showMinLv;
  team.seeks = true;
  TellOffer(role);  // first, or the end of his own search would hide that of the team
  Update(team);
}

// Players find each other first: a stranger comes only when nobody else offers to.
void Match(Session& session, Role& role) {
  const Party* own = PartyOf(role);
  const auto others = Others(role);
  const auto offers = [](const Role* other) { return other->Of<Offer>().stands && IsOnline(*other); };
  const bool seeks = own && own->seeks && own->Captain() == role.id;
  if (seeks && std::ranges::none_of(others, offers)) TakeStranger(role);
  Offer& offer = role.Of<Offer>();
  if (!offer.stands) return;
  std::vector<Party*> open;
  for (auto& [id, party] : All()) {
    if (Suits(party, role)) open.push_back(&party);
  }
  if (open.empty()) return Gather(session, role);
  Admit(**std::ranges::max_element(open, {}, &Party::seeks), role);
  offer.helps = !offer.searches;
}

// The client offers its help by three switches. A search names its target in place of the first, and comes from the
// window that lists the teams for it again and again.
bool IsSearch(const Offer& offer, int first, int second, int third) {
  constexpr int kSwitchedOn = 1, kLately = 4;
  if (first == 0 || second != 0 || third != 0) return false;
  return first != kSwitchedOn || (offer.browses == first && NowInSeconds() - offer.browsedAt <= kLately);
}

// To join others.
void MakeOffer(Session& session, Role& role, ByteArray& command) {
  Offer& offer = role.Of<Offer>();
  offer.stands = command.ReadInt() != 0 && !PartyOf(role);
  offer.target = command.ReadInt();
  const int second = command.ReadInt(), third = command.ReadInt();
  if (offer.stands && offer.target == 0 && second == 0 && third == 0) {  // help of no kind
    offer.stands = false;
    session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  offer.searches = IsSearch(offer, offer.target, second, third);
  TellOffer(role, offer.target, second, third);
  Match(session, role);
}

void CountHelp(Session& session, Role& role, const G::DungeonPo&) {
  constexpr int kMost = 295, kReward = 290;
  Offer& offer = role.Of<Offer>();
  if (!offer.helps || *offer.helped >= G::ParamInt(kMost)) return;
  session.Answer(ProtocolOut::CMD_ORGANIZE_HELP_NUM, Varint{++*offer.helped});
  Give(session, role, G::Param(kReward));
}

}  // namespace

void ServeSearch(GameServer& server) {
  server.OnRole({{ProtocolIn::CMD_ORGANIZE_AUTO, Seek},
                 {ProtocolIn::CMD_ORGANIZE_HELP_AUTO, MakeOffer},
                 {ProtocolIn::CMD_ORGANIZE_ROBOT_ROLE, FillUp}});
  server.Follow([](Session& session, Role& role) {
    session.Answer(ProtocolOut::CMD_ORGANIZE_HELP_NUM, Varint{*role.Of<Offer>().helped});
  });
  server.OnLogin([](Session&, Role& role) { role.Of<Offer>().stands = false; });
  server.Every(kGlance, Match);
  OnAnyVictory(CountHelp);
}

}  // namespace teams
