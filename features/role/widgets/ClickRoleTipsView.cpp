/*
 * Lets the player pick among characters clicked in the scene. ResetValue is the entry: a single
 * player gets one animated button, while any other number of characters gets a list. Clicks on a
 * player or an NPC go to the owner's callbacks, and each choice closes the view, as does a click
 * on the mask.
 */
#include "features/role/widgets/ClickRoleTipsView.h"

#include "config/define/RoleType.h"
#include "config/helpers/StringUtil.h"
#include "engine/canvas/FadeGroup.h"
#include "features/friends/widgets/RoleButtonView.h"
#include "features/teams/TeamProxy.h"
#include "ui/UIManager.h"
#include "ui/Widgets.h"
#include "world/characters/CharacterVo.h"

namespace G {

void ClickRoleTipsView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(m_buttonMask, "Mask");
  b.Part(m_oneRoleButton, "OneRole");
  b.Part(m_roleHeadImage, "OneRole/Head");
  b.Part(m_roleName, "OneRole/Text");
  b.Part(m_moreView, "More");
  b.Part(m_parentNode, "More/Scroll View/Viewport/Content");
  b.Part(m_roleBtnTemplate, "More/RoleButton");
}

void ClickRoleTipsView::ResetValue(const List<Ptr<CharacterVo>>& characters) {
  Click(m_buttonMask, [this] { Close(); });
  if (characters.size() != 1) return ShowList(characters);
  if (characters.at(0)->type == RoleType::PLAYER) ShowOne(*characters.at(0));
}

void ClickRoleTipsView::ShowList(const List<Ptr<CharacterVo>>& characters) {
  // Hides the single button left from an earlier use, and the template, which serves only as the
  // pattern for the rows.
  HideParts(m_oneRoleButton, m_roleBtnTemplate);
  m_moreView->SetActive(true);
  const auto fill = [&](SceneNode& row, int i) {
    row.Get<RoleButtonView>()->ResetValue(
        characters.at(i), [this](std::int64_t roleId) { OnClickPlayer(roleId); },
        [this](const Ptr<CharacterVo>& npc) { OnClickNpc(npc); });
  };
  FillRows(m_parentNode, RefTo(&m_roleBtnTemplate->Node()), static_cast<int>(characters.size()), fill);
}

void ClickRoleTipsView::ShowOne(const CharacterVo& player) {
  const auto button = RefTo(&m_oneRoleButton->Node());
  m_moreView->SetActive(false);
  button->SetActive(true);
  ShowSprite(m_roleHeadImage, "CareerProfile", Format("clan_{0}", player.clanId), true);
  m_roleHeadImage->Node().Transform().SetLocalScale(Vector3::One * 0.8f);
  m_roleName->SetText(StringUtil::StringOutBoxProcess(player.name(), 2));
  // The id is copied because `player` is only a reference and may no longer exist when the button
  // is clicked.
  Click(button, [this, roleId = player.roleId] { OnClickPlayer(roleId); });

  // Reuses the fade group if the button has one, so showing the view again adds no second one.
  const auto fade = button->GetOrAdd<engine::FadeGroup>();
  // Alpha and position are reset before the tweens start, or a second showing would begin from
  // where the last one ended. The fade takes 0.3 seconds and the move 0.5, so the button is fully
  // visible while still settling.
  fade->alpha = 0;
  button->Transform().SetLocalPosition({0, -50, 0});
  engine::Tween::Fade(fade, 1, 0.3f);
  engine::Tween::MoveLocal(button, engine::Axis::Y, -100, 0.5f, {.ease = engine::Ease::OutBack});
  TeamProxy::RequestQueryRoleTeamID(player.roleId);
}

void ClickRoleTipsView::OnClickPlayer(std::int64_t roleId) {
  // The callback is optional, and the view closes either way.
  if (m_actShowRoleView) m_actShowRoleView(roleId, "Scene");
  Close();
}

void ClickRoleTipsView::OnClickNpc(const Ptr<CharacterVo>& npc) {
  if (m_actFindNpc) m_actFindNpc(npc);
  Close();
}

void ClickRoleTipsView::Close() { UIManager::HideUI(uiAssetName(), true, false); }

}  // namespace G
