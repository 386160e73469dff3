/*
 * Turns test books into the server's messages: GiveBooks sends the whole bag in one, the others a
 * refresh of a single book whose type tells what happened, 1 for a new one, 2 for growth, 3 for
 * removal.
 */
#include "tests/GiveBook.h"

#include "net/messages/Martial.h"
#include "tests/GameTest.h"

static msg::MartialSkillMsg BookOnWire(const TestBook& book) {
  return {.id = book.id, .martialId = book.item, .level = book.study, .starLevelId = book.stars};
}

static void RefreshBook(int type, const TestBook& book) {
  GameTest::Receive(
      msg::S2CMartialRefresh{.type = type, .martialSkillMsg = engine::New<msg::MartialSkillMsg>(BookOnWire(book))});
}

void GiveBooks(const std::vector<TestBook>& books) {
  msg::S2CMartialBagFrist bag;
  for (const TestBook& book : books) bag.martialSkillMsg.push_back(BookOnWire(book));
  GameTest::Receive(std::move(bag));
}

void GiveBook(const TestBook& book) { RefreshBook(1, book); }

void GrowBook(const TestBook& book) { RefreshBook(2, book); }

// Only the id is chosen; the other fields go out with TestBook's defaults.
void TakeBook(std::int64_t id) { RefreshBook(3, {.id = id}); }
