/*
 * Fills a table whose lines are drawn by reused list cells. Fill copies the board's rows into
 * shared ones and hands them to the list, and ScrollCellContent draws one of them in a cell.
 * Headings and cells are both placed by Spread, so they line up as long as both are told alike
 * whether a button needs room.
 */
#include "ui/widgets/BattleBoard.h"

#include "config/helpers/StringUtil.h"
#include "engine/widgets/LoopList.h"
#include "ui/Widgets.h"

namespace G {

std::vector<std::string> BattleBoard::Columns(int textId) { return StringUtil::Split(Localized(textId), '|'); }

void BattleBoardRow::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Parts(cells, "Cell{0}", 1, BattleBoard::kColumns);
  b.Part(btnDeed, "Deed");
  b.Part(txtDeed, "Deed/Text");
}

// Widths are equal, and positions are counted from the middle of the line. Two texts beside a
// button get (812 - 140) / 2 = 336 each, with their centres at -238 and 98. The max keeps an empty
// list from dividing by zero.
void BattleBoardRow::Spread(const std::vector<Ref<Text>>& texts, const std::vector<std::string>& said, bool withDeed) {
  constexpr float kLine = 812, kDeed = 140;
  const float width = (kLine - (withDeed ? kDeed : 0)) / static_cast<float>(std::max<std::size_t>(said.size(), 1));
  FillCells(texts, static_cast<int>(said.size()), [&](Text& text, int i) {
    text.SetText(said.at(i));
    text.Node().Rect()->SetWidth(width);
    text.Node().Rect()->SetAnchored({width * (static_cast<float>(i) + 0.5f) - kLine / 2, 0});
  });
}

void BattleBoardRow::ScrollCellContent(const List<Any>& obj) {
  const auto row = obj.at(1).As<Ptr<BattleBoard::Row>>();
  const bool withDeed = !row->deed.label.empty();
  // A row without a button still leaves the gap when another row has one, or its cells would drift
  // out of their columns.
  Spread(cells, row->cells, withDeed || row->besideDeeds);
  ShowPart(btnDeed, withDeed);
  txtDeed->SetText(row->deed.label);
  Click(btnDeed, [row] { row->deed.act(); });
}

void BattleBoardView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "CommonTitle/btn_close");
  b.Part(txtTitle, "CommonTitle/txt_title");
  b.Part(txtNote, "Note");
  b.Parts(columns, "Columns/Column{0}", 1, BattleBoard::kColumns);
  b.Rows<BattleBoardRow>(rows, "Rows");
  b.Part(txtNone, "None");
  b.Parts(deeds, "Deed{0}", 1, BattleBoard::kDeeds);
  b.Parts(deedLabels, "Deed{0}/Text", 1, BattleBoard::kDeeds);
}

void BattleBoardView::Fill(const BattleBoard& board) {
  const bool withDeed =
      std::ranges::any_of(board.rows, [](const BattleBoard::Row& row) { return !row.deed.label.empty(); });
  std::vector<Ptr<BattleBoard::Row>> lines;
  for (const auto& row : board.rows) {
    lines.push_back(New<BattleBoard::Row>(row));
    lines.back()->besideDeeds = withDeed;
  }
  // Has to be asked before the title is replaced: the old title is the only sign of which page was
  // shown. The same title means newer values for the same page.
  const bool anotherPage = txtTitle->GetText() != board.title;
  txtTitle->SetText(board.title);
  txtNote->SetText(board.note);
  txtNone->SetText(lines.empty() ? board.none : "");
  BattleBoardRow::Spread(columns, board.columns, withDeed);
  rows->SetRows(lines);
  if (anotherPage) {
    rows->RefillCells();
  } else {
    rows->RefreshCells();  // news don't take the reader's place away
  }
  FillCells(deeds, static_cast<int>(board.deeds.size()), [&](Button& button, int i) {
    deedLabels.at(i)->SetText(board.deeds.at(i).label);
    Click(RefTo(&button), board.deeds.at(i).act);
  });
}

}  // namespace G
