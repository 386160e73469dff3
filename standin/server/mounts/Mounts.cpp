/*
 * Keeps a role's mounts: it changes them on request, feeds them with items and turns their state
 * into strength and looks. That state lies in Stable, where skill and grade are row numbers, so a
 * rise is a step to the next row, and a missing row means the top. The mount last ridden is also
 * the switch for strength: OfMounts gives nothing while it is 0. ServeMounts hooks up the
 * handlers, and the wardrobe and the stones along with them.
 */
#include "standin/server/mounts/Mounts.h"

#include "config/Entries.h"
#include "config/define/CommonEnum.h"
#include "config/records/DressPo.h"
#include "config/records/HorsemanshipPo.h"
#include "config/records/MountMasterPo.h"
#include "config/records/MountsStairsPo.h"
#include "config/records/NewItemPo.h"
#include "features/role/StrongerProxy.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/messages/Mounts.h"
#include "net/messages/Role.h"
#include "standin/server/Belongings.h"
#include "standin/server/Growth.h"
#include "standin/server/Looks.h"
#include "standin/server/Scenes.h"
#include "standin/server/appearance/Wardrobe.h"
#include "standin/server/mounts/Stones.h"
#include "util/Lists.h"
#include "util/Text.h"

// Mounts: riding, feeding, horsemanship and masteries. Those of the collection hang in the wardrobe.

namespace {

using G::Find;
using namespace msg;

// The mount last ridden and the skin are dress ids, while role.mount holds a model, so ModelOf
// stands between them. Getting off clears role.mount but not the last mount.
struct Stable {
  int skill = 1, grade = 1;  // rows of "Horsemanship" and "MountsStairs"
  std::map<int, int> masteries;
  int last = 0, skin = 0;  // dresses: the one last ridden, and the one that is seen in its place

