/*
 * Runs the ranking window from the choice of a tab to the rows on screen. Opening switches on a
 * group tab, whose handler switches on a list tab, whose handler fills the filter and asks for the
 * ranking; a click by the player enters the same chain further down. The answer comes back as a
 * note to ShowRanking, which drops it unless its id matches checkRankType, the one asked for last.
 * The chosen list, the filter and the rows shown are kept here, and the view only draws them.
 */
#include "features/pvp/rank/RankMediator.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/CareerPo.h"
#include "features/friends/FriendNotes.h"
#include "features/guild/GangMessageProxy.h"
#include "features/guild/GangProxy.h"
#include "features/guild/GuildNotes.h"
#include "features/pvp/NewRankProxy.h"
#include "features/pvp/OwnNotes.h"
#include "features/pvp/PvpNotes.h"
#include "features/pvp/RankProxy.h"
#include "features/pvp/rank/RankItemView.h"
#include "features/pvp/rank/RankKind.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/Widgets.h"
#include "ui/input/GoesByTap.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

RankMediator::RankMediator() : WindowMediator(NAME) {
  On(NotificationConstant::OPEN_RANK, &RankMediator::OpenFirst);
  On(NotificationConstant::OPEN_RANKBYRANKID, &RankMediator::OpenList);
  On(NotificationConstant::OPEN_RANKBYID_TITLE, &RankMediator::OpenFiltered);
  On(NotificationConstant::UPDATE_RANK, &RankMediator::ShowRanking, When::Live);
  // Guild data may arrive after the ranking, and the player's own row on a guild list is built
  // from it, so the ranking is drawn again.
  On(NotificationConstant::GANG_VIEW_REFRESH_INFO_BASE, &RankMediator::ShowRanking, When::Live);
}

Row<CareerPo> RankMediator::ClanOf(const RankPo& list, int filterId) {
  const auto clans = All<CareerPo>();
  // With a total, filter 0 stands for all clans and filter 1 is the first clan; without one,
  // filter 0 is the first clan. For filter 0 with a total, -1 wraps to a huge index and so gives
  // an empty row.
  const auto place = static_cast<std::size_t>(list.total == 1 ? filterId - 1 : filterId);
  return place < clans.size() ? clans.at(place) : Row<CareerPo>();
}

bool RankMediator::IsOffered(const RankPo& list, int filterId) {
  // Lists that aren't split by clan offer each filter, and the option for all clans is always
  // there. What is left needs a clan that exists and is open, so ClanOf can be dereferenced for
  // any filter that was offered.
  if (list.isCareer != 1 || IsOfAllClans(list, filterId)) return true;
  const auto clan = ClanOf(list, filterId);
  return clan && clan->isOpen == 1;
}

std::vector<Row<RankPo>> RankMediator::ListsOf(int group) {
  return Where(All<RankPo>(), [&](Row<RankPo> list) { return list->type == group; });
}

void RankMediator::OpenMenu(const RankItemVO& row) {
  // A guild's row stands for no single role whose menu could open.
  if (RankKindOf(row.rankId) == RankKind::Guild) return;
  SendNotification(NotificationConstant::ROLE_OPERATION_VIEW_SHOW, text::Long(row.roleId));
}

void RankMediator::Open(const Wish& wish) {
  view.Open({.path = RankView::kTemplate, .history = true, .animation = true}, [this, wish](RankView& v, bool fresh) {
    // Only a newly made view is wired; doing it again would double the tabs and the click
    // handlers.
    if (fresh) Bind();
    HideParts(v.RankInfoBtn);
    // Has to be set before ChooseGroup, as the tab handlers it sets off read it, and is cleared
    // after them so that later clicks aren't bound to it.
    wish_ = wish;
    ChooseGroup();
    wish_ = {};
  });
}

