/*
 * Declares the exchange window: a view whose widgets are bound by path in Fields, and the mediator
 * that fills them from the offers and the selection.
 */
#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

// Forward declarations are enough, as these types appear here only inside Ref or Ptr or as a
// reference.
class ExtendImage;
class ItemCell;
class PetHeadItem;
class PetModelView;
class PlayerPet;
struct Pet;

struct PetSummonExchangeView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Pet/PetSummonExchangeView";

  Ref<SceneNode> label1, panelPetItems1, panelCanExchange, txtCantExchange, panelMaxPower, panelPower;
  Ref<PetHeadItem> panelPetTemplate1;
  Ref<ExtendImage> imgExchangeItem, imgQuality, imgExchangeItemNeed;
  Ref<Text> txtExchangeNumberNow, txtName, txtItemName, txtExchangeNumberNeed, txtLevel, txtMaxPower, txtPower;
  Ref<PetModelView> petModelView;
  Ref<Button> btnClose, btnExchange, btnInfo;

  // From here on the widgets belong to the confirm panel, which Bind hides and AskToConfirm fills
  // and shows.
  Ref<SceneNode> panelConfirm, txtMaxStar;
  Ref<Button> btnConfirmClose, btnConfirm, btnCancel;
  Ref<ItemCell> petItemCell;
  Ref<ExtendImage> imgConfirmItem;
  Ref<Text> txtConfirmNmber;

  void Fields(Binder& b) override;
};

// Sells the tokens of pets for the points that summons and decomposing give.
class PetSummonExchangeMediator : public WindowMediator<PetSummonExchangeView> {
 public:
  PetSummonExchangeMediator();

 private:
  Ptr<PlayerPet> Selected() const;  // none when nothing is on offer
  void Show();
  void Bind();
  void BuildList();
  void Select(int index);
  void ShowSelected();
  void ShowPrice(const Pet& pet);
  void AskToConfirm();
  void OnExchanged(int petId);
  void Close() { view.Close(); }

  std::vector<int> petIds_;  // on offer
  // Position in petIds_, and of the marked row. BuildList sets it back to 0 whenever the list
  // changes.
  int selectIndex = 0;
};

}  // namespace G
