/*
 * Fills the lines of the three reward pages. A line's index picks a settings row from kRows, and
 * GangBattleLook draws the cells of that row's rewards.
 */
#include "features/guildbattles/signup/NewGangBattleRewardPages.h"

#include "config/records/BattleParameterPo.h"
#include "features/guildbattles/NewGangBattleProxy.h"
#include "features/guildbattles/signup/GangBattleLook.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"

namespace G {

void NewGangBattleRewardFamilyItemView::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(marks.at(0), "gang/success");
  b.Part(marks.at(1), "gang/fail");
  b.Part(marks.at(2), "gang/canyu");
  b.Part(marks.at(3), "gang/pingju");
  b.Part(items, "items");
}

void NewGangBattleRewardFamilyItemView::ScrollCellIndex(int idx) {
  // The same index picks the mark and the row, so marks and kRows must keep the same order.
  for (const auto& mark : marks) mark->SetActive(mark == marks.at(idx));
  GangBattleLook::ShowRewards(items, kRows.at(idx));
}

void GangBattleRewardLine::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(TxtRank, "txtRank");
  b.Part(items, "items");
}

void NewGangBattleRewardMySelfItemView::ScrollCellIndex(int idx) {
  static constexpr std::array kCaptions{40300011, 40300011, 40300011, 40300012, 40300013};
  // The first three lines share a caption and differ by the number: index 1 passes the Chinese
  // numeral for 2.
  Localize(TxtRank, kCaptions.at(idx), CUtils::GetChineseNumber(idx + 1));
  GangBattleLook::ShowRewards(items, kRows.at(idx));
}

void NewGangBattleRewardMySelfScoreItemView::ScrollCellIndex(int idx) {
  const int row = kRows.at(idx);
  // The row's value goes into the text, and the first line has a wording of its own.
  TxtRank->SetText(Format(idx == 0 ? SHOW_TXT1 : SHOW_TXT2, NewGangBattleProxy::Setting(row).value));
  GangBattleLook::ShowRewards(items, row);
}

}  // namespace G
