#pragma once

#include "features/items/ItemVO.h"
#include "features/mounts/SoulStoneProxy.h"
#include "net/Asked.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class ItemCell;

// One of the sixteen cells, with the stone that is worn there.
struct SoulStoneCell : Component {
  Ref<Button> button;
  Ref<ItemCell> stone;
  Ref<Text> level;
  Ref<SceneNode> select, redPoint;

  void Fields(Binder& b) override;
};

struct SoulStoneView : BaseUIView {
  static constexpr char kTemplate[] = "Template/SoulStone/SoulStoneView";
  enum Tab { kStone, kAffixes, kSuits, kTabs };

  Ref<Button> btnClose;
  std::vector<Ref<Toggle>> tabs;
  std::vector<Ref<SoulStoneCell>> cells;
  Ref<Text> txtLevels, txtUpgradePrice;
  Ref<Button> btnUpgrade;

  Ref<SceneNode> spares, noSpare;  // the stones of the bag that fit
  Ref<Toggle> colour;
  Ref<Text> txtMakePrice;
  Ref<Button> btnMake, btnDecompose;

  Ref<Text> txtName, txtPower, txtAttributes, txtClearPrice;
  Ref<SceneNode> stonePage;
  Ref<Button> btnWear, btnTakeOff, btnClear, btnSave, btnTransfer;

  Ref<SceneNode> affixPage, noHole, holes, affixes, suitPage, suits, row;
  Ref<Text> txtLuck;

  void Fields(Binder& b) override;
};

// The stones of suits: a cell is chosen, then spare stones for it. What is done is done with the spare one that was
// picked last, else with the worn one.
class SoulStoneMediator : public WindowMediator<SoulStoneView> {
 public:
  SoulStoneMediator();

 private:
  using Stone = Ptr<ItemVO>;

  void Open(int tab, const Str& slot);
  void Bind();
  void SelectTab(int tab);
  void SelectCell(int cell);
  void Refresh();
  void ShowCells();
  void ShowSpares();
  void ShowStone();
  void ShowPrices();
  void ShowAffixes();
  void ShowSuits();
  void OnSetup();
  void OnWashed() { washing_.Take(); }
  void OnMelted() { melting_.Take(); }
  void ForgetGiven();

  Stone Subject() const;
  std::vector<int> PickedSlots() const;
  void Make();
  void Decompose();
  void Transfer() const;

  int tab_ = 0, cell_ = 1, hole_ = 0;
  std::vector<Stone> picked_;  // of the bag, the latest last
  Asked<> wearing_, washing_;
  Asked<> melting_;     // another affix would replace the one that is being paid for
  bool given_ = false;  // the picked ones, for others that take their slots
};

}  // namespace G
