/*
 * Builds the records of teams, groups and single players from shared pieces, and sends teams and
 * groups in their update form. TestTeamForm decides which optional fields are written, and as the
 * wire has no field names, their order and presence must match what the client reads.
 */
#include "tests/GiveTeam.h"

#include "net/wire/ProtocolOut.h"
#include "tests/GameTest.h"

using G::ByteArray;
using G::Varint;

static ByteArray TeamRoleRecord(const TestMember& role) {
  return GameTest::Bytes(role.id, Varint{role.level}, Varint{role.gender}, Varint{role.clan}, Varint{role.camp},
                         role.name, role.guild);
}

// A group's member has neither the follow nor the away flag, and the scene is written only in an
// update.
static ByteArray TeamMemberRecord(const TestMember& member, TestTeamForm form) {
  ByteArray record = TeamRoleRecord(member);
  if (!form.group) record.WriteBool(member.follows);
  record.WriteRawVarint32(member.school);
  if (form.update) record.WriteRawVarint32(member.scene);
  // One byte on the wire, so values above 255 would wrap.
  record.WriteByte(static_cast<std::uint8_t>(member.hp));
  if (!form.group) record.WriteBool(member.away);
  return record;
}

ByteArray TeamRecord(const TestTeam& team, TestTeamForm form) {
  ByteArray head = GameTest::Bytes(Varint{team.id}, Varint{team.target}, Varint{team.minLv}, Varint{team.maxLv},
                                   Varint{team.degree}, Varint{team.scene}, team.captain);
  if (!form.group) head.WriteRawVarint32(team.isAuto);
  std::vector<ByteArray> members;
  for (const TestMember& member : team.members) members.push_back(TeamMemberRecord(member, form));
  // The 16-bit count must agree with the records behind it, as nothing marks the end of the list.
  return GameTest::Bytes(head, static_cast<std::int16_t>(members.size()), members);
}

ByteArray PlayerRecord(const TestMember& player) {
  return GameTest::Bytes(TeamRoleRecord(player), Varint{player.scene});
}

void GiveTeam(const TestTeam& team) {
  GameTest::Receive(G::ProtocolOut::CMD_ORGANIZE_INFO, TeamRecord(team, {.update = true}));
}

void GiveGroup(const TestTeam& group) {
  GameTest::Receive(G::ProtocolOut::CMD_GROUP_INFO, TeamRecord(group, {.group = true, .update = true}));
}
