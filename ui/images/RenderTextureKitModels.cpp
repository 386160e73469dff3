/*
 * Gets the models behind window pictures and hands each to a rig, whose camera draws it into a
 * texture. Most requests become an order with a key: Take returns none if the picture could be
 * served at once, otherwise the loader's callback passes the model to Fulfil. Dressed roles add
 * their rig before the load and serve it by key afterwards. The hero's likeness needs no order,
 * and a companion among a window's parts needs no rig. Loads may end after a window has closed, so
 * callbacks check what is still there.
 */
#include "config/records/ResourcePo.h"
#include "engine/assets/Texture.h"
#include "engine/motion/Animator.h"
#include "engine/motion/AudioSource.h"
#include "engine/scene/Layers.h"
#include "engine/space/Collider.h"
#include "engine/space/NavAgent.h"
#include "engine/space/Records.h"
#include "engine/widgets/TextureImage.h"
#include "features/role/NewClanType.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/helpers/KitLite.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "ui/helpers/Util_NAD.h"
#include "ui/images/RenderTextureKit.h"
#include "util/Format.h"
#include "util/Text.h"
#include "world/actions/CharacterEvent.h"
#include "world/characters/Hero.h"
#include "world/characters/MovableComp.h"
#include "world/characters/SceneNodeFactory.h"
#include "world/effects/ModelEffects.h"
#include "world/scene/SceneController.h"

namespace G {

namespace {

// Models that are put together for a rig.
struct RigModels {
  // Two slots that lean in front of the camera. The parts come into them one by one.
  static Ref<SceneNode> WeaponStand(const std::vector<Row<ResourcePo>>& parts) {
    const auto stand = SceneNode::Make("Weapon");
    const auto holder = SceneNode::Make("holder", stand);
    // The rig's camera takes its mask from the layer of the model's root, so the stand needs the
    // preview layer before Fulfil sees it.
    stand->SetLayer(RenderTextureKit::kLayer);
    ModelObjectSettingParams{{-0.49f, 0.64f, 0}, {50, 90, 90}}.Place(*holder);
    const auto weaponPos0 = SceneNode::Make("weaponPos0", holder), weaponPos1 = SceneNode::Make("weaponPos1", holder);
    for (int i = 0; i < std::ssize(parts); ++i) {
      const ResourcePo& part = *parts.at(i);
      // Part 1 gets the second slot and all others the first. A part 2 would thus join part 0, and
      // its distance would replace the one already set there.
      const auto& slot = i == 1 ? weaponPos1 : weaponPos0;
      if (!part.appearanceCameraDistance.Empty()) {
        const float distance = text::Float(part.appearanceCameraDistance);
        slot->Transform().SetLocalPosition({0, 0, distance});
      }
      SceneNodeFactory::createWeapon(part.id, i, [slot](const Ref<SceneNode>& piece, int) { PutInSlot(piece, slot); });
    }
    return stand;
  }

  // A copy that only stands there. It is stripped while it sleeps, so that nothing of it wakes as a second hero.
  static Ref<SceneNode> LikenessOf(Hero& hero) {
    const auto cradle = SceneNode::Make("Likeness");
    cradle->SetActive(false);
    const auto copy = SceneNode::Copy(RefTo(&hero.Node()), cradle);
    const std::initializer_list<Ref<Component>> living = {copy->Below<Hero>(true),
                                                          copy->Below<CapsuleCollider>(true),
                                                          copy->Below<CharacterEvent>(true),
                                                          copy->Below<NavAgent>(true),
                                                          copy->Below<MovableComp>(true),
                                                          copy->Below<AudioSource>(true),
                                                          copy->Below<MotionGhostEffect>(true)};
    for (const auto& component : living) Destroy(component);
    // The copy leaves the cradle first, as destroying a node takes its children along. Outside it
    // the copy can wake, so the hero's components must go before this.
    copy->SetParent({});
    Destroy(cradle);
    if (const auto animator = copy->Below<Animator>(true)) animator->Play("idle");
    return copy;
  }

  // A companion rests when the state that it plays has run once.
  static Routine RestAfterState(Ref<Animator> animator, RenderTextureKit::Action callback) {
    // The length is read before the wait, so it belongs to the state that plays now. The model may
    // vanish during the wait, hence the check; the callback runs in either case.
    co_await Seconds(animator->State().length);
    if (animator) animator->Play("Idle");
    if (callback) callback();
  }

  static Routine AttackOnce(Ref<Animator> animator, RenderTextureKit::Action callback) {
    animator->Play("atk01");
    // Advancing by no time lets Play take hold, so that RestAfterState, a frame later, waits for
    // the length of the attack and not of an earlier state.
    animator->Advance(0);
    co_await NextFrame();
    if (animator) co_await RestAfterState(animator, std::move(callback));
  }

