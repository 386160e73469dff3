#include "features/guild/welfare/GuildSkillMediator.h"

#include "config/StaticGroup.h"
#include "config/records/InternalForcePo.h"
#include "engine/widgets/LoopList.h"
#include "features/guild/GangProxy.h"
#include "features/guild/NewGangProxy.h"
#include "features/items/ItemVO.h"
#include "features/items/ResourcePointProxy.h"
#include "framework/NotificationConstant.h"
#include "hud/redpoints/RedPointMgr.h"
#include "ui/Widgets.h"
#include "util/DebugUtil.h"
#include "util/Lists.h"

namespace G {

GuildSkillMediator::GuildSkillMediator() : WindowMediator("GuildSkillMediator") {
  namespace N = NotificationConstant;
  On(N::SHOW_GUILD_SKILL, &GuildSkillMediator::Show);
  On(N::CLICK_GUILD_SKILL, &GuildSkillMediator::Select, When::Live);
  for (const char* change : {N::GET_INERNAL_FORCEINFO, N::RESOURCEPOINT_UPDATA, N::REFRESH_GUILD_BUILDING_LV}) {
    On(change, &GuildSkillMediator::Update, When::Live);
  }
  On(N::GANG_VIEW_BUILDING_LEVELUP_SUCCESSED, &GuildSkillMediator::GuildRose, When::Live);
  On(N::REFRESH_GUILD_BUILDING_RED_POINT, &GuildSkillMediator::RefreshRedPoint, When::Live);
  On(N::UPDATE_RESOURCE_POINT, &GuildSkillMediator::PointChanged);
}

void GuildSkillMediator::Show() {
  if (view) return;
  view.Open({.path = GuildSkill::kTemplate}, [this](GuildSkill&, bool) {
    Init();
    Update();
  });
}

void GuildSkillMediator::Init() {
  selected_ = {};
  Click(view->btnClose, [this] { view.Close(); });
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
  const auto same = FirstWhere(skills, [this](auto skill) { return selected_ && skill->type == selected_->type; });
  selected_ = same ? same : skills.front();
  ClickSkill();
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
  const auto gang = GangProxy::Instance();
  if (const int opening = gang->GuildSkillUnLock(selected_); opening > 0) return view->ShowLocked(*selected_, opening);
  view->ShowOpen(selected_, gang->GuildLevel());
}

void GuildSkillMediator::RefreshRedPoint() {
  view->learnRedPoint->SetActive(selected_ && GangProxy::Instance()->IsUpSkillByPo(selected_));
}

void GuildSkillMediator::ClickLearn(int repeat) const {
  constexpr int kNeedsGuildLevel = 22000005;
  if (!selected_) return DebugUtil::log("没有选中心法！", DebugUtil::ERROR);
  const auto gang = GangProxy::Instance();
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
  if (repeat > 0) ClickLearn(repeat - 1);
}

void GuildSkillMediator::GuildRose() {
  if (!GangProxy::Instance()->GetBuildingCost(GuildBuildingItem::kSkills)) HideParts(view->upgradePanel);
  Update();
}

void GuildSkillMediator::PointChanged(int point) {
  if (point == ResourcePointType::GAMGCONTRIBUTION) RedPointMgr::UpdatePoint(RedPointType::GANG_SKILL);
}

}  // namespace G
