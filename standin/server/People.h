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
// Common people whom nobody takes out of the fight that they have been led into.
bool IsFighting(const Role& role);

// Tells somebody of what passes. Without a line he misses it, as he does what an entry tells anew.
void Tell(std::int64_t id, const auto&... parts) {
  if (const SessionPtr session = Online(id)) session->Answer(parts...);
}

// What he must hear once, such as an answer, waits until his line is back. Common people needn't.
using News = std::function<void(Session& session, Role& role)>;
void TellSurely(Role& role, News tell);
void TellSurely(Role& role, const G::GamePacket& news);
// What he must see, such as how a fight has ended, also waits while his client loads.
void TellOnceThere(Role& role, News tell);
bool HasMissed(const Role& role);
void TellMissed(Session& session, Role& role);

// Puts a question to somebody. One of the common people says yes soon. A player answers with a request of its own,
// whose handler calls `Agree` with the same function: false, when nothing of the kind was asked.
using Consent = void (*)(Role& asker, Role& other);
void Ask(const Role& asker, Role& other, News question, Consent agreed);
void Ask(const Role& asker, Role& other, const G::GamePacket& question, Consent agreed);
bool Agree(Role& other, std::int64_t asker, Consent agreed);
bool Decline(Role& other, std::int64_t asker, Consent agreed);        // the same, for a no
bool IsAsked(const Role& other, std::int64_t asker, Consent agreed);  // and hasn't answered yet
void AwaitAnswers(Session& session, Role& role);                      // of the common people whom he has asked

// What the features remember of the world as a whole.
Kept& Realm();

// For those who keep the roles.
void Join(std::shared_ptr<Role> role);
void Forget(const Role& role);
// The common people take their places.
void SettlePeople();
int ForteOf(const Role& common);  // the kind of power, see `G::PowerType`, in which it is strong
void GoHome(Role& common);
