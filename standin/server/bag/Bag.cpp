/*
 * Lets a role compose items, choose medicines, eat and draw food, and raise its handbooks. The
 * state lies in three records on the role, Medicines, Meals and Handbooks, reached through
 * role.Of. Requests are checked before anything is paid or counted. Eaten food and handbook levels
 * add to the role's strength: OfMeals and OfHandbooks work their sums out from the records anew,
 * so a handler changes the record first and calls SendStrength last. ServeBag ties the handlers to
 * the server.
 */
#include "net/messages/Bag.h"

#include "config/Entries.h"
#include "config/records/ComposePo.h"
#include "config/records/FoodPo.h"
#include "config/records/IllustratedHandbookLevelPo.h"
#include "config/records/IllustratedHandbookPo.h"
#include "features/bag/HandbookProxy.h"
#include "features/role/StrongerProxy.h"
#include "standin/server/Belongings.h"
#include "standin/server/Dice.h"
#include "standin/server/Growth.h"
#include "standin/server/Today.h"
#include "standin/server/appearance/Wardrobe.h"
#include "standin/server/bag/Bag.h"
#include "standin/server/martial/Martial.h"
#include "standin/server/pets/Pets.h"
#include "util/Format.h"
#include "util/Lists.h"
#include "util/Text.h"

// Composing, medicines, food and the handbooks.

namespace {

using G::All;
using G::Find;
using G::FirstWhere;
using G::Reward;
using Book = G::HandbookType;

struct Medicines {
  // A 0 marks an empty slot, so a new role starts with one medicine and two free slots.
  std::array<int, 3> reserve{101001};  // to be drunk in this order

  void Fields(auto& f) { f("reserve", reserve); }
};

void SendMedicines(Session& session, const Role& role) {
  const auto& medicines = role.Of<Medicines>().reserve;
  const std::vector<Varint> reserve(medicines.begin(), medicines.end());
  session.Answer(ProtocolOut::CMD_DRUG_OPNE, reserve, Varint{HealthPool(role)}, std::int16_t{0});
}

void ChooseMedicine(Session& session, Role& role, ByteArray& command) {
  const int item = command.ReadInt();
  const bool adds = command.ReadInt() == 1;
  auto& reserve = role.Of<Medicines>().reserve;
  // Adding looks for the first empty slot, taking out looks for the item itself. With 101001, 0, 0
  // a second medicine lands in the second slot, and the client is told 2, as it counts from 1.
  // With no slot found, the request is refused and nothing changes.
  const auto slot = std::ranges::find(reserve, adds ? 0 : item);
  if (slot == reserve.end()) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  *slot = adds ? item : 0;
  session.Answer(ProtocolOut::CMD_DRUG_EQUIP, Varint{static_cast<int>(slot - reserve.begin()) + 1}, Varint{*slot});
}

void Compose(Session& session, Role& role, const msg::C2SItemCompose& asked) {
  const auto recipe = Find<G::ComposePo>(asked.composeId);
  // A number below 1 would turn the price into nothing or a negative one.
  if (!recipe || asked.num < 1) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // Both costs are joined into one cell, so that a single Pay covers them. If one cost is 7|2 and
  // the other 9|100, three pieces cost 7|6,9|300.
  std::string price;
  for (const auto cost : {recipe->costItem, recipe->costMoney}) {
    for (const auto& [item, count] : G::ReadEntries<Reward>(cost)) {
      price += G::Format("{0}{1}|{2}", price.empty() ? "" : ",", item, count * asked.num);
    }
  }
  if (!Pay(session, role, G::Cell(price))) return;
  GiveForGood(session, role, recipe->makeItem, asked.num);
  session.Answer(msg::S2CItemCompose{asked.composeId, asked.num});
}

struct Meals {
  std::map<int, int> eaten;  // by the food's item
  Today<int> draws;

