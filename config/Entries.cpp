/*
 * Turns cells that pack small records of numbers into arrays of three ints, and builds attribute
 * maps and number lists from cells. Both constructors hand Read a function that fetches a cell, so
 * text and nested lists follow the same rules for what is missing or bad.
 */
#include "config/Entries.h"

#include "util/DebugUtil.h"
#include "util/json/Utils.h"

namespace G {

static int EntryNumber(Cell cell, text::Bad bad) {
  if (const auto number = text::TryInt(cell)) return *number;
  if (bad != text::Bad::MinusOne) return 0;
  DebugUtil::log("not a number: '" + std::string(cell.Text()) + "'", DebugUtil::ERROR);
  return -1;
}

// With -1 for what is bad, nothing behind a bad number counts either.
Entries::Entry Entries::Read(const auto& cellAt, int size, text::Bad bad) {
  Entry entry{};
  for (int i = 0; i < size; ++i) {
    // With MinusOne and a size of 3, "5|x|7" gives 5, -1, -1, and only the x is logged. A -1 that
    // really stands in the cell has the same effect on those behind it.
    const bool spoilt = i > 0 && bad == text::Bad::MinusOne && entry[i - 1] == -1;
    entry[i] = spoilt ? -1 : EntryNumber(cellAt(i), bad);
  }
  return entry;
}

Entries::Entries(Cell text, int size, text::Bad bad) {
  if (text.None()) return;
  text::EachPiece(text.Text(), ',', [&](std::string_view piece) {
    // With MinusOne an empty piece does count: "1|2," with a size of 2 gives a second entry that
    // starts with -1, -1.
    if (piece.empty() && bad == text::Bad::Zero) return;  // a comma at the end adds no entry
    std::vector<Cell> cells;
    text::EachPiece(piece, '|', [&](std::string_view cell) { cells.push_back(cell); });
    // Pads short pieces so that Read can ask for every place up to size; cells beyond size are
    // kept but not read.
    cells.resize(std::max<std::size_t>(cells.size(), size));
    entries_.push_back(Read([&](int i) { return cells[i]; }, size, bad));
  });
}

Entries::Entries(const F::Cells* list, int size, text::Bad bad) {
  for (std::size_t i = 0; list && i < list->size(); ++i) {
    const F::Cells* cells = (*list)[i].List();
    entries_.push_back(Read([&](int at) { return F::Utils::GetString(cells, at); }, size, bad));
  }
}

AttributeMap ReadAttributes(Cell text) {
  AttributeMap attributes;
  for (const auto& [id, value, _] : Entries(text, 2)) attributes.Set(id, value);
  return attributes;
}

AttributeMap ReadInnerArtAttributes(Cell text) {
  AttributeMap attributes;
  for (const auto& [id, value, _] : Entries(text, 2, text::Bad::MinusOne)) {
    if (IsInnerArtAttribute(id)) attributes.Set(id, value);
  }
  return attributes;
}

std::vector<int> ReadNumbers(const F::Cells* list) {
  std::vector<int> numbers;
  for (std::size_t i = 0; list && i < list->size(); ++i) {
    // Each number stands alone here: a bad one doesn't spoil those after it.
    numbers.push_back(EntryNumber((*list)[i].Text(), text::Bad::MinusOne));
  }
  return numbers;
}

}  // namespace G
