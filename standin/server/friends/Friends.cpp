/*
 * Keeps what each role holds of others, as friend or blacklisted, with friend groups, profile
 * texts and wishes at level-ups, and serves the client's commands on them. A relation has a
 * direction: each role owns a Contacts map, so a friendship is two entries, which Befriend writes
 * together and either side may later change alone. A request goes from AddFriend to the other role
 * and becomes a friendship when that one asks back. Relate and GrowCloser send the changed entry,
 * while the group commands store the change and send the whole list again through SendFriends.
 */
#include "standin/server/friends/Friends.h"

#include "standin/server/Belongings.h"
#include "standin/server/Growth.h"
#include "standin/server/Looks.h"
#include "standin/server/appearance/Appearance.h"
#include "standin/server/circle/Circle.h"
#include "standin/server/friends/Mentors.h"
#include "standin/server/guild/Guild.h"
#include "standin/server/quests/Quests.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace {

constexpr Varint kNone{0};

// What one role holds of another; the other's view is a separate entry in his own map. An entry
// with relation None is valid and keeps the friendliness. A group other than 0 goes with relation
// Friend alone: Relate clears it for the rest, and Fill and Sort assign it to friends only.
struct Contact {
  Relation relation = Relation::None;
  int friendliness = 0;
  int group = 0;  // of the role's own; 0 for none

  void Fields(auto& f) { f("relation", relation, "friendliness", friendliness, "group", group); }
};

// Standing sends a group in the same field as a relation, whose values are 0 to 2, so group
// numbers have to start above those.
constexpr int kFirstGroup = 11;

// Keyed by role id and by group number. The order of the two members matters, since the promotion
// hook in ServeFriends unpacks them by position.
struct Contacts {
  std::map<std::int64_t, Contact> known;
  std::map<int, std::string> groups;

  void Fields(auto& f) { f("known", known, "groups", groups); }
};

// What the friends' circle tells of a role.
struct Profile {
  std::string introduction, thanks;

  void Fields(auto& f) { f("introduction", introduction, "thanks", thanks); }
};

// Friends who may answer an event of a role with an egg or flowers, once for each.
struct Wellwishers {
  // A multiset, because one friend may owe several answers: if levels 5 and 10 both pass
  // unanswered, his id stands here twice and he may answer twice.
  std::multiset<std::int64_t> waiting;
};

// Sends one record for each of the others whom wanted accepts. The count goes before the records,
// so they are gathered first.
void List(Session& session, const Role& role, int command, const auto& head, auto wanted, auto describe) {
  std::vector<ByteArray> people;
  for (const Role* other : Others(role)) {
    if (wanted(*other)) people.push_back(describe(*other));
  }
  session.Answer(command, head, Short(people.size()), people);
}

// A friend's own group stands in place of the relation.
ByteArray Standing(const Role& role, const Role& other) {
  // Somebody without an entry counts as group 0, and the relation is sent. A friend in group 12
  // goes out as 12, a friend without a group as 1, a blacklisted role as 2.
  const int group = G::ValueOr(role.Of<Contacts>().known, other.id).group;
  const int relation = group != 0 ? group : static_cast<int>(RelationTo(role, other));
  return Bytes(other.name, Varint{other.level}, GuildOf(other).name, Varint{other.gender},
               Varint{Friendliness(role, other)}, Varint{relation}, Varint{IsOnline(other)});
}

// One layout for a row of the friends' list and for the single update in CMD_FRIEND_ATTR; a change
// here alters both.
ByteArray Acquaintance(const Role& role, const Role& other) {
  return Bytes(other.id, Standing(role, other), Varint{other.clan}, Varint{kNoCamp});
}

// Gender and camp are single bytes here, while Standing writes the gender as a Varint, so the two
// layouts can't replace each other.
ByteArray Look(const Role& other) {
  return Bytes(other.name, Byte(other.gender), Byte(kNoCamp), Varint{other.level}, Varint{other.clan});
}

