/*
 * Turns ids, numbers and colours into what a window shows, through static functions that keep no
 * state here. The item functions look the row up on each call and answer a missing one with an
 * empty value, so callers need no check of their own. Counts run from a comparison through
 * ToHtmlStringRGBA to GetColorText, which wraps the number in its colour. The random picks draw
 * from one shared generator, which EndRandom seeds anew.
 */
#include "ui/helpers/CUtils.h"

#include <charconv>
#include <random>

#include "config/helpers/ColorUtil.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/RandomNamePo.h"
#include "engine/canvas/Graphic.h"
#include "engine/core/Random.h"
#include "features/items/ResourcePointProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/Facade.h"
#include "ui/helpers/Grey.h"
#include "ui/images/ExtendImage.h"
#include "ui/input/PointerClickListener.h"
#include "ui/widgets/OpenSources.h"
#include "util/Numbers.h"
#include "util/Text.h"

namespace G {

Row<NewItemPo> CUtils::GetNewItemPo(int itemId) { return Find<NewItemPo>(itemId); }
Row<NewMonsterPo> CUtils::GetNewMonsterPo(int monsterId) { return Find<NewMonsterPo>(monsterId); }

std::string CUtils::GetItemName(int itemId, bool qualityColor) {
  const auto item = GetNewItemPo(itemId);
  if (!item) return {};
  const std::string name(item->name().Text());
  return qualityColor ? ColorUtil::GetColorStringByQuality(name, item->quality) : name;
}

std::pair<Cell, Cell> CUtils::GetItemAtlasAndIcon(int itemId) {
  const auto item = GetNewItemPo(itemId);
  return item ? std::pair(item->atlas, item->icon) : std::pair<Cell, Cell>();
}

int CUtils::GetItemQuality(int itemId) {
  const auto item = GetNewItemPo(itemId);
  return item ? item->quality : 0;
}

void CUtils::SetExtendImageIcon(const Ref<ExtendImage>& extendImage, int itemId, bool isSetNativeSize, bool isShowTip) {
  const auto [atlas, icon] = GetItemAtlasAndIcon(itemId);
  if (!atlas.Empty()) extendImage->SetSprite(atlas.Text(), icon.Text(), isSetNativeSize);
  const auto listener = PointerClickListener::Get(RefTo(&extendImage->Node()));
  // The listener belongs to the node and may still hold the click of an item shown earlier.
  // Clearing it first keeps an image without a tip from opening that item's sources.
  listener->onClick = nullptr;
  if (isShowTip) listener->onClick = [itemId](const Ref<SceneNode>&) { OpenSources(itemId); };
}

void CUtils::SetExtendImageIconByMonsterId(const Ref<ExtendImage>& extendImage, int monsterId, bool isBig) {
  const auto monster = GetNewMonsterPo(monsterId);
  // Without a row or an atlas the image keeps the picture it has.
  if (!monster || monster->atlas.Empty()) return;
  extendImage->SetSprite(monster->atlas.Text(), (isBig ? monster->bigImg : monster->smallImg).Text());
}

std::vector<Ref<SceneNode>> CUtils::GetGobjStates(const Ref<SceneNode>& gobj, int stateCount) {
  std::vector<Ref<SceneNode>> states;
  for (int i = 0; i < stateCount; ++i) states.push_back(gobj->Find("State" + std::to_string(i)));
  return states;
}

// The place in the list is the number of the state, so empty places are skipped and not removed. A
// number outside the list, such as -1, hides them all.
void CUtils::SetGobjStates(const std::vector<Ref<SceneNode>>& gobjs, int state) {
  for (int i = 0; i < static_cast<int>(gobjs.size()); ++i) {
    if (gobjs[i]) gobjs[i]->SetActive(i == state);
  }
}

void CUtils::SetGray(const Ref<SceneNode>& gobj, bool isGray) { SetGrey(gobj, isGray); }

// Days 1 to 6 have the ids 22500397 to 22500402. The next id is already the sentence around the
// day, so day 7 is fetched from 22500394. Other numbers leave the day in the sentence empty.
std::string CUtils::GetWeekValue(int i) {
  Str day;
  if (i >= 1 && i <= 6) day = KLocalization::GetLocalString(22500396 + i);
  if (i == 7) day = KLocalization::GetLocalString(22500394);
  return Format(KLocalization::GetLocalString(22500403), day);
}

Str CUtils::GetChineseNumber(int number) {
  // The texts lie in a row: 1 reads id 22500786 and 20 reads 22500805.
  return number >= 1 && number <= 20 ? KLocalization::GetLocalString(22500785 + number) : Str();
}

DateTime CUtils::GetDateTimeBySecond(double second) { return DateTime(ToInt<std::int64_t>(second * 1000)); }

// From a full day on, the seconds give way to the days. 90061 seconds are 1 day, 1 hour and 1
// minute; 3661 seconds are 1 hour, 1 minute and 1 second.
std::string CUtils::GetTimeDesBySecond(double second) {
  const DateTime time = GetDateTimeBySecond(second);
  const std::int64_t days = time.Milliseconds() / DateTime::kDay;
  return days > 0 ? Format(KLocalization::GetLocalString(22200078), days, time.Hour(), time.Minute())
                  : Format(KLocalization::GetLocalString(24800006), time.Hour(), time.Minute(), time.Second());
}

std::string CUtils::FormatMoneyChat(int currency, const FormatArg& obj) {
  return FormatList(KLocalization::GetLocalString(currency == 2 ? 40200002 : 19911152), {&obj, 1});
}

std::string CUtils::GetColorText(std::string_view colorHtml, std::string_view text) {
  return ColorUtil::ColorText(colorHtml, text);
}

// Without a leading '#' the text must match a name exactly, in lower case. With one, it is brought
// to eight digits first, so that a single parse serves the short and long forms: "#f00" becomes
// "ff0000", then "ff0000FF", which is pure red with alpha 1.
std::optional<Color> CUtils::TryParseHtmlString(std::string_view htmlString) {
  static constexpr std::pair<std::string_view, std::uint32_t> names[] = {
      {"aqua", 0x00FFFF},      {"black", 0x000000},   {"blue", 0x0000FF},    {"brown", 0xA52A2A},  {"cyan", 0x00FFFF},
      {"darkblue", 0x0000A0},  {"fuchsia", 0xFF00FF}, {"gray", 0x808080},    {"green", 0x008000},  {"grey", 0x808080},
      {"lightblue", 0xADD8E6}, {"lime", 0x00FF00},    {"magenta", 0xFF00FF}, {"maroon", 0x800000}, {"navy", 0x000080},
      {"olive", 0x808000},     {"orange", 0xFFA500},  {"purple", 0x800080},  {"red", 0xFF0000},    {"silver", 0xC0C0C0},
      {"teal", 0x008080},      {"white", 0xFFFFFF},   {"yellow", 0xFFFF00}};
  if (!htmlString.starts_with('#')) {
    const auto* named = std::ranges::find(names, htmlString, [](const auto& entry) { return entry.first; });
    return named != std::end(names) ? std::optional(ColorUtil::IntToColor(named->second)) : std::nullopt;
  }
  std::string digits(htmlString.substr(1));
  if (digits.size() == 3 || digits.size() == 4) {  // each stands for two
    std::string doubled;
    for (const char digit : digits) doubled.append(2, digit);
    digits = doubled;
  }
  if (digits.size() == 6) digits += "FF";
  std::uint32_t value = 0;
  const char* end = digits.data() + digits.size();
  // The parse stops at the first character that is no hexadecimal digit, so ending early means bad
  // input. Eight digits always fit into 32 bits, so it can't overflow.
  if (digits.size() != 8 || std::from_chars(digits.data(), end, value, 16).ptr != end) return std::nullopt;
  // The lowest byte is alpha. Shifting it out leaves the RRGGBB number that IntToColor is given
  // for the names too.
  Color color = ColorUtil::IntToColor(value >> 8);
  color.a = static_cast<float>(value & 255) / 255;
  return color;
}

std::string CUtils::ToHtmlStringRGBA(const Color& color) {
  std::array<std::uint8_t, 4> bytes;
  std::ranges::transform(color.Parts(), bytes.begin(), [](float part) {
    // Parts outside 0 to 1 are clamped, since they would not fit a byte. Rounding brings back a
    // part written as 206 / 255 as 206, where cutting off could give 205.
    return static_cast<std::uint8_t>(std::round(std::clamp(part, 0.0f, 1.0f) * 255));
  });
  return text::Hex(bytes);
}

std::string CUtils::GetStringColorNum(std::int64_t value, std::int64_t target, const Color& colorTrue,
                                      const Color& colorFalse, bool useValue) {
  // Reaching the target exactly counts as enough. The choice of number doesn't affect the colour:
  // with 3 of 5, either 3 or 5 appears in colorFalse.
  return GetColorText(ToHtmlStringRGBA(value >= target ? colorTrue : colorFalse),
                      std::to_string(useValue ? value : target));
}

std::string CUtils::GetRoleName() { return RoleInfoProxy::Instance() ? MyRole().name() : ""; }

bool CUtils::IsHaveResourcePointCount(int resourcePointId, int needNum) {
  const auto points = ResourcePointProxy::Instance();
  // Without the proxy the player counts as having 0 points, so a need of 0 is still met.
  return (points ? points->getPoint(resourcePointId) : 0) >= needNum;
}

int CUtils::SetPosStatus(int value, int index, bool status) {
  // Index 33 gives bit 1, the same as index 1. GetPosStatus masks alike, so both must change
  // together.
  const int flag = 1 << (index & 31);
  return status ? value | flag : value & ~flag;
}

std::string CUtils::GetRamdomName() { return GetRamdomName(RoleInfoProxy::Instance() ? MyRole().gender : 0); }

std::string CUtils::GetRamdomName(int gender) {
  const auto pick = [](std::size_t row) {
    const Str content = All<RandomNamePo>().at(row)->content();
    std::vector<std::string_view> names;
    text::EachPiece(content.Text(), ',', [&](std::string_view name) { names.push_back(name); });
    // The names are views into `content`, so the chosen one is copied before that goes out of
    // scope.
    return std::string(names[NextInt(static_cast<int>(names.size()))]);
  };
  // The rows: family names; then given names of two letters for men and women; then those of one letter.
  const bool two = NextInt(2) == 1;
  // Row 0 comes first. Gender 1 then takes row 1 or 3 and any other gender row 2 or 4, the higher
  // one when `two` is false.
  return pick(0) + pick((gender == 1 ? 1 : 2) + (two ? 0 : 2));
}

int CUtils::NextInt(int min, int max) { return Random::Int(min, max); }
double CUtils::NextDouble() { return Random::Float(); }
void CUtils::EndRandom() { Random::Seed(std::random_device()()); }

}  // namespace G
