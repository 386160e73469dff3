/*
 * Registers the appearance features with the framework: proxies and mediators, views with their
 * templates, message handlers, red points and entry buttons. RegisterAppearance is the one
 * function visible outside and runs the four static helpers before it adds the two entries.
 * Nothing is computed here beyond that; the lambdas handed over hold the logic that runs later,
 * when a button is pressed or a red point is tested.
 */
#include "features/appearance/AppearanceNotes.h"
#include "features/appearance/ApperanceContentHandlers.h"
#include "features/appearance/ApperanceProxy.h"
#include "features/appearance/DecorateExchangeProxy.h"
#include "features/appearance/DecorateKindProxy.h"
#include "features/appearance/DecorateOverProxy.h"
#include "features/appearance/DecorateResolveProxy.h"
#include "features/appearance/DressViewMessage.h"
#include "features/appearance/DressViewProxy.h"
#include "features/appearance/decoration/DecorateExchangeMediator.h"
#include "features/appearance/decoration/DecorateKindMediator.h"
#include "features/appearance/decoration/DecorateMediator.h"
#include "features/appearance/decoration/DecorateOverMediator.h"
#include "features/appearance/decoration/DecorateResolveMediator.h"
#include "features/appearance/decoration/DecorateTipMediator.h"
#include "features/appearance/dress/DressView.h"
#include "features/appearance/looks/ApperanceMediator.h"
#include "features/appearance/looks/ApperancePanelMediator.h"
#include "features/appearance/looks/HuaXingMediator.h"
#include "features/appearance/photo/EffectformOperator.h"
#include "features/appearance/photo/RectransformOperator.h"
#include "features/appearance/photo/TakePhotoCameraFilterCtrl.h"
#include "features/appearance/photo/TakePhotoMediator.h"
#include "features/appearance/widgets/ApperanceModelView.h"
#include "features/appearance/widgets/DazzleShowModelView.h"
#include "features/appearance/widgets/WeaponShowModelView.h"
#include "features/appearance/widgets/WingEffect.h"
#include "framework/Note.h"
#include "framework/Provide.h"
#include "hud/entries/MainEntry.h"
#include "hud/entries/MainGrowthEntryMediator.h"
#include "hud/redpoints/RedPointConfig.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/CommandManager.h"
#include "net/wire/ProtocolOut.h"
#include "ui/WindowKind.h"
#include "world/InField.h"