 private:
  static void PutInSlot(const Ref<SceneNode>& part, const Ref<SceneNode>& slot) {
    // The stand may be gone before its part has loaded. Otherwise the parent is set before Place,
    // which writes local values, and the layer is set here because the part missed the stand's own
    // setup.
    if (!slot) return Destroy(part);
    part->SetParent(slot);
    ModelObjectSettingParams().Place(*part);
    RenderTextureKit::SetLayer(part);
  }
};

}  // namespace

void RenderTextureKit::SetNpcRenderTexture(int npcModel, Vector2 size, const CameraSettingParams& cameraSettings,
                                           const ModelObjectSettingParams& modelSettings,
                                           const Ref<TextureImage>& image) {
  const auto order =
      Take({Format("NPC_({0}, {1})|{2}", size.x, size.y, npcModel), image, size, cameraSettings, modelSettings});
  if (!order) return;
  SceneNodeFactory::creatTemplate(npcModel, [this, order](const Ref<SceneNode>& npc) {
    // The layer comes first, because the rig reads it from the model to decide what its camera
    // draws.
    SetLayer(npc);
    Fulfil(order, npc);
  });
}

void RenderTextureKit::SetRoleRenderTexture(int roleModel, int dressID, std::string_view horseModelID, int clan,
                                            int gender, Vector2 size, const CameraSettingParams& cameraSettings,
                                            const ModelObjectSettingParams& modelSettings, const Ref<TextureImage>& img,
                                            int clearFlag) {
  const auto order =
      Take({RoleKey(roleModel, horseModelID, size, dressID), img, size, cameraSettings, modelSettings, clearFlag});
  if (!order) return;
  const auto mountId = horseModelID.empty() ? std::nullopt : std::optional(text::Int(horseModelID));
  SceneNodeFactory::createUIRole(roleModel, clan, gender, {}, {}, [this, order, mountId](const Ref<SceneNode>& role) {
    if (mountId) return SeatOnMount(order, role, *mountId);
    Fulfil(order, role);
  });
}

// Chains two loads: the role has come, the mount is fetched now, and Fulfil gets the mount with
// the role below it as one model. The order's placement thus moves both together.
void RenderTextureKit::SeatOnMount(const Ptr<Order>& order, const Ref<SceneNode>& role, int mountId) {
  // Meanwhile the rider waits out of sight, where no change of scenes takes it away.
  role->SetActive(false);
  role->SetParent(RefTo(&Node()));
  const auto seat = [this, order, role, mountId](const Ref<SceneNode>& mount) {
    constexpr Vector3 kUsualSeat{-0.18f, -0.42f, 0};
    const auto spine = SceneNodeUtil::findChildByName(mount, "Bip001 Spine");
    const Cell ownSeat = AssetProxy::getResourcePo(mountId)->horsePos;
    role->SetParent(spine ? spine : mount);
    // The world rotation is reset after the change of parent, so the tilt of the bone doesn't pass
    // to the rider. The seat is local to that parent: a record with "-0.2|-0.5|0" gives those
    // three coordinates.
    role->Transform().SetRotation({});
    role->Transform().SetLocalPosition(ownSeat.Empty() ? kUsualSeat : KitLite::ParseVector3(ownSeat.Text(), '|'));
    role->SetActive(true);
    if (const auto animator = role->Below<Animator>()) animator->SetBool("RidingIdle", true);
    Fulfil(order, mount);
  };
  SceneNodeFactory::creatTemplate(mountId, seat, [role] { Destroy(role); });
}

void RenderTextureKit::SetHorseModelTexture(int roleModel, int dressID, std::string_view horseModelID, Vector2 size,
                                            const CameraSettingParams& cameraSettings,
                                            const ModelObjectSettingParams& modelSettings, const Ref<TextureImage>& img,
                                            int clearFlag) {
  img->SetColor(Color::White);
  const auto order =
      Take({RoleKey(roleModel, horseModelID, size, dressID), img, size, cameraSettings, modelSettings, clearFlag});
  if (!order || horseModelID.empty()) return;
  SceneNodeFactory::creatTemplate(text::Int(horseModelID), [this, order](const Ref<SceneNode>& mount) {
    // The kit's own node moves, with all that hangs below it. The position is absolute, so further
    // mounts don't push it farther.
    if (Fulfil(order, mount)) Node().Transform().SetLocalPosition({0, 0, -1000});
  });
}

// Its rig is there before the model, so that a team's equal looks are loaded once.
void RenderTextureKit::SetRoleRTWithDressAndWeapon(int roleModel, int dressID, int weaponId, int clan, int gender,
                                                   Vector2 size, const CameraSettingParams& cameraSettings,
                                                   const ModelObjectSettingParams& modelSettings,
                                                   const Ref<TextureImage>& img) {
  const auto order =
      Take({Format("{0}_({1}, {2})|{3}|{4}|{5}", kDressedRole, size.x, size.y, roleModel, weaponId, dressID), img, size,
            cameraSettings, modelSettings});
  if (!order) return;
  const Rig rig = AddRig(*order, {});
  // A rig that was disposed of has lost its m_Parent. The check keeps this from releasing a newer
  // rig made since under the same key.
  const auto giveUp = [this, order, rig] {
    if (rig->m_Parent) Release([&](const std::string& key, int) { return key == order->key; });
  };
  const auto dress = [=, this](const Ref<SceneNode>& role) {
    // Both tests are needed: DressRole looks the rig up by key and expects to find it, and a role
    // that no picture awaits is dropped with its empty rig.
    if (rig->m_Parent && IsAwaited(order->key)) return DressRole(*order, role, clan, dressID, weaponId);
    Destroy(role);
    giveUp();
  };
  SceneNodeFactory::createUIRole(roleModel, clan, gender, {}, {}, dress, giveUp);
}

void RenderTextureKit::DressRole(const Order& order, const Ref<SceneNode>& role, int clan, int dressID, int weaponId) {
  const Rig rig = m_DictRenderObj.at(order.key);
  SetLayer(role);
  if (dressID != 0) Destroy(role->Below<DetailSwitcher>(true));
  rig->Adopt(role);
  // Adopt resets the placement, so the order's settings have to follow it. The next line then
  // replaces the angles alone: an order with 180 degrees about y ends at 15 but keeps its position
  // and scale.
  rig->UpdateModelObjectSettingParams(order.model);
  role->Transform().SetLocalEuler({0, DefaultRoleModelRotationY, 0});
  // The pictures are served from this callback, not before. It copies the key because the order
  // may be gone by then.
  KitLite::UpdateModelAniCtrl(role, NewClanType::GetClanAnimatorId(clan), [this, key = order.key] { Serve(key); });
  const auto armed = [role] { SetLayer(role); };
  if (weaponId >= 1) Util_NAD::bindWeapon(role, weaponId, armed, armed);
}

void RenderTextureKit::SetWeaponRenderTexture(int resource, const Ref<TextureImage>& img) {
  // Half the height seen is 0.8, so the picture covers 1.6 units from top to bottom. The camera's
  // usual offset is cleared, and its z comes from the parts below, where a later part with a value
  // overrides an earlier one.
  const auto order = Take(
      {.key = Format("Role_Weapon{0}", resource),
       .image = img,
       .size = {300, 300},
       .camera = {.FieldOfView = 40, .mode = CameraSettingParams::kOrthographic, .size = 0.8f, .LocalPosition = {}},
       .model = {.LocalEulerAngles = {0, 45, 0}},
       .clearFlag = kWeaponsAndCompanions});
  if (!order) return;
  const auto parts = SceneNodeFactory::PartsOfWeapon(resource);
  if (parts.empty()) return;
  for (const auto& part : parts) {
    if (!part->appearanceCameraHeight.Empty())
      order->camera.LocalPosition.z = text::Float(part->appearanceCameraHeight);
  }
  Fulfil(order, RigModels::WeaponStand(parts));
}

void RenderTextureKit::SetQTRoleRenderTexture(Vector2 size, int roleModel, const CameraSettingParams& cameraSettings,
                                              const ModelObjectSettingParams& modelSettings,
                                              const Ref<TextureImage>& image, Action callback) {
  const auto order = Take({Format("QTRole_({0}, {1})|{2}", size.x, size.y, roleModel), image, size, cameraSettings,
                           modelSettings, kWeaponsAndCompanions});
  if (!order) return;
  SceneNodeFactory::creatTemplate(roleModel, [=, this](const Ref<SceneNode>& companion) {
    if (!Fulfil(order, companion)) return;
    companion->Add<AniVoidEvent>();
    const auto animator = companion->Below<Animator>(true);
    animator->Advance(0);
    animator->SetTrigger("atk01");
    StartRoutine(RigModels::RestAfterState(animator, callback));
    animator->Play("atk01");  // a trigger changes no state by itself
  });
}

Ref<RenderTexture> RenderTextureKit::GetSelfRoleRenderTexture(Vector3 size, const CameraSettingParams& cameraSettings,
                                                              const ModelObjectSettingParams& modelSettings) {
  // The third number tells keys apart but doesn't reach the texture: (300, 400, 0) and (300, 400,
  // 1) give two rigs, both 300 by 400.
  const std::string key = Format("SelfRole_({0}, {1}, {2})", size.x, size.y, size.z);
  Rig rig = GetRoleRenderObjectByKey(key);
  if (!rig) {
    const auto hero = SceneController::CurrentHero();
    if (!hero) return {};
    rig = AddRig({.key = key, .size = {size.x, size.y}}, RigModels::LikenessOf(*hero));
  }
  UpdateSettings(rig, cameraSettings, modelSettings);
  return rig->m_RT;
}

void RenderTextureKit::CreateModelOnUI(const Ref<SceneNode>& parent, int roleModel, Vector3 pos, Action callback) {
  SceneNodeFactory::creatTemplate(roleModel, [=](const Ref<SceneNode>& companion) {
    // The window may have closed during the load, and the companion would then stay in the scene
    // without an owner.
    if (!parent) return Destroy(companion);
    SceneNodeUtil::SetSceneNodeChildLayer(companion, LayerNumber("UI"));
    companion->SetParent(parent);
    ModelObjectSettingParams{pos, {0, 180, 0}, {200, 200, 200}}.Place(*companion);
    companion->Add<AniVoidEvent>();
    GetInstance()->StartRoutine(RigModels::AttackOnce(companion->Below<Animator>(true), callback));
  });
}

}  // namespace G
