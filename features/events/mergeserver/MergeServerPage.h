#pragma once

#include "features/events/MergeServerProxy.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/helpers/Rows.h"
#include "util/Lists.h"
#include "util/Text.h"

// What the six pages of the merged-server panel share.
namespace G {

class ExtendImage;
class ItemCell;

// An entry whose reward is claimed. Its class declares the cells, as many as it has.
struct MergeServerClaimItem : Component {
  std::vector<Ref<ItemCell>> itemCells;
  Ref<Button> btnAward;
  Ref<Text> txtGoto, txtAward;

  void Fields(Binder& b) override;

 protected:
  // To be called last: only what shows by then turns grey. A missed goal can't be reached any more.
  void ShowState(int state, bool reached, bool missed = false) const;
};

// An entry that is a task with a goal.
struct MergeServerTaskItem : MergeServerClaimItem {
  Ref<Text> txtName, txtDec, txtProgress;

  void Fields(Binder& b) override;
};

// A click claims it when it is due, and else shows what is in it.
struct MergeServerChest : Component {
  Ref<Button> button;
  Ref<ExtendImage> icon;
  Ref<SceneNode> red, effectRoot, get;

  void Fields(Binder& b) override;

 protected:
  // The looks go from 1 to 5.
  void Show(int look, int state, std::function<bool()> reached, Cell rewards, std::function<void()> claim) const;
};

struct MergeServerPageView : BaseUIView {
  Ref<Text> txtLeftTime;
  Ref<SceneNode> listParent;

  void Fields(Binder& b) override;
  void ShowDates(const MergeServerActivityVo& activity) const;

  // A copy of the prototype for each entry.
  template <class Item>
  void ShowList(const Ref<Item>& prototype, const auto& entries, const auto&... more) const {
    FillRows(listParent, RefTo(&prototype->Node()), static_cast<int>(entries.size()),
             [&](SceneNode& row, int i) { row.Get<Item>()->setData(entries.at(i), more...); });
  }
};

// Controller of a page, which is filled from the model each time that its tab is chosen.
template <class V>
class MergeServerPageMediator : public WindowMediator<V> {
 protected:
  struct Page {
    std::string_view name;
    NoteName<Ref<SceneNode>> show;
    NoteName<> hide, update;
    MergeServerActivityType activity;
  };

  explicit MergeServerPageMediator(const Page& page) : WindowMediator<V>(page.name), activity_(page.activity) {
    this->On(page.show, &MergeServerPageMediator::ShowView);
    this->On(page.hide, &MergeServerPageMediator::HideView);
    this->On(page.update, &MergeServerPageMediator::Changed, When::Live);
  }

  static const MergeServerProxy& Model() { return MergeServerProxy::Instance(); }

  virtual void InitView(bool /*fresh*/) { UpdateView(); }
  virtual void Changed() { UpdateView(); }
  void UpdateView() {
    this->view->ShowDates(Model().Activity(activity_));
    Fill();
  }

 private:
  virtual void Fill() = 0;
  void ShowView(const Ref<SceneNode>& page) { InitView(this->view.Adopt(page)); }
  void HideView() { this->view.Close(); }

  const MergeServerActivityType activity_;
};

}  // namespace G
