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
  constexpr float kApart = 0.3f, kToBeRead = 1;
  constexpr std::size_t kFew = 3;
  auto& tips = Instance();
  if (tips.m_popCD > 0) {
    --tips.m_popCD;
  } else if (!tips.m_popList.empty()) {
    tips.Show(tips.TakeNext());
    const bool reads = tips.alone_ && tips.m_popList.size() < kFew;
    tips.m_popCD = ToInt(Round(static_cast<float>(Clock::TargetFrameRate()) * (reads ? kToBeRead : kApart)));
  }
  tips.Rise();
}

std::vector<PopTips::PoptipData> PopTips::TakeNext() {
  constexpr std::size_t kMostInLine = 4;
  std::vector line{std::move(m_popList.front())};
  m_popList.pop_front();
  if (line.front().itemId == -1) return line;
  std::erase_if(m_popList, [&](const PoptipData& tip) {
    if (tip.itemId == -1) return false;
    const auto same = std::ranges::find(line, tip.itemId, &PoptipData::itemId);
    if (same != line.end()) {
      same->itemNum += tip.itemNum;
    } else if (line.size() < kMostInLine) {
      line.push_back(tip);
    } else {
      return false;
    }
    return true;
  });
  std::erase_if(line, [](const PoptipData& tip) { return !Find<NewItemPo>(tip.itemId); });
  return line;
}

std::string PopTips::TextOf(const std::vector<PoptipData>& line) {
  constexpr int kOfPoint = 21801639, kOfItem = 21801640, kMore = 21801638, kPoint = 3;
  if (line.front().itemId == -1) return line.front().text;
  std::string text;
  for (const PoptipData& gain : line) {
    const auto item = Find<NewItemPo>(gain.itemId);
    const int form = !text.empty() ? kMore : item->type == kPoint ? kOfPoint : kOfItem;
    text += Format(KLocalization::GetLocalString(form), gain.itemNum,
                   ColorUtil::GetColorStringByQualityBlack(item->name().Text(), item->quality));
  }
  return text;
}

void PopTips::Show(const std::vector<PoptipData>& line) {
  constexpr int kPoint = 3;
  constexpr float kMargins = 56, kBelow = 30, kIcon = 0.34f;
  if (line.empty()) return;
  if (!m_parent) {
    const auto layer = UIManager::GetCanvasLayer(CanvasLayerOption::System);
    if (!layer) return;
    m_parent = SceneNode::Make("PopTipsNode", RefTo(&layer->Node()));
  }
  const auto shown = UIViewLoader::LoadUIView<Poptip>("Template/Widget/PopTip");
  if (!shown) return;
  shown->Node().SetParent(m_parent, false);
  shown->text->SetText(TextOf(line));
  const float width = std::min(shown->text->PreferredWidth(), shown->text->Node().Rect()->Width()) + kMargins;
  shown->Node().Rect()->SetWidth(width);
  poptipList.push_back(shown);
  const Rect room = Room();
  shown->Node().Transform().SetLocalPosition({room.Center().x, room.y + kLine / 2 - kBelow, 0});

  const int item = line.front().itemId;
  if (line.size() > 1 || item == -1 || Find<NewItemPo>(item)->type == kPoint) return;
  const auto cell = ItemCell::Create();
  cell->UpdateItemCell(item);
  cell->Node().SetParent(RefTo(&shown->Node()), false);
  cell->Node().Transform().SetLocalPosition({-width / 2, 0, 0});
  cell->Node().Transform().SetLocalScale({kIcon, kIcon, 1});
}

Rect PopTips::Room() {
  float width = 0;
  for (const auto& tip : poptipList) width = std::max(width, tip->Node().Rect()->Width());
  const Rect room = Floats::AreaOf(Floating::Tips, *m_parent, {width, kLine + GAP});
  alone_ = room.height < kLine + GAP;
  return room;
}

// The newest comes to rest; an older one keeps its distance above it, and goes when there is no room for it.
void PopTips::Rise() {
  std::erase_if(poptipList, [](const Ref<Poptip>& tip) { return !tip; });  // gone with their layer
  if (poptipList.empty()) return;
  const Rect room = Room();
  const std::size_t fit = alone_ ? 1 : 2;
  float below = -10'000;
  for (auto i = poptipList.size(); i-- > 0;) {
    const auto tip = poptipList[i];
    const std::size_t newer = poptipList.size() - 1 - i;
    auto& place = tip->Node().Transform();
    const float rest = room.y + kLine / 2, old = place.LocalPosition().y;
    const bool elsewhere = std::abs(place.LocalPosition().x - room.Center().x) > 1 || old > rest + room.height;
    float y = elsewhere ? rest : old < rest ? std::min(old + Clock::DeltaTime() * SPEED, rest) : old;
    if (newer > 0) y = std::max(y, below + GAP);
    if (newer >= fit) tip->cg->alpha -= 0.15f;
    below = y;
    place.SetLocalPosition({room.Center().x, y, 0});
    if (tip->cg->alpha > 0) continue;
    poptipList.erase(poptipList.begin() + static_cast<std::ptrdiff_t>(i));
    Destroy(RefTo(&tip->Node()));
  }
}

}  // namespace G
