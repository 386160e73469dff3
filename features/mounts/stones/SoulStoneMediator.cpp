/*
 * Runs a window where stones are worn in numbered cells, picked from the bag, washed, given
 * affixes, combined, broken up and used to raise suits. cell_, hole_ and picked_ hold the
 * selection, and Subject turns it into the stone that is acted on. Notifications lead to Refresh,
 * which first matches picked_ with the bag and then redraws. Requests name a stone by its slot,
 * and slots change owners, so wearing_ blocks actions on stones while one is being put on, and
 * picks are dropped once their slots may hold something else.
 */
#include "features/mounts/stones/SoulStoneMediator.h"

#include "config/StaticGroup.h"
#include "config/helpers/ColorUtil.h"
#include "config/helpers/StringUtil.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewLvConfigPo.h"
#include "config/records/SoulStonePo.h"
#include "config/records/SoulStoneSuitPo.h"
#include "engine/widgets/Toggle.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/RewardCells.h"
#include "features/mounts/MountNotes.h"
#include "features/mounts/OwnNotes.h"
#include "features/mounts/SoulstoneTipContentHandler.h"
#include "net/ReconnectProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/CUtils.h"
#include "ui/tabs/TabToggles.h"
#include "ui/widgets/ChoiceRow.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

void SoulStoneCell::Fields(Binder& b) {
  b.Part(button, "");
  b.Part(stone, "Stone");
  b.Part(level, "Level");
  b.Part(select, "Select");
  b.Part(redPoint, "RedPoint");
}

void SoulStoneView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "btn_close");
  b.Parts(tabs, "TabMenu/Tab{0}", 0, kTabs - 1);
  b.EachChild(cells, "Cells", SoulStoneProxy::kCells);
  b.Part(txtLevels, "Levels");
  b.Part(txtUpgradePrice, "BtnUpgrade/Price");
  b.Part(btnUpgrade, "BtnUpgrade");
  b.Part(spares, "Spares/Viewport/Content");
  b.Part(noSpare, "NoSpare");
  b.Part(colour, "Colour");
  b.Part(txtMakePrice, "BtnMake/Price");
  b.Part(btnMake, "BtnMake");
  b.Part(btnDecompose, "BtnDecompose");
  b.Part(txtName, "Name");
  b.Part(txtPower, "Power");
  b.Part(stonePage, "StonePage");
  b.Part(txtAttributes, "StonePage/Attributes");
  b.Part(btnWear, "StonePage/BtnWear");
  b.Part(btnTakeOff, "StonePage/BtnTakeOff");
  b.Part(txtClearPrice, "StonePage/BtnClear/Price");
  b.Part(btnClear, "StonePage/BtnClear");
  b.Part(btnSave, "StonePage/BtnSave");
  b.Part(btnTransfer, "StonePage/BtnTransfer");
  b.Part(affixPage, "AffixPage");
  b.Part(txtLuck, "AffixPage/Luck");
  b.Part(noHole, "AffixPage/None");
  b.Part(holes, "AffixPage/Holes");
  b.Part(affixes, "AffixPage/Scroll View/Viewport/Content");
  b.Part(suitPage, "SuitPage");
  b.Part(suits, "SuitPage/Scroll View/Viewport/Content");
  b.Part(row, "Row");
}

SoulStoneMediator::SoulStoneMediator() : WindowMediator("SoulStoneMediator") {
  namespace N = NotificationConstant;
  On(N::OPEN_SOULSTONE_SOMEONE_TAB, &SoulStoneMediator::Open);
  // These four have no When::Live, so an answer also ends its wait while the window is closed. A
  // flag left standing would refuse clicks after reopening.
  On(N::UPDATE_SOULSTONE_SETUP, &SoulStoneMediator::OnSetup);
  On(N::UPDATE_ROEL_SOULSTONE_ITEM, &SoulStoneMediator::OnSetup);
  On(N::SOULSTONE_CLEAR_SUC, &SoulStoneMediator::OnWashed);
  On(N::SOULSTONE_UPDATE_LUCKPOINT, &SoulStoneMediator::OnMelted);
  On({N::SOULSTONE_UPGRADE_SUC, N::SOULSTONE_UNLOCKORMELTING_SUC, N::SOULSTONE_UPDATE_LUCKPOINT, N::SOULSTONE_MAKE_SUC,
      N::SOULSTONE_DECOMPOSE_SUC, N::SOULSTONE_TRANSFER_SUC, N::SOULSTONE_UPSTAGE_SUC, N::SOULSTONE_CLEAR_SUC,
      N::GET_ITEM_NAD, N::RESOURCEPOINT_UPDATA},
     &SoulStoneMediator::Refresh, When::Live);
  ReconnectProxy::Renew().Add(this, &SoulStoneMediator::ForgetGiven);
}

