#pragma once

#include "ui/Window.h"

namespace engine {
class VideoPlayer;
}

namespace G {

class ItemIconCell;

struct ChooseWuXueView : BaseUIView {
  static constexpr char kTemplate[] = "Template/ChooseWuXue/ChooseWuXueView";

  Ref<Button> btnClose, btnChoose;
  std::vector<Ref<engine::VideoPlayer>> mediaPlayers;
  Ref<TextureImage> mediaImg;
  Ref<Text> txtTip, txtWuXueName;
  std::vector<Ref<ItemIconCell>> leftIcons, rightIcons;
  Ref<engine::VideoPlayer> shownPlayer;

  void Fields(Binder& b) override;
  void LateFrame() override;
  std::vector<Ref<ItemIconCell>> wuXueIcons() const;  // left and right in turn
  void PlayFromStart(int index);
};

// A quest's choice of one art, with a film of each. It stays until that quest is complete.
class ChooseWuXueMediator : public WindowMediator<ChooseWuXueView> {
 public:
  ChooseWuXueMediator();

 private:
  void Show(int quest);
  void ShowOffer();
  void Select(int index);
  void Choose() const;
  void Completed(int quest);

  int taskId = 0;
  std::vector<int> wuXueIds;
  std::optional<int> selectedWuXueId;
};

}  // namespace G
