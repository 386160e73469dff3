/*
 * Draws members of the team and of the raid group as small cells on a common base. ShowMember
 * stores the member in m_Data and draws the shared parts; each SetData calls it and then adds its
 * own. Clear hides the cell and drops the member, so selecting a cell or asking whether its member
 * is far needs a SetData first.
 */
#include "features/teams/widgets/TeamMiniItem.h"

#include "engine/canvas/FadeGroup.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/TeamNotes.h"
#include "features/teams/TeamProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "ui/images/RenderTextureKit.h"
#include "ui/richtext/TextPic.h"
#include "world/characters/Robot.h"
#include "world/scene/SceneController.h"

namespace G {

void TeamMemberMiniLook::Fields(Binder& b) {
  b.Part(m_ImgOcc, "Clan");
  b.Part(m_ImgBar, "Hp");
  b.Part(m_GoLeader, "Leader");
  b.Part(m_GoFollowing, "Following");
  b.EachChild(m_TxtBuff, "Buffs", 3);
}

void TeamMemberMiniLook::Clear() {
  Node().SetActive(false);
  m_Data = {};
}

void TeamMemberMiniLook::ShowMember(const Ptr<TeamMemberSVO>& member) {
  m_Data = member;
  Node().SetActive(true);
  m_ImgBar->SetFillAmount(member->GetHpPercent());
  ShowSprite(m_ImgOcc, "TeamCareer", KitLite::GetCareerIconName(member->Clan));
  m_GoLeader->SetActive(member->IsCaptain);
  // A captain never gets the following mark, even if his IsFollow is set.
  m_GoFollowing->SetActive(!member->IsCaptain && member->IsFollow);
  const auto buffs = member->GetBuffShortList();
  FillCells(m_TxtBuff, static_cast<int>(buffs.size()),
            [&](Text& label, int i) { label.SetText(KitLite::GetBuffShortName(buffs.at(i))); });
}

void TeamMiniItem::Fields(Binder& b) {
  TeamMemberMiniLook::Fields(b);
  b.Part(m_CanvasGroup, "");
  b.Part(imgRank, "Rank");
  b.Part(m_TxtNameLv, "Name");
  b.Part(m_GoLeaveState, "Away");
  b.Part(m_VerGroup, "Buffs");
  b.Part(m_GoSelect, "Select");
  b.Part(m_GoChatBG, "Bubble");
  b.Part(m_TxtChat, "Bubble/Text");
}

// The base's Clear isn't virtual: called through the base type, it would leave the selection mark
// on.
void TeamMiniItem::Clear() {
  SetSelectState(false);
  TeamMemberMiniLook::Clear();
}

void TeamMiniItem::SetData(const Ptr<TeamMemberSVO>& member) {
  // Has to come before ShowMember replaces m_Data. A refresh of the same member keeps the
  // selection, while a cell that passes to another member loses it.
  if (m_Data && m_Data->RoleID != member->RoleID) SetSelectState(false);
  ShowMember(member);
  RoleInfoProxy::SetSpriteS(RoleInfoProxy::GetRankByLv(member->Lv), imgRank, false);
  KitLite::SetShortText(m_TxtNameLv, member->Name, 60);
  // The level is put in front after the name was shortened, so it doesn't count towards the limit
  // of 60.
  m_TxtNameLv->SetText(KitLite::GetLevelStringWithColor(RoleInfoProxy::GetRankLevelByLv(member->Lv)) + " " +
                       m_TxtNameLv->GetText());

  m_GoLeaveState->SetActive(member->IsCaptain && member->IsLeave);
  m_VerGroup->SetActive(member->IsOnLine);
  KitLite::SetImagesGray(RefTo(&Node()), !member->IsOnLine);
  // Only members who are online fade with distance; the others are grey already and stay opaque.
  m_CanvasGroup->alpha = member->IsOnLine && IsFar() ? 0.5f : 1;
}

Ref<Character> TeamMiniItem::InScene() const {
  const auto scene = SceneController::Instance();
  return scene ? scene->getCharacterByRoleId(m_Data->RoleID) : nullptr;
}

// The server tells no scene of robots.
bool TeamMiniItem::IsFar() const {
  // The cast gives null when no character is found, and then the scenes are compared.
  if (dynamic_cast<const Robot*>(InScene().Get())) return false;
  return m_Data->SceneID != TeamProxy::Instance()->GetMyTeam()->GetSelfMember()->SceneID;
}

void TeamMiniItem::SetSelectState(bool isSelect) const {
  m_GoSelect->SetActive(isSelect);
  if (!isSelect) return;
  // Selecting also targets the character in the scene. If he isn't there, a tip that depends on
  // his being online is shown instead; the focus note goes out either way.
  if (const auto character = InScene()) {
    SceneController::Instance()->setSelectTarget(character, true);
  } else {
    Tip(m_Data->IsOnLine ? 21801870 : 21801869);
  }
  NoteSender::SendNotification(NotificationConstant::TEAMROLE_FOCUS);
}

void TeamMiniItem::SetChat(std::string_view value) {
  constexpr float kSeconds = 2, kWidest = 240, kGap = 6;
  constexpr Vector2 kMargins{30, 14};
  m_GoChatBG->SetActive(true);
  m_TxtChat->SetText(value);
  auto& bubble = m_GoChatBG->NeedRect();
  // A text that prefers 300 is held to 240 and gives a bubble 270 wide; one of 100 gives 130.
  bubble.SetWidth(std::min(m_TxtChat->PreferredWidth(), kWidest) + kMargins.x);
  bubble.SetHeight(m_TxtChat->PreferredHeight() + kMargins.y);  // as it is wrapped now
  // With centred pivots the bubble starts 6 beyond the cell's right edge: for widths 200 and 130
  // its centre is at 171 and its left edge at 106.
  bubble.SetAnchored({(Node().NeedRect().Width() + bubble.Width()) / 2 + kGap, 0});
  const auto host = RenderTextureKit::GetInstance();
  // Otherwise the timer of the previous message would hide this one too early.
  host->StopRoutine(_CorDelayHideChat);
  _CorDelayHideChat = host->DoDelayAction([bubble = m_GoChatBG] { HideParts(bubble); }, kSeconds);
}

void MyGroupMemberMiniItem::Fields(Binder& b) {
  TeamMemberMiniLook::Fields(b);
  b.Part(m_TxtLv, "Level");
  b.Part(m_TxtName, "Name");
}

void MyGroupMemberMiniItem::SetData(const Ptr<TeamMemberSVO>& member) {
  ShowMember(member);
  m_TxtLv->SetText(std::to_string(member->Lv));
  m_TxtName->SetText(member->Name);
  KitLite::SetImagesGray(RefTo(&Node()), !member->IsOnLine);
}

void MyGridGroupCtrl::Fields(Binder& b) { b.EachChild(m_MiniMembers, "", 10); }

void MyGridGroupCtrl::SetData(const TeamMembers& members) const {
  // An empty list hides the whole grid, which is how Clear works.
  Node().SetActive(!members.empty());
  for (std::size_t i = 0; i < m_MiniMembers.size(); ++i) {
    i < members.size() ? m_MiniMembers.at(i)->SetData(members.at(i)) : m_MiniMembers.at(i)->Clear();
  }
}

}  // namespace G