ByteArray Found(const Role& other) { return Bytes(other.id, Look(other), std::int64_t{PowerOf(other)}); }

// Blacklisted roles go out with the friends, told apart by the relation field. The groups follow
// in a second answer, each with its members' ids joined by commas, the form in which Fill reads
// them back.
void SendFriends(Session& session, const Role& role) {
  List(
      session, role, ProtocolOut::CMD_FRIEND_INFO, ByteArray(),
      [&](const Role& other) { return RelationTo(role, other) != Relation::None; },
      [&](const Role& other) { return Acquaintance(role, other); });
  const Contacts& contacts = role.Of<Contacts>();
  std::vector<ByteArray> groups;
  for (const auto& [id, name] : contacts.groups) {
    std::vector<std::string> members;
    for (const auto& [other, contact] : contacts.known) {
      if (contact.group == id) members.push_back(std::to_string(other));
    }
    groups.push_back(Bytes(Varint{id}, name, G::text::Join(members, ",")));
  }
  session.Answer(ProtocolOut::CMD_FRIEND_GROUP_INFO, Short(groups.size()), groups);
}

void ListFriends(Session& session, Role& role, ByteArray&) { SendFriends(session, role); }

// Changes the side of role alone. A missing entry is created, and an existing one keeps its
// friendliness. The entry is stored before the session is looked up, so an offline role has the
// change too, without the packet and the call of Advance.
void Relate(Role& role, const Role& other, Relation relation) {
  Contact& contact = role.Of<Contacts>().known[other.id];
  contact.relation = relation;
  // Groups hold friends only, so whoever stops being one leaves his group.
  if (relation != Relation::Friend) contact.group = 0;
  const SessionPtr session = Online(role.id);
  if (!session) return;
  session->Answer(ProtocolOut::CMD_FRIEND_ATTR, Acquaintance(role, other));
  Advance(*session, role);
}

void Befriend(Role& role, Role& other) {
  Relate(role, other, Relation::Friend);
  Relate(other, role, Relation::Friend);
}

// The message names the other one, so each side of a new friendship needs a call of its own:
// Accept tells the asker, AddFriend the one who agrees.
void TellOfFriend(Role& role, const Role& other) {
  TellSurely(role, Packet(ProtocolOut::CMD_MARQUEE_MSG, other.name + "已成为你的好友"));
}

// Whoever has asked hears of the yes.
void Accept(Role& asker, Role& other) {
  Befriend(asker, other);
  TellOfFriend(asker, other);
}

// In words, too: the dot may be there already.
News Application(const Role& asker) {
  // Keeps the id rather than the role and looks the asker up when it runs; if he is gone by then,
  // nothing is sent. Standing is seen from the side of the one who is asked.
  return [id = asker.id](Session& session, Role& role) {
    const Role* one = Known(id);
    if (!one) return;
    session.Answer(ProtocolOut::CMD_FRIEND_APPLY_NOTIFY, Byte(one->clan), id, Standing(role, *one),
                   std::int64_t{PowerOf(*one)});
    session.Answer(ProtocolOut::CMD_MARQUEE_MSG, one->name + "想与你结为好友");
  };
}

// Whoever was asked first says yes by asking back. Who still has the role among his friends isn't asked.
void AddFriend(Session& session, Role& role, ByteArray& command) {
  Role* other = Known(command.ReadLong());
  if (!other || other == &role) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // The other's view decides, not the role's own: one who blacklisted a friend is still in that
  // friend's list, and adding him again restores the friendship at once.
  const Relation held = RelationTo(*other, role);
  if (held == Relation::Friend) return Befriend(role, *other);
  // An open request of the other is tried before a new one is made; otherwise two who want each
  // other would both be left waiting.
  if (Agree(role, other->id, Accept)) return TellOfFriend(role, *other);
  // Whoever is on the other's blacklist gets neither a request sent nor a refusal.
  if (held != Relation::Black) Ask(role, *other, Application(role), Accept);
}

