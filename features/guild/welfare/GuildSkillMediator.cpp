/*
 * Lets the player pick a guild skill, shows its present and next effect with the price or the
 * obstacle, and sends the request to study it. Update reloads the skills and restores the
 * selection, then ClickSkill redraws the marks and the panel, branching to ShowLocked or ShowOpen.
 * The selection is the one piece of state, and the drawing code needs it set. Nothing is raised
 * locally after a request: the panel changes when a notification triggers Update.
 */
#include "features/guild/welfare/GuildSkillMediator.h"

#include "config/StaticGroup.h"
#include "config/helpers/ColorUtil.h"
#include "config/records/InternalForcePo.h"
#include "engine/widgets/LoopList.h"
#include "features/guild/GangProxy.h"
#include "features/guild/GuildNotes.h"
#include "features/guild/NewGangProxy.h"
#include "features/guild/OwnNotes.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemVO.h"
#include "features/items/ResourcePointProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/UiNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/NADUtils.h"
#include "util/DebugUtil.h"
#include "util/Lists.h"

namespace G {

GuildSkillMediator::GuildSkillMediator() : WindowMediator("GuildSkillMediator") {
  namespace N = NotificationConstant;
  On(N::SHOW_GUILD_SKILL, &GuildSkillMediator::Show);
  On(N::CLICK_GUILD_SKILL, &GuildSkillMediator::Select, When::Live);
  On(N::GANG_VIEW_CLOSE_GANG_UI, &GuildSkillMediator::Close);
  On({N::GET_INERNAL_FORCEINFO, N::RESOURCEPOINT_UPDATA, N::REFRESH_GUILD_BUILDING_LV}, &GuildSkillMediator::Update,
     When::Live);
  On(N::GANG_VIEW_BUILDING_LEVELUP_SUCCESSED, &GuildSkillMediator::GuildRose, When::Live);
  On(N::REFRESH_GUILD_BUILDING_RED_POINT, &GuildSkillMediator::RefreshRedPoint, When::Live);
  // Also heard while the window is closed, because the red point outside it depends on the same
  // two currencies.
  On(N::UPDATE_RESOURCE_POINT, &GuildSkillMediator::PointChanged);
}

void GuildSkillMediator::Show() {
  view.Open({.path = GuildSkill::kTemplate}, [this](GuildSkill&, bool fresh) {
    // Handlers are attached and the old selection is dropped only for a fresh view; the data is
    // redrawn at every opening.
    if (fresh) Init();
    Update();
  });
}

void GuildSkillMediator::Init() {
  selected_ = {};
  Click(view->btnClose, [this] { Close(); });
  Click(view->btnRule, [this] { ShowPart(view->rulePanel, true); });
  Click(view->BtnCloseRule, [this] { HideParts(view->rulePanel); });
  Click(view->BtnCloseUpgrade, [this] { HideParts(view->upgradePanel); });
  Click(view->BtnLearn, [this] { ClickLearn(0); });
}

void GuildSkillMediator::Update() {
  const auto skills = GangProxy::GetInternalForcePos();
  view->loop->SetRows(skills);
  view->loop->RefreshCells();
  if (skills.empty()) return;
  // Matched by type, not by row: each level is a row of its own, so after a skill rises its old
  // row is no longer in the list. Without a match the first skill is selected, which is why the
  // empty list has to return earlier.
  const auto same = FirstWhere(skills, [this](auto skill) { return selected_ && skill->type == selected_->type; });
  selected_ = same ? same : skills.front();
  ClickSkill();
}

// The panel says what the next level of their building brings.
void GuildSkillMediator::GuildRose() {
  if (!GangProxy::Instance()->GetBuildingCost(GuildBuildingItem::kSkills)) HideParts(view->upgradePanel);
  Update();
}

void GuildSkillMediator::Select(const Ref<GuildSkillItemCell>& cell) {
  selected_ = cell->po;
  ClickSkill();
}

void GuildSkillMediator::ClickSkill() {
  for (const auto& row : view->loop->Cells()) {
    const auto cell = row->Get<GuildSkillItemCell>();
    cell->check->SetActive(cell->po == selected_);
  }
  RefreshRedPoint();
  view->ShowSkill(*selected_);
  // A positive result is the guild level that opens the skill; otherwise it is open already.
  const int opening = GangProxy::Instance()->GuildSkillUnLock(selected_);
  opening > 0 ? ShowLocked(opening) : ShowOpen();
}

void GuildSkillMediator::ShowLocked(int openingLevel) {
  HideParts(view->TxtMax, view->preArr->Node().Parent(), view->nextArr->Node().Parent(), view->skillMax);
  view->ShowObstacle(19911074, Localized(21000002, openingLevel));
  ShowPart(view->BtnLearn, true);
  view->SetBtnLearnGray(true);
}

void GuildSkillMediator::ShowOpen() {
  // The next level is looked up as id + 1, so row 105 leads to 106. The table must therefore
  // number a skill's levels without gaps and leave the id after the last one free, or another
  // skill would pass for the next level.
  const auto next = Find<InternalForcePo>(selected_->id + 1);
  const int guildLevel = GangProxy::Instance()->GuildLevel(), cap = GangProxy::SkillLimit(guildLevel).Value1;
  ShowPart(view->TxtMax, true);
  // Shows the lower of two limits: with a guild cap of 30 and a skill that ends at 25, the text
  // says 25.
  Localize(view->TxtMax, 19911324, std::min(cap, GangProxy::GetMaxSkillLevelByType(selected_->type)));
  view->preArr->Node().Parent()->SetActive(true);
  view->preArr->SetText(GangProxy::GetEffectParam(selected_));
  view->nextArr->Node().Parent()->SetActive(bool(next));
  view->skillMax->SetActive(!next);
  ShowPart(view->BtnLearn, bool(next));
  view->SetBtnLearnGray(!next);
  if (!next) return;
  view->nextArr->SetText(GangProxy::GetEffectParam(next));
  // With a cap of 10 and a next level of 11, the obstacle names the guild level one above the
  // present one and takes the place of the cost. The button is not greyed here, and ClickLearn
  // answers with a tip.
  if (cap < next->lv) return view->ShowObstacle(GuildSkill::kCostText, Localized(21000003, guildLevel + 1));
  ShowCost();
}

void GuildSkillMediator::ShowCost() {
  // The price is looked up by the present level, not the one to be reached. The first entry must
  // be the contribution and the second the gold, an order that ClickLearn relies on too.
  const auto cost = GangProxy::GetGuildSkillCost(selected_->type, selected_->lv);
  const auto write = [](const Ref<Text>& label, const ItemVO& need) {
    const std::string amount = NADUtils::NumToAdvancedChinese(need.num);
    const bool enough = ResourcePointProxy::Instance()->getPoint(need.itemId) >= need.num;
    label->SetText(enough ? amount : ColorUtil::buildColor(amount, "FF0000FF"));
  };
  write(view->costContrib, *cost->at(0));
  write(view->costGold, *cost->at(1));
  ShowPart(view->costPanel, true);
}

void GuildSkillMediator::RefreshRedPoint() {
  view->learnRedPoint->SetActive(selected_ && GangProxy::Instance()->IsUpSkillByPo(selected_));
}

void GuildSkillMediator::ClickLearn(int repeat) const {
  constexpr int kNeedsGuildLevel = 22000005;
  if (!selected_) return DebugUtil::log("没有选中心法！", DebugUtil::ERROR);
  const auto gang = GangProxy::Instance();
  // The conditions of the panel are tested again in the same order, each with its own tip, so a
  // click is answered even where the button is only greyed.
  if (const int opening = gang->GuildSkillUnLock(selected_); opening > 0) return Tip(kNeedsGuildLevel, opening);
  const auto next = Find<InternalForcePo>(selected_->id + 1);
  if (!next) return Tip(21801917);
  if (GangProxy::SkillLimit(gang->GuildLevel()).Value1 < next->lv) return Tip(kNeedsGuildLevel, gang->GuildLevel() + 1);
  const auto cost = GangProxy::GetGuildSkillCost(selected_->type, selected_->lv);
  const auto lacks = [](const ItemVO& need) {
    return ResourcePointProxy::Instance()->getPoint(need.itemId) < need.num;
  };
  if (lacks(*cost->at(0))) return Tip(21702019);
  if (lacks(*cost->at(1))) SendNotification(NotificationConstant::SHOW_NEED_TIPS_VIEW);  // the server has the last word
  NewGangProxy::SendStudyInternalForce(selected_->type);
  // The argument counts further attempts after this one: 0, as the button passes, sends one
  // request, and 2 would send up to three. A failed check ends the whole chain.
  if (repeat > 0) ClickLearn(repeat - 1);
}

void GuildSkillMediator::PointChanged(int point) {
  if (point == ResourcePointType::GAMGCONTRIBUTION || point == ResourcePointType::COPPER) {
    RedPointMgr::UpdatePoint(RedPointType::GANG_SKILL);
  }
}

}  // namespace G
