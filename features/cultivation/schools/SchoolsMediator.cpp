/*
 * Shows three tabs, for the school, training and life skills, as up to three facts above one
 * shared list. `Show` picks a tab and `Open` selects it; the tab callback stores it in `tab_` and
 * calls `Refresh`, which also runs on updates. The tab's method then turns data from `SkillProxy`
 * and the config rows into `SchoolsEntry` objects, whose functions become the buttons of a row,
 * and hands them to `Fill`. The buttons send requests and leave the page alone until an update
 * arrives.
 */
#include "features/cultivation/schools/SchoolsMediator.h"

#include <set>

#include "config/records/LifeSkillsPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewLvConfigPo.h"
#include "config/records/SchoolPo.h"
#include "config/records/SchoolSkillPo.h"
#include "config/records/TrainSkillsPo.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/OwnNotes.h"
#include "features/cultivation/SkillProxy.h"
#include "features/cultivation/SkillVos.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/HudNotes.h"
#include "ui/Widgets.h"
#include "ui/dialogs/PopTips.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/tabs/TabStrip.h"
#include "util/Text.h"

namespace G {

void SchoolsItem::Fields(Binder& b) {
  DynamicInfinityItem::Fields(b);
  b.Part(txtName, "Name");
  b.Part(txtLevel, "Level");
  b.Part(txtDescription, "Description");
  b.Part(btnLearn, "BtnLearn");
  b.Part(btnMake, "BtnMake");
  b.Part(btnReset, "BtnReset");
}

void SchoolsItem::OnRenderer() {
  const auto entry = GetData<Ptr<SchoolsEntry>>();
  txtName->SetText(entry->name);
  txtLevel->SetText(entry->level);
  txtDescription->SetText(entry->description);
  // An entry offers an action by filling its function; an empty one hides the button. All three
  // are set on each render, so no button of an earlier entry stays visible.
  for (const auto& [button, act] :
       {std::pair{btnLearn, entry->learn}, {btnMake, entry->make}, {btnReset, entry->reset}}) {
    ShowPart(button, bool(act));
    Click(button, act);
  }
}

void SchoolsView::Fields(Binder& b) {
  TabFrameView::Fields(b);
  b.Parts(facts, "Fact{0}", 1, 3);
  b.Part(txtEmpty, "Empty");
  b.Rows<SchoolsItem>(list, "ListContainer/List");
  b.Part(btnSwitch, "BtnSwitch");
  b.Part(btnExchange, "BtnExchange");
}

SchoolsMediator::SchoolsMediator() : WindowMediator("SchoolsMediator") {
  namespace N = NotificationConstant;
  On(N::SHOW_SKILLS_UI, &SchoolsMediator::Show);
  On(N::OnSpriteJumpIntoLifeSkillUI, &SchoolsMediator::ShowLife);
  On(N::HIDE_SKILLS_UI, &SchoolsMediator::Close);
  // `Refresh` uses `view` untested, so these wait for a live page.
  On({N::SCHOOL_PRE, N::EVENT_SWITCH_SKILL_GENRE, N::LIFE_SKILL_PRE, N::UI_TRAINSKILL_PRE}, &SchoolsMediator::Refresh,
     When::Live);
}

void SchoolsMediator::Show(const List<int>& place) {
  constexpr int kLife = 3, kTraining = 4, kWeapons = 8, kBody = 10;
  // No place given counts as page 0, which leads to the school tab.
  const int page = place ? place.at(0) : 0;
  const bool isLife = page == kLife || page == kWeapons || page == kBody;
  // Page 8 or 10 opens life skills. Page 4 opens training, but for a player without training it
  // falls back to the school tab.
  Open(page == kTraining && IsTrained() ? Tab::Training : isLife ? Tab::Life : Tab::School);
}

void SchoolsMediator::Open(Tab tab) {
  view.Open({.path = SchoolsView::kTemplate, .history = true}, [this, tab](SchoolsView&, bool fresh) {
    // Comes first, as `Bind` builds the tabs that the next two lines work on. Selecting a tab is
    // what fills the page, through the callback given to `BuildTabs`.
    if (fresh) Bind();
    view->OfferTabs([](int each) { return each != Tab::Training || IsTrained(); });
    TabStrip::SetSelectedByIndex(view->cwd, tab);
  });
}

// Not everybody is, and the page only tells of it.
bool SchoolsMediator::IsTrained() { return SkillProxy::Instance()->trainSkillsVO->m_trainLevel > 0; }

void SchoolsMediator::Bind() {
  view->list->InitRendererList();
  view->BuildTabs({Localized(70002560), Localized(70002561), Localized(70002562)}, [this](int tab) {
    tab_ = static_cast<Tab>(tab);
    view->ShowTitleOf(tab);
    Refresh();
  });
  Click(view->btnClose, [this] { Close(); });
  Click(view->btnSwitch, AskToSwitch);
  ClickEnabled(view->btnExchange, [] { SkillProxy::GenrePointExchange(1); });
}

void SchoolsMediator::Refresh() {
  // `AskToSwitch` looks up the other school's row and uses it untested, so the button must stay
  // hidden while there is no other school.
  ShowPart(view->btnSwitch, tab_ == Tab::School && OtherSchool() != 0);
  ShowPart(view->btnExchange, tab_ == Tab::School);
  switch (tab_) {
    case Tab::School:
      return ShowSchool();
    case Tab::Training:
      return ShowTraining();
    case Tab::Life:
      return ShowLifeSkills();
  }
}

// `emptyText` is a text id, seen only when there are no entries.
void SchoolsMediator::Fill(const std::vector<std::string>& facts, const Entries& entries, int emptyText) {
  FillCells(view->facts, std::ssize(facts), [&](Text& fact, int i) { fact.SetText(facts.at(i)); });
  view->list->SetDataProvider(entries);
  ShowPart(view->txtEmpty, entries.empty());
  Localize(view->txtEmpty, emptyText);
}

void SchoolsMediator::ShowSchool() {
  const GenreSkillsVO& genre = *SkillProxy::Instance()->genreSkillsVO;
  const auto school = Find<SchoolPo>(genre.curGenreId);
  Entries entries;
  for (const auto skill : All<SchoolSkillPo>()) {
    if (skill->type == genre.curGenreId) entries.push_back(SchoolSkill(skill));
  }
  // Open while fewer points are exchanged than the total: 4 of 5 allows another, 5 of 5 does not.
  view->btnExchange->interactable = genre.exchangePoint < genre.totalExchangePoint;
  // Without a row for the current school there is no name or points to tell, so the facts stay
  // empty.
  if (!school) return Fill({}, entries, 70002572);
  Fill({school->name().Text(), Localized(70002563, genre.RemainPoint(school->id), genre.allPoint),
        Localized(70002564, genre.exchangePoint, genre.totalExchangePoint)},
       entries, 70002572);
}

Ptr<SchoolsEntry> SchoolsMediator::SchoolSkill(Row<SchoolSkillPo> skill) {
  using Step = SkillProxy::GenreSkillStep;
  const GenreSkillsVO& genre = *SkillProxy::Instance()->genreSkillsVO;
  const auto learned = genre.GetSchoolSkillDataById(skill->id);
  // A skill without learned data counts as level 0, so it can be learned but not reset.
  const int level = learned ? learned->value1 : 0;
  // The parameter holds a pair of numbers, which fill the two places in the description.
  const auto gain = ReadEntry<IdNumberVo>(skill->descriptionParam);
  const auto entry =
      New<SchoolsEntry>(skill->name().Text(), Format("{0}/{1}", level, skill->maxLv),
                        Format(skill->descrip(), gain.id, gain.num) + Localized(70002585, skill->costSchoolPoint));
  // At level 3 of 5 with a cost of 2, 2 remaining points offer the button and 1 does not. At level
  // 5 of 5 it is gone whatever remains.
  if (level < skill->maxLv && genre.RemainPoint(skill->type) >= skill->costSchoolPoint) {
    entry->learn = [id = skill->id] { SkillProxy::GenreSkillUpdateOrReset(id, Step::LevelUp); };
  }
  if (level > 0) {
    // A reset asks first and sends its request from the confirmation.
    entry->reset = [skill] {
      Confirm(Localized(22500026), Localized(70002584, skill->name()),
              [id = skill->id] { SkillProxy::GenreSkillUpdateOrReset(id, Step::Reset); });
    };
  }
  return entry;
}

void SchoolsMediator::ShowTraining() {
  const TrainVO& training = *SkillProxy::Instance()->trainSkillsVO;
  Entries entries;
  for (const auto& [id, points] : training.curTrainSkillList) {
    const auto skill = Find<TrainSkillsPo>(id);
    // Trained ids without a config row are left out.
    if (!skill) continue;
    entries.push_back(
        New<SchoolsEntry>(RoleAttributeType::GetRoleAttributeNameByTypeId(skill->atbId), Localized(70002569, points)));
  }
  Fill({Localized(70002566, training.m_trainLevel), Localized(70002567, training.m_trainExp),
        Localized(70002588, training.m_expItemCount, training.m_expPointCount)},
       entries, 70002573);
}

void SchoolsMediator::ShowLifeSkills() {
  Entries entries;
  std::set<int> types;
  for (const auto product : All<LifeSkillsPo>()) {
    // `insert` reports true for the first product of a tab, so products with tabs 1, 1 and 2 give
    // two entries, each built from the first product of its tab.
    if (types.insert(product->tab).second) entries.push_back(LifeSkill(product));
  }
  Fill({}, entries, 70002570);
}

// What there is to learn comes first, then practice.
Ptr<SchoolsEntry> SchoolsMediator::LifeSkill(Row<LifeSkillsPo> product) {
  const int type = product->tab;
  const auto entry = New<SchoolsEntry>(product->tabDescripe().Text(), Localized(70002570));
  // Stays the action as long as the type has a product left to learn, also when the skill is not
  // known at all.
  entry->learn = [type] { SkillProxy::LifeSkillNew(static_cast<std::uint8_t>(type)); };
  const auto skill = SkillProxy::Instance()->lifeSkillsVO->GetLifeSkillVOByType(type);
  if (!skill) return entry;

  // The row of the present level holds the experience needed and the energy cost. It must exist
  // for each level a skill can have, as it is used untested.
  const auto next = Find<NewLvConfigPo>(skill->lv);
  // Wraps an action in an energy check. The cost is fixed when the entry is built, but the energy
  // is read at the click: at a cost of 10, 10 energy runs the action and 9 shows the tip.
  const auto withEnergy = [cost = next->lifeSkillCostEnergy](auto act) {
    constexpr int kLacks = 21800560;
    return [=] { ResourcePointProxy::Instance()->getPoint(ResourcePointType::ENERGY) < cost ? Tip(kLacks) : act(); };
  };
  entry->level = Format("{0}{1} {2}/{3}", skill->lv, Localized(21800311), skill->exp, next->lifeSkillExp);
  std::vector<std::string> learned;
  for (const int id : skill->ownLifeSkillIdList) {
    if (const auto row = Find<LifeSkillsPo>(id)) learned.push_back(Find<NewItemPo>(row->itemId)->name().Text());
  }
  if (!learned.empty()) {
    entry->description = Localized(70002571, text::Join(learned, " "));
    // Offered once at least one learned product has a config row.
    entry->make = withEnergy([type] { SkillProxy::LifeSkillUse(type); });
  }
  const auto isLearned = [&](const auto& row) {
    // Products of other types count as learned, so the test below speaks of this type alone.
    return row->tab != type || std::ranges::count(skill->ownLifeSkillIdList, row->id) > 0;
  };
  if (std::ranges::all_of(All<LifeSkillsPo>(), isLearned)) {
    entry->description += Localized(70002586, next->lifeSkillCostEnergy);
    // Replaces the learning action set above: with all products of the type known, the same button
    // now spends energy on experience.
    entry->learn = withEnergy([type] { SkillProxy::LifeSkillExp(type, SkillProxy::LifeSkillMethod::Energy, 1); });
  }
  return entry;
}

// Each career has two.
int SchoolsMediator::OtherSchool() {
  const int current = SkillProxy::Instance()->genreSkillsVO->curGenreId;
  const int first = SkillProxy::getSkillGenreByCareer(MyRole().clan, true);
  // If the career's schools are 3 and 4, then 3 gives 4 and 4 gives 3. A current id that is
  // neither, such as 0, gives the first, 3.
  return current == first ? SkillProxy::getSkillGenreByCareer(MyRole().clan, false) : first;
}

void SchoolsMediator::AskToSwitch() {
  // Read once and captured, so the confirmation switches to the school it named even if the
  // current one changes while the dialog is open.
  const int school = OtherSchool();
  Confirm(Localized(22500026), Localized(70002565, Find<SchoolPo>(school)->name()),
          [school] { SkillProxy::SwitchGenre(school); });
}

}  // namespace G
