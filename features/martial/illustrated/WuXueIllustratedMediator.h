#pragma once

#include "ui/Window.h"
#include "ui/lists/DynamicInfinityItem.h"

namespace G {

class DynamicInfinityListRenderer;
class ExtendImage;
class WuXueTipView;
struct NewItemPo;

// An art with the stars of its highest level.
struct WuXueIllustratedCell : DynamicInfinityItem {
  Ref<ExtendImage> imgIcon;
  Ref<SceneNode> imgSelect;
  std::vector<Ref<ExtendImage>> imgStars;
  Row<NewItemPo> wuxuePo;

  void Fields(Binder& b) override;
  void OnRenderer() override;
};

struct WuXueIllustratedView : BaseUIView {
  static constexpr char kTemplate[] = "Template/WuXuePanel/WuXueIllustratedView";

  Ref<WuXueTipView> tipView;
  Ref<ToggleGroup> tglGroup;
  Ref<Button> btnClose;
  Ref<Toggle> tglTemplate;
  Ref<DynamicInfinityListRenderer> listWuxues;

  void Fields(Binder& b) override;
};

// The book of all arts, owned or not: a tab for each school, and one for the inner arts.
class WuXueIllustratedMediator : public WindowMediator<WuXueIllustratedView> {
 public:
  WuXueIllustratedMediator();

  void OnToggleClick(int index, bool on);
  void UpdateView();

 private:
  static constexpr int kNone = -1;

  void Show();
  void Close() { view.Close(); }
  void Bind();
  void BuildTab(SceneNode& tab, int index);
  void Draw(WuXueIllustratedCell& cell);
  void Select(WuXueIllustratedCell& cell);

  int m_curSelectCareer = kNone, m_selectWuxueId = kNone;
};

}  // namespace G
