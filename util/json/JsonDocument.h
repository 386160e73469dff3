#pragma once

#include <cstdint>
#include <optional>

#include "util/Cell.h"

namespace F {

class Cells;
class JsonTable;

// A value of a data document: none, a text, a list or a table. Numbers and other bare words are texts, too.
// Valid as long as its document.
class JsonValue {
 public:
  // None when it is of another kind.
  G::Cell Text() const {
    if (Kind() != Text_) return {};
    return std::string_view(text_ + (bits_ >> 32), (bits_ & 0xFFFFFFFF) >> 2);
  }
  const Cells* List() const { return Kind() == List_ ? reinterpret_cast<const Cells*>(bits_ - List_) : nullptr; }
  const JsonTable* Table() const {
    return Kind() == Table_ ? reinterpret_cast<const JsonTable*>(bits_ - Table_) : nullptr;
  }

 private:
  friend class Cells;
  friend class JsonTable;
  friend class JsonReader;

  // A value takes 8 bytes in its list. The lowest two bits tell the kind; the others hold the address of a list or
  // a table, or where a text begins in the document (32 bits) and its length (30 bits).
  using Bits = std::uint64_t;
  enum : Bits { None_, Text_, List_, Table_ };

  JsonValue(const char* text, Bits bits) : text_(text), bits_(bits) {}
  Bits Kind() const { return bits_ & 3; }

  const char* text_;
  Bits bits_;
};

// A list of values: the cells of a row, or the rows of a table.
class Cells {
 public:
  std::size_t size() const { return size_; }
  JsonValue operator[](std::size_t i) const { return {text_, Values()[i]}; }
  std::optional<JsonValue> Find(std::size_t i) const {
    return i < size_ ? std::optional<JsonValue>((*this)[i]) : std::nullopt;
  }

 private:
  friend class JsonTable;
  friend class JsonReader;
  Cells(const char* text, std::size_t size) : text_(text), size_(size) {}
  const JsonValue::Bits* Values() const { return reinterpret_cast<const JsonValue::Bits*>(this + 1); }

  const char* text_;
  std::size_t size_;  // the values follow
};

// Values by name; letter case does not count, and the later of two equal names holds.
class JsonTable {
 public:
  std::optional<JsonValue> Find(std::string_view key) const;

 private:
  friend class JsonReader;
  explicit JsonTable(const Cells& entries) : entries_(entries) {}

  Cells entries_;  // key, value, key, value …, in the order of the keys
};

// Reads a text that people and tools write: it skips what stands before the first bracket, bears doubled commas and
// never raises. None when the text holds no table, is broken where a name should stand, or nests too deep.
Ptr<const JsonTable> ReadJsonTable(std::string text);

}  // namespace F
