/*
 * Lets a role grow its looks, wear or hide them and collect decorations, and adds wings and
 * decorations to its strength. A request is checked, paid for, written into Appearances or
 * Decorations and answered; then strength or the visible looks are sent anew, since both are
 * worked out from that state. Which looks a role owns is not kept here but in the wardrobe, which
 * is asked by DressStars and filled by GainDress and HangUp. ClothesOf turns the state into what
 * is seen.
 */
#include "standin/server/appearance/Appearance.h"

#include "config/Entries.h"
#include "config/define/DressType.h"
#include "config/records/AppearanceDebrisPo.h"
#include "config/records/AppearancePo.h"
#include "config/records/DecoLvPo.h"
#include "config/records/DecoPo.h"
#include "config/records/DressPo.h"
#include "config/records/NewItemPo.h"
#include "features/appearance/ApperanceKind.h"
#include "features/appearance/ApperanceProxy.h"
#include "features/appearance/DecorateKind.h"
#include "features/items/ResourcePointType.h"
#include "features/role/StrongerProxy.h"
#include "net/messages/Appearance.h"
#include "net/messages/Role.h"
#include "standin/server/Belongings.h"
#include "standin/server/Blows.h"
#include "standin/server/Growth.h"
#include "standin/server/Looks.h"
#include "standin/server/Scenes.h"
#include "standin/server/appearance/Wardrobe.h"
#include "standin/server/teams/Teams.h"
#include "util/Lists.h"
#include "util/Text.h"

// How clothes, weapons and wings look and grow, and what adorns portraits and chat lines.

namespace {

using G::Find;
using G::Row;
using namespace msg;
using Kind = G::ApperanceKind;
using Points = G::ResourcePointType;

// The kinds that can be grown, in the order in which Describe lists them. Looks of other types
// fail in Fits and can be neither unlocked nor worn here.
constexpr const Kind* kKinds[] = {&Kind::kFashion, &Kind::kWeaponDecoration, &Kind::kDazzle};

// The growth of one kind, and which of its looks is on.
struct Appearance {
  int level = 0;
  // A slot that is missing stands at level 0.
  std::map<int, int> fragments;  // their levels, by slot
  int worn = 0;                  // a look; 0 for the plain one
  // Apart from worn, so that a hidden look is remembered and comes back when shown again.
  bool shown = false;

  void Fields(auto& f) { f("level", level, "fragments", fragments, "worn", worn, "shown", shown); }
};

// By type. A kind that was never touched has no entry and reads as level 0 with nothing worn.
struct Appearances {
  std::map<int, Appearance> byKind;

