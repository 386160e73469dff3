#pragma once

#include "engine/widgets/ScrollView.h"

namespace engine {

// A list of any length that lives on a few cells. Each one shown is called with ScrollCellIndex(i), then with
// ScrollCellContent([i, row]).
class LoopList : public ScrollView {
 public:
  Ref<SceneNode> cell;  // the prototype
  int live = 10;        // cells at most
  bool sideways = false;
  int lanes = 1;  // cells side by side
  Vector2 spacing;

  // Shown at the next refresh or refill. A row may be none.
  void SetRows(int count, std::vector<Any> rows = {});
  template <class T>
  void SetRows(const std::vector<T>& rows) {
    SetRows(static_cast<int>(rows.size()), std::vector<Any>(rows.begin(), rows.end()));
  }
  int Count() const { return count_; }
  void RefreshCells();  // what is in view again
  void RefillCells(int from = 0);
  void ClearCells();
  void ScrollTo(int i, float seconds = 0);  // that row to the near edge
  // The cells in use, first row first.
  const std::vector<Ref<SceneNode>>& Cells() const { return cells_; }

 protected:
  void Fields(Binder& b) override;
  void LateFrame() override;
  void ContentMoved() override;

 private:
  Vector2 Step() const;  // from one cell to the next
  int Lines() const;
  void Fit();             // the content to the number of lines
  void Fill(bool again);  // what is in view; again: also the cells that stay
  void Give(SceneNode& node, int i);
  Vector2 PlaceOf(int i) const;  // of the content, with that row at the edge

  int count_ = 0;
  std::vector<Any> rows_;
  int first_ = 0;  // row of the first cell
  std::vector<Ref<SceneNode>> cells_, spare_;
  Vector2 glideFrom_, glideTo_;
  float glideStart_ = 0, glideSeconds_ = 0;  // no seconds: no glide
};

}  // namespace engine
