/*
 * Builds player portraits and the chat bubbles that carry them. ShowHead has CreatHead make the
 * portrait nodes once per holder and then refills them through SetHead, so it may be called again
 * with new data. createLeftChat copies a bubble template, puts a portrait into it and lets
 * ShowVoice set up the part for spoken messages. The steps find their nodes by name, so the names
 * made here and the paths in the template must stay in step.
 */
#include "engine/canvas/LineLayout.h"
#include "features/appearance/DecorateOverProxy.h"
#include "features/chat/VoiceMgr.h"
#include "features/chat/widgets/ChatItemView.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/NotificationConstant.h"
#include "ui/Widgets.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "ui/widgets/LevelIcon.h"
#include "util/Text.h"

namespace G {

Ref<SceneNode> SceneNodeUtil::CreatHead(bool isClicked, float scale) {
  const auto root = SceneNode::Make("HeadRoot");
  root->NeedRect();
  const auto frame = CreateImageObj("HeadBg", "CareerProfile", "touxiang_bg3");
  frame->Box().SetSizeDelta({82, 82});
  frame->Node().SetParent(root, false);
  SceneNode::Make("Head", root)->Add<ExtendImage>()->Box().SetSizeDelta({84, 84});
  // The badge is copied only if the template has arrived by now, which is why SetHead also has to
  // work without one.
  if (levelIconTemplate) {
    const auto badge = SceneNode::Copy(levelIconTemplate, root);
    badge->SetName("LevelIcon");
    badge->Transform().SetLocalPosition({2, -32, 0});
  }
  if (isClicked) root->Add<Button>();
  root->Transform().SetLocalScale({scale, scale, 0});
  return root;
}

// A clan below 1 hides the whole portrait and leaves its old picture. With clan 3 and lv 0 the
// sprite is clan_3 and the badge is hidden.
void SceneNodeUtil::SetHead(const Ref<SceneNode>& obj, int clan, int lv) {
  obj->SetActive(clan >= 1);
  if (clan < 1) return;
  obj->Find("Head")->Get<ExtendImage>()->SetSprite("CareerProfile", Format("clan_{0}", clan));
  const auto badge = obj->Find("LevelIcon");
  ShowPart(badge, lv >= 1);
  if (badge && lv >= 1) badge->Get<LevelIcon>()->SetLv(lv);
}

// The click flag counts only on the first call for a holder, since later calls reuse the node.
Ref<SceneNode> SceneNodeUtil::ShowHead(const Ref<SceneNode>& holder, int clan, int lv, bool isClicked) {
  auto head = holder->Find("HeadRoot");
  if (!head) {
    head = CreatHead(isClicked, 1);
    head->SetParent(holder, false);
    head->Transform().SetLocalScale({1, 1, 1});
  }
  SetHead(head, clan, lv);
  return head;
}

Ref<ChatItemView> SceneNodeUtil::createLeftChat(const Ref<SceneNode>& bubble, const Ptr<ChatVO>& vo, bool marry) {
  const auto copy = SceneNode::Copy(bubble, {});
  copy->SetActive(true);
  const auto holder = copy->Find("Root/HeadRoot"), back = copy->Find("Root/ChatBG");
  const auto head = ShowHead(holder, vo->clan, vo->lv);
  // The player's own portrait gets no click handler.
  if (vo->senderId != MyRole().roleid) {
    Click(holder, [vo] { NoteSender::SendNotification(NotificationConstant::ROLE_OPERATION_VIEW_SHOW, vo->senderId); });
  }
  back->Find("Text")->Get<Text>()->SetText(
      text::Replaced(vo->messageColor2, "x=23 y=23 width=1.3", "x=23 y=23 width=1.4"));
  copy->Find("Root/TxtName")->Get<Text>()->SetText(vo->senderName);
  ShowVoice(copy, *vo);
  if (marry) copy->Find(vo->gender == 1 ? "Root/Husbend" : "Root/Wife")->SetActive(true);
  DecorateOverProxy::SetDecoIcon(head->Find("HeadBg")->Get<ExtendImage>(), vo->decoPhotoId, false);
  DecorateOverProxy::SetDecoIcon(back->Get<ExtendImage>(), vo->decoPopId, false, Image::Type::Sliced);
  const auto item = copy->Add<ChatItemView>();
  item->setData(vo);
  return item;
}

void SceneNodeUtil::ShowVoice(const Ref<SceneNode>& bubble, const ChatVO& vo) {
  const bool spoken = !vo.voiceID.empty() && vo.voiceID != ChatVO::kNoVoice;
  bubble->Get<Button>()->SetEnabled(spoken);
  bubble->Find("Root/HornRoot")->SetActive(spoken);
  if (!spoken) return;
  bubble->SetName(vo.voiceID);
  // The handler keeps its own copy of the key, because it runs long after the reference to the
  // message has ended.
  Click(bubble, [bubble, key = vo.voiceID] {
    VoiceMgr::httpGetVoice(key);
    onVoiceClick(bubble);
  });
  bubble->Find("Root/ChatBG")->Get<ColumnLayout>()->padding.top = 35;
  bubble->Find("Root/HornRoot/Text")->Get<Text>()->SetText(std::to_string(vo.voiceSec));
}

void SceneNodeUtil::onVoiceClick(const Ref<SceneNode>& obj) {
  constexpr float kBeat = 0.15f;
  const auto horn = obj->Find("Root/HornRoot/Horn");
  // One pass takes 3 * 0.15 = 0.45 seconds: a rest, growing, shrinking back.
  Sequence({.loops = 5})
      .Wait(kBeat)
      .Append(Tween::Scale(horn, {1.2f, 1.2f, 1.2f}, kBeat))
      .Append(Tween::Scale(horn, {1, 1, 1}, kBeat));
}

}  // namespace G
