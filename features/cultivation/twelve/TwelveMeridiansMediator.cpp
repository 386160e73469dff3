/*
 * Drives a page where a carousel of meridians is browsed, the chosen one is fed with items and its
 * skills are activated. Show fetches the list, picks the starting index and lays out the carousel.
 * UpdateView then repaints the side panels, and it runs again on each selection and on the
 * notifications that the constructor binds to it. The shared state is the list with idxZhengJing,
 * which CurInfo reads through at(), so the index must stay inside the list. Clicks send requests
 * and leave the shown level and experience alone until a notification brings a repaint.
 */
#include "features/cultivation/twelve/TwelveMeridiansMediator.h"

#include "config/records/NewItemPo.h"
#include "config/records/PassiveSkillPo.h"
#include "config/records/TwelveMeridiansPo.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/OwnNotes.h"
#include "features/cultivation/twelve/MeridiansScrollRect.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/items/widgets/ItemIconCell.h"
#include "net/messages/Cultivation.h"
#include "ui/Widgets.h"
#include "ui/helpers/NADUtils.h"
#include "ui/widgets/CommonProgressBar.h"
#include "ui/widgets/OpenSources.h"
#include "util/Numbers.h"

namespace G {

TwelveMeridiansMediator::TwelveMeridiansMediator() : WindowMediator("TWELVEMERIDIANS_MEDIATOR") {
  namespace N = NotificationConstant;
  On(N::SHOW_TWELVEMERIDIANS_VIEW, &TwelveMeridiansMediator::Show);
  On(N::HIDE_TWELVEMERIDIANS_VIEW, &TwelveMeridiansMediator::Close);
  // UpdateView touches widgets and the list that Show fills, so these are bound with When::Live,
  // unlike Show and Close.
  On({N::SELECT_TWELVEMERIDIAN_ITEM, N::ZHENG_JING_UPDATE, N::GET_ITEM_NAD, N::RESOURCEPOINT_UPDATA},
     &TwelveMeridiansMediator::UpdateView, When::Live);
  On(N::ZHENG_JING_SKILL_DISPLAY, &TwelveMeridiansMediator::ShowSkillTips, When::Live);
}

void TwelveMeridiansMediator::Show(const Ref<SceneNode>& page) {
  if (view.Adopt(page)) Bind();
  listZhengJing = Model::Instance().GetLevelUpListMeridians();
  // FirstIdx reads selectMeridian, so it has to run before the next line clears it. Otherwise the
  // meridian that was asked for would be lost.
  idxZhengJing = FirstIdx();
  Model::Instance().selectMeridian = selectedItemId = Model::kNone;
  view->tips.Hide();
  // The places must exist before UpdateBigImg, which looks up a picture's node by its index.
  view->MakePlaces(Count());
  view->sliderExp->SetChangeType(ValueChangeType::Lerp, 0.1f);
  view->sliderExp->ResetValue();
  view->scrollRect->InitIdx(idxZhengJing);
  UpdateBigImg(idxZhengJing);
  UpdateView();
}

void TwelveMeridiansMediator::Bind() {
  ClickEnabled(view->btnLeft, [this] { SetCurSelectIdx(idxZhengJing - 1); });
  ClickEnabled(view->btnRight, [this] { SetCurSelectIdx(idxZhengJing + 1); });
  Click(view->btnActiveSkill, [this] { Model::C2SZhengJingSkillActivityReq(CurInfo().table_id); });
  // Passing a meridian only lights its dot and loads pictures. The selection and the panels change
  // when SelectIdEvent comes.
  view->scrollRect->PassIdEvent.Add([this](int idx) { UpdateBigImg(idx); });
  view->scrollRect->SelectIdEvent.Add([this](int idx) { SetCurSelectIdx(idx); });
}

// The one that was asked for, else the first that can still grow.
int TwelveMeridiansMediator::FirstIdx() const {
  const auto& model = Model::Instance();
  // With a request set, only the id counts, and a request that matches no entry gives 0. Without
  // one, levels of top, 3 and 0 give index 1, as the first is at its limit.
  const auto found = std::ranges::find_if(listZhengJing, [&](const Ptr<Model::Info>& info) {
    if (model.selectMeridian != Model::kNone) return info->table_id == model.selectMeridian;
    return info->level == 0 || !model.IsMaxLv(info->table_id, info->level);
  });
  return found == listZhengJing.end() ? 0 : static_cast<int>(found - listZhengJing.begin());
}

void TwelveMeridiansMediator::SetCurSelectIdx(int idx) {
  // Lets the arrows pass an index one beyond either end: of 12 meridians, 12 becomes 11 and -1
  // becomes 0. The list must not be empty, since std::clamp needs an upper bound that isn't below
  // the lower.
  idxZhengJing = std::clamp(idx, 0, Count() - 1);
  view->sliderExp->ResetValue();
  view->scrollRect->UpdateIdx(idxZhengJing);
  UpdateBigImg(idxZhengJing);
  UpdateView();
}

// The pictures are large: each is loaded when the carousel comes near it.
void TwelveMeridiansMediator::UpdateBigImg(int idx) {
  view->LightDot(idx);
  // The neighbours are cut off at the ends: of 12 meridians, index 0 loads 0 and 1, index 5 loads
  // 4 to 6, and index 11 loads 10 and 11.
  for (int i = std::max(idx - 1, 0); i <= std::min(idx + 1, Count() - 1); ++i) {
    view->ShowPicture(i, listZhengJing.at(i)->table_id);
  }
}

void TwelveMeridiansMediator::UpdateView() {
  const auto& model = Model::Instance();
  listZhengJing = model.GetLevelUpListMeridians();  // the quest shows a meridian before the server has opened it
  // Taken after the list is replaced, because a reference from before could point to an info that
  // only the old list kept alive.
  const auto& info = CurInfo();
  const bool open = info.level > 0;
  const auto waiting = open ? model.GetNextUnlockSkill(info) : std::nullopt;
  view->btnLeft->interactable = idxZhengJing > 0;
  view->btnRight->interactable = idxZhengJing < Count() - 1;
  // Three states share these panels. A closed meridian shows panelNotActive and its skills, one
  // with a skill waiting shows panelGetSkill alone, and any other shows its skills with
  // panelLevelUp.
  view->panelNotActive->SetActive(!open);
  view->panelGetSkill->SetActive(waiting.has_value());
  view->panelSkill->SetActive(!waiting);
  view->panelLevelUp->SetActive(open && !waiting);
  UpdateSkill();

  if (!open) {
    const auto potential = model.GetMaxPower(info);
    ShowPower(potential, potential);
  } else if (waiting) {
    view->ShowSkillToActivate(*waiting);
    ShowPower(model.GetPower(info), model.GetPowerGetSkill(info, waiting->id));
  } else {
    UpdateUpgrade();
    UpdateFeed();
  }
}

void TwelveMeridiansMediator::UpdateSkill() {
  const auto skills = Model::Instance().GetSkills(CurInfo().table_id);
  FillCells(view->meridiansSkills, static_cast<int>(skills.size()), [&](MeridiansSkill& widget, int i) {
    const auto& skill = skills.at(i);
    widget.SetSkill(Find<PassiveSkillPo>(skill.id), skill.lv, Model::HasSkill(CurInfo(), skill.id));
  });
}

void TwelveMeridiansMediator::UpdateUpgrade() {
  const auto& model = Model::Instance();
  const auto& info = CurInfo();
  // There is no row past the last level. Then the text is a fixed one, the hint goes, the bar is
  // full and the power is compared with itself. Otherwise 30 experience with an upgrade of 120
  // reads "30/120".
  const auto next = model.getTwelveMeridiansPo(info.table_id, info.level + 1);
  const auto now = model.GetPower(info);
  view->txtLv->SetText(std::to_string(info.level));
  view->txtExp->SetText(next ? Format("{0}/{1}", info.exp, next->upgrade) : Localized(19911166));
  ShowPart(view->hint, bool(next));
  view->sliderExp->SetDest(info.level, next ? NADUtils::GetProgressBarValue(info.exp, next->upgrade) : 1);
  ShowPower(now, next ? model.GetPowerUpgrade(info) : now);
}

void TwelveMeridiansMediator::UpdateFeed() {
  const auto items = Model::Instance().FeedItems(CurInfo());
  FillCells(view->itemsLvUp, static_cast<int>(items.size()), [&](ItemIconCell& cell, int i) {
    const int item = items.at(i);
    const int held = ItemProxy::Instance()->GetParcelItemNumByID(item);
    cell.UpdateItemById(item, held);
    ShowPart(cell.txtItemCount, true);  // also for none and one
    cell.txtItemCount->SetText(NADUtils::NumToAdvancedChinese(held));
    // Assigned rather than added, so a cell that is filled again for another meridian feeds the
    // new item and not the earlier one.
    cell.onClickAction = [this, item](ItemIconCell&) { OnBtnUpClick(item); };
  });
  // A choice survives repaints as long as this meridian takes that item. Otherwise, as after Show
  // has cleared it, the first item is chosen.
  if (std::ranges::count(items, selectedItemId) == 0 && !items.empty()) SelectItem(items.front());
}

void TwelveMeridiansMediator::ShowPower(const Model::Power& now, const Model::Power& next) {
  view->attributes.ShowPower(now.power, next.power);
  view->attributes.ShowAttributes(now.attributes, next.attributes);
}

void TwelveMeridiansMediator::SelectItem(int itemId) {
  // Choosing sends nothing. The id needs a row in NewItemPo, as its name is read without a check.
  selectedItemId = itemId;
  view->txtSelected->SetText(Find<NewItemPo>(itemId)->name());
}

// Spends what the next level takes, as far as the bag has it.
void TwelveMeridiansMediator::OnBtnUpClick(int itemId) {
  SelectItem(itemId);
  const auto& model = Model::Instance();
  const auto& info = CurInfo();
  const int held = ItemProxy::Instance()->GetParcelItemNumByID(itemId);
  if (held < 1 || model.IsMaxLv(info.table_id, info.level)) return OpenSources(itemId);
  // Rounded up so that the last item may overshoot: 250 missing at 100 an item needs 3. With 2
  // held, 2 are sent, and with 5 held, 3. The cast keeps the fraction that ceil works on.
  const int needed = ToInt(std::ceil(static_cast<double>(model.MissingExp(info)) / Find<NewItemPo>(itemId)->useValue));
  Model::SendC2SZhengJingUseItemReq(info.table_id, itemId, std::min(held, needed));
}

}  // namespace G
