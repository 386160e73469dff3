/*
 * Loads models and hands copies of them to callbacks: figures for windows, weapons, wings and
 * effects. A model asked for by id goes from LoadAt, which places the copy, through creatTemplate
 * to LooseModel::Copying, which makes the copy or reports the failure. Wrappers around the
 * caller's callback add what each kind needs, such as a parent or an animator controller. The rest
 * works out ids, weapon parts and face textures from the config rows.
 */
#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/DressPo.h"
#include "config/records/ResourcePo.h"
#include "engine/assets/Material.h"
#include "engine/assets/Texture.h"
#include "engine/canvas/UiRect.h"
#include "engine/motion/Animator.h"
#include "engine/space/Records.h"
#include "engine/space/Renderer.h"
#include "features/appearance/widgets/WingEffect.h"
#include "features/quests/FlyShoes.h"
#include "features/role/NewClanType.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/previews/ModelVariable.h"
#include "util/Text.h"
#include "world/characters/CharacterMgr.h"
#include "world/characters/SceneNodeFactory.h"
#include "world/combat/TweenEffectController.h"
#include "world/scene/SceneItemRootController.h"

namespace G {

namespace {

// Models that belong to no character.
struct LooseModel {
  using Made = SceneNodeFactory::Made;

  // What hands a copy of the loaded model on, if one came.
  static AssetProxy::Loaded Copying(Made made, std::function<void()> failed = {}) {
    // An asset that is missing or is no SceneNode counts as a failure. Receivers get a copy and
    // not the loaded source, so they may move, reparent or destroy it.
    return [made = std::move(made), failed = std::move(failed)](const Ref<Object>& asset) {
      if (const Ref<SceneNode> source = dynamic_cast<SceneNode*>(asset.Get())) return made(SceneNode::Copy(source));
      if (failed) failed();
    };
  }

  static void LoadAt(int resId, Vector3 pos, Quaternion qua, Made made, std::function<void()> failed = {}) {
    const auto place = [=](const Ref<SceneNode>& model) {
      model->Transform().SetPosition(pos);
      model->Transform().SetRotation(qua);
      made(model);
    };
    SceneNodeFactory::creatTemplate(resId, place, std::move(failed));
  }

  // Without a particle root the effect is still handed on, with its parent and position left as
  // they were. An empty callback is allowed.
  static Made AmongParticles(Made made) {
    return [made = std::move(made)](const Ref<SceneNode>& effect) {
      if (const auto root = SceneItemRootController::getRootByType(SceneItemRootType::Particle)) {
        effect->SetParent(root);
        effect->Transform().SetLocalPosition({});
      }
      if (made) made(effect);
    };
  }

