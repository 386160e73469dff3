/*
 * Draws the ranking window: two levels of tabs, column titles, the podium for the first three
 * places, and the parts that the list and the own row hang on. Tabs are copied from two templates
 * into one parent, so their order on screen is the order in which they were added. ShowTitles has
 * to run before ShowPodium gets rows, because the podium takes its caption from the last column
 * title.
 */
#include "features/pvp/rank/RankView.h"

#include "config/helpers/StringUtil.h"
#include "engine/widgets/ToggleGroup.h"
#include "features/pvp/rank/RankItemView.h"
#include "features/pvp/rank/RankKind.h"
#include "ui/UIViewLoader.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/widgets/LevelIcon.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

void RankTab::Fields(Binder& b) {
  b.Part(toggle, "");
  b.Part(normal, "Background");
  b.Part(RankName1, "Background/Label");
  b.Part(selected, "Selected");
  b.Part(RankName2, "Selected/Label");
  // Optional, as only the tab of a group turns an arrow; ShowOpen is therefore not for the tab of
  // a list.
  b.PartIfAny(arrow, "Checkmark");
}

void RankTab::init(Row<RankPo> po, const Str& name, int rankType) {
  rankPo = po;
  RankType = rankType;
  // The name is written twice, once for each look, since ShowChosen swaps the whole node.
  RankName1->SetText(name);
  RankName2->SetText(name);
}

void RankTab::ShowChosen(bool chosen) const {
  normal->SetActive(!chosen);
  selected->SetActive(chosen);
}

void RankTab::ShowOpen(bool open) const {
  constexpr float kSeconds = 0.3f;
  engine::Tween::RotateLocal(arrow, {0, 0, open ? 0.0f : 180.0f}, kSeconds);
}

void RankView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(Titlename, "Bg/CommonTitle/img_paiziBg/txt_title");
  b.Part(CloseBtn, "Bg/CommonTitle/BtnClose");
  b.Part(dropdown, "Bg/Dropdown");
  // The two levels have separate toggle groups, so choosing a list doesn't switch off the group it
  // belongs to.
  b.Part(TabLevel1Group, "Bg/RankTypeScroll View/Viewport");
  b.Part(TabLevel2Group, "Bg/RankTypeScroll View/Viewport/Content");
  b.Part(TabLevelParent, "Bg/RankTypeScroll View/Viewport/Content");
  b.Part(TabLevel1, "Bg/Template/TabLevel1");
  b.Part(TabLevel2, "Bg/Template/TabLevel2");
  // Places count from 1, as the node names do, so the array is read through At1.
  for (int place = 1; place <= std::ssize(podium); ++place) {
    Podium& step = At1(podium, place);
    b.Part(step.RankBg, Format("Bg/RankBg{0}", place));
    b.Part(step.RankIcon, Format("Bg/RankIcon{0}", place));
    b.Part(step.HeadBg, Format("Bg/HeadBg{0}", place));
    b.Part(step.HeadIcon, Format("Bg/HeadIcon{0}", place));
    b.Part(step.levelIcon, Format("Bg/LevelIcon{0}", place));
    b.Part(step.RoleName, Format("Bg/RoleName{0}", place));
    b.Part(step.RoleSore, Format("Bg/RoleSore{0}", place));
    b.Part(step.RankTitle, Format("Bg/RankTitle{0}", place));
  }
  // One title for the place and one for each of a row's four columns.
  b.Parts(RankListTitles, "Bg/RankListTitle{0}", 1, 5);
  b.Rows<RankItemView>(rankList, "Bg/RankList/List");
  b.Part(none, "Bg/None");
  b.Part(myRankItem, "Bg/RankListItem");
  b.Part(Info, "Bg/Info");
  b.Part(RankInfoBtn, "Bg/RankInfoBtn");
  b.Part(RankInfoText, "Bg/RankInfoBtn/RankInfoText");
}

Ref<RankTab> RankView::AddGroupTab(const RankPo& firstList) {
  const auto tab = UIViewLoader::LoadUITemplate<RankTab>(RefTo(&TabLevel1->Node()), TabLevelParent);
  // The empty row marks a tab as that of a group; its type is what ties the lists to it.
  tab->init({}, firstList.typeName(), firstList.type);
  tab->toggle->SetGroup(TabLevel1Group);
  return groupTabs.emplace_back(tab);
}

