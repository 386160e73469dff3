/*
 * Declares one page that serves both kinds of decoration. The shared view and mediator hold the
 * behaviour; a derived view adds its template and effect, and a derived mediator adds its name and
 * proxy. Rows are found through DecorateKindView::Entry by their place in the catalogue, while the
 * mediator remembers the selection by id.
 */
#pragma once

#include "features/appearance/decoration/DecorateWidgets.h"

namespace G {

class DecorateKindProxy;
class ItemCell;
struct DecoPo;
struct ItemVO;

struct DecorateItemView : Component {
  Ref<Toggle> toggle;
  Ref<SceneNode> GobjBackground, GobjSelected, GobjAlreadyWear, GobjRedPoint, GobjMask;
  Ref<ExtendImage> EImgIcon;
  Ref<Text> TxtName;
  void Fields(Binder& b) override;
};

class DecorateKindView : public BaseUIView {
 public:
  // Has two roles: the group that the row toggles belong to and, through its node, the parent of
  // the rows.
  Ref<ToggleGroup> Content;
  Ref<DecorateItemView> GobjItem;
  Ref<ExtendImage> EImgIcon;
  Ref<Text> TxtName, TxtTextBtnDecorate;
  Ref<SceneNode> GobjStar, AttrGrid, GobjUnlock;
  // Parallel lists: the same index is the same star, once lit and once unlit. SetStar counts by
  // litStars, so unlitStars must not be shorter.
  std::vector<Ref<SceneNode>> litStars, unlitStars;
  Ref<DecorateAttItemView> AttrPower;
  Ref<G::ItemCell> ItemCell;
  Ref<Button> BtnUp, BtnDecorate, BtnUnlock;

  Ref<DecorateItemView> Entry(int index) const;
  void SetStar(int star);
  void UpdateState(bool owned, bool hasCost);

 protected:
  // Keeps the pointers without copying the text, so the strings must outlive the view. The
  // literals passed by the derived views do.
  DecorateKindView(const char* effectNode, const char* effect) : effectPath_(effectNode), effect_(effect) {}
  void Fields(Binder& b) override;
  void Created() override;

 private:
  const char *effectPath_, *effect_;
  Ref<ScrollView> scrollView_;
  Ref<SceneNode> effectNode_;
};

struct DecoratePhotoView : DecorateKindView {
  static constexpr char kTemplate[] = "Template/Decorate/DecoratePhotoView";
  DecoratePhotoView() : DecorateKindView("Info/EImgIcon/EffectNodeXiangKuang", "effect_xiangkuang_zhanshi") {}
};

struct DecoratePopView : DecorateKindView {
  static constexpr char kTemplate[] = "Template/Decorate/DecoratePopView";
  DecoratePopView() : DecorateKindView("Info/EImgIcon/EffectNodeQiPao", "effect_qipao_zhanshi") {}
};

// The page of one kind: its catalogue, and the selected decoration with what can be done to it.
class DecorateKindMediator : public DecoratePageMediator<DecorateKindView> {
 protected:
  // Keeps a reference to the model, which must therefore outlive the mediator. The derived classes
  // pass their proxy's Instance().
  DecorateKindMediator(std::string_view name, DecorateKindProxy& model);

 private:
  // Takes the wished item from the model, then fills the page through Update.
  void Show(const Ref<SceneNode>& body);
  void Close() { Hide(); }
  void Update();
  void ShowEntry(DecorateItemView& entry, const DecoPo& deco);
  void Select(int index);
  void ShowDetails(const DecoPo& deco);
  // Replaces nothing in the model; a click sends a request there, and the page is redrawn once an
  // update note comes.
  void BindButtons(Row<DecoPo> deco);
  void CheckUpdateRedPoint(const List<Ptr<ItemVO>>& items);

  DecorateKindProxy& model_;
  int selectedId_ = 0;  // stays when the list gets another order
};

class DecoratePhotoMediator : public DecorateKindMediator {
 public:
  DecoratePhotoMediator();
};

class DecoratePopMediator : public DecorateKindMediator {
 public:
  DecoratePopMediator();
};

}  // namespace G