// The bag names the slot of the stone that is to be put on.
void SoulStoneMediator::Open(int, const Str& slot) {
  // A slot text that gives no number falls back to kNoSlot; when the lookup finds nothing, the
  // window opens with no pick.
  const auto wanted = ItemProxy::Instance()->GetItemByIndex(text::Int(slot, ItemProxy::kNoSlot));
  view.Open({.path = SoulStoneView::kTemplate, .history = true}, [this, wanted](SoulStoneView& v, bool fresh) {
    if (fresh) Bind();
    picked_.clear();
    if (wanted) {
      cell_ = wanted->subType;
      picked_.push_back(wanted);
    }
    const auto hasSpare = [](int cell) { return !ItemProxy::Instance()->getSoulStonList(cell)->empty(); };
    // Keeps cell_ if it has spare stones, else takes the first cell that has: with cell_ at 5 and
    // spares in 3 and 8, it stops at 3. With no spares at all cell_ stays.
    for (int cell = 1; !hasSpare(cell_) && cell <= SoulStoneProxy::kCells; ++cell) {
      if (hasSpare(cell)) cell_ = cell;
    }
    // Set without an event, since SelectTab is called directly and would else run twice.
    v.tabs.at(SoulStoneView::kStone)->SetQuietly(true);
    SelectTab(SoulStoneView::kStone);
  });
}

void SoulStoneMediator::Bind() {
  Click(view->btnClose, [this] { view.Close(); });
  WhenTabChosen(view->tabs, [this](int tab) { SelectTab(tab); });
  for (int cell = 1; cell <= SoulStoneProxy::kCells; ++cell) {
    const auto choose = [this, cell] { SelectCell(cell); };
    Click(At1(view->cells, cell)->button, choose);
    At1(view->cells, cell)->stone->onClickAction = [choose](const Any&) { choose(); };
  }
  // Wraps an action on one stone. Subject is read at the click, not at binding, so the current
  // choice counts. Nothing is sent while a stone is being put on, as the slots are about to
  // change, or when there is no stone.
  const auto withStone = [this](const Ref<Button>& button, std::function<void(int slot)> send) {
    Click(button, [this, send] {
      if (wearing_) return Tip(22500103);
      if (const auto stone = Subject()) send(stone->index);
    });
  };
  withStone(view->btnWear, [this](int slot) {
    // Both flags are set before sending: wearing_ refuses clicks until it is taken, given_
    // remembers that the picks must go even if that wait has ended early.
    wearing_.Begin();
    given_ = true;
    SoulStoneProxy::SendEquipSoulStone(slot);
  });
  withStone(view->btnTakeOff, SoulStoneProxy::SendUnEquipSoulStone);
  // A result must be seen before it is kept, or washed away.
  withStone(view->btnClear, [this](int slot) {
    // Begin fails while an earlier wash or save is unanswered, as the two share washing_.
    if (!washing_.Begin()) return Tip(22500103);
    SoulStoneProxy::SendClearRequest(slot);
  });
  withStone(view->btnSave, [this](int slot) {
    if (!washing_.Begin()) return Tip(22500103);
    SoulStoneProxy::SendClearRequestSave(slot);
  });
  Click(view->btnUpgrade, &SoulStoneProxy::SendUpgradeRequest);
  view->colour->changed.Add([this](bool) { ShowPrices(); });
  Click(view->btnTransfer, [this] { Transfer(); });
  Click(view->btnMake, [this] { Make(); });
  Click(view->btnDecompose, [this] { Decompose(); });
}

void SoulStoneMediator::SelectTab(int tab) {
  tab_ = tab;
  view->stonePage->SetActive(tab == SoulStoneView::kStone);
  view->affixPage->SetActive(tab == SoulStoneView::kAffixes);
  view->suitPage->SetActive(tab == SoulStoneView::kSuits);
  Refresh();
}

void SoulStoneMediator::SelectCell(int cell) {
  cell_ = cell;
  hole_ = 0;
  picked_.clear();
  Refresh();
}