  void Fields(auto& f) { f("skill", skill, "grade", grade, "masteries", masteries, "last", last, "skin", skin); }
};

// A dress without a row gives 0, the same value that role.mount has when the role is on foot.
int ModelOf(int dress) {
  const auto row = Find<G::DressPo>(dress);
  return row ? row->resourceId : 0;
}

// The highest that the grades have brought.
int BestMount(const Role& role) { return G::text::Int(Find<G::MountsStairsPo>(role.Of<Stable>().grade)->dressId); }

// This tells mounts earned by grade from those of the collection. Ride lets the former be ridden
// themselves, but uses the latter only as a skin.
bool IsOfGrades(int dress) {
  return bool(
      G::FirstWhere(G::All<G::MountsStairsPo>(), [=](const auto& row) { return G::text::Int(row->dressId) == dress; }));
}

// A mount, 0 to get off, or -1 to take off its looks.
void Ride(Session& session, Role& role, ByteArray& command) {
  constexpr int kGetOff = 0, kTakeOff = -1;
  const int dress = command.ReadInt();
  Stable& stable = role.Of<Stable>();
  // This has to be noted before the branches below set the last mount, or the first ride couldn't
  // be told from later ones.
  const bool first = stable.last == 0;
  if (dress == kGetOff) {
    role.mount = 0;
  } else if (dress == kTakeOff) {
    stable.skin = 0;
  } else if (IsOfGrades(dress)) {
    // Ids are compared by size, so those of the grades must rise with them. If the best is 2003,
    // 2001 may be ridden and 2004 may not.
    if (dress > BestMount(role)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
    stable.last = dress;
    role.mount = ModelOf(dress);
  } else {
    if (DressStars(role, dress) == 0) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
    stable.skin = dress;
    // A skin needs a mount beneath it. Whoever has never ridden gets the best one of his grade.
    if (first) stable.last = BestMount(role);
    role.mount = ModelOf(stable.last);
  }
  if (first && stable.last != 0) SendStrength(session, role);  // what was fed to the mounts counts from now on
  // The answer names the mount beneath, even if a skin was asked for.
  if (dress > 0) session.Answer(S2CMountHorse{stable.last});
  Show(role, Packet(ProtocolOut::CMD_MAP_MOUNT, Varint{role.body}, Varint{role.mount}, Varint{SkinOf(role)}));
}

// The messages carry ranks and points, not row numbers, so both rows are looked up here.
S2CMountHorsemanship Describe(const Role& role) {
  const auto skill = Find<G::HorsemanshipPo>(role.Of<Stable>().skill);
  const auto grade = Find<G::MountsStairsPo>(role.Of<Stable>().grade);
  return {skill->rank, skill->starPoint, grade->rank, grade->levelPoint};
}

S2CMountHorsemanship Horsemanship(const Role& role, const C2SMountHorsemanship&) { return Describe(role); }

// Only the first can be asked for through Practise. Feed reports the second when a grade has
// risen.
enum : int { kSkillUp = 1, kGradeUp = 3 };

void SendRise(Session& session, const Role& role, int kind) {
  const auto now = Describe(role);
  session.Answer(S2CMountHorsemanshipUp{kind, now.rank, now.starPoint, now.stairRank, now.stairPoint});
  SendStrength(session, role);
}

void Practise(Session& session, Role& role, const C2SMountHorsemanshipUp& asked) {
  int& skill = role.Of<Stable>().skill;
  if (asked.up != kSkillUp || !Find<G::HorsemanshipPo>(skill + 1)) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  // The price stands in the row that is being left, unlike that of a mastery, which stands in the
  // row to be reached.
  if (!Pay(session, role, Find<G::HorsemanshipPo>(skill)->cost)) return;
  ++skill;
  SendRise(session, role, kSkillUp);
}

// A level rises by itself once it is paid for.
bool Feed(Session& session, Role& role, const G::NewItemPo& feed, int count) {
  int& grade = role.Of<Stable>().grade;
  // Both helpers read the grade by reference, so they give the next price as soon as the loop
  // below has raised it.
  const auto levelAfter = [&] { return Find<G::MountsStairsPo>(grade + 1); };
  const auto price = [&] { return G::ReadEntry<G::Reward>(Find<G::MountsStairsPo>(grade)->cost); };
  const auto eaten = G::text::Ints(Find<G::MountsStairsPo>(grade)->useItem, '|');
  if (!levelAfter() || std::ranges::count(eaten, feed.id) == 0) {
    return session.Refuse(ErrorCode::ERR_ITEMUSE_CONDITION_LIMIT), false;
  }
  // Feed is first turned into the item that levels are paid with. Three pieces worth 10 each add
  // 30.
  Give(session, role, price().itemId, feed.useValue2 * count);
  const int before = grade, best = BestMount(role);
  // One meal can bring several levels. With 35 held and prices of 20 and 10, two are paid and 5
  // stay for the next meal. The loop also ends at the last row.
  while (levelAfter() && Held(role, price().itemId) >= price().itemNum) {
    Pay(session, role, price().itemId, price().itemNum);
    ++grade;
  }
  // However many levels were gained, they are reported once, with the final state.
  if (grade > before) SendRise(session, role, kGradeUp);
  if (BestMount(role) != best) {
    constexpr int kForGood = 3;
    session.Answer(ProtocolOut::CMD_DRESS_UNLOCK, Varint{BestMount(role)}, Varint{kForGood}, Varint{0});
  }
  return true;
}

// The result is empty past the highest level. Master checks for that, while OfMounts relies on
// stored levels having a row.
G::Row<G::MountMasterPo> MasteryRow(int position, int level) {
  return G::FirstWhere(G::All<G::MountMasterPo>(),
                       [=](const auto& row) { return row->position == position && row->level == level; });
}

S2CMountMaster Masteries(const Role& role, const C2SMountMaster&) {
  S2CMountMaster all;
  for (const auto& [position, level] : role.Of<Stable>().masteries) all.mountMasterMsg.push_back({position, level});
  return all;
}

void Master(Session& session, Role& role, const C2SMountMasterUp& asked) {
  auto& masteries = role.Of<Stable>().masteries;
  const auto next = MasteryRow(asked.position, G::ValueOr(masteries, asked.position) + 1);
  // The limit names another position and the level it must have: 1 and 3 mean that position 1 has
  // to be at level 3 first. The empty entry only avoids reading a row that isn't there; the next
  // line refuses that case.
  const auto [other, level] = next ? G::ReadEntry<G::Reward>(next->limitLevel) : G::Reward();
  if (!next || G::ValueOr(masteries, other) < level) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!Pay(session, role, next->cost)) return;
  masteries[asked.position] = next->level;
  session.Answer(S2CMountMasterUp{asked.position, next->level});
  SendStrength(session, role);
}

// None before the first ride.
int OfMounts(const Role& role, int attribute) {
  const Stable& stable = role.Of<Stable>();
  if (stable.last == 0) return 0;
  // Only the current rows count, so each must hold the whole bonus up to that point and not just
  // its own step.
  int sum = Part(Find<G::HorsemanshipPo>(stable.skill)->attribute, attribute) +
            Part(Find<G::MountsStairsPo>(stable.grade)->attribute, attribute);
  for (const auto& [position, level] : stable.masteries) sum += Part(MasteryRow(position, level)->attribute, attribute);
  return sum;
}

}  // namespace

