/*
 * Fills the chat settings window from stored values and writes each change back at once. Show
 * wires the controls when the view is new and then sets the toggles from storage on every opening.
 * Five channel toggles and two slide switches are kept as integer preferences, while the recruit
 * toggle reads and writes the SettingProxy.
 */
#include "features/chat/window/ChatSettingViewUIMediator.h"

#include "engine/device/Preferences.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Toggle.h"
#include "features/chat/ChatProxy.h"
#include "features/chat/OwnNotes.h"
#include "framework/EmberFacade.h"
#include "gm/SettingProxy.h"
#include "ui/UiNotes.h"
#include "ui/input/PointerClickListener.h"
#include "ui/widgets/SlideSwitch.h"

namespace G {

void ChatSettingViewUI::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(btnClose, "BtnClose");
  b.Part(otherBtn, "BtnOther");
  b.Part(worldObj, "Bg/ToggleGroup/Toggle1");
  b.Part(teamObj, "Bg/ToggleGroup/Toggle2");
  b.Part(guildObj, "Bg/ToggleGroup/Toggle3");
  b.Part(currentObj, "Bg/ToggleGroup/Toggle4");
  b.Part(recruitObj, "Bg/ToggleGroup/Toggle5");
  b.Part(kuafuObj, "Bg/ToggleGroup/Toggle6");
  b.Part(obj1, "Bg/Image/Scrollbar");
  b.Part(obj2, "Bg/Image/Scrollbar (1)");
  b.Part(swithTemplate, "SlideSwitchTemplate");
}

ChatSettingViewUIMediator::ChatSettingViewUIMediator() : WindowMediator("ChatSettingViewUIMediator") {
  On(NotificationConstant::CHAT_CHAT_SETTING_SHOW, &ChatSettingViewUIMediator::Show);
  On(NotificationConstant::UI_OPEN_FROM_UI_MANAGER, &ChatSettingViewUIMediator::OnWindowOpened, When::Active);
}

void ChatSettingViewUIMediator::Show() {
  view.Open({.path = ChatSettingViewUI::kTemplate}, [this](ChatSettingViewUI& v, bool fresh) {
    // Wiring a view that is kept from an earlier opening would add every handler a second time.
    if (fresh) Bind();
    // A channel's preference holds the opposite of its toggle: 0 shows as on, 1 as off. Bind
    // negates the value in the same way when it stores it.
    for (const auto& [toggle, key] : Channels()) toggle->SetQuietly(engine::Preferences::Int(key) == 0);
    v.recruitObj->SetQuietly(EmberFacade::Proxy<SettingProxy>()->SettingModel->bInvitation_Team);
  });
}

void ChatSettingViewUIMediator::Bind() {
  for (const auto& [toggle, key] : Channels()) toggle->changed.Add([key](bool on) { Store(key, !on); });
  view->recruitObj->changed.Add([](bool on) { EmberFacade::Proxy<SettingProxy>()->SetbInvitation_Team(on); });
  const auto addSwitch = [this](const Ref<SceneNode>& holder, const char* key) {
    // Unlike the channels, a switch is stored as it stands, so 1 is on. Its state is read just
    // once, when the switch is made for a new view.
    const auto store = [key](bool on) { Store(key, on); };
    SlideSwitch::AddSlideSwitch(view->swithTemplate, holder, engine::Preferences::Int(key) == 1, store)
        ->SetActive(true);
  };
  addSwitch(view->obj1, ChatProxy::CHAT_SETTING_RECRUIT_SHOW_ME);
  addSwitch(view->obj2, ChatProxy::CHAT_SETTING_SYSTEM_ME);
  for (const auto& button : {view->btnClose, view->otherBtn}) Click(button, [this] { view.Close(false); });
}

std::array<std::pair<Ref<Toggle>, const char*>, 5> ChatSettingViewUIMediator::Channels() const {
  return {{{view->worldObj, ChatProxy::CHAT_SETTING_WORLD},
           {view->teamObj, ChatProxy::CHAT_SETTING_TEAM},
           {view->guildObj, ChatProxy::CHAT_SETTING_GUILD},
           {view->currentObj, ChatProxy::CHAT_SETTING_CURRENT},
           {view->kuafuObj, ChatProxy::CHAT_SETTING_KUAFU}}};
}

void ChatSettingViewUIMediator::Store(const char* key, bool one) {
  engine::Preferences::SetInt(key, one ? 1 : 0);
  engine::Preferences::Save();
}

void ChatSettingViewUIMediator::OnWindowOpened(const Ref<BaseUIView>& window) {
  const bool ofPlayer = window->layer == CanvasLayerOption::Game || window->layer == CanvasLayerOption::Window;
  // The window's own opening is told here too, so its asset name is compared, or it would close
  // itself at once.
  if (ofPlayer && window->uiAssetName() != view->uiAssetName()) view.Close(false);
}

}  // namespace G