// Take stands before given, so the wait is ended whatever the flag says. The picks go before
// Refresh, which matches by slot and item id: if a stone of item 500 is put on from slot 12 and
// the worn one, also 500, lands there, Refresh would keep it picked.
void SoulStoneMediator::OnSetup() {
  SoulStoneProxy::Instance()->UpdateRedPoint();
  const bool given = std::exchange(given_, false);  // a refusal of something else may have ended the wait
  if (wearing_.Take() || given) picked_.clear();    // its slot now has the one that was worn
  if (view) Refresh();
}

// The answer may have gone down with the line: what was taken off would stand picked, to be broken next.
void SoulStoneMediator::ForgetGiven() {
  // Without an unanswered request to wear, picks survive a reconnect.
  if (!std::exchange(given_, false)) return;
  picked_.clear();
  if (view) Refresh();
}

// Unpicking the last stone makes the one picked before it the subject, and in the end the worn
// one. The result is null when nothing is picked or worn, so callers must check.
SoulStoneMediator::Stone SoulStoneMediator::Subject() const {
  return picked_.empty() ? SoulStoneProxy::Worn(cell_) : picked_.back();
}

void SoulStoneMediator::Refresh() {
  const auto spare = ItemProxy::Instance()->getSoulStonList(cell_);
  for (Stone& stone : picked_) {  // a stone that was changed is a new record
    const auto now = ItemProxy::Instance()->GetItemByIndex(stone->index);
    // Same slot and same item id count as the same stone. With another item in the slot the old
    // record stays, is not found in the spare list and is erased below.
    if (now && now->itemId == stone->itemId) stone = now;
  }
  std::erase_if(picked_, [&](const Stone& stone) { return std::ranges::count(spare, stone) == 0; });
  given_ = given_ && !picked_.empty();  // the answer has come
  ShowCells();
  ShowSpares();
  ShowStone();
  ShowPrices();
  if (tab_ == SoulStoneView::kAffixes) ShowAffixes();
  if (tab_ == SoulStoneView::kSuits) ShowSuits();
}

void SoulStoneMediator::ShowCells() {
  const auto model = SoulStoneProxy::Instance();
  for (int number = 1; const auto& cell : view->cells) {
    const auto worn = SoulStoneProxy::Worn(number);
    ShowPart(cell->stone, bool(worn));
    if (worn) cell->stone->UpdateItemCell(worn);
    const int level = model->LevelOfCell(number);
    cell->level->SetText(level > 0 ? Format("{0}级", level) : "");
    cell->select->SetActive(number == cell_);
    cell->redPoint->SetActive(model->HasBetterInBag(number));
    ++number;
  }
  view->txtLevels->SetText(std::to_string(model->getSoulStoneAllLevel()));
}

void SoulStoneMediator::ShowSpares() {
  const auto spare = ItemProxy::Instance()->getSoulStonList(cell_);
  view->noSpare->SetActive(spare->empty());
  FillItemCells(view->spares, static_cast<int>(spare->size()), [&](ItemCell& cell, int i) {
    const Stone stone = spare.at(i);
    cell.UpdateItemCell(stone);
    ShowPart(cell.imgSelect, std::ranges::count(picked_, stone) > 0);
    // The stone is captured by value, since the list ends with this method. A click unpicks it if
    // erase finds it, else appends it, which makes it the subject.
    cell.onClickAction = [this, stone](const Any&) {
      if (std::erase(picked_, stone) == 0) picked_.push_back(stone);
      Refresh();
    };
  });
}

void SoulStoneMediator::ShowStone() {
  const auto stone = Subject();
  const auto model = SoulStoneProxy::Instance();
  const auto po = stone ? Find<NewItemPo>(stone->itemId) : nullptr;
  view->txtName->SetText(po ? ColorUtil::GetColorStringByQuality(po->name().Text(), po->quality) : Localized(70002437));
  view->txtPower->SetText(stone ? Format("战力 {0}", model->GetSoulStonePower(stone, false)) : "");
  // A picked stone can be put on and a worn one taken off. A washed one has a result waiting,
  // which brings the save button and a second power, computed with true.
  const bool worn = stone && picked_.empty(), washed = stone && !stone->soulStoneClearAttrList.empty();
  ShowPart(view->btnWear, stone && !worn);
  ShowPart(view->btnTakeOff, worn);
  for (const auto& button : {view->btnClear, view->btnTransfer}) ShowPart(button, bool(stone));
  ShowPart(view->btnSave, washed);
  using Tip = SoulstoneTipContentHandler;
  std::string lines = stone ? Tip::BaseAttributes(stone) : "";
  if (const auto extra = stone ? Tip::ExtraAttributes(stone) : ""; !extra.empty()) lines += "\n" + extra;
  if (washed) lines += "\n\n" + Localized(70002438, model->GetSoulStonePower(stone, true));
  view->txtAttributes->SetText(lines);
}