void Blacklist(Session& session, Role& role, ByteArray& command) {
  const Role* other = Known(command.ReadLong());
  if (!other || other == &role) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // Only the role's own entry changes. The other one may go on holding him as a friend, and the
  // friendliness stays.
  Relate(role, *other, Relation::Black);
}

// Who takes somebody off his blacklist leaves alone what that one holds of him.
void Part(Session& session, Role& role, ByteArray& command) {
  const std::int64_t id = command.ReadLong();
  auto& known = role.Of<Contacts>().known;
  // Taking somebody off the blacklist resets the relation instead of erasing the entry, so the
  // friendliness survives. It returns before the other side is touched.
  if (const auto contact = known.find(id); contact != known.end() && contact->second.relation == Relation::Black) {
    contact->second.relation = Relation::None;
    return session.Answer(ProtocolOut::CMD_FRIEND_DEL, id);
  }
  // Ending a friendship erases the entry, and the friendliness goes with it. The answer is sent
  // even if there was no such entry.
  known.erase(id);
  session.Answer(ProtocolOut::CMD_FRIEND_DEL, id);
  Role* other = Known(id);
  // The other side is erased only if it still says Friend; if he has the role on his blacklist,
  // that entry must stay.
  if (!other || RelationTo(*other, role) != Relation::Friend) return;
  other->Of<Contacts>().known.erase(role.id);
  Tell(id, ProtocolOut::CMD_FRIEND_DEL, role.id);
}

// A blacklisted role is no stranger, which keeps it out of the recommendations.
bool IsStranger(const Role& role, const Role& other) { return RelationTo(role, other) == Relation::None; }

void Recommend(Session& session, Role& role, ByteArray&) {
  List(
      session, role, ProtocolOut::CMD_FRIEND_RECOMMEND, ByteArray(),
      [&](const Role& other) { return IsOnline(other) && IsStranger(role, other); }, Found);
}

// By the name, by the number that stands on everybody's card, or by a part of the name.
const Role* Searched(const Role& role, const std::string& text) {
  // An exact name goes first, so that a search for Li finds Li and not a Lily who stands earlier
  // among the others.
  if (const Role* named = KnownByName(text)) return named;
  if (const Role* numbered = Known(G::text::Long(text, 0))) return numbered;
  return G::FirstWhere(Others(role), [&](const Role* one) { return one->name.find(text) != std::string::npos; });
}

void Search(Session& session, Role& role, ByteArray& command) {
  const Role* other = Searched(role, command.ReadString());
  // When nobody is found, a lone id of 0 goes out in place of the record.
  session.Answer(ProtocolOut::CMD_FRIEND_ROLENAME_SEARCH, other ? Found(*other) : Bytes(std::int64_t{0}));
}

// For the list of those to whom the player has talked.
void Describe(Session& session, Role& role, ByteArray& command) {
  const Role* other = Known(command.ReadLong());
  if (!other) return session.Answer(ProtocolOut::CMD_FRIEND_ROLEID_SEARCH, std::int64_t{0});
  session.Answer(ProtocolOut::CMD_FRIEND_ROLEID_SEARCH, other->id, Look(*other), Varint{Friendliness(role, *other)});
}

// For the menu of what can be done with a role.
void Introduce(Session& session, Role& role, ByteArray& command) {
  constexpr Varint kExists{1};
  const std::int64_t id = command.ReadLong();
  const Role* other = Known(id);
  // For an unknown id the answer ends after the 0 that stands where kExists would; the fields that
  // follow it are left out.
  if (!other) return session.Answer(ProtocolOut::CMD_ROLE_MINI_INFO_QUERY, id, kNone);
  const Clothes worn = ClothesOf(*other);
  session.Answer(ProtocolOut::CMD_ROLE_MINI_INFO_QUERY, id, kExists, other->name, Varint{kNoCamp}, Varint{other->clan},
                 Varint{other->level}, GuildOf(*other).name, Varint{IsOnline(*other)}, Varint{other->gender},
                 std::int64_t{GuildOf(*other).id}, Varint{Friendliness(role, *other)}, Varint{worn.frame},
                 Varint{worn.bubble});
}