void RankMediator::Bind() {
  rankPo = {};
  shown_.clear();
  HideParts(view->none);
  Localize(view->Titlename, 21801096);
  Click(view->CloseBtn, [this] { view.Close(true, true); });
  Click(view->Info, [this] { ShowHelp(); });
  GoesByTap::Add(view->RankInfoBtn);
  for (std::size_t i = 0; i < view->podium.size(); ++i) {
    // The index holds, since ShowPodium hides the button of a place that shown_ has no row for.
    Click(view->podium.at(i).HeadBg, [this, i] { OpenMenu(*shown_.at(i)); });
  }
  view->ShowPodium(shown_);
  view->dropdown->changed.Add([this](int option) { OnFilter(option); });
  view->rankList->InitRendererList([](DynamicInfinityItem& row) { OpenMenu(*row.GetData<Ptr<RankItemVO>>()); });
  BuildTabs();
}

void RankMediator::BuildTabs() {
  for (const auto first : All<RankPo>()) {
    const auto lists = ListsOf(first->type);
    // A group gets its tab at the first of its lists, and all its lists follow at once, so that
    // they stand right below it.
    if (first != lists.front()) continue;
    const auto group = view->AddGroupTab(*first);
    group->toggle->changed.Add([this, group](bool on) { OnGroup(*group, on); });
    for (const auto list : lists) {
      const auto tab = view->AddListTab(list);
      tab->toggle->changed.Add([this, tab](bool on) { OnList(*tab, on); });
    }
  }
}

void RankMediator::ChooseGroup() {
  // All go off first, so that switching one on is a change even if it was on before, and its
  // handler runs.
  for (const auto& tab : view->groupTabs) tab->toggle->SetOn(false);
  const auto list =
      FirstWhere(All<RankPo>(), [&](Row<RankPo> po) { return !wish_.rankId || po->rankId == wish_.rankId; });
  // An unknown list leaves all groups closed.
  if (!list) return;
  FirstWhere(view->groupTabs, [&](const auto& tab) { return tab->RankType == list->type; })->toggle->SetOn(true);
}

void RankMediator::OnGroup(const RankTab& group, bool on) {
  group.ShowOpen(on);
  for (const auto& tab : view->listTabs) {
    // Closing a group hides the list tabs of every group, so the former group's off has to come
    // before the new one's on.
    tab->toggle->SetOn(false);
    ShowPart(tab, on && tab->RankType == group.RankType);
  }
  // After a close no list tab is active, so nothing is found and no list is chosen.
  const auto first = FirstWhere(view->listTabs, [&](const auto& tab) {
    return tab->Node().Active() && (!wish_.rankId || tab->rankPo->rankId == wish_.rankId);
  });
  if (first) first->toggle->SetOn(true);
}

void RankMediator::OnList(const RankTab& tab, bool on) {
  tab.ShowChosen(on);
  if (!on) return;
  rankPo = tab.rankPo;
  view->ShowTitles(*rankPo);
  HideParts(view->myRankItem);  // until the answer fills it
  // Comes last, as it sends the request for the list set above.
  OfferFilters();
}

void RankMediator::OfferFilters() {
  const auto names = StringUtil::SplitOften1(rankPo->subType.Text());
  std::vector<std::string> options;
  int chosen = 0;
  filterIds_.clear();
  for (int id = 0; id < std::ssize(names); ++id) {
    if (!IsOffered(*rankPo, id)) continue;
    if (id == wish_.filterId) chosen = static_cast<int>(options.size());
    // Options may skip ids, so the id is kept by option: with ids 0 to 3 and 2 not offered, this
    // holds 0, 1, 3, and option 2 means id 3.
    filterIds_.push_back(id);
    options.push_back(names.at(id).empty() ? "" : Localized(text::Int(names.at(id))));
  }
  view->dropdown->SetOptions(options);
  // Set without the handler, which is called once by hand below. A wished filter that isn't
  // offered leaves the first option chosen.
  view->dropdown->SetQuietly(chosen);
  ShowPart(view->dropdown, names.size() != 1 || rankPo->total != 1);
  // An answer still on its way for the former list no longer matches, even if this list has no
  // options to ask with.
  checkRankType = 0;
  if (!options.empty()) OnFilter(chosen);
}