// In red as long as the player lacks a part of it.
static std::string StonePriceText(Cell price) {
  const auto cost = StringUtil::BuildIdNumberVoList(price);
  std::string text;
  for (const auto& part : cost)
    text += Format("{0}{1}{2}", text.empty() ? "" : " ", CUtils::GetItemName(part->id), part->num);
  return ResourcePointProxy::IsItemEnough(cost, false) ? text : ColorUtil::buildColor(text, ColorUtil::COLOR_UI_RED);
}

void SoulStoneMediator::ShowPrices() {
  const auto prices = Find<SoulStonePo>(1);
  // The price comes from the row after the lowest level: with LowestLevel at 4, row 5. No such row
  // or an empty cost hides the button and clears the text.
  const auto next = Find<NewLvConfigPo>(SoulStoneProxy::Instance()->LowestLevel() + 1);
  const bool rises = next && !next->soulStoneSeatLvupCost.Empty();
  ShowPart(view->btnUpgrade, rises);
  view->txtUpgradePrice->SetText(rises ? StonePriceText(next->soulStoneSeatLvupCost) : "");
  if (!prices) return;
  view->txtMakePrice->SetText(
      StonePriceText(view->colour->IsOn() ? prices->superComposeExtraCost : prices->soulStoneComposeCost));
  view->txtClearPrice->SetText(Subject() ? StonePriceText(prices->soulStoneRemakeCost) : "");
}

void SoulStoneMediator::ShowAffixes() {
  const auto stone = Subject();
  // An entry above 0 is an affix id, 0 a locked hole. For {12, 0} the first row can be selected,
  // if affix 12 is found, and the second offers to unlock index 1 at the remake price.
  std::vector<int> carried = stone ? stone->soulStoneSuitAffixList : std::vector<int>();
  if (stone && carried.empty()) carried = {0};  // the server may not have told them: the first can be asked for
  const auto prices = Find<SoulStonePo>(1);
  const std::string remake = prices ? StonePriceText(prices->soulStoneRemakeCost) : "";
  view->noHole->SetActive(carried.empty());
  Localize(view->txtLuck, 70002439, SoulStoneProxy::Instance()->luckPoint);
  FillRows(view->holes, view->row, static_cast<int>(carried.size()), [&](SceneNode& node, int i) {
    const auto line = node.Get<ChoiceRow>();
    const auto part = carried.at(i) > 0 ? Find<SoulStoneSuitPo>(carried.at(i)) : nullptr;
    line->ShowText(part ? part->FullName() : Localized(70002440), part ? "" : remake);
    if (part) {
      return line->OfferPick(i == hole_, [this, i](bool) {
        // The affix rows have the hole number captured in their actions, so they must be rebuilt
        // for the new hole.
        hole_ = i;
        ShowAffixes();
      });
    }
    line->OfferAct("解锁", [this, slot = stone->index, i] {
      wearing_ ? Tip(22500103) : SoulStoneProxy::SendUnlockSoulStonHoleRequest(slot, i);
    });
  });
  const auto parts = All<SoulStoneSuitPo>();
  FillRows(view->affixes, view->row, stone && !carried.empty() ? static_cast<int>(parts.size()) : 0,
           [&](SceneNode& node, int i) {
             const auto line = node.Get<ChoiceRow>();
             const auto part = parts.at(i);
             // hole_ can lie past the end, because picking another stone does not reset it; the 0
             // then counts as locked.
             const int held = hole_ < std::ssize(carried) ? carried.at(hole_) : 0;
             if (held == part->id) return line->ShowText(part->FullName(), "当前词缀");  // paying again changes nothing
             // The price is built as id|count, such as 300|5, the form that StonePriceText parses.
             line->ShowText(part->FullName(), StonePriceText(Format("{0}|{1}", part->sealItemId, part->sealCostCount)));
             if (held < 1) return;  // that hole is locked
             line->OfferAct("熔炼", [this, slot = stone->index, affix = part->id, hole = hole_] {
               // wearing_ is tested first, so that melting_ does not begin when nothing will be
               // sent.
               if (wearing_ || !melting_.Begin()) return Tip(22500103);
               SoulStoneProxy::SendMeltingRequest(slot, affix, hole);
             });
           });
}

