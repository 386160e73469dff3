/*
 * Shows a book of arts by tab, with the details of one selected art beside the list. Show opens
 * the window and binds it when fresh; a tab that turns on goes through OnToggleClick to
 * UpdateView, which hands the list that tab's arts. The first cell drawn while nothing is selected
 * becomes the selection through Draw and Select, and Select fills the tip view. m_curSelectCareer
 * and m_selectWuxueId carry this state between the callbacks, with kNone standing for no choice
 * yet.
 */
#include "features/martial/illustrated/WuXueIllustratedMediator.h"

#include "config/records/CareerPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/WuXueUnderstandPo.h"
#include "engine/widgets/ToggleGroup.h"
#include "features/martial/OwnNotes.h"
#include "features/martial/widgets/WuXueTipView.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/HudNotes.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/widgets/Star.h"
#include "util/Lists.h"

namespace G {

void WuXueIllustratedCell::Fields(Binder& b) {
  DynamicInfinityItem::Fields(b);
  b.Part(imgIcon, "");
  b.Part(imgSelect, "imgSelect");
  b.Parts(imgStars, "Star/imgStar{0}", 1, 3);
}

// Runs with the cell's current data, so the art is read again here and the click handler is set
// after it. The stars come from the understanding row with the highest level, not from what the
// player has reached.
void WuXueIllustratedCell::OnRenderer() {
  wuxuePo = GetData<Row<NewItemPo>>();
  imgIcon->SetSprite(wuxuePo->atlas.Text(), wuxuePo->icon.Text(), true);
  Click(imgIcon, [this] { Select(); });
  const auto rows = ValuesOf(WuXueProxy::Instance().UnderstandRows(wuxuePo->baseId));
  // An art without understanding rows shows no stars. The return must stay ahead of the search
  // below, since std::ranges::max needs a range that is not empty.
  if (rows.empty()) return ThreeStars::Hide(imgStars);
  const auto top = std::ranges::max(rows, {}, [](Row<WuXueUnderstandPo> row) { return row->level; });
  ThreeStars::Show(imgStars, top->quality, top->starlevel);
}

void WuXueIllustratedView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(tipView, "SkillInfo");
  b.Part(tglGroup, "ToggleGroup");
  b.Part(btnClose, "btn_close");
  b.Part(tglTemplate, "Toggle");
  b.Rows<WuXueIllustratedCell>(listWuxues, "listContainer/List");
}

WuXueIllustratedMediator::WuXueIllustratedMediator() : WindowMediator("WUXUE_ILLUSTRATED_MEDIATOR") {
  On(NotificationConstant::SHOW_WUXUE_ILLUSTRATED_VIEW, &WuXueIllustratedMediator::Show);
  On(NotificationConstant::CLOSE_WUXUE_ILLUSTRATED_VIEW, &WuXueIllustratedMediator::Close);
  On(NotificationConstant::ELF_ClOSE_SECOND_VIEW, &WuXueIllustratedMediator::Close);
}

// A switch from tab 2 to tab 3 can report 2 as off and 3 as on; only the second counts. A repeated
// "on" for the current tab is dropped, which keeps the selected art.
void WuXueIllustratedMediator::OnToggleClick(int index, bool on) {
  if (!on || index == m_curSelectCareer) return;
  m_curSelectCareer = index;
  // Cleared before the list is filled, so that the first cell drawn for the new tab is taken as
  // the selection.
  m_selectWuxueId = kNone;
  UpdateView();
}

void WuXueIllustratedMediator::UpdateView() {
  std::vector<Row<NewItemPo>> arts;
  // A tab without an entry still reaches SetDataProvider, with an empty list, so the arts of the
  // previous tab do not stay.
  if (const auto* ids = WuXueProxy::Instance().DicWuXueIllustrated().Find(m_curSelectCareer)) {
    for (const int id : *ids) arts.push_back(Find<NewItemPo>(id));
  }
  view->listWuxues->SetDataProvider(arts);
}

void WuXueIllustratedMediator::Show() {
  view.Open({.path = WuXueIllustratedView::kTemplate, .layer = CanvasLayerOption::Window},
            [this](WuXueIllustratedView&, bool fresh) {
              // Bind adds listeners and builds tabs, so it runs for a fresh view only; the list is
              // refilled on each opening.
              if (fresh) Bind();
              UpdateView();
            });
}

void WuXueIllustratedMediator::Bind() {
  // Must precede the building of tabs: OnToggleClick would otherwise ignore the first tab if its
  // index equalled the one left from an earlier window.
  m_curSelectCareer = kNone;
  Click(view->btnClose, [this] { Close(); });
  view->listWuxues->InitRendererList(
      [this](DynamicInfinityItem& cell) { Select(static_cast<WuXueIllustratedCell&>(cell)); },
      [this](DynamicInfinityItem& cell) { Draw(static_cast<WuXueIllustratedCell&>(cell)); });
  // One tab more than there are schools: with 7 school rows, 8 tabs get the indices 1 to 8, and
  // index 8 finds no school and becomes the inner arts. This relies on school ids running from 1
  // without a gap.
  FillRows(RefTo(&view->tglGroup->Node()), RefTo(&view->tglTemplate->Node()), std::ssize(All<CareerPo>()) + 1,
           [this](SceneNode& tab, int i) { BuildTab(tab, i + 1); });
}

void WuXueIllustratedMediator::BuildTab(SceneNode& tab, int index) {
  const auto school = Find<CareerPo>(index);  // none for the inner arts
  const auto toggle = tab.Get<Toggle>();
  tab.SetName(Format("Toggle{0}", index));
  tab.Find("Text")->Get<Text>()->SetText(school ? school->name().Text() : Localized(22000034));
  // The tab of a school that is not open is hidden, while the one without a school is shown in any
  // case.
  tab.SetActive(!school || school->isOpen == 1);
  toggle->SetGroup(view->tglGroup);
  // Added before SetOn, so that the switch made below can already reach OnToggleClick and fill the
  // list.
  toggle->changed.Add({view, [this, index](bool on) { OnToggleClick(index, on); }});
  // The player's own school is the tab to begin with; the inner arts tab starts off, as it has no
  // school.
  toggle->SetOn(school && index == MyRole().clan);
}

// The selection frame is set on each draw in both directions, because a list cell may have shown
// another art before.
void WuXueIllustratedMediator::Draw(WuXueIllustratedCell& cell) {
  if (m_selectWuxueId == kNone) Select(cell);
  cell.imgSelect->SetActive(cell.wuxuePo->id == m_selectWuxueId);
}

void WuXueIllustratedMediator::Select(WuXueIllustratedCell& cell) {
  const auto art = cell.wuxuePo;
  // Stores the new id and compares the old one in a single step. Selecting the same art again ends
  // here, without redrawing the frames or the tip.
  if (std::exchange(m_selectWuxueId, art->id) == art->id) return;
  // Compares cells by address, so the frame goes on for the given cell and off for the others
  // below the list.
  for (const auto& each : view->listWuxues->Node().AllBelow<WuXueIllustratedCell>()) {
    each->imgSelect->SetActive(&*each == &cell);
  }
  view->tipView->UpdateWuXueByIllustrated(art);
  // Passes the number of understanding rows less one: 11 rows give 10, which is the top level when
  // levels count from 0. The signed size makes this -1, not a huge number, for an art without
  // rows.
  view->tipView->UpdateStarAttribute(art->id, std::ssize(WuXueProxy::Instance().UnderstandRows(art->baseId)) - 1);
}

}  // namespace G
