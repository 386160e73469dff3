/*
 * Shows the parts of a battle that belong to no fighter: damage areas, warning frames, hate lines
 * and the indicator around the leader. Effects come from EffectHelper and are set down by
 * PlaceEffect, at once or through a delayed routine. Frame moves the indicator and the lines, and
 * drops lines that have become empty. LeaveScene stops the waiting routines as well, or an area
 * could still strike after the hero has left.
 */
#include "world/combat/ActBatScriptlet.h"

#include "engine/scene/Clock.h"
#include "util/Lists.h"
#include "util/RateGate.h"
#include "world/Ground.h"
#include "world/combat/ActBatSysUtils.h"
#include "world/combat/Bullet.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/SkillHelper.h"
#include "world/combat/SkillIndicator.h"
#include "world/effects/EffectHelper.h"

namespace G {

void ActBatScriptlet::Init() {
  if (!indicator) indicator = New<SkillIndicator>(RefTo(&Node()));
}

void ActBatScriptlet::Frame() {
  const auto leader = ActBatSysUtils::Leader();
  if (indicator && leader && leader->Trans()) indicator->Update(leader->Position());
  for (auto& [boss, line] : allLines) line.Update(Clock::DeltaTime());
  if (EveryNth(m_frame)) std::erase_if(allLines, [](const auto& entry) { return entry.second.IsEmpty(); });
}

void ActBatScriptlet::CreateServerDamageArea(int casterId, int skillId, int ballisticIndex, int x, int z) {
  constexpr float kGroundReach = 30;
  const auto data = SkillHelper::GetBallistic(skillId, ballisticIndex);
  // A ballistic that moves has no fixed area unless the server drives it: with moveSpeed 0 the
  // sync mode doesn't matter, with moveSpeed 5 anything but serverDrive ends here.
  if (!data || (data->moveSpeed != 0 && data->syncMode != BattleSyncMode::serverDrive)) return;
  const auto caster = ActBatSysUtils::GetEntityById(casterId);
  const Vector3 centre = SkillHelper::AdjustNavmeshPos(FromHundredths(x, 0, z), kGroundReach);
  const Vector3 source = caster && !caster->IsDirty(false) ? caster->Position() : centre;
  const float yaw = LookRotation(centre - source).EulerAngles().y;
  const float delay = data->checkHitDelay * kMillisecond;
  if (data->showWarning) SkillHelper::ShowWarningFrame(source, centre, yaw, *data);

  // The values are captured by copy, because the routine may run long after this call has
  // returned.
  const auto strike = [this, data, caster, centre, yaw] {
    PlaceEffect(EffectHelper::GetEffectItem0(data->template_, this, data->life * kMillisecond, data->endTemplate,
                                             ActBatSysUtils::EffectLimit(caster)),
                centre, yaw);
  };
  if (data->checkHitDelay < 1) return strike();
  engine::After(this, delay, strike);
}

void ActBatScriptlet::OpenWarningFrame(WarningFrameType type, Vector3 pos, float dir, Vector3 scale) {
  constexpr float kSeconds = 2;
  static constexpr std::array kPaths = {"other/zhixiang_101", "other/zhixiang_103", "other/zhixiang_102"};
  const auto index = static_cast<std::size_t>(type);
  // The cast makes a negative type a huge index, so this one test catches both ends; kPaths must
  // keep the order of WarningFrameType.
  if (index >= kPaths.size()) return;
  const auto frame = EffectHelper::GetEffectItem0(kPaths.at(index), this, kSeconds);
  PlaceEffect(frame, pos, dir);
  if (frame) frame->Node().Transform().SetLocalScale(scale);
}

void ActBatScriptlet::PlaceEffect(const Ref<EffectNode>& effect, Vector3 pos, float yaw) {
  if (!effect) return;
  effect->Node().Transform().SetPosition(pos);
  effect->Node().Transform().SetEuler({0, yaw, 0});
}

void ActBatScriptlet::ServerHateLine(int bossId, int playerId) {
  if (!ActBatSysUtils::GetLivingEntity(bossId) || !ActBatSysUtils::GetLivingEntity(playerId)) return;
  // A boss has one line at most. A second call for the same boss finds the old entry and only
  // gives it a new toId before Init.
  BattleLine& line = allLines.try_emplace(bossId, bossId, playerId).first->second;
  line.toId = playerId;
  line.Init();
}

void ActBatScriptlet::recycleAllLines() {
  for (auto& [boss, line] : allLines) line.recycle();
}

void ActBatScriptlet::HideAllEffect() {
  for (const auto& child : Node().Children()) {
    // Children without an EffectNode, such as the indicator's models, keep their state.
    if (child->Get<EffectNode>()) child->SetActive(false);
  }
}

void ActBatScriptlet::LeaveScene() {
  StopRoutines();  // the areas that have yet to strike
  recycleAllLines();
  WalkBack(allBullets, [](const Ptr<Bullet>& bullet) { bullet->DestroySelf(); });
  while (!serverBullets.empty()) RemoveServerBullet(serverBullets.begin()->first);
}

}  // namespace G
