/*
 * Runs the page of one kind of decoration, with the list, note names and requests taken from a
 * DecorateKindProxy. Show works out which entry is wanted and calls Update, which refills the rows
 * and switches one toggle on. That choice leads to Select, which marks the row, draws the details
 * and binds the buttons to the record. Later notes call Update again, and selectedId_ carries the
 * selection over from one filling to the next.
 */
#include "features/appearance/decoration/DecorateKindMediator.h"

#include "config/records/DecoPo.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/ToggleGroup.h"
#include "features/appearance/DecorateKindProxy.h"
#include "features/appearance/DecorateOverProxy.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemVO.h"
#include "features/items/widgets/ItemCell.h"
#include "features/role/RoleNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/helpers/Grey.h"
#include "util/Lists.h"

namespace G {

void DecorateItemView::Fields(Binder& b) {
  b.Part(toggle, "");
  b.Part(GobjBackground, "Background");
  b.Part(GobjSelected, "Selected");
  b.Part(EImgIcon, "EImgIcon");
  b.Part(TxtName, "TxtName");
  b.Part(GobjAlreadyWear, "AlreadyWear");
  b.Part(GobjRedPoint, "ImgRedPoint");
  b.Part(GobjMask, "Mask");
}

void DecorateKindView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(scrollView_, "Scroll View");
  b.Part(Content, "Scroll View/Viewport/Content");
  b.Part(GobjItem, "Item");
  b.Part(EImgIcon, "Info/EImgIcon");
  // The path comes from the derived view's constructor, as the two templates name this node
  // differently.
  b.Part(effectNode_, effectPath_);
  b.Part(TxtName, "Info/TxtName");
  b.Part(GobjStar, "Info/Star");
  b.Parts(unlitStars, "Info/Star/Star{0}/ImgFalse", 0, 4);
  b.Parts(litStars, "Info/Star/Star{0}/ImgTrue", 0, 4);
  b.Part(AttrPower, "Info/Attr/AttrPower");
  b.Part(AttrGrid, "Info/Attr/AttrGrid");
  b.Part(ItemCell, "Info/ItemCell");
  b.Part(BtnUp, "Info/BtnUp");
  b.Part(BtnDecorate, "Info/BtnDecorate");
  b.Part(TxtTextBtnDecorate, "Info/BtnDecorate/Text");
  b.Part(BtnUnlock, "Info/BtnUnlock");
  b.Part(GobjUnlock, "Info/Unlock");
}

void DecorateKindView::Created() {
  BaseUIView::Created();
  // Needs effectNode_, so Fields has to have run before.
  UiEffect(effectNode_, effect_);
}

Ref<DecorateItemView> DecorateKindView::Entry(int index) const {
  return Content->Node().Child(index)->Get<DecorateItemView>();
}

// Lights the stars whose index is below the number. With 2, stars 0 and 1 are lit and the rest
// unlit; the negative grade of a decoration not owned lights none.
void DecorateKindView::SetStar(int star) {
  for (int i = 0; i < std::ssize(litStars); ++i) {
    litStars.at(i)->SetActive(i < star);
    unlitStars.at(i)->SetActive(i >= star);
  }
}

// Covers three cases: not owned shows the unlock parts, owned with a further grade shows both
// wearing and upgrading, and owned at the top grade leaves just wearing. The cost cell follows
// hasCost alone, since unlocking has a cost too.
void DecorateKindView::UpdateState(bool owned, bool hasCost) {
  ShowPart(GobjStar, owned);
  ShowPart(ItemCell, hasCost);
  ShowPart(BtnUp, owned && hasCost);
  ShowPart(BtnUnlock, !owned);
  ShowPart(GobjUnlock, !owned);
  ShowPart(BtnDecorate, owned);
  // Makes room for BtnUp when both are shown, and otherwise moves near the middle. While not
  // owned, the button is hidden and its place doesn't matter.
  if (owned) BtnDecorate->Node().Rect()->SetAnchored(hasCost ? Vector2{98, -207} : Vector2{4.14f, -206});
}

DecorateKindMediator::DecorateKindMediator(std::string_view name, DecorateKindProxy& model)
    : DecoratePageMediator(name), model_(model) {
  On(model.kind.show, &DecorateKindMediator::Show);
  On(model.kind.update, &DecorateKindMediator::Update, When::Live);
  On(model.kind.hide, &DecorateKindMediator::Close, When::Live);
  // Registered without When::Live: the red point has to follow the items while the page is closed
  // too. The handler therefore tests view itself.
  On(NotificationConstant::GET_ITEM_NAD, &DecorateKindMediator::CheckUpdateRedPoint);
}

DecoratePhotoMediator::DecoratePhotoMediator()
    : DecorateKindMediator("DecoratePhotoMediator", DecoratePhotoProxy::Instance()) {}

DecoratePopMediator::DecoratePopMediator()
    : DecorateKindMediator("DecoratePopMediator", DecoratePopProxy::Instance()) {}

void DecorateKindMediator::Show(const Ref<SceneNode>& body) {
  if (!Take(body)) return;
  // Takes the wish and clears it, so that the next plain opening doesn't jump to the same item
  // again.
  const int item = std::exchange(model_.wantedItem, 0);
  // Item 0 stands for no wish and matches no record here. selectedId_ then becomes 0, and Update
  // falls back to the first entry if no record has that id.
  const auto wanted =
      FirstWhere(model_.Catalogue(), [=](Row<DecoPo> deco) { return item != 0 && deco->itemId == item; });
  selectedId_ = wanted ? wanted->id : 0;
  Update();
}

