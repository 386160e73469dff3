#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"
#include "features/teams/TeamSVO.h"

namespace G {

class Character;
class ExtendImage;
class TextPic;

// What the main screen shows of another member of the player's team: health, clan, marks, buffs and last words.
class TeamMiniItem : public Component {
 public:
  static constexpr char kTemplate[] = "UI/TeamUI/TeamMiniItem";

  Ref<Image> m_ImgOcc, m_ImgBar;
  Ref<SceneNode> m_GoLeader, m_GoFollowing, m_GoLeaveState, m_GoSelect, m_GoChatBG, m_VerGroup;
  Ref<Text> m_TxtNameLv;
  Ref<TextPic> m_TxtChat;
  std::vector<Ref<Text>> m_TxtBuff;
  Ref<engine::FadeGroup> m_CanvasGroup;
  Ref<ExtendImage> imgRank;

  const Ptr<TeamMemberSVO>& GetData() const { return m_Data; }
  void SetData(const Ptr<TeamMemberSVO>& member);
  void Clear();
  void SetSelectState(bool isSelect) const;
  void SetChat(std::string_view value);

 protected:
  void Fields(Binder& b) override;

 private:
  Ref<Character> InScene() const;
  bool IsFar() const;

  Ptr<TeamMemberSVO> m_Data;
  RoutineHandle _CorDelayHideChat;
};

}  // namespace G
