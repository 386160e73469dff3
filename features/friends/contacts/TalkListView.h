#pragma once

#include <map>

#include "engine/scene/Component.h"
#include "features/friends/widgets/FriendParts.h"

namespace G {

struct ChatVO;
class LongPressEventTrigger;
class PlayerChatBubble;

// The friendliness with a contact, in detail.
struct ShowFriendlyView : Component {
  void Fields(Binder& b) override;
  void Show(const FriendVO& fv);
  static std::string Degree(const FriendVO& fv);

  Ref<Button> mask;
  Ref<Text> name, friendly, canGet, giftFriendly;
  FriendHearts hearts;
};

// The conversation with one contact, and the input for it.
class TalkListView : public Component {
 public:
  void ResetView(const Ptr<FriendVO>& contact, const List<Ptr<ChatVO>>& lines);
  void Refresh(const Ptr<FriendVO>& fv);  // news of the contact, if it is this one
  void AddNewTalkTemplate(const Ptr<ChatVO>& line, bool marry = false);
  void OnClickBtnShowKey();
  void OnClickBtnShowDegree();

  Ptr<FriendVO> m_fv;
  int MaxInput = 50;
  Ref<Text> m_time, m_textDegree;
  Ref<ShowFriendlyView> m_sfv;
  Ref<SceneNode> m_mtcvParentNode;
  Ref<Button> m_buttonTrash, m_btnSend, m_btnFace;
  Ref<LongPressEventTrigger> m_btnSpeek;
  Ref<TextInput> m_inputMsg;

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Enabled() override;
  void Frame() override;

 private:
  void ShowNewest();

  Ref<Button> m_btnShowKey, m_btnShowSpeek;
  Ref<ScrollView> scroll_;
  Ref<SceneNode> m_noMarryBg, m_marryBg;
  Ref<PlayerChatBubble> leftTemplate, rightTemplate;
  std::int64_t shownSecond_ = -1;
  std::map<std::int64_t, std::string> drafts_;  // by contact
};

}  // namespace G
