/*
 * Declares the window that gives up tokens for points, its view and its scrolling rows, which meet
 * in a list of shared PetDecomposeItem objects.
 */
#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/lists/LoopItem.h"

namespace G {

class ExtendImage;
class ItemCell;
struct ItemVO;

// The tokens of one pet in the bag, and how many of them are chosen.
struct PetDecomposeItem {
  // selectCount stays between 0 and parcelCount, both when a row is clicked and when the list is
  // rebuilt.
  int itemId = 0, parcelCount = 0, selectCount = 0;
};

class PetDecomposeLoopItem : public LoopItem {
 public:
  Ref<ItemCell> itemCell;
  Ref<Text> txtName;
  Ref<Button> btnRemove;

  void ScrollCellContent(const List<Any>& content) override;

 protected:
  void Fields(Binder& b) override;

 private:
  void Choose(int count);
  void ShowCount();

  Ptr<PetDecomposeItem> decomposeItem;
};

struct PetDecomposeView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Pet/PetDecomposeView";

  Ref<Button> btnClose, btnConfirm;
  Ref<LoopList> scrollRect;
  Ref<SceneNode> none;
  Ref<Text> txtEarn, txtResource;
  Ref<ExtendImage> imgResource;
  Ref<Toggle> toggleMaxStar;

  void Fields(Binder& b) override;
};

// Turns spare pet tokens into the points of the exchange.
class PetDecomposeMediator : public WindowMediator<PetDecomposeView> {
 public:
  PetDecomposeMediator();

 private:
  // Holds 1 for on and 0 for off. Another key would lose the player's saved choice and start
  // switched on again.
  static constexpr char kAutoSelectKey[] = "Pet_Auto_SELECT_Decompose_MAX_STAR";

  void Show();
  void Bind();
  void BuildRows();
  void OnItems(const List<Ptr<ItemVO>>& gained);
  static bool IsSpare(const PetDecomposeItem& token);
  void ChooseSpare();
  void ShowPoints();
  void ShowEarned();
  void OnToggled(bool on);
  void Confirm();
  void Close() { view.Close(); }

  // BuildRows and OnItems replace these objects, so the scroll list must be given the new ones
  // afterwards.
  std::vector<Ptr<PetDecomposeItem>> items;
};

}  // namespace G