static void ShowMount(const Role& role, S2CFindRoleData& looks) {
  const Stable& stable = role.Of<Stable>();
  // A mount of the grades may have no stars in the wardrobe, so it is added here by hand.
  if (stable.last != 0 && DressStars(role, stable.last) == 0) looks.mountInfoMsg.push_back({stable.last, 0});
  looks.horseId = role.mount;
  looks.mountPos = stable.last;
  looks.dressIdMountSkin = stable.skin;
  looks.dressResIdMountSkin = SkinOf(role);
}

// Whoever gets his first mount rides it at once, as if he had called it before.
static void GetFirstMount(Session& session, Role& role) {
  int& last = role.Of<Stable>().last;
  // This runs at each entry and each new level, and the last mount keeps it from doing its work
  // twice.
  if (last != 0 || !IsOpen(role, G::OpenSystemType::OPEN_SYSTEM_HORSE)) return;
  last = BestMount(role);
  SendStrength(session, role);
  session.Answer(S2CMountHorse{last});
}

int SkinOf(const Role& role) { return ModelOf(role.Of<Stable>().skin); }

int Ridden(const Role& role, int attribute, int own) {
  const auto skill = Find<G::HorsemanshipPo>(role.Of<Stable>().skill);
  const std::map<int, int> bonuses{{kLife, skill->hp}, {kAttack, skill->attack}, {kDefence, skill->defense}};
  // Bonuses are in ten-thousandths: 500 on 2000 adds 100. Multiplying first keeps small bonuses
  // from being rounded away to 0.
  return own + own * G::ValueOr(bonuses, attribute) / 10'000;
}

void ServeMounts(GameServer& server) {
  server.OnRole({{ProtocolIn::CMD_MAP_MOUNT, Ride}});
  server.OnRole(Horsemanship);
  server.OnRole(Master);
  server.OnRole(Masteries);
  server.OnRole(Practise);
  // Feeds are found by their subtype, so a new one in the table needs no change here.
  for (const auto item : G::All<G::NewItemPo>()) {
    if (item->subType == G::CommonEnum::PropSubType::HorseUp) OnUse(item->id, Feed);
  }
  server.OnEntry([](Session& session, Role& role) { session.Answer(S2CMountHorse{role.Of<Stable>().last}); });
  server.OnEntry(GetFirstMount);
  OnLevelUp(GetFirstMount);
  server.OnPromotion([](Role& role) {
    constexpr int kDeerToken = 107011, kHay = 107021, kPill = 107023, kWhip = 107031, kManual = 107032;
    constexpr int kBay = 2001;
    // The whole state is replaced, which also clears the skin. With the last mount set, strength
    // counts from the start and GetFirstMount has nothing to do.
    role.Of<Stable>() = {.skill = 5, .grade = 2, .masteries = {{1, 3}, {2, 1}}, .last = kBay};
    Pack(role, {{kDeerToken, 20}, {kHay, 20}, {kPill, 20}, {kWhip, 20}, {kManual, 20}});
  });
  AddStrength(OfMounts, G::PowerType::MOUNT_ALL);
  OnLook(ShowMount);
  ServeWardrobe(server);
  ServeStones(server);
}
