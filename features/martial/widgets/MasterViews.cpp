/*
 * Shows how far the player has climbed a ladder of achievements, of stars or of cultivation, and
 * opens such a ladder as a pop-up. The current and next rungs from WuXueProxy pick the wording:
 * without a current rung the level is 0, and with a current but no next one it is the top. One
 * class serves both ladders, the kind choosing data and texts.
 */
#include "features/martial/widgets/MasterViews.h"

#include "config/Entries.h"
#include "config/records/WuXueAchievementPo.h"
#include "features/martial/OwnNotes.h"
#include "features/martial/WuXueProxy.h"
#include "features/role/RoleAttributeType.h"
#include "ui/UIManager.h"
#include "ui/Widgets.h"
#include "ui/helpers/NADUtils.h"

namespace G {

void MasterLadder::Fields(Binder& b, const std::string& parent) {
  const std::string ladder = parent + (kind_ == Kind::Star ? "Star" : "XiuWei");
  b.Part(txtLevel, ladder + "LvText");
  b.Part(txtInfo, ladder + "InfoText");
  // Both kinds use the same names for the bonus texts, so two ladders bound in one view need
  // different parents.
  b.Parts(attributeList, parent + "AttributeText{0}", 1, 3);
}

void MasterLadder::Show() const {
  const auto& arts = WuXueProxy::Instance();
  const bool stars = kind_ == Kind::Star;
  const Rung now = stars ? arts.curStarPo : arts.curXiuWeiPo, next = stars ? arts.nextStarPo : arts.nextXiuWeiPo;
  ShowLevel(now, next);
  if (!now && !next) return;  // the server hasn't told the totals yet
  if (next) {
    const int below = stars ? 19910111 : 19910112, climbing = stars ? 19911094 : 19911096;
    Localize(txtInfo, now ? climbing : below, stars ? arts.sumStar : arts.sumXiuWei, next->para);
  } else {
    Localize(txtInfo, stars ? 19911095 : 19911097, now->para);
  }
  ShowBonuses(now, next);
}

void MasterLadder::ShowLevel(Rung now, Rung next) const {
  const auto show = [this](std::string_view color, const std::string& text) {
    txtLevel->SetColor(NADUtils::StringToColor(color));
    txtLevel->SetText(text);
  };
  if (!now) return show("#C61E2AFF", Format("Lv.0 ({0})", Localized(19911024)));
  if (next) return show("#bd470d", Format("Lv{0}", now->level));
  show("#076D0CFF", Format("Lv.{0}({1})", now->level, Localized(19911098)));
}

// Needs at least one rung, which Show makes sure of. Below the first rung the next one's bonuses
// stand alone as the goal. Otherwise a bonus of 10 that becomes 15 reads +10, with +15 in
// brackets; the two are matched by index, so both rungs must list their attributes in the same
// order.
void MasterLadder::ShowBonuses(Rung now, Rung next) const {
  const auto bonuses = ReadEntries<IdNumberVo>((now ? now : next)->attribute);
  FillCells(attributeList, static_cast<int>(bonuses.size()), [&](Text& line, int i) {
    const auto [id, value] = bonuses.at(i);
    const auto name = RoleAttributeType::GetRoleAttributeNameByTypeId(id);
    if (!now) return line.SetText(Format("{0} <color=#179D01FF>+{1}</color>", name, value));
    if (!next) return line.SetText(Format("{0} +{1}", name, value));
    const int coming = ReadEntries<IdNumberVo>(next->attribute).at(i).num;
    line.SetText(Format("{0} +{1} <color=#179D01FF>({2}: +{3})</color>", name, value, Localized(19911099), coming));
  });
}

void MasterView::Open(MasterLadder::Kind kind, const Ref<SceneNode>& page, Vector3 at) {
  namespace N = NotificationConstant;
  const bool stars = kind == MasterLadder::Kind::Star;
  const auto place = [page, at, stars](const Ref<BaseUIView>& view) {
    // The page can go away while the pop-up loads; the pop-up is then hidden and no note is sent.
    if (!page) return UIManager::HideUI(view->uiAssetName());
    const auto node = RefTo(&view->Node());
    node->SetParent(page, false);
    // The position is local and so is set under the new parent. The note goes last, to hand over a
    // node already in place.
    node->Transform().SetLocalPosition(at);
    NoteSender::SendNotification(stars ? N::SHOW_STAR_MASTER_VIEW : N::SHOW_XIUWEI_MASTER_VIEW, node);
  };
  UIManager::ShowUIAsync({.path = stars ? StarMasterView::kTemplate : XiuWeiMasterView::kTemplate}, place);
}

void MasterView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnMaskBg, "MaskBg");
  ladder.Fields(b);
}

}  // namespace G
