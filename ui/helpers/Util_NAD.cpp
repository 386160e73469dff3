/*
 * Mixes text helpers, item and money lookups and the loading of weapons and animators onto models.
 * The lookups pass straight on to the proxies. Loading is asynchronous: a weapon's parts share one
 * binding that counts them down and reports once, and an animator is checked again when its asset
 * arrives.
 */
#include "ui/helpers/Util_NAD.h"

#include "config/KLocalization.h"
#include "config/StaticGroup.h"
#include "config/records/NewItemPo.h"
#include "config/records/ResourcePo.h"
#include "engine/core/Utf8.h"
#include "engine/motion/Animator.h"
#include "engine/widgets/Button.h"
#include "features/items/ItemProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "features/shop/QuickBuy.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/Numeral.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "ui/input/PointerClickListener.h"
#include "ui/widgets/OpenSources.h"
#include "util/DebugUtil.h"
#include "util/Lists.h"
#include "util/Text.h"
#include "world/characters/SceneNodeFactory.h"

namespace G {

namespace {

// The parts of one weapon on their way to a model.
struct WeaponBinding {
  Ref<SceneNode> model;
  // Starts at the number of parts and drops with each one that arrives, whether it found a bone or
  // not.
  std::size_t missing;
  // Either may be empty, in which case nobody is told.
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
    // A part that failed to load never gets here, so the count stays above zero and `bound` isn't
    // called for an incomplete weapon.
    if (--missing == 0 && model && bound) bound();
  }
  void Fail() {
    // Taking the callback out leaves it empty, so with two failing parts only the first one tells.
    if (const auto tell = std::exchange(failed, {}); tell && model) tell();
  }
};

int CountChinese(std::string_view text) {
  int count = 0;
  for (std::size_t at = 0; at < text.size();) {
    const char32_t character = engine::NextCharacter(text, at);
    // The range is U+4E00 to U+9FA5. Punctuation such as "，" lies outside it and doesn't count.
    count += character >= U'一' && character <= U'龥';
  }
  return count;
}

}  // namespace

void Util_NAD::LogNad(std::string_view str) {
  // With the flag off, as it is at first, the fallbacks below happen without a trace.
  if (ShowNADLog) DebugUtil::log("<color=green>" + std::string(str) + "</color>", DebugUtil::ERROR);
}

std::string Util_NAD::NumToChinese(int index) {
  if (index >= 0 && index <= 9) return Numeral(index);
  LogNad(Format("没有找到这个数字对应的汉子:{0}", index));
  return std::to_string(index);
}

std::string Util_NAD::NumToRome(int index) {
  static constexpr std::array kNumerals{"〇", "I", "II", "III", "IV", "V", "VI", "VII", "VIII", "IX"};
  // The index is the place in the array: 4 gives "IV", while 10 is logged and comes back as "10".
  if (index >= 0 && index < std::ssize(kNumerals)) return kNumerals.at(index);
  LogNad(Format("没有找到这个数字对应的罗马文字:{0}", index));
  return std::to_string(index);
}

std::string Util_NAD::SetStringColor(std::string_view content, std::string_view colorStr) {
  return Format("<color=#{0}>{1}</color>", colorStr, content);
}

std::string Util_NAD::LineFeed(std::string str) { return text::WithLineBreaks(std::move(str)); }
bool Util_NAD::IsHasCHZN(std::string_view inputData) { return CountChinese(inputData) > 0; }
// Both sides count characters and not bytes, as a Chinese character takes three bytes in UTF-8.
// Empty text gives 0 == 0 and so passes.
bool Util_NAD::IsAllCN(std::string_view input) { return CountChinese(input) == engine::CountCharacters(input); }

std::string Util_NAD::GetHeadIconByClan(int clan) {
  // The third clan has no head of its own.
  static constexpr std::array kHeads{"new_head_xueshan", "new_head_tangmen", "new_head_emei",
                                     "new_head_shaolin", "new_head_emei",    "new_head_wudu"};
  // Clans count from 1: clan 4 gives the fourth entry, "new_head_shaolin", and 0 or 7 give empty
  // text.
  return clan >= 1 && clan <= std::ssize(kHeads) ? At1(kHeads, clan) : "";
}

