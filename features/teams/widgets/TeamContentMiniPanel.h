#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

struct MyGridGroupCtrl;
class TeamMiniItem;
struct TeamSVO;

// The buttons of a team's member on the main screen. The side panel binds them.
struct TeamOperItem : Component {
  Ref<Button> m_BtnChat, m_BtnExit, m_BtnCallFollow, m_BtnFollowing;
  Ref<Image> followIcon;
  Ref<Text> followLabel;

  void Fields(Binder& b) override;
  void SetFollowEnable(bool value) const;
};

// The size of the player's raid group.
struct GroupInfoItem : Component {
  Ref<Text> m_TxtInfo;
  Ref<SceneNode> m_GoRedPoint;

  void Fields(Binder& b) override;
  void SetMemberCount(int count) const;
};

// The player's team at a glance, in the side panel of the main screen, whose controller feeds it.
class TeamContentMiniPanel : public Component {
 public:
  static constexpr char kTemplate[] = "UI/TeamUI/TeamContentMiniPanel";

  Ref<Button> m_BtnGoTeam, m_BtnCreate, m_BtnNear, m_BtnCorps, m_BtnChangeTarget;
  Ref<GroupInfoItem> m_GoGroupInfo;
  std::vector<Ref<TeamMiniItem>> m_TeamMiniItems;
  Ref<MyGridGroupCtrl> m_MyGridGroupCtrl;
  Ref<TeamOperItem> m_TeamOperItem;
  Ref<SceneNode> m_GoIsMatching;
  std::vector<Ref<SceneNode>> dots;

  void SetHasTeamState(bool hasTeam) const;
  void SetMembers(const Ptr<TeamSVO>& team) const;
  void SetGroupSVO(const Ptr<TeamSVO>& group) const;
  void SetMemberChat(std::int64_t roleID, std::string_view message) const;
  void OnClickTeamMiniMemberHandler(const Ref<SceneNode>& item) const;  // none deselects all
  void UpdateSystemOpen() const;

 protected:
  void Fields(Binder& b) override;
  void Started() override;
  void Frame() override;

 private:
  static void ChangeTarget();
};

}  // namespace G