  void Fields(auto& f) { f("eaten", eaten, "draws", draws); }
};

msg::S2CFood TellMeals(const Role& role, const msg::C2SFood&) {
  msg::S2CFood meals;
  for (const auto& [food, count] : role.Of<Meals>().eaten) meals.foodMsg.push_back({food, count});
  return meals;
}

// Here a Reward's itemId holds the level a step starts from and its itemNum the portions allowed.
// The last step not above the level counts; below the first step, the first one holds. With steps
// 10|5 and 50|8, level 49 allows 5, level 50 allows 8, and level 3 still allows 5.
int MostPortions(const G::FoodPo& food, int level) {
  auto steps = G::ReadEntries<Reward>(food.useLimit);  // by level
  std::ranges::sort(steps, {}, &Reward::itemId);
  const auto next = std::ranges::upper_bound(steps, level, {}, &Reward::itemId);
  return (next == steps.begin() ? next : std::prev(next))->itemNum;
}

void Eat(Session& session, Role& role, const msg::C2SUseFood& asked) {
  const auto food = FirstWhere(All<G::FoodPo>(), [&](const auto& row) { return row->itemId == asked.foodItemId; });
  if (!food) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  // The lookup adds a count of 0 for a food not eaten before, and the reference lets the line with
  // the answer raise the stored count.
  int& eaten = role.Of<Meals>().eaten[food->itemId];
  if (eaten >= MostPortions(*food, role.level)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  if (!Pay(session, role, food->itemId, 1)) return;
  // The count goes up before the strength is sent, as OfMeals multiplies by it.
  session.Answer(msg::S2CUseFood{food->itemId, ++eaten});
  SendStrength(session, role);
}

// A food gives its attribute once for each portion eaten: 4 portions of a food worth 30 add 120.
int OfMeals(const Role& role, int attribute) {
  int sum = 0;
  for (const auto food : All<G::FoodPo>()) {
    sum += Part(food->attribute, attribute) * G::ValueOr(role.Of<Meals>().eaten, food->itemId);
  }
  return sum;
}

constexpr int kDrawsADay = 3;

void SendDraws(Session& session, Role& role) {
  session.Answer(msg::S2CDrawData{kDrawsADay - *std::as_const(role.Of<Meals>().draws)});
}

void DrawFood(Session& session, Role& role, const msg::C2SDrawFood&) {
  static Dice dice(4);
  int& draws = *role.Of<Meals>().draws;
  if (draws >= kDrawsADay) return session.Refuse(ErrorCode::ERR_ACTIVITY_MAX_TIMES);
  // Room is checked before the draw is counted, so a full bag doesn't use one up.
  if (!HasRoom(session, role)) return;
  ++draws;
  const auto foods = All<G::FoodPo>();
  // All foods in the table take part in the draw, and the generator is static, so its sequence
  // runs on across roles and calls.
  const int drawn = dice.Of(foods)->itemId;
  session.Answer(msg::S2CDrawFood{drawn});
  Give(session, role, drawn, 1);
  SendDraws(session, role);
}

struct Progress {
  // The exp is what has been gathered within the present level, not the total, since Raise takes
  // off what a level costs.
  int exp = 0, level = 0;

  void Fields(auto& f) { f("exp", exp, "level", level); }
};
// An entry can have as many stars as what it shows.
struct Handbooks {
  std::map<int, Progress> byType;
  std::map<int, int> stars;  // by entry

  void Fields(auto& f) { f("byType", byType, "stars", stars); }
};

// The field exp1 lists the exp for one star after another, so its length caps the stars as well.
// With 3 stars owned and 5 numbers listed, an entry at 2 stars can be raised and one at 3 can't.
bool CanRaise(const Role& role, const G::IllustratedHandbookPo& entry) {
  const auto& books = role.Of<Handbooks>();
  const int stars = G::ValueOr(books.stars, entry.id);
  const int owned = entry.type == Book::POE ? PetStars(role, entry.targetId) : DressStars(role, entry.targetId);
  return stars < std::min<int>(owned, std::ssize(G::text::Ints(entry.exp1, '|')));
}

void Raise(Session& session, Role& role, const msg::C2SIllustrationRefresh& asked) {
  const auto entry = Find<G::IllustratedHandbookPo>(asked.templateId);
  if (!entry || !CanRaise(role, *entry)) return session.Refuse(ErrorCode::ERR_CONDITION_FAIL);
  auto& [exp, level] = role.Of<Handbooks>().byType[entry->type];
  // It captures the level by reference, so next(0) and next(1) move along as the loop below raises
  // it.
  const auto next = [&](int more) { return G::HandbookProxy::getHandbookLevelPo(entry->type, level + more); };
  // The old star count is the index: going from 2 stars to 3 yields the third number. CanRaise has
  // made sure that it exists.
  exp += G::text::Ints(entry->exp1, '|').at(role.Of<Handbooks>().stars[entry->id]++);
  // One star can lift the book by several levels. If 60 exp grow by 50 and the level costs 100,
  // the book rises by one and keeps 10. At the top level next(1) finds nothing, and the exp just
  // piles up.
  while (next(1) && exp >= next(0)->exp) {
    exp -= next(0)->exp;
    ++level;
  }
  session.Answer(msg::S2CIllustrationRefresh{entry->id});
  SendHandbook(session, role, entry->type);
  SendStrength(session, role);
}

int OfHandbooks(const Role& role, int attribute) {
  int sum = 0;
  for (const auto& [type, progress] : role.Of<Handbooks>().byType) {
    sum += Part(G::HandbookProxy::getHandbookLevelPo(type, progress.level)->useValue, attribute);
  }
  return sum;
}

}  // namespace

void SendHandbook(Session& session, const Role& role, int type) {
  enum : int { Missing, Raisable, Owned };
  const auto& books = role.Of<Handbooks>();
  // A type without progress is sent with exp 0 and level 0.
  const auto [exp, level] = G::ValueOr(books.byType, type);
  msg::RoleIllustration book{type, exp, level, {}};
  for (const auto entry : All<G::IllustratedHandbookPo>()) {
    if (entry->type != type) continue;
    const int stars = G::ValueOr(books.stars, entry->id);
    // An entry that can be raised is shown as such even if it has stars already.
    book.frag.push_back({entry->id, stars, CanRaise(role, *entry) ? Raisable : stars > 0 ? Owned : Missing});
  }
  session.Answer(msg::S2CIllustrationList{{book}});
}

void ServeBag(GameServer& server) {
  server.OnRole({{ProtocolIn::CMD_DRUG_EQUIP, ChooseMedicine},
                 {ProtocolIn::CMD_DRUG_OPNE, [](Session& s, Role& role, auto&) { SendMedicines(s, role); }}});
  server.OnRole(Compose);
  server.OnRole(DrawFood);
  server.OnRole(Eat);
  server.OnRole(Raise);
  server.OnRole(TellMeals);
  AddStrength(OfHandbooks);
  AddStrength(OfMeals, G::PowerType::FOOD_ALL);
  server.OnEntry([](Session& s, Role& role) { SendMedicines(s, role); });
  server.Follow(SendDraws);
  server.OnEntry([](Session& s, Role& role) {
    for (const int type : {Book::POE, Book::RIDE, Book::CLOTH, Book::WEAPON, Book::WING}) SendHandbook(s, role, type);
  });
  server.OnPromotion([](Role& role) {
    // This replaces the whole record. The first book starts at level 1 with 60 exp, the other two
    // at level 0 with 20.
    role.Of<Handbooks>() = {.byType = {{Book::POE, {60, 1}}, {Book::RIDE, {20, 0}}, {Book::CLOTH, {20, 0}}},
                            .stars = {{101, 2}, {103, 1}, {201, 1}, {301, 1}}};
    Pack(role, {{All<G::FoodPo>().front()->itemId, 3}});
  });
}
