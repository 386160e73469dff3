/*
 * Draws one row of the list of blessings from the offer in mData. OnRenderer looks up the buff by
 * the id in the offer and passes it to ShowBuff, which sets name, description and icon. A press on
 * the button goes to the row's Select.
 */
#include "features/dungeons/tower/BlessingItem.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/BuffPo.h"
#include "ui/Widgets.h"
#include "util/Text.h"

namespace G {

void BlessingItem::Fields(Binder& b) {
  DynamicInfinityItem::Fields(b);
  b.Part(m_skillImage, "Icon");
  b.Part(m_name, "Name");
  b.Part(m_describe, "Describe");
  b.Part(m_cost, "Cost");
  b.Part(m_buy, "BtnBuy");
  b.Part(m_layer, "Layer");
  b.Part(m_layerCount, "Layer/Count");
}

void BlessingItem::Started() {
  Click(m_buy, [this] { Select(); });
}

void BlessingItem::OnRenderer() {
  const auto offer = mData.Try<Ptr<BlessingItemVO>>().value_or(Ptr<BlessingItemVO>());
  // Without an offer or a buff id the row keeps what it showed before.
  if (!offer || offer->value.empty()) return;
  ShowPart(m_layer, offer->isShowLayer);
  m_layerCount->SetText(std::to_string(offer->layerCount) + Localized(22500469));
  if (const auto buff = Find<BuffPo>(text::Int(offer->value))) {
    // Written back into the offer itself, so it is known only after a row has drawn a buff that
    // was found.
    offer->maxLayerCount = buff->maxLayerCount;
    ShowBuff(*buff);
  }
  m_cost->SetText(offer->cost);
}

void BlessingItem::ShowBuff(const BuffPo& buff) {
  m_name->SetText(buff.name().Text());
  ShowDescription(buff);
  const auto icon = StringUtil::Split(buff.icon.Text(), '/');
  if (icon.size() > 1) ShowSprite(m_skillImage, icon.at(0), icon.at(1));
}

// With the first two of its numbers that aren't 0, as far as they are positive.
void BlessingItem::ShowDescription(const BuffPo& buff) {
  std::vector<int> numbers;
  for (const auto& fields : StringUtil::SplitToList1(buff.descriptionParam.Text())) {
    // Zeros are dropped before counting, so 0, 15, 0, 3 gives 15 and 3.
    if (const int number = text::Int(fields.at(0), 0); number != 0) numbers.push_back(number);
  }
  // Pads with zeros up to two entries, so that both at() calls below hold for a short or empty
  // list.
  numbers.resize(std::max<std::size_t>(numbers.size(), 2));
  const int first = numbers.at(0), second = numbers.at(1);
  if (first > 0 && second > 0) {
    m_describe->SetText(Format(buff.description(), first, second));
  } else if (first > 0 || second > 0) {
    // Just one of the two is positive here, and the larger is that one: -5 and 20 show 20.
    m_describe->SetText(Format(buff.description(), std::max(first, second)));
  }
}

}  // namespace G
