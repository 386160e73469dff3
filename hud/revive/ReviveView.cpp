/*
 * Builds the buttons of the revive window from config rows and hands each press back to the caller
 * through a Choose callback. AddWay makes a button and remembers it, and RemoveWays destroys those
 * remembered. A way added without a callback stays inert until EnableWay gives it one, and
 * ShowReady gives it the look of a usable way. The four OnClick operations lead to other windows
 * by notification.
 */
#include "hud/revive/ReviveView.h"

#include "config/records/OpenSystemPo.h"
#include "config/records/RelivePo.h"
#include "features/companions/CompanionNotes.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/role/RoleNotes.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/tabs/CommonWidget.h"
#include "ui/tabs/GlobalPanelEnum.h"

namespace G {

// The paths must match the window's node tree. The operations are bound by name, which is why
// nothing in this class calls them.
void ReviveView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(content, "Content");
  b.Part(txtTitle, "Content/ContentTemp");
  b.Part(txtStronger, "Content/TishenText");
  b.Part(m_killer, "Content/Content");
  b.Part(m_reliveTip, "Content/ReliveTip");
  b.Part(m_curSceneReviveCount, "Content/CurSceneCount");
  b.Part(m_btnParent, "Content/ButtonList");
  b.Part(reviveObj, "Content/ReviveText");
  b.Part(btnRoot, "Content/BtnRoot");
  b.Part(btnRecommendTemplate, "Content/BtnRecommendReviveTemplate");
  b.Part(m_btnClose, "Content/ButtonSet/ButtonClose");
  b.Op("OnClickJNLP", &ReviveView::OnClickJNLP);
  b.Op("OnClickLSPY", &ReviveView::OnClickLSPY);
  b.Op("OnClickZBDZ", &ReviveView::OnClickZBDZ);
  b.Op("OnClickWYBQ", &ReviveView::OnClickWYBQ);
}

void ReviveView::Created() {
  BaseUIView::Created();
  txtTitle->SetText(KLocalization::GetLocalString(21200020));
  txtStronger->SetText(KLocalization::GetLocalString(21200021));
  content->Transform().SetLocalPosition({});
}

void ReviveView::RemoveWays() {
  // The list is emptied before the nodes go, so it never holds a destroyed button and a second
  // call does nothing.
  for (const auto& button : std::exchange(m_buttonList, {})) Destroy(button);
}

Ref<SceneNode> ReviveView::AddWay(const RelivePo& way, const Choose& choose) {
  const auto data = New<CommonWidgetBtnData>();
  data->m_id = way.id;
  data->m_words = way.name().Text();
  data->m_bgAltasPath = kButtonAtlas;
  // A way that can't be pressed yet gets a sprite of its own; ShowReady later swaps it for the one
  // that ReadySprite picks by colour.
  data->m_bgNamePath = choose ? ReadySprite(way) : "nui_btn_gongneng_01";
  const auto button = CommonWidget::CreateCommonButton(data);
  if (choose) EnableWay(button, choose);
  // One without a name only counts down, unseen.
  setParent(button, way.nameId != 0 ? m_btnParent : content);
  button->SetActive(way.nameId != 0);
  m_buttonList.push_back(button);
  return button;
}

const char* ReviveView::ReadySprite(const RelivePo& way) {
  return way.color == 1 ? "nui_btn_gongneng_02_2" : "nui_btn_gongneng_02_1";
}

// Each call adds another copy of the label to the button, so it should run once per button made by
// AddWay.
void ReviveView::ShowPrice(const Ref<SceneNode>& way, int price) const {
  const auto label = SceneNode::Copy(reviveObj, way);
  label->Transform().SetLocalPosition({});
  // The copy starts with the template's own text, which ends up behind the number: a price of 50
  // before a text of "X" reads "50X".
  label->Get<Text>()->SetText(std::to_string(price) + label->Get<Text>()->GetText());
  label->SetActive(true);
  HideParts(way->Find("Text"));
}

void ReviveView::ShowLabel(const Ref<SceneNode>& way, std::string_view label) {
  way->Find("Text")->Get<Text>()->SetText(Format("<color=#17334b>{0}</color>", label));
}

void ReviveView::ShowReady(const Ref<SceneNode>& button, const RelivePo& way) {
  ShowLabel(button, way.name().Text());
  ShowSprite(button->Below<Image>(true), kButtonAtlas, ReadySprite(way));
}

void ReviveView::EnableWay(const Ref<SceneNode>& way, const Choose& choose) {
  // The callback is copied into the handler, so the caller's function needn't outlive this call.
  // Assigning replaces an earlier handler instead of adding a second one.
  way->Get<CommonButtonData>()->M_Cwbd->m_actOnClicked = [choose](const Ref<SceneNode>&, int id) { choose(id); };
}

void ReviveView::ShowRecommendations(const std::vector<Row<OpenSystemPo>>& features, const Choose& openWindow) const {
  FillRows(btnRoot, btnRecommendTemplate, static_cast<int>(features.size()), [&](SceneNode& row, int i) {
    const auto feature = features.at(i);
    ShowSprite(row.Find("Icon")->Get<Image>(), "ReviveIcon", feature->battleIcon.Text(), true);
    row.Find("Txt")->Get<Text>()->SetText(feature->name());
    // Captures by value: the row and the callback are copied, because a press comes long after the
    // loop's locals and the caller's reference are gone.
    Click(RefTo(&row), [=] { openWindow(feature->battleFailUi); });
  });
}

void ReviveView::OnClickJNLP() { NoteSender::SendNotification(NotificationConstant::SHOW_SKILLS_UI); }

void ReviveView::OnClickLSPY() {
  if (!RequireOpen(OpenSystemType::OPEN_SYSTEM_PET, 21801657)) return;
  NoteSender::SendNotification(NotificationConstant::OPEN_TORVIN_SOMEONE_TAB, 0);
}

void ReviveView::OnClickZBDZ() {
  if (!RequireOpen(OpenSystemType::OPEN_SYSTEM_FORGE_MAIN)) return;
  NoteSender::SendNotification(NotificationConstant::SHOW_EQUIP_VIEW, GlobalPanelEnum::EquipMadeIndex::Made);
}

void ReviveView::OnClickWYBQ() { NoteSender::SendNotification(NotificationConstant::GROWSTRONGER_OPEN, 0); }

}  // namespace G