void RankMediator::OnFilter(int option) {
  static constexpr int kDescending[] = {21, 22, 23, 27, 28, 29, 30};
  const auto lists = ListsOf(rankPo->type);
  const auto place = static_cast<int>(std::ranges::find(lists, rankPo) - lists.begin()) + 1;
  HideParts(view->RankInfoBtn);
  isNew_ = true;
  NowRankFilterID = filterIds_.at(option);
  checkRankType = NewRankProxy::RankType(rankPo->type, place, NowRankFilterID);

  // A clan's filter is sent as the clan's own id, not as its place among the options. The order is
  // ascending unless the list is named above.
  SendNotification(
      NotificationConstant::FILTER_RANK,
      FilterRankRequestVO{.rankId = rankPo->rankId,
                          .filterId = IsOfOneClan() ? ClanOf(*rankPo, NowRankFilterID)->id : NowRankFilterID,
                          .asc = std::ranges::count(kDescending, rankPo->rankId) == 0});
  NewRankProxy::SendFindRankList(checkRankType);
  const auto guild = GangProxy::Instance()->gangVO;
  // Without its leader's name the guild is asked for once more, as the player's own row shows it
  // when the guild isn't listed.
  if (RankKindOf(rankPo->rankId) == RankKind::Guild && guild && guild->leaderName.empty()) {
    GangMessageProxy::SendC2SFindGuild();
  }
}

void RankMediator::ShowRanking() {
  const auto ranking = NewRankProxy::Instance().rankVo;
  if (!rankPo || !ranking || ranking->rankId != checkRankType) return;
  shown_ = ranking->rankList;
  // Rows choose their columns by the id of the list in the table, so it has to be written in
  // before the podium or the rows are drawn.
  for (const auto& row : shown_) row->rankId = rankPo->rankId;
  view->SetState(RankKindOf(rankPo->rankId) == RankKind::Power);
  view->ShowPodium(shown_);
  view->rankList->SetDataProvider(shown_);
  // Only the first answer to a request goes to the top; a later redraw leaves the player where
  // they had scrolled.
  if (std::exchange(isNew_, false)) view->rankList->MoveToTop();
  ShowPart(view->none, shown_.empty());
  ShowMyRow(*ranking);
}

void RankMediator::ShowMyRow(const RankVO& ranking) {
  constexpr int kGuildGroup = 2;
  const auto guild = GangProxy::Instance()->gangVO;
  const bool ofGuilds = RankKindOf(rankPo->rankId) == RankKind::Guild;
  const auto mine = FirstWhere(shown_, [&](const auto& row) {
    return ofGuilds ? guild && row->guildId == guild->id : text::Long(row->roleId) == MyRole().roleid;
  });
  if (mine) {
    view->myRankItem->updateRankItemView(mine);
  } else {
    view->myRankItem->SetMyRank(ranking.myRankDescription, ranking.myScoreDescription, rankPo->rankId);
  }
  // The own row is left out where it can't belong: on the list of another clan, in the guild group
  // without a guild, and below an empty ranking.
  const bool ofOtherClan = IsOfOneClan() && ClanOf(*rankPo, NowRankFilterID)->id != MyRole().clan;
  const bool lacksGuild = rankPo->type == kGuildGroup && !guild;
  ShowPart(view->myRankItem, !ofOtherClan && !lacksGuild && !shown_.empty());
}

// The table writes rich tags in round brackets. Its last text serves all further filters.
void RankMediator::ShowHelp() {
  if (!rankPo) return;
  const auto texts = StringUtil::SplitOften1(rankPo->helpDescription().Text());
  std::string help = texts.empty() ? "" : At1(texts, NowRankFilterID + 1, texts.back());
  std::ranges::replace(help, '(', '<');
  std::ranges::replace(help, ')', '>');
  ShowPart(view->RankInfoBtn, true);
  view->RankInfoBtn->Node().ToLast();  // over the filter
  view->RankInfoText->SetText(text::WithLineBreaks(help));
}

}  // namespace G
