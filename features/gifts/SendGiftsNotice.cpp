/*
 * Shows a received gift on the system canvas layer for a few seconds. Show places and fills the
 * notice and schedules FadeAway, which fades its graphics and destroys the node, so the caller has
 * nothing to clean up.
 */
#include "features/gifts/SendGiftsNotice.h"

#include "config/records/NewItemPo.h"
#include "engine/canvas/Canvas.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Routine.h"
#include "ui/BaseUIView.h"
#include "ui/UIManager.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "ui/images/NumberAtlasUtility.h"

namespace G {

void SendGiftsNotice::Fields(Binder& b) {
  b.Part(background, "Bg");
  b.Part(icon, "Image");
  b.Part(numNode, "NumNode");
  b.Part(senderName, "Name");
  b.Part(value, "Value");
}

void SendGiftsNotice::Show(Row<NewItemPo> item, int count, const std::string& sender) {
  constexpr float kStaySeconds = 2;
  Node().SetParent(RefTo(&UIManager::GetCanvasLayer(CanvasLayerOption::System)->Node()), false);
  Node().Transform().SetLocalPosition({-350, -230, 0});
  Node().SetActive(true);
  ShowSprite(icon, item->atlas.Text(), item->icon.Text(), true);
  BaseUIView::setParent(NumberAtlasUtility::GetAssembledNumber("numberOld", {"RedEnvelopeCheng"}, "RedEnvelope", count),
                        numNode);
  senderName->SetText(sender);
  value->SetText(Format("{0}{1}x{2}", Localized(21801674), KitLite::GetItemName(item), count));
  After(RefTo(this), kStaySeconds, [this] { FadeAway(); });
}

void SendGiftsNotice::FadeAway() {
  constexpr float kFadeSeconds = 3, kSecondsLeft = 4;
  // The digits are assembled at run time and have no bound fields, so their graphics are gathered
  // from below numNode.
  auto graphics = numNode->AllBelow<engine::Graphic>(true);
  graphics.insert(graphics.end(), {background, icon, senderName, value});
  for (const auto& graphic : graphics) engine::Tween::Fade(graphic, 0, kFadeSeconds);
  // The fade takes 3 seconds and the node goes after 4, so it is gone about 6 seconds after Show.
  engine::Destroy(RefTo(&Node()), kSecondsLeft);
}

}  // namespace G
