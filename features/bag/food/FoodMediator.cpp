/*
 * Runs the food page: the notes registered in the constructor come in, and their handlers redraw
 * the parts of the page that they affect. The chosen food, nowSelectedFoodPo, ties these parts
 * together. A click on the wheel comes back as FOOD_CHANGE, OnPicked stores the food, and name,
 * portions, stock and effects are drawn anew from it. Portions and stock are asked from FoodProxy
 * and ItemProxy at the moment of drawing, so no copy here can grow stale.
 */
#include "features/bag/food/FoodMediator.h"

#include "config/define/CommonEnum.h"
#include "config/records/FoodPo.h"
#include "config/records/NewItemPo.h"
#include "engine/widgets/LoopList.h"
#include "features/bag/BagNotes.h"
#include "features/bag/OwnNotes.h"
#include "features/equipment/PowerProxy.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"
#include "ui/helpers/NADUtils.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "util/Lists.h"
#include "util/Numbers.h"

namespace G {

// Hide, OnEaten and UpdateRed use the view without a test and are registered with When::Live. The
// handlers without that flag test the view themselves before they draw, so a new one has to do the
// same or take the flag.
FoodMediator::FoodMediator() : WindowMediator("FOOD_MEDIATOR") {
  namespace N = NotificationConstant;
  using Me = FoodMediator;
  On(N::SHOW_FOOD_VIEW, &Me::showView);
  On(N::HIDE_FOOD_VIEW, &Me::Hide, When::Live);
  On(N::FOOD_CHANGE, &Me::OnPicked);
  On(N::FOOD_USECOUNT_RESPONSE, &Me::OnEaten, When::Live);
  On(N::GET_ITEM_NAD, &Me::OnItemsChanged);
  On(N::DELETE_PARCEL_ITEM_SUC, &Me::OnItemChanged);
  On(N::NOVICE_ROLE_LEVEL_UP, &Me::OnLevelUp);
  On(N::CHANGE_FOOD_REDPOINT, &Me::UpdateRed, When::Live);
}

// The picked food is shown when the server has answered.
void FoodMediator::showView(const Ref<SceneNode>& page) {
  FoodProxy::SendC2SFood();
  // Clicks and wheel are set up for a fresh page alone; a page shown again keeps its wheel.
  // UpdateRed runs in both cases, and after the wheel is built, because it walks view->wheel.
  const bool fresh = view.Adopt(page);
  if (!view) return;
  view->Node().SetActive(true);
  if (fresh) {
    Bind();
    updateFoodList();
  }
  UpdateRed();
}

void FoodMediator::Bind() {
  // The choice is read at the click, not at binding, so one binding serves every later choice.
  // Without a choice the id sent is -1.
  ClickEnabled(view->btnEat, [this] { FoodProxy::SendC2SUseFood(nowSelectedFoodPo ? nowSelectedFoodPo->id : -1); });
  ClickEnabled(view->btnDraw, [this] { drawOnClick(); });
  Click(view->btnAll, [this] { ShowSummary(true); });
  Click(view->btnBack, [this] { ShowSummary(false); });
  Click(view->btnMedicine, [] { SendNotification(NotificationConstant::ROLE_MEDIC_SHOW); });
  ShowIfOpen(RefTo(&view->btnMedicine->Node()), {OpenSystemType::OPEN_SYSTEM_MADICINE});
}

void FoodMediator::updateFoodList() {
  const auto foods = FoodProxy::Instance().GetUserFoods();
  // A choice made earlier outlives a new page; the first food is taken only when there is none.
  // With no foods the choice stays null.
  if (!nowSelectedFoodPo && !foods.empty()) nowSelectedFoodPo = foods.front();
  view->BuildWheel(foods);
  UpdateSelect();
}

// Needs a chosen food, as do the updates of count, stock and effects, which read its id without a
// test. The handlers check nowSelectedFoodPo before they call any of them.
void FoodMediator::updateFoodInfoList() const {
  Localize(view->txtFoodName, 19911070, nowSelectedFoodPo->name());
  view->effectTitle->SetActive(true);
  updateFoodUseCount();
  updateFoodNum();
  UpdateSelect();
}

void FoodMediator::updateFoodUseCount() const {
  const auto limit = FoodProxy::Instance().GetFoodLimitInfo(nowSelectedFoodPo->id);
  Localize(view->txtNowUseInfo, 19911068, limit.nowUseCount, limit.nowUseLimit.maxUseCount);
  // The last limit has no next one, so the line about the next rank is hidden then.
  ShowPart(view->txtLevelUpUseInfo, limit.nextUseLimit.has_value());
  if (const auto& next = limit.nextUseLimit) {
    const std::string rank =
        RoleInfoProxy::GetRankNameByLv(next->level) + std::to_string(RoleInfoProxy::GetRankLevelByLv(next->level));
    Localize(view->txtLevelUpUseInfo, 19911069, rank, next->maxUseCount);
  }
  // The button and the notice of the limit exclude each other. The limit decides here whether the
  // button is visible, the stock decides in updateFoodNum whether it can be pressed, so neither
  // update undoes the other.
  ShowPart(view->btnEat, !limit.IsReached());
  ShowPart(view->txtReachLimit, limit.IsReached());
  updateEffect(limit.nowUseCount);
}

void FoodMediator::updateFoodNum() const {
  const int count = ItemProxy::Instance()->GetParcelItemNumByID(nowSelectedFoodPo->id);
  ShowPart(view->itemCell, true);
  view->itemCell->UpdateItemCell2(nowSelectedFoodPo->id, count);
  view->itemCell->setCount(count);
  view->btnEat->interactable = count != 0;
}

// Rows carry the eaten count because they work out their totals themselves. They must be set again
// when the count changes, hence the call from updateFoodUseCount.
void FoodMediator::updateEffect(int eaten) const {
  std::vector<FoodEffectLoopItem::Line> lines;
  for (const auto& effect : FoodProxy::Instance().GetFoodEffect(nowSelectedFoodPo->id))
    lines.push_back({effect, eaten});
  view->scrollRectEffect->SetRows(lines);
  view->scrollRectEffect->RefillCells();
}

void FoodMediator::UpdateSelect() const {
  for (const auto& entry : view->wheel) entry->UpdateSelect(nowSelectedFoodPo);
}

void FoodMediator::UpdateRed() {
  for (const auto& entry : view->wheel) entry->UpdateRed();
  const int draws = FoodProxy::Instance().restFoodDrawCount;
  view->txtDraw->SetText(Format("抽取({0})", draws));
  SetDisabled(view->btnDraw, draws < 1);
}

void FoodMediator::drawOnClick() const {
  const auto& wheel = view->wheel;
  if (wheel.empty() || FoodProxy::Instance().isInDrawAnima) return;
  // The spin starts at the chosen food, where the mark already stands, or at the top when the
  // choice is not on the wheel.
  const auto picked = std::ranges::find(wheel, nowSelectedFoodPo, [](const auto& entry) { return entry->po; });
  view->StartDrawAnima(picked == wheel.end() ? 0 : static_cast<int>(picked - wheel.begin()));
  // Sent after StartDrawAnima, which resets drawFood; the other way round, a result stored during
  // the send would be wiped.
  FoodProxy::Instance().SendC2SDrawFood();
}

void FoodMediator::ShowSummary(bool shown) const {
  view->panelAll->SetActive(shown);
  view->panelR->SetActive(!shown);
  if (shown) ShowAllInfo();
}

void FoodMediator::ShowAllInfo() const {
  FoodProxy& model = FoodProxy::Instance();
  int eaten = 0, total = 0;
  for (const auto& [id, food] : model.FoodPoDic()) {
    const auto limit = model.GetFoodLimitInfo(id);
    eaten += limit.nowUseCount;
    total += limit.nowUseLimit.maxUseCount;
  }
  // Eaten portions against the present limits of all foods: 2 of 3 give 66.7, shown as 67. A total
  // of 0 gives 0 instead of a division by zero.
  Localize(view->txtAll, 70002049, total > 0 ? ToInt(Round(100.0 * eaten / total)) : 0, eaten, total);

  const auto gains = Gains();
  // Two texts form the columns of one table. Each gain adds one line to both, which keeps a name
  // level with its value.
  std::string names, values;
  for (const auto& gain : gains) {
    names += RoleAttributeType::GetRoleAttributeNameByTypeId(gain.attrKey) + '\n';
    const bool isPercent = RoleAttributeType::GetRoleAttributeIsPercentByTypeId(gain.attrKey);
    values += FoodProxy::ShownValue(isPercent, static_cast<float>(gain.attrValue)) + '\n';
  }
  view->txtEffectName->SetText(names);
  view->txtEffectValue->SetText(values);
  const int power = std::max(PowerProxy::getAttrPower(gains, MyRole().clan), 0);
  // The old number goes first, or each opening of the summary would add another one beside it.
  SceneNodeUtility::removeAllChild(view->powerRoot);
  NADUtils::GetAssembledNumber({}, "power", power, -3)->SetParent(view->powerRoot, false);
}

// Of all that was eaten, for every attribute that some food raises.
ItemVO::Attributes FoodMediator::Gains() {
  FoodProxy& model = FoodProxy::Instance();
  ItemVO::Attributes gains;
  for (const auto& [foodId, food] : model.FoodPoDic()) {
    for (const auto& [id, value] : ReadEntries<IdNumberVo>(food->attribute)) {
      // Foods that raise the same attribute share one entry: 2 portions of 10 and 1 portion of 5
      // add 25 to it. The result of insert replaces the iterator, since growing the list can
      // invalidate the old one.
      auto gain = std::ranges::find(gains, id, &EquipmentAttributeVO::attrKey);
      if (gain == gains.end()) gain = gains.insert(gain, {id});
      gain->attrValue += value * model.Eaten(foodId);
    }
  }
  return gains;
}

void FoodMediator::OnPicked(const Row<NewItemPo>& food) {
  // Stored even without a page, and updateFoodList keeps it when one is built.
  nowSelectedFoodPo = food;
  if (view && nowSelectedFoodPo) updateFoodInfoList();
}

// Without an id, the counts of all foods have come.
void FoodMediator::OnEaten(const std::optional<int>& foodId) {
  // An id leads to a redraw of the chosen food's portions and effects, whichever food it names.
  if (nowSelectedFoodPo) foodId ? updateFoodUseCount() : updateFoodInfoList();
}

// A new level can allow more portions.
void FoodMediator::OnLevelUp() {
  FoodProxy::Instance().UpdateRedPoints();
  if (view && nowSelectedFoodPo) updateFoodUseCount();
}

void FoodMediator::OnItemsChanged(const ItemList& items) {
  // The stock is drawn once for the whole list; the red points then follow item by item, with or
  // without a page.
  if (view && nowSelectedFoodPo) updateFoodNum();
  for (const auto& item : items) OnItemChanged(item);
}

void FoodMediator::OnItemChanged(const Ptr<ItemVO>& item) {
  if (item->subType == CommonEnum::PropSubType::Food) FoodProxy::Instance().UpdateFoodRedPoint(item->itemId);
}

}  // namespace G