void DecorateKindMediator::Update() {
  // Refreshes the list before the count and the rows are taken from it, as both must describe the
  // same catalogue.
  model_.UpdateList();
  const auto& catalogue = model_.Catalogue();
  const int count = static_cast<int>(catalogue.size());
  FillRows(RefTo(&view->Content->Node()), RefTo(&view->GobjItem->Node()), count, [&](SceneNode&, int i) {
    ShowEntry(*view->Entry(i), *catalogue.at(i));
    BindChoice(view->Entry(i)->toggle, view->Content, [this, i] { Select(i); });
  });
  if (count == 0) return;
  // Looks for the id and not for the old position. If the selected record moves from place 3 to
  // place 0, toggle 0 is switched on; if it is gone, the first entry is taken.
  const auto selected = std::ranges::find(catalogue, selectedId_, [](Row<DecoPo> deco) { return deco->id; });
  view->Entry(selected == catalogue.end() ? 0 : static_cast<int>(selected - catalogue.begin()))->toggle->SetOn(true);
}

void DecorateKindMediator::ShowEntry(DecorateItemView& entry, const DecoPo& deco) {
  DecorateOverProxy::SetDecoIcon(entry.EImgIcon, deco.id, true);
  Localize(entry.TxtName, deco.name);
  entry.GobjAlreadyWear->SetActive(deco.id == model_.WornId());
  entry.GobjRedPoint->SetActive(model_.CanGrow(deco));
  // A negative star level means not owned, and such entries get the mask.
  entry.GobjMask->SetActive(model_.GetDecoStarLevel(deco) < 0);
}

// Runs from the toggle of a row. The index counts in the present catalogue, so the rows must have
// been filled from the same list.
void DecorateKindMediator::Select(int index) {
  const auto& catalogue = model_.Catalogue();
  selectedId_ = catalogue.at(index)->id;
  for (int i = 0; i < std::ssize(catalogue); ++i) {
    view->Entry(i)->GobjBackground->SetActive(i != index);
    view->Entry(i)->GobjSelected->SetActive(i == index);
  }
  ShowDetails(*catalogue.at(index));
  BindButtons(catalogue.at(index));
}

// Draws the right side for one record. A decoration not owned shows the attributes of grade 0 as a
// preview, without a next value.
void DecorateKindMediator::ShowDetails(const DecoPo& deco) {
  const int grade = model_.GetDecoStarLevel(deco);
  // The next grade must lie below MAX_STAR_LEVEL to have a cost. At grade 2 the cost is that of
  // grade 3; at grade -1 it is that of grade 0, the price of unlocking. An increase is shown only
  // for what is owned.
  const bool owned = grade >= 0, hasCost = grade + 1 < DecorateKindProxy::MAX_STAR_LEVEL, rises = owned && hasCost;
  const auto now = model_.AttributesAt(deco, std::max(grade, 0));
  const auto next = rises ? model_.AttributesAt(deco, grade + 1) : DecorateAttributes();
  Localize(view->TxtName, deco.name);
  DecorateOverProxy::SetDecoIcon(view->EImgIcon, deco.id, true);
  view->UpdateState(owned, hasCost);
  view->SetStar(grade);
  DecorateAttItemView::Fill(view->AttrGrid, DecorateAttItemView::kKindTemplate, now, next);
  view->AttrPower->Set(Localized(21801487), now.Power, rises ? std::optional(next.Power) : std::nullopt);
  // Skipped at the top grade, where no grade + 1 exists to ask the number for; UpdateState has
  // hidden the cell then.
  if (hasCost) view->ItemCell->SetItemCell(deco.itemId, model_.NeedItemNum(deco, grade + 1));
  const bool canWear = model_.IsCanDecorate(deco);
  SetGrey(view->BtnDecorate, !canWear);
  Localize(view->TxtTextBtnDecorate, canWear ? 25882006 : 25882007);
}

// Runs at each selection, so that the buttons act on the record just chosen. The lambdas hold the
// Row itself, and their tests run at the click, because items may have come or gone since the
// details were drawn.
void DecorateKindMediator::BindButtons(Row<DecoPo> deco) {
  Click(view->BtnUnlock, [this, deco] {
    if (model_.IsCanUnlock(*deco, true)) model_.ReqC2SUnlockDeco(deco->id);
  });
  Click(view->BtnUp, [this, deco] {
    if (model_.IsCanUp(*deco, true)) model_.ReqC2SUpGrade(deco->id);
  });
  Click(view->BtnDecorate, [this, deco] {
    // Tested again here, so that the request doesn't rest on the grey look alone.
    if (model_.IsCanDecorate(*deco)) model_.ReqC2SUpDeco(deco->id);
  });
}

// Ignores a missing list and items of another subtype. One item of this kind is enough to refresh
// the page, if open, and then the red point and the role title.
void DecorateKindMediator::CheckUpdateRedPoint(const ItemList& items) {
  const auto isOfKind = [this](const Ptr<ItemVO>& item) { return item->subType == model_.kind.itemSubType; };
  if (!items || std::ranges::none_of(items, isOfKind)) return;
  if (view) Update();
  RedPointMgr::UpdatePoint(model_.kind.redPoint);
  SendNotification(NotificationConstant::ROLE_TITLE_UPDATE);
}

}  // namespace G
