#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"
#include "features/teams/TeamSVO.h"

namespace G {

class Character;
class ExtendImage;
class TextPic;

// What the main screen shows of any member: health, clan, marks and buffs.
class TeamMemberMiniLook : public Component {
 public:
  Ref<Image> m_ImgOcc, m_ImgBar;
  Ref<SceneNode> m_GoLeader, m_GoFollowing;
  std::vector<Ref<Text>> m_TxtBuff;

  const Ptr<TeamMemberSVO>& GetData() const { return m_Data; }
  void Clear();

 protected:
  void Fields(Binder& b) override;
  void ShowMember(const Ptr<TeamMemberSVO>& member);

  Ptr<TeamMemberSVO> m_Data;
};

// Another member of the player's team, with his last words.
class TeamMiniItem : public TeamMemberMiniLook {
 public:
  static constexpr char kTemplate[] = "UI/TeamUI/TeamMiniItem";

  Ref<SceneNode> m_GoLeaveState, m_GoSelect, m_GoChatBG, m_VerGroup;
  Ref<Text> m_TxtNameLv;
  Ref<TextPic> m_TxtChat;
  Ref<engine::FadeGroup> m_CanvasGroup;
  Ref<ExtendImage> imgRank;

  void SetData(const Ptr<TeamMemberSVO>& member);
  void Clear();
  void SetSelectState(bool isSelect) const;
  void SetChat(std::string_view value);

 protected:
  void Fields(Binder& b) override;

 private:
  Ref<Character> InScene() const;
  bool IsFar() const;

  RoutineHandle _CorDelayHideChat;
};

// A member of the player's raid group.
class MyGroupMemberMiniItem : public TeamMemberMiniLook {
 public:
  Ref<Text> m_TxtLv, m_TxtName;

  void SetData(const Ptr<TeamMemberSVO>& member);

 protected:
  void Fields(Binder& b) override;
};

// A grid of those. Whoever fills it shows it.
struct MyGridGroupCtrl : Component {
  std::vector<Ref<MyGroupMemberMiniItem>> m_MiniMembers;

  void Fields(Binder& b) override;
  void SetData(const TeamMembers& members) const;
  void Clear() const { SetData({}); }
};

}  // namespace G
