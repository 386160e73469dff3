/*
 * Supplies the item tests with ids, a recorder of notifications and a fixture whose role is at
 * level 20. The recorder registers itself when it is made, writes down the notes it was told to
 * listen for as one line of text, and Take hands that line over and leaves it empty. One string
 * comparison therefore checks the order of the notes and the numbers in their bodies, counted from
 * the previous Take.
 */
#pragma once

#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/OwnNotes.h"
#include "net/messages/Items.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/GameTest.h"
#include "tests/GiveItem.h"
#include "tests/GiveRole.h"
#include "tests/Heard.h"

namespace G::itemtest {

namespace N = NotificationConstant;

constexpr int kPotion = 101001, kPill = 101002, kExpPill = 101004, kRose = 101005;
constexpr int kStone = 102001, kShard = 102002, kIron = 102003, kInscription = 102004;
constexpr int kRuby = 103001, kSapphire = 103003;
constexpr int kSword = 104001, kClothes = 104002, kFineSword = 104003, kHeirloom = 104004, kSoulStone = 104101;
constexpr int kCopper = 100002, kJade = 100005;

// The slots of a list, in its order: "1 3 2".
inline std::string Slots(const ItemList& items) {
  std::string slots;
  for (const auto& item : items) slots += (slots.empty() ? "" : " ") + std::to_string(item->index);
  return slots;
}

// Several notifications in the order in which they come, with the numbers in their bodies: "DELETE_ITEM(3) Add_Item".
class Sequel : public Mediator {
 public:
  Sequel(std::initializer_list<std::string_view> names) : Mediator("Sequel") {
    for (const auto name : names) Listen(name, &Sequel::Hear);
    Facade::RegisterMediator(*this);
  }
  // Ends the registration made in the constructor, since a recorder is a local of one test and
  // must not be called afterwards.
  ~Sequel() override { Facade::RemoveMediator(MediatorName()); }
  std::string Take() { return std::exchange(heard_, {}); }

 private:
  void Hear(const Note& note) {
    heard_.append(heard_.empty() ? "" : " ").append(note.name);
    if (note.body) heard_ += "(" + Told(note.body) + ")";
  }
  // Turns a body into numbers by its exact type. An ItemGain of 3 in slot 4 gives "4 3"; a type
  // not tried here gives "-", so the test still sees that a body came.
  static std::string Told(const Any& body) {
    if (body.Is<int>()) return std::to_string(body.As<int>());
    if (body.Is<Ptr<ItemVO>>()) return Slots({body.As<Ptr<ItemVO>>()});
    if (body.Is<ItemList>()) return Slots(body.As<ItemList>());
    if (body.Is<List<int>>()) {
      std::string numbers;
      for (const int number : body.As<List<int>>()) numbers += (numbers.empty() ? "" : " ") + std::to_string(number);
      return numbers;
    }
    if (body.Is<ItemGain>()) return Slots({body.As<ItemGain>().item}) + " " + std::to_string(body.As<ItemGain>().count);
    return "-";
  }

  std::string heard_;
};

class ItemTest : public GameTest {
 protected:
  ItemTest() { GiveRole({.level = 20}); }
  static ItemProxy& Store() { return *ItemProxy::Instance(); }
};

}  // namespace G::itemtest
