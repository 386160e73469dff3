#include "net/messages/Role.h"

#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/server/Growth.h"

// The role's own pages, and what others see of them.

namespace {

using engine::New;
using G::ProtocolIn;
using G::ProtocolOut;
using G::Varint;
using namespace msg;

S2CModulePower Power(const Role&, const C2SModulePower& asked) {
  constexpr std::int64_t kAny = 2180;
  return {New<ModulePowerMsg>(asked.modulePowerType, kAny)};
}

S2CFindRoleData Looks(const Role& role, const C2SFindRoleData& asked) {
  const Role* known = Known(asked.roleId);
  const Role& other = known ? *known : role;
  S2CFindRoleData looks{.roleId = asked.roleId,
                        .bodylId = other.Model(),
                        .weaponId = other.Weapon(),
                        .power = PowerOf(other),
                        .level = other.level,
                        .name = other.name,
                        .career = other.clan,
                        .challengeScore = 10 * other.level};
  for (int attribute = 1; attribute <= 5; ++attribute) looks.attMsg.push_back({attribute, 2 * other.level});
  return looks;
}

void SendHonours(Session& session, Role& role) {
  if (!role.veteran) return;
  const auto title = [&](int row, std::string_view name) {
    return Bytes(Varint{row}, role.id, Varint{row}, Varint{row}, Varint{0}, Now(), std::int64_t{0}, name,
                 std::int64_t{150} * row);
  };
  session.Answer(S2CRoleLv2Up{2});
  session.Answer(ProtocolOut::CMD_TITLE_INFO, std::int16_t{2}, title(1, "初入江湖"), title(2, "行侠仗义"));
}

}  // namespace

void ServeRole(GameServer& server) {
  server.OnRole(Looks);
  server.OnRole(Power);
  server.Hear({ProtocolIn::CMD_EXP_ADDREDUCE_SERVERLV, ProtocolIn::CMD_MAP_BUFF, ProtocolIn::CMD_ROLE_TITLE_CHECK_IN});
  server.OnEntry(SendHonours);
}
