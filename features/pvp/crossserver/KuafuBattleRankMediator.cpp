/*
 * Shows two kill rankings, guilds and players, on two tabs of one window. Choosing a tab swaps the
 * panels and requests that ranking; the matching update note later hands the rows to its list.
 * Both kinds of row share one layout and differ just in the record they read and the reward series
 * they name. The sign for an empty ranking is shared by the tabs, so only the visible one may set
 * it.
 */
#include "features/pvp/crossserver/KuafuBattleRankMediator.h"

#include "features/items/widgets/ItemCell.h"
#include "features/pvp/KuafuBattleProxy.h"
#include "features/pvp/OwnNotes.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "util/Lists.h"

namespace G {

void KuafuBattleKillRankItem::Fields(Binder& b) {
  DynamicInfinityItem::Fields(b);
  b.Parts(badges, "Rank{0}", 1, 3);
  b.Part(txtRank, "RankText");
  b.Part(txtName, "NameText");
  b.Part(txtNum, "NumText");
  b.Parts(rewards, "Reward/ItemCell{0}", 1, 3);
}

void KuafuBattleKillRankItem::Show(int rank, const Str& name, int kills, int ranking) {
  // Rank 2 finds the second badge, which replaces the number. Rank 4 finds none, so no badge
  // matches and the number shows. All badges are set each time, since the row may have shown
  // another rank before.
  const auto badge = At1(badges, rank, Ref<SceneNode>());
  for (const auto& each : badges) each->SetActive(each == badge);
  ShowPart(txtRank, !badge);
  txtRank->SetText(std::to_string(rank));
  txtName->SetText(name);
  txtNum->SetText(std::to_string(kills));
  ShowKuafuRewards(rewards, KuafuBattleProxy::RewardsOfRank(rank, ranking));
}

void KuafuBattleGangRankItem::OnRenderer() {
  // The type has to match the elements that ShowGuilds passes to the list; the player row depends
  // on ShowPlayers in the same way.
  const auto guild = GetData<msg::KuafuGuildKillRankMsg>();
  Show(guild.rank, guild.guildName, guild.killCount, KuafuBattleProxy::kGuildRewards);
}

void KuafuBattlePlayerRankItem::OnRenderer() {
  const auto player = GetData<msg::KuafuPlayerKillRankMsg>();
  Show(player.rank, player.roleName, player.killCount, KuafuBattleProxy::kPlayerRewards);
}

void KuafuBattleRankView::Fields(Binder& b) {
  KuafuBattleTabView::Fields(b);
  b.Part(goGang, "Gang");
  b.Part(btnPlayer, "Gang/PlayerButton");
  b.Rows<KuafuBattleGangRankItem>(gangListRenderere, "Gang/listContainer/List");
  b.Part(none, "None");
  b.Part(goPlayer, "Player");
  b.Part(btnGang, "Player/GangButton");
  b.Rows<KuafuBattlePlayerRankItem>(playerListRenderere, "Player/listContainer/List");
}

KuafuBattleRankMediator::KuafuBattleRankMediator() : WindowMediator("KUAFU_BATTLE_RANK_MEDIATOR") {
  namespace N = NotificationConstant;
  using Me = KuafuBattleRankMediator;
  On(N::SHOW_KUAFUBATTLE_RANK_VIEW, &Me::Show);
  On(N::HIDE_KUAFUBATTLE_RANK_VIEW, &Me::Close);
  On(N::UPDATE_KUAFUBATTLE_GUILD_KILLRANK, &Me::ShowGuilds, When::Live);
  On(N::UPDATE_KUAFUBATTLE_PLAYER_KILLRANK, &Me::ShowPlayers, When::Live);
}

void KuafuBattleRankMediator::Show() {
  view.Open({.path = KuafuBattleRankView::kTemplate, .layer = CanvasLayerOption::Window},
            [this](KuafuBattleRankView&, bool fresh) {
              if (fresh) Bind();
              // Each opening starts on the guilds, whatever tab was open before, and requests them
              // anew.
              SelectTab(true);
            });
}

void KuafuBattleRankMediator::Bind() {
  Click(view->btnGang, [this] { SelectTab(true); });
  Click(view->btnPlayer, [this] { SelectTab(false); });
  // Both lists are prepared now, since the note for either ranking can arrive while the other tab
  // is open.
  view->gangListRenderere->InitRendererList();
  view->playerListRenderere->InitRendererList();
}

void KuafuBattleRankMediator::SelectTab(bool guilds) {
  view->goGang->SetActive(guilds);
  view->goPlayer->SetActive(!guilds);
  // Hidden until the answer is there; otherwise the sign of the previous tab would stand over this
  // one.
  view->none->SetActive(false);
  // Requested on every switch, so a tab doesn't rely on rows loaded earlier.
  if (guilds) return KuafuBattleProxy::SendC2SKuafuGuildKillRankMsg();
  KuafuBattleProxy::SendC2SKuafuPlayerKillRankMsg();
}

void KuafuBattleRankMediator::ShowGuilds() {
  const auto& guilds = KuafuBattleProxy::Instance().kuafuGuildKillRankMsg;
  view->gangListRenderere->SetDataProvider(guilds);
  // An answer can arrive after the player has changed tabs. It still fills its own list, but the
  // shared sign must then be left to the other ranking.
  if (view->goGang->Active()) view->none->SetActive(guilds.empty());
}

void KuafuBattleRankMediator::ShowPlayers() {
  const auto& players = KuafuBattleProxy::Instance().kuafuPlayerKillRankMsg;
  view->playerListRenderere->SetDataProvider(players);
  if (view->goPlayer->Active()) view->none->SetActive(players.empty());
}

}  // namespace G
