#pragma once

#include "standin/server/GameServer.h"
#include "standin/server/Role.h"

// Whom one can meet: the players' roles, and the common people, who say yes to everything.

constexpr std::int64_t kStudent = 9001;  // of every veteran

const std::vector<std::shared_ptr<Role>>& People();
// All but the role itself.
std::vector<Role*> Others(const Role& role);
Role* Known(std::int64_t id);  // none when there is nobody of that id
Role* KnownByName(const std::string& name);

// The line to whoever plays the role; none for common people, and while the player is away.
SessionPtr Online(std::int64_t id);
bool IsOnline(const Role& role);

// Tells somebody something, if it has a client and that is there.
void Tell(std::int64_t id, const auto&... parts) {
  if (const SessionPtr session = Online(id)) session->Answer(parts...);
}

// Puts a question to somebody. One of the common people says yes soon. A player answers with a request of its own,
// whose handler calls `Agree` with the same function: false, when nothing of the kind was asked.
using Consent = void (*)(Role& asker, Role& other);
void Ask(const Role& asker, Role& other, const G::GamePacket& question, Consent agreed);
bool Agree(Role& other, std::int64_t asker, Consent agreed);
bool Decline(Role& other, std::int64_t asker, Consent agreed);  // the same, for a no
// Who has asked while nobody was there to hear it. Each is named once.
std::vector<Role*> MissedAskers(Role& other, Consent agreed);

// What the features remember of the world as a whole.
Kept& Realm();

// For those who keep the roles.
void Join(std::shared_ptr<Role> role);
void Forget(const Role& role);
// The common people take their places.
void SettlePeople();
int ForteOf(const Role& common);  // the kind of power, see `G::PowerType`, in which it is strong
void GoHome(Role& common);
