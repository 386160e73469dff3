/*
 * Plugs the equipment feature into the rest of the game through one entry, RegisterEquipment. It
 * provides proxies and mediators, registers the views and the items, and calls helpers for the
 * forge, the gems, the plates and the artifact. After that come the handlers of server replies,
 * the red points and two buttons on the growth strip. Buttons and red points meet in shared ids: a
 * button names a red point as its dot and an OpenSystemType as its feature. The red points' tests
 * reach the proxies when they run, not while they are being registered.
 */
#include "features/equipment/ArtifactProxy.h"
#include "features/equipment/EnhancementSuitProxy.h"
#include "features/equipment/EquipGroupVO.h"
#include "features/equipment/EquipProxy.h"
#include "features/equipment/EquipmentDecomposeProxy.h"
#include "features/equipment/EquipmentDecomposeProxy1.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/equipment/GemMessage.h"
#include "features/equipment/GemProxy.h"
#include "features/equipment/MakeViewMessage.h"
#include "features/equipment/PowerProxy.h"
#include "features/equipment/WashEquipViewMessage.h"
#include "features/equipment/artifact/ActivationArtifactMediator.h"
#include "features/equipment/artifact/ArtifactMediator.h"
#include "features/equipment/artifact/ArtifactTipContentHandler.h"
#include "features/equipment/decompose/EquipmentDecomposeMediator.h"
#include "features/equipment/decompose/EquipmentDecomposeMediator1.h"
#include "features/equipment/forge/EnhancementSuitMediator.h"
#include "features/equipment/forge/EquipEntryItem.h"
#include "features/equipment/forge/EquipMadeMediator.h"
#include "features/equipment/forge/EquipMediator.h"
#include "features/equipment/forge/EquipPageParts.h"
#include "features/equipment/forge/EquipPowerMediator.h"
#include "features/equipment/forge/EquipReceiveMediator.h"
#include "features/equipment/forge/EquipRefineMediator.h"
#include "features/equipment/forge/EquipUpMediator.h"
#include "features/equipment/forge/EquipWashMediator.h"
#include "features/equipment/gems/GemComposeMediator.h"
#include "features/equipment/gems/GemFillMediator.h"
#include "features/equipment/gems/GemItems.h"
#include "features/equipment/gems/GemSelectMediator.h"
#include "features/equipment/plates/EquipGroupEntryMediator.h"
#include "features/equipment/plates/EquipGroupMediator.h"
#include "features/equipment/widgets/EquipItemView.h"
#include "features/equipment/worn/EquipmentListMediator.h"
#include "framework/Provide.h"
#include "hud/entries/MainEntry.h"
#include "hud/redpoints/RedPointConfig.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/CommandManager.h"
#include "net/wire/ProtocolOut.h"
#include "ui/tabs/GlobalPanelEnum.h"

