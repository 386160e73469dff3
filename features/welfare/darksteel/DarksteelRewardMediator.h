/*
 * Declares the views and the mediator of the page of level rewards. The page view holds a list,
 * each of its rows shows one level, and a row's cells each show one reward with its claim state.
 * The mediator feeds the list, while the rows fill themselves.
 */
#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "ui/lists/LoopItem.h"
#include "ui/widgets/Claim.h"

namespace G {

class CommonProgressBar;
class ExtendImage;
class ItemCell;
struct Reward;

struct DarksteelRewardItemCellView : BaseUIView {
  Ref<ItemCell> itemCell;
  Ref<SceneNode> ready, notYet, taken;

  void Fields(Binder& b) override;
  void ShowReward(const Reward& reward, Claim state) const;
};

// The free and the paid rewards of a level.
struct DarksteelRewardItemView : LoopItem {
  Ref<Text> TxtLevel;
  Ref<DarksteelRewardItemCellView> FreeItemCell;
  std::vector<Ref<DarksteelRewardItemCellView>> MoneyItemCells;
  // ImgMask1 covers the free side and ImgMask2 the paid one, each while its reward cannot be
  // claimed yet.
  Ref<Image> ImgMask1, ImgMask2;

  void Fields(Binder& b) override;
  void ScrollCellContent(const List<Any>& obj) override;
};

struct DarksteelRewardView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Darksteel/DarksteelRewardView";

  Ref<LoopList> list;
  Ref<Text> TxtLevel, TxtTextSderProgress, TxtCountDown, TxtMoneyBtnActive;
  Ref<Button> BtnGetExp, BtnActiveMoneyReward, BtnAllOfGet;
  Ref<SceneNode> GobjMoneyLock, TxtAlreadyActive, GobjAlreadyFull;
  Ref<CommonProgressBar> progressBar;
  Ref<ExtendImage> EImgBg1;

  void Fields(Binder& b) override;
};

// The season pass's page of levels and rewards.
class DarksteelRewardMediator : public WindowMediator<DarksteelRewardView> {
 public:
  DarksteelRewardMediator();

 private:
  // Has to run before the other methods, as it is what gives them a view.
  void Show(const Ref<SceneNode>& page);
  void Hide();
  void Update();
  void ShowLevel() const;
  void ShowPaidTrack() const;
};

}  // namespace G
