#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/lists/LoopItem.h"
#include "util/OrderedMap.h"

namespace F {
class Cells;
}

namespace G {

class ItemIconCell;
struct WuXueVo;
struct WuXueParcelQuestion;

// An item that the player will get, with its count.
struct WuXueParcelConfirmItem : LoopItem {
  Ref<ItemIconCell> cell;

  void Fields(Binder& b) override;
  void ScrollCellContent(const List<Any>& obj) override;
};

struct WuXueParcelConfirmView : BaseUIView {
  static constexpr char kTemplate[] = "Template/WuXueBag/WuXueParcelConfirmView";

  Ref<SceneNode> title0, tip0;  // of resolving
  Ref<SceneNode> title1, tip1;  // of restoring
  Ref<LoopList> list;
  Ref<Button> btnConfirm, btnCancel, btnClose;

  void Fields(Binder& b) override;
};

// Shows what resolving or restoring books will give, and asks for it once the player agrees.
class WuXueParcelConfirmMediator : public WindowMediator<WuXueParcelConfirmView> {
 public:
  using Books = std::vector<Ptr<WuXueVo>>;
  enum class Action { Resolve = 1, Restore = 2 };

  WuXueParcelConfirmMediator();
  static void Ask(Action action, Books books);

 private:
  using Gains = OrderedMap<int, int>;  // by item

  void Show(const WuXueParcelQuestion& question);
  void Fill();
  static void Add(Gains& gains, int item, int count);
  static void Add(Gains& gains, const F::Cells* items);
  static void AddRestored(Gains& gains, const WuXueVo& book);
  void Confirm();
  void Close();

  Action type = Action::Resolve;
  Books vos;
};

struct WuXueParcelQuestion {
  WuXueParcelConfirmMediator::Action action;
  WuXueParcelConfirmMediator::Books books;
};

}  // namespace G
