/*
 * Wires the operator panel's controls, and a set of keys registered apart from the view, to
 * GMProxy's commands. Notifications open the panel, start a search and report a picked row. The
 * search runs through shared state: selecting a field chooses the table, typing refills GMProxy's
 * poList, the list's cells read that, and a click on one leaves its id in m_id for the action
 * buttons. Numbers typed into the fields are parsed before a command gets them.
 */
#include "gm/panel/GMMediator.h"

#include "config/StaticGroup.h"
#include "config/records/DungeonPo.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/NewTaskPo.h"
#include "config/records/ScenePo.h"
#include "engine/device/Input.h"
#include "engine/device/Preferences.h"
#include "engine/widgets/LoopList.h"
#include "engine/widgets/TextInput.h"
#include "features/guildbattles/NewGangBattleProxy.h"
#include "features/quests/NewGuideProxy.h"
#include "gm/GMPlayerPrefProxy.h"
#include "gm/GmNotes.h"
#include "gm/KeyboardManager.h"
#include "gm/OwnNotes.h"
#include "gm/TypedNumber.h"
#include "gm/panel/MsgCheckerPanel.h"
#include "hud/unlock/ElfProxy.h"
#include "login/channels/HvsdkGameHandler.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "util/BuildingConfig.h"

namespace G {

GMMediator::GMMediator() : WindowMediator("GMMediator") {
  On(NotificationConstant::UI_GMVIEW_OPEN, &GMMediator::OpenOrClose);
  On(NotificationConstant::SELECT_GM_ITEM, &GMMediator::Pick, When::Live);
  On(NotificationConstant::ACTIVE_GM_ITEM_TEXT, &GMMediator::StartSearch, When::Live);
  BindKeys();
}

void GMMediator::BindKeys() {
  // The position is the key: the first entry is F1, the twelfth F12. The help text in
  // GMView::Created lists the keys by hand, so a change of order here has to be made there too.
  static constexpr std::array<void (*)(), 12> kFunctionKeys = {
      GMProxy::levelup,
      GMProxy::addMoney,
      GMProxy::win,
      GMProxy::lose,
      GMProxy::revive,
      [] { GMProxy::switchScene(201003); },
      GMProxy::die,
      GMProxy::abilityLevelup,
      [] { GMProxy::levelup10(true); },
      [] { GMProxy::levelup10(false); },
      ToggleSpeed,
      [] { SendNotification(NotificationConstant::UI_SETMONSTERVIEWC_OPEN); },
  };
  for (int key = Input::kF1; const auto act : kFunctionKeys) KeyboardManager::registerKey(key++, act);
  for (const int key : {Input::kReturn, Input::kKeypadEnter}) {
    KeyboardManager::registerKey(key, [this] { RunCommandField(); });
  }
  KeyboardManager::registerKey('x', [] {
    constexpr char kKey[] = "ShowChoosePaintingQuality";
    if (Preferences::Text(kKey) == "true") Preferences::SetText(kKey, "false");
  });
}

void GMMediator::OpenOrClose() {
  if (view) return view.Close(true, true);
  view.Open({.path = GMView::kTemplate, .layer = CanvasLayerOption::Window, .animation = true},
            [this](GMView& v, bool) { Bind(v); });
}

// Static handlers have no mediator at hand, so they close the panel through the notification. It
// is a toggle: sent while the panel is closed, it opens it.
void GMMediator::SendToggle() { SendNotification(NotificationConstant::UI_GMVIEW_OPEN); }

void GMMediator::Bind(GMView& v) {
  Click(v.closeBtn, SendToggle);
  Click(v.btnSend, [this] { RunCommandField(); });
  BindFunctions(v);
  BindSearch(v);
  BindClock(v);
  BindTools(v);
  BindPreferences(v);
  GMProxy::Instance()->initCommand();
}

// A closed panel and an empty field both end in the toggle, so Enter opens the panel, and closes
// it when nothing is typed. A shortcut that lacks its number leaves the panel open for the
// operator to complete it; text that is no shortcut goes to sendCommand as typed.
void GMMediator::RunCommandField() {
  const std::string typed = view ? view->commandInputField->GetText() : "";
  if (typed.empty()) return SendToggle();
  const auto shortcut = GMProxy::Instance()->RunShortcut(typed);
  if (shortcut == GMProxy::Shortcut::LacksNumber) return AskForNumber();
  if (shortcut == GMProxy::Shortcut::None) GMProxy::sendCommand(typed);
  SendToggle();
}

void GMMediator::BindFunctions(GMView& v) {
  // The array's size is the number of buttons that the view binds. An entry too many won't
  // compile, but one too few will, and leaves a null label and a null action at the end.
  static constexpr std::array<std::pair<const char*, void (*)()>, GMView::kFunctions> kButtons = {{
      {"升一级", GMProxy::levelup},
      {"升十级", [] { GMProxy::levelup10(false); }},
      {"1亿所有货币", GMProxy::addMoney},
      {"移动加速", ToggleSpeed},
      {"50活跃度", [] { GMProxy::sendCommand("-liveness 50"); }},
      {"一键牛逼", GMProxy::abilityLevelup},
      {"快速通关", GMProxy::win},
      {"解锁背包", GMProxy::unlockBag},
      {"日志开关", [] { GMProxy::Instance()->changeLogSwitch(); }},
      {"开启功能", GMProxy::openAllSystem},
      {"暂未开放", OrderTestProduct},
      {"还原时间", GMProxy::revertDateTime},
  }};
  for (std::size_t i = 0; const auto& [label, act] : kButtons) {
    v.funcLabels.at(i)->SetText(label);
    Click(v.funcBtns.at(i++), act);
  }
}

void GMMediator::ToggleSpeed() {
  bool& on = GMProxy::Instance()->isCheatSpeed;
  on = !on;
  Tip(on ? 21800962 : 21800963);
}

void GMMediator::OrderTestProduct() {
  constexpr int kProduct = 3;
  if (HvsdkGameHandler::Sdk) return HvsdkGameHandler::Sdk->getOrder(kProduct);
  PopTips::ShowPopTips(Format("{0}{1}", KLocalization::GetLocalString(21800483), kProduct));
}

void GMMediator::BindSearch(GMView& v) {
  v.list->SetRows(0);
  // One handler serves all five fields: the table comes from m_currType, which StartSearch sets
  // when a field is selected, not from the field that changed.
  for (const auto& field : v.SearchFields()) field->changed.Add(this, &GMMediator::Filter);
  Click(v.mask, [&v] { v.HideList(); });
  ClickWithPick(v.itemBtn, 21800964, [&v](int id) { AddItems(v, id); });
  ClickWithPick(v.item100Btn, 21800964, [&v](int id) { GMProxy::addItem(id, 100, v.bindToggle->IsOn()); });
  ClickWithPick(v.taskBtn, 21800965, GMProxy::switchTask);
  ClickWithPick(v.monsterBtn, 21800966, GMProxy::addMonster);
  ClickWithPick(v.sceneBtn, 21800967, GMProxy::switchScene);
  ClickWithPick(v.dungeonBtn, 21800968, GMProxy::enterDungeon);
}

// The type is both an index into SearchFields and a LIST_TYPE value, so 2 means the monster field
// and table. The old pick is dropped, lest a button apply an id from one table to another, and the
// table is set before Filter reads it.
void GMMediator::StartSearch(int type) {
  const auto field = view->SearchFields().at(type);
  m_currType = static_cast<LIST_TYPE>(type);
  m_id = kNoPick;
  field->SetQuietly("");
  Filter("");
}

void GMMediator::Filter(const std::string& typed) {
  if (!view) return;
  const auto holds = [&](const std::string& name) { return name.find(typed) != name.npos; };
  // The cells read poList by index, so it is refilled before ShowList gives the list its new row
  // count. Empty text is found in every name and so lists the whole table.
  auto& found = GMProxy::Instance()->poList;
  found.clear();
  EachSearchedRow([&](const GMProxy::Record& po) {
    const auto* item = std::get_if<Row<NewItemPo>>(&po);
    if (holds(GMProxy::getWholeName(po, false)) ||
        (item && holds(GMProxy::getPingyinName(KitLite::GetItemName(*item))))) {
      found.push_back(po);
    }
  });
  view->ShowList(static_cast<int>(found.size()));
}

void GMMediator::Pick(int id) {
  m_id = id;
  const auto& found = GMProxy::Instance()->poList;
  if (const auto po = std::ranges::find(found, id, GMProxy::IdOf); po != found.end()) {
    const std::string name = GMProxy::getWholeName(*po, false);  // the field's change searches anew
    // That search clears poList, so po must not be used after this line. It also shows the list
    // again, which is why HideList comes last.
    view->SearchFields().at(static_cast<std::size_t>(m_currType))->SetText(name);
  }
  view->HideList();
}

void GMMediator::EachSearchedRow(const std::function<void(const GMProxy::Record&)>& act) const {
  // The tables have different row types; act takes each row as a Record, so Filter needs just one
  // body. A new LIST_TYPE needs a case here and a field in SearchFields.
  const auto each = [&](const auto& rows) { std::ranges::for_each(rows, act); };
  switch (m_currType) {
    case LIST_TYPE::ITEM:
      return each(All<NewItemPo>());
    case LIST_TYPE::TASK:
      return each(All<NewTaskPo>());
    case LIST_TYPE::MONSTER:
      return each(All<NewMonsterPo>());
    case LIST_TYPE::SCENE:
      return each(All<ScenePo>());
    case LIST_TYPE::DUNGEON:
      return each(All<DungeonPo>());
  }
}

void GMMediator::ClickWithPick(const Ref<Button>& button, int tip, std::function<void(int)> act) {
  // m_id is read at the click, not when the button is bound.
  Click(button, [this, tip, act = std::move(act)] { m_id == kNoPick ? Tip(tip) : act(m_id); });
}

void GMMediator::AddItems(GMView& v, int itemId) {
  TextInput& field = *v.itemNumInputField;
  // An empty field or a 0 becomes 1, and the operator sees it in the field. Other text is left to
  // TypedInt; without a number from it no item is added.
  if (field.GetText().empty() || text::TryInt(field.GetText()) == 0) field.SetText("1");
  if (const auto count = TypedInt(field.GetText())) GMProxy::addItem(itemId, *count, v.bindToggle->IsOn());
}

void GMMediator::BindClock(GMView& v) {
  Click(v.timeBtn, [&v] {
    SetClock({v.hourInputField, v.minuteInputField, v.secondInputField}, 21800969, GMProxy::changeTime);
  });
  Click(v.dateBtn, [&v] {
    SetClock({v.yearInputField, v.monthInputField, v.dayInputField}, 21800970, GMProxy::changeDate);
  });
}

void GMMediator::SetClock(const std::array<Ref<TextInput>, 3>& fields, int tipWhenEmpty,
                          void (*change)(int, int, int)) {
  if (std::ranges::any_of(fields, [](const auto& field) { return field->GetText().empty(); })) return Tip(tipWhenEmpty);
  const auto number = [&](std::size_t i) { return text::TryInt(fields.at(i)->GetText()); };
  // Tests whether there is a number at all, not whether it is nonzero: 0, 0, 0 passes as midnight.
  // The fields must stand in the order of the parameters of change.
  if (!number(0) || !number(1) || !number(2)) return AskForNumber();
  change(*number(0), *number(1), *number(2));
}

void GMMediator::BindTools(GMView& v) {
  ClickWithNumber(v.btnJumpView, v.inputFieldJumpView, [](int window) {
    ElfProxy::OpenUIByID(window);
    SendToggle();
  });
  ClickWithNumber(v.btnJumpNewGuide, v.inputFieldJumpNewGuide,
                  [](int node) { NewGuideProxy::Instance().SendC2SLeading(node); });
  Click(v.btnGoToGangSignUp, NewGangBattleProxy::OpenView);
  Click(v.btnGoToGangBattleScene, NewGangBattleProxy::SendC2SGuildBattleJoin);
  Click(v.btnUIWait, [&v] {
    const auto seconds = text::TryFloat(v.txtUiWait->GetText());
    seconds ? Preferences::SetFloat("UiWaitTime", *seconds) : AskForNumber();
  });
  // The stored value is shown before the handler is added, so showing it doesn't write it back.
  v.togHundredMessage->SetOn(GMProxy::Instance()->isHundredMessage);
  v.togHundredMessage->changed.Add([](bool on) { GMProxy::Instance()->isHundredMessage = on; });
  v.panelMsgChecker->Node().SetActive(false);
  Click(v.btnMsgChecker, [&v] {
    if (!BuildingConfig::isDebug) return PopTips::ShowPopTips("Only Ember Editor Support");
    v.panelMsgChecker->Node().SetActive(true);
  });
  Click(v.btnSendRequest, [] { SendNotification(NotificationConstant::UI_SENDREQUEST_OPEN); });
  Click(v.btnCloseMsgChecker, [&v] { v.panelMsgChecker->Node().SetActive(false); });
}

void GMMediator::ClickWithNumber(const Ref<Button>& button, const Ref<TextInput>& field, void (*act)(int)) {
  Click(button, [field, act] {
    if (field->GetText().empty()) return;
    if (const auto number = TypedInt(field->GetText())) act(*number);
  });
}

void GMMediator::BindPreferences(GMView& v) {
  v.goGMPlayerPref->SetActive(false);
  Click(v.btnOpenGMPlayerPref, [&v] { v.goGMPlayerPref->SetActive(true); });
  Click(v.btnCloseGMPlayerPref, [&v] { v.goGMPlayerPref->SetActive(false); });
  Click(v.btnGPPSearch, [&v] {
    const auto id = text::TryInt(v.inputGPPSearchId->GetText());
    if (id) v.txtGPPSearchValue->SetText(Format("{0}", GMPlayerPrefProxy::Instance().GetPlayerPref(*id)));
  });
  Click(v.btnGPPSet, [&v] {
    const auto id = text::TryInt(v.inputGPPSetId->GetText());
    const auto value = text::TryFloat(v.inputGPPSetValue->GetText());
    // Both must parse before anything is stored.
    if (!id || !value) return;
    GMPlayerPrefProxy::SetPlayerPref(*id, *value);
    PopTips::ShowPopTips("Success Set");
  });
}

}  // namespace G