void SoulStoneMediator::ShowSuits() {
  constexpr int kTopStage = 3;
  std::vector<int> ids;
  for (const auto part : All<SoulStoneSuitPo>()) {
    // Several rows can share a suit: suitid 1, 1, 2, 1 gives one entry each for 1 and 2.
    if (std::ranges::count(ids, part->suitid) == 0) ids.push_back(part->suitid);
  }
  FillRows(view->suits, view->row, static_cast<int>(ids.size()), [&](SceneNode& node, int i) {
    const auto suit = SoulStoneProxy::getSoulStoneSuitVOBySuitId(ids.at(i));
    const auto model = SoulStoneProxy::Instance();
    const int part = suit.SuitAffixList.front().Id;
    const auto line = node.Get<ChoiceRow>();
    const int stage = model->getSoulStoneSuitStageLvBySuitID(suit.Id);
    const bool rises = stage < kTopStage;
    line->ShowText(
        Localized(70002454, suit.SuitName, stage, suit.HaveSuitPartCount, suit.SuitCount),
        rises ? Format("{0}/{1}", model->getAffixPointById(part), model->getAffixUpPointById(part)) : "已达最高阶");
    if (!rises) return;
    line->OfferAct("提升", [this, id = suit.Id, name = suit.SuitName] {
      if (wearing_) return Tip(22500103);
      if (picked_.empty()) return Tip(70002441);
      // The slot is fixed when the question opens, so later clicks do not change which stone is
      // sent. That pick is dropped after sending, and view is checked because the window may be
      // closed by then.
      Confirm(Localized(70002455), Localized(70002456, name), [this, id, slot = picked_.back()->index] {
        SoulStoneProxy::SendAffixAddPointRequest(id, slot);
        std::erase_if(picked_, [slot](const Stone& stone) { return stone->index == slot; });
        if (view) Refresh();
      });
    });
  });
}

std::vector<int> SoulStoneMediator::PickedSlots() const {
  std::vector<int> slots;
  for (const auto& stone : picked_) slots.push_back(stone->index);
  return slots;
}

void SoulStoneMediator::Make() {
  if (wearing_) return Tip(22500103);
  if (picked_.empty()) return Tip(70002441);
  std::map<int, Stone> materials;
  // Places count from 0 in the order of picking: stones from slots 4 and 9 become places 0 and 1.
  // The last one also gives the item id, and the colour choice is fixed here, before the question
  // is answered.
  for (int place = 0; const auto& stone : picked_) materials[place++] = stone;
  Confirm(Localized(70002457), Localized(70002458, picked_.size()),
          [this, materials, item = picked_.back()->itemId, colour = view->colour->IsOn()] {
            SoulStoneProxy::SendMakeSoulStone(item, materials, colour);
            picked_.clear();  // the new one may come into a slot of theirs
            if (view) Refresh();
          });
}

// Picked until the answer, others that come into their slots could be broken in their stead.
void SoulStoneMediator::Decompose() {
  if (wearing_) return Tip(22500103);
  if (picked_.empty()) return Tip(70002441);
  // slots is a copy, so the request matches the number in the question even if the picks change
  // before it is confirmed.
  Confirm(Localized(70002442), Localized(70002443, picked_.size()), [this, slots = PickedSlots()] {
    SoulStoneProxy::SendDecomposeRequest(static_cast<int>(slots.size()), slots);
    picked_.clear();
    if (view) Refresh();
  });
}

// From the spare stone into the worn one.
void SoulStoneMediator::Transfer() const {
  if (wearing_) return Tip(22500103);
  // Both stones are needed, so the worn one is read directly; Subject would give the spare while
  // one is picked.
  const auto worn = SoulStoneProxy::Worn(cell_);
  if (!worn || picked_.empty()) return Tip(70002444);
  SoulStoneProxy::SendTransferRequest(worn->index, picked_.back()->index);
}

}  // namespace G
