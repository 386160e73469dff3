/*
 * Shows the level of the collection with its attributes, progress and total power, next to the
 * portrait with what is worn. Show, the update note and a change of decoration points end in
 * Update, which redraws everything from DecorateOverProxy. The shop and the resolve panel open
 * above this page through the view's own TabHost. Effects and portrait are hidden before a panel
 * opens, and a note can switch them on or off later.
 */
#include "features/appearance/decoration/DecorateOverMediator.h"

#include "config/records/DecoLvPo.h"
#include "features/appearance/DecorateKind.h"
#include "features/appearance/DecorateOverProxy.h"
#include "features/appearance/OwnNotes.h"
#include "features/appearance/decoration/DecorateExchangeMediator.h"
#include "features/appearance/decoration/DecorateResolveMediator.h"
#include "features/items/ItemNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/RoleNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"
#include "ui/widgets/CommonProgressBar.h"
#include "world/effects/EffectController.h"

namespace G {

// Entries that leave out the height or the layer get 0 and the Game layer from the struct's
// defaults. The order decides which node in effectNodes_ belongs to which effect.
const std::array<DecorateOverView::Effect, 5> DecorateOverView::kEffects{{
    {"Attr/ImgBg1/EffectNodeDengJi", "effect_zhuangban_dengji", 20},
    {"BtnGoExchange/EffectNodeDuiHuan", "effect_zhuangban_duihuan"},
    {"CanvasPhoto/EImgPop/EffectNodeQiPao", "effect_zhuangban_qipao", 0, CanvasLayerOption::Window},
    {"Power/TxtPower/EffectNodeZhanLi", "effect_zhuangban_zhanli", -6},
    {"EffectNodeTouXiang", "effect_zhuangban_touxiang"},
}};

const std::array<TabPage, 2> DecorateOverView::kPanels{{
    {kExchange, DecorateExchangeView::kTemplate, NotificationConstant::SHOW_DECORATE_EXCHANGE_VIEW},
    {kResolve, DecorateResolveView::kTemplate, NotificationConstant::SHOW_DECORATE_RESOLVE_VIEW},
}};

void DecorateOverView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(TxtPower, "Power/TxtPower");
  b.Part(BtnExchange, "BtnGoExchange");
  b.Part(BtnResolve, "BtnGoResolve");
  b.Part(CanvasPhoto, "CanvasPhoto");
  b.Part(EImgPhoto, "CanvasPhoto/EImgPhoto");
  b.Part(EImgPop, "CanvasPhoto/EImgPop");
  b.Part(EImgHand, "CanvasPhoto/ImgMask/EImgHand");
  b.Part(GobjAttrGrid, "Attr/AttrGrid");
  b.Part(AttItemPower, "Attr/AttrPower");
  b.Part(AttItemLevel, "Attr/AttrLevel");
  b.Part(TxtLevel, "TxtLevel");
  b.Part(SderProgress, "SderProgress");
  b.Part(TxtValueProgress, "SderProgress/TxtValue");
  b.Part(BtnUp, "BtnUp");
  // The index runs beside the loop over kEffects, so node i belongs to effect i. Created counts in
  // the same way.
  for (int i = 0; const Effect& effect : kEffects) b.Part(effectNodes_.at(i++), effect.node);
  b.Part(GobjViews, "Views");
}

void DecorateOverView::Created() {
  BaseUIView::Created();
  // Needs GobjViews, which Fields binds.
  panels = TabHost(RefTo(this), GobjViews, kPanels);
  // Puts both anchors on the parent's centre; the zero offset that follows then centres the
  // canvas.
  CanvasPhoto->Rect()->SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
  CanvasPhoto->Rect()->SetAnchored({});
  for (int i = 0; const Effect& effect : kEffects) {
    EffectController::Instance()->playEffect(EffectController::EffectPathFolderUI, effect.name, effectNodes_.at(i++),
                                             {.pos = {0, effect.y, 0}, .layerOption = effect.layer});
  }
}

void DecorateOverView::SetEffectActive(bool active) {
  for (const auto& node : effectNodes_) ShowPart(node, active);
  ShowPart(CanvasPhoto, active);
}

DecorateOverMediator::DecorateOverMediator() : DecoratePageMediator("DecorateOverMediator") {
  namespace N = NotificationConstant;
  using M = DecorateOverMediator;
  On(N::SHOW_DECORATE_OVER_VIEW, &M::Show);
  On(N::DECORATE_OVER_OPEN_EXCHANGE, &M::OnClickBtnExchange, When::Live);
  On(N::UPDATE_DECORATE_OVER_VIEW, &M::Update, When::Live);
  On(N::HIDE_DECORATE_OVER_VIEW, &M::Close, When::Live);
  On(N::DECORATE_OVER_SET_EFFECT_ACTIVE, &M::SetEffectActive, When::Live);
  // Registered without When::Live, since the red point and role title have to follow the points
  // while the page is closed. The handler uses no view for that reason.
  On(N::UPDATE_RESOURCE_POINT, &M::OnPointChanged);
  On(N::RESOURCEPOINT_UPDATA, &M::ShowPoint, When::Live);
}