void Util_NAD::SetGOLayer(const Ref<SceneNode>& go, std::string_view layerName) {
  SceneNodeExtension::SetLayerIncludeChildren(go, layerName);
}

int Util_NAD::GetItemNumByItemID(int itemid) { return ItemProxy::Instance()->GetParcelItemNumByID(itemid); }
int Util_NAD::GetMoneyNumByType(int ResourceTypeID) { return ResourcePointProxy::Instance()->getPoint(ResourceTypeID); }
bool Util_NAD::canPutinBackpack() { return ItemProxy::Instance()->canPutinBackpack(true); }

void Util_NAD::SetItemCellViewOnClick(const Ref<SceneNode>& go, int id, int CostNum) {
  // Worked out here and kept by the click. With a cost of 5 and 2 in the bag it is 3; with 8 in
  // the bag, 5 - 8 = -3 is raised to 1.
  const int missing = std::max(CostNum - GetItemNumByItemID(id), 1);
  // Handlers the button already has would otherwise still answer the click.
  if (const auto button = go->Get<Button>()) button->clicked.RemoveAll();
  Click(go, [id, missing] { OpenSources(id, missing); });
}

void Util_NAD::SHOW_QUICK_BUY_VIEW(int itemid, int num) {
  constexpr int kNoSource = 99;
  const auto item = Find<NewItemPo>(itemid);
  if (!item)
    return DebugUtil::log(Format("不能快捷购买！请策划检查物品ID：{0}的getways属性", itemid), DebugUtil::ERROR);
  const auto ways = text::Ints(item->getWay, '|', text::Bad::Skip);
  // True when every way is the one for no source, as in "99|99", and also when there are no ways,
  // since then 0 == 0. "3|99" goes on to the offer.
  if (std::ranges::count(ways, kNoSource) == std::ssize(ways)) return Tip(21801694);
  getWaysIdByStr(itemid, num, item->getWay);
}

void Util_NAD::bindWeapon(const Ref<SceneNode>& go, int resId, std::function<void()> callBack,
                          std::function<void()> failed) {
  const auto parts = SceneNodeFactory::PartsOfWeapon(resId);
  // The full count is set before the first load starts, so a part that comes at once can't bring
  // it to zero early. The load callbacks share the binding and keep it alive.
  const auto binding = New<WeaponBinding>(go, parts.size(), std::move(callBack), std::move(failed));
  if (parts.empty()) return binding->Fail();
  for (const auto& part : parts) {
    const auto bone = SceneNodeUtil::findChildByName(go, part->bonePath.Text());
    // A weapon of one part has nothing to show without its bone, so it fails before anything is
    // loaded. With several parts, one without a bone is loaded, destroyed and counted, and the
    // others still appear.
    if (!bone && parts.size() == 1) {
      DebugUtil::log("没有找到绑点；请策划检查是否有这个节点：" + std::string(part->bonePath.Text()), DebugUtil::ERROR);
      return binding->Fail();
    }
    SceneNodeFactory::creatTemplate(
        part->id, [binding, bone](const Ref<SceneNode>& weapon) { binding->Attach(weapon, bone); },
        [binding, id = part->id] {
          LogNad(Format("没有找到武器ID：{0}", id));
          binding->Fail();
        });
  }
}

void Util_NAD::bindAnimationController(const Ref<SceneNode>& go, std::string_view path,
                                       std::function<void()> callBack) {
  const auto animator = go->Get<Animator>();
  if (!animator) return LogNad("物体没有状态机！");
  animator->alwaysAnimate = true;
  // The load may outlast the model, so the animator is tested again when the asset arrives.
  AssetProxy::LoadAnimatorAsync("", path, [animator, callBack = std::move(callBack)](const Ref<Object>& asset) {
    // The cast gives null for a missing asset as well as for one of another type. The animator
    // then keeps the controller it has.
    const Ref<AnimatorController> controller = dynamic_cast<AnimatorController*>(asset.Get());
    if (animator && controller) animator->controller = controller;
    if (callBack) callBack();
  });
}

}  // namespace G
