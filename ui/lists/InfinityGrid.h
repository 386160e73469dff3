#pragma once

#include "engine/motion/Tween.h"
#include "ui/lists/DynamicInfinityItem.h"

namespace G {

// A grid of any length that lives on a few rows: those in view, and one line to spare. Stands on the content of a
// scroll view. Call `InitRendererList` once, `SetDataProvider` with the window's list, and `RefreshDataProvider`
// whenever that list has changed; what is in view is drawn in the next frame.
class InfinityGrid : public Component {
 public:
  using Handler = DynamicInfinityItem::Handler;

  Vector2 CellSize{20, 20}, SpacingSize;  // by default several fit into a view
  int lanes = 1;                          // cells side by side
  Ref<SceneNode> RenderGO;                // what rows are copied from

  // Later calls do nothing.
  void InitRendererList(Handler OnSelect = {}, Handler OnUpdate = {});
  bool HasInited() const { return mHasInited; }

  // The list is shared with the window, not copied.
  template <class T>
  void SetDataProvider(const List<T>& datas) {
    if (!datas) engine::RaiseNone("list");  // now, not in every frame
    data_ = {datas, [datas] { return static_cast<int>(datas->size()); },
             [datas](int i) { return Any(datas->at(static_cast<std::size_t>(i))); }};
    Reset();
  }
  template <class T>
  void SetDataProvider(std::vector<T> datas) {
    SetDataProvider(List<T>(std::move(datas)));
  }
  void RefreshDataProvider();
  // None before there is one.
  template <class T>
  List<T> GetDataProvider() const {
    return data_.list.As<List<T>>();
  }

 protected:
  explicit InfinityGrid(bool sideways, std::string_view lanesField) : sideways_(sideways), lanesField_(lanesField) {}
  void Fields(Binder& b) override;
  void Frame() override;

  int Count() const { return data_.count ? data_.count() : 0; }
  Any At(int i) const { return data_.at(i); }
  Vector2 Step() const;  // from one cell to the next
  UiRect& Content() const { return *Node().Rect(); }

  std::vector<Ref<DynamicInfinityItem>> mList_items;

 private:
  struct Provider {
    Any list;
    std::function<int()> count;
    std::function<Any(int)> at;
  };

  void Reset();
  void Fit(int count);
  DynamicRect PlaceOf(int i) const;

  const bool sideways_;
  const std::string_view lanesField_;
  Provider data_;
  Vector2 mMaskSize;  // what is in view
  bool mHasInited = false;
};

}  // namespace G