void DecorateOverMediator::Show(const Ref<SceneNode>& body) {
  if (!Take(body)) return;
  Click(view->BtnExchange, [this] { OnClickBtnExchange(); });
  Click(view->BtnResolve, [this] { OpenPanel(DecorateOverView::kResolve); });
  Click(view->BtnUp, [] {
    if (DecorateOverProxy::Instance().IsCanUp(true)) DecorateOverProxy::ReqC2SUpLevel();
  });
  Update();
}

// A panel whose page has been loaded is left as it is, together with the state of the effects.
// Otherwise the selection is dropped and the effects are switched on again for the next opening.
void DecorateOverMediator::Close() {
  if (!view->panels.Page(view->panels.Current())) {  // one that still loads isn't shown any more
    view->panels.Deselect();
    view->SetEffectActive(true);
  }
  Hide();
}

void DecorateOverMediator::Update() {
  const auto& model = DecorateOverProxy::Instance();
  Localize(view->TxtLevel, 21801766, model.CurDecoLevel);
  view->TxtPower->SetText(std::to_string(model.GetAllPower()));
  SchoolHead(view->EImgHand, MyRole().clan);
  model.SetDecoPhotoIconMySelf(view->EImgPhoto, false, Image::Type::Simple);
  model.SetDecoPopIconMySelf(view->EImgPop, false, Image::Type::Sliced);
  // Without a record for the present level, the attributes, progress and upgrade button keep what
  // they showed.
  if (const auto level = model.CurOverItem()) {
    ShowAttributes(*level, model.NextOverItem());
    ShowProgress(level->decoPoint);
    SetGrey(view->BtnUp, !model.IsCanUp(false));
    // Has to come after ShowProgress, which writes the points into the same text. At the last
    // level these words replace them.
    if (!model.NextOverItem()) view->TxtValueProgress->SetText("已满级");
  }
}

// Compares this level with the next, where an empty next means the last level. If neither has
// attributes, the rows stay untouched.
void DecorateOverMediator::ShowAttributes(const DecoLvPo& level, Row<DecoLvPo> next) {
  const bool gives = !level.attribute.Empty();
  auto now = DecorateAttributes::Of(level.attribute);
  const auto later = DecorateAttributes::Of(next ? next->attribute : Cell());
  // A level that gives nothing yet borrows the names from the next and sets the values to 0. If
  // the next gives 40 and 25, the rows start from 0 and 0 and not from an empty list.
  if (!gives) now = {later.AttributeNames, std::vector(later.AttributeValues.size(), 0)};
  if (now.AttributeNames.empty()) return;
  DecorateAttItemView::Fill(view->GobjAttrGrid, DecorateAttItemView::kOverTemplate, now, later);
  view->AttItemPower->Set(Localized(25882009), now.Power, next ? std::optional(later.Power) : std::nullopt);
  // A level without attributes is shown as 0, in line with the zeros in the rows, even if the
  // record's own number is higher.
  view->AttItemLevel->Set(Localized(25882011), gives ? level.level : 0,
                          next ? std::optional(next->level) : std::nullopt);
}

// Writes the points twice, as text and as a share of the bar. With 30 points of 120 needed, the
// text is 30/120 and the bar goes to 0.25.
void DecorateOverMediator::ShowProgress(int need) {
  const int points = ResourcePointProxy::Instance()->getPoint(ResourcePointType::DECORATE_POINT);
  view->TxtValueProgress->SetText(Format("{0}/{1}", points, need));
  view->SderProgress->SetChangeType(ValueChangeType::Uniform, 1);
  // The casts keep integer division from cutting 30/120 down to 0. A need of 0 fills the bar and
  // avoids dividing by zero.
  view->SderProgress->SetDest(0, need > 0 ? static_cast<float>(points) / static_cast<float>(need) : 1);
}

void DecorateOverMediator::OpenPanel(DecorateOverView::Panel panel) {
  view->SetEffectActive(false);
  // A panel closes itself with Hide, without a word to this host, which may still count it as
  // selected. Dropping the selection first lets the same panel be opened again.
  view->panels.Deselect();
  view->panels.Select(panel);
}

// Also once a lost line is back, where a new level has been told before.
void DecorateOverMediator::ShowPoint(const Ptr<ResourcePointVO>& point) {
  if (point->Id == ResourcePointType::DECORATE_POINT) Update();
}

// Leaves the drawing to ShowPoint and the update note, and refreshes just what lies outside this
// page.
void DecorateOverMediator::OnPointChanged(int pointId) {
  if (pointId != ResourcePointType::DECORATE_POINT) return;
  RedPointMgr::UpdatePoint(RedPointType::DECORATE_OVER);
  SendNotification(NotificationConstant::ROLE_TITLE_UPDATE);
}

}  // namespace G