// Tells all friends who play that the role has come or gone.
template <bool kOnline>
void TellFriends(Session&, Role& role) {
  for (const Role* other : Others(role)) {
    // Asks who holds the role as a friend, not whom the role holds. One who has blacklisted the
    // role hears nothing, while a friend whom the role has blacklisted still does.
    if (RelationTo(*other, role) == Relation::Friend) {
      Tell(other->id, ProtocolOut::CMD_FRIEND_ONLINE_STATE_UPDATE, role.id, Byte(kOnline));
    }
  }
}

// Groups. Each friend stands in one at most.

void Fill(Contacts& contacts, int group, const std::string& members) {
  // The list replaces the members, so the group is emptied first. If group 11 holds 9002 and 9004
  // and the text is "9002,9003", then 9004 ends with 0 and 9003, if a friend, moves in from
  // wherever he stood.
  for (auto& [id, contact] : contacts.known) {
    if (contact.group == group) contact.group = 0;
  }
  G::text::EachPiece(members, ',', [&](std::string_view piece) {
    const auto friendOf = contacts.known.find(G::text::Long(piece, 0));
    // Ids without an entry and contacts who aren't friends are skipped silently.
    if (friendOf != contacts.known.end() && friendOf->second.relation == Relation::Friend)
      friendOf->second.group = group;
  });
}

// The group itself is left out, so an edit may keep its name. MakeGroup passes 0, which no group
// has, and so compares with them all.
bool IsTaken(const Contacts& contacts, int group, const std::string& name) {
  return std::ranges::any_of(contacts.groups,
                             [&](const auto& one) { return one.first != group && one.second == name; });
}

