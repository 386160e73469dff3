/*
 * Fills one common board with four pages: the boss dungeons, the running auctions, and the auction
 * records, both all and one's own. The current page is the only state here; each refresh builds
 * its content anew from the proxy's data and adds buttons to the other three. Requests merely ask
 * the server, and notifications of new data refresh the window. A loop that starts with a fresh
 * view redraws the auctions each second and asks for news every three.
 */
#include "features/bosses/guild/FightBossMediator.h"

#include "config/StaticGroup.h"
#include "config/helpers/GameApp.h"
#include "config/helpers/ShowTimeUtil.h"
#include "config/records/ChallengeBossPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewMonsterPo.h"
#include "features/bosses/BossNotes.h"
#include "features/bosses/FightBossProxy.h"
#include "features/bosses/OwnNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "ui/Widgets.h"

namespace G {

FightBossMediator::FightBossMediator() : WindowMediator("FightBossMediator") {
  On(NotificationConstant::OPEN_FIGHTBOSSMAINPANEL, &FightBossMediator::Show);
  On(NotificationConstant::UPDATE_ALLFIGHTBOSS_INFO, &FightBossMediator::Refresh, When::Live);
  On(NotificationConstant::UPDATE_PM_MSGS, &FightBossMediator::Refresh, When::Live);
}

void FightBossMediator::Show() {
  // Each opening starts at the bosses, whatever page was shown last.
  page_ = Page::Bosses;
  FightBossProxy::RequestGoFightInfos();
  FightBossProxy::Instance()->RequestPmInfos();
  view.Open({.path = kTemplate, .history = true}, [this](BattleBoardView& board, bool fresh) {
    // Done once for each new view. Showing an open window again would otherwise start a second
    // loop beside the first.
    if (fresh) {
      Click(board.btnClose, [this] { view.Close(); });
      board.StartLasting(KeepCurrent());
    }
    Refresh();
  });
}

// The server tells of others' blows and bids only when it is asked.
Routine FightBossMediator::KeepCurrent() {
  constexpr int kAskEvery = 3;
  for (int second = 1;; ++second) {
    co_await Seconds(1);
    // The auction rows hold their time as finished text, which would stand still between two
    // answers if they weren't built again.
    if (page_ == Page::Auctions) Refresh();
    // Requests go out at seconds 3, 6, 9 and so on, and only for the kind of data the current page
    // uses.
    if (second % kAskEvery == 0) AskForNews();
  }
}

void FightBossMediator::AskForNews() const {
  // Both record pages ask for the same as the auctions; only the bosses have a request of their
  // own.
  page_ == Page::Bosses ? FightBossProxy::RequestGoFightInfos() : FightBossProxy::Instance()->RequestPmInfos();
}

void FightBossMediator::Refresh() {
  auto board = Content(page_);
  for (const Page other : {Page::Mine, Page::Records, Page::Auctions, Page::Bosses}) {
    if (other == page_) continue;
    // A button bears the title of the page it leads to, taken from that page's content. A click
    // first draws what is at hand and only then asks for newer data.
    board.deeds.push_back({Content(other).title, [this, other] {
                             page_ = other;
                             Refresh();
                             AskForNews();
                           }});
  }
  view->Fill(board);
}

// With its count. Empty unless it is one known item.
std::string FightBossMediator::NameOfLot(const FightBossPmAucSvo& lot) {
  // The item is looked up only when the lot holds exactly one entry. An empty result makes the
  // callers leave the lot out of their lists.
  const auto item = lot.Items.size() == 1 ? lot.GetItemPo() : Row<NewItemPo>();
  if (!item) return "";
  const int count = lot.Items.front().Num;
  // Three pieces read as the name followed by ×3, a single one as the bare name.
  return count > 1 ? Format("{0}×{1}", item->name(), count) : std::string(item->name().Text());
}

BattleBoard FightBossMediator::Content(Page page) {
  if (page == Page::Bosses) return Bosses();
  return page == Page::Auctions ? Auctions() : Records(page);
}

BattleBoard FightBossMediator::Bosses() {
  BattleBoard board{
      .title = Localized(70002722), .columns = BattleBoard::Columns(70002723), .none = Localized(70002724)};
  for (const auto& row : All<ChallengeBossPo>()) {
    const auto dungeon = FightBossProxy::Instance()->GetFightBossByDungeonId(row->dungeonId);
    // A dungeon of which the proxy has no state gets no row.
    if (!dungeon) continue;
    const auto ranking = dungeon->SortDamAddMine(false);
    const auto own = dungeon->GetSelf();
    const std::string life = dungeon->IsDead() ? Localized(70002779) : std::to_string(dungeon->BossHp);
    board.rows.push_back(
        {{std::string(dungeon->Monster->name().Text()), life, std::to_string(dungeon->JoinRoleNum),
          ranking.empty() ? "" : ranking.front()->GuildName, std::to_string(own ? own->GuildDamage : 0)}});
    // A dead boss keeps its row but gets no button to fight it.
    if (dungeon->IsDead()) continue;
    board.rows.back().deed = {Localized(70002725), [id = row->dungeonId] { FightBossProxy::RequestGoFightBoss(id); }};
  }
  return board;
}

BattleBoard FightBossMediator::Auctions() {
  constexpr int kBid = 1, kBuyOut = 2;
  const auto ingots = ResourcePointProxy::Instance()->getPoint(ResourcePointType::GOLDINGOT);
  BattleBoard board{.title = Localized(70002726),
                    .note = Localized(70002727, ingots),
                    .columns = BattleBoard::Columns(70002728),
                    .none = Localized(70002729)};
  for (const auto& auction : FightBossProxy::Instance()->GetFightBossPmAucList()) {
    if (NameOfLot(*auction).empty()) continue;
    // The first bid is the minimum, a later one the current bid plus a step, and neither goes
    // above the maximum. At 95 with a step of 10 and a maximum of 100, the price is 100, and the
    // click then counts as buying out.
    const int next = auction->IsMaxPay ? auction->CurrentPayNum + auction->GetDeltaPayPrize() : auction->PayNumMin;
    const int price = std::min(next, auction->PayNumMax);
    const std::string name = NameOfLot(*auction);
    board.rows.push_back(
        {{name, std::to_string(auction->IsMaxPay ? auction->CurrentPayNum : 0),
          auction->IsMaxPay ? auction->RoleName : Localized(70002730), auction->GetRemindTimeString()}});
    if (auction->IsSelf() || !auction->IsOpen()) continue;
    board.rows.back().deed = {Localized(70002731, price),
                              [id = auction->AucId, price, name, most = auction->PayNumMax] {
                                FightBossProxy::RequestPmPay(id, price, name, price < most ? kBid : kBuyOut);
                              }};
  }
  return board;
}

// What went last night isn't one of tonight.
std::string FightBossMediator::DealTime(int seconds) {
  const DateTime sold = ShowTimeUtil::GetDateTimeBySeconds(seconds);
  // Compares calendar days, not hours gone by: a sale at 23:50 looked at 20 minutes later is
  // already shown with its date.
  return sold.Text(sold.Midnight() == GameApp::getDateTime().Midnight() ? "HH:mm" : "MM-dd HH:mm");
}

BattleBoard FightBossMediator::Records(Page page) {
  const bool mine = page == Page::Mine;
  BattleBoard board{.title = Localized(mine ? 70002733 : 70002732),
                    .columns = BattleBoard::Columns(70002734),
                    .none = Localized(70002735)};
  for (const auto& sold :
       FightBossProxy::Instance()->GetFightBossPmAucRecordList(mine ? FightBossProxy::kMine : FightBossProxy::kAll)) {
    if (NameOfLot(*sold).empty()) continue;
    board.rows.push_back({{NameOfLot(*sold), std::to_string(sold->CurrentPayNum), sold->RoleName, sold->GuildName,
                           DealTime(sold->DealSecs)}});
  }
  return board;
}

}  // namespace G
