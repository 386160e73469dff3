#pragma once

#include "net/Asked.h"
#include "ui/BaseUIView.h"
#include "ui/Window.h"

namespace G {

class ItemIconCell;
struct NewItemPo;

struct EquipReceiveView : BaseUIView {
  static constexpr char kTemplate[] = "Template/Equip/EquipReceive";

  Ref<Camera> camera;  // films the effects
  Ref<TextureImage> imgEffect;
  Ref<SceneNode> effectRoot1, effectRoot2, receiveGroup, closeArea;
  Ref<ItemIconCell> itemCell;
  Ref<Text> txtName;

  void Fields(Binder& b) override;
  void ShowResult(Row<NewItemPo> itemPo) const;
};

// The forging: an effect, at whose end the request leaves, and then the piece that was made.
class EquipReceiveMediator : public WindowMediator<EquipReceiveView> {
 public:
  EquipReceiveMediator();

 private:
  void Show(int madeId);
  void ShowEffect(int madeId);
  void MadeResult(int itemId);
  static void Play(const Ref<SceneNode>& root, std::string_view effect, bool clear, std::function<void()> done);

  Asked<> made_{[this] { view.Close(); }};  // without a result there is no other way out
};

}  // namespace G
