/*
 * Three components for the small team panel, which get their child parts by name. Each Fields
 * override pairs a Ref with a string and hands both to the Binder, so renaming a part in the
 * layout means changing its string here too. The panel holds the group and team items as
 * components with Fields of their own, and so does not list their buttons itself.
 */
#pragma once

#include "engine/scene/Binder.h"
#include "engine/widgets/Button.h"
#include "util/Names.h"

namespace G {

struct TeamSVO;

struct TeamOperItem : Component {
  Ref<Button> m_BtnChat, m_BtnExit, m_BtnCallFollow, m_BtnFollowing;
  void Fields(Binder& b) override {
    b.Part(m_BtnChat, "BtnChat");
    b.Part(m_BtnExit, "BtnExit");
    b.Part(m_BtnCallFollow, "BtnCallFollow");
    b.Part(m_BtnFollowing, "BtnFollowing");
  }
};

struct GroupInfoItem : Component {
  Ref<SceneNode> m_GoRedPoint;
  void Fields(Binder& b) override { b.Part(m_GoRedPoint, "RedPoint"); }
};

struct TeamContentMiniPanel : Component {
  Ref<Button> m_BtnGoTeam, m_BtnCreate, m_BtnNear;
  Ref<GroupInfoItem> m_GoGroupInfo;
  Ref<TeamOperItem> m_TeamOperItem;
  // Held as a bare node, unlike the two items above, so it has no Fields of its own.
  Ref<SceneNode> m_GoIsMatching;
  void Fields(Binder& b) override {
    b.Part(m_BtnGoTeam, "BtnGoTeam");
    b.Part(m_BtnCreate, "BtnCreate");
    b.Part(m_BtnNear, "BtnNear");
    b.Part(m_GoGroupInfo, "GroupInfo");
    b.Part(m_TeamOperItem, "TeamOperItem");
    b.Part(m_GoIsMatching, "IsMatching");
  }
  void SetHasTeamState(bool /*hasTeam*/) {}
  void SetMembers(const Ptr<TeamSVO>& /*team*/) {}
  void SetGroupSVO(const Ptr<TeamSVO>& /*group*/) {}
  void SetMemberChat(std::int64_t /*roleID*/, const std::string& /*message*/) {}
  void OnClickTeamMiniMemberHandler(const Ref<SceneNode>& /*item*/) {}
  void UpdateSystemOpen() {}
};

}  // namespace G
