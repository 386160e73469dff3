/*
 * Keeps the dresses that a role owns, with their stars, and what they add to its strength. Owning
 * is having an entry, so DressStars gives 0 for what he lacks, and the checks here rest on that.
 * Unlock, AddStar and GainDress change the entry first and then call SendDress, which reads it
 * again for the client, the handbook and the strength.
 */
#include "standin/server/appearance/Wardrobe.h"

#include "config/Entries.h"
#include "config/define/DressType.h"
#include "config/records/DressPo.h"
#include "config/records/MountsStarPo.h"
#include "features/bag/HandbookProxy.h"
#include "features/role/StrongerProxy.h"
#include "net/messages/Appearance.h"
#include "net/messages/Role.h"
#include "standin/server/Belongings.h"
#include "standin/server/Growth.h"
#include "standin/server/Looks.h"
#include "standin/server/bag/Bag.h"
#include "standin/server/mounts/Mounts.h"
#include "util/Format.h"
#include "util/Lists.h"

namespace {

using G::Find;

// The one term that Unlock accepts, for which the price is in unlockCondition3; it is sent with
// each dress.
constexpr int kForGood = 3;

// A dress enters with one star, never with 0, which would read as not owned.
struct Wardrobe {
  std::map<int, int> stars;  // by dress

  void Fields(auto& f) { f("stars", stars); }
};

// A star's row holds its attributes and the price of the next one. There is none past the highest.
G::Row<G::MountsStarPo> StarOf(int dress, int star) {
  return G::FirstWhere(G::All<G::MountsStarPo>(),
                       [=](const auto& row) { return row->mountsId == dress && row->starlevel == star; });
}

void SendDress(Session& session, const Role& role, int dress) {
  using Type = G::DressType;
  using Book = G::HandbookType;
  session.Answer(msg::S2CDressList{{{dress, 0, kForGood, 0, DressStars(role, dress)}}});
  // Each type that gets into the wardrobe needs its book here, as at() throws for others.
  static const std::map<int, int> kBooks{{Type::kFashion, Book::CLOTH},
                                         {Type::kMount, Book::RIDE},
                                         {Type::kWings, Book::WING},
                                         {Type::kWeapon, Book::WEAPON}};
  SendHandbook(session, role, kBooks.at(Find<G::DressPo>(dress)->type));
  SendStrength(session, role);
}

// Its price stands behind a mark: 1 for items.
void Unlock(Session& session, Role& role, ByteArray& command) {
  const auto dress = Find<G::DressPo>(command.ReadInt());
  // The second number is read only if the dress exists. An unknown dress or another term leaves
  // the price empty, which is refused below like a price of another mark.
  const std::string_view price = dress && command.ReadInt() == kForGood ? dress->unlockCondition3.Text() : "";
  if (!price.starts_with("1|")) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (DressStars(role, dress->id) > 0) return session.Refuse(ErrorCode::ERR_ALREADY_FORVER_UNLOCK);
  // Without the mark, "1|500,20" leaves "500,20": item and number, in the form that AddStar builds
  // too.
  if (!Pay(session, role, G::Cell(price.substr(2)))) return;
  role.Of<Wardrobe>().stars[dress->id] = 1;
  session.Answer(ProtocolOut::CMD_DRESS_UNLOCK, Varint{dress->id}, Varint{kForGood}, Varint{0});
  SendDress(session, role, dress->id);
}

void AddStar(Session& session, Role& role, const msg::C2SDressUpStar& asked) {
  const int star = DressStars(role, asked.dressId);
  // From 2 stars, row 3 has to exist, but the price comes from row 2.
  if (star == 0 || !StarOf(asked.dressId, star + 1)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  const auto row = StarOf(asked.dressId, star);
  const std::string price = G::Format("{0},{1}", row->needItem, row->needCost);
  if (!Pay(session, role, G::Cell(price))) return;
  ++role.Of<Wardrobe>().stars[asked.dressId];
  SendDress(session, role, asked.dressId);
}

void SendWardrobe(Session& session, Role& role) {
  // The flag marks the whole list; SendDress sends a single dress without it.
  msg::S2CDressList all{.isClear = true};
  for (const auto& [dress, stars] : role.Of<Wardrobe>().stars) all.list.push_back({dress, 0, kForGood, 0, stars});
  session.Answer(all);
}

// The type is a template argument so that each makes a function of its own, which AddStrength can
// take.
template <int type>
int OfWardrobe(const Role& role, int attribute) {
  int sum = 0;
  for (const auto& [dress, stars] : role.Of<Wardrobe>().stars) {
    const auto row = Find<G::DressPo>(dress);
    if (row->type != type) continue;
    const int own = Part(row->attribute, attribute);
    // A mount's own attributes pass through Ridden first; those of its stars below are added as
    // they are.
    sum += type == G::DressType::kMount ? Ridden(role, attribute, own) : own;
    // A dress without a row for its stars adds just its own attributes.
    if (const auto star = StarOf(dress, stars)) sum += Part(star->attribute, attribute);
  }
  return sum;
}

void ShowWardrobe(const Role& role, msg::S2CFindRoleData& looks) {
  using Type = G::DressType;
  for (const auto& [dress, stars] : role.Of<Wardrobe>().stars) {
    const int type = Find<G::DressPo>(dress)->type;
    // Only mounts are shown with their stars; the other types by number alone.
    if (type == Type::kMount) looks.mountInfoMsg.push_back({dress, stars});
    if (type == Type::kFashion) looks.appearanceClothId.push_back(dress);
    if (type == Type::kWeapon) looks.appearanceWeaponId.push_back(dress);
    if (type == Type::kWings) looks.appearanceWingId.push_back(dress);
  }
}

}  // namespace

int DressStars(const Role& role, int dress) { return G::ValueOr(role.Of<Wardrobe>().stars, dress); }

// An entry that exists is left alone, so getting a dress twice doesn't throw its stars back to 1.
void HangUp(Role& role, int dress) { role.Of<Wardrobe>().stars.try_emplace(dress, 1); }

void GainDress(Session& session, Role& role, int dress) {
  HangUp(role, dress);
  SendDress(session, role, dress);
}

void ServeWardrobe(GameServer& server) {
  server.OnRole({{ProtocolIn::CMD_DRESS_UNLOCK_ONE, Unlock}});
  server.OnRole(AddStar);
  server.OnEntry(SendWardrobe);
  AddStrength(OfWardrobe<G::DressType::kMount>, G::PowerType::MOUNT_ALL);
  AddStrength(OfWardrobe<G::DressType::kFashion>, G::PowerType::APPEARANCE_TYPE_1);
  AddStrength(OfWardrobe<G::DressType::kWeapon>, G::PowerType::APPEARANCE_TYPE_2);
  AddStrength(OfWardrobe<G::DressType::kWings>, G::PowerType::APPEARANCE_TYPE_3);
  OnLook(ShowWardrobe);
  server.OnPromotion([](Role& role) {
    constexpr int kDeer = 2011, kRobe = 111, kBlade = 402;
    role.Of<Wardrobe>().stars = {{kDeer, 2}, {kRobe, 1}, {kBlade, 1}};
  });
}
