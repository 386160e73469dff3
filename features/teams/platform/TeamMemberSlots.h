#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

struct TeamMemberSVO;

// A place in the player's team: a member with its model or portrait, or an offer to invite one.
class TeamMemberItem : public Component {
 public:
  Ref<SceneNode> m_GoImgBg, m_GoNull, m_GoOpen, m_GoImgLeader, m_GoImgLineOff, m_GoBusy;
  Ref<Text> m_MemberName, m_MemberLv;
  Ref<Button> m_MemberInvite;
  Ref<engine::TextureImage> m_RawImgHead;
  Ref<Image> m_ImgHead;

  void SetData(const Ptr<TeamMemberSVO>& member);  // none empties it

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  void ShowModel() const;
  void ShowPortrait() const;

  Ptr<TeamMemberSVO> m_Data;
};

// A place in the player's raid group.
class TeamCorpsMemberItem : public Component {
 public:
  Ref<SceneNode> m_GoNull, m_GoOpen, m_GoImgLeader, m_GoImgLineOff;
  Ref<Text> m_TxtName, m_TxtLV, m_TxtSchool;
  Ref<Image> m_LvBg, m_ImgHead;
  Ref<Button> m_BtnInvite;

  void SetData(const Ptr<TeamMemberSVO>& member);  // none empties it

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  Ptr<TeamMemberSVO> m_MemberVO;
};

}  // namespace G
