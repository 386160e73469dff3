/*
 * Builds a button at run time from a record and calls that record back on a click.
 * CreateCommonButton stores the record on the new node, adds the pictures and words that it asks
 * for, and hooks up OnButtonClicked, which looks the record up again on the node.
 */
#include "ui/tabs/CommonWidget.h"

#include "engine/canvas/UiRect.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Text.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "ui/images/ExtendImage.h"
#include "ui/input/PointerClickListener.h"
#include "ui/tabs/TabStripBuilder.h"

namespace G {

Ref<SceneNode> CommonWidget::CreateCommonButton(const Ptr<CommonWidgetBtnData>& data) {
  const auto node = SceneNode::Make(data->m_buttonName);
  node->NeedRect().SetSizeDelta(data->m_buttonSize);
  // The record is shared, not copied, so a callback set after creation still takes effect.
  node->Add<CommonButtonData>()->M_Cwbd = data;
  const auto button = node->Add<Button>();
  const auto add = [&](Image::Type type, std::string_view atlas, std::string_view sprite, Vector2 size,
                       std::string_view name) {
    const auto image = TabStripBuilder::CreateCommonImageNew(type, atlas, sprite, size);
    image->Node().SetName(name);
    image->Node().SetParent(node, false);
    // The first picture added becomes the button's graphic: the background, or the front picture
    // if no background is shown.
    if (!button->graphic) button->graphic = image;
  };
  const auto& d = *data;
  if (d.m_showButtonBgImg) add(d.m_bgImgType, d.m_bgAltasPath, d.m_bgNamePath, d.m_bgImgSize, d.m_bgObjName);
  if (d.m_showPreImage) add(d.m_preImgType, d.m_preAltasPath, d.m_preNamePath, d.m_preImgSize, d.m_preObjName);
  if (data->m_showWords) {
    const auto words = SceneNodeUtil::CreateCommonText("<color=#17334b>" + data->m_words + "</color>",
                                                       data->m_wordsSize, data->m_fontPath);
    words->Node().SetParent(node, false);
  }
  Click(node, [button = node.Get()] { OnButtonClicked(RefTo(button)); });
  return node;
}

template <class Holder>
static void CommonWidgetCallBack(const Ref<SceneNode>& button) {
  const auto holder = button->Get<Holder>();
  if (!holder || !holder->M_Cwbd) return;
  // Works on a copy, so the callback may replace itself in the record while it runs.
  if (const auto act = holder->M_Cwbd->m_actOnClicked) act(button, holder->M_Cwbd->m_id);
}

void CommonWidget::OnButtonClicked(const Ref<SceneNode>& button) {
  CommonWidgetCallBack<CommonButtonData>(button);
  CommonWidgetCallBack<CommonButtonUIData>(button);
}

}  // namespace G
