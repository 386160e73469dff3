/*
 * Answers what a client asks about a role, its own or another's, and keeps the titles it owns.
 * Titles come from an item, through GainTitle, or with a promotion, and SendHonours lists them on
 * entry. Describe and PowerOfTitle write the same record for the list and for a single new title,
 * so both look alike to the client.
 */
#include "net/messages/Role.h"

#include "config/records/NewItemPo.h"
#include "net/ErrorCode.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/server/Belongings.h"
#include "standin/server/Growth.h"
#include "standin/server/Payments.h"

// The role's own pages, and what others see of them.

namespace {

using engine::New;
using G::ByteArray;
using G::ProtocolIn;
using G::ProtocolOut;
using G::Varint;
using namespace msg;

// The same power for whatever part is asked about, and for any role.
S2CModulePower Power(const Role&, const C2SModulePower& asked) {
  constexpr std::int64_t kAny = 2180;
  return {New<ModulePowerMsg>(asked.modulePowerType, kAny)};
}

S2CFindRoleData Looks(const Role& role, const C2SFindRoleData& asked) {
  const Role* known = Known(asked.roleId);
  // An unknown id is answered with the looks of who asks, though under the id that was asked for.
  const Role& other = known ? *known : role;
  S2CFindRoleData looks{.roleId = asked.roleId,
                        .bodylId = other.Model(),
                        .weaponId = other.Weapon(),
                        .power = PowerOf(other),
                        .level = other.level,
                        .name = other.name,
                        .career = other.clan,
                        .challengeScore = 10 * other.level,
                        .vipLv = VipLevel(other),
                        .fieldMap = asked.fieldMap};
  // Five attributes, each twice the level: 60 at level 30.
  for (int attribute = 1; attribute <= 5; ++attribute) looks.attMsg.push_back({attribute, 2 * other.level});
  return looks;
}

struct Titles {
  std::set<int> owned;

  void Fields(auto& f) { f("owned", owned); }
};

// The title must be 1 or 2, since the names are found at title - 1.
ByteArray Describe(const Role& role, int title) {
  constexpr std::string_view kNames[] = {"初入江湖", "行侠仗义"};
  return Bytes(Varint{title}, role.id, Varint{title}, Varint{title}, Varint{0}, Now(), std::int64_t{0},
               kNames[title - 1]);
}

std::int64_t PowerOfTitle(int title) { return 150 * title; }

void SendHonours(Session& session, Role& role) {
  if (role.veteran) session.Answer(S2CRoleLv2Up{2});
  std::vector<ByteArray> titles;
  for (const int title : role.Of<Titles>().owned) {
    titles.push_back(Bytes(Describe(role, title), PowerOfTitle(title)));
  }
  // The count goes before the records, as a short.
  session.Answer(ProtocolOut::CMD_TITLE_INFO, static_cast<std::int16_t>(titles.size()), titles);
}

bool GainTitle(Session& session, Role& role, const G::NewItemPo& item, int) {
  constexpr std::uint8_t kNo = 0, kYes = 1;
  const int title = item.useValue;
  // The set takes a title once; insert tells whether it was new. A second one is refused, and
  // false is returned.
  if (!role.Of<Titles>().owned.insert(title).second) {
    return session.Refuse(G::ErrorCode::ERR_CONDITION_FAIL), false;
  }
  session.Answer(ProtocolOut::CMD_TITLE_ATTR, Describe(role, title), kYes, kNo, Varint{0}, "", PowerOfTitle(title));
  return true;
}

}  // namespace

void ServeRole(GameServer& server) {
  constexpr int kTitleItem = 217003;
  OnUse(kTitleItem, GainTitle);
  server.OnRole(Looks);
  server.OnRole(Power);
  server.Hear({ProtocolIn::CMD_EXP_ADDREDUCE_SERVERLV, ProtocolIn::CMD_MAP_BUFF, ProtocolIn::CMD_ROLE_TITLE_CHECK_IN});
  server.OnEntry(SendHonours);
  // Replaces whatever titles there were with these two.
  server.OnPromotion([](Role& role) { role.Of<Titles>().owned = {1, 2}; });
}
