/*
 * Lets the player pick single pieces of equipment, filter them by quality and break them, then
 * shows the materials gained. The selection and the filter live in EquipmentDecomposeProxy; the
 * window changes them there and redraws from filterEquipmentList. Rebuild renews the whole list,
 * Filter only the filtered one, and both end in refreshDecomposePanel. The result of a break
 * arrives later by notification and opens the earnings panel, whose buttons lead back to Rebuild.
 */
#include "features/equipment/decompose/EquipmentDecomposeMediator.h"

#include "engine/widgets/LoopList.h"
#include "features/equipment/EquipmentDecomposeProxy.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/items/widgets/ItemCell.h"
#include "hud/HudNotes.h"
#include "ui/Widgets.h"

namespace G {

void EquipmentDecomposeLoopItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(cell, "");
  b.Part(imgSelect, "Select");
}

void EquipmentDecomposeLoopItem::ScrollCellContent(const List<Any>& obj) {
  const int index = obj.at(0).As<int>();
  const auto [candidate, changed] = obj.at(1).As<DecomposeChoice>();
  Node().SetName(std::to_string(index));
  cell->UpdateItemCell(candidate->itemVo->itemId);
  ShowPart(imgSelect, candidate->isSelected);
  // The handler is assigned, not added, so a cell filled again for another row drops the handler
  // of the former one.
  cell->onClickAction = [this, index, candidate, changed](const Any&) {
    EquipmentDecomposeProxy::Instance().updateSelectCount(!candidate->isSelected, index);
    // The mark is read back after the proxy has run, so it shows the selection that the proxy
    // holds, not the one that was asked for.
    ShowPart(imgSelect, candidate->isSelected);
    changed();
  };
}

void DecomposeEarnLoopItem::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(cell, "");
}

void DecomposeEarnLoopItem::ScrollCellContent(const List<Any>& obj) {
  const auto material = obj.at(1).As<Ptr<IdNumberVo>>();
  Node().SetName(std::to_string(obj.at(0).As<int>()));
  cell->UpdateItemCell2(material->id, material->num);
}

void EquipmentDecomposeView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "Bg/CommonTitle/BtnClose");
  b.Part(togglesQuality[0], "Bg/qualitySelect/ToggleAll");
  b.Part(togglesQuality[1], "Bg/qualitySelect/ToggleWhite");
  b.Part(togglesQuality[2], "Bg/qualitySelect/ToggleGreen");
  b.Part(togglesQuality[3], "Bg/qualitySelect/ToggleBlue");
  b.Part(togglesQuality[4], "Bg/qualitySelect/TogglePurple");
  b.Part(btnDecompose, "Bg/btnDecompose");
  b.Part(txtTips, "Bg/txtTips");
  b.Rows<EquipmentDecomposeLoopItem>(scrollRectDecompose, "Bg/Panel/Loop Vertical Scroll Rect");
  b.Part(earnPanel, "EarnDisplay");
  b.Part(btnCloseEarn, "EarnDisplay/Bg/CommonTitle/BtnClose");
  b.Rows<DecomposeEarnLoopItem>(scrollRectEarn, "EarnDisplay/Bg/Panel/Loop Vertical Scroll Rect");
  b.Part(btnConfirm, "EarnDisplay/Bg/btnConfirm");
}

EquipmentDecomposeMediator::EquipmentDecomposeMediator() : WindowMediator(NAME) {
  On(NotificationConstant::ELF_ClOSE_SECOND_VIEW, &EquipmentDecomposeMediator::hideView);
  On(NotificationConstant::UPDATE_EQUIPMENT_DECOMPOSE_VIEW, &EquipmentDecomposeMediator::ShowEarned, When::Active);
}

