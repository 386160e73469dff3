/*
 * Defines the scene controller's event handlers and scene queries. Two handlers act:
 * onMainUIComplete schedules delayDoAction, and findFoadFinished drops the stored auto-find
 * request. The scene queries answer false, and the transmit lookup gives an empty row that callers
 * must check.
 */
#include "world/scene/SceneController.h"

#include "world/combat/TweenEffectController.h"

namespace G {

void SceneController::addShadowProjector() {}
void SceneController::preLoadUI() {}
void SceneController::onMainUIComplete(const Any&, const Ptr<MsgArgs>&) {
  // Without a TweenEffectController the action is skipped, not run at once.
  if (const auto delays = TweenEffectController::Instance()) {
    // The lambda holds a raw this and runs 0.1 later, when the controller may already be
    // destroyed; WhenAlive ties the call to a reference to it.
    delays->DelayToInvokeDo(WhenAlive(RefTo(this), [this] { delayDoAction(false); }), 0.1f);
  }
}
void SceneController::stopStory(const Any&, const Ptr<MsgArgs>&) {}

void SceneController::addTransmitList() {}
void SceneController::doEnterScene(int, int, int) {}
void SceneController::CheckHerTransmitPos() {}
Row<TransmitPo> SceneController::toTransmitPoBySceneId(int) { return {}; }
bool SceneController::isArenaScene() { return false; }
bool SceneController::isKuafuBattle() { return false; }

void SceneController::findFoadFinished() { autoFindVo = {}; }
void SceneController::OnCheckFollowCaptain(const Any&, const Ptr<MsgArgs>&) {}

void SceneController::receiveChat(const Any&, const Ptr<MsgArgs>&) {}
void SceneController::npcFollowPlayer(const Any&, const Ptr<MsgArgs>&) {}
void SceneController::followToPlayer(const Any&, const Ptr<MsgArgs>&) {}
void SceneController::clearFollowNpc(const Any&, const Ptr<MsgArgs>&) {}
void SceneController::onChangeAvatar(const Any&, const Ptr<MsgArgs>&) {}
void SceneController::onShowIconByName(const Any&, const Ptr<MsgArgs>&) {}
void SceneController::dropTreasure(const Ref<Character>&, const std::string&) {}

}  // namespace G