namespace G {

// Builds two trees and one single point. Under EQUIP_ENTRY lie the forge pages, and under six of
// those one point for each equipment position; EQUIP_GROUP_ENTRY has one point per plate group.
// The pages that have points by position carry no test of their own.
static void AddEquipmentRedPoints() {
  using Red = RedPointType;
  using Opens = OpenSystemType;
  AddRedPoint({.id = Red::EQUIP_ENTRY, .feature = Opens::OPEN_SYSTEM_FORGE});
  AddRedPoint({.id = Red::EQUIP_POWER, .parent = Red::EQUIP_ENTRY, .feature = Opens::OPEN_SYSTEM_POWER});
  // Has no points by position below it, so the page carries its own test.
  AddRedPoint({.id = Red::EQUIP_MADE, .parent = Red::EQUIP_ENTRY, .feature = Opens::OPEN_SYSTEM_FORGE_MAIN, .lit = [] {
                 return EquipProxy::CanEquipMade();
               }});
  AddRedPoint({.id = Red::EQUIP_WASH, .parent = Red::EQUIP_ENTRY, .feature = Opens::OPEN_SYSTEM_FORGE_WASH});
  AddRedPoint({.id = Red::EQUIP_REFINE, .parent = Red::EQUIP_ENTRY, .feature = Opens::OPEN_SYSTEM_ROLE_REFINE});
  AddRedPoint({.id = Red::EQUIP_GEM, .parent = Red::EQUIP_ENTRY, .feature = Opens::OPEN_SYSTEM_ROLE_GEM});
  // A sibling of the gem points by position, since this test isn't tied to one position.
  AddRedPoint(
      {.id = Red::GEM_LV_UP, .parent = Red::EQUIP_GEM, .lit = [] { return GemProxy::Instance()->CanGemCompose(); }});
  AddRedPoint({.id = Red::EQUIP_QUALITYUP, .parent = Red::EQUIP_ENTRY, .feature = Opens::OPEN_SYSTEM_ROLE_QUALITYUP});
  AddRedPoint({.id = Red::EQUIP_LEVELUP, .parent = Red::EQUIP_ENTRY, .feature = Opens::OPEN_SYSTEM_ROLE_LEVELUP});

  // Adds one point for each position under a parent. The check is a plain function pointer, so the
  // lambdas passed in can't capture anything and fetch the proxy themselves.
  const auto byPosition = [](int parent, int first, bool (*check)(int type)) {
    // Positions start at 1 but the ids start at first, hence the minus 1: position 1 gets first,
    // position 3 gets first + 2. The ids from first on must therefore be consecutive in
    // RedPointType and follow the order of the positions. The test copies type and check, because
    // it outlives the loop.
    for (int type = 1; type <= kEquipPositions; ++type)
      AddRedPoint({.id = first + type - 1, .parent = parent, .lit = [=] { return check(type); }});
  };
  byPosition(Red::EQUIP_POWER, Red::EQUIP_POWER_ARMS,
             [](int type) { return EquipProxy::Instance().HaveEquipPower(type); });
  byPosition(Red::EQUIP_WASH, Red::EQUIP_WASH_ARMS, [](int type) { return EquipProxy::Instance().CanEquipWash(type); });
  byPosition(Red::EQUIP_REFINE, Red::EQUIP_REFINE_ARMS,
             [](int type) { return EquipProxy::Instance().CanEquipRefine(type); });
  byPosition(Red::EQUIP_GEM, Red::GEM_ARMS, [](int type) { return GemProxy::Instance()->TypeHaveRed(type); });
  byPosition(Red::EQUIP_QUALITYUP, Red::EQUIP_QUALITYUP_ARMS, EquipProxy::CanQualityUp);
  byPosition(Red::EQUIP_LEVELUP, Red::EQUIP_LEVELUP_ARMS, EquipProxy::CanLevelUp);

  AddRedPoint({.id = Red::EQUIP_GROUP_ENTRY, .feature = Opens::OPEN_SYSTEM_EQUIPGROUP});
  // The group's value is added to the entry's id, so the values must not be zero, and the ids they
  // lead to must stay reserved for these points.
  for (const int group : {EquipGroupType::Ren, EquipGroupType::Di, EquipGroupType::Tian}) {
    AddRedPoint({.id = Red::EQUIP_GROUP_ENTRY + group, .parent = Red::EQUIP_GROUP_ENTRY, .lit = [=] {
                   return EquipProxy::Instance().CanGroupPart(group);
                 }});
  }
  AddRedPoint({.id = Red::ARTIFACT, .lit = [] { return ArtifactProxy::Instance().IsRed(); }});
}

// Ties each reply's command number to a static handler, which has to read the fields in the layout
// of that reply.
static void BindEquipmentCommands() {
  using Message::GemMessage, Message::MakeViewMessage, Message::WashEquipViewMessage;
  CommandManager::Bind(ProtocolOut::CMD_EQUIP_REMAKE, &WashEquipViewMessage::CMD_EQUIP_REMAKE);
  CommandManager::Bind(ProtocolOut::CMD_EQUIP_REMAKE_SAVE, &WashEquipViewMessage::CMD_EQUIP_REMAKE_SAVE);
  // A recast reply goes to the same handler as a remake reply, and likewise for saving, so these
  // replies must share one layout: a byte and a varint.
  CommandManager::Bind(ProtocolOut::CMD_EQUIP_RECAST, &WashEquipViewMessage::CMD_EQUIP_REMAKE);
  CommandManager::Bind(ProtocolOut::CMD_EQUIP_RECAST_SAVE, &WashEquipViewMessage::CMD_EQUIP_REMAKE_SAVE);
  CommandManager::Bind(ProtocolOut::CMD_EQUIP_ONKEY_REINFORCE, &MakeViewMessage::OnResponseOneKeyReinforce);
  // The handler's name speaks of a shop, but here it serves the rebuild reply and reports a made
  // item.
  CommandManager::Bind(ProtocolOut::CMD_EQUIP_REBUILD, &MakeViewMessage::CMD_INTEGRAL_SHOP_BUY);
  CommandManager::Bind(ProtocolOut::CMD_GEM_INSERT, &GemMessage::SetGem);
  CommandManager::Bind(ProtocolOut::CMD_GEM_REMOVE, &GemMessage::RemoveGem);
  CommandManager::Bind(ProtocolOut::CMD_GEM_COMPOSE, &GemMessage::ComposeGem);
  CommandManager::Bind(ProtocolOut::CMD_GEM_QUICK_COMPOSE, &GemMessage::QuickComposeGem);
  CommandManager::Bind(ProtocolOut::CMD_GEM_IDX_UNLOCK, &GemMessage::GemIdxUnlock);
}

// The views are registered with their template path, the item types without one. A new window
// needs both its mediator in the first block and its view in the second.
static void RegisterForge() {
  Provide<EnhancementSuitMediator>();
  Provide<EquipMadeMediator>();
  Provide<EquipMediator>();
  Provide<EquipPowerMediator>();
  Provide<EquipReceiveMediator>();
  Provide<EquipRefineMediator>();
  Provide<EquipUpMediator>();
  Provide<EquipWashMediator>();

  Register<EnhancementSuitItem>();
  Register<EnhancementSuitView>({EnhancementSuitView::kTemplate});
  Register<EquipAttrUpItem>();
  Register<EquipBuildTabItem>();
  Register<EquipEntryItem>();
  Register<EquipMadePreItem>();
  Register<EquipMadeView>({EquipMadeView::kTemplate});
  Register<EquipPowerLoopItem>();
  Register<EquipPowerView>({EquipPowerView::kTemplate});
  Register<EquipReceiveView>({EquipReceiveView::kTemplate});
  Register<EquipRefineView>({EquipRefineView::kTemplate});
  Register<EquipSlotItem>();
  Register<EquipUpView>({EquipUpView::kTemplate});
  Register<EquipView>({EquipView::kTemplate});
  Register<EquipWashView>({EquipWashView::kTemplate});
}

static void RegisterGems() {
  Provide<GemComposeMediator>();
  Provide<GemFillMediator>();
  Provide<GemSelectMediator>();

  Register<GemComposeView>({GemComposeView::kTemplate});
  Register<GemFillInItem>();
  Register<GemFillItem>();
  Register<GemFillView>({GemFillView::kTemplate});
  Register<GemSelectItem>();
  Register<GemSelectView>({GemSelectView::kTemplate});
  Register<GemView>();
}

static void RegisterFatePlates() {
  Provide<EquipGroupEntryMediator>();
  Provide<EquipGroupMediator>();

  Register<EquipGroup>({EquipGroup::kTemplate});
  Register<EquipGroupEntryView>({EquipGroupEntryView::kTemplate});
  Register<EquipGroupPart>();
}

// ArtifactProxy is provided here and not with the other proxies in RegisterEquipment, yet the red
// point for the artifact uses it too, so this helper can't be dropped alone.
static void RegisterArtifact() {
  Provide<ActivationArtifactMediator>();
  Provide<ArtifactMediator>();
  Provide<ArtifactProxy>();
  PropTip::AddContent<ArtifactTipContentHandler>(TipContent::Artifact);

  Register<ActivationArtifactView>({ActivationArtifactView::kTemplate});
  Register<ArtifactAttrItem>();
  Register<ArtifactView>({ArtifactView::kTemplate});
}

void RegisterEquipment() {
  Provide<EnhancementSuitProxy>();
  Provide<EquipProxy>();
  Provide<EquipmentDecomposeMediator1>();
  Provide<EquipmentDecomposeMediator>();
  Provide<EquipmentDecomposeProxy1>();
  Provide<EquipmentDecomposeProxy>();
  Provide<EquipmentListMediator>();
  Provide<GemProxy>();
  Provide<PowerProxy>();

  Register<DecomposeEarnLoopItem>();
  Register<EquipItemView>();
  Register<EquipListItem>();
  Register<EquipmentDecomposeItemView1>();
  Register<EquipmentDecomposeLoopItem>();
  Register<EquipmentDecomposeRewardItemView1>();
  Register<EquipmentDecomposeView1>({EquipmentDecomposeView1::kTemplate});
  Register<EquipmentDecomposeView>({EquipmentDecomposeView::kTemplate});
  Register<EquipmentListView>({EquipmentListView::kTemplate});

  RegisterForge();
  RegisterGems();
  RegisterFatePlates();
  RegisterArtifact();
  // By now the proxies that the red points' tests call have been provided.
  BindEquipmentCommands();
  AddEquipmentRedPoints();

  namespace N = NotificationConstant;
  // A press sends the note with the Power index as its payload. The feature is the same one that
  // the EQUIP_ENTRY red point names, so a change to the unlock has to be made in both places.
  AddEntry({.strip = EntryStrip::Growth,
            .button = "Group/BtnForge",
            .press = Sends(N::SHOW_EQUIP_VIEW, GlobalPanelEnum::EquipMadeIndex::Power),
            .sound = "ui_dazao",
            .feature = OpenSystemType::OPEN_SYSTEM_FORGE,
            .dot = RedPointType::EQUIP_ENTRY});
  AddEntry({.strip = EntryStrip::Growth,
            .button = "Group/BtnEquipGroup",
            .press = Sends(N::SHOW_EQUIP_GROUP_ENTRY, 0),
            .sound = "ui_jineng",
            .feature = OpenSystemType::OPEN_SYSTEM_EQUIPGROUP,
            .dot = RedPointType::EQUIP_GROUP_ENTRY});
}

}  // namespace G