  // In a window a role is always near. Its hair and clothes swing once it has been put in its place.
  static void ReadyForWindow(const Ref<SceneNode>& model) {
    if (const auto switcher = model->Below<DetailSwitcher>(true)) switcher->SetEnabled(false);
    // The timer runs on TweenEffectController, not on the model, so WhenAlive has to drop the work
    // if the model goes within the half second.
    After(TweenEffectController::Instance(), 0.5f, WhenAlive(model, [model] {
            for (const auto& bone : model->GetAll<SpringBone>()) bone->SetEnabled(true);
          }));
  }
};

}  // namespace

// With the pieces 11 and 12, gendar 1 gives 11 and any other value gives 12. Fewer than two pieces
// give modelAvatar back unchanged. A chosen piece that is no number gives none, which createUIRole
// treats as a failure.
std::optional<int> SceneNodeFactory::ModelOfGender(int modelAvatar, int gendar) {
  const auto row = AssetProxy::getResourcePo(modelAvatar);
  const auto ids = StringUtil::SplitOften1(row ? row->profab.Text() : "");
  return ids.size() < 2 ? modelAvatar : text::TryInt(ids.at(gendar == 1 ? 0 : 1));
}

void SceneNodeFactory::createUIRole(int modelAvatar, int clan, int gendar, Vector3 pos, Quaternion qua, Made callback,
                                    std::function<void()> failed) {
  const auto resId = ModelOfGender(modelAvatar, gendar);
  if (!resId) {
    DebugUtil::log(Format("角色模型配置错误 modelAvatar:{0}", modelAvatar), DebugUtil::INFO);
    if (failed) failed();
    return;
  }
  const auto ready = [clan, callback = std::move(callback)](const Ref<SceneNode>& model) {
    // The controller loads separately, so callback may get the model before its moves have
    // arrived. The animator is tested on arrival because the window may have destroyed the model
    // by then.
    AssetProxy::LoadAssetAsyncById(
        NewClanType::GetClanAnimatorId(clan), [animator = model->Get<Animator>()](const Ref<Object>& asset) {
          const Ref<AnimatorController> controller = dynamic_cast<AnimatorController*>(asset.Get());
          if (animator && controller) animator->controller = controller;
        });
    LooseModel::ReadyForWindow(model);
    callback(model);
  };
  LooseModel::LoadAt(*resId, pos, qua, ready, std::move(failed));
}

void SceneNodeFactory::createUIRole(const Ptr<ModelVariable>& mv,
                                    std::function<void(const Ptr<ModelVariable>&)> callback,
                                    const Ref<Component>& view) {
  const int resId = CharacterMgr::ParseAvatarAndDressId(mv->ModelAvatar, mv->bodyDressId);
  LooseModel::LoadAt(resId, {}, {}, [=](const Ref<SceneNode>& model) {
    // The copy already exists at this point, so it has to be destroyed when the view has gone, or
    // it would stay behind without an owner. A failed load calls nothing.
    if (!view) return Destroy(model);
    LooseModel::ReadyForWindow(model);
    mv->Model = model;
    callback(mv);
  });
}

void SceneNodeFactory::creatTemplate(int resId, Made callback, std::function<void()> failed) {
  AssetProxy::LoadAssetAsyncById(resId, LooseModel::Copying(std::move(callback), std::move(failed)));
}

std::vector<Row<ResourcePo>> SceneNodeFactory::PartsOfWeapon(int resId) {
  const auto weapon = AssetProxy::getResourcePo(resId);
  if (!weapon) return {};
  const auto ids = StringUtil::SplitOften1(weapon->profab);
  if (ids.size() < 2) return {weapon};
  std::vector<Row<ResourcePo>> parts;
  for (const std::string& id : ids) {
    // One missing row empties the whole result, so a caller does not get half a weapon: ids 11 and
    // 12 give two rows, or none if 12 is missing.
    if (!parts.emplace_back(AssetProxy::getResourcePo(text::Int(id, 0)))) return {};
  }
  return parts;
}

void SceneNodeFactory::createWeapon(int resId, int index, std::function<void(const Ref<SceneNode>&, int)> callback) {
  LooseModel::LoadAt(resId, {}, {}, [=](const Ref<SceneNode>& weapon) { callback(weapon, index); });
}

void SceneNodeFactory::createWing(int resId, Made callback) {
  // The callback gets the new wing node, with the model hanging below it. The effect is given its
  // model before startAnimation is called.
  LooseModel::LoadAt(resId, {}, {}, [callback = std::move(callback)](const Ref<SceneNode>& model) {
    const auto wing = SceneNode::Make("wing");
    const auto effect = wing->Add<WingEffect>();
    model->SetActive(true);
    model->SetParent(wing);
    effect->effect = model;
    effect->startAnimation(0);
    callback(wing);
  });
}

// 4321 gives {1, 2, 3, 4}, and 21 gives {1, 2, 0, 0}. Digits beyond the fourth are dropped.
std::array<int, 4> SceneNodeFactory::GetFaceIds(int faceId) {
  return {faceId % 10, faceId / 10 % 10, faceId / 100 % 10, faceId / 1000 % 10};
}

void SceneNodeFactory::UpdateFaceByIndex(int dressId, int matIndex, int faceId, const Ref<SceneNode>& model) {
  const auto dress = Find<DressPo>(dressId);
  const auto skin = SkinOf(model);
  if (!dress || !skin) return;
  auto materials = skin->SharedMaterials();
  // This also guards the sort below: past it there is at least one material, so begin() + 1 is
  // valid.
  if (matIndex < 0 || matIndex >= std::ssize(materials)) return;
  // The first is the body; those of the face are counted by name.
  std::ranges::sort(materials.begin() + 1, materials.end(), {}, [](const Ref<Material>& one) { return one->name; });

  // A textureid of 12_3 with face 5 loads 12_face_5 from texture/face/12. Face 0 loads the same
  // texture as face 1.
  const std::string base = StringUtil::Split(dress->textureid.Text(), '_').front();
  AssetProxy::LoadDressAsync("texture/face/" + base, Format("{0}_face_{1}", base, faceId == 0 ? 1 : faceId),
                             [material = materials.at(matIndex)](const Ref<Object>& asset) {
                               material->Set("_MainTex", RefTo(dynamic_cast<Texture*>(asset.Get())));
                             });
}

void SceneNodeFactory::createEffect(int resId, Made callback) {
  creatTemplate(resId, LooseModel::AmongParticles(std::move(callback)));
}

void SceneNodeFactory::createEffect(std::string_view folderPath, std::string_view fileName, Made callback,
                                    std::function<void()> failed) {
  AssetProxy::LoadEffectAsync(folderPath, fileName,
                              LooseModel::Copying(LooseModel::AmongParticles(std::move(callback)), std::move(failed)));
}

Ref<FlyShoes> SceneNodeFactory::AddFlyShoeObj(const Ref<SceneNode>& parent) {
  const auto button = SceneNode::Copy(ResourcesMgr::Load<SceneNode>(FlyShoes::kTemplate), parent);
  button->NeedRect().SetAnchored3D({80, 0, 0});
  return button->Get<FlyShoes>();
}

Ref<Renderer> SceneNodeFactory::SkinOf(const Ref<SceneNode>& model) {
  // No model gives no renderer, so UpdateFaceByIndex can pass its model on without a check of its
  // own.
  if (!model) return {};
  for (const auto& renderer : model->AllBelow<Renderer>(true)) {
    if (renderer->kind == Renderer::Kind::Skinned) return renderer;
  }
  return {};
}

}  // namespace G
