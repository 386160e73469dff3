#pragma once

#include "ui/BaseUIView.h"
#include "ui/lists/LoopItem.h"

namespace G {

// A table over a battle: who fights in it, what can be done there, how it has ended.
struct BattleBoard {
  struct Deed {
    std::string label;
    std::function<void()> act;
  };
  struct Row {
    std::vector<std::string> cells;
    Deed deed = {};            // without a label there is no button
    bool besideDeeds = false;  // other rows have one
  };
  static constexpr int kColumns = 6, kDeeds = 3;  // at most

  std::string title, note;
  std::vector<std::string> columns;
  std::string none;  // in place of the rows
  std::vector<Row> rows;
  std::vector<Deed> deeds;

  static std::vector<std::string> Columns(int textId);  // of a text "name|kills"
};

class BattleBoardRow : public LoopItem {
 public:
  std::vector<Ref<Text>> cells;
  Ref<Button> btnDeed;
  Ref<Text> txtDeed;

  // Shares out a line among the first texts, and leaves room for a button at its end.
  static void Spread(const std::vector<Ref<Text>>& texts, const std::vector<std::string>& said, bool withDeed);
  void ScrollCellContent(const List<Any>& obj) override;

 protected:
  void Fields(Binder& b) override;
};

// Each controller opens it by a template of its own, which takes over the common one.
class BattleBoardView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "Template/Battle/BattleBoardView";

  Ref<Button> btnClose;
  Ref<Text> txtTitle, txtNote, txtNone;
  std::vector<Ref<Text>> columns, deedLabels;
  std::vector<Ref<Button>> deeds;
  Ref<LoopList> rows;

  void Fill(const BattleBoard& board);

 protected:
  void Fields(Binder& b) override;
};

}  // namespace G
