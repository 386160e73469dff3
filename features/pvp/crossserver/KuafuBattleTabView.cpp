/*
 * Gives the bracket, worship and kill ranking windows their common tab bar, and fills reward cells
 * from a setting of the battle. The windows don't know each other: a tab works by sending hide
 * notes for the others and then the show note for its own.
 */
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
  // Static because the click handlers outlive this call and refer to the rows of the table. Member
  // pointers let one table serve the buttons of every view.
  static constexpr struct {
    Ref<Button> KuafuBattleTabView::*tab;
    NoteName<> show, hide;
  } kWindows[] = {{&KuafuBattleTabView::btnTianXia, N::SHOW_KUAFUBATTLE_VIEW, N::HIDE_KUAFUBATTLE_VIEW},
                  {&KuafuBattleTabView::btnMobai, N::SHOW_KUAFUBATTLE_MOBAI_VIEW, N::HIDE_KUAFUBATTLE_MOBAI_VIEW},
                  {&KuafuBattleTabView::btnRank, N::SHOW_KUAFUBATTLE_RANK_VIEW, N::HIDE_KUAFUBATTLE_RANK_VIEW}};
  // The base doesn't know which of the windows it belongs to, so closing hides all three.
  Click(btnClose, [] {
    for (const auto& window : kWindows) NoteSender::SendNotification(window.hide);
  });
  for (const auto& chosen : kWindows) {
    Click(this->*chosen.tab, [&chosen] {
      for (const auto& other : kWindows) {
        // Compares addresses, which works because both loops walk the same table.
        if (&other != &chosen) NoteSender::SendNotification(other.hide);
      }
      NoteSender::SendNotification(chosen.show);
    });
  }
}

void ShowKuafuRewards(const std::vector<Ref<ItemCell>>& cells, std::optional<int> settingType) {
  // An empty cell stands for a missing setting, so both cases take the same way through
  // ShowRewards.
  const Cell rewards = settingType ? KuafuBattleProxy::Setting(*settingType).itemId : Cell();
  ShowRewards(cells, StringUtil::GetIdNumberVoList(rewards));
}

}  // namespace G
