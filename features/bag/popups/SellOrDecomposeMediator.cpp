/*
 * Runs a window with a column each for white, green and blue equipment. A column's button clears
 * its pieces now, and its switch has that done automatically. The Kind ties everything together:
 * its number picks the column and the row of texts, and that number plus one is the quality looked
 * for in the bag. Fixed texts and clicks are set once per fresh view, while switches, price and
 * buttons are renewed at each opening and when notes report a change.
 */
#include "features/bag/popups/SellOrDecomposeMediator.h"

#include "config/StaticGroup.h"
#include "config/define/NoviceTrigger.h"
#include "config/records/NewItemPo.h"
#include "features/bag/OwnNotes.h"
#include "features/equipment/EquipmentDecomposeProxy1.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/quests/QuestNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "ui/widgets/SlideSwitch.h"
#include "util/Lists.h"

namespace G {

void SellOrDecomposeView::Fields(Binder& b) {
  // In the order of Kind, because the position here becomes the index into columns. Index 1, for
  // example, binds its title from Bg/Group/GreenColumn/Title. Only the white column has a price,
  // so its parts are bound separately below.
  constexpr std::array kColumns{"WhiteColumn", "GreenColumn", "BlueColumn"};
  BaseUIView::Fields(b);
  for (std::size_t i = 0; i < columns.size(); ++i) {
    const std::string path = Format("Bg/Group/{0}/", kColumns.at(i));
    Column& column = columns.at(i);
    b.Part(column.title, path + "Title");
    b.Part(column.hint, path + "Hint");
    b.Part(column.switchName, path + "SwitchName");
    b.Part(column.switchParent, path + "SlideSwitchParent");
    b.Part(column.button, path + "Button");
    b.Part(column.indicator, path + "Button/Red");
    b.Part(column.buttonName, path + "Button/Text");
  }
  b.Part(priceName, "Bg/Group/WhiteColumn/PriceName");
  b.Part(SellPrice, "Bg/Group/WhiteColumn/Price/Image/Text");
  b.Part(CloseBtn, "Bg/CommonTitle/BtnClose");
  b.Part(Info, "Bg/Des");
  b.Part(sliderSwitch, "SlideSwitchTemplate");
}

SellOrDecomposeMediator::SellOrDecomposeMediator() : WindowMediator("SellOrDecomposeMediator") {
  On(NotificationConstant::SELLORDECOMPOSE_OPEN, &SellOrDecomposeMediator::ShowView);
  On(NotificationConstant::UPDATE_PARCEL_ITEM, &SellOrDecomposeMediator::OnBagChanged, When::Active);
  On(NotificationConstant::UPDATE_EQUIPMENT_DECOMPOSE_VIEW, &SellOrDecomposeMediator::OnSwitched, When::Active);
}

void SellOrDecomposeMediator::ShowView() {
  view.Open({.path = SellOrDecomposeView::kTemplate}, [this](SellOrDecomposeView& box, bool fresh) {
    if (fresh) {
      Click(box.CloseBtn, [this] { view.Close(false); });
      Localize(box.Info, 19910044);
      Localize(box.priceName, 19910069);
      for (const Kind kind : kKinds) Init(kind);
    }
    for (const Kind kind : kKinds) ShowSwitch(kind);
    // The note about the bag is heard only while the window is active, so each opening has to
    // count the pieces itself.
    OnBagChanged();
  });
}

void SellOrDecomposeMediator::Init(Kind kind) const {
  // Indexed by the Kind's number, so the rows must keep its order. Green and blue share their hint
  // and their button's text.
  static constexpr struct {
    int title, hint, switchName, buttonName;
  } kTexts[] = {
      {19910045, 19910048, 19910050, 19910059},
      {19910046, 19910049, 19910051, 19910058},
      {19910047, 19910049, 19910052, 19910058},
  };
  const auto& texts = kTexts[static_cast<int>(kind)];
  const auto& column = view->columns.at(static_cast<int>(kind));
  Localize(column.title, texts.title);
  Localize(column.hint, texts.hint);
  Localize(column.switchName, texts.switchName);
  Localize(column.buttonName, texts.buttonName);
  Click(column.button, [kind] { Clear(kind); });
}

// Made anew each time: the window for breaking equipment sets the same.
void SellOrDecomposeMediator::ShowSwitch(Kind kind) const {
  auto& column = view->columns.at(static_cast<int>(kind));
  // Clears the old switch first, or it would remain beside the new one.
  SceneNodeUtility::removeAllChild(column.switchParent);
  column.isAuto = IsAuto(kind);
  const auto setAuto = [this, kind](bool on) {
    // Keeps the column equal to what the switch shows. Once the proxy has taken the same value,
    // OnSwitched finds no difference and leaves the touched switch in place.
    view->columns.at(static_cast<int>(kind)).isAuto = on;
    EquipmentDecomposeProxy1::Instance().WantAuto(QualityOf(kind), on);
    ItemProxy::SetItemAuto(kind, on);
  };
  SlideSwitch::AddSlideSwitch(view->sliderSwitch, column.switchParent, column.isAuto, setAuto)->SetActive(true);
}

// The others stay: one may have just been touched.
void SellOrDecomposeMediator::OnSwitched() {
  // Compares what each switch shows with the proxy's setting and rebuilds only those that differ,
  // for instance after a change made in another window.
  for (const Kind kind : kKinds) {
    if (view->columns.at(static_cast<int>(kind)).isAuto != IsAuto(kind)) ShowSwitch(kind);
  }
}

bool SellOrDecomposeMediator::IsAuto(Kind kind) {
  return EquipmentDecomposeProxy1::Instance().isEquipDecomposeAuto(QualityOf(kind));
}

// Renews the price, the red marks and the grey state from the bag's present content; nothing is
// cached between calls.
void SellOrDecomposeMediator::OnBagChanged() {
  view->SellPrice->SetText(std::to_string(getSellPrice()));
  for (const Kind kind : kKinds) {
    const auto& column = view->columns.at(static_cast<int>(kind));
    column.indicator->SetActive(HasAny(kind));
    SetGrey(column.button, !HasAny(kind));  // the guide wants it pressed
  }
}

// The button can be pressed while grey, so it checks again that there is something to clear.
// AskIfDear gets the pieces to judge whether to ask, but the request itself names only the kind.
// The guide's note for white goes out even if nothing was sold, so the guide can go on with an
// empty bag.
void SellOrDecomposeMediator::Clear(Kind kind) {
  if (HasAny(kind)) {
    EquipmentDecomposeProxy1::AskIfDear(PiecesOf(kind), [kind] { ItemProxy::SendItemAllbreak(kind); });
  }
  if (kind == Kind::White)
    SendNotification(NotificationConstant::START_DO_NOVICE, NoviceTrigger::ClickButtonOneKeySell);
}

std::vector<Ptr<ItemVO>> SellOrDecomposeMediator::PiecesOf(Kind kind) {
  // Quality is the Kind's number plus one: white is column 0 and so matches quality 1, and blue,
  // column 2, matches quality 3.
  return Where(*ItemProxy::Instance()->getParcelEquip(),
               [kind](const auto& piece) { return Find<NewItemPo>(piece->itemId)->quality == QualityOf(kind); });
}

// White pieces count only when they fetch something.
bool SellOrDecomposeMediator::HasAny(Kind kind) {
  return kind == Kind::White ? getSellPrice() > 0 : !PiecesOf(kind).empty();
}

// Adds the price once per white piece: 10, 10 and 0 make 20. No pieces give 0, which HasAny takes
// as nothing to sell.
int SellOrDecomposeMediator::getSellPrice() {
  int price = 0;
  for (const auto& piece : PiecesOf(Kind::White)) price += Find<NewItemPo>(piece->itemId)->recoverPrice;
  return price;
}

}  // namespace G
