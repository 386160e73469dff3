/*
 * Shows a tip for an owned item or a config row, with a second pane for comparison. The first two
 * Show overloads choose a TipContent and pass it to the third, which opens the window, has the
 * registered maker fill it and places it. A routine then fits the heights over two frames while
 * the tip is on a hidden layer. A touch that ends outside the panes closes it through Hide, which
 * also forgets the extra buttons.
 */
#include "features/items/PropTip.h"

#include "config/define/CommonEnum.h"
#include "config/records/NewItemPo.h"
#include "engine/Engine.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/EventSystem.h"
#include "engine/device/Input.h"
#include "engine/scene/Clock.h"
#include "engine/space/Camera.h"
#include "engine/widgets/ScrollView.h"
#include "features/items/EquipTipContentHandler.h"
#include "features/items/ItemProxy.h"
#include "features/items/sources/GetWayViewMediator.h"
#include "features/mounts/SoulstoneTipContentHandler.h"
#include "ui/UIManager.h"
#include "ui/Widgets.h"
#include "ui/helpers/SceneNodeUtility.h"

namespace G {

void PropTip::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(right, "Scroll View-Right");
  b.Part(left, "Scroll View-Left");
  b.Part(imgSkillEquipedRight, "Scroll View-Right/PropQualityBG/SkillEquiped");
  b.Part(btnLevelUp, "Scroll View-Right/BtnLevelUp");
  b.Part(texLevelUp, "Scroll View-Right/BtnLevelUp/Text");
  b.Part(gemTemplate, "Gem");
}

// A kind needs a maker before Show can display it, and a second maker for the same kind replaces
// the first. The table is emptied at a reset, so the next first entry registers the clean-up
// again.
void PropTip::AddContent(TipContent kind, Maker make) {
  if (contents_.empty()) AtReset([] { contents_.clear(); });
  contents_[kind] = make;
}

// The order decides: equipment and soul stones go by type alone, then owned items leave before the
// checks for rows. A Prop with useType 33 is therefore HunShi as a row, but Item when owned.
TipContent PropTip::ContentOf(const NewItemPo& po, bool owned) {
  using enum CommonEnum::ItemType;
  constexpr int kUseAsHunShi = 33;
  if (po.type == Equipment) return TipContent::Equip;
  if (po.type == SoulStone) return TipContent::Soulstone;
  if (owned) return po.type == WuXue ? TipContent::WuXue : TipContent::Item;
  if (po.type == Artifact) return TipContent::Artifact;
  const bool usable = po.type == Prop || po.type == Resource || po.type == WuXue;
  return usable && po.useType == kUseAsHunShi ? TipContent::HunShi : TipContent::Item;
}

void PropTip::Show(Row<NewItemPo> po, const Ref<SceneNode>& tipPosPreset, const Ptr<ItemVO>& comparedItemVO,
                   int artifactID) {
  if (!po) return;
  const TipContent kind = OrPlain(ContentOf(*po, false));
  // An artifact is handed over by its id and other kinds by their row, so a maker must expect the
  // type that belongs to its kind.
  Show(kind, kind == TipContent::Artifact ? Any(artifactID) : Any(po), tipPosPreset, comparedItemVO);
}

void PropTip::Show(const Ptr<ItemVO>& item, const Ref<SceneNode>& tipPosPreset, const Ptr<ItemVO>& comparedItemVO) {
  // A missing item and an id without a row end the same way, with no tip.
  const auto po = item ? G::Find<NewItemPo>(item->itemId) : nullptr;
  if (!po) return;
  const TipContent kind = OrPlain(ContentOf(*po, true));
  if (kind == TipContent::Equip) ItemProxy::Instance()->getCJBItemVo(item);
  Show(kind, item, tipPosPreset, comparedItemVO);
}

void PropTip::Show(TipContent kind, const Any& data, const Ref<SceneNode>& tipPosPreset,
                   const Ptr<ItemVO>& comparedItemVO) {
  if (!contents_.contains(kind)) return;
  const auto tip = UIManager::ShowUI<PropTip>({.path = kTemplate, .layer = CanvasLayerOption::Overlay});
  propTipInstance = tip;
  tip->shownInFrame_ = Clock::FrameCount();
  tip->comparedItemVo = comparedItemVO;
  tip->Fill(kind, data);
  tip->Place(tipPosPreset);
  tip->right->scrollRect->SetVertical(1);
  // Must follow Fill, which sets the content_ and owned_ that the routine reads.
  tip->StartRoutine(tip->SetTipHeightAfterEndOfCurrentFrame());
}

void PropTip::Fill(TipContent kind, const Any& data) {
  // The panes still change size and place during the next frames; the routine brings the tip back
  // to the "UI" layer when that is done.
  SceneNodeExtension::SetLayerIncludeChildren(RefTo(&Node()), PropTipPane::kHiddenLayer);
  HideParts(imgSkillEquipedRight, left, btnLevelUp);
  right->Reset();
  left->Reset();
  content_ = kind;
  // The type of the data tells an owned item from a row or an artifact's id.
  owned_ = data.Is<Ptr<ItemVO>>();
  contentHandler = contents_.at(kind)(*this, data);
  contentHandler->ContentHandler();
  // Children from an earlier fill go first, or buttons would pile up when the window is used
  // again.
  SceneNodeUtility::removeAllChild(right->extBtn);
  if (const auto act = extContentAction) act(right->extBtn);
}

