#include "ui/helpers/Util_NAD.h"

#include "config/StaticGroup.h"
#include "config/records/NewItemPo.h"
#include "config/records/ResourcePo.h"
#include "engine/motion/Animator.h"
#include "features/shop/QuickBuyViewMediator.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "util/DebugUtil.h"
#include "util/Text.h"
#include "world/characters/SceneNodeFactory.h"

namespace G {

namespace {

// The parts of one weapon on their way to a model.
struct WeaponBinding {
  Ref<SceneNode> model;
  std::size_t missing;
  std::function<void()> bound, failed;

  void Attach(const Ref<SceneNode>& part, const Ref<SceneNode>& bone) {
    if (bone) {
      part->SetParent(bone, false);
      part->Transform().SetLocalPosition({});
      part->Transform().SetLocalRotation({});
      part->Transform().SetLocalScale(Vector3::One);
    } else {
      Destroy(part);
    }
    if (--missing == 0 && model && bound) bound();
  }
  void Fail() {
    if (const auto tell = std::exchange(failed, {}); tell && model) tell();
  }
};

}  // namespace

void Util_NAD::LogNad(std::string_view str) {
  if (ShowNADLog) DebugUtil::log("<color=green>" + std::string(str) + "</color>", DebugUtil::ERROR);
}

void Util_NAD::SHOW_QUICK_BUY_VIEW(int itemid, int num) {
  constexpr int kNoSource = 99;
  const auto item = Find<NewItemPo>(itemid);
  if (!item)
    return DebugUtil::log(Format("不能快捷购买！请策划检查物品ID：{0}的getways属性", itemid), DebugUtil::ERROR);
  const auto ways = text::Ints(item->getWay, '|');
  if (std::ranges::count(ways, kNoSource) == std::ssize(ways)) return Tip(21801694);
  QuickBuyViewMediator::getWaysIdByStr(itemid, num, item->getWay);
}

void Util_NAD::bindWeapon(const Ref<SceneNode>& go, int resId, std::function<void()> callBack,
                          std::function<void()> failed) {
  const auto parts = SceneNodeFactory::PartsOfWeapon(resId);
  const auto binding = New<WeaponBinding>(go, parts.size(), std::move(callBack), std::move(failed));
  if (parts.empty()) return binding->Fail();
  for (const auto& part : parts) {
    const auto bone = SceneNodeUtil::findChildByName(go, part->bonePath.Text());
    if (!bone && parts.size() == 1) {
      DebugUtil::log("没有找到绑点；请策划检查是否有这个节点：" + std::string(part->bonePath.Text()), DebugUtil::ERROR);
      return binding->Fail();
    }
    SceneNodeFactory::creatTemplate(
        part->id, [binding, bone](const Ref<SceneNode>& weapon) { binding->Attach(weapon, bone); },
        [binding] { binding->Fail(); });
  }
}

void Util_NAD::bindAnimationController(const Ref<SceneNode>& go, std::string_view path,
                                       std::function<void()> callBack) {
  const auto animator = go->Get<Animator>();
  if (!animator) return LogNad("物体没有状态机！");
  animator->alwaysAnimate = true;
  AssetProxy::LoadAnimatorAsync("", path, [animator, callBack = std::move(callBack)](const Ref<Object>& asset) {
    const Ref<AnimatorController> controller = dynamic_cast<AnimatorController*>(asset.Get());
    if (animator && controller) animator->controller = controller;
    if (callBack) callBack();
  });
}

}  // namespace G
