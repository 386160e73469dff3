/*
 * Runs the soul window. Filling the list makes the selected row send its click, which leads
 * through OnEntryClicked to OnClickItem; that stores the soul's id in SoulProxy and redraws the
 * panels, power and skills. Buttons send requests to the server, and later notes about the soul or
 * the bag bring the changed state back to OnClickItem. The id in SoulProxy names the soul, while
 * selectSoulItem and selectPropItem point at the cells now marked.
 */
#include "features/pets/souls/SoulMediator.h"

#include "config/records/NewItemPo.h"
#include "config/records/PassiveSkillPo.h"
#include "config/records/SoulLevelPo.h"
#include "config/records/SoulPo.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/pets/OwnNotes.h"
#include "features/pets/PetNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Pets.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/previews/RoleShowModelView.h"
#include "ui/widgets/CommonProgressBar.h"
#include "ui/widgets/OpenSources.h"
#include "util/Numbers.h"

namespace G {

SoulMediator::SoulMediator() : WindowMediator("SoulMediator") {
  namespace N = NotificationConstant;
  On(N::SHOW_SOUL_VIEW, &SoulMediator::Show);
  On(N::CLICK_SOUL_ITEM, &SoulMediator::OnEntryClicked, When::Live);
  On(N::RESET_SOUL_INFO, &SoulMediator::OnSoulChanged, When::Live);
  On(N::SHOW_SOULSKILL_TIPS, &SoulMediator::ShowSkillTips, When::Live);
  On(N::SELECT_SOULUP_PROPITEM, &SoulMediator::OnPropItemClick, When::Live);
  On(N::GET_ITEM_NAD, &SoulMediator::OnItemsChanged);
  On(N::RESOURCEPOINT_UPDATA, &SoulMediator::OnItemsChanged);
}

void SoulMediator::Show() {
  if (!SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_WUSOUL)) {
    return MessageBox::Show({.title = Localized(21800767), .msg = Localized(70002051)});
  }
  view.Open({.path = SoulView::kTemplate, .history = true, .animation = true},
            [this](SoulView&, bool) { Initialise(); });
}

void SoulMediator::Initialise() {
  auto& souls = SoulProxy::Instance();
  souls.SelectFirst();
  // Cleared before SetInfo fills the rows. If the same row were still held from the last opening,
  // OnEntryClicked would ignore its click and the panels would stay unfilled.
  selectSoulItem = nullptr;
  view->tips.Hide();
  Click(view->btnClose, [this] { view.Close(); });
  Click(view->activation.button, [this] { OnActivation(); });
  Click(view->skillGet.button, [&souls] { souls.SendC2SWarriorSoulSkillOpen(souls.selectSoulId); });
  SetInfo();
  UiEffect(view->modelEffect, "soul_effect");
}

void SoulMediator::SetInfo() {
  const auto sorted = SoulProxy::Instance().SoulPos();
  // UpdateItem makes the row of the selected soul click itself. If that soul now sits in another
  // row, this moves selectSoulItem there; if not, OnEntryClicked ignores the click.
  FillRows(view->loop, view->soulItem, static_cast<int>(sorted.size()),
           [&](SceneNode& row, int i) { row.Get<SoulItem>()->UpdateItem(sorted.at(i)); });
  ShowTotalPower();
}

void SoulMediator::ShowTotalPower() {
  view->txtTotalPower->SetText(std::to_string(SoulProxy::Instance().GetSoulTotalPower()));
}

void SoulMediator::OnItemsChanged() {
  RedPointMgr::UpdatePoint(RedPointType::SOUL);
  // The red point is updated with the window closed too, so the view is checked here and not
  // through When::Live.
  if (!view || !selectSoulItem) return;
  SetInfo();
  OnClickItem(selectSoulItem);
}

void SoulMediator::OnSoulChanged(SoulChange change) {
  if (!selectSoulItem) return;
  selectSoulItem->UpdateItem(selectSoulItem->po);
  // The row's own click is ignored as a repeat, so the panels are redrawn by this direct call.
  OnClickItem(selectSoulItem);
  if (change == SoulChange::Activated) {
    SetInfo();
    UiEffect(view->activationEffectRoot, "tx_jihuo", {}, true);
  } else if (change == SoulChange::Level) {
    SetInfo();
    UiEffect(view->upEffectRoot, "tx_shengji", {}, true);
  } else {
    ShowTotalPower();  // a skill may have been unlocked
  }
}

void SoulMediator::OnEntryClicked(const Ref<SoulItem>& entry) {
  if (entry == selectSoulItem) return;
  view->levelUp.progress->ResetValue();
  OnClickItem(entry);
}

