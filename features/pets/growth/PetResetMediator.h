#pragma once

#include "features/items/ItemVO.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/lists/LoopItem.h"

namespace msg {
struct AwardMsg;
}

namespace G {

class ExtendImage;
class ItemCell;
class PlayerPet;
struct Pet;

// An item that a reset gives back.
struct PetItemLoopItem : LoopItem {
  Ref<ItemCell> itemCell;
  Ref<Text> txtItem;

  void ScrollCellContent(const List<Any>& content) override;
  void Fields(Binder& b) override;
};

struct PetResetView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Pet/PetResetView";

  struct Side {
    Ref<Text> txtLevel, txtRank;
    Ref<ExtendImage> petHead, petHeadQuality;

    void Fields(Binder& b, const std::string& parent);
    void Show(const Pet& pet, int level, int rank) const;
  };
  Side before, after;
  Ref<LoopList> itemScrollRect;
  Ref<ExtendImage> imgItem;
  Ref<Text> txtNum;
  Ref<Button> btnReset, btnClose;

  void Fields(Binder& b) override;
};

// Shows what taking a pet back to its first level returns and costs, and asks for it.
class PetResetMediator : public WindowMediator<PetResetView> {
 public:
  PetResetMediator();

 private:
  void Show(const Ptr<PlayerPet>& own);
  void Fill();
  void ShowCost();
  void ShowRefund(const List<msg::AwardMsg>& awards);
  void Reset();
  void OnItemsChanged(const ItemList& items);
  void OnPetChanged(const List<int>& petAndKind);
  void Close() { view.Close(); }

  Ptr<PlayerPet> pet;
};

}  // namespace G
