#pragma once

#include "standin/server/Answering.h"
#include "standin/server/Growth.h"
#include "standin/server/Today.h"

// The teams and raid groups themselves: who belongs to them, comes and goes.
namespace teams {

// Those of raid groups are those of teams, so much higher.
constexpr int CommandFor(bool raid, int ofTeam) { return raid ? ofTeam + 500 : ofTeam; }

constexpr int kGlance = 2000;  // how often is looked after the parties

// What members read of each other, but for life and place, which are told all the time.
struct Standing {
  int level, school, guild;

  bool operator==(const Standing&) const = default;
};

// A team, or a raid group: a larger party beside it.
struct Party {
  int id = 0;
  bool raid = false;
  int target = 1, lowest = 1, highest = kHighestLevel, degree = 1;
  std::vector<std::int64_t> members;  // the captain first
  std::set<std::int64_t> applicants, followers;
  bool seeks = false;   // more members
  bool parted = false;  // some fight each other
  std::vector<Standing> told;
  std::optional<int> handedOver;  // when, to this captain

  std::int64_t Captain() const { return members.front(); }
  bool Fits(const Role& role) const { return role.level >= lowest && role.level <= highest; }
  bool IsFull() const { return members.size() >= (raid ? 20u : 5u); }
  int Command(int ofTeam) const { return CommandFor(raid, ofTeam); }
};

// What a player has said to teams in general.
struct Offer {
  bool stands = false;  // to join any that looks for members
  int target = 0;
  bool searches = false;  // for a team with this target, rather than to help whoever needs it
  bool helps = false;     // the one that it has led to
  Today<int> helped;
  int browses = 0, browsedAt = 0;  // the target whose teams were listed last

  void Fields(auto& f) { f("helped", helped); }
};

struct Absence {
  bool fromControls = false;
  int since = 0;             // from the game, in seconds
  std::map<bool, int> left;  // when, the last team and the last raid group
};

enum Alert : std::uint8_t {
  Founded = 1,
  Joined,
  Left,
  Removed,
  GroupDissolved,
  Full = 6,
  Applied,
  Invited = 9,
  HasOne,
  WrongLevel,
  Refused,
  Dissolved
};

std::map<int, Party>& All();
Party* PartyOf(const Role& role, bool raid = false);
std::vector<Party*> PartiesOf(const Role& role);  // of both kinds
std::vector<Role*> MembersOf(const Party* party);
// A short cut of the line changes nothing, but nobody waits long for a player who stays away.
bool HasGone(const Role& player);
std::uint8_t HealthOf(const Role& role);  // in percent
// None, and a refusal, for whoever doesn't lead one.
Party* LedBy(Session& session, const Role& role, bool raid = false);
bool StandAgainst(const Role& one, const Role& other);

// The records of a party and of people who might join one.
ByteArray Describe(const Party& party, bool withScene, const Role* viewer = nullptr);
ByteArray Candidate(const Role& role, bool raid);

void TellParty(const Party& party, int ofTeam, const auto&... parts) {
  for (const std::int64_t id : party.members) Tell(id, party.Command(ofTeam), parts...);
}
G::GamePacket AlertOf(const Party& party, Alert kind, const std::string& name);
void Update(Party& party);  // as its members see it
void TellOffer(const Role& role, int first = 0, int second = 0, int third = 0);
void TellOwnParties(Session& session, Role& role);
void TellStandings(Session& session, Role& role);

Party& Found(Session& session, Role& role, bool raid);
void Lead(Party& party, std::int64_t id);
void Drop(Party& party, Role& role, bool removed);
std::optional<Alert> ObstacleTo(const Party& party, const Role& role);  // whoever of the two has asked
void Admit(Party& party, Role& role);
// Common people who have left a player's team go back to their own.
void Reunite(Session& session, Role& role);

void ServeSearch(GameServer& server);
void ServeLists(GameServer& server);

}  // namespace teams
