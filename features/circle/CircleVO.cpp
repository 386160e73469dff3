/*
 * Words circle data for display and merges comments into a feed entry; times are measured against
 * the server's clock.
 */
#include "features/circle/CircleVO.h"

#include "config/helpers/GameApp.h"
#include "config/helpers/ShowTimeUtil.h"
#include "config/helpers/ShownName.h"
#include "ui/helpers/Localized.h"
#include "util/Span.h"
#include "util/Text.h"
#include "util/Utf16.h"

namespace G {

std::string SayInfoVO::Media() const {
  // Counts the full-size half alone: "a|b,c|d" is cut to "a|b", whose single bar makes 2 photos.
  // Without a comma the whole string is kept.
  const std::string_view full = std::string_view(photos).substr(0, photos.find(','));
  std::vector<std::string> kinds;
  if (!full.empty() && full != "0") kinds.push_back(Localized(70002905, std::ranges::count(full, '|') + 1));
  if (!voice.empty()) kinds.push_back(Localized(70002906, voiceSecond));
  if (!video.empty()) kinds.push_back(Localized(70002907));
  return text::Join(kinds, "  ");
}

void CircleContentVO::AddComments(const std::vector<CommentInfoVO>& told) {
  auto& all = commentInfoVoList;
  // New comments go in after the last told one and before the player's own. With ids 3, 5, 9,
  // lastTold 5 and told 7, 9, the 7 lands before the 9, which is then recognised and stepped over.
  auto place = std::ranges::find_if(all, [this](const CommentInfoVO& one) { return one.id > lastTold; });
  for (const CommentInfoVO& one : told) {
    const auto known = std::ranges::find(all, one.id, &CommentInfoVO::id);
    place = std::next(known == all.end() ? all.insert(place, one) : known);
    lastTold = one.id;
  }
}

std::string CircleBrief(const std::string& words, int most) {
  return WithoutBreaks(u16::Length(words) > most ? u16::Cut(words, 0, most) + "…" : words);
}

std::string CircleAgo(std::int64_t seconds) {
  constexpr int kMostDays = 30;
  // Negative for a time ahead of the server's, which ends at the last text.
  const std::int64_t passed = GameApp::getSreverSecond() - seconds;
  if (passed >= kMostDays * span::kDay) return ShowTimeUtil::GetDateTimeBySeconds(seconds).Text("yyyy/M/d");
  if (passed >= span::kDay) return Localized(22500667, passed / span::kDay);
  if (passed >= span::kHour) return Localized(22500668, passed / span::kHour);
  return passed >= span::kMinute ? Localized(70002909, passed / span::kMinute) : Localized(70002910);
}

}  // namespace G
