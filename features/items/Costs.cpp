/*
 * Compares what the player holds with what something costs, for labels and for windows that react
 * to changes. CostText and IsInBag answer once, from the numbers or the purse as they are at the
 * call. ShowPrice leaves a component on the label's node, which goes on asking ItemProxy for the
 * holdings and recolours the text. Touches works from the other end: it gets a notification and
 * asks CostsIsChanged about each part of a cost until one fits.
 */
#include "features/items/Costs.h"

#include "config/helpers/ColorUtil.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/ItemVO.h"
#include "features/items/ResourcePointProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/NADUtils.h"
#include "util/RateGate.h"

namespace G {

static bool CostsIsChanged(const Note& change, int id) {
  namespace N = NotificationConstant;
  // These notifications are told apart by name alone: the id is compared with the paired type, and
  // the body isn't read.
  static constexpr std::pair<std::string_view, int> kCurrencies[] = {
      {N::CURRENCY_SILVERCOIN_UPDATE, ResourcePointType::COPPER},
      {N::CURRENCY_GOLDCOIN_UPDATE, ResourcePointType::SILVERINGOT},
      {N::CURRENCY_GOLDBULLION_UPDATE, ResourcePointType::GOLDINGOT},
      {N::CURRENCY_BINDGOLDBULLION_UPDATE, ResourcePointType::JADE},
      {N::CURRENCY_MILITARYEXPLOITS_UPDATE, ResourcePointType::MILITARYEXPLOITS},
  };
  // A matching name settles the answer, even when it is false, so the body checks below see other
  // notifications only.
  for (const auto& [name, point] : kCurrencies) {
    if (change.name == name) return point == id;
  }
  const Any& body = change.body;
  // Here the body itself is the id of the resource point.
  if (change.name == N::UPDATE_RESOURCE_POINT) return body.Try<int>() == id;
  if (body.Is<Ptr<ResourcePointVO>>()) return body.As<Ptr<ResourcePointVO>>()->Id == id;
  const auto isIt = [id](const Ptr<ItemVO>& item) { return item->itemId == id; };
  if (body.Is<Ptr<ItemVO>>()) return isIt(body.As<Ptr<ItemVO>>());
  return body.Is<ItemList>() && std::ranges::any_of(*body.As<ItemList>(), isIt);
}

std::string CostText(std::int64_t have, std::int64_t need, std::string_view enough, std::string_view lacking,
                     CountForm form) {
  const auto text = [form](std::int64_t count) {
    return form == CountForm::Short ? NADUtils::NumToAdvancedChinese(count) : std::to_string(count);
  };
  // Holding exactly the needed count is enough: 5/5 takes the first colour, 4/5 the second.
  return ColorUtil::ColorText(have < need ? lacking : enough, text(have) + "/" + text(need));
}

// Looks into the purse by itself, so that no window has to listen for it.
class PriceColor : public Component {
 public:
  void Show(int currency, std::int64_t price) {
    currency_ = currency;
    price_ = price;
    // The text has to be set before Paint, which gives up when the label doesn't show price_.
    Node().Get<Text>()->SetText(std::to_string(price));
    Paint();
  }

 protected:
  void Enabled() override { Paint(); }
  void Frame() override {
    constexpr float kNow = 0.3f;
    if (look_.Pass(kNow)) Paint();
  }

 private:
  void Paint() const {
    const auto label = Node().Get<Text>();
    if (label->GetText() != std::to_string(price_)) return;  // it says something else by now
    const bool enough = ItemProxy::Instance()->GetParcelItemNumByID(currency_) >= price_;
    label->SetColor(NADUtils::StringToColor(enough ? "#565556FF" : "#FF0000FF"));
  }

  int currency_ = 0;
  std::int64_t price_ = -1;
  RateGate look_;
};

void ShowPrice(const Ref<Text>& label, int currency, std::int64_t price) {
  // A label that shows another price later keeps its one component, whose currency and price are
  // overwritten.
  label->Node().GetOrAdd<PriceColor>()->Show(currency, price);
}

// A cost without a list is touched by nothing.
bool Touches(const Note& change, const List<Ptr<IdNumberVo>>& cost) {
  return cost && std::ranges::any_of(*cost, [&](const auto& part) { return CostsIsChanged(change, part->id); });
}

// An empty cost counts as held, since all_of is true for no elements.
bool IsInBag(const std::vector<ConsumptionVo>& costs) {
  return std::ranges::all_of(costs, [](const ConsumptionVo& cost) {
    return ItemProxy::Instance()->GetParcelItemNumByID(cost.itemId) >= cost.itemCount;
  });
}

}  // namespace G
