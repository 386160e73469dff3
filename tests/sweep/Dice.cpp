/*
 * Draws numbers, texts, values and whole server messages at random, with the ids of the shipped
 * tables as the main stock. The tables are read once, on first use, and each set of dice keeps
 * pointers to the lists that suit its folder. All draws come from one generator, so the same seed
 * with the same order of calls gives the same results, and an added draw shifts all that follow.
 */
#include "tests/sweep/Dice.h"

#include <charconv>

#include "engine/core/Files.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"

namespace G::sweep {

struct ShippedTables {
  std::map<std::filesystem::path, std::vector<int>> ids;
  std::set<int> otherNumbers;

  static const ShippedTables& Get() {
    static const ShippedTables tables;
    return tables;
  }

 private:
  ShippedTables() {
    for (const auto& file : std::filesystem::recursive_directory_iterator("content/tables")) {
      if (file.is_regular_file()) Read(file.path());
    }
    // Taken out only after all files have been read, since a number may be an id in one file and a
    // plain value in another. Such a number counts as an id.
    for (const auto& [file, own] : ids) {
      for (const int id : own) otherNumbers.erase(id);
    }
  }
  void Read(const std::filesystem::path& file) {
    const std::string text = engine::Files::Read(file).value();
    for (const auto& row : engine::Json::Parse(text).Items()) {
      const auto* id = row.Find("id");
      // Ids written as text are left out, as the dice only deal in whole numbers.
      if (id && id->kind() != engine::Json::Kind::Text) ids[file].push_back(id->As<int>());
    }
    for (const char *at = text.data(), *end = at + text.size(); at < end;) {
      int number = 0;
      // Where no number starts, from_chars stays in place, and the step of one keeps the loop
      // going. "12.5" gives 12, then nothing at the point, then 5. A number too large for an int
      // leaves the 0 and isn't noted.
      at = std::max(std::from_chars(at, end, number).ptr, at + 1);
      if (number > 0) otherNumbers.insert(number);
    }
  }
};

Dice::Dice(std::string_view folder) {
  for (const auto& [file, ids] : ShippedTables::Get().ids) {
    // The pointers stay good because the tables live until the program ends and don't change after
    // they are read.
    allIds_.push_back(&ids);
    if (file.stem() == "NewItem") itemIds_.push_back(&ids);
    if (file.parent_path().filename().string().starts_with(engine::Files::NameOf(folder))) ownIds_.push_back(&ids);
  }
  // Picking divides by the size of the list, so none may be empty. The lists of ids never are, as
  // a file gets one only with its first id.
  if (itemIds_.empty()) itemIds_ = allIds_;
  if (ownIds_.empty()) ownIds_ = allIds_;
}

bool Dice::InTables(int number) { return ShippedTables::Get().otherNumbers.contains(number); }

int Dice::Number() {
  static constexpr int kOthers[] = {-1, 4, 5, 6, 10, 60, 100, 1000, TestScene::kHeroUid};
  // Of 100 rolls, 55 give 0 to 3, 20 an id of the folder's own tables, 10 an item, 10 an id of any
  // table, and 5 one of the others. The file is picked before the id, so an id from a short table
  // comes up more often than one from a long table.
  const int roll = Below(100);
  if (roll < 55) return Below(4);
  if (roll < 75) return Pick(*Pick(ownIds_));
  if (roll < 85) return Pick(*Pick(itemIds_));
  return roll < 95 ? Pick(*Pick(allIds_)) : Pick(kOthers);
}

std::string Dice::Words() {
  static constexpr const char* kWords[] = {"", "1", "云中鹤", "1|2", "1,2|3,4", "{0}", "<color=#ff0000>a b</color>"};
  return Pick(kWords);
}

Any Dice::Body(BodyKind kind) {
  switch (kind) {
    case BodyKind::Bool:
      return Chance(50);
    case BodyKind::Integer:
      return Number();
    case BodyKind::Integers:
      return List<int>(std::vector{Number(), Number(), Number()});
    case BodyKind::Real:
      return Below(5) / 2.0;
    case BodyKind::Text:
      return Words();
    default:
      return {};
  }
}

msg::Record Dice::Message(int id) {
  // The id is an index into the list of messages, so it must be one that the list has.
  const msg::Layout& layout = *msg::Messages[static_cast<std::size_t>(id)];
  const auto record = msg::Record::Make(layout);
  Fill(layout, record.Value(), 0);
  return record;
}

void Dice::Fill(const msg::Layout& layout, void* record, int depth) {
  constexpr int kDeepest = 3;
  for (const msg::Field& field : layout.fields) {
    void* const value = static_cast<char*>(record) + field.offset;
    // A repeated field gets 0 to 3 entries, and a single one is left out one time in ten.
    int count = field.rule == msg::Rule::Repeated ? Below(4) : Chance(90);
    if (depth >= kDeepest) count = 0;
    // Comes after the limit on depth and overrules it, so a required field is filled at any depth.
    // From the fourth level on, nothing else is.
    if (field.rule == msg::Rule::Required) count = 1;
    while (count-- > 0) Fill(field, field.access ? field.access->add(value, 1) : value, depth);
  }
}

void Dice::Fill(const msg::Field& field, void* value, int depth) {
  using enum msg::Kind;
  // Writes with the type of what it is given, so each case must hand over exactly the type that
  // the field holds. That is why the 64-bit case widens its number.
  const auto store = [value](auto made) { *static_cast<decltype(made)*>(value) = std::move(made); };
  switch (field.kind) {
    case Int32:
    case SInt32:
      return store(Number());
    case Int64:
    case SInt64:
      // Mostly ids of roles and times.
      return store(Chance(25) ? GameTest::kNow + (Below(5) - 2) * 60'000 : std::int64_t{Number()});
    case Bool:
      return store(Chance(50));
    case Float:
      return store(static_cast<float>(Below(4)));
    case Text:
      return store(Words());
    case NeedText:
      return store(Str(Words()));
    case Record:
      return Fill(*field.access->layout, value, depth + 1);
  }
}

// Nobody knows its layout but its handler: a few numbers of any width, then zeros, which read as empty lists and texts.
Ptr<ByteArray> Dice::Command(int id) {
  constexpr int kSize = 500;
  const auto command = ByteArray::Create(id);
  // The share of zeros is drawn for each command, from 0 to 79 percent, so some are nearly empty
  // and others full of numbers.
  const int zeros = Below(80);
  for (int numbers = Below(24); numbers > 0; --numbers) {
    const int number = Chance(zeros) ? 0 : Number();
    // Of ten numbers, about five are written as varints, one as a short, three as ints and one as
    // a long.
    const int width = Below(10);
    if (width < 5) {
      command->WriteRawVarint32(static_cast<std::uint32_t>(number));  // a byte, too, while it is small
    } else if (width < 6) {
      command->WriteShort(static_cast<std::int16_t>(number));
    } else if (width < 9) {
      command->WriteInt(number);
    } else {
      command->WriteLong(number);
    }
  }
  command->innerStream.Write(std::string(kSize, '\0'));
  return command;
}

}  // namespace G::sweep