namespace G {

// A new decoration feature needs its mediator and proxy provided here, its views registered, and a
// red point if it should light the parent.
static void RegisterDecorations() {
  Provide<DecorateExchangeMediator>();
  Provide<DecorateExchangeProxy>();
  Provide<DecorateMediator>();
  Provide<DecorateOverMediator>();
  Provide<DecorateOverProxy>();
  Provide<DecoratePhotoMediator>();
  Provide<DecoratePhotoProxy>();
  Provide<DecoratePopMediator>();
  Provide<DecoratePopProxy>();
  Provide<DecorateResolveMediator>();
  Provide<DecorateResolveProxy>();
  Provide<DecorateTipMediator>();

  // One class serves two templates, one for the overview and one for the kinds; views registered
  // without a list name no template here.
  Register<DecorateAttItemView>({DecorateAttItemView::kOverTemplate, DecorateAttItemView::kKindTemplate});
  Register<DecorateExchangeItemView>();
  Register<DecorateExchangeView>({DecorateExchangeView::kTemplate});
  Register<DecorateOverView>({DecorateOverView::kTemplate});
  Register<DecoratePhotoView>({DecoratePhotoView::kTemplate});
  Register<DecoratePopView>({DecoratePopView::kTemplate});
  Register<DecorateResolveItemView>();
  Register<DecorateResolveView>({DecorateResolveView::kTemplate});
  Register<DecorateTabItemView>();
  Register<DecorateTipView>({DecorateTipView::kTemplate});
  Register<DecorateView>({DecorateView::kTemplate});

  // The parent has no test of its own. The three points below name it as their parent, each with a
  // test on its own proxy.
  AddRedPoint({.id = RedPointType::DECORATE});
  // The lambda captures nothing and fetches the proxy each time it runs, so it holds no reference
  // from the time of registration.
  AddRedPoint({.id = RedPointType::DECORATE_OVER, .parent = RedPointType::DECORATE, .lit = [] {
                 return DecorateOverProxy::Instance().IsRedPoint();
               }});
  AddRedPoint({.id = RedPointType::DECORATE_PHOTO, .parent = RedPointType::DECORATE, .lit = [] {
                 return DecoratePhotoProxy::Instance().IsRedPoint();
               }});
  AddRedPoint({.id = RedPointType::DECORATE_POP, .parent = RedPointType::DECORATE, .lit = [] {
                 return DecoratePopProxy::Instance().IsRedPoint();
               }});
}

static void RegisterDresses() {
  // The handlers bound below use DressViewProxy::Instance() without testing it, so it has to be
  // provided by the time a message arrives.
  Provide<DressViewProxy>();
  Register<DressItemView>();
  Register<DressView>({DressView::kTemplate});

  using Message::DressViewMessage;
  // The handler is empty on purpose, because the list comes by another way; the command is bound
  // all the same.
  CommandManager::Bind(ProtocolOut::CMD_DRESS_LIST, &DressViewMessage::getAllDress);
  CommandManager::Bind(ProtocolOut::CMD_TREASURE_POINT_INFO, &DressViewMessage::updateTreasurePoint);
  // The handlers for on and off read their two ids in opposite order, so these two bindings must
  // not be swapped.
  CommandManager::Bind(ProtocolOut::CMD_DRESS_ON, &DressViewMessage::dressOn);
  CommandManager::Bind(ProtocolOut::CMD_DRESS_OFF, &DressViewMessage::dressOff);
  // Serves the player and others alike; the handler tells them apart by the role id in the
  // message.
  CommandManager::Bind(ProtocolOut::CMD_CURRENT_DRESS_INFO, &DressViewMessage::CurrentDressInfo);
  // Carries an id, a lock state and a deadline, whereas the command bound last carries only an id
  // and goes to its own handler.
  CommandManager::Bind(ProtocolOut::CMD_DRESS_UNLOCK, &DressViewMessage::unlockOne);
  CommandManager::Bind(ProtocolOut::CMD_BACK_TO_IDLE, &DressViewMessage::BackToIdle);
  CommandManager::Bind(ProtocolOut::CMD_ITEM_UNLOCK_SUCCCESS, &DressViewMessage::UnlockDressSuccess);
}

// Dazzle, fashion and weapon decoration each bring a proxy, a mediator and an HX mediator; the
// panel around them has a mediator alone.
static void RegisterLooks() {
  Provide<ApperancePanelMediator>();
  Provide<DazzleHXMediator>();
  Provide<DazzleMediator>();
  Provide<DazzleProxy>();
  Provide<FashionHXMediator>();
  Provide<FashionMediator>();
  Provide<FashionProxy>();
  Provide<WeaponDecorationHXMediator>();
  Provide<WeaponDecorationMediator>();
  Provide<WeaponDecorationProxy>();

  Register<ApperanceFragmentCell>();
  Register<ApperanceModelView>();
  Register<ApperancePSkillCell>();
  // A window, unlike the plain views around it: it also names the note that closes it.
  RegisterWindow<ApperancePanelView>(ApperancePanelView::kTemplate,
                                     {.closedBy = NotificationConstant::APPERANCE_TAB_HIDE});
  // The same view class is used with a second template for weapons.
  Register<ApperanceView>({ApperanceView::kTemplate, ApperanceView::kOfWeapons});
  Register<DazzleShowModelView>();
  Register<HuaXingLoopItem>();
  // The templates come from the three ApperanceKind records, so a further kind with its own
  // template has to be added to this list.
  Register<HuaXingView>({ApperanceKind::kFashion.huaXingTemplate, ApperanceKind::kWeaponDecoration.huaXingTemplate,
                         ApperanceKind::kDazzle.huaXingTemplate});
  Register<WeaponShowModelView>();
  Register<WingEffect>();

  // Ties each kind of tip content to the handler type that serves it.
  PropTip::AddContent<ApperanceFragmentContentHandler>(TipContent::ApperanceFragment);
  PropTip::AddContent<ApperancePSkillContentHandler>(TipContent::ApperancePSkill);
}

static void RegisterPhotoMode() {
  Provide<TakePhotoMediator>();
  Register<EffectformOperator>();
  // The second template is for saved items, with the same class behind both.
  Register<RectransformOperator>({RectransformOperator::kTemplate, RectransformOperator::kSavedTemplate});
  Register<TakePhotoCameraFilterCtrl>();
  Register<TakePhotoView>({TakePhotoView::kTemplate});
}

// The helpers come first, so the proxies and mediators that the entries' lambdas use are provided
// before the entries are added.
void RegisterAppearance() {
  RegisterDecorations();
  RegisterDresses();
  RegisterLooks();
  RegisterPhotoMode();

  AddEntry({.strip = EntryStrip::Growth,
            .button = "Group/BtnDazzle",
            .press = [] { MainGrowthEntryMediator::ModelOnClick(GlobalPanelEnum::ApperancePanelIndex::DazzleView); },
            .sound = "ui_waiguan",
            .feature = OpenSystemType::OPEN_SYSTEM_MODEL_WING,
            .lit =
                [] {
                  // Lit when any one test holds. The wings' two tests come first, and the kinds
                  // are asked in turn only while the answer is still false, stopping at the first
                  // that is lit.
                  const auto& wings = DazzleProxy::Instance();
                  return wings.IsRedPoint() || wings.handBookRedPoint() ||
                         std::ranges::any_of(ApperanceProxy::Kinds(), &ApperanceProxy::huaXingRedPoint);
                }});

  namespace N = NotificationConstant;
  AddEntry({.strip = EntryStrip::Screen, .button = "CenterBottom/ChatBar/Scroll View/BG/BtnTakePhoto", .press = [] {
              constexpr int kNormalMode = 0;
              // RefusedInArena is asked at each press, not at registration; when it returns true,
              // the press sends no note and the panel isn't asked to open. The mode is a constexpr
              // local, so the lambda needs no capture.
              if (!RefusedInArena()) NoteSender::SendNotification(N::OPEN_TAKE_PHOTOPANEL, kNormalMode);
            }});
}

}  // namespace G
