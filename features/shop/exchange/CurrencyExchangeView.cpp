/*
 * Fills a window that swaps one currency for another, with one of four panels picked by
 * ExchangeMode. Fields binds the scene parts, Created sets the texts that stay the same, ShowMode
 * switches panel and buttons, and the other public Show methods write the amounts of their case.
 * The panels named for silver deal with getting COPPER, while ActiveGold turns SILVERINGOT into
 * GOLDINGOT and PassiveGold covers missing SILVERINGOT with GOLDINGOT. Prices come from the caller
 * and are coloured by Priced according to what is held.
 */
#include "features/shop/exchange/CurrencyExchangeView.h"

#include "config/StaticGroup.h"
#include "config/helpers/ColorUtil.h"
#include "config/records/NewItemPo.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/ToggleGroup.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/items/widgets/ItemLook.h"
#include "ui/Widgets.h"
#include "ui/input/PressListeners.h"

namespace G {

// The picture sits on the node at the path itself and the amount on its child, so the root "X"
// with "/Paid" binds "X/Paid" and "X/Paid/Count".
void CurrencyExchangeView::Figure::Fields(Binder& b, const std::string& path) {
  b.Part(icon, path);
  b.Part(count, path + "/Count");
}

// The amount is finished text, so a caller can pass a plain number or one coloured by Priced.
void CurrencyExchangeView::Figure::Show(int pointId, const std::string& amount) const {
  ItemIcon(icon, pointId);
  count->SetText(amount);
}

void CurrencyExchangeView::ActivePanel::Fields(Binder& b, const std::string& root) {
  b.Part(info, root + "/Info");
  b.Part(minus, root + "/Decrease");
  b.Part(plus, root + "/Increase");
  b.Part(countField, root + "/CountField");
  b.Part(count, root + "/CountField/Value");
  paid.Fields(b, root + "/Paid");
  received.Fields(b, root + "/Gain");
}

void CurrencyExchangeView::PassivePanel::Fields(Binder& b, const std::string& root) {
  b.Part(automatic, root + "/Auto");
  b.Part(automaticLabel, root + "/Auto/Label");
  b.Part(lackLabel, root + "/LackLabel");
  b.Part(heldLabel, root + "/HeldLabel");
  b.Part(title, root + "/Title");
  b.Part(titleInfo, root + "/TitleInfo");
  lack.Fields(b, root + "/Lack");
  heldGold.Fields(b, root + "/HeldGold");
  needGold.Fields(b, root + "/NeedGold");
}

// With 0 the label is left alone and keeps its former text, because there is no string to look up.
void CurrencyExchangeView::TextButton::Show(int textId) const {
  ShowPart(button, textId != 0);
  if (textId != 0) Localize(text, textId);
}

void CurrencyExchangeView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "BG/CommonTitle/BtnClose/Close");
  b.Part(keyBoard, "keyBoard");
  b.Part(exchange.button, "ExchangeBtn");
  b.Part(exchange.text, "ExchangeBtn/ExchangeBtnText");
  b.Part(useGoldIngot.button, "UseGoldIngotBtn");
  b.Part(useGoldIngot.text, "UseGoldIngotBtn/UseGoldIngotText");
  b.Part(useGold.button, "UseGoldBtn");
  b.Part(useGold.text, "UseGoldBtn/UseGoldBtnText");

  // The slots of panels_ must follow the order of ExchangeMode, since ShowMode uses the mode as
  // the index: 0 for ActiveSilver up to 3 for PassiveGold.
  b.Part(panels_.at(0), "ActiveExchangeSilver");
  activeSilver.Fields(b, "ActiveExchangeSilver");
  b.Part(choiceGroup, "ActiveExchangeSilver/ToggleGroup");
  b.Part(remaining_, "ActiveExchangeSilver/Remaining");
  b.Part(boundInfo_, "ActiveExchangeSilver/Remaining/BoundInfo");
  // The index i runs beside the names: pass 0 binds "UseGold" with Point0 and Label0, pass 1
  // "UseGoldIngot" with Point1 and Label1. The points only share the index; ShowCopperOffer
  // decides which currencies they show.
  for (int i = 0; const std::string choice : {"UseGold", "UseGoldIngot"}) {
    b.Part(choices.at(i), "ActiveExchangeSilver/ToggleGroup/" + choice);
    b.Part(choiceLabels_.at(i), "ActiveExchangeSilver/ToggleGroup/" + choice + "/Label");
    remainingFigures_.at(i).Fields(b, Format("ActiveExchangeSilver/Remaining/Point{0}", i));
    b.Part(remainingLabels_.at(i), Format("ActiveExchangeSilver/Remaining/Label{0}", i));
    ++i;
  }

  b.Part(panels_.at(1), "ActiveExchangeGold");
  activeGold.Fields(b, "ActiveExchangeGold");
  current_.Fields(b, "ActiveExchangeGold/Current");
  b.Part(currentLabel_, "ActiveExchangeGold/CurrentLabel");
  b.Part(exchangeNumSlider, "ActiveExchangeGold/ExchangeNumSlider");
  b.Part(sliderMax, "ActiveExchangeGold/ExchangeNumSlider/Max");

  b.Part(panels_.at(2), "PassiveExchangeSilver");
  passiveSilver.Fields(b, "PassiveExchangeSilver");
  heldSilver.Fields(b, "PassiveExchangeSilver/HeldSilver");
  needSilver.Fields(b, "PassiveExchangeSilver/NeedSilver");

  b.Part(panels_.at(3), "PassiveExchangeGold");
  passiveGold.Fields(b, "PassiveExchangeGold");
}

