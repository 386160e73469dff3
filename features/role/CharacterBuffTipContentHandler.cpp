/*
 * Fills the right-hand tip pane from the effect row in `data`, which must be set before
 * ContentHandler runs.
 */
#include "features/role/CharacterBuffTipContentHandler.h"

#include "config/helpers/ColorUtil.h"
#include "config/records/CharacterEffectPo.h"
#include "engine/canvas/LineLayout.h"
#include "ui/Widgets.h"

namespace G {

void CharacterBuffTipContentHandler::ContentHandler() {
  const auto effect = data.As<Row<CharacterEffectPo>>();
  PropTipPane& pane = *propTipView.right;
  ShowSprite(pane.icon, Format("SpriteSheet/{0}", effect->pictureMerge), effect->icon.Text());
  pane.txtPropName->SetText(ColorUtil::ColorText("dde1e3", effect->name().Text()));
  // The pane has parts that this tip does not use, so the second description line is hidden and
  // the description area cleared.
  pane.txtPropDescLine02->Node().SetActive(false);
  pane.propDescVerLayout->spacing = 8;
  pane.Clear();
}

}  // namespace G
