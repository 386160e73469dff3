/*
 * Draws the player's team, raid group and matching state on the main screen, and turns clicks into
 * notifications that open the team windows. State comes in through the setters, and the cells keep
 * the member they were given. SetMembers does most of the work: it tells captain, led member and
 * no team apart and switches the buttons, the matching sign and the member cells accordingly.
 * Frame only moves the dots of the matching sign.
 */
#include "features/teams/widgets/TeamContentMiniPanel.h"

#include "engine/scene/Clock.h"
#include "features/pvp/BattlefieldVO.h"
#include "features/teams/OwnNotes.h"
#include "features/teams/TeamNotes.h"
#include "features/teams/TeamPrompts.h"
#include "features/teams/TeamWindowModes.h"
#include "features/teams/widgets/TeamMiniItem.h"
#include "framework/Note.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/images/RenderTextureKit.h"

namespace G {

void TeamOperItem::Fields(Binder& b) {
  b.Part(m_BtnChat, "BtnChat");
  b.Part(m_BtnExit, "BtnExit");
  b.Part(m_BtnCallFollow, "BtnCallFollow");
  b.Part(m_BtnFollowing, "BtnFollowing");
  b.Part(followIcon, "BtnFollowing/Image");
  b.Part(followLabel, "BtnFollowing/Text");
}

void TeamOperItem::SetFollowEnable(bool value) const {
  ShowSprite(followIcon, "TeamState", value ? "fallow2" : "follow1");
  Localize(followLabel, value ? 21800578 : 21800741);
}

void GroupInfoItem::Fields(Binder& b) {
  b.Part(m_TxtInfo, "Text");
  b.Part(m_GoRedPoint, "RedPoint");
}

void GroupInfoItem::SetMemberCount(int count) const { Localize(m_TxtInfo, 21801867, count); }

void TeamContentMiniPanel::Fields(Binder& b) {
  b.Part(m_BtnGoTeam, "BtnGoTeam");
  b.Part(m_BtnCreate, "BtnCreate");
  b.Part(m_BtnNear, "BtnNear");
  b.Part(m_BtnCorps, "BtnCorps");
  b.Part(m_GoGroupInfo, "GroupInfo");
  // One cell fewer than a full team, since SetMembers fills them with the others and leaves the
  // player out.
  b.EachChild(m_TeamMiniItems, "Members", TeamSVO::kFullTeam - 1);
  b.Part(m_MyGridGroupCtrl, "GroupGrid");
  b.Part(m_TeamOperItem, "Operations");
  b.Part(m_GoIsMatching, "Matching");
  b.Part(m_BtnChangeTarget, "Matching/BtnChangeTarget");
  b.Parts(dots, "Matching/Dot{0}", 0, 2);
}

void TeamContentMiniPanel::Started() {
  using enum TeamPlat;
  const auto opens = [](TeamPlat tab) {
    // The tab is captured by value, because the handler outlives this call.
    return [tab] { NoteSender::SendNotification(NotificationConstant::OPEN_TEAMPLATPANEL, tab); };
  };
  Click(m_BtnGoTeam, opens(Main));
  Click(m_BtnCreate, opens(Self));
  Click(m_BtnNear, opens(NearDW));
  Click(m_GoGroupInfo, opens(MyCorps));
  Click(m_BtnCorps, opens(CorpsPlat));
  Click(m_BtnChangeTarget, &ChangeTarget);
  for (const auto& item : m_TeamMiniItems) {
    Click(item, [this, node = RefTo(&item->Node())] { OnClickTeamMiniMemberHandler(node); });
  }
  UpdateSystemOpen();
}

// The picker has to lie in front of the team window.
void TeamContentMiniPanel::ChangeTarget() {
  NoteSender::SendNotification(NotificationConstant::OPEN_TEAMPLATPANEL, TeamPlat::Self);
  // Captures nothing of the panel, so the delayed step still works if the panel is gone by then.
  RenderTextureKit::GetInstance()->DoDelayAction(
      [] {
        NoteSender::SendNotification(NotificationConstant::OPEN_TEAMTARGET_SELECTPANEL, TeamTargetMode::FromPlatSelf);
      },
      0.5f);
}

// The dots hop in turn, then all rest for as long as a hop takes.
void TeamContentMiniPanel::Frame() {
  constexpr int kHopFrames = 15, kTurns = 4;
  constexpr float kRest = -17, kHeight = 10, kPi = 3.1415927f;
  if (!m_GoIsMatching->ActiveInScene()) return;
  // A cycle has 60 frames, in four turns of 15; the last turn matches no dot. At frame 22 the turn
  // is 1 and the step 7, so dot 1 is lifted by about 9.9 to -7.1 while the others lie at -17.
  const int frame = static_cast<int>(Clock::FrameCount() % (kHopFrames * kTurns));
  const float lift = std::sin(static_cast<float>(frame % kHopFrames) / kHopFrames * kPi) * kHeight;
  for (int i = 0; i < std::ssize(dots); ++i) {
    auto& place = dots.at(i)->Transform();
    place.SetLocalPosition({place.LocalPosition().x, i == frame / kHopFrames ? kRest + lift : kRest, 0});
  }
}

void TeamContentMiniPanel::SetHasTeamState(bool hasTeam) const {
  for (const auto& entry : {m_BtnGoTeam, m_BtnCreate, m_BtnNear}) ShowPart(entry, !hasTeam);
}

void TeamContentMiniPanel::SetMembers(const Ptr<TeamSVO>& team) const {
  // Without a team both are false, so what is guarded by `led` or `captain` may use `team` freely.
  const bool captain = team && team->IsCaptainOfTeam(), led = team && !captain;
  const bool matching = captain && team->IsAuto >= 1 && team->Members.size() < TeamSVO::kFullTeam;
  if (matching) TeamPrompts::ShowMatching(MatchingKind::Members);
  // Only a captain's update shows or hides the prompt; for a led member or without a team it is
  // left as it is.
  if (captain && !matching) TeamPrompts::HideMatching();
  m_GoIsMatching->SetActive(matching);
  ShowPart(m_TeamOperItem->m_BtnCallFollow, captain);
  ShowPart(m_TeamOperItem->m_BtnFollowing, led);
  if (led) m_TeamOperItem->SetFollowEnable(team->GetSelfMember()->IsFollow);
  // The grid is never filled here, only emptied once the team is gone.
  if (!team) m_MyGridGroupCtrl->Clear();

  const TeamMembers others = team ? team->GetOthers() : TeamMembers();
  for (std::size_t i = 0; i < m_TeamMiniItems.size(); ++i) {
    // Cells beyond the last member are cleared, so somebody who left doesn't linger.
    i < others.size() ? m_TeamMiniItems.at(i)->SetData(others.at(i)) : m_TeamMiniItems.at(i)->Clear();
  }
  // A captain who is alone in his team gets no operations either.
  ShowPart(m_TeamOperItem, !others.empty());
}

void TeamContentMiniPanel::SetGroupSVO(const Ptr<TeamSVO>& group) const {
  ShowPart(m_GoGroupInfo, bool(group));
  if (group) m_GoGroupInfo->SetMemberCount(static_cast<int>(group->Members.size()));
}

void TeamContentMiniPanel::SetMemberChat(std::int64_t roleID, std::string_view message) const {
  for (const auto& item : m_TeamMiniItems) {
    // Cleared cells hold no member and have to be skipped.
    if (item->GetData() && item->GetData()->RoleID == roleID) item->SetChat(message);
  }
}

void TeamContentMiniPanel::OnClickTeamMiniMemberHandler(const Ref<SceneNode>& item) const {
  // The cell that matches must be filled, because selecting it reads its member.
  for (const auto& other : m_TeamMiniItems) other->SetSelectState(&other->Node() == item.Get());
}

void TeamContentMiniPanel::UpdateSystemOpen() const {
  ShowIfOpen(RefTo(&m_BtnCorps->Node()), {OpenSystemType::OPEN_SYSTEM_GROUP});
}

}  // namespace G
