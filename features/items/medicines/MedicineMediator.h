#pragma once

#include "ui/Window.h"

namespace G {

class ItemIconCell;
struct ItemVO;

// A medicine of the bag, and what can be done with it.
struct MedicineRow : Component {
  Ref<ItemIconCell> cell;
  Ref<Text> txtName, txtAct;
  Ref<Button> btnAct;

  void Fields(Binder& b) override;
  void Show(const Ptr<ItemVO>& medicine);
  static void ShowMedicine(ItemIconCell& cell, int id);  // with what is left of it, be it nothing
};

struct MedicineView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Medicine/MedicineView";

  std::vector<Ref<ItemIconCell>> slots;
  Ref<MedicineRow> row;
  Ref<SceneNode> list, empty;
  Ref<Text> txtPool, txtRate;
  Ref<Slider> slider;
  Ref<Button> btnClose;

  void Fields(Binder& b) override;
};

// Readies medicines for the skill bar, fills the pool of health, and sets when the hero drinks by itself.
class MedicineMediator : public WindowMediator<MedicineView> {
 public:
  MedicineMediator();

 private:
  void Show();
  void Close() { view.Close(); }
  void Fill();
  void ShowRate(float rate) const;
};

}  // namespace G
