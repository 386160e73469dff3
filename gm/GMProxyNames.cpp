// The part of GMProxy that names the rows of tables for the panel's search.
#include <iconv.h>

#include "config/helpers/ColorUtil.h"
#include "config/records/DungeonPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/NewTaskPo.h"
#include "config/records/ScenePo.h"
#include "engine/core/Utf8.h"
#include "gm/GMProxy.h"
#include "ui/helpers/KitLite.h"
#include "util/Format.h"

namespace G {

namespace {

// The character set whose common characters stand in the order of their pinyin.
class Gb2312 {
 public:
  ~Gb2312() {
    // iconv_open reports failure with -1 instead of null, and such a value must not be closed.
    if (IsOpen()) iconv_close(converter_);
  }

  // 0 for a character without a code of two bytes.
  int CodeOf(std::string character) const {
    std::array<unsigned char, 2> code{};
    char *in = character.data(), *out = reinterpret_cast<char*>(code.data());
    std::size_t unread = character.size(), room = code.size();
    // iconv advances the pointers and lowers the counts, so room reaches 0 only when both bytes
    // are written. An ASCII letter fills one byte and so yields 0.
    if (IsOpen()) iconv(converter_, &in, &unread, &out, &room);
    // The first byte is the high one: 176 and 161 give 176 * 256 + 161 = 45217, the first entry of
    // kFirstCodes.
    return room == 0 ? code[0] * 256 + code[1] : 0;
  }

 private:
  bool IsOpen() const { return converter_ != reinterpret_cast<iconv_t>(-1); }

  const iconv_t converter_ = iconv_open("GB2312", "UTF-8");
};

}  // namespace

int GMProxy::IdOf(const Record& po) {
  return std::visit([](const auto& row) { return row->id; }, po);
}

std::string GMProxy::getWholeName(const Record& po, bool useColor) {
  const auto* item = std::get_if<Row<NewItemPo>>(&po);
  const auto ownName = [](const auto& row) { return std::string(row->name().Text()); };
  const std::string name = item ? KitLite::GetItemName(*item) : std::visit(ownName, po);
  // A coloured item name is returned without its id; all other names get it, as in "name(12)".
  if (item && useColor) return ColorUtil::GetColorStringByQualityBlack(name, (*item)->quality);
  return Format("{0}({1})", name, IdOf(po));
}

std::string GMProxy::getPingyinName(std::string_view name) {
  std::string initials;
  for (std::size_t at = 0; at < name.size();) {
    const std::size_t from = at;
    // NextCharacter moves at past the character, so the bytes from the old position up to it are
    // exactly that character. ASCII adds nothing to the initials.
    if (NextCharacter(name, at) > 127) initials += getFirstChar(name.substr(from, at - from));
  }
  return initials;
}

char GMProxy::getFirstChar(std::string_view str) {
  // Each code is the first of the next initial.
  static constexpr std::string_view kInitials = "*abcdefghjklmnopqrstwxyz*";
  static constexpr std::array kFirstCodes = {45217, 45253, 45761, 46318, 46826, 47010, 47297, 47614,
                                             48119, 49062, 49324, 49896, 50371, 50614, 50622, 50906,
                                             51387, 51446, 52218, 52698, 52980, 53689, 54481, 55290};
  // The search below can return 0 to 24 for 24 codes, so 25 initials are needed.
  static_assert(kInitials.size() == kFirstCodes.size() + 1);
  // Static, so that the converter is opened once and not for each character.
  static const Gb2312 characters;
  // Counts the first codes that are not above the character's. 45300 has two, which picks 'b'; 0
  // has none, and 55290 or more has all, and both ends hold '*'.
  return kInitials.at(std::ranges::upper_bound(kFirstCodes, characters.CodeOf(std::string(str))) - kFirstCodes.begin());
}

std::string_view GMProxy::getColor(int quality) {
  static constexpr std::array kColors = {"dde1e3", "62dd82", "64caf4", "f5c800", "c549ff"};
  // Qualities 1 to 5 pick entries 0 to 4; 0, 6 and others outside the range fall back to the first
  // colour.
  return quality >= 1 && quality <= std::ssize(kColors) ? kColors.at(quality - 1) : kColors.front();
}

}  // namespace G
