#pragma once

#include "ui/BaseUIView.h"
#include "ui/Window.h"
#include "util/RateGate.h"

namespace G {

class ItemCell;
struct FriendWishVo;

struct FriendWishView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Social/Friend/FriendWishView";
  void Fields(Binder& b) override;
  void ShowWish(const FriendWishVo& wish) const;
  // Each answers the prompt.
  std::string ShowLevel(const FriendWishVo& wish) const;
  std::string ShowItem(const FriendWishVo& wish) const;

  Ref<SceneNode> head, item;
  Ref<ItemCell> itemCell;
  Ref<Text> itemName, prompt, eggLabel, flowersLabel;
  Ref<Button> btnClose, btnEgg, btnFlowers;
};

// Shows the wishes of other players one by one, and their answers to the player's own.
class FriendWishViewMediator : public WindowMediator<FriendWishView> {
 public:
  FriendWishViewMediator();

 private:
  void Open();
  void Show();
  void Bind();
  void Answer(int kind) const;
  void Fill();
  void OnRefused();
  void Skip();
  void PlayTeXiao(const std::string& name);

  RateGate effectGate_;
  Ref<SceneNode> effectRoot_;
};

}  // namespace G
