/*
 * Fills a window with one entry for each buff that has both an icon and a cooldown. The mediator
 * takes the buff list from notifications, drops what has no icon, and closes the window if Open
 * has nothing left to show or Update gets no buffs. Both paths end in showBuffList, which throws
 * the old entries away and builds new ones. From then on an entry renews its own time through a
 * listener on its cooldown, which it holds until it is destroyed.
 */
#include "hud/buffs/BuffListViewMediator.h"

#include "config/helpers/ShowTimeUtil.h"
#include "config/records/BuffPo.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/HudNotes.h"
#include "hud/OwnNotes.h"
#include "hud/buffs/BuffView.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "util/Numbers.h"
#include "util/Span.h"
#include "util/Text.h"
#include "world/combat/GameCDMgr.h"

namespace G {

void BuffListItemView::Fields(Binder& b) {
  b.Part(icon, "Icon");
  b.Part(txtName, "TxtName");
  b.Part(txtTime, "TxtTime");
  b.Part(txtDes, "TxtDes");
}

// If ShowIcon fails, the entry keeps the template's texts and listens to no cooldown.
void BuffListItemView::showItem(BufferVO& vo, const Ptr<GameCD>& cooldown) {
  const auto buff = Find<BuffPo>(vo.id);
  if (!BuffItemView::ShowIcon(icon, *buff)) return;
  txtName->SetText(buff->name());
  txtDes->SetText(Description(*buff, vo));
  cooldown_ = cooldown;
  cooldown->addTimeTickListener(this, {this, &BuffListItemView::showTime});
  // Fills in the time at once, so that the template's text doesn't stand until the first tick.
  showTime(*cooldown);
}

void BuffListItemView::Destroyed() {
  // The cooldown can outlive the entry, and its listener points at this object, so it has to go
  // first. The pointer is null when showItem stopped at the icon.
  if (cooldown_) cooldown_->removeListener(this);
}

// Each pair "base|per level" fills one placeholder; "0|0" stands for the value that the server has sent.
std::string BuffListItemView::Description(const BuffPo& buff, BufferVO& vo) {
  const std::string_view pairs = buff.descriptionParam.Text();
  if (pairs.empty()) return buff.description().Text();
  if (pairs == "0|0") {
    // The clamped value is written back into the buff, which is why `vo` isn't const.
    vo.param = std::max(vo.param, 0);
    return Format(buff.description(), vo.param);
  }
  std::vector<FormatArg> values;
  text::EachPiece(pairs, ',', [&](std::string_view pair) {
    const std::size_t bar = pair.find('|');
    const float base = text::Float(pair.substr(0, bar), 0), perLevel = text::Float(pair.substr(bar + 1), 0);
    // The pair "10|2" with 3 overlays at skill level 5 gives 3 * (10 + 2 * 5) = 60.
    values.emplace_back(static_cast<float>(vo.overlayCount) * (base + perLevel * static_cast<float>(vo.skillLv)));
  });
  return FormatList(buff.description(), values);
}

void BuffListItemView::showTime(GameCD& par) {
  if (par.isPermanent) return txtTime->SetText(KLocalization::GetLocalString(21801416));
  const int seconds = ToInt(par.leftTime());
  txtTime->SetText(seconds <= span::kHour ? MinSec(seconds) : ShowTimeUtil::GetTime(seconds));  // some last for days
}

void BuffListView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(root, "List/Viewport/ItemRoot");
  b.Part(btnClose, "BtnClose");
}

void BuffListView::showBuffList(const List<Ptr<BufferVO>>& listBuff) const {
  SceneNodeUtility::removeAllChild(root);
  const auto buffListItemTemplate = ResourcesMgr::Load<SceneNode>(BuffListItemView::kTemplate);
  // Update passes its list unfiltered, so the filter has to run here too.
  for (const auto& vo : RoleInfoProxy::removeNoneIconBuff(listBuff)) {
    const auto cooldown = GameCDMgr::getInstance().getGameCD(vo->id);
    // showItem dereferences the cooldown, so a buff without one gets no entry.
    if (cooldown) SceneNode::Copy(buffListItemTemplate, root)->Get<BuffListItemView>()->showItem(*vo, cooldown);
  }
}

BuffListViewMediator::BuffListViewMediator() : WindowMediator("BuffListViewMediator") {
  On(NotificationConstant::BUFF_LIST_VIEW_OPEN, &BuffListViewMediator::Open);
  On(NotificationConstant::BUFF_LIST_UPDATE, &BuffListViewMediator::Update, When::Live);
  On(NotificationConstant::BUFF_LIST_VIEW_CLOSE, &BuffListViewMediator::hideView);
}

void BuffListViewMediator::Open(const List<Ptr<BufferVO>>& buffs) {
  view.Open({.path = BuffListView::kTemplate},
            [this, shown = RoleInfoProxy::removeNoneIconBuff(buffs)](BuffListView& v, bool fresh) {
              if (fresh) Click(v.btnClose, [this] { hideView(); });
              if (shown->empty()) return hideView();
              v.showBuffList(shown);
            });
}

void BuffListViewMediator::Update(const List<Ptr<BufferVO>>& buffs) {
  if (!buffs || buffs->empty()) return hideView();
  // A hidden window isn't rebuilt.
  if (view.Node()->Active()) view->showBuffList(buffs);
}

}  // namespace G
