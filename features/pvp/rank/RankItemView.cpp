/*
 * Fills one row of a ranking: a medal or a number for the place, four text columns, and on the
 * power list a like button with its count. A listed row comes through updateRankItemView and is
 * read by ColumnsOf; a player off the list comes through SetMyRank, where MyColumns builds the
 * columns from the player's own role and guild. Both paths end in ShowPlace and ShowColumns, and
 * the kind of list decides on content and layout.
 */
#include "features/pvp/rank/RankItemView.h"

#include "config/helpers/ShowTimeUtil.h"
#include "config/records/TrailGradePo.h"
#include "features/guild/GangProxy.h"
#include "features/pvp/DeathFightProxy.h"
#include "features/pvp/NewRankProxy.h"
#include "features/pvp/rank/RankKind.h"
#include "features/role/NewClanType.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"
#include "ui/helpers/KitLite.h"
#include "util/Text.h"

namespace G {

void RankItemView::Fields(Binder& b) {
  DynamicInfinityItem::Fields(b);
  b.Part(RankItemBtn, "");
  b.Part(RankBgImage, "RankBg/Image");
  b.Part(RankIcon, "RankIcon");
  b.Part(RankText, "RankText");
  b.Parts(RankConents, "RankConent{0}", 1, 4);
  b.Part(BtnFavour, "BtnFavour");
  b.Part(TxtNumFavour, "BtnFavour/TxtNum");
}

void RankItemView::Created() {
  HideParts(BtnFavour);
  Click(BtnFavour, [this] { OnClickBtnFavour(); });
  RankItemBtn->clicked.Add([this] { Select(); });
}

void RankItemView::updateRankItemView(const Ptr<RankItemVO>& row) {
  const bool withLikes = RankKindOf(row->rankId) == RankKind::Power;
  // Stored before ShowLikes runs, which reads the likes off this row.
  rankItemVo = row;
  ShowPlace(row->rank);
  ShowColumns(ColumnsOf(*row), withLikes);
  // Has to follow ShowColumns, which hides the like button whatever the list.
  if (withLikes) ShowLikes(text::Long(row->roleId));
}

// Whoever isn't on the list gets no likes there.
void RankItemView::SetMyRank(int rank, std::int64_t score, int rankId) {
  // A click on the like button reads this row, so it may only be empty while the button is hidden,
  // which ShowColumns sees to below.
  rankItemVo = {};
  ShowPlace(rank);
  ShowColumns(MyColumns(rank, score, rankId), RankKindOf(rankId) == RankKind::Power);
}

std::string RankItemView::ValueOf(int rankId, const std::string& value) {
  // Times arrive as a text of seconds; one that is no number counts as 0.
  return RankKindOf(rankId) == RankKind::Time ? MinSec(text::Int(value, 0)) : value;
}

RankItemView::Columns RankItemView::ColumnsOf(const RankItemVO& row) {
  constexpr int kNamedByColumn2 = 31;
  // Lists with a clan column carry the clan's number here. Guild lists use the same field as plain
  // text, so they pass by this name.
  const std::string clan(NewClanType::GetClanName(text::Int(row.rankInfo2, 0)).Text());
  switch (RankKindOf(row.rankId)) {
    case RankKind::Power:
    case RankKind::RoleValue:
    case RankKind::Time:
    case RankKind::Score:
      return {row.name, clan, row.rankInfo3, ValueOf(row)};
    case RankKind::Level:
      // With a second level behind the first, the column is no number.
      return {row.name, clan, row.rankInfo3,
              KitLite::GetLevelString(text::Int(row.rankInfo4, text::Int(row.level, 0)), true)};
    case RankKind::Guild:
      return {row.name, row.rankInfo2, row.rankInfo3, row.rankInfo4};
    case RankKind::Trial:
      return {row.name, clan, TrialGrade(row.rank, text::Int(row.rankInfo4, 0)), row.rankInfo4};
    case RankKind::Other:
      break;
  }
  // Only two columns are given. The array fills up with empty strings, which clears what a reused
  // row showed before.
  if (row.rankId == kNamedByColumn2) return {row.rankInfo2, row.rankInfo2};
  // Where the second info names no clan, it is shown as it came.
  return {row.name, clan.empty() ? row.rankInfo2 : clan};
}

RankItemView::Columns RankItemView::MyColumns(int rank, std::int64_t score, int rankId) {
  const auto guild = GangProxy::Instance()->gangVO;
  const std::string name(MyRole().name()), clan(NewClanType::GetClanName(MyRole().clan).Text());
  const std::string guildName = guild ? guild->name : "", value = std::to_string(score);
  switch (RankKindOf(rankId)) {
    case RankKind::Power:
      // Power is read from the role itself, not from the score in the answer.
      return {name, clan, guildName, std::to_string(MyRole().totalPower)};
    case RankKind::Level:
      return {name, clan, guildName, RoleInfoProxy::Instance()->levelStr()};
    case RankKind::RoleValue:
      return {name, clan, guildName, value};
    case RankKind::Time:
    case RankKind::Score:
      // An unranked player gets an empty column instead of a time or score that was never set.
      return {name, clan, guildName, rank > 0 ? ValueOf(rankId, value) : ""};
    case RankKind::Guild:
      // The answer carries no value for a guild that isn't listed.
      return {guildName, guild ? std::to_string(guild->building1Lv) : "", guild ? guild->leaderName : ""};
    case RankKind::Trial:
      return {name, clan, TrialGrade(rank, static_cast<int>(score)), value};
    case RankKind::Other:
      break;
  }
  return {};
}

std::string RankItemView::TrialGrade(int rank, int score) {
  // A rank of 0 would count as ahead of the first place, so it is swapped for the largest int,
  // which is behind any real one.
  const int place = rank < 1 ? std::numeric_limits<int>::max() : rank;  // not ranked
  const auto grade = DeathFightProxy::GetTrailGRadePo(place, score);
  return grade ? Localized(text::Int(grade->name)) : "";
}

void RankItemView::ShowPlace(int rank) {
  constexpr int kMedals = 3;
  // Places 1 to 3 get a picture, such as paihang_no2a for the second, and the others their number.
  // Both parts are switched each time, as a reused row may have held another place.
  const bool hasMedal = rank >= 1 && rank <= kMedals;
  ShowPart(RankIcon, hasMedal);
  ShowPart(RankText, !hasMedal);
  if (hasMedal) return ShowSprite(RankIcon, "NewRank", Format("paihang_no{0}a", rank));
  RankText->SetText(rank < 1 ? Localized(21801392) : std::to_string(rank));
}

void RankItemView::ShowColumns(const Columns& columns, bool withLikes) {
  // Horizontal places of the four columns. With likes the last one stands at 215 instead of 293,
  // which makes room for the button.
  static constexpr std::array<float, 4> kNarrow{-215, -62, 67, 215}, kWide{-195, -33, 122, 293};
  for (std::size_t i = 0; i < columns.size(); ++i) {
    RankConents.at(i)->SetText(columns.at(i));
    RankConents.at(i)->Node().Rect()->SetAnchored({(withLikes ? kNarrow : kWide).at(i), 0});
  }
  RankBgImage->Node().Rect()->SetAnchored({withLikes ? -170.0f : -70.0f, 0});
  HideParts(BtnFavour);
}

void RankItemView::ShowLikes(std::int64_t roleId) {
  ShowPart(BtnFavour, true);
  SetGrey(BtnFavour, !NewRankProxy::Instance().IsCanLike(roleId, false));
  TxtNumFavour->SetText(std::to_string(NewRankProxy::Instance().LikesOf(*rankItemVo)));
}

void RankItemView::OnClickBtnFavour() {
  const std::int64_t roleId = text::Long(rankItemVo->roleId);
  // Asked again on the click, as the greying only tells how things stood when the row was drawn.
  if (!NewRankProxy::Instance().IsCanLike(roleId, true)) return;
  NewRankProxy::Instance().ReqC2SRankLike(roleId);
  // Only this text is written anew, from what the proxy holds right after the request.
  TxtNumFavour->SetText(std::to_string(NewRankProxy::Instance().LikesOf(*rankItemVo)));
}

}  // namespace G
