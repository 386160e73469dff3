#pragma once

#include "features/items/widgets/ItemCellBase.h"

namespace G {

// The item slot of reward lists and costs. A click opens the item's sources with its tip, or runs the owner's action.
class ItemCell : public ItemCellBase {
 public:
  static constexpr char kTemplate[] = "Template/Common/ItemCell";
  enum State { EMPTY_ITEM_CELL, LOCKED_ITEM_CELL, ITEM_CELL };
  // Gets the `Ptr<ItemVO>` that is shown, else the `Row<NewItemPo>`.
  using Action = std::function<void(const Any& item)>;

  Ref<Button> btnOnClick;
  Ref<Image> imgCellLock;
  Ref<Image> imgBind;    // not in every template, as the mask
  Ref<SceneNode> Piece;  // the same

  Action onClickAction;     // in place of the tip
  Action onClickAction2;    // after the tip
  bool cellLocked = false;  // `onClickAction` gets the cell itself

  // Without a parent.
  static Ref<ItemCell> Create(Action onClickAction = {});
  // A click on any other node opens the item's tip, too.
  static void BindOnClickTip(const Ref<SceneNode>& gobj, int itemId);

  bool IsEmpty() const { return itemCellState == EMPTY_ITEM_CELL; }

  // Unless a line says otherwise, counts show from 2 on, and never for equipment.
  void UpdateItemCell(const Ptr<ItemVO>& vo);
  void UpdateItem(Row<NewItemPo> po, int count);  // a book with its stars and its frame
  void UpdateItemCell(int itemId);                // no count
  void UpdateItemCell2(int itemId, int itemCount, bool cellLock = false);
  void UpdateItemCell3(int itemId, int itemCount);                      // equipment with its count, too
  void SetItemCell(int itemId, int itemCount);                          // what the player owns against that need
  void SetItemCell1(int itemId, int cost, int own);                     // "own/cost"
  void SetItemCell2(int itemId, int itemCount, bool cellLock = false);  // the short form shows 0 and 1, too
  void EmptyItemCell();                                                 // also forgets `onClickAction`
  void LockedCell();                                                    // a slot that isn't open yet

  void UpdateSelect(bool select);
  void UpdateClan(const Ptr<ItemVO>& itemvo);  // marks equipment of another clan
  void hiddenCount() { HideCountParts(); }
  void SetEffectQuality(int quality, bool isSetNativeSize);
  void doFade(float endValue, float duration);
  // For a node that was copied or had another owner.
  void UpdateObjRef();
  void ShowTip();

  // Of books. The stars are there from the first book on.
  void SetStarCount(int starCount);
  void ShowStar(int quality, int count);
  void HideStar();
  void SetQuailty(int quailty);
  void hideWuXueQuality() { bookFrames_.Show(0); }

 protected:
  void Fields(Binder& b) override;
  void Init() override;
  void Clicked() override;

 private:
  static void OpenTip(Row<NewItemPo> po, int type);
  // What all fills share; false for no row.
  bool Show(Row<NewItemPo> po, bool cellLock = false);
  void ShowBlank(State state);
  void ShowBook();
  void ShowNeed(std::string_view text);
  void InitStar();
  Any Item() const;

  State itemCellState = EMPTY_ITEM_CELL;
  Ref<SceneNode> starRow_;
  std::vector<Ref<ExtendImage>> imgStarList;
};

}  // namespace G
