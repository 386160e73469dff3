/*
 * Hands out the battle's effect nodes and takes them back. A request is checked for its path and
 * the owner's place in view, then against the number already playing; a free node of the same path
 * is reused before a new one is made. The children of the battle's root are the pool itself:
 * switched-on nodes count as playing, and a node handed out moves to the front, so those unused
 * longest gather at the back.
 */
#include "world/effects/EffectHelper.h"

#include "config/helpers/StringUtil.h"
#include "config/records/NewSkillPo.h"
#include "engine/core/Files.h"
#include "engine/motion/Particles.h"
#include "engine/space/Camera.h"
#include "framework/Facade.h"
#include "gm/SettingProxy.h"
#include "world/characters/Hero.h"
#include "world/combat/ActBatScriptlet.h"
#include "world/combat/CharacterWrap.h"

namespace G {

Ref<EffectNode> EffectHelper::GetEffectItem0(std::string_view path, Ref<IOwnedEffect> owner, float ownedTime,
                                             std::string_view endPath, int limitNum, EffectNode::Action callBack) {
  if (path.empty()) return {};
  if (!owner) owner = ActBatScriptlet::Instance();
  if (const auto carrier = owner->Transform(); carrier && !IsInView(carrier->Transform().Position())) return {};

  const int most = owner->ByLeader() ? MAX_EFFECT_NUM : MaxShowEffectNum();
  const int mostOfPath = owner->ByLeader() || limitNum == 0 ? most : limitNum;
  const auto node = Take(StringUtil::replaceEscapeCharacter(path), most, mostOfPath);
  if (!node) return {};
  node->endPath = endPath;
  node->owner = owner;
  node->Node().SetActive(true);
  node->Node().ToFirst();
  node->Play(ownedTime, std::move(callBack));
  return node;
}

// The playing node that fills a limit ends the search: with mostOfPath 2, the second one playing
// of this path refuses the request, so no third starts. A node that is switched off but still
// marked active is only hidden, and is passed over.
Ref<EffectNode> EffectHelper::Take(const std::string& path, int most, int mostOfPath) {
  SceneNode& root = ActBatScriptlet::Instance()->Node();
  if (root.ChildCount() >= MAX_EFFECT_NUM) DropOldest(root);
  int playing = 0, playingOfPath = 0;
  for (int i = 0; i < root.ChildCount(); ++i) {
    const auto node = root.Child(i)->Get<EffectNode>();
    if (!node) continue;
    const bool samePath = node->path == path;
    if (!node->Node().Active()) {
      if (samePath && !node->active) return node;
    } else if (++playing >= most || (samePath && ++playingOfPath >= mostOfPath)) {
      return {};
    }
  }
  const auto node = SceneNode::Make(Files::NameOf(path), &root)->Add<EffectNode>();
  node->path = path;
  node->followRot = path.ends_with("_r");
  return node;
}

// Behind the effects stand the models of the range indicator.
void EffectHelper::DropOldest(const SceneNode& root) {
  for (int i = root.ChildCount() - 1; i >= 0; --i) {
    if (root.Child(i)->Get<EffectNode>()) return Destroy(root.Child(i));
  }
}

// The owner is let go after Close, which still needs it to request the end effect. Without an
// owner, Frame and Open do nothing.
void EffectHelper::Recycle0(const Ref<EffectNode>& effect) {
  if (!effect) return;
  if (effect->Node().Active() || effect->active) effect->Close();
  effect->owner = nullptr;
}

int EffectHelper::MaxShowEffectNum() {
  const auto settings = Facade::Proxy<SettingProxy>();
  if (!settings || !settings->SettingModel) return 0;
  const int quality = settings->SettingModel->iQuality;
  return quality > 1 ? MAX_SHOW_EFFECT_NUM : quality == 1 ? MID_SHOW_EFFECT_NUM : LOW_SHOW_EFFECT_NUM;
}

bool EffectHelper::IsInView(Vector3 worldPos) {
  const auto camera = Camera::Main();
  if (!camera) return false;
  const Vector3 seen = camera->WorldToViewport(worldPos);
  return seen.z > 0 && seen.x >= 0 && seen.x <= 1 && seen.y >= 0 && seen.y <= 1;
}

// The end of the last particle counts. Delay 0.5, duration 2 and lifetime 3 give 3.5 with a rate
// above 0; at rate 0 the duration is left out, so lifetime 1 would give 1.5.
float EffectHelper::ParticleSystemLength(const SceneNode& effect) {
  float longest = 0;
  for (const auto& particles : effect.AllBelow<Particles>()) {
    if (!particles->emits) continue;
    if (particles->loop) return -1;
    const float shown = particles->rate > 0 ? std::max(particles->duration, particles->lifetime) : particles->lifetime;
    longest = std::max(longest, particles->delay + shown);
  }
  return longest;
}

// The hero's own effects are never kept back. With ToEnemies, only players who are not enemies are
// limited; values other than the two named limit nobody. The skill must have a record.
bool EffectHelper::IsLimit(const Ref<Character>& character, int skillId) {
  enum Shown { ToNobody, ToEnemies };
  if (character->As<Hero>()) return false;
  const int shown = Find<NewSkillPo>(skillId)->effectShow;
  if (shown != ToEnemies) return shown == ToNobody;
  return character->As<Player>() && !character->characterWrap->isEnemy();
}

}  // namespace G