void SoulMediator::OnClickItem(const Ref<SoulItem>& entry) {
  const auto po = entry->po;
  SoulProxy::Instance().selectSoulId = po->id;
  // A refresh of the same entry skips this, which keeps the loaded model and the chosen item.
  if (entry != selectSoulItem) {
    if (selectSoulItem) selectSoulItem->check->SetActive(false);
    selectSoulItem = entry;
    view->roleShowModel->showMonsterModel(po->modelID, po->modelParameter);
    OnSelectPropItem(nullptr);
  }
  entry->check->SetActive(true);
  ShowPanel(po);
  ShowSprite(view->imgSoulName, "Soul", po->nameIcon.Text());
  SetSoulAttr(po);
  view->ShowSkills(po);
}

void SoulMediator::ShowPanel(Row<SoulPo> po) {
  const auto soul = SoulProxy::Instance().FindOwned(po->id);
  const int waiting = SoulProxy::Instance().NeedUnlockSkillId(po);
  view->activation.panel->SetActive(!soul);
  view->skillGet.panel->SetActive(waiting > 0);
  // An owned soul can't be levelled here while a skill waits: skillGet takes the place of levelUp
  // until it is unlocked.
  view->levelUp.panel->SetActive(soul && waiting == 0);
  if (!soul) return view->activation.Show(po);
  if (waiting > 0) return view->skillGet.Show(po, waiting);
  view->levelUp.Show(soul->lv, soul->exp);
  // Needs levelUp.Show first, because OnSelectPropItem reads the name from the po that it puts in
  // the cell.
  if (!selectPropItem) OnSelectPropItem(view->levelUp.cellList.at(0));
}

// Against the next step: the first level, the skill that waits, or the next level.
void SoulMediator::SetSoulAttr(Row<SoulPo> po) {
  const auto attributes = [po](int level) { return SoulProxy::Attributes(level, po->quality); };
  const auto soul = SoulProxy::Instance().FindOwned(po->id);
  if (!soul) {
    view->attributes.ShowPower(0, SoulProxy::GetSoulPower(po->id, 1, 0));
    return view->attributes.ShowAttributes({}, attributes(1));
  }
  const bool skillWaits = SoulProxy::Instance().NeedUnlockSkillId(po) > 0;
  // From level 9 this gives 10, or 9 if a skill waits or there is no row for 10. With a waiting
  // skill both sides show the same attributes, and the second power differs by its third argument,
  // soul->lv in place of kOwn.
  const int nextLevel = !skillWaits && Find<SoulLevelPo>(soul->lv + 1) ? soul->lv + 1 : soul->lv;
  view->attributes.ShowPower(SoulProxy::GetSoulPower(soul),
                             SoulProxy::GetSoulPower(soul, nextLevel, skillWaits ? soul->lv : SoulProxy::kOwn));
  view->attributes.ShowAttributes(attributes(soul->lv), attributes(nextLevel));
}

void SoulMediator::OnSelectPropItem(const Ref<SoulPropItem>& cell) {
  if (selectPropItem) ShowPart(selectPropItem->select, false);
  selectPropItem = cell;
  if (!cell) return;
  ShowPart(cell->select, true);
  view->levelUp.txtSelectedLevelUpMaterial->SetText(cell->po->name());
}

// Spends what the next level takes, as far as the bag has it.
void SoulMediator::OnPropItemClick(const Ref<SoulPropItem>& cell) {
  OnSelectPropItem(cell);
  auto& souls = SoulProxy::Instance();
  const auto soul = souls.FindOwned(souls.selectSoulId);
  const auto next = Find<SoulLevelPo>(soul->lv + 1);
  const int item = cell->po->id, stock = ItemProxy::Instance()->GetParcelItemNumByID(item);
  if (!next || stock < 1) return OpenSources(item);
  // Rounds up, so the last item may give more than is missing: for 70 experience at 20 each, 3.5
  // becomes 4. With 3 in the bag, 3 are sent. The cast keeps the fraction that a division of
  // integers would drop.
  const int needed = ToInt(std::ceil(static_cast<double>(next->Exp - soul->exp) / cell->po->useValue2));
  souls.SendC2SWarriorSoulUp(item, std::min(stock, needed));
}

void SoulMediator::OnActivation() const {
  const auto& souls = SoulProxy::Instance();
  // Activation::Show greys the button's picture but doesn't disable the button itself, so the
  // state is tested here.
  if (souls.GetActivationState(selectSoulItem->po) == SoulActivationState::CanActive) souls.SendC2SWarriorSoulOpen();
}

}  // namespace G
