// The part of Player that is seen: its body, weapons and wings.
#include "config/KLocalization.h"
#include "config/helpers/StringUtil.h"
#include "config/records/ResourcePo.h"
#include "engine/assets/Material.h"
#include "engine/motion/Animator.h"
#include "engine/space/Renderer.h"
#include "features/appearance/DressViewProxy.h"
#include "features/role/NewClanType.h"
#include "framework/Facade.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/helpers/KitLite.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "util/Text.h"
#include "world/characters/CharacterMgr.h"
#include "world/characters/Hero.h"
#include "world/characters/Horse.h"
#include "world/characters/SceneNodeFactory.h"
#include "world/combat/CharacterWrap.h"
#include "world/scene/SceneFunction.h"
#include "world/states/CharacterFsm.h"
#include "world/story/StoryMgr.h"

namespace G {

// A new body or weapon doesn't know of it.
static void KeepPose(const Player& player) {
  constexpr int kPose = CharacterStatusType::PLAY_ANIMATION;
  // Enter is called on the status itself, with no change of state, so the pose begins again on the
  // new parts.
  if (player._fsm && player.currentStatus() == kPose) player._fsm->GetStatus(kPose)->Enter();
}

void Player::AddModelObj(const Ref<SceneNode>& model, bool isCamera) {
  constexpr float kWeaponDelay = 0.1f;
  Character::AddModelObj(model, false);
  LoadClanAnimator();
  KeepPose(*this);
  // A disguise ends here: it gets no weapon, mount or wings, and LoadOkCallback stays unused. The
  // flag is the one that UpdateAvatar set, not the parameter.
  if (m_isCamera) return;
  if (characterWrap && characterVo->type != RoleType::STORY_ROLE) {
    // The wrap holds the acts of the model, so a new model needs it set up again.
    characterWrap->Dispose();
    characterWrap->Init(false, true);
  }
  // The name must be the one that Fields binds.
  if (characterVo->weaponAvatar > 0) CallLater("bindWeapon", kWeaponDelay);
  // The mount is asked for before the walk is resumed, so that one which is there at once takes
  // the steps.
  CheckMount();
  CheckWingPos();
  ResumeWalk();
  // The callback is taken out before it runs, so it runs once, and one that it sets itself is kept
  // for the next model.
  if (const auto loaded = std::exchange(LoadOkCallback, {})) loaded(this);
  IsLoadOk = true;
  const int clan = characterVo->clanId;
  if (!isCamera && (clan == NewClanType::CLAN_TYPE_EMEI || clan == NewClanType::CLAN_TYPE_WUDU)) SetMat();
}

// The model is hidden until it can move.
void Player::LoadClanAnimator() {
  modelObj->SetActive(false);
  const auto arrived = [this](const Ref<Object>& asset) {
    const Ref<AnimatorController> controller = dynamic_cast<AnimatorController*>(asset.Get());
    if (!controller) {
      return DebugUtil::log(Format("玩家职业的动画控制器加载失败 clanId:{0}", characterVo->clanId), DebugUtil::INFO);
    }
    // The controller goes on before the model is shown; if none arrives, the model stays hidden.
    if (animator) animator->controller = controller;
    modelObj->SetActive(true);
    const bool isHero = bool(As<Hero>());
    if (isHero) DoChangeTrailEffect();
    // The hero is judged by its hit points, others by the status they are already in. Either way
    // DIE is then forced, so that the new model lies down too.
    const bool lies = isHero ? !StoryMgr::isPlayingCG && characterVo->batHp == 0
                             : currentStatus() == CharacterStatusType::DIE;  // which has moved no model yet
    if (!lies) return;
    characterVo->state = RoleType::STATE_DIE;
    ChangeStatus(CharacterStatusType::DIE, true);
  };
  AssetProxy::LoadAssetAsyncById(NewClanType::GetClanAnimatorId(characterVo->clanId), WhenAlive(modelObj, arrived));
}

void Player::CheckMount() {
  if (characterVo->horseResourceId == 0 || !SceneController::curScenePo) return;
  // Where mounts are forbidden only the hero asks the server to let it down; for other players
  // nothing is requested.
  if (!SceneForbids(SceneFunction::Mounts)) {
    AddHorse();
  } else if (As<Hero>()) {
    RequestDisMountMyHorse();
  }
}

void Player::SetMat() {
  if (!meshRendere) return;
  meshRendere->SetMaterials({RefTo(&meshRendere->OwnMaterial())});
  meshRendere->SetEnabled(visibel);
}

void Player::UpdateAvatar(int modelAvatar, int weaponAvatar, int wingAvatar, bool isCamouflageState) {
  // Tells whether the wanted look differs from the record and stores it if so. A disguise is
  // stored as it came, while other looks go through the dress that the role has on.
  const auto change = [=](int& shown, int wanted, int dressId) {
    if (wanted == shown) return false;
    shown = isCamouflageState ? wanted : CharacterMgr::ParseAvatarAndDressId(wanted, dressId);
    return true;
  };
  m_isCamera = isCamouflageState;
  CharacterVo& vo = *characterVo;
  // The record first: a body that is at hand is set up inside its load.
  const bool body = modelAvatar != 0 && change(vo.modelAvatar, modelAvatar, vo.bodyDressId);
  const bool weapon = weaponAvatar != 0 && change(vo.weaponAvatar, weaponAvatar, vo.weaponDressId);
  const bool wing = change(vo.wingAvatar, wingAvatar, vo.wingDressId);
  if (body) LoadBody(isCamouflageState);
  if (weapon) bindWeapon();
  if (wing) AddBodyWing(vo.wingAvatar);
}

void Player::LoadBody(bool isCamouflageState) {
  constexpr int kDisguiseAnimator = 160008;
  const int body = characterVo->modelAvatar;
  // Several bodies may be loading at once. One that arrives after the record has moved on to
  // another is dropped by this test, whatever the order of arrival.
  const auto isWanted = [this, body] {  // the record names the body itself, or its dress does
    const CharacterVo& vo = *characterVo;
    return vo.modelAvatar == body || CharacterMgr::ParseAvatarAndDressId(vo.modelAvatar, vo.bodyDressId) == body;
  };
  const int moves = isCamouflageState ? kDisguiseAnimator : NewClanType::GetClanAnimatorId(characterVo->clanId);
  const auto arrived = [=, this](const Ref<Object>& asset) {
    if (!isWanted() || !SceneNodeFactory::AttachModel(this, asset, isCamouflageState)) return;
    KitLite::UpdatePlayerAniCtrl(animator, this, moves);
  };
  AssetProxy::LoadAssetAsyncById(body, WhenAlive(RefTo(this), arrived));
}

void Player::AddWeapon(int resId) {
  Destroy(goWeapon);
  Destroy(goWeaponLeft);
  // The count rises before the lookup, so even an id without a resource takes the old weapon away
  // and voids the pieces still loading.
  ++weaponOrder_;
  const auto weapon = AssetProxy::getResourcePo(resId);
  if (!weapon) return;
  const auto parts = StringUtil::SplitOften1(weapon->profab.Text());
  // One entry means a single model, and the weapon is passed as its own part. With two ids the
  // first is hung with index 0 and becomes goWeapon, the second with index 1 and becomes
  // goWeaponLeft.
  if (parts.size() < 2) return HangWeapon(*weapon, *weapon, 0);
  for (int i = 0; i < std::ssize(parts); ++i) {
    if (const auto part = AssetProxy::getResourcePo(text::Int(parts.at(i), 0))) HangWeapon(*weapon, *part, i);
  }
}

// A weapon in one piece is its own part.
void Player::HangWeapon(const ResourcePo& weapon, const ResourcePo& part, int index) {
  const auto bone = SceneNodeUtil::findChildByName(modelObj, part.bonePath.Text());
  if (!bone) {
    const Str name = KLocalization::GetLocalString(weapon.nameId);
    return DebugUtil::log(Format("{0} 武器骨骼节点：{1} 未找到", name, weapon.bonePath), DebugUtil::INFO);
  }
  // The two records are compared by address now, and just the result is captured: true when
  // AddWeapon passed the same record twice.
  const auto hang = [me = RefTo(this), bone, order = weaponOrder_, whole = &weapon == &part](
                        const Ref<SceneNode>& piece, int hand) {
    // The piece is thrown away if the player is gone, if its bone went with an old body, or if
    // another weapon has been asked for since.
    if (!me || !bone || order != me->weaponOrder_) return Destroy(piece);
    piece->SetParent(bone);
    piece->Transform().SetLocalPosition({});
    piece->Transform().SetLocalRotation({});
    if (hand == 0) me->goWeapon = piece;
    if (hand == 1) me->goWeaponLeft = piece;
    KeepPose(*me);
    if (me->isRidingHorse || !me->visibel) me->ShowOrHideWeapon(false);
    const auto dress = Facade::Proxy<DressViewProxy>();
    // In the dress window a weapon in one piece is shown again, but ShowOrHideWeapon still refuses
    // for a rider or a hidden role.
    if (whole && dress && dress->m_isViewOpen && !dress->clickHorse) me->ShowOrHideWeapon(true);
  };
  SceneNodeFactory::createWeapon(part.id, index, hang);
}

void Player::ShowOrHideWeapon(bool bol) {
  // Hiding passes at all times; showing needs a visible role on foot. HideWeapon takes the same
  // flag, so true there means shown.
  if (!bol || (visibel && !isRidingHorse)) HideWeapon(bol);
}

void Player::HideWeapon(bool bol) {
  if (goWeapon) goWeapon->SetActive(bol);
  if (goWeaponLeft) goWeaponLeft->SetActive(bol);
}

void Player::AddBodyWing(int effectId) {
  // The old wings go even if the new id has no resource. ClearWing also raises wingOrder_, so the
  // capture below holds the new count: if it went from 3 to 4 here and a later change makes it 5,
  // the wings made for 4 are destroyed on arrival.
  ClearWing();
  if (!AssetProxy::getResourcePo(effectId)) return;
  SceneNodeFactory::createWing(effectId, [me = RefTo(this), order = wingOrder_](const Ref<SceneNode>& wing) {
    if (!me || order != me->wingOrder_) return Destroy(wing);
    me->HangWing(wing);
  });
}

void Player::HangWing(const Ref<SceneNode>& wing) {
  constexpr float kOnMount = 1.5f;
  constexpr int kWindowLayer = 0, kSceneLayer = 11;
  const bool mounted = characterVo->horseResourceId > 0 && horse;
  float scale = 1;
  // On foot the scale is 1. On a mount it comes from the resource, or is 1.5 where that is missing
  // or gives no number. AddHorse sets the resource before LoadHorse calls CheckWingPos, so that
  // the wings find it.
  if (mounted) scale = horse->resourcePo ? text::Float(horse->resourcePo->dazzleScale, kOnMount) : kOnMount;
  wing->SetParent(mounted ? &horse->Node() : &Node());
  wing->Transform().SetLocalScale(Vector3::One * scale);
  wing->Transform().SetLocalPosition({});
  wing->Transform().SetLocalRotation({});
  wing->SetActive(visibel);
  // This has to be set before SetWingsLayer, which works on bodyEffect.
  bodyEffect = wing;
  const auto dress = Facade::Proxy<DressViewProxy>();
  SetWingsLayer(dress && dress->m_isViewOpen ? kWindowLayer : kSceneLayer);
}

void Player::ClearWing() {
  Destroy(bodyEffect);
  ++wingOrder_;
}

void Player::RemoveBodyWing() {
  ClearWing();
  characterVo->wingAvatar = 0;
}

void Player::CheckWingPos() {
  // The wings aren't moved but made anew, and HangWing then picks their parent and scale.
  if (characterVo->wingAvatar > 0) AddBodyWing(characterVo->wingAvatar);
}

void Player::SetWingsLayer(int layer) {
  if (As<Hero>()) SceneNodeUtil::SetSceneNodeChildLayer(bodyEffect, layer);
}

}  // namespace G
