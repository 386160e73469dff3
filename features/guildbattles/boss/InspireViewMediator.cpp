/*
 * Sells a percentage boost for the fight against the guild's bosses in a small window. Opening the
 * window binds its close button and fills it; a refresh note fills it again while it is open. A
 * press on the buy button only asks a question, and the confirmed answer goes through the checks
 * and then to the server.
 */
#include "features/guildbattles/boss/InspireViewMediator.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/GuildBossPo.h"
#include "config/records/NewItemPo.h"
#include "features/guild/GuildNotes.h"
#include "features/guild/NewGangProxy.h"
#include "features/guildbattles/GuildBattleNotes.h"
#include "features/guildbattles/OwnNotes.h"
#include "net/messages/Guild.h"
#include "ui/Widgets.h"
#include "ui/dialogs/AskFirst.h"
#include "ui/helpers/CUtils.h"
#include "ui/helpers/Numeral.h"

namespace G {

void InspireView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(text_percent, "text_percent");
  b.Part(Text_hurt, "Text_hurt");
  b.Part(Img_gold, "Img_gold");
  b.Part(Text_cost, "Text_cost");
  b.Part(Btn_Insper, "Btn_Insper");
  b.Part(Btn_Close, "Btn_Close");
}

InspireViewMediator::InspireViewMediator() : WindowMediator("InspireViewMediator") {
  On(NotificationConstant::GANGLINGZHU_INSPIREVIEWSHOW, &InspireViewMediator::ShowView);
  On(NotificationConstant::GANG_INSPIRE_REFRESH, &InspireViewMediator::Fill, When::Live);
  On(NotificationConstant::GANGLINGZHU_PLANVIEW_HIDE, &InspireViewMediator::Close);
}

// Takes the first entry of the row's cost list and ignores the rest. The list must have at least
// one entry, as there is no fallback.
IdNumberVo InspireViewMediator::Cost() {
  return *StringUtil::GetIdNumberVoList(Find<GuildBossPo>(1)->inspireCost).at(0);
}

int InspireViewMediator::Limit() { return Find<GuildBossPo>(1)->inspireLimit; }

// Without an inspire record in the proxy this counts as 0 percent.
int InspireViewMediator::Inspired() {
  const auto inspire = NewGangProxy::Instance().guildBossInspire;
  return inspire ? inspire->inspireNum : 0;
}

void InspireViewMediator::AskToInspire() {
  const auto cost = Cost();
  AskHere({.title = "",
           .msg = Format("{0}{1}{2}{3}{4}%", Localized(21800912), cost.num, CUtils::GetItemName(cost.id),
                         Localized(21800913), Inspired()),
           .okAction = Inspire,
           .stypeType = MessageBoxStyleType::OK_CANCLE_SPECIAL_0,
           .remainTime = 30,
           .okTitle = Localized(21800914),
           .cancleTitle = Localized(21800006)});
}

// Tests funds and limit after the confirmation, so a change during the question still counts.
// Funds come first: a player who lacks them at the limit sees only that tip.
void InspireViewMediator::Inspire() {
  if (!CUtils::IsHaveResourcePointCount(Cost())) return Tip(21800315);
  if (Inspired() == Limit()) return PopTips::ShowPopTips(Format("{0}{1}%", Localized(21800915), Limit()));
  NewGangProxy::SendC2SGuildBossInspire();
}

void InspireViewMediator::ShowView() {
  view.Open({.path = InspireView::kTemplate, .layer = CanvasLayerOption::System}, [this](InspireView& v, bool) {
    Click(v.Btn_Close, [this] { view.Close(); });
    Fill();
  });
}

void InspireViewMediator::Fill() {
  // With no boss positions the texts stay as they are and the buy button gets no handler; a later
  // refresh can still fill them.
  if (NewGangProxy::guildBossPos().size() == 0) return;
  const auto cost = Cost();
  view->text_percent->SetText(Localized(21800910) + (Limit() > 0 ? Numeral(Limit()) : "") + Localized(21800911));
  view->Text_hurt->SetText(Format("{0}%", Inspired()));
  view->Text_cost->SetText(std::to_string(cost.num));
  ShowSprite(view->Img_gold, Find<NewItemPo>(cost.id)->atlas.Text(), std::to_string(cost.id));
  Click(view->Btn_Insper, AskToInspire);
}

}  // namespace G