void CurrencyExchangeView::Created() {
  BaseUIView::Created();
  for (const auto& choice : choices) choice->SetGroup(choiceGroup);
  Localize(activeSilver.info, 22500199);
  // The two choices carry the same text ids that ShowMode gives the useGold and useGoldIngot
  // buttons, so change them together.
  Localize(choiceLabels_.at(0), 22500200);
  Localize(choiceLabels_.at(1), 22500201);
  Localize(boundInfo_, 22500209);
  Localize(activeGold.info, 22500202);
  currentLabel_->SetText("当前拥有");
  Localize(passiveSilver.automaticLabel, 22500203);
  Localize(passiveGold.automaticLabel, 22500208);
  for (const PassivePanel* panel : {&passiveSilver, &passiveGold}) {
    Localize(panel->lackLabel, 22500204);
    Localize(panel->heldLabel, 22500205);
    Localize(panel->title, 22500206);
    Localize(panel->titleInfo, 22500207);
  }
}

void CurrencyExchangeView::ShowMode(ExchangeMode mode) {
  // Every panel is set, not just the new one, so the panel of the previous mode goes dark in the
  // same pass.
  for (const auto& panel : panels_) panel->SetActive(panel == panels_.at(static_cast<int>(mode)));
  // Missing copper can be covered with either of two currencies, so this mode swaps the single
  // exchange button for a pair.
  const bool offersBoth = mode == ExchangeMode::PassiveSilver;
  exchange.Show(offersBoth ? 0 : mode == ExchangeMode::PassiveGold ? 22500201 : 22500198);
  useGoldIngot.Show(offersBoth ? 22500201 : 0);
  useGold.Show(offersBoth ? 22500200 : 0);
}

// Only a holding below the count gets the warning colour: 100 held for a price of 100 still uses
// the colour in `enough`, 99 does not.
std::string CurrencyExchangeView::Priced(int count, int held, std::string_view enough) {
  return ColorUtil::ColorText(held < count ? "ca0f31" : enough, std::to_string(count));
}

void CurrencyExchangeView::ShowCopperOffer(ExchangeType type, int count, int held) const {
  using P = ResourcePointType;
  const bool bySilver = type == ExchangeType::SilverToCopper;
  activeSilver.count->SetText(std::to_string(count));
  activeSilver.paid.Show(bySilver ? P::SILVERINGOT : P::GOLDINGOT, Priced(count, held));
  // The count is widened before the multiplication, so the product is formed in 64 bits. At a rate
  // of 10000, a count of 300000 gives 3000000000, which no longer fits a 32-bit int.
  activeSilver.received.Show(P::COPPER, std::to_string(std::int64_t{count} * CurrencyExchangeProxy::Rate(type)));
  remaining_->SetActive(bySilver);
  // These figures are written even while their parent is hidden. The index moves on in the last
  // statement of the body, so both lines must use it in this order.
  for (int i = 0; const int pointId : {P::SILVERINGOT, P::JADE}) {
    remainingFigures_.at(i).Show(pointId, std::to_string(ResourcePointProxy::Instance()->getPoint(pointId)));
    remainingLabels_.at(i++)->SetText(Localized(21800829) + G::Find<NewItemPo>(pointId)->name().Text());
  }
}

void CurrencyExchangeView::ShowGoldOffer(int count, int held) const {
  using P = ResourcePointType;
  activeGold.count->SetText(std::to_string(count));
  ItemLook(activeGold.paid.icon, {}, G::Find<NewItemPo>(P::SILVERINGOT));
  activeGold.paid.count->SetText(Priced(count, held, "ffffff"));
  ItemLook(activeGold.received.icon, {}, G::Find<NewItemPo>(P::GOLDINGOT));
  // The exchange is one for one, so the same count stands as price and as gain.
  activeGold.received.count->SetText(std::to_string(count));
  current_.Show(P::SILVERINGOT, std::to_string(held));
  // The slider only follows the count here, hence the quiet setter instead of one that would pass
  // for a move by the player.
  exchangeNumSlider->SetQuietly(static_cast<float>(count));
}

// The needs are alternatives, not a sum, and each is coloured against its own currency. With 20
// silver for a need of 30 and 8 gold for a need of 5, only the silver price is marked as short.
void CurrencyExchangeView::ShowCopperLack(int lack, int silverNeeded, int goldNeeded) const {
  using P = ResourcePointType;
  const int silver = CurrencyExchangeProxy::Held(ExchangeType::SilverToCopper);
  const int gold = CurrencyExchangeProxy::Held(ExchangeType::GoldToCopper);
  passiveSilver.lack.Show(P::COPPER, std::to_string(lack));
  passiveSilver.heldGold.Show(P::GOLDINGOT, std::to_string(gold));
  passiveSilver.needGold.Show(P::GOLDINGOT, Priced(goldNeeded, gold));
  heldSilver.Show(P::SILVERINGOT, std::to_string(silver));
  needSilver.Show(P::SILVERINGOT, Priced(silverNeeded, silver));
}

void CurrencyExchangeView::ShowSilverLack(int lack, int needed, int held) const {
  using P = ResourcePointType;
  passiveGold.lack.Show(P::SILVERINGOT, std::to_string(lack));
  passiveGold.heldGold.Show(P::GOLDINGOT, std::to_string(held));
  passiveGold.needGold.Show(P::GOLDINGOT, Priced(needed, held));
}

}  // namespace G
