/*
 * Gives the small games their common ending: the quest moves on at most once, and the owner is
 * told once to close the window. A win is only noted at first and reported when the game closes or
 * is destroyed.
 */
#include "features/games/small/SmallGameUnit.h"

#include "config/helpers/StringUtil.h"
#include "engine/scene/Binder.h"
#include "engine/space/Camera.h"
#include "features/quests/NewTaskProxy.h"
#include "ui/images/RenderTextureKit.h"
#include "util/Text.h"
#include "world/effects/EffectController.h"

namespace G {

void SmallGameUnit::CompleteGame() {
  if (!m_NewTaskPo) throw Fault("调用完成小游戏目标  需要先SetData()");
  // Marked before the call, so if moving the quest closes this game, it isn't reported again.
  if (!std::exchange(reported_, true)) NewTaskProxy::Move2NextTriggerAndExecute(m_NewTaskPo->id);
}

void SmallGameUnit::CloseGame() {
  if (!Alive()) return;
  ReportWin();
  Node().SetActive(false);
  // Taken out before it runs, so a tap and a delayed close can't both call it. It may destroy the
  // game, so nothing follows it.
  if (const auto close = std::exchange(OnClose, {})) close();
}

void SmallGameUnit::PlayEffect(std::string_view name, const Ref<SceneNode>& root) {
  EffectController::Instance()->playEffect(EffectController::EffectPathFolderOther, name, root);
}

void SmallGameUnit::MoveToPointer(SceneNode& node, const Camera& camera, Vector2 pointer) {
  const Vector3 point = camera.ScreenToWorld(pointer);
  node.Transform().SetPosition({point.x, point.y, node.Transform().Position().z});
}

// Not on the game itself, whose routines end when another window covers it.
void SmallGameUnit::CloseAfter(float seconds) {
  RenderTextureKit::Instance()->DoDelayAction(WhenAlive(RefTo(this), [this] { CloseGame(); }), seconds);
}

void SmallGameUnit::ReportWin() {
  if (std::exchange(won_, false)) CompleteGame();
}

void ShowEffect::Fields(Binder& b) { b.Part(EffectContainer, "EffectContainer"); }

void ShowEffect::Init() {
  const auto parts = StringUtil::Split(GetData()->para3, '|');  // "effect|milliseconds"
  if (parts.size() != 2) throw Fault(Fault::Kind::Format, "ERROR Config");
  // A setting of "name|1500" shows the effect for 1.5 seconds.
  const float delayt = static_cast<float>(text::Int(parts.back())) / 1000;
  PlayEffect(parts.front(), EffectContainer);
  const auto end = [this] {
    // No Win beforehand: an effect destroyed early leaves the quest where it is.
    CompleteGame();
    CloseGame();
  };
  RenderTextureKit::Instance()->DoDelayAction(WhenAlive(RefTo(this), end), delayt);
}

}  // namespace G
