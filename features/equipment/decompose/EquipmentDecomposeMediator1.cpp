/*
 * Shows one row per quality with the number of pieces, the materials they would yield, a button
 * that breaks them all and a switch for the automatic break. EquipmentDecomposeProxy1 holds the
 * tiers and the switches; the handlers call it with the quality of their row. Update has it
 * recompute the tiers and then redraws the rows from them, at opening and on each of the two
 * notifications that report changes.
 */
#include "features/equipment/decompose/EquipmentDecomposeMediator1.h"

#include "features/equipment/EquipmentNotes.h"
#include "features/items/ItemNotes.h"
#include "features/items/widgets/ItemCell.h"
#include "hud/HudNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "ui/helpers/Grey.h"
#include "util/Lists.h"

namespace G {

void EquipmentDecomposeRewardItemView1::Fields(Binder& b) {
  b.Part(TxtCantent, "TxtCantent");
  b.Part(ItemCell, "ItemCell");
}

void EquipmentDecomposeRewardItemView1::Set(const IdNumberVo& idNumberVo) {
  TxtCantent->SetText(Format("{0}x{1}", CUtils::GetItemName(idNumberVo.id, true), idNumberVo.num));
  ItemCell->UpdateItemCell(idNumberVo.id);
}

void EquipmentDecomposeItemView1::Fields(Binder& b) {
  b.Part(TxtNum, "TxtNum");
  b.Part(ToggleAuto, "ToggleAuto");
  b.Part(GobjRewardItem, "RewardItem");
  b.Part(GobjGridReward, "Scroll View/Viewport/GridReward");
  b.Part(ImgBtnAllDecompose, "BtnAllDecompose");
  b.Part(TxtBtnAllDecompose, "BtnAllDecompose/Text");
}

void EquipmentDecomposeItemView1::Set(const EquipmentDecomposeProxy1::EquipDecompose& tier, bool isAuto) {
  TxtNum->SetText(std::to_string(tier.ListEquipItem.size()));
  // Set quietly, so that drawing the stored state does not come back through `changed` as a choice
  // of the player. The images therefore need the explicit update that follows.
  ToggleAuto->SetQuietly(isAuto);
  UpdateToggleAuto();
  // The bound reward row is handed over as the pattern for the grid, with one row for each
  // material of the tier.
  FillRows(GobjGridReward, RefTo(&GobjRewardItem->Node()), static_cast<int>(tier.ListRewrad.size()),
           [&](SceneNode& row, int i) { row.Get<EquipmentDecomposeRewardItemView1>()->Set(tier.ListRewrad.at(i)); });
  // A tier without pieces has nothing to break, so its button and label turn grey; the next update
  // with pieces restores them.
  SetGrey(ImgBtnAllDecompose, tier.ListEquipItem.empty());
  SetGrey(TxtBtnAllDecompose, tier.ListEquipItem.empty());
}

// Exactly one of the two images is visible, so this must run after every change of the toggle, by
// a click or by Set.
void EquipmentDecomposeItemView1::UpdateToggleAuto() {
  ShowPart(ToggleAuto->check, ToggleAuto->IsOn());
  ShowPart(ToggleAuto->graphic, !ToggleAuto->IsOn());
}

void EquipmentDecomposeView1::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(ItemViews[0], "Bg/Grid/White");
  b.Part(ItemViews[1], "Bg/Grid/Green");
  b.Part(ItemViews[2], "Bg/Grid/Blue");
  b.Part(ItemViews[3], "Bg/Grid/Purple");
  b.Part(ItemViews[4], "Bg/Grid/Orange");
  b.Part(BtnCloseClick, "Bg/CommonTitle/BtnClose");
}

EquipmentDecomposeMediator1::EquipmentDecomposeMediator1() : WindowMediator("EquipmentDecomposeMediator1") {
  On(NotificationConstant::SHOW_EQUIPMENT_DECOMPOSE_VIEW, &EquipmentDecomposeMediator1::Show);
  On(NotificationConstant::ELF_ClOSE_SECOND_VIEW, &EquipmentDecomposeMediator1::Hide);
  On(NotificationConstant::UPDATE_EQUIPMENT_DECOMPOSE_VIEW, &EquipmentDecomposeMediator1::Update, When::Active);
  // A change of items can alter the pieces of a tier, so the counts and rewards are computed
  // again.
  On(NotificationConstant::GET_ITEM_NAD, &EquipmentDecomposeMediator1::Update, When::Live);
}

void EquipmentDecomposeMediator1::Show() {
  view.Open({.path = EquipmentDecomposeView1::kTemplate, .layer = CanvasLayerOption::Window},
            [this](EquipmentDecomposeView1&, bool fresh) {
              // Handlers are attached once per new view, since `changed` collects them; the
              // figures are renewed at every opening.
              if (fresh) Init();
              Update();
            });
}

void EquipmentDecomposeMediator1::Init() {
  Click(view->BtnCloseClick, [this] { Hide(); });
  for (const int quality : EquipmentDecomposeProxy1::QualityTypes) {
    const auto row = At1(view->ItemViews, quality);
    Click(row->ImgBtnAllDecompose, [=] { EquipmentDecomposeProxy1::Instance().EquipDecomposeByQuality(quality); });
    // The row and the quality are captured by value, because both variables end with the loop pass
    // while the handler stays.
    row->ToggleAuto->changed.Add([=](bool on) {
      row->UpdateToggleAuto();
      EquipmentDecomposeProxy1::Instance().SetEquipDecomposeAuto(quality, on);
    });
  }
}

void EquipmentDecomposeMediator1::Update() {
  auto& model = EquipmentDecomposeProxy1::Instance();
  // Must come before the loop, which reads the tiers that this call renews.
  model.UpdateEquipDecompose();
  for (const auto& [quality, tier] : model.DicEquipDecompose) {
    At1(view->ItemViews, quality)->Set(tier, model.isEquipDecomposeAuto(quality));
  }
}

}  // namespace G
