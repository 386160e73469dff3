/*
 * Queues short tips and floats them one by one. Text and item tips enter m_popList; update counts
 * down m_popCD, hands the front entry to Show, which builds a Poptip, and then lets Rise place
 * what is on screen. A tip ends in Rise when its alpha is used up, be it by its own tween or by
 * being pushed too high.
 */
#include "ui/dialogs/PopTips.h"

#include "config/define/CommonEnum.h"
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
#include "ui/dialogs/Floats.h"
#include "util/Numbers.h"
#include "world/combat/GameCDMgr.h"

namespace G {

void Poptip::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(cg, "");
  b.Part(text, "Text");
}

void Poptip::Created() {
  // Stays for 2 seconds, then fades to 0 within half a second; Rise destroys it after that.
  Tween::Value([g = cg.Get()] { return g->alpha; }, [g = cg.Get()](float alpha) { g->alpha = alpha; }, 0.0f, 0.5f,
               {.delay = 2, .target = cg});
}

void PopTips::Queue(PoptipData tip) {
  // With 20 waiting, a further tip is dropped and the earlier ones keep their turn.
  if (m_popList.size() < kMostWaiting) m_popList.push_back(std::move(tip));
}

void PopTips::ShowPopTips(const Str& text) {
  if (!GameCDMgr::Instance().getGameCD(GameCDMgr::dungeonEndDelayCD)) Instance().Queue({.text = text.Text()});
}

void PopTips::ShowItems(int itemId, int num, bool ignoreLevel) {
  // Without role data, or at level 1, item tips are dropped unless ignoreLevel is set.
  if ((ignoreLevel || JudgeArriveLevel()) && !IsBeingDrawn(itemId)) {
    Instance().Queue({.itemId = itemId, .itemNum = num});
  }
}

bool PopTips::IsBeingDrawn(int itemId) {
  const auto item = Find<NewItemPo>(itemId);
  const bool isFood = item && item->subType == CommonEnum::PropSubType::Food;
  // A pet draw holds back every item, a food draw only food.
  return PetProxy::IsDrawing() || (isFood && FoodProxy::Instance().isInDrawAnima);
}

bool PopTips::JudgeArriveLevel() {
  const auto role = EmberFacade::Proxy<RoleInfoProxy>();
  return role && role->roleBaseInfo->level > 1;
}

void PopTips::update() {
  constexpr float kApart = 0.3f;
  auto& tips = Instance();
  std::erase_if(tips.poptipList, [](const Ref<Poptip>& tip) { return !tip; });  // gone with their layer
  if (tips.m_popCD > 0) {
    --tips.m_popCD;
  } else if (!tips.m_popList.empty()) {
    const PoptipData next = std::move(tips.m_popList.front());
    tips.m_popList.pop_front();
    // The pause is counted in frames: at a target of 60 a second, 60 * 0.3 gives 18.
    tips.m_popCD = ToInt(Round(static_cast<float>(Clock::TargetFrameRate()) * kApart));
    tips.Show(next);
  }
  tips.Rise();
}

void PopTips::Show(const PoptipData& next) {
  constexpr int kPoint = 3, kOfPoint = 21801639, kOfItem = 21801640;
  const auto item = Find<NewItemPo>(next.itemId);
  // An unknown item is skipped, but it has used up its turn, as update has already set the
  // counter.
  if (next.itemId != -1 && !item) return;
  if (!m_parent) {
    const auto layer = UIManager::GetCanvasLayer(CanvasLayerOption::System);
    if (!layer) return;
    m_parent = SceneNode::Make("PopTipsNode", RefTo(&layer->Node()));
  }
  const auto shown = UIViewLoader::LoadUIView<Poptip>("Template/Widget/PopTip");
  if (!shown) return;
  poptipList.push_back(shown);
  shown->Node().SetParent(m_parent, false);
  shown->Node().Transform().SetLocalPosition({0, 80, 0});
  if (!item) return shown->text->SetText(next.text);

  const bool isPoint = item->type == kPoint;
  shown->text->SetText(Format(KLocalization::GetLocalString(isPoint ? kOfPoint : kOfItem), next.itemNum,
                              ColorUtil::GetColorStringByQualityBlack(item->name().Text(), item->quality)));
  if (isPoint) return;
  const auto cell = ItemCell::Create();
  cell->UpdateItemCell(next.itemId);
  cell->Node().SetParent(RefTo(&shown->Node()), false);
  cell->Node().Transform().SetLocalPosition({-220, 0, 0});
  cell->Node().Transform().SetLocalScale({0.5f, 0.5f, 1});
}

// The newest comes to rest, and pushes the older ones up until they fade.
void PopTips::Rise() {
  constexpr float kRest = 180, kHigh = 250;
  if (poptipList.empty()) return;
  const Vector2 size = poptipList.back()->Node().Rect()->Size();
  // Passes the rectangle that the newest tip fills at rest; the answer shifts the common parent,
  // so the tips keep their distances.
  const float aside = Floats::Aside(Floating::Tips, {-size.x / 2, kRest - size.y / 2, size.x, size.y});
  m_parent->Transform().SetLocalPosition({0, aside, 0});
  float below = -10'000;
  // Runs from the newest to the oldest, since each tip is placed against the one below it. Going
  // backwards also keeps the remaining indexes valid after an erase.
  for (auto i = poptipList.size(); i-- > 0;) {
    const auto tip = poptipList[i];
    auto& place = tip->Node().Transform();
    float y = place.LocalPosition().y;
    if (y < kRest) y = std::min(y + Clock::DeltaTime() * SPEED, kRest);
    if (y > kHigh) tip->cg->alpha -= 0.15f;
    // With the newest at 150, an older one resting at 180 is pushed to 204, and to 234 when the
    // newest rests too. A third then lies at 288, above kHigh, and loses 0.15 alpha a frame.
    below = y = std::max(y, below + GAP);
    place.SetLocalPosition({0, y, 0});
    if (tip->cg->alpha > 0) continue;
    poptipList.erase(poptipList.begin() + static_cast<std::ptrdiff_t>(i));
    Destroy(RefTo(&tip->Node()));
  }
}

}  // namespace G
