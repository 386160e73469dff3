/*
 * Keeps the roles that exist and carries news and questions between them. News goes over a
 * player's session, or waits in his `Missed` until TellMissed hands it out. A question is noted
 * with the one who is asked, under the asker's id and the function to call on a yes; Agree and
 * Decline both take it out, and Agree then calls that function. The common people of the table
 * have no session, so a timer on the asker's session agrees for them.
 */
#include "standin/server/People.h"

#include "features/role/StrongerProxy.h"
#include "standin/server/Growth.h"
#include "standin/server/Scenes.h"

namespace {

struct Common {
  std::int64_t id;
  const char* name;
  int clan, gender, level, forte;
  // Where it stands while it accompanies nobody. Who has no place is away.
  int scene = 0;
  engine::Vector3 place;
  int body = 0;
};

// Join counts up before it gives a number, so the first role without a body gets 601.
constexpr int kFirstBody = 600;
using Forte = G::PowerType;
constexpr Common kCommon[] = {
    {kStudent, "柳如烟", 5, 2, 46, Forte::PET_ALL, errand::kCity, {36, 0, 158}},
    {9002, "萧十一", 2, 1, 80, Forte::MARTIAL_ALL, errand::kCity, {37, 0, 165}},
    {9003, "沈青禾", 4, 1, 78, Forte::MOUNT_ALL, errand::kCity, {40, 0, 160}},
    {9004, "铁无双", 1, 1, 65, Forte::EQUIP_ALL},
    {9005, "赛半仙", 3, 1, 71, Forte::HUNSHI},
    {9006, "花满蹊", 6, 2, 38, Forte::APPEARANCE_ALL, errand::kCity, {44, 0, 166}},
    {9007, "燕归南", 2, 1, 35, Forte::MARTIAL_ALL, errand::kCity, {46, 0, 164}},
    {9008, "白小楼", 1, 1, 31, Forte::EQUIP_ALL, errand::kCity, {48, 0, 156}},
    {9009, "路人甲", 1, 1, 3, Forte::FOOD_ALL, errand::kVillage, {60, 0, 50}, errand::kStranger}};

// Owns the roles. Plain pointers from Known and Others stay good when the vector grows, but not
// once Forget has dropped a role that nobody else holds.
std::vector<std::shared_ptr<Role>> people;

struct Missed {
  std::vector<News> news;
};

struct Questions {
  std::map<std::pair<std::int64_t, Consent>, bool> open;  // who has asked for what, and whether it waits to be heard
};

News Sending(const G::GamePacket& packet) {
  // Copies the packet, as the news may wait longer than the caller's packet lives.
  return [=](Session& session, Role&) { session.Send(packet); };
}

}  // namespace

const std::vector<std::shared_ptr<Role>>& People() { return people; }

std::vector<Role*> Others(const Role& role) {
  std::vector<Role*> others;
  for (const auto& one : people) {
    if (one->id != role.id) others.push_back(one.get());
  }
  return others;
}

Role* Known(std::int64_t id) {
  const auto found = std::ranges::find(people, id, &Role::id);
  return found == people.end() ? nullptr : found->get();
}

Role* KnownByName(const std::string& name) {
  const auto found = std::ranges::find(people, name, &Role::name);
  return found == people.end() ? nullptr : found->get();
}

SessionPtr Online(std::int64_t id) {
  for (const SessionPtr& session : Playing()) {
    if (session->role->id == id) return session;
  }
  return nullptr;
}

// A player counts as online even while `there` is false, which TellOnceThere waits for besides.
bool IsOnline(const Role& role) { return role.common ? role.there : bool(Online(role.id)); }

bool IsFighting(const Role& role) { return role.common && role.camp != 0; }

void TellOnceThere(Role& role, News tell) {
  if (role.common) return;
  if (const SessionPtr session = Online(role.id); session && role.there) return tell(*session, role);
  role.Of<Missed>().news.push_back(std::move(tell));
}

