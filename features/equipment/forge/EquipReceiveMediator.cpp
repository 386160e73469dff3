/*
 * Runs the forging of one piece from the first effect to the display of the result. Show opens the
 * window and plays an effect, whose end sends the request; the answer arrives as MAKEVIEW_SUCCESS
 * and starts a second effect that depends on quality, and its end reveals the piece. The member
 * `made_` covers the wait between request and answer. The order matters, because each stage is
 * started by the callback of the one before.
 */
#include "features/equipment/forge/EquipReceiveMediator.h"

#include "config/records/NewItemPo.h"
#include "engine/space/Camera.h"
#include "engine/widgets/TextureImage.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/equipment/OwnNotes.h"
#include "features/items/ItemMessageProxy.h"
#include "features/items/widgets/ItemIconCell.h"
#include "ui/Widgets.h"
#include "ui/previews/GRender.h"
#include "world/effects/EffectController.h"

namespace G {

void EquipReceiveView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(camera, "Camera");
  b.Part(imgEffect, "ImgEffect");
  b.Part(effectRoot1, "EffectRoot1");
  b.Part(effectRoot2, "EffectRoot2");
  b.Part(receiveGroup, "ReceiveGroup");
  b.Part(closeArea, "ReceiveGroup/BG");
  b.Part(itemCell, "ReceiveGroup/ItemIconCell");
  b.Part(txtName, "ReceiveGroup/NameBG/Name");
}

void EquipReceiveView::ShowResult(Row<NewItemPo> itemPo) const {
  HideParts(imgEffect);
  // The first effect was played without clearing, so what it left under its root is removed here.
  for (const auto& effect : effectRoot1->Children()) Destroy(effect);
  receiveGroup->SetActive(true);
  itemCell->UpdateItemByPo(itemPo, 0);
  txtName->SetText(itemPo->name());
}

EquipReceiveMediator::EquipReceiveMediator() : WindowMediator("EquipReceiveMediator") {
  On(NotificationConstant::SHOW_EQUIP_EFFECT, &EquipReceiveMediator::Show);
  On(NotificationConstant::MAKEVIEW_SUCCESS, &EquipReceiveMediator::MadeResult, When::Live);
}

void EquipReceiveMediator::Show(int madeId) {
  view.Open({.path = EquipReceiveView::kTemplate, .layer = CanvasLayerOption::Window},
            [this, madeId](EquipReceiveView& window, bool fresh) {
              if (!fresh) return;  // a second touch would make a second piece
              // A fresh window starts with no wait left over from an earlier forging, and the
              // result stays hidden until ShowResult.
              made_.Forget();
              window.receiveGroup->SetActive(false);
              ShowEffect(madeId);
            });
}

void EquipReceiveMediator::ShowEffect(int madeId) {
  constexpr int kPictureSize = 1024;
  Play(view->effectRoot1, "EquipBuild_chui", false, [this, madeId] {
    // The wait begins before the request leaves, so an answer cannot come ahead of it.
    made_.Begin();
    ItemMessageProxy::SendMade(madeId);
    // Bound only now, so that a touch cannot close the window through the picture before the
    // request has gone out.
    Click(view->imgEffect, [this] { view.Close(); });
  });
  ShowPart(view->imgEffect, true);
  // The effects play in front of a camera of their own, and the player sees them through this
  // picture.
  GRender::CreateGRender(view->camera, view->imgEffect, kPictureSize, "GRenderShaderM");
}

void EquipReceiveMediator::MadeResult(int itemId) {
  // The wait ends before the second effect starts, so it cannot close the window while the result
  // is being shown.
  made_.Take();
  const auto itemPo = Find<NewItemPo>(itemId);
  // An item id without a record has nothing to display, so the window closes instead.
  if (!itemPo) return view.Close();
  // The effect's name is built from the quality: 4 gives "EquipBuild_04".
  Play(view->effectRoot2, Format("EquipBuild_0{0}", itemPo->quality), true, [this, itemPo] {
    constexpr float kUnread = 0.5f;  // a hasty touch from before
    view->ShowResult(itemPo);
    view->Later(kUnread, [this] { Click(view->closeArea, [this] { view.Close(); }); });
  });
}

// Plays an effect under a root at a fixed offset. The callback is bound to the life of that root,
// since the callbacks passed here use the view and must not run once its nodes are gone.
void EquipReceiveMediator::Play(const Ref<SceneNode>& root, std::string_view effect, bool clear,
                                std::function<void()> done) {
  constexpr Vector3 kBeforeCamera{0, 1500, 0};
  EffectController::Instance()->playEffect(
      EffectController::EffectPathFolderUI, effect, root,
      {.pos = kBeforeCamera, .isClearEffect = clear, .callback = WhenAlive(root, std::move(done))});
}

}  // namespace G
