/*
 * Shows one insight with the actions it allows and carries out the one that is clicked. Only the
 * id is kept: WithInsight fetches the insight from WuYiProxy before each drawing and each action,
 * and closes the window when it is gone. An action either sends a request through WuYiProxy or
 * passes on to another window by a notification. ShowButtons settles what is offered, from the
 * insight's state at the time of drawing.
 */
#include "features/cultivation/insights/WuYiTipsMediator.h"

#include "config/Entries.h"
#include "config/define/CommonEnum.h"
#include "config/records/NewItemPo.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/OwnNotes.h"
#include "net/messages/Cultivation.h"
#include "ui/Widgets.h"
#include "ui/tabs/GlobalPanelEnum.h"
#include "util/IdNumberVo.h"

namespace G {

// The quality at which an insight made of two can be advanced; ShowButtons asks for exactly this
// value.
static constexpr int kOrangeInsight = 5;

void WuYiTips::Fields(Binder& b) {
  BaseUIView::Fields(b);
  // Shares this view's binder, so the picture and the root of its glow lie at the top of this
  // template.
  look.Fields(b);
  b.Part(txtName, "NameText");
  b.Part(imgEquip, "EquipImage");
  b.Part(txtPos, "PosLabel/PosText");
  b.Part(txtLevel, "LevelLabel/LevelText");
  b.Part(txtAttr, "AttrText");
  b.Part(skillLabel, "SkillLabel");
  b.Part(txtSkill, "SkillText");
  b.Part(txtTitle, "TitleText");
  b.Part(btnAdvance, "Buttons/AdvanceButton");
  b.Part(btnCompose, "Buttons/ComposeButton");
  b.Part(btnUpgrade, "Buttons/UpgradeButton");
  b.Part(upgradeRed, "Buttons/UpgradeButton/RedPoint");
  b.Part(btnSplit, "Buttons/SplitButton");
  b.Part(btnRemove, "Buttons/RemoveButton");
  b.Part(btnEquip, "Buttons/EquipButton");
  b.Part(equipRed, "Buttons/EquipButton/RedPoint");
  b.Part(btnResolve, "Buttons/ResolveButton");
  b.Part(btnClose, "CloseButton");
}

void WuYiTips::Describe(const msg::WushuMsg& insight) {
  look.Show(insight.itemId, CanvasLayerOption::Window, RefTo(&Node()));
  txtName->SetText(WuYiLook::Name(insight.itemId));
  imgEquip->SetActive(insight.posId != 0);

  const int kind = G::Find<NewItemPo>(insight.itemId)->subType;
  const bool plain = kind == CommonEnum::PropSubType::WuYi, profound = kind == CommonEnum::PropSubType::AoYi;
  // Items that are neither of the two kinds get the third label here and an empty title below.
  Localize(txtPos, plain ? 22200057 : profound ? 22200059 : 21800777);
  // The title is built from the text of txtPos, so the label has to be localized before it.
  txtTitle->SetText(plain || profound ? txtPos->GetText() + Localized(22000006) : "");

  txtLevel->SetText(insight.level == WuYiProxy::maxlevel() ? "Max" : Format("Lv.{0}", insight.level));
  txtAttr->SetText(WuYiLook::Attributes(insight.itemId, insight.level));
  const Str skill = WuYiLook::PassiveSkill(insight.itemId);
  skillLabel->SetActive(!skill.None());
  ShowPart(txtSkill, !skill.None());
  txtSkill->SetText(skill);
}

// Single and double insights get different sets. A single one of kPurple or better offers
// composing, and resolving too while it isn't worn; a double one offers neither, but can be
// advanced at quality 5. Equip and remove exclude each other through posId, and a WuYiItem gets
// neither.
void WuYiTips::ShowButtons(const WuYiProxy::Insight& insight) {
  const auto& model = WuYiProxy::Instance();
  const auto item = G::Find<NewItemPo>(insight->itemId);
  const bool isDouble = model.IsDouble(insight->id), worn = insight->posId != 0;
  const bool wearable = item->subType != CommonEnum::PropSubType::WuYiItem;
  ShowPart(btnAdvance, isDouble && item->quality == kOrangeInsight);
  ShowPart(btnCompose, !isDouble && item->quality >= WuYiProxy::kPurple);
  ShowPart(btnSplit, model.CanSplit(insight->id));
  // Upgrading is offered only for a worn insight below the highest level, and only while there is
  // some powder. Whether that powder is enough shows in the red point, not here.
  ShowPart(btnUpgrade, WuYiProxy::Powder() != 0 && worn && insight->level != WuYiProxy::maxlevel());
  ShowPart(btnEquip, wearable && !worn);
  ShowPart(btnRemove, wearable && worn);
  ShowPart(btnResolve, !isDouble && !worn);
  // The red points are children of their buttons, so a hidden button hides its point whatever is
  // set here.
  equipRed->SetActive(model.CanEquip(insight));
  upgradeRed->SetActive(model.CanUpgrade(insight->id));
}

WuYiTipsMediator::WuYiTipsMediator() : WindowMediator("WUYI_TIPS_MEDIATOR") {
  On(NotificationConstant::SHOW_WUYI_TIPS, &WuYiTipsMediator::Show);
  On(NotificationConstant::HIDE_WUYI_TIPS, &WuYiTipsMediator::Close);
}

void WuYiTipsMediator::Show(std::int64_t id) {
  // Checked before opening, so an unknown id brings up no window and closes one that is already
  // there.
  if (!WuYiProxy::Instance().GetWuYiById(id)) return Close();
  view.Open({.path = WuYiTips::kTemplate, .layer = CanvasLayerOption::Window, .animation = true},
            [this, id](WuYiTips&, bool fresh) {
              // Set before Fill runs, because WithInsight looks the insight up by this id.
              _id = id;
              if (fresh) Bind();
              WithInsight(&WuYiTipsMediator::Fill);
            });
}

void WuYiTipsMediator::Bind() {
  using Self = WuYiTipsMediator;
  // Pairs each button with the method it runs. All of them go through WithInsight, so a new action
  // needs only a line here and never meets a null insight.
  for (const auto& action : {std::pair{view->btnAdvance, &Self::Advance},
                             {view->btnCompose, &Self::Compose},
                             {view->btnUpgrade, &Self::Upgrade},
                             {view->btnSplit, &Self::Split},
                             {view->btnRemove, &Self::Remove},
                             {view->btnEquip, &Self::Equip},
                             {view->btnResolve, &Self::Resolve}}) {
    Click(action.first, [this, act = action.second] { WithInsight(act); });
  }
  Click(view->btnClose, [this] { Close(); });
}

// The window outlasts a split, which takes the insight away.
void WuYiTipsMediator::WithInsight(void (WuYiTipsMediator::*act)(const Insight&)) {
  const auto insight = WuYiProxy::Instance().GetWuYiById(_id);
  if (!insight) return Close();
  (this->*act)(insight);
}

void WuYiTipsMediator::Fill(const Insight& insight) {
  view->Describe(*insight);
  view->ShowButtons(insight);
}

void WuYiTipsMediator::ShowRecipe(const Insight& insight, WuYiProxy::Function function) {
  auto& model = WuYiProxy::Instance();
  // The notification carries only the tab, so the insight and the wanted function are left in the
  // model before it is sent.
  model.tipsWuYiId = insight->id;
  model.function = function;
  SendNotification(NotificationConstant::SHOW_WUYI_PANEL_VIEW, GlobalPanelEnum::WuYIPanelIndex::Compose);
  Close();
}

void WuYiTipsMediator::Upgrade(const Insight& insight) {
  // The level is looked at again because it may have risen since the buttons were drawn.
  if (insight->level >= WuYiProxy::maxlevel()) return Tip(21000001);
  SendNotification(NotificationConstant::SHOW_WUYI_UPGRADE, insight->id);
  Close();
}

// Asks first, naming the insight, its two materials and the cost item with its count, all read
// from the recipe that makes it. The item therefore needs a compose recipe. The window stays open
// whatever the answer.
void WuYiTipsMediator::Split(const Insight& insight) {
  const auto recipe = WuYiProxy::Instance().GetWushuMeditationComposeByItemId(insight->itemId);
  const auto nameIn = [](Cell pair) { return WuYiLook::Name(ReadEntry<IdNumberVo>(pair).id); };
  const std::string text = WuYiLook::Name(insight->itemId) + Localized(22200065) + nameIn(recipe->material1) +
                           Localized(22200066) + nameIn(recipe->material2) + "，\n" + Localized(22200067) +
                           nameIn(recipe->costItem) + Format("x{0}，\n", ReadEntry<IdNumberVo>(recipe->costItem).num) +
                           Localized(22200068);
  // The id is copied, since the answer comes after this call and its reference to the insight have
  // ended.
  Confirm(Localized(21800280), text, [id = insight->id] { WuYiProxy::C2SSplitWushu(WuYiProxy::Undoing::Split, {id}); });
}

void WuYiTipsMediator::Remove(const Insight& insight) {
  WuYiProxy::C2SDownWushu(insight->id);
  Close();
}

void WuYiTipsMediator::Equip(const Insight& insight) {
  const int pos = WuYiProxy::Instance().CheckEquipPos(insight, true);
  // Position 0 means there is no place to put it: nothing is sent and the window stays.
  if (pos == 0) return;
  WuYiProxy::C2SEquipWushu(insight->id, pos);
  Close();
}

void WuYiTipsMediator::Resolve(const Insight& insight) {
  // Sending and closing belong together, so a declined question leaves the window open with the
  // insight still shown.
  const auto resolve = [this, id = insight->id] {
    WuYiProxy::C2SSplitWushu(WuYiProxy::Undoing::Resolve, {id});
    Close();
  };
  // From kPurple upwards the player has to confirm; anything lower is resolved at the click.
  const bool precious = Find<NewItemPo>(insight->itemId)->quality >= WuYiProxy::kPurple;
  precious ? Confirm(Localized(21800280), Localized(22200060), resolve) : resolve();
}

}  // namespace G
