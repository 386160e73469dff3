// The part of Character that it wears: dust and shadow, ghosts, shaders and the glow of buffs.
#include "config/StaticGroup.h"
#include "config/records/FlyingEffectPo.h"
#include "engine/assets/Material.h"
#include "engine/assets/Texture.h"
#include "engine/space/Renderer.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "util/Lists.h"
#include "world/characters/Hero.h"
#include "world/characters/SceneNodeFactory.h"
#include "world/combat/TweenEffectController.h"
#include "world/effects/EffectController.h"
#include "world/effects/ModelEffects.h"
#include "world/states/MMOSetting.h"

namespace G {

namespace {

// What lies flat, just clear of the ground.
struct CharacterDecal {
  // The quarter turn about x lays a picture that stands upright flat on the ground.
  static constexpr Vector3 kPlace{0, 0.02f, 0}, kAngles{-90, 0, 0};
};

struct CharacterBones {
  static constexpr char kLeftHand[] = "Bip001 L Hand", kRightHand[] = "Bip001 R Hand";
};

}  // namespace

// The flags are copied into the callback, but visibel is read when it runs, so an effect that
// arrives after the character was hidden stays hidden too.
void Character::ShowDust(int resId, bool flat, bool atOnce) {
  dustSlot_.Show(resId, &Node(), flat ? CharacterDecal::kPlace : Vector3(), [=, this](SceneNode& dust) {
    dustEffect = &dust;
    if (flat) dust.Transform().SetLocalEuler(CharacterDecal::kAngles);
    dust.SetActive(atOnce && visibel);
  });
}

void Character::AddRoleShadow(bool shown) {
  constexpr int kBlob = 150003;
  // Stored before the request, because the callback reads the field and not the argument: the
  // latest wish counts when the blob arrives.
  isShowShadow = shown;
  shadowSlot_.Show(kBlob, &Node(), CharacterDecal::kPlace, [this](SceneNode& blob) {
    shadow = &blob;
    blob.Transform().SetLocalEuler(CharacterDecal::kAngles);
    blob.SetActive(isShowShadow && visibel);
  });
}

void Character::AddGhost() {
  // One ghost component serves all later calls, which change its settings and play it again.
  if (motionGhostEffect) return;
  motionGhostEffect = Node().Add<MotionGhostEffect>();
  motionGhostEffect->material = AssetProxy::Load<Material>("Materials/GhostMaterial");
  motionGhostEffect->setCharacter(this);
}

void Character::PlayGhost(float ghostDelay, float showTime, Color defaultColor) {
  AddGhost();
  motionGhostEffect->defaultColor = defaultColor;
  motionGhostEffect->showTime = showTime;
  motionGhostEffect->play(ghostDelay);
}

void Character::PlayDodgeGhost() {
  constexpr float kGrey = 200 / 255.0f, kSeconds = 0.6f;
  PlayGhost(0.05f, 0.1f, {kGrey, kGrey, kGrey, 0.4f});
  // The timer belongs to the effect controller and not to the character, so WhenAlive must drop
  // the call if the character has gone by then.
  After(TweenEffectController::Instance(), kSeconds, WhenAlive(RefTo(this), [this] { StopGhost(); }));
}

void Character::StopGhost() {
  if (motionGhostEffect) motionGhostEffect->stop();
}

// That of its wings, else of its clan.
void Character::DoChangeTrailEffect() {
  const auto hero = As<Hero>();
  if (!hero) return;
  const auto wings = Find<FlyingEffectPo>(characterVo->wingDressId);
  const int trail = wings ? wings->trail1 : At1(MMOSetting::ROLE_JUMP_EFFECT_TRAIL, characterVo->clanId, 0);
  // The same trail goes on both hands, number 1 on the right and number 2 on the left.
  hero->addJumpTrailEffect(trail, 1, CharacterBones::kRightHand);
  hero->addJumpTrailEffect(trail, 2, CharacterBones::kLeftHand);
}

void Character::SetRoleShader(std::string_view shaderName) {
  // Looked up on first use and then kept, so this also works when nobody has set the renderer
  // before.
  if (!meshRendere) meshRendere = SceneNodeFactory::SkinOf(&Node());
  if (meshRendere) meshRendere->OwnMaterial().shader = Shader::Find(shaderName);
}

void Character::SetAlphaEffect(bool inAlpha) {
  // Tested before SetRoleShader could look for a renderer: without a known one, neither shader nor
  // fade is applied.
  if (!meshRendere) return;
  SetRoleShader("MyMobile/Monster/Transparent_VertLit");
  const auto fade = meshRendere->Node().GetOrAdd<ModelAlphaEffect>();
  fade->character = this;
  inAlpha ? fade->alphaIn() : fade->alphaOut();
}

void Character::PlayDissolveEffect() {
  // Goes first because it may also find the renderer that the next line tests for.
  SetRoleShader("Unlit/DissolveVF");
  if (!meshRendere) return;
  meshRendere->OwnMaterial().Set("_DissolveTex", AssetProxy::Load<Texture>("Image/DissolveTex"));
  meshRendere->Node().Add<DissolveEffect>()->character = this;
}

// Each level adds a layer to the glow.
void Character::SetSaiYanEffect(int level) {
  constexpr int SaiYan1 = 193006, SaiYan3 = 193007, SaiYan4 = 193008;
  constexpr Color kRed{1, 0x1E / 255.0f, 0x1E / 255.0f, 0x6C / 255.0f}, kUnchanged{1, 1, 1, 0};
  if (!handL) handL = SceneNodeUtil::findChildByName(modelObj, CharacterBones::kLeftHand);
  if (!handR) handR = SceneNodeUtil::findChildByName(modelObj, CharacterBones::kRightHand);
  // Both hands are needed; with one missing no layer changes, not even those on the whole model.
  if (!handL || !handR) return;
  const auto wear = [level](int from, int resId, const Ref<SceneNode>& parent) {
    // Each call settles all layers, so a falling level also ends the higher ones. Level 2 wears
    // the hand effects, the star and the colour change, and stops those of levels 3 and 4.
    level >= from ? playRoleEffect(resId, parent) : stopRoleEffect(resId, parent);
  };
  wear(1, SaiYan1, handL);
  wear(1, SaiYan1, handR);
  level >= 1 ? SetStarEffect("star", {5, 5}) : CloseStarEffect();
  level >= 2 ? SetColorChangeEffect("hong2", kRed, kUnchanged, kUnchanged) : CloseColorChangeEffect();
  wear(3, SaiYan3, modelObj);
  wear(4, SaiYan4, modelObj);
}

// The texture goes to the model that is there when it comes, unless that layer has been changed or closed meanwhile.
void Character::Paint(int& order, std::string_view textureName,
                      std::function<void(Material&, const Ref<Texture>&)> apply) {
  // Each request takes the next number of its layer and compares it on arrival. A star asked for
  // as 1 and closed as 2 finds 2 when its texture comes, and is dropped. The counter is held by
  // reference to a field of this character, so WhenAlive has to guard the callback.
  const auto arrived = [this, &order, mine = ++order, apply = std::move(apply)](const Ref<Object>& asset) {
    const Ref<Texture> texture = dynamic_cast<Texture*>(asset.Get());
    if (texture && meshRendere && order == mine) apply(meshRendere->OwnMaterial(), texture);
  };
  AssetProxy::LoadDressAsync("texture/effect", textureName, WhenAlive(RefTo(this), arrived));
}

void Character::SetStarEffect(std::string_view textureName, Vector2 size, Color color) {
  Paint(starOrder_, textureName, [=](Material& material, const Ref<Texture>& texture) {
    // The switch is set together with the texture, so the old look stays until the load is done.
    material.Set("_UseStar", 1);
    material.Set("_StarTex", texture);
    material.textureScales.insert_or_assign("_StarTex", size);
    material.Set("_StarColor", color);
  });
}

void Character::CloseStarEffect() {
  // Counts even without a renderer; otherwise a texture still loading would switch the layer on
  // again after the close.
  ++starOrder_;
  if (meshRendere) meshRendere->OwnMaterial().Set("_UseStar", 0);
}

void Character::SetColorChangeEffect(std::string_view textureName, Color colorR, Color colorG, Color colorB) {
  // Has a counter of its own, so that changing the star doesn't cancel a colour change still
  // loading, nor the other way round.
  Paint(colorOrder_, textureName, [=](Material& material, const Ref<Texture>& texture) {
    material.Set("_UseColorChange", 1);
    material.Set("_ColorTex", texture);
    material.Set("_AreaRed", colorR);
    material.Set("_AreaGreen", colorG);
    material.Set("_AreaBlue", colorB);
  });
}

void Character::CloseColorChangeEffect() {
  ++colorOrder_;
  if (meshRendere) meshRendere->OwnMaterial().Set("_UseColorChange", 0);
}

void Character::playRoleEffect(int resId, const Ref<SceneNode>& parent) {
  const std::string name = std::to_string(resId);
  // The child node named after the effect's id marks it as requested. It exists before the effect
  // has loaded, so a second call meanwhile starts no second load.
  if (const auto slot = parent->Find(name)) {  // without a child it still loads
    if (slot->ChildCount() > 0) EffectController::Instance()->playEffect(slot->Child(0), false, 1);
    return;
  }
  EffectController::Instance()->playRoleEffect(resId, SceneNode::Make(name, parent), false);
}

void Character::stopRoleEffect(int resId, const Ref<SceneNode>& parent) {
  const auto slot = parent->Find(std::to_string(resId));
  if (!slot) return;
  // A loaded effect is stopped but stays in its slot, ready for playRoleEffect to play again.
  if (slot->ChildCount() > 0) return EffectController::stopEffectNow(slot->Child(0));
  // Taken off the parent first, so that a playRoleEffect right afterwards finds no slot of that
  // name and loads anew, even if the destruction waits.
  slot->SetParent({});
  Destroy(slot);  // what comes for it now is dropped
}

}  // namespace G
