/*
 * Declares the controller that turns gained items and martial arts into offers and shows them in a
 * QuickUseView. Its state is a list of offers, the current offer and the pieces that are still
 * being put on.
 */
#pragma once

#include "features/bag/popups/QuickUseView.h"
#include "framework/DataModelManager.h"
#include "ui/Window.h"

namespace G {

struct BookForSlot;
struct ItemGain;

// Offers gained items for use, one after another.
class QuickUseMediator : public WindowMediator<QuickUseView>, public IDataModel {
 public:
  QuickUseMediator();
  void Reset() override;

 private:
  void OnItemGained(const ItemGain& gain);
  void OnBookGained(const BookForSlot& offer);
  void OnItemRemoved();
  void OnBooksChanged();
  void OnMainPanels(bool shown);
  void OnWorn();
  void OfferAgain();
  // An open dialog sets the opacity to 0 and a closed one sets it back to 1; the pop-up keeps its
  // offer meanwhile.
  void OnNpcDialog(bool open) { view->setAlpha(!open); }

  static bool Admits(const Ptr<ItemVO>& item, const NewItemPo& po);
  void DropNoBetterThan(const Ptr<ItemVO>& piece);
  void Queue(GetItemVo offer);
  void ShowNext();
  void ShowLater();
  void Fill();
  void Use();
  void Dispatch(const GetItemVo& offer, const NewItemPo& po);
  static void WearBook(const GetItemVo& offer);
  void Equip(const Ptr<ItemVO>& piece);
  void Close();

  std::vector<Ptr<GetItemVo>> getItems;
  Ptr<GetItemVo> curUseItemVo;
  std::vector<Ptr<ItemVO>> puttingOn_;  // until they are worn
};

}  // namespace G
