/*
 * Fills the main window of the guild battle from KuafuBattleProxy. Opening it requests the current
 * state, and the update note then repaints sign-up, entry and bracket together. All three depend
 * on the list of matches, which also supplies the ranking by power, computed afresh whenever that
 * panel is opened. The view turns a guild's stage and place into a name slot, and the mediator
 * decides what goes in there.
 */
#include "features/pvp/crossserver/KuafuBattleMediator.h"

#include "features/guild/GangPowerProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "features/pvp/KuafuBattleProxy.h"
#include "features/pvp/OwnNotes.h"
#include "features/pvp/PvpNotes.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "util/Lists.h"

namespace G {

void KuafuBattlePowerRankItem::Fields(Binder& b) {
  DynamicInfinityItem::Fields(b);
  b.Part(txtRank, "RankText");
  b.Part(txtName, "NameText");
  b.Part(txtPower, "PowerText");
}

void KuafuBattlePowerRankItem::OnRenderer() {
  const auto guild = GetData<KuafuBattlePowerRankVo>();
  txtRank->SetText(std::to_string(guild.rank));
  txtName->SetText(guild.guildName);
  txtPower->SetText(std::to_string(guild.guildPower));
}

void KuafuBattleView::Fields(Binder& b) {
  KuafuBattleTabView::Fields(b);
  b.Part(txtEnter, "EnterText");
  b.Part(btnEnter, "EnterButton");
  b.Part(btnSignUp, "SignUpButton");
  b.Part(txtSignUp, "SignUpButton/Text");
  b.Part(btnGangRank, "GangRankButton");
  b.Part(btnInfo, "InfoButton");
  // Each stage has half the slots of the one before, 8, 4, 2 and 1. The index into guildNames is
  // the stage less kFirstStage, which NameAt relies on.
  b.Parts(guildNames.at(0), "MapBg/Name2_{0}/Text", 1, 8);
  b.Parts(guildNames.at(1), "MapBg/Name3_{0}/Text", 1, 4);
  b.Parts(guildNames.at(2), "MapBg/Name4_{0}/Text", 1, 2);
  b.Parts(guildNames.at(3), "MapBg/Name5_{0}/Text", 1, 1);
  b.Parts(listReward, "Reward/ItemCell{0}", 1, 5);
  b.Part(goInfo, "Info");
  b.Part(btnInfoMask, "Info/MaskBg");
  b.Part(btnInfoClose, "Info/Title/CloseButton");
  b.Part(rank, "Rank");
  b.Part(btnRankMask, "Rank/MaskBg");
  b.Part(unpaired, "Rank/Content/None");
  b.Rows<KuafuBattlePowerRankItem>(rankListRenderere, "Rank/Content/listContainer/List");
}

void KuafuBattleView::Created() {
  KuafuBattleTabView::Created();
  // Clears the texts that come with the template, so that the bracket is blank until the first
  // Refresh.
  SetAllNames("");
  HideParts(goInfo, rank);
}

void KuafuBattleView::SetAllNames(const Str& text) {
  for (const auto& stage : guildNames) {
    for (const auto& name : stage) name->SetText(text);
  }
}

// The place counts from 1 in the field of 16 and stays the same through all stages, while a slot
// covers twice as many places with each stage. In stage 3 a slot covers 4 places, so place 6 gives
// (6 + 3) / 4 = 2, the second slot. In stage 5 all 16 places fall into slot 1.
Ref<Text> KuafuBattleView::NameAt(int stage, int place) const {
  // Comes before the shift and the index, neither of which would be valid for a stage below the
  // first.
  if (stage < kFirstStage || stage > kLastStage) return {};
  const int placesPerSlot = 1 << (stage - 1);
  return At1(guildNames.at(stage - kFirstStage), (place + placesPerSlot - 1) / placesPerSlot, Ref<Text>());
}

KuafuBattleMediator::KuafuBattleMediator() : WindowMediator("KUAFU_BATTLE_MEDIATOR") {
  On(NotificationConstant::SHOW_KUAFUBATTLE_VIEW, &KuafuBattleMediator::Show);
  On(NotificationConstant::UPDATE_KUAFUBATTLE_VIEW, &KuafuBattleMediator::Refresh, When::Live);
  On(NotificationConstant::HIDE_KUAFUBATTLE_VIEW, &KuafuBattleMediator::Close);
}

void KuafuBattleMediator::SignUp() {
  // The state is checked before the rank in the guild, so once sign-up is past, leaders and
  // members get the same tip. Nothing is sent unless both checks pass.
  if (KuafuBattleProxy::Instance().state != KuafuBattleProxy::kNotSignedUp) return Tip(40300005);
  if (!GangPowerProxy::Instance().Leads()) return Tip(70002028);
  KuafuBattleProxy::SendC2SKuafuBattleSignUp();
}

void KuafuBattleMediator::Show() {
  view.Open({.path = KuafuBattleView::kTemplate, .layer = CanvasLayerOption::Window},
            [this](KuafuBattleView& v, bool fresh) {
              constexpr int kBattleRewards = 12;
              // Handlers and the list renderer belong to the view, so they are set up once for
              // each fresh one.
              if (fresh) Bind();
              // The bracket and buttons wait for the update note; the rewards below come from a
              // setting and can be shown at once.
              KuafuBattleProxy::SendC2SKuafuBattleMsg();
              ShowKuafuRewards(v.listReward, kBattleRewards);
            });
}

void KuafuBattleMediator::Bind() {
  Click(view->btnEnter, KuafuBattleProxy::SendC2SEnterKuafuBattle);
  Click(view->btnSignUp, SignUp);
  Click(view->btnGangRank, [this] { ShowPowerRanking(); });
  Click(view->btnRankMask, [this] { view->rank->SetActive(false); });
  Click(view->btnInfo, [this] { view->goInfo->SetActive(true); });
  for (const auto& button : {view->btnInfoMask, view->btnInfoClose}) {
    Click(button, [this] { view->goInfo->SetActive(false); });
  }
  view->rankListRenderere->InitRendererList();
}

void KuafuBattleMediator::Refresh() {
  ShowSignUp();
  ShowEntry();
  // Every slot gets the placeholder first, so a name from an earlier state can't linger where no
  // guild stands now.
  view->SetAllNames(Localized(70002033));
  for (const auto& guild : KuafuBattleProxy::Instance().kuafuMatchMsg) {
    // Entries of stage 1 have no slot and are skipped here; they serve the power ranking.
    if (const auto name = view->NameAt(guild.period, guild.pos)) name->SetText(guild.guildName);
  }
}

void KuafuBattleMediator::ShowSignUp() {
  const auto& model = KuafuBattleProxy::Instance();
  ShowPart(view->btnSignUp, model.kuafuMatchMsg.empty());
  const bool signedUp = model.state == KuafuBattleProxy::kSignedUp;
  // In any other state the button keeps its colour and label; only its visibility, set above,
  // still follows the list of matches.
  if (!signedUp && model.state != KuafuBattleProxy::kNotSignedUp) return;
  SetGrey(view->btnSignUp, signedUp);
  Localize(view->txtSignUp, signedUp ? 40300005 : 40300006);
}

// While the battle is open, a guild that takes part gets the button and others get a text. While
// it is closed, the text appears only once there are matches; before that, neither is shown.
void KuafuBattleMediator::ShowEntry() {
  const auto& model = KuafuBattleProxy::Instance();
  ShowPart(view->btnEnter, model.IsOpen() && model.isJoin);
  ShowPart(view->txtEnter, model.IsOpen() ? !model.isJoin : !model.kuafuMatchMsg.empty());
  Localize(view->txtEnter, model.IsOpen() ? 70002031 : 70002032);
}

void KuafuBattleMediator::ShowPowerRanking() {
  // Restricted to the first stage, because entries of later stages would add further rows to the
  // ranking.
  auto field = Where(KuafuBattleProxy::Instance().kuafuMatchMsg, [](const auto& guild) { return guild.period == 1; });
  // Stable, so guilds of equal power keep the order of the match list. Ranks come from the
  // position alone: powers of 900, 700 and 700 get ranks 1, 2 and 3.
  std::ranges::stable_sort(field, std::greater(), &msg::KuafuMatchMsg::guildPower);
  std::vector<KuafuBattlePowerRankVo> rows;
  for (const auto& guild : field) {
    const int rank = static_cast<int>(rows.size()) + 1;
    rows.push_back({rank, guild.guildName, guild.guildPower});
  }
  view->rank->SetActive(true);
  // Has to be asked before the rows are moved into the list below.
  ShowPart(view->unpaired, rows.empty());
  view->rankListRenderere->SetDataProvider(std::move(rows));
}

}  // namespace G
