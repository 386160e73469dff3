/*
 * Lays out the awards in one of two grids, counts down to the exit and plays an effect that is
 * loaded in the background. The badge decides the layout: without one the first is shown, with one
 * the second and its matching badge. The effect is requested on creation, and playEffect may come
 * before or after it has loaded, so plays_ and endEffect together remember what has happened so
 * far.
 */
#include "features/dungeons/settlement/MainDungeonPanelWinAccountView.h"

#include "engine/canvas/GridLayout.h"
#include "features/items/widgets/ItemIconCell.h"
#include "framework/Note.h"
#include "hud/HudNotes.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/SceneNodeUtility.h"

namespace G {

void MainDungeonPanelWinAccountView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(Button_Mask, "Button_Mask");
  b.Part(Button_Close, "BtnClose");
  b.Part(Button_Quit, "Button_Quit");
  b.Part(type1, "type1");
  b.Part(Grid_container1, "type1/Grid_container");
  b.Part(type2, "type2");
  b.Part(Grid_container2, "type2/Grid_container");
  b.Parts(badges, "type2/index/{0}", 1, kBadges);
  b.Part(noAward, "NoAward");
  b.Part(Text_time, "Text_time");
  b.Part(itemIconCellTemplate, "ItemIconCell");
  b.Part(effectRoot_, "Effect");
  b.Op("playEffect", &MainDungeonPanelWinAccountView::playEffect);
}

void MainDungeonPanelWinAccountView::Created() {
  BaseUIView::Created();
  LoadEffect();
}

void MainDungeonPanelWinAccountView::Started() {
  NoteSender::SendNotification(NotificationConstant::BUFF_LIST_VIEW_CLOSE);
}

void MainDungeonPanelWinAccountView::ShowSeconds(int left) {
  Text_time->SetText(Format("{0}{1}", left, KLocalization::GetLocalString("秒后退出")));
}

// An empty badge equals no place, so the loop then hides all the badges. With badge 2, just the
// one at index 1 is lit.
void MainDungeonPanelWinAccountView::ShowAwards(const std::vector<IdNumberVo>& slots, std::optional<int> badge) {
  constexpr int kMostInOneLine = 7;
  type1->SetActive(!badge);
  type2->SetActive(badge.has_value());
  for (int place = 1; place <= kBadges; ++place) badges.at(place - 1)->SetActive(place == badge);
  const auto& grid = badge ? Grid_container2 : Grid_container1;
  const int count = static_cast<int>(slots.size());
  // Seven slots still fit on one line; the eighth brings in a second.
  grid->constraintCount = count > kMostInOneLine ? 2 : 1;
  FillRows(RefTo(&grid->Node()), RefTo(&itemIconCellTemplate->Node()), count,
           [&](SceneNode& cell, int i) { cell.Get<ItemIconCell>()->UpdateItemById(slots.at(i).id, slots.at(i).num); });
}

// The wish is kept in plays_, so a call made before the effect has loaded isn't lost: LoadEffect
// reads it when the copy is made.
void MainDungeonPanelWinAccountView::playEffect() {
  plays_ = true;
  if (endEffect) endEffect->SetActive(true);
}

void MainDungeonPanelWinAccountView::LoadEffect() {
  AssetProxy::LoadEffectAsync("ui", "ui_tongguan", [view = RefTo(this)](const Ref<Object>& asset) {
    const Ref<SceneNode> loaded(dynamic_cast<SceneNode*>(asset.Get()));
    // Loading may end after the view has gone, or bring something that isn't a scene node. An
    // effect that is already there is kept, so that no second copy is stacked on it.
    if (!view || !loaded || view->endEffect) return;
    const auto effect = view->endEffect = SceneNode::Copy(loaded, view->effectRoot_);
    effect->Transform().SetLocalPosition({});
    // The first child is centred as well, since an offset of its own would still shift the picture
    // after the root has been set to zero.
    if (effect->ChildCount() > 0) effect->Child(0)->Transform().SetLocalPosition({});
    SceneNodeExtension::SetLayerIncludeChildren(effect, "UI_Effect");
    // Stays hidden unless playEffect has already been called; otherwise that call will turn it on.
    effect->SetActive(view->plays_);
  });
}

}  // namespace G