void MakeGroup(Session& session, Role& role, ByteArray& command) {
  Contacts& contacts = role.Of<Contacts>();
  const std::string name = command.ReadString();
  if (name.empty() || IsTaken(contacts, 0, name)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // One above the highest number in use: 11 and 13 give 14. A number can come back after the
  // highest group is deleted, so DeleteGroup must leave no contact pointing to it.
  const int id = contacts.groups.empty() ? kFirstGroup : contacts.groups.rbegin()->first + 1;
  contacts.groups[id] = name;
  Fill(contacts, id, command.ReadString());
  SendFriends(session, role);
}

void EditGroup(Session& session, Role& role, ByteArray& command) {
  Contacts& contacts = role.Of<Contacts>();
  const int id = command.ReadInt();
  const std::string name = command.ReadString();
  std::string* known = Owned(session, contacts.groups, id);
  if (!known) return;
  // A refused name leaves the group and its members as they were. The list is sent in either case,
  // so the client shows again what is stored.
  if (name.empty() || IsTaken(contacts, id, name)) {
    session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  } else {
    *known = name;
    Fill(contacts, id, command.ReadString());
  }
  SendFriends(session, role);
}

void DeleteGroup(Session& session, Role& role, ByteArray& command) {
  Contacts& contacts = role.Of<Contacts>();
  const int id = command.ReadInt();
  if (!Owned(session, contacts.groups, id)) return;
  // Members are released before the group goes; otherwise Standing would go on sending the number
  // of a group that no longer exists.
  Fill(contacts, id, "");
  contacts.groups.erase(id);
  SendFriends(session, role);
}

// Into a group, or out of it.
template <bool kInto>
void Sort(Session& session, Role& role, ByteArray& command) {
  Contacts& contacts = role.Of<Contacts>();
  Contact* contact = Owned(session, contacts.known, command.ReadLong());
  // Read before any check, because the command holds the contact's id first and the group after
  // it.
  const int group = command.ReadInt();
  if (!contact || !Owned(session, contacts.groups, group)) return;
  // The condition covers both parts: a friend on the way in gets the group, while a way out, or a
  // contact who isn't a friend, gives 0.
  contact->group = kInto && contact->relation == Relation::Friend ? group : 0;
  SendFriends(session, role);
}

// Profiles.

void KeepProfile(Session&, Role& role, ByteArray& command) {
  Profile& profile = role.Of<Profile>();
  profile.introduction = command.ReadString();
  profile.thanks = command.ReadString();
}

void TellProfile(Session& session, Role&, ByteArray& command) {
  // Places in a list of twelve texts. The other places go out empty, so that each text stays at
  // its index.
  constexpr int kTexts = 12, kTitle = 1, kGuild = 3, kThanks = 10;
  constexpr Varint kServer{1};
  const std::int64_t id = command.ReadLong();
  const Role* other = Known(id);
  if (!other) return;
  std::vector<std::string> texts(kTexts);
  texts.at(kTitle) = TitleOf(*other).name;
  texts.at(kGuild) = GuildOf(*other).name;
  texts.at(kThanks) = other->Of<Profile>().thanks;
  const Varint popularity{PopularityOf(id)};
  session.Answer(ProtocolOut::CMD_FRIEND_ZONE_QUREY_ONE, id, Varint{other->level}, Varint{other->clan},
                 Varint{other->gender}, kNone, texts, popularity, popularity, kNone, kServer, other->name);
}

// Wishes. Friends hear of each fifth level, and answer it once; one of the common people brings flowers.

constexpr int kFlowers = 2;

void Congratulate(const Role& role, Role& other, int kind) {
  TellSurely(other, Packet(ProtocolOut::CMD_ROLE_WISH_NOTIFY, role.id, role.name, Varint{kind}));
}

void TellOfLevel(Session& session, Role& role) {
  constexpr int kMoment = 3000, kEachLevels = 5;  // more often they would pile up
  constexpr Varint kLevel{1};
  // Levels 5, 10 and 15 go on from here, while 11 ends.
  if (role.level % kEachLevels != 0) return;
  const Role* closest = nullptr;
  for (const Role* other : Others(role)) {
    // Both directions count: the friend mustn't have blacklisted the role, and the role must hold
    // him as a friend.
    if (!Hears(*other, role) || RelationTo(role, *other) != Relation::Friend || !IsOnline(*other)) continue;
    // This is what lets the friend answer, since AnswerWish refuses whoever isn't waiting here.
    role.Of<Wellwishers>().waiting.insert(other->id);
    Tell(other->id, ProtocolOut::CMD_ROLE_WISH, role.name, role.id, kLevel, Varint{role.level});
    // With equal friendliness the earlier one stays, as the comparison is strict.
    if (other->common && (!closest || Friendliness(role, *other) > Friendliness(role, *closest))) closest = other;
  }
  if (closest) session.After(kMoment, [closest, &role] { Congratulate(*closest, role, kFlowers); });
}

void AnswerWish(Session& session, Role& role, ByteArray& command) {
  Role* other = Known(command.ReadLong());
  if (!other || !other->Of<Wellwishers>().waiting.contains(role.id)) {
    return session.Refuse(ErrorCode::ERR_FRIEND_WISH_ERROR);
  }
  auto& waiting = other->Of<Wellwishers>().waiting;
  // Erasing by iterator takes away one entry; erasing by value would take all that the same friend
  // is owed. The check above makes sure that find has a result.
  waiting.erase(waiting.find(role.id));
  session.Answer(ProtocolOut::CMD_ROLE_WISHTYPE);
  Congratulate(role, *other, command.ReadInt());
}

}  // namespace

// Looks up without creating an entry, so asking about a stranger leaves no trace in the map.
Relation RelationTo(const Role& role, const Role& other) {
  const auto& known = role.Of<Contacts>().known;
  const auto found = known.find(other.id);
  return found == known.end() ? Relation::None : found->second.relation;
}

