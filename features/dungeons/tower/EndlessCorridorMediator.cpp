/*
 * Turns the notes of the endless corridor into boards of text and shows them all in one window.
 * State builds the board for the gate, ShowAwards the one for a win, and Result the one for the
 * end of a race. Each goes through Show, which replaces what the window held.
 */
#include "features/dungeons/tower/EndlessCorridorMediator.h"

#include "config/StaticGroup.h"
#include "config/helpers/ShowTimeUtil.h"
#include "config/helpers/StringUtil.h"
#include "config/records/NewItemPo.h"
#include "features/dungeons/DungeonAccountData.h"
#include "features/dungeons/EndlessCorridorProxy.h"
#include "features/dungeons/OwnNotes.h"
#include "ui/Widgets.h"

namespace G {

EndlessCorridorMediator::EndlessCorridorMediator() : WindowMediator("EndlessCorridorMediator") {
  namespace N = NotificationConstant;
  using Me = EndlessCorridorMediator;
  On(N::UI_ENDLESS_CORRIDOR_OPEN, &Me::ShowState);
  On(N::UI_DAILY_REWARD_OPEN, &Me::ShowState);
  On(N::UI_ENDLESS_CORRIDOR_WIN_OPEN, &Me::ShowAwards);
  On(N::UI_ENDLESS_CORRIDOR_JINGSU_WIN_OPEN, &Me::ShowRaceWon);
  On(N::UI_ENDLESS_CORRIDOR_JINGSU_FAIL_OPEN, &Me::ShowRaceLost);
  On(N::UI_ENDLESS_CORRIDOR_CHUANGGUAN_FAIL_OPEN, &Me::ShowTimeUp);
  On({N::UI_ENDLESS_CORRIDOR_CLOSE, N::UI_ENDLESS_CORRIDOR_WIN_CLOSE, N::UI_ENDLESS_CORRIDOR_DAILY_REWARD_CLOSE},
     &Me::Close);
}

void EndlessCorridorMediator::Show(const BattleBoard& board) {
  view.Open({.path = kTemplate}, [this, board](BattleBoardView& window, bool fresh) {
    // The handler is attached to a new window only, while the board is filled in on every opening,
    // as the same window serves different boards.
    if (fresh) Click(window.btnClose, [this] { Close(); });
    window.Fill(board);
  });
}

void EndlessCorridorMediator::ShowAwards(const Ptr<DungeonAccountData>& account) {
  BattleBoard board{
      .title = Localized(70002772), .columns = BattleBoard::Columns(70002773), .none = Localized(70002774)};
  for (const auto& award : StringUtil::BuildIdNumberVoList(account->award)) {
    const auto item = Find<NewItemPo>(award->id);
    // An award whose item has no record is left out. If no row remains, the board still carries
    // its text for none.
    if (item) board.rows.push_back({{std::string(item->name().Text()), std::to_string(award->num)}});
  }
  Show(board);
}

void EndlessCorridorMediator::ShowState() { Show(State()); }

BattleBoard EndlessCorridorMediator::State() {
  const auto& record = EndlessCorridorProxy::Instance()->m_endlessRorridorVo;
  BattleBoard board{
      .title = Localized(70002763), .note = Localized(70002764), .columns = BattleBoard::Columns(70002765)};
  // A single row whose cells have to follow the order of the column titles. With 2 runs of 5 the
  // first cell reads 2/5.
  board.rows = {{{Format("{0}/{1}", record.m_chuangGuanNum, record.m_MaxBraveCount), std::to_string(record.m_jingSuNum),
                  std::to_string(record.m_jiFen), std::to_string(record.m_exp)}}};
  return board;
}

// Only a race that was won has a best and a rank.
BattleBoard EndlessCorridorMediator::Result(int titleId, const JingSuWinData& run) {
  // Zero and negative numbers both count as missing and show the text instead.
  const auto orNone = [](int number) { return number > 0 ? std::to_string(number) : Localized(70002766); };
  BattleBoard board{.title = Localized(titleId), .columns = BattleBoard::Columns(70002770)};
  // The time is multiplied by 1000 for TimeCDMS, so 75 is passed as 75000. The LL makes the
  // product 64 bits wide, as 32 bits would overflow from 2147484 on.
  board.rows = {
      {{std::to_string(run.curLevel), ShowTimeUtil::TimeCDMS(run.time * 1000LL), orNone(run.best), orNone(run.rank)}}};
  return board;
}

}  // namespace G
