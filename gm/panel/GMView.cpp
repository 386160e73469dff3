/*
 * Binds the operator panel's parts to their places in the template and keeps what the panel shows
 * up to date. A search arrives here as a row count: ShowList sizes the list, whose cells then
 * fetch their records from GMProxy's poList by index. Selecting a search field or clicking a cell
 * just sends a notification, and GMMediator does the rest. The clock fields start from the current
 * time and limit what is typed, while the status texts are rewritten each frame.
 */
#include "gm/panel/GMView.h"

#include "config/helpers/GameApp.h"
#include "engine/widgets/LoopList.h"
#include "engine/widgets/TextInput.h"
#include "features/role/ExpAddMessage.h"
#include "gm/GMProxy.h"
#include "gm/OwnNotes.h"
#include "gm/panel/MsgCheckerPanel.h"
#include "ui/Widgets.h"
#include "util/Text.h"

namespace G {

void GMRenderer::Fields(Binder& b) {
  LoopItem::Fields(b);
  b.Part(btn, "");
  b.Part(nameText, "Text");
}

void GMRenderer::ScrollCellIndex(int idx) {
  const auto& found = GMProxy::Instance()->poList;
  if (idx >= std::ssize(found)) return;  // a logout has emptied them
  nameText->SetText(GMProxy::getWholeName(found.at(idx), true));
  // The id is copied, since the next search refills poList under the cell.
  Click(btn,
        [id = GMProxy::IdOf(found.at(idx))] { Facade::SendNotification(NotificationConstant::SELECT_GM_ITEM, id); });
}

void GMView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(closeBtn, "closeBtn");
  b.Part(commandInputField, "command/Input");
  b.Part(btnSend, "command/Send");
  b.Part(helpText, "helpText");
  // The names count from 1 and the vectors from 0, so func1 is at index 0 and func12 at 11. Button
  // and label share an index.
  b.Parts(funcBtns, "btnGroup/func{0}", 1, kFunctions);
  b.Parts(funcLabels, "btnGroup/func{0}/Text", 1, kFunctions);
  SearchParts(b);
  ClockParts(b);
  ToolParts(b);
}

void GMView::SearchParts(Binder& b) {
  b.Part(mask, "search/Mask");
  b.Rows<GMRenderer>(list, "search/List");
  b.Part(itemInputField, "search/Item/Input");
  b.Part(itemNumInputField, "search/Item/Count");
  b.Part(bindToggle, "search/Item/Bind");
  b.Part(itemBtn, "search/Item/Go");
  b.Part(item100Btn, "search/Item/Go100");
  b.Part(taskInputField, "search/Task/Input");
  b.Part(taskBtn, "search/Task/Go");
  b.Part(monsterInputField, "search/Monster/Input");
  b.Part(monsterBtn, "search/Monster/Go");
  b.Part(sceneInputField, "search/Scene/Input");
  b.Part(sceneBtn, "search/Scene/Go");
  b.Part(dungeonInputField, "search/Dungeon/Input");
  b.Part(dungeonBtn, "search/Dungeon/Go");
}

void GMView::ClockParts(Binder& b) {
  b.Part(timeText, "status/Time");
  b.Part(txtDay, "status/Day");
  b.Part(txtWeek, "status/Week");
  b.Part(hourInputField, "time/Hour");
  b.Part(minuteInputField, "time/Minute");
  b.Part(secondInputField, "time/Second");
  b.Part(timeBtn, "time/Go");
  b.Part(yearInputField, "date/Year");
  b.Part(monthInputField, "date/Month");
  b.Part(dayInputField, "date/Day");
  b.Part(dateBtn, "date/Go");
}