bool Hears(const Role& listener, const Role& speaker) { return RelationTo(listener, speaker) != Relation::Black; }

// The size of the map won't do, since it also counts blacklisted roles and entries with relation
// None.
int CountFriends(const Role& role) {
  return static_cast<int>(std::ranges::count_if(
      role.Of<Contacts>().known, [](const auto& entry) { return entry.second.relation == Relation::Friend; }));
}

int Friendliness(const Role& role, const Role& other) {
  const auto& known = role.Of<Contacts>().known;
  const auto found = known.find(other.id);
  return found == known.end() ? 0 : found->second.friendliness;
}

// Adds the same amount on both sides and sends each his own view. Between strangers this creates
// entries with relation None, which hold the friendliness until they become friends.
void GrowCloser(Role& role, Role& other, int by) {
  for (const auto& [one, two] : {std::pair(&role, &other), {&other, &role}}) {
    one->Of<Contacts>().known[two->id].friendliness += by;
    Tell(one->id, ProtocolOut::CMD_FRIEND_ATTR, Acquaintance(*one, *two));
  }
}

void ServeFriends(GameServer& server) {
  server.OnRole({{ProtocolIn::CMD_FRIEND_ADDAPPLY, AddFriend},
                 {ProtocolIn::CMD_FRIEND_ADDBLACKLIST, Blacklist},
                 {ProtocolIn::CMD_FRIEND_DEL, Part},
                 {ProtocolIn::CMD_FRIEND_GET_MYFRIENDS, ListFriends},
                 {ProtocolIn::CMD_FRIEND_GROUP_ADD_FRIEND, Sort<true>},
                 {ProtocolIn::CMD_FRIEND_GROUP_CREATE, MakeGroup},
                 {ProtocolIn::CMD_FRIEND_GROUP_EDIT, EditGroup},
                 {ProtocolIn::CMD_FRIEND_GROUP_REMOVE, DeleteGroup},
                 {ProtocolIn::CMD_FRIEND_GROUP_REMOVE_ROLE, Sort<false>},
                 {ProtocolIn::CMD_FRIEND_RECOMMEND, Recommend},
                 {ProtocolIn::CMD_FRIEND_ROLEID_SEARCH, Describe},
                 {ProtocolIn::CMD_FRIEND_ROLENAME_SEARCH, Search},
                 {ProtocolIn::CMD_FRIEND_ZONE_CHANGE_INFO, KeepProfile},
                 {ProtocolIn::CMD_FRIEND_ZONE_QUREY_ONE, TellProfile},
                 {ProtocolIn::CMD_ROLE_MINI_INFO_QUERY, Introduce},
                 {ProtocolIn::CMD_ROLE_WISHTYPE, AnswerWish}});
  OnLevelUp(TellOfLevel);
  ServeMentors(server);
  server.OnEntry(TellFriends<true>);
  server.OnDeparture(TellFriends<false>);
  server.OnRemoval([](Role& role) {
    for (Role* other : Others(role)) {
      // Any entry goes, blacklisted ones too, and those who had none aren't told.
      if (other->Of<Contacts>().known.erase(role.id) != 0) Tell(other->id, ProtocolOut::CMD_FRIEND_DEL, role.id);
    }
  });
  server.OnPromotion([](Role& role) {
    // Writes the entries directly, without Relate, so no packets are sent. The values follow the
    // order of Contact: relation, friendliness, group; where the third is missing, the contact
    // stands in no group.
    auto& [known, groups] = role.Of<Contacts>();
    groups[kFirstGroup] = "同门";
    known[kStudent] = {Relation::Friend, 5200};
    known[9002] = {Relation::Friend, 12'000, kFirstGroup};
    known[9003] = {Relation::Friend, 1500};
    known[9004] = {Relation::Friend, 300, kFirstGroup};
    known[9005] = {Relation::Black};
  });
}