  void Fields(auto& f) { f("byKind", byKind); }
};

const Kind* KindOf(int type) {
  return G::FirstWhere(kKinds, [type](const Kind* kind) { return kind->typeId == type; });
}

// Gives a copy. Changes have to go to the entry in byKind itself, or they are lost.
Appearance Of(const Role& role, int type) { return G::ValueOr(role.Of<Appearances>().byKind, type); }

bool Fits(const Role& role, const G::DressPo& look) {
  // A career of 0 suits every clan. A look whose isOpen isn't 0 is turned away.
  return KindOf(look.type) && look.isOpen == 0 && (look.career == 0 || look.career == role.clan);
}

// There is no row past the highest level, and that is how callers know the end of growth.
Row<G::AppearancePo> LevelRow(int type, int level) {
  return G::FirstWhere(G::All<G::AppearancePo>(),
                       [=](const auto& row) { return row->type == type && row->level == level; });
}

// As with LevelRow, a missing row for the next level ends the growth; it also turns away types and
// slots that don't exist.
Row<G::AppearanceDebrisPo> FragmentRow(int type, int slot, int level) {
  return G::FirstWhere(G::All<G::AppearanceDebrisPo>(), [=](const auto& row) {
    return row->type == type && row->subType == slot && row->level == level;
  });
}

// The look whose model is seen; none for the plain one.
int Seen(const Role& role, int type) {
  const Appearance own = Of(role, type);
  return own.shown ? own.worn : 0;
}

// The places are fixed: five models, then five looks in the same order of body, mount, a blank,
// wings and weapon. A 0 holds a place open and must not be left out.
G::GamePacket SeenLooks(const Role& role) {
  const Clothes seen = ClothesOf(role);
  const auto numbers = [](std::initializer_list<int> values) {
    return std::vector<Varint>(values.begin(), values.end());
  };
  return Packet(ProtocolOut::CMD_CURRENT_DRESS_INFO, role.id,
                numbers({seen.body, role.mount, 0, seen.wings, seen.weapon, seen.bodyDress, RiddenDress(role), 0,
                         seen.wingDress, seen.weaponDress, 0}));
}

// Has to follow each change of what is worn or shown; teammates get a message of their own.
void ShowLooks(const Role& role) {
  Show(role, SeenLooks(role));
  ShowTeamLooks(role);
}

void TellLooks(Session& session, Role& role, ByteArray&) { session.Send(SeenLooks(role)); }

S2CAppearance Describe(const Role& role, const C2SAppearance&) {
  S2CAppearance all;
  for (const Kind* kind : kKinds) {
    const Appearance own = Of(role, kind->typeId);
    AppearanceMsg& entry = all.appearanceMsg.emplace_back();
    entry.type = kind->typeId;
    entry.lv = own.level;
    for (const auto& [slot, level] : own.fragments) entry.appearanceDebrisMsg.push_back({slot, level});
    for (const auto look : G::All<G::DressPo>()) {
      // No stars means that he doesn't own it, and it is left out.
      const int stars = DressStars(role, look->id);
      if (look->type == kind->typeId && stars > 0) entry.appearanceShowMsg.push_back({look->id, stars});
    }
    entry.appearanceId = own.worn;
    entry.isShow = own.shown;
  }
  return all;
}

// The experience stays; it only has to reach what the next level asks for.
void Rise(Session& session, Role& role, const Kind& kind) {
  // This makes the entry if there is none yet, and what follows raises it in place.
  int& level = role.Of<Appearances>().byKind[kind.typeId].level;
  const int before = level;
  while (const auto next = LevelRow(kind.typeId, level + 1)) {
    // Experience isn't spent, so each row asks for a total. If level 3 asks for 100 and level 4
    // for 250, then 300 lift him from 2 to 4 in one go, and 300 stay.
    if (Held(role, kind.ExpType) < next->exp) break;
    ++level;
  }
  // Without a new level neither the growth nor the strength has changed.
  if (level == before) return;
  session.Answer(S2CAppearanceUpLv{kind.typeId, level});
  SendStrength(session, role);
}

// False after a refusal.
bool Feed(Session& session, Role& role, const Kind& kind, const G::NewItemPo& item, int count) {
  // The current level needs a row, level 0 included, since it lists what may be eaten.
  const int level = Of(role, kind.typeId).level;
  const auto eaten = G::text::Ints(LevelRow(kind.typeId, level)->useItemShow, '|');
  // At the highest level food is refused, so that no items are spent on nothing.
  if (!LevelRow(kind.typeId, level + 1) || std::ranges::count(eaten, item.id) == 0) {
    return session.Refuse(ErrorCode::ERR_ITEMUSE_CONDITION_LIMIT), false;
  }
  // An item worth 10, used 3 times, brings 30. The items are not taken here: UseItem does that
  // once this has succeeded.
  Give(session, role, kind.ExpType, item.useValue2 * count);
  Rise(session, role, kind);
  return true;
}

void UseItem(Session& session, Role& role, const C2SAppearanceUseItem& asked) {
  const auto stack = role.items.find(asked.idx);
  const Kind* kind = KindOf(asked.type);
  // The number is held to what the stack contains before it is multiplied.
  if (!kind || stack == role.items.end() || asked.num < 1 || asked.num > stack->second.count) {
    return session.Refuse(ErrorCode::ERR_ITEM_LACK);
  }
  // The item is read from his own bag; the request names only the place. It is taken after Feed
  // agrees, so refused food stays with him.
  if (Feed(session, role, *kind, *Find<G::NewItemPo>(stack->second.item), asked.num)) {
    TakeFrom(session, role, asked.idx, asked.num);
  }
}

// Out of the bag, such items feed the wings, whose growth alone is in use.
bool FeedWings(Session& session, Role& role, const G::NewItemPo& item, int count) {
  return Feed(session, role, Kind::kDazzle, item, count);
}

void UseFragment(Session& session, Role& role, const C2SAppearanceDebrisUpLv& asked) {
  const int level = G::ValueOr(Of(role, asked.type).fragments, asked.subType);
  // The next row vouches for type, slot and level at once; nothing else checks the type before it
  // is used as a key below.
  if (!FragmentRow(asked.type, asked.subType, level + 1)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // The price stands in the row of the level he leaves: going from 2 to 3 costs what row 2 says.
  // Experience in Rise is read from the row ahead instead.
  if (!Pay(session, role, FragmentRow(asked.type, asked.subType, level)->cost, 1)) return;
  role.Of<Appearances>().byKind[asked.type].fragments[asked.subType] = level + 1;
  session.Answer(S2CAppearanceDebrisUpLv{asked.type, asked.subType, level + 1});
  SendStrength(session, role);
}

// There are two ways to a look: enough growth of its kind, or items.
void Unlock(Session& session, Role& role, const C2SAppearanceActive& asked) {
  using Condition = G::UnLockCondition;
  const auto look = Find<G::DressPo>(asked.appearanceId);
  if (!look || !Fits(role, *look)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (DressStars(role, look->id) > 0) return session.Refuse(ErrorCode::ERR_ALREADY_FORVER_UNLOCK);
  const auto level = G::ApperanceProxy::GetUnlockCondition(*look, Condition::kLevel);
  const auto item = G::ApperanceProxy::GetUnlockCondition(*look, Condition::kItem);
  // Growth is tried first and costs nothing, so items are paid only by those whose level falls
  // short.
  const bool grown = level && Of(role, look->type).level >= level->param1;
  if (!grown && !item) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!grown && !Pay(session, role, item->param1, item->param2)) return;
  session.Answer(S2CAppearanceActive{look->id});
  // Enters the look in the wardrobe, which then sends the dress, the handbook and the strength.
  GainDress(session, role, look->id);
}

void Wear(Session& session, Role& role, const C2SAppearanceShow& asked) {
  const auto look = Find<G::DressPo>(asked.appearanceId);
  if (!look || !Fits(role, *look) || DressStars(role, look->id) == 0) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  Appearance& own = role.Of<Appearances>().byKind[look->type];
  own.worn = look->id;
  session.Answer(S2CAppearanceShow{look->id});
  // Putting on a look also shows it. The client is told of the switch only if the kind was hidden
  // before.
  if (!std::exchange(own.shown, true)) session.Answer(S2CAppearanceEditShow{look->type, 1});
  ShowLooks(role);
}

void Hide(Session& session, Role& role, const C2SAppearanceEditShow& asked) {
  if (!KindOf(asked.type)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // Serves both ways: 1 shows, any other number hides. What is worn stays as it was.
  role.Of<Appearances>().byKind[asked.type].shown = asked.isShow == 1;
  session.Answer(S2CAppearanceEditShow{asked.type, asked.isShow});
  ShowLooks(role);
}

// Decorations.

struct Decorations {
  int level = 0;
  // By decoration. Having an entry means owning it, as the lowest grade is 0.
  std::map<int, int> grades;
  // One of each kind. The decoration has to be in grades too, or StateOf fails on it.
  std::map<int, int> worn;  // by kind

  void Fields(auto& f) { f("level", level, "grades", grades, "worn", worn); }
};

// Only for a decoration that he owns: at() throws for others.
DecoMsg StateOf(const Role& role, int id) {
  const Decorations& own = role.Of<Decorations>();
  return {id, own.grades.at(id), G::ValueOr(own.worn, Find<G::DecoPo>(id)->type) == id};
}

void SendDecorations(Session& session, Role& role) {
  S2CDecoMsgs all{role.Of<Decorations>().level};
  for (const auto& [id, grade] : role.Of<Decorations>().grades) all.decoMsg.push_back(StateOf(role, id));
  session.Answer(all);
}

void Tell(Session& session, const Role& role, int id) {
  session.Answer(S2CDecoMsgUpdate{engine::New<DecoMsg>(StateOf(role, id))});
}

// Each grade has its price in items, and adds to the points of the collection.
void Raise(Session& session, Role& role, int id, int grade) {
  // Serves unlocking, with grade 0, and each later grade. The callers make sure that the
  // decoration exists.
  const auto row = Find<G::DecoPo>(id);
  const auto prices = G::text::Ints(row->upGrade, ','), points = G::text::Ints(row->decoPoint, ',');
  // With prices "1,2,4" grade 0 costs 1 and grade 2 costs 4, while grade 3 is refused. The list of
  // points is read at the same place and has to be as long.
  if (grade >= std::ssize(prices)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!Pay(session, role, row->itemId, prices.at(grade))) return;
  // Set before Tell, which reads the grade back, and before the strength is worked out.
  role.Of<Decorations>().grades[id] = grade;
  Give(session, role, Points::DECORATE_POINT, points.at(grade));
  Tell(session, role, id);
  SendStrength(session, role);
}

bool Owns(const Role& role, int id) { return role.Of<Decorations>().grades.contains(id); }

void UnlockDecoration(Session& session, Role& role, const C2SUnlockDeco& asked) {
  // Unlocking what he owns is refused, as it would set the grade back to 0.
  if (!Find<G::DecoPo>(asked.decoId) || Owns(role, asked.decoId)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  Raise(session, role, asked.decoId, 0);
}

void RaiseDecoration(Session& session, Role& role, const C2SUpGrade& asked) {
  if (!Owns(role, asked.decoId)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  Raise(session, role, asked.decoId, role.Of<Decorations>().grades.at(asked.decoId) + 1);
}

void WearDecoration(Session& session, Role& role, const C2SUpDeco& asked) {
  if (!Owns(role, asked.decoId)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // The new one replaces the former of its kind before either is told, so the former is already
  // described as not worn. A 0 means there was none.
  const int former = std::exchange(role.Of<Decorations>().worn[Find<G::DecoPo>(asked.decoId)->type], asked.decoId);
  if (former != 0) Tell(session, role, former);
  Tell(session, role, asked.decoId);
}

// A level's row comes behind it by one.
Row<G::DecoLvPo> CollectionRow(int level) { return Find<G::DecoLvPo>(level + 1); }

void RaiseCollection(Session& session, Role& role, const C2SUpLevel&) {
  int& level = role.Of<Decorations>().level;
  // Both rows are needed: from level 0, row 2 has to exist and row 1 names the price.
  if (!CollectionRow(level + 1)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!Pay(session, role, Points::DECORATE_POINT, CollectionRow(level)->decoPoint)) return;
  // The level rises while the message is made, so the strength that follows already has it.
  session.Answer(S2CUpLevel{++level});
  SendStrength(session, role);
}

// Keeps the products of price and number small: a 32-bit int holds 999 times a price of up to
// about two million.
constexpr int kMostAtOnce = 999;

void BuyDecoration(Session& session, Role& role, const C2SBuyDeco& asked) {
  const auto row = Find<G::DecoPo>(asked.decoId);
  // A price below 1 marks what isn't for sale.
  if (!row || row->pay < 1 || asked.count < 1 || asked.count > kMostAtOnce) {
    return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  }
  // Room is asked for before the payment, or he could pay for something that finds no place in the
  // bag.
  if (!HasRoom(session, role) || !Pay(session, role, Points::DECORATE_ESSENCE, row->pay * asked.count)) return;
  Give(session, role, row->itemId, asked.count);
  session.Answer(S2CBuyDeco{asked.decoId, asked.count});
}

void BreakDown(Session& session, Role& role, const C2SDisperseDeco& asked) {
  for (const auto& part : asked.disperseDecoMsg) {
    const auto row = Find<G::DecoPo>(part.decoId);
    if (!row || part.count < 1 || part.count > kMostAtOnce) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
    // Here the decoration's items are the price and essence is what he gets. Three items with a
    // breakDown of 5 bring 15.
    if (!Pay(session, role, row->itemId, part.count)) return;
    Give(session, role, Points::DECORATE_ESSENCE, row->breakDown * part.count);
  }
  session.Answer(S2CDisperseDeco{asked.disperseDecoMsg});
}

int OfDecorations(const Role& role, int attribute) {
  using Po = G::DecoPo;
  // The grade picks the column, from 0 to 5. A seventh price in upGrade would need a seventh
  // column here, as at() throws beyond the last.
  constexpr std::array kGrades{&Po::attribute0, &Po::attribute1, &Po::attribute2,
                               &Po::attribute3, &Po::attribute4, &Po::attribute5};
  int sum = Part(CollectionRow(role.Of<Decorations>().level)->attribute, attribute);
  for (const auto& [id, grade] : role.Of<Decorations>().grades) {
    // The current grade alone counts, without the lower ones, and whether the decoration is worn
    // makes no difference.
    sum += Part((*Find<Po>(id)).*kGrades.at(grade), attribute);
  }
  return sum;
}

int OfWings(const Role& role, int attribute) {
  constexpr int kWings = G::DressType::kWings;
  const Appearance own = Of(role, kWings);
  // Growth counts even while the wings are hidden. Level 0 needs a row as well, for roles that
  // never fed them.
  int sum = Part(LevelRow(kWings, own.level)->attribute, attribute);
  for (const auto& [slot, level] : own.fragments) sum += Part(FragmentRow(kWings, slot, level)->attribute, attribute);
  return sum;
}

std::vector<int> SkillsOfWings(const Role& role) {
  constexpr int kWings = G::DressType::kWings;
  return G::text::Ints(LevelRow(kWings, Of(role, kWings).level)->passiveSkill, '|', G::text::Bad::Skip);
}

// What needs no unlocking belongs to everybody.
void GiveFreeLooks(Role& role) {
  // This runs at each entry and changes nothing the second time, since owned looks and worn wings
  // are left alone.
  for (const auto look : G::All<G::DressPo>()) {
    const bool free =
        look->unlockCondition1.Empty() && look->unlockCondition2.Empty() && look->unlockCondition3.Empty();
    if (free && Fits(role, *look) && DressStars(role, look->id) == 0) HangUp(role, look->id);
    int& worn = role.Of<Appearances>().byKind[look->type].worn;
    // While he wears no wings, the first free ones in the table are put on. The switch isn't
    // touched, so they aren't seen until he shows them.
    if (free && look->type == G::DressType::kWings && worn == 0) worn = look->id;
  }
}

}  // namespace

// Goes back from the model that he rides to its look. If several share a model, the first in the
// table is taken.
int RiddenDress(const Role& role) {
  const auto ridden = G::FirstWhere(G::All<G::DressPo>(), [&](const auto& dress) {
    return dress->type == G::DressType::kMount && dress->resourceId == role.mount;
  });
  return ridden ? ridden->id : 0;
}

Clothes ClothesOf(const Role& role) {
  // Without a look the plain model stands in, which is 0 for wings: none.
  const auto model = [](int look, int plain) { return look != 0 ? Find<G::DressPo>(look)->resourceId : plain; };
  using Type = G::DressType;
  const int body = Seen(role, Type::kFashion), weapon = Seen(role, Type::kWeapon), wings = Seen(role, Type::kWings);
  const auto& adorned = role.Of<Decorations>().worn;
  // The order has to be that of the fields in Clothes. All are ints, so a swap would compile and
  // show the wrong things.
  return {model(body, role.Model()),
          model(weapon, role.Weapon()),
          model(wings, 0),
          body,
          weapon,
          wings,
          G::ValueOr(adorned, G::DecorateKind::kPhoto.type),
          G::ValueOr(adorned, G::DecorateKind::kPop.type)};
}

void ServeAppearance(GameServer& server) {
  OnLook([](const Role& role, S2CFindRoleData& looks) {
    const Clothes worn = ClothesOf(role);
    looks.bodylId = worn.body;
    looks.weaponId = worn.weapon;
    looks.wingId = worn.wings;
    looks.dressIdBody = worn.bodyDress;
    looks.dressIdWeapon = worn.weaponDress;
    looks.dressIdWing = worn.wingDress;
    looks.photoFrame = worn.frame;
    looks.chatFrame = worn.bubble;
  });
  server.OnRole({{ProtocolIn::CMD_DRESS_CURRENT_INFO, TellLooks}});
  server.OnRole(Describe);
  server.OnRole(UseItem);
  server.OnRole(UseFragment);
  server.OnRole(Unlock);
  server.OnRole(Wear);
  server.OnRole(Hide);
  server.OnRole(UnlockDecoration);
  server.OnRole(RaiseDecoration);
  server.OnRole(WearDecoration);
  server.OnRole(RaiseCollection);
  server.OnRole(BuyDecoration);
  server.OnRole(BreakDown);
  for (const int feather : {108201, 108202, 108203}) OnUse(feather, FeedWings);
  // The wardrobe adds its wings under the same power type, so that number has a share from both.
  AddStrength(OfWings, G::PowerType::APPEARANCE_TYPE_3);
  AddStrength(OfDecorations);
  AddPassives(SkillsOfWings);
  // Free looks come first, so that a new role has its wings from the first entry on.
  server.OnEntry([](Session& session, Role& role) {
    GiveFreeLooks(role);
    SendDecorations(session, role);
  });
  server.OnPromotion([](Role& role) {
    constexpr int kBamboo = 1;
    // Replaces all decorations. The worn one has to be among the grades, and its 1 is the second
    // grade, counted from 0.
    role.Of<Decorations>() = {.grades = {{kBamboo, 1}}, .worn = {{G::DecorateKind::kPhoto.type, kBamboo}}};
    role.points[Points::DECORATE_ESSENCE] = 500;
    role.points[Points::DECORATE_POINT] = 90;
    Pack(role, {{108001, 8},
                {108002, 3},
                {108011, 4},
                {108131, 9},
                {108201, 9},
                {108202, 2},
                {108211, 3},
                {108212, 1},
                {108402, 1}});
  });
}
