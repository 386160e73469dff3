#include "ui/dialogs/PopTips.h"

#include "config/helpers/ColorUtil.h"
#include "config/records/NewItemPo.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/FadeGroup.h"
#include "engine/canvas/UiRect.h"
#include "engine/scene/Clock.h"
#include "engine/widgets/Text.h"
#include "features/bag/FoodProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "features/pets/PetProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/EmberFacade.h"
#include "ui/UIManager.h"
#include "ui/UIViewLoader.h"
#include "util/Numbers.h"
#include "world/combat/GameCDMgr.h"

namespace G {

void Poptip::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(cg, "");
  b.Part(text, "Text");
}

void Poptip::Created() {
  Tween::Value([g = cg.Get()] { return g->alpha; }, [g = cg.Get()](float alpha) { g->alpha = alpha; }, 0.0f, 0.5f,
               {.delay = 2, .target = cg});
}

void PopTips::Queue(PoptipData tip) {
  if (m_popList.size() < kMostWaiting) m_popList.push_back(std::move(tip));
}

void PopTips::ShowPopTips(const Str& text) {
  if (!GameCDMgr::Instance().getGameCD(GameCDMgr::dungeonEndDelayCD)) Instance().Queue({.text = text.Text()});
}

void PopTips::ShowItems(int itemId, int num, bool ignoreLevel) {
  constexpr int kFood = 104;
  if (!ignoreLevel && !JudgeArriveLevel()) return;
  const auto item = Find<NewItemPo>(itemId);
  if (item && item->subType == kFood && FoodProxy::Instance().isInDrawAnima) return;
  if (!PetProxy::IsDrawing()) Instance().Queue({.itemId = itemId, .itemNum = num});
}

bool PopTips::JudgeArriveLevel() {
  const auto role = EmberFacade::Proxy<RoleInfoProxy>();
  return role && role->roleBaseInfo->level > 1;
}

void PopTips::update() {
  auto& tips = Instance();
  if (tips.m_popCD > 0) {
    --tips.m_popCD;
  } else if (!tips.m_popList.empty()) {
    const PoptipData next = std::move(tips.m_popList.front());
    tips.m_popList.pop_front();
    tips.m_popCD = ToInt(Round(static_cast<float>(Clock::TargetFrameRate()) * 0.3f));
    tips.Show(next);
  }
  tips.Rise();
}

void PopTips::Show(const PoptipData& tip) {
  constexpr int kTextOfPoint = 21801639, kTextOfItem = 21801640, kPoint = 3;
  constexpr float kMargins = 56;
  std::string text = tip.text;
  bool icon = false;
  if (tip.itemId != -1) {
    const auto item = Find<NewItemPo>(tip.itemId);
    if (!item) return;
    icon = item->type != kPoint;
    text = Format(KLocalization::GetLocalString(icon ? kTextOfItem : kTextOfPoint), tip.itemNum,
                  ColorUtil::GetColorStringByQualityBlack(item->name().Text(), item->quality));
  }

  if (!m_parent) {
    const auto layer = UIManager::GetCanvasLayer(CanvasLayerOption::System);
    if (!layer) return;
    m_parent = SceneNode::Make("PopTipsNode", RefTo(&layer->Node()));
  }
  const auto shown = UIViewLoader::LoadUIView<Poptip>("Template/Widget/PopTip");
  if (!shown) return;
  shown->Node().SetParent(m_parent, false);
  shown->Node().Transform().SetLocalPosition({0, 80, 0});
  shown->text->SetText(text);
  const float width = std::min(shown->text->PreferredWidth(), shown->text->Node().Rect()->Width()) + kMargins;
  shown->Node().Rect()->SetWidth(width);
  poptipList.push_back(shown);
  if (!icon) return;
  const auto cell = ItemCell::Create();
  cell->UpdateItemCell(tip.itemId);
  cell->Node().SetParent(RefTo(&shown->Node()), false);
  cell->Node().Transform().SetLocalPosition({-width / 2, 0, 0});
  cell->Node().Transform().SetLocalScale({0.5f, 0.5f, 1});
}

// The newest comes to rest; each older one keeps its distance above the next, and goes when it is pushed too far.
void PopTips::Rise() {
  std::erase_if(poptipList, [](const Ref<Poptip>& tip) { return !tip; });  // gone with their layer
  const auto height = [](const Ref<Poptip>& tip) { return tip->Node().Transform().LocalPosition().y; };
  for (auto i = poptipList.size(); i-- > 0;) {
    const auto tip = poptipList[i];
    const bool newest = i + 1 == poptipList.size();
    float y = newest ? std::min(height(tip), kRest) : height(tip);
    if (y < kRest) y += Clock::DeltaTime() * SPEED;
    if (y > kCrowded) tip->cg->alpha -= 0.15f;
    if (!newest) y = std::max(y, height(poptipList[i + 1]) + GAP);
    auto& place = tip->Node().Transform();
    place.SetLocalPosition({place.LocalPosition().x, y, place.LocalPosition().z});
    if (tip->cg->alpha > 0) continue;
    poptipList.erase(poptipList.begin() + static_cast<std::ptrdiff_t>(i));
    Destroy(RefTo(&tip->Node()));
  }
}

}  // namespace G