void EquipmentDecomposeMediator::showView() {
  view.Open({.path = EquipmentDecomposeView::kTemplate, .layer = CanvasLayerOption::Window},
            [this](EquipmentDecomposeView&, bool fresh) {
              // The toggles collect their listeners with Add, so adding them at each opening would
              // run Filter several times for one change.
              if (fresh) addEvent();
              initView();
            });
}

void EquipmentDecomposeMediator::addEvent() {
  Click(view->btnClose, [this] { hideView(); });
  Click(view->btnDecompose, [] { EquipmentDecomposeProxy::Instance().SendDecompose(); });
  Click(view->btnCloseEarn, [this] { Rebuild(); });
  Click(view->btnConfirm, [this] { Rebuild(); });
  for (int quality = 0; quality < std::ssize(view->togglesQuality); ++quality) {
    view->togglesQuality.at(quality)->changed.Add([this, quality](bool on) {
      // A toggle that goes off reports too; acting on it would filter by the quality that was just
      // left.
      if (on) Filter(quality);
    });
  }
}

void EquipmentDecomposeMediator::initView() {
  // Set directly and not left to the toggle's handler, so that Rebuild starts from All whether or
  // not SetOn reports a change.
  EquipmentDecomposeProxy::Instance().selectQuality = EquipmentDecomposeProxy::SelectQuality::All;
  view->togglesQuality.front()->SetOn(true);
  Rebuild();
}

void EquipmentDecomposeMediator::Rebuild() {
  // The model goes first, because the refresh reads both its filtered list and its count of
  // selected pieces.
  EquipmentDecomposeProxy::Instance().InitList();
  view->earnPanel->SetActive(false);
  refreshDecomposePanel();
}

void EquipmentDecomposeMediator::Filter(int quality) {
  auto& model = EquipmentDecomposeProxy::Instance();
  // The index of the toggle is the enum value, so togglesQuality and SelectQuality must keep the
  // same order: toggle 2, bound to the green one, selects value 2.
  model.selectQuality = static_cast<EquipmentDecomposeProxy::SelectQuality>(quality);
  model.InitFilterList();
  refreshDecomposePanel();
}

// The server has broken pieces: those of the player's choice, or some by itself.
void EquipmentDecomposeMediator::ShowEarned() {
  const auto earned = EquipmentDecomposeProxy::Instance().GetEarnItems();
  // No result and an empty one differ: the first leaves the window as it is, the second rebuilds
  // the list.
  if (!earned) return;
  if (earned->empty()) return Rebuild();  // the chosen ones had all left their slots
  std::vector<Ptr<IdNumberVo>> rows;
  // The rows travel as Any and DecomposeEarnLoopItem reads them as Ptr<IdNumberVo>, so each value
  // is wrapped in that type.
  for (const auto& material : *earned) rows.push_back(New<IdNumberVo>(material));
  view->earnPanel->SetActive(true);
  view->scrollRectEarn->SetRows(rows);
  view->scrollRectEarn->RefillCells();
}

// The button and the tip exclude each other: one selected piece is enough for the button, none
// brings the tip, whose text depends on whether the filter left any pieces to choose from.
void EquipmentDecomposeMediator::updateDecomposeBtnTip() {
  const auto& model = EquipmentDecomposeProxy::Instance();
  const bool any = model.selectedCount() > 0;
  Localize(view->txtTips, model.filterEquipmentList.empty() ? 40200009 : 40200008);
  ShowPart(view->btnDecompose, any);
  ShowPart(view->txtTips, !any);
}

void EquipmentDecomposeMediator::refreshDecomposePanel() {
  updateDecomposeBtnTip();
  // Each row carries a callback, so a click can update the button and the tip without refilling
  // the list.
  std::vector<DecomposeChoice> rows;
  for (const auto& piece : EquipmentDecomposeProxy::Instance().filterEquipmentList)
    rows.push_back({piece, [this] { updateDecomposeBtnTip(); }});
  view->scrollRectDecompose->SetRows(rows);
  view->scrollRectDecompose->RefillCells();
}

}  // namespace G
