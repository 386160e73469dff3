/*
 * Splits refining into a view that draws the EquipRefineVO it is given and a mediator that picks
 * the piece and runs the repeated requests. SetData redraws the whole page, SetCost just the part
 * that depends on funds.
 */
#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class ItemIconCell;
struct EquipEntryItem;
struct EquipPage;
struct EquipRefineVO;
struct EquipSlotGroup;
struct EquipTarget;

struct EquipRefineView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Equip/EquipRefine";

  // Set by the mediator in ShowView and not by Fields, so it must be there before SetData marks a
  // slot on it.
  Ref<EquipSlotGroup> group;
  Ref<EquipTarget> target;
  std::vector<Ref<EquipEntryItem>> entryRows;
  std::vector<Ref<ItemIconCell>> costCells;
  Ref<SceneNode> cost, maxLvTips, qualityTips;
  Ref<Button> btnRefine;
  Ref<Text> txtRefine, txtTips;

  void Fields(Binder& b) override;
  void Created() override;
  void SetData(const EquipRefineVO& vo) const;
  void SetCost(const EquipRefineVO& vo) const;

 private:
  void SetEntry(const EquipRefineVO& vo) const;
};

// The page that raises the entries of a worn piece. Its button refines again and again until something stops it.
class EquipRefineMediator : public WindowMediator<EquipRefineView> {
 public:
  EquipRefineMediator();

 private:
  // The name is shared by start, test and stop; a different one in any of them would break the
  // switch.
  static constexpr char kTimer[] = "RequestRefine";

  void ShowView(const EquipPage& shown);
  void Close() { view.Close(); }
  void EquipOnClick(int position);
  void Refresh();
  void RefreshCost();
  static EquipRefineVO Chosen();
  void RefineOnClick();
  void RequestRefine();
  void ResetRefine();
};

}  // namespace G
