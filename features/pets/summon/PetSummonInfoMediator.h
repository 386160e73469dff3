#pragma once

#include "features/pets/PetSummon.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class ItemCell;
class PetHeadItem;

// A prize that is no pet.
struct PetOddsItem : Component {
  Ref<ItemCell> itemCell;
  Ref<Text> TxtGetOdds;

  void Fields(Binder& b) override;
};

struct PetSummonInfoView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Pet/PetSummonInfoView";

  Ref<SceneNode> txtTitle0, txtTitle1, label1, panelPetItems, label2, panelItems;
  Ref<PetHeadItem> petItemTemplate;
  Ref<PetOddsItem> itemTemplate;
  Ref<Button> btnClose;

  void Fields(Binder& b) override;
};

// Lists what a kind of summon can give, with the odds.
class PetSummonInfoMediator : public WindowMediator<PetSummonInfoView> {
 public:
  PetSummonInfoMediator();

 private:
  void Show(PetSummonType type);
  void Fill(PetSummonType type);
  void Close() { view.Close(); }
};

}  // namespace G