void GMView::ToolParts(Binder& b) {
  b.Part(inputFieldJumpView, "tools/JumpView/Input");
  b.Part(btnJumpView, "tools/JumpView/Go");
  b.Part(inputFieldJumpNewGuide, "tools/JumpGuide/Input");
  b.Part(btnJumpNewGuide, "tools/JumpGuide/Go");
  b.Part(btnGoToGangSignUp, "tools/GangSignUp");
  b.Part(btnGoToGangBattleScene, "tools/GangBattle");
  b.Part(txtUiWait, "tools/UiWait/Input/Text");
  b.Part(btnUIWait, "tools/UiWait/Go");
  b.Part(togHundredMessage, "tools/HundredMessage");
  b.Part(btnOpenGMPlayerPref, "tools/PlayerPref");
  b.Part(btnMsgChecker, "tools/MsgChecker");
  b.Part(btnSendRequest, "tools/SendRequest");
  b.Part(goGMPlayerPref, "playerPref");
  b.Part(btnCloseGMPlayerPref, "playerPref/Close");
  b.Part(inputGPPSearchId, "playerPref/Search/Id");
  b.Part(txtGPPSearchValue, "playerPref/Search/Value");
  b.Part(btnGPPSearch, "playerPref/Search/Go");
  b.Part(inputGPPSetId, "playerPref/Set/Id");
  b.Part(inputGPPSetValue, "playerPref/Set/Value");
  b.Part(btnGPPSet, "playerPref/Set/Go");
  b.Part(panelMsgChecker, "msgChecker");
  b.Part(btnCloseMsgChecker, "msgChecker/Close");
}

void GMView::Created() {
  BaseUIView::Created();
  helpText->SetText(
      "F1 - 升一级\n"
      "F2 - 1亿所有货币\n"
      "F3 - 结算当前副本(成功)\n"
      "F4 - 结算当前副本(失败)\n"
      "F5 - 复活\n"
      "F6 - 无\n"
      "F7 - 死亡\n"
      "F8 - 一键牛逼\n"
      "F9 - 升十级（无视世界等\n"
      "  级和转生限制，有bug）\n"
      "F10 - 升十级\n"
      "F11 - 移动加速\n"
      "F12 - 布怪编辑器");
  for (int type = 0; const auto& field : SearchFields()) {
    // The number is taken as the handler is made: 0 for items up to 4 for dungeons, in step with
    // LIST_TYPE.
    field->selected.Add([type = type++] { Facade::SendNotification(NotificationConstant::ACTIVE_GM_ITEM_TEXT, type); });
  }
  const DateTime now = GameApp::convertToDateTime(Clock::UtcNow());
  SetUpClockField(*hourInputField, now.Hour(), 23);
  SetUpClockField(*minuteInputField, now.Minute(), 59);
  SetUpClockField(*secondInputField, now.Second(), 59);
  SetUpClockField(*yearInputField, now.Year(), 2020);
  SetUpClockField(*monthInputField, now.Month(), 12);
  SetUpClockField(*dayInputField, now.Day(), 31);
}

// Selecting the field clears it for fresh typing. A number above the limit is replaced by the
// limit: with 59 as the most, 75 becomes 59, and if that raises another change, 59 passes and it
// ends there. The handlers are kept by the field that they refer to.
void GMView::SetUpClockField(TextInput& field, int now, int most) {
  field.SetText(std::to_string(now));
  field.selected.Add([&field] { field.SetText(""); });
  field.changed.Add([&field, most](const std::string& typed) {
    if (text::Int(typed, 0) > most) field.SetText(std::to_string(most));
  });
}

void GMView::Frame() {
  static constexpr std::array kWeekDays = {"星期一", "星期二", "星期三", "星期四", "星期五", "星期六", "星期日"};
  const DateTime now = GameApp::getDateTime();
  timeText->SetText(now.Text("yyyy-MM-dd HH:mm:ss"));
  txtDay->SetText(Format("开服第{0}天", Message::ExpAddMessage::ServerDays));
  // The day of the week must run from 1, Monday, to 7, Sunday, so Sunday takes index 6; outside
  // that range the lookup throws.
  txtWeek->SetText(kWeekDays.at(now.WeekDay() - 1));
}

// poList must already hold the rows, since the cells read it by index when they are refilled. The
// mask goes with the list: a click on it makes GMMediator hide both.
void GMView::ShowList(int rows) {
  list->SetRows(rows);
  mask->Node().SetActive(true);
  list->Node().SetActive(true);
  list->RefillCells();
}

void GMView::HideList() {
  mask->Node().SetActive(false);
  list->Node().SetActive(false);
}

}  // namespace G