void PropTip::Place(const Ref<SceneNode>& anchor) {
  const auto put = [](const Ref<PropTipPane>& pane, Vector2 pivot, Vector3 position) {
    pane->Node().Rect()->SetPivot(pivot);
    pane->Node().Transform().SetPosition(position);
  };
  // Without an anchor the tip's upper right corner goes to the selected object; with nothing
  // selected, the tip is centred on its own anchors.
  if (!anchor) {
    if (const auto pressed = EventSystem::Selected()) return put(right, {1, 1}, pressed->Transform().Position());
    right->Node().Rect()->SetPivot({0.5f, 0.5f});
    return right->Node().Rect()->SetAnchored3D({});
  }
  const Vector2 pivot = anchor->Rect()->Pivot();
  const Vector3 at = anchor->Transform().Position();
  if (!left->Node().Active()) return put(right, pivot, at);
  const auto corners = right->Node().Rect()->Corners();
  // With a right pane 400 wide and the anchor at x = 0, the left pane goes to -200 and the right
  // to 200. Sharing one pivot, panes of equal width then meet edge to edge.
  const Vector3 half{(corners[3].x - corners[0].x) / 2, 0, 0};
  put(left, pivot, at - half);
  put(right, pivot, at + half);
}

// Both panes together: neither may cover the other.
void PropTip::KeepOnScreen() const {
  const auto screen = UIManager::rootCanvas()->Box().Corners();
  auto low = right->Node().Rect()->Corners()[0], high = right->Node().Rect()->Corners()[2];
  if (left->Node().Active()) {
    const auto corners = left->Node().Rect()->Corners();
    low = {std::min(low.x, corners[0].x), std::min(low.y, corners[0].y), 0};
    high = {std::max(high.x, corners[2].x), std::max(high.y, corners[2].y), 0};
  }
  // Each axis moves by what sticks out. On a screen from 0 to 1000, panes from 900 to 1100 give 0
  // - 100, a shift of -100; panes that fit give 0.
  const Vector3 shift{std::max(screen[0].x - low.x, 0.f) - std::max(high.x - screen[2].x, 0.f),
                      std::max(screen[0].y - low.y, 0.f) - std::max(high.y - screen[2].y, 0.f), 0};
  for (const auto& pane : {right, left}) {
    pane->Node().Transform().SetPosition(pane->Node().Transform().Position() + shift);
  }
}

Routine PropTip::SetTipHeightAfterEndOfCurrentFrame() {
  // The texts have just been set, so the heights can be measured only after this frame's layout.
  co_await EndOfFrame();
  const bool worn = content_ == TipContent::Equip || content_ == TipContent::Soulstone;
  // Equipment and soul stones count only when owned, an artifact in either case.
  const bool withPower = (owned_ && worn) || content_ == TipContent::Artifact;
  right->Fit(withPower);
  left->Fit(withPower);
  KeepOnScreen();

  // Gives the new heights a frame to take effect before the tip becomes visible.
  co_await EndOfFrame();
  SceneNodeExtension::SetLayerIncludeChildren(RefTo(&Node()), "UI");
  if (!owned_ || content_ != TipContent::Equip) co_return;
  const float top = std::max(right->ShownHeight(), left->ShownHeight()) / 2;
  for (const auto& pane : {right, left}) {
    const auto rect = pane->Node().Rect();
    // With `top` at 300, a pane 400 high with pivot 0.5 gets y = 300 - 0.5 * 400 = 100, and its
    // upper edge is at 100 + 200 = 300.
    rect->SetAnchored({rect->Anchored().x, top - (1 - rect->Pivot().y) * rect->Height()});  // the upper edge at `top`
  }
}

// The touch that has opened the tip ends in the same frame, mostly outside it.
void PropTip::Frame() {
  const auto& touches = Input::Touches();
  if (touches.empty() || touches.front().phase != TouchPhase::Ended || shownInFrame_ == Clock::FrameCount()) return;
  PointerPressedOverPropTip(touches.front().position);
}

void PropTip::PointerPressedOverPropTip(Vector2 pressedPos) {
  if (!IsActivated()) return;
  const auto isOver = [&](const Ref<PropTipPane>& pane) {
    // A hidden pane still has a rectangle, so it must be active to count.
    return pane->Node().Active() && pane->Node().Rect()->Contains(pressedPos, UIManager::uiCamera().Get());
  };
  if (!isOver(propTipInstance->right) && !isOver(propTipInstance->left)) Hide();
}

void PropTip::Hide() {
  // While the view of GetWayViewMediator is open the tip stays, and so do its actions.
  if (!propTipInstance || !GetWayViewMediator::Instance()->isHide()) return;
  ForgetActions();
  UIManager::HideUI(propTipInstance->uiAssetName(), false);
}

// A logout destroys the tip without `Hide`; the next role must not get its buttons.
void PropTip::Destroyed() {
  BaseUIView::Destroyed();
  if (!propTipInstance) ForgetActions();
}

// These actions are static and outlast the window, so without this the next tip would show the
// buttons of the last one.
void PropTip::ForgetActions() {
  extContentAction = {};
  EquipTipContentHandler::compareTipExtContentAction = {};
  SoulstoneTipContentHandler::compareTipExtContentAction = {};
}

bool PropTipPointerEventHandler::PointerEvent(PointerKind kind, PointerData&) {
  using enum PointerKind;
  // Pressing closes the tip; the other kinds in the result below do nothing here but still return
  // true.
  if (kind == Down && PropTip::IsActivated()) PropTip::Hide();
  return kind == Down || kind == Up || kind == Click || kind == Select || kind == Deselect;
}

}  // namespace G
