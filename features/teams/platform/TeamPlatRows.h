#pragma once

#include "features/teams/TeamSVO.h"
#include "ui/lists/DynamicInfinityItem.h"

namespace G {

class Party;

// The clan and the level of one member.
struct OccLevelItem : Component {
  Ref<Text> m_TxtLv;  // not in every strip
  Ref<Image> m_ImgOcc, m_ImgBg;

  void Fields(Binder& b) override;
  void SetData(const TeamMemberSVO& member) const;
  void Clear() const;
};

// A strip of them, with as many slots as its layout has.
struct OccLevel5 : Component {
  std::vector<Ref<OccLevelItem>> m_Occs;

  void Fields(Binder& b) override;
  void SetDatas(const TeamMembers& members) const;
};

// What the rows of teams and of raid groups share.
struct TeamPartyRow : DynamicInfinityItem {
  Ref<Button> m_BtnApply;
  Ref<Text> m_TxtTeamTargetName, m_TxtLevel, m_TxtName;
  Ref<OccLevel5> m_OccLevel5;
  Ref<SceneNode> m_GoApplied, m_GoMySelf;

  void Fields(Binder& b) override;
  void Created() override;
  void Show(const TeamSVO& party, const Party& own) const;
};

struct TeamPlatItemRender : TeamPartyRow {
  void OnRenderer() override;
};

struct TeamPlatGroupItemRender : TeamPartyRow {
  void OnRenderer() override;
};

// A row with the head of a player nearby.
struct TeamNearRow : DynamicInfinityItem {
  Ref<Text> m_TxtName;
  Ref<SceneNode> headInfo;

  void Fields(Binder& b) override;
  void ShowPlayer(const TeamMemberSVO& player) const;
};

struct TeamNearItemRenderer : TeamNearRow {
  Ref<Button> m_BtnApply;
  Ref<Text> m_TxtMax;
  Ref<OccLevel5> m_OccLevel5;
  Ref<SceneNode> m_GoApplied, m_StateContainer;

  void Fields(Binder& b) override;
  void Created() override;
  void OnRenderer() override;
};

struct TeamNearPlayerRenderer : TeamNearRow {
  Ref<Button> m_BtnInvite;
  Ref<Text> m_TxtMapName;

  void Fields(Binder& b) override;
  void Created() override;
  void OnRenderer() override;
};

}  // namespace G