Ref<RankTab> RankView::AddListTab(Row<RankPo> list) {
  const auto tab = UIViewLoader::LoadUITemplate<RankTab>(RefTo(&TabLevel2->Node()), TabLevelParent);
  tab->init(list, list->name(), list->type);
  tab->toggle->SetGroup(TabLevel2Group);
  tab->ShowChosen(false);
  // Stays hidden until its group is opened.
  HideParts(tab);
  return listTabs.emplace_back(tab);
}

void RankView::ShowTitles(const RankPo& list) const {
  auto titles = StringUtil::SplitOften1(list.description.Text());
  // Brings the texts to the number of labels: three texts for five labels leave the last two empty
  // and thus hidden, and surplus ones are dropped.
  titles.resize(RankListTitles.size());
  for (std::size_t i = 0; i < titles.size(); ++i) {
    ShowPart(RankListTitles.at(i), !titles.at(i).empty());
    // An empty title is written too, or the podium would take over the caption of the list shown
    // before.
    RankListTitles.at(i)->SetText(titles.at(i).empty() ? "" : Localized(text::Int(titles.at(i))));
  }
}

void RankView::SetState(bool withLikes) const {
  // Horizontal places of the titles, the narrow ones for the list with likes. They shift along
  // with the columns that RankItemView sets for its rows.
  static constexpr std::array<float, 5> kNarrow{-204, -93, 84, 185, 336}, kWide{-204, -74, 84, 241, 412};
  constexpr float kHeight = 100;
  for (std::size_t i = 0; i < RankListTitles.size(); ++i) {
    RankListTitles.at(i)->Node().Rect()->SetAnchored({(withLikes ? kNarrow : kWide).at(i), kHeight});
  }
  dropdown->Node().Rect()->SetAnchored({withLikes ? 61.0f : 92.0f, kHeight});
}

void RankView::ShowPodium(const std::vector<Ptr<RankItemVO>>& rows) const {
  for (int place = 1; place <= std::ssize(podium); ++place) {
    const Podium& step = At1(podium, place);
    // Everything goes first, so a ranking of two rows leaves nothing of an earlier third place,
    // and ShowPlace needs to switch on only what it fills.
    HideParts(step.RankBg, step.RankIcon, step.HeadBg, step.HeadIcon, step.levelIcon, step.RoleName, step.RoleSore,
              step.RankTitle);
    if (place <= std::ssize(rows)) ShowPlace(place, *At1(rows, place));
  }
}

void RankView::ShowPlace(int place, const RankItemVO& row) const {
  constexpr int kWithoutFrames = 6;
  const Podium& step = At1(podium, place);
  const RankKind kind = RankKindOf(row.rankId);
  // A level that is missing or no number becomes 0, which hides the level icon below.
  const int level = text::Int(row.level, 0);
  step.RankBg->SetActive(true);
  step.RankIcon->SetActive(true);
  // The frame is also the button for the role's menu, so this list offers none on its podium.
  ShowPart(step.HeadBg, row.rankId != kWithoutFrames);
  ShowPart(step.HeadIcon, true);
  // Guilds have no portrait, so their picture goes by place, such as guildRand1 for the first.
  if (kind == RankKind::Guild) {
    ShowSprite(step.HeadIcon, "rank_ui", Format("guildRand{0}", place), true);
    step.levelIcon->SetGuildLv(level);
  } else {
    ShowSprite(step.HeadIcon, "CareerProfile", "clan_" + row.iconId, true);
    step.levelIcon->SetLv(level);
  }
  ShowPart(step.levelIcon, level != 0);
  ShowPart(step.RoleName, true);
  step.RoleName->SetText(row.name);
  // The level icon has already told what this list ranks by, so value and caption stay hidden.
  if (kind == RankKind::Level) return;
  ShowPart(step.RoleSore, true);
  step.RoleSore->SetText(RankItemView::ValueOf(row));
  // The last title names the column that holds the value, so it serves as the caption here.
  step.RankTitle->SetText(RankListTitles.back()->GetText());
  ShowPart(step.RankTitle, !step.RankTitle->GetText().empty());
}

}  // namespace G
