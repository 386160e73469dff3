#include "features/pvp/crossserver/KuafuBattleTabView.h"

#include "config/helpers/StringUtil.h"
#include "features/items/widgets/ItemCell.h"
#include "features/items/widgets/RewardCells.h"
#include "features/pvp/KuafuBattleProxy.h"
#include "features/pvp/OwnNotes.h"
#include "features/pvp/PvpNotes.h"
#include "framework/Note.h"
#include "ui/Widgets.h"
#include "util/IdNumberVo.h"

namespace G {

void KuafuBattleTabView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "Right/btnClose");
  b.Part(btnTianXia, "Right/TianXiaButton");
  b.Part(btnMobai, "Right/MobaiButton");
  b.Part(btnRank, "Right/RankButton");
}

void KuafuBattleTabView::Created() {
  namespace N = NotificationConstant;
  BaseUIView::Created();
  Click(btnClose, [] {
    NoteSender::SendNotification(N::HIDE_KUAFUBATTLE_VIEW);
    NoteSender::SendNotification(N::HIDE_KUAFUBATTLE_MOBAI_VIEW);
    NoteSender::SendNotification(N::HIDE_KUAFUBATTLE_RANK_VIEW);
  });
  Click(btnTianXia, [] { NoteSender::SendNotification(N::SHOW_KUAFUBATTLE_VIEW); });
  Click(btnMobai, [] { NoteSender::SendNotification(N::SHOW_KUAFUBATTLE_MOBAI_VIEW); });
  Click(btnRank, [] { NoteSender::SendNotification(N::SHOW_KUAFUBATTLE_RANK_VIEW); });
}

void ShowKuafuRewards(const std::vector<Ref<ItemCell>>& cells, std::optional<int> settingType) {
  const Cell rewards = settingType ? KuafuBattleProxy::Setting(*settingType).itemId : Cell();
  ShowRewards(cells, StringUtil::GetIdNumberVoList(rewards));
}

}  // namespace G