void TellSurely(Role& role, News tell) {
  if (const SessionPtr session = Online(role.id)) return tell(*session, role);
  TellOnceThere(role, std::move(tell));
}

void TellSurely(Role& role, const G::GamePacket& news) { TellSurely(role, Sending(news)); }

bool HasMissed(const Role& role) { return !role.Of<Missed>().news.empty(); }

void TellMissed(Session& session, Role& role) {
  if (!role.there) return;
  // The list is emptied before the telling, so news that comes up meanwhile is queued anew and
  // doesn't disturb the loop.
  for (const News& tell : std::exchange(role.Of<Missed>().news, {})) tell(session, role);
}

void Ask(const Role& asker, Role& other, News question, Consent agreed) {
  const std::pair key{asker.id, agreed};
  const bool away = !IsOnline(other);
  // The entry becomes true for one who is away, and `waits` keeps what it said before. Asked twice
  // while away, he has the question queued once. Asked again when back, he hears it at once, and
  // the queued copy then finds false and stays silent.
  const bool waits = std::exchange(other.Of<Questions>().open[key], away);
  if (const SessionPtr session = Online(asker.id); session && other.common) AwaitAnswers(*session, *session->role);
  if (waits && away) return;
  TellSurely(other, [key, away, question = std::move(question)](Session& session, Role& role) {
    auto& open = role.Of<Questions>().open;
    const auto asked = open.find(key);
    if (asked == open.end() || asked->second != away || !Known(key.first)) return;  // or he has heard it meanwhile
    asked->second = false;
    question(session, role);
  });
}

void Ask(const Role& asker, Role& other, const G::GamePacket& question, Consent agreed) {
  Ask(asker, other, Sending(question), agreed);
}

void AwaitAnswers(Session& session, Role& role) {
  constexpr int kMoment = 1000;
  // Takes the id alone, since the role may be gone when the time comes.
  session.After(kMoment, [id = role.id] {
    for (const auto& one : people) {
      // Goes through a copy, as Agree removes the question from the map.
      for (const auto& [question, waits] : std::map(one->Of<Questions>().open)) {
        if (one->common && question.first == id) Agree(*one, id, question.second);
      }
    }
  });
}

bool IsAsked(const Role& other, std::int64_t asker, Consent agreed) {
  return other.Of<Questions>().open.contains({asker, agreed});
}

bool Decline(Role& other, std::int64_t asker, Consent agreed) {
  // The question is removed even when the asker no longer exists; the result is then false.
  return other.Of<Questions>().open.erase({asker, agreed}) > 0 && Known(asker);
}

bool Agree(Role& other, std::int64_t asker, Consent agreed) {
  if (!Decline(other, asker, agreed)) return false;
  // Decline has removed the question already, so a second yes finds nothing.
  agreed(*Known(asker), other);
  return true;
}

Kept& Realm() {
  static Kept world;
  return world;
}

void Join(std::shared_ptr<Role> role) {
  static int newest = kFirstBody;
  if (role->body == 0) role->body = ++newest;
  people.push_back(std::move(role));
}

void Forget(const Role& role) {
  std::erase_if(people, [&](const auto& one) { return one.get() == &role; });
}

void SettlePeople() {
  for (const Common& one : kCommon) {
    const auto role = std::make_shared<Role>(Role{.id = one.id,
                                                  .name = one.name,
                                                  .clan = one.clan,
                                                  .gender = one.gender,
                                                  .level = one.level,
                                                  .common = true,
                                                  .body = one.body});
    // Join comes first: it gives the body number, and the role can be found by the time GoHome
    // settles it in a scene.
    Join(role);
    GoHome(*role);
  }
}

// For ids in kCommon only, as a miss isn't caught; the same holds for GoHome.
int ForteOf(const Role& common) { return std::ranges::find(kCommon, common.id, &Common::id)->forte; }

void GoHome(Role& common) {
  const auto home = std::ranges::find(kCommon, common.id, &Common::id);
  common.camp = 0;
  common.health = Strength(common, kLife);
  if (home->scene != 0) Settle(common, home->scene, home->place);
}
