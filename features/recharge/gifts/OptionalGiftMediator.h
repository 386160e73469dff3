#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "util/IdNumberVo.h"

namespace G {

struct ExcitingSelectGiftBaseVo;
struct ExcitingSelectGiftSingleVo;
class ItemCell;

// One pack, which can be bought once an item is chosen for each of its slots.
class OptionalGiftItemView : public Component {
 public:
  static constexpr int kSlots = 4;

  Ref<Text> TxtTitle, TxtLimit;
  Ref<Button> BtnBuy;
  std::vector<Ref<Button>> selectButtons;
  std::vector<Ref<ItemCell>> itemCells;
  Ref<SceneNode> buyable, soldOut, GobjRedPoint;

  void Bind(const Ptr<ExcitingSelectGiftBaseVo>& gift);
  void Update() const;

 protected:
  void Fields(Binder& b) override;

 private:
  ExcitingSelectGiftSingleVo Own() const;
  void Buy() const;

  Ptr<ExcitingSelectGiftBaseVo> _selectGiftVo;
};

struct OptionalGiftView : BaseUIView {
  static constexpr char kTemplate[] = "Template/OptionalGift/OptionalGiftView";

  Ref<Text> TxtCountDown;
  std::vector<Ref<OptionalGiftItemView>> OptionalGiftItems;
  // The panel of a slot's choices.
  Ref<SceneNode> goSelectGift;
  std::vector<Ref<ItemCell>> listSelectGift;
  Ref<Text> txtName, txtItemDes;
  Ref<Button> btnSelectClose, btnSelect;

  void Fields(Binder& b) override;
};

// The exciting activities' page of packs whose contents the player chooses.
class OptionalGiftMediator : public WindowMediator<OptionalGiftView> {
 public:
  OptionalGiftMediator();

 private:
  void Show(const Ref<SceneNode>& page);
  void Hide() { view.Close(); }
  void Init();
  void Refresh();
  void ShowChoices(const Ptr<ExcitingSelectGiftBaseVo>& gift, const Str& position);
  void Select(int index, const IdNumberVo& item);
  void ShowItemDes(int itemId);
  void Confirm();

  int _selectType = 0;       // the pack
  int _selectRewardPos = 0;  // its slot, from 1
  std::optional<IdNumberVo> _selectItemVo;
};

}  // namespace G
