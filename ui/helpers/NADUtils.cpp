/*
 * Turns amounts, durations and progress into the short texts that windows show, greys widgets out
 * and scrolls a list to a row. Amounts first pick a unit by their size and then get their digits
 * and the localized unit word, while durations are split into days, hours, minutes and seconds by
 * ShowTimeUtil. Nothing is kept between calls; what changes is the node or widget passed in. The
 * jump to a row reads laid-out sizes, so it settles the layout of a size-fitted list first.
 */
#include "ui/helpers/NADUtils.h"

#include "engine/canvas/GridLayout.h"
#include "engine/canvas/Layout.h"
#include "engine/canvas/LineLayout.h"
#include "engine/canvas/SizeFitter.h"
#include "engine/canvas/UiRect.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Text.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/CUtils.h"
#include "ui/helpers/Grey.h"
#include "util/Lists.h"
#include "util/Numbers.h"

namespace G {

static constexpr int kTenThousand = 10000, kHundredMillion = 100000000;
static constexpr int kTenThousandText = 19910031, kHundredMillionText = 19910028;

// Keeps at most one decimal and drops it when it is 0: 12000 in units of 10000 gives "1.2", 20000
// gives "2".
std::string NADUtils::InUnits(std::int64_t num, std::int64_t unit, int unitText) {
  return Format("{0:0.#}", static_cast<float>(num) / static_cast<float>(unit)) +
         std::string(KLocalization::GetLocalString(unitText).Text());
}

std::string NADUtils::NumToAdvancedChinese(std::int64_t num) {
  // Negative numbers end here too and are written out in full, however large they are.
  if (num < kTenThousand) return std::to_string(num);
  return num < kHundredMillion ? InUnits(num, kTenThousand, kTenThousandText)
                               : InUnits(num, kHundredMillion, kHundredMillionText);
}

std::string NADUtils::NumToAdvancedChinese2(std::int64_t num) {
  // Only 1000 to 9999 get the extra unit, so 1500 becomes "1.5千"; the rest reads as in
  // NumToAdvancedChinese.
  if (num < 1000 || num >= kTenThousand) return NumToAdvancedChinese(num);
  return Format("{0:0.#}", static_cast<float>(num) / 1000) + std::string(KLocalization::GetLocalString("千").Text());
}

std::string NADUtils::NumToAdvancedWordWithBit(std::int64_t num, int bit) {
  if (num < kTenThousand) return std::to_string(num);
  const bool small = num < kHundredMillion;
  return NumToWithBit(num, bit, small ? kTenThousand : kHundredMillion) +
         std::string(KLocalization::GetLocalString(small ? kTenThousandText : kHundredMillionText).Text());
}

// Decimals only fill up the digits that the whole part leaves free. With 123456, a constant of
// 10000 and 3 digits, the quotient is 12.3456, the whole part "12" leaves one digit, and the
// result is "12.3"; with 2 digits it is "12". The constant must not be 0.
std::string NADUtils::NumToWithBit(std::int64_t num, int bit, int constant) {
  const float quotient = static_cast<float>(num) / static_cast<float>(constant);
  if (Mod(num, constant) == 0) return Format("{0}", quotient);
  const std::string whole = std::to_string(ToInt<std::int64_t>(quotient));
  // The minus sign does not use up a digit, so "-12" counts as two.
  const int missing = bit - static_cast<int>(whole.size() - whole.starts_with('-'));
  return missing <= 0 ? whole : Format("{0:0." + std::string(missing, '#') + "}", quotient);
}

Str NADUtils::NumberToWord(int num) { return KLocalization::GetLocalString(19910120 + num); }

static constexpr std::array kTimeUnitTexts{22500470, 22500471, 22500472, 22500382};  // day to second

std::string NADUtils::TimeToWordString(int time) {
  const auto span = ShowTimeUtil::getLeftDayHourMinSec(time);
  std::string words;
  for (std::size_t i = 0; i < span.size(); ++i) {
    // Leading units below 1 are skipped, but the last one is written even when it is 0, so that 0
    // seconds does not give an empty text. Zeros after the first written unit stay: 3605 reads 1
    // hour, 0 minutes, 5 seconds.
    if (words.empty() && span[i] < 1 && i + 1 < span.size()) continue;
    words += std::to_string(span[i]).append(KLocalization::GetLocalString(kTimeUnitTexts[i]).Text());
  }
  return words;
}

std::string NADUtils::TimeSpanToString(int time) {
  const auto span = ShowTimeUtil::getLeftDayHourMinSec(time);
  std::string words;
  bool begun = false;  // what comes before the first unit in use is a plain 0
  for (std::size_t i = 0; i < span.size(); ++i) {
    // The last unit always counts as in use, so seconds have two digits: 3605 gives 0, 01, 00 and
    // 05, and 5 gives 0, 0, 0 and 05.
    begun = begun || span[i] >= 1 || i + 1 == span.size();
    words += (begun ? Format("{0:00}", span[i]) : "0").append(KLocalization::GetLocalString(kTimeUnitTexts[i]).Text());
  }
  return words;
}

float NADUtils::GetProgressBarValue(std::int64_t curValue, std::int64_t maxValue) {
  // Without this, 0 of 0 would be no number, and clamp would let that through.
  if (maxValue == 0) return 0;
  return std::clamp(static_cast<float>(curValue) / static_cast<float>(maxValue), 0.0f, 1.0f);
}

std::string NADUtils::GetProgressValueToStr(std::int64_t curValue, std::int64_t maxValue) {
  // Built on the clamped value, so it stays within 0% and 100%: 50 of 200 gives "25%".
  return std::to_string(ToInt(GetProgressBarValue(curValue, maxValue) * 100)) + "%";
}

bool NADUtils::CheckIsIntegers(float num) { return Format("{0}", num).find('.') == std::string::npos; }

void NADUtils::PopResourceNotEnough(int type) {
  constexpr int kGoldIngot = 100004;
  // Any other type is passed over without a tip.
  if (type == kGoldIngot) Tip(19910106);
}

Color NADUtils::StringToColor(std::string_view str) { return CUtils::TryParseHtmlString(str).value_or(Color::White); }

void NADUtils::SetUIGray(const Ref<SceneNode>& go, bool isGray) { SetGrey(go, isGray); }

void NADUtils::SetButtonGray(const Ref<Button>& btn, bool isGray, bool isRaycastTargetByGray) {
  // SetGrey is used only for greying with the flag off; every other case, turning the grey off
  // included, goes through SetDisabled.
  isGray && !isRaycastTargetByGray ? SetGrey(btn, true) : SetDisabled(btn, isGray);
}

void NADUtils::SetImageGray(const Ref<Image>& img, bool isGray, bool isRaycastTargetByGray) {
  isGray && !isRaycastTargetByGray ? SetGrey(img, true) : SetDisabled(img, isGray);
}

void NADUtils::SetTextGray(const Ref<Text>& txt, bool isGray, bool isRaycastTargetByGray) {
  // Unlike buttons and images, the flag alone picks the call here, for grey on and grey off alike.
  isRaycastTargetByGray ? SetDisabled(txt, isGray) : SetGrey(txt, isGray);
}

void NADUtils::SetText(const Ref<SceneNode>& node, std::string_view text) {
  if (const auto label = node ? node->Get<Text>() : nullptr) label->SetText(text);
}

void NADUtils::SetText(const Ref<SceneNode>& node, std::string_view findPath, std::string_view text) {
  SetText(node->Find(findPath), text);
}

// When both directions are on, only the vertical one is looked at. Content 900 high in a view of
// 600 leaves room of 300, so a position of 0.4 answers true, while 0 answers false.
bool NADUtils::ScrollRectisCanMove(const Ref<ScrollView>& scrollRect) {
  if (!scrollRect->vertical && !scrollRect->horizontal) return false;
  const Vector2 position = scrollRect->Position(), room = scrollRect->content->Rect()->Size() - scrollRect->ViewSize();
  const auto [along, left] = scrollRect->vertical ? std::pair(position.y, room.y) : std::pair(position.x, room.x);
  return left > 0 && along > 0 && along <= 1;
}

float NADUtils::Spacing(const SceneNode& content, bool vertical) {
  if (const auto grid = content.Get<GridLayout>()) return vertical ? grid->spacing.y : grid->spacing.x;
  const auto line = content.Get<engine::LineLayout>();
  return line ? line->spacing : 0;
}

void NADUtils::ScroolRectJumpToIndex(const Ref<ScrollView>& scrollRect, int index) {
  const auto& content = scrollRect->content;
  const bool vertical = scrollRect->vertical;
  // An index past the last child is ignored, not moved to the last row.
  if (index >= content->ChildCount() || (!vertical && !scrollRect->horizontal)) return;
  // The lengths are read below, so a layout still pending must be done before that.
  if (content->Get<SizeFitter>()) Layout::Now(content->Rect());

  const auto along = [vertical](Vector2 size) { return vertical ? size.y : size.x; };
  const float spacing = Spacing(*content, vertical), view = along(scrollRect->Box().Size());
  std::vector<float> lengths;
  for (const auto& child : content->Children()) lengths.push_back(spacing + along(child->NeedRect().Size()));
  // Each length holds one gap. Rows of 100 with gaps of 10 count 110 each, so a jump to index 2
  // starts with 210 before it.
  float before = -spacing, rest = spacing;
  for (int i = 0; i < static_cast<int>(lengths.size()); ++i) (i < index ? before : rest) += lengths[i];

  // Near the end the last rows fill the view.
  while (rest < view && index-- > 0) {
    rest += lengths[index];
    // A sum within 10 of the view counts as full and ends the loop: with a view of 600, a rest of
    // 595 pulls in no further row.
    if (std::abs(rest - view) < 10) rest = view;
    before -= lengths[index];
  }
  auto& box = *content->Rect();
  const Vector2 at = box.Anchored();
  // Content moves up with a growing y but left with a falling x, hence the two signs; the other
  // axis keeps its place.
  box.SetAnchored(vertical ? Vector2{at.x, before} : Vector2{-before, at.y});
}

}  // namespace G
