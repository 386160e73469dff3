#pragma once

#include "features/martial/WuXueProxy.h"
#include "features/martial/bag/WuXueBagView.h"
#include "ui/Window.h"

namespace G {

// Lists the player's books, and gives them back: in a batch for scraps, or one for what its stars have cost.
class WuXueBagMediator : public WindowMediator<WuXueBagView>, public IDataModel {
 public:
  WuXueBagMediator();
  void Reset() override;

 private:
  using Book = WuXueProxy::Book;
  using Books = WuXueProxy::Books;
  enum class Preset { All, WeakerThanWorn, SpareOne, SpareTwo, SpareThree, BelowHundred, BelowThousand };

  void Show();
  void Bind();
  void Hide() { view.Close(); }
  void BooksChanged();
  void Refresh();
  void ShowAutoResolve();

  void ListBooks();
  bool PassesFilters(const Book& book, int shownLevel) const;
  static int ResolveOrder(const Book& a, const Book& b);

  static Books Resolvable();
  void ApplyPreset();
  void ListResolvable();
  static void AskToResolve();
  bool IsPreselected(const Book& book, int betterCopies) const;
  void Tick(std::int64_t id);
  void Untick(std::int64_t id);
  void ShowTicked();

  void ShowRestore();
  void ChooseRestore(const Book& book);
  void Restore() const;

  Book _selectRestoreItem;
  WuXueProxy::BookIds offered_;  // for resolving
  int _indexStarList = 0, _indexXiuWeiList = 0, _indexResolveList = 0;
};

}  // namespace G
