#pragma once

#include "ui/BaseUIView.h"

namespace G {

class PropTipContentHandler;
class PropTipPane;
struct ItemVO;
struct NewItemPo;

// The kinds of content, with the data that their handlers get.
enum class TipContent {
  Item,               // Ptr<ItemVO> or Row<NewItemPo>
  Equip,              // the same
  Soulstone,          // the same
  HunShi,             // Row<NewItemPo>
  WuXue,              // Ptr<ItemVO>
  Artifact,           // the artifact's id
  ApperancePSkill,    // Ptr<PassiveSkillVo>
  ApperanceFragment,  // Ptr<ApperanceFragmentVO>
  CharacterBuff,      // Row<CharacterEffectPo>
  Skill,              // Row<NewSkillPo>
};

// The one floating tip that describes an item, with a second pane for the worn one. It is filled and sized unseen, and
// closes when a touch ends outside it.
class PropTip : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/PropTip/PropTip";

  // Fills the main pane's button row at each `Show`, until `Hide`.
  static inline std::function<void(const Ref<SceneNode>& row)> extContentAction;

  Ref<PropTipPane> right, left;  // the main pane and the compare pane
  Ref<Image> imgSkillEquipedRight;
  Ref<Button> btnLevelUp;
  Ref<Text> texLevelUp;
  Ref<SceneNode> gemTemplate;
  Ptr<ItemVO> comparedItemVo;

  // For the `Register` function of the content's feature. An item whose kind has no handler gets the plain content.
  template <class Handler>
  static void AddContent(TipContent kind) {
    AddContent(kind, [](PropTip& tip, const Any& data) -> Handled { return std::make_shared<Handler>(tip, data); });
  }

  // Without an anchor, at the control just pressed. An unknown item opens nothing.
  static void Show(Row<NewItemPo> po, const Ref<SceneNode>& tipPosPreset = {}, const Ptr<ItemVO>& comparedItemVO = {},
                   int artifactID = 0);
  static void Show(const Ptr<ItemVO>& item, const Ref<SceneNode>& tipPosPreset = {},
                   const Ptr<ItemVO>& comparedItemVO = {});
  static void Show(TipContent kind, const Any& data, const Ref<SceneNode>& tipPosPreset = {},
                   const Ptr<ItemVO>& comparedItemVO = {});
  // Nothing happens while the item's sources are shown: they close it themselves.
  static void Hide();
  static bool IsActivated() { return propTipInstance && propTipInstance->Node().ActiveInScene(); }
  static void PointerPressedOverPropTip(Vector2 pressedPos);

 protected:
  void Fields(Binder& b) override;
  void Frame() override;
  void Destroyed() override;

 private:
  using BaseUIView::Show;
  using Handled = std::shared_ptr<PropTipContentHandler>;
  using Maker = Handled (*)(PropTip& tip, const Any& data);

  static void AddContent(TipContent kind, Maker make);
  static TipContent OrPlain(TipContent kind) { return contents_.contains(kind) ? kind : TipContent::Item; }
  static TipContent ContentOf(const NewItemPo& po, bool owned);
  static void ForgetActions();

  void Fill(TipContent kind, const Any& data);
  void Place(const Ref<SceneNode>& anchor);
  void KeepOnScreen() const;
  Routine SetTipHeightAfterEndOfCurrentFrame();

  static inline Ref<PropTip> propTipInstance;
  static inline std::map<TipContent, Maker> contents_;

  Handled contentHandler;  // kept for the buttons that it has bound
  TipContent content_ = TipContent::Item;
  bool owned_ = false;
  int shownInFrame_ = 0;
};

// A press on its node closes the tip.
class PropTipPointerEventHandler : public Component {
 protected:
  bool PointerEvent(PointerKind kind, PointerData& data) override;
};

}  // namespace G
